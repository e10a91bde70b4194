using System.Globalization;

namespace Ruckus.Engine;

/// <summary>Texts by key. The game says where they are found.</summary>
public static class Texts
{
    public static Func<string, string> Find { get; set; } = key => key;

    /// <summary>How numbers are written in these texts.</summary>
    public static NumberFormatInfo Numbers { get; set; } = NumberFormatInfo.InvariantInfo;

    /// <summary>Counts the changes of language; whatever was laid out in an earlier one is laid out anew.</summary>
    internal static int Language { get; private set; }

    /// <summary>Call it after a change of language: everything with a key gets its new text, and the room it needs.</summary>
    public static void Refresh() => Language++;

    internal static string Of(string? key, string text, object?[]? values = null)
    {
        if (string.IsNullOrEmpty(key))
            return text;
        var found = Find(key);
        if (values is null)
            return found;
        try
        {
            return string.Format(Numbers, found, values);
        }
        catch (FormatException)
        {
            Log.Error($"The text {key} has places for more than the {values.Length} values that it is given.");
            return found;
        }
    }
}
