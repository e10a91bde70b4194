namespace Ruckus.Game;

/// <summary>Two players, one of each team, who are to change places.</summary>
public sealed class CreateGameSwapPlayers
{
    public Action<int, int>? swapPlayers;

    public PlayerInfo? playerTeamA { get; private set; }
    public PlayerInfo? playerTeamB { get; private set; }

    public bool Has(PlayerInfo player) => player == playerTeamA || player == playerTeamB;

    /// <summary>A second press lets the chosen player go.</summary>
    public void selectPlayerForSwap(PlayerInfo player)
    {
        if (player.gameTeam == GameVars.GameTeam.TeamA)
            playerTeamA = playerTeamA == player ? null : player;
        else if (player.gameTeam == GameVars.GameTeam.TeamB)
            playerTeamB = playerTeamB == player ? null : player;
        var players = GameVars.playersList;
        if (playerTeamA is { } one && playerTeamB is { } other && players.Contains(one) && players.Contains(other))
            swapPlayers?.Invoke(players.IndexOf(one), players.IndexOf(other));
    }
}
