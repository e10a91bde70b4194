using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

static partial class Arena3Lanes
{
    const float besideLane = -58.2f, midLane = -62, besideMiddle = 3.7f;

    /// <summary>From the middle of the upper lane back to the base: two towers, the book, the last tower.</summary>
    static readonly float[] alongUpperLane = [17, -7, -29.8f, -38.6f], alongMiddle = [-14, -27, -36.5f, -43.5f];
    static readonly GameVars.TypeOfCategory[] kinds = [GameVars.TypeOfCategory.tower0, GameVars.TypeOfCategory.tower1,
        GameVars.TypeOfCategory.inhibitor, GameVars.TypeOfCategory.tower2];

    static void BuildLanes(SceneObject arena, ArenaMap map)
    {
        Dictionary<(GameVars.GameTeam, Lane), ObjectBuilding[]> lines = [];
        Dictionary<GameVars.GameTeam, TowerV2[]> baseTowers = [];
        foreach (var side in (int[])[-1, 1])
        {
            var team = TeamOf(side);
            var hall = Buildings.TownHall(new(side * cornerOfBase, 0, side * cornerOfBase), side < 0 ? 45 : 225, team);
            (map.BaseA, map.BaseB) = side < 0 ? (hall, map.BaseB) : (map.BaseA, hall);
            baseTowers[team] = [BaseTower(side, 54.8f, 46.4f), BaseTower(side, 46.4f, 54.8f)];
            foreach (var lane in (Lane[])[Lane.Top, Lane.Mid, Lane.Bot])
                lines[(team, lane)] = [.. kinds.Select((kind, index) => Stand(kind, PlaceOn(lane, side, index), side, team, lane))];
        }

        // In the order in which a team defends them.
        foreach (var (_, line) in lines)
            map.Towers.AddRange(line.Where(building => building is TowerV2));
        map.Towers.AddRange(baseTowers.Values.SelectMany(towers => towers));
        map.Inhibitors = [.. lines.Values.Select(line => line[2])];
        foreach (var building in map.Towers.Concat(map.Inhibitors).Append(map.BaseA).Append(map.BaseB))
            Ground.Block(building.Object, building.mesh.Get<CapsuleCollider>()!.Radius);
        arena.Add<TowerList>()._towers = [.. map.Towers.Cast<TowerV2>()];

        // A bomb is meant for the first one that stands, and that is always open to attack.
        var inTurn = Enumerable.Range(0, kinds.Length).SelectMany(index => lines.Values.Select(line => line[index]));
        arena.Add<ActorBuildingList>().SetBuildings([.. inTurn, .. baseTowers.Values.SelectMany(towers => towers), map.BaseA, map.BaseB]);

        foreach (var ((team, lane), line) in lines)
        {
            var defence = arena.Child($"defence {lane} {team}");
            Making.SeenByAll(defence);
            var manager = defence.Add(new LaneAttackManager
            {
                buildings = line, baseTowers = baseTowers[team], mainBase = team == GameVars.GameTeam.TeamA ? map.BaseA : map.BaseB,
                inhibitor1 = (Game.Inhibitor)lines[(team, Lane.Top)][2], inhibitor2 = (Game.Inhibitor)lines[(team, Lane.Mid)][2],
                inhibitor3 = (Game.Inhibitor)lines[(team, Lane.Bot)][2],
            });
            var safe = Enumerable.Range(0, 4).Select(index => arena.Child($"safe {lane} {team} {index}",
                SafePlace(lane, SideOf(team), index)).Transform).ToList();
            Register(map, team, lane, manager, safe);
            var enemy = team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
            var spawner = BuildSpawner(arena, team, lane,
                [.. lines[(enemy, lane)], .. baseTowers[enemy], enemy == GameVars.GameTeam.TeamA ? map.BaseA : map.BaseB]);
            (team == GameVars.GameTeam.TeamA ? map.minionCreationTeamA : map.minionCreationTeamB).Add(spawner);
        }
        map._mapTeamSide = arena.Add(new MapTeamSide
        {
            _teamABase = Corner(-1, -1), _teamBBase = Corner(1, 1), _topDot = Corner(-1, 1), _bottomDot = Corner(1, -1), // behind the bases, so that nobody's home is abroad
        });
        map.BattleCentralPoint = arena.Child("middle").Transform;

        Transform Corner(int x, int z) => arena.Child("corner", new(80 * x, 0, 80 * z)).Transform;
    }

    static TowerV2 BaseTower(int side, float x, float z) =>
        Buildings.Tower(GameVars.TypeOfCategory.towerBase, new(side * x, 0, side * z), TeamOf(side), Lane.undefined);

    static ObjectBuilding Stand(GameVars.TypeOfCategory kind, Vector3 place, int side, GameVars.GameTeam team, Lane lane) =>
        kind == GameVars.TypeOfCategory.inhibitor ? Buildings.Book(place, side < 0 ? 45 : 225, team, lane) : Buildings.Tower(kind, place, team, lane);

    /// <summary>At the kerb; those of the middle lane stand on either side of it in turn.</summary>
    static Vector3 PlaceOn(Lane lane, int side, int index)
    {
        var place = OnLane(lane, side, besideLane, alongUpperLane[index], alongMiddle[index]);
        var aside = lane != Lane.Mid ? 0 : index % 2 == 0 ? side * besideMiddle : -side * besideMiddle;
        return place + new Vector3(aside, 0, -aside);
    }

    /// <summary>Behind the tower in front of which it isn't safe any more.</summary>
    static Vector3 SafePlace(Lane lane, int side, int index) => OnLane(lane, side, midLane, alongUpperLane[index] - 6, alongMiddle[index] - 4);

    /// <summary>Where a place of team A's upper lane lies on any lane of either team. The middle lane goes by its own measure.</summary>
    static Vector3 OnLane(Lane lane, int side, float x, float z, float middle)
    {
        var place = lane == Lane.Mid ? new(middle, 0, middle) : new Vector3(x, 0, z);
        if (side < 0)
            return lane == Lane.Bot ? new(place.Z, 0, place.X) : place;
        return lane == Lane.Top ? new(-place.Z, 0, -place.X) : -place;
    }

    static MinionCreation BuildSpawner(SceneObject arena, GameVars.GameTeam team, Lane lane, List<ObjectActor> enemies)
    {
        var side = SideOf(team);
        var hole = arena.Child($"waves {lane} {team}", OnLane(lane, side, midLane, -46, -48.5f));
        hole.Transform.Rotation = Turn.Heading(side < 0 ? 45 : 225);
        ControlPoint[] way = lane == Lane.Mid ? [] : [Pass(arena, OnLane(lane, side, midLane, 2, 0)),
            Pass(arena, OnLane(lane, side, -59, 59, 0)), Pass(arena, OnLane(lane, -side, midLane, 34, 0))];
        return hole.Add(new MinionCreation
        {
            gameTeam = team, lane = lane, minionTemplates = [MinionTemplates.Fighter, MinionTemplates.Thrower, MinionTemplates.General],
            opponent = enemies.OfType<TowerV2>().First(), staticTargets = [.. way, .. enemies], minionWaveMap = wave, minionWaveMapsRoot = arena.Transform,
        });
    }

    static ControlPoint Pass(SceneObject arena, Vector3 place)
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

    static void Register(ArenaMap map, GameVars.GameTeam team, Lane lane, LaneAttackManager manager, List<Transform> safe)
    {
        switch (team, lane)
        {
            case (GameVars.GameTeam.TeamA, Lane.Top): (map.lamTopA, map.safePointsTopA) = (manager, safe); break;
            case (GameVars.GameTeam.TeamA, Lane.Mid): (map.lamMidA, map.safePointsMidA) = (manager, safe); break;
            case (GameVars.GameTeam.TeamA, Lane.Bot): (map.lamBotA, map.safePointsBotA) = (manager, safe); break;
            case (_, Lane.Top): (map.lamTopB, map.safePointsTopB) = (manager, safe); break;
            case (_, Lane.Mid): (map.lamMidB, map.safePointsMidB) = (manager, safe); break;
            default: (map.lamBotB, map.safePointsBotB) = (manager, safe); break;
        }
    }

    static GameVars.GameTeam TeamOf(int side) => side < 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
    static int SideOf(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? -1 : 1;
}
