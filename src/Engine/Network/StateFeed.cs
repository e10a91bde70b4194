namespace Ruckus.Engine;

/// <summary>The baseline of a view's state that one connection has acknowledged.</summary>
sealed class ToldState
{
    /// <summary>The newest state that has arrived for sure, and the datagram it was in.</summary>
    internal byte[] Known = [];
    internal int KnownIn = -1, KnownVersion = -1;

    internal int SentIn = -1, SentVersion = -1;
    internal bool IsOnItsWay;

    /// <summary>Sent since the known one, at most. The other side doesn't remember it for ever.</summary>
    internal int Since;
}

/// <summary>
/// Sends snapshots: the states of all views, for one connection. Each goes out as what differs from the newest state that the other side has for sure;
/// what it has already, or what is on its way, doesn't go out at all.
/// </summary>
sealed class StateFeed(List<StateSource> sources)
{
    const int Remembered = 256;

    readonly (int number, int tick, List<(StateSource source, ToldState told, int version)> states)[] sent =
        [.. Enumerable.Range(0, Remembered).Select(_ => (-1, 0, new List<(StateSource, ToldState, int)>()))];
    readonly Bits bits = new();
    int tick, next = int.MaxValue;

    /// <summary>A datagram for this tick is due, even one that says that nothing has changed.</summary>
    internal bool HasMore => next < sources.Count;

    internal void Begin(int tick) => (this.tick, next) = (tick, 0);

    internal void Write(Packet datagram, int room, int number)
    {
        ref var record = ref sent[number % Remembered];
        record.states.Clear();
        (record.number, record.tick) = (number, tick);

        bits.Clear();
        var (lastId, lastKnownIn) = (0, -1);
        for (; next < sources.Count; next++)
        {
            var source = sources[next];
            if (!source.Told.TryGetValue(this, out var told))
                source.Told[this] = told = new();
            if (source.Version == (told.IsOnItsWay ? told.SentVersion : told.KnownIn == told.SentIn ? told.KnownVersion : -1))
                continue;
            if (bits.Length / 8 + StateCode.MostBytes(source.Now.Length) > room)
                break;
            var isWhole = told.KnownIn < 0 || told.Since >= StateCode.Remembered || number - told.KnownIn > ushort.MaxValue
                || told.Known.Length != source.Now.Length;
            StateCode.Write(bits, source.Id, ref lastId, number, isWhole ? -1 : told.KnownIn, ref lastKnownIn, told.Known, source.Now);
            told.SentIn = number;
            told.SentVersion = source.Version;
            told.IsOnItsWay = true;
            told.Since++;
            record.states.Add((source, told, source.Version));
        }
        bits.Write(false);
        datagram.Put(bits.Written);
    }

    internal void Arrived(int number)
    {
        ref var record = ref sent[number % Remembered];
        if (record.number != number)
            return;
        foreach (var (source, told, version) in record.states)
        {
            if (told.SentIn == number)
                told.IsOnItsWay = false;
            if (number <= told.KnownIn || source.At(record.tick) is not { } state)
                continue;
            if (told.Known.Length != state.Length)
                told.Known = new byte[state.Length];
            state.CopyTo(told.Known, 0);
            told.KnownIn = number;
            told.KnownVersion = version;
            told.Since = Math.Min(told.Since, told.SentIn - number);
        }
    }

    /// <summary>Nobody is told any more. Else it would hold views that are gone, and these those who were told of them.</summary>
    internal void Forget()
    {
        foreach (var (_, _, states) in sent)
            states.Clear();
    }

    internal void Lost(int number)
    {
        ref var record = ref sent[number % Remembered];
        if (record.number != number)
            return;
        foreach (var (_, told, _) in record.states)
            if (told.SentIn == number)
                told.IsOnItsWay = false;
    }
}
