using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The day of victories: who has won most, and what each place brings.</summary>
public sealed class PlayerLeaderboardUI : HubPage
{
    readonly Element clock, rewards;
    readonly Label clockTitle;
    readonly Button playButton;

    /// <summary>What a beginner has to do first.</summary>
    readonly Label whyNot;
    readonly EventBoard board;
    readonly Tabs tabs;

    /// <summary>How many have won.</summary>
    int people;

    public PlayerLeaderboardUI() : base("eventbanner_6_title", Quarter.Contests)
    {
        board = new((done, failed) => PHPCommunicator.Read(new ReadVictories(),
            told =>
            {
                people = told.players.Count;
                if (tabs!.Selected == 1)
                    Show(); // he has gone on to what places bring before this was known
                done([.. told.players.Select(Entry)], told.player is [{ position: > 0 } own, ..] ? Entry(own) : null);
            }, (_, _) => failed(), isQuiet: true))
        {
            Dock = Dock.Fill
        };
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 20, Align = Align.Stretch,
                Children =
                [
                    Day(out clockTitle, out clock, out whyNot, out playButton),
                    new Column
                    {
                        Grow = 1, Gap = 14,
                        Children =
                        [
                            new Tabs { HasKeys = true, Options = ["ranking", "smash_rewards"], Height = 54, Changed = _ => Show() }.As(out tabs),
                            new Element { Grow = 1, Children = [board, new Element { Dock = Dock.Fill }.As(out rewards)] },
                        ],
                    },
                ],
            },
        ];
        if (!IsSmash)
            tabs.SetQuietly(1); // on other days there is nobody to watch
    }

    Column Day(out Label clockTitle, out Element clock, out Label whyNot, out Button play) => new()
    {
        Width = 262, MaxSize = new(262, 600), Gap = 10, Padding = (18, 14, 18, 18), Back = Theme.Panel,
        Children =
        [
            new Row
            {
                Gap = 8, Along = Align.Centre, Height = 30,
                Children = [new Label { Style = Theme.Body with { Size = 16 } }.As(out clockTitle), new Element().As(out clock)],
            },
            new Element
            {
                Grow = 1, Margin = (-16, 0), Clips = true,
                Children = [new Rays { Size = new(420), Colour = Colour.White.With(0.25f) },
                    new Image(Pictures.Find("toy_bo_ban_skin_0")) { Dock = Dock.Fill, Margin = 4, PassesPointer = true }],
            },
            new Label { Key = "smash_about", Height = 66, Align = Align.Centre, Fits = true, Style = Theme.Body with { Size = 17 } },
            new Label
            {
                Key = "finish_6_games", Height = 24, Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black }
            }.As(out whyNot),
            new Button
            {
                Name = "play", Key = "play", Height = 66, Style = Theme.Key with { Text = Theme.Key.Text with { Size = 28 } },
                Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = PlaySundaySmash,
            }.As(out play),
        ],
    };

    [Page("Sunday Smash")]
    static PlayerLeaderboardUI Example()
    {
        AccountUserLoginData.Instance.sundayRewardSmashList = Records.Read<List<SundaySmashData>>(Resources.Text("sunday_smash_rewards") ?? "[]");
        var page = new PlayerLeaderboardUI();
        EventBoard.Entry Player(int place) => Entry(new()
        {
            player_nickname = $"Player {place}", userID = place, victories = 20 - place, avatar = $"avatar_{place}", position = place, reward_count = 100 / place,
        });
        page.board.Take([.. Enumerable.Range(1, 12).Select(Player)], Player(14));
        return Opened(page);
    }

    static EventBoard.Entry Entry(VictoryRow row) =>
        new(row.position, new(row.player_nickname, row.userID, row.victories, FacePicture.Of(row.avatar)), "hard", row.reward_count);

    static AccountUserLoginData? Account => AccountUserLoginData.IfAny;
    static bool IsSmash => GameEvents.Running is { eventID: TownEvent.Victories };

    protected override void Refresh()
    {
        var day = GameEvents.Next(TownEvent.Victories);
        clockTitle.Key = day is { IsRunning: true } ? "LeaderboardEnds" : "LeaderboardStarts";
        clock.Children = day is null ? [new Label("- : -") { Style = Theme.Number }] : [new Countdown(day.SecondsLeft, Refresh)];
        var isBeginner = Account is not { IsPlayerFinishedWithFC: true };
        playButton.IsUsable = IsSmash && !isBeginner;
        whyNot.SetActive(IsSmash && isBeginner);
        whyNot.Values = [FakeCasualParams.Left];
        Show();
    }

    void Show()
    {
        var isRanking = tabs.Selected == 0;
        board.SetActive(isRanking);
        rewards.SetActive(!isRanking);
        if (isRanking)
            board.RefreshLeaderBoard();
        else
        {
            var among = IsSmash ? Math.Max(people, 1) : 0; // whoever wins first is alone; on other days nobody knows how many it will be
            rewards.Children =
            [
                new Scroll
                {
                    Name = "rewards", Dock = Dock.Fill,
                    Content = new Column
                    {
                        Gap = 8, Padding = (2, 2, 20, 16),
                        Children =
                        [
                            new Label { Key = "smash_full", Margin = (14, 0), Style = Theme.Body, IsActive = among == 0 },
                            .. SundaySmashData.Among(among, Account?.sundayRewardSmashList ?? []).Select(row => row.Row()),
                        ],
                    },
                },
            ];
        }
    }

    void PlaySundaySmash()
    {
        (GameVars.spectateMode, GameVars.gameMode) = (false, GameModeType.competitive);
        Close();
        GuiOrganize.instance.OrNull()?.Play(GameModeType.competitive);
    }
}
