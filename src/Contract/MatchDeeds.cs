namespace Ruckus;

/// <summary>
/// What a match's report says of its players: who was the best, and what each of them may be proud of.
/// A match is judged alike with the services and without.
/// </summary>
public static class MatchDeeds
{
    const int most = 3;

    /// <summary>Counts of the report, and how much of each is worth a line; twice as much is worth two of the others.</summary>
    static readonly (string Id, Func<ReportEntry, string> Count, int Enough)[] deeds =
    [
        ("bombs", one => one.touchdowns, 1), ("rescues", one => one.rescues, 1), ("flags", one => one.flagsWon, 1), ("doubles", one => one.doubleKill, 1),
        ("towers", one => one.towersKilled, 1), ("camps", one => one.npcKills, 6), ("heroes", one => one.kills, 5), ("helps", one => one.assist, 5),
        ("blows", one => one.damageDone, 8000), ("minions", one => one.minionKills, 12),
    ];

    /// <summary>Each has the texts "reward_" and "reward_des_" with its name.</summary>
    public static IEnumerable<string> Names => deeds.Select(deed => deed.Id);

    /// <summary>The best of the winners and the best of all others, by their numbers; 0 for nobody. Who has left is neither.</summary>
    public static (int Best, int Second) FindBest(IReadOnlyCollection<ReportEntry> entries)
    {
        var stayed = entries.Where(entry => !entry.HasLeft).ToList();
        var best = stayed.Where(entry => entry.IsWon).MaxBy(Merit);
        return (Player(best), Player(stayed.Where(entry => entry != best).MaxBy(Merit)));

        static int Player(ReportEntry? entry) => entry?.Player ?? 0;
        static int Merit(ReportEntry one) =>
            3 * ReportEntry.Count(one.kills) + 2 * ReportEntry.Count(one.assist) + 2 * ReportEntry.Count(one.towersKilled) - ReportEntry.Count(one.deaths);
    }

    /// <summary>The rewards of a match that no service judges.</summary>
    public static List<MatchReward> Judge(IReadOnlyCollection<ReportEntry> entries)
    {
        var (best, second) = FindBest(entries);
        return [.. entries.Select(entry => new MatchReward
        {
            playerID = entry.Player, is_mvp = entry.Player == best, is_mvp_second = entry.Player == second, reward_list = Of(entry),
        })];
    }

    /// <summary>What stands out, the greatest first.</summary>
    public static List<Deed> Of(ReportEntry entry) => [.. deeds
        .Select(deed => (deed.Id, deed.Enough, Count: ReportEntry.Count(deed.Count(entry))))
        .Where(deed => deed.Count >= deed.Enough)
        .OrderByDescending(deed => (float)deed.Count / deed.Enough)
        .Take(most)
        .Select(deed => new Deed { reward_id = deed.Id, reward_level = Math.Min(most, deed.Count / deed.Enough), reward_count = deed.Count })];
}
