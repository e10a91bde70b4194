using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

// Tournaments, and the cards after a match. Their panels listen here.
partial class ClientNetworkManagerNew
{
    /// <summary>The application has been answered.</summary>
    public event Action<bool>? OnTournamentRequestAccepted;

    /// <summary>Who plays whom, as the lobby writes it.</summary>
    public event Action<string>? OnTournamentSchedule;

    /// <summary>Seconds until it begins.</summary>
    public event Action<int>? OnTournamentWait;

    /// <summary>Whether the player takes part, and how far he has come.</summary>
    public event Action<bool, int>? OnTournamentStatus;

    /// <summary>The card that was drawn, as text.</summary>
    public event Action<string>? OnCardReceived;

    /// <summary>How far the draw is. Mostly whoever draws has counted along.</summary>
    public event Action<string>? OnCardsCounted;

    public void SendTournamentRequest() => lobbyCommunicator.SendTournamentApplicationRequest(defaultRoomType);
    public void CancelTournamentRequest() => lobbyCommunicator.CancelTournamentApplications();
    public void CheckPlayerTournamentStatus() => lobbyCommunicator.CheckIsPlayerPartOfTournament();
    public void SendTournamentInviteAnswer(bool accepts) => lobbyCommunicator.SendTournamentInviteAnswer(accepts);

    [Message(Sender.Server)]
    void tournamentApplicationSuccess(bool isAccepted)
    {
        MessageBox.ForceHide();
        OnTournamentRequestAccepted?.Invoke(isAccepted);
    }

    [Message(Sender.Server)]
    void PlayerTournamentStatus(bool takesPart, string schedule, int result)
    {
        timeToEndBan = 0;
        OnTournamentStatus?.Invoke(takesPart, result);
        if (takesPart)
            OnTournamentSchedule?.Invoke(schedule);
    }

    /// <summary>What the call is about, and how long it lasts, stands in the player's <see cref="Standing"/>.</summary>
    [Message(Sender.Server)] void tournamentInvite() => Log.Info(nameof(tournamentInvite));

    [Message(Sender.Server)]
    void tournamentInviteCanceled(bool isTotal, int players)
    {
        Log.Info(nameof(tournamentInviteCanceled));
        OnTournamentWait?.Invoke(30);
    }

    /// <summary>Nobody wants to read it during a match.</summary>
    [Message(Sender.Server)]
    void tournamentScheldule(bool _, string schedule)
    {
        if (GameVars.gameState == GameVars.GameState.InGame)
            return;
        OnTournamentSchedule?.Invoke(schedule);
    }

    [Message(Sender.Server)]
    void updateTournamentWaitInfo(int players, int seconds)
    {
        Log.Info($"Info message received! {seconds}");
        OnTournamentWait?.Invoke(seconds);
    }

    [Message(Sender.Server)]
    void createGameRoomResponseForTournament(IPEndPoint room, int team) => OnceArrived(() =>
    {
        if (!IsOver(room))
            lobbyCommunicator.TournamentCreateGameRoomResponse(room, team);
    });
    [Message(Sender.Server)] void joinTournamentRoom(IPEndPoint room) => OnceArrived(() => lobbyCommunicator.ConnectTo_Tournament_GameRoom(room));

    // ---- cards after a match

    public void AskForCards(int question)
    {
        Log.Info("ClientNetMng.AskForCards:");
        lobbyCommunicator.AskForCards(question);
    }

    public void DrawCard(int player) => lobbyCommunicator.DrawCard(player);
    public void DrawExtraCard(int player) => lobbyCommunicator.DrawExtraCard(player);

    [Message(Sender.Server)] void receiveCards(string cards) => OnCardsCounted?.Invoke(cards);
    [Message(Sender.Server)] void receiveCard(string card) => OnCardReceived?.Invoke(card);
}
