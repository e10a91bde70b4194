namespace Ruckus.Game;

// What the buttons ask for. A custom server takes the place of the lobby.
partial class ClientNetworkManagerNew
{
    public void buttonCreateGame(string name, string password)
    {
        manualRoom = true;
        sendCreateGameRequest(name, password, defaultRoomType);
    }

    public void buttonJoinGame()
    {
        if (GameVars.customServer)
            GoToCustomServer();
        else
        {
            manualRoom = true;
            sendListOfAvailableServersRequest(defaultRoomType);
        }
    }

    public void buttonSpectateGame()
    {
        if (GameVars.customServer)
        {
            GameVars.spectateMode = true;
            connectToCustomServer();
        }
        else
            sendListOfSpectatableGameRoomsRequest(defaultRoomType);
    }

    /// <summary>To the lobby, under the name that the player has at the social network.</summary>
    public void buttonPlayGame()
    {
        if (!GameVars.DEBUG && lobbyCommunicator.Peer is null)
            connectToLobby();
        if (FacebookConnect.myName != "")
            GameVars.heroName = FacebookConnect.myName;
    }

    /// <summary>The list that the player is looking at, anew.</summary>
    public void refreshListOfRooms()
    {
        if (GameVars.spectateMode)
            sendListOfSpectatableGameRoomsRequest(defaultRoomType);
        else
            sendListOfAvailableServersRequest(defaultRoomType);
    }

    /// <summary>Watches the first room of the last list.</summary>
    public void spectateGame()
    {
        if (availableServers is [var first, ..])
            sendSpectateGameRoomRequest(first.serverEndPoint, "");
    }

    /// <summary>Any room that still has a place.</summary>
    public void buttonMatchMe()
    {
        (manualRoom, GameVars.DEBUG) = (true, false);
        MatchMe();
    }

    public void matchMeForLeague()
    {
        manualRoom &= GameVars.customServer;
        MatchMe();
    }

    void MatchMe()
    {
        if (GameVars.customServer)
            GoToCustomServer();
        else
            sendMatchMeRequest(defaultRoomType, GameVars.roomKey);
    }

    void GoToCustomServer()
    {
        connectToCustomServer();
        inCreateRoomScreen = true;
    }
}
