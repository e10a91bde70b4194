/*
 * Turns the outlines of ground pieces into a triangle mesh in two stages. The constructor copies
 * each running piece's world corners into whole-number outlines, sorted into floors, obstacles and
 * numbered areas. Build then cuts the obstacles out of the floors, narrows what is left by the
 * walkers' clearance, splits it by area and triangulates each part into one GroundMesh with shared
 * points. Build only reads the fields, so IsLike can compare two builders by their outlines
 * without building either.
 */
using System.Numerics;
using Clipper2Lib;

namespace Ruckus.Engine;

/// <summary>Makes triangles of the ground's pieces. What it needs is read at once, so that the work may go on beside the world.</summary>
sealed class GroundBuilder
{
    const double precision = 1000;
    /// <summary>Ways keep so far from walls: about the radius of whoever walks them.</summary>
    const double clearance = 0.4;
    /// <summary>Cracks up to so much wider than that are closed: it would look odd to squeeze through.</summary>
    const double crack = 0.15;
    /// <summary>
    /// The side of the square used when there is no floor: it reaches 1000 from the origin each
    /// way.
    /// </summary>
    const int endless = 2000;

    readonly Paths64 floors = [], obstacles = [];
    /// <summary>
    /// Sorted because Build cuts areas out in this order: where two overlap, the lower number gets
    /// the ground.
    /// </summary>
    readonly SortedDictionary<int, Paths64> areas = [];
    readonly Func<float, float, float>? height;

    internal GroundBuilder(List<GroundPiece> pieces, Func<float, float, float>? height)
    {
        this.height = height;
        foreach (var piece in pieces)
        {
            if (piece.Measure() is not { } corners)
                continue;
            var outline = new Path64(corners.Select(At));
            // With one winding for all outlines, overlapping ones add up under the NonZero rule;
            // opposite windings would cancel out and leave a hole.
            if (!Clipper.IsPositive(outline))
                outline.Reverse();
            if (piece is WalkableArea { Area: var area })
                (areas.TryGetValue(area, out var same) ? same : areas[area] = []).Add(outline);
            else
                (piece is WalkableGround ? floors : obstacles).Add(outline);
        }
        // This also happens when there are floors but none of them is running.
        if (floors.Count == 0)
            floors.Add([.. GroundPiece.Box(endless, endless).Select(At)]);
    }

    static Point64 At(Vector2 place) => new(Math.Round(place.X * precision), Math.Round(place.Y * precision));

    /// <summary>Whether it would make the same ground.</summary>
    internal bool IsLike(GroundBuilder other)
    {
        if (height != other.height || areas.Count != other.areas.Count || !AreSame(floors, other.floors) || !AreSame(obstacles, other.obstacles))
            return false;
        foreach (var (area, outlines) in areas)
            if (!other.areas.TryGetValue(area, out var others) || !AreSame(outlines, others))
                return false;
        return true;
    }

    /// <summary>
    /// Compares by position, so the same outlines in another order, or starting at another corner,
    /// count as different.
    /// </summary>
    static bool AreSame(Paths64 some, Paths64 others)
    {
        if (some.Count != others.Count)
            return false;
        for (var i = 0; i < some.Count; i++)
        {
            var (one, other) = (some[i], others[i]);
            if (one.Count != other.Count)
                return false;
            for (var corner = 0; corner < one.Count; corner++)
                if (one[corner] != other[corner])
                    return false;
        }
        return true;
    }

    internal GroundMesh Build()
    {
        var open = Clipper.Difference(floors, obstacles, FillRule.NonZero);
        // Shrinking by 0.55 and growing by 0.15 leaves 0.4 of clearance. A gap 1.0 wide vanishes
        // in the first step, while one of 1.2 shrinks to 0.1 and comes back 0.4 wide.
        open = Clipper.SimplifyPaths(Grow(Grow(open, -clearance - crack), crack), 10);

        List<Vector2> points = [];
        List<int> corners = [];
        List<byte> areaOf = [];
        // Equal corners must get one index, since GroundMesh finds neighbouring triangles by
        // matching corner indices.
        Dictionary<Point64, int> known = [];
        foreach (var (area, outlines) in areas)
        {
            Add(Clipper.Intersect(open, outlines, FillRule.NonZero), area);
            open = Clipper.Difference(open, outlines, FillRule.NonZero);
        }
        Add(open, 0);
        return new([.. points], [.. corners], [.. areaOf], height);

        void Add(Paths64 part, int area)
        {
            foreach (var triangle in Triangles(part))
            {
                // GroundMesh takes the inside to be left of each edge, so corners must run
                // counter-clockwise.
                if (!Clipper.IsPositive(triangle))
                    triangle.Reverse();
                foreach (var corner in triangle)
                {
                    if (!known.TryGetValue(corner, out var index))
                    {
                        known[corner] = index = points.Count;
                        points.Add(new((float)(corner.X / precision), (float)(corner.Y / precision)));
                    }
                    corners.Add(index);
                }
                areaOf.Add((byte)area);
            }
        }
    }

    static Paths64 Grow(Paths64 paths, double by) => Clipper.InflatePaths(paths, by * precision, JoinType.Miter, EndType.Polygon);

    /// <summary>One time in a thousand the triangulation overlooks an obstacle. Seen from another side, it finds it.</summary>
    static Paths64 Triangles(Paths64 part)
    {
        var size = Math.Abs(Clipper.Area(part));
        for (var side = 0; side < 8; side++)
        {
            Clipper.Triangulate(Seen(part, side), out var triangles);
            // Holes count as negative in the part's area, so a triangulation that covers an
            // obstacle adds up to too much.
            if (Math.Abs(triangles.Sum(triangle => Math.Abs(Clipper.Area(triangle))) - size) <= size * 1e-5)
                return Seen(triangles, side, back: true);
        }
        Log.Error("Some of the ground could not be measured, and nobody can walk there.");
        return [];
    }

    /// <summary>Mirrored and turned in one of eight ways.</summary>
    static Paths64 Seen(Paths64 paths, int side, bool back = false)
    {
        // Going back swaps the signs too: for side 5, (3, 2) becomes (2, -3), and back gives (3,
        // 2) again.
        var (x, y, isTurned) = ((side & 1) == 0 ? 1 : -1, (side & 2) == 0 ? 1 : -1, (side & 4) != 0);
        return [.. paths.Select(path => new Path64(path.Select(at => !isTurned ? new Point64(at.X * x, at.Y * y)
            : back ? new(at.Y * x, at.X * y) : new(at.Y * y, at.X * x))))];
    }
}
