using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Heroes outside a match.</summary>
static class HeroTrials
{
    static readonly Vector3 eye = new(0, 11, -13);

    /// <summary>Above the ground that was made last.</summary>
    internal static Camera View { get; private set; } = null!;

    /// <summary>Open ground with a camera above it.</summary>
    internal static ArenaMap Ground(string name)
    {
        GameVars.resetData();
        GameVars.DEBUG = true;
        LoadVars.loadVars();
        var map = Battle.Begin(name);
        map.theGround = Content.Ground.Build();
        Battle.Services(map, reach: 14);
        new SceneObject("light").Add<Daylight>();
        View = new SceneObject("camera").Add<Camera>();
        View.Transform.Place(eye, Turn.Euler(40, 0, 0));
        return map;
    }

    static HeroInfo Make(GameVars.TypeOfHero hero, Vector3 place, GameVars.GameTeam team)
    {
        var made = HeroTemplates.All.First(one => one.Name == $"{hero}_skin_0").Make(place);
        made.Name = $"{hero}";
        made.SetActive(true);
        var info = made.Get<HeroInfo>()!;
        info.gameTeam = team;
        return info;
    }

    public static void OneHero()
    {
        var map = Ground("one hero");
        var hero = Make(GameVars.TypeOfHero.ninja, Vector3.Zero, GameVars.GameTeam.TeamA);
        (GameVars.gameTeam, GameVars.playerID) = (hero.gameTeam, 1);
        map.Add<testHeroActions>().heroInfo = hero;

        // The ring tells who comes in.
        var ring = map.Object.Child("ring", new(-5, 0, 2));
        ring.Add(new SphereCollider { Radius = 1.6f, IsSensor = true, Notices = Layers.Mask("TeamA", "TeamB") });
        ring.Add(new testShowRange { range = 1.6f });
        ring.Add<testCompositeColliders>();
        ring.Add<testMeasureTime>();
        var gate = ring.Add<Gate>();
        var heirs = map.Add<testOnDeathEvent>();
        heirs.actor = hero;

        var panel = new TrialPanel("one-hero");
        var report = panel.Put(new StateInfoReport { Dock = Dock.BottomLeft, Position = new(16, 16) });
        panel.WithKeys("1, 2: strike", "5, 6: throw, pass", "Q, W, E: abilities", "X: die", "up, down: pace", "mouse: walk")
            .With("his report", report.PrintHeroReportClient).With("the same into the log", () => Log.Info(StateInfoReportUtil.GetStatusPlainText(hero)))
            .With("who hears of his death", () => Log.Info(string.Join('\n', heirs.methods)))
            .Telling(() => $"came into the ring: {gate.Came}")
            .Telling(() => string.Join('\n', StateInfoReportUtil.GetStatusDictionary(hero).Take(8).Select(one => $"{one.Key}: {one.Value}")));
    }

    sealed class Gate : Component
    {
        public int Came { get; private set; }

        protected override void Enabled() => testMeasureTime.finished += Count;
        protected override void Disabled() => testMeasureTime.finished -= Count;
        void Count(HeroInfo? hero) => Came++;
    }

    public static void Load()
    {
        Loader();
        new TrialPanel(TestHeroLoader.First).With("load them", Ground("loading").Add<TestHeroLoader>().Load);
    }

    static HeroLoader Loader() => HeroLoader.instance ?? new SceneObject("hero loader") { Survives = true }.Add(new HeroLoader
    {
        Open = name => HeroTemplates.All.FirstOrDefault(template => template.Name == name),
    });

    /// <summary>All of them side by side, and gone again.</summary>
    public static void All()
    {
        (GameVars.gameTeam, GameVars.playerID) = (GameVars.GameTeam.TeamA, 1);
        var row = Ground("heroes").Object.Child("row", new(4.5f, 0, 0)).Add<TestHeroLoader>();
        row.Transform.Rotation = Turn.Heading(180);
        row.Transform.LocalScale = new(0.8f);
        Loader().LoadHeroPrefabs([.. GameVars.AllHeroes.Select(hero => new HeroSkinPair(hero, 0))], () => row.OrNull()?.InstantiateHeroes());
        new TrialPanel(TestHeroLoader.Next).With("all heroes once more", row.InstantiateHeroes).With("let go of the templates", row.Unload)
            .With("back to the first scene", row.ReloadFirstScene)
            .With("ten pictures a second", () => _ = row.Get<testHeroesSpeed>() ?? row.Add<testHeroesSpeed>());
    }

    public static void Brawl()
    {
        var map = Ground("brawl");
        var fight = map.Object.Add(new testExampleScene { startDelay = 1 });
        foreach (var (index, hero) in GameVars.AllHeroes.Take(6).Index())
            fight.heroes.Add(Make(hero, new(index / 2 * 3.5f - 4, 0, index % 2 * 2 - 1), index % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB));
        new TrialPanel("brawl").Telling(() => string.Join('\n', fight.heroes.Select(hero => $"{hero.Object.Name}: {hero.health:0}")));
    }

    public static void BareFigure()
    {
        TownSquare.Build().View.Begin(new(new(0, 1.4f, 0), 7, 5));
        var place = new SceneObject("figure");
        place.Prop("butcher_skin_0");
        place.Add(new Animator { Machine = Figures.Get("butcher_skin_0").Machine });
        var sparks = place.Child("sparks", new(0, 1, 0));
        sparks.Add(new Particles { Form = ParticleForm.Star, Rate = 20, Colour = 0xFFE268, Size = 0.3f, Way = new(0, 2, 0) });
        sparks.SetActive(false);
        var control = place.Add<HeroControl>();
        control.effects = [sparks];
        new TrialPanel("figure").WithKeys("up, down: walk", "left, right: turn", "1 to 5: strike", "X: die").With("sparks", () => control.hit(0));
    }
}
