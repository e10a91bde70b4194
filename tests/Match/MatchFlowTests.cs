using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>From the title into the arena and back, by mouse and keys as a player goes.</summary>
public sealed class MatchFlowTests : InWorld
{
    public MatchFlowTests()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        Title.Register();
        Scenes.Load(Title.Name);
        World.Run(1);
    }

    /// <summary>Until all ways to play are there, and until the chosen one has been looked at.</summary>
    const float choice = 0.7f, leaving = 0.9f;

    static HeroInfo Me => GameManager.Instance!.playerHeroInfo!;

    /// <summary>Into the match: it is found after five seconds, and the player accepts; so do nine bots within nine.</summary>
    static void Play()
    {
        new Script().Click("play").Wait(choice).Click("casual").Wait(leaving).Wait(5.5f).Click("accept").Finish();
        Until(() => IsSeen("lock"));
        new Script().Wait(0.5f).Click("lock").Finish();
        Until(() => Scenes.Current == Arena3Lanes.Name);
    }

    static void Until(Func<bool> holds)
    {
        for (var waited = 0; !holds(); waited++)
        {
            Assert.InRange(waited, 0, 150);
            World.Run(0.1);
        }
    }

    static bool IsSeen(string name) =>
        World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>()).Any(button => button.Name == name && button.IsActiveInScene);

    static void Press(Key key)
    {
        Input.Press(key);
        World.Turn();
        Input.Release(key);
        World.Turn();
    }

    static void Land()
    {
        World.Run(8);
        Press(Key.Space);
        World.Run(2);
        Press(Key.Space);
        World.Run(3);
    }

    [Fact]
    public void Who_cancels_the_search_too_late_has_not_accepted_the_match()
    {
        new Script().Click("play").Wait(choice).Click("casual").Wait(leaving).Finish();
        Until(() => IsSeen("accept"));
        OnceTests.Press("accept", times: 1);
        Assert.True(IsSeen("decline"));
        new Script().Wait(0.5f).Click("accept").Finish();
        Assert.False(IsSeen("decline"));
    }

    [Fact]
    public void A_player_chooses_flies_fights_and_leaves()
    {
        new Script().Click("heroes").Wait(0.5f).Click("cop").Wait(0.2f).Click("choose").Wait(0.2f).Click("mimi").Wait(0.2f).Click("back").Wait(0.5f).Finish();
        Play();
        Assert.Equal(Arena3Lanes.Name, Scenes.Current);
        World.Run(8);
        Assert.Equal(GameVars.TypeOfHero.cop, Me.heroType);

        new Script().Click("glider").Finish();
        Press(Key.Space); // he was in a hurry, and doesn't want to land yet
        World.Run(2);
        Assert.True(Me.IsHeroOnGlider);
        new Script().Click("glider").Finish();
        World.Run(3);
        Assert.False(Me.IsHeroOnGlider);

        new Script().Click("raise Q").Finish();
        Assert.Equal(2, Me.weapons[1]!.weaponLevel);

        Press(Key.E);
        World.Run(0.5);
        Assert.False(Me.weapons[3]!.CanActivate());

        // The middle of the map is the middle of the town.
        var far = Me.meshTransform.Position.Length();
        new Script().MoveTo("minimap").Finish();
        new Script(Pointer.RightButton).Click("minimap").Finish();
        World.Run(3);
        Assert.InRange(Me.meshTransform.Position.Length(), 0, far - 8);

        new Script().Click("open menu").Wait(0.5f).Click("leave").Wait(0.5f).Click("yes").Finish();
        World.Run(0.5);
        Assert.Equal(Title.Name, Scenes.Current);
    }

    [Fact]
    public void The_practice_yard_can_be_left()
    {
        TestMatch.InYard(GameVars.TypeOfHero.cop, withPanels: true);
        World.Run(1);
        new Script().Click("open menu").Wait(0.5f).Click("leave").Wait(0.5f).Click("yes").Finish();
        World.Run(0.5);
        Assert.Equal(Title.Name, Scenes.Current);

        // Nobody has logged in, and all the town is open to him, whatever he has looked at before.
        new Script().Wait(1).Click("battle").Wait(1).Click("back").Wait(1).Click("play").Wait(1).Finish();
        Assert.True(IsSeen("casual"));
    }

    [Fact]
    public void Who_declines_or_lets_the_time_run_out_is_back_at_the_title()
    {
        Search();
        new Script().Wait(1).Click("cancel").Wait(0.2f).Finish();
        Search();
        new Script().Wait(5.5f).Click("decline").Wait(1).Finish();
        Search();
        World.Run(34);
        Assert.True(IsSeen("accept")); // all nine others have accepted by now, and still nothing begins
        World.Run(2);
        Assert.False(IsSeen("accept"));
        Assert.Equal(Title.Name, Scenes.Current);

        static void Search() => new Script().Click("play").Wait(choice).Click("casual").Wait(leaving).Finish();
    }

    /// <summary>The interface of a match gives units icons and layers; the war must not notice.</summary>
    [Fact]
    public void All_three_lanes_fight_while_the_player_only_watches()
    {
        Play();
        HashSet<Lane> fought = [];
        for (var second = 0; second < 75; second++)
        {
            World.Run(1);
            foreach (var wave in ArenaMap.minionsA.Concat(ArenaMap.minionsB))
                if (wave.GetMinions().Any(minion => minion.health < minion.maxHealth))
                    fought.Add(wave.lane);
        }
        Assert.Equal([Lane.Top, Lane.Mid, Lane.Bot], fought.Order());
    }

    /// <summary>The glider carries a beginner to the waves of an outer lane; the view stays on him, whatever Y was pressed for.</summary>
    [Fact]
    public void Who_only_watches_the_first_flight_lands_out_of_the_towers_reach()
    {
        SavedPreferences.CameraLocked = false;
        Play();
        World.Run(8);
        Press(Key.Space);
        Press(Key.Y);
        for (var second = 0; second < 18; second++)
        {
            World.Run(1);
            var subject = Camera.Main!.ToShare(Me.IsHeroOnGlider ? Me.hangGlider!.Transform.Position : Me.meshTransform.Position);
            Assert.True(subject is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 1 }, $"The hero is at {subject} after {second + 1} s.");
        }
        Assert.Equal(HeroInfo.GliderState.gone, Me.gliderState);
        Assert.NotEqual(Landing.UnderFire, LandingJudge.Judge(Me.meshTransform.Position, Me.gameTeam));
        Assert.Equal(Me.maxHealth, Me.health);
    }

    /// <summary>Whoever lands at the second one has to walk.</summary>
    [Fact]
    public void The_foremost_tower_that_stands_is_the_place_to_land()
    {
        Play();
        World.Run(8);
        var towers = ArenaMap.GetLaneManager(Me.gameTeam, Lane.Top)!.buildings;
        Assert.Equal((Landing.Good, Landing.TooEarly), (Judge(0), Judge(1)));
        towers[0].invulnerable = false;
        towers[0].hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        Assert.Equal(Landing.Good, Judge(1));

        Landing Judge(int tower) => LandingJudge.Judge(towers[tower].Transform.Position, Me.gameTeam);
    }

    [Fact]
    public void A_view_that_was_set_free_begins_on_the_hero_and_is_still_free()
    {
        SavedPreferences.CameraLocked = false;
        Play();
        World.Run(8);
        Assert.False(SavedPreferences.CameraLocked);
        Assert.False(MapFollow.Instance!.Follow);
        Assert.True(SeesMe());

        // A tap brings it back to him. Only the next one takes off.
        LookAway();
        Assert.False(Me.IsHeroOnGlider);
        Press(Key.Space);
        World.Run(2);
        Assert.True(Me.IsHeroOnGlider);

        // From the air the map shows where one could land.
        new Script().Press("minimap").Wait(0.5f).Finish();
        Assert.False(SeesMe());
        new Script().Release().Finish();
        World.Run(1);
        Assert.True(SeesMe());

        Press(Key.Space);
        World.Run(4);
        Assert.InRange(MapFollow.Instance.Transform.Position.Y, 0, 0.1f);
        LookAway();

        static void LookAway()
        {
            MapFollow.Instance!.LookAt(new(50, 0, 50));
            World.Run(0.1);
            Assert.False(SeesMe());
            Press(Key.Space);
            World.Run(0.5);
            Assert.Equal((true, false), (SeesMe(), MapFollow.Instance.Follow));
        }

        static bool SeesMe() => Camera.Main!.ToShare(Me.meshTransform.Position) is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 1 };
    }

    [Fact]
    public void Elixir_lifts_a_hero_up_again_from_where_he_stands()
    {
        Play();
        World.Run(8);
        Me.elixirManager!.SetElixirAmmount(90);
        Me.RequestBuyItem("paraglyder"); // he waits under his own
        Assert.Equal(90, Me.elixirManager.currentElixir);
        Press(Key.Space);
        World.Run(4);
        Press(Key.Space);
        World.Run(5);
        var place = Me.meshTransform.Position;
        Me.elixirManager.SetElixirAmmount(90);
        Me.RequestBuyItem("paraglyder");
        World.Run(0.5);
        Assert.True(Me.IsHeroOnGlider);
        Assert.InRange(Vector3.Distance(Me.meshTransform.Position with { Y = 0 }, place with { Y = 0 }), 2, 12);
        Press(Key.Space);
        World.Run(3);
        Assert.Equal((false, false, 10), (Me.IsHeroOnGlider, Me.IsSilenced, Me.elixirManager.currentElixir));
    }

    [Fact]
    public void A_free_camera_goes_where_the_player_pulls_it()
    {
        Play();
        World.Run(8);
        Press(Key.Y);
        World.Run(1);
        var before = MapFollow.Instance!.Transform.Position;
        var middle = (int)MouseButton.Middle;
        var at = Canvas.Window / 2;
        Input.Press(middle, at);
        for (var frame = 0; frame < 30; frame++)
        {
            World.Turn();
            Input.Move(0, at += new Vector2(10, 0));
        }
        Input.Release(middle, at);
        World.Turn();
        Assert.True(MapFollow.Instance.Transform.Position.X < before.X - 2);
        Press(Key.Y);
        World.Run(2);
        Assert.Equal(before.X, MapFollow.Instance.Transform.Position.X, 0.5f);
    }

    [Fact]
    public void Ten_matches_in_a_row_work_and_leave_nothing_behind()
    {
        const int lineUp = 1; // figures are kept once they have been seen, so the same heroes come each time
        List<(int Things, long Bytes)> left = [];
        Chance.Seed(lineUp);
        Play();
        for (var match = 1; match <= 10; match++)
        {
            Land();
            Assert.Equal(10, GameVars.heroesList.Count);
            Assert.Equal(match <= 3, GameVars.FAKE_CASUAL_MODE); // a new player's opponents are weak
            var walkedFrom = Me.meshTransform.Position;
            Me.moveToPosition(walkedFrom + new Vector3(4, 0, 4));
            World.Run(2);
            Assert.NotEqual(walkedFrom, Me.meshTransform.Position);

            var hall = ArenaMap.GetMainBase(match % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB)!;
            hall.invulnerable = false;
            hall.hit(1e9f, Me, default, 0, DamageType.True);
            World.Run(GameVars.GAMEOVER_TIME + GameVars.GAMEOVERANIMATION_TIME + 5);
            Assert.Equal(Title.Result, Scenes.Current);
            left.Add((World.FindAll<Transform>(alsoInactive: true).Count, GC.GetTotalMemory(forceFullCollection: true)));
            Chance.Seed(lineUp);
            World.Run(3);
            new Script().Click("continue").Finish();
            World.Run(2);
            Assert.Equal(Title.Name, Scenes.Current);
            Play();
        }
        Assert.Equal(left[1].Things, left[^1].Things);
        // Now and then something is seen for the first time, and kept. What leaks grows with each match.
        var grown = left.Zip(left.Skip(1), (before, after) => after.Bytes - before.Bytes).Order().ToList();
        Assert.InRange(grown[grown.Count / 2], long.MinValue, 50_000);
    }
}
