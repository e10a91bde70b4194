using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>How much work goes into each picture: as much as the player wants and the machine can do.</summary>
/// <param name="Shadows">Size of the shadow map; 0 for round spots.</param>
/// <param name="IsRich">Soft shadows, and shapes as fine as the window's pixels show.</param>
/// <param name="Scale">The scene is drawn so much smaller and then enlarged. The interface stays sharp.</param>
/// <param name="IsSmooth">Edges are; for a small picture that counts for more than its size.</param>
sealed record Effort(int Shadows, bool IsRich, float Scale, bool IsSmooth)
{
    /// <summary>Levels of effort, and when to leave them.</summary>
    /// <param name="Levels">The cheapest first.</param>
    /// <param name="Chosen">The highest level for each quality that a player can choose.</param>
    /// <param name="Fewest">With fewer pictures a second the next lower level comes, with more than <paramref name="Most"/> the next higher one.</param>
    sealed record Pace(Effort[] Levels, int[] Chosen, double Fewest, double Most)
    {
        public int Level, Highest;
        public double TriedAt, Rest;
    }

    const int pictures = 40, plainShadows = 1024;

    static readonly Effort best = new(2048, true, 1, true);

    static readonly Pace
        fight = new([new(0, false, 0.5f, false), new(0, false, 0.7f, false), new(plainShadows, false, 0.7f, false),
            new(plainShadows, false, 1, false), best], [1, 3, 4], 27, 50),
        // Where nobody aims, fewer pictures will do, but pretty ones.
        calm = new([new(plainShadows, false, 0.5f, true), new(plainShadows, false, 0.7f, true), new(plainShadows, false, 1, true), best], [1, 2, 3], 18, 40);

    static readonly List<double> times = [];
    static Pace pace = fight;
    static bool hasCard;

    /// <summary>Shadows and smooth edges have switches of their own: whoever turns one on has that in any quality, if the machine can do it.</summary>
    public static Effort Now
    {
        get
        {
            var possible = pace.Levels[pace.Level];
            var chosen = pace.Levels[Math.Min(pace.Level, pace.Chosen[Math.Clamp(Display.Quality, 0, Display.HighestQuality)])];
            return chosen with
            {
                Shadows = Display.HasShadows ? Math.Max(chosen.Shadows, Math.Min(possible.Shadows, plainShadows)) : 0,
                IsSmooth = Display.HasSmoothEdges && possible.IsSmooth,
            };
        }
    }

    /// <summary>More pictures a second than this help nobody; a processor that has to draw them gets a rest.</summary>
    public static int MostPictures => pace == calm && !hasCard ? 30 : int.MaxValue;

    /// <summary>Where the processor has to draw, the highest level is never tried, and the town begins one below that.</summary>
    public static void Begin(bool hasCard)
    {
        Effort.hasCard = hasCard;
        foreach (var one in (Pace[])[fight, calm])
            (one.Highest, one.TriedAt, one.Rest) = (one.Levels.Length - (hasCard ? 1 : 2), Clock.Real, 30);
        (fight.Level, calm.Level) = (fight.Highest, hasCard ? calm.Highest : calm.Highest - 1);
    }

    /// <summary>Before each picture: a fight and the town have levels of their own.</summary>
    public static void Follow(Camera? camera)
    {
        var wanted = camera is null ? pace : camera.IsCalm ? calm : fight;
        if (wanted == pace)
            return;
        pace = wanted;
        times.Clear();
    }

    /// <summary>Hears how long each picture took, and finds the level that keeps up.</summary>
    public static void Adapt(double seconds)
    {
        times.Add(seconds);
        if (times.Count < pictures)
            return;
        times.Sort();
        var median = times[pictures / 2];
        times.Clear();
        if (median > 1 / pace.Fewest && pace.Level > 0)
        {
            pace.Level--;
            // After a try that was too much, the next one waits longer.
            pace.Rest = Clock.Real - pace.TriedAt < 5 ? pace.Rest * 2 : pace.Rest;
        }
        else if (median < 1 / pace.Most && pace.Level < pace.Highest && Clock.Real - pace.TriedAt > pace.Rest)
            (pace.Level, pace.TriedAt) = (pace.Level + 1, Clock.Real);
    }
}
