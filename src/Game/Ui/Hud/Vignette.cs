using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Darker edges, which hold the eye in the middle. They belong to the best picture.</summary>
sealed class Vignette : Element
{
    const float flat = 130, broad = 200;

    static readonly Colour shade = new(0.05f, 0.05f, 0.16f, 0.2f);
    static readonly Surface
        top = new() { Fill = shade, FillBelow = shade.With(0), Corner = 0 },
        bottom = new() { Fill = shade.With(0), FillBelow = shade, Corner = 0 },
        left = top with { IsSideways = true }, right = bottom with { IsSideways = true };

    public Vignette() => (Dock, PassesPointer) = (Dock.Fill, true);

    protected override void Paint(Brush brush)
    {
        if (!GameVars.wVignette)
            return;
        var area = Area;
        brush.Surface(new(area.X, area.Y + area.Height - flat, area.Width, flat), top, Colour.White);
        brush.Surface(new(area.X, area.Y, area.Width, flat), bottom, Colour.White);
        brush.Surface(new(area.X, area.Y, broad, area.Height), left, Colour.White);
        brush.Surface(new(area.X + area.Width - broad, area.Y, broad, area.Height), right, Colour.White);
    }
}
