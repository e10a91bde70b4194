namespace Ruckus;

/// <summary>How much stronger bots are against a player for his last matches, or weaker. It is the same with the services and without.</summary>
public static class Handicap
{
    /// <summary>So many of them count.</summary>
    public const int Matches = 10;

    /// <summary>
    /// A tenth of a point for each victory more than defeats. Matches that he hasn't played yet count as lost:
    /// so whoever is new is helped, and with each match a little less.
    /// </summary>
    /// <param name="results">How his matches have ended, the newest last.</param>
    /// <param name="played">How many he has played after the first ones, which are easy by themselves and say nothing of him.</param>
    public static float Of(IEnumerable<string> results, int played) =>
        (2 * results.TakeLast(Math.Clamp(played, 0, Matches)).Count(result => result == "win") - Matches) / 10f;
}
