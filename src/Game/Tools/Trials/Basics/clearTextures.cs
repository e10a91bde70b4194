using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Writes all pictures that are loaded into the log, at the press of C. None is let go.</summary>
public sealed class clearTextures : Component
{
    public Key key = Key.C;

    protected override void Frame()
    {
        if (Input.WentDown(key))
            clearScene();
    }

    public void clearScene()
    {
        var shown = World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Image>()).Select(image => image.Sprite).OfType<Picture>();
        foreach (var picture in shown.Distinct())
            Log.Info($"{picture.GetType().Name} {picture.Width}x{picture.Height}");
    }
}
