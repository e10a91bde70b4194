using Ruckus.Engine;
using static Ruckus.Game.ZQK;

namespace Ruckus.Game;

/// <summary>After a match: what it has brought, beside the team on the square. Waits until that is known, then each thing comes by itself.</summary>
public sealed class GameOver_UI : Element
{
    const float edge = 16, fadeTime = 0.4f;
    const int lastOfTutorial = 9;

    readonly MatchResult result;
    GameOverInfo? gameOverInfo;
    bool isLeaving;

    public GameOver_UI(MatchResult result)
    {
        this.result = result;
        Dock = Dock.Fill;
        Add<Waiting>();
    }

    [Page] static GameOver_UI Example() => Full(new(IsWon: true, 754, 3, 1) { Decision = MatchDecision.Of(true, (3, 1), (21, 17), 0.22f) },
        """{"is_mvp":true,"soft_sum":240,"league_points":24,"deck_info":{"deck_type":"battle3Deck","cards_won":3},"reward_list":[{"reward_id":"towers","reward_level":3,"reward_count":4},{"reward_id":"bombs","reward_level":1,"reward_count":1},{"reward_id":"rescues","reward_level":2,"reward_count":2}],"story":{"hero":"butcher","won":3,"level":4,"quantity":2,"requiredCards":5}}""");
    [Page("Game over_UI lost")] static GameOver_UI Lost() => Full(new(IsWon: false, 754, 0, 3) { Decision = MatchDecision.Of(false, (0, 3), (12, 20), 1) },
        """{"soft_sum":15,"league_points":-8,"deck_info":{"deck_type":"battle1Deck","cards_won":1},"reward_list":[{"reward_id":"camps","reward_level":1,"reward_count":8}]}""");

    [Page("Game over_UI idle")] static GameOver_UI Idle() => Full(new(IsWon: false, 754, 0, 3) { Decision = MatchDecision.Of(false, (0, 3), (12, 20), 1) },
        """{"league_points":-8,"stood_by":true}""");

    static GameOver_UI Full(MatchResult result, string info)
    {
        AccountUserLoginData.Instance.account_level = 4;
        var screen = new GameOver_UI(result);
        screen.SetGameOverScreen(new(info, GameVars.playerID, -2));
        return screen;
    }

    /// <summary>The player has been the best of the match.</summary>
    public Action? IsBest { get; init; }

    /// <summary>Where the cards are drawn that the match has brought.</summary>
    public IBoxPlace? Place { get; init; }

    /// <summary>Nothing is said when the match ended with an error: then the way leads home.</summary>
    void ShowGameOverAnimations()
    {
        GameOverTransitionScreen.Open();
        if (result.IsWon)
            DailyTaskManager.RegisterTask(GameVars.playerID, DailyTaskManager.TaskType.WinGame);
        if (AccountUserLoginData.IfAny?.Record.totalGames == lastOfTutorial)
            AnalyticsManager.SetTutorialComplete(AnalyticsManager.TUTORIALCOMPLETED);
        var info = AccountUserLoginData.IsOffline ? WithoutServices(MatchRewards.Last ?? new("", 0, 0))
            : MatchRewards.IsAwaited ? new("", 0, 0) // it won't be told any more
            : MatchRewards.Last;
        Transform.After(fadeTime, () =>
        {
            if (info is null)
                WayToMatch.GoHome();
            else
                SetGameOverScreen(info);
        });
    }

    /// <summary>What can't be earned without an account is there to look at; the deeds are real.</summary>
    static GameOverInfo WithoutServices(GameOverInfo told) => new(Resources.Text("gameOverInfoOffline") ?? "", told.mvpID, told.mvp2ID)
    {
        isMVP = told.isMVP, rewardList = told.rewardList,
    };

    void SetGameOverScreen(GameOverInfo info)
    {
        gameOverInfo = info;
        var account = AccountUserLoginData.IfAny;
        var wallet = new Wallet(("soft", account?.Soft ?? 0, null)) { Dock = Dock.TopRight, Position = new(-edge, -14) };
        Children =
        [
            // A face is painted when it is first shown, which takes a moment. The table has all of them.
            .. Statistics.Instance.playerStats.Select(row => new Image(VictoryStatsPlayerTemplate.PictureOf(row.playerInfo)) { Size = new(1), PassesPointer = true }),
            new Letters(Localization.Localize(result.IsWon ? "VICTORY" : "DEFEAT"), GameOverTransitionScreen.Small,
                result.IsWon ? 0xFFD36E : 0xFF9A86, leans: !result.IsWon, falls: false)
            {
                Name = "outcome", Dock = Dock.TopCentre, Position = new(0, -GameOverTransitionScreen.Edge),
            },
            new Column
            {
                Name = "decision", Dock = Dock.TopCentre, Position = new(0, -96), Padding = (22, 7, 22, 9), Gap = 0, Align = Align.Centre,
                MaxSize = new(600, 80), Back = Theme.Plate, IsActive = result.Decision != "",
                Children =
                [
                    new Label { Key = "decided", Style = Theme.Small with { Colour = Theme.Gold } },
                    new Label(result.Decision) { Style = Theme.Body with { Size = 17 }, Align = Align.Centre, MaxSize = new(556, 50) },
                ],
            },
            new Row
            {
                Dock = Dock.TopLeft, Position = new(edge, -12), Back = Theme.Plate, Padding = (6, 6, 18, 6), Gap = 12, MaxSize = new(262, 62),
                Children =
                [
                    new FacePicture(account?.avatar_id is { Length: > 0 } avatar ? avatar : $"hero_{PrefManager.GetSelectedHero()}",
                        account?.account_level ?? 0, 50).As(out var face),
                    new Column
                    {
                        Gap = 3,
                        Children =
                        [
                            new Label(account?.nickName ?? Localization.Localize("player"))
                            {
                                HasTags = false, Height = 24, Overflow = Overflow.Shorten, MaxSize = new(170, 24),
                                Style = Theme.Body with { Weight = Weight.Black }
                            },
                            new XPprogressBar(face),
                        ],
                    },
                ],
            },
            wallet,
            new Button
            {
                Name = "table", Key = "all_players", Icon = Icons.Friends, Dock = Dock.TopLeft, Position = new(edge, -92), Size = new(262, 62),
                Style = Theme.Cool with { IconSize = 30 }, Clicked = OnOpenStats
            }.As(out var stats),
            new Column
            {
                Dock = Dock.TopLeft, Position = new(edge, -170), Gap = 10, Align = Align.Start,
                Children = [new RewardHolder(info.rewardList), new MatchProgress()],
            },
            new Column
            {
                Dock = Dock.TopRight, Position = new(-edge, -76), Gap = 10,
                Children =
                [
                    new Label
                    {
                        Name = "why nothing", Key = WhyNothing(info), Width = 278, Padding = 14,
                        Align = Align.Centre, Style = Theme.Body with { Size = 16 }, Back = Theme.Plate,
                        IsActive = WhyNothing(info) is not null,
                    },
                    new GameOverRewards(info, result.IsWon, wallet),
                ],
            },
            new MvpPlayerView(info.isMVP) { Dock = Dock.BottomCentre, Position = new(0, 18) },
            new Button
            {
                Name = "share", Key = "share", Style = Theme.Quiet, Dock = Dock.BottomRight, Position = new(-edge, 114), Size = new(254, 46),
                Clicked = NativeShareController.ShareScreenShot
            }.As(out var share),
            new Button
            {
                Name = "continue", Key = "continue", Dock = Dock.BottomRight, Position = new(-edge, 14), Size = new(254, 92), Clicked = OnContinue,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 30 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            }.As(out var on),
        ];
        var place = stats.Position;
        stats.Animate(fadeTime, passed => stats.Position = place with { X = place.X - 300 * (1 - passed) });
        share.PopIn(fadeTime);
        on.PopIn(2 * fadeTime);
        on.Add<PressedByEscape>();
        if (info.isMVP)
            IsBest?.Invoke();
    }

    /// <summary>Why it brings less than the player may expect, if it does.</summary>
    static string? WhyNothing(GameOverInfo info) => GameVars.gameMode switch
    {
        _ when info.HasStoodBy => "nothing_for_bystanders",
        GameModeType.competitive or GameModeType.casual when info.PaysLess => "little_for_long_days",
        GameModeType.singlePlayer when info.PaysLess => "little_for_practice",
        GameModeType.custom when info is { softSum: 0, league_points: 0, cardsWon: 0 } => "nothing_at_stake",
        _ => null,
    };

    void OnOpenStats() => Put(new VictoryStats_UI(result, gameOverInfo!.mvpID, gameOverInfo.mvp2ID));

    void OnContinue()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        new WayOn(this, Place, WayToMatch.GoHome).Go(gameOverInfo, result.IsWon);
    }

    sealed class Waiting : ElementComponent
    {
        const double patience = 12;

        readonly double begun = Clock.Real;

        protected override void Frame()
        {
            if (MatchRewards.IsAwaited && Clock.Real - begun < patience || Element.Children.Count > 0)
                return;
            IsOn = false;
            ((GameOver_UI)Element).ShowGameOverAnimations();
        }
    }
}
