/*
 * Paints four bands of shade, one along each edge, that run from dark at the rim to clear towards
 * the middle. The constructor fixes the strength, 0.5 for a film and 0.2 otherwise; where two
 * bands cross in a corner it is darker still.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Darker edges, which hold the eye in the middle. In a match they belong to the best picture, in a film to all.</summary>
sealed class Vignette : Element
{
    const float flat = 130, broad = 200;

    readonly bool isFilm;
    readonly Surface top, bottom, left, right;

    public Vignette(bool isFilm = false)
    {
        (Dock, PassesPointer, this.isFilm) = (Dock.Fill, true, isFilm);
        var shade = new Colour(0.05f, 0.05f, 0.16f, isFilm ? 0.5f : 0.2f);
        top = new() { Fill = shade, FillBelow = shade.With(0), Corner = 0 };
        bottom = new() { Fill = shade.With(0), FillBelow = shade, Corner = 0 };
        (left, right) = (top with { IsSideways = true }, bottom with { IsSideways = true });
    }

    protected override void Paint(Brush brush)
    {
        // The setting is read at each painting, so a change shows at once; a film ignores it.
        if (!GameVars.wVignette && !isFilm)
            return;
        // Y grows upwards, so the top band begins 130 below the upper end.
        var area = Area;
        brush.Surface(new(area.X, area.Y + area.Height - flat, area.Width, flat), top, Colour.White);
        brush.Surface(new(area.X, area.Y, area.Width, flat), bottom, Colour.White);
        brush.Surface(new(area.X, area.Y, broad, area.Height), left, Colour.White);
        brush.Surface(new(area.X + area.Width - broad, area.Y, broad, area.Height), right, Colour.White);
    }
}
