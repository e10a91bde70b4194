using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Looks through all documents for missing keys, unknown names and factors of 0, which would switch something off in silence.</summary>
public static partial class DocumentCheck
{
    static readonly Dictionary<string, Action<Node>> rules = new()
    {
        ["config.json"] = Config,
        ["vars.json"] = Vars,
        ["items.json"] = Items,
        ["elixir.json"] = Elixir,
        ["account_level.json"] = AccountLevels,
        ["leagues.json"] = Leagues,
        ["league_decks.json"] = Decks,
        ["heroes.json"] = HeroShop,
        ["plants.json"] = PlantShop,
        ["plantsEquipped.json"] = PlantShop,
        ["itemsOwnedOffline.json"] = OwnedItems,
        ["economy.json"] = Economy,
        ["AchievementsList.json"] = Achievements,
        ["quests.json"] = MatchQuests,
        ["wave_formations.json"] = Waves,
        ["sunday_smash_rewards.json"] = VictoryPrizes,
        ["autobattler.json"] = Units,
        ["sunday_smash.json"] = VictoryHours,
        ["banners.json"] = Banners,
        ["bot_profiles.json"] = Bots,
        ["bot_profiles_all.json"] = Bots,
    };

    /// <summary>One line for each problem, with file and line. Empty when all is well.</summary>
    public static List<string> Run()
    {
        List<string> problems = [];
        foreach (var file in Documents.Files)
            if (Directory.Exists(Documents.Folder) && Documents.OnDisk(file) is null)
                problems.Add($"{Documents.Folder}/{file}: The document is missing.");
            else
                Run(file, Documents.OnDisk(file) ?? Documents.BuiltIn(file), problems);
        if (problems.Count == 0)
            problems.AddRange(BalanceClaims.Broken());
        return problems;
    }

    public static void Run(string file, string text, List<string> problems)
    {
        try
        {
            if (file == "Passives.xml")
                Passives(text, problems);
            else if (string.IsNullOrWhiteSpace(text))
                problems.Add($"{Documents.Folder}/{file}:1: The document is empty.");
            else
            {
                var root = new Examined(file, text, problems).Root;
                BelowZero(root);
                if (file is not ("config.json" or "vars.json"))
                    Whole(root);
                if (!file.StartsWith("test"))
                {
                    Alike(root);
                    Once(root);
                    InBounds(root);
                    Ordered(file, root);
                }
                rules.GetValueOrDefault(file)?.Invoke(root);
            }
        }
        catch (FormatException error)
        {
            problems.Add($"{Documents.Folder}/{file}: {error.Message}");
        }
    }

    /// <summary>
    /// In every document: the rows of a list have the same members, and each of them is a number everywhere or nowhere. What only
    /// some rows have, or lack, is misspelt there.
    /// </summary>
    static void Alike(Node node)
    {
        var rows = node.Value.IsArray ? node.Items.Where(row => row.Value.IsObject).ToList() : [];
        foreach (var name in rows.SelectMany(row => row.Value.Keys).Distinct().Except(inSomeRows))
        {
            var (with, numbers) = (rows.Count(row => row.Value.Has(name)), rows.Count(row => row.Value[name].IsNumber));
            foreach (var row in rows)
                if (row.Value.Has(name) && 2 * with < rows.Count)
                    row[name].Fault("stands in no other row");
                else if (!row.Value.Has(name) && 2 * with >= rows.Count)
                    row.Fault($"has no {name}, as the other rows do");
                else if (row.Value.Has(name) && numbers > 0 && !row.Value[name].IsNumber && 2 * numbers >= with)
                    row[name].Fault("is a number in the other rows");
        }
        foreach (var item in node.Items)
            Alike(item);
    }

    static readonly string[] inSomeRows = ["lateActiavtion"];

    static void Config(Node root)
    {
        Changed(root);
        root.Needs(typeof(Configuration).GetProperties().Select(number => number.Name));
    }

    /// <summary>What a host or an operator has written of the configuration, in a file of his own: a line for each doubt.</summary>
    /// <param name="section">Where it stands there; the whole file without it.</param>
    public static List<string> OwnConfiguration(string file, string text, string section = "")
    {
        List<string> problems = [];
        try
        {
            var whole = new Examined(file, string.IsNullOrWhiteSpace(text) ? "{}" : text, problems).Root;
            var root = section == "" ? whole : whole[section];
            BelowZero(root);
            Ordered("config.json", root);
            if (root.Value.IsObject)
                Changed(root);
            Banners(whole); // only an operator has some
        }
        catch (FormatException error)
        {
            problems.Add($"{file}: {error.Message}");
        }
        return [.. problems.Select(problem => problem.Replace($"{Documents.Folder}/", ""))];
    }

    /// <summary>Of "vars.json" only what matches can't go by. All that is checked otherwise takes seconds, and services are waited for.</summary>
    public static void Unreadable(string vars, List<string> problems) => Apply(new Examined("vars.json", vars, problems).Root, GameVars.configVarsFromJSON);

    static void Changed(Node root)
    {
        if (Apply(root, GameVars.initConfig))
            root.HasOnly(Settings.Asked);
        foreach (var name in root.Value.Keys.Where(name => name.EndsWith("_url") && root[name].Value.Text is not "" and var address && !Application.IsPage(address)))
            root[name].Fault("leads nowhere without https:// before it");
    }

    /// <summary>Lets the game itself read the document, which also tells what it asks for, unless it came to an end before.</summary>
    static bool Apply(Node root, Action<string> apply)
    {
        Settings.Asked.Clear();
        try
        {
            apply(root.Value.ToString());
            Node[] values = [.. root.Items, .. root["GameVars"].Items];
            foreach (var number in values.Where(number => Settings.AskedWhole.Contains(number.Name)))
                number.Whole();
            foreach (var number in values.Where(number => Settings.AskedNumber.Contains(number.Name)))
                number.Number();
            foreach (var answer in values.Where(answer => Settings.AskedTruth.Contains(answer.Name)))
                if (!bool.TryParse(answer.Value.Text, out _))
                    answer.Fault($"must be true or false, not {answer.Value}");
            return true;
        }
        catch (FormatException error)
        {
            // The message names the key first.
            var key = error.Message.Split('"').ElementAtOrDefault(1) ?? "";
            (root.Value.Has(key) ? root[key] : root["GameVars"].Value.Has(key) ? root["GameVars"][key] : root).Fault(error.Message);
            return false;
        }
    }
}
