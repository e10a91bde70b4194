using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

// The lessons of the town, for players who don't want to be left alone: the way to the first match, and after each of the first ones one thing more.
partial class TutorialMainController
{
    static TutorialCityTaskManager? Lessons => World.Only<TutorialCityTaskManager>();

    internal static bool IsTeaching => Lessons != null;

    internal static bool IsWanted => GameVars.wTutorial
        && AccountUserLoginData.IfAny is
        {
            inicalized: true, offlineMode: false, Record.userID: > 0, finishedGames: 0, tutorialSkipped: false,
            IsPlayerFinishedWithTutorial: false
        };

    /// <summary>A single lesson, to try it: the town gives it in place of all others. Then it is called.</summary>
    public static (TutorialTask Lesson, Action Finished)? Alone { get; set; }

    /// <summary>The player's first hero, what he has brought home, and then one thing after the other.</summary>
    internal static IEnumerator<Wait> Teach()
    {
        foreach (var step in (Func<BasePanel?>[])
            [ExperiencePanel.OpenPanel, TutorialChooseHeroPanel.OpenTutorialChooseHero, ShowCards, BeginLessons, OpenBox])
        {
            do
            {
                yield return Wait.Until(() => !GuiOrganize.HasLeft); // somebody waits for his "Ready"
                var opened = step();
                yield return Wait.Until(() => !IsReporting && !IsTeaching && (opened == null || !opened.isDisplayed));
            }
            while (GuiOrganize.HasLeft); // called away from it: it comes again if it hasn't been answered
        }
    }

    static void Give(Action finished, params List<TutorialTask> tasks) =>
        new SceneObject("town lessons").Add(new TutorialCityTaskManager { _tutorialTasks = tasks, Finished = finished }).ActivateManager();

    internal static bool GiveAlone()
    {
        if (Alone is not var (lesson, finished))
            return false;
        Alone = null;
        Give(finished, lesson);
        return true;
    }

    /// <summary>What the first level has brought.</summary>
    static BasePanel? ShowCards()
    {
        if (Preferences.GetText(box) != "")
            Give(() => { }, new TutorialCardsWelcome(), new TutorialAnimationShowCards());
        return null;
    }

    /// <summary>The first match counts for those who have begun it without the last lesson.</summary>
    internal static void CountFirstMatch()
    {
        if (AccountUserLoginData.IfAny is { offlineMode: false, tutorialProgress: 1 or 2, tutorialSkipped: false, finishedGames: > 0 })
            Give(() => LevelCompleted(3, skipped: false), new StartFirstGame());
    }

    static BasePanel? BeginLessons()
    {
        if (IsWanted)
            SetTutorialProgressLevel(AccountUserLoginData.Instance.tutorialProgress);
        return null;
    }

    /// <summary>What comes next for a player who has done so many levels.</summary>
    public static void SetTutorialProgressLevel(int progress)
    {
        Log.Info($"SetTutorialProgressLevel  {progress}");
        if (!IsTutorialCompleted(progress))
            ActivateTaskManager(progress);
    }

    static void ActivateTaskManager(int progress)
    {
        Log.Info($"ActivateTaskManager, level = {progress}");
        SetEvent(TUTORIALSTAGE, [$"{progress + 1}", START]);
        SetProgressionEventStart($"{TUTORIALSTAGE}{progress + 1}");
        Give(() =>
        {
            LevelCompleted(progress + 1, skipped: false);
            SetTutorialProgressLevel(progress + 1);
        }, progress switch
        {
            0 => [new TrainingLevelOne()],
            1 => [new FirstItemEquip()],
            _ => [new TrainingLevelThree()],
        });
    }

    /// <summary>Each has to do with one thing of the town.</summary>
    static readonly Func<List<TutorialTask>>[] later =
    [
        () => [new FirstItemEquip(), new FirstItemUpgrade(), new SecondItemEquip()],
        () => [new BuildingUpgradeTask(), new TimeSaverBuildingUpgrade()],
        () => [new ClaimAchievement()],
    ];

    /// <summary>
    /// A newcomer who is home from the arena is shown one thing more, for each match one. What he has found by himself is passed over; who goes straight on
    /// to the next match is shown it another time, and so is who closes the game meanwhile.
    /// </summary>
    /// <returns>Whether there is a lesson.</returns>
    internal static bool TeachMore()
    {
        while (HasMore && !IsTeaching && !AdventureController.IsOnWayBack)
        {
            var with = Preferences.GetInt(Shown) + 1;
            Give(() => Preferences.SetInt(Shown, with), later[with - 1]());
        }
        return IsTeaching;
    }

    /// <summary>Something of the town is still to be shown to a newcomer.</summary>
    internal static bool HasMore => GameVars.wTutorial
        && AccountUserLoginData.IfAny is { offlineMode: false, tutorialSkipped: false, IsPlayerFinishedWithTutorial: true, arenaGames: < 10 } account
        && Preferences.GetInt(Shown) < Math.Min(account.arenaGames, later.Length);

    static string Shown => $"town_lessons {AccountUserLoginData.Instance.Record.userID}";

    /// <summary>The player finds his way alone. What the first lesson pays is his all the same.</summary>
    public static void SkipAll()
    {
        Lessons.OrNull()?.Object.Destroy();
        if (AccountUserLoginData.IfAny is not { } account)
        {
            GoHome();
            return;
        }
        account.tutorialSkipped = true;
        if (account.offlineMode)
        {
            GoHome();
            return;
        }
        var level = Math.Max(1, account.tutorialProgress);
        account.UpdateTutorialProgress(level);
        Report(level, skipped: true, GoHome);
    }

    /// <summary>From a level; in the town the player is there already.</summary>
    static void GoHome()
    {
        if (GuiOrganize.instance == null)
            WayToMatch.GoHome();
    }
}
