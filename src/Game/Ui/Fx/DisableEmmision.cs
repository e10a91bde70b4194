using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A trail that is left along the way only while this is on.</summary>
public sealed class DisableEmmision : Component
{
    float emissionOverDistance;

    // ---- set on the template
    public required Particles particle;

    protected override void Created() => emissionOverDistance = particle.RateByWay;
    protected override void Enabled() => particle.RateByWay = emissionOverDistance;
    protected override void Disabled() => particle.RateByWay = 0;
}
