using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All that can be climbed and won. What runs now is a poster; of the rest one sees how far one is.</summary>
public sealed class ContestsPage : HubPage
{
    const float room = 12;

    readonly Element stage = new() { Width = EventPoster.Wide, MaxSize = new(EventPoster.Wide, 612) }, others = new() { Grow = 1 };

    public ContestsPage() : base("contests", Quarter.Contests) =>
        Body.Children = [new Row { Dock = Dock.Fill, Gap = 20, Align = Align.Stretch, Children = [stage, others] }];

    [Page]
    static ContestsPage Example()
    {
        var account = AccountUserLoginData.Instance;
        AchievementPanelUI.TakeSample();
        (account.Soft, account.hard, account.leaguePoints, account.leagueLevel) = (12450, 1380, 880, 6);
        account.dailyQuestData = new() { piggyBankCurrentKeys = 3, Awards = [new() { type = "premium", piggyBankRequireKeys = 8 }] };
        account.Record.events_tournament.event_values.value_of_rewards = 80;
        account.Record.events = Records.Read<GameEventsBase>($$"""
            {"eventsList":[{"eventID":7,"start_date":"2020-01-06 00:00:00","end_date":"{{TimeUtils.GetCurrentCET().AddDays(3.1):yyyy-MM-dd HH:mm:ss}}"},
            {"eventID":6,"start_date":"{{TimeUtils.GetCurrentCET().AddDays(5.4):yyyy-MM-dd HH:mm:ss}}","end_date":"2100-01-01 00:00:00"}]}
            """);
        return Opened(new ContestsPage());
    }

    /// <summary>All that can be taken behind its doors.</summary>
    public static int Count() => AchievementPanelUI.Count() + TournamentPanel.Claimable();

    protected override void Refresh()
    {
        var (tournament, smash) = (GameEvents.Next(TownEvent.Tournament), GameEvents.Next(TownEvent.Victories));
        var isSmash = smash is not null && (tournament is null || !tournament.IsRunning && smash.Begin < tournament.Begin);
        var prizes = TournamentPanel.Claimable();
        var prize = AccountUserLoginData.IfAny?.Record.events_tournament.event_values.value_of_rewards ?? 0;
        stage.Children =
        [
            isSmash ? new EventPoster("eventbanner_6_title", "ranking", smash, 0, 0, OpenSmash, Refresh)
                : new EventPoster("eventbanner_7_title", "tournament_unlock_hero_title", tournament, prize, prizes, OpenTournament, Refresh),
        ];
        others.Children =
        [
            new LeagueBanner(AccountUserLoginData.IfAny?.leagueLevel ?? 0, AccountUserLoginData.IfAny?.leaguePoints ?? 0),
            // Room for marks on the doors' corners. More than six can be scrolled to.
            new Scroll
            {
                Dock = Dock.Fill, Margin = (-room, LeagueBanner.Tall + 16 - room, -room, -room), HasShade = false, HasBar = false, Content = new Grid
                {
                    Padding = room, Columns = HubCanvas.IsNarrow ? 2 : 3, Gap = 16, Children =
                    [
                        .. Doors(),
                        isSmash ? new ContestDoor("toy_medal", "eventbanner_7_title", 0xD8587C, OpenTournament, ClockOf(tournament), prizes)
                            : new ContestDoor("toy_smash", "eventbanner_6_title", 0xD8587C, OpenSmash, ClockOf(smash)),
                    ],
                },
            },
        ];
    }

    static void OpenTournament() => GuiOrganize.Open<TournamentPanel>();
    static void OpenSmash() => GuiOrganize.Open<PlayerLeaderboardUI>();

    Countdown? ClockOf(GameEvents.GameEvent? one) => one is null ? null : new(one.SecondsLeft, Refresh);

    ContestDoor[] Doors()
    {
        var account = AccountUserLoginData.IfAny;
        var (achievements, quests) = (AchievementList.Read().achievements, account?.dailyQuestData);
        return
        [
            new("toy_podium", "leaderboard", 0xE0983C, () => GuiOrganize.Open<LeaderBoardUICommon>(),
                new Fact("toy_trophy", Localization.Number(account?.leaguePoints ?? 0))),
            new("toy_medal", "achievements", 0x9A5CD0, () => GuiOrganize.Open<AchievementPanelUI>(),
                achievements.Count == 0 ? null : new Fact(Icons.Star, $"{achievements.Sum(one => one.current_stars)}/{achievements.Sum(one => one.max_stars)}"),
                AchievementPanelUI.Count()),
            new("toy_deck_box_0", "quests", 0x4FA85C, DailyQuestPanel.Open,
                quests is { KeysNeeded: > 0 } ? new Fact("key", $"{quests.piggyBankCurrentKeys}/{quests.KeysNeeded}") : null),
            new("toy_clanBuilding", "clan", 0x2F9E9A, () => GuiOrganize.Open<ClanPanelUI>(), Members()),
            new("toy_league_12", "cup", 0x3F7FD0, () => GuiOrganize.Open<ChooseTournamentPanel>(), new Countdown(ChooseTournamentPanel.SecondsLeft, Refresh)),
        ];
    }

    /// <summary>How many are in the player's clan. The services are asked, and as long as they don't answer nothing is told.</summary>
    static Element? Members()
    {
        if (AccountUserLoginData.IfAny is not { offlineMode: false, _clanID.Length: > 0 })
            return null;
        var place = new Element();
        PHPCommunicator.Read(new ReadClan { userID = GameVars.playerID }, reply =>
        {
            if (place != null && reply is [var clan, ..])
                place.Children = [new Fact(Icons.Friends, $"{clan.countNumbers}")];
        }, isQuiet: true);
        return place;
    }
}
