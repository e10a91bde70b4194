/*
 * Gives the lobby one method on LinkPeer for each thing it can say to a client. Each packs its
 * arguments into a list and hands them to Call, which sends them under the name of the calling
 * method. Name, order and types of the values are therefore the contract with the client's
 * handler, and as the list holds plain objects, the compiler can't compare the two ends. Nothing
 * is stored or awaited here: a reply comes as a message of its own.
 */
using System.Net;
using Ruckus.Engine;
using PlayerState = Ruckus.Game.AfterGameCardsManager.PlayerState;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

/// <summary>What the lobby tells a client.</summary>
public static class ToClient
{
    /// <summary>
    /// Call must stay directly inside each of these methods. Through a shared helper,
    /// CallerMemberName would give the helper's name, and the message would go out under that.
    /// </summary>
    extension(LinkPeer client)
    {
        // ---- connecting and presence
        public void loadConfigResponse(string configuration) => client.Call([configuration]);
        public void loadAllJsonsResponse(string bundle) => client.Call([bundle]);
        public void loadVarsResponse(string vars) => client.Call([vars]);
        public void loadPassivesResponse(string passives) => client.Call([passives]);
        public void getVersion(string version) => client.Call([version]);
        public void PingLobbyReply(float sent) => client.Call([sent]);

        /// <summary>For the console of those who have a role.</summary>
        public void PlayersInLobby(int count) => client.Call([count]);
        public void receiveLobbyTime(string time) => client.Call([time]);
        public void confirmationForPlayerOnlineStatus(int player, bool isOnline, bool isLoggedIn) => client.Call([player, isOnline, isLoggedIn]);
        public void receiveLobbyPlayerStatus(Status status) => client.Call([status]);
        // The list travels behind a constant true, so the handler has two parameters, a bool and
        // then the players.
        public void PlayersOnline(LobbyPlayerInfo[] players) => client.Call([true, players]);
        // Carries the same values as PlayersOnline; only the name tells the client which of the
        // two has come.
        public void receiveLobbyPlayersList(LobbyPlayerInfo[] players) => client.Call([true, players]);
        public void PlayerConnected(LobbyPlayerInfo player) => client.Call([player]);
        public void PlayerDisconnected(LobbyPlayerInfo player) => client.Call([player]);
        // An empty list is a whole message: the name says it all.
        public void DisconnectPlayerFromLobby() => client.Call([]);

        // ---- looking for a match
        public void ReceiveSearchTime(int seconds) => client.Call([seconds]);

        /// <summary>No match comes, with the key of the text that says why.</summary>
        public void SearchEnded([TextKey] string why) => client.Call([why]);

        /// <summary>All rooms are taken. He keeps his place until one is free.</summary>
        public void AwaitFreeRoom() => client.Call([]);
        public void SendRankedInviteToAll(int secondsToAnswer, LobbyPlayerInfo[] players) => client.Call([secondsToAnswer, players]);
        // The two counts stand side by side as ints, so swapping them would compile and only show
        // at the client: all goes first, answered last.
        public void SendRankedInviteAnswerToAll(LobbyPlayerInfo player, bool accepts, int all, int answered) => client.Call([player, accepts, all, answered]);

        /// <summary>Shown when he connects to that room, which proves itself by the key; an empty one takes it back.</summary>
        public void SeatTicket(IPEndPoint room, string ticket, string key) => client.Call([room, ticket, key]);
        public void MatchStartedRanked(IPEndPoint room, int team) => client.Call([room, team]);
        public void CancelInviteToAll(bool staysInQueue) => client.Call([staysInQueue]);
        public void CancelNotAllFriendsMadeIt() => client.Call([]);

        /// <summary>Both have a seat there, but the other one has turned back before the match began.</summary>
        public void FriendTurnedBack(IPEndPoint room) => client.Call([room]);
        // The caller has nothing to choose, yet one value travels: the handler needs a bool
        // parameter for the constant true.
        public void CancelMatchMakingByFriend() => client.Call([true]);
        // Sent as a float, while BannedForTime sends an int. The value is boxed as the parameter's
        // type, so changing the type here changes what the handler gets.
        public void SetRemainigBanTime(float seconds) => client.Call([seconds]);
        public void BannedForTime(int seconds) => client.Call([seconds]);

        /// <summary>What he has asked for can't be, with the key of the text that says why.</summary>
        public void NotNow([TextKey] string why) => client.Call([why]);

        /// <summary>All that he is engaged in.</summary>
        public void TellStanding(PlayerStanding standing) => client.Call([standing]);

        // ---- duo
        public void SendPlayerMatchRequest(LobbyPlayerInfo from) => client.Call([from, true]);
        // The owner is sent on his own after the players, so the client needn't search the list
        // for him; a constant true closes the message.
        public void OnPlayerAnsweredOnFriendsGameRequest(LobbyPlayerInfo[] players, LobbyPlayerInfo owner) => client.Call([players, owner, true]);
        public void FriendIsAlredyInGame() => client.Call([]);
        public void CancelFriendMatchByOwnerToAll() => client.Call([]);
        public void FriendSearchesFor(GameModeType mode) => client.Call([mode]);
        public void OnFriendStartSearchingGame() => client.Call([true]);
        // The array is one element of the outer list, so it arrives as a single value. Passing
        // info itself to Call would compile as well, but spread its strings out as separate
        // values. The lobby's message of the same name has the receiver in front.
        public void ReceiveExtraInfo(string[] info) => client.Call([info, true]);
        public void receivePrivateChat(int sender, string text) => client.Call([sender, text]);

        // ---- rooms that players choose. Entry i of each list describes room i
        public void createGameRoomResponse(IPEndPoint room) => client.Call([room]);
        public void createGameRoomDuplicateResponse() => client.Call([]);
        // All seven arrays need the same length, for nothing but the index joins them:
        // addresses[2], ports[2] and modes[2] belong to one room. Address and port go separately
        // here, unlike the messages that carry an IPEndPoint.
        public void getListOfAvailableGameRoomsResponse(string[] addresses, int[] ports, string[] names,
            bool[] isPrivate, int[] connected, int[] most, int[] modes) =>
            client.Call([addresses, ports, names, isPrivate, connected, most, modes]);
        // No rooms at all has a message of its own, without values, in place of seven empty
        // arrays.
        public void getListOfAvailableGameRoomsEmptyResponse() => client.Call([]);
        // Same seven lists in the same order as for the available rooms, so a change to one layout
        // doesn't reach the other by itself.
        public void getListOfSpectatableGameRoomsResponse(string[] addresses, int[] ports, string[] names,
            bool[] isPrivate, int[] connected, int[] most, int[] modes) =>
            client.Call([addresses, ports, names, isPrivate, connected, most, modes]);
        public void getListOfSpectatableGameRoomsEmptyResponse() => client.Call([]);
        // Twelve lists: the first six are as in the shorter messages, then come five of flags, and
        // modes moves to the end. The flag lists share one type, so a mix-up among them compiles.
        public void getListOfAllGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most,
            bool[] isOpen, bool[] isLocked, bool[] isSpectable, bool[] isTournament, bool[] isRanked, int[] modes) =>
            client.Call([addresses, ports, names, isPrivate, connected, most, isOpen, isLocked, isSpectable, isTournament, isRanked, modes]);
        // Six lists only: these rooms are told without their modes.
        public void getListOfAvailableTwitchPlayGameRoomsResponse(string[] addresses, int[] ports,
            string[] names, bool[] isPrivate, int[] connected, int[] most) =>
            client.Call([addresses, ports, names, isPrivate, connected, most]);
        public void getListOfAvailableTwitchPlayGameRoomsEmptyResponse() => client.Call([]);
        // The room type isn't a parameter: liveArena is put in third place whatever room is meant,
        // and the reason follows as the fourth value.
        public void joinGameRoomResponse(bool isAccepted, IPEndPoint room, string reason) =>
            client.Call([isAccepted, room, GameRoomType.RoomType.liveArena, reason]);
        // Laid out like joinGameRoomResponse, constant type included, so both handlers take the
        // same four parameters.
        public void spectateGameRoomResponse(bool isAccepted, IPEndPoint room, string reason) =>
            client.Call([isAccepted, room, GameRoomType.RoomType.liveArena, reason]);
        public void getAvailableGameRoomResponse(IPEndPoint room, bool isReady) => client.Call([room, isReady]);
        public void gameRoomPlayerCountUpdate(IPEndPoint room, int players, int most) => client.Call([room, players, most]);
        public void ReconnectWithRoom(IPEndPoint room) => client.Call([room]);

        // ---- cards after a match
        public void getPlayerStatus(PlayerState state, string progress) => client.Call([state, progress]);
        public void receiveCards(string progress) => client.Call([progress]);
        public void receiveCard(string card) => client.Call([card]);
        /// <summary>One that he has left.</summary>
        public void MatchBooked() => client.Call([]);

        // ---- tournaments
        public void tournamentApplicationSuccess(bool isAccepted) => client.Call([isAccepted]);
        public void updateTournamentWaitInfo(int players, int seconds) => client.Call([players, seconds]);
        public void tournamentInvite() => client.Call([]);
        // The tournament part of the lobby sends true and 0 here, for a refused application as
        // well as for an answered invite.
        public void tournamentInviteCanceled(bool isTotal, int players) => client.Call([isTotal, players]);
        // The bracket is the second value; a constant true goes before it.
        public void tournamentScheldule(string bracket) => client.Call([true, bracket]);
        public void createGameRoomResponseForTournament(IPEndPoint room, int team) => client.Call([room, team]);
        public void joinTournamentRoom(IPEndPoint room) => client.Call([room]);
        // The player's question has the same name but carries only his id; direction and values
        // tell the two apart. The lobby answers with false, an empty bracket and 0, then sends the
        // ban time if one is running.
        public void PlayerTournamentStatus(bool takesPart, string bracket, int result) => client.Call([takesPart, bracket, result]);

        // ---- friends, clans, chat
        public void answerFriendRequestNotification(int asker) => client.Call([asker]);
        public void answerFriendRemoveNotification(int remover) => client.Call([remover]);
        public void answerOnRequestResponse(int other) => client.Call([other]);
        public void newRequestAvailable() => client.Call([]);
        public void newNotificationsAvailable() => client.Call([]);
        public void answerClanRequest(string clan) => client.Call([clan]);
        public void removePlayerFromClanRequest() => client.Call([]);
        /// <summary>Nothing is missing any more.</summary>
        public void ToldLines() => client.Call([]);
        // The line comes third, before its sender's id and name, in the same order as in the
        // longer resendChatToAll that a client sends.
        public void globalChat(string tab, string clan, string line, int sender, string name) => client.Call([tab, clan, line, sender, name]);
    }
}
