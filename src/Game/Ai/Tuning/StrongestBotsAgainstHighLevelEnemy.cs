namespace Ruckus.Game;

/// <summary>A player with many trophies who is alone among bots meets tougher ones.</summary>
public static class StrongestBotsAgainstHighLevelEnemy
{
    const float lowTresholdTrophies = 300, topTresholdTrophies = 1500, maxFactor = 1.5f;

    /// <summary>Whether this unit is one of those bots.</summary>
    public static bool IsPlayerOnHighArena(List<PlayerInfo> players, bool isBot, GameVars.GameTeam team) =>
        isBot && players.FindAll(player => !player.isBot) is [var human] && human.currentTrophy > lowTresholdTrophies && human.gameTeam != team;

    public static float CaluclateHelathMutyiplayer(List<PlayerInfo> players) => Factor(players);
    public static float CaluclateAmorMutyiplayer(List<PlayerInfo> players) => Factor(players);

    static float Factor(List<PlayerInfo> players)
    {
        var above = players.Find(player => !player.isBot)!.currentTrophy - lowTresholdTrophies;
        return MathF.Min(maxFactor, 1 + above * (maxFactor - 1) / (topTresholdTrophies - lowTresholdTrophies));
    }
}
