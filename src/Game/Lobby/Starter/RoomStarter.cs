using System.Net;
using System.Net.Sockets;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Runs rooms on this machine for a lobby, here or elsewhere. If the lobby is gone the rooms play on, and it looks for the lobby again.</summary>
public sealed class RoomStarter : Component
{
    /// <summary>Seconds until it knocks again, that a room has to end by itself, and that a room may last.</summary>
    const double pause = 5, farewell = 5, longest = 2 * 3600;

    /// <summary>
    /// What lobby and rooms say to each other. Whoever changes it so that an older room or lobby would misunderstand it counts on here:
    /// players' programs are let in by the version's name, which may stay.
    /// </summary>
    const int agreement = 2;

    internal static string VersionFor(string name) => $"{name}, rooms {agreement}";

    /// <summary>Seconds until it asks again whether the accounts can be reached, and until it says again that there are too few rooms.</summary>
    const float toAskAgain = 30, toTellAgain = 900;

    /// <summary>Seconds without a word after which the lobby counts as gone: it may have started anew already.</summary>
    const float silence = 5;

    readonly List<Room> rooms = [];
    readonly List<string> ended = [];
    Link? link;
    double knockAt, tellAt;
    int lastNumber;

    public required string Host { get; init; }
    public required int Port { get; init; }

    /// <summary>Proves to the lobby that the operator has started this.</summary>
    public required string OperatorKey { get; init; }

    /// <summary>Rooms at a time.</summary>
    public required int Most { get; init; }

    /// <summary>No further room begins. Those that run go on.</summary>
    public bool IsClosing
    {
        get;
        set
        {
            field = value;
            if (IsConnected)
                Report();
        }
    }

    /// <summary>Starts a room's program with these arguments. The first line that it hears is the second value.</summary>
    public required Func<string[], string, IRoomProcess> Start { get; init; }

    /// <summary>No room begins here before the accounts have answered this machine, for a match that can't report to them pays nobody; nor beside a lobby of another version.</summary>
    public bool AsksFirst { get; init; }
    bool hasAnswer;
    string told = "";

    /// <summary>Where others reach this machine, if not where the lobby sees it.</summary>
    public string Address { get; init; } = "";

    /// <summary>Finds a port for a room; 0 when there is none.</summary>
    public Func<int> FreePort { get; init; } = AnyPort;

    public int Running => rooms.Count;
    int Places => IsClosing || AsksFirst && !hasAnswer ? 0 : Most - rooms.Count;

    /// <summary>The lobby knows that it is here.</summary>
    public bool IsConnected => link?.IsConnected == true;

    sealed record Room(string Instance, IRoomProcess Process, double Since)
    {
        internal double KillAt { get; set; } = Since + longest;
    }

    protected override void Step()
    {
        base.Step();
        if (link is null && Clock.Now >= knockAt)
            Knock();
        foreach (var room in rooms.ToArray())
            if (room.Process.HasEnded)
            {
                rooms.Remove(room);
                ended.Add(room.Instance);
            }
            else if (Clock.Now >= room.KillAt)
                room.Process.Kill();
        if (ended.Count > 0 && IsConnected)
            Report();
    }

    /// <summary>Asks all rooms to end, and ends them if they don't.</summary>
    public IEnumerator<Wait> Close()
    {
        rooms.ForEach(Stop);
        yield return Wait.Until(() => rooms.Count == 0);
        link?.Close();
    }

    [Message(Sender.Server)]
    void StartInstance(int request, GameRoomType.RoomType zone, string instance, string key, LinkPeer lobby)
    {
        if (Open(zone, instance, key, out var port) is { } error)
            lobby.Shoalgate_OnError(request, error);
        else
            lobby.Shoalgate_OnInstanceStarted(request, instance, Address, port);
        lobby.RoomsOffered(Places);
    }

    [Message(Sender.Server)]
    void StopInstance(string instance)
    {
        if (rooms.Find(one => one.Instance == instance) is { } room)
            Stop(room);
    }

    string? Open(GameRoomType.RoomType zone, string instance, string key, out int port)
    {
        port = 0;
        if (Places <= 0)
            return "TooManyRooms";
        port = FreePort();
        if (port == 0)
        {
            Log.Warning("A match doesn't begin here: all ports of --room-ports are taken.");
            return "NoFreePort";
        }
        // A name that a player has chosen never comes here: it could be a switch.
        string[] arguments = ["-AUTOROOM", "-LOBBYIP", $"{Host}:{Port}", "-GAMENAME", $"{zone}{++lastNumber}"];
        if (zone != GameRoomType.RoomType.liveArena)
            arguments = [.. arguments, "-TESTVARS"];
        try
        {
            var secret = new Json { ["instance"] = instance, ["port"] = port, ["key"] = key, ["lobby"] = InstanceService.LobbyKey(OperatorKey).Public.Text };
            rooms.Add(new(instance, Start(arguments, secret.ToString()), Clock.Now));
            if (rooms.Count == Most && Clock.Now >= tellAt)
            {
                tellAt = Clock.Now + toTellAgain;
                Log.Warning($"All {Most} rooms of this machine are taken: players may have to wait. --rooms {2 * Most} allows more, which take some 110 MB each.");
            }
            return null;
        }
        catch (Exception error) when (error is IOException or InvalidOperationException or System.ComponentModel.Win32Exception)
        {
            Log.Failure("A room doesn't start", error);
            return "NoStart";
        }
    }

    static void Stop(Room room)
    {
        room.Process.Tell("stop");
        room.KillAt = Math.Min(room.KillAt, Clock.Now + farewell);
    }

    void Knock()
    {
        link = Link.Join(InstanceService.LobbyKey(OperatorKey).Public, Host, Port, "starter", OperatorKey);
        link.TimeOut = silence;
        link.Listen(this);
        link.Connected += _ =>
        {
            Report();
            if (AsksFirst)
                link.Peers[0].sendVersion();
            else
                Log.Info($"The lobby at {Host}:{Port} may have {Most} rooms here.");
        };
        link.Failed += reason =>
        {
            Log.Warning($"No lobby at {Host}:{Port}: {reason} " + (reason == Link.OtherServer ? "The operator.key of this machine has to be a copy of the lobby's."
                : $"Its port is UDP {Lobby.Port}, unless the services were given another --lobby-port; a firewall there has to let it through."));
            Lose();
        };
        link.Ended += _ => Lose();
    }

    [Message(Sender.Server)]
    void getVersion(string version, LinkPeer lobby)
    {
        var own = VersionFor(GameVars.version);
        if (version == own)
            lobby.loadConfigRequest();
        else
            Know($"the lobby runs {version}, and this machine {own}.");
    }

    [Message(Sender.Server)]
    void loadConfigResponse(string text)
    {
        var configuration = Json.Parse(text);
        Http.Trust(configuration["internal_certificate"].Text);
        Http.Get($"{configuration["internal_url"].Text}healthcheck.json", done: call => Know(call.Status == 200 ? ""
            : $"{call.Address} doesn't answer, and nobody would get anything for it. {(call.Status == 0 ? call.Error : call.Text)}"));
    }

    /// <param name="fault">Why none may begin; empty if they may.</param>
    void Know(string fault)
    {
        hasAnswer = fault == "";
        var news = hasAnswer ? $"The lobby at {Host}:{Port} may have {Most} rooms here."
            : $"No match begins here: {fault}";
        if (told != news && hasAnswer)
            Log.Info(news);
        else if (told != news)
            Log.Warning(news);
        told = news;
        if (hasAnswer && IsConnected)
            Report();
        else if (!hasAnswer)
            After(toAskAgain, () => link?.Peers.FirstOrDefault()?.sendVersion());
    }

    void Lose()
    {
        (link, hasAnswer) = (null, false); // its successor may be newer
        knockAt = Clock.Now + pause;
    }

    void Report()
    {
        var lobby = link!.Peers[0];
        foreach (var instance in ended)
            lobby.Shoalgate_OnInstanceStopped(instance);
        ended.Clear();
        lobby.RoomsOffered(Places);
    }

    /// <summary>Whichever the system gives.</summary>
    public static int AnyPort() => Take(0);

    /// <summary>One of these, each in its turn: what was just left may still be spoken to.</summary>
    public static Func<int> PortOf(int first, int last)
    {
        var next = first;
        return () =>
        {
            for (var tries = first; tries <= last; tries++)
            {
                var port = next;
                next = next == last ? first : next + 1;
                if (Take(port) != 0)
                    return port;
            }
            return 0;
        };
    }

    /// <returns>0 when somebody else has it.</returns>
    static int Take(int port)
    {
        try
        {
            using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            socket.Bind(new IPEndPoint(IPAddress.Any, port));
            return ((IPEndPoint)socket.LocalEndPoint!).Port;
        }
        catch (SocketException)
        {
            return 0;
        }
    }
}
