using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What shows developers how something looks, and what goes on in a bot.</summary>
public sealed class ShowcaseTests : InWorld
{
    static Script hand => new();

    static void Open(string scene)
    {
        Documents.Add();
        Scenes.Load(scene);
        World.Run(0.5);
    }

    [Fact]
    public void One_hero_after_the_other_stands_on_the_square_and_time_is_given_back()
    {
        Trials.Register();
        Scenes.Register("away", () => { });
        Open(GameVars.SCENE_SHOWCASE);
        hand.Click("amy_skin_1").Click("weapon 1").Press("time").Move(400, 0).Release().Finish();
        Assert.Single(World.Roots.SelectMany(root => root.Transform.Children), one => one.Object.Name == "hero");
        Assert.Equal(2, Clock.Scale);
        Open("away");
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Effects_are_counted_and_cleared()
    {
        Trials.Register();
        Scenes.Register("away", () => { });
        Open(GameVars.SCENE_TESTVFX);
        string Count() => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>()).First(label => label.Name == "count").Text;
        hand.Click("add 10").Click("add 1").Finish();
        Assert.Equal(("11 objects", true), (Count(), outputFPS.visible));
        hand.Click("clear").Finish();
        Assert.Equal("0 objects", Count());
        Open("away");
        Assert.False(outputFPS.visible);
    }

    [Fact]
    public void What_a_bot_is_busy_with_is_known_by_his_name()
    {
        TestMatch.OfBots();
        World.Run(2);
        Assert.All(GameVars.heroesList, bot => Assert.Equal($"{bot.Object.GetInChildren<BasicHeroBot>()!.CurrentState}",
            HeroStatsTemp.GetHeroState(bot.heroName)));
        Assert.Equal("none", HeroStatsTemp.GetHeroState("Nobody"));
    }

    [Fact]
    public void A_bots_states_are_written_with_their_ways()
    {
        var inner = new StateMachineBuilder<BotState>(new GenericSubMachine()).WithInitialState(BotState.Attack, new HeroState(null!)).Build();
        var machine = new HSM_HierarchicalStateMachine();
        new StateMachineBuilder<BotState>(machine).WithInitialState(BotState.Idle, new HeroState(null!)).AndSubmachine(inner, BotState.Push)
            .WithTransition((from, to) => new HSM_FunctionalTransition(from, to), BotState.Idle, BotState.Push).Build();
        StateMachineReport.Write(machine);
        Assert.Equal("Idle (State)\n\tRuckus.Game.HSM_FunctionalTransition\tPush\nPush (Submachine)\n\tAttack (State)\n\n",
            File.ReadAllText(Path.Join(Files.Logs, "states.txt")));
    }
}
