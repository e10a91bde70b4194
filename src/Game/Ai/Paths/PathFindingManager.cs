using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plans ways across the arena that keep out of the fire of enemy towers. Searches run beside the game.</summary>
public static class PathFindingManager
{
    const int size = 160, cellSize = 1, start = -80;

    static readonly Lock gate = new();
    static readonly HashSet<Vector3> everyCell = [.. Square(size, cellSize, start, start)];
    static IGraph<Vector3>? graphA, graphB;
    static HashSet<Vector3>? obstaclesA, obstaclesB;

    /// <summary>The cells that can be walked on, for historical reasons under this name.</summary>
    public static HashSet<Vector3>? StaticObstacles { get; private set; }

    /// <summary>Cuts toward zero.</summary>
    public static Vector3 Cell(Vector3 point) => new((int)point.X, 0, (int)point.Z);

    public static IGraph<Vector3>? GetGraph(GameVars.GameTeam team)
    {
        lock (gate)
            return team == GameVars.GameTeam.TeamA ? graphA : graphB;
    }

    public static void SetGraph(GameVars.GameTeam team, IGraph<Vector3>? graph)
    {
        lock (gate)
            _ = team == GameVars.GameTeam.TeamA ? graphA = graph : graphB = graph;
    }

    /// <summary>From the start on; nothing when there is no way that is safe.</summary>
    public static Path<Vector3>? GetPath(Vector3 from, Vector3 to, GameVars.GameTeam team)
    {
        try
        {
            var search = new AStarShortestPathAlgorithm<Vector3>(
                (a, b) => a.X == b.X || a.Z == b.Z ? 1 : 2,
                cell => (int)(MathF.Abs(cell.X - to.X) + MathF.Abs(cell.Z - to.Z)));
            var path = search.FindPath(GetGraph(team)!, Cell(from), Cell(to));
            if (path is null)
                return null;
            PathUtils.Smooth(path, Obstacles(team) ?? everyCell);
            PathUtils.Reverse(ref path);
            return path;
        }
        catch (Exception fault) when (fault is KeyNotFoundException or NullReferenceException)
        {
            return null; // the start is in danger already, or no map is known
        }
    }

    /// <summary>The answer comes on another thread.</summary>
    public static void GetPathAsync(Vector3 from, Vector3 to, GameVars.GameTeam team, Action<Path<Vector3>?> answer) =>
        ThreadPool.QueueUserWorkItem(_ => answer(GetPath(from, to, team)));

    public static void InitializeGraph(GameVars.GameTeam team)
    {
        InitializeDynamicObstacles(team);
        CreateGraph(team);
    }

    public static void InitializeGraphAsync(GameVars.GameTeam team)
    {
        InitializeDynamicObstacles(team);
        InitializeGraphAsyncWithBakedDots(team);
    }

    public static void InitializeGraphAsyncWithBakedDots(GameVars.GameTeam team) => ThreadPool.QueueUserWorkItem(_ => CreateGraph(team));

    public static void CreateGraph(GameVars.GameTeam team) =>
        SetGraph(team, new WorldMapWithObstaclesUndirectedGraphFactory(size, cellSize, start, start, Obstacles(team)).CreateGraph());

    public static void InitializeStaticObstacles() =>
        StaticObstacles = FindObstaclesInQuadOnLayer(size, cellSize, start, start, Layers.Mask("walkable"));

    public static void SetBakedObstacles(BakeObstacleDots baked) =>
        (StaticObstacles, obstaclesA, obstaclesB) = (baked.StaticObstacles, baked.DinamicObstaclesTeamA, baked.DinamicObstaclesTeamB);

    public static void InitializeDynamicObstacles(GameVars.GameTeam team)
    {
        var obstacles = Closed(team, ArenaMap.GetTowers());
        if (team == GameVars.GameTeam.TeamA)
            obstaclesA = obstacles;
        else if (team == GameVars.GameTeam.TeamB)
            obstaclesB = obstacles;
    }

    public static HashSet<Vector3> InitializeDynamicObstaclesForBake(GameVars.GameTeam team, ArenaMap arena) => Closed(team, arena.Towers);

    public static HashSet<Vector3> MapTowerDangerPoints(GameVars.GameTeam team, float radius) => Rings(team, radius, ArenaMap.GetTowers());
    public static HashSet<Vector3> MapTowerDangerPointsForBake(GameVars.GameTeam team, float radius, ArenaMap arena) => Rings(team, radius, arena.Towers);

    /// <summary>The cells over something on these layers.</summary>
    public static HashSet<Vector3> FindObstaclesInQuadOnLayer(int size, int cellSize, int startX, int startZ, int mask) =>
        [.. Square(size, cellSize, startX, startZ).Where(cell => Touch.Ray(cell with { Y = 5 }, -Vector3.UnitY, 7, mask, out _))];

    static HashSet<Vector3>? Obstacles(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? obstaclesA : obstaclesB;

    /// <summary>Whatever can't be walked on, and the edge of the fire of each enemy tower that stands.</summary>
    static HashSet<Vector3> Closed(GameVars.GameTeam team, List<ObjectBuilding> towers)
    {
        HashSet<Vector3> closed = [.. Rings(team, 10, towers), .. Rings(team, 9, towers), .. Rings(team, 8, towers)];
        if (StaticObstacles is { } walkable)
            closed.UnionWith(everyCell.Where(cell => !walkable.Contains(cell)));
        return closed;
    }

    static HashSet<Vector3> Rings(GameVars.GameTeam team, float radius, List<ObjectBuilding> towers) =>
        [.. towers.Where(tower => !tower.dead && tower.gameTeam == (team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA))
            .SelectMany(tower => MathUtils.GetCircleAroundPoint(tower.Transform.Position, radius))];

    static IEnumerable<Vector3> Square(int size, int cellSize, int startX, int startZ)
    {
        for (var x = startX; x <= startX + size; x += cellSize)
            for (var z = startZ; z <= startZ + size; z += cellSize)
                yield return new(x, 0, z);
    }
}
