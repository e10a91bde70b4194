/*
 * Shows the levels and videos of the training and starts whichever the player picks. Refresh
 * rebuilds both lists from the account, so the state of a level or video is worked out anew and
 * not kept in the page. A click on a level goes through Choose, which explains a refusal or calls
 * Begin to load the scene; a click on a video goes through Watch, which opens the link and has it
 * paid. Begin is public, and can start a level without this page.
 */
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using Status = Ruckus.Game.TrainingProgressContainer.Status;

namespace Ruckus.Game;

/// <summary>All that teaches the game: three levels, and the videos that there are.</summary>
public sealed class TrainingPorgressPanel : HubPage
{
    /// <summary>
    /// Level n has its scene at index n - 1, here and in StatusOf, Choose and Begin. The length
    /// also sets how many levels Refresh shows.
    /// </summary>
    static readonly string[] scenes = [GameVars.SCENE_TRAININGLEVEL1, GameVars.SCENE_TRAININGLEVEL2, GameVars.SCENE_TRAININGLEVEL3];

    /// <summary>Videos, and how much of them is seen at once: two rows, and that there are more.</summary>
    const float wide = 450, tall = 76, gap = 14, mostSeen = 2.4f * (tall + gap);

    readonly Row levels;
    readonly Grid tutorialButtons;
    readonly Scroll videos;
    readonly Button slides;

    public TrainingPorgressPanel() : base("gameMode_training", Quarter.Contests, TownView.Hub) => Body.Children =
    [
        new Column
        {
            Dock = Dock.Centre, Gap = 24, Align = Align.Centre, Children =
            [
                new Row { Gap = 22 }.As(out levels),
                new Scroll
                {
                    Width = 2 * wide + 3 * gap, HasShade = false, // beside a last video that has no neighbour it would lie on the ground
                    Content = new Grid { Columns = 2, Gap = gap, Cell = new(wide, tall), Padding = (gap, 0, 0, gap) }.As(out tutorialButtons)
                }.As(out videos),
                new Button
                {
                    Name = "slides", Key = "training_slides", Style = Theme.Quiet, IsActive = false, Clicked = () => GuiOrganize.Open<TutorialPanel>()
                }.As(out slides),
            ],
        },
    ];

    [Page("Training")]
    static TrainingPorgressPanel Example()
    {
        // This writes into the shared account. With one level done, the second is playable and the
        // third comes next, provided that the scenes exist and the account isn't open to all.
        var account = AccountUserLoginData.Instance;
        (account.tutorialProgress, account.videoProgress, account.Record.tutorial_played) = (1, [1], [1]);
        account.videoJson = """{"videos":[{"url":"https://example.org/1","videoID":"1","available":true},{"url":"","videoID":"2","available":false}]}""";
        return Opened(new TrainingPorgressPanel());
    }

    static AccountUserLoginData? Account => AccountUserLoginData.IfAny;

    /// <summary>Without an account, or without the lessons, everything may be tried.</summary>
    static bool IsOpenToAll => Account is null or { offlineMode: true } or { tutorialSkipped: true } or { IsPlayerFinishedWithTutorial: true };

    static bool WasPlayed(int level) => Account?.Record.tutorial_played.Contains(level) is true;

    /// <summary>
    /// The order of the tests matters: a level whose scene isn't in the program is locked even if
    /// it was played, and a played one is done even where all are open. With one level done, level
    /// 2 is playable (2 &lt;= 1 + 1) and level 3 is next (3 == 1 + 2); with none done, level 3 is
    /// locked.
    /// </summary>
    static Status StatusOf(int level)
    {
        var done = Account?.tutorialProgress ?? 0;
        return !Scenes.Names.Contains(scenes[level - 1]) ? Status.Locked : WasPlayed(level) ? Status.Done
            : IsOpenToAll || level <= done + 1 ? Status.Playable : level == done + 2 ? Status.Next : Status.Locked;
    }

    /// <summary>
    /// Entries whose ID isn't a whole number above zero are dropped here. Unearned and Refresh
    /// parse the ID without a check and rely on that.
    /// </summary>
    static IEnumerable<TutorialVideoData> Videos =>
        TutorialVideoDataList.Read(Account?.videoJson ?? "").videos.Where(video => int.TryParse(video.videoID, out var id) && id > 0);

    /// <summary>In coins, for videos that the player hasn't seen.</summary>
    internal static int Unearned =>
        AccountUserLoginData.IsOffline ? 0 : EndVideo.Pays.Amount * Videos.Count(video => video.Page is not null && !Account!.VideoWatched(int.Parse(video.videoID)));

    protected override void Refresh()
    {
        levels.Children =
        [
            .. Enumerable.Range(1, scenes.Length).Select(level => new TrainingProgressContainer(level, StatusOf(level), by => Choose(level, by)))
        ];
        foreach (var (number, level) in levels.Children.Index())
            level.PopIn(number * 0.06f);
        // The button for the slides starts hidden and appears only when the server's answer names
        // a picture, so offline or without an address there is nothing to ask.
        if (!AccountUserLoginData.IsOffline && GameVars.BASE_URL != "")
            LookForSlides();
        tutorialButtons.Children =
        [
            .. Videos.Select(video => new TutorialStartButton(video, Account!.VideoWatched(int.Parse(video.videoID)), by => Watch(video, by))),
        ];
        videos.SetActive(tutorialButtons.Children.Count > 0);
        // Rounds up to whole rows of two: three videos need (3 + 1) / 2 = 2 rows, or 180. Five
        // would need 270 and are cut to 216, and the rest is scrolled to.
        videos.Height = Math.Min(mostSeen, (tutorialButtons.Children.Count + 1) / 2 * (tall + gap));
    }

    /// <summary>If there are any.</summary>
    void LookForSlides() => Http.Get(GameVars.BASE_URL + GameVars.TUTORIAL_INFO, done: call =>
    {
        // The page may have been destroyed before the answer comes.
        if (this != null)
            slides.SetActive(call.Status == PHPCommunicator.OK_CODE && call.Text.Contains("ImageUrl"));
    });

    /// <summary>
    /// A missing scene is tested first, because StatusOf calls it locked too, and the player would
    /// be told to finish an earlier level when that can't help.
    /// </summary>
    static void Choose(int level, Element by)
    {
        if (!Scenes.Names.Contains(scenes[level - 1]))
            GuiOrganize.ComingSoon(by);
        else if (StatusOf(level) is Status.Next or Status.Locked)
        {
            by.Refuse();
            // Names the level just before this one.
            Hints.Tell(by, "training_locked", level - 1);
        }
        else if (level == 1 && WasPlayed(level) && Account is { tutorialSkipped: false, tutorialProgress: 1 or 2 })
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("training_basic"), Localization.Localize("training_completed"), _ => { });
        else
            Begin(level);
    }

    /// <summary>A level is played on this machine alone.</summary>
    public static void Begin(int level)
    {
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Tutorial);
        // The reset comes before the settings below, so that it can't undo them, and the scene is
        // changed last, when they are in place.
        GameVars.resetData();
        GameVars.DEBUG = true;
        GameVars.spectateMode = false;
        GameVars.gameMode = GameModeType.training;
        SetEvent(TUTORIALSTARTLOADINGAME);
        // The level must be 1 to 3. Whether its scene exists isn't checked here; Choose does that
        // before it calls.
        Curtain.Change(scenes[level - 1]);
    }

    /// <summary>Opens a video beside the game, which doesn't learn how long the player looks. Each one pays once.</summary>
    static void Watch(TutorialVideoData video, TutorialStartButton by)
    {
        if (video.Page is not { } page)
        {
            GuiOrganize.ComingSoon(by);
            return;
        }
        // If the link wasn't opened, nothing is reported and nothing is paid.
        if (!LinkButton.Show(page.AbsoluteUri))
            return;
        SetEvent("TutorialVideo", [video.videoID, START]);
        SetEvent("TutorialVideo", [video.videoID, COMPLETE]);
        // Without an account, offline, or for a video already watched, the events above are still
        // sent, but no reward is asked for.
        if (Account is not { offlineMode: false } account || account.VideoWatched(by.TrainingID))
            return;
        // When this is called back, a Refresh may have replaced the button or the page may be
        // closed, so the gold flies only from a button that still exists and is seen.
        TutorialMainController.VideoConmpleted(by.TrainingID, () =>
        {
            if (by != null && by.IsSeen)
                by.AnimateGold();
        });
    }
}
