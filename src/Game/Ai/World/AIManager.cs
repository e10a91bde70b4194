using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What all bots know of the arena. It must come to life after the arena's map is complete.</summary>
public sealed partial class AIManager : Component
{
    readonly List<ObjectActor> towersA = [], towersB = [], inhibitorsA = [], inhibitorsB = [];
    readonly List<(ObjectActor Tower, HashSet<Vector3> Ring)> dangerForA = [], dangerForB = [];

    // ---- set by the arena
    public BotData defaultBotData = new();
    public List<BotDifficultyLevelData> botDifficultyLevels = [];
    public BotChatBridge? botChatBridge;

    /// <summary>Where nobody plays himself, all fight alike.</summary>
    public BotDifficultyLevelData? forEverybody;

    /// <summary>Hot ground that closes the lanes while it burns; bots wait for it. None where one can walk round it.</summary>
    public AreaDamage? areaDamage;

    public BotChatBridge? ChatBridge => botChatBridge.OrNull();

    protected override void Created()
    {
        base.Created();
        new AISession().RegisterAIManager(this, force: false);
    }

    protected override void Started()
    {
        base.Started();
        Sort(ArenaMap.Singleton!.Towers, towersA, towersB);
        Sort(ArenaMap.GetInhibitors(), inhibitorsA, inhibitorsB);
        if (!NetworkUtils.IsServerOrDebug)
            return;
        foreach (var tower in towersB)
            dangerForA.Add((tower, MathUtils.GetCircleAroundPoint(tower.meshTransform.Position, FireOf(tower))));
        foreach (var tower in towersA)
            dangerForB.Add((tower, MathUtils.GetCircleAroundPoint(tower.meshTransform.Position, FireOf(tower))));
        PathFindingManager.InitializeGraphAsyncWithBakedDots(GameVars.GameTeam.TeamA);
        PathFindingManager.InitializeGraphAsyncWithBakedDots(GameVars.GameTeam.TeamB);

        static void Sort(List<ObjectBuilding> buildings, List<ObjectActor> ofA, List<ObjectActor> ofB)
        {
            foreach (var building in buildings)
                (building.gameTeam == GameVars.GameTeam.TeamA ? ofA : ofB).Add(building);
        }
    }

    // ---- buildings

    public List<ObjectActor> GetTowers(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? towersA : towersB;
    public List<ObjectActor> GetEnemyTowers(GameVars.GameTeam myTeam) => myTeam == GameVars.GameTeam.TeamA ? towersB : towersA;
    public List<ObjectActor> GetInhibitors(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? inhibitorsA : inhibitorsB;

    public IEnumerable<ObjectActor> GetEnemyAttackableTowers(GameVars.GameTeam myTeam) =>
        GetEnemyTowers(myTeam).Where(tower => tower.Object.IsActiveInScene && tower.IsAttackable());

    public ObjectActor? GetNearestEnemyTower(Vector3 centerPosition, GameVars.GameTeam myTeam, float maxRange = float.PositiveInfinity) =>
        GetEnemyAttackableTowers(myTeam).Where(tower => Vector3.Distance(tower.meshTransform.Position, centerPosition) < maxRange)
            .MinBy(tower => Vector3.Distance(tower.meshTransform.Position, centerPosition));

    public MainBase? GetEnemyBaseInRange(Vector3 centerPosition, GameVars.GameTeam team, float maxRange, bool attackable)
    {
        var hall = ArenaMap.GetMainBase(team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA)!;
        return Vector3.Distance(hall.meshTransform.Position, centerPosition) < maxRange && (!attackable || hall.IsAttackable()) ? hall : null;
    }

    // ---- danger

    public bool IsLAvaActive() => areaDamage != null && areaDamage.Object.IsActiveInScene;

    /// <summary>How far a tower shoots, by the document: it hasn't read that itself when the ground is measured.</summary>
    public static float FireOf(ObjectActor tower) => GameVars.actorVars!.GetValueOrDefault(tower.typeCategory.ToString())?["defaultWeapon"]["range"].Float ?? 0;

    /// <summary>Whether a cell lies on the edge of what an enemy tower reaches that still stands.</summary>
    public bool IsPointOnDangerPlace(Vector3 point, GameVars.GameTeam team)
    {
        foreach (var (tower, ring) in team == GameVars.GameTeam.TeamA ? dangerForA : dangerForB)
            if (!tower.dead && ring.Contains(point))
                return true;
        return false;
    }

    /// <summary>
    /// Where to walk next for a place, so that no enemy tower reaches the bot on his way or there. Who stands in its fire leaves that first;
    /// who is on his way out of it goes on.
    /// </summary>
    public Vector3 RoundFire(Vector3 from, Vector3 to, GameVars.GameTeam team)
    {
        const float margin = 0.5f, aside = 1.5f;
        foreach (var tower in GetEnemyTowers(team))
        {
            var (middle, reach) = (tower.Transform.Position, tower.weapons[0]!.range);
            var nearest = NavigationUtils.NearestPointOnFiniteLine(from, to, middle);
            var isLeaving = nearest == from && Vector3.Distance(to, middle) >= reach + margin;
            if (!tower.dead && !isLeaving && Vector3.Distance(nearest, middle) < reach + margin)
                return middle + Vector3.Normalize(nearest - middle) * (reach + aside);
        }
        return to;
    }

    /// <summary>Traps and how far they reach, from whoever lays them.</summary>
    public Dictionary<WeaponEffect, Vector3> DangerTraps { get; } = [];

    public void AddTrapRange(WeaponEffect trapEffect, Vector3 trapRange) => DangerTraps[trapEffect] = trapRange;
    public void RemoveTrapRange(WeaponEffect trapEffect) => DangerTraps.Remove(trapEffect);

    // ---- how bots play

    /// <summary>
    /// New players meet weak opponents; others get them by the players' trophies. The levels serve practice and matches started by hand.
    /// </summary>
    public BotDifficultyLevelData GetDifficultyDataByLevel(BotDifficulty level, GameVars.GameTeam team)
    {
        if (forEverybody is not null)
            return forEverybody;
        if (GameVars.FAKE_CASUAL_MODE)
            return new BotDifficultyFakeCasualMode(team);
        if (!NetworkUtils.IsServer && GameVars.gameMode == GameModeType.training)
            return botDifficultyLevels.Find(row => row.DifficultyLevel == level) ?? new BotDifficultyByTrophy(0);
        if (!DuoBotCalculator.StrongerBotsEnabled(team, isBot: true))
            return new BotDifficultyByTrophy(GameRoom.CalculateAverageGameTrophy());
        Log.Info($"Set stronger bots: {team}");
        return new BotDifficultyByTrophy(1000);
    }
}
