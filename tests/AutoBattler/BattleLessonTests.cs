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
        World.Run(4.2);
        Assert.Equal(0, Clock.Scale);
        new Script().Click("guide").Click("offer 0").Wait(2.2f).Click("guide").Finish();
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

    [Fact]
    public void The_result_is_left_with_Escape_too()
    {
        TestMatch.Prepare();
        BattleScene.Register();
        (GameVars.wUI, GameVars.wTutorial) = (true, false);
        Scenes.Register(WayToMatch.Home, () => { });
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(3.5);
        GameManager4AutoBattler.Instance!.showGameOver(GameVars.GameTeam.TeamB);
        World.Run(5);
        foreach (var scene in (string[])[BattleScene.Name, WayToMatch.Home]) // the first press only calls it
        {
            Input.Press(Key.Escape);
            World.Run(0.1);
            Input.Release(Key.Escape);
            World.Run(2);
            Assert.Equal(scene, Scenes.Current);
        }
    }

    /// <summary>On its tile, by the right button, or by Escape, which leaves the battle only with an empty hand.</summary>
    [Fact]
    public void A_power_that_is_put_back_isnt_used()
    {
        TestMatch.Prepare();
        BattleScene.Register();
        (GameVars.wUI, GameVars.wTutorial) = (true, false);
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(3.5);
        new Script().Click("offer 0").Wait(2).Finish();
        var power = GameManager4AutoBattler.Instance!.actorsDistribution.Powers.First(one => one.IsPowerActive);
        var (tile, uses) = ($"power {power.Type}", power.Capacity);
        new Script().Click(tile).Wait(1).Click(tile).Wait(1).Finish(); // by a press it is taken up as well
        new Script().Press(tile).Move(400, 200).MoveTo(tile).Release().Wait(1)
            .Press(tile).Move(400, 200).Then(() => Input.Press((int)MouseButton.Right, Input.Pointer)).Release().Finish();
        Input.Release((int)MouseButton.Right, Input.Pointer);
        new Script().Wait(1).Press(tile).Move(400, 200).Then(() => Input.Press(Key.Escape)).Wait(0.1f).Then(() => Input.Release(Key.Escape)).Release().Wait(1).Finish();
        Assert.Equal(uses, power.Capacity);
        new Script().Wait(1).Press(tile).Move(400, 200).Release().Wait(1).Finish();
        Assert.Equal(uses - 1, power.Capacity);

        // Heroes go in by a press, so a power may as well: the second one puts it down.
        var other = GameManager4AutoBattler.Instance.actorsDistribution.Powers.First(one => one.IsPowerActive);
        new Script().Click($"power {other.Type}").Wait(0.5f).Move(400, 200).Then(() => Input.Press(0, Input.Pointer)).Release().Wait(1).Finish();
        Assert.False(other.IsPowerActive);
    }

    /// <summary>While the next lesson waits for its moment, nobody loses the battle because he waits as well.</summary>
    [Fact]
    public void Whoever_lets_his_elixir_lie_hears_of_it_again()
    {
        TestMatch.Prepare();
        BattleScene.Register();
        (GameVars.wUI, GameVars.wTutorial) = (true, true);
        foreach (var known in (string[])["InGameTutorial1DragFirstUnit", "InGameTutorial2DragSpecificNextUnit", "InGameTutorial3DragPlant"])
            PrefManager.SetActionFlag(known, true);
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(3.5);
        new Script().Click("offer 0").Finish();
        World.Run(2);
        var roster = GameManager4AutoBattler.Instance!.actorsDistribution;
        foreach (var actor in roster.GetAllActors)
            actor.health = actor.maxHealth = 1e6f; // no other wave comes
        for (var time = 1; time <= 2; time++)
        {
            World.Run(5);
            Assert.False(Is("guide"));
            World.Run(9);
            Assert.True(Is("guide"));
            new Script().Click("guide").Wait(0.3f).Finish();
            Assert.Equal(0, Clock.Scale);
            new Script().Click(Pointer!.Target.Name).Wait(0.3f).Finish();
            Assert.Equal((1, time + 1), (Clock.Scale, roster.GetAllActors.Count(actor => actor.IsHero())));
        }
        for (var wait = 0; wait < 200 && !Is("guide"); wait++)
            World.Run(0.1);
        Assert.Equal((true, 1), (Is("guide"), Clock.Scale)); // he has just come, and the battle goes on meanwhile
        GameManager4AutoBattler.Instance.showGameOver(GameVars.GameTeam.TeamA);
        World.Run(0.1);
        Assert.False(Is("guide"));
    }

    static GuidePointer? Pointer => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<GuidePointer>()).FirstOrDefault(pointer =>
        !pointer.IsDestroyed);

    static bool Is(string element) => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Element>())
        .Any(one => one.Name == element && one.IsActiveInScene);

    /// <param name="pulls">As the glove shows it. By two presses it goes as well.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void Every_lesson_ends_also_for_players_who_press_everything_else_first(bool pulls)
    {
        TestMatch.Prepare();
        BattleScene.Register();
        (GameVars.wUI, GameVars.wTutorial) = (true, true);
        var account = AccountUserLoginData.Instance;
        account.offlineMode = true;
        account.AutoBattlerFormationA = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        account.formationSchedule = new()
        {
            delay = 1, units = [.. Enumerable.Range(0, 3).Select(wave => new ScheduleUnit
            {
                typeOfActor = GameVars.TypeOfActor.minion, typeOfCategory = GameVars.TypeOfCategory.minion1, level = 1, quantity = wave == 0 ? 1 : 40,
                    wave = wave,
            })],
        };
        GameVars.autoBattlerConfiguration = new() { elixir_prices = new() { start = 2000 } };
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(3.5);
        var battle = GameManager4AutoBattler.Instance!;
        HashSet<string> taught = [];
        for (var second = 0; second < 60 && taught.Count < 4; second++)
        {
            if (Is("guide"))
                new Script().Click("guide").Wait(0.3f).Finish();
            if (Pointer is { } pointer)
            {
                var right = pointer.Target.Name;
                foreach (var other in (string[])["offer 3", "plant", "level butcher", "offer 0"])
                    if (other != right && Is(other))
                        new Script().Click(other).Finish();
                Assert.Same(pointer, Pointer);
                Assert.Equal(0, Clock.Scale);
                if (pulls)
                    new Script().Press(right).Move(640, 360).Release().Wait(0.3f).Finish();
                if (Pointer == pointer) // not pulled, but pressed
                    new Script().Click(right).Wait(0.3f).Finish();
                if (Pointer == pointer && !pulls)
                    new Script().Move(640, 360).Then(() => Input.Press(0, Input.Pointer)).Release().Wait(0.3f).Finish();
                Assert.NotSame(pointer, Pointer);
                taught.Add(right.Split(' ')[0]);
            }
            // Plants and powers each wait for a wave that comes when their turn has come.
            foreach (var actor in battle.actorsDistribution.GetAllActors.ToArray())
                if (actor.gameTeam == GameVars.GameTeam.TeamB && battle.formationScheduler.currentWave < taught.Count - 1)
                    actor.hit(1e9f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
                else
                    actor.health = actor.maxHealth = 1e6f;
            if (Clock.Scale > 0 && taught.Count == 1)
                battle.actorSpawnManager.Place(battle.actorSpawnManager.Offers[0], default);
            World.Run(1);
        }
        Assert.Equal(["level", "offer", "plant", "power"], taught.Order());
        Assert.Equal(1, Clock.Scale);
    }
}
