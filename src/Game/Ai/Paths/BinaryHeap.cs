namespace Ruckus.Game;

public interface IPriorityQueue<T>
{
    int Count { get; }
    bool IsEmpty { get; }
    void Enqueue(double priority, T item);
    T Dequeue();
    T Peek();
}

/// <summary>Gives the item of the lowest priority first.</summary>
public sealed class BinaryHeap<T> : IPriorityQueue<T>
{
    readonly List<(double Priority, T Item)> nodes = [];

    public int Count => nodes.Count;
    public bool IsEmpty => Count < 1;

    public void Enqueue(double priority, T item)
    {
        nodes.Add((priority, item));
        for (var at = Count - 1; at > 0 && nodes[at].Priority < nodes[(at - 1) / 2].Priority; at = (at - 1) / 2)
            Swap(at, (at - 1) / 2);
    }

    public T Dequeue()
    {
        var first = nodes[0].Item;
        nodes[0] = nodes[^1];
        nodes.RemoveAt(Count - 1);
        for (var at = 0; ;)
        {
            var least = Lesser(Lesser(at, 2 * at + 1), 2 * at + 2);
            if (least == at)
                return first;
            Swap(at, least);
            at = least;
        }
    }

    public T Peek() => nodes[0].Item;

    int Lesser(int node, int other) => other < Count && nodes[other].Priority < nodes[node].Priority ? other : node;
    void Swap(int a, int b) => (nodes[a], nodes[b]) = (nodes[b], nodes[a]);
}
