using System.Diagnostics;
using Ruckus.App;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>The services are killed in the middle of their work, and what they have answered still holds.</summary>
public sealed class CrashTests(LocalServices services) : IClassFixture<LocalServices>
{
    const string rounds = "RUCKUS_CRASH_ROUNDS";
    const int start = 1_000_000;

    /// <summary>Ten buy new quests without end, and play matches together.</summary>
    sealed class Buyer(Player player)
    {
        public Player Player => player;
        public int Acknowledged, Left = start;

        /// <summary>What his page says of the next ones.</summary>
        public int Price;
    }

    [Fact]
    public async Task Killed_at_any_moment_they_lose_and_give_away_nothing()
    {
        var buyers = new List<Buyer>();
        for (var i = 0; i < 10; i++)
            buyers.Add(new(await services.NewPlayer()));
        foreach (var buyer in buyers)
            await services.Set(buyer.Player, account => account.Purse[Currency.Hard] = start);
        var reported = 0;
        for (var round = 0; round < (int.TryParse(Environment.GetEnvironmentVariable(rounds), out var wanted) ? wanted : 3); round++)
        {
            var (server, at) = await Start();
            foreach (var buyer in buyers)
                buyer.Price = (await buyer.Player.Record())["dailyQuests"]["newQuestsPriceInHard"].Int;
            var before = buyers.Sum(buyer => buyer.Acknowledged);
            var buying = buyers.Select(buyer => Buy(buyer, at)).ToArray();
            var reporting = Report(buyers, at, round);
            // It is warm once each has had a few answers.
            while (buyers.Sum(buyer => buyer.Acknowledged) < before + 5 * buyers.Count)
                await Task.Delay(5);
            await Task.Delay(Random.Shared.Next(300));
            server.Kill();
            await server.WaitForExitAsync();
            await Task.WhenAll(buying);
            reported += await reporting;

            // What was acknowledged is there, what was under way is there whole or not at all.
            var matches = new HashSet<int>();
            foreach (var buyer in buyers)
            {
                await services.Set(buyer.Player, account =>
                {
                    matches.Add(account.Today.Matches);
                    var sets = account.Today.QuestSets;
                    Assert.True(sets - buyer.Acknowledged is 0 or 1, $"A player was told {buyer.Acknowledged} times that he has bought new quests, and then the services were killed. His account knows of {sets} purchases: "
                        + (sets < buyer.Acknowledged ? "what was answered has to be stored before" : "only one more can have been under way, so something else counts as one, or one counts several times"));
                    buyer.Left -= sets > buyer.Acknowledged ? buyer.Price : 0;
                    Assert.True(account[Currency.Hard] == buyer.Left,
                        $"{sets} times new quests were bought. By the prices that his page showed a player should have {buyer.Left} of {start} gems left, and he has {account[Currency.Hard]}");
                    buyer.Acknowledged = sets;
                });
            }
            Assert.True(matches.Count == 1, $"Ten players were in the same matches, and when the services were killed some had been paid for {matches.Min()} and others for {matches.Max()}: a report is stored for all at once, or for nobody");
            Assert.True(matches.Single() - reported is 0 or 1, $"Rooms were told {reported} times that their match is paid, and then the services were killed. The players' accounts know of {matches.Single()} matches, "
                + "and only one more can have been under way");
            reported = matches.Single();
        }
    }

    async Task Buy(Buyer buyer, string at)
    {
        try
        {
            (int Status, string Text) answer;
            while ((answer = await services.Send(at, "POST api/v1/daily-quests/refresh", buyer.Player.Token, [])).Status == 200)
                (buyer.Acknowledged, buyer.Left, buyer.Price) = (buyer.Acknowledged + 1, buyer.Left - buyer.Price, Json.Parse(answer.Text)["newQuestsPriceInHard"].Int);
            Assert.Fail($"After {buyer.Acknowledged} purchases a player with many gems gets no new quests for them: {answer.Text}");
        }
        catch (HttpRequestException)
        {
            // The services are dead.
        }
    }

    /// <summary>
    /// Rooms report one match of all ten after the other. Nobody wins: victories
    /// bring hard currency too, and the sums here know only the purchases.
    /// </summary>
    /// <returns>How many reports were answered.</returns>
    async Task<int> Report(List<Buyer> buyers, string at, int round)
    {
        var entries = Json.Array([.. buyers.Select((buyer, index) => new Json
        {
            ["playerID"] = $"{buyer.Player.Id}", ["team"] = index % 2 == 0 ? "TeamA" : "TeamB", ["status"] = "lose", ["hero"] = "grandma", ["kills"] = "1",
        })]);
        var seats = Json.Array([.. buyers.Select(buyer => new Json { ["player"] = buyer.Player.Id })]);
        for (var answered = 0; ; answered++)
            try
            {
                var token = await services.Backend.KeepMatch(new() { ["instance"] = $"{round}, {answered}", ["key"] = "key", ["mode"] = 0, ["seats"] = seats });
                Assert.Equal(200, (await services.Send(at, "POST api/v1/server/match", token, [("battleHistories", entries)])).Status);
            }
            catch (HttpRequestException)
            {
                return answered;
            }
    }

    async Task<(Process Server, string Address)> Start()
    {
        var file = Path.GetTempFileName();
        var server = OwnProgram.Start(["-method", $"{typeof(ServicesToKill).FullName}.{nameof(ServicesToKill.Serve)}", "-explicit", "only"], start =>
        {
            (start.Environment[ServicesToKill.Place], start.Environment[ServicesToKill.Address]) = (services.Place, file);
            start.RedirectStandardInput = start.RedirectStandardOutput = true;
        }, typeof(CrashTests).Assembly);
        string at;
        while ((at = await File.ReadAllTextAsync(file)) == "")
        {
            Assert.False(server.HasExited);
            await Task.Delay(10);
        }
        File.Delete(file);
        return (server, at);
    }
}

/// <summary>Isn't a test: the process that is killed.</summary>
public sealed class ServicesToKill
{
    internal const string Place = "RUCKUS_CRASH_STORE", Address = "RUCKUS_CRASH_ADDRESS";

    /// <summary>Serves until then, or until whoever started it is gone.</summary>
    [Fact(Explicit = true)]
    public async Task Serve()
    {
        await using var backend = await Backend.Open(new() { Store = Environment.GetEnvironmentVariable(Place)!, Port = 0, Time = new LocalServices() });
        await using var web = await Web.Start(backend);
        await File.WriteAllTextAsync(Environment.GetEnvironmentVariable(Address)!, web.Address);
        await Console.In.ReadToEndAsync();
    }
}
