using Ruckus.Engine;
using PlayerState = Ruckus.Game.AfterGameCardsManager.PlayerState;

namespace Ruckus.Game;

// Into the arena and out of it.
partial class ClientNetworkManagerNew
{
    ICommand? afterLoadLevelCommand;

    /// <summary>The room has told the result; null after an error.</summary>
    public event Action<Json?>? CallOnGameOver;
    public event Action<PlayerInfo, bool>? OnSetMyHero;
    public Action? OnPlayersListRefreshed;

    internal void TellGameOver(Json? result) => CallOnGameOver?.Invoke(result);
    internal void TellMyHero(PlayerInfo own) => OnSetMyHero?.Invoke(own, false);
    public void PlayersListRefreshed() => OnPlayersListRefreshed?.Invoke();

    /// <summary>Into the arena, and there the command.</summary>
    public void loadLevel(ICommand? command = null) => afterLoadLevelCommand = command;

    /// <summary>A match of this program alone.</summary>
    /// <param name="players">The own one and bots; null for the own one alone.</param>
    public void connectOffline(LobbyPlayerInfo[]? players = null) { }

    /// <summary>Back into the city.</summary>
    public void LoadPreGame()
    {
        init();
        SceneSwitcher.Instance?.SwitchScene(GameVars.SCENE_PREGAME, withInterscene: true, OnLoaded: OnPreGameScene);
    }

    void OnPreGameScene()
    {
        Note(nameof(OnPreGameScene));
        if (LoginManager.firstLogin)
            LoginManager.firstLogin = false;
        else
            Get<LoginManager>()!.SoftLogin();
        GameVars.gameState = GameVars.GameState.Lobby;
        HasArrived = true;
        LoadingScreenController.StageCompleted();
        LoadingScreenController.Finish();
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.INITPREGAME);
        OfferReturn();
    }

    public void LoadCheckForCards() { }

    [Message(Sender.Server)] void getPlayerStatus(PlayerState state, string progress) { }
}
