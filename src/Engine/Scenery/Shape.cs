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

    public int JointOf(string name) => Array.FindIndex(Joints, joint => joint.Name == name);
}

/// <summary>Colours that a shape leaves open until it is drawn.</summary>
public static class Paint
{
    public const uint Team = 0x01000000;
    /// <summary>A second open colour, for skins.</summary>
    public const uint Accent = 0x02000000;
}
