namespace Ruckus.Engine;

/// <summary>The session of a room as one of its peers sees it: who is there, and what they say.</summary>
sealed partial class Room : IExchangeUser
{
    enum Say : byte { Name = Vocabulary.Telling, Call, Create, Destroy, Owner, Kept }

    readonly Exchange exchange;
    readonly List<Connection> others = [];
    readonly List<Player> players = [];
    readonly Packet message = new(), heard = new();

    /// <summary>Opens one.</summary>
    internal Room(int port, int limit, HostKey? key)
    {
        exchange = new(Network.Open(port), this, limit, key);
        IsServer = true;
        IsOpen = true;
        Me = Player.Server;
    }

    /// <summary>Asks to come into one.</summary>
    internal Room(string host, int port, PublicKey? expected, object?[] values, string? secret = null) =>
        exchange = new(Network.Open(0), this, host, port, expected, new Packet().WriteAll(values), secret);

    internal bool IsServer { get; }

    /// <summary>The room is hosted by this peer, or has let it in.</summary>
    internal bool IsOpen { get; private set; }
    internal Player Me { get; private set; } = Player.None;
    internal IReadOnlyList<Player> Players => players;
    internal double Time => exchange.Time;
    internal int Port => exchange.Port;
    internal float Silence => IsOpen && !IsServer && others.Count > 0 ? exchange.SilenceOf(others[0]) : 0;

    /// <summary>The server's machine says that its program has ended.</summary>
    internal bool IsServerGone => IsOpen && !IsServer && others.Count > 0 && exchange.IsRefusedBy(others[0]);

    internal float? SilenceOf(Player player) => Find(player) is { } other ? exchange.SilenceOf(other) : null;

    internal void AllowSilence(Player player, float? seconds)
    {
        if (Find(player) is { } other)
            other.TimeOut = seconds;
    }

    internal void Receive()
    {
        exchange.TimeOut = Network.TimeOut;
        exchange.Receive();
        if (IsOpen)
            ReadStates();
    }

    internal void Send()
    {
        if (IsServer)
            WriteStates();
        exchange.Send();
    }

    internal Connection? Find(Player player)
    {
        foreach (var other in others)
            if (PlayerOf(other) == player)
                return other;
        return null;
    }

    internal void Close(Player player, bool atOnce)
    {
        // Also one that has been let in and hasn't spoken yet.
        if (exchange.Present.FirstOrDefault(one => PlayerOf(one) == player) is not { } other)
            return;
        if (atOnce)
            other.End(Ending.Left);
        else
            exchange.Close(other, Network.Patience);
    }

    /// <summary>Says good-bye to all. Whoever gets the socket steps it until that is done.</summary>
    internal Exchange Leave(float within)
    {
        IsOpen = false;
        exchange.Close(within);
        return exchange;
    }

    Player PlayerOf(Connection other) => IsServer ? new(other.Id) : Player.Server;

    // ---- who comes and goes

    Answer IExchangeUser.Approve(Connection from, Packet values) => Network.Approve?.Invoke(new(from.Id), values) ?? Answer.Accept();

    void IExchangeUser.Joined(Connection client)
    {
        client.Feed = new(sources);
        SendKept(client);
        others.Add(client);
        players.Add(PlayerOf(client));
        Network.RaiseJoined(PlayerOf(client));
    }

    void IExchangeUser.Connected(Connection server, Packet values)
    {
        server.Sink = sink;
        others.Add(server);
        (IsOpen, Me) = (true, new(server.Id));
        Network.RaiseConnected(values);
    }

    void IExchangeUser.Failed(string reason)
    {
        Network.Leave(0);
        Network.RaiseFailed(reason);
    }

    void IExchangeUser.Ended(Connection with)
    {
        others.Remove(with);
        if (!IsServer)
        {
            Network.Leave(0);
            Network.RaiseEnded(with.Why);
            return;
        }
        sources.ForEach(source => source.Told.Remove(with.Feed!));
        with.Feed!.Forget();
        players.Remove(PlayerOf(with));
        Network.RaiseLeft(PlayerOf(with));
    }

    // ---- what they say

    void IExchangeUser.Hear(Connection from)
    {
        if (from.IsBack)
        {
            from.IsBack = false;
            Network.RaiseHeardAgain(PlayerOf(from));
        }
        while (!Network.IsPaused && from.TryTake(heard))
            Hear(from, heard, isLoose: false);
        while (from.TryTake(heard, isLoose: true))
            if (!Network.IsPaused)
                Hear(from, heard, isLoose: true);
    }

    void Hear(Connection from, Packet said, bool isLoose)
    {
        try
        {
            var what = (Say)said.TakeByte();
            if (what == Say.Name && !isLoose)
                from.Names.Learn(said, from.IsLimited);
            else if (what == Say.Call && (isLoose || awaited == 0))
                HearCall(from, said, isLoose);
            else if (IsServer || isLoose)
                throw new BadPacketException($"message {(int)what}");
            else
                HearServer(from, what, said);
        }
        catch (BadPacketException error)
        {
            from.Complain(error.Message, Time);
        }
    }

    void HearServer(Connection server, Say what, Packet said)
    {
        if (awaited > 0)
        {
            said.Rewind();
            Collect(server, said);
            return;
        }
        switch (what)
        {
            case Say.Create:
                HearCreation(server, said);
                break;
            case Say.Destroy:
                HearDestruction((int)said.TakeCount());
                break;
            case Say.Owner:
                var view = NetworkView.Find((int)said.TakeCount());
                if (view != null)
                    view.Owner = said.Read<Player>();
                break;
            case Say.Kept:
                awaited = said.TakeCount();
                break;
            default:
                throw new BadPacketException($"message {(int)what}");
        }
    }
}
