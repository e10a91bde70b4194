using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A named piece of ground: a shape laid over it.</summary>
public sealed class AreaDetectable
{
    public string name = "";
    public AreaEnums areaZ;
    public Vector3[] vertexs = [];
    public int[] indices = [];
}

/// <summary>Tells in which named area a point lies.</summary>
public sealed class AreaDetector : Component
{
    // ---- set by the arena; a removed area leaves an empty place
    public AreaDetectable?[] areas = [];

    public static AreaDetector? Instance => World.Only<AreaDetector>();

    public static bool IsPointInArea(Vector3 point, string areaName) => Contains(Instance?.areas.FirstOrDefault(area => area?.name == areaName), point);

    /// <summary>Asks the first area of this kind only.</summary>
    public static bool IsPointInArea(Vector3 point, AreaEnums areaName) => Contains(Instance?.areas.FirstOrDefault(area => area?.areaZ == areaName), point);
    public static bool IsPointInAreas(Vector3 point, AreaEnums areaName) =>
        Instance?.areas.Any(area => area?.areaZ == areaName && Contains(area, point)) ?? false;

    public static string GetArea(Vector3 p) => At(p)?.name ?? "foobar";
    public static AreaEnums GetArea2(Vector3 p) => At(p)?.areaZ ?? AreaEnums.Undefined;

    public static void RemoveArea(AreaEnums areaName)
    {
        if (Instance is not { } detector)
            return;
        for (var index = 0; index < detector.areas.Length; index++)
            if (detector.areas[index]?.areaZ == areaName)
                detector.areas[index] = null;
    }

    /// <summary>On the ground; the height doesn't count.</summary>
    public static bool ContainsPoint(ReadOnlySpan<Vector3> polyPoints, Vector3 p)
    {
        Span<Vector2> flat = stackalloc Vector2[polyPoints.Length];
        for (var i = 0; i < flat.Length; i++)
            flat[i] = new(polyPoints[i].X, polyPoints[i].Z);
        return ContainsPoint(flat, new Vector2(p.X, p.Z));
    }

    public static bool ContainsPoint(ReadOnlySpan<Vector2> polyPoints, Vector2 p)
    {
        var inside = false;
        for (int i = 0, j = polyPoints.Length - 1; i < polyPoints.Length; j = i++)
        {
            var (a, b) = (polyPoints[i], polyPoints[j]);
            if (a.Y <= p.Y != b.Y <= p.Y && p.X < a.X + (p.Y - a.Y) * (b.X - a.X) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }

    static AreaDetectable? At(Vector3 point) => Instance?.areas.FirstOrDefault(area => Contains(area, point));

    static bool Contains(AreaDetectable? area, Vector3 point)
    {
        for (var corner = 0; corner < area?.indices.Length; corner += 3)
            if (ContainsPoint([area.vertexs[area.indices[corner]], area.vertexs[area.indices[corner + 1]], area.vertexs[area.indices[corner + 2]]], point))
                return true;
        return false;
    }
}
