using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>The box around something tall that may hide others.</summary>
readonly record struct Hurdle(Figure Figure, Matrix4x4 ToOwn, Vector3 Low, Vector3 High)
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
        return Vector3.Transform(high, place).Y > lowest && Matrix4x4.Invert(place, out var own) ? new(figure, own, low, high) : null;
    }

    /// <summary>Whether it stands in the way from one point to another.</summary>
    public bool IsBetween(Vector3 from, Vector3 to)
    {
        from = Vector3.Transform(from, ToOwn);
        var way = Vector3.Transform(to, ToOwn) - from;
        var (enters, leaves) = (0f, 1f);
        return Cuts(from.X, way.X, Low.X, High.X) && Cuts(from.Y, way.Y, Low.Y, High.Y) && Cuts(from.Z, way.Z, Low.Z, High.Z);

        bool Cuts(float at, float step, float low, float high)
        {
            if (MathF.Abs(step) < 1e-6f)
                return at >= low && at <= high;
            var (near, far) = ((low - at) / step, (high - at) / step);
            (enters, leaves) = (MathF.Max(enters, MathF.Min(near, far)), MathF.Min(leaves, MathF.Max(near, far)));
            return enters <= leaves;
        }
    }
}
