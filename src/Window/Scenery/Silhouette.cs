using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Versions of a shape of which only the outline is seen.</summary>
static class Silhouette
{
    const int cells = 4;

    static readonly Dictionary<Shape, Shape> known = [];

    /// <summary>The outline that serves for a figure's shadow, made once for each shape.</summary>
    public static Shape For(Shape shape) =>
        known.TryGetValue(shape, out var rough) ? rough : known[shape] = Of(shape.Coarser.Length > 0 ? shape.Coarser[^1].Shape : shape);

    /// <summary>The same shape without sharp edges: where faces meet, all point the same way, so that it can be blown up without gaps.</summary>
    public static Shape Round(Shape shape)
    {
        var sums = new Dictionary<Vector3, Vector3>();
        for (var i = 0; i < shape.Points.Length; i++)
            sums[shape.Points[i]] = sums.GetValueOrDefault(shape.Points[i]) + shape.Normals[i];
        return new()
        {
            Name = shape.Name, Points = shape.Points, Colours = shape.Colours, Corners = shape.Corners, Bones = shape.Bones, Joints = shape.Joints,
            Normals = Array.ConvertAll(shape.Points, point => sums[point].LengthSquared() > 1e-6f ? Vector3.Normalize(sums[point]) : Vector3.UnitY),
        };
    }

    /// <summary>A very rough version, good enough for the shadow it casts: points that lie close together become one.</summary>
    static Shape Of(Shape shape)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in shape.Points)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        var cell = MathF.Max(MathF.Max(high.X - low.X, high.Y - low.Y), high.Z - low.Z) / cells;
        // What is wide and low keeps its floor apart from what stands on it: a floor that is lifted lies in its own shade.
        var tall = MathF.Min(cell, (high.Y - low.Y) / 3);

        Dictionary<(int, int, int, byte), int> groups = [];
        List<Vector3> sums = [];
        List<int> counts = [];
        List<byte> bones = [];
        var merged = new int[shape.Points.Length];
        for (var i = 0; i < merged.Length; i++)
        {
            var (at, bone) = (shape.Points[i] / new Vector3(cell, MathF.Max(tall, 0.01f), cell), shape.Bones.Length > 0 ? shape.Bones[i] : (byte)0);
            var key = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z), bone);
            if (!groups.TryGetValue(key, out merged[i]))
            {
                groups[key] = merged[i] = sums.Count;
                sums.Add(default);
                counts.Add(0);
                bones.Add(bone);
            }
            sums[merged[i]] += shape.Points[i];
            counts[merged[i]]++;
        }

        HashSet<(int, int, int)> taken = [];
        List<int> corners = [];
        for (var i = 0; i < shape.Corners.Length; i += 3)
        {
            var (a, b, c) = (merged[shape.Corners[i]], merged[shape.Corners[i + 1]], merged[shape.Corners[i + 2]]);
            while (a > b || a > c)
                (a, b, c) = (b, c, a); // the same triangle begins with the same corner
            if (a != b && b != c && taken.Add((a, b, c)))
                corners.AddRange([a, b, c]);
        }
        return new()
        {
            Name = shape.Name, Points = [.. sums.Select((sum, i) => sum / counts[i])],
            Normals = [.. Enumerable.Repeat(Vector3.UnitY, sums.Count)], Colours = new uint[sums.Count],
            Corners = [.. corners], Bones = [.. bones], Joints = shape.Joints,
        };
    }
}
