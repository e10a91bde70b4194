using System.Numerics;
using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>A ball around each shape, with room for its limbs to swing.</summary>
static class Bounds
{
    static readonly ConditionalWeakTable<Shape, object> known = [];

    public static (Vector3 Middle, float Radius) Of(Shape shape) => ((Vector3, float))known.GetValue(shape, Measure);

    static object Measure(Shape shape)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in shape.Points)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        return ((low + high) / 2, Vector3.Distance(low, high) / 2 * (shape.Joints.Length > 0 ? 1.4f : 1));
    }
}
