using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// Accounts and all that belongs to them. Players and rooms ask over HTTP (<see cref="Web"/>); the lobby shares the
/// process and asks here. Every call may come from any thread.
/// </summary>
public sealed partial class Backend : IAsyncDisposable
{
    readonly Store store;
    readonly Balance balance;
    readonly GameClock clock;
    readonly Days days;
    readonly Logins logins;
    readonly PlayerRecord record;
    readonly Matches matches;

    Backend(ServiceSettings settings, Store store)
    {
        (Settings, this.store, balance) = (settings, store, new Balance(settings.Documents));
        clock = new(settings.Time, balance.Config["time_zone"].Int);
        days = new(balance, clock);
        record = new(balance, clock, id => settings.Roles.GetValueOrDefault(id, ""));
        logins = new(store, balance, clock, days, record);
        var progress = new Progress(balance);
        matches = new(store, clock);
        Requests = new(store, days);
        new CardRequests(balance, progress).Add(Requests);
        new PersonRequests(balance, logins, record, progress).Add(Requests);
        new HeroRequests(balance, clock, record, progress).Add(Requests);
    }

    public static async Task<Backend> Open(ServiceSettings settings) => new(settings, await Store.Open(settings.Store));

    public ServiceSettings Settings { get; }
    internal Requests Requests { get; }
    internal Logins Logins => logins;
    internal Balance Balance => balance;

    public ValueTask DisposeAsync() => store.DisposeAsync();

    // ---- documents

    /// <summary>The client version that is served.</summary>
    public string Version => Settings.Version;

    /// <summary>Date and time by which the game's days begin.</summary>
    public DateTime Now => clock.Now;

    /// <summary>All balance documents in one piece.</summary>
    public string Bundle => balance.Bundle;

    public string Passives => balance.Text("Passives.xml");

    /// <summary>The configuration for a reader who reaches these services at this host.</summary>
    public string Configuration(string host)
    {
        var configuration = Json.Parse(balance.Config.ToString());
        var address = $"{(Settings.Certificate is "" ? "http" : "https")}://{(Settings.Address is "" ? host : Settings.Address)}:{HttpPort}/";
        foreach (var name in new[] { "base_url", "internal_url", "assets_url" })
            configuration[name] = address;
        return configuration.ToString();
    }

    /// <summary>Known once <see cref="Web"/> listens.</summary>
    internal int HttpPort { get; set; }

    // ---- players

    /// <summary>Whose token this is; 0 when it isn't good, or no longer.</summary>
    public Task<int> PlayerOf(string token) => logins.Find(token);

    /// <summary>What the lobby needs to know of an account, by the names of its record; missing for an id that nobody has.</summary>
    public Task<Json> Account(int player) => store.Read(async read =>
    {
        if (await read.Find(player) is not { } account)
            return Json.Parse("");
        return new Json
        {
            ["userID"] = player,
            ["nickName"] = account.Name,
            ["country"] = account.Country,
            ["avatar_id"] = account.Avatar,
            ["clanName"] = account.Clan is "" ? "no_clan" : account.Clan,
            ["role"] = Settings.Roles.GetValueOrDefault(player, ""),
            ["totalGames"] = account.Games,
            ["last_played"] = GameClock.Text(account.LastPlayed),
            ["league_level"] = account.League,
            ["league_points"] = account.LeaguePoints,
            ["account_level"] = balance.AccountLevel(account.Xp)["level"],
            ["channelName"] = "",
            ["friends"] = Json.Array(),
            ["clanMates"] = Json.Array(),
            ["banSeconds"] = account.Bans.Count == 0 ? 0 : Math.Max(0, (int)Math.Ceiling((account.Bans[^1].Until - clock.Now).TotalSeconds)),
            ["bansToday"] = account.Bans.Count(ban => ban.From > clock.Now.AddDays(-1)),
        };
    });

    /// <summary>His hub stands and has shown what the last record told: what is told once is told now.</summary>
    public Task HasSeenRecord(int player) => store.Change(player, account =>
    {
        if (account.Told.HasFlag(News.FreeHeroIsOwned))
            account.FreeHero = "";
        (account.News, account.Told) = (account.News & ~account.Told, News.None);
        return true;
    });

    /// <summary>Keeps him from competitive matches for so many seconds from now on.</summary>
    public Task Ban(int player, int seconds) => store.Change(player, account =>
    {
        account.Bans = [.. account.Bans.Where(ban => ban.From > clock.Now.AddDays(-1)), new() { From = clock.Now, Until = clock.Now.AddSeconds(seconds) }];
        return true;
    });

    /// <summary>An operator's gift.</summary>
    public Task Give(int player, int soft = 0, int hard = 0) => store.Change(player, account =>
    {
        account.Gain(Currency.Soft, soft);
        account.Gain(Currency.Hard, hard);
        return true;
    });

    // ---- matches

    /// <summary>Stores the match as it stands now, whole, and gives the token with which its room speaks for it.</summary>
    /// <param name="match">With "instance", "key", "mode" and "seats" of "player", "team", "watches" and "wasIn"; all else is kept as it is.</param>
    public Task<string> KeepMatch(Json match) => matches.Keep(match);

    /// <summary>What was kept and not closed, for a lobby that starts anew.</summary>
    public Task<Json[]> OpenMatches() => matches.Open();
}
