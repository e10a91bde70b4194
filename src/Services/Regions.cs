using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// What players can choose from before they log in. Without a servers.json in the data folder it is this machine alone. An operator writes
/// there what differs: further regions, a notice of maintenance, or of a newer program. It counts as soon as it is saved.
/// </summary>
sealed class Regions
{
    const string fallback = "fallback", active = "active", maintenance = "maintenance";

    readonly Balance balance;
    readonly ServiceSettings settings;
    (DateTime Saved, Json Document) read = (default, new());

    public Regions(Balance balance, ServiceSettings settings)
    {
        (this.balance, this.settings) = (balance, settings);
        try
        {
            Read();
        }
        catch (FormatException error)
        {
            throw new IOException($"{settings.ServerList} can't be read: {error.Message}");
        }
    }

    /// <summary>The services end as soon as the last match has.</summary>
    public bool IsClosing { get; set; }

    /// <summary>Whether the operator lets matches begin here. Those that run go on.</summary>
    public bool IsOpen => !IsClosing && !isClosed;
    volatile bool isClosed;

    /// <summary>Sees what the operator has written meanwhile. The lobby asks often, and mustn't wait for a disk.</summary>
    public void Look() => _ = Written;

    /// <summary>The list as players read it.</summary>
    public Json Told()
    {
        // What is written for one version comes before what is written for all, and this machine stays open to those of whom nothing is written.
        Json[] servers = [.. Written["servers"].OrderBy(IsForAll), new() { ["regions"] = Json.Array(new Json()) }];
        return new()
        {
            ["store_url"] = balance.Config.store_url,
            ["servers"] = Json.Array([.. servers.SelectMany(build => Builds(build["build"].Text), (build, name) => (build, name)).DistinctBy(one => one.name)
                .Select(one => new Json
                {
                    ["build"] = one.name,
                    ["regions"] = Json.Array([.. one.build["regions"].Select(region => Whole(region, isServed: one.name != fallback || settings.Version is ""))]),
                })]),
        };
    }

    static bool IsForAll(Json build) => build["build"].Text is "" or fallback;

    /// <summary>What is written for all versions goes for those that are served. The others read that there is a newer one.</summary>
    string[] Builds(string written) =>
        written is not ("" or fallback) ? [written] : settings.Version is "" ? [fallback] : [settings.Version, .. settings.Versions, fallback];

    /// <summary>With all that the operator needn't write. What stays empty of an address is as the reader has typed it: nobody here knows that, with a proxy in between.</summary>
    Json Whole(Json region, bool isServed)
    {
        var address = region.Has("base_url") ? $"{region["base_url"].Text.TrimEnd('/')}/" : "";
        var host = address is not "" ? new Uri(address).Host : settings.Address is "" ? "" : new UriBuilder("http", settings.Address).Uri.Host;
        var status = !isServed ? "update" : IsClosing && !region.Has("base_url") ? maintenance : StatusOf(region);
        return new()
        {
            ["region"] = NameOf(region),
            ["ip"] = region["ip"].Text is "" ? $"{host}:{settings.LobbyPort}" : region["ip"].Text,
            ["base_url"] = address,
            ["key"] = region["key"].Text is "" ? settings.LobbyKey : region["key"].Text, // an operator's machines have one
            ["status"] = status, ["status_ios"] = region["status_ios"].Text is "" ? status : region["status_ios"].Text, ["status_android"] = status,
            ["offline"] = region["offline"].Bool, ["ping"] = region["ping"].Float, ["unreachable"] = false,
        };
    }

    string NameOf(Json region) => region["region"].Text is "" ? balance.Config.region : region["region"].Text;

    /// <summary>Desktops go by the third of the names.</summary>
    static string StatusOf(Json region) => Array.Find([region["status_android"].Text, region["status"].Text, active], status => status is not "")!;

    /// <summary>A slip while players are online changes nothing, and the log tells of it.</summary>
    Json Written
    {
        get
        {
            lock (this)
            {
                try
                {
                    Read();
                }
                catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException)
                {
                    Log.Warning($"{settings.ServerList} stays as it was: {error.Message}");
                }
                return read.Document;
            }
        }
    }

    void Read()
    {
        if (settings.ServerList is "")
            return;
        var saved = File.GetLastWriteTimeUtc(settings.ServerList); // a day long ago where there is none
        if (saved == read.Saved)
            return;
        read.Saved = saved;
        var document = Json.Parse(File.Exists(settings.ServerList) ? File.ReadAllText(settings.ServerList) : "{}");
        Know(document, "servers", "store_url");
        foreach (var build in List(document, "servers"))
        {
            Know(build, "build", "regions");
            if (build["regions"].Count == 0)
                throw new FormatException("each of the \"servers\" needs \"regions\", such as [{}] for this machine.");
            if (List(build, "regions").CountBy(NameOf).FirstOrDefault(name => name.Value > 1).Key is { } twice)
                throw new FormatException($"two regions are called \"{twice}\".");
        }
        foreach (var region in document["servers"].SelectMany(build => List(build, "regions")))
        {
            Know(region, "region", "base_url", "status", "status_android", "status_ios", "ip", "key", "offline", "ping", "unreachable");
            if (StatusOf(region) is not (active or "inactive" or "update" or maintenance) and var status)
                throw new FormatException($"there is no status \"{status}\", but \"{maintenance}\" and \"{active}\".");
            if (region.Has("base_url") && !(Uri.TryCreate(region["base_url"].Text, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"))
                throw new FormatException($"\"{region["base_url"].Text}\" is no address such as http://NAME:14280/");
        }
        read.Document = document;
        // Another version's players may read of maintenance while this one's play.
        var own = document["servers"].OrderBy(IsForAll).FirstOrDefault(build => IsForAll(build) || build["build"].Text == settings.Version);
        isClosed = own?["regions"].Any(region => !region.Has("base_url") && StatusOf(region) == maintenance) == true;
    }

    /// <summary>A slip would else count as if nothing were written.</summary>
    static void Know(Json written, params string[] names)
    {
        if (written is { IsObject: false, IsMissing: false })
            throw new FormatException($"{written} should be {{\"{names[0]}\": ...}}.");
        if (written.Keys.FirstOrDefault(name => !names.Contains(name)) is { } unknown)
            throw new FormatException($"there is no \"{unknown}\", but {string.Join(", ", names)}.");
    }

    static Json List(Json written, string name) => !written.Has(name) || written[name].IsArray ? written[name]
        : throw new FormatException($"\"{name}\" takes a list in brackets.");
}
