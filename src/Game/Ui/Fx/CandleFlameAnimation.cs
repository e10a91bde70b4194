using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far a flame may stretch and lean, and where it began. It holds still: <see cref="CandleLightFlickerAnimation"/> is what flickers.</summary>
public sealed class CandleFlameAnimation : Component
{
    // ---- set with the flame
    public float minScaleFactor, maxScaleFactor, maxRotationAngle = 10, xScaleForScale = 1, xScaleForRotation = 1;

    public Vector3 StartScale { get; private set; }
    public (float Scale, float Rotation) Offsets { get; private set; }

    protected override void Started() => (StartScale, Offsets) = (Transform.LocalScale, (Chance.Range(0f, 1f), Chance.Range(0f, 1f)));
}
