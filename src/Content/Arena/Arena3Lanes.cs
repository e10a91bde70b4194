using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// The arena: a toy town with three lanes between two town halls, parks and cemeteries between them.
/// Team A lives in the corner of the lowest x and z.
/// </summary>
public static class Arena3Lanes
{
    public const string Name = "Arena3Lanes";

    const float flightHeight = 8;

    /// <summary>Begins to make what takes longest; the window opens meanwhile.</summary>
    public static void Prepare()
    {
        Figures.Prepare();
        Ground.Prepare();
    }

    public static void Build()
    {
        var map = Battle.Begin("arena");
        var arena = map.Object;
        map.theGround = Ground.Build();
        Town.Build(arena);
        Lanes.Build(arena, map);
        Places.Build(arena, map);
        Camps.Build(arena, map);
        Places.BuildAreas(arena, map);
        WallSpots.Build(arena);
        BuildBots(arena);
        BuildMatch(map);
        if (Animation.IsSeen)
            arena.Add<AmbientLevelOptimization>();
        if (Sound.IsOn)
            BuildSounds(arena);
    }

    /// <summary>The hot ground lies beside the lanes, so that nobody waits for it to cool.</summary>
    static void BuildBots(SceneObject arena) => arena.Add(new AIManager
    {
        botChatBridge = arena.Add<BotChatBridge>(), scheduler = arena.Add<TS_Scheduler>(),
        botDifficultyLevels =
        [
            new() { DifficultyLevel = BotDifficulty.easy, Accuracy = 0.25f, ReactionTime = 0.5f, SuperWeaponsUsageProbability = 0.1f },
            new() { DifficultyLevel = BotDifficulty.normal, Accuracy = 0.35f, ReactionTime = 0.3f, SuperWeaponsUsageProbability = 0.4f },
            new() { DifficultyLevel = BotDifficulty.hard, Accuracy = 0.5f, ReactionTime = 0.1f, SuperWeaponsUsageProbability = 0.9f },
        ],
    });

    static void BuildSounds(SceneObject arena)
    {
        Soundscape.MatchMusic();
        Soundscape.Surroundings(arena,
        [
            .. Fair.Quarters(Site.Heart.X, Site.Heart.Y).Select(spot => (spot.IsPark ? "park" : "cemetery", spot.Place)),
            .. Fair.Halves(Site.Market.X, Site.Market.Y).Select(spot => ("town", spot.Place)),
            ("town", new(-Site.Corner, 0, -Site.Corner)), ("town", new(Site.Corner, 0, Site.Corner)),
        ]);
    }

    static void BuildMatch(ArenaMap map)
    {
        var arena = map.Object;
        new SceneObject("options").Add(new testArenaVars { wUI = GameVars.wUI, wGameQuests = GameVars.wGameQuests });
        var services = Battle.Services(map, reach: 44);
        services.Add<ChatGate>();
        services.Add<TidalHeroPool>();
        Effects.KeepReady(services);
        services.Add<TowerAttackManager>();
        services.Add(new QuestTargetSystem { questTarget = QuestMark });
        services.Add(new GliderBotFlightController().Tuned());
        services.Add(new GoldInstantiateManager { _goldPoolingController = services.Add(new GoldPoolingController { _gold = Coins.Coin }) }.Tuned());

        var follow = Battle.View();
        var switcher = ArenaCameras.Make(arena, follow._camera.Object, Site.Corner);
        // The lower limit lets the own hero stay in the middle even in the corner of the base.
        (follow.bottomZ, follow.topviewPoint) = (68, switcher.cameras[^1].Transform);

        var match = new SceneObject("match");
        var manager = match.Add(new GameManager
        {
            mapFollow = follow, cameraSwitcher = switcher, powerup = PowerUps.Box,
            heroMovementDetection = match.Add<HeroMovementDetection>(),
            spawnPositionsA = Starts(arena, -1, 0), spawnPositionsB = Starts(arena, 1, 0),
            spawnGliderPositionsA = Starts(arena, -1, flightHeight), spawnGliderPositionsB = Starts(arena, 1, flightHeight),
        });
        manager.OnGameFinished += WayToMatch.AfterMatch;
        match.Add<TargetMark>();
        Flight.Begin(manager);
    }

    static SceneObject QuestMark()
    {
        var mark = new SceneObject("quest mark");
        mark.Prop("mark_quest", scale: 1.6f);
        return mark;
    }

    /// <summary>Five places in a bow behind the town hall, all looking at the middle.</summary>
    static Transform[] Starts(SceneObject arena, int side, float height) => [.. Enumerable.Range(0, 5).Select(place =>
    {
        var at = Site.Home + new Vector2(MathF.Sin(place * 0.75f - 0.715f), MathF.Cos(place * 0.75f - 0.715f)) * -3.2f;
        var start = arena.Child("start", new(-side * at.X, height, -side * at.Y));
        start.Transform.Rotation = Turn.Heading(side < 0 ? 45 : 225);
        return start.Transform;
    })];
}
