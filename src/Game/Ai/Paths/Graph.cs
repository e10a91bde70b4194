using System.Collections;

namespace Ruckus.Game;

public interface IGraph<T> where T : notnull
{
    IReadOnlyCollection<T> Vertices { get; }
    void AddVertex(T vertex);
    void AddDirectedEdge(T from, T to, int weight);
    void AddUndirectedEdge(T from, T to, int weight);

    /// <summary>Good until the same thread asks for the next one.</summary>
    List<Edge<T>> AdjacencyList(T vertex);
}

public interface IGraphFactory<T> where T : notnull
{
    IGraph<T> CreateGraph();
}

public interface IShortestPathAlgorithm<T> where T : notnull
{
    /// <summary>From the end back to the start, or nothing when there is no way.</summary>
    Path<T>? FindPath(IGraph<T> graph, T start, T end);
}

public readonly record struct Edge<T>(T From, T To, int Weight = 0)
{
    public override string ToString() => $"Edge: {From} -> {To}. Weight: {Weight} ";
}

/// <summary>One stop of a way and, linked to it, the rest.</summary>
public sealed class Path<T>(T start) : IEnumerable<T>
{
    public T Item { get; set; } = start;
    public Path<T>? Next { get; set; }
    public float TotalWeight { get; set; }

    public IEnumerator<T> GetEnumerator()
    {
        for (var at = this; at is not null; at = at.Next)
            yield return at.Item;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
