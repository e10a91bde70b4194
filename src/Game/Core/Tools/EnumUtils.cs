namespace Ruckus.Game;

/// <summary>Enum members travel by name in documents, preferences and backend fields.</summary>
public static class EnumUtils
{
    /// <summary>The member of that name, whatever its case, or of that number. Any other text is an <see cref="ArgumentException"/>.</summary>
    public static T ParseEnum<T>(string text) where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    /// <summary>All names, ascending by value.</summary>
    public static List<string> EnumToString<T>() where T : struct, Enum => [.. Enum.GetNames<T>()];
}
