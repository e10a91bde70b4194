using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The first battle of somebody new.</summary>
public sealed class BattleLessonTests : InWorld
{
    [Fact]
    public void The_battle_waits_for_four_heroes_and_then_goes_on()
    {
        TestMatch.Prepare();
        BattleScene.Register();
        (GameVars.wUI, GameVars.wTutorial) = (true, true);
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(3.5);
        Assert.Equal(0, Clock.Scale);
        new Script().Click("guide").Click("offer 0").Wait(1.5f).Click("guide").Finish();
        for (var more = 0; more < 3; more++)
        {
            Assert.Equal(0, Clock.Scale);
            new Script().Click("offer 0").Wait(0.3f).Finish();
        }
        Assert.Equal(1, Clock.Scale);
        Assert.Equal(4, GameManager4AutoBattler.Instance!.actorsDistribution.GetAllActors.Count(actor => actor.IsHero()));
    }

    [Fact]
    public void Whoever_leaves_in_a_lesson_takes_his_time_along()
    {
        TestMatch.Prepare();
        BattleScene.Register();
        (GameVars.wUI, GameVars.wTutorial) = (true, true);
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(3.5);
        Scenes.Register("home", () => { });
        Scenes.Load("home");
        World.Run(0.1);
        Assert.Equal(1, Clock.Scale);
    }
}
