using System.Text;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// The configuration and balance documents. Each is built in. A program that runs from its sources reads them from
/// there, so that a change counts at once; one that can't be read is reported with the place, and the built-in one serves.
/// </summary>
public static class Documents
{
    /// <summary>Where the documents lie in the sources.</summary>
    public const string Folder = "src/Content/Balance";

    const string packedUnder = "Balance/";

    /// <summary>What the lobby hands to everybody in one piece.</summary>
    static readonly string[] bundle =
    [
        "vars", "heroes", "items", "elixir", "account_level", "leagues", "league_decks", "banners", "video_tutorials",
        "sunday_smash", "sunday_smash_rewards", "autobattler", "wave_formations",
    ];

    static readonly HashSet<string> told = [];

    /// <summary>File names, such as "vars.json".</summary>
    public static IEnumerable<string> Files =>
        typeof(Documents).Assembly.GetManifestResourceNames().Where(name => name.StartsWith(packedUnder)).Select(name => name[packedUnder.Length..]);

    /// <summary>
    /// Offers each document under its name and as "OFFLINE/" and its name, and the bundle
    /// of them as "OFFLINE/alljsons". The built-in ones stay as "Balance/" and their names.
    /// </summary>
    public static void Add()
    {
        Resources.Add(typeof(Documents).Assembly);
        foreach (var file in Files)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            Resources.Add(name, () => Read(file));
            Resources.Add($"OFFLINE/{name}", () => Read(file));
        }
        Resources.Add("OFFLINE/getItemsEquipped", () => Read("itemsEquippedOffline.json"));
        Resources.Add("OFFLINE/alljsons", () => Bundle().ToString());
        Resources.Add("OFFLINE/formation1", () => Read("formation.json"));
        foreach (var schedule in (string[])["OFFLINE/formationSchedule", "OFFLINE/formation2Schedule"])
            Resources.Add(schedule, () => Json.Parse(Read("wave_formations.json"))["formations"][0].ToString());
    }

    public static string Read(string file)
    {
        if (!Directory.Exists(Folder))
            return BuiltIn(file);
        var path = $"{Folder}/{file}";
        string problem;
        try
        {
            var text = File.ReadAllText(path);
            if (!string.IsNullOrWhiteSpace(text))
            {
                if (file.EndsWith(".json"))
                    Json.Parse(text);
                else
                    PassivesDocument.Parse(text);
                return text;
            }
            problem = "It is empty.";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            problem = error is FileNotFoundException ? "It is missing." : error.Message;
        }
        if (told.Add(path + problem))
            Log.Error($"{path}: {problem} The built-in one is used.");
        return BuiltIn(file);
    }

    /// <summary>The text in the sources, whatever it is; null without sources or without the file.</summary>
    public static string? OnDisk(string file) => File.Exists($"{Folder}/{file}") ? File.ReadAllText($"{Folder}/{file}") : null;

    public static string BuiltIn(string file)
    {
        using var stream = typeof(Documents).Assembly.GetManifestResourceStream(packedUnder + file)
            ?? throw new FileNotFoundException($"There is no document {file}.");
        using var reader = new StreamReader(stream, Encoding.UTF8);
        return reader.ReadToEnd();
    }

    static Json Bundle()
    {
        var whole = new Json();
        foreach (var name in bundle)
            whole[name] = Json.Parse(Read($"{name}.json"));
        whole["vars_test"] = whole["vars"];
        return whole;
    }
}
