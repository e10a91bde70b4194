using System.Net;
using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

/// <summary>Rooms that players choose: own ones with a name and perhaps a password, open ones, and those they may watch.</summary>
public sealed class LobbyRooms : LobbyPart
{
    /// <summary>Seconds that somebody may wait in his room for the first friend, and that a room takes to end.</summary>
    const double toMeet = 180, toEnd = 8;

    const string noRoom = "No room could be started.";

    static readonly IPEndPoint nowhere = new(IPAddress.Loopback, 0);

    /// <summary>The rooms that each player has in his list.</summary>
    readonly Dictionary<LobbyPlayer, HashSet<GameRoomInstance>> shown = [];

    /// <summary>Questions that may start a room, which is a process of its own.</summary>
    readonly RateLimit starts = new(3, 30);

    /// <summary>Wrong passwords: of each player, and of all who share a connection to the network.</summary>
    readonly RateLimit slips = new(5, 10);
    readonly RateLimits<string> slipsOfPlace = new(20, 60);

    InstanceManager rooms = null!;
    LobbySeats seats = null!;

    protected override void Created()
    {
        base.Created();
        (rooms, seats) = (Get<InstanceManager>()!, Get<LobbySeats>()!);
        rooms.Counted += TellCount;
        rooms.Refuse = client => client.joinGameRoomResponse(false, nowhere, noRoom);
        rooms.Seat = (room, client) => Lobby.For(client, player =>
            Give(player, room, watches: false, address => client.getAvailableGameRoomResponse(address, true),
                () => client.joinGameRoomResponse(false, nowhere, MatchRoom.IsGone)));
    }

    // ---- an own room

    [Message(Sender.Anyone)]
    void createGameRoomRequest(string name, string password, RoomType type, LinkPeer from) =>
        Lobby.For(from, player => Create(player, new()
        {
            name = name, password = password, roomType = (int)player.RoomsFor(type), mode = (int)GameModeType.custom
        }, room => room.SetGameAsCustom()));

    /// <summary>Only for registered streamers, each with his own channel.</summary>
    [Message(Sender.Anyone)]
    void sendCreateTwitchPlayRoomRequest(string name, string password, string channel, RoomType type, LinkPeer from) => Lobby.For(from, player =>
    {
        if (player.Account.channelName == "" || player.Account.channelName != channel)
            from.joinGameRoomResponse(false, nowhere, "This channel is not registered.");
        else
            Create(player, new() { name = name, password = password, roomType = (int)player.RoomsFor(type), mode = (int)GameModeType.twitch },
                room => room.setTwitchRoom(player.Id, player.Account.nickName, channel));
    });

    void Create(LobbyPlayer player, LobbyMatch match, Action<LinkPeer> introduce)
    {
        var client = player.Peer!;
        match.creator = player.Id;
        if (!Lobby.Backend.IsOpen)
            client.joinGameRoomResponse(false, nowhere, MatchQueue.Closed);
        else if (!Lobby.Backend.MayBeCalled(match.name, out match.name, out var refusal))
            client.joinGameRoomResponse(false, nowhere, refusal);
        else if (match.password.Length > Lengths.RoomPassword)
            client.joinGameRoomResponse(false, nowhere, "bad password");
        else if (WhyNot(player) is { } reason)
            client.joinGameRoomResponse(false, nowhere, reason);
        else if (!rooms.TryCreateInstance(InstanceManager.ZoneOf((RoomType)match.roomType), match.name))
            client.createGameRoomDuplicateResponse();
        else if (!starts.Allows(player))
            client.joinGameRoomResponse(false, nowhere, noRoom);
        else
        {
            var hadSeat = seats.Of(player.Id) is not null;
            Get<MatchQueue>()!.Desert(player);
            creating.Add(player);
            match.Opener = player.Place;
            Run(Open(player, match, introduce, mayFreePlace: hadSeat));
        }
    }

    /// <param name="mayFreePlace">The room that he has just given up may end now, and needs a moment for it.</param>
    IEnumerator<Wait> Open(LobbyPlayer player, LobbyMatch match, Action<LinkPeer> introduce, bool mayFreePlace)
    {
        var forsaken = Lobby.Service.HasPlaceFor(match) ? null : Forsaken(match);
        if (forsaken is not null)
        {
            Log.Info($"{forsaken.instanceId} makes place for others.");
            rooms.Stop(forsaken.instanceId);
        }
        if (forsaken is not null || mayFreePlace)
        {
            for (var end = Clock.Now + toEnd; Clock.Now < end && !Lobby.Service.HasPlaceFor(match);)
                yield return Wait.Next;
        }
        var request = new InstanceRequest(rooms, match) { Introduce = introduce };
        rooms.AddRequest(request);
        rooms.Run(rooms.CreateInstance(request, match.name, match.password));
        yield return request.WaitUntilDone();
        creating.Remove(player);
        if (request.Instance is { } room)
        {
            room.KeepSeat(player);
            seats.Give(room, [(player, -1)], watches: false, (_, address) => player.Peer!.createGameRoomResponse(address), Refuse);
        }
        else
            Refuse(player);
    }

    static void Refuse(LobbyPlayer player) => player.Peer?.joinGameRoomResponse(false, nowhere, noRoom);

    /// <summary>An own room in which nobody has met anybody for minutes. When there is no other place for this match, it ends for it.</summary>
    GameRoomInstance? Forsaken(LobbyMatch match) => rooms.Instances
        .Where(room => room.Match.IsOwn && !room.locked && room.playerCount <= 1 && Clock.Now - room.Since > toMeet && Lobby.Service.HasPlaceFor(match, room.Match))
        .MinBy(room => room.Since);

    readonly HashSet<LobbyPlayer> creating = [];

    internal bool IsOpening(LobbyPlayer player) => creating.Contains(player);

    string? WhyNot(LobbyPlayer player) => Get<LobbyEngagements>()!.WhyNot(player, LobbyEngagements.Wish.Room);

    /// <summary>The match begins: whoever has opened the room says so. For all others the room does.</summary>
    [Message(Sender.Anyone)]
    void setMaxNumberOfPlayers(IPEndPoint address, int players, LinkPeer from) => Lobby.For(from, player =>
    {
        if (Find(address, from) is not { } room || players is <= 0 or > MatchMaker.Places || room.Match.creator != player.Id)
            return;
        rooms.TryChangeMaxPlayerCountForGameRoom(room.gameRoomEndPoint, players);
        room.open = false; // bots may have places left, but nobody can come any more
    });

    // ---- any room

    [Message(Sender.Anyone)]
    void getAvailableGameRoomRequest(RoomType type, string key, LinkPeer from) => Lobby.For(from, player =>
        // He may have paid for a league match since he has signed in.
        Lobby.Ask(Lobby.Backend.Account(player.Id), account => FindAny(player, type, account is { hasLeagueEntry: true })));

    void FindAny(LobbyPlayer player, RoomType type, bool isLeague)
    {
        if (player.Peer is not { } client)
            return;
        if (!Lobby.Backend.IsOpen)
            client.joinGameRoomResponse(false, nowhere, MatchQueue.Closed);
        else if (WhyNot(player) is { } reason)
            client.joinGameRoomResponse(false, nowhere, reason);
        else if (!starts.Allows(player))
            client.joinGameRoomResponse(false, nowhere, noRoom);
        else if (rooms.GetInstance(InstanceManager.ZoneOf(player.RoomsFor(type)), client, out var room, isLeague))
            rooms.Seat(room!, client);
        else
            client.getAvailableGameRoomResponse(nowhere, false);
    }

    [Message(Sender.Anyone)]
    void joinGameRoomRequest(IPEndPoint address, string password, LinkPeer from) => Enter(address, password, from, watches: false, from.joinGameRoomResponse);

    [Message(Sender.Anyone)]
    void spectateGameRoomRequest(IPEndPoint address, string password, LinkPeer from) => Enter(address, password, from, watches: true, from.spectateGameRoomResponse);

    void Enter(IPEndPoint address, string password, LinkPeer from, bool watches, Action<bool, IPEndPoint, string> answer) => Lobby.For(from, player =>
    {
        var (room, reason) = (Find(address, from), "room full");
        var place = room?.gameRoomEndPoint ?? address;
        if ((room?.Kicked.Contains(player.Id) == true ? "kicked_message" : WhyNot(player)) is { } busy)
            answer(false, address, busy);
        else if (MayTry(player, room, password, ref reason) && (watches ? rooms.isInstanceAvailableForSpectation(place, password, out _, out reason)
            : rooms.isInstanceAvailable(place, password, out _, out reason, player)))
            Give(player, room!, watches, reached => answer(true, reached, reason), () => answer(false, address, MatchRoom.IsGone));
        else
            answer(false, address, reason);
    });

    /// <summary>Nobody finds a password out by trying: after a few wrong ones the right one isn't looked at either.</summary>
    bool MayTry(LobbyPlayer player, GameRoomInstance? room, string password, ref string reason)
    {
        if (room is null || !room.isPrivate || slips.WouldAllow(player) && slipsOfPlace.WouldAllow(player.Place)
            && (rooms.IsPasswordOf(room, password) || slips.Allows(player) && slipsOfPlace.Allows(player.Place)))
            return true;
        reason = "password_too_often";
        return false;
    }

    /// <summary>A place in another match that still waits for him is given up, as if he had left by choice; so is one in this match, if it is for trophies and he would rather watch it.</summary>
    void Give(LobbyPlayer player, GameRoomInstance room, bool watches, Action<IPEndPoint> bring, Action miss)
    {
        if (seats.Of(player.Id) is { } place && (place.Room != room || watches && place is { Room.Mode: GameModeType.competitive, Seat.watches: false }))
            Get<MatchQueue>()!.Desert(player);
        seats.Give(room, [(player, -1)], watches, (_, address) => bring(address), _ => miss());
    }

    /// <summary>The room that this client knows by this address.</summary>
    GameRoomInstance? Find(IPEndPoint address, LinkPeer client) => rooms.Instances.FirstOrDefault(room => seats.AddressOf(room, client).Equals(address));

    // ---- lists

    [Message(Sender.Anyone)]
    void getListOfAvailableGameRoomRequest(RoomType type, LinkPeer from) => List(type, from, rooms.GetInstanceList,
        room => room.Mode == GameModeType.custom && !room.Match.isLeague, from.getListOfAvailableGameRoomsEmptyResponse,
        list => from.getListOfAvailableGameRoomsResponse(list.Addresses, list.Ports, list.Names, list.Private, list.Connected, list.Most, list.Modes));

    [Message(Sender.Anyone)]
    void getListOfTwitchPlayAvailableGameRoomRequest(RoomType type, LinkPeer from) => List(type, from, rooms.GetInstanceList,
        room => room.Mode == GameModeType.twitch, from.getListOfAvailableTwitchPlayGameRoomsEmptyResponse,
        list => from.getListOfAvailableTwitchPlayGameRoomsResponse(list.Addresses, list.Ports, list.Names, list.Private, list.Connected, list.Most));

    [Message(Sender.Anyone)]
    void getListOfSpectatableGameRoomsRequest(RoomType type, LinkPeer from) => List(type, from, rooms.GetInstanceListForSpectation,
        _ => true, from.getListOfSpectatableGameRoomsEmptyResponse,
        list => from.getListOfSpectatableGameRoomsResponse(list.Addresses, list.Ports, list.Names, list.Private, list.Connected, list.Most, list.Modes));

    [Message(Sender.Anyone)]
    void getListOfAllGameRoomsRequest(RoomType type, LinkPeer from) => List(type, from, rooms.GetInstanceListAll, _ => true, none: null,
        list => from.getListOfAllGameRoomsResponse(list.Addresses, list.Ports, list.Names, list.Private, list.Connected, list.Most,
            list.Open, list.Locked, list.Watchable, list.OfCup, list.Ranked, list.Modes));

    /// <param name="none">Another answer when there are none.</param>
    void List(RoomType type, LinkPeer from, Func<string, GameRoomInstance[]> known, Predicate<GameRoomInstance> fits, Action? none, Action<RoomList> tell) => Lobby.For(from, player =>
    {
        var found = Array.FindAll(known(InstanceManager.ZoneOf(player.RoomsFor(type))), fits);
        shown[player] = [.. found];
        if (found.Length == 0 && none is not null)
            none();
        else
            tell(new(found, room => seats.AddressOf(room, from)));
    });

    /// <summary>To those who have the room in a list and aren't in a match.</summary>
    internal void TellCount(GameRoomInstance room)
    {
        foreach (var (player, list) in shown)
            if (player.Peer is { } client && list.Contains(room) && seats.Of(player.Id)?.Seat.isIn != true)
                client.gameRoomPlayerCountUpdate(seats.AddressOf(room, client), room.playerCount, room.playerCountMax);
    }

    internal override void Lost(LobbyPlayer player) => shown.Remove(player);
}
