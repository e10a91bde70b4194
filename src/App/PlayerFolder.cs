using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>A second game on the same machine is a second player, with files and an account of his own.</summary>
public static class PlayerFolder
{
    const string taken = "player.lock";
    const int most = 10;

    /// <summary>Held until the program ends, however it does.</summary>
    static IDisposable? own;

    public static void Take()
    {
        var first = Files.Folder;
        for (var number = 1; number <= most; number++)
            try
            {
                Files.Folder = number == 1 ? first : $"{first} {number}";
                own = Files.Lock(taken);
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Another window plays there.
            }
        Files.Folder = first;
    }
}
