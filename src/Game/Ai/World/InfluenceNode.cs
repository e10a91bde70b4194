using System.Numerics;

namespace Ruckus.Game;

/// <summary>A cell of the arena, and how strong each team is there.</summary>
public sealed class InfluenceNode(Vector3 nodeCenter)
{
    public Vector3 NodeCenter => nodeCenter;
    public float InfluenceA, InfluenceB;

    /// <summary>The neighbours; up is toward the higher z.</summary>
    public InfluenceNode? Up, Down, Left, Right;

    public float GetInfluence() => MathF.Abs(InfluenceA - InfluenceB);

    public GameVars.GameTeam GetDominantTeam() =>
        InfluenceA > InfluenceB ? GameVars.GameTeam.TeamA : InfluenceB > InfluenceA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.undefined;
}
