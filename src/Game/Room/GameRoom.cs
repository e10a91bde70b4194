using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The room of one match: lets players in, begins when they are there, has bots play for those who are away, reports who has won, and ends.
/// Its other end is <see cref="ClientRoomCommunicator"/>. Its files go with a match: who comes in (Admission) and who has a say there
/// (Administration), the choice of heroes (Selection), the arena (Arena), who is away and back (Absence), the end (End).
/// </summary>
public sealed partial class GameRoom : Tidal_Scriptlet
{
    /// <summary>Where a room listens that nobody has given a port.</summary>
    public const int Port = 7199;

    /// <summary>Besides those who play: so many may watch, and so many be on their way to a seat.</summary>
    const int mostWatching = 9, mostUndecided = 20;

    /// <summary>More than can be let in: who may come is decided by his ticket.</summary>
    const int maxConnections = 100;

    /// <summary>Both ends of the room are known by it.</summary>
    public const int ViewId = 99;

    /// <summary>Seconds that a room waits for its first player.</summary>
    const int TIMEOUT = 30;

    /// <summary>Seconds of silence after which a connection counts as lost: while arenas load, and in the match.</summary>
    const float silenceInLoading = 150, silenceInMatch = 30;

    SeatKeeper keeper = null!;
    MatchTerms terms = null!;
    RoomLobbyLink? lobby;
    double openedAt;

    public static GameRoom? Instance => World.Only<GameRoom>();

    public required RoomOptions Options { get; init; }

    /// <summary>From the lobby's starter; null for a room that was started by hand.</summary>
    public RoomPass? Pass { get; init; }

    /// <summary>The scene in which it plays.</summary>
    public string Scene { get; init; } = GameVars.SCENE_GAME;

    /// <summary>It waits for its people, however long that takes.</summary>
    public bool IsPatient { get; init; }

    /// <summary>Ten bots play, and whoever comes can watch.</summary>
    public bool IsForBots { get; init; }

    /// <summary>It reads its configuration on this machine, where its owner can change it.</summary>
    public bool HasOwnDocuments { get; init; }

    /// <summary>For a window that shows who is there: comes with each step.</summary>
    public event Action? UpdateGui;

    /// <summary>Its process has nothing left to do.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>The arena stands.</summary>
    public bool IsReady => GameManager.Instance != null;

    public GameModeType GameMode
    {
        get => GameVars.gameMode;
        set => GameVars.gameMode = value;
    }

    /// <summary>Opens a room in this process. One with a lobby loads its arena when it has all documents, others at once.</summary>
    public static GameRoom Open(GameRoom room, int port = Port)
    {
        if (Instance.OrNull() is { HasEnded: false } other)
            return other; // a process has one match
        GameVars.resetData();
        (GameVars.DEBUG, GameVars.isServer, GameVars.gameState) = (false, true, GameVars.GameState.CreateGame);
        PHPCommunicator.serverPrefix = "server/";
        GameVars.SELECTHEROTIMEOUT = room.Options.ToSelect; // until the configuration says it
        GameVars.gameTeam = GameVars.GameTeam.TeamA; // of the two looks that things have, it needs one
        (room.keeper, room._realPlayerInRankedGame, room.number_of_players_per_game) = (new(room.Pass?.Key), room.Options.Players, room.Options.Players);
        Network.Approve = room.Approve;
        Network.Host(room.Pass?.Port ?? port, maxConnections, room.Pass is { } pass ? SeatTickets.RoomKey(pass.Key) : null);
        Log.Info("[~] game-room initialized");
        Network.HideGroup(1);
        Network.Rate = StreamRate;
        var place = new SceneObject("room") { Survives = true };
        place.Add(new NetworkView { Id = ViewId });
        room.terms = place.Add<MatchTerms>();
        place.Add(room);
        if (room.Options.Lobby != "")
            room.lobby = place.Add(new RoomLobbyLink { Room = room });
        else
        {
            if (room.HasOwnDocuments)
                room.loadLocalConfig();
            room.loadLevel();
        }
        return room;
    }

    protected override void Created()
    {
        base.Created();
        openedAt = Clock.Now;
        GameVars.stat_start_time = Timestamp;
        Network.Joined += Greet;
        Network.Left += Drop;
        Network.HeardAgain += Welcome;
        GameVars.OnGameOver += Finish;
        Log.Info($"{GameVars.version}\n[~] game on");
    }

    protected override void Destroyed()
    {
        Network.Joined -= Greet;
        Network.Left -= Drop;
        Network.HeardAgain -= Welcome;
        GameVars.OnGameOver -= Finish;
        base.Destroyed();
    }

    protected override void Step()
    {
        base.Step();
        if (HasEnded)
            return;
        UpdateGui?.Invoke();
        CloseIfNobodyComes();
        if (!IsReady)
            return;
        if (IsForBots && !game_started)
            BeginAlone();
        else if (!game_closed)
            CloseAdmissionInTime();
        else if (!game_started)
            BeginInTime();
        else
            MindAbsent();
    }

    /// <summary>The arena, once all documents are there.</summary>
    internal void loadLevel()
    {
        Log.Info("[~] loading level...");
        Network.TimeOut = silenceInLoading;
        Scenes.Load(Scene, () =>
        {
            if (!game_closed && firstCameAt is null)
                GameVars.gameState = GameVars.GameState.InGame;
            Log.Info($"[~] level \"{Scene}\" loaded");
        });
    }

    /// <summary>Ends the room for everybody in it.</summary>
    internal void Close(string why)
    {
        if (HasEnded)
            return;
        HasEnded = true;
        Log.Info($"The room closes. {why}");
        lobby?.Tell(lobby => lobby.gameRoomDisconnected());
        Network.Stop();
        Log.Info("[~] game-room uninitialized. good-bye");
    }

    /// <summary>Streams a second. More than the match has steps would only repeat them.</summary>
    internal static int StreamRate => Math.Clamp((int)GameVars.NetworkFPS, 1, Clock.Rate);

    static string Timestamp => TimeUtils.GetCurrentCET().ToString(LobbyDocuments.DateForm);

    // ---- what the match's place in the leagues means for its units

    /// <summary>The factor for the average arena of the human players.</summary>
    public static float ArenaFactor(float[] factors) => factors[Math.Clamp(CalculateAverageGameArena(), 1, factors.Length) - 1];

    /// <summary>The whole-number mean of the human players' account levels, at least 1.</summary>
    public static int CalculateAverageGameArena()
    {
        var humans = GameVars.playersList.FindAll(player => !player.isBot);
        return humans.Count == 0 ? 1 : Math.Max(1, humans.Sum(player => player.currentAccountLevel) / humans.Count);
    }

    /// <summary>0 without human players.</summary>
    public static int CalculateAverageGameTrophy()
    {
        var humans = GameVars.playersList.FindAll(player => !player.isBot);
        return humans.Count == 0 ? 0 : humans.Sum(player => player.currentTrophy) / humans.Count;
    }
}
