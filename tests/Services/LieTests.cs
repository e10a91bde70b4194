using System.Text.RegularExpressions;
using Ruckus.Engine;

namespace Ruckus.Tests.Services;

/// <summary>What a changed program might say. Nothing of it may bring anything.</summary>
public sealed class LieTests(KeptServices services) : IClassFixture<KeptServices>
{
    [Fact]
    public async Task A_hero_is_bought_once_however_often_it_is_asked_for()
    {
        var player = await services.NewPlayer();
        (string, object)[] order = [("heroID", "foodini"), ("skinID", 0), ("currencyType", "hard_currency"), ("userID", 1)];
        Assert.Equal("TooPoor", await player.Refused("POST shop/purchase/hero", order));
        await services.Enrich(player, hard: 1000);
        await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => player.Ask("POST shop/purchase/hero", order)));
        var foodini = (await player.Ask("GET players/heroes"))["heroes"].First(hero => hero["hero_ID"].Text == "foodini");
        Assert.True(foodini["owned"].Bool);
        Assert.Equal(1030 - foodini["hard_currency"].Int, (await player.Record())["hardCurrency"].Int);
    }

    [Fact]
    public async Task One_hero_a_week_costs_less_and_that_is_what_is_taken()
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, hard: 1000);
        var reduced = (await player.Ask("GET players/heroes"))["heroes"].Single(hero => hero["sale"].Int > 0);
        Assert.False(reduced["owned"].Bool);
        await player.Ask("POST shop/purchase/hero", ("heroID", reduced["hero_ID"].Text), ("skinID", 0), ("currencyType", "hard_currency"));
        Assert.Equal(1030 - reduced["hard_currency"].Int, (await player.Record())["hardCurrency"].Int);
    }

    /// <summary>It has become dearer since he has opened the page, or the page names another currency.</summary>
    [Theory, InlineData(-1, "hard_currency", false), InlineData(0, "soft_currency", false), InlineData(0, "hard_currency", true), InlineData(1, "hard_currency", true)]
    public async Task Nobody_pays_more_than_he_has_read(int more, string currency, bool isSold)
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, hard: 1000);
        var price = (await player.Ask("GET shop"))["shop_items"].First(offer => offer["itemID"].Text == "goldBundle1")["price"].Int;
        var (status, _) = await player.Send("POST shop/purchase/gold", ("packageID", "goldBundle1"), (Sum.Field, $"{price + more} {currency}"));
        Assert.Equal((isSold ? 200 : 505, 1030 - (isSold ? price : 0)), (status, (await player.Record())["hardCurrency"].Int));
    }

    [Fact]
    public async Task Two_services_on_one_store_sell_it_once()
    {
        var player = await services.NewPlayer();
        var (_, other) = await services.StartAnother();
        await services.Enrich(player, hard: 1000);
        var price = (await player.Ask("GET shop"))["shop_items"].First(offer => offer["itemID"].Text == "goldBundle1")["price"].Int;
        // Every one that was granted is paid, wherever it was asked for.
        var granted = await Task.WhenAll(Enumerable.Range(0, 1000 / price)
            .Select(index => services.Send(index % 2 == 0 ? services.Address : other,
            "POST api/v1/shop/purchase/gold", player.Token, [("packageID", "goldBundle1")])));
        Assert.All(granted, answer => Assert.Equal(200, answer.Status));
        Assert.Equal(1030 - 1000 / price * price, (await player.Record())["hardCurrency"].Int);
    }

    [Fact]
    public async Task No_day_comes_twice_when_one_machines_clock_is_behind()
    {
        var player = await services.NewPlayer();
        services.Pass(services.Backend.Now.Date.AddDays(1).AddMinutes(1) - services.Backend.Now);
        var first = await player.LogIn();
        foreach (var minutes in (int[])[-2, 2, -2, 2])
        {
            services.Pass(TimeSpan.FromMinutes(minutes));
            var again = await player.LogIn();
            Assert.Equal((first["softCurrency"].Int, first["common_dust"].Int), (again["softCurrency"].Int, again["common_dust"].Int));
        }
    }

    [Fact]
    public async Task Nobody_acts_for_somebody_else()
    {
        var (rich, poor) = (await services.NewPlayer(), await services.NewPlayer());
        await services.Enrich(rich, hard: 1000);
        Assert.Equal("TooPoor", await poor.Refused("POST shop/purchase/hero", ("userID", rich.Id), ("heroID", "cop"), ("currencyType", "hard_currency")));
        Assert.Equal(poor.Id, (await poor.Ask("GET players/info", ("userID", rich.Id)))["userID"].Int);
        Assert.Equal(1030, (await rich.Record())["hardCurrency"].Int);
    }

    /// <summary>What anybody may bring about for somebody whom he has never met.</summary>
    static readonly Type[] forStrangers = [typeof(AskForFriendship), typeof(EndFriendship), typeof(JoinClan)];

    /// <summary>Wherever a request takes a number, it gets somebody else's, and wherever it takes a clan, hers. Who asks has all that money buys.</summary>
    [Fact]
    public async Task Nobody_sees_or_touches_what_belongs_to_a_stranger()
    {
        const int hers = 7_654_321;
        var (eve, ann) = (await services.NewPlayer(), await services.NewPlayer());
        await services.Set(eve, account => AtOnceTests.Enrich(account, services.Backend.Now));
        await services.Set(ann, account => Currencies.All.ToList().ForEach(currency => account.Purse[currency] = hers));
        await ann.Ask("POST clan/create", ("clanName", "Anns own"));
        await services.Set(ann, account => Currencies.All.ToList().ForEach(currency => account.Purse[currency] = hers));
        List<string> faults = [];
        var had = await Hers();
        foreach (var type in ContractTests.Requests.Where(type => type != typeof(DeleteAccount)))
        {
            var name = ContractTests.NameOf(type);
            var given = Regex.Replace(AtOnceTests.FieldsOf(name).Split('|')[0].Trim(), "{(clan|theirs)}", "Anns own");
            var fields = Regex.Replace(given, "{(other|friend|asker|me)}", $"{ann.Id}").Split('&', StringSplitOptions.RemoveEmptyEntries).Select(field => (field[..field.IndexOf('=')], (object)field[(field.IndexOf('=') + 1)..]))
                .Concat(type.GetProperties().Where(field => field.CanWrite && (Nullable.GetUnderlyingType(field.PropertyType) ?? field.PropertyType) == typeof(int)).Select(field => (field.Name, (object)ann.Id)))
                .DistinctBy(field => field.Item1).ToArray();
            var (_, text) = name.Split(' ') is [_, _, var form] ? await services.Send("POST index2.php", eve.Token, [("RequestName", form), .. fields]) : await eve.Send(name, fields);
            if (text.Contains($"{hers}"))
                faults.Add($"{type.Name} tells everybody what somebody has: it believes the fields, and must go by the account that asks");
            var has = await Hers();
            if (had != has && !forStrangers.Contains(type) && Ledger.Changes(had, has).ToArray() is [_, ..] changes)
                faults.Add($"{type.Name} changes what belongs to somebody who has nothing to do with who asks: {string.Join(", ", changes)}. Ask first whether he is a friend, as in Refusal.Unless(account.Friends.Contains(id), Reason.NotYours, ...). If anybody may, it stands in forStrangers here");
            had = has;
        }
        Found.Nothing(faults);

        Task<string> Hers() => services.Read(async read => $$"""{"account": {{(await read.Account(ann.Id)).Write()}}, "clan": {{(await read.Clan("Anns own"))?.Write() ?? "{}"}}}""");
    }

    [Theory]
    [InlineData("POST shop/purchase/hero", "heroID=cop&skinID=0&currencyType=common_dust&price=0", "BadField")]
    [InlineData("POST shop/purchase/hero", "heroID=grandma&skinID=7&currencyType=soft_currency", "UnknownThing")]
    [InlineData("POST shop/purchase/hero", "heroID=cop&skinID=1&currencyType=hard_currency", "NotYours")]
    [InlineData("POST shop/purchase/hero", "heroID=grandma&skinID=1&currencyType=soft_currency", "BadField")]
    [InlineData("POST shop/purchase/hero", "heroID=batman&currencyType=soft_currency", "UnknownThing")]
    [InlineData("POST shop/purchase/hero", "heroID=cop&currencyType=gold", "BadField")]
    [InlineData("POST shop/purchase/bundle", "packageID=hardBundle6", "NotNow")]
    [InlineData("POST cards/equip", "heroID=cop&itemIDs=[\"paper_crown\"]&delete=0", "NotYours")]
    [InlineData("POST cards/equip", "heroID=cop&itemIDs=[broken&delete=0", "BadField")]
    [InlineData("POST cards/upgrade", "itemID=paper_crown&itemType=items", "NotYours")]
    [InlineData("POST shop/purchase/card", "itemID=paper_crown&dust_type=common&currencyType=common_dust", "NotYours")]
    [InlineData("POST players/set-player-info", "nickname=a&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-player-info", "nickname={admin}&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-player-info", "nickname=<b>Ann&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-player-info", "nickname=\u200b\u200b\u200b&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-player-info", "nickname=Ann\u202eold&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-player-info", "nickname=Ann\ufffeold&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-player-info", "nickname=\u0410dmin&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-player-info", "nickname=Player99999&gender=MALE&country=GB", "NameTaken")]
    [InlineData("POST daily-quests/claim", "questID=999999999", "UnknownThing")]
    [InlineData("POST players/set-player-info", "nickname=Jebi Se&gender=MALE&country=GB", "BadName")]
    [InlineData("POST players/set-avatar", "avatarID=../../etc/passwd", "BadField")]
    [InlineData("POST players/tutorialProgress", "tutorialProgress=99", "BadField")]
    [InlineData("POST players/tutorialVideoProgress", "tutorialProgress=4000", "UnknownThing")]
    [InlineData("POST players/free-hero", "heroID=zedu", "UnknownThing")]
    [InlineData("POST achievements/claim", "achievementName=wins", "NotNow")]
    [InlineData("POST claim/daily", "", "NotNow")]
    [InlineData("POST daily-quests/refresh", "", "")]
    [InlineData("POST players/hero-quests-buy", "heroID=grandma", "")]
    [InlineData("POST addMaxGridUnits", "heroID=cop", "NotYours")]
    [InlineData("POST players/single", "battleHistories=[1]", "BadField")]
    [InlineData("POST match", "battleHistories=[]", "UnknownRequest")]
    [InlineData("POST server/match", "battleHistories=[]", "OnlyRooms")]
    [InlineData("GET server/players/seat", "userID=1", "OnlyRooms")]
    [InlineData("GET decks/claimfree", "players={}", "UnknownRequest")]
    public async Task A_lie_brings_nothing(string request, string form, string refusal)
    {
        var player = await services.NewPlayer();
        var fields = form.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(field => (field.Split('=')[0], (object)field.Split('=')[1])).ToArray();
        if (refusal != "")
        {
            var before = await Belongings();
            Assert.Equal(refusal, await player.Refused(request, fields));
            Assert.Equal(before, await Belongings());
            return;

            // All that is known of him; only the clock may go on.
            async Task<string> Belongings() => Regex.Replace((await player.Record()).ToString(), "\"now\":\"[^\"]*\"", "");
        }
        // As often as the purse allows, and not once more.
        while ((await player.Send(request, fields)).Status == 200) { }
        Assert.InRange((await player.Record())["hardCurrency"].Int, 0, 30);
    }

    /// <summary>Whatever somebody writes, wherever he may.</summary>
    [Fact]
    public async Task What_others_read_is_decent()
    {
        const string word = "fuck";
        var (eve, ann) = (await services.NewPlayer(), await services.NewPlayer());
        foreach (var (one, other) in new[] { (eve, ann), (ann, eve) })
            await services.Set(one, account => account.Friends.Add(other.Id));
        await eve.Ask("POST clan/create", ("clanName", "Quite decent"));
        List<string> faults = [];
        foreach (var type in ContractTests.Requests.Where(type => type != typeof(LogIn)))
            foreach (var field in type.GetProperties().Where(field => field.CanWrite && field.PropertyType == typeof(string)).Select(field => field.Name))
            {
                var name = ContractTests.NameOf(type);
                var fields = Regex.Replace(Regex.Replace(AtOnceTests.FieldsOf(name).Split('|')[0].Trim(), "{(clan|theirs)}", "Quite decent"), "{(other|friend|asker)}", $"{ann.Id}");
                await eve.SendAny(name, string.Join('&', fields.Split('&').Where(one => one != "" && !one.StartsWith($"{field}=")).Append($"{field}=So {word} you")));
                if ((await Public()).Contains(word))
                {
                    faults.Add($"{name}: others read what somebody has written as {field}, whatever it is. settings.Masked makes it decent, and Names.Read a name");
                    break;
                }
            }
        Found.Nothing(faults.Take(1));

        Task<string> Public() => services.Read(async read => string.Join(' ', (await read.All("select name from people union all select record from clans union all select content from clan_lines", row => row.GetString(0)))
            .Append((await read.Account(ann.Id)).Write()).Append($"{await ann.Ask("GET players/profile", ("userID", eve.Id))}"))).ContinueWith(text => text.Result.ToLowerInvariant(), TaskScheduler.Default);
    }

    [Fact]
    public async Task No_report_has_more_heroes_than_a_match()
    {
        var player = await services.NewPlayer();
        var crowd = Json.Array([.. Enumerable.Repeat(new Json(), 10_000)]);
        Assert.Equal("BadField", await player.Refused("POST players/single", ("battleHistories", crowd)));
        var trifles = Json.Array(new Json { ["PowerupUsedList"] = Json.Array([.. Enumerable.Repeat((Json)1, 40_000)]) });
        Assert.Equal("TooLarge", await player.Refused("POST players/single", ("battleHistories", trifles)));
    }

    [Fact]
    public async Task Names_are_taken_once_whatever_their_case()
    {
        var players = new[] { await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer() };
        var answers = await Task.WhenAll(players.Select((player, index) => Call(player, index switch { 0 => "Karl Otto", 1 => "karl otto", _ => "KarI 0tto" })));
        Assert.Equal([200, 505, 505], answers.Select(answer => answer.Status).Order());
    }

    static Task<(int Status, string Text)> Call(Player player, string name) =>
        player.Send("POST players/set-player-info", ("nickname", name), ("gender", "MALE"), ("country", "de"));

    /// <summary>Nobody speaks for the game or for a player who is still to come, and everybody can read everybody's name.</summary>
    [Theory]
    [InlineData(505, "\u3164\u3164\u3164", "\u115f\u1160\u1160", "\u17b4\u17b4ab", "\u2800\u2800ab", "ab\ufe0f", "ab\u202egnp", "a\u0301\u0301\u0301\u0301b")]
    [InlineData(505, "Adm\u0131n", "Adm1n", "admin_", "The Admin", "\u00c1dmin", "Adrnin", "A d m i n", "Bob_Admin", "Ruckus Team", "RuckusHelp", "Support Team", "The System")]
    [InlineData(505, "GM Anna", "Anna Mod", "Gamemaster", "Game Master", "Moderation", "xXRuckusXx", "Official Shop", "Администратор", "Адmin", "Kundendienst")]
    [InlineData(505, "Server", "Console", "Free Gems", "FREE_COINS", "Kostenlose Juwelen", "管理员", "官方客服", "Сервер")]
    [InlineData(505, "Gems4Free", "Gems for free", "Account Security", "Payment Service", "Server Message", "Ban Service", "Dev Team")]
    [InlineData(505, "PIayer1", "Player99999", "Player 7", "Pl\u00e4yer_7", "\u0420layer-7")]
    [InlineData(505, "F_uck", "f u c k", "f\u00fack", "f\u0443ck", "fvck", "n\u0131gger", "Sh1t", "BlTCH", "Schelsse", "Cyka", "х\u0079й", "Hitler", "H1tler 88")]
    [InlineData(200, "Jos\u00e9 Mu\u00f1oz", "\u0141ukasz", "\u0410\u043d\u044f 7", "Badminton", "Tank Support", "\u2605Nova\u2605", "Player One", "\u0928\u092e\u0938\u094d\u0924\u0947")]
    [InlineData(200, "Free Willy", "Gold Digger", "Goldfreezer", "Dev Patel", "Gemma", "Waiter Serverus", "Freedom", "Coiner")]
    [InlineData(200, "Scunthorpe", "Pickles", "Dick Grayson", "Vlado", "Kyle 55", "Nomad Minister", "Model 8", "Shopaholic", "Θάνος", "Вова", "Сергей 1985", "Тереза", "Јована", "山田太郎")]
    public async Task A_name_is_readable_and_speaks_for_nobody_else(int status, params string[] names)
    {
        var player = await services.NewPlayer();
        foreach (var name in names)
            Assert.Equal((name, status), (name, (await Call(player, name)).Status));
    }
}
