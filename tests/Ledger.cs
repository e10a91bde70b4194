using System.ComponentModel;
using System.Diagnostics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// What players are told and given, as it was when somebody last looked at it: a file for each test in the folder "Ledger". What is new there is
/// written down by itself; who changes something on purpose says <c>./test ledgers</c>, and sees in the difference what players will see.
/// </summary>
static partial class Ledger
{
    /// <summary>Whatever differs is written down, and nothing fails.</summary>
    static readonly bool renews = Environment.GetEnvironmentVariable("RUCKUS_LEDGERS") is not null;

    /// <summary>Balance of its own, in which nothing is left to chance: numbers can be tuned without anybody looking here. Deleted, it is taken anew too.</summary>
    static readonly string[] balance =
    [
        "account_level.json", "autobattler.json", "config.json", "economy.json", "heroes.json", "items.json", "itemsShopOffline.json", "league_decks.json", "leagues.json", "plants.json",
        "sunday_smash.json", "sunday_smash_rewards.json", "vars.json",
    ];

    static readonly Lazy<Json> kept = new(() =>
    {
        var path = PathOf("documents.json");
        if (!File.Exists(path))
            File.WriteAllText(path, "{\n" + string.Join(",\n", balance.Select(file => $"\"{file}\": {Chance().Replace($"{Json.Parse(Documents.BuiltIn(file))}", "$1:0")}")) + "\n}\n");
        return Json.Parse(File.ReadAllText(path));
    });

    /// <param name="alsoGone">With things that were taken out of the game: services need only their lines, and tell and sell as many as before.</param>
    public static string? Document(string file, bool alsoGone = false) =>
        kept.Value.Has(file) ? $"{Completed(kept.Value[file], Json.Parse(Documents.BuiltIn(file)), alsoGone)}" : null;

    /// <summary>What the services have answered to each request. Renewed, they only gain and lose members: which cards came is chance.</summary>
    public static void KeepAnswers(Dictionary<string, string> answers)
    {
        var path = PathOf("answers.json");
        var known = File.Exists(path) ? Json.Parse(File.ReadAllText(path)) : [];
        if (!renews && answers.Keys.All(known.Has))
            return;
        var beside = $"{path}.new"; // others read it meanwhile
        File.WriteAllText(beside, "{\n" + string.Join(",\n", answers.Select(one => $"{new Json { [one.Key] = known.Has(one.Key) && !renews ? known[one.Key] : Latest(known.Has(one.Key) ? known[one.Key] : null, one.Value is ['{' or '[', ..] ? Short(Json.Parse(Plain(one.Value))) : Plain(one.Value)) }}"[1..^1])) + "\n}\n");
        File.Move(beside, path, overwrite: true);

        static Json Latest(Json? old, Json now)
        {
            if (old is not { IsObject: true } || !now.IsObject)
                return old is not null && Values($"{old}").Keys.ToHashSet().SetEquals(Values($"{now}").Keys) ? old
                    : old is { IsArray: true } && now.IsArray ? Json.Array([.. now.Select((one, index) => Latest(old.ElementAtOrDefault(index), one))]) : now;
            var latest = new Json();
            foreach (var name in old.Keys.Intersect(now.Keys).Union(now.Keys.Where(name => !ByChance().IsMatch($".{name}"))))
                latest[name] = Latest(old.Has(name) ? old[name] : null, now[name]);
            return latest;
        }

        static Json Short(Json value)
        {
            foreach (var name in value.IsObject ? value.Keys : [])
                value[name] = Short(value[name]);
            return value.IsArray ? Json.Array([.. value.Take(3).Select(Short)]) : value;
        }
    }

    /// <summary>By the request's name, as the player's program knows it.</summary>
    public static string? Answer(string request) => answers.Value.GetValueOrDefault(request);

    static readonly Lazy<Dictionary<string, string>> answers = new(() => Json.Parse(File.ReadAllText(PathOf("answers.json"))) is var all
        ? all.Keys.ToLookup(name => name.Split(' ')[^1], name => all[name] is { IsObject: true } or { IsArray: true } ? $"{Distinct(all[name])}" : all[name].Text).ToDictionary(one => one.Key, one => one.First()) : []);

    /// <summary>No two numbers of a thing are the same, and none is 0, so that none can stand in another's place.</summary>
    static Json Distinct(Json value)
    {
        HashSet<int> known = [0, .. value.IsObject ? value.Select(member => member.Int) : []], seen = [0];
        foreach (var name in value.IsObject ? value.Keys : [])
            if (!value[name].IsNumber)
                value[name] = Distinct(value[name]);
            else if (!seen.Add(value[name].Int))
                value[name] = Enumerable.Range(2, 1000).First(known.Add);
        return value.IsArray ? Json.Array([.. value.Select(Distinct)]) : value;
    }

    /// <summary>Names of what was taken out of the game, such as a plant: what was told of it goes without a fault.</summary>
    static readonly Lazy<HashSet<string>> gone = new(() => [.. NamesIn($"{kept.Value}").Except(balance.SelectMany(file => NamesIn(Documents.BuiltIn(file))))]);
    static IEnumerable<string> NamesIn(string document) => Name().Matches(document).Select(name => name.Groups[1].Value);

    [GeneratedRegex("\"(\\w+)\"")]
    private static partial Regex Name();

    /// <summary>Also for the game's own pages.</summary>
    public static void Add()
    {
        foreach (var file in balance)
            foreach (var name in (string[])[Path.GetFileNameWithoutExtension(file), $"OFFLINE/{Path.GetFileNameWithoutExtension(file)}"])
                Resources.Add(name, () => Document(file)!);
    }

    /// <summary>What has come into the documents since then stands there as today, and what they no longer have is gone here as well. Rows of a list go by what comes first in them, such as their id.</summary>
    static Json Completed(Json old, Json today, bool alsoGone)
    {
        if (old.IsObject && today.IsObject)
        {
            var all = new Json();
            foreach (var name in today.Keys)
                all[name] = old.Has(name) ? Completed(old[name], today[name], alsoGone) : today[name];
            return all;
        }
        if (today.IsArray && today.All(name => name is { IsObject: false, IsArray: false, IsNumber: false }))
            return today; // names, which nobody tunes
        if (!old.IsArray || !today.IsArray || !old.Concat(today).All(row => row.IsObject && row.Count > 0))
            return old;
        var (known, now) = (old.ToLookup(NameOf), today.ToLookup(NameOf));
        return now.Count < today.Count ? old : Json.Array([.. (alsoGone ? old.Concat(today).DistinctBy(NameOf) : today).Select(row =>
            known[NameOf(row)].FirstOrDefault() is { } before && now[NameOf(row)].FirstOrDefault() is { } after ? Completed(before, after, alsoGone) : row)]);

        static string NameOf(Json row) => row[row.Keys.First()].Text;
    }

    /// <summary>Keys in place of English texts, with the values that are filled in: a text can be written otherwise, and nothing here differs.</summary>
    public static IReadOnlyDictionary<string, string> Keys => keys.Value;
    static readonly Lazy<Dictionary<string, string>> keys = new(() => typeof(Documents).Assembly.GetManifestResourceNames().Where(name => name.StartsWith("Texts/") && name.EndsWith("/English.txt"))
        .SelectMany(name => { using var text = new BinaryReader(typeof(Documents).Assembly.GetManifestResourceStream(name)!); return Localization.Read(text.ReadBytes((int)text.BaseStream.Length)); })
        .ToDictionary(text => text.Key, text => string.Join(' ', FilledIn().Matches(text.Value).Select(place => place.Value).Prepend(text.Key))));

    /// <summary>Set back with all else before another test comes to this program.</summary>
    static bool hasKeys;

    /// <summary>For a peer: it shows keys from now on.</summary>
    public static void AddKeys()
    {
        hasKeys = true;
        var lines = string.Join('\n', Keys.Select(text => $"{text.Key} = {text.Value}"));
        Resources.Add("Texts/~/English", () => hasKeys ? lines : "~ = ~"); // read last
    }

    [GeneratedRegex(@"\{\d[^}]*\}|\$\$[^$]+\$\$")]
    private static partial Regex FilledIn();

    internal static string PathOf(string file)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder.Name != "tests")
            folder = folder.Parent!;
        return Path.Join(folder.FullName, "Ledger", file);
    }

    /// <summary>Each value with its way there. Of a list, its length and the first two entries.</summary>
    public static Dictionary<string, string> Values(string json)
    {
        Dictionary<string, string> values = [];
        if (json.StartsWith('{') || json.StartsWith('['))
            Add("", JsonDocument.Parse(json).RootElement);
        else
            values[""] = Plain(json);
        return values;

        void Add(string path, JsonElement value)
        {
            if (path is ".Cards")
                values[path] = $"{Services.AtOnceTests.Sum(value.GetRawText())} in all";
            if (ByChance().IsMatch(path))
                return;
            if (value.ValueKind == JsonValueKind.Object)
                foreach (var member in value.EnumerateObject())
                    Add($"{path}.{member.Name}", member.Value);
            else if (value.ValueKind == JsonValueKind.Array)
            {
                values[$"{path}.Count"] = $"{value.GetArrayLength()}";
                foreach (var (index, item) in value.EnumerateArray().Take(2).Index())
                    Add($"{path}[{index}]", item);
            }
            else
                values[path] = Plain(value.ToString());
        }
    }

    /// <summary>Such as "Purse.Soft 100 → 60".</summary>
    public static IEnumerable<string> Changes(string before, string after)
    {
        var (old, now) = (Values(before), Values(after));
        return old.Keys.Union(now.Keys).Where(path => old.GetValueOrDefault(path) != now.GetValueOrDefault(path))
            .Select(path => $"{path} {old.GetValueOrDefault(path, "-")} → {now.GetValueOrDefault(path, "-")}");
    }

    /// <param name="told">Each line with what it belongs to.</param>
    /// <param name="test">Who compares.</param>
    /// <param name="grows">Further lines are no fault.</param>
    /// <param name="lasting">Why nobody may change it, not even on purpose.</param>
    /// <param name="thing">What a line begins with, such as a button: new ones are no fault, and known ones do what they did.</param>
    /// <param name="there">All that lines may belong to, such as the pages that there are: what isn't among them any more was taken out or renamed on purpose.</param>
    /// <param name="keeps">Not where a fault was found: what is new is written down when that is mended.</param>
    public static void Compare(string file, IEnumerable<(string Of, string Line)> told, string test, bool grows = false, string lasting = "", Func<string, string>? thing = null, IEnumerable<string>? there = null, bool keeps = true)
    {
        var (path, now, known) = (PathOf($"{file}.txt"), told.Distinct().ToList(), Known(file));
        var (isNew, committed) = (!File.Exists(path), Committed(file));
        var before = committed ?? known;
        if (renews && lasting == "")
        {
            Write();
            return;
        }
        var (parts, left) = (before.Select(one => one.Of).ToHashSet(), there?.ToHashSet());
        var lost = before.Except(now).Where(one => (left is null || left.Contains(one.Of)) && (lasting != "" || !one.Line.Split(' ').Any(gone.Value.Contains))).ToList();
        var more = now.Except(before).Except(known).Where(one => parts.Contains(one.Of)).ToList();
        lost.RemoveAll(one => more.FindIndex(other => other.Of == one.Of && HasOtherKeys(one.Line, other.Line)) is >= 0 and var same && more.Remove(more[same]));
        lost.RemoveAll(one => !known.Contains(one)); // it was changed on purpose since the last commit
        Assert.True(lost.Count == 0 && (grows || more.TrueForAll(IsBesideKnown)), $"""
            Players are told or given something else than before, as {test} see it:
            {string.Join('\n', lost.Select(one => (one.Of, Line: $"was {one.Line}")).Concat(more.Select(one => (one.Of, Line: $"is  {one.Line}"))).GroupBy(one => one.Of)
                .Take(10).Select(part => $"{part.Key}\n{string.Join('\n', Sorted(part.Select(one => one.Line)).Take(16).Select(line => $"    {line}"))}"))}
            {(lasting != "" ? $"{lasting} If it has never been in anybody's hands, take its line out of tests/Ledger/{file}.txt." : $"If you didn't mean that, it is a fault. If you did:\n./test ledgers    writes all of them anew and shows the difference. Read it, and commit it.")}
            """);
        // Without git nobody could tell later what was only tried.
        if (isNew || committed is not null && !now.ToHashSet().SetEquals(known))
            Write();
        Assert.False(isNew, $"tests/Ledger/{file}.txt is written anew. Look at the difference, and commit it.");

        // The same text has another key: the old one is gone, and the new one was never in this ledger.
        bool HasOtherKeys(string was, string line) => was.Split(' ', '"') is var old && line.Split(' ', '"') is var words && old.Length == words.Length
            && old.Zip(words).All(word => word.First == word.Second || !Keys.ContainsKey(word.First) && Keys.ContainsKey(word.Second) && !before.Exists(one => one.Line.Split(' ', '"').Contains(word.Second)));

        // What a thing was and is belongs together. Lists, which may only have another order, come last.
        static IEnumerable<string> Sorted(IEnumerable<string> lines) =>
            lines.GroupBy(line => string.Join(' ', line[4..].Split(' ').Take(2))).OrderBy(thing => thing.Key.Count(sign => sign == '[')).SelectMany(thing => thing);

        // Whatever is known stays where it stands, and what is new comes behind the line before it: the difference shows nothing else.
        void Write()
        {
            if (!keeps)
                return;
            var (lines, at) = (before.Intersect(now).ToList(), 0);
            var old = lines.ToHashSet();
            foreach (var one in now)
                if (old.Contains(one))
                    at = lines.IndexOf(one) + 1;
                else
                    lines.Insert(at++, one);
            File.WriteAllLines(path, lines.GroupBy(one => one.Of).SelectMany(part => part.Select(one => $"    {one.Line}").Prepend(part.Key)));
        }

        // One more member of an answer that was there harms nobody, nor does one more thing on a page.
        bool IsBesideKnown((string Of, string Line) one) => one.Line.StartsWith("answers .") && one.Line.Split(' ')[1] is var member
                && before.Exists(other => other.Of == one.Of && other.Line.StartsWith($"answers {member[..member.LastIndexOf('.')]}."))
            || thing is not null && !before.Exists(other => other.Of == one.Of && thing(other.Line) == thing(one.Line));
    }

    /// <summary>As it was with the last commit. None where there is no git.</summary>
    static List<(string Of, string Line)>? Committed(string file)
    {
        try
        {
            using var git = Process.Start(new ProcessStartInfo("git", ["show", $"HEAD:./{file}.txt"])
            {
                WorkingDirectory = Path.GetDirectoryName(PathOf(file)), RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            var lines = git.StandardOutput.ReadToEnd();
            git.WaitForExit();
            return git.ExitCode == 0 ? Read(lines.Split('\n', StringSplitOptions.RemoveEmptyEntries)) : null;
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    internal static List<(string Of, string Line)> Known(string file) => File.Exists(PathOf($"{file}.txt")) ? Read(File.ReadAllLines(PathOf($"{file}.txt"))) : [];

    static List<(string Of, string Line)> Read(IEnumerable<string> text)
    {
        var of = "";
        List<(string, string)> lines = [];
        foreach (var line in text)
            if (line.StartsWith(' '))
                lines.Add((of, line[4..]));
            else
                of = line;
        return lines;
    }

    static string Plain(string text) => RandomName().Replace(text, "{clan}").ReplaceLineEndings(" ");

    [GeneratedRegex("(\"gliderChance\"):\\d+")]
    private static partial Regex Chance();

    [GeneratedRegex("Clan(%20| )[0-9a-f]{15}")]
    private static partial Regex RandomName();

    /// <summary>Which cards come, what is new with each run, and the purse, which the account tells as well.</summary>
    [GeneratedRegex(@"\.(token|documents|PurseCount|Answered|Reported|Cards|OtherCards|items|data|purse)$|cards_list.*\.(itemID|category)$")]
    private static partial Regex ByChance();
}
