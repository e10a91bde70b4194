using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Texts that a language lacks, that stand twice, or that the code asks for in vain.</summary>
sealed partial class MissingTexts : ICheck
{
    const string folder = "src/Content/Texts";

    /// <summary>What takes the key of a text.</summary>
    static readonly string[] takers =
    [
        "set_Key", "set_HintKey", "Localize", "Explained", "Warn", "Heading", "EmptyNotice", "Hints.Tell", "OlderWays.Tell",
    ];

    public IEnumerable<string> Run()
    {
        var languages = GameVars.languageSelection.Values.ToArray();
        var files = Resources.Names.Where(name => name.StartsWith("Texts/")).Order(StringComparer.Ordinal)
            .ToLookup(name => name.Split('/')[^2], name => name.Split('/')[^1]);
        Dictionary<string, string> homes = [];
        Dictionary<(string, string), (string Key, string English)> sentences = [];
        foreach (var subsystem in files)
        {
            foreach (var stranger in subsystem.Except(languages))
                yield return $"{folder}/{subsystem.Key}/{stranger}.txt: there is no such language";
            var texts = languages.ToDictionary(language => language, language => Localization.Read(Resources.Bytes($"Texts/{subsystem.Key}/{language}")));
            foreach (var key in texts.Values.SelectMany(table => table.Keys).Distinct())
            {
                if (!homes.TryAdd(key, subsystem.Key))
                    yield return $"{folder}/{subsystem.Key}: {key} also stands in {homes[key]}";
                var places = texts.Values.Where(table => table.ContainsKey(key)).GroupBy(table => Places(table[key])).MaxBy(same => same.Count())!.Key; // of most languages
                foreach (var (language, table) in texts)
                    if (!table.TryGetValue(key, out var text))
                        yield return $"{folder}/{subsystem.Key}/{language}.txt: {key} is missing";
                    else if (Places(text) != places)
                        yield return $"{folder}/{subsystem.Key}/{language}.txt: {key} fills in other values than the other languages, or in another order. "
                            + "The order is the same in all of them, so that swapped values are seen: say it the other way round, such as \"Won: {0} of {1}\"";
                    else if (subsystem.Key != "Countries" && Array.Find(languages, other => other != language && texts[other].GetValueOrDefault(key) == text
                        && Word().Count(text) > (other == "English" ? 2 : language == "English" ? int.MaxValue : 4)) is { } other)
                        yield return $"{folder}/{subsystem.Key}/{language}.txt: {key} is the same in {other}";
                    else if (subsystem.Key != "Book" && texts["English"].TryGetValue(key, out var keys) && Key().Matches(keys).Select(one => one.Value).Except(Key().Matches(text).Select(one => one.Value)).Any())
                        yield return $"{folder}/{subsystem.Key}/{language}.txt: {key} names another key of the keyboard than in English";
                    else if (text.EndsWith('.') && texts["English"].GetValueOrDefault(key) is { } english)
                    {
                        if (!Figures(text).SequenceEqual(Figures(english)))
                            yield return $"{folder}/{subsystem.Key}/{language}.txt: {key} has other figures than in English";
                        if (!sentences.TryAdd((language, text), (key, english)) && sentences[(language, text)] is var first && first.English != english)
                            yield return $"{folder}/{subsystem.Key}/{language}.txt: {key} says the same as {first.Key}, and in English it doesn't";
                    }
            }
        }
        // Where nothing is filled in, an empty list stands between the key and its taker.
        var code = Instruction.All.Where(one => !one.Calls("Array.Empty")).ToList();
        foreach (var (asked, taker) in code.Zip(code.Skip(1)))
            if (asked.Text is { Length: > 0 } key && takers.Any(taker.Calls) && !homes.ContainsKey(key))
                yield return $"{asked.Method.DeclaringType!.Name}.{asked.Method.Name} asks for the text {key}, which no language has";
        for (var at = 0; at < Instruction.All.Count; at++)
            if (Instruction.All[at] is { Text: { Length: > 0 } key, Method: var method } && !homes.ContainsKey(key)
                && TextFlow.TakerOf(Instruction.All, at)?.IsDefined(typeof(TextKeyAttribute), false) is true)
                yield return $"{method.DeclaringType!.Name}.{method.Name} tells {key}, which no language has";
        var money = Enum.GetValues<UICoinHandler.CurrencyType>().Where(type => type.Currency() is not null).ToList();
        foreach (var key in (string[])
        [
            .. money.Select(UICoinHandler.GetCurrencyTypeLocalization), .. money.Select(UICoinHandler.GetCurrencyTypeDescLocalization),
            .. MatchDeeds.Names.Select(deed => $"reward_{deed}"), .. MatchDeeds.Names.Select(deed => $"reward_des_{deed}"),
            .. TownDays.All.SelectMany(day => (string[])[day.Title, day.About, day.Headline]),
            .. Goods.All.Where(kind => kind.Sell is not null).Select(kind => kind.Section),
            Limits.PlayerName.Text, Limits.ClanName.Text, Limits.RoomName.Text,
        ])
            if (!homes.ContainsKey(key))
                yield return $"{folder}: {key} is missing";
        foreach (var key in NamedByDocuments().Distinct())
            if (!homes.ContainsKey(key))
                yield return $"{folder}: {key} is missing";
        var tips = Enum.GetValues<GameTipsLoading.TypeOfTips>().SkipLast(1).SelectMany(kind => Enumerable.Range(0, 100).Select(number => GameTipsLoading.TextOf(kind, number))
            .Append($"{kind}Title").Append($"{kind}ImgTitle"))
            .Concat(Enumerable.Range(1, LoadingScreenController.messages).Select(number => $"loading_message{number}")).ToHashSet();
        foreach (var key in tips.Where(key => !homes.ContainsKey(key)))
            yield return $"{folder}/Tips: {key} is missing, and shown to who waits";
        foreach (var key in homes.Where(one => one.Value == "Tips" && !tips.Contains(one.Key)).Select(one => one.Key))
            yield return $"{folder}/Tips: nobody ever reads {key}. How many there are stands in {(key.StartsWith("loading") ? $"{nameof(LoadingScreenController)}.{nameof(LoadingScreenController.messages)}" : $"{nameof(GameTipsLoading)}.{nameof(GameTipsLoading.TextOf)}")}";
        foreach (var passive in (PassivesInfoUI.passivesDocument?.Passives ?? []).SelectMany(hero => hero.Passives).Select(one => one.DisplayName).Distinct())
            foreach (var key in (string[])[passive, $"{passive}_text"])
                if (!homes.ContainsKey(key))
                    yield return $"{folder}: {key} is missing";
        foreach (var hero in GameVars.AllHeroes)
            foreach (var slot in (int[])[1, 2])
                foreach (var formula in Formula().Matches(Localization.Read(Resources.Bytes("Texts/Abilities/English"))[$"{hero}_{slot}_text"]).Select(match => match.Groups[1].Value))
                    if (HeroToolTipsParser.SplitStringFunc(hero, slot, formula, 1, 1, 0) == 0)
                        yield return $"{folder}/Abilities: {hero}_{slot}_text tells {formula}, which is 0 or no number of this ability";
        foreach (var hero in Enum.GetNames<GameVars.TypeOfHero>().Where(name => name != "undefined"))
            foreach (var key in (string[])[$"hero_{hero}", $"about_{hero}_1", $"about_{hero}_2", $"{hero}_1", $"{hero}_1_text", $"{hero}_2", $"{hero}_2_text",
                $"{hero}_says", .. HeroStory.Keys.Select(key => $"{hero}_{key}"), .. WeaponTexts(hero)])
                if (!homes.ContainsKey(key))
                    yield return $"{folder}: {key} is missing";
    }

    static IEnumerable<string> NamedByDocuments()
    {
        static Json Read(string name) => Json.Parse(Documents.Read($"{name}.json"));
        var (economy, achievements) = (Read("economy"), Read("AchievementsList")["Achievements"]["achievements"]);
        var (quests, shop) = (economy["daily_quests"], economy["shop"]);
        return
        [
            .. quests["others"].Append(quests["first"]).Select(quest => quest["name"].Text),
            .. shop.Keys.Where(goods => goods.EndsWith("_hard")).SelectMany(goods => shop[goods].Keys),
            .. NewKinds.Examples.Select(offer => offer.Name),
            .. Read("items")["items"].SelectMany(item => (string[])[item["itemID"].Text, $"{item["itemID"].Text}_desc"]),
            .. Read("wave_formations")["formations"].Select(battle => battle["name"].Text),
            .. achievements.Select(one => one["name"].Text).Concat(achievements.SelectMany(one => one["subgroupAchievements"]).Select(level => level["descriptions"].Text)),
            .. Read("quests")["allQuests"].SelectMany(match => match["quests"]).SelectMany(group => group["quests"]).Select(quest => quest["key"].Text),
        ];
    }

    /// <summary>What the tables and signs of his abilities are called.</summary>
    static IEnumerable<string> WeaponTexts(string hero) =>
        from slot in (string[])["weapon1", "weapon2"]
        let weapon = Json.Parse(Documents.Read("vars.json"))["Heroes"][hero][slot]
        from key in weapon["tableWeapon"].Select(row => $"weapon_{row["name"].Text}").Concat(weapon["tags"].Select(tag => $"tag_{tag.Text}"))
        select key;

    static string Places(string text) => string.Concat(Place().Matches(text).Select(match => match.Value).Distinct());

    static IEnumerable<string> Figures(string text) => Figure().Matches(Place().Replace(text, "")).Select(match => match.Value).Order();

    /// <summary>"Press Y".</summary>
    [GeneratedRegex(@"(?<![\w'{\[$])[B-HJ-Z](?![\w'}\]$])")]
    private static partial Regex Key();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Figure();

    [GeneratedRegex(@"\p{L}+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\$\$(.+?)\$\$")]
    private static partial Regex Formula();

    /// <summary>"{0}", also where its end was lost, and formulas such as "$$stunDuration$$".</summary>
    [GeneratedRegex(@"\{\d.?|\$+[^$]*\$\$")]
    private static partial Regex Place();
}
