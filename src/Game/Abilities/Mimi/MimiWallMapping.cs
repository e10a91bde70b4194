using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where in the arena Mimi's walls stand best: across the lane, whichever part of it she aims at.</summary>
public sealed class MimiWallMapping : Component
{
    public sealed record WallInitializationParams(Vector3 Position, Quaternion Rotation);

    public static MimiWallMapping? instance => World.Only<MimiWallMapping>();

    /// <summary>The first one that a place lies in counts.</summary>
    public List<MimiWallMappingEdge> edges = [];

    /// <summary>One wall, or a group of small ones. Outside of all spots it stands right there, and isn't turned.</summary>
    public List<WallInitializationParams> GetNearestSpot(Vector3 clickPoint) => edges.Find(edge => edge.CheckIsPositionInArea(clickPoint)) switch
    {
        null => [new(clickPoint, Quaternion.Identity)],
        { connectedRegions: [_, ..] } edge => [edge.Spot, .. edge.connectedRegions.Select(other => other.Spot)],
        { effectiveRadius: MimiWallMappingEdge.TypeOfSpawning.OnDefaultTarget } edge => [edge.Spot],
        var edge => [edge.Spot with { Position = edge.NearestPointOnFiniteLine(clickPoint) }],
    };
}
