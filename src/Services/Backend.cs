using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// Accounts and all that belongs to them. Players and rooms ask over HTTP (<see cref="Web"/>); the lobby shares the
/// process and asks here. Every call may come from any thread.
/// </summary>
public sealed class Backend : IAsyncDisposable
{
    readonly Store store;
    readonly Balance balance;
    readonly GameClock clock;
    readonly Logins logins;
    readonly PlayerRecord record;
    readonly Matches matches;
    readonly DrawRequests draws;
    readonly FriendRequests friends;
    readonly Clans clans;
    readonly Standings standings;
    readonly Contests contests;
    readonly Cups cups;
    readonly Regions regions;
    readonly CancellationTokenSource closing = new();
    readonly FairQueue work = new(32);

    Backend(ServiceSettings settings, Store store)
    {
        Settings = settings;
        this.store = store;
        refusals = new(60, TimeSpan.FromMinutes(1), settings.Time);
        balance = new Balance(settings.Documents);
        clock = new(settings.Time, balance.Config.time_zone);
        var parts = new Parts(settings, store, work, balance, clock, (Func<int, string>)(id => settings.Roles.GetValueOrDefault(id, "")));
        standings = parts.Get<Standings>();
        contests = parts.Get<Contests>();
        store.Begin = parts.Get<Days>().Begin;
        record = parts.Get<PlayerRecord>();
        clans = parts.Get<Clans>();
        logins = parts.Get<Logins>();
        matches = parts.Get<Matches>();
        draws = parts.Get<DrawRequests>();
        friends = parts.Get<FriendRequests>();
        cups = parts.Get<Cups>();
        regions = parts.Get<Regions>();
        Rooms = parts.Get<RoomRequests>();
        Requests = parts.Get<Requests>();
        foreach (var requests in parts.Requests)
            requests.Add(Requests);
    }

    public static async Task<Backend> Open(ServiceSettings settings)
    {
        var backend = new Backend(settings, await Store.Open(settings.Store));
        await backend.standings.Begin();
        await backend.contests.Settle(all: true);
        await backend.contests.Begin();
        _ = backend.Watch();
        return backend;
    }

    /// <summary>Events end whether anybody asks or not.</summary>
    async Task Watch()
    {
        const int seconds = 10, aMinute = 60 / seconds, anHour = 3600 / seconds;
        using var timer = new PeriodicTimer(TimeSpan.FromSeconds(seconds));
        try
        {
            for (var turn = 0; await timer.WaitForNextTickAsync(closing.Token); turn++)
                try
                {
                    Look();
                    await SettleEvents();
                    if (turn % aMinute == 0)
                        await store.Fold();
                    if (turn % anHour == 0)
                        await Tidy();
                }
                catch (Exception error) when (error is not OperationCanceledException)
                {
                    if (!closing.IsCancellationRequested) // else the store has closed in the midst of it
                        Log.Failure("Events", error);
                }
        }
        catch (OperationCanceledException)
        {
            // The services close.
        }
    }

    /// <summary>Sees what the operator has replaced meanwhile.</summary>
    public void Look()
    {
        regions.Look();
        Certificate?.Look();
    }

    /// <summary>Takes away what nobody will ask for again: matches, with all that they tell of players and rooms, and log-ins. Copies the rest.</summary>
    public async Task Tidy()
    {
        await matches.Tidy();
        await logins.Tidy();
        await store.Copy(Settings.Time.GetLocalNow().DayOfWeek);
    }

    /// <summary>Writes down the places of events that have ended; from then on they are paid.</summary>
    public Task SettleEvents() => contests.Settle();

    public ServiceSettings Settings { get; }
    internal Requests Requests { get; }

    /// <summary>All that players can ask for: "POST shop/purchase/hero".</summary>
    public IEnumerable<string> RequestNames => Requests.Names;
    internal RoomRequests Rooms { get; }
    internal Matches Matches => matches;
    internal Logins Logins => logins;
    internal Balance Balance => balance;
    internal Regions Regions => regions;

    public async ValueTask DisposeAsync()
    {
        await closing.CancelAsync();
        await store.DisposeAsync();
    }

    /// <summary>What players have written to the operator, the newest last.</summary>
    public static Task<List<(DateTime Written, int Player, string Name, string Text)>> Letters(Transaction read) => read.All("""
        select l.written, l.account, coalesce(p.name, ''), l.content from letters l left join people p on p.account = l.account order by l.id
        """, row => (DateTime.UnixEpoch.AddSeconds(row.GetInt64(0)), row.GetInt32(1), row.GetString(2), row.GetString(3)));

    /// <summary>Players' requests, in turn by their addresses, for accounts cost nothing.</summary>
    public Task<T> InTurn<T>(string who, Func<Task<T>> request) => work.Run(who, request);

    // ---- documents

    /// <summary>The client version that is served.</summary>
    public string Version => Settings.Version;

    /// <summary>Whether the operator lets matches begin.</summary>
    public bool IsOpen => regions.IsOpen;

    /// <summary>No further match begins, and whoever comes now reads why.</summary>
    public void Close() => regions.IsClosing = true;

    /// <summary>Date and time by which the game's days begin.</summary>
    public DateTime Now => clock.Now;

    /// <summary>All balance documents in one piece.</summary>
    public string Bundle => balance.Bundle;

    public string Passives => balance.Text("Passives.xml");

    /// <summary>The configuration. Players stay at the address that they have typed; rooms read where the accounts are, and by which certificate they know them.</summary>
    /// <param name="host">This machine, as the lobby calls it to the reader.</param>
    public string Configuration(string host)
    {
        var configuration = Json.Parse(balance.Text("config.json"));
        (configuration["internal_url"], configuration["internal_certificate"]) = (AddressAt(host), Print);
        return configuration.ToString();
    }

    /// <summary>A number with colons gets its brackets.</summary>
    internal string AddressAt(string host) => $"{new UriBuilder(Settings.Certificate is "" ? "http" : "https", host, HttpPort).Uri}";

    /// <summary>Known once <see cref="Web"/> listens: its port, and its certificate.</summary>
    internal int HttpPort { get; set; }
    internal Certificate? Certificate { get; set; }

    /// <summary>By this rooms know the certificate.</summary>
    public string Print => Certificate?.Print ?? "";

    // ---- players

    /// <summary>Whose token this is; 0 when it isn't good, or no longer.</summary>
    public Task<int> PlayerOf(string token) => logins.Find(token);

    /// <summary>What the lobby needs to know of an account; nothing for an id that nobody has.</summary>
    public Task<LobbyAccount?> Account(int player) => store.Read(async read =>
    {
        if (await read.Find(player) is not { } account)
            return null;
        var clan = account.Clan is "" ? null : await read.Clan(account.Clan);
        return record.Person(account, new LobbyAccount
        {
            arena_games = account.ArenaGames, last_played = GameClock.Text(account.LastPlayed), league_level = account.League,
            channelName = Settings.Streamers.GetValueOrDefault(player, ""), friends = [.. account.Friends],
            clanMates = [.. (clan?.Members ?? []).Select(member => member.Id).Where(id => id != player)],
            banSeconds = account.Bans.Count == 0 ? 0 : Math.Max(0, (int)Math.Ceiling((account.Bans[^1].Until - clock.Now).TotalSeconds)),
            bansToday = account.BansToday(clock.Now), hasLeagueEntry = account.HasLeagueEntry,
            bracketResult = account.Bracket is { IsSeen: false } bracket ? bracket.Step : 0,
        });
    });

    /// <summary>The player's link to the lobby has ended. His account may be gone too.</summary>
    public Task HasLeft(int player) => store.Change(async change =>
    {
        if (await change.Find(player) is { } account)
            account.LastSeen = clock.Now;
    });

    /// <summary>Keeps him from competitive matches for so many seconds from now on.</summary>
    public Task Ban(int player, int seconds) => store.Change(player, account =>
    {
        account.Bans = [.. account.Bans.Where(ban => ban.From > clock.Now.AddDays(-1)), new() { From = clock.Now, Until = clock.Now.AddSeconds(seconds) }];
        return true;
    });

    /// <summary>A league match has begun, with him. Who has had his entry paid back while he sat there pays now. What he hasn't got he owes.</summary>
    public Task UseLeagueEntry(int player) => store.Change(player, account =>
    {
        if (!account.HasLeagueEntry)
        {
            var price = balance.Economy["league_entry_hard"].Int;
            var paid = Math.Min(account[Currency.Hard], price);
            account.Pay(Currency.Hard, paid);
            account.LeagueDebt += price - paid;
        }
        return account.HasLeagueEntry = false;
    });

    /// <summary>Answers who would like to be his friend, or to join his clan.</summary>
    /// <returns>Who had asked; 0 when there is no such request.</returns>
    public async Task<int> Settle(int player, string request, bool accepts)
    {
        var asker = 0;
        await Try(async () => asker = await friends.Settle(player, request, accepts));
        return asker;
    }

    // ---- clans. Whoever is concerned hears of it by Told

    /// <summary>The player would like to join.</summary>
    public Task AskClan(int player, string clan) => Try(() => clans.Ask(player, clan));

    /// <summary>Out of the player's own clan: himself, or whom he may take out.</summary>
    public Task LeaveClan(int player, int member) => Try(() => clans.Leave(player, member));

    /// <summary>A line that the clan's members can read later.</summary>
    public Task SayInClan(int player, string line) => Try(() => clans.Say(player, line));

    readonly Allowance refusals;

    /// <summary>The lobby has no word for a refusal: nothing has changed then, and the log says why.</summary>
    async Task<bool> Try(Func<Task> work)
    {
        try
        {
            await work();
            return true;
        }
        catch (Refusal refusal)
        {
            if (refusals.Take(""))
                Log.Info($"The lobby was refused: {refusal.Message}");
            return false;
        }
    }

    /// <summary>Something that a player should hear at once is in the store now; and who has caused it, or 0. Comes from any thread.</summary>
    public event Action<int, Hint, int> Told
    {
        add => store.Told += value;
        remove => store.Told -= value;
    }

    // ---- matches

    /// <summary>A room's name as it will stand.</summary>
    /// <param name="refusal">The key of a text that says why it may not.</param>
    /// <returns>Whether everybody may read it.</returns>
    public bool MayBeCalled(string typed, out string name, out string refusal)
    {
        try
        {
            (name, refusal) = (Names.Read(typed, Limits.RoomName, Settings.IsDecent, isTitle: true), "");
            return true;
        }
        catch (Refusal no)
        {
            (name, refusal) = ("", no.Text);
            return false;
        }
    }

    /// <summary>Stores the match as it stands now, whole, and gives the token with which its room speaks for it.</summary>
    /// <param name="match">With "instance", "key", "mode" and "seats" of "player", "team", "watches" and "wasIn"; all else is kept as it is.</param>
    public Task<string> KeepMatch(Json match) => matches.Keep(match);

    /// <summary>What was kept and not closed, for a lobby that starts anew.</summary>
    public Task<Json[]> OpenMatches() => matches.Open();

    /// <summary>The room is gone. Without a report its token ends here.</summary>
    /// <param name="isLost">All people left a running competitive match: it counts as lost for each of them.</param>
    public Task CloseMatch(string instance, bool isLost) => matches.Close(instance, isLost);

    // ---- tournaments of teams

    /// <summary>Stores the one that is being played, whole; null once it is over.</summary>
    public Task KeepCup(Json? record) => cups.Keep(record);

    /// <summary>For a lobby that starts anew; null for none.</summary>
    public Task<Json?> OpenCup() => cups.Open();

    /// <summary>Pays a team, once however often it is said.</summary>
    /// <param name="result">1 out in the first round, 4 the winners.</param>
    public Task SettleCup(string id, int result, int[] team) => cups.Settle(id, result, team);

    // ---- cards after a match

    /// <summary>GET "decks/claimfree": gives the answer's text.</summary>
    /// <param name="players">The field of that name.</param>
    public Task<string> ClaimDeck(string players) => draws.Claim(Json.Parse(players));

    /// <summary>POST "cards/add". False when it was refused: the player is too poor for an extra card.</summary>
    /// <param name="playerCards">The field of that name.</param>
    public Task<bool> AddCards(string playerCards) => Try(() => draws.Save(Json.Parse(playerCards)));
}
