using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Something tall that may hide others, and the box around it.</summary>
readonly record struct Hurdle(Figure Figure, Shape Shape, Matrix4x4 ToOwn, Vector3 Low, Vector3 High)
{
    const float lowest = 1.3f, thin = 0.9f;

    /// <summary>Posts and fences hide too little of anybody to make a fuss about.</summary>
    public bool IsBroad => MathF.Min(High.X - Low.X, High.Z - Low.Z) > thin;

    /// <summary>None for what is too low to hide anybody.</summary>
    public static Hurdle? Of(Figure figure, in Matrix4x4 place)
    {
        var shape = figure.Shape.Coarser.Length > 0 ? figure.Shape.Coarser[^1].Shape : figure.Shape;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in shape.Points)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        return Vector3.Transform(high, place).Y > lowest && Matrix4x4.Invert(place, out var own) ? new(figure, shape, own, low, high) : null;
    }

    /// <summary>Whether it stands in the way from one point to another.</summary>
    public bool IsBetween(Vector3 from, Vector3 to)
    {
        from = Vector3.Transform(from, ToOwn);
        var way = Vector3.Transform(to, ToOwn) - from;
        var (enters, leaves) = (0f, 1f);
        return Cuts(from.X, way.X, Low.X, High.X) && Cuts(from.Y, way.Y, Low.Y, High.Y) && Cuts(from.Z, way.Z, Low.Z, High.Z) && Meets(from, way);

        bool Cuts(float at, float step, float low, float high)
        {
            if (MathF.Abs(step) < 1e-6f)
                return at >= low && at <= high;
            var (near, far) = ((low - at) / step, (high - at) / step);
            (enters, leaves) = (MathF.Max(enters, MathF.Min(near, far)), MathF.Min(leaves, MathF.Max(near, far)));
            return enters <= leaves;
        }
    }

    /// <summary>A house with its steps and rocks leaves much of its box free.</summary>
    bool Meets(Vector3 from, Vector3 way)
    {
        var (points, corners) = (Shape.Points, Shape.Corners);
        for (var at = 0; at < corners.Length; at += 3)
        {
            var corner = points[corners[at]];
            var (one, other) = (points[corners[at + 1]] - corner, points[corners[at + 2]] - corner);
            var across = Vector3.Cross(way, other);
            var flat = Vector3.Dot(one, across);
            if (MathF.Abs(flat) < 1e-6f)
                continue;
            var off = from - corner;
            var along = Vector3.Cross(off, one);
            var (a, b, share) = (Vector3.Dot(off, across) / flat, Vector3.Dot(way, along) / flat, Vector3.Dot(other, along) / flat);
            if (a >= 0 && b >= 0 && a + b <= 1 && share is > 0 and < 1)
                return true;
        }
        return false;
    }
}
