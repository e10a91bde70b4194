using Ruckus.Engine;
using static Ruckus.Services.FormText;

namespace Ruckus.Services;

/// <summary>What everybody may know of a player.</summary>
sealed class ProfileRequests(Balance balance, Standings standings) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get(async (Transaction read, Account account, ReadProfile ask) =>
            await Profile(read, ask.userID is { } asked ? await read.Account(asked) : account));
        requests.Ask(async (Transaction read, Account account, ReadReview ask) =>
            Review(ask.player_ID == 0 ? account : await read.Account(ask.player_ID)));
    }

    async Task<PlayerProfileData> Profile(Transaction read, Account account)
    {
        var all = await standings.ByPoints();
        var clan = account.Clan is "" ? null : await read.Clan(account.Clan);
        var played = account.Heroes.Where(hero => hero.Value.Matches > 0).OrderByDescending(hero => hero.Value.Matches).ToList();
        var achievements = balance.Economy["achievements"]["list"];
        return new()
        {
            userID = account.Id, nickname = account.Name, account_level = balance.AccountLevel(account.Xp)["level"].Int, account_xp = account.Xp,
            ranking = Math.Clamp(all.Better(account.LeaguePoints - 1), 1, Math.Max(1, all.All)) / (float)Math.Max(1, all.All), // with his equals: who has won nothing isn't among the best
            win_rate = played.Sum(hero => hero.Value.Wins) / Math.Max(1f, played.Sum(hero => hero.Value.Matches)),
            hero_own = account.Heroes.Values.Count(hero => hero.IsOwned), avatar_id = account.Avatar, league_level = account.League,
            league_points = account.LeaguePoints, clan_name = clan?.Name ?? ClanInfo.None, clan_player_count = clan?.Members.Count ?? 0,
            points = account.LeaguePoints, country_code = account.Country,
            most_played = [.. played.Take(3).Select(hero => new PlayerProfileData.HeroPlayed
            {
                hero_id = hero.Key, win_rate = (float)hero.Value.Wins / hero.Value.Matches, total_plays = hero.Value.Matches,
            })],
            achievements = [.. achievements.Keys.OrderByDescending(name => account.Claimed.GetValueOrDefault(name)).Select(name => new PlayerProfileData.PlayerAchievements
            {
                achievement_id = name, star_count = account.Claimed.GetValueOrDefault(name), max_stars = achievements[name].Count,
            })],
        };
    }

    /// <summary>The older form of it, with his last matches.</summary>
    string Review(Account account)
    {
        const int mostPopular = 100;
        var heroes = account.Heroes.Where(hero => hero.Value.IsOwned).Select(hero => Entry(("type", hero.Key), ("progress", hero.Value.Mastery))).ToList();
        var history = account.History.AsEnumerable().Reverse().Select(match => Entry(("status", match.Status), ("kills", match.Kills), ("deaths", match.Deaths),
            ("assist", match.Assists), ("minion_kills", match.Minions), ("medalCount", match.Status == "win" ? 1 : 0), ("medalType", "bronze"),
                ("battleTime", match.Seconds))).ToList();
        return Flat(("name", Plain(account.Name)), ("current_level", balance.AccountLevel(account.Xp)["level"].Int),
            ("clan", account.Clan is "" ? ClanInfo.None : Plain(account.Clan)), ("goldCup", account.Gold), ("silverCup", account.Silver),
                ("bronzeCup", account.Bronze),
            ("popularity", Math.Min(mostPopular, account.Friends.Count)), ("matchHistory", history.Count > 0 ? Coded(List(history)) : "no_match_history"),
            ("unlockedHeroes", heroes.Count > 0 ? Coded(List(heroes)) : "no_player_heroes"));
    }
}
