using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Makes bots stronger against players who have been winning.</summary>
public static class BalanceIndexCalculator
{
    /// <summary>A tenth of a point for each win more than the matches not won.</summary>
    public static float CalculateBalancePoints(IReadOnlyList<string> matchStatuses)
    {
        var wins = matchStatuses.Count(status => status == "win");
        return (wins - (matchStatuses.Count - wins)) / 10f;
    }

    public static float CalculateBalanceForTeam(List<PlayerInfo> players, GameVars.GameTeam team)
    {
        var opponents = players.Where(player => !player.isBot && player.gameTeam != team).ToArray();
        return opponents.Length == 0 ? 0 : opponents.Average(player => player.balancePoints);
    }

    public static float CorrectionMultiplier(float balancePoints, float correction) => balancePoints * correction + 1;
}
