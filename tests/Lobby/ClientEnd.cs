using System.Net;
using System.Runtime.CompilerServices;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// A client as the lobby sees it: reads every message that there is, writes it into a diary, and goes where it is sent.
/// </summary>
sealed class ClientEnd
{
    public static readonly List<string> Diary = [];
    static readonly Dictionary<string, (string ticket, string key)> tickets = [];
    static Link link = null!;

    /// <summary>Lines of others' talk.</summary>
    static int heard;

    public static LinkPeer Lobby => link.Peers[0];

    /// <summary>The room that it sits in, or was sent to.</summary>
    public static string Room = "";

    /// <summary>Says yes to invitations, as a client in the arena does.</summary>
    public static bool Accepts = true;

    /// <summary>Says no to them.</summary>
    public static bool Declines;

    /// <summary>The hero with which it plays there; without one it only goes in.</summary>
    public static GameVars.TypeOfHero Hero = GameVars.TypeOfHero.undefined;

    /// <summary>Goes into the rooms that it is sent to.</summary>
    public static bool Goes = true;

    /// <param name="isBack">It has been there before, and only its line is new.</param>
    public static void Start(int port, string token, bool isBack = false)
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        Network.Connected += _ => Diary.Add("in the room");
        Network.Failed += reason => Diary.Add($"room: {reason}");
        Connect(port, token, isBack);
    }

    public static void Connect(int port, string token, bool isBack = false)
    {
        link = Link.Join("localhost", port);
        link.TimeOut = 5;
        link.Listen(new ClientEnd());
        link.Failed += _ => Connect(port, token);
        link.Ended += why =>
        {
            Diary.Add("lobby lost");
            if (why == Ending.TimedOut)
                Connect(port, token, isBack: true);
        };
        link.Connected += _ =>
        {
            if (token != "")
                Lobby.SignIn(token);
            Lobby.isMyPlayerOnline(0);
            Lobby.receivePlayerInfo(0, "Liar", 99, "", "", "", 1000, isBack, "", 15, 9999, true);
            Lobby.HeardLines(heard);
        };
    }

    public static void Search(GameModeType mode = GameModeType.casual)
    {
        Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Search);
        Lobby.RankedGameRequest(99, 0, GameRoomType.RoomType.liveArena, mode, 1);
    }

    /// <summary>With the ticket that the lobby has given for this room, if there is one.</summary>
    public static void Enter(string room)
    {
        Room = room;
        var port = IPEndPoint.Parse(room).Port;
        var (ticket, key) = tickets.GetValueOrDefault(room, ("", ""));
        if (Hero == GameVars.TypeOfHero.undefined)
            Network.Join(PublicKey.From(key), "localhost", port, ticket);
        else
            ClientRoomCommunicator.Join("localhost", port, new() { heroType = Hero }, ticket, key);
    }

    public static string TicketFor(string room) => tickets.GetValueOrDefault(room).ticket ?? "";

    static void Note(object?[] values, [CallerMemberName] string name = "") => Diary.Add($"{name}({string.Join(", ", values.Select(Tell))})");

    static string Tell(object? value) => value switch
    {
        Array list => $"[{string.Join(' ', list.Cast<object>().Select(Tell))}]",
        LobbyPlayerInfo player => player.isBot ? "bot" : $"{player.heroName}",
        _ => $"{value}",
    };

    // ---- the client's readers, as its own code has them
    [Message(Sender.Server)] void loadConfigResponse(string text) => Note([text]);
    [Message(Sender.Server)] void loadAllJsonsResponse(string text) => Note([text]);
    [Message(Sender.Server)] void loadVarsResponse(string text) => Note([text]);
    [Message(Sender.Server)] void loadPassivesResponse(string text) => Note([text]);
    [Message(Sender.Server)] void getVersion(string version) => Note([version]);
    [Message(Sender.Server)] void PingLobbyReply(float sent) => Note([sent]);
    [Message(Sender.Server)] void PlayersInLobby(int count) => Note([count]);
    [Message(Sender.Server)] void receiveLobbyTime(string time) => Note([time]);
    [Message(Sender.Server)] void confirmationForPlayerOnlineStatus(int id, bool online, bool loggedIn) => Note([id, online, loggedIn]);
    [Message(Sender.Server)] void receiveLobbyPlayerStatus(LobbyPlayerInfo.Status status) => Note([status]);
    [Message(Sender.Server)] void PlayersOnline(bool _, LobbyPlayerInfo[] players) => Note([players]);
    [Message(Sender.Server)] void receiveLobbyPlayersList(bool _, LobbyPlayerInfo[] players) => Note([players]);
    [Message(Sender.Server)] void PlayerConnected(LobbyPlayerInfo player) => Note([player]);
    [Message(Sender.Server)] void PlayerDisconnected(LobbyPlayerInfo player) => Note([player]);
    [Message(Sender.Server)] void DisconnectPlayerFromLobby() => Note([]);

    /// <summary>It comes again and again, and isn't in the diary.</summary>
    public static PlayerStanding Standing = new();
    [Message(Sender.Server)] void TellStanding(PlayerStanding now) => Standing = now;
    [Message(Sender.Server)] void NotNow(string why) => Note([why]);
    [Message(Sender.Server)] void ReceiveSearchTime(int seconds) => Note([seconds]);
    [Message(Sender.Server)] void AwaitFreeRoom() => Note([]);
    [Message(Sender.Server)]
    void SendRankedInviteToAll(int seconds, LobbyPlayerInfo[] players)
    {
        Note([seconds, players]);
        if (Accepts || Declines)
            Lobby.RankedInviteResponse(0, !Declines);
    }
    [Message(Sender.Server)] void SendRankedInviteAnswerToAll(LobbyPlayerInfo player, bool answer, int all, int answered) =>
        Note([player, answer, all, answered]);
    [Message(Sender.Server)] void SeatTicket(IPEndPoint room, string ticket, string key) => tickets[room.ToString()] = (ticket, key);
    [Message(Sender.Server)]
    void MatchStartedRanked(IPEndPoint room, int team)
    {
        Note([team]);
        Go(room);
    }
    [Message(Sender.Server)] void CancelInviteToAll(bool stays) => Note([stays]);
    [Message(Sender.Server)] void SearchEnded(string why) => Note([why]);
    [Message(Sender.Server)] void CancelNotAllFriendsMadeIt() => Note([]);
    [Message(Sender.Server)] void FriendTurnedBack(IPEndPoint room) => Note([]);
    [Message(Sender.Server)] void CancelMatchMakingByFriend(bool _) => Note([]);
    [Message(Sender.Server)] void SetRemainigBanTime(float seconds) => Note([seconds]);
    [Message(Sender.Server)] void BannedForTime(int seconds) => Note([seconds]);

    [Message(Sender.Server)] void SendPlayerMatchRequest(LobbyPlayerInfo from, bool _) => Note([from]);
    [Message(Sender.Server)] void OnPlayerAnsweredOnFriendsGameRequest(LobbyPlayerInfo[] players, LobbyPlayerInfo owner, bool _) => Note([players, owner]);
    [Message(Sender.Server)] void FriendIsAlredyInGame() => Note([]);
    [Message(Sender.Server)] void CancelFriendMatchByOwnerToAll() => Note([]);
    [Message(Sender.Server)] void FriendSearchesFor(GameModeType mode) => Note([mode]);
    [Message(Sender.Server)] void OnFriendStartSearchingGame(bool started) => Note([started]);
    [Message(Sender.Server)] void ReceiveExtraInfo(string[] info, bool _) => Note([info]);
    [Message(Sender.Server)]
    void receivePrivateChat(int sender, string text)
    {
        heard += sender == 0 ? 0 : 1;
        Note([sender, text]);
    }

    [Message(Sender.Server)]
    void createGameRoomResponse(IPEndPoint room)
    {
        Note([]);
        Go(room);
    }
    [Message(Sender.Server)] void createGameRoomDuplicateResponse() => Note([]);
    [Message(Sender.Server)]
    void getListOfAvailableGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most, int[] modes)
    {
        Note([names, isPrivate, connected, most, modes]);
        Room = $"{addresses[0]}:{ports[0]}";
    }
    [Message(Sender.Server)] void getListOfAvailableGameRoomsEmptyResponse() => Note([]);
    [Message(Sender.Server)]
    void getListOfSpectatableGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most, int[] modes)
    {
        Note([names, isPrivate, connected, most, modes]);
        Room = $"{addresses[0]}:{ports[0]}";
    }
    [Message(Sender.Server)] void getListOfSpectatableGameRoomsEmptyResponse() => Note([]);
    [Message(Sender.Server)]
    void getListOfAllGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most,
        bool[] open, bool[] locked, bool[] spectable, bool[] tournament, bool[] ranked, int[] modes) =>
            Note([names, open, locked, spectable, tournament, ranked, modes]);
    [Message(Sender.Server)]
    void getListOfAvailableTwitchPlayGameRoomsResponse(string[] addresses, int[] ports, string[] names, bool[] isPrivate, int[] connected, int[] most) =>
        Note([names]);
    [Message(Sender.Server)] void getListOfAvailableTwitchPlayGameRoomsEmptyResponse() => Note([]);
    [Message(Sender.Server)]
    void joinGameRoomResponse(bool accepted, IPEndPoint room, GameRoomType.RoomType type, string reason)
    {
        Note([accepted, reason]);
        if (accepted)
            Go(room);
    }
    [Message(Sender.Server)]
    void spectateGameRoomResponse(bool accepted, IPEndPoint room, GameRoomType.RoomType type, string reason)
    {
        Note([accepted, reason]);
        if (accepted)
            Go(room);
    }
    [Message(Sender.Server)]
    void getAvailableGameRoomResponse(IPEndPoint room, bool ready)
    {
        Note([ready]);
        if (ready)
            Go(room);
    }
    [Message(Sender.Server)] void gameRoomPlayerCountUpdate(IPEndPoint room, int players, int most) => Note([players, most]);
    [Message(Sender.Server)]
    void ReconnectWithRoom(IPEndPoint room)
    {
        Note([]);
        Room = room.ToString();
    }

    [Message(Sender.Server)] void getPlayerStatus(AfterGameCardsManager.PlayerState state, string progress) => Note([state, progress]);
    [Message(Sender.Server)] void receiveCards(string progress) => Note([progress]);
    [Message(Sender.Server)] void receiveCard(string card) => Note([Json.Parse(card)["bought"].Text]);

    [Message(Sender.Server)] void tournamentApplicationSuccess(bool accepted) => Note([accepted]);
    [Message(Sender.Server)] void updateTournamentWaitInfo(int players, int seconds) => Note([players, seconds]);
    [Message(Sender.Server)] void tournamentInvite() => Note([]);
    [Message(Sender.Server)] void tournamentInviteCanceled(bool total, int players) => Note([total, players]);
    [Message(Sender.Server)] void tournamentScheldule(bool _, string bracket) => Note([bracket]);
    [Message(Sender.Server)]
    void createGameRoomResponseForTournament(IPEndPoint room, int team)
    {
        Note([team]);
        Go(room);
    }
    [Message(Sender.Server)] void joinTournamentRoom(IPEndPoint room) => Note([]);
    [Message(Sender.Server)] void PlayerTournamentStatus(bool takesPart, string bracket, int result) => Note([takesPart, bracket, result]);

    [Message(Sender.Server)] void answerFriendRequestNotification(int asker) => Note([asker]);
    [Message(Sender.Server)] void answerFriendRemoveNotification(int remover) => Note([remover]);
    [Message(Sender.Server)] void answerOnRequestResponse(int other) => Note([other]);
    [Message(Sender.Server)] void newRequestAvailable() => Note([]);
    [Message(Sender.Server)] void newNotificationsAvailable() => Note([]);
    [Message(Sender.Server)] void answerClanRequest(string clan) => Note([clan]);
    [Message(Sender.Server)] void removePlayerFromClanRequest() => Note([]);
    [Message(Sender.Server)] void ToldLines() => Note([]);
    [Message(Sender.Server)] void MatchBooked() => Note([]);
    [Message(Sender.Server)]
    void globalChat(string tab, string clan, string line, int sender, string name)
    {
        heard += sender == 0 ? 0 : 1;
        Note([tab, clan, line, sender, name]);
    }

    static void Go(IPEndPoint room)
    {
        Room = room.ToString();
        if (Goes && !Declines)
            Enter(Room);
    }
}
