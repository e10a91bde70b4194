using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The report of a match that this program has played alone: a room's report, with what only the player's account knows.</summary>
public static class PrepareSendStatisticFakeCasual
{
    /// <summary>Nobody is told to be the best by these.</summary>
    const int noMvp = -100, noSecondMvp = -101;

    public static ReportOwnMatch CreateFakeStatistic()
    {
        var report = storeMatchStatistics(1, MatchReport.setBattleHistory(), GameModeType.competitive);
        Log.Info($"<!>CreateFakeStatistic<!>\n{Records.Write(report)}");
        return report;
    }

    /// <summary>The last three belong to a battle of the grid, and are empty after all other matches.</summary>
    public static ReportOwnMatch storeMatchStatistics(int number_of_players, string battleHistory, GameModeType gameMode) => new()
    {
        battleStats = BattleStatisticsEntry.battleStatsToJSON(), systemInfos = BattleStatisticsEntry.systemInfosToJSON(),
        battleHistories = Json.Parse(battleHistory), numberOfPlayers = number_of_players, startTime = GameVars.stat_start_time,
        endTime = GameVars.stat_end_time, matchType = $"{gameMode}", sendStatistics = GameVars.send_statistics,
        totalGames = AccountUserLoginData.IfAny?.Record.totalGames ?? 0, points = Pairing?.my_points ?? 0, opponentId = Pairing?.player.userID ?? 0,
        opponentPoints = Pairing?.player.points ?? 0,
    };

    static AutoBattlerPlayers? Pairing =>
        GameManager4AutoBattler.Instance is null ? null : AccountUserLoginData.IfAny?.playersForMatch;

    /// <summary>The player's own part of the backend's answer, as text, and who was the best.</summary>
    /// <param name="player">His number there, if it isn't that of his account.</param>
    public static (string Own, int MvpID, int Mvp2ID) ParseRewards(string statisticsReply, int? player = null)
    {
        var reply = Json.Parse(statisticsReply);
        var rewards = reply["player_rewards"];
        Log.Info($"Battle ID: {reply["battle_statistic"]["battle_id"].Int}");
        var own = player ?? AccountUserLoginData.IfAny?.Record.userID ?? GameVars.playerID;
        return (rewards.FirstOrDefault(one => one["playerID"].Int == own)?.ToString() ?? "",
            rewards.FirstOrDefault(one => one[nameof(MatchReward.is_mvp)].Bool)?["playerID"].Int ?? noMvp,
            rewards.FirstOrDefault(one => one[nameof(MatchReward.is_mvp_second)].Bool)?["playerID"].Int ?? noSecondMvp);
    }
}
