using Ruckus.Engine;

namespace Ruckus.Tests.Services;

public sealed class EventTests(LocalServices services) : IClassFixture<LocalServices>
{
    const int casual = 0, cup = (int)GameModeType.tournament;

    /// <summary>A match that the room reports: the first one wins.</summary>
    async Task Play(Player winner, Player loser, string hero = "grandma", int mode = casual, int kills = 5, LocalServices? at = null)
    {
        Json Entry(Player player, string team, string status) => new()
        {
            ["playerID"] = player.Id, ["team"] = team, ["status"] = status, ["hero"] = hero, ["kills"] = kills, ["is_tournament"] = "1",
        };
        var seats = Json.Array(new Json { ["player"] = winner.Id }, new Json { ["player"] = loser.Id });
        var town = at ?? services;
        var token = await town.Backend.KeepMatch(new()
        {
            ["instance"] = Guid.NewGuid().ToString("N"), ["key"] = "key", ["mode"] = mode, ["seats"] = seats
        });
        var (status, text) = await town.Send("POST api/v1/server/match", token,
            ("battleHistories", Json.Array(Entry(winner, "TeamA", "win"), Entry(loser, "TeamB", "lose"))));
        Assert.True(status == 200, text);
    }

    void GoTo(DateTime moment) => services.Pass(moment - services.Backend.Now);

    /// <summary>The owner's plan has one event for all days, victories bring nothing more, and his quests all need a match.</summary>
    sealed class OtherDays : LocalServices
    {
        protected override string Read(string file)
        {
            var document = Json.Parse(base.Read(file));
            if (file != "economy.json")
                return $"{document}";
            document["events"]["weeks"] = Json.Array(Json.Array(2, 2, 2, 2, 2, 2, 2));
            document["events"]["victory_track"] = Json.Array();
            document["daily_quests"]["others"] = Json.Array([.. document["daily_quests"]["others"].Where(quest => quest["name"].Text.StartsWith("quest_kill"))]);
            return $"{document}";
        }
    }

    [Fact]
    public async Task Players_log_in_and_are_paid_whatever_the_days_bring()
    {
        var town = new OtherDays();
        await town.InitializeAsync();
        town.Pass(new DateTime(2024, 1, 1, 12, 0, 0) - town.Backend.Now); // where the calendar begins
        var (anna, ben) = (await town.NewPlayer(), await town.NewPlayer());
        var record = await anna.Record();
        Assert.Equal([2], record["events"]["eventsList"].Select(one => one["eventID"].Int));
        Assert.Equal(3, record["dailyQuests"]["Quests"].Count);
        await Play(anna, ben, at: town);
        await town.DisposeAsync();
    }

    /// <summary>The owner's own plan.</summary>
    sealed class OtherWeek(params int[] week) : LocalServices
    {
        public int[] Week { get; } = week;

        protected override string Read(string file)
        {
            var document = Json.Parse(base.Read(file));
            if (file == "economy.json")
                document["events"]["weeks"] = Json.Array(Json.Array([.. Week.Select(id => (Json)id)]));
            return $"{document}";
        }
    }

    [Fact]
    public async Task A_place_is_paid_by_the_event_in_which_it_was_won()
    {
        var town = new OtherWeek(2, 2, 2, 2, 2, 2, TownEvent.Victories);
        await town.InitializeAsync();
        var (anna, ben) = (await town.NewPlayer(), await town.NewPlayer());
        town.Pass(TimeSpan.FromDays(6)); // Sunday noon
        await Play(anna, ben, at: town);
        town.Pass(TimeSpan.FromDays(1));
        town.Week[^1] = TownEvent.Tournament; // the owner gives the Sundays to it
        var (_, other) = await town.StartAnother();
        var notices = await town.Send(other, "POST index2.php", anna.Token, [("RequestName", "getMyNotifications")]);
        Assert.Matches("eventbanner_6_title.*\"place\":\"1\",\"prize\":\"softCurrency [0-9]+ ", notices.Text);
        await town.DisposeAsync();
    }

    /// <summary>What an automatic battle holds, too: it has no camps, coins or towers.</summary>
    static readonly string[] ofBattles = ["kills", "deaths", "assist", "minionKills", "damageDone", "damageRecieved", "healed", "disabled", "plantsPlanted", "rescues", "boughtElixirItem", "spentElixir"];

    /// <summary>On each day that pays, many win the same match, and each of them has done more of one thing that a report counts.</summary>
    [Fact]
    public async Task A_day_pays_for_what_its_line_says()
    {
        List<string> wrong = [];
        var days = TownDays.All.Where(day => day.Pays is not null).ToList();
        var town = new OtherWeek([.. days.Select(day => day.Id)]);
        await town.InitializeAsync();
        var same = new Json { ["is_leaver"] = "False", ["hero"] = "grandma", ["team"] = "TeamA", ["status"] = "win", ["battleEndTime"] = "2026-01-01 10:09:00" };
        var counts = typeof(ReportEntry).GetProperties().Where(one => one.CanWrite && one.Name != nameof(ReportEntry.playerID) && !same.Has(one.Name)).ToList();
        var players = await Task.WhenAll(counts.Select(_ => town.NewPlayer()).Append(town.NewPlayer()).Append(town.NewPlayer()));
        var fighter = await town.NewPlayer();
        foreach (var _ in days)
        {
            var token = await town.Backend.KeepMatch(new()
            {
                ["instance"] = Guid.NewGuid().ToString("N"), ["key"] = "key", ["mode"] = (int)GameModeType.competitive,
                ["seats"] = Json.Array([.. players.Select(player => new Json { ["player"] = player.Id })]),
            });
            var (status, text) = await town.Send("POST api/v1/server/match", token, ("battleHistories", Json.Array([.. players.Select(Entry)])));
            Assert.True(status == 200, text);
            var events = Json.Parse(text)["player_rewards"].Select(answer => answer["eventRewards"]).ToList();
            var paid = events.ConvertAll(one => one["rewardList"].Sum(reward => reward["currencyAmount"].Int));
            var (day, usual, loser) = (TownDays.Find(events[^2]["eventID"].Int)!, paid[^2], paid[^1]);
            var deeds = counts.Where((_, place) => paid[place] != usual).Select(one => one.Name).ToList();
            var word = $"{day.Pays!.For}";
            var meant = counts.Select(one => one.Name).Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase)).ToList();
            if (meant.Where(name => name.StartsWith(word, StringComparison.OrdinalIgnoreCase)).ToList() is [_, ..] nearest)
                meant = nearest; // "kills", and not "minionKills"
            var isRight = day.Pays.For switch
            {
                PaidFor.Match => deeds.Count == 0 && usual > 0 && loser == usual,
                PaidFor.Victory => deeds.Count == 0 && usual > 0 && loser == 0,
                _ => deeds.Count > 0 && (meant.Count == 0 || deeds.Intersect(meant).Any()),
            };
            if (!isRight)
                wrong.Add($"""
                    The day "{day.Name}" pays for PaidFor.{word}, and what it brings {(deeds.Count > 0 ? $"grows with {string.Join(", ", deeds)} of the report" : $"is the same whatever he has done: {usual} for who wins, {loser} for who loses")}.
                    Rewards.Events in src/Services says what is counted for each PaidFor{(meant.Count > 0 ? $"; the report has {string.Join(", ", meant)}" : "")}.
                    """);
            await fighter.Ask("GET matching");
            town.Pass(TimeSpan.FromMinutes(10));
            var battle = new Json { ["playerID"] = $"{fighter.Id}", ["status"] = "win" };
            foreach (var deed in ofBattles)
                battle[deed] = "1";
            if (day.Counts == DayCounts.Everything && (await fighter.Ask("POST players/single", ("battleHistories", Json.Array(battle))))["player_rewards"][0]["eventRewards"]["rewardList"].Count == 0)
                wrong.Add($"The day \"{day.Name}\" counts for Everything, so the town sends players to automatic battles too, and who wins one gets nothing for it: what it pays for doesn't happen there. DayCounts.Arena leaves them out");
            town.Pass(TimeSpan.FromDays(1));
        }
        await town.DisposeAsync();
        Found.Nothing(wrong);

        Json Entry(Player player, int place)
        {
            var entry = Json.Parse($"{same}");
            entry["playerID"] = player.Id;
            if (place == players.Length - 1)
                (entry["team"], entry["status"]) = ("TeamB", "lose");
            foreach (var (index, count) in counts.Index())
                entry[count.Name] = (index == place ? "1000" : "1") is var number && count.PropertyType == typeof(Json) ? Json.Array(new Json { ["any"] = number }) : number;
            return entry;
        }
    }

    [Fact]
    public async Task Victories_of_the_open_hours_bring_a_place_that_is_paid_once_whenever_he_comes()
    {
        var today = services.Backend.Now.Date;
        var sunday = today.AddDays(7 - (int)today.DayOfWeek);
        if ((sunday - new DateTime(2024, 1, 1)).Days / 7 % 4 == 3)
            sunday = sunday.AddDays(7); // every fourth week belongs to the tournament
        var (anna, ben, cora) = (await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer());
        GoTo(sunday.AddHours(11));
        var told = (await anna.Record())["events"]["eventsList"][0];
        Assert.Equal((6, $"{sunday:yyyy-MM-dd} 12:00:00", $"{sunday:yyyy-MM-dd} 22:00:00"),
            (told["eventID"].Int, told["start_date"].Text, told["end_date"].Text));
        var next = (await anna.Record())["events"]["later"].Last(); // for whoever looks on as it ends
        Assert.Equal((6, true), (next["eventID"].Int, string.CompareOrdinal(next["start_date"].Text, told["end_date"].Text) > 0));
        await Play(anna, cora); // too early
        GoTo(sunday.AddHours(13));
        foreach (var (winner, loser) in new[] { (ben, anna), (anna, ben), (ben, anna) })
            await Play(winner, loser);
        var board = await cora.Ask("GET sunday_smash/leaderboard");
        Assert.Equal([(ben.Id, 2, 10), (anna.Id, 1, 5)], board["players"].Select(row => (row["userID"].Int, row["victories"].Int, row["reward_count"].Int)));
        Assert.Equal((0, 0), (board["player"][0]["position"].Int, board["player"][0]["victories"].Int));
        Assert.Equal(2, (await anna.Ask("GET sunday_smash/leaderboard"))["player"][0]["position"].Int);

        GoTo(sunday.AddHours(22));
        await services.Backend.SettleEvents(); // a match may still be under way to the store
        var before = (await ben.Record())["hardCurrency"].Int;
        services.Pass(TimeSpan.FromMinutes(2));
        await Task.WhenAll(services.Backend.SettleEvents(), services.Backend.SettleEvents());
        await Play(anna, ben); // too late
        Assert.Equal(before + 10, (await ben.Record())["hardCurrency"].Int);
        Assert.Equal("eventbanner_6_title", (await ben.Ask("GET notifications"))[0]["title"].Text);
        await cora.Send("POST players/delete");
        Assert.Equal(ben.Id, (await anna.Ask("GET sunday_smash/leaderboard"))["players"][0]["userID"].Int);

        // Services that start later know the places too, and pay who comes after weeks.
        var (_, other) = await services.StartAnother();
        services.Pass(TimeSpan.FromDays(20));
        for (var times = 0; times < 2; times++)
        {
            Assert.Equal(200, (await services.Send(other, "GET api/v1/players/info", anna.Token, [])).Status);
            Assert.Single(await anna.Ask("GET notifications"), notice => notice["title"].Text == "eventbanner_6_title");
        }
    }

    /// <summary>Only the player's own program has seen it.</summary>
    [Fact]
    public async Task No_automatic_battle_counts_for_the_tournament()
    {
        var anna = await services.NewPlayer();
        await services.Enrich(anna, hard: 1000);
        while (services.Backend.Now.DayOfWeek != DayOfWeek.Monday || (services.Backend.Now.Date - new DateTime(2024, 1, 1)).Days / 7 % 4 != 3)
            services.Pass(TimeSpan.FromDays(1));
        GoTo(services.Backend.Now.Date.AddHours(1));
        await anna.LogIn();
        await anna.Ask("POST event/tournament/buy/hero", ("heroID", "grandma"));
        await anna.Ask("GET matching");
        services.Pass(TimeSpan.FromMinutes(3));
        await anna.Ask("POST players/single", ("battleHistories",
            Json.Array(new Json { ["playerID"] = $"{anna.Id}", ["status"] = "win", ["hero"] = "grandma", ["is_tournament"] = "1" })));
        Assert.Equal(0, (await anna.Record())["events_tournament"]["tournament_progress"]["quantity"].Int);
        services.Pass(TimeSpan.FromDays(8));
    }

    /// <summary>Nobody stays in the match, so there is no report of it.</summary>
    async Task LeaveAsLast(Player player)
    {
        var instance = Guid.NewGuid().ToString("N");
        await services.Backend.KeepMatch(new()
        {
            ["instance"] = instance, ["key"] = "key", ["mode"] = (int)GameModeType.competitive,
            ["seats"] = Json.Array(new Json { ["player"] = player.Id, ["wasIn"] = true, ["staked"] = "grandma" }),
        });
        await services.Backend.CloseMatch(instance, isLost: true);
    }

    [Fact]
    public async Task A_hero_climbs_his_track_until_he_loses_and_all_that_he_has_reached_is_paid_once()
    {
        var (anna, ben) = (await services.NewPlayer(), await services.NewPlayer());
        await services.Enrich(anna, hard: 1000);
        Assert.Equal("NotNow", await anna.Refused("POST event/tournament/buy/hero", ("heroID", "grandma")));
        while (services.Backend.Now.DayOfWeek != DayOfWeek.Monday || (services.Backend.Now.Date - new DateTime(2024, 1, 1)).Days / 7 % 4 != 3)
            services.Pass(TimeSpan.FromDays(1));
        await Task.WhenAll(anna.LogIn(), ben.LogIn());

        await anna.Ask("POST event/tournament/buy/hero", ("heroID", "grandma"));
        Assert.Equal("NotNow", await anna.Refused("POST event/tournament/buy/hero", ("heroID", "grandma")));
        await Play(anna, ben);
        await Play(anna, ben, "hipster"); // isn't in it
        await Play(anna, ben, mode: cup); // another contest
        await Play(anna, ben);
        await Play(ben, anna, kills: 0); // she has left at once
        await Play(anna, ben); // he has to be bought off first
        async Task<Json> Hero() => (await anna.Record())["events_tournament"]["hero_progress"].First(hero => hero["name"].Text == "grandma");
        var grandma = await Hero();
        Assert.Equal((2, 1, 1, "[0,2,0,0,0]"), (grandma["progress"]["quantity"].Int, grandma["progress"]["need_to_buy"].Int,
            grandma["progress"]["for_claim"].Int, grandma["rewardStates"].ToString()));
        var soft = (await anna.Record())["softCurrency"].Int;
        Assert.Equal((200, """{"player_rewards":[]}"""), await anna.Send("POST event/tournament/claim/hero", ("heroID", "grandma"), ("rewardID", 1)));
        Assert.Equal("NotNow", await anna.Refused("POST event/tournament/claim/hero", ("heroID", "grandma"), ("rewardID", 2)));
        await anna.Ask("POST event/tournament/buy/defeat", ("heroID", "grandma"));
        Assert.Equal("[1,0,0,0,0]", (await Hero())["rewardStates"].ToString());
        var claimed = await anna.Ask("POST event/tournament/claim", ("rewardID", 1), ("bonusReward", 0), ("deal", "first"));
        Assert.Equal((soft + 50 + 40, 0), (claimed["purse"]["softCurrency"].Int, claimed["player_rewards"].Count));
        Assert.Equal("NotNow", await anna.Refused("POST event/tournament/claim", ("rewardID", 1), ("bonusReward", 1)));
        Assert.Equal(soft + 50 + 40, (await anna.Record())["softCurrency"].Int);
        var board = await anna.Ask("GET leaderboard/events/league");
        Assert.Equal((anna.Id, 2, 1), (board["players"][0]["userID"].Int, board["players"][0]["league_points"].Int, board["player"][0]["position"].Int));

        // Services that have just started know it too.
        var (_, another) = await services.StartAnother();
        var first = Json.Parse((await services.Send(another, "GET api/v1/players/info", anna.Token, [])).Text);
        Assert.Equal(1, first["events_tournament"]["leaderboard_progress"][0]["position"].Int);

        // The rest of what was reached comes by itself: 20 common dust of the hero's track, 40 soft of his own.
        var dust = (await anna.Record())["common_dust"].Int;
        services.Pass(TimeSpan.FromDays(8));
        await services.Backend.SettleEvents();
        var record = await anna.LogIn();
        Assert.Equal((1, 500), (record["events_tournament"]["leaderboard_progress"][0]["position"].Int,
            record["events_tournament"]["leaderboard_rewards"]["player_rewards"][0]["xp_info"]["qty"].Int));
        await anna.See(News.Places);
        Assert.Empty((await anna.LogIn())["events_tournament"]["leaderboard_progress"]);
        services.Pass(TimeSpan.FromDays(21));
        await anna.LogIn();
        Assert.InRange((await anna.Record())["common_dust"].Int, dust + 20, dust + 40);
        await services.Set(anna, account => Assert.Single(account.Notices, notice => notice.Text == "Rewards that you left in the last tournament are paid."));

        await anna.Ask("POST event/tournament/buy/hero", ("heroID", "grandma"));
        await Play(anna, ben);
        await LeaveAsLast(anna);
        Assert.Equal(1, (await Hero())["progress"]["need_to_buy"].Int);

        // At the end of his way a pack waits. Who sends him on another one without having opened it gets it all the same.
        await services.Set(anna, account => account.Tournament.Heroes["grandma"] = new() { Wins = 5, States = new int[5] });
        Assert.NotEmpty((await anna.Ask("POST event/tournament/buy/hero", ("heroID", "grandma")))["player_rewards"][0]["items"]);
    }

    [Fact]
    public async Task A_team_is_paid_once_and_each_reads_how_far_it_came()
    {
        var (anna, ben) = (await services.NewPlayer(), await services.NewPlayer());
        var soft = (await anna.Record())["softCurrency"].Int;
        await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => services.Backend.SettleCup("a cup", 3, [ben.Id, anna.Id])));
        Assert.Equal(soft + 250, (await anna.Record())["softCurrency"].Int);
        Assert.Equal(3, (await services.Backend.Account(anna.Id))!.bracketResult);
        var result = await anna.Ask("GET tournament/get");
        Assert.Equal((250, 3, ben.Id), (result["reward"].Int, result["step"].Int, result["team"][0]["id"].Int));
        Assert.Equal(0, (await services.Backend.Account(anna.Id))!.bracketResult);

        await services.Backend.SettleCup("the next cup", 4, [anna.Id]);
        var won = await anna.Ask("GET tournament/get");
        Assert.Equal((await anna.Record())["softCurrency"].Int, won["purse"]["softCurrency"].Int);
        Assert.NotEmpty(won["items"]);
        Assert.Empty((await anna.Ask("GET tournament/get"))["items"]);

        await services.Backend.KeepCup(new() { ["id"] = "another" });
        Assert.Equal("another", (await services.Backend.OpenCup())!["id"].Text);
        await services.Backend.KeepCup(null);
        Assert.Null(await services.Backend.OpenCup());
    }
}
