using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows the next cell of a sheet with each picture, however fast those come.</summary>
public sealed class AnimatedTextureUVSimple : ElementComponent
{
    int index;

    // ---- set with the image
    public IReadOnlyList<Sprite> sheet = [];

    protected override void Frame()
    {
        if (sheet.Count == 0)
            return;
        ((Image)Object).Sprite = sheet[index];
        index = (index + 1) % sheet.Count;
    }
}
