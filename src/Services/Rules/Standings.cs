namespace Ruckus.Services;

/// <summary>What boards show of everybody, as it was within the last minute.</summary>
sealed class Standings(Store store, GameClock clock)
{
    public sealed record ClanRow(string Name, int Gold, int Silver, int Bronze, int Members);

    const int points = 30, cups = 60, longest = 100, mostPlayers = 1000;

    readonly Remembered<Dictionary<string, Tally>> byPoints = new(clock, points, () => store.Read(async read =>
    {
        var rows = await read.All("select country, league_points, count(*) from people group by country, league_points",
            row => (Country: row.GetString(0), Points: row.GetInt32(1), Count: row.GetInt32(2)));
        var tallies = rows.GroupBy(row => row.Country).ToDictionary(country => country.Key, country =>
            new Tally(country.Select(row => (row.Points, row.Count))));
        tallies[everywhere] = new(rows.GroupBy(row => row.Points).Select(same => (same.Key, same.Sum(row => row.Count))));
        return tallies;
    }));

    const string everywhere = "";
    static readonly string worth = $"{CupPoints.Gold} * gold + {CupPoints.Silver} * silver + {CupPoints.Bronze} * bronze";

    readonly Remembered<List<ClanRow>> clans = new(clock, cups, () => store.Read(read => read.All($"""
        select clan, sum(gold), sum(silver), sum(bronze), count(*) from people where clan <> '' group by clan
        order by sum({worth}) desc, clan limit {longest}
        """, row => new ClanRow(row.GetString(0), row.GetInt32(1), row.GetInt32(2), row.GetInt32(3), row.GetInt32(4)))));

    readonly Remembered<List<int>> players = new(clock, cups, () => store.Read(read => read.All(
        $"select account from people order by {worth} desc, account desc limit {mostPlayers}", row => row.GetInt32(0))));

    /// <summary>The best by cups.</summary>
    public Task<List<ClanRow>> Clans => clans.Get();
    public Task<List<int>> Players => players.Get();

    /// <summary>Clans with this in their names, as they are now.</summary>
    public static async Task<List<ClanRow>> ClansCalled(Transaction read, string part)
    {
        const int most = 20;
        var found = await read.All($"select record from clans where name like @pattern escape '!' order by name limit {most}",
            row => Clan.Read(row.GetString(0)), ("pattern", Names.Pattern(Clan.Key(part))));
        var people = (await read.People(found.SelectMany(clan => clan.Members).Select(member => member.Id))).ToDictionary(person => person.Account);
        return [.. found.Select(clan =>
        {
            Person[] members = [.. clan.Members.Where(member => people.ContainsKey(member.Id)).Select(member => people[member.Id])];
            return new ClanRow(clan.Name, members.Sum(one => one.Gold), members.Sum(one => one.Silver), members.Sum(one => one.Bronze), members.Length);
        })];
    }

    /// <param name="country">Empty for the whole world.</param>
    public async Task<Tally> ByPoints(string country = everywhere) => (await byPoints.Get()).GetValueOrDefault(country) ?? new([]);

    /// <summary>Counts before anybody asks.</summary>
    public Task Begin() => byPoints.Get();
}
