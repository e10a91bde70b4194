using Ruckus.Engine;
using static Ruckus.Services.FormText;

namespace Ruckus.Services;

/// <summary>Friends, who asks for something, and what there is to tell.</summary>
sealed class FriendRequests(Store store, Balance balance, GameClock clock, Clans clans, ServiceSettings settings) : IRequests
{
    const int mostFriends = 200, mostRequests = 50;

    /// <summary>For each player, in a minute.</summary>
    readonly Allowance searches = new(30, TimeSpan.FromMinutes(1), settings.Time);

    public void Add(Requests requests)
    {
        requests.Get<ReadFriends, List<Friend>>(Friends);
        requests.Get<SearchPlayers, List<FoundPlayer>>(Search);
        requests.Get<OpenRequests, List<InfoRequest>>(Requests);
        requests.Get(async (Transaction read, Account account, ReadNotices _) => (await Notices(read, account)).ConvertAll(one => new ToldNotice
        {
            title = one.Title, descriptions = one.Notice.Text, playerID = About(one.Notice), marked = one.Notice.At <= account.NoticesRead ? 1 : 0,
        }));
        requests.Post((Transaction change, Account account, AskForFriendship ask) => Ask(change, account, ask.toUserID));
        requests.Also("POST friendRequest", $"POST {AskForFriendship.Name}");
        requests.Post<DeleteAccount, string>(Delete);
        requests.Post((Transaction change, Account account, EndFriendship ask) => Remove(change, account, ask.removeUserID));
        AddForms(requests);
    }

    async Task<List<Friend>> Friends(Transaction read, Account account, ReadFriends ask) =>
        [.. (await read.People(account.Friends.Concat(account.Asked))).OrderByDescending(other => other.Played).Select(other => new Friend
        {
            isFriend = account.Friends.Contains(other.Account), playerID = other.Account, nickName = other.Name, clan = other.Clan is "" ? "null" : other.Clan,
            account_level = balance.AccountLevel(other.Xp)["level"].Int, avatar_id = other.Avatar, country = other.Country,
            last_played = GameClock.Text(other.Played), league_level = other.League, league_points = other.LeaguePoints,
        })];

    async Task<List<FoundPlayer>> Search(Transaction read, Account account, SearchPlayers ask)
    {
        var part = Names.Key(ask.nickname);
        Refusal.Unless(part.Length >= Limits.ShortestSearch, Reason.BadField, $"{Limits.ShortestSearch} letters at least.");
        Refusal.Unless(searches.Take($"{account.Id}"), Reason.TooOften, "Too many searches.");
        return (await read.People("where account in (select account from names where name like @pattern escape '!' and name not like '@%' order by name limit 50) order by name",
            ("pattern", Names.Pattern(part)))).ConvertAll(other => new FoundPlayer { player_nickname = other.Name, id = other.Account, avatar = other.Avatar });
    }

    /// <summary>Asked for the second time nothing changes. Two who have asked each other are friends now.</summary>
    async Task Ask(Transaction change, Account account, int id)
    {
        Refusal.Unless(id != account.Id, Reason.BadField, "Nobody is his own friend.");
        var other = await change.Account(id);
        if (account.AskedBy.Contains(id))
            Befriend(change, account, other);
        else if (!account.Friends.Contains(id) && !account.Asked.Contains(id))
        {
            Refusal.Unless(account.Asked.Count < mostRequests, Reason.TooOften, "Too many requests are open.");
            if (other.AskedBy.Count >= mostRequests)
            {
                var gone = await Person.LeastKnown(change, other.AskedBy, account.Id);
                Refusal.Unless(gone != account.Id, Reason.TooOften, "Too many requests are open.");
                other.AskedBy.Remove(gone);
                (await change.Find(gone))?.Asked.Remove(id);
            }
            account.Asked.Add(id);
            other.AskedBy.Add(account.Id);
            change.Tell(id, Hint.Request, account.Id);
        }
    }

    static async Task Remove(Transaction change, Account account, int id)
    {
        if (await change.Find(id) is { } other)
            Part(change, account, other);
        account.Friends.Remove(id);
    }

    /// <summary>Nothing of him stays, with his friends and his clan neither. His device makes a new account when it comes again.</summary>
    async Task<string> Delete(Transaction change, Account account, DeleteAccount ask)
    {
        await clans.Forget(change, account);
        foreach (var id in account.Friends.Concat(account.Asked).Concat(account.AskedBy).Distinct().Order().ToArray())
            if (await change.Find(id) is { } other)
            {
                Part(change, account, other);
                other.Notices.RemoveAll(notice => notice.From == account.Id);
            }
        await change.Delete(account);
        change.Tell(account.Id, Hint.Deleted);
        return "Your account is deleted.";
    }

    /// <summary>Answers who would like to be his friend, or to join his clan.</summary>
    /// <returns>Who had asked; 0 when there is no such request.</returns>
    public Task<int> Settle(int player, string request, bool accepts) => store.Change(change => Settle(change, player, request, accepts));

    async Task<int> Settle(Transaction change, int player, string request, bool accepts)
    {
        if (request.StartsWith(Clans.JoinRequest))
            return int.TryParse(request[Clans.JoinRequest.Length..], out var newcomer) ? await clans.Settle(change, player, newcomer, accepts) : 0;
        var account = await change.Account(player);
        if (!int.TryParse(request, out var id) || !account.AskedBy.Contains(id))
            return 0;
        if (await change.Find(id) is not { } other)
            account.AskedBy.Remove(id);
        else if (accepts)
            Befriend(change, account, other);
        else
            Part(change, account, other);
        return id;
    }

    /// <param name="one">Says yes to the other one.</param>
    void Befriend(Transaction change, Account one, Account other)
    {
        Refusal.Unless(one.Friends.Count < mostFriends && other.Friends.Count < mostFriends, Reason.AtTheTop, "Nobody has more friends.");
        Part(change, one, other);
        one.Friends.Add(other.Id);
        other.Friends.Add(one.Id);
        one.Reach("friends", one.Friends.Count);
        other.Reach("friends", other.Friends.Count);
        change.Notify(other, clock.Now, "", "You are friends now.", one.Id);
    }

    /// <summary>Neither friends nor asking.</summary>
    static void Part(Transaction change, Account one, Account other)
    {
        foreach (var (mine, id) in new[] { (one, other.Id), (other, one.Id) })
        {
            if (new[] { mine.Friends, mine.Asked, mine.AskedBy }.Count(list => list.Remove(id)) > 0)
                change.Tell(mine.Id, Hint.Friends, id);
        }
    }

    // ---- what he is asked and told

    /// <summary>Players who would like to be his friends, or to join the clan that he leads.</summary>
    async Task<List<(Person Person, bool IsForClan)>> Open(Transaction read, Account account)
    {
        List<(Person, bool)> open = [.. (await read.People(account.AskedBy)).Select(person => (person, false))];
        if (account.Clan is not "" && await read.Clan(account.Clan) is { } clan && clan.IsOpenedBy(account.Id))
            open.AddRange((await Clans.Asking(read, clan)).Select(person => (person, true)));
        return open;
    }

    async Task<List<InfoRequest>> Requests(Transaction read, Account account, OpenRequests ask) => (await Open(read, account)).ConvertAll(request => new InfoRequest
    {
        name = Kind(request.IsForClan), description = request.Person.Name, requestID = Id(request), userID = request.Person.Account, toUserID = account.Id,
        request_type = Kind(request.IsForClan),
    });

    static string Kind(bool isForClan) => isForClan ? InfoRequest.Clan : InfoRequest.Friendship;

    static string Id((Person Person, bool IsForClan) request) => (request.IsForClan ? Clans.JoinRequest : "") + request.Person.Account;

    /// <summary>The newest first. Who isn't there any more has said nothing.</summary>
    static async Task<List<(Notice Notice, string Title)>> Notices(Transaction read, Account account)
    {
        var people = (await read.People(account.Notices.Select(notice => notice.From))).ToDictionary(person => person.Account);
        return [.. account.Notices.AsEnumerable().Reverse().Where(notice => notice.From == 0 || people.ContainsKey(notice.From))
            .Select(notice => (notice, notice.From == 0 ? notice.Title : people[notice.From].Name))];
    }

    static string About(Notice notice) => notice.From > 0 ? $"{notice.From}" : "-1";

    // ---- the older forms

    void AddForms(Requests requests)
    {
        const string form = CityRequests.Form, nothing = "no_requests";
        requests.Ask(form + "friendList", async (change, account, _) => List((await change.People(account.Friends.Concat(account.Asked))).Select(other => Entry(
            ("isFriend", account.Friends.Contains(other.Account) ? "true" : "false"), ("nickName", Plain(other.Name)),
            ("clan", other.Clan is "" ? "null" : Plain(other.Clan)), ("playerID", other.Account)))));
        requests.Say(form + "removeFriend", async (change, account, fields) =>
        {
            await Remove(change, account, fields.Int("removePlayerID"));
            return Flat(("success", "true"));
        });
        requests.Say(form + "friendRequest", async (change, account, fields) =>
        {
            await Ask(change, account, fields.Int("toPlayerID"));
            return "";
        });
        requests.Ask(form + "getMyRequests", async (change, account, _) => await Open(change, account) is { Count: > 0 } open
            ? List(open.Select(request => Entry(("name", Kind(request.IsForClan)), ("description", Plain(request.Person.Name)),
                ("ID", Id(request)), ("member_ID", request.Person.Account), ("request_type", Kind(request.IsForClan)))))
            : nothing);
        requests.Say(form + "resolveRequest", async (change, account, fields) =>
        {
            await Settle(change, account.Id, fields["requestID"], fields.Bool("answer"));
            return "settled";
        });
        requests.Say(async (Transaction change, Account account, ReadOwnNotices _) =>
        {
            var notices = await Notices(change, account);
            var answer = List(notices.Select(one => Entry(("title", Plain(one.Title)), ("descriptions", Plain(one.Notice.Text)),
                ("playerID", About(one.Notice)), ("marked", one.Notice.At <= account.NoticesRead ? "true" : "false"), ("place", $"{one.Notice.Place}"),
                ("prize", $"{one.Notice.Prize}"))));
            account.NoticesRead = clock.Now;
            return notices.Count > 0 ? answer : nothing;
        });
    }
}
