using System.Buffers.Binary;
using System.Net;

namespace Ruckus.Engine;

/// <summary>
/// A connection over UDP with a reliable, ordered stream of messages and an unreliable one beside it.
/// <c>Connection.Datagrams.cs</c> gets them across.
/// </summary>
sealed partial class Connection(int id, SocketAddress address, Seal seal)
{
    internal const int LargestMessage = 1 << 22;

    internal enum Stage { Greeted, Open, Closing, Over }

    /// <summary>What one step of the world takes from a client, however often the network is heard meanwhile. The rest waits for the next ones, so that
    /// who says much holds up only himself.</summary>
    const int MostAStep = 5, MostBytesAStep = 4096;

    /// <summary>From all others: ten times what a room says in its thickest fight, and no more than a player's program can bear.</summary>
    const int MostOfOthersAStep = 300;

    /// <summary>What may wait of a client's, and of all others'. Nobody has more, nor sends longer messages.</summary>
    const int MostOfClient = 1 << 17, MostOfOthers = 1 << 23;

    /// <summary>What may wait for a client, and for one that nobody knows. Who takes nothing of what he asks for is put out.</summary>
    const int MostForClient = 1 << 23, MostForStranger = 1 << 20;

    readonly ByteQueue looseOutgoing = new();
    Outbox outgoing = new();
    ByteQueue incoming = new(), looseIncoming = new();
    readonly Complaints complaints = new();
    double stampedAt = -1, takenNow, bytesNow, listenedAt;

    internal int Id => id;
    internal SocketAddress Address => address;
    internal int Machine { get; } = Addresses.MachineOf(address);
    internal IPEndPoint EndPoint => field ??= address.ToEndPoint();
    internal Stage At { get; set; }
    internal bool WasOpen { get; private set; }

    /// <summary>When one that is closing ends at the latest.</summary>
    internal double CloseBy { get; set; }

    /// <summary>The other side has closed it. What it said before is still to be heard.</summary>
    internal bool HasSaidBye { get; set; }

    /// <summary>Why it is <see cref="Stage.Over"/>.</summary>
    internal Ending Why { get; private set; }

    /// <summary>Seconds of silence that it is allowed, where that isn't the same as for all.</summary>
    internal float? TimeOut { get; set; }

    /// <summary>Anybody may be at the other end, so it gets only so much attention.</summary>
    internal bool IsLimited { get; set; }

    /// <summary>Nobody knows yet who it is, since then.</summary>
    internal double? StrangerSince { get; set; }

    /// <summary>More has come than one step takes.</summary>
    internal bool IsHeldUp { get; private set; }

    /// <summary>Something has come since the last step, or waits.</summary>
    internal bool HasNews { get; set; }
    internal bool HasMore => incoming.Length > 0 || looseIncoming.Length > 0;

    internal Vocabulary Names { get; } = new();

    /// <summary>How a <see cref="Link"/> shows it.</summary>
    internal LinkPeer? Peer { get; set; }

    /// <summary>When the message taken last was sent, by the server's clock.</summary>
    internal double SentAt { get; private set; }

    /// <summary>Bytes that are kept for it: what it hasn't taken yet, and what it has said and nobody has heard.</summary>
    internal int Kept => outgoing.Weight + incoming.Length + looseIncoming.Length + bytesEarly + Names.Weight;

    internal bool HasDelivered => outgoing.Length == 0 && firstPiece == nextPiece;

    int LargestWaiting => IsLimited ? MostOfClient : MostOfOthers;

    internal void Open() => (At, WasOpen) = (Stage.Open, true);

    internal void End(Ending why)
    {
        if (At == Stage.Over)
            return;
        (At, Why) = (Stage.Over, why);
    }

    /// <summary>It is over: what waited is of no use any more.</summary>
    internal void Empty()
    {
        (outgoing, incoming, looseIncoming) = (new(), new(), new());
        Array.Clear(early);
    }

    /// <summary>Nobody speaks or listens here any more.</summary>
    internal bool IsForgotten { get; private set; }

    internal void Forget()
    {
        IsForgotten = true;
        seal.Dispose();
    }

    /// <summary>A send to a connection that is closing or over does nothing.</summary>
    internal void Send(ReadOnlySpan<byte> message, double time)
    {
        if (At >= Stage.Closing)
            return;
        if (message.Length > LargestMessage)
            throw new InvalidOperationException($"A message of {message.Length} bytes is too large.");
        if (IsLimited && outgoing.Length > (StrangerSince is null ? MostForClient : MostForStranger))
        {
            End(Ending.TimedOut);
            return;
        }
        if (stampedAt != time)
        {
            // A message without length says when those after it were sent.
            stampedAt = time;
            Span<byte> stamp = stackalloc byte[5];
            BinaryPrimitives.WriteUInt32LittleEndian(stamp[1..], (uint)(time * 1000));
            outgoing.Add(stamp);
        }
        Span<byte> head = stackalloc byte[5];
        outgoing.Add(head[..WriteLength(message.Length, head)]);
        outgoing.Add(message);
        QuietUntil = 0;
    }

    /// <summary>Sends it once. What doesn't fit into one datagram can't go this way.</summary>
    internal bool TrySendLoosely(ReadOnlySpan<byte> message)
    {
        if (message.Length > LargestPiece)
            return false;
        if (At < Stage.Closing)
            Add(looseOutgoing, message);
        QuietUntil = 0;
        return true;
    }

    /// <summary>Before its messages are taken.</summary>
    internal void Listen(double now)
    {
        var steps = IsLimited ? (now - listenedAt) / Clock.StepLength : double.PositiveInfinity;
        takenNow = Math.Max(0, takenNow - steps * MostAStep);
        bytesNow = Math.Max(0, bytesNow - steps * MostBytesAStep); // a long message counts for all the steps that it fills
        (listenedAt, IsHeldUp) = (now, false);
    }

    /// <summary>What it has said waits for the next step.</summary>
    internal void HoldUp() => IsHeldUp = HasMore;

    /// <summary>The next message that has arrived whole.</summary>
    internal bool TryTake(Packet message, bool isLoose = false)
    {
        var from = isLoose ? looseIncoming : incoming;
        while (At < Stage.Closing && TryReadLength(from.All, out var length, out var head))
        {
            if (length > LargestMessage || length > LargestWaiting)
            {
                End(Ending.Closed);
                break;
            }
            if (from.Length < head + (length == 0 ? 4 : length))
                break;
            if (length == 0)
            {
                SentAt = BinaryPrimitives.ReadUInt32LittleEndian(from.All[1..]) / 1000.0;
                from.Drop(5);
                continue;
            }
            if (takenNow >= (IsLimited ? MostAStep : MostOfOthersAStep) || IsLimited && bytesNow >= MostBytesAStep)
            {
                if (isLoose)
                    from.Drop(from.Length); // out of date in the next step
                else
                    IsHeldUp = true;
                break;
            }
            (takenNow, bytesNow) = (takenNow + 1, bytesNow + length);
            complaints.Heard++;
            from.Drop(head);
            from.Take(length, message);
            return true;
        }
        return false;
    }

    /// <summary>The other side did something wrong. A client that does little else is put out.</summary>
    internal void Complain(string what, double time)
    {
        if (complaints.MaySay(time))
            Log.Warning($"Dropped from {EndPoint}, {id}: {what}");
        complaints.Wrongs++;
        if (!IsLimited || !complaints.AreTooMany || At == Stage.Over)
            return;
        Log.Warning($"Put out {EndPoint}, {id}: it sends little that makes sense.");
        End(Ending.Left);
    }

    /// <summary>Does what the other side has called. A client may cause only so many lines in the log.</summary>
    internal void Run<TMark>(Handler<TMark> handler, object target, Packet call, object caller, double time) where TMark : Attribute
    {
        var before = Log.Notes;
        Log.IsHushed = IsLimited && !complaints.MayNote(time);
        try
        {
            handler.Run(target, call, caller);
        }
        finally
        {
            Log.IsHushed = false;
            complaints.Notes += Log.Notes - before;
        }
    }

    /// <summary>An error in what it has called. It may have caused it or not.</summary>
    internal void Report(string where, Exception error, double time)
    {
        if (complaints.MaySay(time))
            Log.Failure(where, error);
    }

    static void Add(ByteQueue queue, ReadOnlySpan<byte> message)
    {
        Span<byte> head = stackalloc byte[5];
        queue.Add(head[..WriteLength(message.Length, head)]);
        queue.Add(message);
    }

    static int WriteLength(int length, Span<byte> head)
    {
        var count = 0;
        for (var rest = (uint)length; ; rest >>= 7)
        {
            head[count++] = (byte)(rest > 127 ? rest | 128 : rest);
            if (rest <= 127)
                return count;
        }
    }

    static bool TryReadLength(ReadOnlySpan<byte> bytes, out int length, out int head)
    {
        length = 0;
        for (head = 0; head < bytes.Length && head < 4;)
        {
            length |= (bytes[head] & 127) << 7 * head;
            if (bytes[head++] < 128)
                return true;
        }
        return head == 4 && (length = int.MaxValue) > 0;
    }
}
