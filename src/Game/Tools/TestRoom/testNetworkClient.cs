using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Goes straight to a room, by its address, without town and lobby. What happens there is the same as always; whoever leaves it, or doesn't
/// get in, is back on the screen that he came from.
/// </summary>
public sealed class testNetworkClient : Component
{
    const string name = "test player";

    public string ipAddress = "localhost";
    public int port = MatchRoom.Port;

    /// <summary>The screen to connect from: hidden while one plays.</summary>
    public Element? canvas;

    /// <summary>Bots may fill the seats that nobody takes.</summary>
    public bool wBots = true;

    /// <summary>Nine come along, and a room of <c>./play host</c> begins at once. The developers' own room makes its bots itself.</summary>
    public bool bringsBots;

    public event Action? OnDisconnectedFromServer;

    public static testNetworkClient? instance => World.Only<testNetworkClient>();

    protected override void Created()
    {
        Object.Survives = true;
        ClientRoomCommunicator.DisconnectedFromServer += Disconnected;
    }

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
            MessageBox.Show(MessageBox.Type.Info, "", "There is nothing to come back to.");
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
        WayToMatch.Home = Scenes.Current;
        ClientRoomCommunicator.Join(ipAddress, port, Wish, watches: watches);
        if (!watches)
            ClientRoomCommunicator.Instance!.OnIntroduced += Arrange;
    }

    /// <summary>Only the first who comes has a say there.</summary>
    void Arrange()
    {
        var room = ClientRoomCommunicator.Instance!;
        room.setGameWithBots(wBots);
        if (wBots && bringsBots)
            room.AddBotsToCustomGame([.. testCreatePlayerList.CreatePlayersList()]);
        else if (!wBots)
            room.lockInHero();
    }

    void Disconnected(string why)
    {
        Log.Info($"[~] disconnected from server. Info: <{why}>");
        canvas.OrNull()?.SetActive(true);
        OnDisconnectedFromServer?.Invoke();
    }
}
