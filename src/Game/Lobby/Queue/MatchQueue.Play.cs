using Ruckus.Engine;

namespace Ruckus.Game;

// From the queue to a seat. Whoever's time is up goes ahead into a new room. Once he is there, everybody who waits follows; until then nobody else's
// search ends. So who doesn't come decides over nobody, whatever he says.
partial class MatchQueue
{
    /// <summary>Seconds until the next room is asked for, when one couldn't be had; and for which somebody is awaited who goes ahead, or says nothing while others want his place.</summary>
    const double pause = 5, toGoAhead = 7, toMakeWay = 3;

    /// <summary>Seconds for which a room takes somebody who goes ahead: soon afterwards it would close by itself. And in which he may leave who is called home.</summary>
    const int toServe = 20, toLeave = 15;

    /// <summary>Seconds for which somebody who is called sees who comes, and may still turn back.</summary>
    const double toTurnBack = 10;

    /// <param name="waiting">All who wait for one kind of match.</param>
    void GoAhead(QueuePlace[] waiting)
    {
        var (kind, limit) = ((waiting[0].Type, waiting[0].Mode), Limit(waiting[0].Mode));
        var full = MatchMaker.Full(waiting, Lobby.Rules);
        List<QueuePlace> due = [.. waiting.Where(one => one.TakesBots && one.Waited >= limit || one.Waited >= limit / 3 && full.Contains(one))
            .OrderBy(one => one.IsLast)];
        var open = matches.FindAll(match => match.Kind == kind && !match.IsFound && !(Clock.Now > match.Since + toServe));
        foreach (var match in open.Where(match => match.Room is not null && IsThere(match.Room)))
            foreach (var one in due.ToArray())
            {
                if (!match.TakesAhead(one))
                    continue;
                if (!match.HasPlaceAhead(one) && match.Silent is { } silent && Clock.Now >= silent.CalledAt + toMakeWay)
                    Array.ForEach(silent.People, player => Miss(player.Id));
                if (!match.HasPlaceAhead(one))
                    continue;
                Call(match, [one]);
                due.Remove(one);
            }
        // One room at a time: then those meet whose time is up at nearly the same moment. Another one is for ten of them, over as many connections to the network.
        if (due.Count == 0 || open.Count >= Math.Max(1, due.SelectMany(one => one.People).Select(player => player.Place).Distinct().Count() / MatchMaker.Places))
            return;
        var connections = due.DistinctBy(one => (one.People[0].Place, one.People[^1].Place)); // who shares one has as much right to a room
        if (Clock.Now >= nextStart && Lobby.Service.HasPlace && connections.FirstOrDefault(one => Lobby.Service.HasPlaceFor(MatchOf(one))) is { } first)
            Run(Open(new(first.Type, first.Mode, Lobby.Rules.region), MatchOf(first)));
        else
            AwaitRoom(due);
    }

    /// <summary>All rooms are taken: they keep their places, and read why it takes so long.</summary>
    static void AwaitRoom(IEnumerable<QueuePlace> due)
    {
        foreach (var place in due.Where(place => !place.AwaitsRoom))
        {
            place.AwaitsRoom = true;
            Tell(place.People, player => player.AwaitFreeRoom());
        }
    }

    /// <summary>
    /// What the lobby keeps of a match that they open. Of their connections to the network the one with the fewest rooms opens it: who comes from several
    /// places at once gets no more than each by himself.
    /// </summary>
    LobbyMatch MatchOf(QueuePlace first) =>
        new() { roomType = (int)first.Type, mode = (int)first.Mode, Opener = Lobby.Service.LeastServed(first.People.Select(player => player.Place)) };

    IEnumerator<Wait> Open(QueuedMatch match, LobbyMatch kept)
    {
        matches.Add(match);
        try
        {
            var rooms = Get<InstanceManager>()!;
            // Until all have been called it waits for ten.
            var request = new InstanceRequest(rooms, kept) { Introduce = room => room.SetGameModeType(MatchMaker.Places, (GameModeType)kept.mode) };
            rooms.AddRequest(request);
            rooms.Run(rooms.CreateInstance(request, null, ""));
            yield return request.WaitUntilDone();
            if (request.Instance is not { } room)
            {
                nextStart = Clock.Now + pause;
                yield break;
            }
            (match.Room, match.Since, match.LastCall) = (room, Clock.Now, Clock.Now);
            QueuePlace? first;
            while ((first = match.Places.FirstOrDefault(place => place.People.Any(player => SeatIn(room, player) is { isIn: true }))) is null)
            {
                yield return Wait.Next;
                Mind(match);
                foreach (var late in match.Places.Where(place => Clock.Now >= place.CalledAt + toGoAhead).SelectMany(place => place.People).ToArray())
                    Miss(late.Id);
                if (Clock.Now < match.LastCall + toGoAhead && IsThere(room))
                    continue;
                rooms.Stop(room.instanceId);
                yield break;
            }

            match.IsFound = true;
            var last = Clock.Now + toGoAhead - toMakeWay; // who is called later finds the room closed
            Follow(match, first);
            for (var told = 0; !room.HasBegun && match.Places.Count > 0 && IsThere(room);)
            {
                var people = room.Match.seats.Count(seat => seat is { isOver: false, watches: false });
                if (people != told)
                    room.lobbyPeer?.SetGameModeType(told = people, room.Mode); // it needn't wait for who has turned back
                yield return Wait.Next;
                if (Mind(match) && match.Places.Count > 0 && !room.IsBeginning && Clock.Now < last)
                    Follow(match, first); // in the place of those who have turned back
            }
        }
        finally
        {
            matches.Remove(match);
        }
    }

    /// <summary>He is there: as many of those who wait come after him as there is place.</summary>
    void Follow(QueuedMatch match, QueuePlace first)
    {
        Call(match, match.Followers(first, [.. Ready.Where(place => (place.Type, place.Mode) == match.Kind)]));
        match.TellHowMany(first.People[0]);
        if (match.Room!.lobbyPeer is { } link)
            match.Introduce(link);
    }

    bool IsThere(GameRoomInstance room) => Lobby.Service.Find(room.instanceId) is not null;

    /// <summary>More are called to this room: it doesn't end with those who turn back.</summary>
    internal bool Calls(GameRoomInstance room) => matches.Exists(match => match.Room == room && !match.IsFound);

    /// <summary>They get their seats there, and see who comes.</summary>
    void Call(QueuedMatch match, List<QueuePlace> chosen)
    {
        places.RemoveAll(chosen.Contains);
        Remember(match.Room!.Mode, chosen);
        match.Add(chosen);
        match.LastCall = Clock.Now;
        // Friends are a pair only until they play: the hub that opens afterwards knows nothing of it.
        foreach (var place in chosen)
            Get<LobbyDuo>()!.Part(place.People[0]);
        Seats.Give(match.Room!, match.People.Where(one => chosen.Exists(place => place.People.Contains(one.player))), watches: false, (player, address) =>
        {
            match.Note(chosen); // a busy store may have let them wait
            player.Peer!.SendRankedInviteToAll((int)toGoAhead, match.Everybody);
            player.Peer!.MatchStartedRanked(address, Seats.Of(player.Id)!.Seat.team);
        }, player =>
        {
            if (player.IsWaiting && !Has(player)) // he hasn't turned back, nor begun anew
                player.Peer?.CancelInviteToAll(false);
        });
    }

    /// <summary>Until the match begins either of a pair may turn back, and the other one needn't play alone.</summary>
    /// <returns>Whether somebody has.</returns>
    bool Mind(QueuedMatch match)
    {
        var before = match.Places.Count;
        foreach (var place in match.Places.ToArray())
        {
            LobbyPlayer[] left = [.. place.People.Where(player => SeatIn(match.Room!, player) is not null)];
            if (left.Length == place.People.Length)
                continue;
            match.Remove(place);
            foreach (var player in left)
                CallHome(player, match.Room!);
        }
        return match.Places.Count < before;
    }

    /// <summary>He keeps his seat until he leaves it: if he doesn't hear this, he plays like everybody else.</summary>
    void CallHome(LobbyPlayer player, GameRoomInstance room)
    {
        if (player.Peer is not { } client)
            return;
        var seat = SeatIn(room, player)!;
        seat.MayLeave = true;
        After(toLeave, () => seat.MayLeave = false);
        client.FriendTurnedBack(Seats.AddressOf(room, client));
    }

    /// <summary>The room takes nobody any more. Whoever hasn't come is free.</summary>
    internal void EndAdmission(GameRoomInstance room)
    {
        foreach (var seat in room.Match.seats.Where(seat => !seat.isOver && Seats.IsCalled(seat.player)))
            Miss(seat.player);
    }

    /// <summary>The other one of a pair plays without him.</summary>
    void Miss(int player)
    {
        var isTold = !PlacesOf(player).Any(place => double.IsPositiveInfinity(place.CalledAt));
        foreach (var match in matches)
            match.Remove(player);
        Seats.Release(player, isExcused: !isTold);
        if (Lobby.Find(player)?.Peer is not { } client)
            return;
        client.CancelInviteToAll(false);
        if (isTold)
            Get<LobbyBans>()!.Miss(player);
    }

    /// <summary>He has just been called: his program may have been quicker than his "no".</summary>
    internal bool MayTurnBack(int player) => PlacesOf(player).Any(place => Clock.Now < place.CalledAt + toTurnBack);

    IEnumerable<QueuePlace> PlacesOf(int player) => matches.SelectMany(match => match.Places).Where(place => place.People.Any(one => one.Id == player));

    LobbySeat? SeatIn(GameRoomInstance room, LobbyPlayer player) => Seats.Of(player.Id) is { } place && place.Room == room ? place.Seat : null;
}
