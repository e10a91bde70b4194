using System.Net;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>What an operator decides, and what tests choose.</summary>
public sealed record ServiceSettings
{
    /// <summary>A file, or the connection string of a PostgreSQL server.</summary>
    public required string Store { get; init; }

    /// <summary>0 takes any free one.</summary>
    public int Port { get; init; } = 14280;
    public int LobbyPort { get; init; } = 14285;

    /// <summary>Others can't reach it.</summary>
    public bool IsForThisMachine { get; init; }

    /// <summary>Whose games alone are to use them; empty for everybody's. They can ask before they log in.</summary>
    public string Home { get; init; } = "";

    /// <summary>Where players reach this machine, when that isn't the address that they ask.</summary>
    public string Address { get; init; } = "";

    /// <summary>The public half of the lobby's key, for the list of regions.</summary>
    public string LobbyKey { get; init; } = "";

    /// <summary>The file in which the operator lists regions; he may go without.</summary>
    public string ServerList { get; init; } = "";

    /// <summary>The client version that these services belong to. Empty lets all in.</summary>
    public string Version { get; init; } = "";

    /// <summary>Further ones that may log in.</summary>
    public IReadOnlyCollection<string> Versions { get; init; } = [];

    /// <summary>A .pfx or .pem file. Without one only this machine and the local network are answered, for tokens cross in the clear.</summary>
    public string Certificate { get; init; } = "";

    /// <summary>The .pem file of its key, if that lies apart.</summary>
    public string CertificateKey { get; init; } = "";
    public string CertificatePassword { get; init; } = "";

    /// <summary>Grants for nothing what costs real money; else it isn't sold.</summary>
    public const string TestPayments = "test";
    public string Payments
    {
        get;
        init => field = value is "" or TestPayments ? value : throw new IOException($"Payments can only be \"{TestPayments}\", not \"{value}\".");
    } = "";

    /// <summary>Whether accounts of bots may be filled with teams that they don't own.</summary>
    public bool TakesBots { get; init; }

    /// <summary>Machines that hand players' requests on and are believed when they say whose they are.</summary>
    public IReadOnlyCollection<IPAddress> Proxies { get; init; } = [];

    /// <summary>HTTP connections at the same time. Each may cost some 60 kB.</summary>
    public int MostConnections { get; init; } = 5000;

    /// <summary>"vip", "admin" or "tester" by account.</summary>
    public IReadOnlyDictionary<int, string> Roles { get; init; } = new Dictionary<int, string>();

    /// <summary>Accounts that may open rooms for their audience, with the channel of each.</summary>
    public IReadOnlyDictionary<int, string> Streamers { get; init; } = new Dictionary<int, string>();

    /// <summary>Whether a name may be read by everybody.</summary>
    public Func<string, bool> IsDecent { get; init; } = _ => true;

    /// <summary>What a player has written, as all others may read it.</summary>
    public Func<string, int, string> Masked { get; init; } = (text, longest) => text.Length <= longest ? text : text[..longest];

    /// <summary>Gives a balance document by its file name; without it the built-in ones serve.</summary>
    public Func<string, string>? Documents { get; init; }

    /// <summary>Pictures that explain the game, each with a sentence.</summary>
    public string Slides { get; init; } = "{}";
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>What an operator may write, and how it looks.</summary>
    static readonly Json examples = Json.Parse("""
        {"roles": {"7": "admin"}, "streamers": {"7": "channel"}, "payments": "test", "certificatePassword": "...", "proxies": ["10.0.0.2"],
         "banners": [{"id": 1}], "videos": [{"url": "https://...", "videoID": "1", "available": true}],
         "config": {"store_url": "https://..."},
         "slides": {"1": {"ImageUrl": "lanes.png", "ImageDescription": "Three lanes"}}}
        """);

    static readonly string[] roles = ["admin", "vip", "tester"];

    /// <summary>
    /// With what the operator has written, all of it optional. Announcements and videos take the place of the built-in ones; of the
    /// configuration it needs only what differs.
    /// </summary>
    /// <exception cref="IOException">Something in it is nothing that would be looked at.</exception>
    public ServiceSettings With(Json written)
    {
        if (written is { IsMissing: false, IsObject: false })
            throw new IOException($"services.json takes names and values in braces, such as {{\"roles\": {examples["roles"]}}}.");
        foreach (var name in written.Keys)
            if (!examples.Has(name))
                throw new IOException($"services.json: there is no \"{name}\", but {string.Join(", ", examples.Keys)}.");
            else if ((written[name].IsArray, written[name].IsObject) != (examples[name].IsArray, examples[name].IsObject))
                throw new IOException($"\"{name}\" in services.json looks like {examples[name]}, not {written[name]}.");
        if (written["roles"].Keys.Select(key => written["roles"][key].Text).FirstOrDefault(role => !roles.Contains(role)) is { } unknown)
            throw new IOException($"\"roles\" in services.json: there is no \"{unknown}\", but {string.Join(", ", roles)}.");
        if (written["slides"].Keys.Select(key => written["slides"][key]).FirstOrDefault(slide => !slide.IsObject
            || slide.Keys.Except(examples["slides"]["1"].Keys).Any()) is { } odd)
            throw new IOException($"Each of the \"slides\" in services.json looks like {examples["slides"]["1"]}, not {odd}.");
        if (written["videos"].FirstOrDefault(video => !int.TryParse(video["videoID"].Text, out var number) || number < 1 && video["available"].Bool)
            is { } unnumbered)
            throw new IOException($"Each of the \"videos\" in services.json looks like {examples["videos"][0]}, not {unnumbered}.");
        foreach (var video in written["videos"].Where(video => video["available"].Bool))
            MustBePage("\"url\" of \"videos\" in services.json", video["url"].Text);
        foreach (var banner in written["banners"])
            MustBePage("\"click_url\" of \"banners\" in services.json", banner["click_url"].Text);
        Json Option(string name) => examples.Has(name) ? written[name] : throw new ArgumentException($"Nobody could write \"{name}\".");
        Dictionary<int, string> ByAccount(string name) => Option(name).Keys.ToDictionary(key => int.TryParse(key, out var account) ? account
            : throw new IOException($"\"{name}\" in services.json goes by the numbers of accounts: {examples[name]}, not \"{key}\"."), key => Option(name)[key].Text);
        return this with
        {
            CertificatePassword = Option("certificatePassword").Text,
            Proxies = [.. Option("proxies").Select(proxy => IPAddress.TryParse(proxy.Text, out var address) ? address
                : throw new IOException($"\"{proxy.Text}\" in services.json is no address of a proxy."))],
            Roles = ByAccount("roles"), Streamers = ByAccount("streamers"), Payments = Option("payments") is { IsMissing: false } payments ? payments.Text : Payments,
            Slides = Option("slides") is var slides && slides.Keys.Any() ? slides.ToString() : Slides,
            Documents = name => name switch
            {
                "config.json" when Option("config") is { IsMissing: false } own => Changed(Json.Parse(Documents!(name)), own),
                "banners.json" when Option("banners") is { IsMissing: false } own => new Json { ["banners"] = own, ["promo_banners"] = Json.Array() }.ToString(),
                "video_tutorials.json" when Option("videos") is { IsMissing: false } own => new Json { ["videos"] = own }.ToString(),
                _ => Documents!(name),
            },
        };
    }

    static void MustBePage(string what, string address)
    {
        if (address is not "" && !Application.IsPage(address))
            throw new IOException($"{what} takes a whole address, such as https://play.example/, not \"{address}\".");
    }

    static string Changed(Json configuration, Json written)
    {
        foreach (var name in written.Keys)
        {
            if (!configuration.Has(name))
                throw new IOException($"\"config\" in services.json: there is no \"{name}\".");
            if (KindOf(configuration[name]) != KindOf(written[name]))
                throw new IOException($"\"config\" in services.json: \"{name}\" looks like {configuration[name]}, not {written[name]}.");
            MustBePage($"\"config\" in services.json: \"{name}\"", name.EndsWith("_url") ? written[name].Text : "");
            configuration[name] = written[name];
        }
        return configuration.ToString();

        static char KindOf(Json value) => value.IsNumber ? '0' : value.ToString()[0] is 'f' ? 't' : value.ToString()[0]; // true and false are one kind
    }

    internal bool Serves(string version) => Version is "" || version == Version || Versions.Contains(version);
}
