using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gives a match's canvas its scale by the window's shape, as long as the match lasts. Afterwards the one before holds again.</summary>
public sealed class CanvasScalersScript : Component
{
    const float baseScreenWidth = 1600, newMenuScaleFactor = 1.25f, wide = 1.58f, ultraWide = 1.8f, widest = 2;

    /// <summary>Below it letters are hard to read; small windows rather have less room.</summary>
    const float legible = 0.8f;

    float before;

    protected override void Enabled()
    {
        before = GameVars.UI_scaleFactor;
        Canvas.Resized += setScale;
        setScale();
    }

    protected override void Disabled()
    {
        Canvas.Resized -= setScale;
        GameVars.UI_scaleFactor = before;
    }

    public void setScale() => ((Canvas)Object).FixedScale = GameVars.UI_scaleFactor = ScaleFor(Canvas.Window);

    /// <summary>Pixels for one unit.</summary>
    public static float ScaleFor(Vector2 window)
    {
        var (ratio, scale) = (window.X / window.Y, window.X / baseScreenWidth);
        scale *= ratio is >= wide and <= ultraWide ? newMenuScaleFactor : widest / MathF.Max(ratio, widest);
        return MathF.Max(scale, MathF.Min(legible, MathF.Min(window.X / 1280, window.Y / 720)));
    }
}
