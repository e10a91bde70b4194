using System.Globalization;
using System.Text;

namespace Ruckus.Services;

/// <summary>Names of players and clans. Everybody reads them, so everybody must be able to, and to tell them apart.</summary>
static class Names
{
    const string forbidden = "{}[]<>,.:\"$@%^()'#";

    /// <summary>Letters of other scripts that look like Latin ones, and those.</summary>
    const string lookalikes = "аеорсухіјѕһԁԛԝкмтвнαενορτυχκιβη", latin = "aeopcyxijshdqwkmtbhaevoptuxkibn";

    /// <summary>A player with one of these names would seem to speak for the game.</summary>
    static readonly string[] official = ["admin", "administrator", "moderator", "operator", "support", "system", "ruckus", "no_clan", "null"];

    /// <summary>As it will stand, if it may.</summary>
    public static string Read(string typed, int shortest, int longest, Func<string, bool> isDecent)
    {
        var name = typed.Any(char.IsSurrogate) ? ""
            : string.Join(' ', typed.Normalize(NormalizationForm.FormKC).Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Refusal.Unless(name.Length >= shortest && name.Length <= longest && name.Count(char.IsLetterOrDigit) >= Math.Min(2, shortest) && name.All(IsSeen),
            Reason.BadName, $"A name has {shortest} to {longest} letters, without brackets and signs.");
        Refusal.Unless(isDecent(name), Reason.BadName, "This name holds a word that nobody should read.");
        Refusal.Unless(!official.Contains(Key(name)), Reason.BadName, "This name belongs to the game.");
        return name;
    }

    /// <summary>The same for all names that look alike.</summary>
    public static string Key(string name) =>
        string.Concat(name.Trim().ToLowerInvariant().Select(letter => lookalikes.IndexOf(letter) is >= 0 and var index ? latin[index] : letter));

    /// <summary>What the store compares with to find a part of a name; its "!" stands before signs that are meant as they are.</summary>
    public static string Pattern(string part) => "%" + part.Replace("!", "!!").Replace("%", "!%").Replace("_", "!_") + "%";

    static bool IsSeen(char letter) => !forbidden.Contains(letter) && (letter == ' ' || char.GetUnicodeCategory(letter)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator or UnicodeCategory.SpaceSeparator or UnicodeCategory.EnclosingMark));
}
