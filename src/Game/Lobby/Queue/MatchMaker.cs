namespace Ruckus.Game;

/// <summary>Decides who plays together, and on which side.</summary>
public static class MatchMaker
{
    public const int Places = 10, TeamSize = Places / 2;

    /// <summary>Those with whom ten similar people wait, over as many connections to the network: accounts cost nothing.</summary>
    public static HashSet<QueuePlace> Full(IEnumerable<QueuePlace> waiting, Configuration rules)
    {
        HashSet<QueuePlace> full = [];
        QueuePlace[] sorted = [.. waiting.Where(one => !one.IsLast).OrderBy(one => one.Points)];
        foreach (var league in sorted.Select(one => one.League).Distinct())
        {
            // Thousands may wait: from one to the next only those are counted who come within reach, or leave it.
            QueuePlace[] near = [.. sorted.Where(one => Math.Abs(one.League - league) <= rules.ranked_league_tolerance)];
            Dictionary<string, int> connections = [];
            var (first, next) = (0, 0);
            foreach (var one in near.Where(one => one.League == league))
            {
                for (; next < near.Length && near[next].Points <= one.Points + rules.ranked_trophys_tolerance; next++)
                    Count(near[next], 1);
                for (; first < next && near[first].Points < one.Points - rules.ranked_trophys_tolerance; first++)
                    Count(near[first], -1);
                if (connections.Count >= Places)
                    full.Add(one);
            }

            void Count(QueuePlace place, int change)
            {
                foreach (var player in place.People)
                    if ((connections[player.Place] = connections.GetValueOrDefault(player.Place) + change) == 0)
                        connections.Remove(player.Place);
            }
        }
        return full;
    }

    /// <summary>Who follows the first one, as far as there is place beside those who have been called: of each connection in turn the most similar ones.</summary>
    public static List<QueuePlace> Followers(QueuePlace first, IReadOnlyDictionary<QueuePlace, int> called, IEnumerable<QueuePlace> waiting)
    {
        int[] free = [Free(called, 1), Free(called, 2)];
        var (seats, pairs) = (free.Sum(), free.Sum(side => side / 2));
        List<QueuePlace> chosen = [];
        foreach (var (one, _) in InTurn(called.Keys.Concat(waiting)).Skip(called.Count)
            .OrderBy(one => one.Place.IsLast).ThenBy(one => one.Turn).ThenBy(one => Math.Abs(one.Place.Points - first.Points)))
            if (one.People.Length <= seats && !(one.IsDuo && pairs == 0))
            {
                chosen.Add(one);
                seats -= one.People.Length;
                pairs -= one.IsDuo ? 1 : 0;
            }
        return chosen;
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

    static int Free(IReadOnlyDictionary<QueuePlace, int> teams, int side) => TeamSize - teams.Where(one => one.Value == side).Sum(one => one.Key.People.Length);

    /// <summary>Friends stay together; then the strongest goes to the side with fewer people, and of two with as many to the one with fewer points.</summary>
    /// <param name="teams">The side, 1 or 2, of each place.</param>
    public static void Join(Dictionary<QueuePlace, int> teams, IEnumerable<QueuePlace> chosen)
    {
        foreach (var one in chosen.OrderByDescending(one => one.People.Length).ThenByDescending(one => one.Points))
        {
            var weaker = Strength(1).CompareTo(Strength(2)) <= 0 ? 1 : 2;
            teams[one] = one.People.Length <= Free(teams, weaker) ? weaker : 3 - weaker;
        }

        (int, int) Strength(int side) => (TeamSize - Free(teams, side), teams.Where(one => one.Value == side).Sum(one => one.Key.Points * one.Key.People.Length));
    }
}
