using System.Numerics;

namespace Ruckus.Game;

/// <summary>Tells at once that no way leads from one place to another, which a search would only know after it has been everywhere.</summary>
public sealed class Islands
{
    readonly Floor floor;

    /// <summary>For each cell the number of its island, from 1 on.</summary>
    readonly ushort[] islands;

    public Islands(Floor floor)
    {
        (this.floor, islands) = (floor, new ushort[floor.Count]);
        var (count, open) = (0, new Stack<Vector3>());
        foreach (var vertex in floor.Vertices)
        {
            if (IslandOf(vertex) != 0)
                continue;
            count++;
            Reach(vertex);
            while (open.TryPop(out var at))
                foreach (var edge in floor.AdjacencyList(at))
                    if (IslandOf(edge.To) == 0)
                        Reach(edge.To);
        }

        void Reach(Vector3 vertex)
        {
            islands[floor.Number(vertex)] = (ushort)count;
            open.Push(vertex);
        }
    }

    public bool Join(Vector3 one, Vector3 other) => IslandOf(one) is not 0 and var island && island == IslandOf(other);

    int IslandOf(Vector3 vertex) => floor.Number(vertex) is >= 0 and var cell ? islands[cell] : 0;
}
