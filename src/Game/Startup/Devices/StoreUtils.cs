using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The page where newer versions of the game are.</summary>
public static class StoreUtils
{
    /// <summary>"store_url" of the configuration. Whoever distributes the game writes it there; without one nothing opens.</summary>
    public static string Address = "";

    public static void openInStore()
    {
        Log.Info($"{nameof(openInStore)}: {(Address == "" ? "the configuration names no page" : Address)}");
        RateTheApp();
    }

    public static void RateTheApp()
    {
        if (Address != "")
            LinkButton.Show(Address);
    }
}
