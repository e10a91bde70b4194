using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// Runs a match on this peer, from the arena's first picture to the way back: in a room, for a player, or both in local play.
/// </summary>
public sealed partial class GameManager : Component
{
    readonly List<IDisposable> disposableObjects = [];
    readonly IngameNotificationSystem notifications = new();
    readonly TwitchPlayEventManager audience = new();
    Routine? beginRoutine;

    // ---- set by the arena
    public Transform[] spawnPositionsA = [], spawnPositionsB = [], spawnGliderPositionsA = [], spawnGliderPositionsB = [];
    public MapFollow? mapFollow;
    public CameraSwitcher? cameraSwitcher;

    /// <summary>Left where a hero falls.</summary>
    public Template? powerup;
    public HeroMovementDetection? heroMovementDetection;

    /// <summary>The own hero, or the one that is watched.</summary>
    IGameQuestManager? gameQuestManager;

    public HeroInfo? playerHeroInfo { get; private set; }
    public InGameGUI? GetInGameGUI { get; private set; }

    public static GameManager? Instance => World.Only<GameManager>();

    /// <summary>Every hero stands at its start.</summary>
    public event Action? GameManagerInitialized;

    protected override void Created()
    {
        GameVars.playersReadyToPlay = false;
        GameVars.heroesList = [];
        MatchRewards.Forget(); // among friends one match follows upon the other
        GameVars.OnGameBegin += OnGameBegin;
        GameVars.DEBUG = !Network.IsConnected && !ClientNetworkManagerNew.loadingLevel;
        if (GameVars.DEBUG)
        {
            testArenaVars.Instance.OrNull()?.SetVars(myPlayerBot: testArenaVars.Instance!.SpectateMode);
            LocalMatch.TakeSeat();
            LocalMatch.BringMastery();
        }
        (UseSmartCast, lockCam) = (SavedPreferences.SmartCast, SavedPreferences.CameraLocked);
        Statistics.Instance.Init();
    }

    protected override void Started()
    {
        notifications.Inicalize();
        foreach (var building in ArenaMap.GetTowersAndInhibitors())
            building.WasKilled += notifications.KillOccured;
        disposableObjects.AddRange([.. new IDisposable?[] { GameStateController.Instance, AISession.GetInstance() }.OfType<IDisposable>()]);
        GameVars.winnerTeam = GameVars.GameTeam.undefined;
        GameVars.GameBlocked = false;
        foreach (var team in new[] { GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB })
            ArenaMap.GetMainBase(team)!.OnGameOver += showGameOver;
        registerSavedPreferencesEvents();
        initSpecificFeatures();
        BeginToWait();
        // While others are awaited, the view is of the town; a match of one's own begins at once.
        if (NetworkUtils.IsNotDebug)
            cameraSwitcher.OrNull()?.SwitchToIntro();
        else
            cameraSwitcher.OrNull()?.SwitchToCharacter();
        if (NetworkUtils.IsDebug)
            Run(StartOffline());
    }

    protected override void Disabled()
    {
        GameVars.OnGameBegin -= OnGameBegin;
        cleanUp();
    }

    // ---- the beginning

    /// <summary>A match inside this process: everybody is spawned here.</summary>
    IEnumerator<Wait> StartOffline()
    {
        yield return Wait.Next;
        if (LoadingScreenController.showSplashScreen && !GameVars.TUTORIAL)
            yield return Wait.Until(Run(ShowAdvice()));
        GameVars.server_time = 0;
        GameVars.InvokeOnGameBegin();
        InitUI();
        foreach (var player in GameVars.playersList.ToArray())
            if (player.isBot || GameVars.spectateMode)
                spawnBOTPlayer(player);
            else
            {
                spawnMyPlayer(player);
                setMyHero(player);
            }
        if (GameVars.spectateMode)
            prepareSpectator();
        AreaDamage.SetBotAreaMask(set: false);
        GameManagerInitialized?.Invoke();
    }

    void OnGameBegin()
    {
        PoolsController.CreatePool();
        if (NetworkUtils.IsNotDebug && !NetworkUtils.IsServer && !GameVars.spectateMode)
            GuideLocalStore.IncrementGames();
        if (NetworkUtils.IsServer && TwitchChannelInfo.TwitchInitialized)
            audience.StartTwitchPlay();
        beginRoutine?.Stop();
        beginRoutine = Run(OnGameBeginWithDelay());
        SetEvent(GAME, [$"{GameVars.gameMode}", START2]);
    }

    /// <summary>The streamer's own program needn't know where the audience's service is: his room does.</summary>
    internal void EndAudience()
    {
        if (NetworkUtils.IsClient && TwitchVars.Service == "")
            ClientRoomCommunicator.Instance.OrNull()?.EndAudience();
        else
            audience.TurnOffChannelEvents();
    }

    /// <summary>Everybody has a moment to look round, then orders count.</summary>
    IEnumerator<Wait> OnGameBeginWithDelay()
    {
        yield return GameVars.TUTORIAL ? Wait.Next : Wait.Seconds(GameVars.UIDELAY);
        GameVars.playersReadyToPlay = true;
        EndToWait();
        if (NetworkUtils.IsDebug)
            GameVars.zero_time = Clock.Now; // a room has begun to count already, for everybody
        AreaDamage.SetBotAreaMask(set: false);
    }

    void InitUI()
    {
        cameraSwitcher.OrNull()?.SwitchToCharacter();
        if (GameVars.CameraOnTotal)
            cameraSwitcher.OrNull()?.SwitchToTotal();
        if (!GameVars.wUI)
            foreach (var actor in ObjectActor.All)
                actor.SetUI(); // which side is the own one is known only now
        if (!GameVars.wUI || GetInGameGUI != null)
            return;
        var canvas = new Canvas("match");
        canvas.Add<CanvasScalersScript>();
        GetInGameGUI = new InGameGUI(canvas);
        GetInGameGUI.setCameraLock(lockCam);
        registerUIEvents(GetInGameGUI);
        disposableObjects.Add(GetInGameGUI);
        if (TwitchPlayUser.TwitchPlayGameStarted)
            GetInGameGUI.EnableTwitchEventsList(EndAudience);
        initSpecificFeatures();
    }

    // ---- the end; safe to run twice

    public void cleanUp()
    {
        beginRoutine?.Stop();
        autobotRoutine?.Stop();
        EndToWait();
        CursorSet.Default();
        unregisterSavedPreferencesEvents();
        if (playerHeroInfo != null)
            unregisterEventsForMyHero(playerHeroInfo);
        playerHeroInfo = null;
        foreach (var hero in GameVars.heroesList)
            hero.OrNull()?.Dispose();
        GameVars.heroesList.Clear();
        disposableObjects.ForEach(service => service.Dispose());
        disposableObjects.Clear();
        if (ArenaMap.Singleton != null)
        {
            foreach (var building in ArenaMap.GetTowersAndInhibitors())
                building.WasKilled -= notifications.KillOccured;
            foreach (var team in new[] { GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB })
                ArenaMap.GetMainBase(team)!.OnGameOver -= showGameOver;
            ArenaMap.Dispose();
        }
        BehaviourFactory.Dispose();
        GameObjectPoolManager.Instance.Dispose();
    }
}
