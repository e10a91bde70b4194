using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// The three lanes between two town halls. <see cref="Defend"/> and <see cref="SendWaves"/> also make a single one, at any place.
/// </summary>
static class Lanes
{
    public const float Middle = -62;
    const float kerb = -58.2f, besideMiddle = 3.7f;

    /// <summary>From the middle of the upper lane back to the base: two towers, the book, the last tower.</summary>
    public static readonly float[] AlongUpper = [17, -7, -29.8f, -38.6f], AlongMiddle = [-14, -27, -36.5f, -43.5f];
    static readonly GameVars.TypeOfCategory[] kinds = [GameVars.TypeOfCategory.tower0, GameVars.TypeOfCategory.tower1,
        GameVars.TypeOfCategory.inhibitor, GameVars.TypeOfCategory.tower2];

    public static void Build(SceneObject arena, ArenaMap map)
    {
        Dictionary<(GameVars.GameTeam, Lane), ObjectBuilding[]> lines = [];
        Dictionary<GameVars.GameTeam, TowerV2[]> baseTowers = [];
        foreach (var side in (int[])[-1, 1])
        {
            var team = Site.TeamOf(side);
            var hall = Buildings.TownHall(new(side * Site.Corner, 0, side * Site.Corner), side < 0 ? 45 : 225, team);
            (map.BaseA, map.BaseB) = side < 0 ? (hall, map.BaseB) : (map.BaseA, hall);
            baseTowers[team] = [BaseTower(side, 54.8f, 46.4f), BaseTower(side, 46.4f, 54.8f)];
            // Each team is stronger on the lane beside its own park. What takes the first of several, as a bomb does, takes that one for both.
            foreach (var lane in side < 0 ? (Lane[])[Lane.Top, Lane.Mid, Lane.Bot] : [Lane.Bot, Lane.Mid, Lane.Top])
                lines[(team, lane)] = [.. kinds.Select((kind, index) => Stand(kind, PlaceOn(lane, side, index), side, team, lane))];
        }

        // In the order in which a team defends them.
        foreach (var (_, line) in lines)
            map.Towers.AddRange(line.Where(building => building is TowerV2));
        map.Towers.AddRange(baseTowers.Values.SelectMany(towers => towers));
        map.Inhibitors = [.. lines.Values.Select(line => line[2])];
        Block(map);
        arena.Add<TowerList>()._towers = [.. map.Towers.Cast<TowerV2>()];

        // A bomb is meant for the first one that stands, and that is always open to attack.
        var inTurn = Enumerable.Range(0, kinds.Length).SelectMany(index => lines.Values.Select(line => line[index]));
        arena.Add<ActorBuildingList>().SetBuildings([.. inTurn, .. baseTowers.Values.SelectMany(towers => towers), map.BaseA, map.BaseB]);

        foreach (var ((team, lane), line) in lines)
        {
            Game.Inhibitor[] books = [.. lines.Where(one => one.Key.Item1 == team).Select(one => (Game.Inhibitor)one.Value[2])];
            Defend(arena, map, team, lane, line, baseTowers[team], books,
                [.. Enumerable.Range(0, 4).Select(index => SafePlace(lane, Site.SideOf(team), index))]);
            var enemy = team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
            var side = Site.SideOf(team);
            var waves = SendWaves(arena, map, team, lane, OnLane(lane, side, Middle, -46, -48.5f), WayOf(arena, lane, side),
                [.. lines[(enemy, lane)], .. baseTowers[enemy], enemy == GameVars.GameTeam.TeamA ? map.BaseA : map.BaseB]);
            waves.Transform.Rotation = Turn.Heading(side < 0 ? 45 : 225);
            // The general comes late, and last on the short middle lane: one who joined the waves with the first tower decided the match.
            waves.opponent = (TowerV2)lines[(enemy, lane)][lane == Lane.Mid ? 3 : 1];
        }
        // A minion that a blow has thrown over the hedge wouldn't find its way back.
        const float beyond = 5, deep = 8;
        foreach (var spot in Fair.Quarters(-TownFloor.Edge - beyond, 0))
        {
            var outside = arena.Child("outside", spot.Place);
            Making.SeenByAll(outside);
            outside.Transform.Rotation = Turn.Heading(spot.Quarter * 90);
            outside.Add(new BoxCollider { IsSensor = true, Size = new(deep, 12, 2 * TownFloor.Edge), Notices = Layers.Mask("TeamA", "TeamB") });
            outside.Add<MinionDestroy>();
        }
        map._mapTeamSide = arena.Add(new MapTeamSide
        {
            _teamABase = Corner(-1, -1), _teamBBase = Corner(1, 1), _topDot = Corner(-1, 1), _bottomDot = Corner(1, -1), // behind the bases, so that nobody's home is abroad
        });
        map.BattleCentralPoint = arena.Child("middle").Transform;

        Transform Corner(int x, int z) => arena.Child("corner", new(80 * x, 0, 80 * z)).Transform;
    }

    /// <summary>Nobody walks through the map's buildings.</summary>
    public static void Block(ArenaMap map)
    {
        foreach (var building in map.Towers.Concat(map.Inhibitors).Append(map.BaseA).Append(map.BaseB))
            Ground.Block(building.Object, building.mesh.Get<CapsuleCollider>()!.Radius);
    }

    /// <summary>Lets the buildings of a lane open to attack one after the other, the town hall last.</summary>
    /// <param name="books">The team's inhibitors, one for each of its lanes.</param>
    /// <param name="safe">Where its heroes gather while the first building stands, the second, and so on.</param>
    public static void Defend(SceneObject arena, ArenaMap map, GameVars.GameTeam team, Lane lane, ObjectBuilding[] line, TowerV2[] baseTowers,
        Game.Inhibitor[] books, Vector3[] safe)
    {
        var defence = arena.Child($"defence {lane} {team}");
        Making.SeenByAll(defence);
        var manager = defence.Add(new LaneAttackManager
        {
            buildings = line, baseTowers = baseTowers, mainBase = team == GameVars.GameTeam.TeamA ? map.BaseA : map.BaseB,
            inhibitor1 = books[0], inhibitor2 = books[books.Length / 2], inhibitor3 = books[^1],
        });
        List<Transform> places = [.. safe.Select((place, index) => arena.Child($"safe {lane} {team} {index}", place).Transform)];
        switch (team, lane)
        {
            case (GameVars.GameTeam.TeamA, Lane.Top): (map.lamTopA, map.safePointsTopA) = (manager, places); break;
            case (GameVars.GameTeam.TeamA, Lane.Mid): (map.lamMidA, map.safePointsMidA) = (manager, places); break;
            case (GameVars.GameTeam.TeamA, Lane.Bot): (map.lamBotA, map.safePointsBotA) = (manager, places); break;
            case (_, Lane.Top): (map.lamTopB, map.safePointsTopB) = (manager, places); break;
            case (_, Lane.Mid): (map.lamMidB, map.safePointsMidB) = (manager, places); break;
            default: (map.lamBotB, map.safePointsBotB) = (manager, places); break;
        }
    }

    /// <summary>Where a team's minions come from, and what they march against.</summary>
    /// <param name="way">Points that they pass before they reach the first enemy building.</param>
    public static MinionCreation SendWaves(SceneObject arena, ArenaMap map, GameVars.GameTeam team, Lane lane, Vector3 place, ControlPoint[] way,
        List<ObjectActor> enemies)
    {
        var waves = arena.Child($"waves {lane} {team}", place).Add(new MinionCreation
        {
            gameTeam = team, lane = lane, minionTemplates = [.. MinionTemplates.All],
            opponent = enemies.OfType<TowerV2>().First(), staticTargets = [.. way, .. enemies], minionWaveMap = wave, minionWaveMapsRoot = arena.Transform,
        });
        (team == GameVars.GameTeam.TeamA ? map.minionCreationTeamA : map.minionCreationTeamB).Add(waves);
        return waves;
    }

    /// <summary>Behind the tower in front of which it isn't safe any more.</summary>
    public static Vector3 SafePlace(Lane lane, int side, int index) => OnLane(lane, side, Middle, AlongUpper[index] - 6, AlongMiddle[index] - 4);

    static TowerV2 BaseTower(int side, float x, float z) =>
        Buildings.Tower(GameVars.TypeOfCategory.towerBase, new(side * x, 0, side * z), Site.TeamOf(side), Lane.undefined);

    static ObjectBuilding Stand(GameVars.TypeOfCategory kind, Vector3 place, int side, GameVars.GameTeam team, Lane lane) =>
        kind == GameVars.TypeOfCategory.inhibitor ? Buildings.Book(place, side < 0 ? 45 : 225, team, lane) : Buildings.Tower(kind, place, team, lane);

    /// <summary>One side's buildings along the middle lane, the outermost first.</summary>
    public static IEnumerable<ObjectBuilding> MiddleLine(int side) =>
        kinds.Select((kind, index) => Stand(kind, PlaceOn(Lane.Mid, side, index), side, Site.TeamOf(side), Lane.Mid));

    /// <summary>At the kerb; those of the middle lane stand on either side of it in turn.</summary>
    static Vector3 PlaceOn(Lane lane, int side, int index)
    {
        var place = OnLane(lane, side, kerb, AlongUpper[index], AlongMiddle[index]);
        var aside = lane != Lane.Mid ? 0 : index % 2 == 0 ? side * besideMiddle : -side * besideMiddle;
        return place + new Vector3(aside, 0, -aside);
    }

    /// <summary>Where a place of team A's upper lane lies on any lane of either team. The middle lane goes by its own measure.</summary>
    static Vector3 OnLane(Lane lane, int side, float x, float z, float middle)
    {
        var place = lane == Lane.Mid ? new(middle, 0, middle) : new Vector3(x, 0, z);
        if (side < 0)
            return lane == Lane.Bot ? new(place.Z, 0, place.X) : place;
        return lane == Lane.Top ? new(-place.Z, 0, -place.X) : -place;
    }

    /// <summary>The middle lane leads straight on.</summary>
    static ControlPoint[] WayOf(SceneObject arena, Lane lane, int side) => lane == Lane.Mid ? [] :
    [
        Pass(arena, OnLane(lane, side, Middle, 2, 0)), Pass(arena, OnLane(lane, side, -59, 59, 0)), Pass(arena, OnLane(lane, -side, Middle, 34, 0)),
    ];

    /// <summary>A place on the ground that minions can be sent to, as if it were an enemy.</summary>
    public static ControlPoint Pass(SceneObject arena, Vector3 place)
    {
        var root = arena.Child("control point", place);
        root.Tag = Tags.CONTROLPOINT;
        var point = root.Child("point");
        var reach = point.Senses(7);
        reach.Get<SphereCollider>()!.Notices = Layers.Mask("TeamA", "TeamB");
        return root.Add(new ControlPoint { mesh = point, sensor = reach, infoPosition = point.Transform, targetPoint = point.Transform, invulnerable = true });
    }

    /// <summary>Goes with a wave, so that regions notice it.</summary>
    static readonly Template wave = new("wave", () =>
    {
        var item = new SceneObject("wave") { Layer = Layers.Of("waves") };
        item.Add(new SphereCollider { Radius = 0.2f });
        item.Add<MinionWaveProxy>();
        return item;
    });
}
