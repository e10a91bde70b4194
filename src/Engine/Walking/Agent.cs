using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Walks its object over the walkable ground, round obstacles and other agents. Switched off, anything may move the object.</summary>
public sealed class Agent : Component
{
    public float Radius { get; set; } = 0.35f;
    public float Speed { get; set; } = 3;
    public float StoppingDistance { get; set; }

    /// <summary>The areas it may enter, one bit each.</summary>
    public int Areas { get; set; } = Layers.All;

    /// <summary>Where it is going now, in units a second. Others may set it in every step; it moves the object.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Keeps its path but doesn't follow it.</summary>
    public bool IsStopped { get; set; }

    public bool IsOnGround => throw new NotImplementedException();
    public bool HasPath => throw new NotImplementedException();
    public IReadOnlyList<Vector3> Path => throw new NotImplementedException();
    public float RemainingDistance => throw new NotImplementedException();
    public Vector3 Destination => throw new NotImplementedException();

    /// <summary>The next corner of the path, or the own place without one.</summary>
    public Vector3 SteeringTarget => throw new NotImplementedException();

    /// <summary>Finds a path at once. Asking for the same place again costs nothing. False: there is no way.</summary>
    public bool WalkTo(Vector3 place) => throw new NotImplementedException();
    public void SetPath(IReadOnlyList<Vector3> corners) => throw new NotImplementedException();
    public void ClearPath() => throw new NotImplementedException();

    /// <summary>Puts the object on the ground nearest to a place, at once.</summary>
    public bool Warp(Vector3 place) => throw new NotImplementedException();
}
