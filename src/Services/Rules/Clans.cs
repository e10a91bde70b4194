using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>What members of a clan and those who would like to be one may do. Rank and membership are the clan's, whatever a request says.</summary>
sealed class Clans(Store store, GameClock clock, ServiceSettings settings)
{
    const int mostLines = 200, longestLine = 200;

    /// <summary>Requests to join begin so; those of friends are bare ids.</summary>
    public const string JoinRequest = "clan";

    // ---- what everybody may

    public async Task<Clan> Create(Transaction change, Account account, string typed)
    {
        Refusal.TellUnless(account.Clan is "", Reason.NotNow, "You are in a clan already.");
        var clan = new Clan
        {
            Name = Names.Read(typed, Limits.ClanName, settings.IsDecent),
            Members = [new() { Id = account.Id, Role = ClanMemberStatus.owner, Since = clock.Now }],
        };
        Refusal.TellUnless(await change.Found(clan), Reason.NameTaken, "This name is taken.");
        account.Clan = clan.Name;
        change.Tell(account.Id, Hint.Clan);
        return clan;
    }

    /// <summary>Asked for the second time nothing changes.</summary>
    public static async Task<Clan> Ask(Transaction change, int player, string name)
    {
        var clan = await change.Clan(name) ?? throw Refusal.Told(Reason.UnknownThing, "There is no such clan.");
        var account = await change.Account(player);
        Refusal.TellUnless(account.Clan is "", Reason.NotNow, "You are in a clan already.");
        Refusal.TellUnless(clan.Members.Count < Clan.MostMembers, Reason.AtTheTop, "This clan is full.");
        await Tidy(change, clan);
        if (clan.Asking.Contains(player))
            return clan;
        if (clan.Asking.Count >= Clan.MostRequests)
        {
            var gone = await Person.LeastKnown(change, clan.Asking, player);
            Refusal.TellUnless(gone != player, Reason.TooOften, "Too many would like to join this clan.");
            clan.Asking.Remove(gone);
        }
        clan.Asking.Add(player);
        foreach (var leader in clan.Members.Where(member => member.Role.Admits()))
            change.Tell(leader.Id, Hint.Request);
        return clan;
    }

    /// <summary>Players who have found a clan meanwhile, or are gone, don't ask any more.</summary>
    static async Task Tidy(Transaction change, Clan clan)
    {
        var open = await Asking(change, clan);
        clan.Asking.RemoveAll(id => !open.Exists(person => person.Account == id));
    }

    public static async Task<List<Person>> Asking(Transaction read, Clan clan) => (await read.People(clan.Asking)).FindAll(person => person.Clan is "");

    /// <summary>The leader of a clan has its requests to answer too.</summary>
    public async Task CountRequests(OwnRecord<Json> record)
    {
        if (record.clanName is not ClanInfo.None and var name)
            record.requestCount += await store.Read(async read =>
                await read.Clan(name) is { Asking.Count: > 0 } clan && clan.IsOpenedBy(record.userID) ? (await Asking(read, clan)).Count : 0);
    }

    // ---- what members may

    /// <summary>The clan of whoever asks.</summary>
    public static async Task<Clan> Own(Transaction change, Account account) =>
        (account.Clan is "" ? null : await change.Clan(account.Clan)) ?? throw new Refusal(Reason.NotYours, "You are in no clan.");

    /// <param name="may">One of <see cref="ClanRights"/>.</param>
    static async Task<Clan> Led(Transaction change, Account account, Func<ClanMemberStatus, bool> may)
    {
        var clan = await Own(change, account);
        Refusal.Unless(clan.Of(account.Id) is { } member && may(member.Role), Reason.NotYours, "Only higher ranks of the clan may do this.");
        return clan;
    }

    /// <returns>Who had asked; 0 when he no longer does, or has found a clan meanwhile.</returns>
    public async Task<int> Settle(Transaction change, int player, int id, bool accepts)
    {
        var clan = await Led(change, await change.Account(player), ClanRights.Admits);
        if (!clan.Asking.Remove(id))
            return 0;
        if (!accepts)
            return id;
        if (await change.Find(id) is not { Clan: "" } account)
            return 0;
        Refusal.Unless(clan.Members.Count < Clan.MostMembers, Reason.AtTheTop, "The clan is full.");
        clan.Members.Add(new() { Id = id, Since = clock.Now });
        account.Clan = clan.Name;
        change.Notify(account, clock.Now, clan.Name, "You are in the clan now.");
        TellAll(change, clan);
        return id;
    }

    /// <summary>By himself, or taken out by the owner or an admin, who can't touch his equals. The next in rank and time follows an owner.</summary>
    public async Task Leave(Transaction change, int player, int id)
    {
        var clan = await Own(change, await change.Account(player));
        var (actor, member) = (clan.Of(player), clan.Of(id));
        Refusal.Unless(actor != null && member != null, Reason.NotYours, "This player isn't in your clan.");
        Refusal.Unless(id == player || actor!.Role.Leads(member!.Role), Reason.NotYours, "You may not take this player out of the clan.");
        clan.Members.Remove(member!);
        if (member!.Role == ClanMemberStatus.owner && clan.ByRank.FirstOrDefault() is { } next)
            next.Role = ClanMemberStatus.owner;
        if (await change.Find(id) is { } account)
        {
            account.Clan = "";
            if (id == player)
                change.Tell(id, Hint.Clan); // the lobby shall no longer read him its lines
            else
            {
                change.Tell(id, Hint.Removed);
                change.Notify(account, clock.Now, clan.Name, "You are no longer in the clan.");
            }
        }
        TellAll(change, clan);
    }

    /// <summary>The owner gives all roles, his own too, in exchange for that of the other one; an admin those below his own.</summary>
    public async Task SetRole(Transaction change, Account account, int id, ClanMemberStatus role)
    {
        var clan = await Own(change, account);
        var (actor, member) = (clan.Of(account.Id), clan.Of(id));
        Refusal.Unless(actor != null && member != null && member != actor, Reason.NotYours, "This player isn't in your clan.");
        Refusal.Unless(actor!.Role == ClanMemberStatus.owner || role > actor.Role && actor.Role.Leads(member!.Role), Reason.NotYours, "You may not give this role.");
        if (member!.Role == role)
            return;
        if (role == ClanMemberStatus.owner)
            actor.Role = member.Role;
        member.Role = role;
        if (await change.Find(id) is { } other)
            change.Notify(other, clock.Now, clan.Name, role switch
            {
                ClanMemberStatus.owner => "The clan is yours now.", ClanMemberStatus.admin => "You are an admin of the clan now.",
                ClanMemberStatus.vip => "You are a VIP of the clan now.", _ => "You are a member of the clan now.",
            });
        TellAll(change, clan);
    }

    public async Task Describe(Transaction change, Account account, string text)
    {
        Refusal.Unless(text.Length <= Limits.ClanDescription, Reason.TooLarge, $"{Limits.ClanDescription} letters at most.");
        var clan = await Led(change, account, ClanRights.Describes);
        clan.Description = settings.Masked(text, Limits.ClanDescription);
        TellAll(change, clan);
    }

    public static async Task SetPage(Transaction change, Account account, string page) => (await Led(change, account, ClanRights.Describes)).Page = page;

    /// <summary>Forgets a player whose account is going to be deleted.</summary>
    public async Task Forget(Transaction change, Account account)
    {
        if (account.Clan is not "" && await change.Clan(account.Clan) is { } clan && clan.Of(account.Id) != null)
            await Leave(change, account.Id, account.Id);
    }

    /// <summary>So many members can see their clan's page.</summary>
    public static void TellAll(Transaction change, Clan clan)
    {
        foreach (var member in clan.Members)
            change.Tell(member.Id, Hint.Clan);
    }

    // ---- what they say

    /// <summary>Only so many lines are kept. For a further one the oldest goes of whoever has written most: nobody drives out what others have said.</summary>
    public async Task Say(Transaction change, Account account, string line)
    {
        var clan = Clan.Key((await Own(change, account)).Name);
        await change.Run("insert into clan_lines (clan, account, written, content) values (@clan, @account, @now, @content)", ("clan", clan),
            ("account", account.Id), ("now", clock.Seconds), ("content", settings.Masked(line, longestLine)));
        await change.Run($"""
            delete from clan_lines where (select count(*) from clan_lines where clan = @clan) > {mostLines} and id =
                (select min(id) from clan_lines where clan = @clan group by account order by count(*) desc, min(id) limit 1)
            """, ("clan", clan));
    }

    /// <summary>Of members who are still there, the oldest first.</summary>
    public async Task<List<(Person Person, DateTime Written, string Line)>> Lines(Transaction read, Account account)
    {
        var rows = await read.All("select account, written, content from clan_lines where clan = @clan order by id",
            row => (Account: row.GetInt32(0), Written: row.GetInt64(1), Line: row.GetString(2)), ("clan", Clan.Key((await Own(read, account)).Name)));
        var people = (await read.People(rows.Select(row => row.Account))).ToDictionary(person => person.Account);
        return [.. rows.Where(row => people.ContainsKey(row.Account)).Select(row => (people[row.Account], clock.At(row.Written), row.Line))];
    }

    // ---- the lobby

    public Task Ask(int player, string clan) => store.Change(change => Ask(change, player, clan));
    public Task Leave(int player, int member) => store.Change(change => Leave(change, player, member));
    public Task Say(int player, string line) => store.Change(async change => await Say(change, await change.Account(player), line));
}
