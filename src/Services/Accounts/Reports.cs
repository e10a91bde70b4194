using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Reports of matches: those of rooms, which are believed about their own match, and those of clients, which are hardly believed at all.</summary>
sealed class Reports(Store store, Balance balance, GameClock clock, Rewards rewards, BattleRequests battles) : IRequests
{
    const int longestMatch = 2 * 60 * 60, kept = 20;

    /// <summary>More than have ever stood in a match. A hundred thousand empty entries would fit into a report too, and take a second and 200 MB to read.</summary>
    const int mostEntries = 400;

    /// <summary>Of those who have names. Only the auto-battler has more, and there nobody is the best.</summary>
    const int mostHeroes = 20;

    /// <summary>
    /// No introductory match ends quicker than that, nor is an automatic battle lost quicker. All that somebody may do
    /// in a match takes as long as the last one.
    /// </summary>
    static readonly TimeSpan shortestMatch = TimeSpan.FromMinutes(3), shortestDefeat = TimeSpan.FromSeconds(10), fullMatch = TimeSpan.FromMinutes(10);

    public void Add(Requests requests) => requests.Post<ReportOwnMatch, Json>(TakeLocal);

    /// <summary>The match was local. What it was is known here; the client tells who won and what was done.</summary>
    Json TakeLocal(Account account, ReportOwnMatch report)
    {
        // Whoever was closed before he heard the answer reports again, perhaps days later. Older programs give no names.
        Refusal.Unless(!account.Reported.Contains(report.deal), Reason.NotNow, "This match is booked already.");
        Refusal.Unless(report.battleHistories.Count <= mostEntries && report.battleHistories.All(entry => entry.IsObject), Reason.BadField, "This was no match.");
        account.Reported = [.. account.Reported.TakeLast(kept - 1), report.deal];
        var entries = report.battleHistories;
        var deeds = Records.Read<ReportEntry>(entries.FirstOrDefault(IsHis) ?? new Json());
        // The auto-battler's units have no names; bots that play a match have.
        var pairing = entries.Any(entry => !IsHis(entry) && entry[nameof(ReportEntry.name)] is { IsNull: false, Text: not "" }) ? null : account.Pairing;
        var (kind, shortest, since) =
            pairing != null ? (MatchKind.AutoBattler, battles.Shortest(pairing.Enemy), pairing.Since)
            : account.ArenaGames < balance.Config.fake_casual_treshold ? (MatchKind.Introductory, shortestMatch, account.LastPlayed)
            : (MatchKind.Practice, default, account.LastPlayed);
        account.Pairing = null;
        var length = clock.Now - since;
        var played = new Played(kind, deeds, Seconds: Seconds(report.startTime, deeds.battleEndTime), Held: Math.Clamp(length / fullMatch, 0, 1));
        if (!played.HasLeft && length < (played.IsWon || pairing == null ? shortest : shortestDefeat))
        {
            // It counts as a match, else he would never get past the first ones, but it pays as practice.
            rewards.Remember(account, played);
            played = played with { Kind = MatchKind.Practice };
        }
        else if (played is { IsWon: true, HasLeft: false, Kind: MatchKind.AutoBattler })
            battles.Advance(account);
        var (best, second) = pairing is null ? MatchDeeds.FindBest([.. entries.Take(mostHeroes).Select(Records.Read<ReportEntry>)]) : default;
        var answer = rewards.Book(account, played with { IsBest = best == account.Id, IsSecond = second == account.Id }, handsOut: true);
        return new()
        {
            ["battle_statistic"] = new Json { ["battle_id"] = account.Games },
            ["player_rewards"] = Records.Write((MatchReward[])[answer, .. from bot in new[] { best, second } where bot < 0 select Rewards.OfBot(bot, bot == best, bot == second)]),
        };

        bool IsHis(Json entry) => entry[nameof(ReportEntry.playerID)].Int == account.Id;
    }

    /// <summary>Books the match for all its people in one step. A repeated report gets the first answer.</summary>
    public Task<string> Take(Match match, ReportMatch report)
    {
        var entries = Records.Read<List<ReportEntry>>(report.battleHistories).Where(entry => entry.team != "").DistinctBy(entry => entry.Player).ToList();
        return store.Change(async change =>
        {
            // A report that comes at the same moment waits here, and then finds the answer.
            var (isOpen, first) = await change.Hold("select is_open, answer from matches where id = @id",
                row => (row.GetInt32(0) == 1, row.IsDBNull(1) ? null : row.GetString(1)), ("id", match.Id));
            if (first != null)
                return first;
            Refusal.Unless(isOpen, Reason.OnlyRooms, "This match is closed.");
            Dictionary<int, Account> people = [];
            foreach (var player in match.Players.Order())
                if (entries.Exists(entry => entry.Player == player) && await change.Find(player) is { } account) // he may have deleted it meanwhile
                    people[player] = account;
            var answer = new Json
            {
                ["battle_statistic"] = new Json { ["battle_id"] = match.Id }, ["player_rewards"] = Records.Write(Book(match, entries, people, report.startTime))
            }.ToString();
            await change.Run("update matches set answer = @answer, is_open = 0 where id = @id", ("answer", answer), ("id", match.Id));
            return answer;
        });
    }

    List<MatchReward> Book(Match match, List<ReportEntry> entries, Dictionary<int, Account> people, string begun)
    {
        var kind = match.Mode switch
        {
            GameModeType.competitive => MatchKind.Competitive, GameModeType.casual => MatchKind.Casual, GameModeType.tournament => MatchKind.Bracket,
            _ => MatchKind.Unpaid,
        };
        var all = entries.Where(entry => entry.Player < 0 || people.ContainsKey(entry.Player))
            .Select(entry => new Played(kind, entry, Seconds: Seconds(begun, entry.battleEndTime))).ToList();
        var (best, second) = MatchDeeds.FindBest([.. all.Select(one => one.Deeds)]);
        // Taken before the first is booked, so that nobody plays against points that this match has brought.
        var points = people.Values.GroupBy(account => Entry(account.Id).Deeds.team)
            .ToDictionary(team => team.Key, team => team.Average(account => account.LeaguePoints));
        List<MatchReward> answers = [];
        foreach (var played in all)
        {
            var (id, isBest, isSecond) = (played.Deeds.Player, played.Deeds.Player == best, played.Deeds.Player == second);
            if (people.TryGetValue(id, out var account))
                answers.Add(rewards.Book(account, played with { IsBest = isBest, IsSecond = isSecond, Odds = Odds(played.Deeds.team) },
                    handsOut: false));
            else if (isBest || isSecond)
                answers.Add(Rewards.OfBot(id, isBest, isSecond));
        }
        return answers;

        Played Entry(int player) => all.First(one => one.Deeds.Player == player);

        // Equals bring all, much weaker ones half.
        double Odds(string team)
        {
            var others = points.Where(other => other.Key != team).Select(other => (double?)other.Value).FirstOrDefault() ?? points[team];
            return Math.Clamp(1 + (others - points[team]) / 400, 0.5, 1);
        }
    }

    static int Seconds(string from, string to) =>
        DateTime.TryParse(from, CultureInfo.InvariantCulture, out var begin) && DateTime.TryParse(to, CultureInfo.InvariantCulture, out var end)
        ? (int)Math.Clamp((end - begin).TotalSeconds, 0, longestMatch) : 0;
}
