namespace Ruckus.Engine;

/// <summary>
/// Messages between a server and its clients, without a room or objects: as between the lobby, the clients and the rooms.
/// A process may have several.
/// </summary>
public sealed class Link : IExchangeUser
{
    /// <summary>Why <see cref="Failed"/> comes when the server's key isn't the expected one.</summary>
    public const string OtherServer = "Another server answers than the one that was expected.";

    enum Say : byte { Name = Vocabulary.Telling, Message }

    readonly Exchange exchange;
    readonly bool isServer;
    readonly List<object> listeners = [];
    readonly List<LinkPeer> peers = [];
    readonly Packet message = new(), heard = new(), again = new();

    Link(int port, int limit, HostKey? key)
    {
        exchange = new(Network.Open(port), this, limit, key);
        isServer = true;
        Network.Add(this);
    }

    Link(string host, int port, PublicKey? expected, object?[] values)
    {
        exchange = new(Network.Open(0), this, host, port, expected, new Packet().WriteAll(values));
        Network.Add(this);
    }

    /// <summary>Opens a server on a port, 0 for any that is free. With a key those who know its public half can be sure of it.</summary>
    public static Link Host(int port, int limit = 1000, HostKey? key = null) => new(port, limit, key);

    /// <summary>A host may bring its port along: "name:15000". A number with colons of its own stands in brackets then.</summary>
    public static (string Host, int Port) Place(string written, int usualPort)
    {
        var host = written.StartsWith('[') ? written[..(written.IndexOf(']') + 1)] : written.Count(letter => letter == ':') > 1 ? written : written.Split(':')[0];
        return (host, ushort.TryParse(written[host.Length..].TrimStart(':'), out var port) ? port : usualPort);
    }

    /// <summary>Asks a server to come in. The outcome follows in a later step: <see cref="Connected"/> or <see cref="Failed"/>.</summary>
    public static Link Join(string host, int port, params object?[] values) => new(host, port, null, values);

    /// <summary>The same, but only a server that can prove to be the expected one is heard, if one is.</summary>
    public static Link Join(PublicKey? expected, string host, int port, params object?[] values) => new(host, port, expected, values);

    /// <summary>The peers at the other end: the clients, or the one server.</summary>
    public IReadOnlyList<LinkPeer> Peers => peers;
    public bool IsConnected => peers.Count > 0;
    public int Port => exchange.Port;

    /// <summary>This client as the server counts it.</summary>
    public LinkPeer? Me { get; private set; }

    /// <summary>Seconds of silence after which a connection counts as lost.</summary>
    public float TimeOut
    {
        get => exchange.TimeOut;
        set => exchange.TimeOut = value;
    }

    /// <summary>On the server: one machine may have so many connections that it doesn't <see cref="LinkPeer.Know"/>, and each for so many seconds.</summary>
    public (int Most, double Seconds) ForStrangers
    {
        get => exchange.ForStrangers;
        set => exchange.ForStrangers = value;
    }

    /// <summary>On the server: when it is full, those of the machine with the most connections make place for others. These don't.</summary>
    public Func<LinkPeer, bool> Spares
    {
        set => exchange.Spares = client => value(client.Peer!);
    }

    /// <summary>On the server: decides who may come in, by the values given to <see cref="Join"/>. Without it everybody may.</summary>
    public Func<LinkPeer, Packet, Answer>? Approve { get; set; }
    public event Action<LinkPeer>? Joined, Left;

    /// <summary>On the server: whether a client is heard just now. What others say waits, and holds up only them. Without it all are heard.</summary>
    public Func<LinkPeer, bool>? Hears { get; set; }

    /// <summary>Whose message is being heard, or who has just left; null when it is nobody.</summary>
    public LinkPeer? Speaker { get; private set; }

    /// <summary>On a client: the server has let it in, with these values.</summary>
    public event Action<Packet>? Connected;
    public event Action<string>? Failed;
    public event Action<Ending>? Ended;

    /// <summary>Whatever goes out over any link of this process. For tests.</summary>
    public static event Action<LinkPeer, string, object?[]>? Saying;

    /// <summary>Messages call the <see cref="MessageAttribute"/> methods of this object by their names. Each that has one of that name is called.</summary>
    public void Listen(object listener) => listeners.Add(listener);
    public void Ignore(object listener) => listeners.Remove(listener);

    /// <summary>From a client to the server; from the server to all clients.</summary>
    public void Send(string name, params object?[] values)
    {
        foreach (var peer in peers)
            peer.Send(name, values);
    }

    /// <summary>Ends it as soon as everything sent has arrived, and after so many seconds at the latest.</summary>
    public void Close(float within = 1)
    {
        exchange.Close(within);
        Network.SeeOff(exchange, this);
        peers.Clear();
    }

    internal float SilenceOf(LinkPeer peer) => exchange.SilenceOf(peer.Connection);

    internal void Receive() => exchange.Receive();
    internal void Send() => exchange.Send();

    internal void Send(LinkPeer to, string name, object?[] values)
    {
        values = Signature.Single(values);
        Saying?.Invoke(to, name, values);
        var signature = Signature.Of(name, values);
        message.Clear().PutByte((int)Say.Message);
        message.PutCount((uint)signature.Name);
        signature.Write(message, values);
        to.Connection.Names.Tell(signature.Name, to.Connection, exchange.Time);
        to.Connection.Send(message.Written, exchange.Time);
    }

    internal void Know(LinkPeer peer) => exchange.Know(peer.Connection);
    internal void Close(LinkPeer peer, float within) => exchange.Close(peer.Connection, within);

    Answer IExchangeUser.Approve(Connection from, Packet values)
    {
        from.Peer = new(this, from);
        return Approve?.Invoke(from.Peer, values) ?? Answer.Accept();
    }

    void IExchangeUser.Joined(Connection client)
    {
        peers.Add(client.Peer!);
        Network.Raise(Joined, client.Peer!);
    }

    void IExchangeUser.Connected(Connection server, Packet values)
    {
        server.Peer = new(this, server) { IsServer = true };
        peers.Add(server.Peer);
        Me = new(this, server);
        Network.Raise(Connected, values);
    }

    void IExchangeUser.Failed(string reason)
    {
        Close(0);
        Network.Raise(Failed, reason);
    }

    void IExchangeUser.Ended(Connection with)
    {
        peers.Remove(with.Peer!);
        if (isServer)
        {
            Speaker = with.Peer;
            Network.Raise(Left, with.Peer!);
            Speaker = null;
            return;
        }
        Close(0);
        Network.Raise(Ended, with.Why);
    }

    void IExchangeUser.Hear(Connection from)
    {
        while (true)
            try
            {
                if (from.IsLimited && Hears?.Invoke(from.Peer!) == false)
                {
                    from.HoldUp();
                    return;
                }
                if (!from.TryTake(heard))
                    return;
                if (heard.TakeByte() == Vocabulary.Telling)
                    from.Names.Learn(heard, from.IsLimited);
                else
                    Hear(from.Peer!);
            }
            catch (BadPacketException error)
            {
                from.Complain(error.Message, exchange.Time);
            }
            finally
            {
                Speaker = null;
            }
    }

    void Hear(LinkPeer from)
    {
        var name = from.Connection.Names.Find(heard.TakeCount());
        var isKnown = false;
        var values = heard.Rest;
        from.Heard++;
        Speaker = from;
        foreach (var listener in listeners.ToArray())
        {
            if (name.In<MessageAttribute>(listener.GetType()) is not { } handler)
                continue;
            isKnown = true;
            var isAllowed = handler.Mark.From switch
            {
                Sender.Server => from.IsServer,
                Sender.Trusted => from.IsTrusted,
                _ => true,
            };
            if (!isAllowed)
                throw new BadPacketException($"{name.Text} is only for {handler.Mark.From}");
            try
            {
                from.Connection.Run(handler, listener, again.Open(values), from, exchange.Time);
            }
            catch (Exception error) when (error is not BadPacketException)
            {
                from.Connection.Report($"{listener.GetType().Name}.{name.Call}", error, exchange.Time);
            }
        }
        if (!isKnown)
            throw new BadPacketException($"nobody listens to {name.Text}");
    }
}
