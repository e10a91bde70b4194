using System.Numerics;

namespace Ruckus.Game;

/// <summary>Makes found ways shorter and straighter, in place.</summary>
public static class PathUtils
{
    /// <summary>Drops stops that a clear straight line can skip.</summary>
    public static void Smooth(Path<Vector3> first, Cells blocking) =>
        Shorten(first, (from, _, to) => !MathUtils.LineIntersectsPoints(from, to, blocking));

    /// <summary>Drops the stops inside straight runs.</summary>
    public static void LineSegment(Path<Vector3> first) => Shorten(first, MathUtils.Collinear);

    /// <summary>Joins stops that lie within a unit of the next.</summary>
    public static Path<Vector3> Compress(Path<Vector3> first)
    {
        for (var at = first; at is { Next.Next: { } rest }; at = at.Next!)
            if (Vector3.Distance(at.Item, at.Next!.Item) <= 1)
                (at.Item, at.Next) = ((at.Item + at.Next.Item) / 2, rest);
        return first;
    }

    public static void Reverse(ref Path<Vector3>? first)
    {
        Path<Vector3>? turned = null;
        while (first is not null)
            (first.Next, turned, first) = (turned, first, first.Next);
        first = turned;
    }

    static void Shorten(Path<Vector3> first, Func<Vector3, Vector3, Vector3, bool> canSkip)
    {
        for (var head = first; head?.Next?.Next is not null; head = head.Next)
            while (head.Next!.Next is { } further && canSkip(head.Item, head.Next.Item, further.Item))
                head.Next = further;
    }
}
