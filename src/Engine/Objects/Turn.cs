using System.Numerics;
using System.Runtime.Intrinsics;

namespace Ruckus.Engine;

/// <summary>Rotations in the engine's convention: heading 0 looks along +Z, 90 along +X; angles in degrees.</summary>
public static class Turn
{
    const float Degree = MathF.PI / 180;

    /// <summary>Turned about z first, then x, then y.</summary>
    public static Quaternion Euler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Quaternion Euler(float x, float y, float z) => Euler(new(x, y, z));

    public static Quaternion Heading(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * Degree);

    /// <summary>The heading of a direction on the ground, from 0 to below 360.</summary>
    public static float HeadingOf(Vector3 way) => Positive(MathF.Atan2(way.X, way.Z) / Degree);

    public static Quaternion Toward(Vector3 way)
    {
        if (way.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        var flat = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        return Quaternion.CreateFromYawPitchRoll(flat < 1e-6f ? 0 : MathF.Atan2(way.X, way.Z), -MathF.Atan2(way.Y, flat), 0);
    }

    public static Vector3 ToEuler(Quaternion q)
    {
        var m = Matrix4x4.CreateFromQuaternion(q);
        var pitch = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
        var (yaw, roll) = MathF.Abs(m.M32) < 0.99999f
            ? (MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22))
            : (MathF.Atan2(-m.M13, m.M11), 0);
        return new(Positive(pitch / Degree), Positive(yaw / Degree), Positive(roll / Degree));
    }

    /// <summary>The angle between two rotations, 0 to 180.</summary>
    public static float Between(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a, b)))) / Degree;

    /// <summary>Turns toward a goal by so many degrees at most.</summary>
    public static Quaternion Closer(Quaternion from, Quaternion to, float degrees)
    {
        var angle = Between(from, to);
        return angle <= degrees || angle < 1e-4f ? to : Quaternion.Slerp(from, to, degrees / angle);
    }

    /// <summary>
    /// A direction after a rotation, to the last bit as Vector3.Transform has it. That one can't be compiled ahead,
    /// and costs many times as much until the running program has done it.
    /// </summary>
    internal static Vector3 Apply(Quaternion turn, Vector3 way) =>
        Both(turn, Both(new(way, 1), Quaternion.Conjugate(turn))).AsVector128().AsVector3();

    /// <summary>The product of two rotations, in the same way.</summary>
    internal static Quaternion Both(Quaternion outer, Quaternion inner)
    {
        var (a, b) = (outer.AsVector128(), inner.AsVector128());
        var sum = b * a.GetElement(3);
        sum += Vector128.Shuffle(b, Vector128.Create(3, 2, 1, 0)) * a.GetElement(0) * Vector128.Create(1f, -1, 1, -1);
        sum += Vector128.Shuffle(b, Vector128.Create(2, 3, 0, 1)) * a.GetElement(1) * Vector128.Create(1f, 1, -1, -1);
        sum += Vector128.Shuffle(b, Vector128.Create(1, 0, 3, 2)) * a.GetElement(2) * Vector128.Create(-1f, 1, 1, -1);
        return sum.AsQuaternion();
    }

    static float Positive(float degrees)
    {
        var rest = degrees % 360;
        if (rest < 0)
            rest += 360;
        return rest >= 359.9999f ? 0 : rest;
    }
}
