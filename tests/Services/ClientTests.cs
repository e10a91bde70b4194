using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Cards = Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Tests.Services;

/// <summary>The client's own code against the services: it must read every answer, and know every price.</summary>
public sealed class ClientTests : InWorld, IClassFixture<LocalServices>
{
    readonly LocalServices services;
    readonly Player player;

    public ClientTests(LocalServices services)
    {
        this.services = services;
        Http.IsPrompt = true;
        Documents.Add();
        GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));
        Cards.itemsJson = Json.Parse(Documents.BuiltIn("items.json"));
        player = services.NewPlayer().Result;
        services.Enrich(player, soft: 1_000_000, hard: 10_000).Wait();
        player.Ask("POST players/tutorialProgress", ("tutorialProgress", 1)).Wait();
        (GameVars.BASE_URL, GameVars.PHP_TOKEN, AccountUserLoginData.Instance.offlineMode) = (services.Address, player.Token, false);
    }

    public override void Dispose()
    {
        (GameVars.BASE_URL, GameVars.PHP_TOKEN) = ("", "");
        Cards.itemsJson = null;
        base.Dispose();
    }

    static void Until(Func<bool> done)
    {
        for (var i = 0; i < 20_000 && !done(); i++)
            World.Turn();
        Assert.True(done());
    }

    [Fact]
    public void It_reads_owned_cards_and_dresses_heroes()
    {
        var loads = 0;
        Cards.LoadItems(() => loads++);
        Until(() => loads == 2);
        var card = Cards.GetCardObject("hot_pants")!;
        Assert.Equal((1, 2, true, Cards.ItemRarity.common),
            (card.GetItem().GetLevel(), card.GetCardNumber(), card.GetItem().IsNewCard(), card.GetItem().GetRarity()));

        var changes = 0;
        Cards.EquipItem(GameVars.TypeOfHero.cop, card.GetItem(), Button(), () => changes++);
        Until(() => changes == 2); // at once, and when the services have said what he wears
        Assert.Equal("hot_pants", Cards.GetEquippedItem(GameVars.TypeOfHero.cop, Cards.ItemType.legs));
        Assert.Equal("hot_pants", Assert.Single(ItemJsonParse.ParseItemsFromJsonList(Cards.GetEquippedItemsString(GameVars.TypeOfHero.cop))).Key);

        Cards.UnEquipItem(GameVars.TypeOfHero.cop, card.GetItem(), Button(), () => changes++);
        Until(() => changes == 4);
        Assert.Equal("", Cards.GetEquippedItem(GameVars.TypeOfHero.cop, Cards.ItemType.legs));

        var isDressed = false;
        Cards.BestFitItems(GameVars.TypeOfHero.cop, Button(), () => { }, () => isDressed = true);
        Until(() => isDressed);

        static Button Button() => new Canvas().Put(new Button());
    }

    [Fact]
    public async Task A_quest_of_the_day_is_paid_where_it_is_pressed()
    {
        await services.Set(player, account =>
            (account.Keys, account.Today.Quests[0].Progress, account.Today.Quests[1].Progress) = (services.Figure("chest/piggyBankRequireKeys") - 1, account.Today.Quests[0].Max, account.Today.Quests[1].Max));
        var before = await player.Record();
        var quests = AccountUserLoginData.Instance.dailyQuestData = Records.Read<DailyQuestData>(before["dailyQuests"]);
        var panel = new Canvas().Put(new DailyQuestPanel());
        var done = quests.Quests[1];
        var row = panel.Below<GoalRow>().ElementAt(1);
        row.Claimed!(row);
        Until(() => done.status == "claimed");
        Assert.Equal((before["softCurrency"].Int + done.reward, services.Figure("chest/piggyBankRequireKeys")), ((await player.Record())["softCurrency"].Int, quests.piggyBankCurrentKeys));
        Assert.Contains(new Canvas().Put(new DailyQuestPanel()).Below<Label>(), label => label.Key == "keys_full"); // further ones would be lost
        World.Run(2);
        row = panel.Below<GoalRow>().First();
        row.Claimed!(row);
        Until(() => quests.Quests[0].status == "claimed");
        World.Run(0.3);
        Assert.True(row != null); // he sees how it is paid
    }

    [Fact]
    public async Task A_player_is_called_and_shown_as_he_has_said()
    {
        AccountUserLoginData.Instance.country = "FR";
        var page = new Canvas().Put(new RegistrationPanel());
        page.showHide(true);
        page.Below<InputField>().Single(field => field.Name == "nickname").Text = "Nana Knuckles";
        page.Below<Button>().Single(button => button.Name == "save").Clicked!();
        Until(() => AccountUserLoginData.Instance.is_registered);
        var record = await player.Record();
        Assert.Equal(("Nana Knuckles", "FR", true), (record["nickName"].Text, record["country"].Text, record["is_registered"].Bool));
    }

    [Fact]
    public void Who_comes_from_nowhere_is_asked_for_his_country()
    {
        AccountUserLoginData.Instance.country = "";
        var page = new Canvas().Put(new RegistrationPanel());
        page.showHide(true);
        page.Below<InputField>().Single(field => field.Name == "nickname").Text = "Nana Knuckles";
        page.Below<Button>().Single(button => button.Name == "save").Clicked!();
        Assert.Single(page.Canvas!.Below<CountryRecycleList>());
    }

    [Fact]
    public async Task Bots_get_teams_and_names_where_an_operator_takes_them()
    {
        const int bots = 2, moreThanNames = 21;
        List<string> told = [];
        void Note(string message, string stack, LogKind kind) => told.Add(message);
        Log.Written += Note;
        var seeding = new SceneObject("seeding").Add(new TestLoginUser { files = ["OFFLINE/formation1"], iterations = bots });
        void Run(Action seed)
        {
            seed();
            Until(() => !seeding.IsUnderWay);
        }

        Run(seeding.LoginNewUser);
        Assert.DoesNotContain(told, line => line.Contains("Login for"));
        var version = GameVars.version;
        Settings.Put(nameof(GameVars.version), "new");
        seeding.server = services.Address;
        Run(seeding.LoginNewUser);
        Assert.Equal((0, bots), (seeding.Done, seeding.Failed)); // these services take no bots
        (_, seeding.server) = await services.StartAnother(takesBots: true);
        Run(seeding.LoginNewUser);
        seeding.iterations = moreThanNames;
        Run(seeding.LoginNewUserName);
        Settings.Put(nameof(GameVars.version), version);
        Log.Written -= Note;
        Assert.Equal((bots, moreThanNames), (told.Count(line => line.StartsWith("Saved into DB formation")), told.Count(line => line.StartsWith("Changed Nickname"))));
    }

    [Fact]
    public async Task It_knows_every_building_and_how_far_it_is()
    {
        var city = (await player.Record())["city"];
        Assert.Equal(9, city.Select(building => Enum.Parse<CityConstructor.BuildingType>(building["type"].Text)).Distinct().Count());
        Assert.All(city, building => Enum.Parse<BuildingUI.CurrentBuildingStatus>(building["status"].Text));
    }

    [Fact]
    public async Task It_reads_heroes_and_gear_points()
    {
        var heroes = Records.Read<PlayerHeroList>(await player.Ask("GET players/heroes"));
        Assert.Equal(Enum.GetValues<GameVars.TypeOfHero>().Length - 1, heroes.heroes.DistinctBy(hero => hero.hero).Count());
        Assert.Equal((7, 1), (heroes.rotation.Count, heroes.GetHero(GameVars.TypeOfHero.zedu)!.maxGridCount));
        var points = Records.Read<ItemPointsBase>((await player.Record())["item_points"]);
        Assert.Equal(6, points.GetTotalItemPointValue(GameVars.TypeOfHero.grandma));
        await player.Ask("POST players/hero-quests-buy", ("heroID", "grandma"));
        await player.Ask("POST players/hero-quests-buy", ("heroID", "grandma"));
        await player.Ask("POST players/hero-quests-buy", ("heroID", "grandma"));
        points = Records.Read<ItemPointsBase>((await player.Record())["item_points"]);
        Assert.Equal(points.usersItemPointsAccount + 1, points.GetTotalItemPointValue(GameVars.TypeOfHero.grandma));
    }

    /// <summary>The client asks for nothing that costs another sum here: it shows the price, the services take it.</summary>
    [Fact]
    public async Task Both_sides_know_the_same_price_for_every_card_and_level()
    {
        foreach (var card in Cards.itemsJson!["items"])
        {
            var id = card["itemID"].Text;
            var rarity = EnumUtils.ParseEnum<Cards.ItemRarity>(card["rarity"].Text);
            await services.Set(player, account => account.Cards[id] = new() { Copies = 10_000 });
            var before = await Owned();
            for (var level = 1; level < Cards.GetMaxLevel(rarity); level++)
            {
                await player.Ask("POST cards/upgrade", ("itemID", id), ("itemType", "items"), ("currencyType", "soft_currency"));
                var after = await Owned();
                Assert.Equal($"{id} at level {level}: {Cards.GetNextLevelCost(rarity, level)} gold and {Cards.GetNextLevelRequirements(rarity, level)} copies for {Cards.GetNextLevelXPreward(rarity, level)} experience",
                    $"{id} at level {level}: {before.Soft - after.Soft} gold and {before.Copies - after.Copies} copies for {after.Xp - before.Xp} experience");
                before = after;
            }
            Assert.Equal("AtTheTop", await player.Refused("POST cards/upgrade", ("itemID", id), ("itemType", "items")));

            async Task<(int Soft, int Copies, int Xp)> Owned()
            {
                (int, int, int) owned = default;
                await services.Set(player, account => owned = (account[Currency.Soft], account.Cards[id].Copies, account.Xp));
                return owned;
            }
        }
    }
}
