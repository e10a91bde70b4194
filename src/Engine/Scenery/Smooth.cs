using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Where things are on the screen: between their last two places, as drawing shows them.</summary>
public static class Smooth
{
    /// <summary>Set by a window. Without one, everything is where it is.</summary>
    public static Func<Transform, Vector3> Shift { get; set; } = _ => Vector3.Zero;

    public static Vector3 PositionOf(Transform item) => item.Position + Shift(item);
}
