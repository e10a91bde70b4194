using System.Security.Cryptography;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Matches between people, from their room's start to its report. A restart finds them again.</summary>
sealed class Matches(Store store, GameClock clock)
{
    /// <summary>Whoever hasn't reported by then never will.</summary>
    const int longest = 2 * 60 * 60;

    /// <summary>Stores the match as it stands and gives its room's token, always the same one.</summary>
    /// <param name="match">With "instance", "key", "mode" and "seats" of "player", "team", "watches" and "wasIn"; all else is kept as it is.</param>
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
        var records = await store.Read(read => read.All("select record from matches where is_open = 1 and opened > @oldest order by id", row => row.GetString(0), ("oldest", clock.Seconds - longest)));
        return [.. records.Select(record => Json.Parse(record))];
    }

    /// <summary>The token that the room's key makes: so nobody needs to keep it.</summary>
    static string TokenOf(string instance, string key) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes($"backend {instance}")));
}
