using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Files that need no token: what a client asks for before it logs in, and the balance documents.</summary>
sealed class Assets(Balance balance, ServiceSettings settings, Regions regions)
{
    /// <summary>What only the services themselves may read.</summary>
    static readonly string[] own = ["economy.json", "config.json"];

    public (string Text, string Type)? Find(string path)
    {
        var name = path.TrimStart('/');
        if (name == "vars_test.json")
            name = "vars.json";
        return name switch
        {
            "healthcheck.json" => (new Json { ["status"] = "ok", ["home"] = settings.Home }.ToString(), "application/json"),
            "servers.json" => (regions.Told().ToString(), "application/json"),
            "TutorialInfo.json" => (settings.Slides, "application/json"),
            "formation.json" or "formation1.json" or "formation2.json" =>
                (PlayerRecord.FirstFormation(balance.Economy["start"]["heroes"].Select(hero => hero.Text)), "application/json"),
            "cup.json" => (balance.Cup.ToString(), "application/json"),
            _ when !own.Contains(name) && balance.Has(name) => (balance.Text(name), name.EndsWith(".xml") ? "text/xml" : "application/json"),
            _ => null,
        };
    }

    /// <summary>A picture of an announcement or a slide, or a set of pictures, from the operator's folder of that name.</summary>
    public static string? Picture(string path) =>
        Array.Find(["/banners/", "/images/", "/AssetBundles/"], folder => path.StartsWith(folder, StringComparison.Ordinal)) is { } folder
            && folder + Path.GetFileName(path) is var file && Files.Has(file) ? Files.PathOf(file) : null;
}
