using System.Numerics;

namespace Ruckus.Game;

/// <summary>Each side's strength in each place: clusters and towers reach over the cells around them, the less the farther.</summary>
public sealed partial class AIManager
{
    const int influenceGridDim = 16;
    const float cellSize = worldDim / influenceGridDim;

    /// <summary>Row by row. It is made when it is first asked for, and influence adds up in it.</summary>
    public List<InfluenceNode> influenceGrid => field ??= SetupInfluenceGrid();

    // ---- set by the arena
    public TS_Scheduler? scheduler;

    /// <summary>Looks and adds up in two different steps.</summary>
    public void MapInfluence(GameVars.GameTeam team)
    {
        scheduler?.RegisterTask(new TS_SingleTask(this, nameof(ScanTeam), team, true, true));
        scheduler?.RegisterTask(new TS_SingleTask(this, nameof(MapInfluenceOfClustersAndTowers), team));
    }

    public void MapInfluenceOfClustersAndTowers(GameVars.GameTeam team)
    {
        foreach (var cluster in ScanOf(team).Clusters)
            MapInfluenceToNodes(cluster.Centroid, team, cluster.Actors);
        foreach (var tower in GetTowers(team))
            MapInfluenceToNodes(tower.meshTransform.Position, team, [tower]);
    }

    public void MapInfluenceToNodes(Vector3 center, GameVars.GameTeam team, IEnumerable<ObjectActor> actors)
    {
        var influence = AIUtil.CalculateInfluenceLevel(actors);
        var (middle, reach) = (GetInfluenceNodeIndexByPosition(center), AIUtil.GetMaxLengthByInfluence(influence));
        foreach (var node in GetSurroundingNodes(middle, (int)(reach / cellSize)))
        {
            var added = AIUtil.GetInfluenceOverDistance(Vector3.Distance(node.NodeCenter, influenceGrid[middle].NodeCenter), influence);
            if (team == GameVars.GameTeam.TeamA)
                node.InfluenceA += added;
            else
                node.InfluenceB += added;
        }
    }

    /// <summary>Units outside count for the cell at the edge.</summary>
    public static int GetInfluenceNodeIndexByPosition(Vector3 position)
    {
        return Cell(position.X) + influenceGridDim * Cell(-position.Z);

        static int Cell(float along) => Math.Clamp((int)((along + worldDim / 2) / cellSize), 0, influenceGridDim - 1);
    }

    /// <summary>The square window about a cell, as far as it lies in the grid.</summary>
    public IEnumerable<InfluenceNode> GetSurroundingNodes(int index, int extents)
    {
        var (row, column) = Math.DivRem(index, influenceGridDim);
        for (var r = Math.Max(0, row - extents); r <= Math.Min(influenceGridDim - 1, row + extents); r++)
            for (var c = Math.Max(0, column - extents); c <= Math.Min(influenceGridDim - 1, column + extents); c++)
                yield return influenceGrid[r * influenceGridDim + c];
    }

    static List<InfluenceNode> SetupInfluenceGrid()
    {
        List<InfluenceNode> nodes = [.. GetGrid(influenceGridDim * influenceGridDim, worldDim).Select(centre => new InfluenceNode(centre))];
        for (var index = 0; index < nodes.Count; index++)
        {
            if (index % influenceGridDim > 0)
                (nodes[index].Left, nodes[index - 1].Right) = (nodes[index - 1], nodes[index]);
            if (index >= influenceGridDim)
                (nodes[index].Up, nodes[index - influenceGridDim].Down) = (nodes[index - influenceGridDim], nodes[index]);
        }
        return nodes;
    }
}
