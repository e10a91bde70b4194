using Ruckus.Engine;
using static Ruckus.Game.GameVars;
using PlayerState = Ruckus.Game.AfterGameCardsManager.PlayerState;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

// Into the arena and out of it.
partial class ClientNetworkManagerNew
{
    ICommand? afterLoadLevelCommand;

    /// <summary>The arena is on its way, or stands already, and its room is still looked for. So it isn't a match of this program alone.</summary>
    public static bool loadingLevel { get; private set; }

    /// <summary>Into the arena, and there the command. A search begins there too, so that nobody waits twice.</summary>
    public void loadLevel(ICommand? command = null)
    {
        gameState = GameState.LoadingScene;
        changeLobbyPlayerStatus(Status.Loading);
        loadingLevel = !DEBUG;
        Log.Info(nameof(loadLevel));
        LoadingScreenController.Initialize(2);
        LoadingScreenController.SetForArena();
        LoadingScreen.Show();
        Run(LoadArena(command));
    }

    IEnumerator<Wait> LoadArena(ICommand? command)
    {
        afterLoadLevelCommand = command;
        yield return Wait.Next;
        yield return Wait.Until(() => LoadingScreen.IsCovering);
        gameState = GameState.StartGame;
        SceneSwitcher.Instance?.SwitchScene(SCENE_GAME, withInterscene: true, OnLoaded: spectateMode ? OnSpectatorArena : OnBattleArena);
    }

    /// <summary>Into the arena as soon as all that was announced to the loading screen is there.</summary>
    public void OnLoadingScene() => LoadingSceneController.Instance.Finished += startLoadingArena;

    void startLoadingArena(IFinished _)
    {
        LoadingSceneController.Instance.Finished -= startLoadingArena;
        Run(LoadArena(null));
    }

    /// <summary>The arena stands.</summary>
    public void OnBattleArena()
    {
        gameState = GameState.InGame;
        LoadingScreenController.StageCompleted();
        LoadingScreenController.Finish();
        changeLobbyPlayerStatus(DEBUG ? Status.InGame : Status.InArena);
        After(0, () => afterLoadLevelCommand?.Execute()); // the lobby may answer at once, and the arena doesn't listen yet
    }

    void OnSpectatorArena()
    {
        gameState = GameState.InGame;
        LoadingScreenController.Finish();
        changeLobbyPlayerStatus(Status.InArena);
        Log.Info("Spectator game is ready");
    }

    /// <summary>The player's room is found, and this is its scene: it needn't be built again.</summary>
    public bool StandsIn(string scene)
    {
        var stands = loadingLevel && gameState == GameState.InGame && Scenes.Current == scene;
        (loadingLevel, gameState) = (false, GameState.InGame);
        return stands;
    }

    /// <summary>A match of this program alone.</summary>
    /// <param name="players">Those who were found; the bots among them come along.</param>
    public void connectOffline()
    {
        Log.Info($"Players # {playersList.Count}");
        inCreateRoomScreen = inJoinRoomScreen = false;
        DEBUG = true;
        loadLevel();
    }

    /// <summary>Back into the city.</summary>
    /// <param name="why">Key of what the player shall read there.</param>
    public void LoadPreGame(string? why = null)
    {
        toTell = why ?? toTell;
        var wasAlone = DEBUG;
        init();
        DEBUG = wasAlone; // until the town stands, a match of this program alone goes on behind the clouds as what it was
        LoadingScreenController.SetForPregame();
        if (HasArrived)
            LoadingScreenController.Initialize(2);
        LoadingScreen.Show();
        Run(LeaveForCity());
    }

    IEnumerator<Wait> LeaveForCity()
    {
        yield return Wait.Until(() => LoadingScreen.IsCovering);
        SceneSwitcher.Instance?.SwitchScene(SCENE_PREGAME, withInterscene: true, OnLoaded: OnPreGameScene);
    }

    void OnPreGameScene()
    {
        Note(nameof(OnPreGameScene));
        if (LoginManager.firstLogin)
        {
            // The log-in has introduced him already, but then he couldn't be invited yet.
            LoginManager.firstLogin = false;
            if (!AccountUserLoginData.IsOffline)
                AccountUserLoginData.Instance.SendLobbyPlayerInfo(reconnectingLobby: false);
        }
        else if (AccountUserLoginData.IsOffline && lobbyCommunicator.Peer is not null)
            Load(); // the services have come back during the match
        else
            Get<LoginManager>()!.SoftLogin();
        init();
        gameState = GameState.Lobby;
        if (!HasArrived && !Preferences.AreKept)
            toTell ??= "nothing_kept";
        // Whether it goes on only the lobby knows.
        if (WayToMatch.TakeUnfinished() && !HasArrived && lobbyCommunicator.Peer is not null && lostRoom is null && !Standing.isAwaited)
            toTell ??= "match_gone";
        HasArrived = true;
        lobbyCommunicator.reconnectingLobby = false;
        changeLobbyPlayerStatus(Status.Pregame);
        LoadingScreenController.StageCompleted();
        LoadingScreenController.Finish();
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.INITPREGAME);
        if (lobbyCommunicator is { Peer: null, connectedWithDifferentDevice: false })
            LobbyStrip.Open();
        // Whoever may go back to his match needn't read that he has lost it.
        var isAsked = toTell is null or "room_lost" && OfferReturn();
        if (!isAsked && toTell is { } news)
            MessageBox.Show(MessageBox.Type.Info, "Ruckus", Localization.Localize(news));
        toTell = null;
    }

    /// <summary>On his way home he reads it in any case.</summary>
    [Message(Sender.Server)]
    void MatchBooked()
    {
        if (At == Whereabouts.Town)
            Get<LoginManager>()!.SoftLogin();
    }

    // ---- cards after a match

    /// <summary>The lobby waits for the report of a match for fifteen seconds. Nobody is held up for longer, and after a moment he may go on without them.</summary>
    const float cardPatience = 20, moment = 3;

    Action<string?>? cardsTold;
    MessageBox.Message? skipCards;

    /// <summary>Asks the lobby what the match has brought to draw.</summary>
    /// <param name="told">With its announcement; null when there is nothing.</param>
    public void LoadCheckForCards(Action<string?> told)
    {
        changeLobbyPlayerStatus(Status.Aftergame);
        if (spectateMode || AccountUserLoginData.IsOffline)
        {
            told(null);
            return;
        }
        Log.Info("RequestStatus for Cards");
        cardsTold = told;
        lobbyCommunicator.RequestStatus(playerID);
        After(moment, () =>
        {
            if (cardsTold == told && At == Whereabouts.Result)
                skipCards = MessageBox.Show(MessageBox.Type.Info, Localization.Localize("important"), Localization.Localize("no_connection_skip_cards"), _ => TellCards(null));
        });
        After(cardPatience, () =>
        {
            if (cardsTold == told)
                TellCards(null);
        });
    }

    [Message(Sender.Server)]
    void getPlayerStatus(PlayerState state, string progress)
    {
        Log.Info($"getPlayerStatus: {state} adv json {progress}");
        TellCards(state == PlayerState.recievedCards ? progress : null);
    }

    void TellCards(string? progress)
    {
        var told = cardsTold;
        cardsTold = null;
        MessageBox.TakeBack(skipCards);
        told?.Invoke(progress);
    }
}
