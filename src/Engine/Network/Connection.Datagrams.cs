using System.Buffers.Binary;

namespace Ruckus.Engine;

/// <summary>
/// The stream is cut into numbered pieces. Every datagram has a number too and tells which of the other side's have arrived;
/// the pieces in one that didn't are sent again.
/// </summary>
sealed partial class Connection
{
    /// <summary>Pieces on their way at a time, and how far ahead of the first missing one they may come.</summary>
    const int Window = 64;
    const int LargestPiece = 1150;

    /// <summary>So many datagrams are remembered. One that is unanswered when its place is needed counts as lost.</summary>
    const int Remembered = 256;

    /// <summary>Each answer tells of the newest and 32 before it, so after half as many it is time for one.</summary>
    const int MostUnanswered = 16;

    /// <summary>One whose messages nobody takes gets no more than this.</summary>
    const int MostWaiting = 1 << 23;

    internal const byte Plain = 1, Asking = 2;

    enum Part : byte { Piece, Loose, States }

    sealed class Sent
    {
        internal int Number = -1;
        internal double At;
        internal bool IsOpen, IsLost, Asks;
        internal readonly List<int> Pieces = [];

        /// <summary>One that was given up may have been slow only. Its answer still counts: without it nobody would learn that the line is slower now.</summary>
        internal bool IsUnanswered => IsOpen || IsLost;
    }

    readonly Sent[] sent = [.. Enumerable.Range(0, Remembered).Select(_ => new Sent())];
    readonly Packet?[] pieces = new Packet?[Window], early = new Packet?[Window];
    readonly Queue<int> again = [];
    int nextSent, oldestOpen, nextPiece, firstPiece;
    int nextExpected, newestHeard = -1, unanswered;
    uint heardBefore;
    double newestHeardAt, askedAt = double.NegativeInfinity, ping = -1, leastPing, unrest;
    bool owesAnswer;

    /// <summary>Seconds to the other side and back on average; -1 while unknown.</summary>
    internal double Ping => ping;

    /// <summary>The shortest of late.</summary>
    internal double LeastPing => leastPing;

    internal bool HasSpoken => newestHeard >= 0;

    /// <summary>When it was last heard of, or began.</summary>
    internal double HeardAt { get; set; }

    /// <summary>The states that go along with the datagrams, and those that come.</summary>
    internal StateFeed? Feed { get; set; }
    internal StateSink? Sink { get; set; }

    internal bool OwesAnswerNow => unanswered >= MostUnanswered;

    // ---- sending

    /// <summary>Gives up on datagrams that are unanswered for too long.</summary>
    internal void LookForLosses(double now) => LoseBefore(nextSent, now - (ping < 0 ? 0.5 : Math.Max(0.1, ping * 1.25 + unrest * 4 + 0.04)));

    void LoseBefore(int end, double time)
    {
        for (oldestOpen = Math.Max(oldestOpen, nextSent - Remembered); oldestOpen < end && !sent[oldestOpen % Remembered].IsOpen;)
            oldestOpen++;
        for (var number = oldestOpen; number < end; number++)
            if (sent[number % Remembered] is { IsOpen: true } one && one.At < time)
                Lose(one);
    }

    /// <summary>Writes the next datagram; false when there is nothing more to say.</summary>
    internal bool TryWrite(Packet datagram, double now, double time)
    {
        var record = sent[nextSent % Remembered];
        if (record.IsOpen)
            Lose(record);
        record.Pieces.Clear();

        datagram.PutByte(Plain);
        datagram.PutUShort(nextSent);
        datagram.PutUShort(newestHeard);
        datagram.PutUInt(heardBefore);
        datagram.PutByte((int)Math.Clamp((now - newestHeardAt) * 1000, 0, 255));
        datagram.PutUInt((uint)(time * 1000));
        var head = datagram.Length;

        while (again.TryPeek(out var lost) && (lost < firstPiece || pieces[lost % Window] is not { } piece || TryWrite(piece, lost)))
            again.Dequeue();
        while (again.Count == 0 && outgoing.Length > 0 && nextPiece - firstPiece < Window && Room() > 40)
        {
            var piece = Packet.Rent();
            piece.Put(outgoing.All[..Math.Min(outgoing.Length, Math.Min(Room() - 5, LargestPiece))]);
            outgoing.Drop(piece.Length);
            pieces[nextPiece % Window] = piece;
            TryWrite(piece, nextPiece++);
        }
        while (TryReadLength(looseOutgoing.All, out var length, out var start) && Room() > start + length)
        {
            datagram.PutByte((int)Part.Loose);
            datagram.Put(looseOutgoing.All[..(start + length)]);
            looseOutgoing.Drop(start + length);
        }
        if (Feed is { HasMore: true } && Room() > 100)
        {
            datagram.PutByte((int)Part.States);
            Feed.Write(datagram, Room(), nextSent);
        }

        record.Asks = datagram.Length > head || now - askedAt >= NetworkSettings.TimeBetweenPings;
        if (!record.Asks && !owesAnswer)
            return false;
        datagram.Patch(0, record.Asks ? Asking : Plain);
        if (record.Asks)
            askedAt = now;
        (record.Number, record.At, record.IsOpen, record.IsLost) = (nextSent++, now, true, false);
        (owesAnswer, unanswered) = (false, 0);
        return true;

        int Room() => ITransport.Largest - Exchange.SealLength - datagram.Length;

        bool TryWrite(Packet piece, int number)
        {
            if (Room() < piece.Length + 5)
                return false;
            datagram.PutByte((int)Part.Piece);
            datagram.PutUShort(number);
            datagram.PutUShort(piece.Length);
            datagram.Put(piece.Written);
            record.Pieces.Add(number);
            return true;
        }
    }

    void Lose(Sent one)
    {
        (one.IsOpen, one.IsLost) = (false, true);
        foreach (var number in one.Pieces)
            again.Enqueue(number);
        Feed?.Lost(one.Number);
    }

    // ---- receiving

    /// <summary>Reads a datagram. What it throws leaves it unanswered, so that all of it comes again.</summary>
    /// <returns>The other side's time.</returns>
    internal double Read(Packet datagram, double now)
    {
        var asks = datagram.TakeByte() == Asking;
        var number = Near(datagram.TakeUShort(), newestHeard);
        var behind = newestHeard - number;
        if (behind > 32 || behind == 0 || behind > 0 && (heardBefore >> behind - 1 & 1) != 0)
            return -1;
        ReadAnswer(Near(datagram.TakeUShort(), nextSent), datagram.TakeUInt(), datagram.TakeByte(), now);
        var time = datagram.TakeUInt();
        Span<byte> stamp = stackalloc byte[5];
        BinaryPrimitives.WriteUInt32LittleEndian(stamp[1..], time);

        while (datagram.Left > 0)
            switch ((Part)datagram.TakeByte())
            {
                case Part.Piece:
                    ReadPiece(Near(datagram.TakeUShort(), nextExpected), datagram.Take(datagram.TakeUShort()));
                    break;
                case Part.Loose:
                    if (looseIncoming.Length > MostWaiting)
                        throw new BadPacketException("too much at once");
                    var message = datagram.Take(datagram.TakeLength());
                    looseIncoming.Add(stamp);
                    Add(looseIncoming, message);
                    break;
                case Part.States when Sink is not null:
                    Sink.Read(datagram, number, time / 1000.0);
                    break;
                default:
                    throw new BadPacketException("an unknown part");
            }

        if (behind > 0)
            heardBefore |= 1u << behind - 1;
        else
        {
            heardBefore = behind < -32 ? 0 : (heardBefore << 1 | 1) << -behind - 1;
            (newestHeard, newestHeardAt) = (number, now);
        }
        HeardAt = now;
        owesAnswer |= asks;
        unanswered += asks ? 1 : 0;
        return time / 1000.0;
    }

    void ReadAnswer(int newest, uint before, int held, double now)
    {
        if (newest >= nextSent)
            throw new BadPacketException("an answer to what was never sent");
        if (newest < 0)
            return;
        if (sent[newest % Remembered] is { IsUnanswered: true, Asks: true } one && one.Number == newest && held < 255)
            Measure(Math.Max(0, now - one.At - held / 1000.0));
        Arrived(newest);
        for (var i = 0; before != 0; before >>= 1, i++)
            if ((before & 1) != 0)
                Arrived(newest - 1 - i);

        // What was sent a good while before one that has arrived won't come any more.
        if (sent[newest % Remembered] is var last && last.Number == newest)
            LoseBefore(newest, last.At - Math.Max(0.03, unrest * 2));
    }

    void Measure(double sample)
    {
        leastPing = ping < 0 || sample < leastPing ? sample : leastPing + (sample - leastPing) / 100;
        unrest = ping < 0 ? sample / 4 : unrest + (Math.Abs(sample - ping) - unrest) / 8;
        ping = ping < 0 ? sample : ping + (sample - ping) / 8;
    }

    void Arrived(int number)
    {
        if (number < 0 || sent[number % Remembered] is not { IsUnanswered: true } one || one.Number != number)
            return;
        (one.IsOpen, one.IsLost) = (false, false);
        foreach (var piece in one.Pieces)
            if (piece >= firstPiece && pieces[piece % Window] is { } done)
            {
                Packet.Return(done);
                pieces[piece % Window] = null;
            }
        while (firstPiece < nextPiece && pieces[firstPiece % Window] is null)
            firstPiece++;
        Feed?.Arrived(number);
    }

    void ReadPiece(int number, ReadOnlySpan<byte> piece)
    {
        if (number < nextExpected)
            return;
        if (number >= nextExpected + Window || incoming.Length > MostWaiting)
            throw new BadPacketException("a piece too far ahead");
        if (number > nextExpected)
        {
            early[number % Window] ??= Packet.Rent().Open(piece);
            return;
        }
        incoming.Add(piece);
        for (nextExpected++; early[nextExpected % Window] is { } next; nextExpected++)
        {
            incoming.Add(next.Written);
            Packet.Return(next);
            early[nextExpected % Window] = null;
        }
    }

    /// <summary>The whole number that ends in these 16 bits and lies nearest.</summary>
    static int Near(int ending, int to) => to + (short)(ending - to);
}
