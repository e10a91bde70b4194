using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>A match between people, as the lobby has started it.</summary>
/// <param name="Players">Accounts with a seat; who only watches isn't among them.</param>
sealed record Match(int Id, GameModeType Mode, int[] Players)
{
    public static Match Read(int id, Json record) =>
        new(id, (GameModeType)record["mode"].Int, [.. record["seats"].Where(seat => !seat["watches"].Bool)
        .Select(seat => seat["player"].Int).Where(player => player > 0).Distinct()]);
}

/// <summary>Matches between people, from their room's start to its report. A restart finds them again.</summary>
sealed class Matches(Store store, GameClock clock, Rewards rewards)
{
    /// <summary>A room that hasn't reported by then never will.</summary>
    const int longest = 2 * 60 * 60;

    /// <summary>Stores the match as it stands and gives its room's token, always the same one.</summary>
    public async Task<string> Keep(Json match)
    {
        var instance = match["instance"].Text;
        var token = TokenOf(instance, match["key"].Text);
        await store.Change(change => change.Run("""
            insert into matches (instance, token, opened, is_open, record) values (@instance, @token, @now, 1, @record)
            on conflict (instance) do update set record = excluded.record
            """, ("instance", instance), ("token", Logins.Hash(token)), ("now", clock.Seconds), ("record", match.ToString())));
        return token;
    }

    public async Task<Json[]> Open()
    {
        var records = await store.Read(read => read.All("select record from matches where is_open = 1 and opened > @oldest order by id",
            row => row.GetString(0), ("oldest", Oldest)));
        return [.. records.Select(record => Json.Parse(record))];
    }

    /// <summary>The match that a room's token speaks for. One that is closed may still ask for its first answer again.</summary>
    public Task<Match?> Find(string token) => store.Read(read => read.First(
        "select id, record from matches where token = @token and opened > @oldest and (is_open = 1 or answer is not null)",
        row => Match.Read(row.GetInt32(0), Json.Parse(row.GetString(1))), ("token", Logins.Hash(token)), ("oldest", Oldest)));

    /// <summary>The room is gone; without a report its token ends here.</summary>
    /// <param name="isLost">All people have left a running competitive match: it counts as lost for each of them.</param>
    public Task Close(string instance, bool isLost) => store.Change(async change =>
    {
        var match = await change.Hold("select id, record from matches where instance = @instance and is_open = 1",
            row => (Id: row.GetInt32(0), Record: row.GetString(1)), ("instance", instance));
        if (match.Record is null)
            return;
        await change.Run("update matches set is_open = 0 where id = @id", ("id", match.Id));
        if (!isLost)
            return;
        var record = Json.Parse(match.Record);
        var lost = Match.Read(match.Id, record);
        if (lost.Mode != GameModeType.competitive)
            return;
        foreach (var player in lost.Players.Order())
            if (record["seats"].FirstOrDefault(seat => seat["player"].Int == player && seat["wasIn"].Bool) is { } seat && await change.Find(player) is { } account)
                rewards.Lose(account, seat["staked"].Text);
    });

    /// <summary>After a day no room reports, and nobody asks for an answer again.</summary>
    public Task Tidy() => store.Change(change => change.Run("delete from matches where opened < @oldest", ("oldest", clock.Seconds - 12 * longest)));

    long Oldest => clock.Seconds - longest;

    /// <summary>The token that the room's key makes: so nobody needs to keep it.</summary>
    static string TokenOf(string instance, string key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes($"backend {instance}")));
}
