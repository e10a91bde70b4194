using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>
/// Several peers in one test, stepped in turn, with their own clock and network between them. All live at "localhost" and have different ports:
/// <code>
/// var wire = new Wire { ChanceOfLoss = 0.2f };
/// var room = wire.Add("room", () => Network.Host(7199, 19));
/// var ann = wire.Add("ann", () => Network.Join("localhost", 7199));
/// wire.Run(seconds: 1);
/// </code>
/// </summary>
public sealed class Wire
{
    /// <summary>On a peer's side: what tells its log to the test, and its real network.</summary>
    static Action<string, string, LogKind>? listener;
    static Func<int, ITransport>? socket;

    readonly Dictionary<int, Queue<(int from, byte[] datagram)>> ports = [];
    readonly List<(Peer peer, Action turn)> peers = [];
    int lastPort = 50000, lastElsewhere = WireEnd.FirstElsewhere;

    public float ChanceOfLoss { get; init; }
    public float ChanceOfDuplicates { get; init; }

    /// <summary>Milliseconds one way. Between two different values datagrams overtake each other.</summary>
    public float MinLatency { get; init; }
    public float MaxLatency { get; init; }
    public int Seed { get; init; } = 1;

    /// <summary>No wire of ours, but the real network of this machine.</summary>
    public bool IsReal { get; init; }

    public double Now { get; private set; }

    /// <summary>Names of peers whose line is dead: nothing comes through, either way.</summary>
    public HashSet<string> Cut { get; } = [];

    /// <summary>Names of peers whose machine sleeps. What is sent to them lies there when they wake.</summary>
    public HashSet<string> Asleep { get; } = [];

    /// <summary>Names of peers, before they are added, that others see coming over another connection to the network.</summary>
    public HashSet<string> Elsewhere { get; } = [];

    /// <summary>Sees every datagram: from, to, and its bytes.</summary>
    public Action<int, int, byte[]>? Passing { get; set; }

    /// <summary>A new peer, and the first thing it does. What it stores is there for later ones of its name.</summary>
    public Peer Add(string name, Action start)
    {
        var peer = new Peer(name);
        var (loss, duplicates, least, most, seed) = (ChanceOfLoss, ChanceOfDuplicates, MinLatency, MaxLatency, Seed * 1000 + peers.Count);
        var test = TestContext.Current.Test;
        var (log, plug, unplug, send, receive) = (new Action<string, string, int>((message, stack, kind) =>
            {
                peer.Logged.Add($"{(LogKind)kind}: {message}{stack}");
                if (TestContext.Current.Test == test) // the next one takes down what this one has left
                    FaultsAttribute.Hear(name, $"{message}\n{stack}", (LogKind)kind);
            }), new Func<int, int>(port => Plug(port == 0 && Elsewhere.Contains(name) ? ++lastElsewhere : port)), new Action<int>(Unplug),
            new Action<int, int, byte[]>((from, to, datagram) =>
            {
                if (!Cut.Contains(name))
                    Send(from, to, datagram);
            }), new Func<int, (int, byte[])?>(port =>
            {
                if (Cut.Contains(name))
                    ports[port].Clear();
                return Receive(port);
            }));
        var now = () => Now;
        var isReal = IsReal;
        var folder = Path.Join(Files.Folder, name);
        peer.Do(() =>
        {
            Files.Folder = folder;
            Log.Output = null;
            Log.Written -= listener;
            Log.Written += listener = (message, stack, kind) => log(message, stack, (int)kind);
            (NetworkSettings.ChanceOfLoss, NetworkSettings.ChanceOfDuplicates, NetworkSettings.Seed) = (loss, duplicates, seed);
            (NetworkSettings.MinLatency, NetworkSettings.MaxLatency) = (least, most);
            socket ??= Network.Transport;
            Network.Transport = isReal ? socket : port => new WireEnd(plug(port), unplug, send, receive, now);
        });
        peer.Do(start);
        peers.Add((peer, peer.Bind(World.Turn)));
        return peer;
    }

    public void End(Peer peer)
    {
        peer.End();
        peers.RemoveAll(one => one.peer == peer);
    }

    /// <summary>Lets every peer do its steps, in the order in which they were added.</summary>
    public void Run(double seconds)
    {
        for (var left = (int)Math.Round(seconds * Clock.Rate); left > 0; left--)
        {
            Now += Clock.StepLength;
            foreach (var (peer, turn) in peers)
                if (!Asleep.Contains(peer.Name))
                    turn();
            if (IsReal)
                Thread.Sleep(1);
        }
    }

    /// <summary>Runs until it holds; fails after so many seconds.</summary>
    public void RunUntil(Func<bool> holds, double within = 60)
    {
        // The real network doesn't know that our steps are faster than its clock.
        for (var end = Now + within * (IsReal ? 10 : 1); !holds(); Run(Clock.StepLength))
            if (Now > end)
                Assert.Fail(string.Join("\n", [$"Still not so after {within} seconds.",
                    .. peers.SelectMany(one => one.peer.Logged.Take(10).Select(line => $"{one.peer.Name}: {line}"))]));
    }

    public void Send(int from, int to, byte[] datagram)
    {
        Passing?.Invoke(from, to, datagram);
        if (ports.TryGetValue(to, out var waiting))
            waiting.Enqueue((from, datagram));
    }

    int Plug(int port)
    {
        port = port == 0 ? ++lastPort : port;
        ports.Add(port, []);
        return port;
    }

    void Unplug(int port) => ports.Remove(port);

    (int, byte[])? Receive(int port) => ports[port].TryDequeue(out var next) ? next : null;
}
