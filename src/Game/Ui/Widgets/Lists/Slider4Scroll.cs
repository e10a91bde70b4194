using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A slider that moves a list sideways, and goes along when the list is moved.</summary>
public sealed class Slider4Scroll : ElementComponent
{
    // ---- set with the slider
    public required Scroll scrollBar;

    Slider slider => (Slider)Element;

    protected override void Created()
    {
        base.Created();
        slider.Changed += value => scrollBar.Place = scrollBar.Place with { X = value };
    }

    protected override void Frame()
    {
        base.Frame();
        slider.SetQuietly(scrollBar.Place.X);
    }
}
