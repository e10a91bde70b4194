using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

// What a player asks of the lobby, apart from rooms of his choice.
partial class ClientLobbyCommunicator
{
    static int Own => ClientNetworkManagerNew.Own;
    static AccountUserLoginData Account => AccountUserLoginData.Instance;

    // ---- presence
    public void changeLobbyPlayerStatus(LobbyPlayerInfo.Status status) => Tell(lobby => lobby.receivePlayerStatus(myLobbyPeerID, status));
    public void getLobbyPlayerStatus(int player) => Tell(lobby => lobby.getPlayerStatus(player));
    public void GelAllOnlinePlayers() => Tell(lobby => lobby.GetOnlinePlayersStatus(Own));
    public void setSuggestionAvailableStatus(int player, bool isAvailable) => Tell(lobby => lobby.setSuggestionAvailableStatus(player, isAvailable));

    // ---- documents
    public void loadConfig() => Tell(lobby => lobby.loadConfigRequest());
    public void loadAllJsons() => Tell(lobby => lobby.loadAllJsonsRequest());
    public void getVersion() => Tell(lobby => lobby.sendVersion());

    public void loadVars()
    {
        Log.Info("send loadVarsRequest");
        Tell(lobby => lobby.loadVarsRequest());
    }

    public void loadVarsTest()
    {
        Log.Info("send loadVarsRequestTest");
        Tell(lobby => lobby.loadVarsRequestTest());
    }

    public void loadPassives()
    {
        Log.Info("send loadPassivesRequest");
        Tell(lobby => lobby.loadPassivesRequest());
    }

    // ---- looking for a match

    /// <summary>The league counts from 0 here, as the account has it.</summary>
    public void SendRankedGameRequest(RoomType type, GameModeType mode)
    {
        Log.Info(nameof(SendRankedGameRequest));
        hostNetworkManager.changeLobbyPlayerStatus(LobbyPlayerInfo.Status.Search);
        var (league, level) = (Account.leagueLevel, Account.account_level);
        if (GameVars.wBots)
            Tell(lobby => lobby.RankedGameRequest(Own, league, type, mode, level));
        else
            Tell(lobby => lobby.RankedGameRequestWoBots(Own, league, type, mode, level));
    }

    /// <summary>For both: the league between theirs, counted from 1.</summary>
    public void SendRankedGameRequestWithFriend(RoomType type, GameModeType mode, GameFriend friend)
    {
        Log.Info(nameof(SendRankedGameRequestWithFriend));
        var league = (friend.leagueLevel + Account.Record.league_level) / 2;
        Tell(lobby => lobby.RankedGameRequestGrouped([Own, friend.playerID], league, type, mode, Account.account_level));
    }

    public void CancelRankedGameRequest(RoomType type) => Tell(lobby => lobby.CancelRankGameRequest(Own));
    public void AcceptRankedInviteResponse() => Tell(lobby => lobby.RankedInviteResponse(Own, true));
    public void DeclineRankedInviteResponse() => Tell(lobby => lobby.RankedInviteResponse(Own, false));
    public void GetRemainigBanTime() => Tell(lobby => lobby.GetRemainigBanTime(Own));

    // ---- friends
    public void RequestPlayerToPlay(int friend) => Tell(lobby => lobby.RequestPlayerToPlay(Own, friend));
    public void SendAnswerOnFriendPlayRequest(bool accepts) => Tell(lobby => lobby.OnPlayerAnswerOnFriendsGameRequest(Own, accepts));
    public void CancelFriendMatchByOwner() => Tell(lobby => lobby.CancelFriendMatchByOwner(Own));
    public void CancelFriendMatchByFriend() => SendAnswerOnFriendPlayRequest(false);
    public void SendFriendRequestNotification(int sender, int receiver) => Tell(lobby => lobby.FriendRequestNotification(sender, receiver));
    public void SendFriendRemoveNotification(int sender, int receiver) => Tell(lobby => lobby.FriendRemoveNotification(sender, receiver));

    // ---- tournaments

    public void SendTournamentApplicationRequest(RoomType type) => Tell(lobby => lobby.TournamentApplicationRequest(Own, type));
    public void CheckIsPlayerPartOfTournament() => Tell(lobby => lobby.PlayerTournamentStatus(Own));
    public void SendTournamentInviteAnswer(bool accepts) => Tell(lobby => lobby.AcceptTournamentInvite(Own, accepts));
    public void CancelTournamentApplications() => Tell(lobby => lobby.CancelTournamentApplication(Own));
    public void receivePlayerTournament(bool isIn) => Tell(lobby => lobby.receivePlayerTournament(myLobbyPeerID, isIn));

    // ---- cards after a match
    public void RequestStatus(int player) => Tell(lobby => lobby.RequestStatus(player));
    public void AskForCards(int question) => Tell(lobby => lobby.AskForCards(question));
    public void DrawCard(int player) => Tell(lobby => lobby.DrawCard(player));
    public void DrawExtraCard(int player) => Tell(lobby => lobby.DrawExtraCard(player));
}
