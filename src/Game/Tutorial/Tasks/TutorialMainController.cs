using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// How far the player has come with the lessons: 0 to 3, which the services keep. A finished level is reported, and the first one
/// brings the player's first cards.
/// </summary>
public static partial class TutorialMainController
{
    /// <summary>A level; below 0 if it was skipped, and 10 more if it was a training match.</summary>
    const string unsent = "lesson_to_report";
    const int played = 10;

    /// <summary>What a level has brought and nobody has opened yet, also if the game was closed meanwhile.</summary>
    const string box = "lesson_box";

    /// <summary>The last report that is on its way. Answers to earlier ones say nothing about it.</summary>
    static object? report;

    internal static bool IsReporting => report is not null;

    /// <summary>All three levels are done.</summary>
    public static bool IsTutorialCompleted(int level) => level > 2;

    /// <summary>A training match has been played to its end. Progress may be ahead of that: the town's lessons count too.</summary>
    /// <param name="then">When the services have answered, or can't.</param>
    public static void LevelPlayed(int level, Action then)
    {
        var isNew = AccountUserLoginData.IfAny is { } account && !account.Record.tutorial_played.Contains(level);
        if (isNew)
            AccountUserLoginData.Instance.Record.tutorial_played = [.. AccountUserLoginData.Instance.Record.tutorial_played, level];
        LevelCompleted(level, skipped: false, isNew, then);
    }

    /// <param name="then">The way home, if nothing else is said.</param>
    public static void LevelCompleted(int level, bool skipped, bool hasPlayed = false, Action? then = null)
    {
        then ??= GoHome;
        Log.Info($"player_id {GameVars.playerID} , level completed {level}");
        if (AccountUserLoginData.IfAny is not { offlineMode: false } account)
        {
            then();
            return;
        }
        var before = account.tutorialProgress;
        if (before < level)
        {
            account.UpdateTutorialProgress(level);
            ZQK.AnalyticsManager.SetEvent("TutorialStage", [$"{level}", "Complete"]);
        }
        if (level is < 1 or > 3 || level == 1 && before > 1 && !hasPlayed)
        {
            then();
            return;
        }
        Report(level, skipped, then, hasPlayed);
    }

    /// <summary>What couldn't be sent then is sent now.</summary>
    public static void ReportAgain()
    {
        report = null; // whoever asked before has left
        if (Preferences.GetInt(unsent) is not 0 and var level && AccountUserLoginData.IfAny is { offlineMode: false } account)
        {
            account.tutorialSkipped |= level < 0;
            var done = Math.Abs(level) % played;
            if (account.tutorialProgress < done) // the record was written before this is heard
                account.UpdateTutorialProgress(done);
            if (level > played && !account.Record.tutorial_played.Contains(done))
                account.Record.tutorial_played = [.. account.Record.tutorial_played, done];
            Report(done, skipped: level < 0, () => { }, hasPlayed: level > played);
        }
    }

    /// <param name="then">With the answer, but nobody is held up for long by silent services: the town asks again.</param>
    static void Report(int level, bool skipped, Action then, bool hasPlayed = false)
    {
        const float patience = 3;
        Preferences.SetInt(unsent, skipped ? -level : hasPlayed ? level + played : level);
        var own = report = new();
        var ask = new EndLesson { userID = GameVars.playerID, tutorialProgress = level, tutorialSkip = skipped, tutorialPlayed = hasPlayed };
        PHPCommunicator.Send(ask, reply =>
        {
            Answered();
            Preferences.SetInt(unsent, 0);
            if (reply.player_rewards is { Count: > 0 } rewards)
                Preferences.SetText(box, new Json { ["items"] = rewards[0][nameof(MatchReward.deck_info)]["cards_list"] }.ToString());
            GoOn();
        }, (error, _) =>
        {
            Answered();
            Log.Warning($"ERROR RESPONSE: {error}");
            GoOn();
        });
        AccountUserLoginData.Instance.Transform.After(patience, GoOn);

        void GoOn()
        {
            var next = then;
            then = () => { };
            next();
        }

        void Answered()
        {
            if (report == own)
                report = null;
        }
    }

    /// <summary>What lies in the box that he hasn't opened yet. The account has it already.</summary>
    internal static int Untaken(UICoinHandler.CurrencyType type) =>
        Preferences.GetText(box) is not { Length: > 0 } contents ? 0 : Prize.ReadAll(contents).Where(prize => prize.Currency == type).Sum(prize => prize.Count);

    /// <summary>Back in the town, the player opens what the mayor has put by for him.</summary>
    public static BasePanel? OpenBox()
    {
        var contents = Preferences.GetText(box);
        if (contents == "")
            return null;
        Preferences.SetText(box, "");
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.TUTORIALDRAWCARDSSTART);
        var panel = BoxOpenPanel.Open(contents, CardsParamsCalculator.DeckType.tutorial1Deck);
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.TUTORIALDRAWCARDSLOADED);
        return panel;
    }

    /// <summary>Counts as watched from now on, whatever the services say; the reward is theirs.</summary>
    public static void VideoConmpleted(int video, Action then)
    {
        AccountUserLoginData.Instance.SetVideoWatched(video);
        PHPCommunicator.Send(new EndVideo { tutorialProgress = video }, _ => then(), (error, _) => Log.Warning($"ERROR VIDEO {error}"));
    }
}
