using System.Numerics;

namespace Ruckus.Engine;

/// <summary>An upright rod with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>From end to end, the round ends included.</summary>
    public float Height { get; set => Change(ref field, value); } = 2;

    internal override Volume Measure()
    {
        var size = Vector3.Abs(Transform.Scale);
        var radius = Radius * Math.Max(size.X, size.Z);
        return new(Transform.ToWorld(Centre), Transform.Rotation, new(0, Math.Max(0, Height * size.Y / 2 - radius), 0), radius);
    }
}
