namespace Ruckus.Engine;

/// <summary>
/// The receive queue: decrypted datagrams between the thread that hears them and the world's step. What finds no room is lost, and comes again when there is some:
/// whatever is sent, it never takes more memory.
/// </summary>
sealed class Inbox(int places)
{
    internal sealed class Item
    {
        internal readonly byte[] Bytes = new byte[ITransport.Largest];
        internal Connection From = null!;
        internal int Length, Number;
        internal byte Kind;
        internal double At;
    }

    readonly Queue<Item> arrived = [];
    readonly Stack<Item> free = [];
    int made;

    /// <summary>A place to fill; null when all are taken.</summary>
    internal Item? Take()
    {
        lock (free)
        {
            if (free.TryPop(out var item) || made == places)
                return item;
            made++;
            return new();
        }
    }

    /// <summary>Once it is read, or when nothing came of it.</summary>
    internal void GiveBack(Item item)
    {
        lock (free)
            free.Push(item);
    }

    internal void Add(Item item)
    {
        lock (arrived)
            arrived.Enqueue(item);
    }

    internal int Count
    {
        get
        {
            lock (arrived)
                return arrived.Count;
        }
    }

    /// <summary>The oldest, to be given back.</summary>
    internal bool TryRead(out Item item)
    {
        lock (arrived)
            return arrived.TryDequeue(out item!);
    }
}
