/*
 * Holds points and 16-bit corner numbers in a vertex array on the graphics card and draws them as
 * triangles. Of turns a Shape into such a mesh, packing each point with PointOf; Stills calls
 * PointOf itself for points it has already moved into the world. Draw relies on a shader being in
 * use with its values set.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>A shape in the memory of the graphics card.</summary>
sealed unsafe class Mesh
{
    public const int MostPoints = 65535;

    /// <summary>
    /// The constructor's offsets 0, 12 and 16 follow from this order: three floats, then two packed
    /// values of four bytes each.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    internal record struct Point(Vector3 At, uint Normal, uint Colour);

    readonly uint array;
    readonly int count;

    public Mesh(ReadOnlySpan<Point> points, ReadOnlySpan<ushort> corners)
    {
        count = corners.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Point* data = points)
            Rlgl.LoadVertexBuffer(data, points.Length * sizeof(Point), false);
        Rlgl.SetVertexAttribute(0, 3, 0x1406, false, sizeof(Point), 0);
        Rlgl.EnableVertexAttribute(0);
        Rlgl.SetVertexAttribute(1, 4, 0x1400, true, sizeof(Point), 12);
        Rlgl.EnableVertexAttribute(1);
        Rlgl.SetVertexAttribute(2, 4, 0x1401, true, sizeof(Point), 16);
        Rlgl.EnableVertexAttribute(2);
        fixed (ushort* data = corners)
            Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// A shape without bones gets bone 0 throughout. Corners are narrowed to 16 bits, so a shape
    /// may have at most MostPoints points.
    /// </summary>
    public static Mesh Of(Shape shape)
    {
        var points = new Point[shape.Points.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = PointOf(shape, i, shape.Points[i], shape.Normals[i], shape.Bones.Length > 0 ? shape.Bones[i] : (byte)0);
        return new(points, Array.ConvertAll(shape.Corners, corner => (ushort)corner));
    }

    /// <summary>Colours come as 0xRRGGBB, and open ones with their number in the top byte.</summary>
    internal static Point PointOf(Shape shape, int index, Vector3 at, Vector3 normal, byte bone)
    {
        // Going through sbyte to byte keeps a negative value inside its own eight bits: -1 becomes
        // -127, then 0x81, and the neighbours stay untouched.
        static uint Share(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);
        var colour = shape.Colours[index];
        // Red and blue change places so that red comes first in memory: 0x112233 becomes 0x332211.
        // The top byte stays and reaches the shader as alpha.
        return new(at, Share(normal.X) | Share(normal.Y) << 8 | Share(normal.Z) << 16 | (uint)bone << 24,
            colour >> 16 & 255 | colour & 0xFF00 | (colour & 255) << 16 | colour & 0xFF000000);
    }

    public void Draw()
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, count, null);
    }

    public void Release() => Rlgl.UnloadVertexArray(array);
}
