using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What rooms tell of themselves. Each is believed only about its own instance.</summary>
public sealed class RoomReports : LobbyPart
{
    /// <summary>Seconds without its link after which a room counts as gone.</summary>
    const float patience = 60;

    InstanceManager rooms = null!;
    LobbySeats seats = null!;

    protected override void Created()
    {
        base.Created();
        (rooms, seats) = (Get<InstanceManager>()!, Get<LobbySeats>()!);
        rooms.Ended += Close;
        Lobby.Service.RoomJoined += Join;
        Lobby.Service.RoomLost += Wait;
        Lobby.Ask(Lobby.Backend.OpenMatches(), matches =>
        {
            foreach (var match in matches ?? [])
                Lobby.Service.Expect(match);
        });
    }

    /// <summary>A room's arena loads on the answer, so there is always one. A room that was started by hand gets an empty token: it pays nothing.</summary>
    [Message(Sender.Anyone)]
    void GetToken(LinkPeer from)
    {
        if (from.Account is InstanceService.Room room)
            Lobby.Matches.Keep(room.Match, from.ReceiveToken);
        else
            from.ReceiveToken("");
    }

    [Message(Sender.Trusted)]
    void setNumberOfPlayersByID(string instance, int connected, LinkPeer from)
    {
        if (Own(from, instance) is not { } room)
            return;
        rooms.setNumberOfPlayersForGameRoom(room.gameRoomEndPoint, connected);
        Get<LobbyRooms>()!.TellCount(room);
    }

    [Message(Sender.Trusted)]
    void AdmissionHasEnded(LinkPeer from)
    {
        if (Own(from) is not { } room)
            return;
        room.IsBeginning = true;
        Get<MatchQueue>()!.EndAdmission(room);
        // Who has gone by now has no part in the match, and nothing to come back to. Whoever is lost later keeps his place, also when a new lobby is told of it anew.
        if (room is { Mode: GameModeType.custom or GameModeType.twitch, Match.isLocked: false })
            foreach (var seat in room.Match.seats.Where(seat => seat is { wasIn: true, isIn: false, isOver: false }).ToArray())
                seats.Release(seat.player);
    }

    [Message(Sender.Trusted)]
    void lockSeverInstanceById(string instance, LinkPeer from)
    {
        if (Own(from, instance) is { } room)
            Lock(room);
    }

    [Message(Sender.Trusted)]
    void lockSeverInstance(IPEndPoint address, LinkPeer from)
    {
        if (Own(from) is { } room)
            Lock(room);
    }

    [Message(Sender.Trusted)]
    void allPlayersEnteredArenaByID(string instance, LinkPeer from)
    {
        if (Own(from, instance) is { } room)
            Enter(room);
    }

    [Message(Sender.Trusted)]
    void allPlayersEnteredArena(IPEndPoint address, LinkPeer from)
    {
        if (Own(from) is { } room)
            Enter(room);
    }

    /// <summary>The match runs. What was paid for it doesn't come back any more.</summary>
    void Enter(GameRoomInstance room)
    {
        rooms.allPlayersEnteredArena(room.gameRoomEndPoint);
        room.HasBegun = true;
        if (room.Match.isLeague)
            foreach (var seat in room.Match.seats.Where(seat => seat is { isIn: true, isOver: false, watches: false }))
                Lobby.Tell(Lobby.Backend.UseLeagueEntry(seat.player));
    }

    [Message(Sender.Trusted)]
    void SeatChanged(int player, string change, LinkPeer from)
    {
        if (Own(from) is not { } room || !Enum.TryParse<SeatChange>(change, out var known))
            return;
        if (known == SeatChange.taken && player == room.Match.creator)
            room.CreatorIsIn = true;
        if (known == SeatChange.kicked)
            room.Kicked.Add(player);
        if (known == SeatChange.left && seats.Of(player) is { Seat.watches: true })
            return; // he left his seat long ago, and this lobby is told again because it was away
        if (known == SeatChange.left && room is { Mode: GameModeType.competitive, IsReported: false } && seats.Of(player) is { Seat: { MayLeave: false } seat } place && place.Room == room)
        {
            if (seat.MayLeave = Get<MatchQueue>()!.MayTurnBack(player))
                Get<LobbyBans>()!.Spoil(player);
            else
                Get<LobbyBans>()!.Ban(player);
        }
        seats.Change(room, player, known);
    }

    /// <summary>It is written down with his seat.</summary>
    [Message(Sender.Trusted)]
    void HeroStaked(int player, string hero, LinkPeer from)
    {
        if (Own(from) is { } room && Array.Find(room.Match.seats, seat => seat.player == player) is { } seat)
            seat.staked = hero;
    }

    [Message(Sender.Trusted)]
    void IsBehind(int team, LinkPeer from)
    {
        if (Own(from) is { } room)
            room.Behind = team;
    }

    [Message(Sender.Trusted)]
    void CheckForPlayerReconnection(int player, LinkPeer from)
    {
        if (Own(from) is { } room && seats.Of(player)?.Room == room)
            seats.Release(player);
    }

    [Message(Sender.Trusted)]
    void SetPlayerCards(string rewards, bool _, LinkPeer from)
    {
        if (Own(from) is not { } room)
            return;
        room.IsReported = true;
        Get<LobbyCards>()!.Take(room, rewards);
    }

    [Message(Sender.Trusted)]
    void gameRoomDisconnected(LinkPeer from)
    {
        if (Own(from) is not { } room)
            return;
        room.HasClosed = true;
        rooms.Remove(room.instanceId);
    }

    /// <summary>The room that speaks, if it is what it says.</summary>
    static GameRoomInstance? Own(LinkPeer from, string? instance = null) =>
        from.Account is InstanceService.Room { Record: { } room } && (instance is null || room.instanceId == instance) ? room : null;

    void Lock(GameRoomInstance room)
    {
        rooms.lockSeverInstance(room.gameRoomEndPoint);
        room.Match.isLocked = true;
        Lobby.Matches.Keep(room.Match);
    }

    /// <summary>A room that an earlier lobby has started is back.</summary>
    void Join(InstanceService.Room room)
    {
        var match = room.Match;
        if (room.Record is not null || match.port == 0)
            return;
        var address = IPAddress.TryParse(match.address, out var given) ? given : IPAddress.Loopback;
        var record = rooms.Add(room, new(address, match.port), new(address, 0), match.name, match.password);
        record.locked = match.isLocked;
        record.open = !match.isLocked;
        record.CreatorIsIn = true;
        record.HasBegun = match.isLocked;
    }

    void Wait(InstanceService.Room room) => After(patience, () =>
    {
        if (room is not { Peer: null, Record: { } record })
            return;
        record.IsSilent = true;
        rooms.Remove(room.Match.instance);
    });

    void Close(InstanceService.Room room)
    {
        if (room.Record is { IsSilent: true })
            return;
        // Players who leave no winner behind have lost, but nobody loses because a machine has failed.
        var isLost = room.Record is { HasClosed: true, IsReported: false, Mode: GameModeType.competitive, locked: true };
        Lobby.Matches.Close(room.Match, isLost);
    }
}
