/*
 * Opens boxes the way a player would, by clicks or Escape, and checks what the account holds
 * afterwards; it also checks how the announcements of matches and the offers of the shop are read.
 * xUnit makes a new instance for each test, so the constructor lays the same ground every time:
 * built-in items, no owned cards, 100 soft. Tests that only need the hub's pages give it a Nowhere
 * as its town and let the world run before they act. Where answers of the services matter,
 * PHPCommunicator.StandIn gives them, and it is set back to null before the result is checked.
 */
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Boxes and what comes out of them.</summary>
public sealed class BoxTests : InWorld
{
    readonly AccountUserLoginData account;

    public BoxTests()
    {
        Documents.Add();
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        // With no card owned at the start, the counts at the end are just what the box has
        // brought.
        CardsParamsCalculator.ParseOwnedItems("[]");
        // The account is one shared instance, and 100 soft is where the sums start: 220 at the end
        // means that a box brought 120, and 340 would mean that it was counted twice.
        account = AccountUserLoginData.Instance;
        (account.offlineMode, account.Soft) = (true, 100);
    }

    public override void Dispose()
    {
        // This is static and outlives the instance, so it is emptied here before the base class
        // cleans up.
        CardsParamsCalculator.itemsJson = null;
        base.Dispose();
    }

    /// <summary>However impatient the player is, each card comes, and its money is counted once.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.7f)]
    [InlineData(4)]
    public void Every_card_of_a_box_lands_in_the_collection_once(float pause)
    {
        var (isClosed, hub) = (false, new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } }));
        World.Run(1);
        BoxOpenPanel.Open(Documents.BuiltIn("testItems.json"), CardsParamsCalculator.DeckType.freeDeck, () => isClosed = true, isBooked: false);
        // Nine clicks take about 0.45 seconds at the shortest pause and 36 at the longest, so they
        // fall into the midst of the box's movements as well as long after them.
        for (var click = 0; click < 9; click++)
            new Script().Click("box").Wait(pause).Finish();
        // Hasty clicks are over before the last card has come, so the script waits for the button
        // instead of counting on it.
        new Script().Await("continue").Click("continue").Finish();
        World.Run(0.5f);
        Assert.Equal((true, 220, 5, 4), (isClosed, account.Soft, account.hard, CardsParamsCalculator.GetAllOwnedItems().Count));
        Assert.Equal(5, CardsParamsCalculator.GetCardObject("bib_of_bravery")!.GetCardNumber());
        Assert.True(hub.MainMenu.isDisplayed);
    }

    [Fact]
    public void Escape_goes_through_a_box_as_clicks_do()
    {
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(1);
        BoxOpenPanel.Open(Documents.BuiltIn("testItems.json"), CardsParamsCalculator.DeckType.freeDeck, isBooked: false);
        for (var press = 0; press < 16; press++)
        {
            // One round lasts a second: the key is down for 0.1 and up for 0.9. Without the
            // release the next round would be no new press.
            Input.Press(Key.Escape);
            World.Run(0.1f);
            Input.Release(Key.Escape);
            World.Run(0.9f);
        }
        Assert.Equal((true, 220, 4), (hub.MainMenu.isDisplayed, account.Soft, CardsParamsCalculator.GetAllOwnedItems().Count));
    }

    /// <summary>Also if the line fails for a moment as he goes on.</summary>
    [Fact]
    public void A_free_chest_that_was_opened_doesnt_seem_ready()
    {
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        // The constructor has set the account offline. Here the program has to ask, or the answers
        // below would go unheard.
        account.offlineMode = false;
        World.Run(1);
        var asked = 0;
        // The counter only moves when the player's record is asked for, as || stops at any other
        // name. So the first such request gets null, as on a failed line, and later ones get times
        // far in the future, which means that no free pack is due. Other requests but the opening
        // itself get null.
        PHPCommunicator.StandIn = (name, _) => name == OpenFreePack.Name ? Documents.BuiltIn("testItems.json")
            : name != ReadPlayer.Name || asked++ == 0 ? null : """{"freedeck1": "2100-01-01 00:00:00", "freedeck2": "2100-01-01 00:00:00"}""";
        new Script().Click("free_chest").Finish();
        for (var press = 0; press < 16; press++)
            new Script().Then(() => Input.Press(Key.Escape)).Wait(0.1f).Then(() => Input.Release(Key.Escape)).Wait(0.9f).Finish();
        PHPCommunicator.StandIn = null;
        Assert.Equal(0, FreePackBanner.Ready);
    }

    /// <summary>A log-in that was renewed while its box was open has told of it first.</summary>
    [Fact]
    public void Whoever_gets_a_glider_can_still_choose_all_others()
    {
        account.AddGlider(0);
        account.AddGlider(8);
        account.AddGlider(8);
        account.AddGlider(3);
        var choice = new GliderChoice();
        // Glider 8 was added twice but takes one turn. From 0 the clicks lead to 8 and 3 in the
        // order they were added, and the third comes round to 0 again.
        Assert.Equal([8, 3, 0], Enumerable.Range(0, 3).Select(_ =>
        {
            choice.Clicked!();
            return PrefManager.GetSelectedGliderID();
        }));
    }

    [Fact]
    public void A_glider_of_the_days_chest_comes_last_and_alone()
    {
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(1);
        // Eight keys are just as many as both awards require, so the free one can be opened.
        account.dailyQuestData = new() { piggyBankCurrentKeys = 8, Awards = [new() { type = "free", piggyBankRequireKeys = 8 }, new() { type = "premium", piggyBankRequireKeys = 8 }] };
        // For a glider, the quantity is its number and not a count: 7 here is the glider 7 that
        // the account has in the end.
        var chest = """[{"items": [{"itemType": "currency", "itemID": "softCurrency", "quantity": 5}, {"itemType": "items", "itemID": "glider", "quantity": 7}]}]""";
        // The list of cards travels as text within the answer, so it is a string in "data" and not
        // nested JSON.
        PHPCommunicator.StandIn = (name, _) => name == "daily-quests/piggy-bank" ? new Json { ["data"] = chest, ["error"] = "" }.ToString() : "{}";
        hub.Put(DailyQuestChestPanel.Make());
        World.Run(1);
        new Script().Click("open free").Wait(1).Finish();
        for (var click = 0; click < 4; click++)
            new Script().Click("box").Wait(0.7f).Finish();
        // The glider has a page of its own that only follows when the box has been left with
        // "continue", hence the second wait.
        new Script().Await("continue").Click("continue").Await("take glider").Click("take glider").Finish();
        PHPCommunicator.StandIn = null;
        Assert.Equal([7], account.glider_skins);
    }

    /// <summary>The services may hear of the second press first, and the keys would be gone for it.</summary>
    [Fact]
    public void While_the_days_chest_is_asked_for_with_keys_it_cant_be_bought_for_gems()
    {
        var hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(1);
        account.dailyQuestData = new() { piggyBankCurrentKeys = 8, Awards = [new() { type = "free", piggyBankRequireKeys = 8 }, new() { type = "premium", piggyBankRequireKeys = 8 }] };
        var premium = hub.Put(DailyQuestChestPanel.Make()).Below<Button>().Single(one => one.Name == "open premium");
        World.Run(1);
        // Stays null if nothing is ever asked, and then the comparison at the end fails too,
        // instead of passing untried.
        bool? couldBeBought = null;
        PHPCommunicator.StandIn = (_, _) =>
        {
            // Looks at the button while the request is under way. Only the first request counts,
            // since ??= keeps what is there already.
            couldBeBought ??= premium.IsUsable;
            return null;
        };
        new Script().Click("open free").Wait(1).Finish();
        PHPCommunicator.StandIn = null;
        // Unusable during the request, and usable again after it has failed with null, so a lost
        // answer doesn't lock the purchase.
        Assert.Equal((false, true), (couldBeBought, premium.IsUsable));
    }

    [Fact]
    public void The_hero_makes_room_for_a_box_and_comes_back_when_it_is_gone()
    {
        Title.Register();
        var town = HubScene.Build(_ => { }).Town;
        World.Run(1);
        var hero = World.FindAll<ObjectRotation>().Single().Transform;
        // Taken before any box has dropped; both returns are measured against these.
        var (home, heading) = (hero.Position, hero.Rotation);
        var box = town.Boxes!.Drop(2);
        World.Run(1);
        Assert.Equal(home, box.Transform.Position);
        // The box takes the very spot where the hero stood, and he steps aside by 2 to 3 units.
        Assert.InRange(Vector3.Distance(hero.Position, home), 2, 3);
        town.Boxes.Clear();
        // Too short for the way back, so the next box meets him between the two places. If he took
        // that point for his home, he would end up beside it.
        World.Run(0.2f);
        town.Boxes.Drop(0); // the next one comes while he is still on his way
        World.Run(1);
        town.Boxes.Clear();
        World.Run(1);
        Assert.InRange(Vector3.Distance(hero.Position, home), 0, 0.01f);
        Assert.Equal(heading, hero.Rotation);
    }

    /// <summary>
    /// Numbers may come as text, and the deck's type in any case of letters. Where a list of cards
    /// is given, its length counts: "cards_won" is 3 in the second case, but one card is listed, so
    /// one is free. An unknown deck, zero cards or no announcement leave nothing to draw.
    /// </summary>
    [Theory]
    [InlineData("""{"cards_to_draw": "2", "cards_for_sale": "4", "deck_type": "BATTLE2Deck"}""", 2, true)]
    [InlineData("""{"cards_won": 3, "deck_type": "battle1Deck", "cards_list": [{"itemType": "currency", "itemID": "softCurrency", "quantity": 5}]}""", 1, false)]
    [InlineData("""{"player_rewards": [{"deck_info": {"cards_won": 1, "deck_type": "tutorial1Deck", "cards_list": [{}]}}]}""", 1, false)]
    [InlineData("""{"cards_to_draw": 0, "deck_type": "battle2Deck"}""", 0, false)]
    [InlineData("""{"cards_to_draw": 2, "deck_type": "shoebox"}""", 0, false)]
    [InlineData(null, 0, false)]
    public void A_match_says_what_there_is_to_draw(string? announcement, int free, bool hasMore)
    {
        var draw = DrawingCardsManager.Read(announcement);
        // A missing result and one without cards count as the same here.
        Assert.Equal((free, hasMore), (draw?.cardsToChoose ?? 0, draw?.HasMore ?? false));
    }

    [Fact]
    public void Offers_are_read_leniently_and_unknown_ones_left_out()
    {
        var offers = ShopCardsItemModel.ReadAll("""
            {"shop_items": [
              {"itemID": "1", "type": "GLIDER", "price": 2.5, "currencyType": null, "label_type": "bonus", "label_content": "25", "expires": ""},
              {"itemID": "a", "type": "items", "currencyType": "soft_currency", "purchased": 2, "label_type": "save", "label_content": 50},
              {"itemID": "b", "type": "unicorn"}, {"itemID": "c", "type": "deck", "currencyType": "shells"}]}
            """);
        // Only two of four offers remain: "b" has an unknown type and "c" an unknown currency. A
        // missing price is 0, and a "purchased" of 2 counts as true. The label's number always
        // lands in save, but in percent_discount only for "save", so the bonus of 25 gives 0
        // there.
        Assert.Equal([("1", 2.5f, false, 25, 0), ("a", 0, true, 50, 50)],
            offers.Select(offer => (offer.itemID, offer.price, offer.purchased, offer.save, offer.percent_discount)));
        // An empty "expires" means that the offer has no end.
        Assert.True(offers[0].IsOpen);
    }

    /// <summary>
    /// A town that shows nothing and has no sign for any building, so the hub's pages can be tried
    /// without a real one.
    /// </summary>
    sealed class Nowhere : ITown
    {
        public bool IsSeen { set { } }
        public void Show(GameVars.TypeOfHero hero, int skin, bool isGrey) { }
        public void Gather(IReadOnlyList<(GameVars.TypeOfHero Hero, int Skin)> mates) { }
        public void Look(TownView view, Element? room = null) { }
        public void Approach(CityConstructor.BuildingType building, Element room) { }
        public System.Numerics.Vector2? SignOf(CityConstructor.BuildingType building) => null;
    }
}
