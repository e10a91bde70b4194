using Ruckus.Engine;

namespace Ruckus.Game;

public enum LogColour { Red, Green, Yellow, Orange, Purple, Black, Blue, Cyan, Gray, Magenta, White, Clear }

/// <summary>Puts log texts between tags of colour and size.</summary>
public static class LogUtil
{
    public static string GetColorTag(LogColour colour) => $"<color={colour.ToString().ToLowerInvariant()}>";
    public static string GetColorTag(Colour colour) => $"<color=#{Byte(colour.R):x2}{Byte(colour.G):x2}{Byte(colour.B):x2}>";

    public static string Paint(string message, LogColour colour) => $"{GetColorTag(colour)}{message}</color>";

    /// <summary>Colouring by name is switched off: lines read better plain in a terminal.</summary>
    public static string Color(string message, LogColour _) => message;
    public static string Color(string message, Colour colour) => $"{GetColorTag(colour)}{message}</color>";
    public static string Size(string message, int size) => $"<size={size}>{message}</size>";

    static int Byte(float channel) => (int)Math.Clamp(MathF.Round(channel * 255), 0, 255);
}
