using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The light of a candle on the ground around it, never quite the same.</summary>
public sealed class CandleLightFlickerAnimation : Component
{
    // ---- set with the thing
    public required GroundMark light;
    public float min, max = 1, xScale = 1;

    protected override void Step() => light.Opacity = min + Unrest.At(Clock.Now * xScale) * (max - min);
}
