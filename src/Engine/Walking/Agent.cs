using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Walks its object over the ground, round obstacles and others who walk. Switched on, it puts the object on the ground
/// and keeps it there; switched off, anything may move the object.
/// </summary>
public sealed class Agent : Component
{
    const float reach = 100, near = 0.05f;

    readonly List<Vector3> path = [];
    readonly List<Vector2> found = [];
    GroundMesh? pathGround;
    Vector3 asked;
    Vector2 searched, rest;
    int askedAreas, searchedIn;
    bool hasAsked, answer;

    /// <summary>Half the room it takes, in its object's own measure.</summary>
    public float Radius { get; set; } = 0.35f;

    /// <summary>How fast it follows its path by itself. At 0 only <see cref="Velocity"/> moves it.</summary>
    public float Speed { get; set; }
    public float StoppingDistance { get; set; }

    /// <summary>The areas it may enter, one bit each.</summary>
    public int Areas { get; set; } = Layers.All;

    /// <summary>Where it wants to go now, in units a second. Others may set it in every step; it moves the object.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Keeps its path but stands.</summary>
    public bool IsStopped { get; set; }

    public bool IsOnGround => IsRunning && Walking.Ground.Find(Transform.Position.Flat) >= 0;
    public bool HasPath => path.Count > 0;

    /// <summary>The corners still ahead.</summary>
    public IReadOnlyList<Vector3> Path => path;
    public Vector3 Destination => HasPath ? path[^1] : Transform.Position;

    /// <summary>The next corner of the path, or the own place without one.</summary>
    public Vector3 SteeringTarget => HasPath ? path[0] : Transform.Position;

    public float RemainingDistance
    {
        get
        {
            var (length, at) = (0f, Transform.Position);
            foreach (var corner in path)
            {
                length += Vector3.Distance(at, corner);
                at = corner;
            }
            return length;
        }
    }

    /// <summary>The end of its path, once it is straight ahead.</summary>
    internal Vector2? Goal => path.Count == 1 ? path[0].Flat : null;

    /// <summary>How far it is turning aside for others: below 0 to the left.</summary>
    internal float Aside;

    protected internal override void Enabled()
    {
        Walking.Add(this);
        Warp(Transform.Position, reach);
    }

    protected internal override void Disabled()
    {
        Walking.Remove(this);
        Velocity = default;
    }

    /// <summary>Finds a path at once. Asking for the same place again costs nothing, and following a moving one little. False: there is no way.</summary>
    public bool WalkTo(Vector3 place)
    {
        var ground = Walking.Ground;
        if (hasAsked && place == asked && Areas == askedAreas
            && (HasPath || ground == pathGround && (!answer || Vector2.DistanceSquared(Transform.Position.Flat, rest) < 1)))
            return answer;
        hasAsked = true;
        asked = place;
        askedAreas = Areas;
        return answer = Drag(ground, place.Flat) || Search(ground, place.Flat);
    }

    /// <summary>Moves the end of the path after a goal that has moved a little.</summary>
    bool Drag(GroundMesh ground, Vector2 place)
    {
        if (path.Count < 2 || Vector2.DistanceSquared(place, searched) > 9 || ground.Find(place, Areas) < 0 || !ground.Sees(path[^2].Flat, place, Areas))
            return false;
        path[^1] = ground.Rise(place);
        return true;
    }

    bool Search(GroundMesh ground, Vector2 place)
    {
        pathGround = ground;
        searched = place;
        searchedIn = Clock.Steps;
        path.Clear();
        found.Clear();
        var from = Transform.Position.Flat;
        if (!Walking.FindPath(ground, ref from, place, found, Areas))
            return false;
        foreach (var corner in found)
            path.Add(ground.Rise(corner));
        return true;
    }

    public void SetPath(IReadOnlyList<Vector3> corners)
    {
        ClearPath();
        path.AddRange(corners);
        pathGround = Walking.Ground;
    }

    public void ClearPath()
    {
        path.Clear();
        hasAsked = false;
    }

    /// <summary>Puts the object on the ground nearest to a place, at once, and forgets the path. False: there is none nearby.</summary>
    public bool Warp(Vector3 place)
    {
        ClearPath();
        if (!Warp(place, 6))
            return false;
        Transform.Jump();
        return true;
    }

    bool Warp(Vector3 place, float within)
    {
        if (!Walking.Nearest(place, within, out var ground))
            return false;
        Transform.Position = ground;
        return true;
    }

    /// <summary>Keeps the path up to date and tells where it wants to go.</summary>
    internal Vector2 Follow(GroundMesh ground, Vector2 at)
    {
        var velocity = Velocity.Flat;
        if (IsStopped || Speed <= 0 && velocity == default)
            return default;
        while (path.Count > 1 && (Vector2.DistanceSquared(at, path[0].Flat) < near * near || ground.Sees(at, path[1].Flat, Areas)))
            path.RemoveAt(0);
        if (HasPath && Clock.Steps - searchedIn > 8 && (ground != pathGround || !ground.Sees(at, path[0].Flat, Areas)))
            answer = Search(ground, path[^1].Flat);
        if (!HasPath)
            return Speed > 0 ? default : velocity;

        var way = path[0].Flat - at;
        var distance = way.Length();
        if (path.Count == 1 && distance <= Math.Max(StoppingDistance, 0.01f))
        {
            Rest(at);
            return default;
        }
        if (Speed > 0)
            velocity = way / distance * Speed;
        // A step ends at a corner, not beyond it: from there the next one can be seen.
        return distance < velocity.Length() * Clock.Delta ? way / Clock.Delta : velocity;
    }

    /// <summary>The agent's way ends here.</summary>
    internal void Rest(Vector2 at)
    {
        path.Clear();
        rest = at;
    }

    /// <summary>Where a step ends: on the ground, and along a wall rather than through it.</summary>
    internal Vector2 Land(GroundMesh ground, Vector2 from, Vector2 step)
    {
        var to = from + step;
        // An agent that stands where it mustn't may walk out.
        if (ground.Nearest(ref to, 1, ground.Find(from, Areas) < 0 ? Layers.All : Areas) < 0)
            ground.Nearest(ref to, reach);
        return to;
    }
}
