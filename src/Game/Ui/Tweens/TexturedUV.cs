using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets an image show one cell of a sheet.</summary>
public sealed class TexturedUV : ElementComponent
{
    // ---- set with the image
    public IReadOnlyList<Sprite> sheet = [];

    /// <summary>Behind the last cell comes the first again.</summary>
    public void setSprite(int index) => ((Image)Object).Sprite = sheet[index % sheet.Count];
}
