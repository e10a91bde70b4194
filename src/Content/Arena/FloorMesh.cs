using System.Numerics;
using Clipper2Lib;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// Puts floors together like a puzzle, so that each place is drawn once: whatever comes earlier in the list cuts its shape out of all that follows.
/// </summary>
static class FloorMesh
{
    /// <summary>The light is worked out at the corners of each cell.</summary>
    const float cell = 5, gap = 0.035f;

    /// <summary>In the town each cell is a part, so that little is drawn beside the picture. The land around it comes in larger ones.</summary>
    const float town = 70, large = 20;

    public static IEnumerable<(Vector3 Place, Shape Shape)> Build(IReadOnlyList<Floor> floors, float half)
    {
        var cut = Disjoint(floors);
        return Parts(half).AsParallel().AsOrdered().SelectMany(corner => Build(cut, corner.X, corner.Y));
    }

    static IEnumerable<Vector2> Parts(float half)
    {
        for (var z = -half; z < half; z += large)
            for (var x = -half; x < half; x += large)
                yield return new(x, z);
    }

    static IEnumerable<(Vector3, Shape)> Build(List<(Floor, PathsD)> cut, float x, float z)
    {
        var isTown = MathF.Max(MathF.Abs(x + large / 2), MathF.Abs(z + large / 2)) < town;
        var pieces = Clip(cut, x, z, large);
        var patch = new Patch(new(x + large / 2, 0, z + large / 2));
        for (var column = x; column < x + large; column += cell)
            for (var row = z; row < z + large; row += cell)
            {
                if (isTown)
                    patch = new(new(column + cell / 2, 0, row + cell / 2));
                foreach (var (floor, area) in Clip(pieces, column, row, cell))
                    patch.Lay(floor, area, column, row);
                if (isTown)
                    yield return (patch.Middle, patch.Finish());
            }
        if (!isTown)
            yield return (patch.Middle, patch.Finish());
    }

    static List<(Floor, PathsD)> Disjoint(IReadOnlyList<Floor> floors)
    {
        List<(Floor, PathsD)> cut = [];
        PathsD above = [];
        foreach (var floor in floors)
        {
            cut.Add((floor, Clipper.Difference(floor.Area, above, FillRule.NonZero)));
            above = Clipper.Union(above, floor.Area, FillRule.NonZero);
        }
        return cut;
    }

    static List<(Floor, PathsD)> Clip(List<(Floor, PathsD)> floors, float x, float z, float size)
    {
        List<(Floor, PathsD)> found = [];
        foreach (var (floor, area) in floors)
            if (Clipper.RectClip(new RectD(x, z, x + size, z + size), area) is { Count: > 0 } rough
                && Clipper.Union(rough, FillRule.EvenOdd) is { Count: > 0 } inside)
                found.Add((floor, inside));
        return found;
    }

    sealed class Patch(Vector3 middle)
    {
        readonly List<Vector3> points = [], normals = [];
        readonly List<uint> colours = [];
        readonly List<int> corners = [];
        readonly Dictionary<Vector3, int> known = [];

        public Vector3 Middle => middle;

        public void Lay(Floor floor, PathsD area, float x, float z)
        {
            if (floor.Slab == default)
                Fill(area, floor.Height, floor.Colour);
            else
                LaySlabs(floor, area, x, z);
            if (floor.Height > 0)
                foreach (var path in area)
                    for (var i = 0; i < path.Count; i++)
                        Side(path[i], path[(i + 1) % path.Count], floor, x, z);
        }

        void LaySlabs(Floor floor, PathsD area, float x, float z)
        {
            var isWhole = Clipper.Area(area) > cell * cell - 0.01;
            for (var row = (int)MathF.Floor(z / floor.Slab.Y); row * floor.Slab.Y < z + cell; row++)
            {
                var shift = (row & 1) * floor.Slab.X / 2;
                for (var column = (int)MathF.Floor((x - shift) / floor.Slab.X); column * floor.Slab.X + shift < x + cell; column++)
                {
                    var (left, low) = (column * floor.Slab.X + shift, row * floor.Slab.Y);
                    var slab = new RectD(MathF.Max(left + gap, x), MathF.Max(low + gap, z), MathF.Min(left + floor.Slab.X - gap, x + cell),
                        MathF.Min(low + floor.Slab.Y - gap, z + cell));
                    if (slab.Width < 0.01 || slab.Height < 0.01)
                        continue;
                    var tone = floor.Colour(new(column, 0, row));
                    Fill(isWhole ? [slab.AsPath()] : Clipper.RectClip(slab, area), floor.Height, _ => tone);
                }
            }
            // Drawn after the slabs, so that only the gaps are left to fill.
            Fill(area, floor.Height - 0.015f, _ => floor.Joint);
        }

        void Fill(PathsD area, float height, Func<Vector3, uint> colour)
        {
            known.Clear();
            // Most pieces have four corners, and nearly all of those can be cut from the first to the third.
            if (area is [[var a, var b, var c, var d]] && Clipper.Area([a, b, c]) * Clipper.Area([a, c, d]) > 0)
            {
                Triangle(a, b, c);
                Triangle(a, c, d);
            }
            else if (area.Count > 0)
            {
                foreach (var triangle in Triangles(area))
                    Triangle(triangle[0], triangle[1], triangle[2]);
            }

            void Triangle(PointD a, PointD b, PointD c) => Face(Top(a), Top(b), Top(c));

            int Top(PointD point)
            {
                Vector3 at = new((float)point.x, height, (float)point.y);
                return known.TryGetValue(at, out var corner) ? corner : known[at] = Corner(at, Vector3.UnitY, colour(at));
            }
        }

        /// <summary>Where a hole touches the outline, the triangles may cover too much. Two halves of such a piece come out right.</summary>
        static IEnumerable<PathD> Triangles(PathsD area)
        {
            var size = Clipper.Area(area);
            if (size < 0.0005)
                return [];
            if (Clipper.Triangulate(area, 2, out var triangles) == TriangulateResult.success
                && Math.Abs(triangles.Sum(triangle => Math.Abs(Clipper.Area(triangle))) - size) < 0.01)
                return triangles;
            var (left, right) = (Clipper.GetBounds(area), Clipper.GetBounds(area));
            if (left.Width > left.Height)
                left.right = right.left = left.left + left.Width * 0.47;
            else
                left.bottom = right.top = left.top + left.Height * 0.47;
            return left.Width + left.Height < 0.1 ? triangles : Triangles(Part(left)).Concat(Triangles(Part(right)));

            PathsD Part(RectD half) => Clipper.Intersect(area, [half.AsPath()], FillRule.NonZero);
        }

        void Side(PointD a, PointD b, Floor floor, float x, float z)
        {
            bool OnEdge(double one, double other, float from) =>
                Math.Abs(one - other) < 0.005 && (Math.Abs(one - from) < 0.005 || Math.Abs(one - from - cell) < 0.005);
            if (OnEdge(a.x, b.x, x) || OnEdge(a.y, b.y, z))
                return;
            var outward = Vector3.Normalize(new((float)(b.y - a.y), 0, (float)(a.x - b.x)));
            var first = points.Count;
            foreach (var (point, height) in ((PointD, float)[])[(a, 0), (b, 0), (b, floor.Height), (a, floor.Height)])
                Corner(new((float)point.x, height, (float)point.y), outward, floor.Colour(new((float)point.x, 0, (float)point.y)));
            Face(first, first + 1, first + 2);
            Face(first, first + 2, first + 3);
        }

        /// <summary>Seen from where its normal points.</summary>
        void Face(int a, int b, int c) =>
            corners.AddRange(Vector3.Dot(Vector3.Cross(points[b] - points[a], points[c] - points[a]), normals[a]) > 0 ? [a, b, c] : [a, c, b]);

        int Corner(Vector3 at, Vector3 normal, uint colour)
        {
            points.Add(at - middle);
            normals.Add(normal);
            colours.Add(colour);
            return points.Count - 1;
        }

        public Shape Finish() => new() { Name = "floor", Points = [.. points], Normals = [.. normals], Colours = [.. colours], Corners = [.. corners] };
    }
}
