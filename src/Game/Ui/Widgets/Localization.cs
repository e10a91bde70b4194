using System.Text;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Texts by key in the player's language.</summary>
public static class Localization
{
    const string preference = "Language", fallback = "English", phoneVariant = " Mobile";

    static readonly Dictionary<string, GameVars.Language> countries = new()
    {
        ["FR"] = GameVars.Language.french, ["DE"] = GameVars.Language.german, ["PL"] = GameVars.Language.polish, ["PT"] = GameVars.Language.portuguese,
        ["RU"] = GameVars.Language.russian, ["RS"] = GameVars.Language.serbian, ["ES"] = GameVars.Language.spanish,
    };

    static Dictionary<string, string>? texts;
    static string loaded = "";

    /// <summary>The language has changed.</summary>
    public static event Action? OnLocalize;

    /// <summary>By name, such as "German". A name without a file leaves keys in place of texts and the next start in English.</summary>
    public static string currentLanguage
    {
        get
        {
            _ = Table;
            return loaded;
        }
        set
        {
            if (value == loaded && texts is { Count: > 0 })
                return;
            if (!GameVars.languageSelection.ContainsValue(value) || !Resources.Has(value))
            {
                texts = [];
                Preferences.Delete(preference);
                return;
            }
            loaded = value;
            Preferences.SetText(preference, value);
            texts = Read(Resources.Bytes(value));
            Texts.Find = Localize;
            Texts.Refresh();
            OnLocalize?.Invoke();
        }
    }

    static Dictionary<string, string> Table
    {
        get
        {
            if (texts is null)
                currentLanguage = Preferences.GetText(preference, fallback);
            return texts!;
        }
    }

    /// <summary>The text, or the key when there is none.</summary>
    public static string Localize(string key) => Table.GetValueOrDefault(key + phoneVariant) ?? Table.GetValueOrDefault(key) ?? key;

    public static GameVars.Language GetLanguageByCountry(string? code) =>
        code is not null && countries.TryGetValue(code, out var language) ? language : GameVars.Language.english;

    /// <summary>Lines of "key = text"; "//" begins a remark, "\n" a new line.</summary>
    public static Dictionary<string, string> Read(ReadOnlySpan<byte> file)
    {
        var table = new Dictionary<string, string>();
        foreach (var line in Encoding.UTF8.GetString(file).TrimStart('\uFEFF').Split('\r', '\n'))
        {
            var entry = line.TrimStart();
            var split = entry.IndexOf('=');
            if (!entry.StartsWith("//") && split > 0 && split < entry.Length - 1)
                table[entry[..split].Trim()] = entry[(split + 1)..].Trim().Replace("\\n", "\n");
        }
        return table;
    }
}
