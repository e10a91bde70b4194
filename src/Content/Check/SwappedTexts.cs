using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Two texts, or two values of a text, that have changed places in one language. All texts together tell which of its words go with which
/// English ones, and these two would then fit far better the other way round.
/// </summary>
sealed partial class SwappedTexts : ICheck
{
    /// <summary>By how many words they have to fit better, or by which part of them. With less, two free translations would do.</summary>
    const double words = 0.9, part = 0.3;

    /// <summary>The same for the words beside two values.</summary>
    const double beside = 1.2;

    /// <summary>All texts of a language in the order of its files, and in how many of them each word stands.</summary>
    readonly Dictionary<string, List<(string Folder, string Key, string Text, string[] Words)>> texts = GameVars.languageSelection.Values.ToDictionary(language => language, language => Resources.Names
        .Where(name => name.StartsWith("Texts/") && name.EndsWith($"/{language}") && !name.Contains("/Countries/")).Order(StringComparer.Ordinal)
        .SelectMany(name => Localization.Read(Resources.Bytes(name)).Select(text => (name.Split('/')[^2], text.Key, text.Value, Words(text.Value)))).ToList());
    readonly Dictionary<string, Dictionary<string, int>> often;

    public SwappedTexts() => often = texts.ToDictionary(one => one.Key, one => one.Value.SelectMany(text => text.Words).CountBy(word => word).ToDictionary());

    public IEnumerable<string> Run() => [.. Neighbours(), .. Strangers(), .. Foreigners(), .. Copies()];

    /// <summary>A line that was copied from another one of its file and never translated: only in this language both say the same.</summary>
    IEnumerable<string> Copies()
    {
        var said = texts.Values.Select(own => own.ToDictionary(text => text.Key, text => text.Text)).ToList();
        foreach (var (language, own) in texts)
            foreach (var same in own.Where(text => text.Words.Length > 1 && text.Folder != "Book").GroupBy(text => (text.Folder, text.Text)))
                foreach (var (one, next) in same.Zip(same.Skip(1)))
                    if (said.Count(other => other.GetValueOrDefault(one.Key) == other.GetValueOrDefault(next.Key)) == 1)
                        yield return $"src/Content/Texts/{one.Folder}/{language}.txt: {one.Key} and {next.Key} both say \"{one.Text}\", and in no other language they are the same";
    }

    /// <summary>Two texts that are one everywhere else, and here one of them says what a third one does: "accept" on the button that declines.</summary>
    static IEnumerable<string> Strangers()
    {
        var texts = GameVars.languageSelection.Values.Select(language => Resources.Names.Where(name => name.StartsWith("Texts/") && name.EndsWith($"/{language}"))
            .SelectMany(name => Localization.Read(Resources.Bytes(name))).ToDictionary(text => text.Key, text => text.Value.ToLowerInvariant())).ToList();
        foreach (var (language, own) in GameVars.languageSelection.Values.Zip(texts))
        {
            var others = texts.Where(one => one != own).ToList();
            var said = own.ToLookup(text => text.Value, text => text.Key);
            foreach (var same in own.Keys.GroupBy(key => string.Join('\n', others.Select(other => other.GetValueOrDefault(key)))))
                foreach (var key in same.Where(key => same.Any(twin => own[twin] != own[key])))
                    if (said[own[key]].FirstOrDefault(third => others.TrueForAll(other => other.GetValueOrDefault(third) != other.GetValueOrDefault(key))) is { } stranger)
                        yield return $"src/Content/Texts, {language}: {key} says what {stranger} says, and in all other languages what {same.First(twin => own[twin] != own[key])} does";
        }
    }

    /// <summary>Lines in the file of another language: its other texts know far more of their words than those of their own do.</summary>
    IEnumerable<string> Foreigners()
    {
        const int many = 4;
        foreach (var (language, own) in texts)
            foreach (var (folder, key, _, words) in own.Where(text => text.Words.Length >= many))
            {
                var known = Known(language, 1);
                if (texts.Keys.FirstOrDefault(other => other != language && Known(other, 0) >= 2 * known + 2) is { } home)
                    yield return $"src/Content/Texts/{folder}/{language}.txt: {key} seems to be {home}";

                int Known(string of, int itself) => words.Count(word => often[of].GetValueOrDefault(word) > itself);
            }
    }

    IEnumerable<string> Neighbours()
    {
        var english = texts["English"];
        foreach (var (language, others) in texts.Where(one => one.Key != "English"))
        {
            var (own, said) = (others.ToDictionary(text => text.Key, text => text.Words), others.ToDictionary(text => text.Key, text => text.Text));
            var together = english.SelectMany(text => text.Words.SelectMany(_ => own.GetValueOrDefault(text.Key, []), ValueTuple.Create)).CountBy(pair => pair).ToDictionary();
            foreach (var (one, next) in english.Zip(english.Skip(1)))
                if (one.Folder == next.Folder && one.Folder != "Older" && own.TryGetValue(one.Key, out var ones) && own.TryGetValue(next.Key, out var nexts)
                    && AreSwapped([.. one.Words.Except(next.Words)], [.. next.Words.Except(one.Words)], [.. ones.Except(nexts)], [.. nexts.Except(ones)]))
                    yield return $"src/Content/Texts/{one.Folder}/{language}.txt: {one.Key} and {next.Key} seem to have changed places: each says what the other one "
                        + "says in English. If they are right, put one of them nearer to the English words";

            foreach (var text in english.Where(text => Value().Count(text.Text) > 1 && said.ContainsKey(text.Key)))
            {
                var (here, there) = (Beside(text.Text), Beside(said[text.Key]));
                foreach (var one in here)
                    foreach (var next in here.Where(next => string.CompareOrdinal(one.Key, next.Key) < 0))
                        if (Fit([.. one], [.. there[next.Key]], 1) + Fit([.. next], [.. there[one.Key]], 1)
                            - Fit([.. one], [.. there[one.Key]], 1) - Fit([.. next], [.. there[next.Key]], 1) > beside)
                            yield return $"src/Content/Texts/{text.Folder}/{language}.txt: {text.Key} says \"{said[text.Key]}\", and the English one \"{text.Text}\": "
                                + $"{one.Key} and {next.Key} seem to stand for each other. The code fills in the same values in every language";
            }

            // By the words in which they differ: what they share stands in both places.
            bool AreSwapped(string[] one, string[] next, string[] ones, string[] nexts) => ones.Length > 0 && nexts.Length > 0
                && Fit(one, nexts, 0) + Fit(next, ones, 0) - Fit(one, ones, 1) - Fit(next, nexts, 1) > Math.Min(words, part * (one.Length + next.Length));

            // What they have in common because they stand together proves nothing.
            double Fit(string[] said, string[] translated, int known) => said.Sum(word => translated.Max(other =>
                together.GetValueOrDefault((word, other)) - known is > 1 and var count ? 2.0 * count / (often["English"][word] + often[language][other] - 2 * known + 2) : (double?)0) ?? 0);
        }
    }

    /// <summary>The words that stand nearer to each value than to the others.</summary>
    static ILookup<string, string> Beside(string text)
    {
        var places = Value().Matches(text);
        return Word().Matches(Value().Replace(text.ToLowerInvariant(), "   "))
            .ToLookup(word => places.MinBy(place => Math.Min(Math.Abs(place.Index - word.Index), Math.Abs(place.Index + place.Length - word.Index - word.Length)))!.Value, word => Stem(word.Value));
    }

    static string Stem(string word) => word[..Math.Min(word.Length, 5)];

    /// <summary>How they begin, for their ends change.</summary>
    static string[] Words(string text) =>
        [.. Word().Matches(Filled().Replace(text.ToLowerInvariant(), "")).Select(word => Stem(word.Value)).Distinct()];

    [GeneratedRegex(@"\w{3,}")]
    private static partial Regex Word();

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Value();

    [GeneratedRegex(@"\$+[^$]*\$\$|\{\d.?")]
    private static partial Regex Filled();
}
