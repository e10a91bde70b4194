using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

public sealed class MatchTests(LocalServices services) : IClassFixture<LocalServices>
{
    const int competitive = 1, custom = 4;

    /// <summary>What a report says of a player, and isn't a count.</summary>
    static readonly string[] words = ["playerID", "is_leaver", "hero", "team", "lobbyPower", "status", "is_tournament", "battleEndTime"];

    /// <summary>An entry as rooms and clients write it: all values text.</summary>
    static Json Entry(int player, string team, string status, int kills = 5, bool hasLeft = false) => new()
    {
        ["playerID"] = $"{player}", ["is_leaver"] = $"{hasLeft}", ["hero"] = "grandma", ["team"] = team, ["lobbyPower"] = "shield", ["status"] = status,
        ["kills"] = $"{kills}", ["deaths"] = "1", ["assist"] = "2", ["minionKills"] = "40",
        ["damageDone"] = "1500.5", ["healed"] = "0", ["plantsPlanted"] = "3",
        ["PlantsPlantedList"] = Json.Array(new Json { ["Range"] = "1", ["Heal"] = "2" }), ["PowerupUsedList"] = Json.Array(new Json { ["mines"] = "1" }),
        ["coinsCollected"] = "80", ["towersKilled"] = "1", ["touchdowns"] = "1", ["is_tournament"] = "0", ["battleEndTime"] = "2020-01-01 00:10:00",
    };

    static (string, object)[] Report(params Json[] entries) =>
        [("battleHistories", Json.Array(entries)), ("numberOfPlayers", entries.Length), ("startTime", "2020-01-01 00:00:00"),
            ("endTime", "2030-01-01 00:00:00"), ("matchType", "competitive"), ("sendStatistics", "False")];

    async Task<(string Instance, string Token)> Open(int mode, params Player[] players)
    {
        var instance = Guid.NewGuid().ToString("N");
        var seats = Json.Array([.. players.Select((player, index) =>
            new Json { ["player"] = player.Id, ["team"] = index % 2 + 1, ["watches"] = false, ["wasIn"] = true })]);
        return (instance, await services.Backend.KeepMatch(new()
        {
            ["instance"] = instance, ["key"] = Guid.NewGuid().ToString("N"), ["mode"] = mode, ["seats"] = seats
        }));
    }

    /// <summary>Everybody meets that: the hero of his first matches stands on the road too.</summary>
    [Fact]
    public async Task A_league_whose_hero_he_has_brings_gold_and_says_so()
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => (account.LeaguePoints, account.Hero("fisherman").IsOwned) = (90, true));
        services.Pass(TimeSpan.FromMinutes(10));
        await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "win"), Entry(-1, "TeamB", "lose")));
        Assert.Equal(2, (await player.Record())["league_level"].Int);
        var post = (await services.Send("POST index2.php", player.Token, ("RequestName", "getMyNotifications"))).Text;
        Assert.Contains("\"You had the arena's hero already so it brings gold.\"", post); // a comma in the key would fall away, and the text not be found
    }

    /// <summary>The owner leads nobody by the hand: the chosen hero is the player's before he has played.</summary>
    sealed class WithoutFirstMatches : LocalServices
    {
        protected override string Read(string file)
        {
            var document = Json.Parse(base.Read(file));
            if (file == "config.json")
                document["fake_casual_treshold"] = 0;
            return $"{document}";
        }
    }

    [Fact]
    public async Task Nobody_chooses_two_first_heroes()
    {
        var town = new WithoutFirstMatches();
        await town.InitializeAsync();
        var player = await town.NewPlayer();
        foreach (var hero in (string[])["bo_ban", "thief"]) // until he has taken him he may think better of it
            await player.Ask("POST players/free-hero", ("heroID", hero));
        await player.Ask("POST players/seen", ("news", "FreeHeroIsOwned"), ("heroID", ""));
        Assert.Equal("NotNow", await player.Refused("POST players/free-hero", ("heroID", "bo_ban")));
        Assert.Equal(0, (await player.Record())["tutorial_heroes"]["heroes"].Count);
        await town.DisposeAsync();
    }

    /// <summary>He has skipped the choice, and finds the present among all heroes.</summary>
    [Fact]
    public async Task Who_has_played_before_he_chooses_still_gets_his_first_hero()
    {
        var player = await services.NewPlayer();
        await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "win"), Entry(-1, "TeamB", "lose")));
        await services.Set(player, account => account.Hero("thief").IsOwned = true);
        Assert.Equal(["invalidos", "bo_ban"], (await player.Record())["tutorial_heroes"]["heroes"].Select(hero => hero.Text));
        Assert.Equal("NotNow", await player.Refused("POST players/free-hero", ("heroID", "thief"))); // it would be no present
        await player.Ask("POST players/free-hero", ("heroID", "bo_ban"));
        Assert.Equal("bo_ban", (await player.Record())["fake_hero"].Text);
        Assert.Equal("NotNow", await player.Refused("POST players/free-hero", ("heroID", "invalidos")));
    }

    /// <summary>It goes on while one asks.</summary>
    static string WithoutClock(Json record) => Regex.Replace(record.ToString(), "\"now\":\"[^\"]*\"", "");

    [Fact]
    public async Task The_first_three_matches_lead_into_the_game()
    {
        var player = await services.NewWinner();
        await player.Ask("POST players/free-hero", ("heroID", "thief"));
        for (var game = 1; game <= 3; game++)
        {
            services.Pass(TimeSpan.FromMinutes(10));
            var before = await player.Record();
            var answer = (await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "win"), Entry(-1, "TeamB", "lose"))))["player_rewards"][0];
            var (record, deck) = (await player.Record(), answer["deck_info"]);
            Assert.Equal($"{player.Id} with the crown: {LocalServices.Gold("match")} gold, 30 trophies", LocalServices.Told(answer));
            Assert.Equal("3 cards won, and 3 shown", $"{deck["cards_won"].Int} cards won, and {deck["cards_list"].Count} shown");
            // All of it is credited with the report: the client's own "cards/add" adds nothing.
            var coins = deck["cards_list"].Where(card => card["itemID"].Text == "softCurrency").Sum(card => card["quantity"].Int);
            var touchdown = answer["eventRewards"]["rewardList"].Where(reward => reward["currencyType"].Int == Currency.Soft.Id()).Sum(reward => reward["currencyAmount"].Int);
            Assert.Equal(before["softCurrency"].Int + answer["soft_sum"].Int + coins + touchdown, record["softCurrency"].Int);
            await player.Ask("POST cards/add", ("playerCards", new Json { ["cards"] = deck["cards_list"] }));
            var after = await player.Record();
            Assert.True(WithoutClock(record) == WithoutClock(after), $"A program that tells of the cards again, which the report has brought, changes the account: {string.Join(", ", Ledger.Changes($"{record}", $"{after}"))}");
            Assert.Equal($"{game} matches", $"{record["totalGames"].Int} matches");
        }
        var heroes = (await player.Ask("GET players/heroes"))["heroes"];
        Assert.True(heroes.First(hero => hero["hero_ID"].Text == "thief")["owned"].Bool);
        Assert.Equal(1, (await player.Ask("GET players/profile"))["win_rate"].Double); // a part of 1, no percent
        // Each victory has brought cards of the hero's story, and five of them are a quest.
        var cards = 3 * services.Figure("story/win");
        var story = (await player.Ask("GET cards/level", ("heroName", "grandma"), ("type", "adventure")))["player"][0];
        Assert.Equal((1 + cards / 5, cards % 5, 5), (story["level"].Int, story["quantity"].Int, story["requiredCards"].Int));
        var review = (await services.Send("POST index2.php", player.Token, ("RequestName", "getPlayerReview"), ("player_ID", player.Id))).Text;
        var listed = Regex.Count(review, "%status%\\^%win%");
        Assert.True(listed == 3, $"He has won his first 3 matches, and the last matches on his profile show {listed} of them. Rewards.ListMatch decides which kinds stand there");
        // From now on nobody believes in local victories.
        var practice = (await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "win"))))["player_rewards"][0];
        Assert.Equal((services.Figure("match/a_day/small_soft"), 0, 1), (practice["soft_sum"].Int, practice["league_points"].Int, practice["deck_info"]["cards_list"].Count));
        var left = (await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "unfinished", hasLeft: true))))["player_rewards"][0];
        Assert.Equal((0, 1), (left["soft_sum"].Int, left["deck_info"]["cards_won"].Int));
        // Nor does anybody get rich by telling of many.
        var purse = (await player.Record())["softCurrency"].Int;
        foreach (var hasLeft in Enumerable.Repeat((bool[])[true, false], 20).SelectMany(both => both))
            left = (await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "lose", hasLeft: hasLeft))))["player_rewards"][0];
        Assert.Equal(0, left["deck_info"]["cards_won"].Int);
        Assert.InRange((await player.Record())["softCurrency"].Int - purse, 0, 40);
    }

    /// <summary>What a match brings beside its usual pay is easily added where no limit is asked: whoever lets his program tell of such matches all day would be rich.</summary>
    [Fact]
    public async Task Beyond_the_days_limits_no_match_pays_however_it_was()
    {
        const int rounds = 3, many = 100; // what comes a few times a day has come before the last round
        var player = await services.NewPlayer();
        List<string> endless = [];
        foreach (var kind in (string[])["competitive", "match against bots", "automatic battle"])
        {
            services.Pass(services.Backend.Now.Date.AddDays(1) - services.Backend.Now); // all rounds are of one day
            var had = await Purse(player);
            for (var round = 1; round <= rounds; round++)
                foreach (var (status, minutes, deeds) in from status in (string[])["win", "lose"] from minutes in (int[])[4, 40] from deeds in (int[])[1, 40] select (status, minutes, deeds))
                {
                    await services.Set(player, account => (account.Games, account.Adventure, account.Today.Matches, account.Today.Battles, account.Today.Practice, account.Today.Coins) =
                        (40, new(), many, many, many, many)); // an adventure's steps pay once each
                    var entry = Entry(player.Id, "TeamA", status);
                    foreach (var deed in typeof(ReportEntry).GetProperties().Where(one => one.CanWrite && one.PropertyType == typeof(string)).Select(one => one.Name).Except(words))
                        entry[deed] = $"{deeds}";
                    entry["battleEndTime"] = $"2020-01-01 00:{minutes:00}:00";
                    await Book(player, kind, TimeSpan.FromMinutes(minutes), entry, Entry(-1, "TeamB", status == "win" ? "lose" : "win"));
                    var has = await Purse(player);
                    endless.AddRange(has.Keys.Where(currency => round == rounds && has[currency] > had[currency]).Select(currency =>
                        $"{kind}, \"{status}\" after {minutes} minutes with {deeds} of each deed: {has[currency] - had[currency]} {currency}, though the day's limits are long reached. Whoever finds that out gets it without end: Rewards may add it only where a match pays in full (share == 1)"));
                    had = has;
                }
        }
        Found.Nothing(endless);
    }

    /// <summary>His entry of the answer.</summary>
    /// <param name="kind">A mode of the lobby, or else what only his own program has seen. By what he has played before the services know what it was.</param>
    async Task<Json> Book(Player player, string kind, TimeSpan length, params Json[] entries)
    {
        if (kind == "automatic battle")
            await player.Ask("GET matching");
        services.Pass(length);
        var answer = Enum.TryParse<GameModeType>(kind, out var mode)
            ? Json.Parse((await services.Send("POST api/v1/server/match", (await Open((int)mode, player)).Token, Report(entries))).Text)
            : await player.Ask("POST players/single", Report(entries));
        return answer["player_rewards"][0];
    }

    /// <summary>Two play the same matches of a day, and one of them has a booster.</summary>
    [Fact]
    public async Task What_a_result_calls_the_boosters_is_what_it_has_brought()
    {
        foreach (var kind in (string[])["competitive", "casual", "first match", "match against bots", "automatic battle"])
        {
            Player[] both = [await services.NewPlayer(), await services.NewPlayer()];
            await services.Set(both[1], account => account.BoosterUntil = services.Backend.Now.AddDays(1));
            foreach (var (game, status) in new[] { "win", "lose", "lose", "lose" }.Index()) // three in a row may be something of their own
            {
                services.Pass(TimeSpan.FromMinutes(10));
                var (without, with) = (await Play(both[0], kind, status, game), await Play(both[1], kind, status, game));
                var told = with.Answer["booster"];
                Told("gold", told["soft_booster"].Int, with.Gold - without.Gold);
                Told("cards", told["card_booster"].Int, with.Answer["deck_info"]["cards_won"].Int - without.Answer["deck_info"]["cards_won"].Int);
                Told("kept points", told["trophy_shield"].Bool ? -with.Answer["league_points"].Int : 0, with.Points - without.Points);

                void Told(string what, int told, int brought) => Assert.True(told == brought,
                    $"After match {game + 1} of the day, {kind}, \"{status}\", a player reads that his booster has brought {told} {what}. Another one without a booster has {brought} less: Rewards.Book calls something the booster's that it isn't, or the other way round");
            }
        }

        async Task<(Json Answer, int Gold, int Points)> Play(Player player, string kind, string status, int game)
        {
            var (gold, points) = (0, 0);
            await services.Set(player, account =>
            {
                account.Draw = null; // chance picks cards, and some are gold
                (account.Games, account.League, account.LeaguePoints) = (kind == "first match" ? game % 3 : 40, 1, 50);
                gold = account[Currency.Soft];
            });
            var answer = await Book(player, kind, TimeSpan.Zero, Entry(player.Id, "TeamA", status), Entry(-1, "TeamB", status == "win" ? "lose" : "win"));
            await services.Set(player, account => (gold, points) = (account[Currency.Soft] - gold, account.LeaguePoints));
            return (answer, gold - answer["deck_info"]["cards_list"].Where(card => card["itemID"].Text == Currency.Soft.OnCards()).Sum(card => card["quantity"].Int), points);
        }
    }

    [Fact]
    public async Task A_booster_adds_gold_and_a_card_and_keeps_the_points_of_the_days_first_loss()
    {
        var player = await services.NewPlayer();
        await services.Enrich(player, soft: 0, hard: 1000);
        Assert.Equal(200, (await player.Send("POST shop/purchase/booster", ("itemID", "booster"))).Status);
        var won = await Play("win");
        Assert.True(won["booster_on"].Bool && won["booster"]["soft_booster"].Int > 0 && won["booster"]["card_booster"].Int > 0 && !won["booster"]["trophy_shield"].Bool);
        await services.Set(player, account => (account.League, account.LeaguePoints) = (2, 82)); // the loss would lead below this league
        var kept = await Play("lose");
        var record = await player.Record();
        Assert.Equal((2, 82), (record["league_level"].Int, record["league_points"].Int));
        var lost = await Play("lose");
        Assert.Equal((true, false, kept["league_points"].Int),
            (kept["booster"]["trophy_shield"].Bool, lost["booster"]["trophy_shield"].Bool, lost["league_points"].Int));
        Assert.Equal(82 + lost["league_points"].Int, (await player.Record())["league_points"].Int);

        async Task<Json> Play(string status)
        {
            var (_, token) = await Open(competitive, player);
            return Json.Parse((await services.Send("POST api/v1/server/match", token, Report(Entry(player.Id, "TeamA", status)))).Text)["player_rewards"][0];
        }
    }

    /// <summary>Some figures of a report begin alike, such as damageDone and damageRecieved: a deed that goes by the one doesn't speak of the other.</summary>
    [Fact]
    public void A_deed_goes_by_the_figure_that_its_text_speaks_of()
    {
        Documents.Add();
        Localization.Open();
        var figures = typeof(ReportEntry).GetProperties().Where(one => one.CanWrite && (one.PropertyType == typeof(string) || one.PropertyType == typeof(Json))).ToArray();
        Found.Nothing(
            from figure in figures
            let much = figure.PropertyType == typeof(Json) ? Json.Array(new Json { ["any"] = "1000000" }) : (Json)"1000000"
            from deed in MatchDeeds.Of(Records.Read<ReportEntry>(new Json { [figure.Name] = much }))
            let text = $"{Localization.Localize($"reward_{deed.reward_id}")}: {Localization.Localize($"reward_des_{deed.reward_id}")}"
            from other in figures
            where other != figure && Words(other.Name)[0] == Words(figure.Name)[0]
            where Words(other.Name).Skip(1).Except(Words(figure.Name)).Any(word => word != "list" && Regex.IsMatch(text, $@"\b{word}", RegexOptions.IgnoreCase))
            select $"{deed.reward_id} says \"{text}\", and goes by {figure.Name}: does it mean {other.Name}?");

        static string[] Words(string name) => [.. Regex.Split(name, "(?=[A-Z])").Where(word => word != "").Select(word => word.ToLowerInvariant())];
    }

    /// <summary>A match that is full of deeds, and the same one without each of them: where that changes a quest, the edge has to be the number of its text.</summary>
    [Fact]
    public async Task A_quest_asks_for_as_much_as_it_says()
    {
        const int many = 20;
        const string battle = "automatic battle";
        Documents.Add();
        Localization.Open();
        var player = await services.NewPlayer();
        var asked = Json.Parse(Documents.BuiltIn("economy.json"))["daily_quests"];
        var quests = asked["others"].Append(asked["first"]).Select(quest => quest["name"].Text).Distinct().ToList();
        List<string> problems = [];
        List<(string Counter, string Deed, bool IsMoreBetter)> goesBy = [];
        List<Dictionary<string, int>> all = [];
        var (full, again) = (await Play("", 0), await Play("", 0));
        Found.Nothing(quests.Where(quest => full[quest] != again[quest]).Select(quest =>
            $"{quest} has grown by {full[quest]} in a match, and by {again[quest]} in the same match on another day: it goes by what the account has done long before, so who has done that already can't fulfil it. Count from the day's beginning, in Today or Quest"));
        await Play("", 0, outcome: "lose", isSameDay: true); // some count each hero once, or what comes in a row
        problems.AddRange(full.Where(one => one.Value is 2 or > many).Select(one => // one match, one victory, and of all else so many
            $"{one.Key} has grown by {one.Value} in a match in which everything was done {many} times: does Rewards.Count count it twice?"));
        var mixed = await Play("", 0, isMixed: true);
        problems.AddRange(full.Keys.Union(mixed.Keys).Where(one => full.GetValueOrDefault(one) != mixed.GetValueOrDefault(one) && !Regex.IsMatch($"{Localization.Localize(one)} {Localization.Localize($"{one}Description")}", @"\b(different|same|kinds?|sorts?)\b", RegexOptions.IgnoreCase)).Select(one =>
            $"{one} grows by {full.GetValueOrDefault(one)} in a match with {many} deeds of one kind, and by {mixed.GetValueOrDefault(one)} in one with as many of two kinds: it should count deeds, and not kinds. Add up the numbers of the list, as Played.PowerUps does; if it is about different kinds, its text says so"));
        var second = await Play("", 0, of: many + 1);
        foreach (var quest in quests.Where(quest => full[quest] != second[quest]))
            problems.Add($"{quest} is counted for the best of a match and not for the second, or the other way round: both wear a crown, and read the same");
        foreach (var deed in typeof(ReportEntry).GetProperties().Where(deed => deed.CanWrite && deed.PropertyType == typeof(string)).Select(deed => deed.Name).Except(words))
        {
            var other = await Play(deed, Usual(deed) == 0 ? many : 0);
            goesBy.AddRange(from counter in full.Keys.Union(other.Keys)
                let more = full.GetValueOrDefault(counter) - other.GetValueOrDefault(counter)
                where more != 0
                select (counter, deed, more > 0 == (Usual(deed) > 0)));
            foreach (var quest in quests.Where(quest => Math.Abs(full[quest] - other[quest]) == 1))
            {
                var (from, isMost) = (0, (full[quest] > other[quest]) == (Usual(deed) == 0));
                var first = (await Play(deed, 0))[quest];
                while ((await Play(deed, from + 1))[quest] == first)
                    from++;
                var (text, edge) = (Localization.Localize(quest), isMost ? from : from + 1);
                if (Regex.IsMatch(text, "less than|fewer than|more than|under|over"))
                    edge += isMost ? 1 : -1;
                if (!Numbers(text).Contains(edge) && (edge != (isMost ? 0 : 1) || Numbers(text).Count > 0))
                    problems.Add($"{quest} says \"{text}\", and with {deed} it {(isMost ? $"counts up to {from}" : $"counts from {from + 1}")}");
            }
        }
        foreach (var quest in goesBy.Where(one => quests.Contains(one.Counter)).GroupBy(one => one.Counter, one => one.Deed))
            if (Localization.Localize(quest.Key) is var text && !quest.SelectMany(CalledAlso).Any(deed => Speaks(text, deed)) && MatchDeeds.Names.FirstOrDefault(deed => Speaks(text, deed)) is { } meant)
                problems.Add($"{quest.Key} says \"{text}\", and goes by {string.Join(" and ", quest)}: does it count another thing than {meant}?");

        // Who loses has done the same.
        var lost = await Play("", 0, outcome: "lose");
        foreach (var quest in quests.Where(quest => full[quest] != lost[quest]))
            if (Localization.Localize(quest) is var text && !Regex.IsMatch(text, full[quest] > lost[quest] ? @"\b(win|won|victor)" : @"\b(los[et]|defeat)", RegexOptions.IgnoreCase))
                problems.Add($"{quest} says \"{text}\", and who has done the same brings it on by {full[quest]} if he wins and by {lost[quest]} if he loses: say so, or count both");

        // Who has done nothing has earned nothing, but for taking part.
        foreach (var (kind, status) in from kind in (string[])[battle, "match against bots", "first match"] from status in (string[])["win", "lose"] select (kind, status))
        {
            await Begin(kind == "first match" ? 0 : 40);
            if (kind == battle)
                await player.Ask("GET matching");
            services.Pass(TimeSpan.FromMinutes(10));
            var enemy = Idle(-1, "TeamB", "lose");
            enemy["name"] = kind == battle ? "" : "Bot";
            await player.Ask("POST players/single", Report(Idle(player.Id, "TeamA", status), enemy));
            var idle = await Counted();
            problems.AddRange(from one in goesBy
                where idle.GetValueOrDefault(one.Counter) > 0 && (one.IsMoreBetter || kind == battle) && !problems.Exists(problem => problem.StartsWith($"{one.Counter} goes by "))
                select $"{one.Counter} goes by {one.Deed}, and {kind} ({status}) in which all counts are 0 moves it too: {(one.IsMoreBetter ? "count only what was done" : "nobody can do such a thing there. Ask for played.Kind")}");
        }
        await player.Ask($"POST {OpenFreePack.Name}", (nameof(OpenFreePack.freedeck), 1)); // which isn't a match, and counts
        await Counted();
        problems.AddRange(from one in all.SelectMany(counted => counted.Keys).Distinct()
            group one by (quests.Contains(one), string.Join(' ', all.Select(counted => counted.GetValueOrDefault(one)))) into same
            where same.Count() > 1 && same.Key.Item2.Any(digit => digit is > '0' and <= '9')
            select $"{string.Join(" and ", same)} grow by the same in each match, whatever was done there: does one of them mean something else? Rewards.Count says what each counts. Two that mean the same need only one name");
        Found.Nothing(problems);

        static int Usual(string deed) => deed is "deaths" or "damageRecieved" ? 0 : many;

        static List<int> Numbers(string text)
        {
            string[] names = ["never|no|without", "one|once", "two|twice", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];
            return [.. Enumerable.Range(0, many).Where(number => Regex.IsMatch(text, $@"\b({names.ElementAtOrDefault(number) ?? "-"}|{number})\b", RegexOptions.IgnoreCase))];
        }

        async Task<Dictionary<string, int>> Play(string deed, int count, int of = 1, string outcome = "win", bool isSameDay = false, bool isMixed = false)
        {
            if (!isSameDay)
                await Begin(40);
            var (entry, mate) = (Entry(player.Id, "TeamA", outcome), Entry(-1, "TeamA", outcome, kills: of == 1 ? 0 : 50));
            foreach (var name in typeof(ReportEntry).GetProperties().Where(one => one.CanWrite && one.PropertyType == typeof(string)).Select(one => one.Name).Except(words))
                entry[name] = $"{(name == deed ? count : Usual(name))}";
            foreach (var list in typeof(ReportEntry).GetProperties().Where(one => one.CanWrite && one.PropertyType == typeof(Json)))
                entry[list.Name] = Json.Array(isMixed ? new Json { ["one"] = "5", ["another"] = $"{many - 5}" } : new Json { ["one"] = $"{many}" });
            var (status, told) = await services.Send("POST api/v1/server/match", (await Open(competitive, player)).Token, Report(entry, mate));
            Assert.True(status == 200, told);
            return await Counted();
        }

        Task Begin(int games) => services.Set(player, account =>
        {
            (account.Games, account.Battles, account.League, account.LeaguePoints, account.Draw, account.Deeds) = (games, 0, 1, 0, null, []);
            account.Today = new() { Day = account.Today.Day, Quests = [.. quests.Select(quest => new Quest { Name = quest, Max = 1000 })] };
        });

        async Task<Dictionary<string, int>> Counted()
        {
            Dictionary<string, int> counted = [];
            await services.Set(player, account => counted = new(account.Today.Quests.Select(quest => KeyValuePair.Create(quest.Name, quest.Progress)).Concat(account.Deeds)));
            all.Add(counted);
            return counted;
        }

        static Json Idle(int player, string team, string status)
        {
            var entry = Entry(player, team, status);
            foreach (var deed in entry.Keys.Except(words).ToArray())
                entry[deed] = entry[deed].IsArray ? Json.Array(new Json()) : "0";
            return entry;
        }

        // By the report's own name for it, and by what the result calls it.
        static IEnumerable<string> CalledAlso(string deed) =>
            Regex.Split(deed, "(?=[A-Z])").Concat(MatchDeeds.Of(Records.Read<ReportEntry>(new Json { [deed] = "1000000" })).Select(one => one.reward_id));

        static bool Speaks(string text, string deed) => Regex.IsMatch(text, $@"\b{Regex.Replace(deed, "(es|s)$", "")}", RegexOptions.IgnoreCase);
    }

    /// <summary>
    /// After an automatic battle and a match in the arena, each won, lost and left, no figure has grown whose name speaks of something else. Whoever reads it on a page would be told of more
    /// than there was.
    /// </summary>
    [Fact]
    public async Task Figures_grow_with_what_they_are_called_after()
    {
        var (player, enemy) = (await services.NewPlayer(), Entry(-1, "TeamB", "lose"));
        await services.Set(player, account => account.Games = 40);
        enemy["name"] = "";
        List<string> problems = [];
        var first = await Known();
        // Victories come last: a record that only they may set would stand already.
        foreach (var (isBattle, status) in ((bool, string)[])[(true, "lose"), (true, "win"), (false, "unfinished"), (false, "lose"), (false, "win")])
        {
            services.Pass(TimeSpan.FromMinutes(10));
            if (isBattle)
                await player.Ask("GET matching");
            var before = await Known();
            if (isBattle)
                await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", status), enemy));
            else
                await services.Send("POST api/v1/server/match", (await Open(competitive, player)).Token, Report(Entry(player.Id, "TeamA", status), enemy));
            var others = $"{(isBattle ? "arena" : "battle")}|{(status == "win" ? "los[st]|lose|defeat" : "win|won|victor")}";
            problems.AddRange(from one in await Known()
                where double.TryParse(one.Value, out var now) && now > (double.TryParse(before.GetValueOrDefault(one.Key), out var was) ? was : 0)
                where Regex.IsMatch(one.Key.Split('.')[^1], others, RegexOptions.IgnoreCase)
                select $"{one.Key} grows from {before.GetValueOrDefault(one.Key, "0")} to {one.Value} when {(isBattle ? "an automatic battle" : "a match in the arena")} is {status switch { "win" => "won", "lose" => "lost", _ => "left" }}");
        }
        var evening = await Known();
        services.Pass(TimeSpan.FromDays(1));
        await player.LogIn();
        problems.AddRange(from one in await Known()
            where Regex.IsMatch(one.Key.Split('.')[^1], "today|daily|oftheday", RegexOptions.IgnoreCase) && double.TryParse(one.Value, out var now) && now > 0
                && one.Value != first.GetValueOrDefault(one.Key) && one.Value == evening.GetValueOrDefault(one.Key)
            select $"{one.Key} is still {one.Value} on the next day. What counts for one day only belongs into Account.Today, which begins anew by itself");
        Found.Nothing(problems);

        async Task<Dictionary<string, string>> Known()
        {
            Dictionary<string, string> known = [];
            foreach (var request in services.Backend.RequestNames.Where(name => name.StartsWith("GET ")).Except(["GET matching"]))
                if ((await player.Send(request, ("userID", player.Id))) is { Status: 200 } answer)
                    foreach (var (path, value) in Ledger.Values(answer.Text))
                        known[$"{request}{path}"] = value;
            await services.Set(player, account => Ledger.Values(account.Write()).ToList().ForEach(one => known[$"Account{one.Key}"] = one.Value));
            return known;
        }
    }

    [Fact]
    public async Task A_victory_within_a_minute_of_the_log_in_pays_next_to_nothing()
    {
        var player = await services.NewPlayer();
        var answer = (await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "win", kills: 9999))))["player_rewards"][0];
        Assert.Equal((services.Figure("match/a_day/small_soft"), 0, 1), (answer["soft_sum"].Int, answer["league_points"].Int, answer["deck_info"]["cards_won"].Int));
        Assert.Equal(1, (await player.Record())["totalGames"].Int);
    }

    [Fact]
    public async Task A_local_match_holds_as_many_deeds_as_its_time_allows()
    {
        var player = await services.NewPlayer();
        foreach (var (minutes, kills) in ((double, int)[])[(5, 25), (30, 50), (0, 0)])
        {
            services.Pass(TimeSpan.FromMinutes(minutes));
            var before = await Kills();
            await player.Ask("POST players/single", Report(Entry(player.Id, "TeamA", "lose", kills: 9999)));
            Assert.True(await Kills() - before is var counted && (counted == kills || counted == kills + 1),
                $"{minutes} minutes after the last one a player tells of a match with 9999 kills, which nobody else has seen: {counted} count, and so long a match has {kills}");
        }

        async Task<int> Kills()
        {
            var kills = 0;
            await services.Set(player, account => kills = account.Deeds.GetValueOrDefault("hero_kills"));
            return kills;
        }
    }

    [Fact]
    public async Task A_room_reports_its_match_once()
    {
        var (winner, loser, stranger) = (await services.NewWinner(), await services.NewPlayer(), await services.NewPlayer());
        var (instance, token) = await Open(competitive, winner, loser);
        Assert.Contains(await services.Backend.OpenMatches(), match => match["instance"].Text == instance);
        var report = Report(Entry(winner.Id, "TeamA", "win"), Entry(loser.Id, "TeamB", "lose"),
            Entry(stranger.Id, "TeamA", "win"), Entry(-1, "TeamA", "win", kills: 20));
        report = [.. report, ("systemInfos", string.Join(',', Enumerable.Repeat(0, 50_000)))]; // whatever somebody says of his machine costs nobody his reward
        var answers = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => services.Send("POST api/v1/server/match", token, report)));
        Assert.Single(answers.Distinct());
        var rewards = Json.Parse(answers[0].Text)["player_rewards"];
        Assert.Equal([$"{winner.Id}: {LocalServices.Gold("match")} gold, 30 trophies", $"{loser.Id}: {LocalServices.Gold("match", "lose")} gold, 0 trophies", "-1 with the crown: 0 gold, 0 trophies"],
            rewards.Select(LocalServices.Told));
        Assert.Equal((services.Figure("match/xp/match/0") + services.Figure("mastery/rewardXP/0"), services.Figure("match/xp/match/1")), ((await winner.Record())["xp"].Int, (await loser.Record())["xp"].Int));
        Assert.Equal(("minions", 40), (rewards[0]["reward_list"][0]["reward_id"].Text, rewards[0]["reward_list"][0]["reward_count"].Int));
        Assert.Equal((1, 30, 0), ((await winner.Record())["totalGames"].Int, (await winner.Record())["league_points"].Int,
            (await stranger.Record())["totalGames"].Int));
        await services.Backend.CloseMatch(instance, isLost: true);
        Assert.Equal(30, (await winner.Record())["league_points"].Int);
        var review = (await services.Send("POST index2.php", stranger.Token, ("RequestName", "getPlayerReview"), ("player_ID", winner.Id))).Text;
        Assert.Contains("\"matchHistory\":\"!#%status%^%win%&%kills%^%5%&%deaths%^%1%&%assist%^%2%", review);
        Assert.Equal(answers[0], await services.Send("POST api/v1/server/match", token, Report(Entry(winner.Id, "TeamA", "lose"))));
    }

    [Fact]
    public async Task Cards_after_a_match_are_drawn_once_and_extra_ones_paid()
    {
        var (player, other) = (await services.NewPlayer(), await services.NewPlayer());
        var (_, token) = await Open(competitive, player, other);
        await services.Send("POST api/v1/server/match", token, Report(Entry(player.Id, "TeamA", "win"), Entry(other.Id, "TeamB", "lose")));
        var claim = new Json { ["players"] = Json.Array(new Json { ["userID"] = $"{player.Id}", ["hero_name"] = "grandma" }) }.ToString();
        var cards = Json.Parse(await services.Backend.ClaimDeck(claim))[0]["cards"];
        Assert.Equal((6, cards.ToString()), (cards.Count, Json.Parse(await services.Backend.ClaimDeck(claim))[0]["cards"].ToString()));

        Assert.False(await Take(new Json { ["itemID"] = "hardCurrency", ["quantity"] = "9999", ["bought"] = "0" }));
        Assert.True(await Take(cards[0], cards[1], cards[2]));
        Assert.True(Json.Parse(await services.Backend.ClaimDeck(claim)).Has("error"));
        Assert.Equal(services.Figure("start/hardCurrency"), (await player.Record())["hardCurrency"].Int);
        // A gem for another one, whatever the lobby calls it, and two for the next.
        await services.Set(player, account => account.Purse[Currency.Hard] = 2);
        Assert.True(await Take(cards[3]));
        Assert.Equal(1, (await player.Record())["hardCurrency"].Int);
        Assert.False(await Take(cards[4]));
        Assert.Equal(1, (await player.Record())["hardCurrency"].Int);

        Task<bool> Take(params Json[] taken)
        {
            var entry = new Json { ["userID"] = $"{player.Id}", ["cards"] = Json.Array(taken) };
            return services.Backend.AddCards(new Json { ["cards"] = Json.Array(new Json { ["playerCards"] = entry }) }.ToString());
        }
    }

    [Fact]
    public async Task Free_cards_are_his_though_the_lobby_never_comes_for_them()
    {
        var (player, other) = (await services.NewPlayer(), await services.NewPlayer());
        for (var match = 0; match < 2; match++)
        {
            var (_, token) = await Open(competitive, player, other);
            await services.Send("POST api/v1/server/match", token, Report(Entry(player.Id, "TeamA", "win"), Entry(other.Id, "TeamB", "lose")));
        }
        // The second match has settled the first; nobody but time settles the last.
        services.Pass(TimeSpan.FromMinutes(3));
        await player.Ask("GET players/info");
        await services.Set(player, account => Assert.Equal((3, 3), (account.Draw!.Free, account.Draw.Cards.Count(card => card.IsTaken))));
        await services.Set(other, account => Assert.Equal(0, account.Draw!.Cards.Count(card => card.IsTaken)));
        await other.Ask("GET players/info");
        await services.Set(other, account => Assert.Equal(2, account.Draw!.Cards.Count(card => card.IsTaken)));
    }

    /// <summary>Whoever has won only money isn't sent to look for it among his gear, whatever else was on the table.</summary>
    [Theory, InlineData("softCurrency", false), InlineData("grandma", true)]
    public async Task A_match_that_brought_cards_is_told_of_until_they_are_seen(string won, bool isTold)
    {
        var (player, other) = (await services.NewPlayer(), await services.NewPlayer());
        foreach (var card in (string[])[won, "softCurrency"])
        {
            var (_, token) = await Open(competitive, player, other);
            await services.Send("POST api/v1/server/match", token, Report(Entry(player.Id, "TeamA", "lose"), Entry(other.Id, "TeamB", "win")));
            await services.Set(player, account => (account.Draw!.Free, account.Draw.Cards) = (1, [new() { Id = "butcher", Quantity = 1 }, new() { Id = card, Quantity = 1, IsTaken = true }]));
            Assert.Equal(isTold, (await player.Ask("GET players/info"))["unseen_cards"].Bool);
        }
        await player.See(News.Cards);
        Assert.False((await player.Ask("GET players/info"))["unseen_cards"].Bool);
    }

    /// <summary>What comes with each tenth victory is easily paid at none, and what comes with the day's first or fifth also for the defeats after it.</summary>
    [Fact]
    public async Task Whoever_always_loses_never_has_more_than_whoever_always_wins()
    {
        const int matches = 22; // the last ones no longer pay in full
        const string question = "does Rewards pay for a victory without asking whether this match was won?";
        var (winner, loser, lucky, late) = (await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer());
        List<Dictionary<Currency, int>> always = [await Purse(loser)], between = [await Purse(lucky)];
        for (var match = 1; match <= matches; match++)
        {
            var (_, token) = await Open(competitive, winner, loser, lucky, late);
            var answer = Json.Parse((await services.Send("POST api/v1/server/match", token,
                Report(Entry(winner.Id, "TeamA", "win"), Entry(loser.Id, "TeamB", "lose"), Entry(lucky.Id, "TeamA", match % 2 == 1 ? "win" : "lose"),
                Entry(late.Id, "TeamA", match is 1 or >= matches - 1 ? "win" : "lose")))).Text)["player_rewards"];
            Assert.True(match < matches || answer[3]["soft_sum"].Int <= answer[0]["soft_sum"].Int,
                $"The last of {matches} matches of a day brings {answer[3]["soft_sum"].Int} gold to who wins for the third time, and {answer[0]["soft_sum"].Int} to who has won them all: is something paid again and again that is meant for the first victory?");
            var (gold, usual) = (answer[2]["soft_sum"].Int, LocalServices.Gold("match"));
            Assert.True(match != 9 || gold == usual || answer[2]["pays_less"].Bool, $"""
                Somebody wins for the fifth time today, after a defeat, and gets {gold} gold. economy.json promises {usual} for a victory. Does Rewards pay something each time that is meant for some matches only?
                (0 can be divided by 3 too: who has lost none has no "third defeat".) If each victory is to bring that, add it in LocalServices.Gold.
                """);
            var (won, lost) = (await Purse(winner), await Purse(loser));
            always.Add(lost);
            between.Add(await Purse(lucky));
            Found.Nothing(won.Keys.Where(currency => lost[currency] > won[currency]).Select(currency =>
                $"After {match} defeats a player has {lost[currency]} {currency}, after as many victories {won[currency]}: {question}"));
        }
        Found.Nothing(from victories in Enumerable.Range(1, matches / 2)
            from currency in Enum.GetValues<Currency>()
            let usual = always[victories][currency] - always[victories - 1][currency]
            let brought = between[2 * victories][currency] - between[2 * victories - 1][currency]
            where brought > usual
            select $"A defeat brings {brought} {currency} to who has won {victories} of the day's matches before, and {usual} to who has won none: {question}");
    }

    /// <summary>Each third match is lost. One plays on to the end, one goes at once, and one only stands about.</summary>
    [Fact]
    public async Task Who_leaves_a_match_that_he_would_lose_gets_no_more_for_his_victories()
    {
        Player[] players = [await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer()];
        var brought = new int[players.Length];
        for (var match = 1; match <= 8; match++)
        {
            var isWon = match % 3 > 0;
            var (_, token) = await Open(competitive, players);
            var idle = Entry(players[2].Id, "TeamA", isWon ? "win" : "lose");
            foreach (var deed in isWon ? [] : (string[])["kills", "minionKills", "damageDone", "plantsPlanted", "coinsCollected"])
                idle[deed] = "0";
            var before = await Purses();
            await services.Send("POST api/v1/server/match", token, Report(Entry(players[0].Id, "TeamA", isWon ? "win" : "lose"), Entry(players[1].Id, "TeamA", isWon ? "win" : "unfinished", hasLeft: !isWon), idle));
            foreach (var (index, purse) in (await Purses()).Index())
                brought[index] += isWon ? purse - before[index] : 0;
        }
        foreach (var (index, what) in new[] { (1, "leaves those that he would lose"), (2, "only stands about when he would lose") })
            Assert.True(brought[index] <= brought[0], $"Six victories bring {brought[0]} coins, gems and the like to who plays on to the end in between, and {brought[index]} to who {what}: "
                + "whatever a defeat ends or sets back has to stand before Rewards returns for those who have left");

        async Task<int[]> Purses()
        {
            var purses = new int[players.Length];
            foreach (var (index, player) in players.Index())
                purses[index] = (await Purse(player)).Values.Sum();
            return purses;
        }
    }

    /// <summary>They take seconds, so they would be lost on purpose. And who has won some hasn't had yet what a victory in the arena brings, unless they have brought it.</summary>
    [Fact]
    public async Task Automatic_battles_bring_nothing_in_the_arena_and_use_up_nothing_there()
    {
        var (usual, other, lucky) = (await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer());
        List<int> battles = [];
        for (var battle = 0; battle < 5; battle++)
        {
            foreach (var player in new[] { other, lucky })
                await player.Ask("GET matching");
            services.Pass(TimeSpan.FromMinutes(1));
            await other.Ask("POST players/single", Report(Entry(other.Id, "TeamA", "lose")));
            battles.Add((await lucky.Ask("POST players/single", Report(Entry(lucky.Id, "TeamA", "win"))))["player_rewards"][0]["soft_sum"].Int);
        }
        await Purse(lucky); // in the same arena as the others
        foreach (var status in (string[])["win", "lose"])
        {
            var (his, others) = (await Purse(usual), await Purse(other));
            var answer = Json.Parse((await services.Send("POST api/v1/server/match", (await Open(competitive, usual, other, lucky)).Token,
                Report(Entry(usual.Id, "TeamA", status), Entry(other.Id, "TeamA", status), Entry(lucky.Id, "TeamA", status)))).Text)["player_rewards"];
            var (now, then) = (await Purse(usual), await Purse(other));
            Found.Nothing(now.Keys.Where(currency => then[currency] - others[currency] > now[currency] - his[currency]).Select(currency =>
                $"A match in the arena ({status}) brings {now[currency] - his[currency]} {currency}, and {then[currency] - others[currency]} to who has lost automatic battles before. They are counted where only matches of the arena should be: see who fills that number or list"));
            var (first, later) = (answer[0]["soft_sum"].Int, answer[2]["soft_sum"].Int);
            Assert.True(later <= first, $"The day's first match in the arena ({status}) brings {first} gold, and {later} to who has won automatic battles before: these take seconds. A row of victories in the arena stands in Account.History, and Results has them all");
            Assert.True(later >= first || battles[0] > battles[^1],
                $"The day's first match in the arena ({status}) brings {first} gold, and only {later} to who has won automatic battles before, though these have brought him nothing more either. They are counted where only matches of the arena should be: Today.Wins has them all");
        }
    }

    /// <summary>By the house, or with his program, which then reports nothing but the battle.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public async Task Whoever_leaves_an_automatic_battle_has_lost_it_and_gets_next_to_nothing(bool tells)
    {
        var player = await services.NewPlayer();
        await services.Set(player, account => account.LeaguePoints = 50);
        await player.Ask("GET matching");
        services.Pass(TimeSpan.FromMinutes(1));
        var reward = (await player.Ask("POST players/single", Report(tells ? [Entry(player.Id, "TeamA", "lose", hasLeft: true)] : [])))["player_rewards"][0];
        Assert.Equal((0, 1), (reward["soft_sum"].Int, reward["deck_info"]["cards_list"].Count));
        await services.Set(player, account => Assert.Equal((true, 1, 0, 0), (account.LeaguePoints < 50, account.Battles, account.Today.Task, account.Today.Quests.Sum(quest => quest.Progress))));
    }

    /// <summary>Without what cards bring, for they are chance. Each match is played in the same arena.</summary>
    async Task<Dictionary<Currency, int>> Purse(Player player)
    {
        Dictionary<Currency, int> purse = [];
        await services.Set(player, account => (purse, account.Draw, account.League, account.LeaguePoints) = (Enum.GetValues<Currency>().ToDictionary(one => one, one => account[one]), null, 1, 0));
        return purse;
    }

    [Fact]
    public async Task Leavers_get_nothing_custom_matches_pay_nothing_and_a_deserted_one_is_lost()
    {
        var (player, other) = (await services.NewPlayer(), await services.NewPlayer());
        await services.Set(player, account => account.LeaguePoints = 50);
        var (_, token) = await Open(competitive, player, other);
        var rewards = Json.Parse((await services.Send("POST api/v1/server/match", token,
            Report(Entry(player.Id, "TeamA", "win", hasLeft: true), Entry(other.Id, "TeamB", "unfinished")))).Text)["player_rewards"];
        Assert.Equal([(false, 0), (true, LocalServices.Gold("match", "unfinished"))], rewards.Select(reward => (reward.Has("deck_info"), reward["soft_sum"].Int)));
        Assert.Equal((0, 0), ((await player.Record())["xp"].Int, (await other.Record())["xp"].Int));

        (_, token) = await Open(custom, player, other);
        await services.Send("POST api/v1/server/match", token, Report(Entry(player.Id, "TeamA", "win"), Entry(other.Id, "TeamB", "lose")));
        Assert.Equal(50, (await player.Record())["league_points"].Int);

        var (instance, lost) = await Open(competitive, player, other);
        await services.Backend.CloseMatch(instance, isLost: true);
        Assert.Equal(40, (await player.Record())["league_points"].Int);
        Assert.Equal(505, (await services.Send("POST api/v1/server/match", lost, Report(Entry(player.Id, "TeamA", "win")))).Status);
        await services.Set(player, account => Assert.Equal(["unfinished 5", "unfinished 0"], account.History.Select(match => $"{match.Status} {match.Kills}")));
    }

    [Fact]
    public async Task Who_deletes_his_account_in_a_match_takes_nothing_from_the_others()
    {
        var (player, other) = (await services.NewWinner(), await services.NewPlayer());
        var (_, token) = await Open(competitive, player, other);
        await other.Send("POST players/delete");
        var (status, text) = await services.Send("POST api/v1/server/match", token,
            Report(Entry(player.Id, "TeamA", "win"), Entry(other.Id, "TeamB", "lose")));
        Assert.Equal((200, $"{player.Id} with the crown: {LocalServices.Gold("match")} gold, 30 trophies"), (status, LocalServices.Told(Json.Parse(text)["player_rewards"][0])));
    }

    [Fact]
    public async Task No_single_match_brings_an_achievement_of_years()
    {
        var player = await services.NewPlayer();
        var lie = Entry(player.Id, "TeamA", "lose", kills: int.MaxValue);
        (lie["assist"], lie["towersKilled"], lie["plantsPlanted"]) = ("1e9", "99999", "2147483647");
        lie["PowerupUsedList"] = Json.Array(new Json { ["mines"] = int.MaxValue, ["bombs"] = int.MaxValue });
        await player.Ask("POST players/single", Report(lie));
        foreach (var name in (string[])["hero_kills", "assists", "towers", "plants"])
            while ((await player.Send("POST achievements/claim", ("achievementName", name))).Status == 200) { }
        Assert.InRange((await player.Record())["hardCurrency"].Int, 30, 70);
    }

    [Fact]
    public async Task A_room_learns_of_its_own_players_only()
    {
        var (player, stranger) = (await services.NewPlayer(), await services.NewPlayer());
        var (_, token) = await Open(competitive, player);
        var seat = Json.Parse((await services.Send("GET api/v1/server/players/seat", token, ("userID", player.Id))).Text);
        Assert.Equal((player.Id, true), (seat["userID"].Int, seat["heroes"].Any(hero => hero["hero_ID"].Text == "grandma")));
        Assert.Equal(3, Json.Parse((await services.Send("GET api/v1/server/plantsEquipped", token,
            ("userID", player.Id), ("matchType", "casual"))).Text)["plants"].Count);
        Assert.Equal("{}", (await services.Send("GET api/v1/server/cards/get-items-equipped", token, ("userID", -1), ("heroID", "cop"))).Text);
        await player.Ask("POST cards/equip", ("heroID", "cop"), ("itemIDs", """["odd_socks"]"""), ("delete", 1));
        await player.Ask("POST cards/upgrade", ("itemID", "odd_socks"), ("itemType", "items"));
        var worn = Json.Parse((await services.Send("GET api/v1/server/cards/get-items-equipped", token, ("userID", player.Id), ("heroID", "cop"))).Text);
        Assert.Equal(("odd_socks", 2), (Assert.Single(worn[0]["items"])["itemID"].Text, worn[0]["items"][0]["level"].Int));
        Assert.Equal(505, (await services.Send("GET api/v1/server/players/seat", token, ("userID", stranger.Id))).Status);
        Assert.True(Json.Parse((await services.Send("GET api/v1/server/load-json-files", token)).Text).Has("vars"));
    }
}
