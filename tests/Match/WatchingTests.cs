using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Without a hero of his own a player looks at others.</summary>
public sealed class WatchingTests : InWorld
{
    static HeroInfo? Watched => InGameUtils.GetInGameGUI()!.Below<GameInfo>().First().Watched;
    static Vector3 Target => GameManager.Instance!.mapFollow!.Transform.Position;

    /// <summary>No unit stands there just now.</summary>
    static bool IsBare(Vector2 pixel)
    {
        var (from, way) = Camera.Main!.ScreenRay(pixel);
        return Touch.Ray(from, way, 70, Layers.Mask("ground", "nonwalkable", "TeamA", "TeamB"), out var hit) && hit.Collider.Object.Tag != Tags.ACTOR;
    }

    static void Click(Vector2 at, Vector2 pull = default)
    {
        Input.Move(0, at);
        Input.Press(0, at);
        World.Turn();
        for (var i = 1; i <= 5; i++)
        {
            Input.Move(0, at + pull * i / 5);
            World.Turn();
        }
        Input.Release(0, at + pull);
        World.Turn();
    }

    [Fact]
    public void A_face_picks_whom_to_watch_and_the_ground_frees_the_view()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.FillWithBots();
        Scenes.Load(Arena3Lanes.Name);
        World.Run(12);
        Assert.NotNull(Watched);
        foreach (var hero in GameVars.heroesList.Take(3).ToArray())
        {
            var face = InGameUtils.GetInGameGUI()!.Below<TeamHeroIcon>().First(icon => icon.Hero == hero);
            Click(face.ToScreen(face.Area.Centre));
            Assert.Same(hero, Watched);
            Input.Press(Key.Tab);
            World.Run(0.1);
            var marked = Assert.Single(InGameUtils.GetInGameGUI()!.Below<PlayerStats>(), line => line.Back is { EdgeWidth: > 0 });
            Assert.Contains(hero.objectName, marked.Below<Label>().Select(label => label.Text));
            Input.Release(Key.Tab);
            World.Run(1.5);
            Assert.True(Vector3.Distance(hero.meshTransform.Position, Target) < 12, $"Who presses {hero.heroType}'s face looks at {Target}, and he is at {hero.meshTransform.Position}");
        }

        // The same pull that lets a hero go moves the view.
        var before = Target;
        Click(Enumerable.Range(0, 12).Select(at => new Vector2(300 + 50 * at, 300)).First(IsBare), pull: new(200, 0));
        Assert.Null(Watched);
        Assert.True(Target.X < before.X - 0.5f, $"Who pulls the ground to the right looked at {before}, and now at {Target}");

        // A key that looks at the hero finds nobody, and the view is as free as before.
        Input.Press(Key.Space);
        World.Turn();
        Input.Release(Key.Space);
        World.Turn();
        Assert.False(MapFollow.Instance!.Follow);

        // The map leads anywhere, and who watches a hero is back with him when he lets it go.
        new Script().Click("minimap").Finish();
        World.Run(1);
        Assert.InRange(Target.Length(), 0, 3);
        var first = InGameUtils.GetInGameGUI()!.Below<TeamHeroIcon>().First();
        Click(first.ToScreen(first.Area.Centre));
        World.Run(1);
        new Script().Press("minimap").Wait(0.2f).Finish();
        Assert.InRange(Target.Length(), 0, 3);
        new Script().Release().Finish();
        World.Run(2);
        Assert.InRange(Vector3.Distance(first.Hero!.meshTransform.Position, Target), 0, 12);
    }

    [Fact]
    public void Whoever_lets_a_bot_play_has_its_result_and_not_that_of_whom_he_looks_at()
    {
        TestMatch.OfBots();
        World.Run(12);
        World.Only<Spectator>()!.SelectHero(GameVars.heroesList.First(hero => hero.gameTeam == GameVars.GameTeam.TeamB));
        GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB);
        Assert.Equal((GameVars.GameTeam.TeamA, GameVars.playersList[0].playerID), (GameVars.gameTeam, GameVars.playerID));
    }

    [Fact]
    public void A_face_that_is_pressed_while_the_hall_falls_changes_no_result()
    {
        TestMatch.OfBots();
        World.Run(12);
        GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB);
        World.Run(1);
        World.Only<Spectator>()!.SelectHero(GameVars.heroesList.First(hero => hero.gameTeam == GameVars.GameTeam.TeamB && !hero.dead));
        Assert.Equal((GameVars.GameTeam.TeamA, GameVars.playersList[0].playerID), (GameVars.gameTeam, GameVars.playerID));
        World.Only<Spectator>()!.DeselectHero();
        Assert.Equal(GameVars.GameTeam.TeamA, GameVars.gameTeam);
    }

    /// <summary>In a match of two that isn't rare.</summary>
    [Fact]
    public void Who_has_seen_the_last_one_fall_looks_at_whoever_rises_first()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.AddBot(GameVars.TypeOfHero.cop, GameVars.GameTeam.TeamB);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(12);
        Assert.NotNull(Watched);
        foreach (var hero in GameVars.heroesList)
        {
            hero.Owed.ReturnAll();
            hero.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        }
        World.Run(1);
        Assert.Null(Watched);
        World.Run(15);
        Assert.False(Watched!.dead);
    }
}
