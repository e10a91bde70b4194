using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Where things are to the eye. The world moves in steps and the picture more often, so each thing is shown on its way
/// from its last place to its present one, except across a jump. Without a window there is nothing in between.
/// </summary>
public static class Smooth
{
    internal sealed class Trace
    {
        internal Vector3 Position;
        internal Quaternion Rotation;
        internal int Jumps, AskedAt;
    }

    const int stepsRemembered = 30;

    static readonly List<Transform> watched = [];

    public static Vector3 PositionOf(Transform item)
    {
        var trace = TraceOf(item);
        return trace.Jumps == JumpsOf(item) ? Vector3.Lerp(trace.Position, item.Position, World.Between) : item.Position;
    }

    public static Matrix4x4 PlaceOf(Transform item)
    {
        var trace = TraceOf(item);
        if (World.Between >= 1 || trace.Jumps != JumpsOf(item) || trace.Position == item.Position && trace.Rotation == item.Rotation)
            return item.World;
        return Matrix4x4.CreateScale(item.Scale) * Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(trace.Rotation, item.Rotation, World.Between))
            with { Translation = Vector3.Lerp(trace.Position, item.Position, World.Between) };
    }

    static Trace TraceOf(Transform item)
    {
        if (item.Trace is not { } trace)
        {
            watched.Add(item);
            trace = item.Trace = new();
            Note(item, trace);
        }
        trace.AskedAt = Clock.Steps;
        return trace;
    }

    /// <summary>Before each world step. What nobody has looked at for a while is forgotten.</summary>
    internal static void Remember()
    {
        var kept = 0;
        for (var i = 0; i < watched.Count; i++)
        {
            var (item, trace) = (watched[i], watched[i].Trace!);
            if (item.IsDestroyed || Clock.Steps - trace.AskedAt > stepsRemembered)
            {
                item.Trace = null;
                continue;
            }
            Note(item, trace);
            watched[kept++] = item;
        }
        watched.RemoveRange(kept, watched.Count - kept);
    }

    internal static void Reset() => watched.Clear();

    static void Note(Transform item, Trace trace) => (trace.Position, trace.Rotation, trace.Jumps) = (item.Position, item.Rotation, JumpsOf(item));

    static int JumpsOf(Transform item)
    {
        var jumps = 0;
        for (var at = item; at is not null; at = at.Parent)
            jumps += at.Jumps;
        return jumps;
    }
}
