using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What both kinds of room have: <see cref="GameRoom"/>, in which everybody plays, and <see cref="testGameRoom"/> for developers. It opens the
/// process to players, hears the lobby and keeps the match's list. Who comes in is in Admission, who has a say in Administration, what a
/// player asks for in Requests, the arena in Arena, the report in End. When admission ends and how heroes are chosen, each room says itself.
/// </summary>
public abstract partial class MatchRoom : Tidal_Scriptlet
{
    /// <summary>Where a room listens that nobody has given a port.</summary>
    public const int Port = 7199;

    /// <summary>More than can be let in: who may come is decided by his ticket.</summary>
    const int maxConnections = 100;

    /// <summary>Both ends of the room are known by it.</summary>
    public const int ViewId = 99;

    /// <summary>Seconds of silence that a player is allowed who still builds his arena. Slow machines say nothing meanwhile.</summary>
    const float silenceInLoading = 150;

    /// <summary>Seconds that a room waits for its first player.</summary>
    const int TIMEOUT = 30;

    MatchTerms terms = null!;
    double openedAt;
    private protected RoomLobbyLink? lobby;

    /// <summary>The one of this process.</summary>
    public static MatchRoom? Here { get; private set; }

    public required RoomOptions Options { get; init; }

    /// <summary>From the lobby's starter; null for a room that was started by hand.</summary>
    public RoomPass? Pass { get; init; }

    /// <summary>The scene in which it plays.</summary>
    public string Scene { get; init; } = GameVars.SCENE_GAME;

    /// <summary>The room's process has nothing left to do.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>The arena stands.</summary>
    public static bool IsReady => GameManager.Instance != null;

    /// <summary>Players may come.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>Admission is over: whoever has no seat can only watch.</summary>
    public bool IsClosed { get; protected set; }

    // ---- what the lobby has said of the match

    public GameModeType GameMode
    {
        get => GameVars.gameMode;
        set => GameVars.gameMode = value;
    }

    /// <summary>People that it has announced.</summary>
    internal int _realPlayerInRankedGame { get; set; }

    /// <summary>A match of an older tournament; one that was paid for.</summary>
    public bool tournament { get; set; }
    public bool league { get; set; }

    /// <summary>The room's number for a match of a bracket. The first one stays.</summary>
    internal int? _casualTournamentRoomID { get; set; }

    /// <summary>Of an older tournament: the match, and who meets there.</summary>
    internal (string room, string teamA, string teamB) Names { get; set; } = ("", "", "");

    /// <summary>Friends who have come together, by side.</summary>
    internal int PlayersCountDuoTeamA { get; set; }
    internal int PlayersCountDuoTeamB { get; set; }

    internal void SetGameAsCustom()
    {
        Log.Info("Custom game!");
        GameMode = GameModeType.custom;
    }

    /// <summary>The lobby has put its people into teams.</summary>
    protected bool IsRanked => GameMode is GameModeType.casual or GameModeType.competitive or GameModeType.tournament;

    // ---- from beginning to end

    /// <summary>Lets players of this process's port in.</summary>
    protected void Open(int port, string lobbyAddress)
    {
        World.IsShown = false;
        GameVars.resetData();
        GameVars.DEBUG = false;
        GameVars.isServer = true;
        GameVars.gameState = GameVars.GameState.CreateGame;
        PHPCommunicator.serverPrefix = "server/";
        GameVars.gameTeam = GameVars.GameTeam.TeamA; // of the two looks that things have, it needs one
        keeper = new(Pass?.Key);
        _realPlayerInRankedGame = number_of_players_per_game = Options.Players;
        Network.Approve = Approve;
        Network.Host(Pass?.Port ?? port, maxConnections, Pass is { } pass ? SeatTickets.RoomKey(pass.Key) : null);
        Log.Info("[~] game-room initialized");
        Network.HideGroup(1);
        Network.Rate = StreamRate;
        var place = new SceneObject("room") { Survives = true };
        place.Add(new NetworkView { Id = ViewId });
        terms = place.Add<MatchTerms>();
        place.Add(this);
        if (lobbyAddress != "")
            lobby = place.Add(new RoomLobbyLink { Room = this });
    }

    protected override void Created()
    {
        base.Created();
        Here = this;
        Object.Add(new StatsGatheringMechanism());
        openedAt = Clock.Now;
        GameVars.stat_start_time = Timestamp;
        Network.Joined += Greet;
        Network.Left += Drop;
        GameVars.OnGameOver += Finish;
        Log.Info($"{GameVars.version}\n[~] game on");
    }

    protected override void Destroyed()
    {
        if (Here == this)
            Here = null;
        Network.Joined -= Greet;
        Network.Left -= Drop;
        GameVars.OnGameOver -= Finish;
        base.Destroyed();
    }

    /// <summary>The lobby has sent all documents.</summary>
    internal abstract void Prepare();

    protected void loadLevel(Action? loaded = null)
    {
        Log.Info("[~] loading level...");
        Scenes.Load(Scene, () =>
        {
            Log.Info($"[~] level \"{Scene}\" loaded");
            loaded?.Invoke();
        });
    }

    /// <summary>It waits for its first player from now on.</summary>
    internal void AwaitFirst() => (firstCameAt, openedAt) = (null, Clock.Now);

    /// <summary>A ticket alone, without a player who takes his seat, keeps no room open for long.</summary>
    protected void CloseIfNobodyComes()
    {
        if (firstCameAt is not null)
            return;
        var age = Clock.Now - openedAt;
        if (age > TIMEOUT && Network.Players.Count == 0 || age > 3 * TIMEOUT)
            Close("Nobody has come.");
    }

    /// <summary>Ends the room for everybody in it.</summary>
    internal void Close(string why)
    {
        if (HasEnded)
            return;
        HasEnded = true;
        Log.Info($"The room closes. {why}");
        lobby?.Tell(lobby => lobby.gameRoomDisconnected());
        Run(SayGoodbye());
    }

    /// <summary>What else happens in this step still finds a room.</summary>
    static IEnumerator<Wait> SayGoodbye()
    {
        yield return Wait.EndOfStep;
        Network.Stop();
        Log.Info("[~] game-room uninitialized. good-bye");
    }

    /// <summary>Streams a second. More than the match has steps would only repeat them.</summary>
    internal static int StreamRate => Math.Clamp((int)GameVars.NetworkFPS, 1, Clock.Rate);

    protected static string Timestamp => TimeUtils.GetCurrentCET().ToString(LobbyDocuments.DateForm);
}
