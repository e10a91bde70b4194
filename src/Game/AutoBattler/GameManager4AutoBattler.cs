using System.Globalization;
using Ruckus.Engine;
using static Ruckus.Game.GameVars;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// Runs an automatic battle: the player places his formation's units for elixir, and the enemy comes in waves.
/// All of it happens inside this program. Its other file (End) has what follows the last blow.
/// </summary>
public sealed partial class GameManager4AutoBattler : Component
{
    const float waveTitleHold = 2;

    /// <summary>As many as a side may ever send in.</summary>
    const int seats = 128;

    readonly List<IDisposable> disposableObjects = [];

    // ---- set by the scene
    public required ActorsDistribution actorsDistribution;
    public required FormationScheduler formationScheduler;
    public required ActorSpawnManager actorSpawnManager;
    public required BattleLocation battleLocation;

    public static GameManager4AutoBattler? Instance => World.Only<GameManager4AutoBattler>();

    /// <summary>A copy: what happens to a unit in battle doesn't reach the account.</summary>
    public AutoBattlerFormation autoBattlerFormationA { get; private set; } = new();
    public FormationSchedule? formationScheduleB { get; private set; }

    /// <summary>The battle is open, and the first hero can be placed.</summary>
    public event Action? OnGameStartedEvent;

    /// <summary>The scene is there: its panels can be made.</summary>
    public event Action? IsSetUp;

    /// <summary>Key of the battle's name.</summary>
    public string Title => formationScheduleB?.name ?? "";

    /// <summary>Which of the places is fought for. A demonstration always takes the first.</summary>
    public static int LocationOf(int places) =>
        AccountUserLoginData.IfAny is { Demofight: false } account
            ? Math.Clamp(account.BattleLocationIndex ?? account.formationSchedule?.battleLocation ?? 0, 0, places - 1) : 0;

    protected override void Created()
    {
        (DEBUG, gameMode) = (true, GameModeType.singlePlayer);
        SetEvent(GAME, [$"{gameMode}", START]);
        SetProgressionEventStart($"{GAME}{gameMode}");
        // Heroes rise by what the player pays for them.
        Add<MatchTerms>().Set(nameof(MAX_NUMBER_OF_PLAYERS), seats).Set(nameof(wUI), false).Set(nameof(wGold), false)
            .Set(nameof(wGlider), false).Set(nameof(hero_levels), false);
        LoadVars.loadVars();
        TakeSides();
        Statistics.Instance.Init();
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.InGame);
        if (ClientNetworkManagerNew.Instance.OrNull() is null)
            LocalMatch.TakeSeat();
        server_time = 0;
        playersReadyToPlay = false;
        GameBlocked = true;
        winnerTeam = GameTeam.undefined;
        heroesList = [];
        streak.Begin();
        Application.Quitting += GiveUp;
    }

    protected override void Destroyed()
    {
        Application.Quitting -= GiveUp;
        if (!isDecided)
            KeptReports.Forfeit();
    }

    void TakeSides()
    {
        var account = AccountUserLoginData.IfAny;
        var isAlone = account?.formationSchedule is null && account?.AutoBattlerFormationA.units.Count is null or 0;
        autoBattlerFormationA = (isAlone ? AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")
            : account!.Demofight ? account.AutoBattlerFormationA.Copy() : account.AutoBattlerFormationA.Dressed()) ?? new();
        formationScheduleB = isAlone ? FormationSchedule.LoadFromLocalFile("OFFLINE/formation2Schedule") : account!.formationSchedule;
        if (playersList.Count == 0)
            LocalMatch.Begin(TypeOfHero.butcher);
    }

    protected override void Started()
    {
        GameStateController.Instance.OrNull()?.ResetTime();
        disposableObjects.AddRange([.. new IDisposable?[] { GameStateController.Instance, AISession.GetInstance() }.OfType<IDisposable>()]);
        Run(Open());
    }

    protected override void Disabled() => cleanUp();

    IEnumerator<Wait> Open()
    {
        if (formationScheduleB is not { CanBeFought: true })
        {
            Log.Error("There are no waves to fight.");
            WayToMatch.GoHome();
            yield break;
        }
        actorsDistribution.OnFirstHeroCreated += StartGame;
        actorsDistribution.OnGameOver += showGameOver;
        actorsDistribution.OnUpdateGameScore += (a, b) => GameStateController.Instance.OrNull()?.SetHeroesLeft(a, b);
        formationScheduler.OnGameOver += showGameOver;
        actorsDistribution.Init(GetElixirPrices(), autoBattlerFormationA, battleLocation.Transform);
        actorSpawnManager.Init(actorsDistribution, autoBattlerFormationA);
        IsSetUp?.Invoke();
        LoadingScreenController.StageCompleted();
        LoadingScreenController.Finish();
        PoolsController.CreatePool();
        Narrator.Instance.OrNull()?.playBattleBeginsSound();
        yield return Wait.Seconds(waveTitleHold);
        playersReadyToPlay = true;
        GameBlocked = false;
        OnGameStartedEvent?.Invoke();
    }

    static ElixirPrices GetElixirPrices() => autoBattlerConfiguration?.elixir_prices ?? new();

    /// <summary>The player has placed his first hero: now they come.</summary>
    void StartGame()
    {
        zero_time = Clock.Now;
        stat_start_time = TimeUtils.GetCurrentCET().ToString(LobbyDocuments.DateForm, CultureInfo.InvariantCulture);
        formationScheduler.Init(actorsDistribution, formationScheduleB!, battleLocation.SpawnPoints);
        if (!GameVars.TUTORIAL && AccountUserLoginData.IfAny is { offlineMode: false, IsOnlyShown: false })
            KeptReports.Instance.Stake(PrepareSendStatisticFakeCasual.storeMatchStatistics(1, "[]", GameModeType.competitive));
    }
}
