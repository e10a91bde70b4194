using System.Net;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Ruckus.Engine;

/// <summary>
/// One socket and the connections on it: many on a server, one on a client. Lets peers in, notices when they are gone and sees them off.
/// </summary>
sealed partial class Exchange
{
    /// <summary>Every datagram ends in a sum over its bytes and a key, so that noise and strangers aren't heard.</summary>
    internal const int SealLength = 4;

    const byte Hello = 11, Welcome = 12, Refusal = 13, Bye = 14;

    /// <summary>Seconds for which the last word is repeated to those who didn't hear it.</summary>
    const double Memory = 3;

    readonly ITransport transport;
    readonly IExchangeUser user;
    readonly Dictionary<IPEndPoint, Connection> connections = [];
    readonly List<Connection> present = [];
    readonly List<(Connection who, double until)> gone = [];
    readonly Packet incoming = new(), outgoing = new();
    readonly double began;

    bool isClosing;

    Exchange(ITransport transport, IExchangeUser user) => (this.transport, this.user, began) = (transport, user, transport.Now);

    /// <summary>A server.</summary>
    internal Exchange(ITransport transport, IExchangeUser user, int limit) : this(transport, user) => this.limit = limit;

    /// <summary>A client, on its way to a server.</summary>
    internal Exchange(ITransport transport, IExchangeUser user, string host, int port, Packet values) : this(transport, user)
    {
        if (values.Length > MostValues)
            throw new ArgumentException($"{values.Length} bytes are too many to knock with.");
        (clock, ownKey, hello, this.port) = (new(), NewKey(), values.Written.ToArray(), port);
        search = IPAddress.TryParse(host, out var address) ? Task.FromResult<IPAddress[]>([address])
            : host == "localhost" ? Task.FromResult<IPAddress[]>([IPAddress.Loopback])
            : Dns.GetHostAddressesAsync(host);
    }

    /// <summary>Seconds since the server began, as well as this side knows. The same for a whole step.</summary>
    internal double Time { get; private set; }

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
        Time = TimeAt(now);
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
            if (one.HasSaidBye)
                one.End(Ending.Closed);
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
        if (one.HasSaidBye)
            one.End(Ending.Closed);
        if (one.At != Connection.Stage.Over)
            return;
        if (one.WasOpen)
            user.Ended(one);
        else if (clock is not null)
            user.Failed("The server doesn't answer.");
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

    double TimeAt(double now) => clock is null ? now - began : clock.At(now);

    // ---- datagrams

    void Transmit(Connection to, double now)
    {
        while (to.TryWrite(outgoing.Clear(), now, TimeAt(now)))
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
            from.HasSaidBye = true;
        else if (from.At == Connection.Stage.Over)
            SendBye(from);
        else if (from.Read(datagram, now) is var time and >= 0)
        {
            clock?.Hear(time, now, Math.Max(0, from.LeastPing) / 2);
            if (from.OwesAnswerNow)
                Transmit(from, now);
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
}
