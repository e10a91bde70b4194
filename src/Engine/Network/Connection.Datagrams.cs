using System.Buffers.Binary;

namespace Ruckus.Engine;

/// <summary>
/// Acknowledgement and retransmission. The stream is cut into numbered pieces. Every datagram has a sequence
/// number too and acknowledges those of the other side that have arrived; the pieces in one that didn't are sent again.
/// </summary>
sealed partial class Connection
{
    /// <summary>Pieces on their way at a time, and how far ahead of the first missing one they may come.</summary>
    const int Window = 64;
    const int LargestPiece = 1150;

    /// <summary>Bytes that needn't wait for a machine's <see cref="Rations"/>.</summary>
    const int Much = 1 << 12;

    /// <summary>
    /// So many datagrams are remembered on a busy line, fewer on a quiet
    /// one. One that is unanswered when its place is needed counts as lost.
    /// </summary>
    const int MostRemembered = 256, LeastRemembered = 8;

    /// <summary>Each answer tells of the newest and 32 before it, so after half as many it is time for one.</summary>
    const int MostUnanswered = 16;

    /// <summary>Seconds between two tries to reach one who doesn't answer any more.</summary>
    const double TryAgain = 0.5;

    /// <summary>Seconds after which it is news that somebody is heard.</summary>
    const double LongSilence = 0.5;

    /// <summary>What can be read of a datagram by everybody: its kind and the end of its number.</summary>
    const int Head = 3;

    internal const byte Plain = 1, Asking = 2, Bye = 3;

    enum Part : byte { Piece, Loose, States }

    sealed class Sent
    {
        internal int Number;
        internal double At;
        internal bool IsOpen, IsLost, Asks;
        internal readonly List<int> Pieces = [];

        /// <summary>
        /// One that was given up may have been slow only. Its answer still
        /// counts: without it nobody would learn that the line is slower now.
        /// </summary>
        internal bool IsUnanswered => IsOpen || IsLost;
    }

    Sent?[] sent = new Sent?[LeastRemembered];
    readonly Packet?[] pieces = new Packet?[Window], early = new Packet?[Window];
    readonly Queue<int> again = [];
    int nextSent, oldestOpen, nextPiece, firstPiece;
    int newestOpened = -1; // where they arrive, perhaps on another thread
    int nextExpected, newestHeard = -1, unanswered;
    uint heardBefore;
    double newestHeardAt, askedAt = double.NegativeInfinity, sentAt, ping = -1, leastPing, unrest;
    double owedSince, takenAt, waitingSince = double.PositiveInfinity;
    int bytesEarly;
    bool owesAnswer;

    /// <summary>Seconds to the other side and back on average; -1 while unknown.</summary>
    internal double Ping => ping;

    /// <summary>The shortest of late.</summary>
    internal double LeastPing => leastPing;

    internal bool HasSpoken => newestHeard >= 0;

    /// <summary>Heard again after a long silence, and nobody has noticed yet.</summary>
    internal bool IsBack { get; set; }

    /// <summary>Seconds for which it has acknowledged nothing of what is on its way.</summary>
    internal double DeafFor(double now) => firstPiece == nextPiece ? 0 : now - takenAt;

    /// <summary>When it was last heard of, or began.</summary>
    internal double HeardAt { get; set; }

    /// <summary>Until then there is nothing to send, unless something is said or heard.</summary>
    internal double QuietUntil { get; private set; }

    /// <summary>A server leaves the asking to its clients as long as they do: each question then serves both.</summary>
    internal bool AsksSecond { get; init; }

    /// <summary>The states that go along with the datagrams, and those that come.</summary>
    internal StateFeed? Feed { get; set; }
    internal StateSink? Sink { get; set; }

    internal bool OwesAnswerNow => unanswered >= MostUnanswered;

    /// <summary>What is still to be sent, or to be acknowledged, is more than an ordinary word or two.</summary>
    bool HasMuch => outgoing.Length + (nextPiece - firstPiece) * LargestPiece > Much;

    /// <summary>Seconds after which an answer counts as overdue.</summary>
    double Patience => ping < 0 ? 0.5 : Math.Max(0.1, ping * 1.25 + unrest * 4 + 0.04);

    /// <summary>It has been asked for a second longer than it takes to answer. Until it is heard again it gets a word now and then.</summary>
    bool IsOutOfReach(double now) => now - waitingSince > 1 + (ping < 0 ? 1 : ping);

    Sent? Find(int number) => number >= 0 && sent[number % sent.Length] is { } one && one.Number == number ? one : null;

    // ---- sending

    /// <summary>Gives up on datagrams that are unanswered for too long.</summary>
    internal void LookForLosses(double now) => LoseBefore(nextSent, now - Patience);

    void LoseBefore(int end, double time)
    {
        SkipAnswered();
        for (var number = oldestOpen; number < end; number++)
            if (Find(number) is { IsOpen: true } one && one.At < time)
                Lose(one);
    }

    void SkipAnswered()
    {
        for (oldestOpen = Math.Max(oldestOpen, nextSent - sent.Length); oldestOpen < nextSent && Find(oldestOpen) is not { IsOpen: true };)
            oldestOpen++;
    }

    /// <summary>Writes the next datagram; false when there is nothing more to say.</summary>
    /// <param name="isRationed">Its machine has been sent enough for now: whatever is long waits.</param>
    internal bool TryWrite(Packet datagram, double now, double time, bool isRationed)
    {
        if (IsOutOfReach(now) && now - sentAt < TryAgain)
            return false;
        var record = NextRecord();
        datagram.PutByte(Plain);
        datagram.PutUShort(nextSent);
        datagram.PutUShort(newestHeard);
        datagram.PutUInt(heardBefore);
        datagram.PutByte((int)Math.Clamp((now - newestHeardAt) * 1000, 0, 255));
        datagram.PutUInt((uint)(time * 1000));
        var start = datagram.Length;

        var waits = isRationed && HasMuch;
        while (!waits && again.TryPeek(out var lost) && (lost < firstPiece || pieces[lost % Window] is not { } piece || TryWrite(piece, lost)))
            again.Dequeue();
        while (!waits && again.Count == 0 && outgoing.Length > 0 && nextPiece - firstPiece < Window && Room() > 40)
        {
            var piece = Packet.Rent();
            outgoing.Take(Math.Min(Room() - 5, LargestPiece), piece);
            if (nextPiece == firstPiece)
                takenAt = now;
            pieces[nextPiece % Window] = piece;
            TryWrite(piece, nextPiece++);
        }
        while (TryReadLength(looseOutgoing.All, out var length, out var before) && Room() > before + length)
        {
            datagram.PutByte((int)Part.Loose);
            datagram.Put(looseOutgoing.All[..(before + length)]);
            looseOutgoing.Drop(before + length);
        }
        if (Feed is { HasMore: true } && Room() > 100)
        {
            datagram.PutByte((int)Part.States);
            Feed.Write(datagram, Room(), nextSent);
        }

        var pause = Math.Max(NetworkSettings.TimeBetweenPings, Clock.StepLength) * (owesAnswer ? 0.5 : AsksSecond ? 1.5 : 1);
        record.Asks = datagram.Length > start || now - askedAt >= pause;
        // An answer alone waits a moment for the next states: they are about to go.
        if (!record.Asks && (!owesAnswer || Feed is not null && !OwesAnswerNow && now - owedSince < 1.5 * Clock.StepLength))
        {
            SkipAnswered();
            QuietUntil = Feed is not null || waits ? 0 : Math.Min(askedAt + pause, Find(oldestOpen) is { } open ? open.At + Patience : double.PositiveInfinity);
            return false;
        }
        if (record.Asks)
        {
            datagram.Patch(0, Asking);
            askedAt = now;
            waitingSince = Math.Min(waitingSince, now);
        }
        (record.At, record.IsOpen) = (now, record.Asks);
        (owesAnswer, unanswered) = (false, 0);
        Close(datagram, now);
        return true;

        int Room() => ITransport.Largest - Seal.Length - datagram.Length;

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

    /// <summary>The last word. Nothing in it needs an answer.</summary>
    internal void WriteBye(Packet datagram, double now)
    {
        NextRecord();
        datagram.PutByte(Bye);
        datagram.PutUShort(nextSent);
        Close(datagram, now);
    }

    void Close(Packet datagram, double now)
    {
        sentAt = now;
        seal.Close(datagram, Head, nextSent++);
    }

    Sent NextRecord()
    {
        if (sent[nextSent % sent.Length] is { IsUnanswered: true } && sent.Length < MostRemembered)
        {
            var more = new Sent?[sent.Length * 2];
            foreach (var one in sent)
                more[one!.Number % more.Length] = one;
            sent = more;
        }
        var record = sent[nextSent % sent.Length] ??= new();
        if (record.IsOpen)
            Lose(record);
        (record.Number, record.IsLost) = (nextSent, false);
        record.Pieces.Clear();
        return record;
    }

    void Lose(Sent one)
    {
        (one.IsOpen, one.IsLost) = (false, true);
        foreach (var number in one.Pieces)
            again.Enqueue(number);
        Feed?.Lost(one.Number);
    }

    // ---- receiving

    /// <summary>Opens a datagram where it arrives. False for what the other side hasn't sent.</summary>
    internal bool TryOpen(ReadOnlySpan<byte> datagram, Inbox.Item into)
    {
        if (datagram.Length < Head + Seal.Length)
            return false;
        var number = Near(BinaryPrimitives.ReadUInt16LittleEndian(datagram[1..]), newestOpened);
        var length = datagram.Length - Head - Seal.Length;
        if (number < 0 || !seal.TryOpen(datagram, Head, number, into.Bytes.AsSpan(0, length)))
            return false;
        newestOpened = Math.Max(newestOpened, number);
        into.From = this;
        into.Kind = datagram[0];
        into.Number = number;
        into.Length = length;
        return true;
    }

    /// <summary>Reads one that was opened. What it throws leaves it unanswered, so that all of it comes again.</summary>
    /// <returns>The other side's time.</returns>
    internal double Read(Packet datagram, int number, bool asks, double now)
    {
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
                    var message = datagram.Take(datagram.TakeLength());
                    if (Peer is not null || looseIncoming.Length > LargestWaiting)
                        break; // a link has no use for it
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
        IsBack |= now - HeardAt > LongSilence;
        HeardAt = now;
        waitingSince = double.PositiveInfinity;
        QuietUntil = 0;
        if (asks && !owesAnswer)
            (owesAnswer, owedSince) = (true, now);
        unanswered += asks ? 1 : 0;
        return time / 1000.0;
    }

    void ReadAnswer(int newest, uint before, int held, double now)
    {
        if (newest >= nextSent)
            throw new BadPacketException("an answer to what was never sent");
        if (newest < 0)
            return;
        if (Find(newest) is { IsUnanswered: true, Asks: true } one && held < 255)
            Measure(Math.Max(0, now - one.At - held / 1000.0));
        Arrived(newest, now);
        for (var i = 0; before != 0; before >>= 1, i++)
            if ((before & 1) != 0)
                Arrived(newest - 1 - i, now);

        // What was sent a good while before one that has arrived won't come any more.
        if (Find(newest) is { } last)
            LoseBefore(newest, last.At - Math.Max(0.03, unrest * 2));
    }

    /// <summary>It has taken so long there and back.</summary>
    internal void Measure(double sample)
    {
        leastPing = ping < 0 || sample < leastPing ? sample : leastPing + (sample - leastPing) / 100;
        unrest = ping < 0 ? sample / 4 : unrest + (Math.Abs(sample - ping) - unrest) / 8;
        ping = ping < 0 ? sample : ping + (sample - ping) / 8;
    }

    void Arrived(int number, double now)
    {
        if (Find(number) is not { IsUnanswered: true } one)
            return;
        (one.IsOpen, one.IsLost) = (false, false);
        foreach (var piece in one.Pieces)
            if (piece >= firstPiece && pieces[piece % Window] is { } done)
            {
                Packet.Return(done);
                pieces[piece % Window] = null;
            }
        for (; firstPiece < nextPiece && pieces[firstPiece % Window] is null; takenAt = now)
            firstPiece++;
        Feed?.Arrived(number);
    }

    void ReadPiece(int number, ReadOnlySpan<byte> piece)
    {
        if (number < nextExpected)
            return;
        if (number >= nextExpected + Window || incoming.Length > LargestWaiting)
            throw new BadPacketException("a piece too far ahead");
        if (number > nextExpected)
        {
            if (early[number % Window] is null)
            {
                early[number % Window] = Packet.Rent().Open(piece);
                bytesEarly += piece.Length;
            }
            return;
        }
        incoming.Add(piece);
        for (nextExpected++; early[nextExpected % Window] is { } next; nextExpected++)
        {
            incoming.Add(next.Written);
            bytesEarly -= next.Length;
            Packet.Return(next);
            early[nextExpected % Window] = null;
        }
    }

    /// <summary>The whole number that ends in these 16 bits and lies nearest.</summary>
    static int Near(int ending, int to) => to + (short)(ending - to);
}
