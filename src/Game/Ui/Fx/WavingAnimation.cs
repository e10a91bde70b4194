using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Rocks on small waves.</summary>
public sealed class WavingAnimation : Component
{
    // ---- set with the thing
    public float amplitude = 1, noiseSpeed = 0.5f, rollFactor = 10;
    public Vector3 position, euler;

    protected override void LateStep()
    {
        var wave = Unrest.At(Clock.Now * noiseSpeed);
        Transform.LocalRotation = Turn.Euler(euler with { Z = wave * rollFactor - rollFactor / 2 });
        Transform.LocalPosition = position with { Y = wave * amplitude };
    }
}
