using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

public sealed class AccountTests(KeptServices services) : IClassFixture<KeptServices>
{
    [Fact]
    public async Task A_device_finds_its_account_again()
    {
        var player = await services.NewPlayer();
        var first = player.Token;
        var again = await player.LogIn();
        Assert.Equal((player.Id, false), (again["userID"].Int, again["first_login"].Bool));
        Assert.NotEqual(first, player.Token);
        // The older program of the same player isn't thrown out.
        Assert.Equal(200, (await services.Send("GET api/v1/players/info", first)).Status);
        Assert.NotEqual(player.Id, (await services.NewPlayer()).Id);

        services.Pass(TimeSpan.FromDays(29));
        await player.Ask("GET players/info");
        services.Pass(TimeSpan.FromDays(29));
        await player.Ask("GET players/info");
        Assert.Equal(401, (await services.Send("GET api/v1/players/info", first)).Status);
    }

    /// <summary>Each leaves something in the store, and accounts cost nothing.</summary>
    [Fact]
    public async Task Only_the_newest_log_ins_of_an_account_are_good()
    {
        var player = await services.NewPlayer();
        List<string> tokens = [player.Token];
        for (var i = 0; i < 11; i++)
        {
            services.Pass(TimeSpan.FromSeconds(1));
            await player.LogIn();
            tokens.Add(player.Token);
        }
        var answers = await Task.WhenAll(tokens.Select(token => services.Send("GET api/v1/players/info", token)));
        Assert.Equal([401, 401, .. Enumerable.Repeat(200, 10)], answers.Select(answer => answer.Status));
    }

    [Fact]
    public async Task An_account_that_never_came_to_anything_is_emptied_and_begins_anew_when_its_device_comes_again()
    {
        var secret = Guid.NewGuid().ToString("N");
        var (idle, packed, named, asked, regular) = (new Player(services, secret), await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer());
        await idle.LogIn();
        await packed.Ask("POST decks/claimfree", ("freedeck", 1), ("userID", 0));
        await named.Ask("POST players/set-player-info", ("nickname", "Idle Ida"), ("gender", "MALE"), ("country", "de"));
        await packed.Ask("POST friends/request", ("fromUserID", 0), ("playerName", ""), ("toUserID", asked.Id));
        for (var day = 0; day < 16; day++)
        {
            services.Pass(TimeSpan.FromDays(1));
            await regular.Ask("GET players/info");
            await services.Backend.Tidy();
            if (day == 12)
                Assert.Equal(4, await Kept());
        }
        Assert.Equal(3, await Kept());
        Assert.Equal(401, (await idle.Send("GET players/info")).Status);
        var id = idle.Id;
        var again = (await services.Send("POST api/v1/loginzqk", "", ("id", secret), ("deviceID", secret), ("type", "device"), ("version", "new"), ("known", 1))).Text;
        Assert.Equal((id, true, 300), (Json.Parse(again)["player_data"]["userID"].Int, Json.Parse(again)["player_data"]["first_login"].Bool, Json.Parse(again)["player_data"]["softCurrency"].Int));

        async Task<int> Kept()
        {
            await using var store = await Store.Open(services.Place);
            return await store.Read(read => read.First($"select count(*) from people where account in ({idle.Id}, {packed.Id}, {named.Id}, {asked.Id})", row => row.GetInt32(0)));
        }
    }

    [Fact]
    public async Task Of_somebody_who_has_looked_in_once_few_words_are_kept()
    {
        var (eve, regular) = (await services.NewPlayer(), await services.NewPlayer());
        await eve.Ask("POST clan/create", ("clanName", $"Eves {eve.Id}"));
        await services.Backend.SayInClan(eve.Id, "many words");
        for (var i = 0; i < 5; i++)
            await eve.Ask("POST players/tutorialProgress", ("deal", $"{i}"), ("tutorialProgress", 1));
        var before = await Kept();
        for (var day = 0; day < 5; day++)
        {
            services.Pass(TimeSpan.FromDays(1));
            await regular.Ask("GET players/info");
            await services.Backend.Tidy();
        }
        var after = await Kept();
        Assert.Equal((1, 0), (before.Lines, after.Lines));
        Assert.InRange(after.Record, 1, before.Record - 500);

        async Task<(int Record, int Lines)> Kept()
        {
            await using var store = await Store.Open(services.Place);
            return await store.Read(async read => (await read.First($"select length(record) from accounts where id = {eve.Id}", row => row.GetInt32(0)),
                await read.First($"select count(*) from clan_lines where account = {eve.Id}", row => row.GetInt32(0))));
        }
    }

    [Fact]
    public async Task Who_fills_clans_with_words_drives_out_his_own()
    {
        var crowd = await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => services.NewPlayer("203.0.113.30")));
        var ann = await services.NewPlayer("203.0.113.31");
        foreach (var player in crowd.Prepend(ann))
        {
            await player.Ask("POST clan/create", ("clanName", $"Words {player.Id}"));
            for (var i = 0; i < 10; i++)
                await services.Backend.SayInClan(player.Id, $"line {i}");
        }
        await using var store = await Store.Open(services.Place);
        await store.Change(change => change.Thin("clan_lines", 25));
        Assert.Equal(10, await Lines(ann));
        Assert.InRange(await Lines(crowd), 1, 15);

        Task<int> Lines(params Player[] of) => store.Read(read =>
            read.First($"select count(*) from clan_lines where account in ({string.Join(',', of.Select(player => player.Id))})", row => row.GetInt32(0)));
    }

    [Fact]
    public async Task However_many_wait_from_one_address_others_come_after_its_next_one()
    {
        var (row, order, begin) = (new FairQueue(1), new List<string>(), new TaskCompletionSource());
        string[] comers = ["crowd", "crowd", "crowd", "crowd", "ann", "bob", "crowd"];
        var all = comers.Select(who => row.Run(who, async () =>
        {
            order.Add(who);
            await begin.Task;
            return who;
        })).ToArray();
        begin.SetResult();
        await Task.WhenAll(all);
        Assert.Equal(["crowd", "crowd", "ann", "bob", "crowd", "crowd", "crowd"], order);
    }

    [Fact]
    public async Task However_many_log_in_at_once_over_one_address_others_come_in_between()
    {
        const int devices = 20, times = 25;
        var crowd = await Task.WhenAll(Enumerable.Range(0, devices).Select(_ => services.NewPlayer("203.0.113.20")));
        var ann = await services.NewPlayer("203.0.113.21");
        var all = Enumerable.Range(0, times).SelectMany(_ => crowd).Select(player => player.LogIn()).ToArray();
        await Task.WhenAny(all);
        await ann.LogIn();
        Assert.InRange(all.Count(one => one.IsCompleted), 1, all.Length - 1);
        for (; !Array.TrueForAll(all, one => one.IsCompleted); services.Pass(TimeSpan.FromSeconds(1))) // what an address gets in a second may be given out
            await Task.Delay(10);
        await Task.WhenAll(all);
    }

    [Fact]
    public async Task Many_log_ins_of_a_new_device_at_once_make_one_account()
    {
        var secret = Guid.NewGuid().ToString("N");
        var players = Enumerable.Range(0, 8).Select(_ => new Player(services, secret)).ToList();
        var records = await Task.WhenAll(players.Select(player => player.LogIn()));
        Assert.Single(records.DistinctBy(record => record["userID"].Int));
        Assert.Single(records, record => record["first_login"].Bool);
    }

    [Fact]
    public async Task What_was_won_is_told_until_its_page_has_been_seen()
    {
        var player = new Player(services, Guid.NewGuid().ToString("N"));
        var record = await player.LogIn();
        // The hub adds the day's reward itself, so the purse stands as before it.
        Assert.Equal((true, 300, 1), (record["show_rewards_panel"].Bool, record["softCurrency"].Int, record["retention_days"].Int));
        Assert.Equal(400, (await player.Record())["softCurrency"].Int);
        Assert.True((await player.Ask("GET players/info"))["show_rewards_panel"].Bool);
        await player.See(News.Reward);
        record = await player.Ask("GET players/info");
        Assert.Equal((false, 400), (record["show_rewards_panel"].Bool, record["softCurrency"].Int));

        services.Pass(TimeSpan.FromDays(1));
        record = await player.Ask("GET players/info");
        Assert.Equal((true, 2, 120), (record["show_rewards_panel"].Bool, record["retention_days"].Int, record["common_dust"].Int));
    }

    /// <summary>In the second week he has a booster, and has come further.</summary>
    [Fact]
    public async Task A_day_brings_the_reward_that_its_page_has_promised()
    {
        var player = await services.NewPlayer();
        for (var day = 2; day <= 15; day++)
        {
            if (day == 8)
                await services.Set(player, account => (account.BoosterUntil, account.League) = (services.Backend.Now.AddDays(20), 3));
            var page = (await player.LogIn())["rewardsList"];
            var (next, before) = (page["days"][page["currentDay"].Int % 7], await Purse());
            services.Pass(TimeSpan.FromDays(1));
            await player.LogIn();
            if (Currencies.Find(next["type"].Text) is { } currency && await Purse() is var now)
                Assert.True(now[currency] - before[currency] == next["count"].Int, $"Day {day} brings {now[currency] - before[currency]} {currency}, and the day before promised {next["count"].Int}: SevenDays.Pay and SevenDays.Record say what it is");
        }

        async Task<Dictionary<Currency, int>> Purse()
        {
            Dictionary<Currency, int> purse = [];
            await services.Set(player, account => purse = Enum.GetValues<Currency>().ToDictionary(one => one, one => account[one]));
            return purse;
        }
    }

    [Fact]
    public async Task The_booster_is_offered_once_a_week_to_who_has_none()
    {
        var player = await services.NewPlayer();
        var offered = new List<int>();
        for (var day = 2; day <= 30; day++)
        {
            services.Pass(TimeSpan.FromDays(1));
            if ((await player.LogIn())["booster_banner"].Bool)
                offered.Add(day);
            await player.See(News.Booster);
            if (day == 9)
                await services.Set(player, account => account.BoosterUntil = services.Backend.Now.AddDays(10));
        }
        Assert.Equal([8, 19, 26], offered);
    }

    [Fact]
    public async Task Who_rates_or_writes_later_is_asked_again_after_some_victories()
    {
        var player = await services.NewPlayer();
        var asked = new List<int>();
        for (var wins = 0; wins < 50; wins++)
        {
            await services.Set(player, account => account.Deeds["wins"] = wins);
            if (!(await player.Record())["user_rate"].Bool)
                continue;
            asked.Add(wins);
            await player.Ask("POST players/rating/answer", ("answer", asked.Count == 1 ? 3 : 2));
            if (asked.Count > 1)
                await player.Ask("POST players/rating/complain", ("answer", asked.Count == 2 ? 2 : 1), ("star", 0), ("comment", ""));
        }
        Assert.Equal([10, 20, 30], asked);
    }

    [Fact]
    public async Task A_card_is_new_until_it_was_seen()
    {
        var anna = await services.NewPlayer();
        await services.Set(anna, account => account.Cards["hot_pants"] = new() { Copies = 1, IsNew = true });
        await anna.Ask("POST cards/remove-items-flag", ("itemID", "hot_pants"), ("type", "items"));
        Assert.DoesNotContain(await anna.Ask("GET cards"), card => card["itemID"].Text == "hot_pants" && card["new"].Int == 1);
    }

    [Fact]
    public async Task The_tutorials_box_comes_once_and_its_cards_can_be_worn_and_raised()
    {
        var player = await services.NewPlayer();
        var box = await player.Ask("POST players/tutorialProgress", ("tutorialProgress", 1), ("tutorialSkip", "False"));
        Assert.Equal((3, 3), (box["player_rewards"][0]["deck_info"]["cards_won"].Int, box["player_rewards"][0]["deck_info"]["cards_list"].Count));
        Assert.Empty((await player.Ask("POST players/tutorialProgress", ("tutorialProgress", 1)))["player_rewards"]);

        await player.Ask("POST cards/equip", ("heroID", "cop"), ("itemIDs", """["hot_pants","salsa_dip_briar_thorn"]"""), ("delete", 1));
        var risen = await player.Ask("POST cards/upgrade", ("itemID", "hot_pants"), ("itemType", "items"), ("currencyType", "soft_currency"));
        Assert.True(risen["xp"].Int > 0);
        Assert.Equal("hot_pants", Assert.Single(await player.Ask("GET cards"), card => card["level"].Int == 2)["itemID"].Text);
        var worn = await player.Ask("GET cards/get-items-equipped", ("heroID", "cop"));
        Assert.Equal(("cop", 2), (worn[0]["hero_ID"].Text, worn[0]["items"].Count));
        await player.Ask("POST cards/unequip", ("heroID", "cop"), ("itemID", "hot_pants"), ("category", "legs"));
        Assert.Single((await player.Ask("GET cards/get-items-equipped", ("heroID", "cop")))[0]["items"]);
        Assert.Equal("{}", (await player.Ask("GET cards/get-items-equipped", ("heroID", "ninja"))).ToString());
    }

    [Fact]
    public async Task A_video_pays_once_what_its_button_says()
    {
        var player = await services.NewPlayer();
        var before = (await player.Record())[EndVideo.Pays.Currency.InRecord()].Int;
        for (var i = 0; i < 2; i++)
            await player.Ask($"POST {EndVideo.Name}", (nameof(EndVideo.tutorialProgress), 1));
        Assert.Equal(before + EndVideo.Pays.Amount, (await player.Record())[EndVideo.Pays.Currency.InRecord()].Int);
    }

    [Fact]
    public async Task A_building_rises_by_time_or_for_hard_currency()
    {
        var player = await services.NewPlayer();
        Task<(int Status, string Text)> Form(string name, params (string, object)[] fields) =>
            services.Send("POST index2.php", player.Token, [("RequestName", name), ("player_ID", 1), .. fields]);
        Assert.Equal("""[{"result":"success","building_type":"mainBuilding","upgrade_time":"300"}]""", (await Form("upgradeBuildingRequest", ("building_type", "mainBuilding"))).Text);
        Assert.Equal("""[{"result":"busy"}]""", (await Form("upgradeBuildingRequest", ("building_type", "bankBuilding"))).Text);
        Assert.Equal("upgrade_not_finished_yet", (await Form("finishBuildingUpgrade", ("type", "mainBuilding"), ("level", 1))).Text);
        services.Pass(TimeSpan.FromSeconds(298));
        Assert.Contains("\"current_level\":\"1\"", (await Form("finishBuildingUpgrade", ("type", "mainBuilding"), ("level", 1))).Text);

        await Form("upgradeBuildingRequest", ("building_type", "bankBuilding"));
        Assert.Contains("!#%type%^%mainBuilding%&%level%^1$@", (await Form("finishNowBuildingUpgrade", ("type", "bankBuilding"))).Text);
        var record = await player.Record();
        Assert.Equal((30 - 5, 400 - 100), (record["hardCurrency"].Int, record["softCurrency"].Int));
        Assert.Equal([1, 1], record["city"].Where(building => building["type"].Text is "mainBuilding" or "bankBuilding")
            .Select(building => building["current_level"].Int));
        await services.Enrich(player, soft: 1000, hard: 1000);
        await Form("upgradeBuildingRequest", ("building_type", "bankBuilding"));
        await Form("finishNowBuildingUpgrade", ("type", "bankBuilding"));
        Assert.Equal("underdeveloped_buildings", (await Form("upgradeBuildingRequest", ("building_type", "bankBuilding"))).Text);
    }

    [Fact]
    public async Task Who_writes_letters_without_end_takes_no_place_from_others()
    {
        var (anna, flood) = (await services.NewPlayer("198.51.100.1"), await services.NewPlayer("203.0.113.7"));
        Task Write(Player player, string text) => player.Ask("POST players/rating/complain", ("answer", 1), ("star", 2), ("comment", text));
        await Write(anna, "The gate squeaks.");
        await using (var store = await Store.Open(services.Place))
            await store.Change(change => change.Run("""
                with recursive numbers (n) as (select 1 union all select n + 1 from numbers where n < 4000)
                insert into letters (account, kind, written, content) select @flood, 'complaint', 0, 'Old' from numbers
                """, ("flood", flood.Id)));
        await Write(flood, "The newest");
        await anna.Ask("POST players/rating/complain", ("answer", 2), ("star", 0), ("comment", "")); // closed without a word
        var letters = await services.Read(Backend.Letters);
        Assert.Equal(3000, letters.Count);
        Assert.Contains(letters, letter => letter.Player == anna.Id);
        Assert.Equal("2: The newest", letters[^1].Text);
    }
}
