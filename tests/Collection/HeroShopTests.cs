using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Tests;

/// <summary>Heroes and dresses bought by pressing what a player presses, with a backend that answers as it is told.</summary>
public sealed class HeroShopTests : InWorld
{
    readonly GuiOrganize hub;
    readonly AccountUserLoginData account;
    readonly List<string> asked = [];
    Func<string?> answer = () => "";

    public HeroShopTests()
    {
        TestMatch.Prepare();
        account = AccountUserLoginData.Instance;
        PHPCommunicator.StandIn = (name, fields) =>
        {
            asked.Add($"{name} {fields.GetValueOrDefault("skinID")} {fields.GetValueOrDefault("currencyType")}");
            return answer();
        };
        account.offlineMode = false;
        account.finishedGames = account.arenaGames = 5;
        account.Soft = 1000;
        account.hard = 100;
        account.tileHero = 50;
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        account.SetHeroData("""
            {"heroes":[{"hero_ID":"ninja","soft_currency":800,"hard_currency":90,"black_market_hero_tile":40,
            "skins":[{"skinID":1,"hard_currency":60,"sale":25}]},{"hero_ID":"somebody_new","owned":true}]}
            """);
        hub.HeroShopPanel.showHide(true);
        new Script().Click("ninja").Finish();
        asked.Clear();
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    /// <summary>It was chosen in a match without accounts, or before the services went back to an older copy.</summary>
    [Fact]
    public void What_the_account_doesnt_own_isnt_worn()
    {
        account.SetHeroData("""{"heroes":[{"hero_ID":"ninja","owned":true,"skins":[{"skinID":1},{"skinID":2,"owned":true}]}]}""");
        account.glider_skins = [0, 1];
        (int, int) Worn(int skin, int glider)
        {
            PrefManager.SetSelectedSkin(Hero.ninja, skin);
            PrefManager.SetSelectedGliderID(glider);
            return (PrefManager.GetSelectedSkin(Hero.ninja), PrefManager.GetSelectedGliderID());
        }
        Assert.Equal(((0, 0), (2, 1)), (Worn(1, 4), Worn(2, 1)));
    }

    /// <summary>The page lies open at midnight.</summary>
    [Fact]
    public void What_a_hero_costs_from_now_on_stands_on_his_page()
    {
        var page = hub.HeroShopPanel;
        new Script().Click("buy").Wait(0.4f).Finish();
        answer = () => """{"heroes":[{"hero_ID":"ninja","soft_currency":650}],"rotation":["ninja"]}""";
        account.LoadHeroData(null);
        World.Run(0.5);
        Assert.Empty(page.Canvas!.Children.OfType<Sheet>()); // with yesterday's prices
        Assert.Contains(page.Below<Label>(), label => label.IsSeen && label.Text == "650");
        Assert.True(page.Below<Button>().Single(button => button.Name == "choose").IsSeen);
    }

    [Fact]
    public void Who_isnt_sold_costs_nothing_and_can_be_asked_for_again()
    {
        answer = () => null;
        new Script().Click("buy").Wait(0.4f).Click("buy for blackMarketHeroTiles").Finish();
        Assert.Equal((false, 50, 1), (PlayerHeroList.IsHeroOwned(Hero.ninja), account.tileHero, asked.Count));
        Assert.True(HoverDescriptionSystem.instance is { IsActive: true }); // says why
        answer = () => "";
        new Script().Wait(0.5f).Click("buy for blackMarketHeroTiles").Finish();
        Assert.Equal((true, 10, 1000, 100), (PlayerHeroList.IsHeroOwned(Hero.ninja), account.tileHero, account.Soft, account.hard));
        Assert.Equal("shop/purchase/hero 0 black_market_hero_tile", asked[^1]);
        World.Run(0.5);
        Assert.DoesNotContain(hub.HeroShopPanel.Canvas!.Below<Button>(), button => button.Name.StartsWith("buy") && button.IsSeen);
    }

    [Fact]
    public void Whoever_leaves_before_the_answer_hears_of_a_refusal_all_the_same()
    {
        answer = () =>
        {
            foreach (var sheet in hub.HeroShopPanel.Canvas!.Children.OfType<Sheet>().ToArray())
                sheet.DestroyNow();
            hub.HeroShopPanel.Close();
            hub.HeroShopPanel.showHide(true);
            Assert.True(PlayerHeroList.IsHeroOwned(Hero.ninja)); // nothing is for sale a second time meanwhile
            return null;
        };
        new Script().Click("buy").Wait(0.4f).Click("buy for soft").Finish();
        Assert.Equal((false, 1000, 1, true), (PlayerHeroList.IsHeroOwned(Hero.ninja), account.Soft, asked.Count, MessageBox.instance!.IsActive));
    }

    /// <summary>A dress can be tried on by everybody, and is sold to who has the hero.</summary>
    [Fact]
    public void A_dress_is_tried_on_first_and_worn_once_it_is_bought()
    {
        new Script().Click("skin 1").Finish();
        Assert.DoesNotContain(hub.HeroShopPanel.Below<BuyHeroPrice>(), price => price.IsSeen);
        account.SetOwned(Hero.ninja, 0, true);
        new Script().Click("skin 1").Finish();
        Assert.Equal(0, PrefManager.GetSelectedSkin(Hero.ninja));
        new Script().Click("buy").Wait(0.4f).Click("buy for hard").Finish();
        Assert.Equal((1, 40), (PrefManager.GetSelectedSkin(Hero.ninja), account.hard));
        Assert.Equal(80, account.playerHeroList.GetHero(Hero.ninja)!.Offer(1)!.UsualPrice(UICoinHandler.CurrencyType.hard));
    }

    /// <summary>The way leads over the square, where nobody is looked at.</summary>
    [Fact]
    public void The_pages_about_a_hero_stay_with_him()
    {
        hub.restartUI();
        hub.HeroShopPanel.showHide(true);
        new Script().Click("ninja").Wait(0.5f).Click("gear").Wait(0.8f).Finish();
        Assert.Equal((Hero.ninja, Hero.grandma), (HeroShopPanel.Shown, HeroShopPanel.Chosen));
        new Script().Click("other hero").Wait(0.7f).Click("glider").Wait(0.7f).Click("back").Finish();
        Assert.True(hub.MainMenu.isDisplayed);
    }

    /// <summary>And the page stays with it while the player is elsewhere for a moment.</summary>
    [Fact]
    public void A_plant_beside_the_heroes_leads_to_itself()
    {
        account.Record.plantShop = Records.Read<PlantShopBase>(Documents.BuiltIn("plants.json"));
        hub.restartUI();
        hub.HeroShopPanel.showHide(true);
        var plant = account.Record.plantShop.Equipped.Last();
        new Script().Click($"{plant.Kind}").Wait(0.5f).Finish();
        Assert.Equal(plant.name, Shown());
        hub.SettingsPlatform.Open();
        hub.SettingsPlatform.Close();
        Assert.Equal(plant.name, Shown());

        string Shown() => hub.Panel<PlantShopPanel>().Below<Button>().Single(tile => tile.IsSeen && tile.Children.LastOrDefault() is Element { IsActive: true, Back.EdgeWidth: 4 }).Name;
    }

    [Fact]
    public void Where_all_dresses_are_open_they_are_worn_for_nothing()
    {
        Settings.Put(nameof(GameVars.ALL_SKINS_OPEN), true);
        account.SetHeroData("""{"heroes":[{"hero_ID":"ninja","owned":true,"skins":[{"skinID":1,"hard_currency":60}]}]}""");
        new Script().Click("skin 1").Finish();
        Assert.Equal(1, PrefManager.GetSelectedSkin(Hero.ninja));
    }
}
