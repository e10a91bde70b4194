using System.Collections.Concurrent;
using System.Diagnostics;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>A thousand players log in, buy and report matches, 32 at any time. How much later are their answers than a plain file?</summary>
sealed class ServicesMeasure : IMeasure
{
    const int players = 1000, atOnce = 32;

    readonly HttpClient client = new();
    readonly ConcurrentBag<double> files = [], answers = [];

    public IEnumerable<Reading> Take()
    {
        var folder = Path.Join(Path.GetTempPath(), $"ruckus-services-{Environment.ProcessId}");
        Run(Path.Join(folder, "store.db")).Wait();
        Directory.Delete(folder, recursive: true);
        var late = At(answers, 99) - At(files, 99);
        yield return new("services, 1,000 players: half of the answers within", "", At(answers, 50), "ms");
        yield return new("  99 of 100 within", "", At(answers, 99), "ms");
        yield return new("  later than a plain file, 99 of 100", "20", late, "ms");
    }

    async Task Run(string store)
    {
        Log.IsOn = false;
        await using var backend = await Backend.Open(new() { Store = store, Port = 0 });
        await using var web = await Web.Start(backend);
        foreach (var isWarm in new[] { false, true })
        {
            files.Clear();
            answers.Clear();
            await Parallel.ForAsync(0, players, new ParallelOptions { MaxDegreeOfParallelism = atOnce }, async (_, _) => await Play(web.Address));
        }
        Log.IsOn = true;
    }

    async Task Play(string address)
    {
        var secret = Guid.NewGuid().ToString("N");
        var login = await Ask(answers, HttpMethod.Post, address + "api/v1/loginzqk", "", ("id", secret), ("type", "device"));
        var (token, id) = (Json.Parse(login)["player_data"]["token"].Text, Json.Parse(login)["player_data"]["userID"].Int);
        var report = Json.Array(new Json { ["playerID"] = $"{id}", ["status"] = "win", ["hero"] = "grandma", ["team"] = "TeamA", ["kills"] = "5", ["damageDone"] = "900" }).ToString();
        foreach (var name in new[] { "players/heroes", "cards", "cards/get-items-equipped", "achievements", "players/info" })
            await Ask(answers, HttpMethod.Get, address + "api/v1/" + name, token);
        await Ask(answers, HttpMethod.Post, address + "api/v1/players/tutorialProgress", token, ("tutorialProgress", "1"));
        await Ask(answers, HttpMethod.Post, address + "api/v1/cards/upgrade", token, ("itemID", "hot_pants"), ("itemType", "items"));
        await Ask(answers, HttpMethod.Post, address + "api/v1/players/single", token, ("battleHistories", report));
        await Ask(files, HttpMethod.Get, address + "healthcheck.json", "");
    }

    async Task<string> Ask(ConcurrentBag<double> times, HttpMethod method, string address, string token, params (string Name, string Value)[] fields)
    {
        using var request = new HttpRequestMessage(method, address);
        if (fields.Length > 0)
            request.Content = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        request.Headers.TryAddWithoutValidation("Authorization", $"Bearer {token}");
        var start = Stopwatch.GetTimestamp();
        using var answer = await client.SendAsync(request);
        var text = await answer.Content.ReadAsStringAsync();
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        return answer.IsSuccessStatusCode ? text : throw new InvalidOperationException($"{address}: {(int)answer.StatusCode} {text}");
    }

    static double At(IEnumerable<double> times, int percent)
    {
        var sorted = times.Order().ToList();
        return sorted[sorted.Count * percent / 100];
    }
}
