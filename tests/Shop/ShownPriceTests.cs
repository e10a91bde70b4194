using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Ruckus.Tests.Services;
using Player = Ruckus.Tests.Services.Player;

namespace Ruckus.Tests;

/// <summary>Pages with real services: what stands on a button is what a press takes from the account.</summary>
public sealed class ShownPriceTests : InWorld, IClassFixture<LocalServices>
{
    const GameVars.TypeOfHero hero = GameVars.TypeOfHero.grandma;

    readonly LocalServices services;
    readonly Player player;

    public ShownPriceTests(LocalServices services)
    {
        this.services = services;
        Http.IsPrompt = true;
        TestMatch.Prepare();
        player = services.NewPlayer().Result;
        services.Set(player, account =>
        {
            foreach (var currency in Currencies.All)
                account.Gain(currency, 5000);
            (account.Hero($"{hero}").Mastery, account.Hero($"{hero}").BonusPoints) = (2, 1);
            (account.Deeds["wins"], account.Today.Quests[0].Progress) = (10, account.Today.Quests[0].Max);
            account.Plants[4] = new() { Level = 2 };
            (account.Adventure.Quest, account.Adventure.Chest) = (2, 1);
        }).Wait();
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = (services.Address, player.Token);
        LogIn();
        new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.5);
    }

    void LogIn(int keys = 100, params int[] gliders)
    {
        services.Set(player, account =>
        {
            account.Keys = keys;
            account.Gliders.AddRange(gliders);
        }).Wait();
        var login = new PlayerLoginData();
        Records.ReadOver(login.player_data, player.Record().Result);
        AccountUserLoginData.Instance.offlineMode = false;
        AccountUserLoginData.Instance.RefreshUserData(login, withEvent: false);
        AccountUserLoginData.Instance.SetHeroData($"{player.Ask($"GET {AllHeroes.Name}").Result}");
    }

    public override void Dispose()
    {
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = ("", "");
        World.Reset();
        base.Dispose();
    }

    static IEnumerable<Element> Seen => World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<Element>()).Where(one => one.IsSeen);

    /// <summary>Presses one after the other, and whatever asks whether he means it.</summary>
    /// <returns>The account, once the services have changed it.</returns>
    Json Press(params string[] buttons)
    {
        static string State(Json record) => $"{record["purse_count"]} {record["plantShop"]}";
        var before = State(player.Record().Result);
        foreach (var button in buttons)
            new Script().Click(button).Wait(0.5f).Finish();
        if (Seen.Any(one => one.Name == "yes"))
            new Script().Click("yes").Finish();
        for (var i = 0; i < 3000; i++)
        {
            World.Turn();
            if (i % 20 == 0 && player.Record().Result is var record && State(record) != before)
                return record;
        }
        throw new TimeoutException($"{buttons[^1]} has done nothing.");
    }

    static void Open(string page)
    {
        switch (page)
        {
            case "mastery": HeroMasteryPanel.OpenHeroMastery(hero, () => { }); break;
            case "gear points": GearPointsPanel.Open(hero); break;
            case "quests":
                new Canvas { Children = [new DailyQuestPanel(), new CurrencyPanelUI()] }.IsActive = true;
                break;
            case "achievements": GuiOrganize.Open<AchievementPanelUI>(); break;
            case "gold":
                var offer = ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).First(one => one.itemType == ShopCardsItemModel.ShopItemType.soft);
                var buy = new Canvas { Children = [new CurrencyPanelUI()] }.Put(new Button { Name = "buy gold", Size = new(99) });
                buy.Clicked = () => ShopCardsPresenter.OnItemBuy(offer, buy, buy);
                break;
            case "chest": new Canvas().Put(DailyQuestChestPanel.Make()); break;
            case "quest chest":
                var chests = new Canvas().Put(new CompletedQuestChestPanel());
                chests.Init(AccountUserLoginData.Instance.Record.adventure.Awards.quest, isChapter: false);
                chests.showHide(true);
                break;
            case "plants": GuiOrganize.Open<PlantShopPanel>(); break;
            case "new plant":
                GuiOrganize.Open<PlantShopPanel>();
                new Script().Wait(1).Click("plant_vulcano").Finish();
                break;
            case "new hero": BuyHeroPopupPanel.Open(GameVars.TypeOfHero.amy, 0, () => { }); break;
            case "new dress": BuyHeroPopupPanel.Open(hero, 1, () => { }); break;
        }
        World.Run(1);
    }

    [Theory]
    [InlineData("mastery", "buy star", Currency.Hard)]
    [InlineData("gear points", "buy gear point", Currency.RareDust)]
    [InlineData("quests", "renew", Currency.Hard)]
    [InlineData("chest", "open premium", Currency.Hard)]
    [InlineData("quest chest", "premium", Currency.Hard)]
    [InlineData("plants", "unlock all plants", Currency.Hard)]
    [InlineData("plants", "upgrade plant", Currency.Soft)]
    [InlineData("new plant", "unlock plant", Currency.Hard)]
    [InlineData("new hero", "buy for hard", Currency.Hard)]
    [InlineData("new dress", "buy for hard", Currency.Hard)]
    public void It_is_what_the_services_take(string page, string button, Currency currency)
    {
        // Nothing else is in his purse, and the price isn't too high for him.
        AccountUserLoginData.Instance.TakePurse($"{new Json { ["purse"] = new Json { ["purse_count"] = 1_000_000, [currency.InRecord()] = 5000 } }}");
        Open(page);
        var shown = Seen.OfType<PriceButton>().Single(one => one.Name == button);
        Assert.True(shown.Style == Theme.Positive, $"{button} says that there is too little");
        var price = shown.Below<Label>().Select(label => int.TryParse(label.Text, out var number) ? number : 0)
            .Last(number => number > 0); // an older one stands before it, struck out
        var before = Purse(currency);
        Assert.Equal(price, before - Press(button)[currency.InRecord()].Int);
    }

    /// <summary>The account has at once what it gets. The player sees that come coin by coin, and nothing else.</summary>
    [Theory]
    [InlineData("quests", "claim quest_play_match", Currency.Soft)]
    [InlineData("achievements", "claim winsDescription", Currency.Hard)]
    [InlineData("gold", "buy gold", Currency.Soft)]
    public void What_flies_into_the_purse_is_what_has_come(string page, string button, Currency currency)
    {
        LogIn(keys: 3);
        Open(page);
        var (account, money, type) = (AccountUserLoginData.Instance, Seen.OfType<CurrencyPanelUI>().Last(), UICoinHandler.TypeOf(currency));
        var before = account.Purse(type);
        Until(() => Seen.Any(one => one.Name == button));
        new Script().Click(button).Finish();
        Until(() => account.Purse(type) != before);
        Assert.Equal((before, true), (money.Shown(type), account.Purse(type) > before));
        Assert.All(UICoinHandler.Kept, other => Assert.True(other == type || money.Shown(other) >= account.Purse(other), $"{other} flies too"));
        World.Run(4);
        Assert.All(UICoinHandler.Kept, other => Assert.Equal(account.Purse(other), money.Shown(other)));
        Assert.Equal(Ask(new ReadPlayer())["dailyQuests"]["piggyBankCurrentKeys"].Int, account.dailyQuestData.piggyBankCurrentKeys);
    }

    /// <summary>The last ones are for sale beside it.</summary>
    [Fact]
    public void The_weeks_offer_holds_no_glider_that_was_just_bought()
    {
        LogIn(gliders: [1, 2, 3, 4, 5]);
        Until(() => Promised() == "8");
        ShopCardsPanel.ShowShop(ShopCardsItemModel.ShopItemType.glider);
        World.Run(1);
        new Script().Click("buy 8").Finish();
        Until(() => Promised() == "7");

        static string? Promised() => ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).SelectMany(offer => offer.subitems)
            .FirstOrDefault(part => part.itemType == ShopCardsItemModel.ShopItemType.glider)?.itemID;
    }

    /// <summary>One board counts places from 0, another from 1.</summary>
    [Fact]
    public void A_place_is_the_same_on_each_board()
    {
        GameVars.playerID = player.Id;
        var place = Ask(new ReadNeighbours())["position"].Text;
        Assert.Equal([place, place], new Func<HubPage?>[] { GuiOrganize.Open<ArenaLeaderboard>, GuiOrganize.Open<LeaderBoardUICommon> }.Select(open =>
        {
            var page = open()!;
            PersonRow? own = null;
            Until(() => (own = page.Below<PersonRow>().LastOrDefault(row => row.Back == Theme.Card)) is not null);
            return own!.Below<Label>().First().Text;
        }));
    }

    static void Until(Func<bool> done)
    {
        for (var i = 0; i < 20_000 && !done(); i++)
            World.Turn();
        Assert.True(done());
    }

    Json Ask(IRequest request) => player.Ask($"GET {request.Request}").Result;
    int Purse(Currency currency) => player.Record().Result[currency.InRecord()].Int;

    [Fact]
    public void A_plant_comes_along_in_the_place_where_it_was_put()
    {
        Open("plants");
        var plants = Press("plant_destroyer", "place of plant_health")["plantShop"]["plants"];
        Assert.Equal([0, 2], new[] { "plant_health", "plant_destroyer" }.Select(name => plants.Single(plant => plant["name"].Text == name)["position"].Int));
    }
}
