using System.Net;
using System.Net.Sockets;
using Ruckus.App;

namespace Ruckus.Tests;

/// <summary>The game brings its services along.</summary>
public class LocalServicesTests : InWorld
{
    [Fact]
    public async Task Two_games_share_the_services_that_end_when_nobody_needs_them()
    {
        var folder = Path.Join(Path.GetTempPath(), $"ruckus-{Guid.NewGuid():N}");
        var before = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        try
        {
            var port = FreePort();
            string[] options = ["--lobby-port", $"{FreePort()}", "--while-needed", "1"];
            var found = await Task.WhenAll(LocalServices.Find(port, options), LocalServices.Find(port, options));
            Assert.All(found, one => Assert.Equal($"http://127.0.0.1:{port}/", $"{one}"));

            using var client = new HttpClient();
            Assert.Contains("fallback", await client.GetStringAsync(new Uri(found[0]!, "servers.json")));
            while (IsOpen(folder)) // whoever asks them keeps them
                await Task.Delay(100);
            Assert.False(await LocalServices.Stand(client, found[0]!));
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>The store has a second file while it is in use.</summary>
    static bool IsOpen(string folder) => Directory.EnumerateFiles(folder, "*-wal", SearchOption.AllDirectories).Any();

    internal static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
