using System.Collections.Concurrent;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// Events in which all compete for places by victories. When one has ended, its places are written down for good, and
/// whoever comes later is paid by them: once, for his victories go with the prize.
/// </summary>
sealed class Contests(Store store, Balance balance, GameClock clock, Progress progress)
{
    public const int Longest = 100;

    /// <summary>Seconds after its end: longer than any change takes, and than clocks differ.</summary>
    const int settling = 60;

    /// <param name="Best">The first hundred.</param>
    /// <param name="Wins">How many had how many victories.</param>
    public sealed record Places(List<(int Player, int Wins)> Best, Tally Wins)
    {
        public int Of(int player, int wins) => Best.FindIndex(one => one.Player == player) is >= 0 and var index ? index + 1
            : Math.Max(Best.Count, Wins.Better(wins)) + 1;
    }

    readonly ConcurrentDictionary<int, Places> settled = [];

    readonly Remembered<Dictionary<int, Tally>> running = new(clock, 30, () => store.Read(async read =>
        (await Wins(read, "run > 0")).GroupBy(row => row.Run).ToDictionary(run => run.Key, run => new Tally(run.Select(row => (row.Wins, row.Count))))));

    static Task<List<(int Run, int Wins, int Count)>> Wins(Transaction read, string condition) => read.All(
        $"select run, wins, count(*) from people where {condition} group by run, wins", row => (row.GetInt32(0), row.GetInt32(1), row.GetInt32(2)));

    /// <summary>Counts before anybody asks.</summary>
    public Task Begin() => running.Get();

    /// <summary>The running one, or the last one.</summary>
    public Contest? Newest(int id) => Calendar.Newest(balance, clock.Now, id);

    public bool IsRunning(int id) => Newest(id) is { } contest && clock.Now < contest.To;

    /// <summary>A victory in a match that counts for it.</summary>
    public void Win(Account account, int id)
    {
        if (!IsRunning(id))
            return;
        var run = Newest(id)!.Value.Run;
        if (account.Event.Run != run)
            account.Event = new() { Run = run, Event = id };
        (account.Event.Wins, account.Event.Reached) = (account.Event.Wins + 1, clock.Now);
    }

    /// <summary>The first hundred of so many, and the player's own place; 0 while he has won nothing in it.</summary>
    public async Task<(List<(Person Person, int Wins)> Best, int Of, int Place, int Wins)> Board(Transaction read, Account account, int id)
    {
        if (Newest(id) is not { } contest)
            return ([], 0, 0, 0);
        if (settled.TryGetValue(contest.Run, out var places))
        {
            var people = (await read.People(places.Best.Select(one => one.Player))).ToDictionary(person => person.Account);
            var index = places.Best.FindIndex(one => one.Player == account.Id);
            return ([.. places.Best.Where(one => people.ContainsKey(one.Player)).Select(one => (people[one.Player], one.Wins))],
                places.Wins.All, index + 1, index < 0 ? 0 : places.Best[index].Wins);
        }
        var best = (await Best(read, contest.Run)).ConvertAll(person => (person, person.Wins));
        var own = best.FindIndex(one => one.person.Account == account.Id);
        var all = Counted(await running.Get(), contest.Run);
        var count = Math.Max(best.Count, all.All);
        if (account.Event.Run != contest.Run)
            return (best, count, 0, 0);
        return (best, count, own >= 0 ? own + 1 : Math.Max(best.Count, all.Better(account.Event.Wins)) + 1, account.Event.Wins);
    }

    /// <summary>As it was within the last minute; 0 for who has no victories.</summary>
    public int Place(Account account, int id) => account.Event.Run > 0 && account.Event.Run == Newest(id)?.Run && running.Known is { } known
        ? Counted(known, account.Event.Run).Better(account.Event.Wins) + 1 : 0;

    static Tally Counted(Dictionary<int, Tally> runs, int run) => runs.GetValueOrDefault(run) ?? new([]);

    static Task<List<Person>> Best(Transaction read, int run) =>
        read.People($"where run = @run order by wins desc, reached, account limit {Longest}", ("run", run));

    /// <summary>The hard currency that a place of the victories' board brings among so many.</summary>
    public int Prize(int place, int people) => Row(place, people)["hard_currency"].Int;

    Json Row(int place, int people) => Row(VictoryPlaces.Among(people, place));

    Json Row(int place) => balance.VictoryPrizes.FirstOrDefault(row => place >= row["user_place_from"].Int && place <= row["user_place_to"].Int) ?? new();

    /// <summary>Pays what a contest has brought, once its places are settled.</summary>
    public void Pay(Account account)
    {
        if (account.Event.Run == 0 || !settled.TryGetValue(account.Event.Run, out var places))
            return;
        var place = places.Of(account.Id, account.Event.Wins);
        if ((account.Event.Event > 0 ? account.Event.Event : Calendar.Of(balance, account.Event.Run).Event) == TownEvent.Victories)
        {
            Sum[] prize = [.. Currencies.All.Select(currency => new Sum(currency, Row(place, places.Wins.All)[currency.InRequests()].Int)).Where(sum => sum.Amount > 0)];
            foreach (var (currency, amount) in prize)
                account.Gain(currency, amount);
            account.TellPlace(clock.Now, TownEvent.Victories, place, string.Join(' ', prize.Select(sum => $"{sum.Currency.InRecord()} {sum.Amount}")));
        }
        else if (balance.Economy["tournament"]["leaderboard_xp"][place - 1].Int is > 0 and var xp)
        {
            account.TournamentPrize = new() { Place = place, Xp = xp };
            progress.Experience(account, xp);
            account.TellPlace(clock.Now, TownEvent.Tournament, place);
            account.Tell(News.Places);
        }
        account.Event = new();
    }

    /// <summary>Writes down the places of what has ended. Any number of services may do so at once: the first one's hold.</summary>
    /// <param name="all">Those too that ended while nobody was there.</param>
    public async Task Settle(bool all = false)
    {
        var ended = new[] { Newest(TownEvent.Victories), Newest(TownEvent.Tournament) }.OfType<Contest>();
        if (all)
            ended = ended.Concat((await store.Read(read => read.All("select distinct run from people where run > 0", row => row.GetInt32(0))))
                .Select(run => Calendar.Of(balance, run)));
        foreach (var contest in ended.Distinct().Where(one => one.To.AddSeconds(settling) <= clock.Now && !settled.ContainsKey(one.Run)).ToArray())
            settled[contest.Run] = await store.Change(change => Settle(change, contest.Run));
    }

    static async Task<Places> Settle(Transaction change, int run)
    {
        var record = new Json
        {
            ["best"] = Json.Array([.. (await Best(change, run)).Select(person => Json.Array(person.Account, person.Wins))]),
            ["wins"] = Json.Array([.. (await Wins(change, $"run = {run}")).Select(row => Json.Array(row.Wins, row.Count))]),
        };
        await change.Run("insert into runs (run, record) values (@run, @record) on conflict (run) do nothing", ("run", run), ("record", record.ToString()));
        record = Json.Parse(await change.First("select record from runs where run = @run", row => row.GetString(0), ("run", run)));
        return new([.. record["best"].Select(row => (row[0].Int, row[1].Int))], new(record["wins"].Select(row => (row[0].Int, row[1].Int))));
    }
}
