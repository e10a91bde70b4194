using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Log-ins. A device's secret makes an account and opens it again; a token then speaks for it.</summary>
sealed class Logins(ServiceSettings settings, Store store, FairQueue work, Balance balance, GameClock clock, Days days, Tournaments tournaments, Clans clans, PlayerRecord record)
{
    /// <summary>Log-ins of one account that are good at the same time: each of his machines has one.</summary>
    const int mostTokens = 10;

    const int daysUnused = 30, secondsADay = 24 * 60 * 60;

    /// <summary>Days for which an account is kept that nobody has done anything with, and for which it is looked at after that.</summary>
    const int daysUntouched = 14, daysLooked = 3;

    /// <summary>Days after which nothing more is kept of what an account was answered, and of what one that has never played has said.</summary>
    const int daysForWords = 3;

    /// <summary>Lines of all clans together: some hundred megabytes at most, whoever founds clans to fill the disk.</summary>
    const int mostLines = 500_000;

    /// <summary>Of the address at which an account was made so much is kept that many of one address are seen to be that, and nobody's is known.</summary>
    const int originLength = 4;

    /// <summary>Log-ins of each device in the running minute.</summary>
    readonly Allowance attempts = new(30, TimeSpan.FromMinutes(1), settings.Time);

    /// <summary>
    /// New accounts of each address that isn't this machine. Thousands may share one, as in a school or a mobile network:
    /// a class comes in at once, and whoever makes them for no good has to wait.
    /// </summary>
    readonly Turns newcomers = new(300, TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(20), settings.Time);
    readonly Allowance newcomersOfDay = new(2000, TimeSpan.FromDays(1), settings.Time);

    /// <summary>
    /// Whoever was refused and asks again, not at once, has turns of his own: who makes accounts without end at his address hasn't used these up.
    /// </summary>
    readonly Turns returning = new(100, TimeSpan.FromSeconds(10), TimeSpan.FromSeconds(20), settings.Time);

    /// <summary>Devices that were refused, and when, each until another one needs its place: however many ask, they take no more memory.</summary>
    readonly (ulong Device, double At)[] refused = new (ulong, double)[1 << 18];

    /// <summary>Milliseconds, a little less than the second after which the game asks again.</summary>
    const int pause = 800;

    /// <summary>
    /// The record as the log-in answers it, with a new token. Older tokens stay good. Who says that he is known and isn't gets no new account.
    /// </summary>
    public async Task<LoggedIn> LogIn(LogIn ask, string from)
    {
        Refusal.Unless(ask.type is "device", Reason.NoProof, "Only devices can log in here.");
        var secret = ask.id is "" ? ask.deviceID : ask.id;
        Refusal.Unless(secret.Length == 32 && secret.All(char.IsAsciiHexDigitLower), Reason.BadField, "This is no device's secret.");
        var device = Hash(secret);
        var isKnown = await work.Run(from, () => store.Read(read => Of(read, device))) is not null;
        Refusal.Unless(isKnown || ask.known != 1, Reason.NoAccount, "This device has no account here.");
        if (from is not "")
        {
            Refusal.Unless(!isKnown || attempts.Take(device), Reason.TooOften, "Too many log-ins of this device.");
            Refusal.Unless(isKnown || await MayBegin(device, from), Reason.TooOften, "Too many new players from this address at the moment.");
        }
        // Only now: whoever waits as a newcomer keeps nobody else from his turn.
        return await work.Run(from, () => LetIn(ask, device, from));
    }

    async Task<bool> MayBegin(string device, string from)
    {
        var mark = ulong.Parse(device.AsSpan(0, 16), NumberStyles.HexNumber);
        var (place, now) = (mark % (ulong)refused.Length, settings.Time.GetElapsedTime(0).TotalMilliseconds);
        var isBack = refused[place].Device == mark && now - refused[place].At >= pause;
        if (isBack && await returning.Wait(from) || await newcomers.Wait(from) && newcomersOfDay.Take(from))
            return true;
        refused[place] = (mark, now);
        return false;
    }

    async Task<LoggedIn> LetIn(LogIn ask, string device, string from)
    {
        var token = NewSecret() + Mark(ask.version);
        var (player, isNew) = await store.Change(async change =>
        {
            var account = await Of(change, device) ?? await Make(change, device);
            // Of several first log-ins at once one makes the account, and the others find it begun.
            var isNew = account.Name is "";
            if (isNew)
                await Begin(change, account);
            if (isNew && from is not "")
                await change.Run("insert into origins (account, place) values (@account, @place)", ("account", account.Id), ("place", Hash(from)[..originLength]));
            await change.Run("delete from tokens where account = @account and used < @limit", ("account", account.Id),
                ("limit", clock.Seconds - daysUnused * secondsADay));
            await change.Run($"""
                delete from tokens where account = @account and hash not in
                    (select hash from tokens where account = @account order by used desc limit {mostTokens - 1})
                """, ("account", account.Id));
            await change.Run("insert into tokens (hash, account, used) values (@hash, @account, @now)",
                ("hash", Hash(token)), ("account", account.Id), ("now", clock.Seconds));
            if (isNew && ask.country is [>= 'A' and <= 'Z', >= 'A' and <= 'Z'] home)
                account.Country = home;
            account.LastPlayed = account.LastLogin = clock.Now;
            Greet(account);
            return (account, isNew);
        });
        var answer = record.Of(player, tells: true);
        (answer.token, answer.first_login) = (token, isNew);
        await clans.CountRequests(answer);
        return new() { player_data = Records.Write(answer) };
    }

    /// <summary>The record as the hub reads it, with what it shows once. The first visit of a day brings the day's reward.</summary>
    public OwnRecord<Json> Tell(Account account)
    {
        Greet(account);
        return record.Of(account, tells: true);
    }

    void Greet(Account account)
    {
        tournaments.Begin(account);
        if (!account.Today.IsRewarded)
        {
            account.Today.IsRewarded = true;
            SevenDays.Pay(balance, account);
        }
        if (account.BoosterOffered == default)
            account.BoosterOffered = clock.Now;
        else if (account.BoosterUntil <= clock.Now && account.BoosterOffered.AddDays(7) <= clock.Now)
        {
            account.BoosterOffered = clock.Now;
            account.Tell(News.Booster);
        }
        account.PlantsShown = clock.Now.Date;
    }

    /// <summary>Ends a token: whoever has it from a version that is no longer served logs in anew, and is told there.</summary>
    static string Mark(string version) => Hash(version)[..8];

    /// <summary>The account that a token speaks for; 0 for none. Good until 30 days after its last use.</summary>
    public async Task<int> Find(string token)
    {
        if (token is "" || settings.Version is not "" && !settings.Versions.Prepend(settings.Version).Any(version => token.EndsWith(Mark(version))))
            return 0;
        var hash = Hash(token);
        var (account, used) = await store.Read(read => read.First("select account, used from tokens where hash = @hash",
            row => (row.GetInt32(0), row.GetInt64(1)), ("hash", hash)));
        var unused = clock.Seconds - used;
        if (account == 0 || unused > daysUnused * secondsADay)
            return 0;
        // A day's precision will do: so a request hardly ever has to write this.
        if (unused > secondsADay)
            await store.Change(change => change.Run("update tokens set used = @now where hash = @hash", ("now", clock.Seconds), ("hash", hash)));
        return account;
    }

    public async Task Tidy()
    {
        await store.Change(change => change.Run("delete from tokens where used < @limit", ("limit", clock.Seconds - daysUnused * secondsADay)));
        await EmptyUntouched();
        await ForgetWords();
    }

    /// <summary>
    /// What deals were answered is of use for minutes, and takes more room than all else of an account. Whoever plays on forgets it by himself. With the lines
    /// of a clan that nobody has ever played in, a thousand accounts would take hundreds of megabytes.
    /// </summary>
    async Task ForgetWords()
    {
        var limit = clock.Seconds - daysForWords * secondsADay;
        await store.Change(change => change.Run("delete from clan_lines where account in (select account from people where xp = 0 and last_played < @limit)", ("limit", limit)));
        if (await store.Read(read => read.First("select count(*) from clan_lines", row => row.GetInt32(0))) > mostLines)
            await store.Change(change => change.Thin("clan_lines", mostLines));
        var gone = await store.Read(read => read.All("select account from tokens group by account having max(used) between @first and @limit order by account",
            row => row.GetInt32(0), ("first", limit - secondsADay), ("limit", limit)));
        await ForEach(gone, (_, account) =>
        {
            account.Answered = [];
            return Task.CompletedTask;
        });
    }

    /// <summary>Accounts cost nothing, and each takes some kilobytes. Of those that never came to anything only the device is remembered.</summary>
    async Task EmptyUntouched()
    {
        var limit = clock.Seconds - daysUntouched * secondsADay;
        var unseen = await store.Read(read => read.All("""
            select account from people p where last_played between @first and @limit and xp = 0 and clan = ''
                and not exists (select 1 from tokens t where t.account = p.account and t.used > @limit)
                and not exists (select 1 from letters l where l.account = p.account) order by account
            """, row => row.GetInt32(0), ("first", limit - daysLooked * secondsADay), ("limit", limit)));
        await ForEach(unseen, (change, account) => account.IsUntouched ? change.Empty(account) : Task.CompletedTask);
    }

    /// <summary>Some at a time, so that nobody waits for long.</summary>
    async Task ForEach(List<int> players, Func<Transaction, Account, Task> work)
    {
        const int atOnce = 100;
        foreach (var some in players.Chunk(atOnce))
            await store.Change(async change =>
            {
                foreach (var id in some)
                    if (await change.Find(id) is { } account)
                        await work(change, account);
            });
    }

    public static string NewSecret() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>Secrets are random and long, so a plain hash keeps them.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    static async Task<Account> Make(Transaction change, string device)
    {
        await change.Run("insert into accounts (device, version, record) values (@device, 0, '{}') on conflict (device) do nothing", ("device", device));
        return (await Of(change, device))!;
    }

    static async Task<Account?> Of(Transaction change, string device) =>
        await change.Find(await change.First("select id from accounts where device = @device", row => row.GetInt32(0), ("device", device)));

    async Task Begin(Transaction change, Account account)
    {
        var start = balance.Economy["start"];
        account.Name = $"Player{account.Id}";
        await change.Run("insert into names (name, account) values (@name, @account) on conflict (name) do nothing",
            ("name", Names.Key(account.Name)), ("account", account.Id));
        foreach (var currency in Currencies.All)
            account.Gain(currency, start[currency.InRecord()].Int);
        foreach (var card in start["cards"].Keys)
            account.Cards[card] = new() { Copies = start["cards"][card].Int };
        foreach (var kind in start["power_cards"].Keys)
            account.OtherCards[kind] = start["power_cards"][kind].Keys.ToDictionary(card => card, card => new Card
            {
                Copies = start["power_cards"][kind][card].Int
            });
        foreach (var hero in start["heroes"])
        {
            account.Hero(hero.Text).IsOwned = true;
            account.Hero(hero.Text).Worn = balance.FirstGear;
        }
        foreach (var (index, plant) in balance.Plants.Where(plant => plant["unlock"].Bool).Index())
            account.Plants[plant["plantID"].Int] = new() { Place = index + 1 };
        account.Gliders = [.. start["gliders"].Select(glider => glider.Int)];
        account.Formation = PlayerRecord.FirstFormation(start["heroes"].Select(hero => hero.Text));
        (account.FreePack1, account.FreePack2) = (clock.Now, clock.Now);
        days.Begin(account);
    }
}
