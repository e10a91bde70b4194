using System.Numerics;

namespace Ruckus.Window;

/// <summary>Matrices as shaders take them: one row for each number of the result, to multiply points with.</summary>
static class Rows
{
    /// <summary>Three rows for places and turns, four for what a camera sees.</summary>
    public static void Write(in Matrix4x4 m, Span<Vector4> into)
    {
        into[0] = new(m.M11, m.M21, m.M31, m.M41);
        into[1] = new(m.M12, m.M22, m.M32, m.M42);
        into[2] = new(m.M13, m.M23, m.M33, m.M43);
        if (into.Length > 3)
            into[3] = new(m.M14, m.M24, m.M34, m.M44);
    }
}
