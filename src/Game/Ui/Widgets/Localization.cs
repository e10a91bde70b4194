using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Texts by key in the player's language.</summary>
public static partial class Localization
{
    internal const string preference = "Language";
    const string fallback = "English", phoneVariant = " Mobile", noBreak = "\u00A0";

    /// <summary>A number and its unit stay in one line.</summary>
    [GeneratedRegex(@"(?<=[\d}$]) (?=[\p{L}%×](?!\p{L}))")]
    private static partial Regex BeforeUnit { get; }

    static readonly Dictionary<string, GameVars.Language> countries = new()
    {
        ["FR"] = GameVars.Language.french, ["DE"] = GameVars.Language.german, ["PL"] = GameVars.Language.polish, ["PT"] = GameVars.Language.portuguese,
        ["RU"] = GameVars.Language.russian, ["RS"] = GameVars.Language.serbian, ["ES"] = GameVars.Language.spanish,
    };

    static Dictionary<string, string>? texts;
    static string loaded = "";

    /// <summary>The language has changed.</summary>
    public static event Action? OnLocalize;

    /// <summary>By name, such as "German". A name without texts leaves keys in their place until the next start.</summary>
    public static string currentLanguage
    {
        get
        {
            _ = Table;
            return loaded;
        }
        set
        {
            if (value == loaded && texts is { Count: > 0 } || !Load(value))
                return;
            Preferences.SetText(preference, value);
            Texts.Refresh();
            OnLocalize?.Invoke();
        }
    }

    /// <summary>Reads the player's language when the program starts, so that no panel has to wait for it.</summary>
    /// <param name="first">For who has never chosen a language, or one that has no texts.</param>
    public static void Open(string first = fallback)
    {
        if (texts is null && !Load(Preferences.GetText(preference, first)))
            Load(first);
    }

    /// <summary>Whatever the device speaks from now on.</summary>
    public static void Keep() => Preferences.SetText(preference, currentLanguage);

    static Dictionary<string, string> Table
    {
        get
        {
            Open();
            return texts!;
        }
    }

    static bool Load(string language)
    {
        texts = [];
        if (GameVars.languageSelection.ContainsValue(language))
            foreach (var file in Resources.Names.Where(name => IsIn(language, name)).Order(StringComparer.Ordinal))
                Read(Resources.Bytes(file), texts);
        if (texts.Count == 0)
        {
            Preferences.Delete(preference);
            return false;
        }
        loaded = language;
        (Texts.Find, Texts.Numbers) = (Localize, NumbersIn(language));
        return true;
    }

    /// <summary>Each subsystem has a folder of its own with a file for each language, such as "Texts/Shop/German".</summary>
    static bool IsIn(string language, string name) => name.StartsWith("Texts/") && name.EndsWith($"/{language}");

    /// <summary>The text, or the key when there is none.</summary>
    public static string Localize(string key) => Find(key) ?? key;

    public static string? Find(string key) => Table.GetValueOrDefault(key + phoneVariant) ?? Table.GetValueOrDefault(key);

    /// <summary>An amount or a figure as it is written in the player's language: 14,000 or 14.000 or 14 000.</summary>
    public static string Number(double value, string format = "N0") => value.ToString(format, Texts.Numbers);

    static NumberFormatInfo NumbersIn(string language)
    {
        var (thousands, point) = language switch { fallback => (",", "."), "German" or "Serbian" or "Portuguese" => (".", ","), _ => (noBreak, ",") };
        return new() { NumberGroupSeparator = thousands, NumberDecimalSeparator = point };
    }

    public static GameVars.Language GetLanguageByCountry(string? code) =>
        code is not null && countries.TryGetValue(code, out var language) ? language : GameVars.Language.english;

    /// <summary>Lines of "key = text"; "//" begins a remark, "\n" a new line.</summary>
    public static Dictionary<string, string> Read(ReadOnlySpan<byte> file)
    {
        var table = new Dictionary<string, string>();
        Read(file, table);
        return table;
    }

    static void Read(ReadOnlySpan<byte> file, Dictionary<string, string> table)
    {
        var rest = Encoding.UTF8.GetString(file).AsSpan().TrimStart('\uFEFF');
        while (!rest.IsEmpty)
        {
            var end = rest.IndexOfAny('\r', '\n');
            var entry = (end < 0 ? rest : rest[..end]).TrimStart('\t');
            rest = end < 0 ? default : rest[(end + 1)..];
            var split = entry.IndexOf('=');
            if (!entry.StartsWith("//") && split > 0 && split < entry.Length - 1)
                table[entry[..split].Trim().ToString()] = BeforeUnit.Replace(entry[(split + 1)..].Trim().ToString(), noBreak).Replace("\\n", "\n");
        }
    }
}
