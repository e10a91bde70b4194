namespace Ruckus;

/// <summary>How much stronger bots are against a player for his last matches, or weaker. It is the same with the services and without.</summary>
public static class Handicap
{
    /// <summary>So many of them count.</summary>
    const int matches = 10;

    /// <summary>A newcomer begins as if he had lost so many before, and every second match makes up for one of them: so the help fades.</summary>
    const int lostBefore = 8;

    /// <summary>Then nothing is left of it. Whoever counts matches himself has to know so many.</summary>
    public const int Fades = 2 * lostBefore;

    /// <summary>A tenth of a point for each victory more than defeats.</summary>
    /// <param name="results">How his matches have ended, the newest last.</param>
    /// <param name="played">How many he has played after the first ones, which are easy by themselves and say nothing of him.</param>
    public static float Of(IEnumerable<string> results, int played)
    {
        var last = results.TakeLast(Math.Clamp(played, 0, matches)).ToArray();
        return (2 * last.Count(result => result == "win") - last.Length - Math.Max(0, lostBefore - played / 2f)) / 10;
    }
}
