using System.Numerics;

namespace Ruckus.Game;

/// <summary>A square of cells as a graph, of which each cell can lead to its eight neighbours: two bytes for a cell, where a list for each took megabytes.</summary>
public sealed class Floor(int size, int cellSize, int startX, int startZ) : IGraph<Vector3>
{
    /// <summary>In the order in which searches look at them.</summary>
    static readonly (int X, int Z)[] neighbours = [(-1, 0), (1, 0), (0, 1), (0, -1), (-1, 1), (1, 1), (-1, -1), (1, -1)];

    [ThreadStatic] static List<Edge<Vector3>>? found;

    readonly int side = size / cellSize + 1;
    readonly bool[] isOpen = new bool[(size / cellSize + 1) * (size / cellSize + 1)];

    /// <summary>A bit for each neighbour that it leads to.</summary>
    readonly byte[] ways = new byte[(size / cellSize + 1) * (size / cellSize + 1)];

    public IReadOnlyCollection<Vector3> Vertices => [.. Enumerable.Range(0, isOpen.Length).Where(cell => isOpen[cell]).Select(At)];

    /// <summary>How many cells there are, open or not.</summary>
    internal int Count => isOpen.Length;

    public void AddVertex(Vector3 vertex) => isOpen[Number(vertex)] = true;

    /// <summary>Only between neighbours. What a step costs is the search's to say.</summary>
    public void AddDirectedEdge(Vector3 from, Vector3 to, int weight) =>
        ways[Number(from)] |= (byte)(1 << Array.IndexOf(neighbours, ((int)(to.X - from.X) / cellSize, (int)(to.Z - from.Z) / cellSize)));

    public void AddUndirectedEdge(Vector3 from, Vector3 to, int weight)
    {
        AddDirectedEdge(from, to, weight);
        AddDirectedEdge(to, from, weight);
    }

    public List<Edge<Vector3>> AdjacencyList(Vector3 vertex)
    {
        (found ??= []).Clear();
        var leads = Has(vertex) ? ways[Number(vertex)] : 0;
        for (var i = 0; leads != 0; i++, leads >>= 1)
            if ((leads & 1) != 0)
                found.Add(new(vertex, vertex + new Vector3(neighbours[i].X * cellSize, 0, neighbours[i].Z * cellSize)));
        return found;
    }

    internal bool Has(Vector3 vertex) => Number(vertex) is >= 0 and var cell && isOpen[cell];

    /// <summary>Below 0 outside of the square.</summary>
    internal int Number(Vector3 vertex)
    {
        var (x, z) = (((int)vertex.X - startX) / cellSize, ((int)vertex.Z - startZ) / cellSize);
        return x >= 0 && x < side && z >= 0 && z < side ? x * side + z : -1;
    }

    Vector3 At(int cell) => new(startX + cell / side * cellSize, 0, startZ + cell % side * cellSize);
}
