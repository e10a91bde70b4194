using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows which cells of the arena can be walked on, and which of them the enemy's towers reach.</summary>
public sealed class BakeObstacleDots : Component
{
    readonly HashSet<Vector3> staticObstacles = [], dynamicObstaclesTeamA = [], dynamicObstaclesTeamB = [];

    public HashSet<Vector3> StaticObstacles => [.. staticObstacles];
    public HashSet<Vector3> DinamicObstaclesTeamA => [.. dynamicObstaclesTeamA];
    public HashSet<Vector3> DinamicObstaclesTeamB => [.. dynamicObstaclesTeamB];

    protected override void Started()
    {
        if (ArenaMap.Singleton is not { } arena)
            return;
        Bake(arena);
        PathFindingManager.SetBakedObstacles(this);
    }

    public void Bake(ArenaMap arena)
    {
        ClearBake();
        PathFindingManager.InitializeStaticObstacles();
        staticObstacles.UnionWith(PathFindingManager.StaticObstacles!);
        dynamicObstaclesTeamA.UnionWith(PathFindingManager.InitializeDynamicObstaclesForBake(GameVars.GameTeam.TeamA, arena));
        dynamicObstaclesTeamB.UnionWith(PathFindingManager.InitializeDynamicObstaclesForBake(GameVars.GameTeam.TeamB, arena));
    }

    public void ClearBake()
    {
        staticObstacles.Clear();
        dynamicObstaclesTeamA.Clear();
        dynamicObstaclesTeamB.Clear();
    }
}
