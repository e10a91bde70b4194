/*
 * Buys things on the game's pages from real services and compares what a button says with what the
 * account loses and gets. Places lists the purchases; the main test fills the purse for each one,
 * opens its page with Open and leaves the clicking to Press, which waits until the services'
 * record has changed. The record is read straight from the services, so a mistake in the game's
 * own account can't hide. The other tests look at the flying coins, the week's offer, the boards
 * and the plants. Pages only move on while World.Run or World.Turn is called.
 */
using System.Globalization;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Ruckus.Tests.Services;

namespace Ruckus.Tests;

/// <summary>Pages with real services: what stands on a button is what a press takes from the account.</summary>
public sealed class ShownPriceTests(LocalServices services) : TownVisit(services), IClassFixture<LocalServices>
{
    /// <summary>Presses one after the other, and whatever asks whether he means it.</summary>
    /// <returns>The account, once the services have changed it, the prices that stood on what was pressed last, and what was promised there in vain.</returns>
    (Json Record, List<int> Said, int[] Missing) Press(params string[] buttons)
    {
        // Two records count as the same if this text is the same. The plant shop is part of it, so
        // that putting a plant somewhere is noticed as well as a purchase.
        static string State(Json record) => $"{record["purse_count"]} {record["plantShop"]}";
        var refusal = "";
        // Keeps the reason of the latest refusal, which is the text after the status in the log
        // line. It is only used to explain the timeout below.
        Log.Written += (line, _, _) => refusal = line.Split($": {AnswerStatus.Refused}, ") is [_, var why] ? why : refusal;
        // Has to be read before the first press, since what came is measured as the difference
        // from here.
        var (old, cards) = (player.Record().Result, Copies());
        var before = State(old);
        List<int> said = [], promised = [];
        // "yes" is tried after the named buttons. If no question came up it isn't there, and the
        // loop ends; any other button that is missing fails the test and lists what can be seen.
        foreach (var name in buttons.Append("yes"))
        {
            if (Seen.LastOrDefault(one => one.Name == name) is not { } button)
            {
                Assert.True(name == "yes", $"There is no {name} to be seen, but {string.Join(", ", Seen.OfType<Button>().Select(one => one.Name))}");
                break;
            }
            Assert.True(button is not PriceButton price || price.Style == Theme.Positive, $"{name} says that there is too little. He has nothing but the money that its line in {nameof(Places)} names: that is what he pays with, not what he buys");
            // Earlier buttons only lead to the purchase, so their numbers are no price. The last
            // button and the question after it may both name one, and both are kept.
            if (name == buttons[^1] || name == "yes")
                said.AddRange(PriceOn(button));
            // Read before the click, which may change or close the page.
            promised.AddRange(Promised(button));
            button.Clicked!();
            World.Run(0.6);
        }
        for (var i = 0; i < 3000; i++)
        {
            // Each look at the record is a request, so it is done at every 20th turn only: at most
            // 150 times in 3000 turns.
            if (i % 20 == 0 && player.Record().Result is var record && State(record) != before)
            {
                // The change in each currency, then the number of new card copies, then that of
                // new gliders. What was paid is in there too, as a negative number.
                int[] came = [.. Currencies.All.Select(currency => record[currency.InRecord()].Int - old[currency.InRecord()].Int), Copies() - cards,
                    record["glider_skin"].Count - old["glider_skin"].Count];
                // Promises are matched by number alone, whatever they were for. If 90 and 4 are
                // promised, a purse that rose by 90 and 4 more copies leave nothing missing.
                return (record, said, [.. promised.Except(came)]);
            }
            World.Turn();
        }
        throw new TimeoutException($"\"{buttons[^1]}\" says {string.Join(" and then ", said)}, and nothing was bought. {refusal}");
    }

    /// <summary>
    /// Counts copies and not kinds of cards, so more of a card he already owns is noticed too.
    /// </summary>
    int Copies() => player.Ask("GET cards").Result.Sum(card => card["quantity"].Int);

    /// <summary>"+90" or "×4" on it, or on the tile that it belongs to.</summary>
    static IEnumerable<int> Promised(Element button) => (button.Parent as Button ?? button).Below<Label>().Where(label => label.IsActiveInScene && label.Text is ['+' or '×', ..])
        .Select(label => int.TryParse(label.Text[1..], NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : 0).Where(number => number > 0);

    /// <summary>The last number on it: an older price stands before it, struck out.</summary>
    internal static IEnumerable<int> PriceOn(Element button) => [.. button.Below<Label>()
        .Select(label => int.TryParse(label.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : 0).Where(number => number > 0).TakeLast(1)];

    /// <summary>
    /// Opens a page by the name that Places uses for it. Names without a case of their own are
    /// taken for sections of the shop, and one that is no ShopItemType either throws.
    /// </summary>
    void Open(string page)
    {
        switch (page)
        {
            case "mastery": HeroMasteryPanel.OpenHeroMastery(hero, () => { }); break;
            case "gear points": GearPointsPanel.Open(hero); break;
            case "quests":
                // The quests are put on a canvas together with a purse of their own, where coins
                // can arrive.
                new Canvas { Children = [new DailyQuestPanel(), new CurrencyPanelUI()] }.IsActive = true;
                break;
            case "achievements": GuiOrganize.Open<AchievementPanelUI>(); break;
            case "chest": new Canvas().Put(DailyQuestChestPanel.Make()); break;
            case "quest chest":
                var chests = new Canvas().Put(new CompletedQuestChestPanel());
                // The chests are filled before they are shown.
                chests.Init(AccountUserLoginData.Instance.Record.adventure.Awards.quest, isChapter: false);
                chests.showHide(true);
                break;
            case "plants": GuiOrganize.Open<PlantShopPanel>(); break;
            case "gear": GuiOrganize.Open<ChooseItemsPanel>(); break;
            case "new hero": BuyHeroPopupPanel.Open(GameVars.TypeOfHero.foodini, 0, () => { }); break;
            case "new dress": BuyHeroPopupPanel.Open(hero, 1, () => { }); break;
            case "team": GuiOrganize.Open<UnitInventoryPanel>(); break;
            case "copy": UnitUnlockPanel.OpenUnitUnlockPanel(UnitUnlockPanel.UnitUnlockType.preparationPanel, GameVars.TypeOfCategory.grandma); break;
            case "tournament of joffrey" or "tournament of grandma":
                // The hero is the last word of the page's name, so "tournament of joffrey" selects
                // joffrey. He is selected before the page opens.
                PrefManager.SetSelectedHero(Enum.Parse<GameVars.TypeOfHero>(page.Split(' ')[^1]));
                GuiOrganize.Open<TournamentPanel>();
                break;
            case "town":
                Build();
                GuiOrganize.Open<CityPanel>();
                break;
            default: ShopCardsPanel.ShowShop(Enum.Parse<ShopCardsItemModel.ShopItemType>(page)); break;
        }
        World.Run(1);
    }

    /// <summary>
    /// The document decides what a copy is paid with: hard if it names that currency's ID, soft for
    /// any other number. The line for BuyCopy follows it without a change here.
    /// </summary>
    static readonly Currency forCopies = Json.Parse(Documents.BuiltIn("autobattler.json"))["unitsUnlockableCurrency"].Int == Currency.Hard.Id() ? Currency.Hard : Currency.Soft;

    /// <summary>
    /// Where money is spent: for what, on which page, what has to be pressed there, with which money it is paid, and what the price is worth in coins, more or less.
    /// <see cref="AtOnceTests"/> tells what is missing.
    /// </summary>
    internal static (Type Request, string Page, string[] Buttons, Currency Currency, int Coins)[] Places { get; } =
    [
        (typeof(BuyMastery), "mastery", ["buy star"], Currency.Hard, 240),
        (typeof(BuyGearPoint), "gear points", ["buy gear point"], Currency.RareDust, 600),
        (typeof(RenewQuests), "quests", ["renew"], Currency.Hard, 200),
        (typeof(OpenQuestChest), "chest", ["open premium"], Currency.Hard, 600),
        (typeof(OpenAdventureChest), "quest chest", ["premium"], Currency.Hard, 240),
        (typeof(UnlockAllPlants), "plants", ["unlock all plants"], Currency.Hard, 3600),
        (typeof(UpgradePlant), "plants", ["upgrade plant"], Currency.Soft, 200),
        (typeof(UnlockPlant), "plants", [LaterPlants[^1].Name, "unlock plant"], Currency.Hard, 1200),
        (typeof(BuyHero), "new hero", ["buy for hard"], Currency.Hard, 7200),
        (typeof(BuyHero), "new hero", ["buy for soft"], Currency.Soft, 8000),
        (typeof(BuyHero), "new hero", ["buy for blackMarketHeroTiles"], Currency.HeroTiles, 2400),
        (typeof(BuyHero), "new dress", ["buy for hard"], Currency.Hard, 3600),
        (typeof(BuyHero), "new dress", ["buy for blackMarketSkinTiles"], Currency.SkinTiles, 3600),
        (typeof(UpgradeCard), "gear", ["slot boots", "odd_socks", "upgrade"], Currency.Soft, 20),
        (typeof(BuyCard), "gear", ["slot boots", "odd_socks", "tell more", "one more"], Currency.CommonDust, 10),
        (typeof(BuyCard), "items", ["{card}", "buy {card}"], Currency.Soft, 100),
        (typeof(BuyPack), "deck", ["shopDeck1", "buy shopDeck1"], Currency.Hard, 600),
        (typeof(BuyPack), "deck", ["shopItemDustDeck1", "buy shopItemDustDeck1"], Currency.Hard, 600),
        (typeof(BuyGold), "soft", ["buy goldBundle1"], Currency.Hard, 800),
        (typeof(BuyGlider), "glider", ["buy 2"], Currency.Hard, 1800),
        (typeof(BuySpecialOffer), "combo", ["buy specialOffer"], Currency.Hard, 2400),
        (typeof(BuyBooster), "custom", ["buy booster"], Currency.Hard, 1600),
        (typeof(BuyCopy), "copy", ["add copy"], forCopies, 50),
        (typeof(SaveTeam), "team", ["place 6", "tile plant_range"], Currency.Soft, 180),
        (typeof(UpgradeBuilding), "town", ["mainBuilding", "raise"], Currency.Soft, 50),
        (typeof(FinishBuildingNow), "town", ["mainBuilding", "raise", "finish now"], Currency.Hard, 100),
        (typeof(EnterTournament), "tournament of joffrey", ["enter"], Currency.Hard, 300),
        (typeof(BuyTournamentBonus), "tournament of joffrey", ["All wins", "premium"], Currency.Hard, 1200),
        (typeof(BuyOffDefeat), "tournament of grandma", ["undo defeat"], Currency.Hard, 100),
    ];

    [Fact]
    public void A_page_says_what_the_services_take()
    {
        // How many times dearer or cheaper than usual a price may be. For something usually worth
        // 600 coins, anything from 120 to 3000 passes.
        const int much = 5;
        var worth = Bargains.Coins(name => Json.Parse(Documents.BuiltIn($"{name}.json")));
        List<string> wrong = [];
        foreach (var (request, page, buttons, currency, usual) in Places)
        {
            Begin();
            // Nothing else is in his purse, but for what a house costs before it can be finished.
            AccountUserLoginData.Instance.TakePurse($"{new Json { ["purse"] = new Json
            {
                ["purse_count"] = 1_000_000, [Currency.Soft.InRecord()] = page == "town" ? 50_000 : 0, [currency.InRecord()] = 50_000,
            } }}");
            Open(page);
            // The cards on offer aren't known beforehand, so the first one in the list takes the
            // place of "{card}" in the buttons' names.
            var card = ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).First(offer => offer.itemType == ShopCardsItemModel.ShopItemType.items).itemID;
            // The purse before the next purchase, and how many purchases have been started, the
            // first one included.
            var (left, bought) = (Purse(currency), 1);
            try
            {
                Buy([.. buttons.Select(button => button.Replace("{card}", card))]);
                World.Run(2);
                // Buys again while the same button can still be seen, is affordable and names a
                // price, up to three purchases in all. This catches a page that goes on showing
                // the first price when the next one differs.
                while (Seen.LastOrDefault(one => one.Name == buttons[^1]) is PriceButton again && again.Style == Theme.Positive && PriceOn(again).Any() && ++bought <= 3)
                    Buy(buttons[^1]); // at another price each time, perhaps
            }
            catch (TimeoutException error)
            {
                // Noted and not thrown, so that the remaining places are still tried.
                wrong.Add($"{request.Name}, page \"{page}\": {error.Message}");
            }

            void Buy(params string[] pressed)
            {
                var (record, said, missing) = Press(pressed);
                // The price is what is missing from this one currency. The line after it moves the
                // mark on, so that the next purchase is measured by itself.
                var taken = left - record[currency.InRecord()].Int;
                left -= taken;
                // Nothing said and nothing taken agree with each other. If only one of them is
                // missing, the checks below report it.
                if (taken == 0 && said.Count == 0)
                    return; // the first one of a day may be free
                // Turns the price into coins, so that one measure serves for all currencies.
                var coins = taken * worth[currency];
                if (coins > much * usual || usual > much * coins)
                    wrong.Add($"{request.Name}: {taken} {currency} are worth {coins:0} coins, and {usual} are usual. Is it another currency's price, or a digit too many? If you mean it, write it into its line in {nameof(Places)}");
                wrong.AddRange(missing.Select(amount => $"{request.Name}: the page \"{page}\" promises {amount}, and they don't come"));
                // Waiting makes it cheaper, second by second.
                if (said.Count == 0 || said.Any(price => request == typeof(FinishBuildingNow) ? price < taken : price != taken))
                    wrong.Add($"{request.Name}: the page \"{page}\" says {string.Join(" and then ", said)} {currency}, and {taken} are taken");
            }
        }
        Found.Nothing(wrong);
    }

    /// <summary>The account has at once what it gets. The player sees that come coin by coin, and nothing else.</summary>
    [Theory]
    [InlineData("quests", "claim quest_play_match", Currency.Soft)]
    [InlineData("achievements", "claim winsDescription", Currency.Hard)]
    [InlineData("soft", "buy goldBundle1", Currency.Soft)]
    public void What_flies_into_the_purse_is_what_has_come(string page, string button, Currency currency)
    {
        LogIn(keys: 3);
        Open(page);
        var (account, money, type) = (AccountUserLoginData.Instance, Seen.OfType<CurrencyPanelUI>().Last(), UICoinHandler.TypeOf(currency));
        var before = account.Purse(type);
        // The button may depend on an answer of the services, so it is waited for before the
        // script looks for it.
        Until(() => Seen.Any(one => one.Name == button));
        var script = new Script().Click(button);
        (page == "soft" ? script.Click("yes") : script).Finish(); // it costs gems
        Until(() => account.Purse(type) != before);
        // As soon as the account has the gain, the panel must still show the old sum, because the
        // coins are only starting.
        Assert.Equal((before, true), (money.Shown(type), account.Purse(type) > before));
        // A panel that shows less than the purse holds is waiting for coins. Only the currency
        // that was won may do that; showing more is allowed, as a price may still be running down.
        Assert.All(UICoinHandler.Kept, other => Assert.True(other == type || money.Shown(other) >= account.Purse(other), $"{other} flies too"));
        World.Run(4);
        // After 4 seconds nothing is in the air, and each number has to match the account.
        Assert.All(UICoinHandler.Kept, other => Assert.Equal(account.Purse(other), money.Shown(other)));
        Assert.Equal(Ask(new ReadPlayer())["dailyQuests"]["piggyBankCurrentKeys"].Int, account.dailyQuestData.piggyBankCurrentKeys);
    }

    /// <summary>The last ones are for sale beside it.</summary>
    [Fact]
    public void The_weeks_offer_holds_no_glider_that_was_just_bought()
    {
        LogIn(gliders: [1, 2, 3, 4, 5]);
        // He owns 1 to 5, and the offer holds 8. Once he buys that one in the glider section, the
        // offer must come again with 7 in it.
        Until(() => Promised() == "8");
        ShopCardsPanel.ShowShop(ShopCardsItemModel.ShopItemType.glider);
        World.Run(1);
        new Script().Click("buy 8").Click("yes").Finish();
        Until(() => Promised() == "7");

        // The ID of the first glider inside any offer, or null as long as there is none, which
        // lets Until go on waiting.
        static string? Promised() => ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).SelectMany(offer => offer.subitems)
            .FirstOrDefault(part => part.itemType == ShopCardsItemModel.ShopItemType.glider)?.itemID;
    }

    /// <summary>One board counts places from 0, another from 1.</summary>
    [Fact]
    public void A_place_is_the_same_on_each_board()
    {
        GameVars.playerID = player.Id;
        var place = Ask(new ReadNeighbours())["position"].Text;
        // Both boards must show the place that the services tell. The player's own row is known by
        // its background and comes only after the page has opened, so it is waited for.
        Assert.Equal([place, place], new Func<HubPage?>[] { GuiOrganize.Open<ArenaLeaderboard>, GuiOrganize.Open<LeaderBoardUICommon> }.Select(open =>
        {
            var page = open()!;
            PersonRow? own = null;
            Until(() => (own = page.Below<PersonRow>().LastOrDefault(row => row.Back == Theme.Card)) is not null);
            return own!.Below<Label>().First().Text;
        }));
    }

    /// <summary>
    /// Turns the world until the condition holds, for at most 20,000 turns, and fails if it still
    /// doesn't. The condition is evaluated once more at the end, so it has to bear being asked
    /// repeatedly.
    /// </summary>
    static void Until(Func<bool> done)
    {
        for (var i = 0; i < 20_000 && !done(); i++)
            World.Turn();
        Assert.True(done());
    }

    Json Ask(IRequest request) => player.Ask($"GET {request.Request}").Result;
    /// <summary>
    /// What the services have on record, which the account in the game may not know yet.
    /// </summary>
    int Purse(Currency currency) => player.Record().Result[currency.InRecord()].Int;

    [Fact]
    public void A_plant_comes_along_in_the_place_where_it_was_put()
    {
        Open("plants");
        // Chooses a plant that isn't among the first ones, then presses the place of the first of
        // those. No price is involved: Press notices the change by the plant shop in the record.
        var plants = Press(LaterPlants[0].Name, $"place of {FirstPlants[0].Name}").Record["plantShop"]["plants"];
        // The plant that stood there keeps position 0, and the new one comes in at 1 without
        // pushing it out.
        Assert.Equal([0, 1], new[] { FirstPlants[0].Name, LaterPlants[0].Name }.Select(name => plants.Single(plant => plant["name"].Text == name)["position"].Int));
    }
}
