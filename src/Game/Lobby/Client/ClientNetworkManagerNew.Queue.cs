using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

// Looking for a match, alone, with a friend or in a tournament.
partial class ClientNetworkManagerNew
{
    /// <summary>With the seconds that it will take.</summary>
    public event Action<int>? OnReceiveSearchTime;
    public event Action? OnAcceptRankedGame, OnMatchStartedRanked, OnBanTime;

    /// <summary>Of all players so many have answered.</summary>
    public event Action<int, int>? OnRankedInviteAnswer;
    public Action<string[]>? OnExtraInfoReceived;

    /// <summary>The lobby has ended the search, or can't take part in it.</summary>
    public event Action? OnSearchEnded;

    /// <summary>What is searched for.</summary>
    GameModeType? sought;

    public void SendRanekedGameRequest(GameModeType mode)
    {
        sought = mode;
        lobbyCommunicator.SendRankedGameRequest(defaultRoomType, mode);
    }

    public void CancelRanekedGameRequest()
    {
        sought = null;
        lobbyCommunicator.CancelRankedGameRequest(defaultRoomType);
        changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Pregame);
    }

    /// <summary>A lobby that has started anew knows nothing of a search.</summary>
    void SearchAgain()
    {
        if (sought is { } mode)
            SendRanekedGameRequest(mode);
    }

    public void AcceptRankedGame()
    {
        lobbyCommunicator.AcceptRankedInviteResponse();
        changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Accept);
        OnAcceptRankedGame?.Invoke();
    }

    public void DeclineRankedGame() => lobbyCommunicator.DeclineRankedInviteResponse();

    [Message(Sender.Server)] void ReceiveSearchTime(int seconds) => OnReceiveSearchTime?.Invoke(seconds);

    /// <summary>Who has searched wants to play: he isn't asked again.</summary>
    [Message(Sender.Server)] void SendRankedInviteToAll(int seconds, LobbyPlayerInfo[] players) => AcceptRankedGame();
    [Message(Sender.Server)] void SendRankedInviteAnswerToAll(LobbyPlayerInfo player, bool accepts, int all, int answered) => OnRankedInviteAnswer?.Invoke(all, answered);
    [Message(Sender.Server)]
    void MatchStartedRanked(IPEndPoint room, int team)
    {
        sought = null;
        lobbyCommunicator.RankedCreateGameRoomResponse(room, team);
        OnMatchStartedRanked?.Invoke();
    }
    [Message(Sender.Server)]
    void CancelInviteToAll(bool staysInQueue)
    {
        if (staysInQueue)
            return;
        sought = null;
        changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Pregame);
        OnSearchEnded?.Invoke();
    }
    [Message(Sender.Server)] void CancelNotAllFriendsMadeIt() { }
    [Message(Sender.Server)] void BannedForTime(int seconds) { }
    [Message(Sender.Server)] void SetRemainigBanTime(float seconds) => OnBanTime?.Invoke();

    [Message(Sender.Server)] void SendPlayerMatchRequest(LobbyPlayerInfo friend, bool _) { }
    [Message(Sender.Server)] void OnPlayerAnsweredOnFriendsGameRequest(LobbyPlayerInfo[] players, LobbyPlayerInfo owner, bool _) { }
    [Message(Sender.Server)] void CancelMatchMakingByFriend(bool _) { }
    [Message(Sender.Server)] void CancelFriendMatchByOwnerToAll() { }
    [Message(Sender.Server)] void OnFriendStartSearchingGame(bool started) { }
    [Message(Sender.Server)] void FriendIsAlredyInGame() { }
    [Message(Sender.Server)] void ReceiveExtraInfo(string[] info, bool _) => OnExtraInfoReceived?.Invoke(info);

    [Message(Sender.Server)] void tournamentApplicationSuccess(bool _) { }
    [Message(Sender.Server)] void PlayerTournamentStatus(bool takesPart, string schedule, int result) { }
    [Message(Sender.Server)] void tournamentInvite() { }
    [Message(Sender.Server)] void tournamentInviteCanceled(bool isTotal, int players) { }
    [Message(Sender.Server)] void tournamentScheldule(bool _, string schedule) { }
    [Message(Sender.Server)] void createGameRoomResponseForTournament(IPEndPoint room, int team) => lobbyCommunicator.TournamentCreateGameRoomResponse(room, team);
    [Message(Sender.Server)] void updateTournamentWaitInfo(int players, int seconds) { }
    [Message(Sender.Server)] void joinTournamentRoom(IPEndPoint room) => lobbyCommunicator.ConnectTo_Tournament_GameRoom(room);

    [Message(Sender.Server)] void receiveCards(string cards) { }
    [Message(Sender.Server)] void receiveCard(string card) { }
}
