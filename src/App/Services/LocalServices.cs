using System.Diagnostics;
using System.Net.Http;

namespace Ruckus.App;

/// <summary>
/// The services of this machine for a game that has no others: those that run already, or new ones.
/// They are a process of their own, so a second game finds them, and they end a minute after the last one.
/// </summary>
public static class LocalServices
{
    /// <summary>Seconds until they stand, on a slow machine.</summary>
    const double patience = 30;

    /// <summary>Seconds after which nobody's stand if those that were started have ended: another game may have been faster by a little.</summary>
    const double patienceWithOthers = 5;

    /// <summary>The services' address once they stand; null if they don't, and the log tells why.</summary>
    public static async Task<Uri?> Find(int port = ServicesProcess.Port, params string[] options)
    {
        var address = new Uri($"http://127.0.0.1:{port}/");
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(2) };
        if (await Stand(client, address))
            return address;
        using var process = OwnProgram.Start(["services", $"--{ServicesProcess.whileNeeded}", "--port", $"{port}", .. options]);
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < (process.HasExited ? patienceWithOthers : patience); await Task.Delay(50))
            if (await Stand(client, address))
                return address;
        return null;
    }

    /// <summary>Whether services answer there.</summary>
    public static async Task<bool> Stand(HttpClient client, Uri address)
    {
        try
        {
            using var answer = await client.GetAsync(new Uri(address, "healthcheck.json"));
            return answer.IsSuccessStatusCode;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            return false;
        }
    }
}
