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
