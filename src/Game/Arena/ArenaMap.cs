using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Where the rest of a match finds the arena's structures and objectives, and the two teams' bots and waves.
/// The arena builds and fills it before anything else.
/// </summary>
public sealed class ArenaMap : Component
{
    public const int MAP_DIAGONAL = 185;

    public static readonly List<BasicHeroBot> heroesA = [], heroesB = [];
    public static readonly List<MinionWaveProxy> minionsA = [], minionsB = [];

    public static ArenaMap? Singleton { get; private set; }

    // ---- set by the arena
    public SceneObject theGround = null!;
    public LaneAttackManager lamBotA = null!, lamMidA = null!, lamTopA = null!, lamBotB = null!, lamMidB = null!, lamTopB = null!;
    public List<Transform> safePointsBotA = [], safePointsMidA = [], safePointsTopA = [], safePointsBotB = [], safePointsMidB = [], safePointsTopB = [];
    public Flag? FlagA, FlagB;
    public PowerUpsRespown? PowerupParkABot, PowerupParkATop, PowerupParkBBot, PowerupParkBTop, PowerupMarketA, PowerupMarketB;
    public List<HealthFountain> fountains = [];
    public List<ObjectBuilding> Towers = [], Inhibitors = [];
    public MainBase BaseA = null!, BaseB = null!;
    public Manhole? ManholeA, ManholeB;
    public SceneObject? BombTransform, BombTransform2;
    public Npc_Detonator? npcDetonator, npcDetonator2;
    public DetonationManager? detonationManager;
    public MapTeamSide _mapTeamSide = null!;
    public BigBossManager? _bigBossManager;
    public List<MinionCreation> minionCreationTeamA = [], minionCreationTeamB = [];
    public Npc_GroveGuardian? npcGrooveGardianTeamA, npcGrooveGardianTeamB;
    public Npc_Manager? npc_Manager;
    public Transform BattleCentralPoint = null!;

    readonly Dictionary<(Lane, bool), Transform> currentSafePoints = [];

    protected override void Created() => Singleton ??= this;

    protected override void Destroyed()
    {
        if (ReferenceEquals(Singleton, this))
            Dispose();
    }

    /// <summary>Forgets the match.</summary>
    public static void Dispose()
    {
        heroesA.Clear();
        heroesB.Clear();
        minionsA.Clear();
        minionsB.Clear();
        Singleton = null;
    }

    public static void AddHero(BasicHeroBot newHero) => (newHero.team == GameVars.GameTeam.TeamA ? heroesA : heroesB).Add(newHero);
    public static void RemoveHero(BasicHeroBot oldHero) => (oldHero.team == GameVars.GameTeam.TeamA ? heroesA : heroesB).Remove(oldHero);
    public static void AddMinionWave(MinionWaveProxy newWave) => WavesOf(newWave.team).Add(newWave);
    public static void RemoveMinionWave(MinionWaveProxy oldWave) => WavesOf(oldWave.team).Remove(oldWave);

    public static SceneObject Ground => Singleton!.theGround;
    public static List<HealthFountain> GetFountains() => Singleton!.fountains;
    /// <summary>Those that still stand.</summary>
    public static List<ObjectBuilding> GetTowers() => Singleton!.Towers.FindAll(tower => !tower.dead);
    public static List<ObjectBuilding> GetInhibitors() => Singleton!.Inhibitors;
    public static List<ObjectBuilding> GetTowersAndInhibitors() => [.. Singleton!.Towers, .. Singleton.Inhibitors];
    public static Flag? GetFlag(GameVars.GameTeam team) => Of(team, Singleton!.FlagA, Singleton.FlagB);
    public static List<Flag?> GetFlags() => [Singleton!.FlagA, Singleton.FlagB];
    public static Manhole? GetManhole(GameVars.GameTeam team) => Of(team, Singleton!.ManholeA, Singleton.ManholeB);
    public static List<Manhole?> GetManholes() => [Singleton!.ManholeA, Singleton.ManholeB];
    public static MainBase? GetMainBase(GameVars.GameTeam team) => Of(team, Singleton!.BaseA, Singleton.BaseB);
    public static BombActivator? GetActivator() => Singleton?.BombTransform?.Get<BombActivator>();
    public static BombActivator? GetActivator2() => Singleton?.BombTransform2?.Get<BombActivator>();
    public static Npc_Detonator? GetNpcDetonator(int index) => index == 0 ? Singleton!.npcDetonator : Singleton!.npcDetonator2;
    public static BigBossManager? GetBigBossManager() => Singleton!._bigBossManager;
    public static Npc_Manager? GetNpcManager() => Singleton!.npc_Manager;
    public static Transform GetBattleCentralPoint() => Singleton!.BattleCentralPoint;
    public static bool IsActorOnTeamSide(ObjectActor actor) => Singleton!._mapTeamSide.IsMyActorOnMySide(actor);

    public static Npc_GroveGuardian? GetNpcGrooveGuardianFromSide(GameVars.GameTeam teamSide) =>
        teamSide == GameVars.GameTeam.TeamA ? Singleton!.npcGrooveGardianTeamA : Singleton!.npcGrooveGardianTeamB;

    public static ArenaRegion GetPark(GameVars.GameTeam team) => team switch
    {
        GameVars.GameTeam.TeamA => ArenaRegion.ParkTop,
        GameVars.GameTeam.TeamB => ArenaRegion.ParkBot,
        _ => ArenaRegion.undefined,
    };

    /// <summary>All six for the undefined team.</summary>
    public static List<PowerUpsRespown?> GetPowerups(GameVars.GameTeam team)
    {
        var map = Singleton!;
        List<PowerUpsRespown?> ofA = [map.PowerupParkABot, map.PowerupParkATop, map.PowerupMarketA],
            ofB = [map.PowerupParkBBot, map.PowerupParkBTop, map.PowerupMarketB];
        return team switch
        {
            GameVars.GameTeam.TeamA => ofA,
            GameVars.GameTeam.undefined => [.. ofA, .. ofB],
            _ => ofB,
        };
    }

    public static LaneAttackManager? GetLaneManager(GameVars.GameTeam team, Lane lane) => lane switch
    {
        Lane.Top => Of(team, Singleton!.lamTopA, Singleton.lamTopB),
        Lane.Mid => Of(team, Singleton!.lamMidA, Singleton.lamMidB),
        Lane.Bot => Of(team, Singleton!.lamBotA, Singleton.lamBotB),
        _ => null,
    };

    // ---- lanes

    /// <summary>The lane with the fewest bots of a team; "same" when no lane stands out.</summary>
    public static Lane GetFreeLane(GameVars.GameTeam wantedTeam)
    {
        var heroes = wantedTeam == GameVars.GameTeam.TeamA ? heroesA : heroesB;
        Lane[] lanes = [Lane.Top, Lane.Mid, Lane.Bot];
        var counts = lanes.Select(lane => heroes.Count(hero => hero.lane == lane)).ToArray();
        return counts.Distinct().Count() == 1 ? Lane.same : lanes[Array.IndexOf(counts, counts.Min())];
    }

    public static List<Transform>? GetSafePoints(GameVars.GameTeam team) => team is GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB
        ? [.. SafePoints(Lane.Bot, team), .. SafePoints(Lane.Mid, team), .. SafePoints(Lane.Top, team)]
        : null;

    /// <summary>How many of the lane's first three buildings have fallen without a gap.</summary>
    public int GetSafePointIndex(Lane wantedLane, GameVars.GameTeam wantedTeam)
    {
        var buildings = GetLaneManager(AOrB(wantedTeam), wantedLane)?.buildings ?? [];
        var fallen = 0;
        while (fallen < Math.Min(3, buildings.Length) && buildings[fallen].dead)
            fallen++;
        return fallen;
    }

    /// <summary>-1 goes by the fallen buildings.</summary>
    public void SetSafePoint(Lane wantedLane, GameVars.GameTeam wantedTeam, int index)
    {
        if (wantedLane is not (Lane.Top or Lane.Mid or Lane.Bot))
            return;
        if (index == -1)
            index = GetSafePointIndex(wantedLane, wantedTeam);
        currentSafePoints[(wantedLane, wantedTeam == GameVars.GameTeam.TeamA)] = SafePoints(wantedLane, wantedTeam)[index];
    }

    /// <summary>The lane of a team to which a place is nearest, and how far it is to the line from its first building to its last.</summary>
    public static Lane NearestLane(GameVars.GameTeam team, Vector3 place, out float away)
    {
        var nearest = Lane.undefined;
        away = float.PositiveInfinity;
        foreach (var lane in (ReadOnlySpan<Lane>)[Lane.Top, Lane.Mid, Lane.Bot])
        {
            if (GetLaneManager(team, lane) is not { buildings: [_, ..] line })
                continue;
            var (front, back) = (Flat(line[0].Transform.Position), Flat(line[^1].Transform.Position));
            var share = Math.Clamp(Vector2.Dot(Flat(place) - front, back - front) / Math.Max(1, Vector2.Dot(back - front, back - front)), 0, 1);
            var distance = Vector2.Distance(Vector2.Lerp(front, back, share), Flat(place));
            if (distance < away)
                (nearest, away) = (lane, distance);
        }
        return nearest;

        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
    }

    /// <summary>What a team's minions pass next on a lane, seen from a place: a bend of the way, or a building of the enemy.</summary>
    public static ObjectActor? NextOnLane(GameVars.GameTeam team, Lane lane, Vector3 place)
    {
        const float passed = 10; // from a bend; or it would lead from the kerb straight across the street
        var (map, isA) = (Singleton!, team == GameVars.GameTeam.TeamA);
        var march = (isA ? map.minionCreationTeamA : map.minionCreationTeamB).Find(waves => waves.lane == lane);
        return GetMainBase(isA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA) is { } end
            ? march?.staticTargets.Find(target => !target.dead && Away(target.Transform.Position) < Away(place)
                && !(target is ControlPoint && Vector3.Distance(target.Transform.Position, place) < passed)) : null;

        float Away(Vector3 from) => Vector3.Distance(from, end.Transform.Position);
    }

    /// <summary>On a lane, behind the foremost tower that stands. An arena without lanes has no such place.</summary>
    public static Vector3? BehindFrontOf(GameVars.GameTeam team, Lane lane)
    {
        lane = lane is Lane.Top or Lane.Mid or Lane.Bot ? lane : Lane.Top;
        return SafePoints(lane, team) is { Count: > 0 } places ? places[Singleton!.GetSafePointIndex(lane, team)].Position : null;
    }

    /// <summary>Where a team gathers on a lane, as last set.</summary>
    public static Transform? GetSafePoint(Lane wantedLane, GameVars.GameTeam wantedTeam) =>
        Singleton is not { } map || wantedLane is not (Lane.Top or Lane.Mid or Lane.Bot) ? null
        : map.currentSafePoints.GetValueOrDefault((wantedLane, wantedTeam == GameVars.GameTeam.TeamA)) ?? SafePoints(wantedLane, wantedTeam)[0];

    public static bool AreMinionsPassTheSafePoint(Lane wantedLane, GameVars.GameTeam wantedTeam)
    {
        var index = Singleton!.GetSafePointIndex(wantedLane, wantedTeam);
        Singleton.SetSafePoint(wantedLane, wantedTeam, index);
        var (first, second, home) = RegionsOf(wantedLane, wantedTeam);
        return WavesOf(wantedTeam).Exists(wave => wave != null && (wave.region == first || wave.region == home || wave.region == ArenaRegion.LaneTop_M
            || wave.region == second && wave.postionIndex <= index));
    }

    /// <summary>A wave that a hero can join.</summary>
    public static MinionWaveProxy? GetMinionWave(Lane wantedLane, GameVars.GameTeam wantedTeam)
    {
        var (first, second, home) = RegionsOf(wantedLane, wantedTeam);
        return WavesOf(wantedTeam).Find(wave => wave != null && (wave.region == first || wave.region == second || wave.region == home));
    }

    /// <summary>The outermost tower that still stands: whoever comes down the lane meets it first.</summary>
    public static ObjectBuilding? GetFirstSafeTowerFromLine(Lane lane, GameVars.GameTeam team)
    {
        var line = lane switch
        {
            Lane.Bot => ObjectBuilding.Line.Bottom,
            Lane.Mid => ObjectBuilding.Line.Middle,
            _ => ObjectBuilding.Line.Top,
        };
        return Singleton!.Towers.Find(tower => tower.line == line && tower.gameTeam == team && !tower.dead);
    }

    public static int GetHigherMinionRankForTeam(GameVars.GameTeam gameTeam) =>
        (gameTeam == GameVars.GameTeam.TeamA ? Singleton!.minionCreationTeamA : Singleton!.minionCreationTeamB)
            .Select(creation => creation.GetMinionWaveRank().GetMinionRank()).Append(0).Max();

    /// <summary>The minions that the opposed team has in the arena.</summary>
    public List<HeroInfo> GetEnemyMinions(GameVars.GameTeam team) =>
        [.. (team == GameVars.GameTeam.TeamA ? minionsB : minionsA).SelectMany(wave => wave.GetMinions())];

    static GameVars.GameTeam AOrB(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? team : GameVars.GameTeam.TeamB;
    static List<MinionWaveProxy> WavesOf(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? minionsA : minionsB;

    static T? Of<T>(GameVars.GameTeam team, T? ofA, T? ofB) where T : class =>
        team == GameVars.GameTeam.TeamA ? ofA : team == GameVars.GameTeam.TeamB ? ofB : null;

    static List<Transform> SafePoints(Lane lane, GameVars.GameTeam team)
    {
        var (map, isA) = (Singleton!, team == GameVars.GameTeam.TeamA);
        return lane switch
        {
            Lane.Top => isA ? map.safePointsTopA : map.safePointsTopB,
            Lane.Mid => isA ? map.safePointsMidA : map.safePointsMidB,
            _ => isA ? map.safePointsBotA : map.safePointsBotB,
        };
    }

    /// <summary>The enemy's half of a lane, the own half, and the enemy's base.</summary>
    static (ArenaRegion first, ArenaRegion second, ArenaRegion home) RegionsOf(Lane lane, GameVars.GameTeam team)
    {
        var (top, bottom) = lane switch
        {
            Lane.Top => (ArenaRegion.LaneTop_t, ArenaRegion.LaneTop_b),
            Lane.Mid => (ArenaRegion.LaneMid_t, ArenaRegion.LaneMid_b),
            Lane.Bot => (ArenaRegion.LaneBot_t, ArenaRegion.LaneBot_b),
            _ => (ArenaRegion.undefined, ArenaRegion.undefined),
        };
        return team == GameVars.GameTeam.TeamA ? (top, bottom, ArenaRegion.BaseTop) : (bottom, top, ArenaRegion.BaseBot);
    }
}
