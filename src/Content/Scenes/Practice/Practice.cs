using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// A yard to try things out: dummies that say what hits them, a tower, a wave when asked for, and any hero at the press of a key.
/// Alone on one machine, or with others in a room.
/// </summary>
public static class Practice
{
    public const string Name = "practice";

    static readonly Vector3 start = new(0, 0, -8);

    /// <summary>Heroes come with the abilities that matches don't offer, where they have some.</summary>
    public static bool OtherAbilities { get; set; }

    /// <summary>The hero shows this ability again and again.</summary>
    public static int Cast { get; set; }

    public static void Register() => Scenes.Register(Name, Build);

    static void Build()
    {
        Making.ForgetViews();
        new SceneObject("terms").Add<MatchTerms>().Set(nameof(GameVars.wGlider), false).Set(nameof(GameVars.wBots), false)
            .Set(nameof(GameVars.wMinions), false).Set(nameof(GameVars.wGold), false);
        new SceneObject("templates").Add(Templates.Make()).Add<PoolsController>();
        var yard = new SceneObject("yard");
        var map = yard.Add<ArenaMap>();
        map.theGround = Ground.Build();
        foreach (var (figure, place, heading) in ((string, Vector3, float)[])
            [("house2", new(-13, 0, 5), 90), ("hedge", new(-6, 0, -2), 0), ("hedge", new(-9.8f, 0, -2), 0), ("stall1", new(8, 0, 0), 200),
                ("tree1", new(12, 0, -6), 0), ("wall", new(4, 0, 9), 40), ("tree3", new(-12, 0, -8), 0)])
            Ground.Block(yard.Prop(figure, place, 1, heading));

        (map.BaseA, map.BaseB) = (Buildings.TownHall(new(-32, 0, -32), 45, GameVars.GameTeam.TeamA),
            Buildings.TownHall(new(32, 0, 32), 225, GameVars.GameTeam.TeamB));
        var tower = Buildings.Tower(GameVars.TypeOfCategory.tower0, new(14, 0, 14), GameVars.GameTeam.TeamB, Lane.Mid);
        map.Towers = [tower];
        foreach (var building in (ObjectBuilding[])[map.BaseA, map.BaseB, tower])
            Ground.Block(building.Object, building.mesh.Get<CapsuleCollider>()!.Radius);
        var waves = yard.Child("waves", new(22, 0, 10));
        var gift = PowerUps.Place(yard, new(5, 0, -9));
        (gift.startTime, gift.cooldown) = (1, 3);
        map.minionCreationTeamB = [waves.Add(new MinionCreation { gameTeam = GameVars.GameTeam.TeamB, lane = Lane.Mid,
            minionTemplates = [.. MinionTemplates.All], staticTargets = [map.BaseA] })];

        var services = new SceneObject("services");
        Making.SeenByAll(services);
        services.Add<GameStateController>();
        services.Add<Narrator>();
        services.Add<KillNotificationCommunicationController>();
        services.Add<MinimapAlertGate>();
        services.Add<SpectatorsManager>();
        services.Add<HUDSystemManager>();
        services.Add<PowerupLevelManager>();
        services.Add<PlantTerrainRangeSystem>();
        AudienceTemplates.Build(yard, reach: 14);
        services.Add<BakeObstacleDots>();
        services.Add(new testArenaVars { wGlider = false, wBots = false, wMinions = false, wGold = false, wUI = GameVars.wUI });

        var follow = new SceneObject("map follow").Add(new MapFollow { _camera = new SceneObject("camera").Add<Camera>() });
        var match = new SceneObject("match");
        match.Add(new GameManager
        {
            mapFollow = follow, heroMovementDetection = match.Add<HeroMovementDetection>(),
            spawnPositionsA = Places(start, 2), spawnPositionsB = Places(-start, 2), spawnGliderPositionsA = Places(start, 2),
            spawnGliderPositionsB = Places(-start, 2),
        });
        match.Add<PracticeKeys>();
        match.Add<PracticeRoom>();
        if (Cast > 0)
            match.Add(new PracticeCast { Slot = Cast });

        Transform[] Places(Vector3 first, float apart) =>
            [.. Enumerable.Range(0, 5).Select(place => yard.Child("start", first + new Vector3((place - 2) * apart, 0, 0)).Transform)];
    }
}
