using System.Net;
using System.Net.Sockets;
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class LevelTests : InWorld
{
    static TutorialTaskManager Lessons => TutorialTaskManager.Instance!;

    /// <summary>A pupil who does what he is told, and the seconds that each lesson has taken him.</summary>
    static IReadOnlyDictionary<Type, double> Play(string level, int seconds, bool isNaughty = false)
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        LevelTwo.Register();
        LevelThree.Register();
        LessonBook.Register();
        Scenes.Load(level);
        World.Run(1);
        var pupil = World.Find<Pupil>() ?? new SceneObject("pupil").Add<Pupil>();
        pupil.IsNaughty = isNaughty;
        if (Lessons.Current is { } lesson && CanWarn(lesson.GetType()))
            StayBack(pupil);
        var locked = Locked().ToDictionary(slot => slot, _ => ""); // and by which lesson
        for (var second = 0; second < seconds && Lessons.Current is not null; second++)
        {
            World.Run(1);
            locked = Locked().ToDictionary(slot => slot, slot => locked.GetValueOrDefault(slot, $"{Lessons.Current?.GetType().Name}"));
        }
        Assert.True(Lessons.Current is null, $"The level isn't over after {seconds} seconds: the pupil is still at {Lessons.Current}. So many seconds took {string.Join(", ", pupil.Lasted.Select(one => $"{one.Key.Name} {one.Value:0}"))}");
        Assert.True(UITutorialControl.instance!.Completed.IsActive);
        Assert.False(GameManager.Instance!.GetInGameGUI!.IsActive); // its menu would lead away without the reward
        Found.Nothing(locked.Where(one => one.Value != "").Select(one => $"{one.Value} has locked ability {one.Key}, and nobody gives it back: it does so itself, in MissionComplete"));
        return pupil.Lasted;
    }

    static bool CanWarn(Type lesson)
    {
        var code = Instruction.Of(lesson).ToList();
        return Enumerable.Range(2, code.Count - 2).Any(at => code[at].Calls(nameof(UITutorialControl.ShowMissionTip)) && code[at - 2].Code.Name == "ldc.i4.1"
            || code[at].Calls("ShowTip") && code[at - 1].Code.Name == "ldc.i4.1");
    }

    /// <summary>He only reads what there is to do, and his minions go on without him.</summary>
    static void StayBack(Pupil pupil)
    {
        pupil.IsOn = false;
        World.FindAll<MinionCreation>().FindAll(gate => gate.gameTeam == GameVars.gameTeam).ForEach(gate => gate.SendWave());
        for (var second = 0; second < 40; second++)
        {
            if (UITutorialControl.instance!.IsReading)
                UITutorialControl.instance.PressAnywhere();
            World.Run(1);
            Assert.False(UITutorialControl.instance.Below<UIMissionTip>().Single().Below<Label>().Any(label => label is { Text: "!", IsActiveInScene: true }),
                $"{Lessons.Current} warns the hero, who has stayed where he was: his minions alone have gone on. It has to ask whether he himself is in danger");
        }
        pupil.IsOn = true;
    }

    static IEnumerable<int> Locked() => new[] { 1, 2 }.Where(slot => GameManager.Instance!.playerHeroInfo!.weapons[slot]!.PermanentDisable);

    [Fact]
    public void The_first_level_takes_less_than_four_minutes() => Assert.Equal(11, Play("level_1", 240).Count);

    [Fact]
    public void The_second_level_can_be_finished() => Assert.Equal(18, Play("level_2", 600).Count);

    [Theory]
    [InlineData("level_1")]
    [InlineData("level_2")]
    public void Who_does_everything_wrong_gets_there_too(string level) => Play(level, 1500, isNaughty: true);

    public static TheoryData<string> Alone => [.. LessonBook.Names];

    [Theory, MemberData(nameof(Alone))]
    public void Each_lesson_can_be_given_alone(string lesson)
    {
        Play(LessonBook.SceneOf(lesson), 240);
        Input.Press(Key.Escape);
        World.Run(0.1);
        Input.Release(Key.Escape);
        World.Run(0.1);
        Assert.Equal(LessonBook.Menu, Scenes.Current);
    }

    /// <summary>It is a match: it ends with a town hall, but it brings nothing, and nothing lies over the way on.</summary>
    [Fact]
    public void The_third_level_ends_as_matches_do()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelThree.Register();
        GameManager.OnOutcome += GameOverTransitionScreen.Show;
        Scenes.Load(LevelThree.Name);
        World.Run(8);
        Assert.False(UITutorialControl.BlockRaycast);
        Assert.Equal(900, GameManager.Instance!.playerHeroInfo!.Armor.Value); // he can be learned with from the beginning
        ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!.invulnerable = false;
        ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!.hit(1_000_000, GameManager.Instance!.playerHeroInfo, EffectTypes.Type.shotStrike, 0, DamageType.True);
        World.Run(30);
        Assert.Null(Lessons.Current);
        Assert.True(UITutorialControl.instance!.Completed.IsActive);
        Assert.Null(MatchRewards.Last);
        Assert.False(GameOverTransitionScreen.IsShown);
        GameManager.OnOutcome -= GameOverTransitionScreen.Show;
    }

    /// <summary>In a film there are no buttons, and the lesson holds back all presses; the way out stays.</summary>
    [Fact]
    public void A_film_stops_the_hero_but_not_the_menu()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelThree.Register();
        Scenes.Load(LevelThree.Name);
        World.Run(2);
        var match = GameManager.Instance!.GetInGameGUI!;
        Assert.True(UITutorialControl.BlockRaycast && match.Alpha == 0);
        var (hero, stands) = (GameManager.Instance.playerHeroInfo!, GameManager.Instance.playerHeroInfo!.meshTransform.Position);
        Input.Press(Key.Left);
        World.Run(0.3f);
        Input.Release(Key.Left);
        Assert.Equal(stands, hero.meshTransform.Position);
        Input.Press(Key.Escape);
        World.Run(0.1f);
        Input.Release(Key.Escape);
        World.Run(0.6f);
        Assert.Equal(1, match.Alpha);
        Assert.NotNull(Pointers.Top(Canvas.Window / 2)!.Above<MatchMenu>());
    }

    /// <summary>Also when the window changes while he speaks; and nothing is said by somebody who has left.</summary>
    [Fact]
    public void A_balloon_stays_with_its_speaker()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        Scenes.Load(LevelOne.Name);
        World.Run(2);
        var (mayor, balloon) = (TutorialMayor.Instance!, UITutorialControl.instance!.Conversation);
        foreach (var window in new Vector2[] { new(800, 600), new(2560, 1080), new(1280, 720) })
        {
            Canvas.Window = window;
            World.Run(0.1f);
            var (paper, speaker) = (balloon.Area, balloon.FromScreen(Camera.Main!.ToScreen(mayor.InfoPoint.Position)));
            var away = Vector2.Distance(speaker, Vector2.Clamp(speaker, paper.Min, paper.Max));
            Assert.True(balloon.IsActive && away is > 1 and < 60, $"{window}: {paper}, {speaker}");
        }
        balloon.DisableConversationBox();
        mayor.Hide();
        balloon.Repeat();
        Assert.False(balloon.IsActive);
        mayor.Object.SetActive(true);
        balloon.Repeat();
        Assert.True(balloon.IsActive);
    }

    /// <summary>Who strikes a mole steps to and fro before it. What is said there stays, and is no new task when he comes back.</summary>
    [Fact]
    public void A_place_explains_itself_once_for_each_visit()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelThree.Register();
        Scenes.Load(LevelThree.Name);
        World.Run(2);
        var (hero, mole) = (GameManager.Instance!.playerHeroInfo!, new SceneObject("mole").Transform);
        var bomb = ArenaMap.Singleton!.detonationManager!.GetBombers().Item1.Activator;
        bomb.Initialize(mole);
        World.FindAll<InfoPoint>()[0].Follow(bomb);
        var tip = UITutorialControl.instance!.Below<UIMissionTip>().Single();
        string At(float away)
        {
            mole.Position = hero.meshTransform.Position + new Vector3(away, 0, 0);
            World.Run(0.1f);
            return tip.IsActive ? tip.Below<Label>().First().Text : "";
        }
        Assert.Equal(["", "1", "1", "", "1"], new[] { At(8), At(6), At(8), At(12), At(6) });
        tip.Tick();
        World.Run(1);
        Assert.Equal(["", "2"], new[] { At(12), At(6) });
    }

    /// <summary>Many find the menu in their first lesson.</summary>
    [Fact]
    public void What_there_is_to_do_stands_there_in_the_language_that_is_chosen_now()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        Scenes.Load(LevelOne.Name);
        World.Run(2);
        Localization.currentLanguage = "German";
        World.Run(0.1f);
        var seen = UITutorialControl.instance!.Below<Label>().Where(label => label.IsSeen).Select(label => label.Text).ToList();
        Localization.currentLanguage = "English";
        Assert.Contains("Geh in den Ring", seen);
        Assert.Contains(seen, text => text.Contains("Oma"));
    }

    /// <summary>They take up to half a minute to be given up. What they haven't heard they hear in the town.</summary>
    [Fact]
    public void Silent_services_hold_up_nobody_who_goes_home()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        TestMatch.Prepare();
        GameVars.wUI = true;
        LevelOne.Register();
        Scenes.Register(WayToMatch.Home, () => { });
        Scenes.Load(LevelOne.Name);
        World.Run(2);
        GameVars.BASE_URL = $"http://{silent.LocalEndpoint}/";
        AccountUserLoginData.Instance.offlineMode = false;
        while (Lessons.Current is not null)
            Lessons.ShowNextTask();
        World.Run(1);
        new Script().Click("continue").Finish();
        World.Run(5);
        Assert.Equal(WayToMatch.Home, Scenes.Current);
    }
}
