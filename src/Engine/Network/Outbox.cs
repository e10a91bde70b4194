namespace Ruckus.Engine;

/// <summary>
/// The send buffer of a connection. A long message is kept once for all who get the same: ten thousand
/// clients may ask for a document and never read it, and it still takes the memory of one.
/// </summary>
sealed class Outbox
{
    /// <summary>Bytes from which on a message is long, and how many different ones are remembered.</summary>
    const int Long = 1 << 12, MostRemembered = 16;

    /// <summary>The long ones that were sent last, the newest at the end.</summary>
    static readonly List<byte[]> remembered = [];

    readonly ByteQueue own = new();
    readonly Queue<(long after, byte[] message, bool isFirst)> shared = [];
    long added, taken; // of the own bytes
    int takenOfShared, first;

    internal int Length { get; private set; }

    /// <summary>Bytes of memory that it takes. What several get counts for the first of them.</summary>
    internal int Weight => own.Length + first;

    internal void Add(ReadOnlySpan<byte> message)
    {
        Length += message.Length;
        if (message.Length >= Long)
        {
            var isFirst = Share(message, out var same);
            shared.Enqueue((added, same, isFirst));
            first += isFirst ? same.Length : 0;
            return;
        }
        own.Add(message);
        added += message.Length;
    }

    /// <summary>The next bytes, as many as lie together.</summary>
    internal void Take(int most, Packet into)
    {
        var isShared = shared.TryPeek(out var next) && next.after == taken;
        if (isShared)
        {
            var count = Math.Min(most, next.message.Length - takenOfShared);
            into.Open(next.message, takenOfShared, count);
            takenOfShared += count;
            if (takenOfShared == next.message.Length)
            {
                first -= next.isFirst ? next.message.Length : 0;
                shared.Dequeue();
                takenOfShared = 0;
            }
        }
        else
        {
            into.Put(own.All[..(int)Math.Min(Math.Min(most, own.Length), next.message is null ? int.MaxValue : next.after - taken)]);
            own.Drop(into.Length);
            taken += into.Length;
        }
        Length -= into.Length;
    }

    /// <returns>Whether nobody has got it of late.</returns>
    static bool Share(ReadOnlySpan<byte> message, out byte[] same)
    {
        var found = remembered.Count - 1;
        while (found >= 0 && !message.SequenceEqual(remembered[found]))
            found--;
        same = found >= 0 ? remembered[found] : message.ToArray();
        if (found >= 0)
            remembered.RemoveAt(found);
        else if (remembered.Count == MostRemembered)
            remembered.RemoveAt(0);
        remembered.Add(same);
        return found < 0;
    }
}
