using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The match clock and the score in towers.</summary>
public sealed class GameStateController : NetworkBehaviour, IDisposable
{
    int scoreA, scoreB;
    float _gameTime;

    // ---- set by the arena
    public List<TowerV2> towersListTop = [], towersListMid = [], towersListBottom = [];

    public event Action<int, int>? gameScoreChanged;

    public static GameStateController? Instance => World.Only<GameStateController>();
    public int currentMinute { get; private set; }
    public int currentSecond { get; private set; }

    /// <summary>When the match began and how it stands is the room's word alone: who comes late hasn't seen the towers fall.</summary>
    protected override void WriteState(Packet state) => state.Write(GameVars.zero_time).Write(scoreA).Write(scoreB);

    protected override void ReadState(Packet state, double sentAt)
    {
        GameVars.zero_time = state.Read<double>();
        var told = (state.Read<int>(), state.Read<int>());
        if (told == Score)
            return;
        (scoreA, scoreB) = told;
        TellScore();
    }

    void TellScore()
    {
        Behind = (Math.Max(Behind.A, scoreB - scoreA), Math.Max(Behind.B, scoreA - scoreB));
        gameScoreChanged?.Invoke(scoreA, scoreB);
    }

    protected override void Started()
    {
        if (ArenaMap.Singleton != null && NetworkUtils.IsServerOrDebug)
            registerTowers(ArenaMap.Singleton.Towers);
    }

    /// <summary>Towers that team A and team B have felled.</summary>
    public (int A, int B) Score => (scoreA, scoreB);

    /// <summary>The most towers that each team was ever behind.</summary>
    public (int A, int B) Behind { get; private set; }

    public float GetTime() => _gameTime;
    public string GetFormattedTime() => $"{(int)_gameTime / 60:00}:{(int)_gameTime % 60:00}";

    public void ResetTime()
    {
        _gameTime = 0;
        UpdateCurrentGameTime();
    }

    public void UpdateCurrentGameTime() => (currentMinute, currentSecond) = ((int)_gameTime / 60, (int)_gameTime % 60);

    public List<TowerV2>? TowersOf(Lane lane) => lane switch
    {
        Lane.Top => towersListTop,
        Lane.Mid => towersListMid,
        Lane.Bot => towersListBottom,
        _ => null,
    };

    protected override void Step()
    {
        if (GameVars.GameBlocked || NetworkUtils.IsNotDebug && !Network.IsConnected)
            return;
        _gameTime = (float)((NetworkUtils.IsDebug ? Clock.Now + GameVars.server_time : Network.Time) - GameVars.zero_time);
        UpdateCurrentGameTime();
    }

    public void registerTowers(IEnumerable<ObjectBuilding> buildings)
    {
        foreach (var building in buildings)
            building.OnDeath += TowerDead;
    }

    public void unregisterTowers(IEnumerable<ObjectBuilding> buildings)
    {
        foreach (var building in buildings)
            building.OnDeath -= TowerDead;
    }

    void TowerDead(ObjectActor tower)
    {
        tower.OnDeath -= TowerDead;
        if (tower.gameTeam == GameVars.GameTeam.TeamB)
            scoreA++;
        else
            scoreB++;
        TellScore();
    }

    public void SetHeroesLeft(int A, int B) => gameScoreChanged?.Invoke(A, B);

    public void Dispose()
    {
        if (ArenaMap.Singleton != null)
            unregisterTowers(ArenaMap.Singleton.Towers);
    }
}
