using Ruckus.Engine;
using Ruckus.Game;
using Hero = Ruckus.Game.GameVars.TypeOfHero;
using Kind = Ruckus.Game.CityConstructor.BuildingType;

namespace Ruckus.Tests;

/// <summary>The older pages of the town, to the figure.</summary>
public sealed class OlderTests : InWorld
{
    readonly Canvas canvas;
    readonly MessageBox box;

    public OlderTests()
    {
        TestMatch.Prepare();
        Localization.currentLanguage = "English";
        canvas = new() { Children = [box = new()] };
    }

    /// <summary>What the box says; empty when there is none.</summary>
    string Said =>
        box.IsActive ? string.Join(": ", box.Below<Label>().Where(label => label.IsActiveInScene && label.Text.Length > 3)
            .Take(2).Select(label => label.Text)) : "";

    [Fact]
    public void The_older_header_has_a_purse_of_its_own_and_counts_below_nothing()
    {
        var header = canvas.Put(new AccountUser());
        Assert.Equal((1000, 50), (header.Soft, header.Hard));
        header.decrementUnreadRequests();
        Assert.Contains(header.Below<Label>(), label => label.Text == "-1");
        header.refreshUnreadRequests();
        header.addHardCurrency(7);
        Assert.Equal((0, 57), (header.Below<Label>().Count(label => label.Text == "-1"), header.Hard));
    }

    BuildingHealth Town(int soft, int hard, int left = 0, int level = 1, int needs = 0, string busy = "")
    {
        var city = new SceneObject("city").Add(new CityConstructor());
        city.setConstructor(new[] { "healthBuilding", "bankBuilding" }.Select(type => CityBuildingInfo.Read(new CityBuilding
        {
            type = type, current_level = level, price = 500, upgrade_time = 100, upgrade_hard_pps = 10,
            upgrade_time_left = type == busy ? 90 : left, status = type == busy || left > 0 && type == "healthBuilding" ? "upgrading" : "built",
            upgrade_requirements = needs > 0 ? [new() { type = "bankBuilding", level = needs }] : [],
        })));
        canvas.Put(new AccountUser()).setCurrency(hard, soft);
        var panel = canvas.Put(new ClasicPanel { IsActive = false });
        var building = canvas.Put(new Element { Name = "building", Size = new(200) })
            .Add(new BuildingHealth { panel = panel, buildingType = Kind.healthBuilding });
        World.Turn();
        return building;
    }

    [Theory]
    [InlineData(499, 9, "bankBuilding", "No Money: You do not have money.")] // whatever else is wrong
    [InlineData(500, 9, "", "Sorry: You do not have all the requirements for building.")]
    [InlineData(500, 0, "bankBuilding", "Worker: Your worker is busy.")]
    public void What_keeps_a_building_from_rising_is_told(int soft, int needs, string busy, string told)
    {
        Town(soft, 0, needs: needs, busy: busy).setupBuildUpgrade();
        Assert.Equal(told, Said);
    }

    [Fact]
    public void A_tap_opens_the_side_panel_and_a_long_press_only_describes()
    {
        var building = Town(500, 0, level: 3);
        Assert.Contains(building.Element.Below<Label>(), label => label.Text == "Botanica ([014c76]3[-])");
        new Script().Press("building").Wait(1.2f).Release().Finish();
        Assert.Equal((false, "Botanica    3"), (building.panel.IsActive, HoverDescriptionSystem.instance!.Below<Label>().First().Text));
        Settings.Put(nameof(GameVars.IS_BUILIDNG_ENABLED), false);
        new Script().Click("building").Finish();
        Assert.False(building.panel.IsActive);
        Settings.Put(nameof(GameVars.IS_BUILIDNG_ENABLED), true);
        new Script().Click("building").Finish();
        Assert.True(building.panel.IsActive);
        Assert.Equal("Upgrade", building.panel.Below<Button>().First(button => button.Name == "older upgrade").Text);
    }

    [Fact]
    public void The_rest_of_the_time_is_priced_up_but_checked_down()
    {
        Assert.Equal((3, 2, 0), (Panel.Price(25, 10), Panel.Price(20, 10), Panel.Price(20, 0)));
        var building = Town(0, 5, left: 59);
        building.showPanelForBuilding();
        World.Run(0.1);
        Assert.True(building.checkHardCurrencyStatus);
        Assert.Contains(building.panel.Below<Label>(), label => label is { IsActiveInScene: true, Text: "6" });
        Assert.Equal("Finish Now", building.panel.Below<Button>().First(button => button.Name == "older upgrade").Text);
    }

    [Fact]
    public void A_panel_that_turns_to_another_building_leaves_the_first_ones_clock()
    {
        var building = Town(0, 5, left: 59);
        building.showPanelForBuilding();
        World.Run(0.1);
        building.panel.refreshNewPrice(Kind.bankBuilding, 70, "1 h");
        building.panel.initializePanel(Kind.bankBuilding, 0, 0, 70, 1, 10, BuildingUI.CurrentBuildingStatus.built, () => { });
        World.Run(2.5);
        Assert.Contains(building.panel.Below<Label>(), label => label.Text == "Time: 1 h");
    }

    [Fact]
    public void The_older_button_says_what_it_does_all_the_way_through_an_upgrade()
    {
        var answer = """[{"result":"success","building_type":"healthBuilding","upgrade_time":"30"}]""";
        PHPCommunicator.StandIn = (_, _) => answer;
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.hard) = (500, 9);
        var building = Town(500, 9);
        building.showPanelForBuilding();
        var button = building.panel.Below<Button>().First(button => button.Name == "older upgrade");
        new Script().Click("older upgrade").Finish();
        Assert.Equal(("Finish Now", Kind.healthBuilding), (button.Text, building.panel.buildingType));
        answer = """[{"result":"success","type":"healthBuilding","current_level":"2","price":"90","upgrade_time":"40","bonus":"4","upgrade_hard_pps":"10","status":"built","upgrade_requirements":"no_requirements_needed"}]""";
        new Script().Wait(1).Click("older upgrade").Finish();
        World.Run(0.1);
        PHPCommunicator.StandIn = null;
        Assert.Equal("Upgrade", button.Text);
        Assert.Contains(building.panel.Below<Label>(), label => label is { IsActiveInScene: true, Text: "90" });
        Assert.Contains(building.Element.Below<Label>(), label => label.Text == "Botanica ([014c76]2[-])");
    }

    [Fact]
    public void The_older_button_waits_no_longer_than_its_request()
    {
        PHPCommunicator.StandIn = (_, _) => null;
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.hard) = (500, 9);
        var building = Town(500, 9);
        building.showPanelForBuilding();
        new Script().Click("older upgrade").Finish();
        World.Run(0.1);
        PHPCommunicator.StandIn = null;
        Assert.Equal("Upgrade", building.panel.Below<Button>().First(button => button.Name == "older upgrade").Text);
    }

    [Fact]
    public void Cards_fly_in_from_far_and_rest_side_by_side()
    {
        var page = canvas.Put(new ChooseGameCards());
        page.showHide(true);
        ShowCardAnimation[] cards = [.. page.Below<ChooseGameButton>().Select(card => card.Get<ShowCardAnimation>()!)];
        Assert.Equal(2200, cards[0].Element.Position.X);
        Assert.Equal([1f, 1.2f, 1.4f], cards.Take(3).Select(card => MathF.Round(card.waitTime, 2)));
        World.Run(1);
        Assert.Equal([187.5f, 504.5f, 821.5f], cards.Take(3).Select(card => card.Element.Position.X));
    }

    [Fact]
    public void A_league_is_paid_for_from_the_older_purse_and_a_short_name_opens_no_room()
    {
        var header = canvas.Put(new AccountUser());
        var modes = canvas.Put(new PlayChooseMode());
        GameVars.privilege_create = true;
        modes.showHide(true);
        modes.constructLeaguePay("""[{"success":"true","hardCurrency":"120"}]""");
        Assert.Equal(120, header.Hard);
        MessageBox.TakeAllBack();
        modes.constructLeaguePay("""[{"success":"false","message":"no_money"}]""");
        Assert.StartsWith("LEAGUE", Said);
        MessageBox.TakeAllBack();

        new Script().Wait(0.5f).Click("older create").Wait(0.2f).Click("older room name").Type(" abc ").Click("older open").Finish();
        Assert.Equal("Create Room", Said.Split(':')[0]);
        Assert.Equal("abc", modes.Below<InputField>().First().Text);
    }

    [Fact]
    public void Who_has_chosen_nothing_is_told_of_the_hero_first()
    {
        (GameVars.gameHero, GameVars.lobbyAbility, GameVars.gameTeam) = (Hero.undefined, GameVars.LobbyAbility.none, GameVars.GameTeam.TeamA);
        PlayerInfo Player(int id, Hero hero, GameVars.GameTeam team, bool isSure) => new()
        {
            playerID = id, heroName = $"{id}", heroType = hero, gameTeam = team, isLockedIn = isSure
        };
        GameVars.playersList = [Player(1, Hero.undefined, GameVars.GameTeam.TeamA, false),
            Player(2, Hero.grandma, GameVars.GameTeam.TeamA, false), Player(3, Hero.hipster, GameVars.GameTeam.TeamB, true),
            Player(4, Hero.cop, GameVars.GameTeam.TeamB, false)];
        GameVars.playerInfo = GameVars.playersList[0];
        var panel = canvas.Put(new ChooseHeroPanel());
        Assert.Contains(panel.Below<Label>(), label => label.Text == "1 of 2 enemies locked");
        Assert.Equal([Hero.grandma], panel.Below<HeroSelectButton>().Where(tile => !tile.IsUsable).Select(tile => tile.hero));
        panel.Lock();
        Assert.Contains("hero", Said);
        box.AnswerYES();
        panel.heroSelectRequest(Hero.butcher);
        panel.Lock();
        Assert.Contains("power", Said);
        panel.selectSuperPower(GameVars.LobbyAbility.shield);
        panel.Lock();
        panel.selectSuperPower(GameVars.LobbyAbility.rangedHealth);
        panel.heroSelectRequest(Hero.chimney);
        Assert.Equal((true, GameVars.LobbyAbility.shield, Hero.butcher), (GameVars.playerInfo.isLockedIn, GameVars.lobbyAbility, GameVars.gameHero));
    }

    /// <summary>Nobody answers: that doesn't mean that he has no friends.</summary>
    [Theory, InlineData(null, true), InlineData("[]", false)]
    public void A_list_that_hasnt_come_can_be_asked_for_again(string? answer, bool hasFailed)
    {
        PHPCommunicator.StandIn = (_, _) => answer;
        var list = canvas.Put(new FriendList());
        list.showHide(true);
        PHPCommunicator.StandIn = null;
        Assert.Equal(hasFailed, list.Below<Button>().Any(button => button.Name == "try again"));
    }

    [Fact]
    public void What_nobody_has_saved_isnt_called_saved()
    {
        PHPCommunicator.StandIn = (name, _) => name == "getClanReview"
            ? "[{clanName:Crumbs,countNumbers:1,leader:Zed,descriptions:Snacks,goldCup:0,silverCup:0,bronzeCup:0,users:!@}]" : null;
        canvas.Put(new ClanPagePanelEdit()).showHide(true);
        new Script().Wait(0.5f).Click("older save").Wait(0.5f).Finish();
        PHPCommunicator.StandIn = null;
        Assert.Equal("", Said);
    }

    [Fact]
    public void What_was_said_stays_there_while_the_other_channel_is_read()
    {
        var chat = canvas.Put(Page.All(typeof(GlobalChat).Assembly).Single(page => page.Name == "Older talk").Build());
        Assert.True(Reads("Nana Knuckles: I bake, you push."));
        new Script().Click("Clan").Finish();
        Assert.True(Reads("Pia: Snacks at eight.") && !Reads("Nana Knuckles: I bake, you push."));
        new Script().Click("Everybody").Click("older talk").Click("older talk").Finish();
        Assert.True(Reads("Nana Knuckles: I bake, you push."));

        bool Reads(string line) => chat.Below<Label>().Any(label => label.IsSeen && label.Text == line);
    }

    [Fact]
    public void Two_players_of_different_teams_change_places()
    {
        List<(int, int)> swapped = [];
        GameVars.playersList = [.. Enumerable.Range(0, 4).Select(i => new PlayerInfo { gameTeam = i < 2 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB })];
        var swap = new CreateGameSwapPlayers { swapPlayers = (one, other) => swapped.Add((one, other)) };
        foreach (var player in (int[])[0, 0, 3, 0, 1])
            swap.selectPlayerForSwap(GameVars.playersList[player]);
        Assert.Equal([(0, 3), (1, 3)], swapped);
    }

    [Fact]
    public void A_card_turns_over_once_and_older_options_keep_to_their_figures()
    {
        var card = canvas.Put(new ChooseHeroCard());
        var more = canvas.Put(new ChooseHeroMoreInfoPanel(card));
        more.ShowHeroParameters();
        Assert.False(more.IsActive);
        card.SetCardSelected(null, Hero.cop, 0.1f);
        World.Run(0.3);
        card.SetCardSelected(null, Hero.amy, 0.1f);
        Assert.DoesNotContain(card.Below<Label>(), label => label is { IsActiveInScene: true });
        World.Run(1);
        Assert.Contains(card.Below<Label>(), label => label is { IsActiveInScene: true, Key: "hero_amy" });
        card.SetActive(false);
        card.SetActive(true);
        Assert.Equal(Hero.undefined, card.TypeOfSelectedHero);

        var tile = new ChooseHeroHero();
        tile.SetHero(Hero.amy, null);
        Assert.Equal(1, tile.Skin);
        tile.SetHero(Hero.zedu, null);
        Assert.Equal(0, tile.Skin);

        var options = canvas.Put(new OptionsMeniUI());
        options.OnSensitivityChange(0.05f);
        Assert.Contains(options.Below<Label>(), label => label.Text == "0.40");
        Assert.Equal(0.1f, SavedPreferences.MouseSensitivityFactor);
        options.sliderMusicChange(0.5f);
        Assert.Equal(10, GameVars.music);
        options.sliderMusicChange(0);
        Assert.Equal(-1000, GameVars.music);
    }
}
