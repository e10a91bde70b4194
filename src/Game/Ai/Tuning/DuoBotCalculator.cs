namespace Ruckus.Game;

/// <summary>Makes up for friends who play together.</summary>
public static class DuoBotCalculator
{
    /// <summary>Bots play stronger where their team has fewer players who queued as a duo.</summary>
    public static bool StrongerBotsEnabled(GameVars.GameTeam team, bool isBot) => isBot && MatchRoom.Here is { } room && team switch
    {
        GameVars.GameTeam.TeamA => room.PlayersCountDuoTeamA < room.PlayersCountDuoTeamB,
        GameVars.GameTeam.TeamB => room.PlayersCountDuoTeamB < room.PlayersCountDuoTeamA,
        _ => false,
    };
}
