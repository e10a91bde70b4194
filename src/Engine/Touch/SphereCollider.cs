using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A ball. Where its object is sized unevenly, the greatest size counts.</summary>
public sealed class SphereCollider : Collider
{
    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    internal override Volume Measure()
    {
        var size = Vector3.Abs(Transform.Scale);
        return new(Transform.ToWorld(Centre), Quaternion.Identity, Vector3.Zero, Radius * Math.Max(size.X, Math.Max(size.Y, size.Z)));
    }
}
