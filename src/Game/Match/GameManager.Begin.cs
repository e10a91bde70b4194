using System.Globalization;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>What a match does until it begins, and when it never does.</summary>
public sealed partial class GameManager
{
    /// <summary>Seconds on top of all that a search and its answers may take.</summary>
    const float gameDidNotStartDelay = 10;

    /// <summary>Before a match of one's own there is something to read first.</summary>
    const float progressExtendedDuration = 2, tooltipsDuration = 10;

    WaitForPlayersUI? waitForPlayersUI;

    /// <summary>The lobby has found a match, and waits for a room.</summary>
    bool isAwaitingRoom;

    void BeginToWait()
    {
        SetEvent(GAME, [$"{GameVars.gameMode}", START]);
        SetProgressionEventStart($"{GAME}{GameVars.gameMode}");
        if (NetworkUtils.IsDebug) // a room notes it itself
            TellTime(time => GameVars.stat_start_time = time);
        if (NetworkUtils.IsServer)
            return;
        if (GameVars.wUI)
        {
            var canvas = new Canvas("wait for players") { Order = 1 };
            waitForPlayersUI = canvas.Put(new WaitForPlayersUI(NetworkUtils.IsClient && !GameVars.spectateMode ? HomeButton : null));
            canvas.Put(new MessageBox()); // the match's own one can't be seen on the way there
            if (ClientNetworkManagerNew.loadingLevel)
                waitForPlayersUI.SetWaitForOtherPlayers();
            else
                waitForPlayersUI.SetPlayersAreComing();
        }
        if (ClientNetworkManagerNew.Instance.OrNull() is { } client)
        {
            client.OnReceiveSearchTime += SearchTimeReceived;
            client.OnRankedInviteAnswer += RankedInviteAnswered;
            client.OnAwaitFreeRoom += AwaitFreeRoom;
        }
        beginRoutine = Run(waitForBegin(
            GameVars.UIDELAY + (GameVars.TIMETOSTARTRANKEDFIRST + GameVars.TIMETOSTARTACCEPTRANKED) + gameDidNotStartDelay, GameVars.SEARCHRETRIES));
    }

    IEnumerator<Wait> ShowAdvice()
    {
        yield return Wait.Seconds(progressExtendedDuration);
        waitForPlayersUI.OrNull()?.ShowAdvice(true);
        yield return Wait.Seconds(tooltipsDuration);
        waitForPlayersUI.OrNull()?.ShowAdvice(false);
        ClientNetworkManagerNew.Instance.OrNull()?.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.InGame);
    }

    void EndToWait()
    {
        waitForPlayersUI.OrNull()?.Hide();
        waitForPlayersUI = null;
        if (ClientNetworkManagerNew.Instance.OrNull() is not { } client)
            return;
        client.OnReceiveSearchTime -= SearchTimeReceived;
        client.OnRankedInviteAnswer -= RankedInviteAnswered;
        client.OnAwaitFreeRoom -= AwaitFreeRoom;
    }

    void SearchTimeReceived(int seconds)
    {
        isAwaitingRoom = false;
        waitForPlayersUI.OrNull()?.SetWaitForOtherPlayers();
        waitForPlayersUI.OrNull()?.SetTime(seconds);
    }

    void RankedInviteAnswered(int all, int answered)
    {
        isAwaitingRoom = false;
        waitForPlayersUI.OrNull()?.SetPlayersAreComing(all, answered);
    }

    void AwaitFreeRoom()
    {
        isAwaitingRoom = true;
        waitForPlayersUI.OrNull()?.ClearMessage();
        waitForPlayersUI.OrNull()?.SetTitle(Localization.Localize("rooms_taken"));
    }

    /// <summary>After all attempts the player goes back to where he came from.</summary>
    IEnumerator<Wait> waitForBegin(float delay, int retries)
    {
        for (; retries >= 0; retries--)
        {
            yield return Wait.Seconds(delay);
            if (GameVars.playersReadyToPlay)
                yield break;
            if (isAwaitingRoom || Network.IsConnected)
                retries++; // the lobby keeps his place, and a room knows itself how long it waits for others
            var waiting = ClientNetworkManagerNew.Instance.OrNull();
            SetEvent(GAMEDIDNOTSTART, waiting is null ? "debug" : $"{waiting.PlayerStatus}");
            if (ClientNetworkManagerNew.loadingLevel)
                waiting?.OnBattleArena(); // asks the lobby again
        }
        if (ClientNetworkManagerNew.Instance.OrNull() is not { } client)
            yield break;
        cleanUp();
        client.LoadPreGame("search_ended");
        Network.Stop();
    }

    /// <summary>A new player meets the town piece by piece. What a room does isn't this program's to change.</summary>
    void initSpecificFeatures()
    {
        if (!GameVars.wSelectiveFeatures || GameVars.TUTORIAL || GameVars.gameMode == GameModeType.training || !NetworkUtils.IsDebug || AccountUserLoginData.IfAny is not { Record.arena_games: <= 2 } account)
            return;
        foreach (var area in World.FindAll<AreaDamage>())
            area.RemoveArea();
        if (account.Record.arena_games > 1)
            return;
        GoldInstantiateManager.instance.OrNull()?.SetGoldActive(false);
        ArenaMap.GetNpcManager().OrNull()?.DisableGoldReward();
        GetInGameGUI.OrNull()?.HidePlantsUI();
        if (account.Record.arena_games == 0)
            ArenaMap.Singleton!.detonationManager.OrNull()?.StopDetonationManager();
    }

    /// <summary>The lobby's clock, or this machine's where there is no lobby.</summary>
    internal static void TellTime(Action<string> then)
    {
        if (!GameVars.offline && ClientNetworkManagerNew.Instance.OrNull() is { lobbyCommunicator.connectedToLobby: true } client)
            client.getLobbyTime(then);
        else
            then(LocalTime);
    }

    internal static string LocalTime => TimeUtils.GetCurrentCET().ToString(LobbyDocuments.DateForm, CultureInfo.InvariantCulture);
}
