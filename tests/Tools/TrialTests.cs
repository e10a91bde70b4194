using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Tests;

/// <summary>The scenes for developers.</summary>
public sealed class TrialTests : InWorld
{
    /// <summary>Buttons that lead elsewhere.</summary>
    static readonly string[] ways =
    [
        "quit", "play", "menu", "alone", "local", "come back", "watch", "the match is won", "older exit", "load them",
        "back to the first scene", "the town", "go there", "a log-in that was kept"
    ];

    public static TheoryData<string> Names => [.. Trials.All.Select(trial => trial.Name)];

    /// <summary>And all of its buttons can be pressed, also a second time, save those that lead away.</summary>
    [Theory, MemberData(nameof(Names))]
    public void Each_opens_says_what_it_is_for_and_closes(string name)
    {
        List<string> failures = [];
        var before = (Display.FrameRate, Display.WaitsForScreen, GameVars.wUI, GameVars.wMinions, Clock.Scale);
        Log.Written += Note;
        Documents.Add();
        Scenes.Register(WayToMatch.Square, () => { });
        Trials.Register();
        Scenes.Load(name);
        World.Run(1);
        for (var time = 0; time < 2; time++, World.Run(1))
            foreach (var button in World.Roots.OfType<TrialPanel>().SelectMany(panel => panel.Below<Button>()).ToArray())
                if (button != null && !ways.Contains(button.Name))
                    button.Clicked?.Invoke();
        var canvas = World.Roots.OfType<Canvas>().Single(canvas => canvas.Find("purpose") is Label { IsActiveInScene: true });
        Assert.Equal(Trials.PurposeOf(name), ((Label)canvas.Find("purpose")!).Text);
        ((Button)canvas.Find("quit")!).Clicked!();
        World.Run(1);
        Assert.Equal(WayToMatch.Square, Scenes.Current);
        Log.Written -= Note;
        Found.Nothing(failures);
        Assert.Equal(before, (Display.FrameRate, Display.WaitsForScreen, GameVars.wUI, GameVars.wMinions, Clock.Scale));

        void Note(string message, string stack, LogKind kind)
        {
            if (kind is LogKind.Exception)
                failures.Add($"{message}\n{stack}");
        }
    }

    [Theory]
    [InlineData(GameVars.GameTeam.TeamA, 4)]
    [InlineData(GameVars.GameTeam.TeamB, 5)]
    public void With_the_own_hero_the_nine_make_two_fives(GameVars.GameTeam own, int inTeamA)
    {
        GameVars.gameTeam = own;
        var nine = testCreatePlayerList.CreatePlayersList();
        Assert.Equal((9, inTeamA, 9), (nine.Count, nine.Count(bot => bot.gameTeam == GameVars.GameTeam.TeamA), nine.DistinctBy(bot => bot.heroType).Count()));
    }

    [Fact]
    public void A_room_gives_a_hero_back_as_it_knows_him_and_makes_things_for_everybody()
    {
        const int port = 7311;
        void Prepare()
        {
            TestMatch.Prepare();
            Trials.Register();
        }

        var wire = new Wire { MinLatency = 50, MaxLatency = 50 };
        wire.Add("room", () =>
        {
            Prepare();
            Rooms.Host(RoomTrials.Yard, port, players: 0);
        });
        var ann = wire.Add("ann", () =>
        {
            Prepare();
            Rooms.Join("localhost", port, GameVars.TypeOfHero.butcher);
        });
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 10);
        wire.Run(3);
        var boxes = ann.Ask(Boxes);
        ann.Do(() =>
        {
            GameManager.Instance!.playerHeroInfo!.level = 9;
            Press("my hero as the room knows him");
            Press("a box for everybody");
        });
        wire.Run(1);
        Assert.Equal((1, boxes + 1), ann.Ask(() => ((int)GameManager.Instance!.playerHeroInfo!.level, Boxes())));

        static int Boxes() => World.FindAll<PowerupBox>().Count;
        static void Press(string name) => World.Roots.OfType<TrialPanel>().Single().Below<Button>().First(button => button.Name == name).Clicked!();
    }

    [Fact]
    public void A_figure_grows_as_designers_know_it()
    {
        Assert.Equal([115, 122, 133, 150, 175, 212, 268, 352, 478, 667, 950, 1375], BalancePanel.Growth(100, 10, 0.5f));
        Assert.Equal([102, 103, 104, 106, 109, 114, 121, 132, 148, 172, 208, 262], BalancePanel.Growth(100, 1, 0.5f));
        Assert.All(BalancePanel.Growth(0, 5, 2), number => Assert.Equal(0, number));
    }

    [Theory, InlineData(GameVars.TypeOfHero.butcher), InlineData(GameVars.TypeOfHero.ninja), InlineData(GameVars.TypeOfHero.zedu)]
    public void The_sheet_of_a_heros_figures_tells_what_a_match_has(GameVars.TypeOfHero type)
    {
        TestMatch.InYard(type);
        World.Run(1);
        var hero = GameManager.Instance!.playerHeroInfo!;
        for (var level = 1; level <= 12; hero.ForceUpdateLevel(withEffect: false), level++)
        {
            Assert.Equal(level, hero.level);
            var real = new[] { hero.maxHealth, hero.Speed.Value, hero.armor, hero.magicResistance, hero.attackSpeed, hero.weapons[0]!.damage };
            var told = new[] { Stat.health, Stat.speed, Stat.armor, Stat.magicresistance, Stat.attackspeed, Stat.physicalpower }
                .Select(stat => BalanceSheet.At(type, stat, level));
            Assert.Equal(told.Select(figure => MathF.Round(figure)), real.Select(figure => MathF.Round(figure)));
        }
    }

    [Fact]
    public void Marks_come_and_go_one_by_one_and_one_thing_at_a_time_hides()
    {
        var bar = new Canvas("test").Put(new HealthBarController());
        var marks = bar.Add(new testMarksHpBars { hpBar = bar, basicMarks = [() => new(Icons.Bolt), () => new(Icons.Flame), () => new(Icons.Sword)] });
        int[] Press(Action act) => [.. Enumerable.Range(0, 4).Select(_ =>
        {
            act();
            return marks.index;
        })];
        Assert.Equal([1, 2, 3, 3], Press(marks.Add));
        Assert.Equal([2, 1, 0, 0], Press(marks.Remove));

        ProgressMark steps = new(steps: 5);
        BasicMark picture = new(Icons.Bolt);
        bar.AddMark(steps);
        bar.AddMark(picture);
        Assert.True(picture.Position.X - steps.Position.X >= (steps.Size.X + picture.Size.X) / 2);

        Element[] things = [new(), new()];
        var hiding = bar.Add(new testHiding { objects = [things[0], null, things[1]] });
        string After()
        {
            hiding.OnHide();
            return string.Concat(things.Select(thing => thing.IsActive ? '+' : '-'));
        }

        Assert.Equal(["-+", "++", "+-", "-+"], new[] { After(), After(), After(), After() });
    }

    [Fact]
    public void Keys_lead_from_one_state_to_the_next()
    {
        var test = new SceneObject("states").Add<HSMTest>();
        string After(Key key)
        {
            World.Run(0.1);
            Input.Press(key);
            World.Run(0.1);
            Input.Release(key);
            return $"{test.machine.GetCurrentStateDeep()}";
        }

        Assert.Equal(["", "A", "B", "N", "M", "C", "M"], new[] { Key.Space, Key.Space, Key.D1, Key.D3, Key.D7, Key.D2, Key.D4 }.Select(After));
        Assert.Equal(["Exit [L]", "Trigger <4>", "Entry [M]"], test.Told.TakeLast(3));
    }

    [Fact]
    public void A_lower_end_of_an_edge_belongs_to_an_area()
    {
        Vector2[] square = [new(0, 0), new(2, 0), new(2, 2), new(0, 2)];
        Assert.Equal((true, false, true), (testPointInArea.ContainsPoint(square, new Vector2(1, 0)),
            testPointInArea.ContainsPoint(square, new Vector2(1, 2)), testPointInArea.PointInPolygon(square, new(1, 1))));
        Assert.Equal([-67.5f, -22.5f, 22.5f, 67.5f], TestBuildingButton.Angles(4, 45));
        Assert.Equal([-45, 0, 45], TestBuildingButton.Angles(3, 45));
    }

    [Fact]
    public void No_hero_stands_too_often_in_a_bots_team()
    {
        var seeding = new SceneObject("seeding").Add<TestLoginUser>();
        AutoBattlerFormation Team(int heroes) => new() { units = [.. Enumerable.Range(0, heroes).Select(_ => new AutoBattlerUnit())] };
        var full = Team(60);
        Assert.True(seeding.createRandomHeroes(full));
        Assert.All(full.units.GroupBy(unit => unit.typeOfCategory), kind => Assert.Equal(4, kind.Count()));
        Assert.False(seeding.createRandomHeroes(Team(61)));
    }

    [Fact]
    public void The_older_match_interface_counts_as_it_did()
    {
        Assert.Equal((1, 1.6f), (testMainGUI.setGUISize(1280), testMainGUI.setGUISize(1281)));
        Assert.Equal((1, 0.25f), (testMainGUI.ShareOfLevel(12, 0), testMainGUI.ShareOfLevel(2, GameVars.INCLEVEL / 2f)));
        Assert.Equal((new(90, 45), new(-80, 102.5f)), testMainGUI.FrameAt(new(-500, 0, 500), 2));
    }

    [Fact]
    public void On_the_older_way_a_team_mates_hero_is_taken_and_an_enemys_is_not()
    {
        new Canvas("test").Put(new ClientGUIReference()).As(out var way);
        var other = GameVars.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
        way.updatePlayersList(
        [
            new() { heroType = GameVars.TypeOfHero.cop, gameTeam = GameVars.gameTeam },
            new() { heroType = GameVars.TypeOfHero.mimi, gameTeam = other }
        ]);
        Assert.Equal((false, true), (((Button)way.Find("cop")!).IsUsable, ((Button)way.Find("mimi")!).IsUsable));
        way.showJoinGamePanel();
        ClientNetworkManagerNew.Make().availableServers =
            [new(new(System.Net.IPAddress.Loopback, 7000), "Ann's room", false, 1, 10, (int)GameModeType.custom)];
        way.Below<JoinGamePanel>().Single().makeGUIserverList();
        Assert.Contains(way.Below<Button>(), room => room.Text == "Ann's room");

        var before = GameVars.customServer;
        way.showHackMode();
        Assert.Equal((!before, !before), (way.Find("custom server")!.IsActive, ((Toggle)way.Find("older custom server")!).IsOn));
        way.showHackMode();
        Assert.Equal((before, before), (GameVars.customServer, way.Find("custom server")!.IsActive));
    }

    [Fact]
    public void The_token_of_a_log_in_is_not_written_down()
    {
        List<string> notes = [];
        void Note(string note, string stack, LogKind kind) => notes.Add(note);
        Log.Written += Note;
        new SceneObject("requests").Add<PHPCommunicatorTest>().Callback("""{"player_data": {"userID": 7, "token": "open sesame"}}""");
        Log.Written -= Note;
        Assert.EndsWith("""{"player_data": {"userID": 7, "token": "..."}}""", Assert.Single(notes));
    }
}
