using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where the units of a team stand together.</summary>
public sealed partial class AIManager
{
    /// <summary>The side of the square in which everything happens.</summary>
    public const float worldDim = 176;

    const float centroidTreshold = 0.5f;
    const int noOfClusters = 5, maxNoOfIterations = 100;

    readonly Scan scanOfA = new(), scanOfB = new();

    /// <summary>Seconds for which a team's clusters are kept.</summary>
    const float battlefieldScanCoolout = 1;

    /// <summary>Made anew by each scan; whoever asks only reads it.</summary>
    public sealed record Cluster(Vector3 Centroid, List<HeroInfo> Actors);

    /// <summary>A team's last scan.</summary>
    sealed class Scan
    {
        public bool IsFresh;
        public List<Cluster> Clusters = [];
    }

    Scan ScanOf(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? scanOfA : scanOfB;

    /// <summary>The clusters of a team; those of the last scan while that is fresh.</summary>
    public List<Cluster> ScanTeam(GameVars.GameTeam team, bool scanMinions, bool scanHeroes)
    {
        var scan = ScanOf(team);
        if (scan.IsFresh)
            return scan.Clusters;
        scan.IsFresh = true;
        After(battlefieldScanCoolout, () => scan.IsFresh = false);
        return scan.Clusters = FormClusters([.. ObjectActor.All.OfType<HeroInfo>().Where(actor => actor.gameTeam == team && actor.mesh != null
            && (scanHeroes && actor.type == GameVars.TypeOfActor.hero || scanMinions && actor.type == GameVars.TypeOfActor.minion)
            && actor.Object.IsActiveInScene)]);
    }

    /// <summary>Moves a few centres until each lies in the middle of the units that are nearest to it. None is empty.</summary>
    public static List<Cluster> FormClusters(List<HeroInfo> actors)
    {
        if (actors.Count == 0)
            return [];
        Vector3[] previous = new Vector3[noOfClusters], centroids = GetGrid(noOfClusters, worldDim);
        List<HeroInfo>[] nearest;
        for (var iteration = 0; iteration < maxNoOfIterations; iteration++)
        {
            nearest = Nearest();
            for (var index = 0; index < noOfClusters; index++)
                centroids[index] = nearest[index].Count > 0 ? Middle(nearest[index]) : new(float.NaN); // never the nearest again
            var moved = CalculateAverageCentroidDisplacement(previous, centroids);
            previous = [.. centroids];
            if (moved <= centroidTreshold)
                break;
        }
        nearest = Nearest();
        List<Cluster> clusters = [];
        for (var index = 0; index < noOfClusters; index++)
            if (nearest[index].Count > 0)
                clusters.Add(new(centroids[index], nearest[index]));
        return clusters;

        List<HeroInfo>[] Nearest()
        {
            var groups = new List<HeroInfo>[noOfClusters];
            for (var index = 0; index < noOfClusters; index++)
                groups[index] = [];
            foreach (var actor in actors)
                groups[AIUtil.GetClosestPointIndex(actor.meshTransform.Position, centroids)].Add(actor);
            return groups;
        }
    }

    static Vector3 Middle(List<HeroInfo> actors)
    {
        var sum = Vector3.Zero;
        foreach (var actor in actors)
            sum += actor.meshTransform.Position;
        return sum / actors.Count;
    }

    static double CalculateAverageCentroidDisplacement(Vector3[] last, Vector3[] current)
    {
        var (sum, count) = (0.0, 0);
        for (var index = 0; index < current.Length; index++)
            if (!float.IsNaN(current[index].X))
                (sum, count) = (sum + Math.Pow(Vector3.Distance(last[index], current[index]), 2), count + 1);
        return sum / count;
    }

    /// <summary>The middles of square cells, row by row from the highest z down.</summary>
    public static Vector3[] GetGrid(int noOfNodes, float worldDim)
    {
        var side = (int)MathF.Sqrt(noOfNodes);
        var cell = worldDim / side;
        var start = (worldDim - cell) / 2;
        return [.. Enumerable.Range(0, noOfNodes).Select(index => new Vector3(cell * (index % side) - start, 0, start - cell * (index / side)))];
    }
}
