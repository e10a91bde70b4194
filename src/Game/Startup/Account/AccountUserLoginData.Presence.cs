namespace Ruckus.Game;

// What the lobby knows of the player.
partial class AccountUserLoginData
{
    /// <summary>Other players may be offered this one as a partner: he is in the town, and hasn't said no. Who plays already is known to the lobby.</summary>
    public static bool availableForSuggestion => GuiOrganize.instance is not null && PrefManager.GetAvailableForSuggestion();

    public void SendLobbyPlayerInfo(bool reconnectingLobby)
    {
        if (ClientNetworkManagerNew.Instance is not { } client)
            return;
        client.lobbyCommunicator.Tell(lobby =>
        {
            lobby.SignIn(GameVars.PHP_TOKEN);
            lobby.isMyPlayerOnline(GameVars.playerID);
            lobby.receivePlayerInfo(client.lobbyCommunicator.myLobbyPeerID, Record.nickName, Record.userID,
                Record.country, _clanID, avatar_id, finishedGames,
                reconnectingLobby, Record.last_played, Record.league_level, Record.league_points, availableForSuggestion);
            if (!reconnectingLobby && client.PlayerStatus != LobbyPlayerInfo.Status.undefined)
            {
                // It has heard nothing of who hadn't signed in.
                lobby.receivePlayerStatus(client.lobbyCommunicator.myLobbyPeerID, client.PlayerStatus);
                lobby.GetOnlinePlayersStatus(GameVars.playerID);
            }
            lobby.HeardLines(client.LinesHeard);
        });
    }

    /// <summary>Until the player has chosen a face himself, others see that of his hero.</summary>
    internal void ShowFaceOf(GameVars.TypeOfHero hero)
    {
        var face = $"avatar_{(int)hero + 1}";
        if (is_registered || avatar_id == face)
            return;
        avatar_id = Record.avatar_id = face;
        if (!offlineMode)
            PHPCommunicator.Send(new SetFace { avatarID = face }, isQuiet: true);
    }
}
