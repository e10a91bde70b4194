/*
 * Buys from running local services through the same calls as the shop's buttons, and compares the
 * program's account with what the services have on record. The services are shared by the tests of
 * the class, but the constructor makes a new, rich player for each, points GameVars at the
 * services and loads the player's record and shop list into the account. A test then picks an
 * Offer, starts a purchase, and turns the world with Until until a callback or a state shows that
 * it is through. Owned asks the services themselves, so it also tells the truth when the program
 * has missed an answer.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Ruckus.Tests.Services;
using Player = Ruckus.Tests.Services.Player;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Tests;

/// <summary>The shop as a player's program uses it, with real services.</summary>
public sealed class BuyingTests : InWorld, IClassFixture<LocalServices>
{
    /// <summary>
    /// Enough presses that some of them come while the first purchase is still under way.
    /// </summary>
    const int clicks = 20;

    readonly LocalServices services;
    readonly Player player;
    readonly AccountUserLoginData account;
    readonly Button button;

    public BuyingTests(LocalServices services)
    {
        this.services = services;
        Http.IsPrompt = true;
        Documents.Add();
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        player = services.NewPlayer().Result;
        // Has to come before the record is read below, or the account would start with the purse
        // from before.
        services.Enrich(player, soft: 10_000, hard: 10_000).Wait();
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = (services.Address, player.Token);
        account = AccountUserLoginData.Instance;
        account.ParseNotifsRefresh(player.Record().Result.ToString());
        // The list is fetched once and kept as text; Offer reads it anew at each call and so sees
        // what a purchase has changed in it.
        account.shopJson = player.Ask("GET shop").Result.ToString();
        button = new Canvas().Put(new Button());
    }

    /// <summary>
    /// Address and token are static like the items, so they are cleared lest a later test talk to
    /// these services as this player.
    /// </summary>
    public override void Dispose()
    {
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = ("", "");
        CardsParamsCalculator.itemsJson = null;
        base.Dispose();
    }

    /// <summary>
    /// Takes the first offer of the type and throws if the list has none.
    /// </summary>
    ShopCardsItemModel Offer(ShopItemType type) => ShopCardsItemModel.ReadAll(account.shopJson).First(offer => offer.itemType == type);

    /// <summary>All that can be bought, and what is left to pay with.</summary>
    async Task<(int Hard, int Soft, int Copies, int Gliders, bool Booster)> Owned()
    {
        // Asked in the player's name and not read from the program's account. The result is a
        // tuple of plain values, so two of them can be compared as a whole.
        var (record, cards) = (await player.Record(), await player.Ask("GET cards"));
        return (record["hardCurrency"].Int, record["softCurrency"].Int, cards.Sum(card => card["quantity"].Int), record["glider_skin"].Count,
            record["booster"].Bool);
    }

    [Theory]
    [InlineData(ShopItemType.items)]
    [InlineData(ShopItemType.deck)]
    [InlineData(ShopItemType.soft)]
    [InlineData(ShopItemType.glider)]
    [InlineData(ShopItemType.combo)]
    [InlineData(ShopItemType.custom)]
    public async Task Twenty_quick_clicks_buy_once_and_the_purse_shows_what_the_account_has(ShopItemType type)
    {
        var (offer, before, times) = (Offer(type), await Owned(), 0);
        // The world doesn't turn between these clicks, so no answer can be dealt with before the
        // last of them.
        for (var click = 0; click < clicks; click++)
            ShopCardsPresenter.OnItemBuy(offer, button, button, () => times++);
        Until(() => times > 0);
        var after = await Owned();
        Assert.Equal((1, after.Hard, after.Soft), (times, account.hard, account.Soft));
        // What would be left if the price were taken and nothing delivered. With 10,000 of each
        // and a price of 300 hard, that is 9,700 hard and 10,000 soft. Soft may be higher in the
        // end, because some goods bring it; hard has to match exactly.
        var paid = before with { Hard = before.Hard - (IsHard(offer) ? (int)offer.price : 0), Soft = before.Soft - (IsHard(offer) ? 0 : (int)offer.price) };
        Assert.Equal((paid.Hard, true), (after.Hard, after.Soft >= paid.Soft));
        Assert.NotEqual(paid, after); // and something has come
    }

    [Fact]
    public void A_button_sells_again_once_the_player_has_seen_what_he_got()
    {
        var (offer, times) = (Offer(ShopItemType.soft), 0);
        ShopCardsPresenter.OnItemBuy(offer, button, button, () => times++);
        // Locked at once, before the world has turned; still locked when the purchase is reported,
        // and free only some time later.
        Assert.False(button.IsUsable);
        Until(() => times > 0);
        Assert.False(button.IsUsable);
        Until(() => button.IsUsable);
    }

    /// <summary>A press more, and he would have paid for another one.</summary>
    [Fact]
    public void The_next_glider_doesnt_slide_under_the_finger_that_has_bought_one()
    {
        var (offer, isShown) = (Offer(ShopItemType.glider), false);
        // A local function and not a lambda, so that the same listener can be taken off again
        // below.
        ShopCardsPresenter.OnCardsRefreshed += Show;
        ShopCardsPresenter.OnItemBuy(offer, button, button);
        Until(() => isShown);
        ShopCardsPresenter.OnCardsRefreshed -= Show;
        // Read from the list after its refresh: the glider just bought still holds its place.
        Assert.Equal(offer.itemID, Offer(ShopItemType.glider).itemID);

        void Show() => isShown = true;
    }

    /// <summary>The list stays as it is until he has left the shop.</summary>
    [Fact]
    public async Task The_weeks_offer_brings_the_glider_that_it_shows_whatever_was_bought_beside_it()
    {
        // The glider inside the combo is noted before anything is bought, as this is what the
        // player has been shown.
        var shown = Offer(ShopItemType.combo).subitems.Single(part => part.itemType == ShopItemType.glider).itemID;
        foreach (var type in new[] { ShopItemType.glider, ShopItemType.combo })
        {
            var (offer, isBought) = (Offer(type), false);
            Assert.NotEqual(shown, offer.itemID);
            ShopCardsPresenter.OnItemBuy(offer, button, button, () => isBought = true);
            // Both purchases use the same button, so the second has to wait until it is usable
            // again.
            Until(() => isBought && button.IsUsable);
        }
        Assert.Contains((await player.Record())["glider_skin"], glider => glider.Text == shown);
    }

    /// <summary>He would buy it again, and read that his money is back.</summary>
    [Theory]
    [InlineData(ShopItemType.items)]
    [InlineData(ShopItemType.combo)]
    [InlineData(ShopItemType.custom)]
    public void What_was_sold_once_stays_sold_when_the_services_fall_silent(ShopItemType type)
    {
        var (offer, isShown) = (Offer(type), false);
        ShopCardsPresenter.OnCardsRefreshed += Show;
        // The callback runs when the purchase has succeeded, and from then on the program asks at
        // an address where nothing answers. So the refreshed list can't come from the services,
        // and the mark has to be set by the program itself.
        ShopCardsPresenter.OnItemBuy(offer, button, button, () => GameVars.BASE_URL = "http://localhost:1/");
        Until(() => isShown);
        ShopCardsPresenter.OnCardsRefreshed -= Show;
        Assert.True(ShopCardsItemModel.ReadAll(account.shopJson).Single(one => one.itemType == type && one.itemID == offer.itemID).purchased);

        void Show() => isShown = true;
    }

    /// <summary>The services have heard it when the program ends, and nobody hears their answer.</summary>
    [Theory]
    [InlineData(ShopItemType.items)]
    [InlineData(ShopItemType.deck)]
    [InlineData(ShopItemType.soft)]
    [InlineData(ShopItemType.glider)]
    [InlineData(ShopItemType.combo)]
    [InlineData(ShopItemType.custom)]
    public async Task A_window_closed_in_mid_purchase_has_bought_and_delivered(ShopItemType type)
    {
        var (offer, before) = (Offer(type), await Owned());
        ShopCardsPresenter.OnItemBuy(offer, button, button);
        // Ends the program's world right after the click, without a single turn, so no answer is
        // dealt with there.
        World.Reset();
        var after = await Owned();
        var paid = before with { Hard = before.Hard - (IsHard(offer) ? (int)offer.price : 0), Soft = before.Soft - (IsHard(offer) ? 0 : (int)offer.price) };
        Assert.Equal((paid.Hard, true), (after.Hard, after.Soft >= paid.Soft));
        // Equal values would mean that the price was taken and nothing came for it.
        Assert.NotEqual(paid, after);
    }

    [Fact]
    public async Task What_costs_real_money_is_refused_and_what_is_too_dear_isnt_asked_for()
    {
        var before = await Owned();
        var isRefused = false;
        // The failed callback is what tells of the refusal; the price of 0 keeps the purse out of
        // it.
        Deal.Make(new BuyGems { packageID = Offer(ShopItemType.bundle).itemID }, 0, UICoinHandler.CurrencyType.hard, button,
            failed: () => isRefused = true);
        Until(() => isRefused);
        // Changes only the program's idea of the purse; the services still know the full one. So
        // it is the program that turns down 220 against 10, and Make says so by returning false.
        account.hard = 10;
        Assert.False(Deal.Make(new BuyPack { deckID = "shopDeck3" }, 220, UICoinHandler.CurrencyType.hard, button));
        Assert.Equal(before, await Owned());
    }

    /// <summary>The services have sold it, and nobody hears so.</summary>
    [Theory]
    [InlineData(ShopItemType.deck)]
    [InlineData(ShopItemType.soft)]
    [InlineData(ShopItemType.deck, "<html>Please log in to this network</html>")]
    [InlineData(ShopItemType.soft, "<html>Please log in to this network</html>")]
    public async Task A_lost_answer_is_asked_for_again_and_nothing_is_paid_twice(ShopItemType type, string? page = null)
    {
        using var line = new LosingLine(services.Address, page);
        GameVars.BASE_URL = line.Address;
        var (offer, before, times) = (Offer(type), await Owned(), 0);
        ShopCardsPresenter.OnItemBuy(offer, button, button, () => times++);
        Until(() => times > 0);
        var after = await Owned();
        // Exactly one answer has to be lost, or the test would have tried nothing. Hard is down by
        // one price, so the repeated request wasn't charged again, and soft has grown, so the
        // goods did come.
        Assert.Equal((before.Hard - (int)offer.price, 1, true), (after.Hard, line.Lost, after.Soft > before.Soft));
        Assert.Equal((after.Hard, after.Soft), (account.hard, account.Soft));
    }

    [Fact]
    public async Task A_building_whose_answer_got_lost_is_raised_and_paid_once()
    {
        using var line = new LosingLine(services.Address);
        GameVars.BASE_URL = line.Address;
        var city = new SceneObject("city").Add(new CityConstructor());
        city.setConstructor(Records.Read<List<CityBuilding>>((await player.LogIn())["city"]).Select(CityBuildingInfo.Read));
        // Taken from the player again after the log-in, so that the program goes on with the token
        // he holds now.
        GameVars.PHP_TOKEN = player.Token;
        var (hall, before) = (city.findBuilding("mainBuilding")!, account.Soft);
        hall.setupBuildUpgrade(button);
        Until(() => hall.status == BuildingUI.CurrentBuildingStatus.upgrading);
        // The purse is read from the services before it is compared; the program's own sum could
        // hide a second payment.
        account.ParseNotifsRefresh((await player.Record()).ToString());
        Assert.Equal((before - hall.priceForNextLevel_soft, 1), (account.Soft, line.Lost));
    }

    [Fact]
    public async Task Where_an_operator_tries_things_out_real_money_is_asked_for_in_play()
    {
        (_, GameVars.BASE_URL) = await services.StartAnother(payments: "test");
        var (offer, before, times) = (Offer(ShopItemType.bundle), await Owned(), 0);
        for (var click = 0; click < clicks; click++)
            ShopCardsPresenter.OnItemBuy(offer, button, button, () => times++);
        Until(() => times > 0);
        // Only hard differs, by what the bundle holds: twenty clicks bring it once, and nothing in
        // play is taken for it.
        Assert.Equal(before with { Hard = before.Hard + offer.value }, await Owned());
        Assert.Equal((1, before.Hard + offer.value), (times, account.hard));
    }

    /// <summary>
    /// Any other currency is reckoned as soft in the sums above.
    /// </summary>
    static bool IsHard(ShopCardsItemModel offer) => offer.Currency == UICoinHandler.CurrencyType.hard;

    /// <summary>
    /// Turns the world by hand until the condition holds, 20,000 times at most, so a purchase that
    /// hangs fails the test instead of stopping the run. The condition is asked once more at the
    /// end, so it must not change anything and must still hold then.
    /// </summary>
    static void Until(Func<bool> done)
    {
        for (var i = 0; i < 20_000 && !done(); i++)
            World.Turn();
        Assert.True(done());
    }
}
