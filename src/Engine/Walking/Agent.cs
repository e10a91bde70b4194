using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Walks its object over the walkable ground, round obstacles and other agents. Switched off, anything may move the object.</summary>
public sealed class Agent : Component
{
    readonly List<Vector3> path = [];
    int corner;
    Vector3? goal;

    public float Radius { get; set; } = 0.35f;
    public float Speed { get; set; } = 3;
    public float StoppingDistance { get; set; }
    public int Areas { get; set; } = Layers.All;
    public Vector3 Velocity { get; set; }
    public bool IsStopped { get; set; }
    public bool IsOnGround => true;
    public bool HasPath => corner < path.Count;
    public IReadOnlyList<Vector3> Path => path;
    public float RemainingDistance => HasPath ? Vector3.Distance(Transform.Position, path[^1]) : 0;
    public Vector3 Destination => goal ?? Transform.Position;
    public Vector3 SteeringTarget => HasPath ? path[corner] : Transform.Position;

    protected internal override void Enabled() => Walking.agents.Add(this);
    protected internal override void Disabled() => Walking.agents.Remove(this);

    public bool WalkTo(Vector3 place)
    {
        if (goal is { } now && Vector3.DistanceSquared(now, place) < 0.01f && HasPath) return true;
        goal = place;
        corner = 1;
        return Walking.FindPath(Transform.Position, place, path, Areas);
    }

    public void SetPath(IReadOnlyList<Vector3> corners) { path.Clear(); path.AddRange(corners); corner = 0; goal = corners.Count > 0 ? corners[^1] : null; }
    public void ClearPath() { path.Clear(); goal = null; }

    public bool Warp(Vector3 place)
    {
        if (!Walking.Nearest(place, 6, out var ground)) return false;
        ClearPath();
        Transform.Jump(ground);
        return true;
    }

    internal void Move()
    {
        if (IsStopped || Velocity.LengthSquared() < 1e-8f) return;
        var at = Transform.Position;
        while (HasPath && Vector3.DistanceSquared(at with { Y = 0 }, path[corner] with { Y = 0 }) < 0.09f) corner++;
        var way = Velocity * Clock.Delta;
        var push = Vector3.Zero;
        foreach (var other in Walking.agents)
        {
            if (other == this) continue;
            var apart = (at - other.Transform.Position) with { Y = 0 };
            var d = apart.LengthSquared();
            var least = Radius + other.Radius;
            if (d < least * least && d > 1e-6f) push += apart / MathF.Sqrt(d) * 0.02f;
        }
        way += push;
        var next = at + way;
        if (!Walking.IsFree(next))
            next = Walking.IsFree(at + new Vector3(way.X, 0, 0)) ? at + new Vector3(way.X, 0, 0) : Walking.IsFree(at + new Vector3(0, 0, way.Z)) ? at + new Vector3(0, 0, way.Z) : at;
        Transform.Position = next with { Y = 0 };
    }
}
