using Ruckus.Engine;
using static Ruckus.Services.FormText;

namespace Ruckus.Services;

/// <summary>The boards of points and cups. Of equals the newer account stands first.</summary>
sealed class BoardRequests(Standings standings) : IRequests
{
    const int longest = 100;

    public void Add(Requests requests)
    {
        requests.Get<ReadBoard, Board>(Ranking);
        requests.Get<ReadNeighbours, Neighbours>(Around);
        requests.Ask(CityRequests.Form + "getPlayerLeaderboard", Cups);
        requests.Ask(CityRequests.Form + "getLeagueLeaderboard", async (read, _, _) => List((await Best(read, "")).Select(person => Entry(
            ("nickName", Plain(person.Name)), ("score", person.LeaguePoints), ("playerID", person.Account)))));
        requests.Ask(CityRequests.Form + "getLeagueInfo", async (_, account, _) => Flat(("league_start", "true"), ("score", account.LeaguePoints),
            ("current_rank", (await standings.ByPoints()).Better(account.LeaguePoints) + 1)));
    }

    static Task<List<Person>> Best(Transaction read, string country) => country is ""
        ? read.People($"order by league_points desc, account desc limit {longest}")
        : read.People($"where country = @country order by league_points desc, account desc limit {longest}", ("country", country));

    async Task<Board> Ranking(Transaction read, Account account, ReadBoard ask)
    {
        var type = ask.leaderboardType;
        Refusal.Unless(type != LeaderboardType.sunday_smash, Reason.BadField, "There is no such board.");
        var isOpen = type is LeaderboardType.global or LeaderboardType.regional;
        var country = type == LeaderboardType.regional ? account.Country : "";
        var rows = isOpen ? await Best(read, country) : Sorted(await read.People(await Circle(read, account, type)));
        return new() { players = rows.ConvertAll(Row), player = [Row(Person.Of(account))], position = await Place(rows, account, country) };
    }

    /// <summary>His row says it, counted from 0; below the last one it is counted.</summary>
    async Task<int> Place(List<Person> rows, Account account, string country) => rows.FindIndex(person => person.Account == account.Id) is >= 0 and var place
        ? place : Math.Max(rows.Count, (await standings.ByPoints(country)).Better(account.LeaguePoints));

    static async Task<IEnumerable<int>> Circle(Transaction read, Account account, LeaderboardType type) =>
        (type == LeaderboardType.friends ? account.Friends : account.Clan is not "" && await read.Clan(account.Clan) is { } clan
            ? clan.Members.Select(member => member.Id) : [])
        .Append(account.Id);

    static List<Person> Sorted(IEnumerable<Person> people) =>
        [.. people.OrderByDescending(person => person.LeaguePoints).ThenByDescending(person => person.Account)];

    static BoardRow Row(Person person) => new()
    {
        player_nickname = person.Name, userID = person.Account, player_ID = person.Account, league_points = person.LeaguePoints, avatar = person.Avatar,
    };

    /// <summary>The player's neighbours on the board, and he among them.</summary>
    async Task<Neighbours> Around(Transaction read, Account account, ReadNeighbours ask)
    {
        const int above = 15, below = 14;
        (string, object?)[] own = [("points", account.LeaguePoints), ("account", account.Id)];
        var better = await read.People($"where (league_points, account) > (@points, @account) order by league_points, account limit {above}", own);
        var worse = await read.People($"where (league_points, account) < (@points, @account) order by league_points desc, account desc limit {below}", own);
        better.Reverse();
        var place = better.Count < above ? better.Count : await Place(await Best(read, ""), account, "");
        return new() { players = [.. better.Append(Person.Of(account)).Concat(worse).Select(Row)], position = place + 1 };
    }

    /// <summary>A page of the board by cups.</summary>
    async Task<string> Cups(Transaction read, Account account, Fields fields)
    {
        var (from, length, all) = (Math.Max(0, fields.Int("start_from")), Math.Clamp(fields.Int("length"), 0, longest), await standings.Players);
        var page = await read.People(all.Skip(from).Take(length));
        return Flat(("more", all.Count > from + length ? "true" : "false"), ("leaderboard", Coded(List(page.Select(person => Entry(
            ("name", Plain(person.Name)), ("goldCup", person.Gold), ("silverCup", person.Silver), ("bronzeCup", person.Bronze),
            ("ID", person.Account), ("clanName", person.Clan is "" ? "null" : Plain(person.Clan))))))));
    }
}
