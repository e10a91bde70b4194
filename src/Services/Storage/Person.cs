using System.Data.Common;

namespace Ruckus.Services;

/// <summary>
/// What others see of an account, in a small row of its own beside it: lists and boards never read whole accounts.
/// It is written with the account, and by nobody else.
/// </summary>
/// <param name="LastPlayed">Seconds by the game's own clock, as all moments here. <see cref="Played"/> is the moment, and <see cref="GameClock.At"/> is for seconds of the world's.</param>
/// <param name="Run">The event that his victories are of; 0 for none.</param>
/// <param name="Reached">When the last of them came.</param>
readonly record struct Person(int Account, string Name, string Avatar, string Country, string Clan, int LeaguePoints, int League, int Xp, long LastPlayed,
    int Gold, int Silver, int Bronze, int Run, int Wins, long Reached)
{
    /// <summary>What stands in the row, in the order in which it is read. The key comes first.</summary>
    public (string Column, object? Value)[] Values =>
    [
        ("account", Account), ("name", Name), ("avatar", Avatar), ("country", Country), ("clan", Clan), ("league_points", LeaguePoints), ("league", League),
        ("xp", Xp), ("last_played", LastPlayed), ("gold", Gold), ("silver", Silver), ("bronze", Bronze), ("run", Run), ("wins", Wins), ("reached", Reached),
    ];

    static readonly string[] columns = [.. default(Person).Values.Select(one => one.Column)];

    public static readonly string Select = $"select {string.Join(", ", columns)} from people";

    public static readonly string Write = $"""
        insert into people ({string.Join(", ", columns)}) values ({string.Join(", ", columns.Select(name => $"@{name}"))})
        on conflict (account) do update set {string.Join(", ", columns.Skip(1).Select(name => $"{name} = excluded.{name}"))}
        """;

    public static Person Of(Account account) => new(account.Id, account.Name, account.Avatar, account.Country, account.Clan, account.LeaguePoints, account.League,
        account.Xp, Seconds(account.LastSeen > account.LastPlayed ? account.LastSeen : account.LastPlayed), account.Gold, account.Silver, account.Bronze, account.Event.Run, account.Event.Wins, Seconds(account.Event.Reached));

    public static Person Read(DbDataReader row) => new(row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4), row.GetInt32(5),
        row.GetInt32(6), row.GetInt32(7), row.GetInt64(8), row.GetInt32(9), row.GetInt32(10), row.GetInt32(11), row.GetInt32(12), row.GetInt32(13), row.GetInt64(14));

    public DateTime Played => DateTime.UnixEpoch.AddSeconds(LastPlayed);

    /// <summary>What cups are worth together.</summary>
    public int Cups => CupPoints.Of(Gold, Silver, Bronze);

    /// <summary>
    /// Who makes room among those who ask for something: one of those whose accounts were made where most of them come from, and of these
    /// who has played least. It may be the one who comes.
    /// </summary>
    public static async Task<int> LeastKnown(Transaction read, List<int> asking, int comer)
    {
        int[] all = [.. asking, comer];
        var xp = (await read.People(all)).ToDictionary(person => person.Account, person => person.Xp);
        var origins = (await read.All($"select account, place from origins where account in ({string.Join(',', all)})",
            row => (Account: row.GetInt32(0), Place: row.GetString(1)))).ToDictionary(one => one.Account, one => one.Place);
        int Neighbours(int id) => origins.TryGetValue(id, out var place) ? origins.Count(other => other.Value == place) : 1;
        return all.MinBy(id => (-Neighbours(id), xp.GetValueOrDefault(id, -1), id == comer, Random.Shared.Next())); // -1: his account is gone
    }

    static long Seconds(DateTime moment) => (long)(moment - DateTime.UnixEpoch).TotalSeconds;
}
