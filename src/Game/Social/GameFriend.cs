namespace Ruckus.Game;

/// <summary>Somebody with whom the player could play, or does.</summary>
public sealed class GameFriend
{
    public string name = "", clanName = "", avatar_id = "", country = "";
    public int playerID, accountLevel, leagueLevel, leaguePoints;
    public DateTime lastPlayed;

    public GameFriend() { }

    /// <summary>As the lobby tells of him: he is there now. It knows no levels.</summary>
    public GameFriend(LobbyPlayerInfo player) =>
        (name, clanName, playerID, accountLevel, avatar_id, country, lastPlayed, leagueLevel, leaguePoints) =
        (player.heroName, player.clanName, player.playerID, 0, player.avatar_id, player.country,
            TimeUtils.GetCurrentCET(), player.leagueLevel, player.leaguePoints);
}
