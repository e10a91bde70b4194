using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Counts the matches with others since the mayor's last proposal was answered.</summary>
public static class GuideLocalStore
{
    const string key = "LastGuideShow";

    public static int GamesBetweenLastShow => Preferences.GetInt(key);
    public static void IncrementGames() => Preferences.SetInt(key, GamesBetweenLastShow + 1);
    public static void ResetAfterShown() => Preferences.SetInt(key, 0);
}
