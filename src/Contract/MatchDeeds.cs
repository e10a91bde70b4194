using Ruckus.Engine;

namespace Ruckus;

/// <summary>
/// What a match's report says of its players: who was the best, and what each of them may be proud of.
/// A match is judged alike with the services and without.
/// </summary>
public static class MatchDeeds
{
    const int most = 3;

    /// <summary>Counts of the report, and how much of each is worth a line; twice as much is worth two of the others.</summary>
    static readonly (string Id, string Count, int Enough)[] deeds =
    [
        ("bombs", "touchdowns", 1), ("rescues", "rescues", 1), ("flags", "flagsWon", 1), ("doubles", "doubleKill", 1),
        ("towers", "towersKilled", 1), ("camps", "npcKills", 6), ("heroes", "kills", 5), ("helps", "assist", 5), ("blows", "damageDone", 8000),
        ("minions", "minionKills", 12),
    ];

    /// <summary>The best of the winners and the best of all others, by their numbers; 0 for nobody. Who has left is neither.</summary>
    public static (int Best, int Second) FindBest(IReadOnlyCollection<Json> entries)
    {
        var stayed = entries.Where(entry => !entry["is_leaver"].Bool).ToList();
        var best = stayed.Where(entry => entry["status"].Text == "win").MaxBy(Merit);
        return (Player(best), Player(stayed.Where(entry => entry != best).MaxBy(Merit)));

        static int Player(Json? entry) => entry?["playerID"].Int ?? 0;
        static int Merit(Json entry) => 3 * Number(entry, "kills") + 2 * Number(entry, "assist") + 2 * Number(entry, "towersKilled") - Number(entry, "deaths");
    }

    /// <summary>The rewards of a match that no service judges.</summary>
    public static Json Judge(Json entries)
    {
        var (best, second) = FindBest([.. entries]);
        return Json.Array([.. entries.Select(entry => new Json
        {
            ["playerID"] = entry["playerID"].Int, ["is_mvp"] = entry["playerID"].Int == best, ["is_mvp_second"] = entry["playerID"].Int == second,
            ["reward_list"] = Of(entry),
        })]);
    }

    /// <summary>What stands out, the greatest first.</summary>
    public static Json Of(Json entry) => Json.Array([.. deeds
        .Select(deed => (deed.Id, deed.Enough, Count: Number(entry, deed.Count)))
        .Where(deed => deed.Count >= deed.Enough)
        .OrderByDescending(deed => (float)deed.Count / deed.Enough)
        .Take(most)
        .Select(deed => new Json { ["reward_id"] = deed.Id, ["reward_level"] = Math.Min(most, deed.Count / deed.Enough), ["reward_count"] = deed.Count })]);

    static int Number(Json entry, string count) => (int)Math.Clamp(entry[count].Double, 0, 1_000_000);
}
