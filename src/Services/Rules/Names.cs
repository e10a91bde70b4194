using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Ruckus.Services;

/// <summary>
/// The one door for names of players, clans and rooms. Everybody reads them, so everybody must be able to,
/// and to tell them apart; and no name speaks for the game.
/// </summary>
static class Names
{
    /// <summary>What names never hold, and what those of rooms may: no form carries them.</summary>
    const string brackets = "{}[]<>", punctuation = ",.:\"$@%^()'#";

    /// <summary>Stands in the store before what a name is taken for. No name holds it.</summary>
    public const string TwinMark = "@";

    /// <summary>Fillers and blanks that count as letters or signs and show nothing.</summary>
    const string unseen = "\u034f\u115f\u1160\u17b4\u17b5\u180b\u180c\u180d\u180f\u2800\u3164\uffa0";

    /// <summary>With all blanks and accents that may still fall together. To sort those of a text without end takes seconds, and the lobby waits meanwhile.</summary>
    const int mostTyped = 200;

    /// <summary>The only one that can't be normalised.</summary>
    const char noLetter = '\ufffe';

    /// <summary>Of accents on a letter: towers of them reach over other lines.</summary>
    const int mostMarks = 2;

    /// <summary>Letters of other scripts that look like Latin ones, and those.</summary>
    const string lookalikes = "аеорсухіјѕһԁԛԝкмтвнαενορτυχκιβη", latin = "aeopcyxijshdqwkmtbhaevoptuxkibn";

    /// <summary>What is read as another letter: by anybody at a glance, and by whoever wants to read it so.</summary>
    const string twins = "il1|ı0", twinned = "lllllo", signs = "34578!д", meant = "eastbld";

    /// <summary>Letters that stand for others in words that nobody should read, whether they look like them or only sound so.</summary>
    const string masks = "1|!ı0345782vy@$", unmasked = "iiiioeastbzuuas";

    /// <summary>An l may stand for an i, but not before a vowel: the one in "Pickles" is an l.</summary>
    static readonly Regex likeAnI = new("l(?![aeiou])");

    /// <summary>It speaks for the game wherever it stands.</summary>
    static readonly string own = Look("ruckus");

    /// <summary>Words that seem to speak for the game at the beginning or end of others, beside a name, and only among themselves.</summary>
    static readonly string[] official = Looks("admin", "админ", "moderator", "модератор", "moderation", "moderateur", "moderatrice", "moderador", "gamemaster",
            "管理", "客服", "官方", "系统", "系統", "運営", "관리자", "운영자"),
        titles = Looks("gm", "mod"),
        offices = Looks("support", "system", "operator", "official", "staff", "developer", "team", "game", "service", "help", "shop", "the", "no", "clan", "null",
            "account", "security", "payment", "message", "ban", "dev",
            "server", "serveur", "servidor", "serwer", "сервер", "console", "konsole", "consola", "консоль",
            "kundendienst", "soporte", "suporte", "wsparcie", "podrska", "подршка", "поддержка");

    /// <summary>What nobody but the game could give away.</summary>
    static readonly Regex[] presents = [.. from free in Looks("free", "gratis", "kostenlose", "gratuits", "gratuites", "darmowe", "бесплатные", "besplatni")
        from thing in Looks("gem", "coin", "gold", "diamond", "juwelen", "münzen", "gemmes", "gemas", "monedas", "moedas", "monety", "klejnoty", "монеты", "dragulji", "novčići")
        select new Regex($"{free}{thing}|{thing}.{{0,4}}{free}$")];

    static string[] Looks(params string[] words) => [.. words.Select(Look)];

    /// <summary>As it will stand, if it may. What a <see cref="Refusal"/> says is the key of a text.</summary>
    /// <param name="isTitle">A room's, with commas and all.</param>
    public static string Read(string typed, NameLength length, Func<string, bool> isDecent, bool isTitle = false)
    {
        var name = typed.Length > mostTyped || typed.Any(letter => char.IsSurrogate(letter) || letter == noLetter) ? ""
            : string.Join(' ', typed.Normalize(NormalizationForm.FormKC).Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Refusal.TellUnless(name.Length >= length.Fewest && name.Length <= length.Most && name.Count(char.IsLetterOrDigit) >= Math.Min(2, length.Fewest)
            && name.All(IsSeen) && !name.Any(letter => brackets.Contains(letter) || !isTitle && punctuation.Contains(letter)) && !HasTowers(name), Reason.BadName, length.Text);
        Refusal.TellUnless(Readings(name).All(one => isDecent(one) && isDecent(Together(one))), Reason.BadName, "This name holds a word that nobody should read.");
        Refusal.TellUnless(!IsOfficial(name), Reason.BadName, "This name belongs to the game.");
        return name;
    }

    /// <summary>By which the store finds a name: the same in large and small letters, and in those of other scripts that look alike.</summary>
    public static string Key(string name) => Replace(name.Trim().ToLowerInvariant(), lookalikes, latin);

    /// <summary>The same for all names that can't be told apart at a glance.</summary>
    public static string Twin(string name) => Replace(Key(name), twins, twinned);

    /// <summary>Whether he might be taken for a player who has no name of his own yet: they are called by a word and their number.</summary>
    public static bool IsNumbered(string name, string word)
    {
        var (letters, first) = (string.Concat(Plain(Twin(name)).Where(char.IsLetterOrDigit)), Twin(word));
        return letters.StartsWith(first) && letters[first.Length..].All(letter => char.IsDigit(letter) || letter is 'l' or 'o');
    }

    /// <summary>How somebody who looks at it may read it: what isn't a letter as one, and letters of two scripts as those of one.</summary>
    static string[] Readings(string name)
    {
        var all = Plain(Key(name));
        var read = Replace(all, masks, unmasked);
        return [name, all, read, likeAnI.Replace(read, "i"), Replace(name.ToLowerInvariant(), latin, lookalikes)];
    }

    static string Look(string name) => Replace(Plain(Twin(name)), signs, meant)
        .Replace("rn", "m").Replace("vv", "w");

    /// <summary>Without accents. Only this one makes another letter in the languages of the game's words.</summary>
    static string Plain(string text) => string.Concat(text.SelectMany(letter => letter is 'й' or 'Й' ? $"{letter}" : $"{letter}".Normalize(NormalizationForm.FormD))
        .Where(letter => !IsMark(letter)));

    static string Replace(string text, string letters, string by) =>
        string.Concat(text.Select(letter => letters.IndexOf(letter) is >= 0 and var index ? by[index] : letter));

    /// <summary>What the store compares with to find a part of a name; its "!" stands before signs that are meant as they are.</summary>
    public static string Pattern(string part) => "%" + part.Replace("!", "!!").Replace("%", "!%").Replace("_", "!_") + "%";

    static bool IsOfficial(string name)
    {
        var look = Look(name);
        string[] words = [.. string.Concat(look.Select(letter => char.IsLetter(letter) ? letter : ' ')).Split(' ', StringSplitOptions.RemoveEmptyEntries)];
        var all = string.Concat(words);
        return all.Contains(own) || presents.Any(one => one.IsMatch(all)) || words.Append(all).Any(word => official.Any(one => word.StartsWith(one) || word.EndsWith(one)))
            || words.Length > 1 && (titles.Contains(words[0]) || titles.Contains(words[^1])) || words.All(offices.Contains);
    }

    /// <summary>A word whose letters stand apart, or have signs between them, is read all the same.</summary>
    static string Together(string name)
    {
        var words = Plain(name).Split(' ');
        return string.Concat(string.Join(words.All(word => word.Length == 1) ? "" : " ", words).Where(letter => char.IsLetter(letter) || letter == ' '));
    }

    static bool HasTowers(string name)
    {
        var marks = 0;
        return name.Any(letter => (marks = IsMark(letter) ? marks + 1 : 0) > mostMarks);
    }

    static bool IsMark(char letter) => char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;

    static bool IsSeen(char letter) => !unseen.Contains(letter) && letter is not (>= '\ufe00' and <= '\ufe0f')
        && (letter == ' ' || char.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse
            or UnicodeCategory.OtherNotAssigned or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
            or UnicodeCategory.SpaceSeparator or UnicodeCategory.EnclosingMark));
}
