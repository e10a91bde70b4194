namespace Ruckus.Game;

/// <summary>Tells at once that no way leads from one place to another, which a search would only know after it has been everywhere.</summary>
public sealed class Islands<T> where T : notnull
{
    readonly Dictionary<T, int> islands = [];

    public Islands(IGraph<T> graph)
    {
        var (count, open) = (0, new Stack<T>());
        foreach (var vertex in graph.Vertices)
        {
            if (!islands.TryAdd(vertex, count))
                continue;
            for (open.Push(vertex); open.TryPop(out var at);)
                foreach (var edge in graph.AdjacencyList(at))
                    if (islands.TryAdd(edge.To, count))
                        open.Push(edge.To);
            count++;
        }
    }

    public bool Join(T one, T other) => islands.TryGetValue(one, out var first) && islands.TryGetValue(other, out var second) && first == second;
}
