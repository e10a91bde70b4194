using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Who has no hero looks at others.</summary>
public sealed class WatchingTests : InWorld
{
    static HeroInfo? Watched => InGameUtils.GetInGameGUI()!.Below<GameInfo>().First().Watched;
    static Vector3 Target => GameManager.Instance!.mapFollow!.Transform.Position;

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
        foreach (var hero in GameVars.heroesList.FindAll(hero => !hero.dead))
        {
            var face = InGameUtils.GetInGameGUI()!.Below<TeamHeroIcon>().First(icon => icon.Hero == hero);
            Click(face.ToScreen(face.Area.Centre));
            Assert.Same(hero, Watched);
            World.Run(1.5);
            Assert.True(Vector3.Distance(hero.meshTransform.Position, Target) < 12, $"{hero.heroType}: {hero.meshTransform.Position}, {Target}");
        }

        // The same pull that lets a hero go moves the view.
        var before = Target;
        Click(new(300, 300), pull: new(200, 0));
        Assert.Null(Watched);
        Assert.True(Target.X < before.X - 0.5f, $"{before}, {Target}");
    }
}
