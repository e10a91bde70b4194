using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

/// <summary>
/// The client's hub of everything that goes on between machines: it owns the links to lobby and room, has a method for each message
/// that they send, and tells panels and the match of it. One lives from the start of the program to its end. Its files:
/// documents and log-in (Configuration), the player's state at the lobby (Status), rooms and arena (Rooms, Arena),
/// searching alone (Queue) and with a friend (Duo), tournaments and cards (Tournaments), and people (People).
/// </summary>
public sealed partial class ClientNetworkManagerNew : Component
{
    public static ClientNetworkManagerNew? Instance => World.Only<ClientNetworkManagerNew>();

    public ClientLobbyCommunicator lobbyCommunicator { get; private set; } = null!;

    /// <summary>Sent with every request for a room or a match. All but <see cref="RoomType.liveArena"/> play with the test numbers.</summary>
    public RoomType defaultRoomType = RoomType.liveArena;

    // ---- on the way into a room
    public bool playerLockedIn, playerSelectingHero, inCreateRoomScreen, inJoinRoomScreen, reconnecting;

    /// <summary>The player has chosen the room himself.</summary>
    public bool manualRoom;

    /// <summary>The rooms that the lobby listed last.</summary>
    public ServerData[]? availableServers;
    public int currentNumberOfLobbyPlayers, currentNumberOfRoomPlayers, maxNumberOfPlayers = 10;

    public Doorbell Bell { get; private set; } = null!;

    /// <summary>Makes it, with its links. It outlives every scene.</summary>
    public static ClientNetworkManagerNew Make()
    {
        var place = new SceneObject("NetworkManager") { Survives = true };
        var client = place.Add(new ClientNetworkManagerNew());
        client.lobbyCommunicator = place.Add(new ClientLobbyCommunicator { hostNetworkManager = client });
        client.lobbyCommunicator.Listen(client);
        client.Online = place.Add(new PlayersOnlineManager());
        client.Friends = place.Add(new FriendsManager());
        client.Duo = place.Add(new FriendInvitedHolder());
        client.Bell = place.Add(new Doorbell());
        place.Add(new TournamentMode());
        place.Add(new LobbyChatUI());
        place.Add(new LoginManager());
        place.Add(new PingLobbyUtil());
        place.Add(new StatsGatheringMechanism());
        place.Add(new KeptReports());
        place.Add(new NotificationConsole());
        return client;
    }

    protected override void Created()
    {
        base.Created();
        GameVars.DEBUG = GameVars.isServer = GameVars.offline = false;
        BitStreamCodecHelper.BitStreamCodecInit();
        init();
        ClientLobbyCommunicator.OnLobbyConnected += lobbyConnected;
        ClientLobbyCommunicator.OnLobbyReConnected += lobbyReConnected;
        ClientLobbyCommunicator.OnLobbyDisconnected += reconnectLobby;
        ClientLobbyCommunicator.OnLobbyFailedToConnect += lobbyFailedConnect;
        Application.FocusChanged += FocusChanged;
        Application.Quitting += Quit;
    }

    protected override void Destroyed()
    {
        ClientLobbyCommunicator.OnLobbyConnected -= lobbyConnected;
        ClientLobbyCommunicator.OnLobbyReConnected -= lobbyReConnected;
        ClientLobbyCommunicator.OnLobbyDisconnected -= reconnectLobby;
        ClientLobbyCommunicator.OnLobbyFailedToConnect -= lobbyFailedConnect;
        Application.FocusChanged -= FocusChanged;
        Application.Quitting -= Quit;
        LoadingSceneController.Instance.Finished -= startLoadingArena;
        loadingLevel = false;
        base.Destroyed();
    }

    /// <summary>The player's own id. While he watches, <see cref="GameVars.playerID"/> is that of the hero at whom he looks.</summary>
    internal static int Own => AccountUserLoginData.IfAny is { offlineMode: false, playerID: > 0 and var own } ? own : GameVars.playerID;

    /// <summary>Forgets the last match, also on the way back to the city.</summary>
    public void init()
    {
        GameVars.resetData();
        GameVars.playerID = Own;
        AccountUserLoginData.IfAny?.isTournament = false;
        GameVars.DEBUG = GameVars.spectateMode = TwitchPlayUser.TwitchPlayGameStarted = false;
        playerLockedIn = playerSelectingHero = inCreateRoomScreen = inJoinRoomScreen = reconnecting = loadingLevel = connectingToServer = false;
    }

    // ---- the lobby

    public void connectToLobby()
    {
        Note("CNM.connectToLobby");
        lobbyCommunicator.connectToLobby();
    }

    public void reconnectLobby()
    {
        Log.Info("CNM.reconnectLobby");
        lobbyCommunicator.reconnectLobby();
    }

    public bool GetReconnectingLobby() => lobbyCommunicator.reconnectingLobby;
    public string getLobbyIP() => lobbyCommunicator.lobbyIP;
    public int getLobbyPort() => lobbyCommunicator.lobbyPort;
    public void DisconnectLobby() => lobbyCommunicator.Disconnect(0.2f);

    void Quit()
    {
        disconnectPlayer(false);
        lobbyCommunicator.Disconnect(0);
    }

    /// <summary>Steps of the way into the city are logged with their time.</summary>
    static void Note(string what) => Log.Info($"{what} {Clock.Real:0.###}");

    // ---- switches for developers
    public void offlineMode(bool isOn) => GameVars.DEBUG = isOn;
    public void customServerCB(bool isOn) => GameVars.customServer = isOn;
    public void localLobby(bool isOn) => GameVars.playingLocally = isOn;
    public void remoteLobby(bool isOn) => GameVars.playingLocally = !isOn;

    /// <summary>The program's own name comes first.</summary>
    public void parseCommandLineArguments(string[]? arguments = null)
    {
        arguments ??= Environment.GetCommandLineArgs();
        for (var i = 1; i < arguments.Length; i++)
            switch (arguments[i].ToUpperInvariant())
            {
                case "-LOBBYIP" when i + 1 < arguments.Length:
                    (lobbyCommunicator.lobbyIP, lobbyCommunicator.customLobby) = (arguments[i + 1], true);
                    break;
                case "-SERVER" when i + 1 < arguments.Length:
                    (GameVars.serverLocal, GameVars.customServer) = (arguments[i + 1], true);
                    break;
                case "-STANDALONE":
                    GameVars.STANDALONE_HACK = true;
                    break;
            }
    }
}
