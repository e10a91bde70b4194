using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Texts that name coins in one language and gems in another, or hours and minutes, or friends and enemies: somebody would pay with what he
/// wanted to keep, or come too late.
/// </summary>
sealed partial class MixedUpWords : ICheck
{
    static readonly string[] languages = ["English", "German", "French", "Spanish", "Portuguese", "Polish", "Russian", "Serbian"];

    /// <summary>How the words for one thing and for the other begin, in the languages above.</summary>
    static readonly (string[] One, string[] Other)[] pairs =
    [
        (["coin", "münze", "pièce", "moneda", "moeda", "monet", "монет", "novčić"],
            ["gem", "edelstein", "gemme", "gema", "gema", "klejno", "самоцвет", "dragulj"]),
        (["second", "sekunde", "seconde", "segundo", "segundo", "sekund", "секунд", "sekund"],
            ["minute", "minute", "minute", "minuto", "minuto", "minut", "минут", "minut"]),
        (["minute", "minute", "minute", "minuto", "minuto", "minut", "минут", "minut"],
            ["hour", "stunde", "heure", "hora", "hora", "godzin", "час", "sat"]),
        (["hour", "stunde", "heure", "hora", "hora", "godzin", "час", "sat"],
            ["day", "tag", "jour", "día", "dia", "dzień|dni", "день|дня|дней", "dan"]),
        (["day", "tag", "jour", "día", "dia", "dzień|dni", "день|дня|дней", "dan"],
            ["week", "woche", "semaine", "semana", "semana", "tydzień|tygodn", "недел", "nedelj"]),
        (["win|won|victor", "gew|sieg", "gagn|victoire|vainc", "gan|victoria", "ganh|vitória|venc", "wygr|zwyci", "побед|выигр", "pobed|dobi"],
            ["lose|lost|defeat", "verl|niederl", "perd|défaite", "pierd|perd|derrota", "perd|derrota", "przegr|pora|strac", "проигр|пораж|потер", "izgub|poraz|gubi"]),
        (["friend", "freund", "ami", "amig", "amig", "przyja", "друз|друг", "prijatelj"],
            ["enem|foe", "gegner|feind", "ennemi|adversaire", "enemig", "inimig", "wróg|wrog|przeciw", "враг|враж|против", "neprijatelj|protivni"]),
        (["hero", "held", "héros", "héroe", "herói", "bohater", "геро", "hero"],
            ["minion", "diener", "sbire", "esbirro", "lacaio", "słu", "миньон", "slug"]),
        (["half", "hälfte|halb", "moitié|demi", "mitad|medi[oa]", "metade|mei[oa]", "poło|pół", "полов|пол|вдвое", "polov|pola|upola"],
            ["quarter|third", "viertel|drittel", "quart|tiers", "cuart|terci", "quart|terç", "ćwier|czwart|trzeci", "четверт|трет", "četvr|treć"]),
    ];

    public IEnumerable<string> Run()
    {
        var about = Localization.Read(Resources.Bytes("Texts/Events/English"));
        foreach (var day in TownDays.All.Where(day => day.Pays is { For: PaidFor.Match or PaidFor.Victory }))
            foreach (var key in (string[])[day.About, day.Headline])
                if (about.TryGetValue(key, out var text))
                {
                    var counted = Beginning(day.Pays!.For == PaidFor.Victory ? "win|won|victor" : "match|battle").Match(text);
                    if (!counted.Success)
                        yield return $"src/Content/Texts/Events: {key} says \"{text}\", and {(day.Pays.For == PaidFor.Victory ? "only victories are" : "each match is")} paid";
                    else if (day.Pays.Victories != "" && Place().Matches(text).MinBy(place => Math.Abs(place.Index - counted.Index)) is { Value: not "{0}" } other)
                        yield return $"src/Content/Texts/Events: {key} says \"{text}\", and how many victories are paid is {{0}}, not {other.Value}";
                }
        var words = pairs.Select(pair => (One: Array.ConvertAll(pair.One, Beginning), Other: Array.ConvertAll(pair.Other, Beginning))).ToList();
        foreach (var folder in Resources.Names.Where(name => name.StartsWith("Texts/")).Select(name => name.Split('/')[^2]).Distinct().Order(StringComparer.Ordinal))
        {
            var texts = languages.Select(language => Localization.Read(Resources.Bytes($"Texts/{folder}/{language}"))).ToArray();
            foreach (var (one, other) in words)
                foreach (var (key, english) in texts[0])
                    if (Named(english, one[0], other[0]) is var meant && meant.One != meant.Other)
                        for (var at = 1; at < languages.Length; at++)
                            if (texts[at].TryGetValue(key, out var text) && Named(text, one[at], other[at]) == (meant.Other, meant.One))
                                yield return $"src/Content/Texts/{folder}/{languages[at]}.txt: {key} says \"{text}\", and the English one \"{english}\": "
                                    + $"\"{(meant.One ? one : other)[0].Match(english)}\" has become its counterpart";
        }
    }

    static (bool One, bool Other) Named(string text, Regex one, Regex other) => (one.IsMatch(text), other.IsMatch(text));

    static Regex Beginning(string words) => new($@"(?<!\w)({words})", RegexOptions.IgnoreCase);

    [GeneratedRegex(@"\{\d}")]
    private static partial Regex Place();
}
