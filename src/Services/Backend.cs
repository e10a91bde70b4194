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
    readonly CardRequests cards;

    Backend(ServiceSettings settings, Store store)
    {
        (Settings, this.store, balance) = (settings, store, new Balance(settings.Documents));
        clock = new(settings.Time, balance.Config["time_zone"].Int);
        days = new(balance, clock);
        record = new(balance, clock, id => settings.Roles.GetValueOrDefault(id, ""));
        logins = new(store, balance, clock, days, record);
        var progress = new Progress(balance);
        cards = new(balance, progress);
        Requests = new(store, days);
        cards.Add(Requests);
        new PersonRequests(balance, logins, record, progress).Add(Requests);
        new HeroRequests(balance, clock, record, progress).Add(Requests);
    }

    public static async Task<Backend> Open(ServiceSettings settings) => new(settings, await Store.Open(settings.Store));

    public ServiceSettings Settings { get; }
    internal Requests Requests { get; }
    internal Logins Logins => logins;
    internal Balance Balance => balance;

    public ValueTask DisposeAsync() => store.DisposeAsync();

    // ---- what the lobby hands out

    /// <summary>The balance documents in one piece.</summary>
    public string Bundle => balance.Bundle;

    /// <summary>A document by its file name, such as "Passives.xml" or "config.json".</summary>
    public string Document(string file) => balance.Text(file);

    // ---- who is asking

    /// <summary>The account that a token speaks for; 0 for none.</summary>
    public Task<int> Find(string token) => logins.Find(token);

    /// <summary>What others see of a player: "userID", "nickName", "country", "avatar_id", "clanName", "role", "totalGames", "last_played", "league_level", "league_points", "account_level".</summary>
    public Task<Json> Player(int id) => store.Read(async read =>
    {
        var account = await read.Account(id);
        return new Json
        {
            ["userID"] = id,
            ["nickName"] = account.Name,
            ["country"] = account.Country,
            ["avatar_id"] = account.Avatar,
            ["clanName"] = account.Clan is "" ? "no_clan" : account.Clan,
            ["role"] = Settings.Roles.GetValueOrDefault(id, ""),
            ["totalGames"] = account.Games,
            ["last_played"] = GameClock.Text(account.LastPlayed),
            ["league_level"] = account.League,
            ["league_points"] = account.LeaguePoints,
            ["account_level"] = balance.AccountLevel(account.Xp)["level"],
        };
    });

    /// <summary>The hub has opened with the last record: what it shows once needn't be told again.</summary>
    public Task TookIn(int player) => store.Change(player, account =>
    {
        if (account.Told.HasFlag(News.FreeHeroIsOwned))
            account.FreeHero = "";
        (account.News, account.Told) = (account.News & ~account.Told, News.None);
        return true;
    });
}
