using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What the town tells about its events and goals, from records as the services send them.</summary>
public sealed class EventRuleTests : InWorld
{
    static EventDate Event(int id, string start = "2020-03-06 00:00:00", string end = "2120-03-08 20:00:00", string startDay = "Friday", string endDay = "Sunday") => new()
    {
        eventID = id, start_date = start, end_date = end, start_day = startDay, end_day = endDay,
    };

    [Theory]
    [InlineData("1 2 3", "1 2 3")]
    [InlineData("1 2 1", "1")]
    [InlineData("4", "4")]
    [InlineData("9 4", "9 4")] // an operator's own
    [InlineData("-3 4 -5", "4")] // of those to come their own days will tell
    [InlineData("", "")]
    public void A_log_in_tells_of_each_event_that_runs_until_the_last_kind_has_been_shown(string sent, string told)
    {
        AccountUserLoginData.Instance.Record.events = new()
        {
            eventsList = [.. sent.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(int.Parse).Select(id => id > 0 ? Event(id) : Event(-id, start: "2119-03-06 00:00:00"))],
            later = [Event(7)],
        };
        Assert.Equal(told, string.Join(' ', GameEvents.Told.Select(one => one.eventID)));
        Assert.Contains(GameEvents.All, one => one.eventID == 7);
    }

    static void GoHome()
    {
        AccountUserLoginData.Instance.offlineMode = true;
        Scenes.Register(WayToMatch.Home, () => new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } }));
        Scenes.Load(WayToMatch.Home);
        World.Run(0.5);
    }

    /// <summary>Somebody looks at it a moment before.</summary>
    [Fact]
    public void The_page_of_an_event_stays_when_the_event_begins()
    {
        GoHome();
        AccountUserLoginData.Instance.Record.events = new() { eventsList = [Event(1, start: $"{TimeUtils.GetCurrentCET().AddSeconds(3):yyyy-MM-dd HH:mm:ss}")] };
        GameEventsController.Open();
        World.Run(6);
        Assert.Contains(World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>()), label => label is { IsActiveInScene: true, Key: "eventbanner_1_title" } && label.Above<GameEventsController>() is not null);
    }

    [Fact]
    public void Each_press_shows_the_next_event_the_last_one_leads_home_and_none_comes_again()
    {
        GoHome();
        AccountUserLoginData.Instance.Record.events = new() { eventsList = [Event(1), Event(2), Event(5)] };
        var panel = GameEventsController.ShowNew()!;
        foreach (var id in (int[])[1, 2, 5])
        {
            World.Run(0.5);
            Assert.Contains(panel.Below<Label>(), label => label.Key == $"eventbanner_{id}_title");
            new Script().Click("continue").Finish();
        }
        World.Run(0.5);
        Assert.True(panel == null);
        Assert.Null(GameEventsController.ShowNew());
    }

    /// <summary>Battles of the adventure have no bombs, and bring no place among the victors.</summary>
    [Theory]
    [InlineData(TownEvent.GoldRush, "battle")]
    [InlineData(TownEvent.Touchdowns, "play")]
    [InlineData(TownEvent.Victories, "play")]
    public void The_day_stands_over_the_way_to_matches_that_count_for_it(int today, string button)
    {
        var account = AccountUserLoginData.Instance;
        (account.offlineMode, account.arenaGames) = (false, 9);
        account.playerHeroList.rotation = [$"{HeroShopPanel.Chosen}"];
        account.Record.events = new() { eventsList = [Event(today)] };
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        Assert.Equal(button, hub.MainMenu.QuickPlayBanner.Below<Label>().Single(label => label.IsActive && label.Key == $"eventbanner_{today}_title").Parent!.Name);
    }

    /// <summary>The tournament's page says what the match is for when its way there has begun already.</summary>
    [Theory]
    [InlineData(TownEvent.GoldRush, GameModeType.casual, true)]
    [InlineData(TownEvent.GoldRush, GameModeType.singlePlayer, false)]
    [InlineData(TownEvent.GoldRush, GameModeType.custom, false)]
    [InlineData(TownEvent.Victories, GameModeType.fakeCasual, false)]
    [InlineData(TownEvent.Tournament, GameModeType.competitive, false)]
    [InlineData(TownEvent.Tournament, GameModeType.competitive, true)]
    public void On_the_way_to_a_match_one_reads_what_the_day_adds_to_it(int today, GameModeType mode, bool isTold)
    {
        AccountUserLoginData.Instance.Record.events = new() { eventsList = [Event(today)] };
        GameVars.gameMode = mode;
        var headline = new Canvas().Put(new GameEventHeadline());
        AccountUserLoginData.Instance.isTournament = today == TownEvent.Tournament && isTold;
        World.Run(0.1);
        Assert.Equal(isTold, headline.Children.Count > 0);
    }

    /// <summary>The town is an hour ahead of this player, and his clock is some seconds late.</summary>
    [Theory]
    [InlineData("2026-03-06 00:00", "2026-03-08 20:00", "Sunday", "Friday - Sunday", "")]
    [InlineData("2026-03-06 08:00", "2026-03-06 23:59", "Friday", "Friday", "")]
    [InlineData("2026-03-06 10:00", "2026-03-06 20:00", "Friday", "Friday 09:00 - 19:00", "9h-19h")]
    [InlineData("2026-03-06 10:30", "2026-03-06 20:30", "Friday", "Friday 09:30 - 19:30", "09:30-19:30")]
    [InlineData("2026-03-06 10:00", "2026-03-08 20:00", "Sunday", "Friday 09:00 - Sunday 19:00", "9h-19h")]
    public void Whole_days_need_no_hours(string start, string end, string lastDay, string told, string hours)
    {
        Documents.Add();
        Localization.currentLanguage = "English";
        var account = AccountUserLoginData.Instance;
        account.Record.events = new() { now = $"{TimeUtils.GetCurrentCET().AddSeconds(5):s}", eventsList = [Event(2, start, end, endDay: lastDay)] };
        account.RefreshUserData(account.PlayerLoginData, withEvent: false);
        var day = Assert.Single(GameEvents.All);
        Assert.Equal((told, hours), (day.When, day.Hours));
    }

    [Theory]
    [InlineData(60, 0, 60, 10)] // more than this level takes: it counts for the next ones too
    [InlineData(60, 2, 60, 100)]
    [InlineData(150, 1, 100, 50)]
    public void Progress_is_shown_up_to_the_last_level(int reached, int claimed, int shown, int needed)
    {
        var goal = new AchievementDataClass
        {
            max_stars = 3, current_stars = claimed, current_progress = reached, current_max_progress = [10, 50, 100], rewardHard = [1, 2, 3],
            rewardXP = [1, 2, 3], claimed = [claimed > 0, claimed > 1, false],
        };
        goal.InitializeData();
        Assert.Equal((shown, needed), (goal.ShownProgress, goal.MaxProgress));
    }

    /// <summary>The answer comes when the page has been closed and opened again.</summary>
    [Fact]
    public void What_was_taken_is_taken_though_the_list_has_come_anew_meanwhile()
    {
        static string Goal(string name) => $$"""
            {"achievemnt_id": "{{name}}", "max_stars": 1, "current_progress": 3, "current_max_progress": [3], "rewardHard": [5], "rewardXP": [30], "claimed": [false]}
            """;
        var list = $$"""{"achievements": [{{Goal("wins")}}, {{Goal("towers")}}]}""";
        (AccountUserLoginData.Instance.offlineMode, AccountUserLoginData.Instance.achievementJson) = (false, list);
        var page = new Canvas("hub").Put(new AchievementPanelUI());
        PHPCommunicator.StandIn = (request, _) =>
        {
            if (request == "achievements")
                return list;
            page.showHide(false);
            page.showHide(true);
            return "{}";
        };
        page.showHide(true);
        World.Run(1);
        new Script().Click("claim winsDescription").Finish();
        Assert.Equal(1, AchievementPanelUI.Count());
    }

    /// <summary>Whoever began without services had the built-in ones.</summary>
    [Fact]
    public void Leagues_are_those_that_the_services_told_last()
    {
        string Table(int limit) => new Json { ["leagues"] = Json.Array(new Json { ["toPoints"] = limit }, new Json { ["fromPoints"] = limit }) }.ToString();
        foreach (var limit in (int[])[100, 150])
        {
            AccountUserLoginData.Instance.leagueJson = Table(limit);
            Assert.Equal(limit, LeagueUtils.GetLeagueLowerLimit(1));
        }
    }

    [Fact]
    public void The_marks_beside_the_road_lead_along_it()
    {
        var page = new Canvas().Put(new LeaguePanel());
        page.showHide(true);
        World.Run(1);
        new Script().Click("higher league").Wait(2).Click("higher league").Wait(2).Click("lower league").Finish();
        Assert.Equal(1, page.Below<Carousel>().First().Chosen);
    }

    /// <summary>Else the road would rest at another league than the one that is told of.</summary>
    [Fact]
    public void Keys_wait_until_the_ride_to_a_new_league_is_over()
    {
        var page = new Canvas().Put(new LeaguePanel());
        page.SetNewLeague(2, 3);
        World.Run(1);
        Turn();
        Assert.Equal(3, page.Below<Carousel>().First().Chosen);
        World.Run(3);
        Turn();
        Assert.Equal(4, page.Below<Carousel>().First().Chosen);

        static void Turn()
        {
            Input.Press(Key.Right);
            World.Run(0.1);
            Input.Release(Key.Right);
            World.Run(0.1);
        }
    }

    /// <summary>Also if he has played on another machine since he was last told.</summary>
    [Theory, InlineData(1, 3), InlineData(5, 3)]
    public void The_road_is_open_as_far_as_the_player_has_come(int before, int now)
    {
        var page = new Canvas().Put(new LeaguePanel());
        page.SetNewLeague(before, now);
        World.Run(3);
        Assert.Equal(now + 1, page.Below<LeagueTrophyView>().Count(league => !league.Below<Image>().Last().Parent!.IsActive));
    }

    /// <summary>Whoever has the page open at midnight.</summary>
    [Fact]
    public void The_new_days_quests_have_a_clock_of_their_own()
    {
        var account = AccountUserLoginData.Instance;
        account.dailyQuestData = new() { Quests = [new() { id = 1, name = "quest_towers", progress = 0, max = 2, status = "in_progress" }] };
        var midnight = TimeUtils.GetCurrentCET().Date.AddDays(1);
        TurnTo(midnight.AddSeconds(-5));
        var panel = new Canvas().Put(new DailyQuestPanel());
        World.Run(20);
        Assert.Equal("0:01", Clock());
        TurnTo(midnight.AddSeconds(15));
        account.TakePurse("""{"purse": {"purse_count": 1, "quests": {"1": 1}}}"""); // as with each answer
        World.Run(0.1);
        Assert.StartsWith("23:59", Clock());

        static void TurnTo(DateTime now) => Settings.Put(nameof(GameVars.time_zone), GameVars.time_zone + (float)(now - TimeUtils.GetCurrentCET()).TotalHours);
        string Clock() => panel.Below<Countdown>().Single().Below<Label>().Single().Text;
    }

    [Theory, InlineData(7, "key"), InlineData(8, "soft")]
    public void Where_the_chest_is_full_the_square_promises_no_key(int held, string promised)
    {
        Pictures.Find = name => name == promised ? Icons.Star : null;
        AccountUserLoginData.Instance.dailyQuestData = new()
        {
            piggyBankCurrentKeys = held, Awards = [new() { type = "premium", piggyBankRequireKeys = 8 }], Quests = [new() { name = "quest_towers", max = 2 }],
        };
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        Assert.NotNull(hub.MainMenu.Below<TodayCard>().Single().Below<Image>().Last().Sprite);
    }
}
