using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The walkable ground of the scene and the ways over it.</summary>
public static class Walking
{
    /// <summary>The corners of the shortest way, both ends included; false when there is none.</summary>
    public static bool FindPath(Vector3 from, Vector3 to, List<Vector3> corners, int areas = Layers.All) => throw new NotImplementedException();

    /// <summary>The nearest walkable place within reach.</summary>
    public static bool Nearest(Vector3 place, float within, out Vector3 ground, int areas = Layers.All) => throw new NotImplementedException();

    internal static void Step() { }
}
