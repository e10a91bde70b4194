using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A lobby with its starter, clients, and the rooms that it has started, on one wire.</summary>
sealed class Town
{
    internal const string operatorKey = "the operator's key";

    readonly Wire wire = new() { MinLatency = 10, MaxLatency = 10 };
    readonly List<(string[] arguments, string secret)> ordered = [];

    /// <param name="hasMatches">Its rooms hold real matches; else somebody plays the room.</param>
    /// <param name="mostRooms">At a time.</param>
    internal Town(bool hasMatches = false, int mostRooms = 20)
    {
        (this.hasMatches, this.mostRooms) = (hasMatches, mostRooms);
        Services = OpenServices("");
    }

    readonly bool hasMatches;
    readonly int mostRooms;

    internal Peer Services { get; private set; }
    internal List<Peer> Rooms { get; } = [];

    /// <summary>They are the developers' own.</summary>
    internal bool HasTestRooms { get; init; }

    /// <summary>Rooms that were asked for don't start any more.</summary>
    internal bool IsBroken { get; set; }

    internal static FakeBackend Backend = null!;
    internal static Lobby Lobby = null!;

    internal Peer Client(int player, string? token = null, bool isElsewhere = false, bool isBack = false)
    {
        token ??= $"token {player}";
        if (isElsewhere)
            wire.Elsewhere.Add($"player {player}");
        return wire.Add($"player {player}", () => ClientEnd.Start(Lobby.Port, token, isBack));
    }

    internal Peer Stranger(Action start) => wire.Add("stranger", start);

    internal static string Told(Peer client) => client.Ask(() => string.Join('\n', ClientEnd.Diary));
    internal static string Heard(Peer room) => room.Ask(() => string.Join('\n', RoomEnd.Diary));

    internal void Run(double seconds)
    {
        for (var end = wire.Now + seconds; wire.Now < end - 1e-6;)
        {
            wire.Run(Clock.StepLength);
            foreach (var (arguments, secret) in ordered)
                Rooms.Add(wire.Add($"room {Rooms.Count}", HasTestRooms ? () => MatchEnd.StartTest(arguments, secret) : hasMatches ? () => MatchEnd.Start(arguments, secret) : () => RoomEnd.Start(arguments, secret)));
            ordered.Clear();
        }
    }

    internal void RunUntil(Func<bool> holds, double within = 60)
    {
        for (var end = wire.Now + within; !holds(); Run(Clock.StepLength))
            Assert.True(wire.Now < end, $"Still not so after {within} seconds.");
    }

    /// <summary>The process is killed, and another one begins with what lay in its store.</summary>
    internal void RestartServices(double pause)
    {
        var saved = Services.Ask(() => Backend.Save());
        Services.Do(World.Reset);
        Run(pause);
        Services = OpenServices(saved);
    }

    Peer OpenServices(string saved)
    {
        var order = (string[] arguments, string secret) =>
        {
            if (!IsBroken)
                ordered.Add((arguments, secret));
        };
        var port = 20000;
        var freePort = () => ++port;
        var most = mostRooms;
        return wire.Add("services", () =>
        {
            Documents.Add();
            Backend = new();
            if (saved != "")
                Backend.Load(saved);
            Lobby = Lobby.Open(CountedBackend.Of(Backend), operatorKey);
            new SceneObject("starter").Add(new RoomStarter
            {
                Host = "localhost", Port = Lobby.Port, OperatorKey = operatorKey, Most = most, FreePort = freePort,
                Start = (arguments, secret) =>
                {
                    order(arguments, secret);
                    return new Process();
                },
            });
        });
    }

    sealed class Process : IRoomProcess
    {
        public bool HasEnded { get; private set; }
        public void Tell(string line) => HasEnded |= line == "stop";
        public void Kill() => HasEnded = true;
    }
}
