using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A light that beats slowly.</summary>
public sealed class emissivePulse : Component
{
    const float amplitude = 1;

    Figure figure = null!;
    Vector4 emissionColor;

    // ---- set with the thing
    public float frequency = 1, baseMult = 0.75f;

    protected override void Started()
    {
        figure = Get<Figure>()!;
        emissionColor = figure.Tint * baseMult * amplitude;
    }

    protected override void Step() =>
        figure.Tint = (emissionColor * (MathF.Cos((float)Clock.Now * frequency) + 2) * amplitude) with { W = 1 };
}
