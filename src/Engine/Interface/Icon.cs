using System.Numerics;
using Clipper2Lib;

namespace Ruckus.Engine;

/// <summary>A drawn sign made of plain shapes, sharp at any size. It lies in a square of 64 units.</summary>
public sealed class Icon(params Icon.Layer[] layers) : Sprite
{
    public const float Side = 64;
    const double precision = 100;

    /// <summary>A shape in one colour, a little lighter at its top and darker at its bottom.</summary>
    public readonly record struct Layer(Colour Colour, PathsD Shape, bool IsShaded = true);

    /// <summary>
    /// A corner of the triangles. <paramref name="Edge"/> points out of the
    /// shape: half a pixel inward is solid, half a pixel outward is clear.
    /// </summary>
    public readonly record struct Corner(Vector2 At, Vector2 Edge, Colour Colour);

    /// <summary>Triangles of corners.</summary>
    public sealed record Mesh(Corner[] Corners, ushort[] Triangles);

    readonly Mesh?[] meshes = new Mesh?[3];

    public override Vector2 Size => new(Side);

    /// <summary>The triangles for a size on the screen, in pixels for each of the icon's units. Small ones need fewer.</summary>
    public Mesh For(float scale)
    {
        var fineness = scale < 0.6f ? 0 : scale < 1.6f ? 1 : 2;
        return meshes[fineness] ??= Build(fineness switch { 0 => 0.3f, 1 => 0.14f, _ => 0.04f });
    }

    Mesh Build(float tolerance)
    {
        List<Corner> points = [];
        List<ushort> order = [];
        foreach (var layer in layers)
            Add(layer, points, order, tolerance);
        return new([.. points], [.. order]);
    }

    static void Add(Layer layer, List<Corner> points, List<ushort> order, float tolerance)
    {
        var outline = Clipper.SimplifyPaths(Clipper.Union(Clipper.ScalePaths64(layer.Shape, precision), FillRule.NonZero), tolerance * precision);
        var bounds = Clipper.GetBounds(outline);
        Dictionary<Point64, int> known = [];
        foreach (var path in outline)
        {
            var first = points.Count;
            for (var i = 0; i < path.Count; i++)
            {
                var (at, edge) = (At(path[i]), Outward(At(path[(i + path.Count - 1) % path.Count]), At(path[i]), At(path[(i + 1) % path.Count])));
                var height = (path[i].Y - bounds.top) / (float)Math.Max(1, bounds.bottom - bounds.top);
                var colour = !layer.IsShaded ? layer.Colour : height > 0.5f ? layer.Colour.Lighter((height - 0.5f) * 0.36f)
                    : layer.Colour.Darker((0.5f - height) * 0.3f);
                known[path[i]] = points.Count;
                points.Add(new(at, -edge, colour));
                points.Add(new(at, edge, colour.With(0)));
            }
            for (var i = 0; i < path.Count; i++)
            {
                int a = first + 2 * i, b = first + 2 * ((i + 1) % path.Count);
                order.AddRange([(ushort)a, (ushort)(a + 1), (ushort)(b + 1), (ushort)a, (ushort)(b + 1), (ushort)b]);
            }
        }
        if (Clipper.Triangulate(outline, out var pieces, true) != TriangulateResult.success)
            return;
        foreach (var piece in pieces)
            for (var i = 2; i < piece.Count; i++)
                if (known.TryGetValue(piece[0], out var a) && known.TryGetValue(piece[i - 1], out var b) && known.TryGetValue(piece[i], out var c))
                    order.AddRange([(ushort)a, (ushort)b, (ushort)c]);
    }

    static Vector2 At(Point64 point) => new((float)(point.X / precision), (float)(point.Y / precision));

    /// <summary>From a corner away from the shape, so long that both of its sides move by 1.</summary>
    static Vector2 Outward(Vector2 before, Vector2 at, Vector2 after)
    {
        Vector2 a = Vector2.Normalize(at - before), b = Vector2.Normalize(after - at);
        var (outA, outB) = (new Vector2(a.Y, -a.X), new Vector2(b.Y, -b.X));
        var both = outA + outB;
        return both.LengthSquared() < 0.05f ? outA : both * Math.Min(2, 2 / both.LengthSquared());
    }
}
