using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the player gets for his last match. The room's lobby says it; a match of this program alone is reported by itself.</summary>
public static class MatchRewards
{
    /// <summary>Seconds that the lobby has to say what time it is.</summary>
    const float toTellTime = 1;

    static bool isTold;

    /// <summary>Nothing until the answer is there, and nothing when the match ended with an error.</summary>
    public static GameOverInfo? Last { get; private set; }

    /// <summary>The match is over, and nobody has said yet what it brings.</summary>
    public static bool IsAwaited { get; private set; }

    public static void Forget() => (Last, IsAwaited, isTold) = (null, false, false);

    /// <summary>A room tells it; that may have happened already.</summary>
    public static void Await() => IsAwaited = !isTold;

    public static void Take(GameOverInfo? rewards) => (Last, IsAwaited, isTold) = (rewards, false, true);

    /// <summary>Tells the backend of the match that is just over, while its heroes are still there.</summary>
    /// <param name="leaves">The player is on his way, and nobody asks the lobby for the time first.</param>
    public static void Report(bool leaves = false)
    {
        Forget();
        if (AccountUserLoginData.IfAny is not { offlineMode: false, playerID: > 0 } account) // nobody would be given anything
        {
            var (mine, first, next) = PrepareSendStatisticFakeCasual.ParseRewards(Judge(), GameVars.playerID);
            Take(new(mine, first, next));
            return;
        }
        IsAwaited = true;
        var report = PrepareSendStatisticFakeCasual.CreateFakeStatistic();
        WithAccount(report.battleHistories, account.Record.userID);
        var isSent = false;
        if (leaves)
        {
            Send(GameManager.LocalTime);
            return;
        }
        report.endTime = GameManager.LocalTime;
        KeptReports.Instance.Stake(report); // for whoever closes the program before the lobby has told the time
        GameManager.TellTime(Send);
        account.After(toTellTime, () => Send(GameManager.LocalTime)); // the lobby may be gone without anybody having noticed

        void Send(string time)
        {
            if (isSent)
                return;
            isSent = true;
            report.endTime = GameVars.stat_end_time = time;
            KeptReports.Instance.Add(report, answer =>
            {
                if (!IsAwaited)
                    return; // it would be taken for the result of the next match
                var (own, best, second) = PrepareSendStatisticFakeCasual.ParseRewards(answer);
                Take(new(own, best, second));
            });
        }
    }

    /// <summary>The services' answer for a match of which none of them hears: it brings nothing, but everybody learns what he has done.</summary>
    public static string Judge() => new Json { ["player_rewards"] = Records.Write(MatchDeeds.Judge(Entries)) }.ToString();

    static List<ReportEntry> Entries => Records.Read<List<ReportEntry>>(MatchReport.setBattleHistory());

    /// <summary>How many deeds each player would read of.</summary>
    public static IEnumerable<int> Deeds() => MatchDeeds.Judge(Entries).Select(entry => entry.reward_list.Count);

    /// <summary>Alone with bots everybody is player 1.</summary>
    static void WithAccount(Json entries, int account)
    {
        foreach (var entry in entries)
            if (entry["playerID"].Int == GameVars.playerID)
                entry["playerID"] = account.ToString(CultureInfo.InvariantCulture);
    }
}
