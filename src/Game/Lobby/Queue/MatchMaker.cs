namespace Ruckus.Game;

/// <summary>Decides who plays together, and on which side.</summary>
public static class MatchMaker
{
    public const int Places = 10, TeamSize = Places / 2;

    /// <summary>A fifth pair fits into no team.</summary>
    const int mostDuos = 4;

    /// <summary>
    /// Ten people of similar strength, the longest waiting first; null while there are too few. Before somebody has waited long enough only one place
    /// of each connection to the network counts, and nobody who is chosen last: else one person's accounts could have a match begin whenever they like.
    /// </summary>
    /// <param name="waiting">In the order in which they came, those who are chosen last behind the others.</param>
    public static List<QueuePlace>? Full(IReadOnlyList<QueuePlace> waiting, double limit, Configuration rules)
    {
        if (waiting.Count(one => !one.IsDuo) + 2 * Math.Min(mostDuos, waiting.Count(one => one.IsDuo)) < Places)
            return null; // however many pairs there are: to try each with all others would take longer and longer
        HashSet<QueuePlace> early = [.. InTurn(waiting).Where(one => one is { Turn: 0, Place.IsLast: false }).Select(one => one.Place)];
        foreach (var first in waiting)
        {
            var isDue = first.Waited >= limit;
            if (!isDue && !early.Contains(first))
                continue;
            var near = waiting.Where(one => isDue || early.Contains(one)
                && Math.Abs(one.Points - first.Points) <= rules.ranked_trophys_tolerance
                && Math.Abs(one.League - first.League) <= rules.ranked_league_tolerance);
            if (Gather(first, near) is var chosen && chosen.Sum(one => one.People.Length) == Places)
                return chosen;
        }
        return null;
    }

    /// <summary>One place of each connection to the network, then a second one, and so on.</summary>
    static IEnumerable<(QueuePlace Place, int Turn)> InTurn(IEnumerable<QueuePlace> places)
    {
        Dictionary<string, int> next = [];
        foreach (var place in places)
        {
            var turn = place.People.Max(player => next.GetValueOrDefault(player.Place));
            foreach (var player in place.People)
                next[player.Place] = turn + 1;
            yield return (place, turn);
        }
    }

    /// <summary>The first one, and as many others as fit: of each connection in turn the most similar ones. Who is chosen last takes nobody along who isn't.</summary>
    public static List<QueuePlace> Gather(QueuePlace first, IEnumerable<QueuePlace> others)
    {
        List<QueuePlace> chosen = [first];
        var free = Places - first.People.Length;
        var willing = others.Where(one => one != first && (one.IsLast || !first.IsLast));
        foreach (var (one, _) in InTurn([first, .. willing]).Skip(1)
            .OrderBy(one => one.Place.IsLast).ThenBy(one => one.Turn).ThenBy(one => Math.Abs(one.Place.Points - first.Points)))
            if (one.People.Length <= free && !(one.IsDuo && chosen.Count(other => other.IsDuo) == mostDuos))
            {
                chosen.Add(one);
                free -= one.People.Length;
            }
        return chosen;
    }

    /// <summary>Friends stay together; then the strongest goes to the side with fewer points.</summary>
    /// <returns>The side, 1 or 2, of each place.</returns>
    public static Dictionary<QueuePlace, int> Teams(IEnumerable<QueuePlace> chosen)
    {
        Dictionary<QueuePlace, int> teams = [];
        int[] people = [0, 0, 0], points = [0, 0, 0];
        foreach (var one in chosen.OrderByDescending(one => one.People.Length).ThenByDescending(one => one.Points))
        {
            var weaker = (points[1], people[1]).CompareTo((points[2], people[2])) <= 0 ? 1 : 2;
            var team = people[weaker] + one.People.Length <= TeamSize ? weaker : 3 - weaker;
            teams[one] = team;
            people[team] += one.People.Length;
            points[team] += one.Points * one.People.Length;
        }
        return teams;
    }
}
