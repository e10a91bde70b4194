using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Ruckus.App;
using Ruckus.Engine;
using Ruckus.Game;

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
            const int stay = 5;
            var port = FreePort();
            string[] options = ["--lobby-port", $"{RoomStarter.AnyPort()}"];
            using var client = new HttpClient();
            string? servers = null;
            Uri? services = null;
            for (var tries = 0; servers is null; tries++)
            {
                var found = await Task.WhenAll(LocalServices.Find(port, stay, options), LocalServices.Find(port, stay, options));
                if (Array.Exists(found, one => one is null) && tries < 5)
                    continue; // they had ended before the second game looked
                Assert.Equal(found[0], found[1]);
                servers = await Ask(client, services = found[0]!);
            }
            Assert.Contains("fallback", servers);
            while (IsOpen(folder)) // asking them would keep them
                await Task.Delay(100);
            Assert.False(await LocalServices.Stand(client, services!));
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
            Starting.Remove(folder);
        }
    }

    /// <summary>With a folder of his own somebody has accounts of his own, whoever opens or closes his game first.</summary>
    [Fact]
    public async Task Two_people_on_a_machine_keep_their_accounts_apart()
    {
        var before = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        var folders = Enumerable.Range(0, 2).Select(_ => Path.Join(Path.GetTempPath(), $"ruckus-{Guid.NewGuid():N}")).ToArray();
        using var client = new HttpClient();
        var arePlaying = true;
        try
        {
            var port = FreePort();
            List<Uri?> found = [];
            foreach (var folder in (string[])[.. folders, folders[0]])
            {
                Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
                found.Add(await LocalServices.Find(port, 5, "--lobby-port", $"{RoomStarter.AnyPort()}"));
                Assert.NotNull(found[^1]);
                _ = Play(found[^1]!);
            }
            Assert.NotEqual(found[0], found[1]);
            Assert.Equal(found[0], found[2]);
            arePlaying = false;
            while (folders.Any(IsOpen))
                await Task.Delay(100);
        }
        finally
        {
            arePlaying = false;
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
            foreach (var folder in folders)
                Starting.Remove(folder);
        }

        // On a busy machine the first ones would end before the others stand.
        async Task Play(Uri services)
        {
            for (; arePlaying; await Task.Delay(500))
                await LocalServices.Stand(client, services);
        }
    }

    [Fact]
    public async Task A_port_that_another_program_has_is_left_to_it()
    {
        var folder = Path.Join(Path.GetTempPath(), $"ruckus-{Guid.NewGuid():N}");
        var before = Environment.GetEnvironmentVariable("XDG_DATA_HOME");
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        using var other = new TcpListener(IPAddress.Any, 0);
        other.Start();
        _ = Refuse();
        try
        {
            var port = ((IPEndPoint)other.LocalEndpoint).Port;
            var found = await LocalServices.Find(port, 5, "--lobby-port", $"{RoomStarter.AnyPort()}");
            Assert.True(found?.Port > port, $"Another program has port {port}, and the game's own services are at {found}"); // the next place may be taken, too
            while (IsOpen(folder))
                await Task.Delay(100);
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", before);
            Starting.Remove(folder);
        }

        async Task Refuse()
        {
            while (true)
                (await other.AcceptSocketAsync()).Dispose();
        }
    }

    /// <summary>It reaches everything that was started from that terminal.</summary>
    [Fact]
    public async Task The_key_that_ends_the_services_leaves_the_match_that_runs_alone()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Rooms have no terminal there.");
        var port = RoomStarter.AnyPort();
        using var room = OwnProgram.Start(["room", "-AUTOROOM", "-LOBBYIP", $"127.0.0.1:{FreePort()}", "-stayshere"], start =>
            start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true);
        room.BeginOutputReadLine();
        room.BeginErrorReadLine();
        var pass = new Json { ["instance"] = "one", ["port"] = port, ["key"] = "00", ["lobby"] = InstanceService.LobbyKey("operator").Public.Text };
        await room.StandardInput.WriteLineAsync($"{pass}");
        while (RoomStarter.PortOf(port, port)() != 0)
        {
            Assert.False(room.HasExited);
            await Task.Delay(50);
        }
        using (var key = Process.Start("kill", ["-INT", $"{room.Id}"]))
            await key.WaitForExitAsync();
        Assert.False(room.WaitForExit(500));
        room.Kill();
    }

    /// <summary>Null when they have ended already: on a busy machine a second passes quickly.</summary>
    static async Task<string?> Ask(HttpClient client, Uri services)
    {
        try
        {
            return await client.GetStringAsync(new Uri(services, "servers.json"));
        }
        catch (HttpRequestException)
        {
            return null;
        }
    }

    /// <summary>The store has a second file while it is in use.</summary>
    static bool IsOpen(string folder) => Directory.EnumerateFiles(folder, "*-wal", SearchOption.AllDirectories).Any();

    /// <summary>None of those that the system deals out, or LocalListener: before the services have it, another test could, and its services would be taken for these.</summary>
    internal static int FreePort()
    {
        for (; ; )
            try
            {
                var port = Random.Shared.Next(12000, 20000);
                using var listener = new TcpListener(IPAddress.Loopback, port);
                listener.Start();
                return port;
            }
            catch (SocketException)
            {
                // Somebody has it already.
            }
    }
}
