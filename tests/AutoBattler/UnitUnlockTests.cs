using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.GameVars;
using static Ruckus.Game.UnitUnlockPanel.UnitUnlockType;

namespace Ruckus.Tests;

/// <summary>New and risen members of the team are celebrated once.</summary>
public sealed class UnitUnlockTests : InWorld
{
    readonly AccountUserLoginData account;

    public UnitUnlockTests()
    {
        TestMatch.Prepare();
        account = AccountUserLoginData.Instance;
        account.Record.totalGames = 5;
        autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        autoBattlerConfiguration.unitsUnlockableCurrency = Currency.Soft.Id();
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    static string Seen(string name) => string.Join(' ', GuiOrganize.instance!.Panel<UnitUnlockPanel>().Below<Label>().Where(label => label.IsActiveInScene)
        .Select(label => label.Text).SkipWhile(text => text != Localization.Localize(name)).Skip(1).Take(2));

    [Fact]
    public void Each_unit_and_each_of_its_levels_is_celebrated_once()
    {
        Assert.NotNull(UnitUnlockPanel.OpenUnitUnlockPanel(unlock, TypeOfCategory.cop));
        Assert.Null(UnitUnlockPanel.OpenUnitUnlockPanel(unlock, TypeOfCategory.cop));
        account.Record.formation = new() { units = [new() { typeOfActor = TypeOfActor.plant, typeOfCategory = TypeOfCategory.plant_range, level = 3 }] };
        Assert.NotNull(UnitUnlockPanel.OpenUnitUnlockPanel(levelUpUnlock, TypeOfCategory.plant_range));
        Assert.Equal("700 + 200", Seen("unlock_unit_hero_power"));
        Assert.Null(UnitUnlockPanel.OpenUnitUnlockPanel(levelUpUnlock, TypeOfCategory.plant_range));

        // On his own page one more of a hero is bought, so everybody who reaches the highest level has been there.
        Assert.NotNull(UnitUnlockPanel.OpenUnitUnlockPanel(preparationPanel, TypeOfCategory.butcher));
        account.Record.formation.units.Add(new() { typeOfActor = TypeOfActor.hero, typeOfCategory = TypeOfCategory.butcher, level = 4 });
        Assert.NotNull(UnitUnlockPanel.OpenUnitUnlockPanel(levelUpUnlock, TypeOfCategory.butcher));
    }

    [Fact]
    public void A_new_level_of_the_account_brings_the_plant_that_opens_there()
    {
        var plant = autoBattlerConfiguration!.GetAllUnlockUnitsByActor(TypeOfActor.plant)!.ElementAt(2);
        account.account_level = plant.unlock - 1;
        Assert.Null(UnitUnlockPanel.OpenUnitUnlockPanel(unlock, TypeOfCategory.undefined));
        account.account_level = plant.unlock;
        Assert.NotNull(UnitUnlockPanel.OpenUnitUnlockPanel(unlock, TypeOfCategory.undefined));
    }

    [Fact]
    public void One_more_of_a_hero_costs_more_each_time_until_there_are_enough()
    {
        account.offlineMode = false;
        account.Soft = 200;
        PHPCommunicator.StandIn = (name, _) => name == BuyCopy.Name ? "{}" : "";
        var hero = new PlayerOwnedHero { hero_ID = "butcher", owned = true, maxGridCount = autoBattlerConfiguration!.unitsUnlockableTotal - 2 };
        account.playerHeroList.heroes = [hero];
        account.Record.formation = new() { units = [new() { typeOfActor = TypeOfActor.hero, typeOfCategory = TypeOfCategory.butcher, level = 2 }] };
        UnitUnlockPanel.OpenUnitUnlockPanel(openView, TypeOfCategory.butcher);
        new Script().Click("add copy").Wait(1).Finish();
        Assert.Equal((200 - 90, 4), (account.Soft, hero.maxGridCount));
        Assert.StartsWith("1,500", Seen("unlock_unit_hero_power")); // still that of level 2
        new Script().Click("add copy").Wait(1).Finish();
        Assert.Equal((0, 5), (account.Soft, hero.maxGridCount));
        Assert.DoesNotContain(GuiOrganize.instance!.Panel<UnitUnlockPanel>().Below<Button>(), button => button.Name == "add copy");
        PHPCommunicator.StandIn = null;
    }

    /// <summary>Whoever lacks the coins is led to the shop, and sees it.</summary>
    [Fact]
    public void The_shop_doesnt_lie_below_the_unit_that_led_there()
    {
        (account.offlineMode, account.Soft) = (false, 10);
        account.shopJson = Resources.Text("itemsShopOffline") ?? "";
        account.playerHeroList.heroes = [new() { hero_ID = "butcher", owned = true, maxGridCount = 1 }];
        UnitUnlockPanel.OpenUnitUnlockPanel(preparationPanel, TypeOfCategory.butcher);
        new Script().Click("add copy").Wait(0.5f).Then(() => Input.Press(Key.Escape)).Wait(0.1f).Then(() => Input.Release(Key.Escape)).Finish(); // it answers the question alone
        new Script().Click("add copy").Wait(0.5f).Click("yes").Wait(0.5f).Finish();
        var shop = GuiOrganize.instance!.Panel<ShopCardsPanel>();
        Assert.Same(shop, Pointers.Top(shop.ToScreen(shop.Area.Centre))?.Above<HubPage>());
    }
}
