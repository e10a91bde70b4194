using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>A shape where the drawing finds it quickly.</summary>
sealed unsafe class ShapeMesh
{
    public const int MostPoints = 65535;

    /// <summary>The last byte of the normal is the joint, that of the colour the number of an open paint.</summary>
    [StructLayout(LayoutKind.Sequential)]
    internal record struct Point(Vector3 At, uint Normal, uint Colour);

    readonly uint array, points, corners;

    public ShapeMesh(ReadOnlySpan<Point> points, ReadOnlySpan<ushort> corners)
    {
        Count = corners.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Point* data = points)
            this.points = Rlgl.LoadVertexBuffer(data, points.Length * sizeof(Point), false);
        Rlgl.SetVertexAttribute(0, 3, Gl.Float, false, sizeof(Point), 0);
        Rlgl.EnableVertexAttribute(0);
        Rlgl.SetVertexAttribute(1, 4, Gl.Byte, true, sizeof(Point), 12);
        Rlgl.EnableVertexAttribute(1);
        Rlgl.SetVertexAttribute(2, 4, Gl.UnsignedByte, true, sizeof(Point), 16);
        Rlgl.EnableVertexAttribute(2);
        fixed (ushort* data = corners)
            this.corners = Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public int Count { get; }

    public static ShapeMesh Of(Shape shape)
    {
        var points = new Point[shape.Points.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = PointOf(shape, i, shape.Points[i], shape.Normals[i], shape.Bones.Length > 0 ? shape.Bones[i] : (byte)0);
        return new(points, Array.ConvertAll(shape.Corners, corner => (ushort)corner));
    }

    internal static Point PointOf(Shape shape, int index, Vector3 at, Vector3 normal, byte joint)
    {
        static uint Part(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);
        var colour = shape.Colours[index];
        return new(at, Part(normal.X) | Part(normal.Y) << 8 | Part(normal.Z) << 16 | (uint)joint << 24,
            colour >> 16 & 255 | colour & 0xFF00 | (colour & 255) << 16 | colour & 0xFF000000);
    }

    public void Draw() => Draw(0, Count);

    public void Draw(int firstCorner, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(firstCorner, count, null);
    }

    public void Release()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(points);
        Rlgl.UnloadVertexBuffer(corners);
    }
}
