using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The page where newer versions of the game are.</summary>
public static class StoreUtils
{
    /// <summary>Set by whoever distributes the game; without one nothing opens.</summary>
    public static string Address = "";

    public static void openInStore()
    {
        if (Address != "")
            Application.Browse(Address);
    }
}
