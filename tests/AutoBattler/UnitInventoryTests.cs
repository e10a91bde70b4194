using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.GameVars;

namespace Ruckus.Tests;

/// <summary>The team is put together on its page, and the services have the last word.</summary>
public sealed class UnitInventoryTests : InWorld
{
    readonly GuiOrganize hub;
    readonly List<string> sent = [];
    string? answer = "{}";

    public UnitInventoryTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (name, fields) =>
        {
            if (name != SaveTeam.Name)
                return "";
            sent.Add($"{fields[nameof(SaveTeam.heroes)]}");
            return answer;
        };
        (GameVars.spectateMode, GameVars.wTutorial) = (false, false);
        var account = AccountUserLoginData.Instance;
        account.offlineMode = false;
        account.Record.formation = new()
        {
            units = [Unit(TypeOfCategory.butcher, 0), Unit(TypeOfCategory.butcher, 1), Unit(TypeOfCategory.grandma, 2)],
        };
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    static AutoBattlerUnit Unit(TypeOfCategory category, int place) => new()
    {
        typeOfActor = TypeOfActor.hero, typeOfCategory = category, level = 1, quantity = 1, position = [0, place],
    };

    [Fact]
    public void Two_of_a_kind_become_one_of_a_higher_level_and_others_change_places()
    {
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        new Script().Drag("place 0", "place 1").Wait(1.5f).Click("claim unit").Wait(0.5f).Drag("place 1", "place 2").Wait(0.5f).Finish();
        Assert.Equal((null, 1, 2), (page.UnitGrid[0], page.UnitGrid[1]!.level, page.UnitGrid[2]!.level));
        Assert.Equal((2, $"{Records.Write(page.UnitGrid.GetFormation())}"), (sent.Count, sent[^1]));
        Assert.Equal(2, AccountUserLoginData.Instance.Record.formation.units.Count);
    }

    /// <summary>There is no such enemy, which only those are told who still wait for him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_left_before_his_enemy_is_known_stays_where_he_went(bool leaves)
    {
        ClientNetworkManagerNew.Make();
        var account = AccountUserLoginData.Instance;
        account.Record.formation = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation")!;
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        PHPCommunicator.StandIn = (name, _) =>
        {
            if (name != NextEnemy.Name)
                return "";
            if (leaves)
                page.Close();
            return """{"enemy_formation": -1}""";
        };
        new Script().Click("fight").Wait(2).Finish();
        Assert.Equal((!leaves, false), (MessageBox.instance!.IsActive, NetworkUtils.IsDebug));
    }

    [Fact]
    public void A_level_shows_its_price_and_takes_it_and_whoever_goes_home_brings_it_back()
    {
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        GameVars.autoBattlerConfiguration.unitsUnlockableCurrency = Currency.Soft.Id();
        var account = AccountUserLoginData.Instance;
        account.Soft = 250;
        account.playerHeroList.heroes = [new() { hero_ID = "grandma", owned = true, maxGridCount = 3 }];
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        int Paid(int now)
        {
            answer = new Json { ["team_paid"] = now, ["purse"] = new Json { ["purse_count"] = now + 1, ["softCurrency"] = 250 - now } }.ToString();
            return now;
        }
        string Price() => page.Below<Button>().First(tile => tile.Name == "tile grandma").Below<Label>().First(label => label.Above<Row>()?.Name == "price").Text;

        Assert.Equal("180", Price());
        Paid(180);
        new Script().Press("tile grandma").MoveTo("place 3", 0.3f).Finish();
        Assert.Contains("180", page.Below<Image>().First(image => image.Name == "carried").Below<Label>().First().Text);
        new Script().Release().Wait(0.5f).Finish();
        Assert.Equal((70, "360", 1), (account.Soft, Price(), sent.Count));

        // The next one can't be paid, and nobody is asked.
        new Script().Drag("tile grandma", "place 4").Wait(0.5f).Finish();
        Assert.Equal((null, 1), (page.UnitGrid[4], sent.Count));
        MessageBox.TakeAllBack();
        answer = """{"team_paid": 0, "purse": {"purse_count": 900, "softCurrency": 250}}""";
        new Script().Wait(1).Drag("place 3", "shelf").Wait(0.5f).Finish();
        Assert.Equal((250, 0), (account.Soft, account.Record.team_paid));
    }

    [Fact]
    public void Quick_hands_may_put_one_after_the_other_on_the_same_place()
    {
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        Element Place(int place) => page.Below<Element>().Single(element => element.Name == $"place {place}");
        foreach (var from in (int[])[0, 2])
        {
            Place(from).DragBegan!(null!);
            Place(4).Dropped!(null!);
        }
        Assert.Equal((2, TypeOfCategory.grandma), (sent.Count, page.UnitGrid[4]!.typeOfCategory));
    }

    /// <summary>One more grandma is wanted in the free place. Who changes his mind, and buys room for her later, finds his team as it was.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void One_more_goes_where_he_was_wanted_unless_that_was_given_up(bool isGivenUp)
    {
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        GameVars.autoBattlerConfiguration.unitsUnlockableCurrency = Currency.Soft.Id();
        var account = AccountUserLoginData.Instance;
        account.Soft = 900;
        account.playerHeroList.heroes = [new() { hero_ID = "grandma", owned = true, maxGridCount = 1 }];
        PHPCommunicator.StandIn = (name, _) => name is SaveTeam.Name or BuyCopy.Name ? "{}" : "";
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        new Script().Drag("tile grandma", "place 3").Wait(1).Click("yes").Wait(1).Finish();
        if (isGivenUp)
            new Script().Click("close unit").Wait(1).Drag("place 0", "place 3").Wait(1).Click("place 2").Wait(1).Finish();
        new Script().Click("add copy").Wait(1).Finish();
        Assert.Equal((2, isGivenUp ? TypeOfCategory.butcher : TypeOfCategory.grandma),
            (account.playerHeroList.heroes[0].maxGridCount, page.UnitGrid[3]!.typeOfCategory));
    }

    [Fact]
    public void Nobody_is_offered_one_more_who_would_have_no_place_to_go_to()
    {
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        var account = AccountUserLoginData.Instance;
        account.Soft = account.hard = 900;
        account.playerHeroList.heroes = [new() { hero_ID = "grandma", owned = true, maxGridCount = 1 }];
        account.Record.formation.units.AddRange([Unit(TypeOfCategory.cop, 3), Unit(TypeOfCategory.amy, 4)]);
        GuiOrganize.Open<UnitInventoryPanel>();
        World.Run(1);
        new Script().Drag("tile grandma", "place 2").Wait(1).Finish();
        Assert.False(MessageBox.IsAsking);
        new Script().Drag("tile grandma", "place 3").Wait(1).Finish();
        Assert.True(MessageBox.IsAsking);
    }

    /// <summary>His pages follow the one who is looked at, and the player stays who he is.</summary>
    [Fact]
    public void Whoever_looks_at_one_of_the_team_goes_into_battle_as_himself()
    {
        PrefManager.SetSelectedHero(TypeOfHero.bo_ban);
        GuiOrganize.Open<UnitInventoryPanel>();
        World.Run(1);
        new Script().Click("place 0").Wait(0.7f).Click("gear").Wait(0.7f).Finish();
        Assert.Equal((TypeOfHero.butcher, TypeOfHero.bo_ban), (HeroShopPanel.Shown, HeroShopPanel.Chosen));
        Assert.Contains(hub.Panel<ChooseItemsPanel>().Below<Label>(), label => label.Key == "hero_butcher" && label.IsSeen);
        hub.restartUI();
        Assert.Equal(TypeOfHero.bo_ban, hub.MainMenu.HeroController.HeroSelected);
        Assert.Equal(TypeOfHero.bo_ban, HeroShopPanel.Shown);
    }

    [Fact]
    public void Each_plant_that_a_level_promises_comes_to_the_shelf()
    {
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        GameVars.autoBattlerConfiguration.unitsUnlockableCurrency = Currency.Soft.Id();
        (AccountUserLoginData.Instance.Record.account_level, AccountUserLoginData.Instance.Record.totalGames) = (30, 30);
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        Assert.All(autoBattlerConfiguration!.GetAllUnlockUnitsByActor(TypeOfActor.plant)!, plant =>
            Assert.Contains(page.Below<Button>(), tile => tile.Name == $"tile {(TypeOfCategory)plant.typeOfCategory}" && tile.Below<Image>().All(image => image.Sprite != Icons.Lock || !image.IsActive)));
    }

    [Fact]
    public void More_levels_than_fit_are_refused_in_words_and_whoever_comes_later_rests()
    {
        var account = AccountUserLoginData.Instance;
        account.Record.formation.units.ForEach(unit => unit.level = 3);
        account.playerHeroList.heroes = [new() { hero_ID = "butcher", owned = true, maxGridCount = 2 }];
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        new Script().Click("tile cop").Wait(0.5f).Finish();
        Assert.False(hub.Panel<UnitUnlockPanel>().isDisplayed);
        new Script().Drag("place 0", "place 1").Wait(0.5f).Finish();
        Assert.Equal((3, 3, 0), (page.UnitGrid[0]!.level, page.UnitGrid[1]!.level, sent.Count));
        Assert.Contains(MessageBox.instance!.Below<Label>(), label => label.IsSeen && label.Text == Localization.Localize("unit_level_max"));
        MessageBox.TakeAllBack();
    }

    [Fact]
    public void What_the_services_refuse_is_taken_back()
    {
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        answer = null;
        new Script().Drag("place 0", "shelf").Wait(0.5f).Finish();
        Assert.Single(sent);
        Assert.NotNull(page.UnitGrid[0]);
    }

    /// <summary>A box or the way back may come over the page while somebody is carried.</summary>
    [Fact]
    public void Nobody_hangs_in_the_air_when_the_shelf_is_made_anew_meanwhile()
    {
        AccountUserLoginData.Instance.playerHeroList.heroes = [new() { hero_ID = "grandma", owned = true, maxGridCount = 3 }];
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        World.Run(1);
        new Script().Press("tile grandma").MoveTo("place 3", 0.3f).Finish();
        Assert.True(IsCarrying());
        page.Close();
        GuiOrganize.Open<UnitInventoryPanel>();
        new Script().Release().Wait(0.5f).Finish();
        Assert.False(IsCarrying());

        bool IsCarrying() => page.Below<Image>().Any(image => image.Name == "carried");
    }

    [Fact]
    public void What_a_hero_has_put_on_since_he_wears_in_the_team_too()
    {
        PrefManager.SetSelectedSkin(TypeOfHero.grandma, 2);
        var page = GuiOrganize.Open<UnitInventoryPanel>()!;
        Assert.Equal((0, 2), (page.UnitGrid[0]!.skin, page.UnitGrid[2]!.skin));
    }

    /// <summary>The operator may sell room for gems, and the team itself still costs coins.</summary>
    [Fact]
    public void Room_that_costs_gems_is_offered_for_gems()
    {
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        GameVars.autoBattlerConfiguration.unitsUnlockableCurrency = Currency.Hard.Id();
        var account = AccountUserLoginData.Instance;
        (account.Soft, account.hard) = (180, 49);
        account.playerHeroList.heroes = [new() { hero_ID = "grandma", owned = true, maxGridCount = 1 }];
        GuiOrganize.Open<UnitInventoryPanel>();
        World.Run(1);
        List<string> Read() => [.. World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Label>()).Where(label => label.IsSeen).Select(label => label.Text)];
        var offer = string.Format(Localization.Localize("unlock_unit_copy_hard"), 50, 180);

        new Script().Drag("tile grandma", "place 3").Wait(1).Finish();
        Assert.DoesNotContain(offer, Read());
        MessageBox.TakeAllBack();
        account.hard = 50;
        new Script().Wait(1).Drag("tile grandma", "place 3").Wait(1).Finish();
        Assert.Contains(offer, Read());
        MessageBox.TakeAllBack();
    }
}
