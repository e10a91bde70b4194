using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How good the picture is, one step at a time, and kept apart from what the player chooses in the settings.</summary>
public static class QualityManager
{
    internal const string kept = "QualityLevel";

    /// <summary>As it was left; at first the best.</summary>
    public static void updateQualityLevel() => Display.Quality = Preferences.GetInt(kept, Display.HighestQuality);

    public static void increaseQualityLevel() => Step(1);
    public static void decreaseQualityLevel() => Step(-1);

    static void Step(int by)
    {
        Display.Quality = Math.Clamp(Display.Quality + by, 0, Display.HighestQuality);
        Preferences.SetInt(kept, Display.Quality);
    }
}
