using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hands its items out in random order. Whoever comes late may still be first.</summary>
public sealed class RandomizedQueue<T>
{
    readonly PriorityQueue<T, float> items = new();

    public RandomizedQueue(params ReadOnlySpan<T> items)
    {
        foreach (var item in items)
            Enqueue(item);
    }

    public int Count => items.Count;
    public bool IsEmpty => Count == 0;

    public void Enqueue(T item) => items.Enqueue(item, Chance.Value);
    public T Dequeue() => items.Dequeue();
    public T Peek() => items.Peek();
}
