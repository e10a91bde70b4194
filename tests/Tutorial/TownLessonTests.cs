using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Tests.Services;
using Cards = Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Tests;

/// <summary>From the first log-in to the first match, with the services' own answers.</summary>
public sealed class TownLessonTests : InWorld, IClassFixture<LocalServices>
{
    GameModeType? played;

    public TownLessonTests(LocalServices services)
    {
        Http.IsPrompt = true;
        Documents.Add();
        GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));
        Cards.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = (services.Address, services.NewPlayer().Result.Token);
        (GameVars.spectateMode, GameVars.playerID) = (false, 0); // whoever was watched before
        (GameVars.wTutorial, GameVars.wChooseHero) = (true, true);
        Settings.Put(nameof(GameVars.FORCE_TUTORIAL), false);
        Scenes.Register(WayToMatch.Home, () => new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = mode => played = mode }));
        Scenes.Register(GameVars.SCENE_TRAININGLEVEL1, () => { });
        Scenes.Register(GameVars.SCENE_TRAININGLEVEL3, () => { });
        Refresh();
        Cards.LoadItems(null);
        Scenes.Load(WayToMatch.Home);
    }

    public override void Dispose()
    {
        (GameVars.BASE_URL, GameVars.PHP_TOKEN, Cards.itemsJson) = ("", "", null);
        base.Dispose();
    }

    static AccountUserLoginData Account => AccountUserLoginData.Instance;

    /// <summary>What the services know.</summary>
    static void Refresh()
    {
        var isThere = false;
        PHPCommunicator.Read(new ReadPlayer(), reply =>
        {
            var login = Account.PlayerLoginData;
            Records.ReadOver(login.player_data, reply);
            Account.RefreshUserData(login, withEvent: true);
            isThere = true;
        });
        Until(() => isThere, "account");
    }

    static bool IsSeen(string name) => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Element>()).Any(one => one.Name == name && one.IsSeen);

    static void Until(Func<bool> holds, string what) => Until(holds, () => what);

    static void Until(Func<bool> holds, Func<string> what)
    {
        for (var turn = 0; turn < 20_000 && !holds(); turn++)
            World.Turn();
        Assert.True(holds(), $"No {what()}.");
    }

    static void Click(string name)
    {
        Until(() => IsSeen(name), name);
        new Script().Wait(0.6f).Click(name).Finish();
    }

    static void OpenBox()
    {
        Until(() => IsSeen("box"), "box");
        while (!IsSeen("continue"))
            new Script().Wait(0.5f).Click("box").Finish();
        Click("continue");
    }

    /// <summary>Presses what the glove shows, and nothing else.</summary>
    static List<string> Obey(Func<bool> end)
    {
        List<string> pressed = [];
        Element? last = null;
        Until(() =>
        {
            if (end())
                return true;
            if (World.Find<TutorialCityTaskManager>() is null)
                return false;
            if (IsSeen("guide"))
                new Script().Wait(1.2f).Click("guide").Finish();
            else if (World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<GuidePointer>()).FirstOrDefault() is { } pointer)
            {
                if (pointer.Target == last)
                    return false; // the answer to that press is still on its way
                last = pointer.Target;
                Assert.False(Overlap(last, World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Button>()).First(one => one.Name == "skip")), $"The way out lies on {last.Name}.");
                pressed.Add(last.Name);
                new Script().Wait(0.5f).Click(last.Name).Wait(0.9f).Finish();
            }
            return false;
        }, () => $"end after {string.Join(", ", pressed)}");
        return pressed;
    }

    static bool Overlap(Element one, Element other)
    {
        var (min, max, from, to) = (one.ToScreen(one.Area.Min), one.ToScreen(one.Area.Max), other.ToScreen(other.Area.Min), other.ToScreen(other.Area.Max));
        return other.IsSeen && min.X < to.X && from.X < max.X && min.Y < to.Y && from.Y < max.Y;
    }

    [Fact]
    public void A_new_player_is_led_to_his_first_match()
    {
        Click("experience 0");
        Click("choose thief");
        Until(() => Scenes.Current == GameVars.SCENE_TRAININGLEVEL1, "training");
        Assert.Equal(("thief", "thief"), (Account.Record.fake_hero, PrefManager.GetSelectedHero()));

        TutorialMainController.LevelPlayed(1, WayToMatch.GoHome);
        Until(() => // what the first level has brought is taken on the way
        {
            var isLoaded = false;
            Account.LoadAchievements(() => isLoaded = true);
            Until(() => isLoaded, "list of deeds");
            return AchievementPanelUI.Count() > 0;
        }, "deed");
        OpenBox();
        var pressed = Obey(() => played is not null);
        Assert.Equal((GameModeType.casual, "salsa_dip_briar_thorn"), (played, Cards.GetEquippedItem(GameVars.TypeOfHero.grandma, Cards.ItemType.weapons)));
        Assert.InRange(pressed.Count, 4, 8);
        Assert.False(GameVars.TUTORIAL);
        Until(() =>
        {
            Refresh();
            return Account.tutorialProgress == 3;
        }, "third level");
        Assert.Equal([1], Account.Record.tutorial_played); // the town's lessons are no matches

        var gear = ComeHome(1);
        Assert.Equal(2, Cards.GetCardObject("salsa_dip_briar_thorn")!.GetItem().GetLevel());
        Assert.Equal("hot_pants", Cards.GetEquippedItem(GameVars.TypeOfHero.grandma, Cards.ItemType.legs));
        Assert.Single(gear, "gear"); // one visit to the page
        Assert.DoesNotContain("back", gear);
        Assert.Empty(ComeHome(1));
        Assert.Equal(["contests", "achievements", "claim tutorialscompletedDescription"], ComeHome(3)); // here stands no house that could be raised
        Assert.Empty(ComeHome(3));
    }

    /// <summary>From so many matches, and through whatever the town has to tell.</summary>
    /// <returns>What the glove has shown.</returns>
    static List<string> ComeHome(int matches)
    {
        (Account.finishedGames, Account.arenaGames, Account.is_registered) = (matches, matches, true);
        Scenes.Load(WayToMatch.Home);
        for (var second = 0; second < 30 && World.Find<TutorialCityTaskManager>() is null; second++)
        {
            World.Run(1);
            foreach (var page in GuiOrganize.instance!.MainMenu.Canvas!.Children.OfType<BasePanel>().Where(page => page is not MainMenu && page.isDisplayed).ToArray())
                page.showHide(false);
        }
        return Obey(() => World.Find<TutorialCityTaskManager>() is null);
    }

    /// <summary>Only what is pointed at can be pressed, so that mustn't be a button that refuses.</summary>
    [Fact]
    public void Who_can_neither_pay_nor_carry_is_led_past_it()
    {
        World.Run(0.2);
        TutorialMainController.LevelCompleted(1, skipped: false, hasPlayed: true);
        Until(() =>
        {
            Cards.LoadItems(null);
            return Cards.GetCardObject("hot_pants") is { } card && ItemHolder.IsOwned(card);
        }, "cards");
        foreach (var lesson in (TutorialTask[])[new FirstItemEquip(), new FirstItemUpgrade(), new SecondItemEquip()])
        {
            (Account.Soft, Account.item_points.usersItemPointsAccount) = (0, 4);
            var isOver = false;
            TutorialMainController.Alone = (lesson, () => isOver = true);
            Scenes.Load(WayToMatch.Home);
            World.Run(1);
            Assert.True(isOver, $"{lesson}");
        }
    }

    /// <summary>The glove makes way for the question what it costs.</summary>
    [Fact]
    public void Gems_finish_the_first_house()
    {
        (GameVars.wTutorial, GameVars.wChooseHero) = (false, false); // this lesson alone
        Scenes.Load(WayToMatch.Home);
        Click("day 1");
        Click("continue");
        World.Run(1);
        var isOver = false;
        var town = new SceneObject("city").Add(new CityConstructor());
        World.Turn();
        var hall = town.findBuilding("mainBuilding")!;
        hall.setupBuildUpgrade(new Canvas().Put(new Button()));
        Until(() => hall.status == BuildingUI.CurrentBuildingStatus.upgrading, "house");
        new SceneObject("lesson").Add(new TutorialCityTaskManager { _tutorialTasks = [new TimeSaverBuildingUpgrade()], Finished = () => isOver = true }).ActivateManager();
        Click("guide");
        Click("town");
        CityPanel.showPanelForBuilding(hall); // its sign stands over the house, which nobody sees here
        Click("finish now");
        Click("yes");
        Until(() => hall.currentLevel == 1, "hall");
        Click("back");
        Until(() => isOver, "end");
    }

    [Fact]
    public void Whoever_skips_gets_his_box_and_is_left_alone()
    {
        Click("experience 2");
        Click("yes");
        Click("skip hero");
        OpenBox();
        World.Run(3);
        Assert.True(GuiOrganize.instance!.MainMenu.IsOn);
        Assert.True(IsSeen("arrow")); // he knows what to press
        Account.RefreshUserData(Account.PlayerLoginData, withEvent: true); // as other answers do
        Assert.True(Account.tutorialSkipped);
        Refresh();
        Assert.True(Account.tutorialSkipped);
        Scenes.Load(WayToMatch.Home);
        World.Run(6);
        Assert.Null(World.Find<TutorialCityTaskManager>());
    }

    /// <summary>Also who has left the first level, and says so only when the mayor calls again.</summary>
    [Fact]
    public void Whoever_leaves_the_mayor_is_shown_where_the_battle_is()
    {
        Preferences.SetInt(TrainingLevelOne.Begun, Account.Record.userID);
        Click("experience 0");
        Click("choose thief");
        Click("ignore");
        Click("no"); // it would have ended all lessons
        Assert.False(Account.tutorialSkipped);
        Click("ignore");
        Click("yes");
        OpenBox();
        World.Run(3);
        Assert.True(IsSeen("arrow"));
    }

    [Fact]
    public void A_town_without_lessons_offers_the_first_hero_too()
    {
        (GameVars.wTutorial, Account.justLoggedIn) = (false, true);
        Scenes.Load(WayToMatch.Home);
        Click("choose thief");
        Until(() => Account.Record.fake_hero == "thief", "hero");
    }

    /// <summary>He is found among the heroes later, where he is the one to look at then, and comes with what he wears.</summary>
    [Fact]
    public void A_first_hero_who_is_chosen_late_comes_dressed_too()
    {
        World.Run(0.2);
        GuiOrganize.Open<HeroShopPanel>();
        ChooseFreeHeroPanel.Open();
        Click("choose");
        Until(() => Account.Record.fake_hero != "" && !ChooseFreeHeroPanel.IsOffered, "hero");
        var hero = Enum.Parse<GameVars.TypeOfHero>(Account.Record.fake_hero);
        Until(() => Cards.HasItemsEquipped(hero), "gear");
        Assert.Equal(hero, HeroShopPanel.Shown);
    }

    [Fact]
    public void Skipping_without_services_counts_once_they_are_back()
    {
        World.Run(0.2);
        var address = GameVars.BASE_URL;
        GameVars.BASE_URL = "http://127.0.0.1:9/";
        TutorialMainController.SkipAll();
        (GameVars.BASE_URL, Account.tutorialSkipped) = (address, false); // as after another log-in
        TutorialMainController.ReportAgain();
        Until(() =>
        {
            Refresh();
            return Account.tutorialSkipped;
        }, "skip");
    }

    /// <summary>He has played without the last lesson.</summary>
    [Fact]
    public void A_first_match_ends_the_lessons()
    {
        World.Run(0.2);
        (Account.tutorialProgress, Account.finishedGames) = (2, 1);
        Scenes.Load(WayToMatch.Home);
        Until(() => Account.tutorialProgress == 3, "end");
        Assert.False(GameVars.TUTORIAL);
    }

    /// <summary>Once each: whoever has said "later" isn't asked again.</summary>
    [Fact]
    public void Afterwards_the_mayor_proposes_the_next_level()
    {
        World.Run(0.2);
        Preferences.SetInt("training_proposed", 0);
        Finish(1);
        Finish(2, hasPlayed: false); // the town's lessons
        Finish(3, hasPlayed: false);
        Scenes.Load(WayToMatch.Home);
        OpenBox();
        CloseWeek();
        World.Run(6);
        Assert.False(IsSeen("accept")); // first comes the match for which he has learned
        Preferences.SetInt($"town_lessons {Account.Record.userID}", 3);
        Account.arenaGames = 1;
        Scenes.Load(WayToMatch.Home);
        CloseWeek();
        Click("ignore");
        Scenes.Load(WayToMatch.Home);
        CloseWeek();
        World.Run(6);
        Assert.False(IsSeen("accept"));
        Finish(2);
        Account.arenaGames = 1;
        Scenes.Load(WayToMatch.Home);
        CloseWeek();
        Click("accept");
        Until(() => Scenes.Current == GameVars.SCENE_TRAININGLEVEL3, "third level");
        Assert.Equal(2, Preferences.GetInt("training_proposed")); // who closes the program now is asked again
        Scenes.Load(WayToMatch.Home);
        CloseWeek();
        World.Run(6);
        Assert.False(IsSeen("accept"));

        static void CloseWeek()
        {
            Until(() => IsSeen("week"), "week");
            World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Children).OfType<RetentionView>().First().showHide(false);
        }

        static void Finish(int level, bool hasPlayed = true)
        {
            TutorialMainController.LevelCompleted(level, skipped: false, hasPlayed);
            Until(() =>
            {
                Refresh();
                return Account.tutorialProgress >= level && Account.Record.tutorial_played.Contains(level) == hasPlayed;
            }, $"level {level}");
        }
    }

    [Theory]
    [InlineData("https://example.org/watch?v=1", true, true)]
    [InlineData("https://example.org/watch?v=1", false, false)]
    [InlineData("file:///bin/sh", true, false)]
    [InlineData("calculator:", true, false)]
    [InlineData("", true, false)]
    public void Only_pages_of_the_web_are_opened(string url, bool available, bool opens) =>
        Assert.Equal(opens, new TutorialVideoData { url = url, available = available }.Page is not null);

    [Theory]
    [InlineData("FR", "QUEL EST VOTRE NIVEAU D'EXP\u00C9RIENCE DANS LES JEUX <color=#FFCC00>MOBA</color>?")]
    [InlineData("HK", "\u60A8\u7684<color=#FFCC00> MOBA</color>\u4F53\u9A8C\u6C34\u5E73\u662F\u4EC0\u4E48\uFF1F")]
    [InlineData("US", "Have you played games like this?")]
    [InlineData("CH", "As-tu d\u00E9j\u00E0 jou\u00E9 \u00E0 ce genre de jeu ?", "French")]
    public void Some_countries_are_asked_in_their_own_language(string country, string question, string language = "English")
    {
        World.Run(0.2);
        Account.country = country;
        Localization.currentLanguage = language;
        var asked = ExperiencePanel.OpenPanel()!.Below<Label>().First().Text;
        Localization.currentLanguage = "English";
        Assert.Equal(question, asked);
    }

    [Fact]
    public void The_first_question_can_be_read_while_the_lobby_is_away()
    {
        World.Run(0.2);
        var title = ExperiencePanel.OpenPanel()!.Below<Label>().First();
        LobbyStrip.Open();
        World.Run(1);
        var strip = World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<LoadingDotsScript>()).Single();
        Assert.True(strip.ToScreen(strip.Area.Min).Y >= title.ToScreen(title.Area.Max).Y);
    }

    [Theory]
    [InlineData("thief cop ninja grandma butcher", "thief cop ninja")]
    [InlineData("mimi thief", "thief")]
    [InlineData("nobody COP cop", "cop")]
    [InlineData("nobody", "")]
    public void Heroes_are_offered_as_far_as_they_are_known_and_missing_and_there_is_room(string offered, string shown)
    {
        World.Run(0.2);
        Account.playerHeroList.heroes = [new() { hero_ID = "mimi", owned = true }];
        Account.Record.tutorial_heroes.heroes = [.. offered.Split(' ')];
        var panel = TutorialChooseHeroPanel.OpenTutorialChooseHero();
        Assert.Equal(shown, string.Join(' ', panel?.Below<ChooseHeroObject>().Select(card => card.Name) ?? []));
    }
}
