/*
 * Gives the shop lists of offers as JSON text and checks what the reader and the pages make of
 * them. The first tests only read a list; the others build a hub, give it time with World.Run,
 * open a page and find its elements by name. PHPCommunicator.StandIn plays the services where a
 * page asks for a new list by itself. Much of the state is static, so a test that sets the StandIn
 * clears it again at its end.
 */
using Ruckus.Engine;
using Ruckus.Game;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Tests;

/// <summary>What the shop makes of the services' list.</summary>
public sealed class OfferTests : InWorld
{
    /// <summary>
    /// Builds one offer whose parts have the same word as ID and as type, so that a test can tell
    /// them apart by itemID. Single makes sure that one offer comes out.
    /// </summary>
    static ShopCardsItemModel Read(string type, params string[] parts)
    {
        var things = string.Join(", ", parts.Select(part => $$"""{"itemID": "{{part}}", "type": "{{part}}"}"""));
        return ShopCardsItemModel.ReadAll($$"""{"shop_items": [{"itemID": "offer", "type": "{{type}}", "subitems": [{{things}}]}]}""").Single();
    }

    [Fact]
    public void Of_four_things_the_last_two_are_shown_first()
    {
        // The pairs change places, but each keeps its own order: soft, items, deck, glider becomes
        // deck, glider, soft, items. Three parts stay as they were given.
        Assert.Equal(["deck", "glider", "soft", "items"], Read("combo", "soft", "items", "deck", "glider").subitems.Select(part => part.itemID));
        Assert.Equal(["soft", "items", "deck"], Read("combo", "soft", "items", "deck").subitems.Select(part => part.itemID));
    }

    [Fact]
    public void What_nobody_knows_in_a_booster_is_more_cards() =>
        Assert.Equal(ShopItemType.deck_boost, Read("custom", "something_new").subitems.Single().itemType);

    /// <summary>The last sections never come to the list's upper edge.</summary>
    [Fact]
    public void The_section_that_was_asked_for_stays_marked()
    {
        TestMatch.Prepare();
        AccountUserLoginData.Instance.shopJson = Resources.Text("itemsShopOffline")!;
        AccountUserLoginData.Instance.offlineMode = false;
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        foreach (var (type, name) in new[] { (ShopItemType.soft, "soft_name"), (ShopItemType.glider, "gliders"), (ShopItemType.items, "cards") })
        {
            ShopCardsPanel.ShowShop(type);
            World.Run(0.5);
            // The marked tab is known by the ink colour of its first label. Single fails if no tab
            // is marked, and also if two are.
            var marked = hub.Panel<ShopCardsPanel>().Below<SideTabs>().Single().Below<Button>().Single(tab => tab.Below<Label>().First().Tint == Theme.Ink);
            Assert.Equal($"tab {name}", marked.Name);
        }
    }

    [Fact]
    public void Who_has_too_little_dust_is_led_to_its_packs()
    {
        TestMatch.Prepare();
        var account = AccountUserLoginData.Instance;
        (account.shopJson, account.offlineMode) = (Resources.Text("itemsShopOffline")!, false);
        // The test relies on the purse holding less than 80 of this dust, since only then does the
        // purchase lead to the shop.
        account.item_points.currencyItemPoints = [new() { heroID = "grandma", possition = 1, price = 80, currencyID = Currency.CommonDust.Id() }];
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        GearPointsPanel.Open(GameVars.TypeOfHero.grandma);
        new Script().Await("buy gear point").Click("buy gear point").Await("yes").Click("yes").Wait(1).Finish();
        var (shop, list) = (hub.Panel<ShopCardsPanel>(), hub.Panel<ShopCardsPanel>().Below<Scroll>().Single(one => one.Name == "offers list"));
        Assert.True(shop.isDisplayed);
        // The button's corner is taken to the screen and back into the list's own measure. It has
        // to lie within the visible area: being somewhere on the page, but scrolled out of sight,
        // would not do.
        Assert.True(list.Area.Holds(list.FromScreen(shop.Below<Element>().Single(one => one.Name == "buy shopItemDustDeck1").ToScreen(default))));
    }

    /// <summary>The line was away when the day ended, and a new log-in has told of the new offers before anybody could ask for them.</summary>
    [Fact]
    public void Yesterdays_offers_dont_stay_on_the_page()
    {
        // These offers run out after 5 seconds, within the 8 during which nobody answers.
        var (account, isAway) = (AccountUserLoginData.Instance, true);
        (account.shopJson, account.offlineMode) = (Offer("propeller_cap", seconds: 5), false);
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        // Reads shopJson anew at each request, so once the line is back it hands out whatever list
        // the account holds by then.
        PHPCommunicator.StandIn = (_, _) => isAway ? null : account.shopJson;
        ShopCardsPanel.ShowShop();
        World.Run(8);
        // The new list goes straight into the account, and nothing here tells the page. It has to
        // find the new offers by itself within the next 20 seconds.
        account.shopJson = Offer("paper_crown", seconds: 9000);
        isAway = false;
        World.Run(20);
        PHPCommunicator.StandIn = null;
        Assert.Contains(hub.Panel<ShopCardsPanel>().Below<Button>(), tile => tile.Name == "paper_crown");

        // The end is counted from the present time in CET and written in the game's own format.
        static string Offer(string card, int seconds) => $$"""
            {"shop_items": [{"itemID": "{{card}}", "type": "items", "price": 100, "currencyType": "soft_currency", "value": 4,
              "expires": "{{TimeUtils.GetCurrentCET().AddSeconds(seconds).ToString(GameVars.TIME_FORMAT)}}"}]}
            """;
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void The_price_of_the_weeks_offer_stands_beside_whatever_is_in_it(int width, int height)
    {
        TestMatch.Prepare();
        Canvas.Window = new(width, height);
        // The language is static and the loop changes it, so it is remembered here. It is put back
        // before the final check, which may throw.
        var (account, offers, language) = (AccountUserLoginData.Instance, Resources.Text("itemsShopOffline")!, Localization.currentLanguage);
        account.offlineMode = false;
        CardsParamsCalculator.LoadDeckInfo(Resources.Text("league_decks")!);
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        // Misfits are gathered and not thrown at once, so that one run names every language and
        // glider that doesn't fit.
        List<string> outside = [];
        foreach (var spoken in GameVars.languageSelection.Values)
        {
            Localization.currentLanguage = spoken;
            World.Run(0.5);
            for (var glider = 1; glider <= 8; glider++)
            {
                // Puts each glider from 1 to 8 in the place of number 3, which the offline list
                // holds.
                account.shopJson = offers.Replace("\"itemID\": \"3\"", $"\"itemID\": \"{glider}\"");
                ShopCardsPanel.ShowShop();
                World.Run(0.1);
                var price = hub.Panel<ShopCardsPanel>().Below<PriceButton>().Single(button => button.Name == "buy specialOffer");
                // Compares right edges on the screen and lets the price stand out by up to 1, so
                // that rounding is no failure.
                if (RightOf(price) > RightOf(price.Parent!) + 1)
                    outside.Add($"{spoken}, with glider {glider} in the week's offer: its price stands {RightOf(price) - RightOf(price.Parent!):0} beyond the edge");
                // Closes the page, so that the next round opens it with the other glider.
                hub.Panel<ShopCardsPanel>().showHide(false);
            }
        }
        Localization.currentLanguage = language;
        Found.Nothing(outside);

        static float RightOf(Element element) => element.ToScreen(element.Area.Max).X;
    }

    [Fact]
    public void A_card_that_cant_get_better_says_so_before_more_copies_are_bought()
    {
        TestMatch.Prepare();
        CardsParamsCalculator.itemsJson = Json.Parse(Resources.Text("items")!);
        const string id = "angry_toaster";
        var top = CardsParamsCalculator.GetMaxLevel(CardsParamsCalculator.GetItemRarity(id));
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        // Only the level differs between the rounds. One below the top the sheet shows a gain bar
        // and no "max_level"; at the top it is the other way round.
        foreach (var level in (int[])[top - 1, top])
        {
            CardsParamsCalculator.ParseOwnedItems($$"""[{"itemID": "{{id}}", "quantity": 37, "level": {{level}}, "category": "weapons", "rarity": "rare"}]""");
            ItemInfoPanelShop.Open(new(new() { itemID = id, type = "items", price = 200, value = 4 }), () => { });
            World.Run(0.5);
            // The sheet of the first round may still be there, so the last one is taken.
            var sheet = hub.MainMenu.Canvas!.Children.OfType<Sheet>().Last();
            Assert.Equal((level == top, level < top), (sheet.Below<Label>().Any(label => label.Key == "max_level"), sheet.Below<GainBar>().Any(bar => bar.IsActive)));
        }
    }

    /// <summary>Its button could only refuse, again and again.</summary>
    [Fact]
    public void A_card_of_yesterday_is_put_away()
    {
        TestMatch.Prepare();
        AccountUserLoginData.Instance.offlineMode = false;
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        ItemInfoPanelShop.Open(new(new() { itemID = "angry_toaster", type = "items", price = 200, value = 4 }), () => { });
        // The first list still has the card, which proves that a reload alone doesn't close the
        // sheet. The second has another card, and the sheet must go.
        foreach (var (offered, isThere) in new[] { ("angry_toaster", true), ("hot_pants", false) })
        {
            PHPCommunicator.StandIn = (_, _) => $$"""{"shop_items": [{"itemID": "{{offered}}", "type": "items", "price": 200, "value": 4}]}""";
            ShopCardsPresenter.Reload();
            World.Run(0.5);
            Assert.Equal(isThere, hub.MainMenu.Canvas!.Children.OfType<Sheet>().Any());
        }
        PHPCommunicator.StandIn = null;
    }

    /// <summary>Every press on the list would be lost if it was built anew all the time.</summary>
    [Fact]
    public void When_the_cards_of_the_day_run_out_and_nobody_answers_the_shop_stays_as_it_is()
    {
        TestMatch.Prepare();
        var (account, asked) = (AccountUserLoginData.Instance, 0);
        account.offlineMode = false;
        // The offer ran out long ago, so the shop has reason to ask for a new list from the start.
        account.shopJson = """{"shop_items": [{"itemID": "goldBundle1", "type": "soft", "price": 10, "value": 400, "expires": "2020-01-01 00:00:00"}]}""";
        PHPCommunicator.StandIn = (request, _) =>
        {
            // Other requests get no answer either, but only those for the day's offers are
            // counted.
            asked += request == TodaysOffers.Name ? 1 : 0;
            return null;
        };
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
        ShopCardsPanel.ShowShop(ShopItemType.soft);
        World.Run(1);
        var button = hub.Panel<ShopCardsPanel>().Below<PriceButton>().First();
        World.Run(40);
        // The button from before the 40 seconds is still alive only if the list wasn't built anew.
        Assert.False(button.IsDestroyed);
        // The shop has to ask at least once, and to pause between its attempts: four are the most
        // in about 41 seconds.
        Assert.InRange(asked, 1, 4);
    }
}
