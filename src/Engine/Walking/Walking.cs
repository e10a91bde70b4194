using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// The walkable ground of the scene and the ways over it. Questions may come from any thread.
/// The ground is there from a scene's first moment. When its pieces change later on, it is measured again beside
/// the world and taken over a fixed number of steps later, so that a match never depends on the machine's speed.
/// </summary>
public static class Walking
{
    const int stepsToMeasure = 3;
    /// <summary>How far beside the ground a way may be asked to begin or end.</summary>
    const float reach = 50;

    static readonly List<string> areas = ["Walkable"];
    static readonly Lock measuring = new();
    static readonly Crowd crowd = new();
    /// <summary>The last few grounds: the next match mostly has the same ones.</summary>
    static readonly Queue<(GroundBuilder From, GroundMesh Ground)> recent = [];
    /// <summary>What the ground was measured from. To look for them takes longer than a world step.</summary>
    static List<GroundPiece>? pieces;
    static GroundMesh? ground;
    static SideWork<GroundMesh>? next;
    static int nextDue;
    static bool isChanged;
    [ThreadStatic] static List<Vector2>? flat;

    /// <summary>How high the ground lies at an x and a z, for scenes in which it isn't flat.</summary>
    public static Func<float, float, float>? Height { get; set; }

    internal static GroundMesh Ground
    {
        get
        {
            if (ground is { } known)
                return known;
            lock (measuring)
                return ground ??= Make(Measure());
        }
    }

    static GroundMesh Make(GroundBuilder from)
    {
        lock (recent)
            foreach (var (like, made) in recent)
                if (like.IsLike(from))
                    return made;
        var ground = from.Build();
        lock (recent)
        {
            if (recent.Count == 8)
                recent.Dequeue();
            recent.Enqueue((from, ground));
        }
        return ground;
    }

    /// <summary>The number of an area, for masks; 0 is all ground that isn't anything else. There are eight at most.</summary>
    public static int AreaOf(string name)
    {
        var index = areas.IndexOf(name);
        if (index >= 0)
            return index;
        if (areas.Count == 8)
            throw new InvalidOperationException($"No room for another area: {name}.");
        areas.Add(name);
        return areas.Count - 1;
    }

    /// <summary>
    /// The corners of the shortest way, both ends included. An end beside the ground is moved to the nearest place that
    /// can be reached. False and no corners: there is none nearby, or forbidden areas lie between.
    /// </summary>
    public static bool FindPath(Vector3 from, Vector3 to, List<Vector3> corners, int areas = Layers.All)
    {
        corners.Clear();
        var (now, way, start) = (Ground, flat ??= [], from.Flat);
        way.Clear();
        if (!FindPath(now, ref start, to.Flat, way, areas))
            return false;
        corners.Add(now.Rise(start));
        foreach (var corner in way)
            corners.Add(now.Rise(corner));
        return true;
    }

    internal static bool FindPath(GroundMesh now, ref Vector2 from, Vector2 to, List<Vector2> corners, int areas)
    {
        // On the border of a forbidden area one stands outside of it.
        var start = now.Find(from, areas);
        if (start < 0 && (start = now.Nearest(ref from, reach)) < 0)
            return false;
        var goal = now.Nearest(ref to, reach, areas, island: start);
        if (goal < 0)
            return false;
        if (!now.Sees(from, to, areas))
            return PathSearch.Own.Find(now, start, from, goal, to, areas, corners);
        corners.Add(to);
        return true;
    }

    /// <summary>Whether one can walk from one place to another in a straight line.</summary>
    public static bool Sees(Vector3 from, Vector3 to, int areas = Layers.All) => Ground.Sees(from.Flat, to.Flat, areas);

    /// <summary>Whether one can walk at a place, however high it lies.</summary>
    public static bool Holds(Vector3 place) => Ground.Find(place.Flat) >= 0;

    /// <summary>The nearest walkable place within reach.</summary>
    public static bool Nearest(Vector3 place, float within, out Vector3 ground, int areas = Layers.All)
    {
        var (now, at) = (Ground, place.Flat);
        var isFound = now.Nearest(ref at, within, areas) >= 0;
        ground = isFound ? now.Rise(at) : place;
        return isFound;
    }

    /// <summary>The ground's triangles, corners clockwise seen from above as shapes have them.</summary>
    public static (Vector3[] Points, int[] Corners) Triangles
    {
        get
        {
            var now = Ground;
            return ([.. now.Points.Select(now.Rise)], [.. now.Corners.Reverse()]);
        }
    }

    // ---- the engine's side

    internal static void Add(Agent agent) => crowd.Agents.Add(agent);
    internal static void Remove(Agent agent) => crowd.Agents.Remove(agent);

    internal static void Add(GroundPiece piece)
    {
        if (pieces?.Contains(piece) is false)
            pieces.Add(piece);
    }

    internal static void Remove(GroundPiece piece) => pieces?.Remove(piece);

    /// <summary>A piece of the ground has come, gone or moved.</summary>
    internal static void Change() => isChanged = true;

    internal static void Step()
    {
        if (next is not null && Clock.Steps >= nextDue)
        {
            ground = next.Result;
            next = null;
        }
        if (isChanged && next is null && ground is not null)
        {
            var from = Measure();
            (next, nextDue) = (new(() => Make(from)), Clock.Steps + stepsToMeasure);
        }
        if (crowd.Agents.Count > 0)
            crowd.Step(Ground);
    }

    /// <summary>Another scene has other ground.</summary>
    internal static void Forget() => (ground, pieces, next, Height) = (null, null, null, null);

    static GroundBuilder Measure()
    {
        isChanged = false;
        return new(pieces ??= World.FindAll<GroundPiece>(alsoInactive: true), Height);
    }

    extension(Vector3 place)
    {
        internal Vector2 Flat => new(place.X, place.Z);
    }
}
