using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Goes straight to a room, by its address, without town and lobby. What happens there is the same as always.</summary>
public sealed class testNetworkClient : Component
{
    const string name = "test player";

    public string ipAddress = "localhost";
    public int port = GameRoom.Port;

    /// <summary>The screen to connect from: hidden while one plays.</summary>
    public Element? canvas;

    /// <summary>Bots that the first who comes brings along.</summary>
    public bool wBots = true;

    public event Action? OnDisconnectedFromServer;

    public static testNetworkClient? instance => World.Only<testNetworkClient>();

    protected override void Created() => ClientRoomCommunicator.DisconnectedFromServer += Disconnected;
    protected override void Destroyed() => ClientRoomCommunicator.DisconnectedFromServer -= Disconnected;

    static PlayerInfo Wish => new()
    {
        heroType = GameVars.hero4DEBUG, skin = GameVars.skin, gliderSkin = GameVars.glider_skin, lobyAbbility = PowerChoice.Chosen,
        heroName = name
    };

    /// <summary>In a room already, it leaves that one first.</summary>
    public void ConnectToServer()
    {
        if (Network.IsConnected)
            disconnectPlayer();
        else
            Go("ConnectToServer");
    }

    /// <summary>The room knows this program again.</summary>
    public void ReconnectToServer()
    {
        if (ReconnectManager.ReconnectionAvailable)
            Go("ReconnectToServer");
        else
        {
            ReconnectManager.DisableReconnect();
            Log.Info("[~] reconnection is not available");
        }
    }

    public void SpectateServer() => Go("SpectateServer", watches: true);

    public void disconnectPlayer()
    {
        Log.Info("send RPC PlayerLeavesRoom");
        ClientRoomCommunicator.LeaveForGood();
    }

    void Go(string what, bool watches = false)
    {
        Log.Info(what);
        canvas.OrNull()?.SetActive(false);
        ClientRoomCommunicator.Join(ipAddress, port, Wish, watches: watches);
    }

    void Disconnected(string why)
    {
        Log.Info($"[~] disconnected from server. Info: <{why}>");
        canvas.OrNull()?.SetActive(true);
        OnDisconnectedFromServer?.Invoke();
    }
}
