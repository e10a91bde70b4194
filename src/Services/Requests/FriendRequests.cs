using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Friends, who asks to be one, and what a player shows of himself.</summary>
sealed class FriendRequests(Store store, Balance balance, PlayerRecord record, Days days)
{
    const int mostFriends = 200, mostRequests = 50;
    const string friendRequest = "friend_request";

    /// <summary>For each player, in a minute.</summary>
    readonly Allowance searches = new(30, TimeSpan.FromMinutes(1));

    public void Add(Requests requests)
    {
        requests.Get("friends/list", List);
        requests.Get("players/search", Search);
        requests.Get("players/profile", async (change, account, fields) =>
            await Profile(change, fields["userID"] is "" ? account : await change.Account(fields.Int("userID"))));
        requests.Get("requests", Requests);
        requests.Get("notifications", (_, _) => Json.Array());
        requests.Post("friends/request", (change, account, fields) => Ask(change, account, fields.Int("toUserID")));
        requests.Post("friendRequest", (change, account, fields) => Ask(change, account, fields.Int("toUserID")));
        requests.Say("players/delete", Delete);
        requests.Post("friends/remove", (change, account, fields) => Remove(change, account, fields.Int("removeUserID")));
    }

    async Task<Json> List(Transaction change, Account account, Fields fields)
    {
        var list = Json.Array();
        foreach (var (id, isFriend) in account.Friends.Select(id => (id, true)).Concat(account.Asked.Select(id => (id, false))))
            if (await change.Find(id) is { } other)
                list.Add(new Json
                {
                    ["isFriend"] = isFriend,
                    ["playerID"] = id,
                    ["nickName"] = other.Name,
                    ["clan"] = other.Clan is "" ? "null" : other.Clan,
                    ["account_level"] = balance.AccountLevel(other.Xp)["level"],
                    ["avatar_id"] = other.Avatar,
                    ["country"] = other.Country,
                    ["last_played"] = GameClock.Text(other.LastPlayed),
                    ["league_level"] = other.League,
                    ["league_points"] = other.LeaguePoints,
                });
        return list;
    }

    async Task<Json> Search(Transaction change, Account account, Fields fields)
    {
        var part = fields["nickname"].Trim().ToLowerInvariant();
        Refusal.Unless(part.Length >= 3, Reason.BadField, "Three letters at least.");
        Refusal.Unless(searches.Take($"{account.Id}"), Reason.TooOften, "Too many searches.");
        var pattern = "%" + part.Replace("!", "!!").Replace("%", "!%").Replace("_", "!_") + "%";
        var found = Json.Array();
        foreach (var id in await change.All("select account from names where name like @pattern escape '!' order by name limit 50",
            row => row.GetInt32(0), ("pattern", pattern)))
            if (await change.Find(id) is { } other)
                found.Add(new Json { ["player_nickname"] = other.Name, ["id"] = id, ["avatar"] = other.Avatar });
        return found;
    }

    async Task<Json> Requests(Transaction change, Account account, Fields fields)
    {
        var open = Json.Array();
        foreach (var id in account.AskedBy)
            if (await change.Find(id) is { } other)
                open.Add(new Json
                {
                    ["name"] = friendRequest, ["description"] = other.Name, ["requestID"] = $"{id}", ["userID"] = id,
                    ["toUserID"] = account.Id, ["request_type"] = friendRequest,
                });
        return open;
    }

    /// <summary>Asked for the second time nothing changes. Who has been asked by him already is his friend now.</summary>
    static async Task<Json?> Ask(Transaction change, Account account, int id)
    {
        Refusal.Unless(id != account.Id, Reason.BadField, "Nobody is his own friend.");
        var other = await change.Account(id);
        if (account.AskedBy.Contains(id))
            Befriend(account, other);
        else if (!account.Friends.Contains(id) && !account.Asked.Contains(id))
        {
            Refusal.Unless(account.Asked.Count < mostRequests && other.AskedBy.Count < mostRequests, Reason.TooOften, "Too many requests are open.");
            account.Asked.Add(id);
            other.AskedBy.Add(account.Id);
        }
        return null;
    }

    static async Task<Json?> Remove(Transaction change, Account account, int id)
    {
        if (await change.Find(id) is { } other)
            Part(account, other);
        account.Friends.Remove(id);
        return null;
    }

    /// <summary>Nothing of him stays, with his friends neither. His device makes a new account when it comes again.</summary>
    static async Task<string> Delete(Transaction change, Account account, Fields fields)
    {
        foreach (var id in account.Friends.Concat(account.Asked).Concat(account.AskedBy).Distinct().ToArray())
            if (await change.Find(id) is { } other)
                Part(account, other);
        await change.Delete(account);
        return "Your account is deleted.";
    }

    /// <returns>Who had asked; 0 when there is no such request.</returns>
    public Task<int> Settle(int player, string request, bool accepts) => store.Change(async change =>
    {
        var account = await change.Account(player);
        if (!int.TryParse(request, out var id) || !account.AskedBy.Contains(id))
            return 0;
        if (await change.Find(id) is not { } other)
            account.AskedBy.Remove(id);
        else if (accepts)
            Befriend(account, other);
        else
            Part(account, other);
        return id;
    });

    static void Befriend(Account one, Account other)
    {
        Refusal.Unless(one.Friends.Count < mostFriends && other.Friends.Count < mostFriends, Reason.AtTheTop, "Nobody has more friends.");
        Part(one, other);
        one.Friends.Add(other.Id);
        other.Friends.Add(one.Id);
        one.Reach("friends", one.Friends.Count);
        other.Reach("friends", other.Friends.Count);
    }

    /// <summary>Neither friends nor asking.</summary>
    static void Part(Account one, Account other)
    {
        foreach (var (mine, id) in new[] { (one, other.Id), (other, one.Id) })
            foreach (var list in new[] { mine.Friends, mine.Asked, mine.AskedBy })
                list.Remove(id);
    }

    async Task<Json> Profile(Transaction change, Account account)
    {
        days.Begin(account);
        var (better, all) = await change.First("select coalesce(sum(case when league_points > @points then 1 else 0 end), 0), count(*) from accounts",
            row => (row.GetInt64(0), row.GetInt64(1)), ("points", account.LeaguePoints));
        var played = account.Heroes.Where(hero => hero.Value.Matches > 0).OrderByDescending(hero => hero.Value.Matches).ToList();
        var person = record.Person(account);
        var achievements = balance.Economy["achievements"]["list"];
        return new()
        {
            ["userID"] = account.Id,
            ["nickname"] = account.Name,
            ["account_level"] = person["account_level"],
            ["account_xp"] = account.Xp,
            ["ranking"] = (better + 1.0) / Math.Max(1, all),
            ["win_rate"] = played.Sum(hero => hero.Value.Wins) / Math.Max(1.0, played.Sum(hero => hero.Value.Matches)),
            ["hero_own"] = account.Heroes.Values.Count(hero => hero.IsOwned),
            ["avatar_id"] = account.Avatar,
            ["league_level"] = account.League,
            ["league_points"] = account.LeaguePoints,
            ["clan_name"] = person["clanName"],
            ["clan_player_count"] = 0,
            ["clan_spins_completed"] = 0,
            ["points"] = account.LeaguePoints,
            ["most_played"] = Json.Array([.. played.Take(3).Select(hero => new Json
            {
                ["hero_id"] = hero.Key, ["win_rate"] = (double)hero.Value.Wins / hero.Value.Matches, ["total_plays"] = hero.Value.Matches,
            })]),
            ["achievements"] = Json.Array([.. account.Claimed.Select(claimed => new Json
            {
                ["achievement_id"] = claimed.Key, ["star_count"] = claimed.Value, ["max_stars"] = achievements[claimed.Key].Count,
            })]),
            ["country_code"] = account.Country,
        };
    }
}
