using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The walkable ground of the scene and the ways over it.</summary>
public static class Walking
{
    public const int Cells = 320; public const float Cell = 0.5f, Start = -80;
    public static bool[] Free = [];
    internal static readonly List<Agent> agents = [];
    static readonly int[] cameFrom = new int[Cells * Cells], cost = new int[Cells * Cells], seen = new int[Cells * Cells];
    static int run;
    static readonly PriorityQueue<int, int> open = new();

    static int Index(Vector3 p) => Math.Clamp((int)((p.X - Start) / Cell), 0, Cells - 1) + Cells * Math.Clamp((int)((p.Z - Start) / Cell), 0, Cells - 1);
    static Vector3 Place(int i) => new(Start + (i % Cells + 0.5f) * Cell, 0, Start + (i / Cells + 0.5f) * Cell);
    public static bool IsFree(Vector3 p) => Free.Length == 0 || Free[Index(p)];

    public static bool FindPath(Vector3 from, Vector3 to, List<Vector3> corners, int areas = Layers.All)
    {
        corners.Clear();
        if (Free.Length == 0 || Sees(from, to)) { corners.Add(from); corners.Add(to); return true; }
        if (!Nearest(from, 5, out var a) || !Nearest(to, 8, out var b)) return false;
        int start = Index(a), goal = Index(b);
        run++; open.Clear(); cost[start] = 0; seen[start] = run; cameFrom[start] = start; open.Enqueue(start, 0);
        var found = false;
        while (open.TryDequeue(out var at, out _))
        {
            if (at == goal) { found = true; break; }
            int x = at % Cells, z = at / Cells;
            for (var dz = -1; dz <= 1; dz++)
                for (var dx = -1; dx <= 1; dx++)
                {
                    if (dx == 0 && dz == 0 || x + dx < 0 || x + dx >= Cells || z + dz < 0 || z + dz >= Cells) continue;
                    var next = x + dx + Cells * (z + dz);
                    if (!Free[next] || dx != 0 && dz != 0 && (!Free[x + dx + Cells * z] || !Free[x + Cells * (z + dz)])) continue;
                    var total = cost[at] + (dx != 0 && dz != 0 ? 14 : 10);
                    if (seen[next] == run && cost[next] <= total) continue;
                    seen[next] = run; cost[next] = total; cameFrom[next] = at;
                    int ax = Math.Abs(next % Cells - goal % Cells), az = Math.Abs(next / Cells - goal / Cells);
                    open.Enqueue(next, total + 10 * Math.Max(ax, az) + 4 * Math.Min(ax, az));
                }
        }
        if (!found) return false;
        List<Vector3> raw = [to == b ? to : b];
        for (var at = goal; at != start; at = cameFrom[at]) raw.Add(Place(at));
        raw.Add(from);
        raw.Reverse();
        corners.Add(raw[0]);
        for (var i = 0; i < raw.Count - 1;)
        {
            var j = Math.Min(raw.Count - 1, i + 60);
            while (j > i + 1 && !Sees(raw[i], raw[j])) j--;
            corners.Add(raw[j]);
            i = j;
        }
        return true;
    }

    static bool Sees(Vector3 a, Vector3 b)
    {
        var way = (b - a) with { Y = 0 };
        var length = way.Length();
        for (var d = 0f; d < length; d += 0.25f)
            if (!IsFree(a + way * (d / length))) return false;
        return IsFree(b);
    }

    public static bool Nearest(Vector3 place, float within, out Vector3 ground, int areas = Layers.All)
    {
        ground = place with { Y = 0 };
        if (IsFree(place)) return true;
        for (var r = 0.5f; r <= within + 0.5f; r += 0.5f)
            for (var turn = 0; turn < 24; turn++)
            {
                var p = place + new Vector3(MathF.Sin(turn * MathF.Tau / 24) * r, 0, MathF.Cos(turn * MathF.Tau / 24) * r);
                if (IsFree(p)) { ground = p with { Y = 0 }; return true; }
            }
        return false;
    }

    internal static void Step()
    {
        foreach (var agent in agents) agent.Move();
    }
}
