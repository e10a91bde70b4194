using System.Diagnostics;
using Ruckus.Content;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>The practice yard as a room without a window: it decides, the players' programs show.</summary>
static class Yard
{
    internal const int Port = 7300;

    internal static int Run(Options options)
    {
        Sound.IsOn = false;
        (NetworkSettings.MinLatency, NetworkSettings.MaxLatency) = (options.Number("delay", 0), options.Number("delay", 0));
        Match.Register(options);
        MatchOptions.Interface = null;
        Practice.Host(options.Number("port", Port));
        Console.WriteLine($"The yard is open at port {Network.Port}.");

        var watch = Stopwatch.StartNew();
        while (true)
        {
            World.Turn();
            var early = Clock.Now - watch.Elapsed.TotalSeconds;
            if (early > 0)
                Thread.Sleep(TimeSpan.FromSeconds(early));
        }
    }
}
