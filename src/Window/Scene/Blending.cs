/*
 * Remembers where each transform that is asked for stood before the latest world step and blends
 * from there to the present by World.Between. TraceOf starts a trace at the first question;
 * Remember, called by World.Stepping, renews the traces and drops those long unasked. If the jump
 * count has changed since, the present place is used without blending.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>The world moves 30 times a second, the picture more often: things are shown on their way from their last place to the present one.</summary>
sealed class Blending
{
    sealed class Trace
    {
        public Vector3 Position;
        public Quaternion Rotation;
        public int Jumps, SeenAt;
    }

    readonly Dictionary<Transform, Trace> traces = [];
    readonly List<Transform> gone = [];

    public Blending()
    {
        World.Stepping += Remember;
        Smooth.Shift = Shift;
    }

    public Vector3 Shift(Transform item)
    {
        var trace = TraceOf(item);
        // Goes back from the present place: old x 0, present x 4 and Between 0.25 give (0 - 4) *
        // 0.75 = -3, so the thing is shown at 1.
        return trace.Jumps == JumpsOf(item) ? (trace.Position - item.Position) * (1 - World.Between) : Vector3.Zero;
    }

    public Matrix4x4 PlaceOf(Transform item)
    {
        var trace = TraceOf(item);
        if (trace.Jumps != JumpsOf(item) || trace.Position == item.Position && trace.Rotation == item.Rotation)
            return item.World;
        return Matrix4x4.CreateScale(item.Scale) * Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(trace.Rotation, item.Rotation, World.Between))
            * Matrix4x4.CreateTranslation(Vector3.Lerp(trace.Position, item.Position, World.Between));
    }

    Trace TraceOf(Transform item)
    {
        if (!traces.TryGetValue(item, out var trace))
            traces[item] = trace = new() { Position = item.Position, Rotation = item.Rotation, Jumps = JumpsOf(item) };
        trace.SeenAt = Clock.Steps;
        return trace;
    }

    /// <summary>Before each world step; what nobody looks at any more is forgotten.</summary>
    void Remember()
    {
        // Trace is a class, so its fields change without touching the dictionary; keys to drop
        // wait in gone until the walk is over.
        foreach (var (item, trace) in traces)
            if (Clock.Steps - trace.SeenAt > 10)
                gone.Add(item);
            else
                (trace.Position, trace.Rotation, trace.Jumps) = (item.Position, item.Rotation, JumpsOf(item));
        foreach (var item in gone)
            traces.Remove(item);
        gone.Clear();
    }

    /// <summary>
    /// Parents count too, since a jump of a parent carries its children along.
    /// </summary>
    static int JumpsOf(Transform item)
    {
        var jumps = 0;
        for (var at = item; at is not null; at = at.Parent)
            jumps += at.Jumps;
        return jumps;
    }
}
