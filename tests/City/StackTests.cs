using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Panels over the town, opened and closed as a player does it.</summary>
public sealed class StackTests : InWorld
{
    readonly GuiOrganize hub;
    readonly bool wasAsked;

    public StackTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (_, _) => null; // no services: every request fails at once, not when the machine gets round to it
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        MessageBox.Show(MessageBox.Type.Answer, "Back?", "");
        World.Run(0.2);
        wasAsked = MessageBox.instance!.IsActive;
        MessageBox.TakeAllBack();
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    /// <summary>A player who has lost his match is asked as soon as the town stands.</summary>
    [Fact]
    public void A_question_waits_for_its_answer() => Assert.True(wasAsked);

    [Fact]
    public void What_is_opened_hides_the_rest_and_gives_it_back()
    {
        Assert.True(hub.MainMenu.IsOn);
        hub.SettingsPlatform.Open();
        hub.ChooseGamePanel.showHide(true);
        Assert.Equal((false, false, true), (hub.MainMenu.IsOn, hub.SettingsPlatform.IsActive, hub.ChooseGamePanel.IsActive));
        Escape();
        Assert.Equal((false, true, false), (hub.MainMenu.IsOn, hub.SettingsPlatform.IsActive, hub.ChooseGamePanel.IsActive));
        Escape();
        Assert.Equal((true, false), (hub.MainMenu.IsOn, hub.SettingsPlatform.IsActive));
        Escape();
        Assert.True(hub.MainMenu.IsOn);
    }

    /// <summary>A victory over the bots of this program counts for nothing.</summary>
    [Theory, InlineData(GameModeType.competitive), InlineData(GameModeType.casual)]
    public void Who_wants_to_play_with_others_while_the_lobby_is_away_is_told_so(GameModeType mode)
    {
        (AccountUserLoginData.Instance.offlineMode, AccountUserLoginData.Instance.arenaGames) = (false, FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
        WayToMatch.BeginFrom(_ => { }, element => hub.Put(element));
        WayToMatch.Play(mode);
        Assert.True(MessageBox.instance!.IsActive);
        Assert.Empty(hub.MainMenu.Canvas!.Below<SearchPlate>());
    }

    /// <summary>A new player has less than it costs.</summary>
    [Fact]
    public void Whoever_is_led_to_the_shop_by_an_offer_sees_the_shop()
    {
        (AccountUserLoginData.Instance.shopJson, AccountUserLoginData.Instance.offlineMode) = (Resources.Text("itemsShopOffline")!, false);
        SpecialOfferBanner.Show();
        new Script().Wait(1.2f).Click("buy specialOffer").Await("yes").Click("yes").Wait(0.5f).Finish();
        Assert.True(hub.Panel<ShopCardsPanel>().IsOn);
        Assert.Empty(hub.MainMenu.Canvas!.Below<SpecialOfferBanner>());
    }

    [Fact]
    public void Escape_closes_a_list_before_the_page_that_asked_for_it()
    {
        var page = GuiOrganize.Open<RegistrationPanel>()!;
        new Script().Wait(0.6f).Click("choose country").Finish();
        Assert.NotEmpty(page.Canvas!.Below<CountryRecycleList>());
        Escape();
        Assert.Empty(page.Canvas!.Below<CountryRecycleList>());
        Assert.True(page.IsActive);
        Escape();
        Assert.False(page.IsActive);
    }

    /// <summary>Whatever page they stand on, and wherever it was chosen.</summary>
    [Fact]
    public void The_signs_of_the_heros_pages_show_what_is_chosen_now()
    {
        PictureBook.Open();
        foreach (var page in (HubPage[])[hub.Panel<PlantShopPanel>(), hub.HeroShopPanel])
        {
            page.showHide(true);
            foreach (var glider in new[] { 3, 5 })
            {
                PrefManager.SetSelectedGliderID(glider);
                World.Run(0.1);
                var sign = page.Below<Element>().Single(one => one.Name == "hero pages").Below<Button>().Single(one => one.Name == "glider");
                Assert.Equal((true, Pictures.Find($"toy_glider_skin_{glider}")), (sign.IsSeen, sign.Below<Image>().First().Sprite));
            }
            page.Close();
        }
    }

    [Fact]
    public void Who_is_called_away_finds_what_he_has_typed()
    {
        var name = GuiOrganize.Open<RegistrationPanel>()!.Below<InputField>().First();
        name.Text = "Ben";
        hub.DuoPanel.showHide(true);
        World.Run(0.5);
        Escape();
        Assert.Equal((true, "Ben"), (name.IsSeen, name.Text));
    }

    /// <summary>Whoever looks at something else meanwhile comes back to it, and the way back leads over the whole town.</summary>
    [Fact]
    public void A_building_that_somebody_speaks_of_is_near_at_once()
    {
        if (CityConstructor.instance.OrNull() is null)
            new SceneObject("city").Add(new CityConstructor());
        CityPanel.showPanelForBuilding(CityConstructor.instance!.buildings[1]);
        World.Run(0.5);
        Assert.False(hub.MainMenu.IsOn);
        hub.SettingsPlatform.Open();
        Escape();
        Escape();
        Assert.False(hub.MainMenu.IsOn);
        Escape();
        Assert.True(hub.MainMenu.IsOn);
    }

    /// <summary>A hero's story leads to a match with him. Who goes back instead is who he was.</summary>
    [Theory, InlineData("back", "grandma"), InlineData("singlePlayer", "butcher")]
    public void Whoever_doesnt_play_with_him_after_all_keeps_his_hero(string then, string hero)
    {
        AccountUserLoginData.Instance.offlineMode = true;
        PrefManager.SetStoryQuest(GameVars.TypeOfHero.butcher, 1);
        AdventurePanel.Open(GameVars.TypeOfHero.butcher);
        new Script().Await("play with him").Wait(0.6f).Click("play with him").Wait(1).Click(then).Wait(2).Finish();
        Assert.Equal(hero, $"{HeroShopPanel.Chosen}");
    }

    [Fact]
    public void The_towns_plates_give_way_to_a_drawer_and_come_back()
    {
        var heroes = hub.MainMenu.Below<ToyButton>().First(button => button.Name == "heroes");
        bool IsThere() => Pointers.Top(heroes.ToScreen(heroes.Area.Centre)) == heroes;
        Assert.True(IsThere());
        var first = hub.Put(new Drawer("chat", new Element()));
        World.Run(1);
        hub.Put(new Drawer("friends", new Element())); // takes the place of the first
        World.Run(1);
        Assert.Equal((true, false), (first.IsDestroyed, IsThere()));
        new Script().Click("close").Wait(1).Finish();
        Assert.True(IsThere());
    }

    /// <summary>It would cover whatever is opened next, and the keys to battle.</summary>
    [Fact]
    public void A_drawer_leaves_and_returns_with_its_page()
    {
        PanelTabController.Open(PanelTabController.PanelType.friendsTab);
        World.Run(1);
        Assert.Equal(1, Drawers);
        hub.SettingsPlatform.Open();
        Assert.Equal(0, Drawers);
        Escape();
        Assert.Equal((true, 1), (hub.MainMenu.IsOn, Drawers));
        Escape();
        World.Run(1);
        Assert.Equal(0, Drawers);
    }

    /// <summary>Outside of the window it would go on hearing the key.</summary>
    [Fact]
    public void A_drawer_that_sets_out_as_another_page_opens_doesnt_come_back()
    {
        hub.Put(new Drawer("today", new Element()));
        World.Run(1);
        Escape();
        hub.SettingsPlatform.Open();
        World.Run(1);
        Escape();
        MessageBox.Show(MessageBox.Type.Info, "Something went wrong", "");
        World.Run(1);
        Escape();
        Assert.Equal((0, false), (Drawers, MessageBox.instance!.IsActive));
    }

    [Fact]
    public void Started_anew_only_the_main_menu_is_left()
    {
        hub.SettingsPlatform.Open();
        hub.ChooseGamePanel.showHide(true);
        hub.restartUI();
        Assert.Equal((true, false, false), (hub.MainMenu.IsOn, hub.SettingsPlatform.IsActive, hub.ChooseGamePanel.IsActive));
    }

    [Fact]
    public void In_another_language_the_settings_are_open_again()
    {
        hub.SettingsPlatform.Open();
        Localization.currentLanguage = "German";
        World.Run(0.3);
        Assert.True(hub.SettingsPlatform.IsActive);
        Escape();
        Localization.currentLanguage = "English"; // for the tests that follow
        Assert.True(hub.MainMenu.IsOn);
    }

    /// <summary>A hand that knows nothing presses here and there, and twice as fast as it should.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Whatever_is_pressed_the_key_leads_home(int seed)
    {
        var (hand, account) = (new Random(seed), AccountUserLoginData.Instance);
        account.offlineMode = false;
        account.finishedGames = account.arenaGames = 5;
        account.Soft = 1000;
        account.hard = 1000;
        account.SetHeroData("""{"heroes":[{"hero_ID":"ninja","owned":false,"soft_currency":80,"skins":[{"skinID":1,"owned":false,"hard_currency":30}]}]}""");
        hub.restartUI();
        var window = hub.MainMenu.Canvas!.Size * hub.MainMenu.Canvas.ScaleFactor;
        for (var round = 0; round < 40; round++)
        {
            for (var press = 0; press < 12; press++)
            {
                var at = window * new Vector2(hand.NextSingle(), hand.NextSingle());
                if (Pointers.Top(at)?.Name is "quit")
                    continue;
                for (var twice = hand.Next(2); twice >= 0; twice--)
                {
                    Input.Press(0, at);
                    World.Turn();
                    Input.Release(0, at);
                    World.Turn();
                }
                World.Run(hand.NextSingle() * 0.4);
            }
            for (var tries = 0; tries < 9 && !(hub.MainMenu.IsOn && MessageBox.instance is { IsActive: false }); tries++)
            {
                Escape();
                World.Run(0.1); // a box that has just taken another's place doesn't hear at once
            }
            Assert.True(hub.MainMenu.IsOn && MessageBox.instance is { IsActive: false },
                $"Not home after round {round}: {string.Join(", ", hub.MainMenu.Canvas!.Children.Where(one => one.IsActive).Select(one => one.Name))}");
        }
    }

    int Drawers => hub.MainMenu.Canvas!.Children.OfType<Drawer>().Count(drawer => drawer.IsActive);

    static void Escape()
    {
        Typing.Field?.Leave(); // the window tells it so
        Input.Press(Key.Escape);
        World.Turn();
        Input.Release(Key.Escape);
        World.Turn();
    }
}
