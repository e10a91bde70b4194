using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Finds the shortest way over the triangles. What spreads from edge to edge is not a place but a view: the part of
/// an edge that the last corner of the way sees. So no detour is ever taken for a short cut, and what is found is taut.
/// Each thread has a search of its own, so that none waits or allocates.
/// </summary>
sealed class PathSearch
{
    /// <param name="Edge">The edge that is looked through, seen from inside the triangle it belongs to.</param>
    /// <param name="Corner">The point of the ground where the way last bends, or -1 for its start.</param>
    /// <param name="Cost">The length of the way up to there.</param>
    readonly record struct View(int Edge, Vector2 Left, Vector2 Right, int Corner, Vector2 Eye, float Cost, int Before);

    [ThreadStatic] static PathSearch? own;
    internal static PathSearch Own => own ??= new();

    const float slack = 0.001f;
    const int mostViews = 100_000;

    readonly PriorityQueue<int, float> open = new();
    readonly List<View> views = [];

    /// <summary>The shortest way to each point, and to each corner of a triangle: round one point a way may go on into several.</summary>
    float[] toPoint = [], toCorner = [];
    GroundMesh ground = null!;
    Vector2 goal;
    int areas;

    /// <summary>Adds the corners between two places on the ground, the last one included. False: nothing leads there.</summary>
    internal bool Find(GroundMesh ground, int start, Vector2 from, int end, Vector2 to, int areas, List<Vector2> corners)
    {
        this.ground = ground;
        this.areas = areas;
        goal = to;
        if (toCorner.Length < ground.Corners.Length)
            (toPoint, toCorner) = (new float[ground.Corners.Length], new float[ground.Corners.Length]);
        toPoint.AsSpan(0, ground.Points.Length).Fill(float.MaxValue);
        toCorner.AsSpan(0, ground.Corners.Length).Fill(float.MaxValue);
        open.Clear();
        views.Clear();
        for (var edge = start * 3; edge < start * 3 + 3; edge++)
            Look(start, edge, End(edge), Begin(edge), new() { Corner = -1, Eye = from }, -1);

        // Rounding might send a view round a corner for ever. No real way takes so many.
        while (open.TryDequeue(out var index, out _) && views.Count < mostViews)
        {
            var view = views[index];
            if (view.Corner >= 0 && view.Cost > toPoint[view.Corner] + slack)
                continue;
            var triangle = ground.Beyond[view.Edge];
            if (triangle == end)
            {
                Tell(view, corners);
                return true;
            }
            Spread(view, triangle, index);
        }
        return false;
    }

    Vector2 Begin(int edge) => ground.Points[ground.Corners[edge]];
    Vector2 End(int edge) => ground.Points[ground.Corners[GroundMesh.Next(edge)]];

    /// <summary>Looks on through the two other edges of a triangle.</summary>
    void Spread(in View view, int triangle, int index)
    {
        var entry = triangle * 3;
        while (ground.Beyond[entry] != view.Edge / 3 || ground.Corners[entry] != ground.Corners[GroundMesh.Next(view.Edge)])
            entry++;
        var right = GroundMesh.Next(entry);
        var left = GroundMesh.Next(right);
        var (nearRight, tip, nearLeft) = (Begin(right), Begin(left), Begin(entry));
        var (eye, from, to) = (view.Eye, view.Right, view.Left);
        var (isAtRight, isAtLeft) = (from == nearRight, to == nearLeft);

        if (GroundMesh.Side(eye, to, tip) > 0)
        {
            var last = Meet(eye, to, nearRight, tip);
            Look(triangle, right, last, isAtRight ? nearRight : Meet(eye, from, nearRight, tip), view, index);
            if (isAtLeft && Bend(view, entry) is { } bent)
            {
                Look(triangle, right, tip, last, bent, index);
                Look(triangle, left, nearLeft, tip, bent, index);
            }
        }
        else if (GroundMesh.Side(eye, from, tip) < 0)
        {
            var first = Meet(eye, from, tip, nearLeft);
            Look(triangle, left, isAtLeft ? nearLeft : Meet(eye, to, tip, nearLeft), first, view, index);
            if (isAtRight && Bend(view, right) is { } bent)
            {
                Look(triangle, right, tip, nearRight, bent, index);
                Look(triangle, left, first, tip, bent, index);
            }
        }
        else
        {
            Look(triangle, right, tip, isAtRight ? nearRight : Meet(eye, from, nearRight, tip), view, index);
            Look(triangle, left, isAtLeft ? nearLeft : Meet(eye, to, tip, nearLeft), tip, view, index);
        }
    }

    /// <summary>The same way bent round a corner of a triangle, unless another way has been there sooner.</summary>
    View? Bend(in View view, int corner)
    {
        var point = ground.Corners[corner];
        if (!ground.Bends(point, areas))
            return null;
        var at = ground.Points[point];
        var cost = view.Cost + Vector2.Distance(view.Eye, at);
        if (cost >= toCorner[corner] || cost > toPoint[point] + slack)
            return null;
        toCorner[corner] = cost;
        toPoint[point] = Math.Min(toPoint[point], cost);
        return view with { Corner = point, Eye = at, Cost = cost };
    }

    void Look(int triangle, int edge, Vector2 left, Vector2 right, in View view, int before)
    {
        if (left == right || !ground.Opens(triangle, ground.Beyond[edge], areas))
            return;
        open.Enqueue(views.Count, view.Cost + LeastTo(view.Eye, left, right, out _));
        views.Add(new(edge, left, right, view.Corner, view.Eye, view.Cost, before));
    }

    /// <summary>The length of the straight way through an opening to the goal, bent at the side of the opening if need be.</summary>
    float LeastTo(Vector2 eye, Vector2 left, Vector2 right, out Vector2? bend)
    {
        var to = goal;
        var along = left - right;
        var side = GroundMesh.Side(right, left, to);
        if (side > 0) // The goal lies on this side: the way there and back is as long as the way to its mirror image.
            to += new Vector2(along.Y, -along.X) * (2 * side / along.LengthSquared());
        bend = GroundMesh.Side(eye, left, to) > 0 ? left : GroundMesh.Side(eye, right, to) < 0 ? right : null;
        return bend is { } at ? Vector2.Distance(eye, at) + Vector2.Distance(at, to) : Vector2.Distance(eye, to);
    }

    /// <summary>Where a line of sight meets an edge.</summary>
    static Vector2 Meet(Vector2 eye, Vector2 through, Vector2 start, Vector2 end)
    {
        const float hair = 1e-5f;
        float a = GroundMesh.Side(eye, through, start), b = GroundMesh.Side(eye, through, end);
        var share = a == b ? 0 : a / (a - b);
        return share < hair ? start : share > 1 - hair ? end : start + (end - start) * share;
    }

    void Tell(View view, List<Vector2> corners)
    {
        var first = corners.Count;
        corners.Add(goal);
        LeastTo(view.Eye, view.Left, view.Right, out var bend);
        if (bend is { } last && last != goal)
            corners.Add(last);
        for (var corner = -1; ; view = views[view.Before])
        {
            if (view.Corner >= 0 && view.Corner != corner && view.Eye != corners[^1])
                corners.Add(view.Eye);
            corner = view.Corner;
            if (view.Before < 0)
                break;
        }
        corners.Reverse(first, corners.Count - first);
    }
}
