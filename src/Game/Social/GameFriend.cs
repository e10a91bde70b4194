namespace Ruckus.Game;

/// <summary>A friend as the backend lists him.</summary>
public sealed class GameFriend
{
    public int playerID, leagueLevel;
}
