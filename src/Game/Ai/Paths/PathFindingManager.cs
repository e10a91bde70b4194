using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plans ways across the arena that keep out of the fire of enemy towers. Searches run beside the game.</summary>
public static class PathFindingManager
{
    static readonly Cells everyCell = Cells.Where(_ => true);
    static SideWork<Ground>? groundA, groundB;
    static Cells? obstaclesA, obstaclesB, knownA, knownB;

    /// <summary>Where a team can go without coming into danger.</summary>
    sealed record Ground(Floor Floor, Islands Islands);

    /// <summary>The cells that can be walked on, for historical reasons under this name.</summary>
    public static Cells? StaticObstacles { get; private set; }

    /// <summary>Cuts toward zero.</summary>
    public static Vector3 Cell(Vector3 point) => new((int)point.X, 0, (int)point.Z);

    /// <summary>From the start on; nothing when there is no way that is safe. Waits for the ground where that is still being measured.</summary>
    public static Path<Vector3>? GetPath(Vector3 from, Vector3 to, GameVars.GameTeam team)
    {
        if (Cell(from) == Cell(to))
            return new(Cell(from));
        if ((team == GameVars.GameTeam.TeamA ? groundA : groundB)?.Result is not { } ground || !ground.Islands.Join(Cell(from), Cell(to)))
            return null;
        var search = new AStarShortestPathAlgorithm<Vector3>(
            (a, b) => a.X == b.X || a.Z == b.Z ? 1 : 2,
            cell => (int)(MathF.Abs(cell.X - to.X) + MathF.Abs(cell.Z - to.Z)));
        if (search.FindPath(ground.Floor, Cell(from), Cell(to)) is not { } path)
            return null;
        PathUtils.Reverse(ref path!);
        PathUtils.Smooth(path, Obstacles(team) ?? everyCell); // along the lines as they are walked
        return path;
    }

    /// <summary>Searches beside the game. The answer is there a fixed number of steps later, however fast the machine is.</summary>
    public static PathAnswer GetPathAsync(Vector3 from, Vector3 to, GameVars.GameTeam team) => new(new(() => GetPath(from, to, team)));

    /// <summary>Measures the ground beside the game, unless it is that of the match before.</summary>
    public static void InitializeGraphAsyncWithBakedDots(GameVars.GameTeam team)
    {
        var isA = team == GameVars.GameTeam.TeamA;
        var (obstacles, known) = (Obstacles(team), isA ? knownA : knownB);
        if (obstacles is null || known?.IsLike(obstacles) is true)
            return;
        var measuring = new SideWork<Ground>(() =>
        {
            var floor = new WorldMapWithObstaclesUndirectedGraphFactory(Cells.Size, 1, Cells.Start, Cells.Start, obstacles).CreateFloor();
            return new Ground(floor, new(floor));
        });
        if (isA)
            (groundA, knownA) = (measuring, obstacles);
        else
            (groundB, knownB) = (measuring, obstacles);
    }

    public static void InitializeStaticObstacles() => StaticObstacles = Cells.Where(Walking.Holds);

    public static void SetBakedObstacles(BakeObstacleDots baked) =>
        (StaticObstacles, obstaclesA, obstaclesB) = (baked.StaticObstacles, baked.DinamicObstaclesTeamA, baked.DinamicObstaclesTeamB);

    public static Cells InitializeDynamicObstaclesForBake(GameVars.GameTeam team, ArenaMap arena) => Closed(team, arena.Towers);

    static Cells? Obstacles(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? obstaclesA : obstaclesB;

    /// <summary>Whatever can't be walked on, and the edge of the fire of each enemy tower that stands.</summary>
    static Cells Closed(GameVars.GameTeam team, List<ObjectBuilding> towers)
    {
        var closed = StaticObstacles is { } walkable ? Cells.Where(cell => !walkable.Contains(cell)) : new();
        foreach (var tower in towers)
            if (!tower.dead && tower.gameTeam == (team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA))
                for (var inward = 0; inward < 3; inward++)
                    foreach (var cell in MathUtils.GetCircleAroundPoint(tower.Transform.Position, AIManager.FireOf(tower) + 1 - inward))
                        closed.Add(cell);
        return closed;
    }
}
