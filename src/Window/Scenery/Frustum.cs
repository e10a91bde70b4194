using System.Numerics;

namespace Ruckus.Window;

/// <summary>What a camera sees, as the six planes around it.</summary>
readonly struct Frustum
{
    readonly Plane left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 m)
    {
        left = Side(m.M14 + m.M11, m.M24 + m.M21, m.M34 + m.M31, m.M44 + m.M41);
        right = Side(m.M14 - m.M11, m.M24 - m.M21, m.M34 - m.M31, m.M44 - m.M41);
        bottom = Side(m.M14 + m.M12, m.M24 + m.M22, m.M34 + m.M32, m.M44 + m.M42);
        top = Side(m.M14 - m.M12, m.M24 - m.M22, m.M34 - m.M32, m.M44 - m.M42);
        near = Side(m.M13, m.M23, m.M33, m.M43);
        far = Side(m.M14 - m.M13, m.M24 - m.M23, m.M34 - m.M33, m.M44 - m.M43);
    }

    static Plane Side(float x, float y, float z, float distance) => Plane.Normalize(new(x, y, z, distance));

    public bool Sees(Vector3 centre, float radius) =>
        Plane.DotCoordinate(left, centre) > -radius && Plane.DotCoordinate(right, centre) > -radius && Plane.DotCoordinate(bottom, centre) > -radius
        && Plane.DotCoordinate(top, centre) > -radius && Plane.DotCoordinate(near, centre) > -radius && Plane.DotCoordinate(far, centre) > -radius;
}
