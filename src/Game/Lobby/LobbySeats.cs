using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The seats of all rooms: gives them out with their tickets, and offers the way back to players who have lost their match.</summary>
public sealed class LobbySeats : LobbyPart
{
    /// <summary>Seconds. A room says something every one or two.</summary>
    const float silence = 4;

    readonly Dictionary<int, Place> places = [];

    /// <summary>Seconds in which a room that is back says who has left it meanwhile.</summary>
    const float toTell = 1;

    /// <summary>Seats in rooms that aren't heard just now.</summary>
    readonly HashSet<Place> awaited = [];

    public sealed record Place(GameRoomInstance Room, LobbySeat Seat);

    /// <summary>Where he sits, or would if he came back; null for nowhere.</summary>
    public Place? Of(int player) => places.GetValueOrDefault(player);

    protected override void Created()
    {
        base.Created();
        var rooms = Get<InstanceManager>()!;
        rooms.Added += Restore;
        rooms.Removed += Clear;
    }

    /// <summary>Gives seats out and, when the backend knows of them, each player his ticket. Then he is brought there.</summary>
    /// <param name="miss">For whom the room has ended meanwhile.</param>
    public void Give(GameRoomInstance room, IEnumerable<(LobbyPlayer player, int team)> people, bool watches, Action<LobbyPlayer, IPEndPoint> bring, Action<LobbyPlayer>? miss = null)
    {
        List<(LobbyPlayer player, Place place)> given = [];
        foreach (var (player, team) in people)
        {
            Release(player.Id, room);
            var place = new Place(room, new() { player = player.Id, team = team, watches = watches, number = ++room.Match.seatsGiven });
            places[player.Id] = place;
            room.Match.seats = [.. room.Match.seats, place.Seat];
            given.Add((player, place));
        }
        Lobby.Matches.Keep(room.Match, _ =>
        {
            foreach (var (player, place) in given)
                if (Of(player.Id) == place && player.Peer is { } client)
                {
                    SendTicket(client, place);
                    bring(player, AddressOf(room, client));
                }
                else if (Of(player.Id) is null)
                    miss?.Invoke(player);
        });
    }

    /// <summary>The room's address as this client can reach it.</summary>
    public IPEndPoint AddressOf(GameRoomInstance room, LinkPeer client) => Lobby.Address.For(client.Address.Address, room.gameRoomEndPoint);

    /// <summary>Frees the player's seat. A room for which nobody else was meant ends with it, else one player could have all of them.</summary>
    /// <param name="next">Where he gets another one.</param>
    /// <param name="isExcused">
    /// He hasn't left it himself: the cup fetches him from his match, or he has never heard of it. Nothing is booked for him there, unless it was for
    /// trophies and his side is losing: else the cup's call would save them.
    /// </param>
    public void Release(int player, GameRoomInstance? next = null, bool isExcused = false)
    {
        if (!places.Remove(player, out var place))
            return;
        var (room, seat) = (place.Room, place.Seat);
        seat.isOver = true;
        if (room is { Mode: GameModeType.casual or GameModeType.competitive, HasBegun: false } && !(isExcused || seat.MayLeave || seat.watches))
            Get<LobbyBans>()!.Spoil(player);
        isExcused &= room.Mode != GameModeType.competitive || room.Behind == 0 || room.Behind != seat.team;
        if (room != next)
            room.lobbyPeer?.SeatGivenUp(player, seat.number);
        // Who comes and goes a hundred times has been there once.
        var stays = seat is { wasIn: true, watches: false } && !isExcused;
        room.Match.seats = [.. room.Match.seats.Where(one => one == seat ? stays : !(stays && one.isOver && one.player == player))];
        if (seat is { watches: false, isIn: true })
            room.CountOut();
        else if (seat is { watches: false, wasIn: false })
            room.GiveUpOn(player);
        var isAwaited = room == next || Get<MatchQueue>()!.Calls(room);
        if (room.Match.seats.Length > 0 || isAwaited || isExcused)
        {
            Lobby.Matches.Keep(room.Match);
            // It may have waited for him alone. In the cup it decides for itself: it may play for others, who have lost it.
            if (!isAwaited && !room.IsReported && room is not { Mode: GameModeType.tournament, HasBegun: true } && Array.TrueForAll(room.Match.seats, one => one.isOver || one.watches))
                room.lobbyPeer?.forceShutdownRoom(withReport: false);
        }
        else
            Get<InstanceManager>()!.Stop(room.instanceId);
    }

    /// <summary>What his room tells of him.</summary>
    internal void Change(GameRoomInstance room, int player, SeatChange change)
    {
        if (Of(player) is not { } place || place.Room != room)
            return;
        switch (change)
        {
            case SeatChange.taken:
                (place.Seat.isIn, place.Seat.wasIn) = (true, true);
                room.Welcome(player);
                if (!place.Seat.watches && !room.IsReported)
                    Get<LobbyCards>()!.Expect(player, room);
                break;
            case SeatChange.dropped when room is { Mode: GameModeType.tournament, HasBegun: true } && !place.Seat.watches:
                // Nobody comes back there, but he hasn't left it: his team plays on for him.
                places.Remove(player);
                (place.Seat.isIn, place.Seat.isOver) = (false, true);
                room.CountOut();
                break;
            case SeatChange.dropped:
                if (place.Seat is { isIn: true, watches: false })
                    room.CountOut();
                place.Seat.isIn = false;
                break;
            case SeatChange.refused when room.Mode != GameModeType.tournament && !place.Seat.wasIn:
                Release(player); // he has come too late, and has nothing to go back to
                return;
            case SeatChange.refused:
                return;
            default:
                Get<LobbyCards>()!.Forgo(player);
                Release(player, isExcused: place.Seat.MayLeave);
                return;
        }
        Lobby.Matches.Keep(room.Match);
    }

    /// <summary>
    /// His program is a new one. Its room may take the old one for living a while longer, but he is free, and may go back there. Where a paid match
    /// hasn't begun he has to ask for a seat anew: else he would play it and keep what it costs.
    /// </summary>
    internal void BeginAnew(int player)
    {
        if (Of(player) is not { } place)
            return;
        if (place.Seat.watches || place.Room is { Match.isLeague: true, HasBegun: false })
            Release(player);
        else if (place.Seat.isIn)
            Change(place.Room, player, SeatChange.dropped);
    }

    internal override void Arrived(LobbyPlayer player)
    {
        if (Of(player.Id) is { } place)
            Offer(player, place);
    }

    /// <summary>A player's client has left its room: to a new seat it is called, and to a lost one it may go back.</summary>
    [Message(Sender.Anyone)]
    void receivePlayerTournament(int peer, string _, bool isIn, string __, LinkPeer from) => Lobby.For(from, player =>
    {
        if (isIn || Of(player.Id) is not { } place)
            return;
        if (place.Seat.watches)
            Release(player.Id);
        else
            Offer(player, place);
    });

    void Offer(LobbyPlayer player, Place place)
    {
        if (player.Peer is not { } client || place.Room.IsReported || place.Seat.watches)
            return;
        if (!IsHeard(place.Room))
        {
            if (awaited.Add(place))
                Run(OfferWhenHeard(player, place));
            return;
        }
        var address = AddressOf(place.Room, client);
        SendTicket(client, place);
        if (place.Room is { Mode: GameModeType.tournament, HasBegun: var hasBegun })
        {
            if (!hasBegun)
                client.createGameRoomResponseForTournament(address, place.Seat.team);
        }
        else if (IsCalled(player.Id))
            client.MatchStartedRanked(address, place.Seat.team);
        else
            client.ReconnectWithRoom(address);
    }

    static bool IsHeard(GameRoomInstance room) => room.lobbyPeer is { Silence: < silence };

    /// <summary>A room that says nothing may be dead: nobody is sent there.</summary>
    IEnumerator<Wait> OfferWhenHeard(LobbyPlayer player, Place place)
    {
        yield return Wait.Until(() => IsHeard(place.Room) || Of(player.Id) != place);
        awaited.Remove(place);
        if (Of(player.Id) == place)
            Offer(player, place);
    }

    void SendTicket(LinkPeer client, Place place)
    {
        var (match, seat) = (place.Room.Match, place.Seat);
        client.SeatTicket(AddressOf(place.Room, client), SeatTickets.Make(match.key, seat.player, seat.team, seat.watches, seat.number), match.PublicKey);
    }

    /// <summary>The queue has found him a match, and he isn't there yet.</summary>
    internal bool IsCalled(int player) =>
        Of(player) is { Room.Mode: GameModeType.casual or GameModeType.competitive, Seat: { wasIn: false, watches: false } };

    /// <summary>A room of an earlier lobby is back, and its people with it.</summary>
    void Restore(GameRoomInstance room)
    {
        foreach (var seat in room.Match.seats.Where(seat => !seat.isOver))
        {
            var place = places[seat.player] = new(room, seat);
            if (seat is { wasIn: true, watches: false })
                Get<LobbyCards>()!.Expect(seat.player, room);
            After(toTell, () =>
            {
                if (Of(seat.player) != place || Lobby.Find(seat.player) is not { } player)
                    return;
                Offer(player, place);
                Get<LobbyEngagements>()!.Changed(player);
            });
        }
    }

    void Clear(GameRoomInstance room)
    {
        foreach (var seat in room.Match.seats)
            if (Of(seat.player)?.Room == room)
            {
                places.Remove(seat.player);
                if (Lobby.Find(seat.player)?.Peer is { } client)
                    client.SeatTicket(AddressOf(room, client), "", "");
            }
    }
}
