using System.Numerics;
using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>A ball and a box around each shape, with room for its limbs to swing.</summary>
static class Bounds
{
    sealed record Room(Vector3 Middle, float Radius, (Vector3 Low, Vector3 High) Box);

    static readonly ConditionalWeakTable<Shape, Room> known = [];

    public static (Vector3 Middle, float Radius) Of(Shape shape) => known.GetValue(shape, Measure) is var room ? (room.Middle, room.Radius) : default;
    public static (Vector3 Low, Vector3 High) BoxOf(Shape shape) => known.GetValue(shape, Measure).Box;

    static Room Measure(Shape shape)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in shape.Points)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        var (middle, radius) = ((low + high) / 2, Vector3.Distance(low, high) / 2);
        var swing = new Vector3(shape.Joints.Length > 0 ? radius * 0.4f : 0);
        return new(middle, radius + swing.X, (low - swing, high + swing));
    }
}
