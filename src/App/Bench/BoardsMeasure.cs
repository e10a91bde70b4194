using System.Diagnostics;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>
/// A hundred thousand accounts, and some of them look at boards, friends and clans. With the variable RUCKUS_STORE they lie
/// on that server: .ci/with-postgres ./bench Boards
/// </summary>
sealed class BoardsMeasure : IMeasure
{
    const int players = 100_000, clans = 2000, looking = 20, times = 200, friends = 100;

    static readonly (string What, string Request)[] boards =
    [
        ("the world", "leaderboard?leaderboardType=global"), ("a country", "leaderboard?leaderboardType=regional"),
        ("100 friends", "leaderboard?leaderboardType=friends"), ("a clan", "leaderboard?leaderboardType=clan"), ("neighbours", "leaderboard/league?"),
        ("victories", "sunday_smash/leaderboard?"), ("clans", "clan/leaderboard?"), ("the own clan's page", "clan?"), ("a profile", "players/profile?"),
        ("the list of 100 friends", "friends/list?"),
    ];

    readonly HttpClient client = new();

    public IEnumerable<Reading> Take()
    {
        var folder = Path.Join(Path.GetTempPath(), $"ruckus-boards-{Environment.ProcessId}");
        var server = Environment.GetEnvironmentVariable("RUCKUS_STORE");
        var readings = Run(server ?? Path.Join(folder, "store.db")).GetAwaiter().GetResult();
        if (server is null)
            Directory.Delete(folder, recursive: true);
        return readings;
    }

    async Task<List<Reading>> Run(string place)
    {
        await using (var store = await Store.Open(place))
            await Fill(store);
        await using var backend = await Backend.Open(new() { Store = place, Port = 0, Time = MovedTime.To("6", null) });
        await using var web = await Web.Start(backend);
        var tokens = await LogIn(place, web.Address);
        var (readings, slowest) = (new List<Reading>(), 0.0);
        foreach (var (what, request) in boards)
        {
            List<double> taken = [];
            for (var i = -looking; i < times; i++)
            {
                var start = Stopwatch.GetTimestamp();
                await Ask(web.Address + "api/v1/" + request, tokens[(i + looking) % looking]);
                if (i >= 0)
                    taken.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            taken.Sort();
            readings.Add(new($"{(readings.Count == 0 ? "100,000 players, half of all looks at " : "  ")}{what}", "20", taken[times / 2], "ms"));
            slowest = Math.Max(slowest, taken[times * 99 / 100]);
        }
        readings.Add(new("  99 of 100 looks at any of them", "", slowest, "ms"));
        return readings;
    }

    /// <summary>Fills the board with players, whose places come from their numbers, as if at random.</summary>
    static async Task Fill(Store store)
    {
        var record = new Account { Name = "Somebody", Formation = new string('x', 1000) }.Write();
        var numbers = $"with recursive numbers(n) as (select 1 union all select n + 1 from numbers where n < {players})";
        await store.Change(async change =>
        {
            await change.Run($"{numbers} insert into accounts (device, version, record) select 'device ' || n, 0, @record from numbers", ("record", record));
            await change.Run($"""
                {numbers} insert into people (account, name, avatar, country, clan, league_points, league, xp, last_played, gold, silver, bronze, run, wins, reached)
                select n, 'Player' || n, 'avatar_1', case n % 4 when 0 then 'GB' when 1 then 'DE' when 2 then 'RS' else 'FI' end, 'Clan ' || n % {clans},
                    n % 5000 * 7919 % 5000, 1, 0, 0, n % 7, n % 11, n % 100, @run, n * 7 % 20, n from numbers
                """, ("run", Run(MovedTime.To("6", null).GetUtcNow().UtcDateTime)));
            return true;
        });
        await store.Change(change => change.Run("analyze"));

        static int Run(DateTime sunday) => (sunday.Date - new DateTime(2024, 1, 1)).Days;
    }

    /// <summary>Each with friends, and in a clan of fifty.</summary>
    async Task<string[]> LogIn(string place, string address)
    {
        await using var store = await Store.Open(place);
        var tokens = new string[looking];
        for (var i = 0; i < looking; i++)
        {
            using var form = new FormUrlEncodedContent([new("id", Guid.NewGuid().ToString("N")), new("type", "device")]);
            using var answer = await client.PostAsync(new Uri(address + "api/v1/loginzqk"), form);
            var player = Json.Parse(await answer.Content.ReadAsStringAsync())["player_data"];
            tokens[i] = player["token"].Text;
            var clan = new Clan
            {
                Name = $"Clan {i}",
                Members = [.. Enumerable.Range(0, Clan.MostMembers - 1).Select(n => new Member { Id = i + clans * (n + 1) })]
            };
            clan.Members.Add(new() { Id = player["userID"].Int });
            await store.Change(change => change.Found(clan));
            await store.Change(player["userID"].Int, account =>
            {
                (account.LeaguePoints, account.Clan) = (i * 200, clan.Name);
                account.Friends = [.. Enumerable.Range(0, friends).Select(n => 1 + (n * 911 + i) % players)];
                return true;
            });
        }
        return tokens;
    }

    async Task Ask(string address, string token)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, address);
        request.Headers.TryAddWithoutValidation("Authorization", $"Bearer {token}");
        using var answer = await client.SendAsync(request);
        if (!answer.IsSuccessStatusCode || (await answer.Content.ReadAsByteArrayAsync()).Length == 0)
            throw new InvalidOperationException($"{address}: {(int)answer.StatusCode}");
    }
}
