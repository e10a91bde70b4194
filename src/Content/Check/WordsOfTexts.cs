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

    /// <summary>Times that English texts say in words, and the seconds that they are in the game. One in a joke is only itself.</summary>
    static readonly Dictionary<string, double> times = new()
    {
        ["recallDescription"] = LongTeleportEffect.duration, ["recall_des"] = LongTeleportEffect.duration, ["regenerationDescription"] = HealthRegenEffect.Lasts,
        ["umbrellaDescription"] = Effects.OpenUmbrellaLasts, ["butcher_2_other_text"] = ButcherSensitivity.time, ["healing_des"] = HealingSalve.Lasts,
        ["reward_des_doubles"] = PlayerNotificationObject.multiKillTimer, ["SparkyFoundYa"] = 4,
    };

    /// <summary>Shares and multiples, in the same way.</summary>
    static readonly Dictionary<string, double[]> shares = new()
    {
        ["powerup_slowEnemy_text"] = [SlowEnemyEffect.speedReduceFactor], ["slowEnemyTip"] = [SlowEnemyEffect.speedReduceFactor],
        ["chimney_1_text"] = [1 - ChimneyDamageAndBleed.HealDecrease / 100], ["amy_2_text"] = [AmyMagnifyingGlass.InTar, AmyMagnifyingGlass.RestsLonger],
        ["regenerationDescription"] = [Json.Parse(Documents.Read("vars.json"))["LobbyPowers"]["lobby_healing"]["weapon3"]["specialParameters"]["healingPercent"][0].Double],
        ["RangeDescription"] = [PlantRangeDirectWeapon.OnCreatures], ["matchmaking_event_5_message"] = [DailyQuestData.KeysWhenDouble], ["eventbanner_5_desc"] = [DailyQuestData.KeysWhenDouble, 0.5],
        ["cup_locked"] = [0.25],
    };

    static readonly Dictionary<string, double> parts = new(StringComparer.OrdinalIgnoreCase)
    {
        ["half"] = 0.5, ["third"] = 1 / 3.0, ["quarter"] = 0.25, ["twice"] = 2, ["double"] = 2, ["three times"] = 3, ["triple"] = 3,
    };

    /// <summary>How many of something there are, where abilities and items are described.</summary>
    static readonly Dictionary<string, double[]> counts = new()
    {
        ["powerup_mines_text"] = [1 + MinesEffect.numberOfMines], ["butcher_1_text"] = [Butcher6PiEffect.numberOfCircles], ["grandma_1_text"] = [CakeEffect.count],
        ["about_chimney_2"] = [ChimneyDirection.mostCasts], ["chimney_2_text"] = [ChimneyDirection.mostCasts],
        ["mimi_1_text"] = [HammerHelper.boostedAttacks - 1], ["flashDescription"] = [QuickTeleportEffect.travelDistance],
        ["about_bo_ban_1"] = [3], ["bo_ban_1"] = [3], ["bo_ban_1_text"] = [3], ["joffrey_2_text"] = [3], ["about_butcher_1"] = [2],
    };

    static readonly Dictionary<string, int> numbers = new(StringComparer.OrdinalIgnoreCase)
    {
        ["two"] = 2, ["three"] = 3, ["four"] = 4, ["five"] = 5, ["six"] = 6, ["seven"] = 7, ["eight"] = 8, ["nine"] = 9, ["ten"] = 10, ["twelve"] = 12,
        ["fifteen"] = 15, ["twenty"] = 20, ["thirty"] = 30, ["forty"] = 40,
    };

    /// <summary>What tells one figure from another, in any language: "of the last {1}", "level {0}", "{0} coins".</summary>
    static readonly (string Word, Regex Figure)[] besides =
    [
        ("of", new(@"\b(?:of|von|der|des|aus|sur|de|d[aeo]s?|del|z|ze|iz|od|из|от)\s+(?:\p{L}+\s+){0,2}\{(\d)", RegexOptions.IgnoreCase)),
        ("level", new(@"\b(?:level|stufe|niveau|poziom\w*|nível|nivel|nivo\w*|уров\w*)\s+\{(\d)", RegexOptions.IgnoreCase)),
        ("coins", new(@"\{(\d)[^}]*\}\s+(?:coins?|münzen?|pièces?|monet\w*|moedas?|монет\w*|novčić\w*|monedas?)\b", RegexOptions.IgnoreCase)),
        ("gems", new(@"\{(\d)[^}]*\}\s+(?:gems?|edelsteine?n?|gemmes?|klejnot\w*|gemas?|самоцвет\w*|dragulj\w*)\b", RegexOptions.IgnoreCase)),
        ("experience", new(@"\{(\d)[^}]*\}\s+(?:de |d['’])?(?:experience|xp|erfahrung|expérience|doświadczenia|experiência|опыта|iskustva|experiencia)\b", RegexOptions.IgnoreCase)),
        ("%", new(@"\{(\d)[^}]*\}\s?%")),
        ("victories", Counted("victor(?:y|ies)|wins|siegen?|victoires?|victorias?|vitórias?|zwycięstw\\w*|побед\\w*|pobed\\w*")),
        ("defeats", Counted("defeats?|losses|niederlagen?|défaites?|derrotas?|poraż\\w*|поражени\\w*|poraz\\w*")),
        ("matches", Counted("match(?:e?s)?|spielen?|kämpfen?|partidas?|mecz\\w*|матч\\w*|meč\\w*")),
    ];

    /// <summary>"{0} victories" as well as "Victories: {0}".</summary>
    static Regex Counted(string word) => new($@"\b(?:{word})\s?:\s+\{{(?<at>\d)|\{{(?<at>\d)[^}}]*\}}\s+(?:{word})\b", RegexOptions.IgnoreCase);

    public IEnumerable<string> Run() => Problems().GroupBy(one => (one.Folder, one.Said), one => one.Language)
        .Select(one => $"src/Content/Texts/{one.Key.Folder}, {string.Join(", ", one)}: {one.Key.Said}");

    static string[] PlacesOf(Regex figure, string text) => [.. figure.Matches(text).Select(found => found.Groups[1].Value)];

    static IEnumerable<(string Folder, string Language, string Said)> Problems()
    {
        Dictionary<string, string>? english = null;
        foreach (var language in GameVars.languageSelection.Values)
        {
            var files = Resources.Names.Where(name => name.StartsWith("Texts/") && name.EndsWith($"/{language}")).Order(StringComparer.Ordinal)
                .Select(name => (Folder: name.Split('/')[^2], Texts: Localization.Read(Resources.Bytes(name)))).ToList();
            english ??= files.SelectMany(file => file.Texts).Where(text => text.Value.Contains("{1")).DistinctBy(text => text.Key).ToDictionary();
            foreach (var (folder, texts) in files)
                foreach (var (key, text) in texts.Where(text => english.ContainsKey(text.Key)))
                    foreach (var (word, figure) in besides)
                        if (PlacesOf(figure, english[key]) is { Length: > 0 } meant && PlacesOf(figure, text) is { Length: > 0 } said && !said.Intersect(meant).Any())
                            yield return (folder, language, $"{key} has {{{said[0]}}} beside its word for \"{word}\", and in English {{{meant[0]}}} stands there. Are the two figures swapped?");
            var names = files.SelectMany(file => file.Texts.Values).ToHashSet(StringComparer.OrdinalIgnoreCase);
            foreach (var (folder, texts) in files.Where(file => !free.Contains(file.Folder)))
                foreach (var (key, text) in texts)
                {
                    var figures = Figure().Matches(Filled().Replace(text, "")).Select(figure => double.Parse(figure.Value, CultureInfo.InvariantCulture)).ToList();
                    if (!written.TryGetValue(key, out var known) && figures.Count > 0)
                        yield return (folder, language, $"{key} says {string.Join(" and ", figures)}. Whoever changes the rule won't find it here: write {{0}} and let the code "
                            + $"fill in the rule's own figure, or name that in {nameof(WordsOfTexts)}.{nameof(written)}");
                    else if (known is not null && !AreSame(figures, known))
                        yield return (folder, language, $"{key} says {Listed(figures)}, and in the game it is {Listed(known)}");
                    if (language == "English")
                    {
                        var many = Word().Matches(Time().Replace(text, "")).Where(word => folder is "Abilities" or "Items" && numbers.ContainsKey(word.Value));
                        foreach (var fault in new[]
                        {
                            Unlike(key, [.. Share().Matches(text).Select(share => (share.Value, parts[share.Groups[1].Value]))], shares, nameof(shares)),
                            Unlike(key, [.. many.Select(word => (word.Value, (double)numbers[word.Value]))], counts, nameof(counts)),
                        }.OfType<string>())
                            yield return (folder, language, fault);
                    }
                    foreach (var time in Time().Matches(text).Where(time => language == "English" && numbers.ContainsKey(time.Groups[1].Value)))
                        if (!times.TryGetValue(key, out var lasts))
                            yield return (folder, language, $"{key} says \"{time}\". Is it so in the game, also after vars.json? Write {{0}} and let the code fill in the rule's own "
                                + $"figure, or name that in {nameof(WordsOfTexts)}.{nameof(times)}: whoever changes the rule doesn't find this text");
                        else if (Math.Abs(lasts - numbers[time.Groups[1].Value] * (time.Groups[2].Value == "minutes" ? 60 : 1)) >= 0.5)
                            yield return (folder, language, $"{key} says \"{time}\", and in the game it is {lasts:0.#} seconds");
                    foreach (var name in Quoted().Matches(text).Select(quoted => quoted.Groups[1].Value).Where(name => !name.Contains('{') && !names.Contains(name)))
                        yield return (folder, language, $"{key} speaks of \"{name}\", and nothing in the game is called so: the button or page has another name by now");
                }
        }
    }

    /// <param name="known">What the game has, by the text's key.</param>
    static string? Unlike(string key, List<(string Words, double Figure)> said, Dictionary<string, double[]> known, string table) =>
        said.Count == 0 || AreSame([.. said.Select(one => one.Figure).Distinct()], [.. known.GetValueOrDefault(key, []).Distinct()]) ? null
            : $"{key} says \"{string.Join("\" and \"", said.Select(one => one.Words))}\"" + (known.TryGetValue(key, out var real) ? $", and in the game it is {Listed(real)}. The other languages say it in words, too"
                : $". Is it so in the game? Name the rule's own figure in {nameof(WordsOfTexts)}.{table}: whoever changes the rule doesn't find this text");

    /// <summary>As exactly as somebody reads them.</summary>
    static bool AreSame(IReadOnlyList<double> some, double[] others) => some.Count == others.Length && some.Zip(others).All(pair => Math.Abs(pair.First - pair.Second) < 0.005);

    static string Listed(IEnumerable<double> figures) => string.Join(" and ", figures.Select(figure => $"{figure:0.##}"));

    /// <summary>Places, formulas, colours and sizes.</summary>
    [GeneratedRegex(@"\{\d.?|\$+[^$]*\$\$|<[^>]*>|\[[0-9a-fA-F]{6}\]")]
    private static partial Regex Filled();

    [GeneratedRegex(@"(\w+) (seconds|minutes)\b")]
    private static partial Regex Time();

    /// <summary>"Half of", "twice as".</summary>
    [GeneratedRegex(@"\b(half|third|quarter|twice|double|triple|three times) (as|of|the|an?|his|her|your|their)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Share();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Figure();

    [GeneratedRegex("""["“”„«]\s*([^"“”„«»]+?)\s*["“”»]""")]
    private static partial Regex Quoted();
}
