using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A surface or body of any form, such as ground. Rays meet its triangles, from either side; sensors take it for the box around it.
/// </summary>
public sealed class ShapeCollider : Collider
{
    TriangleTree? tree;

    public Vector3[] Points { get; set => Reshape(ref field, value); } = [];

    /// <summary>Three indexes into <see cref="Points"/> for each triangle.</summary>
    public int[] Corners { get; set => Reshape(ref field, value); } = [];

    TriangleTree Tree => tree ??= new(Points, Corners);

    internal override Volume Measure() =>
        new(Transform.ToWorld(Centre + Tree.Middle), Transform.Rotation, Vector3.Abs(Tree.Size * Transform.Scale) / 2, 0);

    internal override bool Meets(Vector3 from, Vector3 way, ref float distance, out Vector3 normal)
    {
        // Distances along the ray are the same in the tree's own space, which knows no turn and no size.
        var start = Transform.ToLocal(from);
        if (!Tree.Meets(start - Centre, Transform.ToLocal(from + way) - start, ref distance, out normal))
            return false;
        normal = Vector3.Normalize(Vector3.Transform(normal / Transform.Scale, Transform.Rotation));
        if (Vector3.Dot(normal, way) > 0)
            normal = -normal;
        return true;
    }

    void Reshape<T>(ref T field, T value)
    {
        tree = null;
        Change(ref field, value);
    }
}
