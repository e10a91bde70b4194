using System.Collections.Concurrent;
using System.Net;

namespace Ruckus.Engine;

/// <summary>
/// One socket and the connections on it: many on a server, one on a client. It accepts connections,
/// ends them after a timeout, and closes them in order.
/// </summary>
sealed partial class Exchange
{
    /// <summary>Seconds for which the last word is repeated to those who didn't hear it.</summary>
    const double Memory = 3;

    /// <summary>Bytes that are kept for all clients together, until they take them or it is their turn to be heard. Beyond that those go who let most wait.</summary>
    const long MostKept = 1 << 25;

    /// <summary>Datagrams that may wait for the next step, on a client and on a server.</summary>
    const int ClientPlaces = 1 << 10, ServerPlaces = 1 << 14;

    readonly ITransport transport;
    readonly IExchangeUser user;
    readonly ConcurrentDictionary<SocketAddress, Connection> connections = [];
    readonly Inbox inbox;
    readonly List<Connection> present = [];
    readonly List<(Connection who, double until)> gone = [];
    readonly Packet incoming = new(), outgoing = new();
    readonly double began;

    bool isClosing;

    /// <summary>On a server: bytes a second for all clients of a machine. Forty who start the game there at once wait for nothing, and ten play with a tenth of it.</summary>
    const double MostForMachine = 2_000_000;
    readonly Rations? rations;

    /// <summary>Another one each time, so that those who share a machine take turns.</summary>
    uint firstServed;

    /// <summary>A server.</summary>
    internal Exchange(ITransport transport, IExchangeUser user, int limit, HostKey? key)
    {
        this.transport = transport;
        this.user = user;
        this.limit = limit;
        began = transport.Now;
        (door, inbox, rations) = (new(transport, key ?? new(), limit), new(ServerPlaces), new(MostForMachine));
        transport.Listen(Arrive);
    }

    /// <summary>A client, on its way to a server.</summary>
    internal Exchange(ITransport transport, IExchangeUser user, string host, int port, PublicKey? expected, Packet values, string? secret = null)
    {
        this.transport = transport;
        this.user = user;
        began = transport.Now;
        wayIn = new(transport, host, port, expected, values, secret);
        inbox = new(ClientPlaces);
        clock = new();
        transport.Listen(Arrive);
    }

    /// <summary>Seconds since the server began, as well as this side knows. The same for a whole step.</summary>
    internal double Time { get; private set; }

    /// <summary>Seconds of silence after which a connection counts as lost.</summary>
    internal float TimeOut { get; set; } = 30;

    internal int Port => transport.Port;
    internal IReadOnlyList<Connection> Present => present;

    /// <summary>Nobody is left who might still want an answer.</summary>
    internal bool IsDone => isClosing && present.Count == 0 && gone.Count == 0;

    /// <summary>Seconds since the other end was last heard.</summary>
    internal float SilenceOf(Connection one) => (float)Math.Max(0, transport.Now - one.HeardAt);

    internal bool IsRefusedBy(Connection one) => transport.IsRefusedBy(one.Address);

    internal void Receive()
    {
        transport.Poll();
        for (var left = inbox.Count; left > 0 && inbox.TryRead(out var item); left--)
        {
            Read(item);
            inbox.GiveBack(item);
        }
        var now = transport.Now;
        Time = TimeAt(now);
        if (!isClosing)
            Greet(now);
        PutOutTheGreediest();
        for (var i = 0; i < present.Count; i++)
        {
            var one = present[i];
            if (now - one.StrangerSince > ForStrangers.Seconds)
                Close(one, within: 1);
            var allowed = one.TimeOut ?? TimeOut;
            if (now - one.HeardAt > (one.At == Connection.Stage.Greeted ? GreetingTimeOut : allowed)
                || one.IsLimited && one.DeafFor(now) > (one.StrangerSince is null ? allowed : StrangersTimeOut))
                one.End(Ending.TimedOut);
            else if (!one.HasNews && one.At < Connection.Stage.Closing)
                continue;
            one.HasNews = false;
            if (!isClosing)
                Attend(one, now);
            if (one.HasSaidBye && !one.IsHeldUp)
                one.End(Ending.Closed);
        }
        for (var i = present.Count - 1; i >= 0; i--)
            if (present[i].At == Connection.Stage.Over)
            {
                Forget(present[i]);
                present[i].Empty();
                gone.Add((present[i], now + Memory));
                present.RemoveAt(i);
            }
        for (var i = gone.Count - 1; i >= 0; i--)
            if (gone[i].until < now)
            {
                connections.TryRemove(new(gone[i].who.Address, gone[i].who));
                gone[i].who.Forget();
                gone.RemoveAt(i);
            }
    }

    void PutOutTheGreediest()
    {
        var all = 0L;
        for (var i = 0; i < present.Count; i++)
            all += KeptFor(present[i]);
        if (all <= MostKept)
            return;
        // Accounts cost nothing: what counts is how much all those of a machine let wait.
        foreach (var one in present.GroupBy(one => one.Machine).MaxBy(its => its.Sum(KeptFor))!.OrderByDescending(KeptFor).TakeWhile(_ => all > MostKept))
        {
            all -= KeptFor(one);
            one.End(Ending.TimedOut);
        }

        static long KeptFor(Connection one) => one is { IsLimited: true, At: < Connection.Stage.Over } ? one.Kept : 0;
    }

    internal void Send()
    {
        var now = transport.Now;
        firstServed++;
        for (var i = 0; i < present.Count; i++)
        {
            var one = present[(int)((i + firstServed) % present.Count)];
            if (one.QuietUntil > now && one.At < Connection.Stage.Closing || one.At == Connection.Stage.Over)
                continue;
            one.LookForLosses(now);
            Transmit(one, now);
            if (one.At == Connection.Stage.Closing && (one.HasDelivered || now >= one.CloseBy))
                Dismiss(one, now);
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

    void Attend(Connection one, double now)
    {
        one.Listen(now);
        if (one.At == Connection.Stage.Greeted && door is not null && one.HasSpoken)
        {
            one.Open();
            user.Joined(one);
        }
        else if (one.At == Connection.Stage.Greeted && door is null && one.TryTake(incoming))
        {
            one.Open();
            incoming.TakeByte();
            user.Connected(one, incoming);
        }
        if (one.At == Connection.Stage.Open)
            user.Hear(one);
        one.HasNews |= one.HasMore;
        if (one.HasSaidBye && !one.IsHeldUp)
            one.End(Ending.Closed);
        if (one.At != Connection.Stage.Over)
            return;
        if (one.WasOpen)
            user.Ended(one);
        else if (door is null)
            user.Failed("The server doesn't answer.");
    }

    void Dismiss(Connection one, double now)
    {
        for (var i = 0; i < 3; i++)
            SendBye(one, now);
        one.End(Ending.Left);
    }

    void SendBye(Connection to, double now)
    {
        to.WriteBye(outgoing.Clear(), now);
        transport.Send(to.Address, outgoing.Written);
    }

    double TimeAt(double now) => clock is null ? now - began : clock.At(now);

    // ---- datagrams

    void Transmit(Connection to, double now)
    {
        var its = to.IsLimited ? rations : null;
        while (to.TryWrite(outgoing.Clear(), now, TimeAt(now), its?.PauseOf(to.Machine, now) > 0))
        {
            its?.Use(to.Machine, outgoing.Length, now);
            transport.Send(to.Address, outgoing.Written);
        }
    }

    /// <summary>On whatever thread the transport hears it. Only what is from one of ours gets as far as the world's step.</summary>
    void Arrive(SocketAddress from, ReadOnlySpan<byte> datagram)
    {
        if (datagram.Length is <= Greeting.TagEnd or > ITransport.Largest)
            return;
        if (datagram[0] >= Greeting.Hello)
        {
            door?.Meet(from, datagram);
            wayIn?.Hear(datagram);
            if (wayIn?.Connection is { } server)
                connections.TryAdd(server.Address, server);
            Network.News.Set();
        }
        else if (connections.TryGetValue(from, out var one) && inbox.Take() is { } item)
            if (one.TryOpen(datagram, item))
            {
                item.At = transport.Now;
                inbox.Add(item);
                Network.News.Set();
            }
            else
                inbox.GiveBack(item);
    }

    void Read(Inbox.Item item)
    {
        var from = item.From;
        if (from.IsForgotten)
            return;
        from.HasNews = true;
        try
        {
            if (item.Kind == Connection.Bye)
                from.HasSaidBye = true;
            else if (from.At == Connection.Stage.Over)
            {
                // Whose line was dead for a while hasn't left: he comes back over a new one, and the server keeps what is his.
                if (door is not null || from.Why != Ending.TimedOut)
                    SendBye(from, item.At);
            }
            else if (from.Read(incoming.Open(item.Bytes, 0, item.Length), item.Number, item.Kind == Connection.Asking, item.At) is var time and >= 0)
            {
                clock?.Hear(time, item.At, Math.Max(0, from.LeastPing) / 2);
                if (from.OwesAnswerNow)
                    Transmit(from, transport.Now);
            }
        }
        catch (BadPacketException)
        {
            // A faulty program at the other end. It gets no answer and sends it again.
        }
    }
}
