/*
 * Logs a message at info level, wrapped in a colour tag.
 */
namespace Ruckus.Game;

public static class ColorLog
{
    public static void Log(string message, string colour) => Engine.Log.Info($"<color='{colour}'>{message}</color>");
}
