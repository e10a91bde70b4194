using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A disc that turns about the way it faces, so that its spiral seems to draw one in.</summary>
public sealed class PlaySpiralRotation : Component
{
    // ---- set with the thing: degrees a second
    public float _speed = 90;

    protected override void Step() =>
        Transform.Rotation = Quaternion.CreateFromAxisAngle(-Transform.Forward, float.DegreesToRadians(_speed * Clock.Delta)) * Transform.Rotation;
}
