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

    /// <summary>Whether any of a box may be in the picture.</summary>
    public bool Sees(Vector3 low, Vector3 high) =>
        Reaches(left, low, high) && Reaches(right, low, high) && Reaches(bottom, low, high) && Reaches(top, low, high)
            && Reaches(near, low, high) && Reaches(far, low, high);

    /// <summary>The same for a box that is turned.</summary>
    public bool Sees((Vector3 Low, Vector3 High) box, in Matrix4x4 place)
    {
        var middle = Vector3.Transform((box.Low + box.High) / 2, place);
        var half = (box.High - box.Low) / 2;
        var reach = Vector3.Abs(new Vector3(place.M11, place.M12, place.M13)) * half.X + Vector3.Abs(new Vector3(place.M21, place.M22, place.M23)) * half.Y
            + Vector3.Abs(new Vector3(place.M31, place.M32, place.M33)) * half.Z;
        return Sees(middle - reach, middle + reach);
    }

    /// <summary>The corner that lies furthest inside decides.</summary>
    static bool Reaches(in Plane side, Vector3 low, Vector3 high) =>
        Plane.DotCoordinate(side, new(side.Normal.X > 0 ? high.X : low.X, side.Normal.Y > 0 ? high.Y : low.Y, side.Normal.Z > 0 ? high.Z : low.Z)) > 0;
}
