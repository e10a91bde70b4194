using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Texts that name coins in one language and gems in another: somebody would pay with what he wanted to keep.</summary>
sealed class MoneyInWords : ICheck
{
    /// <summary>How the words for them begin.</summary>
    static readonly Dictionary<string, (string Coins, string Gems)> words = new()
    {
        ["English"] = ("coin", "gem"), ["German"] = ("münze", "edelstein"), ["French"] = ("pièce", "gemme"), ["Spanish"] = ("moneda", "gema"),
        ["Portuguese"] = ("moeda", "gema"), ["Polish"] = ("monet", "klejno"), ["Russian"] = ("монет", "самоцвет"), ["Serbian"] = ("novčić", "dragulj"),
    };

    public IEnumerable<string> Run() =>
        from folder in Resources.Names.Where(name => name.StartsWith("Texts/")).Select(name => name.Split('/')[^2]).Distinct().Order(StringComparer.Ordinal)
        let texts = words.Keys.ToDictionary(language => language, language => Localization.Read(Resources.Bytes($"Texts/{folder}/{language}")))
        from language in words.Keys
        from text in texts[language]
        let named = Named(language, text.Value)
        let english = Named("English", texts["English"].GetValueOrDefault(text.Key, ""))
        where named.Coins != named.Gems && named == (english.Gems, english.Coins)
        select $"src/Content/Texts/{folder}/{language}.txt: {text.Key} names {(named.Coins ? "coins" : "gems")}, and the English one {(named.Coins ? "gems" : "coins")}";

    static (bool Coins, bool Gems) Named(string language, string text) => (Has(text, words[language].Coins), Has(text, words[language].Gems));

    static bool Has(string text, string word) => $" {text}".Contains($" {word}", StringComparison.OrdinalIgnoreCase);
}
