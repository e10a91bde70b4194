namespace Ruckus.Game;

public sealed class AStarShortestPathAlgorithm<T>(Func<T, T, int> cost, Func<T, int> estimate) : IShortestPathAlgorithm<T> where T : notnull
{
    public Path<T>? FindPath(IGraph<T> graph, T start, T end)
    {
        var closed = new HashSet<T>();
        var open = new BinaryHeap<Path<T>>();
        open.Enqueue(0, new(start));
        while (!open.IsEmpty)
        {
            var node = open.Dequeue();
            if (!closed.Add(node.Item))
                continue;
            if (node.Item.Equals(end))
                return node;
            foreach (var edge in graph.AdjacencyList(node.Item))
            {
                if (closed.Contains(edge.To))
                    continue;
                var next = new Path<T>(edge.To) { Next = node, TotalWeight = node.TotalWeight + cost(node.Item, edge.To) };
                open.Enqueue(next.TotalWeight + estimate(edge.To), next);
            }
        }
        return null;
    }
}
