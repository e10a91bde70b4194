using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

public sealed class ShopTests(LocalServices services) : IClassFixture<LocalServices>
{
    static readonly int locked = TownVisit.LaterPlants[0].Id, first = TownVisit.FirstPlants[0].Id;

    /// <summary>He has pressed many things quickly, and the line was gone for all of their answers.</summary>
    [Fact]
    public async Task Twenty_purchases_whose_answers_got_lost_are_paid_once()
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, hard: 5000);
        var first = await Buy();
        var purse = await Hard();
        Assert.Equal(first, await Buy());
        Assert.Equal(purse, await Hard());

        async Task<int> Hard() => (await player.Record())["hardCurrency"].Int;
        async Task<string[]> Buy() => await Task.WhenAll(Enumerable.Range(0, 20).Select(async i =>
            $"{await player.Ask("POST shop/purchase/gold", ("packageID", "goldBundle1"), ("deal", $"deal {i}"))}"));
    }

    /// <summary>Whatever is listed has a number in the account that grows by as much: the money and the copies that players are shown, days, or how many there are of it.</summary>
    [Fact]
    public async Task Every_offer_costs_what_it_says_and_brings_what_it_promises()
    {
        List<string> missing = [];
        var player = await services.NewPlayer();
        await services.Enrich(player, soft: 10_000, hard: 10_000);
        var offers = (await player.Ask("GET shop"))["shop_items"];
        string[] known = ["combo", "items", "deck", "bundle", "glider", "soft", "custom"];
        Assert.Equal(known, offers.Select(offer => offer["type"].Text).Distinct().Intersect(known));
        var card = offers.First(offer => offer["type"].Text == "items")["itemID"].Text;
        var sales = services.Backend.RequestNames.Where(name => name.StartsWith("POST shop/"))
            .Select(name => (Name: name, Fields: AtOnceTests.FieldsOf(name).Split('|')[0].Trim().Replace("{card}", card).Split('='))).Where(sale => sale.Fields.Length == 2).ToList();
        foreach (var offer in offers)
        {
            if (offer["currencyType"].Text == Shop_Items.RealMoney)
                continue;
            var (before, had) = (await player.Record(), await Account());
            var type = offer["type"].Text;
            var (name, fields) = sales.Find(sale => offers.Any(one => one["type"].Text == type && one["itemID"].Text == sale.Fields[1]));
            Assert.True(name is not null, $"""
                The shop offers {offer["itemID"].Text}, a "{type}", and no request is known here that buys one. Write over a class of tests how it is bought:
                [Granted("POST shop/purchase/...", "field={offer["itemID"].Text}")]
                """);
            var (status, answer) = await player.Send(name, (fields[0], offer["itemID"].Text));
            Assert.True(status == 200, $"{offer["itemID"].Text}: {answer}");
            var (after, has) = (await player.Record(), await Account());
            var opened = AtOnceTests.Handed(answer).ToLookup(one => Currencies.Find(one.Id) is { } money ? $".Purse.{money}" : $".Cards.{one.Id}.Copies", one => one.Amount);
            missing.AddRange(from left in (await player.Ask("GET shop"))["shop_items"]
                from shown in offers
                where shown["itemID"].Text == left["itemID"].Text && left["itemID"].Text != offer["itemID"].Text && shown["price"].Int != left["price"].Int
                select $"Once {offer["itemID"].Text} is bought, {left["type"].Text} {left["itemID"].Text} costs {left["price"].Int}, and the page, which stays open, says {shown["price"].Int}. In Offers.Of a price may not go by what he has, nor by a place among what he hasn't");
            var grown = has.Select(one => (Path: one.Key, More: one.Value - had.GetValueOrDefault(one.Key) - opened[one.Key].Sum())).Where(one => one.More > 0).ToList();
            foreach (var part in offer["type"].Text == "combo" ? offer["subitems"] : Json.Array(offer))
            {
                var (id, shown) = (part["itemID"].Text, new Ruckus.Game.ShopCardsItemModel(Records.Read<Shop_Items>(part)));
                var place = shown.Kind.Money is { } money ? $".Purse.{Currencies.Find($"{money}")}" : !char.IsDigit(id[0]) && has.Keys.Any(path => path.Contains($".{id}.")) ? $".{id}." : "";
                if (!grown.Remove(grown.Find(one => one.More == part["value"].Int && one.Path.Contains(place))))
                    missing.Add($"{offer["itemID"].Text} lists {part["value"].Int} of {part["type"].Text} {id}, and {(place == "" ? "nothing in the account" : $"the account's {place.Trim('.')}")} has not grown by as much"
                        + $"{string.Concat(grown.Where(one => one.More == part["value"].Int).Select(one => $"; {one.Path[1..]} has"))}. ShopRequests.Bring credits what is sold, and Goods says what players see");
            }
            var currency = offer["currencyType"].Text == "soft_currency" ? "softCurrency" : "hardCurrency";
            if (before[currency].Int - after[currency].Int is var paid && paid != offer["price"].Int)
                missing.Add($"{offer["itemID"].Text} stands there for {offer["price"].Int}, and takes {paid}");
        }
        Found.Nothing(missing);
        var record = await player.Record();
        Assert.Equal((true, 6), (record["booster"].Bool, record["glider_skin"].Count));
        Assert.Equal("NotNow", await player.Refused("POST shop/purchase/card", ("itemID", card)));
        Assert.Contains("exist", (await player.Send("POST shop/purchase/glider", ("gliderID", 1))).Text);
        services.Pass(TimeSpan.FromDays(8));
        Assert.False((await player.Record())["booster"].Bool);

        async Task<Dictionary<string, int>> Account() =>
            Figures("", Json.Parse(await services.Read(async read => (await read.Account(player.Id)).Write()))).ToDictionary(one => one.Path, one => one.Number);

        // Of a list how many there are, of a time the days until then.
        IEnumerable<(string Path, int Number)> Figures(string path, Json value) =>
            value.IsObject ? value.Keys.SelectMany(name => Figures($"{path}.{name}", value[name]))
            : value.IsArray ? [(path, value.Count)] : value.IsNumber ? [(path, value.Int)]
            : DateTime.TryParse(value.Text, null, DateTimeStyles.AdjustToUniversal, out var time) ? [(path, Math.Max(0, (time - services.Backend.Now).Days))] : [];
    }

    /// <summary>A new piece of gear takes the place of an old one, which somebody wears.</summary>
    [Fact]
    public async Task Who_wears_what_there_no_longer_is_dresses_as_before()
    {
        var player = await services.NewPlayer();
        await services.Set(player, account =>
        {
            account.Cards["old_hat"] = account.Cards["hot_pants"] = new();
            account.Hero("grandma").Worn = new() { ["head"] = "old_hat" };
        });
        await player.Ask("GET cards/get-items-equipped");
        await player.Ask("POST cards/equip", ("heroID", "grandma"), ("itemIDs", "[\"hot_pants\"]"), ("delete", 0));
        Assert.Equal("hot_pants", (await player.Ask("GET cards/get-items-equipped", ("heroID", "grandma")))[0]["items"].Single()["itemID"].Text);
    }

    /// <summary>The documents may offer more than one card of a rarity.</summary>
    [Fact]
    public async Task No_card_is_offered_twice_on_a_day()
    {
        var player = await services.NewPlayer();
        await using var backend = await Backend.Open(new()
        {
            Store = services.Place, Port = 0, Time = services,
            Documents = file => Ruckus.Content.Documents.BuiltIn(file).Replace("""["common", 10, 100]""", """["common", 10, 100], ["common", 5, 60]"""),
        });
        await using var web = await Web.Start(backend);
        var (_, shop) = await services.Send(web.Address, "GET api/v1/shop", player.Token, []);
        var cards = Json.Parse(shop)["shop_items"].Where(offer => offer["type"].Text == "items").Select(offer => offer["itemID"].Text).ToArray();
        Assert.Equal((4, 4), (cards.Length, cards.Distinct().Count()));
    }

    /// <summary>The owner decides how long it lasts: until then it is sold once, and then the next one is there.</summary>
    [Theory, InlineData(3), InlineData(14)]
    public async Task One_special_offer_follows_upon_the_other(int days)
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, hard: 10_000);
        await using var backend = await Backend.Open(new()
        {
            Store = services.Place, Port = 0, Time = services,
            Documents = file => Ruckus.Content.Documents.BuiltIn(file).Replace("\"special_offer\": { \"days\": 7", $"\"special_offer\": {{ \"days\": {days}"),
        });
        await using var web = await Web.Start(backend);
        HashSet<string> offers = [];
        var sold = 0;
        for (var day = 0; day < 2 * days; day++, services.Pass(TimeSpan.FromDays(1)))
        {
            var (_, shop) = await services.Send(web.Address, "GET api/v1/shop", player.Token, []);
            offers.Add(Json.Parse(shop)["shop_items"][0]["expires"].Text);
            Assert.True(string.CompareOrdinal(offers.Last(), GameClock.Text(backend.Now)) > 0);
            sold += (await services.Send(web.Address, "POST api/v1/shop/purchase/special", player.Token, [("itemID", "specialOffer")])).Status == 200 ? 1 : 0;
        }
        Assert.Equal(offers.Count, sold);
        Assert.InRange(sold, 2, 3);
    }

    /// <summary>The owner tunes one line of the balance after the other.</summary>
    [Fact]
    public async Task Each_offer_goes_by_one_line_of_the_shops_balance()
    {
        var player = await services.NewPlayer();
        var shop = ((Balance)typeof(Backend).GetProperty("Balance", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(services.Backend)!).Economy["shop"];
        var usual = await Offers();
        List<(string Offer, string What, string Line)> changes = [];
        foreach (var line in shop.Keys.ToArray())
        {
            var figures = $"{shop[line]}";
            foreach (var more in (int[])[1, 5])
            {
                shop[line] = Json.Parse(Regex.Replace(figures, @"(?<=[:,\[]\s*)\d+(?=\s*[,\]}])", figure => $"{int.Parse(figure.Value) + more}"));
                changes.AddRange(from one in await Offers()
                                 where usual.ContainsKey(one.Key)
                                 from what in one.Value.Keys
                                 where $"{one.Value[what]}" != $"{usual[one.Key][what]}"
                                 select (one.Key, what, line));
            }
            shop[line] = Json.Parse(figures);
        }
        Assert.True(changes.DistinctBy(one => one.Offer).Count() > 10);
        Found.Nothing(changes.Distinct().GroupBy(one => one.Offer).Where(offer => offer.DistinctBy(one => one.Line).Count() > 1).Select(offer =>
            $"{offer.Key} goes by several lines under \"shop\" in economy.json: {string.Join(", ", offer.Select(one => $"its \"{one.What}\" by {one.Line}"))}. Who tunes one of them changes the other's offer. Give it all its figures in a line of its own, in Offers.Of"));

        async Task<Dictionary<string, Json>> Offers() => (await player.Ask("GET shop"))["shop_items"].ToDictionary(offer => offer["itemID"].Text);
    }

    /// <summary>He may have been saving up for one of them.</summary>
    [Fact]
    public async Task The_cards_of_the_day_stay_when_the_player_rises_into_another_arena()
    {
        var player = await services.NewPlayer();
        var offered = await Cards();
        await services.Set(player, account => account.League = 8);
        Assert.Equal(offered, await Cards());

        async Task<string[]> Cards() => [.. (await player.Ask("GET shop"))["shop_items"].Where(offer => offer["type"].Text == "items").Select(offer => offer["itemID"].Text)];
    }

    /// <summary>Whatever is called today's or this week's, bought on a Monday.</summary>
    [Fact]
    public async Task An_offer_is_for_sale_again_when_its_name_says_so()
    {
        Content.Documents.Add();
        Game.Localization.Open();
        var player = await services.NewPlayer();
        await services.Enrich(player, soft: 10_000, hard: 10_000);
        services.Pass(services.Backend.Now.Date.AddDays(7 - ((int)services.Backend.Now.DayOfWeek + 6) % 7).AddHours(12) - services.Backend.Now);
        Dictionary<string, (string Name, int Days, int Waited)> bought = [];
        foreach (var offer in (await player.Ask("GET shop"))["shop_items"])
        {
            var (id, shown) = (offer["itemID"].Text, new Game.ShopCardsItemModel(Records.Read<Shop_Items>(offer)));
            var name = $"{Game.Localization.Localize(shown.Kind.Section)}: {Game.Localization.Localize(shown.Name)}";
            var days = Regex.IsMatch(name, "of the day|today|daily", RegexOptions.IgnoreCase) ? 1 : Regex.IsMatch(name, "(of the|this) week|weekly", RegexOptions.IgnoreCase) ? 7 : 0;
            if (days > 0 && services.Backend.RequestNames.FirstOrDefault(request => AtOnceTests.FieldsOf(request).Split('|')[0].Trim().EndsWith($"={id}")) is { } sale)
            {
                await player.Ask(sale, (AtOnceTests.FieldsOf(sale).Split('=')[0], id));
                bought[id] = (name, days, -1);
            }
        }
        Assert.NotEmpty(bought);
        for (var day = 0; day <= 7; day++, services.Pass(TimeSpan.FromDays(1)))
        {
            if (day == 1)
                services.Pass(TimeSpan.FromHours(-11)); // right after midnight
            foreach (var offer in (await player.Ask("GET shop"))["shop_items"])
                if (offer["purchased"].Int == 0 && bought.TryGetValue(offer["itemID"].Text, out var one) && one.Waited < 0)
                    bought[offer["itemID"].Text] = one with { Waited = day };
        }
        Found.Nothing(bought.Where(one => one.Value.Waited != one.Value.Days).Select(one =>
            $"Players read \"{one.Value.Name}\", and who has bought {one.Key} on a Monday finds it for sale again {(one.Value.Waited < 0 ? "not within a week" : one.Value.Waited == 0 ? "at once" : $"after {one.Value.Waited} midnights")}. "
                + $"Offers.Of says until when it is sold once: {(one.Value.Days == 1 ? "until midnight" : "until the week ends")}"));
    }

    /// <summary>Copies beyond a card's last level are good for nothing.</summary>
    [Fact]
    public async Task Who_has_all_cards_at_their_last_level_is_neither_sold_copies_nor_asked_to_raise_one()
    {
        const string last = "propeller_cap";
        var player = await services.NewPlayer();
        var items = Json.Parse(Ruckus.Content.Documents.BuiltIn("items.json"));
        await services.Set(player, account =>
        {
            account.Gain(Currency.Hard, 1000);
            account.OtherCards = [];
            account.Gliders = [0, 1, 2, 3, 4, 5, 6, 7, 8];
            account.Cards = items["items"].ToDictionary(item => item["itemID"].Text, item => new Card { Level = items["levels"][item["rarity"].Text].Count });
        });
        var offers = (await player.Ask("GET shop"))["shop_items"];
        Assert.Equal([1, 1, 1], offers.Where(offer => offer["type"].Text == "items").Select(offer => offer["purchased"].Int));
        Assert.True(offers[0]["label_content"].Text == "0", $"He has all gliders, so the week's offer holds none for him, and its ribbon still promises him a bargain of {offers[0]["label_content"].Text}: "
            + "Offers.Of asks whether there is a glider in it, not how many parts there are");
        for (var set = 0; set < 10; set++)
            Assert.DoesNotContain((await player.Ask("POST daily-quests/refresh"))["Quests"], quest => quest["name"].Text == "quest_upgrade_card");
        await services.Set(player, account => account.Cards[last].Level--);
        Assert.Equal([last], (await player.Ask("GET shop"))["shop_items"].Where(offer => offer["type"].Text == "items" && offer["purchased"].Int == 0).Select(offer => offer["itemID"].Text));
    }

    [Theory, InlineData(1, false), InlineData(2, true)]
    public async Task A_newcomer_isnt_asked_for_coins_and_plants_before_there_are_any(int matches, bool asks)
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => (account.Games, account.Battles) = (matches + 5, 5));
        await services.Enrich(player, soft: 0, hard: 1000);
        HashSet<string> names = [];
        for (var set = 0; set < 10; set++)
            names.UnionWith((await player.Ask("POST daily-quests/refresh"))["Quests"].Select(quest => quest["name"].Text));
        Assert.Equal((asks, asks), (names.Contains("quest_collect_coins"), names.Contains("quest_plant")));
    }

    /// <summary>Some need no match: something is bought, raised or opened. That has to be possible still.</summary>
    [Fact]
    public async Task Who_has_everything_at_its_top_gets_no_quest_that_he_cant_fulfil()
    {
        var player = await services.NewPlayer();
        var names = Json.Parse(Ruckus.Content.Documents.BuiltIn("economy.json"))["daily_quests"]["others"].Select(quest => quest["name"].Text).ToArray();
        var requests = services.Backend.RequestNames.Where(name => name.StartsWith("POST ") && !name.Contains("delete") && !name.Contains("refresh"))
            .SelectMany(name => AtOnceTests.FieldsOf(name).Split('|', StringSplitOptions.TrimEntries), ValueTuple.Create).Where(one => !one.Item2.Contains('{')).ToArray();
        var usual = await Moved(requests, Begin);
        var still = await Moved([.. usual.Select(one => one.Request).Distinct()], Complete);
        var lost = usual.Select(one => one.Quest).Except(still.Select(one => one.Quest)).ToArray();
        Assert.NotEmpty(lost);
        await services.Set(player, Complete);
        for (var set = 0; set < 10; set++)
            foreach (var quest in (await player.Ask("POST daily-quests/refresh"))["Quests"].Select(quest => quest["name"].Text).Intersect(lost))
                Assert.Fail($"Who has everything at its top is given {quest}. It goes on by {string.Join(", ", usual.Where(one => one.Quest == quest).Select(one => one.Request.Name).Distinct())}, "
                    + "which refuses him by now, so he never gets its reward: Days.NewQuests leaves out what he can't do");

        void Begin(Account account)
        {
            AtOnceTests.Enrich(account, services.Backend.Now);
            account.City.Clear();
            account.Today.Quests = [.. names.Select((name, index) => new Quest { Id = index + 1, Name = name, Max = 100 })];
        }

        void Complete(Account account)
        {
            const int top = 99;
            Begin(account);
            (account.OtherCards, account.Gliders) = ([], [0, 1, 2, 3, 4, 5, 6, 7, 8]);
            account.City = Enum.GetNames<Ruckus.Game.CityConstructor.BuildingType>().ToDictionary(type => type, _ => new Building { Level = top });
            account.Heroes = Enum.GetNames<Ruckus.Game.GameVars.TypeOfHero>().ToDictionary(type => type, _ => new Hero { IsOwned = true, Mastery = top, BonusPoints = top, GridCount = top });
            account.Plants = Enumerable.Range(1, 20).ToDictionary(id => id, _ => new Plant { Level = top });
            foreach (var card in account.Cards.Values)
                card.Level = top;
        }

        async Task<List<((string Name, string Fields) Request, string Quest)>> Moved((string Name, string Fields)[] requests, Action<Account> become)
        {
            List<((string, string), string)> moved = [];
            foreach (var request in requests)
            {
                await services.Set(player, become);
                await player.Send(request.Name, [.. request.Fields.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(field => field.Split('=', 2)).Select(field => (field[0], (object)field[1]))]);
                await services.Set(player, account => moved.AddRange(account.Today.Quests.Where(quest => quest.Progress > 0).Select(quest => (request, quest.Name))));
            }
            return moved;
        }
    }

    /// <summary>The first answer may have got lost.</summary>
    [Fact]
    public async Task A_deal_of_the_same_name_is_made_once_and_answered_as_often_as_it_is_asked_for()
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, hard: 1000);
        var before = (await player.Record())["hardCurrency"].Int;
        var answers = await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => player.Send("POST shop/purchase/deck", ("deckID", "shopDeck1"), ("deal", "a"))));
        Assert.Single(answers.Select(answer => answer.Text).Distinct());
        await player.Ask("POST shop/purchase/deck", ("deckID", "shopDeck1"), ("deal", "b"));
        Assert.Equal(before - 60, (await player.Record())["hardCurrency"].Int);
    }

    [Fact]
    public async Task No_deal_is_made_twice_when_its_answer_was_too_long_to_be_kept()
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, soft: 10_000, hard: 1000);
        async Task<string> Ask(string request, string deal) =>
            (await player.Send(request, ("deckID", "shopDeck1"), ("deal", deal))).Text;
        await player.Ask("POST /plantsUnlock", ("plantID", locked));
        await Ask("POST shop/purchase/deck", "first");
        for (var i = 0; i < 38; i++)
            await player.Ask("POST plantsEquipAction", ("plantID", i % 2 == 0 ? locked : first), ("oldPlantID", i % 2 == 0 ? first : locked), ("deal", $"{i}"));
        var last = await Ask("POST shop/purchase/deck", "last");
        var before = (await player.Record())["hardCurrency"].Int;
        Assert.Contains("done already", await Ask("POST shop/purchase/deck", "first"));
        Assert.Equal(last, await Ask("POST shop/purchase/deck", "last"));
        Assert.Equal(before, (await player.Record())["hardCurrency"].Int);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_league_match_is_paid_for_also_by_who_has_had_his_entry_paid_back(bool asksBack)
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, hard: 1000);
        async Task<int> Hard() => (await player.Record())["hardCurrency"].Int;
        var before = await Hard();
        await services.Send("POST index2.php", player.Token, ("RequestName", "payForLeague"), ("currency", "hard"));
        var after = await Hard();
        Assert.InRange(after, 0, before - 1);
        if (asksBack)
        {
            await services.Send("POST index2.php", player.Token, ("RequestName", "getPayLeagueBack"));
            Assert.Equal(before, await Hard());
        }
        await services.Backend.UseLeagueEntry(player.Id);
        Assert.Equal(after, await Hard());
    }

    [Fact]
    public async Task Who_has_spent_the_gems_of_his_league_match_owes_them()
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => account.Pay(Currency.Hard, account[Currency.Hard]));
        await services.Backend.UseLeagueEntry(player.Id);
        await services.Enrich(player, hard: 10);
        foreach (var left in new[] { 8, 7 })
        {
            await services.Send("POST index2.php", player.Token, ("RequestName", "payForLeague"), ("currency", "hard"));
            await services.Backend.UseLeagueEntry(player.Id);
            Assert.Equal(left, (await player.Record())["hardCurrency"].Int);
        }
    }

    [Fact]
    public async Task Plants_are_unlocked_raised_and_change_places()
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, soft: 10_000, hard: 1000);
        Assert.Equal("NotYours", await player.Refused("POST /plantsEquipAction", ("plantID", locked), ("oldPlantID", first)));
        await player.Ask("POST /plantsUnlock", ("plantID", locked));
        var shop = await player.Ask("POST /plantsEquipAction", ("plantID", locked), ("oldPlantID", first));
        Assert.Equal([locked, .. TownVisit.FirstPlants[1..].Select(plant => plant.Id)], shop["plants"].Where(plant => plant["equipped"].Bool)
            .OrderBy(plant => plant["position"].Int).Select(plant => plant["plantID"].Int));
        await player.Ask("POST /plantsUpgrade", ("plantID", locked));
        await player.Ask("POST /plantsUpgrade", ("plantID", locked));
        Assert.Equal("AtTheTop", await player.Refused("POST /plantsUpgrade", ("plantID", locked)));
        await player.Ask("POST /plantsUnlockAll");
        Assert.Equal("NotNow", await player.Refused("POST /plantsUnlockAll"));
    }

    [Fact]
    public async Task Packs_open_at_their_time_and_the_chest_with_its_keys()
    {
        var player = await services.NewPlayer();
        Assert.True((await player.Ask("POST decks/claimfree", ("freedeck", 1)))[0]["items"].Count > 0);
        Assert.Equal("NotNow", await player.Refused("POST decks/claimfree", ("freedeck", 1)));
        services.Pass(TimeSpan.FromHours(28)); // the clock is a day ahead
        await player.Ask("POST decks/claimfree", ("freedeck", 1));
        services.Pass(TimeSpan.FromDays(-1));
        await player.Ask("POST checkUpdate");
        services.Pass(TimeSpan.FromHours(4));
        await player.Ask("POST decks/claimfree", ("freedeck", 1));

        Assert.Equal("NotNow", await player.Refused("POST daily-quests/piggy-bank", ("type", "free")));
        await services.Set(player, account => account.Keys = 8);
        var opened = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => player.Send("POST daily-quests/piggy-bank", ("type", "free"))));
        var chest = Json.Parse(Assert.Single(opened, answer => answer.Status == 200).Text);
        Assert.Equal(13, Json.Parse(chest["data"].Text)[0]["items"].Where(card => card.Has("rarity")).Sum(card => card["quantity"].Int));
        Assert.Equal(0, (await player.Record())["piggy_bank"].Int);
    }

    [Fact]
    public async Task What_was_shown_last_holds_over_midnight_but_not_for_the_next_day()
    {
        var (player, late) = (await services.NewPlayer(), await services.NewPlayer());
        foreach (var one in (Player[])[player, late])
            await services.Enrich(one, soft: 10_000);
        var (usual, next) = Json.Parse(Ruckus.Content.Documents.BuiltIn("economy.json"))["plants"]["upgradePrice"] is var prices ? (prices[0].Int, prices[1].Int) : default;
        while (services.Backend.Now.DayOfWeek != DayOfWeek.Monday || Price(await player.Record()) >= usual)
            services.Pass(TimeSpan.FromDays(1));
        var sale = Price(await player.Record());
        services.Pass(services.Backend.Now.Date.AddDays(2).AddMinutes(-5) - services.Backend.Now); // the sale lasts two days
        var soft = (await player.Record())["softCurrency"].Int;
        var his = (await late.Record())["softCurrency"].Int;
        services.Pass(TimeSpan.FromMinutes(10));
        var shop = await player.Ask("POST plantsUpgrade", ("plantID", first));
        Assert.Equal((soft - sale, next), (shop["purse"]["softCurrency"].Int, shop["plants"][0]["upgradePrice"].Int));
        services.Pass(TimeSpan.FromHours(1));
        Assert.Equal(his - usual, (await late.Ask("POST plantsUpgrade", ("plantID", first)))["purse"]["softCurrency"].Int);

        static int Price(Json record) => record["plantShop"]["plants"][0]["upgradePrice"].Int;
    }

    /// <summary>"Play a match" is always among them, and one that needs no match.</summary>
    [Fact]
    public async Task Who_pays_for_other_quests_gets_others()
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, hard: 10_000);
        var before = Names((await player.Record())["dailyQuests"]);
        for (var set = 0; set < 20; set++)
        {
            var now = Names(await player.Ask("POST daily-quests/refresh"));
            Assert.Equal((2, 0), (now.Length, now.Intersect(before).Count()));
            before = now;
        }

        static string[] Names(Json quests) => [.. quests["Quests"].Skip(2).Select(quest => quest["name"].Text)];
    }

    [Fact]
    public async Task A_quest_that_midnight_has_paid_says_its_sum_once_more_and_pays_nothing()
    {
        const int doubleKeys = 5;
        var player = await services.NewPlayer();
        while ((await player.Record())["events"]["eventsList"][0]["eventID"].Int != doubleKeys)
            services.Pass(TimeSpan.FromDays(1));
        await services.Set(player, account => account.Today.Quests = [new() { Id = 5, Name = "quest_open_pack", Max = 1, Progress = 1, Reward = 40 }]);
        services.Pass(TimeSpan.FromDays(1));
        var record = await player.Record();
        Assert.Equal(2, record["piggy_bank"].Int); // by the event of the day on which it was done
        var soft = record["softCurrency"].Int;
        var late = await player.Ask("POST daily-quests/claim", ("questID", 5));
        Assert.Equal((40, 0, soft), (late["value"].Int, late["key_for_piggy_bank"].Int, late["purse"]["softCurrency"].Int));
        services.Pass(TimeSpan.FromDays(1));
        Assert.Equal("UnknownThing", await player.Refused("POST daily-quests/claim", ("questID", 5)));
    }

    [Theory, InlineData("daily-quests/piggy-bank", 30), InlineData("adventure/deck/claim", 12)]
    public async Task The_larger_chest_opens_for_gems(string request, int price)
    {
        var player = await services.NewPlayer();
        await Hold(price - 1);
        Assert.Equal(nameof(Reason.TooPoor), await player.Refused($"POST {request}", ("type", "premium")));
        await Hold(price);
        await player.Ask($"POST {request}", ("type", "premium"));

        Task Hold(int gems) => services.Set(player, account =>
        {
            (account.Purse[Currency.Soft], account.Purse[Currency.Hard]) = (0, gems);
            (account.Keys, account.Adventure) = (8, new() { Quest = 2, Chest = 1 });
        });
    }

    [Fact]
    public async Task A_booster_makes_the_daily_pack_half_as_large_again()
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => (account.Today.Task, account.BoosterUntil) = (3, services.Backend.Now.AddDays(1)));
        var pack = await player.Ask("POST claim/daily");
        Assert.Equal(15, pack[0]["items"].Where(card => card.Has("rarity")).Sum(card => card["quantity"].Int));
    }
}
