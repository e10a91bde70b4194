namespace Ruckus.Game;

/// <summary>The text filter of all chats, and of names.</summary>
public static class RestrictParameters
{
    static readonly string[] banned = ["fuck", "kurac", "kurc", "picke", "picka", "picko", "picki", "picku", "jebi", "jebem", "jeb"];

    /// <summary>Characters that stand for structure and markup elsewhere.</summary>
    static readonly char[] forbidden = [.. "{}[],.:\"$@%^()'#"];

    /// <summary>The form in which chats send a line.</summary>
    public static string prepareString(string message) => changeRestrictParameters(message);

    public static string changeRestrictParameters(string message)
    {
        var search = message.ToLowerInvariant();
        foreach (var word in banned)
            if (search.IndexOf(word, StringComparison.Ordinal) is >= 0 and var at)
                message = message.Replace(message.Substring(at, word.Length), changeWordWithStars(word.Length));
        return message;
    }

    /// <summary>Nothing in it would be masked.</summary>
    public static bool IsDecent(string name) => prepareString(name) == name;

    public static string changeWordWithStars(int length) => new('*', length);

    public static bool checkIsStringCorrect(string message) => !jSONRestrict(message);
    public static bool jSONRestrict(string message) => message.IndexOfAny(forbidden) >= 0;
}
