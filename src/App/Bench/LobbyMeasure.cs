using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>How long the lobby takes to answer, alone and with ten thousand idle clients; and how soon they are back after its process was killed.</summary>
sealed class LobbyMeasure : IMeasure
{
    const int crowds = 4, clients = 2500, questions = 1000;

    readonly string folder = Path.Join(Path.GetTempPath(), $"ruckus-lobby-{Environment.ProcessId}");
    readonly int port = FreePort(), lobbyPort = FreePort();
    readonly List<double> answers = [];
    Link link = null!;

    public IEnumerable<Reading> Take()
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        var services = Start("services", "--while-needed", "600");
        Process[] others = [];
        try
        {
            Wait(() => LocalServices.Stand(new(), new($"http://127.0.0.1:{port}/")).Result);
            var alone = Ask();
            others = [.. Enumerable.Range(0, crowds).Select(_ => Start("crowd", "--clients", $"{clients}"))];
            Expect(others, "All are in.");
            var crowded = Ask();
            yield return new($"lobby, {crowds * clients:N0} idle clients: half of the answers within", "", At(crowded, 50), "ms");
            yield return new("  99 of 100 within", "", At(crowded, 99), "ms");
            yield return new("  later than without them, 99 of 100", "20", At(crowded, 99) - At(alone, 99), "ms");

            services.Kill();
            services.WaitForExit();
            services = Start("services", "--while-needed", "600");
            var watch = Stopwatch.StartNew();
            Expect(others, "Some are lost.");
            Expect(others, "All are in.");
            yield return new("  killed and started anew: all are back after (333 a second)", "", watch.Elapsed.TotalSeconds, "s");
        }
        finally
        {
            foreach (var process in (Process[])[services, .. others])
                process.Kill();
            Directory.Delete(folder, recursive: true);
        }
    }

    Process Start(params string[] arguments) => OwnProgram.Start([.. arguments, "--port", $"{port}", "--lobby-port", $"{lobbyPort}"], start =>
    {
        start.Environment["XDG_DATA_HOME"] = folder;
        (start.RedirectStandardOutput, start.RedirectStandardError) = (true, true);
    });

    static void Expect(Process[] crowd, string line)
    {
        foreach (var one in crowd)
            while (one.StandardOutput.ReadLine() is { } heard && heard != line)
                continue;
    }

    /// <summary>Milliseconds from question to answer, many times.</summary>
    List<double> Ask()
    {
        answers.Clear();
        link = Link.Join("127.0.0.1", lobbyPort);
        link.Listen(this);
        Wait(() => link.IsConnected);
        for (var asked = 0; asked < questions; asked++)
        {
            link.Peers[0].PingLobby((float)Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Wait(() => answers.Count > asked);
        }
        link.Close();
        return [.. answers.Order()];
    }

    readonly long start = Stopwatch.GetTimestamp();

    [Message(Sender.Server)] void PingLobbyReply(float sent) => answers.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds - sent);

    static void Wait(Func<bool> holds)
    {
        while (!holds())
        {
            Network.Step();
            Thread.Sleep(1);
        }
    }

    static double At(List<double> sorted, int percent) => sorted[sorted.Count * percent / 100];

    static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
