using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Frost at the edges of the screen, which comes and goes slowly.</summary>
public sealed class IceHallImageEffect : Element
{
    const float IMAGE_EFECT_FADE_SPEED = 0.3f, depth = 130;

    static readonly Colour frost = 0xDDF4FF;

    bool isFrozen;

    public IceHallImageEffect() => (Dock, PassesPointer, Alpha, IsActive) = (Dock.Fill, true, 0, false);

    public void ShowImageEffect(bool show)
    {
        isFrozen = show;
        SetActive(show || Alpha > 0);
    }

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh()
    {
        if (!IsActive)
            return;
        Alpha = Math.Clamp(Alpha + (isFrozen ? 1 : -1) * IMAGE_EFECT_FADE_SPEED * Clock.RealDelta, 0, 1);
        SetActive(isFrozen || Alpha > 0);
    }

    protected override void Paint(Brush brush)
    {
        var (area, thick) = (Area, frost.With(0.75f));
        brush.Surface(area with { Y = area.Max.Y - depth, Height = depth }, new() { Fill = thick, FillBelow = frost.With(0), Corner = 0 }, Colour.White);
        brush.Surface(area with { Height = depth }, new() { Fill = frost.With(0), FillBelow = thick, Corner = 0 }, Colour.White);
        brush.Surface(area with { Width = depth }, new() { Fill = thick, FillBelow = frost.With(0), Corner = 0, IsSideways = true }, Colour.White);
        brush.Surface(area with { X = area.Max.X - depth, Width = depth }, new()
        {
            Fill = frost.With(0), FillBelow = thick, Corner = 0, IsSideways = true
        }, Colour.White);
    }
}
