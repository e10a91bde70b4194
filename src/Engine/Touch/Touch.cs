using System.Numerics;

namespace Ruckus.Engine;

public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>Who touches whom, and what a ray meets.</summary>
public static class Touch
{
    /// <summary>The nearest hit on the layers of the mask. Sensors, and bodies that hold the starting point, are not hit.</summary>
    public static bool Ray(Vector3 from, Vector3 way, float length, int mask, out Hit hit) => throw new NotImplementedException();

    /// <summary>Adds all bodies within reach of a point, sensors left out.</summary>
    public static void Near(Vector3 centre, float radius, int mask, List<Collider> found) => throw new NotImplementedException();

    internal static void Report() { }
}
