using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

// The way to the lobby, and back to it.
partial class ClientLobbyCommunicator
{
    /// <summary>With less no connection would stand, whatever an operator has written.</summary>
    const float shortestTimeOut = 2;

    public void connectToLobby()
    {
        Log.Info(nameof(connectToLobby));
        if (GameVars.customServer && GameVars.gameState != GameVars.GameState.InGame)
        {
            Client.startConfig();
            return;
        }
        Choose();
        Log.Info($"[~] lobby ip {lobbyIP}:{lobbyPort}");
        if (Peer is not null)
        {
            Log.Info("[~] already connected to lobby");
            (reconnectingLobby ? OnLobbyReConnected : OnLobbyConnected)?.Invoke();
        }
        else if (connectingToLobby)
        {
            Log.Info("NO INTERNET CONNECTION");
            PrefManager.SetCurrentRegion("");
            TellNoConnection();
        }
        else
            Connect();
    }

    /// <summary>Asks anew unless the connection stands. From now on each one counts as coming back.</summary>
    public void reconnectLobby()
    {
        Log.Info(nameof(reconnectLobby));
        reconnectingLobby = true;
        if (Peer is not null || connectedWithDifferentDevice)
            return;
        connectingToLobby = false;
        connectToLobby();
    }

    static void TellNoConnection() =>
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("internet_no_connection_title"), Localization.Localize("internet_no_connection_des"));

    /// <summary>The port stays as it was if the host brings none along.</summary>
    public void splitLobbyIP(string host) => (lobbyIP, lobbyPort) = Link.Place(host, lobbyPort);

    /// <summary>Ends it at once, or when all that was sent has arrived and so many seconds have passed.</summary>
    public void Disconnect(float within)
    {
        link?.Close(within);
        connectedToLobby = connectingToLobby = false;
        link = null;
    }

    /// <summary>The player has logged in elsewhere. Going back there would throw him out again.</summary>
    public void DisconnectedWithOtherDevice()
    {
        connectedWithDifferentDevice = true;
        Disconnect(0.2f);
        Client.Bell.Take(new()
        {
            From = Visitor.Account, Title = Localization.Localize("other_device_title"), Text = Localization.Localize("other_device_text"),
            Answered = _ => Application.Quit(),
        });
    }

    void Choose()
    {
        var (host, port) = customLobby ? (lobbyIP, lobbyPort)
            : GameVars.playingLocally ? (lobbyIP_local, lobbyPort_local)
            : (lobbyIP_remote, lobbyPort_remote);
        lobbyPort = port;
        splitLobbyIP(host);
    }

    void Connect()
    {
        Log.Info("[~] connecting to lobby...");
        connectingToLobby = true;
        Log.Info($"IP: {lobbyIP}, port: {lobbyPort}");
        ProvenKey = customLobby || GameVars.playingLocally ? "" : lobbyKey_remote;
        var asked = Link.Join(PublicKey.From(ProvenKey), lobbyIP, lobbyPort);
        link = asked;
        asked.TimeOut = MathF.Max(shortestTimeOut, GameVars.lobby_timeout);
        listeners.ForEach(asked.Listen);
        // What an earlier one still tells is no news.
        asked.Connected += _ => { if (link == asked) Established(); };
        asked.Failed += why => { if (link == asked) Failed(why); };
        asked.Ended += why => { if (link == asked) Lost(why); };
    }

    void Established()
    {
        Log.Info("[~] connected to lobby");
        Stop(disconnectPopupRoutine);
        LobbyStrip.End();
        myLobbyPeerID = GameVars.ExtractPeerID(link!.Me!);
        Log.Info($"extracted lobbyIP: {myLobbyPeerID}");
        (connectingToLobby, connectedToLobby) = (false, true);
        Log.Info($"Hero Name: {GameVars.heroName}");
        if (Own < 1)
            Tell(lobby => lobby.receivePlayerInfo(myLobbyPeerID, GameVars.heroName, 0, "", "", "", 0, reconnectingLobby,
                "", 0, 0, PrefManager.GetAvailableForSuggestion()));
        else
            Account.SendLobbyPlayerInfo(reconnectingLobby);
        SetEvent(reconnectingLobby ? LOBBYRECONNECTED : LOBBYCONNECTED);
        if (reconnectingLobby)
            SmartlookEvent(LOBBYRECONNECTED);
        (reconnectingLobby ? OnLobbyReConnected : OnLobbyConnected)?.Invoke();
    }

    void Failed(string why)
    {
        SetEvent(LOBBYCONNECTFAILED);
        Log.Info($"[!] {why}");
        connectedToLobby = false;
        OnLobbyFailedToConnect?.Invoke();
    }

    void Lost(Ending why)
    {
        SetEvent(LOBBYDISCONNECTED);
        SmartlookEvent(LOBBYDISCONNECTED);
        Log.Info($"[~] disconnected from lobby: {why}");
        var stood = connectedToLobby;
        connectedToLobby = false;
        if (stood)
        {
            Stop(disconnectPopupRoutine);
            disconnectPopupRoutine = Run(DisconnectedLobbyIssue());
        }
    }

    IEnumerator<Wait> DisconnectedLobbyIssue()
    {
        Log.Info("disconnectedLobbyIssue");
        yield return Wait.RealSeconds(delayForDisconnectPopup); // a battle may stand still meanwhile
        Log.Info("display lobby disconnected popup");
        SetEvent(DISCONNECTEDPOPUP);
        SmartlookEvent(DISCONNECTEDPOPUP);
        if (GuiOrganize.instance != null || ClientNetworkManagerNew.loadingLevel)
            LobbyStrip.Open();
        OnLobbyDisconnected?.Invoke();
    }
}
