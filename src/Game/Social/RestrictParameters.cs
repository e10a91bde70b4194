using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ruckus.Game;

/// <summary>The text filter of all chats, and of names.</summary>
public static class RestrictParameters
{
    /// <summary>Of accents on a letter: towers of them reach over other lines.</summary>
    const int mostMarks = 2;

    /// <summary>Letters of a line that are looked at, with all blanks and marks that fall away. Whoever filters others' lines waits meanwhile.</summary>
    const int mostTyped = 2000;

    /// <summary>Holds faces together that are drawn of several.</summary>
    const char joiner = '\u200d';

    /// <summary>Also inside of longer words, but not where those are harmless: "picked", "epicki", "kurczak", "hljeb", "upotrijebi".</summary>
    static readonly Regex[] banned =
    [
        .. new[] { "fuck", "kurac(?![hijy])", "kurc(?![zš])", Alone("picke"), Alone("picka"), Alone("picko"), Alone("picki"), Alone("picku"),
            "(?<![lnr]|[lr]i)jebi", "(?<![lnr]|[lr]i)jebem", "(?<![lnr]|[lr]i)jeb" }
            .Select(word => new Regex(word, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)),
    ];

    /// <summary>No letter stands beside it. Digits may: names have them.</summary>
    static string Alone(string word) => $@"(?<!\p{{L}}){word}(?!\p{{L}})";

    /// <summary>Characters that stand for structure and markup elsewhere.</summary>
    static readonly char[] forbidden = [.. "{}[],.:\"$@%^()'#"];

    /// <summary>The form in which chats send a line.</summary>
    public static string prepareString(string message) => HurtfulWords.Mask(changeRestrictParameters(message));

    /// <summary>What a player has typed, as all others may see it.</summary>
    public static string Spoken(string typed, int longest) => prepareString(OneLine(typed, longest));

    /// <summary>No longer than this, and of letters that stay in their line.</summary>
    public static string OneLine(string typed, int longest)
    {
        var line = new StringBuilder();
        var marks = 0;
        foreach (var letter in typed.AsSpan(0, Math.Min(typed.Length, mostTyped)))
        {
            var kind = char.GetUnicodeCategory(letter);
            marks = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            if (marks > mostMarks || kind is UnicodeCategory.Format && letter != joiner)
                continue;
            var isBlank = char.IsControl(letter) || char.IsWhiteSpace(letter);
            if (!isBlank)
                line.Append(letter);
            else if (line.Length > 0 && line[^1] != ' ')
                line.Append(' ');
        }
        if (line.Length > longest)
            line.Length = char.IsHighSurrogate(line[longest - 1]) ? longest - 1 : longest;
        return line.ToString().Trim();
    }

    public static string changeRestrictParameters(string message)
    {
        var typed = message;
        foreach (var word in banned)
            if (word.Match(typed) is { Success: true } found)
                message = message.Replace(message.Substring(found.Index, found.Length), changeWordWithStars(found.Length));
        return message;
    }

    /// <summary>Nothing in it would be masked.</summary>
    public static bool IsDecent(string name) => prepareString(name) == name;

    public static string changeWordWithStars(int length) => new('*', length);

    /// <summary>Why nobody may be called so, in the words of the services; null if one may.</summary>
    public static string? WhyNot(string name, NameLength length) =>
        name.Length < length.Fewest || !checkIsStringCorrect(name) ? length.Text : IsDecent(name) ? null : "This name holds a word that nobody should read.";

    public static bool checkIsStringCorrect(string message) => !jSONRestrict(message);
    public static bool jSONRestrict(string message) => message.IndexOfAny(forbidden) >= 0;
}
