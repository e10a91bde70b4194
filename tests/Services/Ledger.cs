using System.Text.Json;
using System.Text.RegularExpressions;
using Ruckus.Content;

namespace Ruckus.Tests.Services;

/// <summary>
/// What each request answers, and what it changes in an account, as it was when somebody last looked at it. Whoever has changed it on purpose
/// deletes "Ledger.txt": the next run writes it anew, and the difference shows what players will see.
/// </summary>
static partial class Ledger
{
    const string documents = "Ledger.documents.json", told = "Ledger.txt";

    /// <summary>Balance of its own: numbers can be tuned without anybody looking here. Deleted, it is taken anew too.</summary>
    static readonly string[] balance =
    [
        "account_level.json", "autobattler.json", "config.json", "economy.json", "heroes.json", "items.json", "league_decks.json", "leagues.json", "plants.json",
        "sunday_smash.json", "sunday_smash_rewards.json",
    ];

    static readonly Lazy<Dictionary<string, string>> kept = new(() =>
    {
        if (!File.Exists(PathOf(documents)))
            File.WriteAllText(PathOf(documents), "{\n" + string.Join(",\n", balance.Select(file => $"\"{file}\": {Engine.Json.Parse(Documents.BuiltIn(file))}")) + "\n}\n");
        return JsonDocument.Parse(File.ReadAllText(PathOf(documents))).RootElement.EnumerateObject().ToDictionary(file => file.Name, file => file.Value.GetRawText());
    });

    public static string? Document(string file) => kept.Value.GetValueOrDefault(file);

    static string PathOf(string file)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder.Name != "tests")
            folder = folder.Parent!;
        return Path.Join(folder.FullName, "Services", file);
    }

    /// <summary>Each value with its way there. Of a list the first two entries stand for all.</summary>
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
            if (ByChance().IsMatch(path))
                return;
            if (value.ValueKind == JsonValueKind.Object)
                foreach (var member in value.EnumerateObject())
                    Add($"{path}.{member.Name}", member.Value);
            else if (value.ValueKind == JsonValueKind.Array)
                foreach (var (index, item) in value.EnumerateArray().Take(2).Index())
                    Add($"{path}[{index}]", item);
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

    public static void Compare(IReadOnlyList<string> lines)
    {
        var isNew = !File.Exists(PathOf(told));
        if (isNew)
            File.WriteAllLines(PathOf(told), lines);
        var known = File.ReadAllLines(PathOf(told));
        var differences = known.Except(lines).Select(line => $"was {line}").Concat(lines.Except(known).Select(line => $"is  {line}")).ToList();
        Assert.True(differences.Count == 0, $"Players are told or given something else. If that is meant, delete tests/Services/{told} and run this again.\n"
            + string.Join('\n', differences.Take(30)));
        Assert.False(isNew, $"tests/Services/{told} is written anew. Look at what has changed.");
    }

    static string Plain(string text) => RandomName().Replace(text, "{clan}").ReplaceLineEndings(" ");

    [GeneratedRegex("Clan(%20| )[0-9a-f]{15}")]
    private static partial Regex RandomName();

    /// <summary>Which cards come, what is new with each run, and the purse, which the account tells as well.</summary>
    [GeneratedRegex(@"\.(token|Answered|Reported|Cards|OtherCards|items|data|purse)$|cards_list.*\.(itemID|category)$")]
    private static partial Regex ByChance();
}

/// <summary>Services whose clock stands and whose balance stays.</summary>
public sealed class KeptServices : LocalServices
{
    public override DateTimeOffset GetUtcNow() => Begin + Later;
    protected override string Read(string file) => Ledger.Document(file) ?? base.Read(file);
}
