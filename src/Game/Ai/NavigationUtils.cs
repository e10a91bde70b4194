using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a scripted move goes. Its target may change on the way.</summary>
public sealed class MovingParameters
{
    public Vector3 Target;
    public float Speed;
    public bool IgnoreObstacles, EnableNavigation = true;
}

/// <summary>Moves units outside their normal walking, and says what ground they may be moved to.</summary>
public static class NavigationUtils
{
    public const float gravity = 39.81f;
    const float reached = 0.5f;
    const int mostDraws = 30;

    /// <summary>Some agent has been switched on or off here.</summary>
    public static event Action<Agent>? AgentStateChanged;

    // ---- ground

    public static bool IsPointReachable(Vector3 point) => PathFindingManager.StaticObstacles?.Contains(PathFindingManager.Cell(point)) ?? false;

    /// <summary>Moves a target that nobody could stand on back along the line to the last place where one can. False: there is none.</summary>
    public static bool ValidateTeleport(Vector3 from, ref Vector3 to)
    {
        if (PathFindingManager.StaticObstacles is not { } walkable || IsPointReachable(to))
            return true;
        foreach (var cell in MathUtils.GetLineBetweenPoints(from, to).Reverse())
            if (walkable.Contains(cell))
            {
                to = cell;
                return true;
            }
        return false;
    }

    /// <summary>Stops a target at the first thing in the way.</summary>
    public static void ValidateMove(Vector3 from, ref Vector3 to)
    {
        if (PathFindingManager.StaticObstacles is not { } walkable)
            return;
        var good = from;
        foreach (var cell in MathUtils.GetLineBetweenPoints(from, to))
        {
            if (!walkable.Contains(cell))
            {
                to = good;
                return;
            }
            good = cell;
        }
    }

    public static Vector3 GetRandomPointInArea(Vector3 origin, int area, int minArea = 0)
    {
        if (area < 1)
            return origin;
        var centre = origin + new Vector3(minArea, 0, minArea);
        for (var draw = 0; draw < mostDraws; draw++)
        {
            var cell = RandomCell(centre, area);
            if (PathFindingManager.StaticObstacles?.Contains(cell) ?? true)
                return cell;
        }
        return origin;
    }

    /// <summary>None where the area has no place; whether one can walk there is not asked.</summary>
    public static Vector3? GetRandomPointInAreaNullable(Vector3 origin, int area) => area > 0 ? RandomCell(origin, area) : origin;
    public static Vector3? GetNearestPointInAreaNullable(Vector3 origin, float area) => MathUtils.GetCircleAroundPoint(origin, area).Last();

    static Vector3 RandomCell(Vector3 centre, int area)
    {
        var drawn = Chance.InDisc() * area;
        return PathFindingManager.Cell(centre + new Vector3(drawn.X, 0, drawn.Y));
    }

    // ---- agents

    /// <summary>Takes a unit off its path so that something else may move it; returns the path.</summary>
    public static List<Vector3>? DisableNavigation(Agent agent)
    {
        if (!agent.IsOn)
            return null;
        List<Vector3>? path = agent.HasPath ? [.. agent.Path] : null;
        agent.ClearPath();
        agent.IsOn = false;
        AgentStateChanged?.Invoke(agent);
        return path;
    }

    public static void EnableNavigation(Agent agent, List<Vector3>? path = null)
    {
        if (agent.IsOn)
            return;
        agent.IsOn = true;
        if (path is not null && agent.IsOnGround)
            agent.SetPath(path);
        AgentStateChanged?.Invoke(agent);
    }

    // ---- routines, for any component to run

    /// <summary>In a straight line. Ends within half a unit of the target, or when someone switches the agent on.</summary>
    public static IEnumerator<Wait> MoveTo(Transform what, MovingParameters parameters, Action? moving = null, Action? moved = null) =>
        Carry(what, parameters, Straight(what, parameters), moving, moved);

    /// <summary>Without regard to obstacles and agents.</summary>
    public static IEnumerator<Wait> MoveObjectTo(Transform what, MovingParameters parameters, Action? moving = null, Action? moved = null)
    {
        var advance = Straight(what, parameters);
        while (!IsReachedPosition(what.Position, parameters.Target) && parameters.Speed > 0)
        {
            yield return Wait.Next;
            if (what == null)
                break;
            advance();
            moving?.Invoke();
        }
        moved?.Invoke();
    }

    /// <summary>Over a bow of this height, as fast as the curve says.</summary>
    public static IEnumerator<Wait> MoveToBezier(Transform what, float bending, Func<float, float> speedCurve,
        MovingParameters parameters, Action? moving = null, Action? moved = null)
    {
        if (!parameters.IgnoreObstacles)
            ValidateMove(what.Position, ref parameters.Target);
        var (from, since) = (what.Position, Clock.Time);
        var top = (from + parameters.Target) / 2 + new Vector3(0, bending, 0);
        var distance = Vector3.Distance(from, parameters.Target);
        return Carry(what, parameters, () => what.Position = Bezier.Point(from, top, parameters.Target,
            speedCurve((Clock.Time - since) * parameters.Speed / distance)), moving, moved);
    }

    /// <summary>Falls to the ground while it flies on to a place.</summary>
    public static IEnumerator<Wait> HorizontalShot(Transform what, Vector3 target, Action<Transform>? moving = null, Action<Transform>? moved = null)
    {
        var from = what.Position;
        var way = target - from;
        var fall = from.Y > 0 ? MathF.Sqrt(2 * from.Y / gravity) : 0;
        if (fall == 0)
            what.Position = target;
        for (var time = 0f; fall > 0 && time <= fall + Clock.Delta; time += Clock.Delta)
        {
            what.Position = new(from.X + way.X * time / fall, from.Y - gravity / 2 * time * time, from.Z + way.Z * time / fall);
            moving?.Invoke(what);
            yield return Wait.Next;
            if (what == null)
                yield break;
        }
        moved?.Invoke(what);
    }

    static Action Straight(Transform what, MovingParameters parameters) => () =>
    {
        var way = parameters.Target - what.Position;
        var step = parameters.Speed * Clock.Delta;
        what.Position = way.Length() <= step ? parameters.Target : what.Position + Vector3.Normalize(way) * step;
    };

    static IEnumerator<Wait> Carry(Transform what, MovingParameters parameters, Action advance, Action? moving, Action? moved)
    {
        if (!parameters.IgnoreObstacles)
            ValidateMove(what.Position, ref parameters.Target);
        var agent = what.Get<Agent>();
        var path = agent != null ? DisableNavigation(agent) : null;
        while (!IsReachedPosition(what.Position, parameters.Target) && parameters.Speed > 0 && agent is not { IsOn: true })
        {
            yield return Wait.Next;
            if (what == null || agent is { IsOn: true })
                break;
            advance();
            moving?.Invoke();
        }
        if (agent != null && parameters.EnableNavigation && agent.Transform.Parent?.Get<ObjectActor>() is not { Owed.IsOffItsPath: true })
            EnableNavigation(agent, path);
        moved?.Invoke();
    }

    // ---- geometry on the ground

    public static bool IsReachedPosition(Vector3 current, Vector3 end, float tolerance = reached) =>
        Vector3.Distance(current, end) <= tolerance;

    public static float Sign(Vector3 a, Vector3 b, Vector3 c) => (a.X - c.X) * (b.Z - c.Z) - (b.X - c.X) * (a.Z - c.Z);

    public static bool IsPointInTriagle(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var negative = Sign(point, a, b) < 0;
        return negative == Sign(point, b, c) < 0 && negative == Sign(point, c, a) < 0;
    }

    public static Vector3 NearestPointOnFiniteLine(Vector3 start, Vector3 end, Vector3 point)
    {
        var length = Vector3.Distance(start, end);
        if (length == 0)
            return start;
        var way = (end - start) / length;
        return start + way * Math.Clamp(Vector3.Dot(point - start, way), 0, length);
    }
}

public static class Bezier
{
    /// <summary>A bow drawn toward the control point.</summary>
    public static Vector3 Point(Vector3 start, Vector3 control, Vector3 end, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Vector3.Lerp(Vector3.Lerp(start, control, t), Vector3.Lerp(control, end, t), t);
    }
}
