using System.Numerics;

namespace Ruckus.Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    internal override Volume Measure() =>
        new(Transform.ToWorld(Centre), Transform.Rotation, Vector3.Abs(Size * Transform.Scale) / 2, 0);
}
