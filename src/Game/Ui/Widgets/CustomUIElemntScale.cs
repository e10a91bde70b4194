using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sizes one element by the shape of the window.</summary>
public sealed class CustomUIElemntScale : ElementComponent
{
    public enum ScreenScale { wideMobile, widePC, square, ultraWide }

    const float wide = 1.58f, ultraWide = 1.8f;

    // ---- set with the element
    public float scaleWideMobileScreen = 1, scaleSqareScreen = 1, scaleMobileUltiaWide = 1;
    public bool blockSCALE;

    /// <summary>Called after each change, with the shape and the scale.</summary>
    public Action<ScreenScale, float>? OnElementScaled;

    public ScreenScale GetScreenScale { get; private set; }

    public static ScreenScale ShapeOf(Vector2 window) =>
        window.X / window.Y > ultraWide ? ScreenScale.ultraWide : window.X / window.Y >= wide ? ScreenScale.wideMobile : ScreenScale.square;

    protected override void Started()
    {
        Canvas.Resized += setScale;
        setScale();
    }

    protected override void Destroyed() => Canvas.Resized -= setScale;

    public void setScale()
    {
        if (blockSCALE)
            return;
        GetScreenScale = ShapeOf(Canvas.Window);
        var scale = GetScreenScale switch
        {
            ScreenScale.ultraWide => scaleMobileUltiaWide,
            ScreenScale.wideMobile => scaleWideMobileScreen,
            _ => scaleSqareScreen,
        };
        Element.Scale = new(scale);
        OnElementScaled?.Invoke(GetScreenScale, scale);
    }
}
