using System.Buffers;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>A thousand players log in, buy and report matches, 32 at any time. How much later are their answers than a plain file?</summary>
sealed class ServicesMeasure : IMeasure
{
    const int players = 1000, atOnce = 32, largest = 100_000;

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
        await using var backend = await Backend.Open(new() { Store = store, Port = 0 });
        await using var web = await Web.Start(backend);
        foreach (var isWarm in new[] { false, true })
        {
            files.Clear();
            answers.Clear();
            await Parallel.ForAsync(0, players, new ParallelOptions { MaxDegreeOfParallelism = atOnce }, async (_, _) => await Play(web.Address));
        }
    }

    async Task Play(string address)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(largest);
        await Play(address, buffer);
        ArrayPool<byte>.Shared.Return(buffer);
    }

    async Task Play(string address, byte[] buffer)
    {
        var secret = Guid.NewGuid().ToString("N");
        var login = await Ask(buffer, answers, HttpMethod.Post, address + "api/v1/loginzqk", "", ("id", secret), ("type", "device"));
        var (token, id) = (Member(login, "token"), Member(login, "userID"));
        var report = Json.Array(new Json
        {
            ["playerID"] = id, ["status"] = "win", ["hero"] = "grandma", ["team"] = "TeamA", ["kills"] = "5", ["damageDone"] = "900"
        }).ToString();
        foreach (var name in new[] { "players/heroes", "cards", "cards/get-items-equipped", "achievements", "players/info" })
            await Ask(buffer, answers, HttpMethod.Get, address + "api/v1/" + name, token);
        await Ask(buffer, answers, HttpMethod.Post, address + "api/v1/players/tutorialProgress", token, ("tutorialProgress", "1"));
        await Ask(buffer, answers, HttpMethod.Post, address + "api/v1/cards/upgrade", token, ("itemID", "hot_pants"), ("itemType", "items"));
        await Ask(buffer, answers, HttpMethod.Post, address + "api/v1/players/single", token, ("battleHistories", report));
        await Ask(buffer, files, HttpMethod.Get, address + "healthcheck.json", "");
    }

    /// <summary>Picked out of the answer as it came: the players are elsewhere, and whatever they make of it mustn't burden the services here.</summary>
    static string Member(ArraySegment<byte> answer, string name)
    {
        var rest = answer.AsSpan(answer.AsSpan().IndexOf(Encoding.ASCII.GetBytes($"\"{name}\":")) + name.Length + 3);
        return Encoding.ASCII.GetString(rest[..rest.IndexOfAny((byte)',', (byte)'}')]).Trim('"');
    }

    async Task<ArraySegment<byte>> Ask(byte[] buffer, ConcurrentBag<double> times, HttpMethod method, string address,
        string token, params (string Name, string Value)[] fields)
    {
        using var request = new HttpRequestMessage(method, address);
        if (fields.Length > 0)
            request.Content = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        request.Headers.TryAddWithoutValidation("Authorization", $"Bearer {token}");
        var start = Stopwatch.GetTimestamp();
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
        await using var stream = await answer.Content.ReadAsStreamAsync();
        var length = await stream.ReadAtLeastAsync(buffer, buffer.Length, throwOnEndOfStream: false);
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        return answer.IsSuccessStatusCode ? new(buffer, 0, length) : throw new InvalidOperationException($"{address}: {(int)answer.StatusCode}");
    }

    static double At(IEnumerable<double> times, int percent)
    {
        var sorted = times.Order().ToList();
        return sorted[sorted.Count * percent / 100];
    }
}
