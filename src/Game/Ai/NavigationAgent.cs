/*
 * Walks a Transform along a path found over a graph. SetDestination searches and keeps the path as
 * a linked list; SetVelocity, called once a step, moves Target toward the first point and drops
 * points as they are reached. A null path means there is nothing to walk: none was found, the end
 * was reached or it was reset.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whatever walks to a place when it is told to.</summary>
public interface INavigationAgent
{
    Transform Target { get; }
    IEnumerable<Vector3> Path { get; }
    float RemainingDistance { get; }
    float StoppingDistance { get; set; }
    void SetDestination(Vector3 destination);
    void SetVelocity(Vector3 velocity);
    void Stop();
    void Resume();
    void ResetPath();
}

/// <summary>Moves something along a way over a graph of cells.</summary>
public sealed class NavigationAgent(Transform target, IGraph<Vector3> graph) : INavigationAgent
{
    Path<Vector3>? path;
    Vector3 destination;
    bool shouldMove;

    public Transform Target { get; set; } = target;
    public IEnumerable<Vector3> Path => path ?? Enumerable.Empty<Vector3>();
    /// <summary>
    /// Straight to the destination, not along the path; without a path it is 0, just as on arrival.
    /// </summary>
    public float RemainingDistance => path is null ? 0 : Vector3.Distance(destination, Target.Position);
    public float StoppingDistance { get; set; } = 0.2f;

    public void SetDestination(Vector3 place)
    {
        if (Vector3.Distance(place, destination) < StoppingDistance)
            return;
        var search = new AStarShortestPathAlgorithm<Vector3>(
            (a, b) => (int)Vector3.Dot(a - b, a - b), cell => (int)(MathF.Abs(cell.X - place.X) + MathF.Abs(cell.Z - place.Z)));
        var found = search.FindPath(graph, PathFindingManager.Cell(Target.Position), PathFindingManager.Cell(place));
        if (found is not null)
        {
            PathUtils.LineSegment(found);
            found = PathUtils.Compress(found);
            PathUtils.Reverse(ref found);
        }
        path = found;
        destination = place;
        shouldMove = true;
    }

    /// <summary>Called once a step; only the size of the velocity counts, the path gives the direction.</summary>
    public void SetVelocity(Vector3 velocity)
    {
        if (!shouldMove || path is null)
            return;
        var way = path.Item - Target.Position;
        // With the default StoppingDistance, a point with a successor is given up from 1.48 away,
        // but the last one only within 0.2.
        if (path.Next is { } next && way.Length() <= StoppingDistance + 1.28f)
        {
            path = next;
            way = path.Item - Target.Position;
        }
        if (way != Vector3.Zero)
        {
            // Multiplied axis by axis and not scaled by time: (3, 0, 4) moves 3 along X but 4
            // along Z. Normalizing a zero way would give NaN, hence the check.
            Target.Position += Vector3.Abs(velocity) * Vector3.Normalize(way);
            Target.Forward = way;
        }
        if (way.Length() < StoppingDistance)
            path = path.Next;
    }

    public void Stop() => shouldMove = false;
    public void Resume() => shouldMove = true;
    public void ResetPath() => (shouldMove, path) = (false, null);
}
