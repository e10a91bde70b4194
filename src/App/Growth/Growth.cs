using System.Globalization;
using System.Net.Http;
using Ruckus.Content;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>
/// How accounts grow: some play for weeks at services of their own, whose clock is moved. Their automatic battles are fought with the team that
/// they can pay; of their matches in the arena every second one is won. Nobody pays real money.
/// </summary>
static class Growth
{
    internal static async Task<int> Run(Options options)
    {
        Engine.Log.PrintsNotes = false;
        Engine.Sound.IsOn = false;
        var folder = Directory.CreateTempSubdirectory("growth");
        try
        {
            var time = new HandTime();
            await using var backend = await Backend.Open(new() { Store = Path.Join(folder.FullName, "store.db"), Port = 0, Time = time, Documents = Documents.Read });
            await using var web = await Web.Start(backend);
            using var client = new HttpClient { BaseAddress = new(web.Address) };
            List<GrowingPlayer> players = [];
            for (var number = 0; number < options.Whole("accounts", 3, least: 1); number++)
                players.Add(await GrowingPlayer.Begin(backend, client, time, options.Number("battles", 5), options.Number("matches", 0), options.Number("seed", 1) + number));
            Console.WriteLine(GrowingPlayer.Day.Head);
            for (var day = 1; day <= options.Whole("days", 21, least: 1); day++)
            {
                List<GrowingPlayer.Day> played = [];
                var begin = time.GetUtcNow();
                foreach (var player in players)
                {
                    time.Set(begin);
                    played.Add(await player.Play());
                }
                time.Set(begin.AddDays(1));
                await backend.SettleEvents();
                Console.WriteLine(GrowingPlayer.Day.Line(day, played));
            }
            foreach (var player in players)
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"quests won on day {player.Quests}; most defeats in a row: {player.MostDefeats}"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
        return 0;
    }
}

/// <summary>Stands still until it is moved. It begins on a Monday.</summary>
sealed class HandTime : TimeProvider
{
    DateTimeOffset now = new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => now;
    public void Set(DateTimeOffset moment) => now = moment;
    public void Pass(int minutes) => now = now.AddMinutes(minutes);
}
