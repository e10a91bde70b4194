using Ruckus.Engine;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

// What the player is doing, as the lobby knows it.
partial class ClientNetworkManagerNew
{
    /// <summary>What was changed while there was no lobby to tell it to.</summary>
    readonly Queue<Status> statuses = new();
    Action<string>? LobbyTimeReceived;

    /// <summary>Each scene and page that changes it says so. Writing it tells nobody.</summary>
    public Status PlayerStatus { get; set; }

    /// <summary>As the lobby has told it last.</summary>
    public PlayerStanding Standing { get; private set; } = new();

    /// <summary>The player is engaged in something else than before.</summary>
    public event Action? OnStanding;

    /// <summary>Over which line he was told it.</summary>
    LinkPeer? toldOver;

    [Message(Sender.Server)]
    void TellStanding(PlayerStanding now)
    {
        var before = Standing;
        Standing = now;
        if (toldOver != lobbyCommunicator.Peer && before.isTogether && now is { isTogether: false, isAwaited: false } && !IsWaitingInArena)
            Bell.Tell("pair_lost"); // nobody could say so while the line was dead
        toldOver = lobbyCommunicator.Peer;
        Duo.Follow(before, now);
        OnStanding?.Invoke();
        if (IsWaitingInArena && afterLoadLevelCommand is TurnBack command)
            command.Execute();
    }

    [Message(Sender.Server)]
    void NotNow(string why)
    {
        if (why == "invite_over" && Bell.End(invitation)) // he hasn't said anything yet
            Bell.TellWords(string.Format(Localization.Localize("invite_missed"), caller));
        else
            Bell.Tell(why);
    }

    public Whereabouts At => PlayerStatus switch
    {
        Status.Pregame when GuiOrganize.instance != null => Whereabouts.Town,
        Status.Aftergame or Status.GameOver => Whereabouts.Result,
        _ => Whereabouts.Busy,
    };

    public void changeLobbyPlayerStatus(Status status)
    {
        Log.Info($"{nameof(changeLobbyPlayerStatus)}: {status}");
        PlayerStatus = status;
        if (lobbyCommunicator.Peer is null)
            statuses.Enqueue(status);
        else
            lobbyCommunicator.changeLobbyPlayerStatus(status);
    }

    /// <summary>The connection stands again. A lobby that has started anew knows of nobody what he does.</summary>
    void TellStatuses()
    {
        if (statuses.Count == 0 && PlayerStatus != Status.undefined)
            statuses.Enqueue(PlayerStatus);
        while (statuses.TryDequeue(out var status))
            changeLobbyPlayerStatus(status);
    }

    public void getLobbyPlayerStatus(int player) => lobbyCommunicator.getLobbyPlayerStatus(player);

    /// <summary>Asks the lobby for its clock. The latest asker alone is answered.</summary>
    public void getLobbyTime(Action<string> answer)
    {
        LobbyTimeReceived = answer;
        lobbyCommunicator.Tell(lobby => lobby.getLobbyTime());
    }

    [Message(Sender.Server)]
    void receiveLobbyTime(string time)
    {
        Log.Info($"{nameof(receiveLobbyTime)}: {time}");
        var answer = LobbyTimeReceived;
        LobbyTimeReceived = null;
        answer?.Invoke(time);
    }

    [Message(Sender.Server)]
    void receiveLobbyPlayerStatus(Status status)
    {
        Log.Info($"{nameof(receiveLobbyPlayerStatus)}: {status}");
        hasNoSeat = status != Status.InGame;
        if (status is Status.undefined or Status.InGame)
            return;
        MessageBox.ForceHide();
        if (status is Status.Loading or Status.Accept && IsWaitingInArena)
            afterLoadLevelCommand?.Execute();
    }

    [Message(Sender.Server)]
    void DisconnectPlayerFromLobby()
    {
        Log.Info("PLAYER DISCONNECTED BY LOBBY");
        lobbyCommunicator.DisconnectedWithOtherDevice();
    }

    void FocusChanged(bool isFocused)
    {
        Log.Info($"{nameof(FocusChanged)} {isFocused}");
        if (PlayerStatus == Status.undefined)
            return;
        if (isFocused && !GameVars.offline)
            reconnectLobby();
        else if (!isFocused && PlayerStatus is Status.Search or Status.Accept)
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.APPLOSEFOCUS, PlayerStatus.ToString());
    }
}
