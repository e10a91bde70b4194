using Ruckus.Engine;
using static Ruckus.Services.FormText;

namespace Ruckus.Services;

/// <summary>Clans: their pages, and what their members decide. The newer requests and the older forms go by the same rules.</summary>
sealed class ClanRequests(Clans clans, Standings standings, ServiceSettings settings) : IRequests
{
    const string form = CityRequests.Form, unknown = "bad_clan_name";

    /// <summary>For each player, in a minute.</summary>
    readonly Allowance searches = new(30, TimeSpan.FromMinutes(1), settings.Time);

    /// <summary>For each player, in ten seconds.</summary>
    readonly Allowance lines = new(10, TimeSpan.FromSeconds(10), settings.Time);

    public void Add(Requests requests)
    {
        requests.Get<ReadClan, List<ClanInfo>?>(Page);
        requests.Also("GET clan/status", $"GET {ReadClan.Name}");
        requests.Get(async (Transaction read, Account account, SeeClan ask) => new List<ClanInfo>
        {
            await Info(read, account, await read.Clan(ask.clanName) ?? throw new Refusal(Reason.UnknownThing, "There is no such clan."))
        });
        requests.Get(async (Transaction read, Account account, RankedClans ask) => (await Ranked(read, account, ask.clanName ?? "")).ConvertAll(clan => new RankedClan
        {
            name = clan.Name, goldCup = clan.Gold, silverCup = clan.Silver, bronzeCup = clan.Bronze, clanID = clan.Name, countMembers = clan.Members,
        }));
        requests.Post(async (Transaction change, Account account, FoundClan ask) => new List<FoundedClan> { await Create(change, account, ask.clanName) });
        requests.Post((Transaction change, Account account, DescribeClan ask) => clans.Describe(change, account, ask.newDescription));
        AddForms(requests);
    }

    /// <summary>The best clans, or those with this in their names.</summary>
    async Task<List<Standings.ClanRow>> Ranked(Transaction read, Account account, string part)
    {
        if (part is "")
            return await standings.Clans;
        Refusal.Unless(searches.Take($"{account.Id}"), Reason.TooOften, "Too many searches.");
        return await Standings.ClansCalled(read, part);
    }

    /// <summary>The page of the player's own clan, or that of the clan which is named alone. Nothing for who is in none.</summary>
    static async Task<List<ClanInfo>?> Page(Transaction read, Account account, ReadClan ask)
    {
        var name = ask.userID is null && ask.clanName is { Length: > 0 } wanted ? wanted : account.Clan;
        return name is not "" && await read.Clan(name) is { } clan ? [await Info(read, account, clan)] : null;
    }

    static async Task<ClanInfo> Info(Transaction read, Account account, Clan clan)
    {
        var members = await Members(read, clan);
        return new()
        {
            status = $"{clan.Of(account.Id)?.Role}", clanName = clan.Name, countNumbers = members.Count,
            leader = Leader(members), descriptions = clan.Description,
            goldCup = members.Sum(one => one.Person.Gold), silverCup = members.Sum(one => one.Person.Silver), bronzeCup = members.Sum(one => one.Person.Bronze),
            users = members.ConvertAll(one => new ClanInfo.Member
            {
                name = one.Person.Name, goldCup = one.Person.Gold, silverCup = one.Person.Silver, bronzeCup = one.Person.Bronze,
                playerID = one.Person.Account, status = $"{one.Role}", avatar = one.Person.Avatar,
            }),
        };
    }

    static async Task<List<(Person Person, ClanMemberStatus Role)>> Members(Transaction read, Clan clan)
    {
        var roles = clan.Members.ToDictionary(member => member.Id, member => member.Role);
        return [.. (await read.People(clan.ByRank.Select(member => member.Id))).Select(person => (person, roles[person.Account]))];
    }

    static string Leader(List<(Person Person, ClanMemberStatus Role)> members) => members.OrderBy(one => one.Role).FirstOrDefault().Person.Name ?? "";

    /// <summary>The player reads why it didn't work.</summary>
    async Task<FoundedClan> Create(Transaction change, Account account, string name)
    {
        try
        {
            return new() { success = true, clanName = (await clans.Create(change, account, name)).Name };
        }
        catch (Refusal refusal)
        {
            return new() { message = refusal.Text };
        }
    }

    // ---- the older forms

    void AddForms(Requests requests)
    {
        void Change(string name, Func<Transaction, Account, Fields, Task<string>> decide) => requests.Say(form + name, decide);
        void Ask(string name, Func<Transaction, Account, Fields, Task<string>> read) => requests.Ask(form + name, read);
        void Do(string name, Func<Transaction, Account, Fields, Task> work) => Change(name, async (change, account, fields) =>
        {
            await work(change, account, fields);
            return "";
        });
        Ask("checkClanStatus", (_, account, _) => Task.FromResult(account.Clan is "" ? ClanInfo.None : Plain(account.Clan)));
        Ask("getMyClanReview", async (change, account, _) =>
        {
            var clan = await Clans.Own(change, account);
            return Flat(("status", clan.Of(account.Id)!.Role), ("clan_group_ID", clan.Page is "" ? "null" : Plain(clan.Page)),
                ("users", await Users(change, clan)));
        });
        Ask("getClanReview", async (change, _, fields) =>
        {
            if (await change.Clan(fields["clanName"]) is not { } clan)
                return unknown;
            var members = await Members(change, clan);
            return Flat(("clanName", Plain(clan.Name)), ("countNumbers", members.Count), ("leader", Plain(Leader(members))),
                ("descriptions", Coded(Unsigned(clan.Description))), ("goldCup", members.Sum(one => one.Person.Gold)),
                ("silverCup", members.Sum(one => one.Person.Silver)), ("bronzeCup", members.Sum(one => one.Person.Bronze)),
                    ("users", await Users(change, clan)));
        });
        Change("createNewClan", async (change, account, fields) => Said(await Create(change, account, fields["clanName"])));
        requests.Say(async (Transaction change, Account account, JoinClan ask) =>
        {
            try
            {
                return Flat(("success", "true"), ("clanID", Plain((await Clans.Ask(change, account.Id, ask.clanName)).Name)));
            }
            catch (Refusal refusal)
            {
                return Flat(("success", "false"), ("message", Plain(refusal.Text)));
            }
        });
        requests.Say(async (Transaction change, Account account, LeaveClan ask) =>
        {
            await clans.Leave(change, account.Id, ask.memberPlayerID);
            return "";
        });
        requests.Say(async (Transaction change, Account account, SetClanRole ask) =>
        {
            await clans.SetRole(change, account, ask.memberPlayerID, ask.memberRole);
            return "";
        });
        Do("insertClanPageID", (change, account, fields) => Clans.SetPage(change, account, fields["clan_page_ID"]));
        Change("changeClanInfo", async (change, account, fields) =>
        {
            try
            {
                await clans.Describe(change, account, fields["newDescription"]);
                return "saved";
            }
            catch (Refusal)
            {
                return "bad_player_clan_name";
            }
        });
        Do("storeChatMessage", (change, account, fields) =>
        {
            Refusal.Unless(lines.Take($"{account.Id}"), Reason.TooOften, "Too many lines.");
            return clans.Say(change, account, Spoken(fields["message"]));
        });
        requests.Ask(async (Transaction change, Account account, ReadClanTalk _) => List((await clans.Lines(change, account)).Select(said => Entry(
            ("time_sent", said.Written.ToString("yyyy-MM-dd HH#mm")), ("message", $"^ffffff_{Written(said.Person.Name)} ^-_ {Written(said.Line)}"),
            ("playerID", said.Person.Account), ("avatar_id", said.Person.Avatar)))));
    }

    static string Said(FoundedClan created) => created.success
        ? Flat(("success", "true"), ("clanName", Plain(created.clanName)))
        : Flat(("success", "false"), ("message", Plain(created.message)));

    static async Task<string> Users(Transaction read, Clan clan) => Coded(List((await Members(read, clan)).Select(one => Entry(
        ("name", Plain(one.Person.Name)), ("goldCup", one.Person.Gold), ("silverCup", one.Person.Silver), ("bronzeCup", one.Person.Bronze),
        ("status", one.Role), ("playerID", one.Person.Account)))));

    /// <summary>A shown text can't hold the seven letters that stand for others.</summary>
    static string Unsigned(string text) => string.Concat(text.Where(letter => !"!@#$%^&\\".Contains(letter) && !char.IsControl(letter)));

    /// <summary>Lines of the chat have a code of their own.</summary>
    static string Written(string line) => ReadClanTalk.Line(string.Concat(line.Where(letter => !char.IsControl(letter))), isOnWay: true)
        .Replace('[', '^').Replace(']', '_').Replace(':', '%');

    /// <summary>The line without the name that its program has put before it, between two colour marks.</summary>
    static string Spoken(string line)
    {
        const string end = "^-_";
        return line[(line.IndexOf(end, StringComparison.Ordinal) is >= 0 and var at ? at + end.Length : 0)..].Replace('%', ':').Replace('^', '[').Replace('_', ']').Trim();
    }
}
