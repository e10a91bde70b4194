/*
 * Lends out objects and takes them back by marking entries as used or free; entries are never
 * removed. CreatePool comes first, since it sets the extender that GetObject falls back on when
 * all entries are in use.
 */
namespace Ruckus.Game;

/// <summary>Makes another element when a pool runs dry; null when there are no more.</summary>
public interface ISystemPoolExtend<T> where T : class
{
    T? CustomExtendPool();
}

/// <summary>A pool of plain objects.</summary>
public sealed class SystemPool<T> where T : class
{
    sealed class PoolObject(T element)
    {
        public readonly T Element = element;
        public bool InUse;
    }

    readonly List<PoolObject> poolElements = [];
    ISystemPoolExtend<T>? extend;

    public void CreatePool(IEnumerable<T> elements, ISystemPoolExtend<T> systemPoolExtend)
    {
        extend = systemPoolExtend;
        foreach (var element in elements)
            poolElements.Add(new(element));
    }

    /// <summary>
    /// Asks the extender for each element, so the pool starts smaller than asked if it returns
    /// null.
    /// </summary>
    public void CreatePool(int countOfObject, ISystemPoolExtend<T> systemPoolExtend)
    {
        extend = systemPoolExtend;
        for (var i = 0; i < countOfObject; i++)
            ExtendPool();
    }

    public T? GetObject()
    {
        // The first free entry wins; a new one is made only when there is none.
        var free = poolElements.Find(entry => !entry.InUse) ?? ExtendPool();
        if (free is null)
            return null;
        free.InUse = true;
        return free.Element;
    }

    public void FreeObject(T element)
    {
        // Matches by reference, whatever Equals says; an element that is not from this pool is
        // ignored.
        if (poolElements.Find(entry => ReferenceEquals(entry.Element, element)) is { } entry)
            entry.InUse = false;
    }

    /// <summary>
    /// The new entry joins the pool still free; GetObject marks it.
    /// </summary>
    PoolObject? ExtendPool()
    {
        if (extend?.CustomExtendPool() is not { } element)
            return null;
        var entry = new PoolObject(element);
        poolElements.Add(entry);
        return entry;
    }
}
