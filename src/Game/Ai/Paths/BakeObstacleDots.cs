using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows which cells of the arena can be walked on, and which of them the enemy's towers reach.</summary>
public sealed class BakeObstacleDots : Component
{
    /// <summary>A scene always begins with the same ground: what one match has baked serves the next ones.</summary>
    static readonly Dictionary<string, (Cells Static, Cells TeamA, Cells TeamB)> stored = [];

    public Cells StaticObstacles { get; private set; } = new();
    public Cells DinamicObstaclesTeamA { get; private set; } = new();
    public Cells DinamicObstaclesTeamB { get; private set; } = new();

    protected override void Started()
    {
        if (ArenaMap.Singleton is not { } arena)
            return;
        if (stored.TryGetValue(Scenes.Current, out var baked))
            (StaticObstacles, DinamicObstaclesTeamA, DinamicObstaclesTeamB) = baked;
        else
        {
            Bake(arena);
            stored[Scenes.Current] = (StaticObstacles, DinamicObstaclesTeamA, DinamicObstaclesTeamB);
        }
        PathFindingManager.SetBakedObstacles(this);
    }

    public void Bake(ArenaMap arena)
    {
        PathFindingManager.InitializeStaticObstacles();
        StaticObstacles = PathFindingManager.StaticObstacles!;
        DinamicObstaclesTeamA = PathFindingManager.InitializeDynamicObstaclesForBake(GameVars.GameTeam.TeamA, arena);
        DinamicObstaclesTeamB = PathFindingManager.InitializeDynamicObstaclesForBake(GameVars.GameTeam.TeamB, arena);
    }

    public void ClearBake() => (StaticObstacles, DinamicObstaclesTeamA, DinamicObstaclesTeamB) = (new(), new(), new());
}
