using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A room for developers, without a lobby and without accounts: players choose against the clock, in the room itself, and the empty places
/// are bots'. Its files go with a match: who comes in (Admission), the heroes (Selection), the arena and the end (Arena). Players'
/// programs know its calls as those of <see cref="GameRoom"/>; both have their doorkeeper, bots and report in common.
/// </summary>
public sealed partial class testGameRoom : Tidal_Scriptlet
{
    const int maxConnections = 19;
    const float checkForConnectionsInterval = 3, silenceInLoading = 150, silenceInMatch = 30;

    readonly SeatKeeper keeper = new(null);
    double checkForConnectionsTime;
    bool checkForConnections;

    public static testGameRoom? Instance => World.Only<testGameRoom>();

    public required RoomOptions Options { get; init; }

    /// <summary>The scene in which it plays.</summary>
    public string Scene { get; init; } = GameVars.SCENE_GAME;

    public bool HasEnded { get; private set; }

    /// <summary>Opens the room in this process, which has one at most.</summary>
    public static testGameRoom Open(testGameRoom room, int port = GameRoom.Port)
    {
        if (Instance is { HasEnded: false } other)
            return other;
        GameVars.resetData();
        GameVars.DEBUG = false;
        GameVars.isServer = true;
        GameVars.gameState = GameVars.GameState.CreateGame;
        GameVars.gameMode = GameModeType.custom;
        GameVars.stat_start_time = Timestamp;
        LoadVars.loadVars();
        room.number_of_players_per_game = room.Options.Players;
        Network.Approve = room.Approve;
        Network.Host(port, maxConnections);
        Log.Info("[~] game-room initialized");
        Network.HideGroup(1);
        var place = new SceneObject("test room") { Survives = true };
        place.Add(new NetworkView { Id = GameRoom.ViewId });
        place.Add(room);
        return room;
    }

    static string Timestamp => TimeUtils.GetCurrentCET().ToString(LobbyDocuments.DateForm);

    protected override void Created()
    {
        base.Created();
        Log.Info($"{GameVars.version}\n[~] game on");
        Network.Joined += Greet;
        Network.Left += Drop;
        GameVars.OnGameOver += Finish;
    }

    protected override void Destroyed()
    {
        Network.Joined -= Greet;
        Network.Left -= Drop;
        GameVars.OnGameOver -= Finish;
        base.Destroyed();
    }

    /// <summary>A room that all have left has no reason to go on.</summary>
    protected override void Step()
    {
        base.Step();
        if (HasEnded || !checkForConnections || Clock.Now < checkForConnectionsTime)
            return;
        checkForConnectionsTime = Clock.Now + checkForConnectionsInterval;
        if (Network.Players.Count > 0)
            return;
        checkForConnections = false;
        Log.Info("[~] All players are disconnected.");
        Close();
    }

    /// <summary>The administrator ends it.</summary>
    [Remote(From.Anyone)]
    public void forceShutdownRoom(bool full, Caller caller)
    {
        if (IsAdministrator(caller))
            Close();
    }

    void Close()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        Network.Stop();
        Log.Info("[~] game-room uninitialized. good-bye");
    }
}
