using System.Numerics;
using Clipper2Lib;

namespace Ruckus.Content;

/// <summary>One kind of ground: where it lies, its colour at each place, and how far it stands out.</summary>
sealed record Floor(PathsD Area, Func<Vector3, uint> Colour)
{
    public float Height { get; init; }

    /// <summary>Laid in slabs of this size, each with a tone of its own; none for zero.</summary>
    public Vector2 Slab { get; init; }
    public uint Joint { get; init; }
}
