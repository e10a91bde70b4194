using System.Text.RegularExpressions;
using Ruckus.App;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>What matches bring and what the lobby decides, as <see cref="Ledger"/> has it. Requests stand in <see cref="AtOnceTests"/>.</summary>
public sealed partial class LedgerTests : IAsyncLifetime
{
    readonly KeptServices services = new();

    public ValueTask InitializeAsync() => services.InitializeAsync();
    public ValueTask DisposeAsync() => services.DisposeAsync();

    /// <summary>The same match on a day of each event, and what the player's own program makes of the answer.</summary>
    [Fact]
    public async Task A_match_brings_what_its_day_promises()
    {
        var (me, other, idle) = (await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer());
        List<(string, string)> ledger = [];
        Dictionary<string, List<string>> first = []; // of all others only what is different stands there
        foreach (var (later, town, mode) in new[]
        {
            (0, "touchdowns", GameModeType.competitive), (2, "gold rush", GameModeType.competitive), (2, "double keys", GameModeType.competitive),
            (1, "gem rush", GameModeType.competitive), (1, "victories", GameModeType.competitive), (1, "plant sale", GameModeType.competitive),
            (0, "plant sale", GameModeType.casual), (0, "plant sale", GameModeType.tournament), (0, "plant sale", GameModeType.custom),
            (7, "tournament", GameModeType.competitive),
        })
        {
            services.Pass(TimeSpan.FromDays(later));
            foreach (var player in new[] { me, other })
            {
                await player.LogIn(); // which begins his day
                await services.Set(player, account =>
                {
                    AtOnceTests.Enrich(account, services.Backend.Now);
                    (account.BoosterUntil, account.Draw, account.Today.Wins) = (services.Backend.Now.AddDays(1), null, 4);
                    (account.Hero("butcher").Mastery, account.Hero("butcher").Skins) = (4, [2]);
                });
            }
            string[] before = [await services.Stored(me), await services.Stored(other)];
            var answer = Json.Parse(await Fight(mode))["player_rewards"];
            if (later == 0 && town == "touchdowns")
                Add("The winner's program reads", Ledger.Values(Records.Write(new GameOverInfo(answer[0].ToString(), me.Id, other.Id)).ToString()).Select(value => $"{value.Key} {value.Value}"));
            foreach (var (index, who) in new[] { (0, "Who wins"), (1, "Who loses") })
            {
                var after = await services.Stored(index == 0 ? me : other);
                Pays($"{who} a {mode} match, {town},", answer[index], before[index], after);
                List<string> lines = [.. Ledger.Values(answer[index].ToString()).Select(value => $"hears {value.Key} {value.Value}"), .. Ledger.Changes(before[index], after)];
                var (usual, names) = (first.GetValueOrDefault(who, []), lines.Select(NameOf).ToHashSet());
                Add($"{who} a {mode} match, {town}", lines.Except(usual).Concat(usual.Select(NameOf).Where(name => !names.Contains(name)).Select(name => $"nothing of {name}")));
                first.TryAdd(who, lines);
            }
        }
        Ledger.Compare("Matches", ledger, nameof(LedgerTests));

        // What only his own program has seen. The services know what it was by what he has played before.
        foreach (var (kind, games) in new[] { ("first match", 0), ("match against bots", 40), ("automatic battle", 40) })
            foreach (var status in (string[])["win", "lose"])
            {
                await services.Set(me, account => (account.Games, account.Battles, account.Draw, account.Adventure, account.League, account.LeaguePoints) = (games, 0, null, new(), 1, 47)); // nothing else is due
                if (kind == "automatic battle")
                    await me.Ask("GET matching");
                services.Pass(TimeSpan.FromMinutes(20));
                var before = await services.Stored(me);
                var enemy = new Json { ["playerID"] = "-1", ["team"] = "TeamB", ["status"] = "lose", ["name"] = kind == "automatic battle" ? "" : "Bot" };
                Pays($"Who has in his {kind} a \"{status}\"", (await me.Ask("POST players/single", ("battleHistories", Json.Array(Entry(me, "TeamA", status, 5), enemy))))["player_rewards"][0], before, await services.Stored(me));
            }

        // An event that asks for something pays nobody for a battle in which he can't do it.
        services.Pass(TimeSpan.FromDays(13)); // then comes the week that has them all
        for (var day = 0; day < 7; day++)
        {
            services.Pass(TimeSpan.FromDays(1));
            var match = Json.Parse(await Fight(GameModeType.competitive))["player_rewards"];
            foreach (var (index, status) in new[] { "win", "lose" }.Index())
            {
                await idle.Ask("GET matching");
                services.Pass(TimeSpan.FromMinutes(10));
                var battle = (await idle.Ask("POST players/single", ("battleHistories", Json.Array(new Json { ["playerID"] = $"{idle.Id}", ["status"] = status }))))["player_rewards"][0];
                Assert.True(Event(battle) <= Event(match[index]), $"""
                    {services.Backend.Now:dddd}: a "{status}" in an automatic battle, in which nothing was done, brings {Event(battle)} for the day's event, and in a match full of deeds {Event(match[index])}.
                    Counts in TownDays says which matches an event is for.
                    """);
            }
        }

        static string NameOf(string line) => string.Join(' ', line.Split(' ').Take(line.StartsWith("hears") ? 2 : 1));

        static int Event(Json answer) => answer["eventRewards"]["rewardList"].Sum(one => one["currencyAmount"].Int);

        static void Pays(string who, Json answer, string before, string after)
        {
            foreach (var currency in Currencies.All.Except([Currency.HeroTiles])) // a hero who is mastered brings them, and says so himself
            {
                var told = (currency == Currency.Soft ? answer["soft_sum"].Int : 0)
                    + answer["eventRewards"]["rewardList"].Where(one => one["currencyType"].Int == currency.Id()).Sum(one => one["currencyAmount"].Int)
                    + answer["deck_info"]["cards_list"].Where(card => card["itemID"].Text == currency.OnCards()).Sum(card => card["quantity"].Int);
                var got = Json.Parse(after)["Purse"][$"{currency}"].Int - Json.Parse(before)["Purse"][$"{currency}"].Int;
                Assert.True(told == got, $"{who} reads of {told} {currency}, and has {got} more: Rewards.Book tells something else than it pays");
            }
        }

        void Add(string of, IEnumerable<string> lines) => ledger.AddRange(lines.Select(line => (of, line)));

        async Task<string> Fight(GameModeType mode)
        {
            var token = await Begin(mode, me, other);
            if (ledger.Count == 0)
                foreach (var name in new[] { ReadSeat.Name, ReadPlants.Name, WornCards.Name })
                    Add($"A room asks {name}", Ledger.Values((await services.Send($"GET api/v1/server/{name}", token, ("userID", me.Id), ("heroID", "cop"))).Text)
                        .Select(value => $"hears {value.Key} {value.Value}"));
            return await Report(mode, token, Entry(me, "TeamA", "win", 5), Entry(other, "TeamB", "lose", 3));
        }
    }

    /// <returns>What its room may report by.</returns>
    Task<string> Begin(GameModeType mode, params Player[] players) => services.Backend.KeepMatch(new()
    {
        ["instance"] = Guid.NewGuid().ToString("N"), ["key"] = "key", ["mode"] = (int)mode,
        ["seats"] = Json.Array([.. players.Select((player, team) => new Json { ["player"] = player.Id, ["team"] = team + 1, ["wasIn"] = true })]),
    });

    async Task<string> Report(GameModeType mode, string token, params Json[] entries)
    {
        var (status, text) = await services.Send("POST api/v1/server/match", token,
            ("battleHistories", Json.Array(entries)), ("numberOfPlayers", 2), ("startTime", "2026-01-01 10:00:00"),
            ("endTime", "2026-01-01 10:10:00"), ("matchType", $"{mode}"), ("sendStatistics", false));
        Assert.True(status == 200, text);
        return text;
    }

    /// <summary>No two numbers are the same, so that none can stand in another's place. Whatever else a report may tell has happened too.</summary>
    static Json Entry(Player player, string team, string status, int kills) => typeof(ReportEntry).GetProperties().Where(one => one.CanWrite).Aggregate(new Json
    {
        ["playerID"] = $"{player.Id}", ["is_leaver"] = "False", ["hero"] = "grandma", ["team"] = team, ["lobbyPower"] = "shield", ["status"] = status,
        ["kills"] = $"{kills}", ["deaths"] = "1", ["assist"] = "2", ["minionKills"] = "41", ["damageDone"] = "1500.5", ["healed"] = "90", ["plantsPlanted"] = "4",
        ["PlantsPlantedList"] = Json.Array(new Json { ["Range"] = "1", ["Heal"] = "3" }), ["PowerupUsedList"] = Json.Array(new Json { ["mines"] = "6" }),
        ["coinsCollected"] = "80", ["towersKilled"] = "7", ["touchdowns"] = "8", ["is_tournament"] = "0", ["battleEndTime"] = "2026-01-01 10:09:00",
    }, (entry, more) =>
    {
        if (!entry.Has(more.Name))
            entry[more.Name] = more.PropertyType == typeof(Json) ? Json.Array(new Json { ["any"] = "1" }) : "1";
        return entry;
    });

    /// <summary>A match in which one thing alone has happened, for each thing that a report tells: all that has grown since is called after that, or after no deed.</summary>
    [Fact]
    public async Task What_a_match_counts_is_called_what_has_happened()
    {
        var (me, other) = (await services.NewPlayer(), await services.NewPlayer());
        var all = Entry(me, "TeamA", "lose", 3);
        string[] words = ["playerID", "facebookID", "name", "clan", "teamName", "cupType"];
        var deeds = all.Keys.Except(words).Where(name => all[name].IsArray || all[name].Int > 0).Append("victory").ToList();
        var known = deeds.Append("defeat").SelectMany(Words).ToHashSet();
        List<string> wrong = [];
        await services.Set(me, account =>
        {
            AtOnceTests.Enrich(account, services.Backend.Now);
            account.LeaguePoints = 1000; // enough for all defeats
            account.Today.Quests = [.. Json.Parse(Ruckus.Content.Documents.BuiltIn("economy.json"))["daily_quests"]["others"].Select((quest, id) => new Quest { Id = id, Name = quest["name"].Text, Max = 1000 })];
        });
        await Report(GameModeType.competitive, await Begin(GameModeType.competitive, me, other), Entry(me, "TeamA", "lose", 3), Entry(other, "TeamB", "win", 3));
        await services.Set(me, account => account.Notices.Clear()); // with so many points he has come through all arenas at once
        var before = await Count();
        foreach (var deed in deeds)
        {
            var (status, others) = deed == "victory" ? ("win", "lose") : ("lose", "win");
            var entry = Entry(me, "TeamA", status, 3);
            foreach (var idle in deeds.Where(name => name != deed && entry.Has(name)))
                entry[idle] = entry[idle].IsArray ? Json.Array(new Json()) : "0";
            await Report(GameModeType.competitive, await Begin(GameModeType.competitive, me, other), entry, Entry(other, "TeamB", others, 3));
            var after = await Count();
            wrong.AddRange(from one in after
                           where one.Value > before.GetValueOrDefault(one.Key) && Words(string.Join('.', one.Key.Split('.')[^2..])).Intersect(known).ToList() is [_, ..] called
                               && !called.Intersect(Words($"{deed} {status}")).Any()
                           select $"{one.Key[1..]} grows from {before.GetValueOrDefault(one.Key)} to {one.Value} with a \"{status}\" in which nothing has happened but {deed}. Does it count what its name says? If it does, let the name say what it counts");
            before = after;
        }
        await services.Set(me, account => wrong.AddRange(account.Notices.GroupBy(notice => (notice.Title, notice.Text, notice.From)).Where(same => same.Count() > 1)
            .Select(same => $"\"{same.Key.Text}\" comes again with each match, and nothing has changed. Tell it when it becomes so; what is so after each match belongs into its answer")));
        Found.Nothing(wrong.DistinctBy(one => one.Split(' ')[0]));

        async Task<Dictionary<string, double>> Count() => Figures(Json.Parse(await services.Stored(me)), "").ToDictionary();

        static IEnumerable<string> Words(string name) => Word().Matches(name).Select(word => word.Value.ToLowerInvariant().TrimEnd('s'))
            .Select(word => word is "won" or "victory" or "victorie" ? "win" : word is "lost" or "losse" or "defeat" ? "lose" : word);

        // Lists by the names of what is in them.
        static IEnumerable<KeyValuePair<string, double>> Figures(Json value, string path) => value.IsObject ? value.Keys.SelectMany(name => Figures(value[name], $"{path}.{name}"))
            : value.IsArray ? value.SelectMany(one => one.Has("Name") ? Figures(one, $"{path}.{one["Name"].Text}") : []) : value.IsNumber ? [new(path, value.Double)] : [];
    }

    [GeneratedRegex("[A-Z]?[a-z]+")]
    private static partial Regex Word();

    [Fact]
    public async Task What_the_lobby_decides_stands_in_the_account()
    {
        var (me, other) = (await services.NewPlayer(), await services.NewPlayer());
        var lobby = new LobbyBackend(services.Backend);
        List<(string, string)> ledger = [];
        await services.Set(me, account =>
        {
            AtOnceTests.Enrich(account, services.Backend.Now);
            account.Bans = [];
        });
        await me.Ask("POST clan/create", ("clanName", $"Clan {Guid.NewGuid():N}"[..20]));
        ledger.AddRange(Ledger.Values(await Known(me)).Select(value => ("The lobby knows", $"{value.Key} {value.Value}")));
        await Does("Bans for 300 seconds", () => lobby.Ban(me.Id, 300));
        await Does("Sees the player go", () => lobby.HasLeft(me.Id));
        await Does("Begins the league match", () => lobby.UseLeagueEntry(me.Id));
        await Does("Pays a cup's winner", () => lobby.SettleCup("another", 4, [me.Id]));
        await Does("Pays a cup's first loser", () => lobby.SettleCup("third", 1, [me.Id]));
        var clan = Json.Parse(await services.Stored(me))["Clan"].Text;
        await Does("Asks for the clan", () => lobby.AskClan(other.Id, clan));
        await Does("Lets him into the clan", () => lobby.Settle(me.Id, $"clan{other.Id}", accepts: true));
        await Does("Sends him out of the clan", () => lobby.LeaveClan(me.Id, other.Id));
        await other.Ask("POST friends/request", ("toUserID", me.Id));
        await Does("Makes them friends", () => lobby.Settle(me.Id, $"{other.Id}", accepts: true));
        await Does("Pays a cup's second", () => lobby.SettleCup("fourth", 3, [me.Id]));
        Ledger.Compare("Lobby", ledger, nameof(LedgerTests));

        async Task Does(string deed, Func<Task> act)
        {
            services.Pass(TimeSpan.FromMinutes(1));
            string[] before = [await services.Stored(me), await Known(me), await services.Stored(other), await Known(other)];
            await act();
            string[] after = [await services.Stored(me), await Known(me), await services.Stored(other), await Known(other)];
            foreach (var (index, of) in new[] { "", "the lobby knows ", "the other's ", "the lobby knows the other's " }.Index())
                ledger.AddRange(Ledger.Changes(before[index], after[index]).Select(change => (deed, $"{of}{change}")));
        }

        async Task<string> Known(Player player) => Records.Write(await lobby.Account(player.Id)).ToString();
    }
}
