using System.Diagnostics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>A room without a window: it decides, the players' programs show.</summary>
static class Host
{
    internal static int Run(Options options)
    {
        Sound.IsOn = false;
        (NetworkSettings.MinLatency, NetworkSettings.MaxLatency) = (options.Number("delay", 0), options.Number("delay", 0));
        Match.Register(options);
        GameVars.wUI = false;
        MatchRoom.WaitFor = options.Number("players", 1);
        try
        {
            Rooms.Host(options.Text("scene", Arena3Lanes.Name), options.Number("port", Rooms.Port));
        }
        catch (IOException error)
        {
            Console.Error.WriteLine($"{error.Message} Choose another one with --port.");
            return 1;
        }
        Console.WriteLine($"Open at port {Network.Port}. Players come in with ./play --join and this machine's address.");

        // Everybody sees the end, then the room closes.
        const int farewell = 15;
        var end = double.MaxValue;
        GameVars.OnGameOver += winner =>
        {
            Console.WriteLine($"{winner} has won.");
            end = Clock.Now + farewell;
        };

        var watch = Stopwatch.StartNew();
        while (Clock.Now < end)
        {
            World.Turn();
            var early = Clock.Now - watch.Elapsed.TotalSeconds;
            if (early > 0)
                Thread.Sleep(TimeSpan.FromSeconds(early));
        }
        Network.Finish();
        return 0;
    }
}
