using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Things that one bot at a time goes for, and whether one does.</summary>
public abstract class OccupancyMap<T>(IEnumerable<T> things) where T : notnull
{
    readonly Dictionary<T, bool> occupied = things.ToDictionary(thing => thing, _ => false);

    public void Occupy(T thing) => occupied[thing] = true;
    public void Free(T thing) => occupied[thing] = false;

    /// <summary>Only for what is known.</summary>
    public bool IsFree(T thing) => !occupied[thing];
}

/// <summary>The places where power-ups appear.</summary>
public sealed class AIPowerupMap(IEnumerable<Transform> powerups) : OccupancyMap<Transform>(powerups);

public sealed class AIFlagsMap(IEnumerable<Flag> flags) : OccupancyMap<Flag>(flags);

public sealed record Circle(Vector3 Center, float Radius)
{
    public bool Contains(Vector3 point) => Vector3.Distance(Center, point) <= Radius;
}

/// <summary>Where no plant may be set: around buildings, and around other plants.</summary>
public sealed class AIPlantsAreaMap
{
    readonly Dictionary<Vector3, Circle> areas = [];

    public AIPlantsAreaMap(params IEnumerable<Circle> circles)
    {
        foreach (var circle in circles)
            Occupy(circle);
    }

    public void Occupy(Circle area) => areas[area.Center] = area;
    public void Free(Vector3 center) => areas.Remove(center);
    public bool IsFree(Vector3 point) => !areas.Values.Any(area => area.Contains(point));
}
