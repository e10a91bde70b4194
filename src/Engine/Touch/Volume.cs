using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Ruckus.Engine;

/// <summary>
/// A form in the world: a box (a point and an upright line are thin ones) with so much rounding about it,
/// perhaps drawn out along a way. So one test serves every pair of colliders.
/// </summary>
readonly struct Volume(Vector3 centre, Quaternion turned, Vector3 half, float round) : ISupportMappable
{
    readonly Vector3 half = half;
    readonly float round = round;

    internal readonly Vector3 Centre = centre;
    internal readonly Quaternion Turned = turned;

    /// <summary>How far it is drawn out from its centre, in its own space.</summary>
    Vector3 Way { get; init; }

    /// <summary>An upright rod, or a ball.</summary>
    bool IsRod => half is { X: 0, Z: 0 } && IsUpright && Way == Vector3.Zero;
    bool IsUpright => Turned is { X: 0, Z: 0 };

    internal bool IsBall => half == Vector3.Zero && Way == Vector3.Zero;

    /// <summary>The middle and the radius of a ball around all of it.</summary>
    internal Vector3 Middle => Way == Vector3.Zero ? Centre : Centre + Turn.Apply(Turned, Way) / 2;
    internal float Reach => IsBall ? round : half.Length() + round + Way.Length() / 2;

    internal Vector3 Extents =>
        Vector3.Abs(Vector3.Transform(half with { Y = 0, Z = 0 }, Turned)) +
        Vector3.Abs(Vector3.Transform(half with { X = 0, Z = 0 }, Turned)) +
        Vector3.Abs(Vector3.Transform(half with { X = 0, Y = 0 }, Turned)) + new Vector3(round);

    /// <summary>The same form, drawn out to where it was before.</summary>
    internal Volume From(Vector3 place) => this with { Way = ToOwn(place - Centre) };

    internal static bool Touch(in Volume a, in Volume b)
    {
        if (a.IsBall && b.Way == Vector3.Zero)
            return b.Holds(a.Centre, a.round);
        if (b.IsBall && a.Way == Vector3.Zero)
            return a.Holds(b.Centre, b.round);
        if (b.IsRod && a.IsUpright && a.Way == Vector3.Zero)
            return a.Holds(b.Centre, b.round, b.half.Y);
        return NarrowPhase.Overlap(a, b, a.Turned, b.Turned, a.Centre, b.Centre);
    }

    /// <summary>Whether a ball touches it, or a rod that is as upright as itself.</summary>
    bool Holds(Vector3 point, float radius, float height = 0)
    {
        var outside = Vector3.Max(Vector3.Abs(ToOwn(point - Centre)) - half - new Vector3(0, height, 0), Vector3.Zero);
        return outside.LengthSquared() <= (radius + round) * (radius + round);
    }

    /// <summary>Where a ray comes in, if nearer than <paramref name="distance"/>. One that starts inside doesn't.</summary>
    internal bool Meets(Vector3 from, Vector3 way, ref float distance, out Vector3 normal)
    {
        var (start, along) = (ToOwn(from - Centre), ToOwn(way));
        var at = round > 0 ? MeetsRod(start, along, out normal) : MeetsBox(start, along, out normal);
        if (!(at >= 0 && at < distance))
            return false;
        distance = at;
        normal = Turn.Apply(Turned, normal);
        return true;
    }

    float MeetsBox(Vector3 start, Vector3 along, out Vector3 normal)
    {
        var (atLow, atHigh) = ((-half - start) / along, (half - start) / along);
        var (enter, leave) = (float.NegativeInfinity, float.PositiveInfinity);
        normal = default;
        for (var axis = 0; axis < 3; axis++)
        {
            if (along[axis] == 0)
            {
                if (MathF.Abs(start[axis]) > half[axis])
                    return -1;
                continue;
            }
            var first = Math.Min(atLow[axis], atHigh[axis]);
            if (first > enter)
            {
                enter = first;
                normal = default;
                normal[axis] = -MathF.Sign(along[axis]);
            }
            leave = Math.Min(leave, Math.Max(atLow[axis], atHigh[axis]));
        }
        return enter <= leave ? enter : -1;
    }

    float MeetsRod(Vector3 start, Vector3 along, out Vector3 normal)
    {
        // First the endless pipe around the rod; whoever enters it above or below can only meet the ball at that end.
        normal = default;
        var (flatStart, flatAlong) = (start with { Y = 0 }, along with { Y = 0 });
        var height = along.Y > 0 ? float.NegativeInfinity : float.PositiveInfinity;
        if (flatAlong.LengthSquared() > 1e-12f)
        {
            var pipe = Ball(flatStart, flatAlong);
            height = start.Y + pipe * along.Y;
            if (MathF.Abs(height) <= half.Y)
            {
                normal = (flatStart + flatAlong * pipe) / round;
                return pipe;
            }
        }
        var end = new Vector3(0, MathF.CopySign(half.Y, height), 0);
        var at = Ball(start - end, along);
        normal = (start + along * at - end) / round;
        return at;
    }

    /// <summary>Where a line enters the ball of this radius about the origin; not a number when it passes by.</summary>
    float Ball(Vector3 start, Vector3 along)
    {
        var (a, b, c) = (along.LengthSquared(), Vector3.Dot(start, along), start.LengthSquared() - round * round);
        return (-b - MathF.Sqrt(b * b - a * c)) / a;
    }

    Vector3 ToOwn(Vector3 way) => Turn.Apply(Quaternion.Conjugate(Turned), way);

    void ISupportMappable.SupportMap(in JVector direction, out JVector result)
    {
        Vector3 toward = direction;
        var furthest = new Vector3(MathF.CopySign(half.X, toward.X), MathF.CopySign(half.Y, toward.Y), MathF.CopySign(half.Z, toward.Z));
        if (round > 0 && toward != Vector3.Zero)
            furthest += Vector3.Normalize(toward) * round;
        if (Vector3.Dot(Way, toward) > 0)
            furthest += Way;
        result = furthest;
    }

    void ISupportMappable.GetCenter(out JVector point) => point = Way / 2;
}
