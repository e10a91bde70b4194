using System.Globalization;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What texts say of other things: of figures, which a rule has, and of buttons and pages, which have names of their own.</summary>
sealed partial class WordsOfTexts : ICheck
{
    /// <summary>Stories, and pages that nobody changes any more.</summary>
    static readonly string[] free = ["Adventure", "Book", "Countries", "Older"];

    /// <summary>Figures that stand in a text for once, and what they are in the game.</summary>
    static readonly Dictionary<string, double[]> written = new()
    {
        ["healing_des"] = [HealingSalve.Heals], ["power_from_level"] = [Weapon.ownerLevelForLobbyPower], ["kill3Grumpers"] = [Kill3Grumpers.Needed],
        ["team_toohigh"] = [GameVars.GetMaxUnitLevel(GameVars.TypeOfCategory.cop)], ["lesson_arena"] = [5, 5], ["high_frame_rate"] = [60], ["no_window"] = [3.3],
        [Limits.PlayerName.Text] = [Limits.PlayerName.Fewest, Limits.PlayerName.Most], [Limits.ClanName.Text] = [Limits.ClanName.Fewest, Limits.ClanName.Most],
    };

    public IEnumerable<string> Run() => Problems().GroupBy(one => (one.Folder, one.Said), one => one.Language)
        .Select(one => $"src/Content/Texts/{one.Key.Folder}, {string.Join(", ", one)}: {one.Key.Said}");

    static IEnumerable<(string Folder, string Language, string Said)> Problems()
    {
        foreach (var language in GameVars.languageSelection.Values)
        {
            var files = Resources.Names.Where(name => name.StartsWith("Texts/") && name.EndsWith($"/{language}")).Order(StringComparer.Ordinal)
                .Select(name => (Folder: name.Split('/')[^2], Texts: Localization.Read(Resources.Bytes(name)))).ToList();
            var names = files.SelectMany(file => file.Texts.Values).ToHashSet(StringComparer.OrdinalIgnoreCase);
            foreach (var (folder, texts) in files.Where(file => !free.Contains(file.Folder)))
                foreach (var (key, text) in texts)
                {
                    var figures = Figure().Matches(Filled().Replace(text, "")).Select(figure => double.Parse(figure.Value, CultureInfo.InvariantCulture)).ToList();
                    if (!written.TryGetValue(key, out var known) && figures.Count > 0)
                        yield return (folder, language, $"{key} says {string.Join(" and ", figures)}. Whoever changes the rule won't find it here: write {{0}} and let the code "
                            + $"fill in the rule's own figure, or name that in {nameof(WordsOfTexts)}");
                    else if (known is not null && !figures.SequenceEqual(known))
                        yield return (folder, language, $"{key} says {string.Join(" and ", figures)}, and in the game it is {string.Join(" and ", known)}");
                    foreach (var name in Quoted().Matches(text).Select(quoted => quoted.Groups[1].Value).Where(name => !name.Contains('{') && !names.Contains(name)))
                        yield return (folder, language, $"{key} speaks of \"{name}\", and nothing in the game is called so: the button or page has another name by now");
                }
        }
    }

    /// <summary>Places, formulas, colours and sizes.</summary>
    [GeneratedRegex(@"\{\d.?|\$+[^$]*\$\$|<[^>]*>|\[[0-9a-fA-F]{6}\]")]
    private static partial Regex Filled();

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Figure();

    [GeneratedRegex("""["“”„«]\s*([^"“”„«»]+?)\s*["“”»]""")]
    private static partial Regex Quoted();
}
