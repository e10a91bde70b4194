using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Where lessons are given: the arena's town with its middle lane alone. Buildings are weak, nothing lives in the parks,
/// and all that talks to the player is there.
/// </summary>
sealed class LessonGround
{
    readonly List<TutorialTask> lessons = [];
    readonly SceneObject arena, mayor;

    public ArenaMap Map { get; }
    public GameManager Manager { get; }
    public MinionCreation Ours { get; }
    public MinionCreation Theirs { get; }

    /// <summary>The enemy's side of the lane: two towers, the book, the last tower.</summary>
    public ObjectBuilding[] Line { get; }

    /// <param name="byAir">The hero waits under his glider.</param>
    public LessonGround(string name, Vector3 start, Vector3 ourWaves, Vector3 theirWaves, bool byAir = false)
    {
        new SceneObject("terms").Add<MatchTerms>().Set(nameof(GameVars.TUTORIAL), true).Set(nameof(GameVars.wGlider), byAir)
            .Set(nameof(GameVars.wBots), false).Set(nameof(GameVars.wBomber), false).Set(nameof(GameVars.wBigBoss), false)
            .Set(nameof(GameVars.spectateMode), false).Set(nameof(GameVars.MINIONWAVECOUNT), 4);
        Map = Battle.Begin(name);
        arena = Map.Object;
        Map.theGround = Ground.Build();
        Town.Build(arena);
        (Map.BaseA, Map.BaseB) = (Hall(-1), Hall(1));
        ObjectBuilding[] ours = [.. Lanes.MiddleLine(-1)];
        Line = [.. Lanes.MiddleLine(1)];
        Map.Towers = [.. ours.Concat(Line).OfType<TowerV2>()];
        Map.Inhibitors = [.. ours.Concat(Line).OfType<Game.Inhibitor>()];
        Lanes.Block(Map);
        arena.Add<TowerList>()._towers = [.. Map.Towers.Cast<TowerV2>()];
        foreach (var building in Line.Append(Map.BaseB).Concat(ours).Append(Map.BaseA))
            building.invulnerable = true;
        foreach (var building in ours.Append(Map.BaseA))
            building.sensor?.SetActive(false); // they would do the player's part
        foreach (var building in Line)
            building.Object.Add(new Weakened { Health = 600 });
        Map.BaseB.Object.Add(new Weakened { Health = 1000 });
        Ours = Lanes.SendWaves(arena, Map, GameVars.GameTeam.TeamA, Lane.Mid, ourWaves, [], [.. Line, Map.BaseB]);
        Theirs = Lanes.SendWaves(arena, Map, GameVars.GameTeam.TeamB, Lane.Mid, theirWaves, [], [.. ours, Map.BaseA]);
        Map.BattleCentralPoint = arena.Child("middle").Transform;

        new SceneObject("options").Add(new testArenaVars { wGlider = byAir, wBots = false, wBomber = false, wBigBoss = false, wUI = GameVars.wUI });
        var services = Battle.Services(Map, reach: 0);
        services.Add(new GoldInstantiateManager { _goldPoolingController = services.Add(new GoldPoolingController { _gold = Coins.Coin }) }.Tuned());
        var view = Battle.View();
        view.bottomZ = 68;
        var match = new SceneObject("match");
        Manager = match.Add(new GameManager
        {
            mapFollow = view, heroMovementDetection = match.Add<HeroMovementDetection>(),
            spawnPositionsA = Battle.Row(arena, start, 0.01f), spawnPositionsB = Battle.Row(arena, -start, 1),
            spawnGliderPositionsA = Battle.Row(arena, start, 0.01f), spawnGliderPositionsB = Battle.Row(arena, -start, 1),
        });
        match.Add<TargetMark>();
        new SceneObject("way ahead").Add<LookAtArrow>();
        new SceneObject("light").Add<LessonLight>();
        mayor = Mayor(arena);
        Overlay();
        if (Sound.IsOn)
            Soundscape.MatchMusic();
    }

    static Game.MainBase Hall(int side) => Buildings.TownHall(new(side * Site.Corner, 0, side * Site.Corner), side < 0 ? 45 : 225, Site.TeamOf(side));

    public static UITutorialControl Overlay() => new Canvas("lessons") { Order = 10 }.Put(new UITutorialControl());

    public static SceneObject Mayor(SceneObject arena)
    {
        var mayor = arena.Child("mayor", new(-13.5f, 0, -8));
        mayor.Acting("mayor");
        mayor.Add(new TutorialMayor { InfoPoint = mayor.Child("info", new(0, 2.7f, 0)).Transform });
        mayor.Add(new GroundMark { Form = MarkForm.Shadow, Reach = 0.9f, Colour = 0, Fill = 0.4f });
        return mayor;
    }

    /// <summary>A lesson, in its turn. Its place is where the arrow points to, or where those come who are needed for it.</summary>
    /// <param name="says">What the mayor says.</param>
    public T Lesson<T>(T lesson, Vector2 place, [TextKey] string? says = null, [TextKey] string? tip = null, Vector2? mayor = null) where T : TutorialTask
    {
        var item = arena.Child(typeof(T).Name, new(place.X, 0, place.Y));
        item.SetActive(false);
        (lesson.missionLanguageKey, lesson.mayorSays) = (tip ?? "", says);
        if (mayor is { } at)
            lesson.mayorStands = new(at.X, 0, at.Y);
        lessons.Add(item.Add(lesson));
        return lesson;
    }

    /// <summary>Somebody who comes when his lesson needs him.</summary>
    public T Actor<T>(string figure, Vector2 place, GameVars.GameTeam team = GameVars.GameTeam.TeamA) where T : TutorialHeroInfo, new()
    {
        var stage = arena.Child(figure, new(place.X, 0, place.Y));
        return stage.Add(new T
        {
            hero = HeroTemplates.All.First(template => template.Name == figure), team = team,
                nameKey = $"hero_{figure[..figure.IndexOf("_skin", StringComparison.Ordinal)]}"
        });
    }

    /// <summary>Three heroes of the own side, who are just there.</summary>
    public void Guests() => Manager.GameManagerInitialized += () =>
    {
        foreach (var (number, figure) in ((string[])["butcher_skin_0", "mimi_skin_0", "ninja_skin_0"]).Index())
            Actor<TutorialHeroInfo>(figure, new(-12 + 3 * number, -8)).SetHeroActive(true);
    };

    /// <summary>What an earlier lesson would have left: coins, where somebody has fallen.</summary>
    public void DropCoins(Vector2 place)
    {
        const int count = 6;
        Manager.GameManagerInitialized += () =>
        {
            UITutorialControl.GOLD_PICKUP_ENABLED = false;
            for (var coin = 0; coin < count; coin++)
                GoldInstantiateManager.instance!.InstantiateGoldCustom(new(place.X, 0, place.Y), GameVars.GameTeam.TeamB);
        };
    }

    /// <summary>So many buildings of the enemy's have fallen in earlier lessons.</summary>
    public void Fell(int count) => Manager.GameManagerInitialized += () =>
    {
        foreach (var building in Line.Take(count))
        {
            (building.invulnerable, building.attackable) = (false, true);
            building.hit(1_000_000, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        }
    };

    /// <summary>The same with a box.</summary>
    public void DropBox(Vector2 place) => Manager.GameManagerInitialized += () => GetPowerUp.Drop(PowerUps.Box, new(place.X, 0, place.Y));

    /// <summary>An arrow along one of the lanes, from the own town hall if nothing else is said.</summary>
    public SceneObject LaneSign(float heading, Vector2? from = null)
    {
        var sign = arena.Child("lane sign", from is { } place ? new(place.X, 0, place.Y) : new(-46, 0, -46));
        sign.Transform.Rotation = Turn.Heading(heading);
        sign.Add(new GroundMark { Form = MarkForm.Arrow, Reach = 26, Breadth = 5, Colour = 0xFFC93C, Fill = 0.4f, Flow = 3 });
        sign.SetActive(false);
        return sign;
    }

    /// <summary>The piano hangs over that place, and falls when it is shown.</summary>
    public SceneObject Piano(Vector2 place)
    {
        var piano = arena.Child("piano", new(place.X, 0, place.Y));
        piano.Hidden("piano").SetActive(true);
        piano.Transform.Rotation = Turn.Heading(180); // its keys are to be seen
        piano.Add<Falling>();
        piano.SetActive(false);
        return piano;
    }

    sealed class Falling : Component
    {
        const float from = 14, falls = 0.8f;

        float age;

        protected override void Frame()
        {
            age += Clock.Delta;
            var share = Math.Min(1, age / falls);
            Transform.Position = Transform.Position with { Y = from * (1 - share * share) };
        }
    }

    public Transform Point(float x, float z) => arena.Child("point", new(x, 0, z)).Transform;

    /// <summary>The guardian of the small minions, alone in the park.</summary>
    public Npc_MinionsGuardian Guardian(Vector2 place)
    {
        var guardian = Camps.Camp(arena, new(new(place.X, 0, place.Y), 0, true, 0), new Npc_MinionsGuardian { _minionTemplate = CampTemplates.Mini },
            ("minionsGuardian", "den_toybox"));
        var rules = arena.Child("objectives");
        Making.SeenByAll(rules);
        Map.npc_Manager = rules.Add(new Npc_Manager { _creatures = [guardian] });

        // There from the beginning, and once: the film shows him, and the player knocks him over.
        Manager.GameManagerInitialized += () => (guardian.Lifetime.SpawnTime, guardian.Lifetime.IsRespawnOnAction) = (0.1f, true);
        return guardian;
    }

    public void Fountain(Vector2 place) => Map.fountains.Add(Places.Fountain(arena, new(place.X, 0, place.Y)));

    /// <summary>A ring on the ground that the hero has to reach.</summary>
    public MovementColliderDetecion Ring(Vector2 place, float reach = 1.8f)
    {
        var ring = arena.Child("ring", new(place.X, 0, place.Y));
        ring.Add(new SphereCollider { IsSensor = true, Radius = reach, Notices = Layers.Mask("TeamA") });
        return ring.Add<MovementColliderDetecion>();
    }

    public void Begin(int level, string? next = null)
    {
        if (!lessons.Exists(lesson => lesson.mayorSays is not null))
            Manager.GameManagerInitialized += () => mayor.SetActive(false); // by then he can be called, and he is for the victory
        Manager.Object.Add(new TutorialTaskManager
        {
            gameManager = Manager, _tutorialTasks = lessons, tutorialLevel = level, next = next, knowsAbilities = level > 1
        });
    }
}
