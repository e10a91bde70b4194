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
        map.Add<testHeroActions>().heroInfo = hero;
        new TrialPanel("one-hero").With(new Label("1, 2: strike\n5, 6: throw, pass\nQ, W, E: abilities\nX: die\nup, down: pace\nmouse: walk") { Style = Theme.Body });
    }

    /// <summary>All of them side by side, and gone again.</summary>
    public static void All()
    {
        var row = Ground("heroes").Object.Child("row", new(-7, 0, 0)).Add<TestHeroLoader>();
        new TrialPanel("TestLoadHeros").With("all heroes", row.InstantiateHeroes).With("clear", row.Unload)
            .With("ten pictures a second", () => row.Add<testHeroesSpeed>());
    }

    public static void Brawl()
    {
        var map = Ground("brawl");
        var fight = map.Object.Add(new testExampleScene { startDelay = 1 });
        foreach (var (index, hero) in GameVars.AllHeroes.Take(6).Index())
            fight.heroes.Add(Make(hero, new(index / 2 * 3 - 3, 0, index % 2 * 5 - 2), index % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB));
        new TrialPanel("brawl").Telling(() => string.Join('\n', fight.heroes.Select(hero => $"{hero.Object.Name}: {hero.health:0}")));
    }

    public static void BareFigure()
    {
        TownSquare.Build().View.Begin(new(new(0, 1.4f, 0), 7, 5));
        var place = new SceneObject("figure");
        place.Prop("butcher_skin_0");
        place.Add(new Animator { Machine = Figures.Get("butcher_skin_0").Machine });
        place.Add<HeroControl>();
        new TrialPanel("figure").With(new Label("up, down: walk\nleft, right: turn\n1 to 5: strike\nX: die") { Style = Theme.Body });
    }
}
