using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// The walkable ground as triangles, seen from above: x to the right, z up, corners counter-clockwise.
/// It never changes once made, so any thread may ask it.
/// </summary>
sealed class GroundMesh
{
    const int cellsAcross = 64, noTriangle = -1, atOnce = -2, wall = 1 << 8;
    const float hair = 0.0005f, touch = 0.01f;

    internal readonly Vector2[] Points;
    /// <summary>Three for each triangle.</summary>
    internal readonly int[] Corners;
    /// <summary>For each corner, the triangle beyond the edge that starts there, or -1.</summary>
    internal readonly int[] Beyond;
    /// <summary>For each triangle, a number shared by all that are connected.</summary>
    internal readonly int[] Islands;
    /// <summary>For each point, the areas around it, one bit each, and another bit for a wall.</summary>
    readonly int[] around;
    readonly byte[] areaOf;
    readonly Func<float, float, float>? height;

    // A grid over it all: which triangles touch a cell.
    readonly Vector2 low;
    readonly float cell;
    readonly int[] firstInCell, inCells;

    internal GroundMesh(Vector2[] points, int[] corners, byte[] areaOf, Func<float, float, float>? height)
    {
        Points = points;
        Corners = corners;
        this.areaOf = areaOf;
        this.height = height;
        Beyond = Connect();
        Islands = FindIslands();
        around = LookAround();
        var high = low = points.Length > 0 ? points[0] : default;
        foreach (var point in points)
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        cell = Math.Max(1, Math.Max(high.X - low.X, high.Y - low.Y) / (cellsAcross - 1));
        (firstInCell, inCells) = FillCells();
    }

    internal int Count => areaOf.Length;

    int[] Connect()
    {
        var beyond = new int[Corners.Length];
        Dictionary<(int, int), int> edges = new(Corners.Length);
        for (var corner = 0; corner < Corners.Length; corner++)
            edges[(Corners[corner], Corners[Next(corner)])] = corner / 3;
        for (var corner = 0; corner < Corners.Length; corner++)
            beyond[corner] = edges.GetValueOrDefault((Corners[Next(corner)], Corners[corner]), noTriangle);
        return beyond;
    }

    int[] FindIslands()
    {
        var islands = new int[Count];
        Stack<int> open = [];
        for (var (first, island) = (0, 0); first < Count; first++)
        {
            if (islands[first] != 0)
                continue;
            islands[first] = ++island;
            open.Push(first);
            while (open.TryPop(out var triangle))
                for (var corner = triangle * 3; corner < triangle * 3 + 3; corner++)
                    if (Beyond[corner] is var next and not noTriangle && islands[next] == 0)
                    {
                        islands[next] = island;
                        open.Push(next);
                    }
        }
        return islands;
    }

    int[] LookAround()
    {
        var around = new int[Points.Length];
        for (var corner = 0; corner < Corners.Length; corner++)
        {
            var near = 1 << areaOf[corner / 3] | (Beyond[corner] == noTriangle ? wall : 0);
            around[Corners[corner]] |= near;
            around[Corners[Next(corner)]] |= near;
        }
        return around;
    }

    (int[], int[]) FillCells()
    {
        var first = new int[cellsAcross * cellsAcross + 1];
        ForEach((index, _) => first[index + 1]++);
        for (var index = 1; index < first.Length; index++)
            first[index] += first[index - 1];
        var (next, filled) = ((int[])first.Clone(), new int[first[^1]]);
        ForEach((index, triangle) => filled[next[index]++] = triangle);
        return (first, filled);

        void ForEach(Action<int, int> found)
        {
            for (var triangle = 0; triangle < Count; triangle++)
            {
                var (a, b, c) = (Points[Corners[triangle * 3]], Points[Corners[triangle * 3 + 1]], Points[Corners[triangle * 3 + 2]]);
                var (left, bottom) = CellOf(Vector2.Min(a, Vector2.Min(b, c)) - new Vector2(hair));
                var (right, top) = CellOf(Vector2.Max(a, Vector2.Max(b, c)) + new Vector2(hair));
                for (var row = bottom; row <= top; row++)
                    for (var column = left; column <= right; column++)
                    {
                        var from = low + new Vector2(column, row) * cell;
                        if (Reaches(a, b, from) && Reaches(b, c, from) && Reaches(c, a, from))
                            found(row * cellsAcross + column, triangle);
                    }
            }
        }

        // Some corner of the cell lies on the inner side of the edge.
        bool Reaches(Vector2 start, Vector2 end, Vector2 from)
        {
            var inner = new Vector2(end.Y < start.Y ? from.X + cell : from.X, end.X > start.X ? from.Y + cell : from.Y);
            return IsWithin(start, end, inner);
        }
    }

    (int Column, int Row) CellOf(Vector2 place) =>
        (Math.Clamp((int)((place.X - low.X) / cell), 0, cellsAcross - 1), Math.Clamp((int)((place.Y - low.Y) / cell), 0, cellsAcross - 1));

    ReadOnlySpan<int> In(int column, int row)
    {
        var index = row * cellsAcross + column;
        return inCells.AsSpan(firstInCell[index]..firstInCell[index + 1]);
    }

    internal static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;

    /// <summary>Above 0 to the left of a line, below 0 to the right of it.</summary>
    internal static float Side(Vector2 start, Vector2 end, Vector2 place)
    {
        var (way, to) = (end - start, place - start);
        return way.X * to.Y - way.Y * to.X;
    }

    bool Allows(int triangle, int areas) => (areas >> areaOf[triangle] & 1) != 0;

    /// <summary>Whether one may go on into a triangle. An agent that stands where it mustn't may walk out.</summary>
    internal bool Opens(int from, int to, int areas) => to != noTriangle && (Allows(to, areas) || !Allows(from, areas));

    /// <summary>Whether a way may bend at a point, because something there is in the way.</summary>
    internal bool Bends(int point, int areas) => (around[point] & (wall | ~areas)) != 0;

    internal Vector3 Rise(Vector2 place) => new(place.X, height?.Invoke(place.X, place.Y) ?? 0, place.Y);

    /// <summary>The triangle that holds a place, or -1.</summary>
    internal int Find(Vector2 place, int areas = Layers.All)
    {
        var (column, row) = CellOf(place);
        foreach (var triangle in In(column, row))
            if (Holds(triangle, place) && Allows(triangle, areas))
                return triangle;
        return noTriangle;
    }

    bool Holds(int triangle, Vector2 place)
    {
        var (a, b, c) = (Points[Corners[triangle * 3]], Points[Corners[triangle * 3 + 1]], Points[Corners[triangle * 3 + 2]]);
        return IsWithin(a, b, place) && IsWithin(b, c, place) && IsWithin(c, a, place);
    }

    /// <summary>To the left of an edge, or a hair's breadth to the right of it.</summary>
    static bool IsWithin(Vector2 start, Vector2 end, Vector2 place)
    {
        var side = Side(start, end, place);
        return side >= 0 || side * side <= hair * hair * Vector2.DistanceSquared(start, end);
    }

    /// <summary>Moves a place to the nearest ground within reach and gives the triangle there, or -1.</summary>
    /// <param name="island">Only ground connected with this triangle.</param>
    internal int Nearest(ref Vector2 place, float within, int areas = Layers.All, int island = noTriangle)
    {
        var wanted = island == noTriangle ? 0 : Islands[island];
        var found = Find(place, areas);
        if (found != noTriangle && (wanted == 0 || Islands[found] == wanted))
            return found;

        found = noTriangle;
        var (from, nearest) = (place, within * within);
        var (column, row) = CellOf(place);
        for (var ring = 0; ring < cellsAcross && (ring - 1) * cell <= MathF.Sqrt(nearest); ring++)
            for (var y = Math.Max(row - ring, 0); y <= Math.Min(row + ring, cellsAcross - 1); y++)
            {
                var isWhole = Math.Abs(y - row) == ring;
                for (var x = column - ring; x <= column + ring; x += isWhole || ring == 0 ? 1 : 2 * ring)
                {
                    if (x < 0 || x >= cellsAcross)
                        continue;
                    foreach (var triangle in In(x, y))
                    {
                        if (!Allows(triangle, areas) || wanted != 0 && Islands[triangle] != wanted)
                            continue;
                        for (var corner = triangle * 3; corner < triangle * 3 + 3; corner++)
                        {
                            var at = OnEdge(corner, from);
                            var distance = Vector2.DistanceSquared(from, at);
                            if (distance < nearest)
                                (nearest, place, found) = (distance, at, triangle);
                        }
                    }
                }
            }
        return found;
    }

    /// <summary>The place on an edge that is nearest to another place.</summary>
    Vector2 OnEdge(int corner, Vector2 place)
    {
        var (start, end) = (Points[Corners[corner]], Points[Corners[Next(corner)]]);
        var way = end - start;
        return start + way * Math.Clamp(Vector2.Dot(place - start, way) / Math.Max(way.LengthSquared(), 1e-9f), 0, 1);
    }

    /// <summary>Whether there is a straight way over the ground. Touching a wall is no hindrance.</summary>
    internal bool Sees(Vector2 from, Vector2 to, int areas)
    {
        while (FindWall(from, to, areas) is var wall and not noTriangle)
        {
            if (wall == atOnce)
                return false;
            var (start, end) = (Points[Corners[wall]], Points[Corners[Next(wall)]]);
            if (Vector2.DistanceSquared(OnEdge(wall, to), to) <= touch * touch)
                return true;
            // Past a corner that it only touches, the line goes on from there.
            if (Touches(from, to, start))
                from = start;
            else if (Touches(from, to, end))
                from = end;
            else
                return false;
        }
        return true;
    }

    static bool Touches(Vector2 from, Vector2 to, Vector2 corner)
    {
        var way = to - from;
        var length = way.Length();
        return MathF.Abs(Side(from, to, corner)) <= touch * length && Vector2.Dot(corner - from, way) > touch * length;
    }

    /// <summary>The first edge on a straight line that can't be crossed, or -1; -2 when the line leaves the ground at once.</summary>
    int FindWall(Vector2 from, Vector2 to, int areas)
    {
        var way = to - from;
        var length = way.Length();
        // A place on a corner belongs to several triangles: the one that counts lies ahead.
        var ahead = length > touch ? from + way * (touch / length) : to;
        var triangle = Find(ahead, areas);
        if (triangle == noTriangle && Find(from, areas) == noTriangle)
            triangle = Find(ahead);
        if (triangle == noTriangle)
            return atOnce;

        var leaving = FindExit(triangle, from, to);
        for (var left = Count; left > 0 && Side(Points[Corners[leaving]], Points[Corners[Next(leaving)]], to) < 0; left--)
        {
            var next = Beyond[leaving];
            if (!Opens(triangle, next, areas))
                return leaving;
            // The line comes in between two corners and leaves on the side where the third is not.
            var entry = next * 3;
            while (Corners[entry] != Corners[Next(leaving)])
                entry++;
            var third = Next(Next(entry));
            leaving = Side(from, to, Points[Corners[third]]) > 0 ? Next(entry) : third;
            triangle = next;
        }
        // Along an edge there is no far side of it: the line goes on from the corner at its end.
        return Holds(triangle, to) ? noTriangle : leaving;
    }

    /// <summary>The edge over which a line from inside a triangle leaves it: from a corner on its right to one on its left.</summary>
    int FindExit(int triangle, Vector2 from, Vector2 to)
    {
        var first = triangle * 3;
        float a = Side(from, to, Points[Corners[first]]), b = Side(from, to, Points[Corners[first + 1]]), c = Side(from, to, Points[Corners[first + 2]]);
        if (a > 0 == b > 0 && b > 0 == c > 0)
        {
            // It only touches a corner, which then counts for the other side.
            var side = a > 0 ? -1 : 1;
            if (MathF.Abs(a) <= MathF.Min(MathF.Abs(b), MathF.Abs(c)))
                a = side;
            else if (MathF.Abs(b) <= MathF.Abs(c))
                b = side;
            else
                c = side;
        }
        return a <= 0 && b > 0 ? first : b <= 0 && c > 0 ? first + 1 : first + 2;
    }
}
