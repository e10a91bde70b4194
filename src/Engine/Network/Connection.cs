using System.Buffers.Binary;
using System.Net;

namespace Ruckus.Engine;

/// <summary>
/// What two peers say to each other. All that is reliable is one stream of messages; <c>Connection.Datagrams.cs</c> gets it across.
/// </summary>
sealed partial class Connection(int id, IPEndPoint address, ulong key)
{
    const int LargestMessage = 1 << 22;

    internal enum Stage { Greeted, Open, Closing, Over }

    const int MostComplaints = 20;
    const double ComplaintSpan = 10;

    readonly ByteQueue outgoing = new(), incoming = new(), looseOutgoing = new(), looseIncoming = new();
    double stampedAt = -1, complainingSince;
    int complaints;

    internal int Id => id;
    internal IPEndPoint Address => address;
    internal ulong Key => key;

    /// <summary>The key with which a client came to the door.</summary>
    internal ulong TheirKey { get; init; }
    internal Stage At { get; set; }
    internal bool WasOpen { get; private set; }

    /// <summary>When one that is closing ends at the latest.</summary>
    internal double CloseBy { get; set; }

    /// <summary>The other side has closed it. What it said before is still to be heard.</summary>
    internal bool HasSaidBye { get; set; }

    /// <summary>Why it is <see cref="Stage.Over"/>.</summary>
    internal Ending Why { get; private set; }

    internal Vocabulary Names { get; } = new();

    /// <summary>How a <see cref="Link"/> shows it.</summary>
    internal LinkPeer? Peer { get; set; }

    /// <summary>When the message taken last was sent, by the server's clock.</summary>
    internal double SentAt { get; private set; }

    internal bool HasDelivered => outgoing.Length == 0 && firstPiece == nextPiece;

    internal void Open() => (At, WasOpen) = (Stage.Open, true);

    internal void End(Ending why)
    {
        if (At == Stage.Over)
            return;
        (At, Why) = (Stage.Over, why);
    }

    /// <summary>A send to a connection that is closing or over does nothing.</summary>
    internal void Send(ReadOnlySpan<byte> message, double time)
    {
        if (At >= Stage.Closing)
            return;
        if (message.Length > LargestMessage)
            throw new InvalidOperationException($"A message of {message.Length} bytes is too large.");
        if (stampedAt != time)
        {
            // A message without length says when those after it were sent.
            stampedAt = time;
            Span<byte> stamp = stackalloc byte[5];
            BinaryPrimitives.WriteUInt32LittleEndian(stamp[1..], (uint)(time * 1000));
            outgoing.Add(stamp);
        }
        Add(outgoing, message);
    }

    /// <summary>Sends it once. What doesn't fit into one datagram can't go this way.</summary>
    internal bool TrySendLoosely(ReadOnlySpan<byte> message)
    {
        if (message.Length > LargestPiece)
            return false;
        if (At < Stage.Closing)
            Add(looseOutgoing, message);
        return true;
    }

    /// <summary>The next message that has arrived whole.</summary>
    internal bool TryTake(Packet message, bool isLoose = false)
    {
        var from = isLoose ? looseIncoming : incoming;
        while (At < Stage.Closing && TryReadLength(from.All, out var length, out var head))
        {
            if (length > LargestMessage)
            {
                End(Ending.Closed);
                break;
            }
            if (from.Length < head + (length == 0 ? 4 : length))
                break;
            if (length > 0)
            {
                from.Drop(head);
                from.Take(length, message);
                return true;
            }
            SentAt = BinaryPrimitives.ReadUInt32LittleEndian(from.All[1..]) / 1000.0;
            from.Drop(5);
        }
        return false;
    }

    /// <summary>One line for each thing it did wrong. Someone who does nothing else can't fill the disk.</summary>
    internal void Complain(string what, double time)
    {
        if (time - complainingSince > ComplaintSpan)
            (complainingSince, complaints) = (time, 0);
        if (++complaints <= MostComplaints)
            Log.Warning($"Dropped from {address}, {id}: {what}");
    }

    static void Add(ByteQueue queue, ReadOnlySpan<byte> message)
    {
        Span<byte> head = stackalloc byte[5];
        var count = 0;
        for (var rest = (uint)message.Length; ; rest >>= 7)
        {
            head[count++] = (byte)(rest > 127 ? rest | 128 : rest);
            if (rest <= 127)
                break;
        }
        queue.Add(head[..count]);
        queue.Add(message);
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
