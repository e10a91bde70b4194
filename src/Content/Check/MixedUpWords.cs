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

    /// <summary>What a day can count and pay, in the same way.</summary>
    static readonly (string Unit, string[] Words)[] units =
    [
        ("victories", [.. pairs.Select(pair => pair.One).First(words => words[0].StartsWith("win"))]),
        ($"{Currency.Soft}", ["coin|gold", "münz|gold", "pièce|or\\b", "moned|oro\\b", "moed|ouro", "monet|złot", "монет|золот", "novčić|zlat"]),
        ($"{Currency.Hard}", pairs[0].Other),
    ];

    /// <summary>Of a text that is wrong in several languages, one is enough.</summary>
    public IEnumerable<string> Run() => Days().DistinctBy(one => one.Split(' ')[1]).Concat(Counterparts());

    /// <summary>Their texts are filled in with what is counted and paid.</summary>
    static IEnumerable<string> Days()
    {
        foreach (var (at, language) in languages.Index())
        {
            var texts = Localization.Read(Resources.Bytes($"Texts/Events/{language}"));
            foreach (var (day, pay) in TownDays.All.Where(day => day.Pays is not null).Select(day => (day, day.Pays!)))
                foreach (var key in new[] { day.About, day.Headline }.Where(texts.ContainsKey))
                {
                    var text = texts[key];
                    var said = $"src/Content/Texts/Events/{language}.txt: {key} says \"{text}\", and";
                    var counted = pay.For == PaidFor.Victory ? units[0].Words[at] : pay.For == PaidFor.Match && language == "English" ? "match|battle" : "";
                    if (!Beginning(counted).IsMatch(text))
                        yield return $"{said} {(pay.For == PaidFor.Victory ? "only victories are" : "each match is")} paid";
                    if (pay.Victories != "" && !text.Contains("{0}"))
                        yield return $"{said} not all victories are paid, but the first {{0}}";
                    foreach (Match place in Place().Matches(text))
                        if (day.Figures.ElementAtOrDefault(place.Value[1] - '0') is { } figure && (figure == pay.Victories ? units[0].Unit : $"{pay.Currency}") is var unit
                            && units.Select(one => (one.Unit, Word: Beginning(one.Words[at]).Match(text, place.Index))).Where(one => one.Word.Success).MinBy(one => one.Word.Index) is { Unit: { } other } next && other != unit)
                            yield return $"{said} {place} is filled in with {figure}: {unit}, not \"{next.Word}\"";
                }
        }
    }

    static IEnumerable<string> Counterparts()
    {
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
