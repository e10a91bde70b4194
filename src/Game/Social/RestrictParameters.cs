using System.Globalization;
using System.Text;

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

    static readonly string[] banned = ["fuck", "kurac", "kurc", "picke", "picka", "picko", "picki", "picku", "jebi", "jebem", "jeb"];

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
