using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>How much work goes into each picture: as much as the player wants and the machine can do.</summary>
/// <param name="Shadows">Size of the shadow map; 0 for round spots.</param>
/// <param name="IsRich">Soft shadows, and shapes as fine as the window's pixels show.</param>
/// <param name="Scale">The scene is drawn so much smaller and then enlarged. The interface stays sharp.</param>
sealed record Effort(int Shadows, bool IsRich, float Scale)
{
    const int pictures = 40;

    static readonly Effort[] levels = [new(0, false, 0.5f), new(0, false, 0.7f), new(1024, false, 0.7f), new(1024, false, 1), new(2048, true, 1)];

    /// <summary>The highest level for each quality that a player can choose.</summary>
    static readonly int[] chosen = [1, 3, 4];

    static readonly List<double> times = [];
    static int level, highest;
    static double triedAt, rest;

    public static Effort Now => levels[Math.Min(level, chosen[Math.Clamp(Display.Quality, 0, Display.HighestQuality)])];

    /// <summary>Where the processor has to draw, the highest level is never tried.</summary>
    public static void Begin(bool hasCard) => (level, highest, triedAt, rest) = (hasCard ? 4 : 3, hasCard ? 4 : 3, Clock.Real, 30);

    /// <summary>Hears how long each picture took, and finds the level that keeps up with 30 a second.</summary>
    public static void Adapt(double seconds)
    {
        times.Add(seconds);
        if (times.Count < pictures)
            return;
        times.Sort();
        var median = times[pictures / 2];
        times.Clear();
        if (median > 1 / 27.0 && level > 0)
        {
            level--;
            // After a try that was too much, the next one waits longer.
            rest = Clock.Real - triedAt < 5 ? rest * 2 : rest;
        }
        else if (median < 1 / 50.0 && level < highest && Clock.Real - triedAt > rest)
            (level, triedAt) = (level + 1, Clock.Real);
    }
}
