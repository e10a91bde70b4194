/*
 * Tries out a bare connection with two components, one that hosts and one that joins; the outcome
 * is only written to the log. The server accepts whoever asks and logs who comes and goes until it
 * is destroyed. The client puts on its handlers in Created and joins in Started, so that somebody
 * listens when the outcome arrives.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Opens a door and writes down who comes: to see whether a connection stands at all.</summary>
public sealed class testEmptyServer : Component
{
    public string gameTypeName = "Stormhollow_GameType", gameName = "Stormhollow_Game";
    public int maxConnections = 19, localGameRoomPort = GameRoom.Port;

    protected override void Created()
    {
        Network.Approve = (player, _) =>
        {
            Log.Info($"OnPplaterApproval: {player}");
            return Answer.Accept();
        };
        // The handlers are put on before Host opens the door, so an early player isn't missed.
        Network.Joined += Came;
        Network.Left += Went;
        Network.Host(localGameRoomPort, maxConnections);
        Log.Info("[~] game-room initialized");
        Network.HideGroup(1);
    }

    protected override void Destroyed()
    {
        // Network is static and would go on calling these handlers after the component is gone.
        // They go before Stop, so departures that it may cause aren't logged.
        Network.Joined -= Came;
        Network.Left -= Went;
        Network.Stop();
        Log.Info("[~] game-room uninitialized. good-bye");
    }

    static void Came(Player player) => Log.Info($"Tidal_OnPlayerConnected:{player}");
    static void Went(Player player) => Log.Info($"[~] player [{player}] disconnected");
}

/// <summary>Knocks at such a door, once.</summary>
public sealed class testEmptyClient : Component
{
    public string ipAddress = "localhost";
    public int port = GameRoom.Port;

    protected override void Created()
    {
        Object.Survives = true;
        Network.Connected += Enter;
        Network.Failed += Fail;
        Network.Ended += End;
    }

    protected override void Destroyed()
    {
        Network.Connected -= Enter;
        Network.Failed -= Fail;
        Network.Ended -= End;
    }

    protected override void Started() => connectToServer();

    /// <summary>
    /// Join gives nothing back here: the outcome comes through Enter or Fail, and Fail doesn't try
    /// again.
    /// </summary>
    public void connectToServer()
    {
        Log.Info("connectToServer");
        Network.Join(ipAddress, port);
    }

    public void disconnectPlayer(bool leave) => Log.Info("send RPC PlayerLeavesRoom");

    static void Enter(Packet _) => Log.Info($"[~] connected to server @ {Network.AddressOf(Player.Server)}");
    static void Fail(string error) => Log.Info($"[!] could not connect to server. error: {error}");
    static void End(Ending reason) => Log.Info($"[~] disconnected from server. Info: <{reason}>");
}
