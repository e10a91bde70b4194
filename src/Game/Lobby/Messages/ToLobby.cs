/*
 * Gives a client one method on LinkPeer for each request to the lobby. Each only packs its
 * arguments and sends them through Call under its own name, so the lobby needs a handler of that
 * name whose parameters match in order and type. No method returns an answer; whatever the lobby
 * replies arrives as a separate message. Overloads share one name on the link and differ there
 * only by their values.
 */
using System.Net;
using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

/// <summary>What clients ask of the lobby. Rooms ask for documents in the same words.</summary>
public static class ToLobby
{
    /// <summary>
    /// An id among the values is only what the sender says of himself. The lobby's tournament
    /// handlers, for one, look the player up by his connection and leave the id unread.
    /// </summary>
    extension(LinkPeer lobby)
    {
        // ---- connecting and presence
        public void loadConfigRequest() => lobby.Call([]);
        public void loadAllJsonsRequest() => lobby.Call([]);
        public void loadVarsRequest() => lobby.Call([]);
        // Has no values, like loadVarsRequest, but a name of its own, so it needs its own handler.
        public void loadVarsRequestTest() => lobby.Call([]);
        public void loadPassivesRequest() => lobby.Call([]);
        public void sendVersion() => lobby.Call([]);
        public void PingLobby(float now) => lobby.Call([now]);
        public void getLobbyTime() => lobby.Call([]);

        /// <summary>From here on this connection is the player whose token this is.</summary>
        public void SignIn(string token) => lobby.Call([token]);
        public void isMyPlayerOnline(int id) => lobby.Call([id, true]);
        // Twelve values in a fixed order, with strings, ints and bools mixed. A new one has to be
        // added at the same place in the handler too.
        public void receivePlayerInfo(int peer, string name, int id, string country, string clan, string avatar, int games,
            bool isReconnecting, string lastPlayed, int league, int points, bool isAvailable) =>
            lobby.Call([peer, name, id, country, clan, avatar, games, isReconnecting, lastPlayed, league, points, isAvailable]);
        public void receivePlayerStatus(int peer, Status status) => lobby.Call([peer, status]);
        // The lobby's message of this name carries a state and a progress text instead of an id.
        public void getPlayerStatus(int id) => lobby.Call([id]);
        public void setSuggestionAvailableStatus(int id, bool isAvailable) => lobby.Call([id, isAvailable]);
        public void GetOnlinePlayersStatus(int id) => lobby.Call([id]);

        // ---- looking for a match
        public void RankedGameRequest(int id, int league, RoomType type, GameModeType mode, int accountLevel) =>
            lobby.Call([id, league, type, mode, accountLevel]);
        // Same five values as RankedGameRequest: the wish travels in the name alone, not in a
        // flag.
        public void RankedGameRequestWoBots(int id, int league, RoomType type, GameModeType mode, int accountLevel) =>
            lobby.Call([id, league, type, mode, accountLevel]);
        // Two ids take the place of the single one, as one array value. Their order matters: [7,
        // 9] puts 7 first as the owner and 9 second as the friend.
        public void RankedGameRequestGrouped(int[] ownerAndFriend, int league, RoomType type, GameModeType mode, int accountLevel) =>
            lobby.Call([ownerAndFriend, league, type, mode, accountLevel]);
        public void RankedInviteResponse(int id, bool accepts) => lobby.Call([id, accepts]);
        public void CancelRankGameRequest(int id) => lobby.Call([id]);
        public void GetRemainigBanTime(int id) => lobby.Call([id]);

        // ---- duo
        public void RequestPlayerToPlay(int id, int friend) => lobby.Call([id, friend]);
        public void OnPlayerAnswerOnFriendsGameRequest(int id, bool accepts) => lobby.Call([id, accepts]);
        public void CancelFriendMatchByOwner(int id) => lobby.Call([id]);
        public void ReadyForMatch(bool isReady) => lobby.Call([isReady]);
        public void ReceiveExtraInfo(int receiver, string[] info) => lobby.Call([receiver, info, true]);
        // Both ids are ints, so swapping them compiles: the sender goes first, then the receiver.
        // The message that reaches a client has only sender and text.
        public void sendPrivateChat(int id, int receiver, string text) => lobby.Call([id, receiver, text]);

        // ---- rooms that players choose
        public void createGameRoomRequest(string name, string password, RoomType type) => lobby.Call([name, password, type]);
        public void getListOfAvailableGameRoomRequest(RoomType type) => lobby.Call([type]);
        public void getListOfSpectatableGameRoomsRequest(RoomType type) => lobby.Call([type]);
        public void getListOfAllGameRoomsRequest(RoomType type) => lobby.Call([type]);
        public void getListOfTwitchPlayAvailableGameRoomRequest(RoomType type) => lobby.Call([type]);
        public void joinGameRoomRequest(IPEndPoint room, string password) => lobby.Call([room, password]);
        public void spectateGameRoomRequest(IPEndPoint room, string password) => lobby.Call([room, password]);
        public void getAvailableGameRoomRequest(RoomType type, string key) => lobby.Call([type, key]);
        // The type goes last, after the channel, whereas createGameRoomRequest has it third.
        public void sendCreateTwitchPlayRoomRequest(string name, string password, string channel, RoomType type) => lobby.Call([name, password, channel, type]);
        public void setMaxNumberOfPlayers(IPEndPoint room, int players) => lobby.Call([room, players]);

        // ---- cards after a match
        public void RequestStatus(int id) => lobby.Call([id]);
        // Carries the number of a question, not the player's id as the calls around it do.
        public void AskForCards(int question) => lobby.Call([question]);
        public void DrawCard(int id) => lobby.Call([id]);
        public void DrawExtraCard(int id) => lobby.Call([id]);

        // ---- tournaments
        public void TournamentApplicationRequest(int id, RoomType type) => lobby.Call([id, type]);
        public void CancelTournamentApplication(int id) => lobby.Call([id]);
        public void AcceptTournamentInvite(int id, bool accepts) => lobby.Call([id, accepts]);
        public void PlayerTournamentStatus(int id) => lobby.Call([id]);
        // Four values travel for two parameters: constant strings fill the second and fourth
        // places, so the handler must take four.
        public void receivePlayerTournament(int peer, bool isIn) => lobby.Call([peer, "", isIn, ""]);

        // ---- friends, clans, chat
        public void FriendRequestNotification(int id, int receiver) => lobby.Call([id, receiver]);
        public void FriendRemoveNotification(int id, int removed) => lobby.Call([id, removed]);
        // Shares its name with the next method. Here four values go out, beginning with the token;
        // there three, beginning with the id.
        public void answerOnRequest(string token, int id, string request, bool accepts) => lobby.Call([token, id, request, accepts]);
        public void answerOnRequest(int id, string request, bool accepts) => lobby.Call([id, request, accepts]);
        public void sendJoinClanRequest(string token, string id, string clan) => lobby.Call([token, id, clan]);
        // The id is a string in both forms of this request, though most calls here send it as an
        // int; the handler must take it as text.
        public void sendJoinClanRequest(string id, string clan) => lobby.Call([id, clan]);
        public void leaveClanRequest(int id, string member, string clan) => lobby.Call([id, member, clan]);

        /// <summary>How many lines of others' talk have come since this program began: those after them are told again.</summary>
        public void HeardLines(int count) => lobby.Call([count]);
        // Five values with the sender's id and name, against three in the shorter form. Both go
        // out under one name, so a handler for one doesn't fit the values of the other.
        public void resendChatToAll(string tab, string clan, string line, int id, string name) => lobby.Call([tab, clan, line, id, name]);
        public void resendChatToAll(string tab, string clan, string line) => lobby.Call([tab, clan, line]);
    }
}
