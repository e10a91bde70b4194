using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The soft spot below whatever stands somewhere.</summary>
public sealed class Shade : Image
{
    /// <param name="colour">Of the ground that it lies on, but darker; otherwise that of a page at dusk.</param>
    public Shade(float wide, Colour? colour = null) : base(Pictures.Find("glow")) =>
        (Size, KeepsShape, PassesPointer, Tint) = (new(wide, wide / 5.5f), false, true, colour ?? new Colour(0.07f, 0.04f, 0.2f, 0.75f));
}
