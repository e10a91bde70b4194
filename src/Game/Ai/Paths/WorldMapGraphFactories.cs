using System.Numerics;

namespace Ruckus.Game;

/// <summary>A square of the arena's floor as a graph of cells, each joined to its eight neighbours.</summary>
public class WorldMapUndirectedGraphFactory(int size, int cellSize, int startX, int startZ) : IGraphFactory<Vector3>
{
    public IGraph<Vector3> CreateGraph() => CreateFloor();

    public Floor CreateFloor()
    {
        var graph = new Floor(size, cellSize, startX, startZ);
        CreateVertices(graph);
        foreach (var at in graph.Vertices)
        {
            // The outermost column and row can be left, not entered.
            bool west = at.X > startX, east = at.X < startX + size - 1, north = at.Z < startZ + size - 1, south = at.Z > startZ;
            Join(west, -1, 0);
            Join(east, 1, 0);
            Join(north, 0, 1);
            Join(south, 0, -1);
            Join(north && west, -1, 1);
            Join(north && east, 1, 1);
            Join(south && west, -1, -1);
            Join(south && east, 1, -1);

            void Join(bool allowed, int x, int z)
            {
                var neighbour = at + new Vector3(x * cellSize, 0, z * cellSize);
                if (allowed && graph.Has(neighbour))
                    graph.AddDirectedEdge(at, neighbour, 0);
            }
        }
        return graph;
    }

    protected virtual void CreateVertices(IGraph<Vector3> graph)
    {
        foreach (var cell in Cells())
            graph.AddVertex(cell);
    }

    protected IEnumerable<Vector3> Cells()
    {
        for (var x = startX; x <= startX + size; x += cellSize)
            for (var z = startZ; z <= startZ + size; z += cellSize)
                yield return new(x, 0, z);
    }
}

/// <summary>Leaves cells out. With nothing to leave out the map is unknown, and the graph empty.</summary>
public sealed class WorldMapWithObstaclesUndirectedGraphFactory(int size, int cellSize, int startX, int startZ, Cells? obstacles)
    : WorldMapUndirectedGraphFactory(size, cellSize, startX, startZ)
{
    protected override void CreateVertices(IGraph<Vector3> graph)
    {
        if (obstacles is null or { IsEmpty: true })
            return;
        foreach (var cell in Cells())
            if (!obstacles.Contains(cell))
                graph.AddVertex(cell);
    }
}
