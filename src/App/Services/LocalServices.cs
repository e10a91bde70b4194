using System.Diagnostics;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>
/// The services of this machine for a game that has no others: those that run already, or new ones.
/// They are a process of their own, so a second game finds them, and they end a minute after the last one.
/// Somebody else's, with a data folder of his own, are left alone: the accounts in there are his.
/// </summary>
public static class LocalServices
{
    /// <summary>Seconds until they stand, on a slow machine.</summary>
    const double patience = 30;

    /// <summary>Seconds after which nobody's stand if those that were started have ended: another game may have been faster by a little.</summary>
    const double patienceWithOthers = 5;

    /// <summary>So many people on one machine can have their own, so many ports apart.</summary>
    const int places = 8, apart = 10;

    /// <summary>A name for the data folder that tells nobody where it is.</summary>
    internal static string Home => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Files.Usual)))[..16];

    /// <summary>The services' address once they stand; null if they don't, and the log tells why.</summary>
    /// <param name="stay">Seconds that they stay when the last game has ended.</param>
    public static async Task<Uri?> Find(int port = ServicesProcess.Port, int stay = 60, params string[] options)
    {
        using var client = new HttpClient(new SocketsHttpHandler { Proxy = new OutwardProxy() }) { Timeout = TimeSpan.FromSeconds(2) };
        for (var place = 0; place < places; place++)
        {
            var address = new Uri($"http://127.0.0.1:{port + place * apart}/");
            var areOwn = await HomeOf(client, address) is null
                && await Begin(client, address, [$"--{ServicesProcess.whileNeeded}", $"{stay}", .. options, .. options.Contains("--lobby-port") ? [] : (string[])["--lobby-port", $"{Lobby.Port + place * apart}"]]);
            switch (await HomeOf(client, address))
            {
                case null when !areOwn && (IsTaken(SocketType.Stream, address.Port) || IsTaken(SocketType.Dgram, Lobby.Port + place * apart)):
                    break; // by another program
                case null:
                    return null;
                case var home when home == "" || home == Home:
                    return address;
            }
        }
        return null;
    }

    /// <summary>Ends when they stand, or have had time enough.</summary>
    /// <returns>The new ones run, even if they are too slow to answer.</returns>
    static async Task<bool> Begin(HttpClient client, Uri address, string[] options)
    {
        using var process = OwnProgram.Start(["services", "--port", $"{address.Port}", .. options]);
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < (process.HasExited ? patienceWithOthers : patience); await Task.Delay(50))
            if (await Stand(client, address))
                break;
        return !process.HasExited;
    }

    static bool IsTaken(SocketType kind, int port)
    {
        try
        {
            using var socket = new Socket(AddressFamily.InterNetwork, kind, ProtocolType.Unspecified);
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return false;
        }
        catch (SocketException)
        {
            return true;
        }
    }

    /// <summary>Whether services answer there.</summary>
    public static async Task<bool> Stand(HttpClient client, Uri address) => await HomeOf(client, address) is not null;

    /// <summary>Whose services answer there: empty for everybody's, null for none.</summary>
    static async Task<string?> HomeOf(HttpClient client, Uri address)
    {
        try
        {
            return Json.Parse(await client.GetStringAsync(new Uri(address, "healthcheck.json")))["home"].Text;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or FormatException)
        {
            return null;
        }
    }
}
