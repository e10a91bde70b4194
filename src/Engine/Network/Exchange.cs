using System.Net;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Ruckus.Engine;

/// <summary>
/// One socket and the connections on it: many on a server, one on a client. Lets peers in, notices when they are gone and sees them off.
/// </summary>
sealed class Exchange
{
    /// <summary>Every datagram ends in a sum over its bytes and a key, so that noise and strangers aren't heard.</summary>
    internal const int SealLength = 4;

    /// <summary>The key before both sides have one in common. Programs that don't speak alike have different ones.</summary>
    const ulong Version = 0x5255434B_00000001;

    const byte Hello = 11, Welcome = 12, Refusal = 13, Bye = 14;

    /// <summary>Seconds for which the last word is repeated to those who didn't hear it.</summary>
    const double Memory = 3;

    const float GreetingTimeOut = 10;

    readonly ITransport transport;
    readonly IExchangeUser user;
    readonly Dictionary<IPEndPoint, Connection> connections = [];
    readonly List<Connection> present = [];
    readonly List<(Connection who, double until)> gone = [];
    readonly Packet incoming = new(), outgoing = new();
    readonly double began;

    // A server's door.
    readonly int limit;
    readonly List<(IPEndPoint from, ulong key, byte[] values)> knocking = [];
    readonly Dictionary<ulong, (string reason, double until)> refused = [];
    int lastId;

    // A client's way in.
    readonly SharedClock? clock;
    readonly byte[] hello = [];
    readonly Task<IPAddress[]>? search;
    readonly int port;
    readonly ulong ownKey;
    double nextKnock;
    int knocks;
    string? refusal;

    bool isClosing;

    Exchange(ITransport transport, IExchangeUser user) => (this.transport, this.user, began) = (transport, user, transport.Now);

    /// <summary>A server.</summary>
    internal Exchange(ITransport transport, IExchangeUser user, int limit) : this(transport, user) => this.limit = limit;

    /// <summary>A client, on its way to a server.</summary>
    internal Exchange(ITransport transport, IExchangeUser user, string host, int port, Packet values) : this(transport, user)
    {
        (clock, ownKey, hello, this.port) = (new(), NewKey(), values.Written.ToArray(), port);
        search = IPAddress.TryParse(host, out var address) ? Task.FromResult<IPAddress[]>([address])
            : host == "localhost" ? Task.FromResult<IPAddress[]>([IPAddress.Loopback])
            : Dns.GetHostAddressesAsync(host);
    }

    /// <summary>Seconds since the server began, as well as this side knows.</summary>
    internal double Time => clock is null ? transport.Now - began : clock.At(transport.Now);

    /// <summary>Seconds of silence after which a connection counts as lost.</summary>
    internal float TimeOut { get; set; } = 30;

    internal int Port => transport.Port;
    internal IReadOnlyList<Connection> Present => present;

    /// <summary>Nobody is left who might still want an answer.</summary>
    internal bool IsDone => isClosing && present.Count == 0 && gone.Count == 0;

    internal void Receive()
    {
        transport.Receive(Read);
        var now = transport.Now;
        if (!isClosing)
        {
            if (search is not null && knocks >= 0)
                Knock(now);
            if (refusal is not null)
                user.Failed(refusal);
            refusal = null;
            foreach (var (from, key, values) in knocking)
                Greet(from, key, values, now);
            knocking.Clear();
        }
        for (var i = 0; i < present.Count; i++)
        {
            var one = present[i];
            if (now - one.HeardAt > (one.At == Connection.Stage.Greeted ? GreetingTimeOut : TimeOut))
                one.End(Ending.TimedOut);
            if (!isClosing)
                Attend(one);
        }
        for (var i = present.Count - 1; i >= 0; i--)
            if (present[i].At == Connection.Stage.Over)
            {
                gone.Add((present[i], now + Memory));
                present.RemoveAt(i);
            }
        for (var i = gone.Count - 1; i >= 0; i--)
            if (gone[i].until < now)
            {
                connections.Remove(gone[i].who.Address);
                gone.RemoveAt(i);
            }
    }

    internal void Send()
    {
        var now = transport.Now;
        for (var i = 0; i < present.Count; i++)
        {
            var one = present[i];
            if (one.At == Connection.Stage.Over)
                continue;
            one.LookForLosses(now);
            Transmit(one, now);
            if (one.At == Connection.Stage.Closing && (one.HasDelivered || now >= one.CloseBy))
                Dismiss(one);
        }
    }

    /// <summary>Closes a connection when all that was sent has arrived, or after so many seconds.</summary>
    internal void Close(Connection one, float within)
    {
        if (one.At < Connection.Stage.Closing)
            (one.At, one.CloseBy) = (Connection.Stage.Closing, transport.Now + within);
    }

    /// <summary>Closes all connections. The user hears nothing more; it goes on being stepped until it <see cref="IsDone"/>.</summary>
    internal void Close(float within)
    {
        isClosing = true;
        foreach (var one in present)
            Close(one, within);
    }

    internal void Dispose() => transport.Dispose();

    void Attend(Connection one)
    {
        if (one.At == Connection.Stage.Greeted && clock is null && one.HasSpoken)
        {
            one.Open();
            user.Joined(one);
        }
        else if (one.At == Connection.Stage.Greeted && clock is not null && one.TryTake(incoming))
        {
            one.Open();
            incoming.TakeByte();
            user.Connected(one, incoming);
        }
        if (one.At == Connection.Stage.Open)
            user.Hear(one);
        if (one.At != Connection.Stage.Over)
            return;
        if (one.WasOpen)
            user.Ended(one);
        else if (clock is not null)
            user.Failed("The server doesn't answer.");
    }

    // ---- the door

    void Knock(double now)
    {
        if (!search!.IsCompleted || now < nextKnock)
            return;
        var isKnown = search.IsCompletedSuccessfully && search.Result.Length > 0;
        if (!isKnown || knocks > NetworkSettings.HandshakeRetriesMaxCount)
        {
            knocks = -1;
            user.Failed(isKnown ? "The server doesn't answer." : "There is no server of that name.");
            return;
        }
        knocks++;
        nextKnock = now + NetworkSettings.HandshakeRetryDelay;
        outgoing.Clear().PutByte(Hello);
        outgoing.PutULong(ownKey);
        outgoing.Put(hello);
        Seal(new(search.Result[0], port), Version);
    }

    void Greet(IPEndPoint from, ulong key, byte[] values, double now)
    {
        if (connections.TryGetValue(from, out var known))
        {
            // Our welcome got lost. Anyone else at this address has to wait until the one before is gone.
            if (known.TheirKey == key && known.At == Connection.Stage.Greeted)
                SendWelcome(known);
            if (known.At != Connection.Stage.Over || known.TheirKey == key)
                return;
            gone.RemoveAll(one => one.who == known);
        }
        if (!refused.TryGetValue(key, out var earlier))
        {
            var one = new Connection(++lastId, from, NewKey()) { TheirKey = key, HeardAt = now };
            var answer = present.Count >= limit ? Answer.Refuse("The server is full.") : Approve(one, values);
            if (answer.Refusal is null)
            {
                one.At = Connection.Stage.Greeted;
                connections[from] = one;
                present.Add(one);
                outgoing.Clear().PutByte(Welcome);
                outgoing.WriteAll(answer.Values);
                one.Send(outgoing.Written, Time);
                SendWelcome(one);
                return;
            }
            refused[key] = earlier = (answer.Refusal, now + Memory);
        }
        outgoing.Clear().PutByte(Refusal);
        outgoing.PutULong(key);
        outgoing.Write(earlier.reason);
        Seal(from, Version);
        foreach (var (old, (_, until)) in refused)
            if (until < now)
                refused.Remove(old);
    }

    Answer Approve(Connection one, byte[] values)
    {
        try
        {
            return user.Approve(one, incoming.Open(values));
        }
        catch (Exception error)
        {
            Log.Failure($"Letting {one.Address} in", error);
            return Answer.Refuse("The request couldn't be understood.");
        }
    }

    void SendWelcome(Connection to)
    {
        outgoing.Clear().PutByte(Welcome);
        outgoing.PutULong(to.TheirKey);
        outgoing.PutULong(to.Key);
        outgoing.PutCount((uint)to.Id);
        Seal(to.Address, Version);
    }

    void Dismiss(Connection one)
    {
        for (var i = 0; i < 3; i++)
            SendBye(one);
        one.End(Ending.Left);
    }

    void SendBye(Connection to)
    {
        outgoing.Clear().PutByte(Bye);
        Seal(to.Address, to.Key);
    }

    // ---- datagrams

    void Transmit(Connection to, double now)
    {
        while (to.TryWrite(outgoing.Clear(), now, Time))
            Seal(to.Address, to.Key);
    }

    void Seal(IPEndPoint to, ulong key)
    {
        outgoing.PutUInt(Sum(outgoing.Written, key));
        transport.Send(to, outgoing.Written);
    }

    void Read(IPEndPoint from, ReadOnlySpan<byte> datagram)
    {
        if (datagram.Length is <= SealLength or > ITransport.Largest)
            return;
        var sum = MemoryMarshal.Read<uint>(datagram[^SealLength..]);
        datagram = datagram[..^SealLength];
        try
        {
            if (connections.TryGetValue(from, out var one) && sum == Sum(datagram, one.Key))
                Read(one, incoming.Open(datagram));
            else if (sum == Sum(datagram, Version))
                ReadGreeting(from, incoming.Open(datagram));
        }
        catch (BadPacketException)
        {
            // A faulty program at the other end. It gets no answer and sends it again.
        }
    }

    void Read(Connection from, Packet datagram)
    {
        var now = transport.Now;
        if (datagram.Written[0] == Bye)
            from.End(Ending.Closed);
        else if (from.At == Connection.Stage.Over)
            SendBye(from);
        else if (from.Read(datagram, now) is var time and >= 0)
        {
            clock?.Hear(time, now, Math.Max(0, from.LeastPing) / 2);
            if (from.OwesAnswerNow)
                Transmit(from, now);
        }
    }

    void ReadGreeting(IPEndPoint from, Packet greeting)
    {
        var kind = greeting.TakeByte();
        var key = greeting.TakeULong();
        if (kind == Hello && clock is null)
            knocking.Add((from, key, greeting.Rest.ToArray()));
        else if (clock is null || key != ownKey || knocks < 0)
            return;
        else if (kind == Refusal)
        {
            knocks = -1;
            refusal = greeting.Read<string>();
        }
        else if (kind == Welcome)
        {
            knocks = -1;
            var serverKey = greeting.TakeULong();
            var server = new Connection((int)greeting.TakeCount(), from, serverKey) { At = Connection.Stage.Greeted, HeardAt = transport.Now };
            connections[from] = server;
            present.Add(server);
        }
    }

    static uint Sum(ReadOnlySpan<byte> bytes, ulong key)
    {
        var sum = BitOperations.Crc32C(uint.MaxValue, key);
        var longs = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (var part in longs)
            sum = BitOperations.Crc32C(sum, part);
        foreach (var part in bytes[(longs.Length * 8)..])
            sum = BitOperations.Crc32C(sum, part);
        return sum;
    }

    static ulong NewKey()
    {
        Span<byte> key = stackalloc byte[8];
        RandomNumberGenerator.Fill(key);
        return MemoryMarshal.Read<ulong>(key);
    }
}
