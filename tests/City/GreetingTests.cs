using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What lies between a log-in and the square.</summary>
public sealed class GreetingTests : InWorld
{
    static AccountUserLoginData Account => AccountUserLoginData.Instance;

    public GreetingTests()
    {
        TestMatch.Prepare();
        GameVars.wTutorial = false;
        PHPCommunicator.StandIn = (_, _) => null;
        Scenes.Register("town", () => new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } }));
        (Account.offlineMode, Account.finishedGames, Account.arenaGames, Account.is_registered) = (false, 5, 5, true);
        Account.Record.events = new() { eventsList = [Event(2, "2020-01-01", "2120-01-01"), Event(7, "2119-01-01", "2120-01-01")] };
        Account.achievementJson = """
            {"achievements": [{"achievemnt_id": "wins", "max_stars": 1, "current_progress": 3, "current_max_progress": [3], "rewardHard": [5], "rewardXP": [30],
            "claimed": [false]}]}
            """;
    }

    static EventDate Event(int id, string start, string end) => new() { eventID = id, start_date = start, end_date = end };

    static IEnumerable<BasePanel> Shown => GuiOrganize.instance!.MainMenu.Canvas!.Children.OfType<BasePanel>().Where(page => page is not MainMenu && page.IsActive);

    /// <summary>The pages of one log-in, each left by the key.</summary>
    string LogIn(Action? meanwhile = null)
    {
        Account.justLoggedIn = true;
        Scenes.Load("town");
        World.Turn();
        meanwhile?.Invoke();
        World.Run(0.6);
        List<string> told = [];
        for (var step = 0; step < 8; step++)
        {
            if (Shown.FirstOrDefault() is not { } page)
                break;
            told.Add(page.Name);
            Escape();
        }
        return string.Join(", ", told);
    }

    /// <summary>And no more than one of them at a time.</summary>
    [Fact]
    public void What_runs_and_what_is_new_is_told_once()
    {
        Assert.Equal("event of the day", LogIn());
        Assert.Equal("achievements", LogIn());
        Assert.Equal("", LogIn());
        Account.achievementJson = Account.achievementJson.Replace("wins", "towers");
        Assert.Equal("achievements", LogIn());
    }

    /// <summary>As the services' record tells it. Each page says which news it was; with a wrong word it would come again for ever.</summary>
    [Theory]
    [InlineData(News.Reward, """{"show_rewards_panel": true}""")]
    [InlineData(News.WonHero, """{"win_hero": 1}""")]
    [InlineData(News.FreeHeroIsOwned, """{"fake_hero": "mimi", "fake_battle": 3}""")]
    [InlineData(News.Booster, """{"booster_banner": true}""")]
    [InlineData(News.Places, """
        {"events_tournament": {"hero_leaderboard_rewards": [{"from_placeI_in_the_league": 2, "rewardType": "xp", "rewardValue": 400}],
        "leaderboard_progress": [{"position": 2}], "leaderboard_rewards": {"player_rewards": [{}]}}}
        """)]
    public void What_has_been_seen_is_over(News news, string record)
    {
        var seen = News.None;
        PHPCommunicator.StandIn = (request, fields) =>
        {
            if (request == new SeeNews().Request)
                seen |= Enum.Parse<News>($"{fields[nameof(SeeNews.news)]}");
            return null;
        };
        Records.ReadOver(Account.Record, Json.Parse(record));
        (Account.CurrentDayRetention, Account.retentionModel.days) = (1, [new() { day = 1, count = 5, type = "soft" }]);
        Account.shopJson = Resources.Text("OFFLINE/itemsShopOffline")!;
        for (var visit = 0; visit < 3; visit++)
            LogIn();
        Assert.Equal(news, seen);
    }

    [Fact]
    public void Who_is_in_town_at_midnight_gets_the_new_days_present()
    {
        Account.achievementJson = "";
        Assert.Equal("event of the day", LogIn());
        Clock.Utc = Clock.Utc.AddDays(1);
        World.Run(2);
        Assert.Empty(Shown);
        (Account.ShowRewardsPanel, Account.CurrentDayRetention, Account.retentionModel.days) = (true, 1, [new() { day = 1, count = 5, type = "soft" }]); // the services have answered
        World.Run(2);
        Assert.Equal("week", Assert.Single(Shown).Name);
        new Script().Click("continue").Wait(1).Click("continue").Wait(3).Finish();
        Assert.Empty(Shown);
        Assert.Equal(5, Account.Soft);
    }

    /// <summary>By a place in the tournament, or by a match on whose result he has closed the program.</summary>
    [Fact]
    public void A_level_that_came_while_he_was_away_is_told_once()
    {
        Account.account_level = 3;
        Assert.Equal("event of the day", LogIn());
        Assert.Equal("achievements", LogIn());
        Records.ReadOver(Account.Record, Json.Parse("""
            {"events_tournament": {"hero_leaderboard_rewards": [{"from_placeI_in_the_league": 3, "rewardType": "xp", "rewardValue": 300}],
            "leaderboard_progress": [{"position": 3}], "leaderboard_rewards": {"player_rewards": [{"xp_info": {"qty": 300}}]}}, "account_level": 5}
            """));
        Assert.StartsWith("tournament rewards, account level", LogIn()); // it stays until its bar has filled
        Assert.Equal("", LogIn());
    }

    /// <summary>What was left out is told the next time, but for what is his already.</summary>
    [Fact]
    public void Who_is_asked_something_comes_first()
    {
        Preferences.SetText("lesson_box", """{"items": [{"itemType": "currency", "itemID": "softCurrency", "quantity": 100}]}""");
        Assert.Equal("", LogIn(() => MessageBox.Show(MessageBox.Type.Answer, "Play together?", "")));
        Assert.True(MessageBox.IsAsking);
        MessageBox.instance!.AnswerNO();
        World.Run(1);
        Assert.IsType<BoxOpenPanel>(Assert.Single(Shown));
        Assert.Equal("event of the day", LogIn());
    }

    /// <summary>A page that leads to a match isn't followed by the next one: that would lie over "Accept".</summary>
    [Fact]
    public void Who_looks_for_a_match_is_told_nothing_more()
    {
        static void Arrive() => WayToMatch.BeginFrom(_ => { }, _ => { });
        Assert.Equal("", LogIn(() =>
        {
            Arrive();
            WayToMatch.Play();
        }));
        Assert.Equal("event of the day", LogIn(Arrive));
    }

    /// <summary>The rest waits until he is back on the square.</summary>
    [Fact]
    public void Nothing_opens_over_a_page_that_the_player_has_chosen()
    {
        (Account.Record.user_rate, GameVars.wRateUs, Account.justLoggedIn) = (true, true, true);
        Scenes.Load("town");
        World.Run(0.6);
        GuiOrganize.Open<ShopCardsPanel>();
        Escape();
        Assert.IsType<ShopCardsPanel>(Assert.Single(Shown));
        Escape();
        Assert.Equal("rate us", Assert.Single(Shown).Name);
    }

    /// <summary>It opens where the page before had "Continue".</summary>
    [Fact]
    public void A_press_that_was_meant_for_the_page_before_buys_no_booster()
    {
        List<string> asked = [];
        PHPCommunicator.StandIn = (request, _) =>
        {
            asked.Add(request);
            return null;
        };
        (Account.shopJson, Account.hard) = (Resources.Text("OFFLINE/itemsShopOffline")!, 900);
        Scenes.Load("town");
        World.Run(0.6);
        var offer = SpecialOfferBanner.Show(ShopCardsItemModel.ShopItemType.custom)!;
        OnceTests.Press("buy booster", times: 1);
        Assert.Equal((true, false), (offer.isDisplayed, offer.Canvas!.Below<MessageBoxRich>().Any() || asked.Exists(request => request.Contains("booster"))));
        World.Run(1);
        new Script().Click("buy booster").Click("yes").Finish();
        Assert.Contains(asked, request => request.Contains("booster"));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData(null, false)]
    public void Who_has_written_is_thanked_once_it_has_arrived(string? answer, bool isThanked)
    {
        PHPCommunicator.StandIn = (_, _) => answer;
        (Account.Record.user_rate, GameVars.wRateUs, Account.achievementJson) = (true, true, "");
        Scenes.Load("town");
        World.Run(1);
        new Script().Click("rate_us_feedback").Wait(0.5f).Click("star2").Click("send").Wait(0.2f).Finish();
        Assert.Equal(isThanked, MessageBox.instance!.IsActive);
        PHPCommunicator.StandIn = (_, _) => "";
        World.Run(6);
        Assert.True(MessageBox.instance.IsActive);
    }

    [Theory]
    [InlineData(0, typeof(PlantsPanel))]
    [InlineData(1, typeof(ChooseItemsPanel))]
    [InlineData(3, typeof(LobbyPowersPanel))]
    public void New_cards_are_where_the_mayor_leads(int kind, Type page)
    {
        Scenes.Load("town");
        World.Run(0.6);
        Account.ParseNotifs($$"""{"player_items": [{{string.Join(", ", Enumerable.Range(0, 4).Select(one => $$"""{"notif_count": {{(one == kind ? 1 : 0)}}}"""))}}]}""");
        for (var match = 0; match < 3; match++)
            GuideLocalStore.IncrementGames();
        Assert.IsType<GuidPanel>(GuidManager.CheckAvailabilityAndCreateTask()).AcceptSuggestion();
        Assert.IsType(page, Assert.Single(Shown));
    }

    /// <summary>Not so his invitation to the first lessons: they would be gone.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_back_key_puts_the_mayor_off(bool proposes)
    {
        Scenes.Load("town");
        World.Run(0.6);
        var panel = GuiOrganize.instance!.Put(new GuidPanel("training_about_3", "training_begin", () => { }, () => { },
            about: proposes ? ("training_level_3", "notice_bomb") : null));
        World.Run(0.6);
        Escape();
        Assert.Equal(proposes, panel.IsDestroyed);
    }

    /// <summary>Nor does what flew on the page below lie over a great moment.</summary>
    [Fact]
    public void A_new_level_covers_what_still_flies()
    {
        Scenes.Load("town");
        World.Turn();
        (Account.playerXP, Account.account_level) = (0, 1);
        GuiOrganize.instance!.MainMenu.AccountUserUI.Refresh();
        var reward = GuiOrganize.Open<ShopCardsPanel>()!.Put(new Element { Size = new(50) });
        World.Turn();
        AccountUserUI.ParseXpJson(new XpData { xp = 10, account_level = 1 }, reward);
        var above = AccountUserUI.ParseXpJson(new XpData { xp = AccountLevels.GetCurrentLevelXP(2), account_level = 2 }, reward)!;
        Assert.All(["experience", "coins"], flying => Assert.True(reward.Canvas!.Children.OfType<Pane>().Single(pane => pane.Name == flying).Order < above.Order));
    }

    static void Escape()
    {
        Input.Press(Key.Escape);
        World.Turn();
        Input.Release(Key.Escape);
        World.Run(0.6);
    }
}
