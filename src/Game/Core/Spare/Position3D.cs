/*
 * Wraps a vector in a class, so that holders of one object see each other's changes through X, Y
 * and Z. The operators compare and calculate by value, while Equals and the hash code go by
 * identity.
 */
using System.Numerics;

namespace Ruckus.Game;

/// <summary>A place that may be missing and that its holders share. A missing one is neither equal nor unequal to anything.</summary>
public sealed class Position3D(Vector3 position = default)
{
    Vector3 position = position;

    public Position3D(float x, float y, float z) : this(new Vector3(x, y, z)) { }

    public float X { get => position.X; set => position.X = value; }
    public float Y { get => position.Y; set => position.Y = value; }
    public float Z { get => position.Z; set => position.Z = value; }

    public static implicit operator Vector3(Position3D place) => place.position;
    /// <summary>
    /// Makes a new object each time, so assigning a vector replaces the reference and other holders
    /// keep the old place.
    /// </summary>
    public static implicit operator Position3D(Vector3 place) => new(place);

    /// <summary>
    /// With null on either side both operators give false, even null == null; test for a missing
    /// place with "is null".
    /// </summary>
    public static bool operator ==(Position3D? a, Position3D? b) => a is not null && b is not null && AreSame(a, b);
    public static bool operator !=(Position3D? a, Position3D? b) => a is not null && b is not null && !AreSame(a, b);
    public static Position3D operator +(Position3D a, Position3D b) => new(a.position + b.position);
    public static Position3D operator -(Position3D a, Position3D b) => new(a.position - b.position);

    public override bool Equals(object? other) => ReferenceEquals(this, other);
    /// <summary>
    /// By identity, since the coordinates may change while the object is a dictionary key.
    /// </summary>
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
    public override string ToString() => $"({X:0.0}, {Y:0.0}, {Z:0.0})";

    /// <summary>
    /// Places 0.000001 apart count as the same, 0.0001 apart do not.
    /// </summary>
    static bool AreSame(Position3D a, Position3D b) => Vector3.Distance(a.position, b.position) < 1e-5f;
}
