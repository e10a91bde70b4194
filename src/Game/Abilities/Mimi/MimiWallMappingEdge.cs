using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The corners of a piece of ground.</summary>
public sealed record TriangleDots(Vector3 DotA, Vector3 DotB, Vector3 DotC);

/// <summary>A spot for Mimi's wall. The wall takes its place and the way it is turned.</summary>
public sealed class MimiWallMappingEdge : Component
{
    /// <summary>On the middle line, as near to the aim as can be; or always in the same place.</summary>
    public enum TypeOfSpawning { OnClickPoint, OnDefaultTarget }

    /// <summary>Regions that get a small wall each when this spot does.</summary>
    public List<MimiWallMappingEdge> connectedRegions = [];
    public TypeOfSpawning effectiveRadius;
    public List<TriangleDots> triangles = [];
    public Vector3 centerLineA, centerLineB;

    public MimiWallMapping.WallInitializationParams Spot => new(Transform.Position, Transform.Rotation);

    public bool CheckIsPositionInArea(Vector3 place) => triangles.Exists(part => NavigationUtils.IsPointInTriagle(place, part.DotA, part.DotB, part.DotC));

    public Vector3 NearestPointOnFiniteLine(Vector3 place) => NavigationUtils.NearestPointOnFiniteLine(centerLineA, centerLineB, place);
}
