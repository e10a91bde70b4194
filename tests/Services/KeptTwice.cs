using System.Reflection;
using System.Text.RegularExpressions;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>
/// What is kept in two places says the same in both: friends know of each other, who was asked knows by whom, a clan has the members who say so, and
/// boards show what stands in the account. Asked of a whole store, by <see cref="AtOnceTests"/> after each request and by all others at their end.
/// </summary>
static partial class KeptTwice
{
    /// <summary>Lists of players, with the one in which the other account has this player: "Asked" with "AskedBy", and so whatever is named like them.</summary>
    static readonly (PropertyInfo Mine, PropertyInfo Theirs)[] pairs =
    [
        .. from one in typeof(Account).GetProperties()
           let other = one.Name is nameof(Account.Friends) ? one : typeof(Account).GetProperty($"{one.Name}By")
           where one.PropertyType == typeof(List<int>) && other?.PropertyType == typeof(List<int>)
           from pair in new[] { (one, other), (other, one) }.Distinct()
           select pair,
    ];

    /// <summary>Columns of what others see, each with the member of the account that it repeats.</summary>
    static readonly (string Column, PropertyInfo Member)[] shown =
    [
        .. from column in (string[])["name", "avatar", "country", "clan", "league_points", "league", "xp", "gold", "silver", "bronze"]
           select (column, typeof(Account).GetProperties().First(member => member.Name.Equals(column.Replace("_", ""), StringComparison.OrdinalIgnoreCase))),
    ];

    internal static async Task<List<string>> Faults(Transaction read)
    {
        var accounts = (await read.All("select id, record from accounts where record <> '{}'", row => (Id: row.GetInt32(0), Record: row.GetString(1))))
            .ToDictionary(row => row.Id, row => (Account: Account.Read(row.Record), row.Record));
        var clans = (await read.All("select record from clans", row => row.GetString(0))).ConvertAll(record => (Clan: Clan.Read(record), Record: record));
        var board = (await read.All($"select account, {string.Join(", ", shown.Select(one => one.Column))} from people",
            row => (Id: row.GetInt32(0), Values: shown.Select((_, index) => $"{row.GetValue(index + 1)}").ToArray()))).ToDictionary(row => row.Id, row => row.Values);
        var homes = clans.SelectMany(one => one.Clan.Members, (one, member) => (one.Clan.Name, member.Id)).ToLookup(one => one.Id, one => one.Name);
        return
        [
            .. from one in accounts
               from pair in pairs
               from id in (List<int>)pair.Mine.GetValue(one.Value.Account)!
               where !accounts.TryGetValue(id, out var other) || !((List<int>)pair.Theirs.GetValue(other.Account)!).Contains(one.Key)
               select $"{one.Key} has {id} in {pair.Mine.Name}, and {(accounts.ContainsKey(id) ? $"{id} hasn't {one.Key} in {pair.Theirs.Name}" : $"the account of {id} is gone")}: change both accounts",
            .. from one in accounts
               let clan = one.Value.Account.Clan
               where string.Join(", ", homes[one.Key]) != clan
               select $"{one.Key} says that his clan is \"{clan}\", and is a member of \"{string.Join(", ", homes[one.Key])}\": change account and clan",
            .. from one in clans
               from member in one.Clan.Members
               where !accounts.ContainsKey(member.Id) || one.Clan.Asking.Contains(member.Id)
               select $"{one.Clan.Name} has {member.Id} among its members, {(accounts.ContainsKey(member.Id) ? "and he still asks to join" : "and his account is gone")}",
            .. from one in clans
               let owners = one.Clan.Members.Count(member => member.Role == ClanMemberStatus.owner)
               where owners != 1
               select $"{one.Clan.Name} has {owners} owners",
            .. from one in accounts
               where board.ContainsKey(one.Key)
               from value in shown.Zip(board[one.Key])
               where $"{value.First.Member.GetValue(one.Value.Account)}" != value.Second
               select $"Others see of {one.Key} the {value.First.Column} \"{value.Second}\", and his account says {value.First.Member.GetValue(one.Value.Account)}",
            .. from one in accounts
               from notice in one.Value.Account.Notices
               where notice.From == one.Key
               select $"{one.Key} reads \"{notice.Text}\" of himself: whoever has done it knows, and all others hear of it",
            .. from one in accounts.Select(one => (Who: $"{one.Key}", one.Value.Record)).Concat(clans.Select(one => (Who: one.Clan.Name, one.Record)))
               from number in BelowZero().Matches(one.Record)
               select $"{one.Who} has {number.Value}: more was taken away than was there",
        ];
    }

    [GeneratedRegex("""
        "\w+":-\d+
        """)]
    private static partial Regex BelowZero();
}
