using System.Diagnostics;
using System.Net;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>A room that somebody opens for his friends: it waits until all have come, or until he presses Enter.</summary>
static class Host
{
    internal const int Port = 7300;

    /// <summary>Seconds after which a yard that nobody visits closes.</summary>
    const double patience = 600;

    internal static int Run(Options options)
    {
        (NetworkSettings.MinLatency, NetworkSettings.MaxLatency) = (options.Whole("delay", 0), options.Whole("delay", 0));
        NetworkSettings.ChanceOfLoss = options.Whole("loss", 0, 100) / 100f;
        LoggerManager.Instance.RegisterLogCallback();
        DedicatedRoom.Prepare(options);
        var scene = options.Text("scene", Arena3Lanes.Name);
        var isYard = scene is Practice.Name or RoomTrials.Yard;
        if (scene == RoomTrials.Yard)
            Trials.Register();
        if (!Scenes.Names.Contains(scene))
            throw new SlipException($"There is no scene {scene} for others, but there are {string.Join(", ", Scenes.Names)}.");
        // In the yard everybody plays as soon as he comes.
        var people = isYard ? 0 : options.Whole("players", 1, 10);
        DocumentCheck.OwnConfiguration(MatchRoom.OwnConfig, Files.Text(MatchRoom.OwnConfig) ?? "{}").ForEach(Console.Error.WriteLine);
        try
        {
            var room = GameRoom.Open(new()
            {
                Options = new() { Players = people }, Scene = scene, IsPatient = true, IsForBots = people == 0 && !isYard, HasOwnDocuments = true,
            }, options.Whole("port", Port, ushort.MaxValue));
            Console.WriteLine($"Open at port {Network.Port}. Players come in with ./play --join {string.Join(" or ", OwnAddresses.All.DefaultIfEmpty(IPAddress.Loopback))}{(Network.Port == Port ? "" : $" --port {Network.Port}")}.");
            if (people > 1)
                Console.WriteLine($"The match begins when {people} have come, or when you press Enter.");
            GameVars.OnGameOver += winner => Console.WriteLine($"{winner} has won.");
            var (panel, shutdown, console) = (room.Add<ServerGUI>(), new AutoShutdown(patience), new RoomConsole());
            var shown = "";
            var pace = options.Has("pace") ? new Pace() : null;
            return DedicatedRoom.Play(room, () =>
            {
                pace?.Count();
                if (isYard)
                    shutdown.Step();
                console.Obey(room);
                if (room.IsClosed || panel.PlayersATeam + panel.PlayersBTeam == shown)
                    return;
                shown = panel.PlayersATeam + panel.PlayersBTeam;
                Console.WriteLine($"Here: {string.Join(", ", GameVars.playersList.Select(player => player.heroName))}.");
            });
        }
        catch (IOException error) when (error is not SlipException)
        {
            Console.Error.WriteLine($"{error.Message} Choose another one with --port.");
            return 1;
        }
    }

    /// <summary>Tells how many steps it makes, for those who measure.</summary>
    internal sealed class Pace
    {
        internal const string Word = "steps a second:";
        const double pause = 5;

        readonly Stopwatch watch = Stopwatch.StartNew();
        int steps;

        internal void Count()
        {
            steps++;
            if (watch.Elapsed.TotalSeconds < pause)
                return;
            Console.WriteLine(FormattableString.Invariant($"{Word} {steps / watch.Elapsed.TotalSeconds:0.0}"));
            steps = 0;
            watch.Restart();
        }
    }
}
