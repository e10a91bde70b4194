using System.Diagnostics;
using System.Net;
using System.Runtime.CompilerServices;

namespace Ruckus.Engine;

/// <summary>
/// The room that this peer hosts or has joined. Without one nothing is sent.
/// Everything that comes in, events too, comes at the begin of a world step.
/// </summary>
public static partial class Network
{
    /// <summary>Seconds for which a connection that is being closed waits for its last messages to arrive.</summary>
    internal const float Patience = 2;

    /// <summary>Seconds for which news waits for more.</summary>
    const double breath = 0.005;

    /// <summary>Set by whatever thread hears something.</summary>
    internal static readonly ManualResetEvent News = new(false);

    static readonly List<Exchange> leaving = [];
    static readonly List<Link> links = [];
    static bool hasLeft;

    internal static Room? Room { get; private set; }

    public static bool IsServer => Room is { IsOpen: true, IsServer: true };

    /// <summary>Hosts a room or has joined one.</summary>
    public static bool IsConnected => Room is { IsOpen: true };
    public static Player Me => Room?.Me ?? Player.None;

    /// <summary>Seconds since the room began, the same on every peer.</summary>
    public static double Time => Room?.Time ?? 0;

    /// <summary>Milliseconds to the server and back on average; -1 while nobody knows.</summary>
    public static int Ping => PingOf(Player.Server);
    public static int PingOf(Player player) => Room?.Find(player)?.Ping is { } seconds and >= 0 ? (int)(seconds * 1000) : -1;

    /// <summary>Players who have joined the room that this peer hosts.</summary>
    public static IReadOnlyList<Player> Players => Room?.Players ?? [];
    public static IPEndPoint? AddressOf(Player player) => Room?.Find(player)?.EndPoint;

    /// <summary>
    /// On a client, the seconds since the server was last heard. It says something
    /// many times a second, so after 2 or 3 the line or the server is in trouble.
    /// </summary>
    public static float Silence => Room?.Silence ?? 0;

    /// <summary>On a client, whether the server's machine tells that its program has ended. Worth asking when it is silent.</summary>
    public static bool IsServerGone => Room?.IsServerGone == true;

    /// <summary>On the server, the seconds since a player was last heard; endless for one who isn't here.</summary>
    public static float SilenceOf(Player player) => Room?.SilenceOf(player) ?? float.PositiveInfinity;

    /// <summary>State streams a second.</summary>
    public static int Rate { get; set; } = Clock.Rate;

    /// <summary>Seconds of silence after which a connection counts as lost.</summary>
    public static float TimeOut { get; set; } = 30;

    /// <summary>On the server: another time for one player, who is known to be busy. Without seconds he is like all others again.</summary>
    public static void AllowSilence(Player player, float? seconds) => Room?.AllowSilence(player, seconds);

    /// <summary>Opens a socket on a port, 0 for any. Tests put their own wire here.</summary>
    public static Func<int, ITransport> Transport { get; set; } = port => new UdpTransport(port);

    /// <summary>Nobody outside gets in, and no system asks its user whether he should.</summary>
    public static void StayOnThisMachine() => Transport = port => new UdpTransport(port, IPAddress.Loopback);

    // ---- hosting

    /// <summary>Opens a room for so many players on a port, 0 for any that is free. With a key those who know its public half can be sure of it.</summary>
    public static void Host(int port, int limit, HostKey? key = null) => Enter(port, () => new(port, limit, key));

    /// <summary>The port that this peer listens on; 0 without a room.</summary>
    public static int Port => Room?.Port ?? 0;

    /// <summary>Decides who may come in, by the values given to <see cref="Join"/>. Without it everybody may.</summary>
    public static Func<Player, Packet, Answer>? Approve { get; set; }
    public static event Action<Player>? Joined, Left;

    /// <summary>A player, or on a client the server, was silent for more than half a second. Comes before anything that is heard from there now.</summary>
    public static event Action<Player>? HeardAgain;

    /// <summary>Ends a player's connection as soon as everything sent to it has arrived, or at once.</summary>
    public static void Close(Player player, bool atOnce = false) => Room?.Close(player, atOnce);

    // ---- joining

    /// <summary>Asks to come in. The outcome follows in a later step: <see cref="Connected"/> or <see cref="Failed"/>.</summary>
    public static void Join(string host, int port, params object?[] values) => Enter(0, () => new(host, port, null, values));

    /// <summary>The same, but only a server that can prove to be the expected one is heard, if one is.</summary>
    public static void Join(PublicKey? expected, string host, int port, params object?[] values) => Enter(0, () => new(host, port, expected, values));

    /// <summary>
    /// The same with a name in place of values. It is made from the secret for this one server,
    /// which knows by it who comes again; no other server could use it.
    /// </summary>
    public static void JoinByName(string secret, string host, int port) => Enter(0, () => new(host, port, null, [], secret));

    /// <summary>This peer has joined; with the values that the server gave to <see cref="Answer.Accept"/>.</summary>
    public static event Action<Packet>? Connected;

    /// <summary>The server refused, with its reason, or can't be reached.</summary>
    public static event Action<string>? Failed;

    // ---- both

    /// <summary>
    /// Leaves the room, or closes the one that this peer hosts. The others are
    /// told when everything sent has arrived; at once means without a word.
    /// </summary>
    public static void Stop(bool atOnce = false)
    {
        if (Room is null)
            return;
        hasLeft = Room.IsOpen;
        Leave(Patience);
        if (atOnce)
            Drop(leaving[^1]);
    }

    /// <summary>The room is over for this peer, by its own will or not.</summary>
    public static event Action<Ending>? Ended;

    /// <summary>While set, calls and creations wait; they run in order afterwards. States and unreliable calls are dropped.</summary>
    public static bool IsPaused { get; set; }

    /// <summary>What a world step does for the network, for a process that has no world.</summary>
    public static void Step()
    {
        Receive();
        Send();
    }

    /// <summary>Sleeps for so many seconds, or until something arrives. What follows it closely is waited for, so that one <see cref="Step"/> serves all.</summary>
    public static void Rest(double seconds)
    {
        var until = Stopwatch.GetTimestamp() + (long)(seconds * Stopwatch.Frequency);
        // The system counts whole milliseconds. Rounded down, the last part of one would be spent asking over and over.
        var whole = TimeSpan.FromMilliseconds(Math.Ceiling(seconds * 1000));
        // On a bad line things are sent late, and nobody tells when.
        if (BadLine.IsBad || News.WaitOne(whole))
            Thread.Sleep(TimeSpan.FromSeconds(Math.Clamp((until - Stopwatch.GetTimestamp()) / (double)Stopwatch.Frequency, 0, breath)));
        News.Reset();
    }

    /// <summary>Before the process ends: closes all connections, and waits until they have delivered their last words.</summary>
    public static void Finish()
    {
        Stop();
        foreach (var link in links.ToArray())
            link.Close();
        while (leaving.Exists(one => one.Present.Count > 0))
        {
            Step();
            Thread.Sleep(5);
        }
    }

    internal static ITransport Open(int port) => new BadLine(Transport(port));

    internal static void Receive()
    {
        if (hasLeft)
        {
            hasLeft = false;
            RaiseEnded(Ending.Left);
        }
        Room?.Receive();
        foreach (var link in links.ToArray())
            link.Receive();
        foreach (var one in leaving.ToArray())
        {
            one.Receive();
            if (one.IsDone)
                Drop(one);
        }
    }

    internal static void Send()
    {
        Room?.Send();
        foreach (var link in links)
            link.Send();
        foreach (var one in leaving)
            one.Send();
    }

    internal static void Add(Link link) => links.Add(link);

    /// <summary>Goes on with a socket until nobody waits for its answers any more.</summary>
    internal static void SeeOff(Exchange exchange, Link? of = null)
    {
        if (of is not null)
            links.Remove(of);
        leaving.Add(exchange);
    }

    internal static void Leave(float within)
    {
        if (Room is { } room)
            leaving.Add(room.Leave(within));
        (Room, IsPaused) = (null, false);
    }

    internal static void RaiseJoined(Player player) => Raise(Joined, player);
    internal static void RaiseHeardAgain(Player player) => Raise(HeardAgain, player);
    internal static void RaiseLeft(Player player) => Raise(Left, player);
    internal static void RaiseConnected(Packet values) => Raise(Connected, values);
    internal static void RaiseFailed(string reason) => Raise(Failed, reason);
    internal static void RaiseEnded(Ending why) => Raise(Ended, why);
    internal static void RaiseKeptCallsArrived(IReadOnlyList<KeptCall> calls) => Raise(KeptCallsArrived, calls);

    /// <summary>An error in a listener must neither end the connection nor keep the next ones from hearing.</summary>
    internal static void Raise<T>(Action<T>? listeners, T value, [CallerArgumentExpression(nameof(listeners))] string name = "")
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                Log.Failure($"{nameof(Network)}.{name}", error);
            }
    }

    static void Enter(int port, Func<Room> room)
    {
        Stop();
        foreach (var exchange in leaving.FindAll(one => port != 0 && one.Port == port))
            Drop(exchange);
        NetworkView.ForgetCreated();
        Room = room();
    }

    static void Drop(Exchange exchange)
    {
        leaving.Remove(exchange);
        exchange.Dispose();
    }

    /// <summary>As in a new process.</summary>
    internal static void Reset()
    {
        Leave(0);
        foreach (var link in links.ToArray())
            link.Close(0);
        foreach (var exchange in leaving.ToArray())
            Drop(exchange);
        hasLeft = false;
        Approve = null;
        Rate = Clock.Rate;
        TimeOut = 30;
        NetworkView.ForgetCreated();
        pools.Clear();
        hidden.Clear();
    }
}
