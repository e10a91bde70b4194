using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A point about which a part of a figure turns. Its parent stands earlier in the list.</summary>
public sealed record Joint(string Name, int Parent, Vector3 At);

/// <summary>
/// One coloured mesh, whole figures included: each vertex follows one joint. Nothing here knows how it is drawn.
/// </summary>
public sealed class Shape
{
    public required string Name { get; init; }
    public required Vector3[] Points { get; init; }
    public required Vector3[] Normals { get; init; }

    /// <summary>0xRRGGBB; a set top byte marks a <see cref="Paint"/> that is chosen when the shape is drawn.</summary>
    public required uint[] Colours { get; init; }
    public required int[] Corners { get; init; }

    /// <summary>The joint of each vertex; empty for a shape that is all of one piece.</summary>
    public byte[] Bones { get; init; } = [];
    public Joint[] Joints { get; init; } = [];

    /// <summary>Coarser versions for greater distances, each with the distance from which it serves.</summary>
    public (float From, Shape Shape)[] Coarser => coarser?.Value ?? [];
    internal Lazy<(float From, Shape Shape)[]>? coarser;

    /// <summary>A ball around it, at rest.</summary>
    internal (Vector3 Middle, float Radius) Ball => ball ??= Around();
    (Vector3, float)? ball;

    /// <summary>What each joint moves, for rays; a shape of one piece is one part.</summary>
    internal TriangleTree[] Parts => field ??= Divide();

    TriangleTree[] Divide()
    {
        var triangles = Corners.Chunk(3).ToLookup(corners => Bones.Length == 0 ? 0 : Bones[corners[0]]);
        return [.. Enumerable.Range(0, Math.Max(1, Joints.Length)).Select(joint => new TriangleTree(Points, [.. triangles[joint].SelectMany(corners => corners)]))];
    }

    (Vector3, float) Around()
    {
        var (low, high) = (Points.Aggregate(Vector3.Min), Points.Aggregate(Vector3.Max));
        return ((low + high) / 2, Vector3.Distance(low, high) / 2);
    }

    public int JointOf(string name) => Array.FindIndex(Joints, joint => joint.Name == name);
}

/// <summary>Colours that a shape leaves open until it is drawn.</summary>
public static class Paint
{
    public const uint Team = 0x01000000;
    /// <summary>A second open colour, for skins.</summary>
    public const uint Accent = 0x02000000;
}
