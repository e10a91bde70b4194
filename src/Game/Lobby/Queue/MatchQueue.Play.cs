using Ruckus.Engine;

namespace Ruckus.Game;

// From a found match to its players' seats.
partial class MatchQueue
{
    /// <summary>Seconds until the next room is asked for, when one couldn't be had.</summary>
    const double pause = 5;

    IEnumerator<Wait> Play(List<QueuePlace> chosen)
    {
        var match = new QueuedMatch(chosen, Lobby.Rules.region);
        found.Add(match);
        match.Invite(Lobby.Rules.ranked_start_accept);
        // The room starts meanwhile.
        var request = Order(match, isHeld: true);
        var end = Clock.Now + Lobby.Rules.ranked_start_accept;
        while (!match.IsAnswered && Clock.Now < end)
            yield return Wait.Next;

        DropUnwilling(match);
        if (!match.Places.Any())
        {
            found.Remove(match);
            request.Fail();
            yield break;
        }
        request.IsHeld = false;
        yield return request.WaitUntilDone();
        DropUnwilling(match); // some may have gone home meanwhile
        if (request.HasFailed && match.Places.Any())
        {
            request = Order(match, isHeld: false);
            yield return request.WaitUntilDone();
            DropUnwilling(match);
        }
        found.Remove(match);
        if (request.Instance is not { } room)
        {
            places.InsertRange(0, match.Places);
            foreach (var place in match.Places)
                place.AwaitsRoom = false; // they have read meanwhile that their match is found
            AwaitRoom(match.Places);
            nextStart = Clock.Now + pause;
        }
        else if (!match.Places.Any())
            Get<InstanceManager>()!.Stop(room.instanceId);
        else
        {
            // Friends are a pair only until they play: the hub that opens afterwards knows nothing of it.
            foreach (var place in match.Places)
                Get<LobbyDuo>()!.Part(place.People[0]);
            Seats.Give(room, match.People, watches: false, (player, address) => player.Peer!.MatchStartedRanked(address, Seats.Of(player.Id)!.Seat.team));
            yield return Run(Expect([.. match.Places], room));
        }
    }

    /// <summary>What the lobby keeps of a match of these.</summary>
    LobbyMatch MatchOf(IEnumerable<QueuePlace> people)
    {
        var first = people.First();
        return new() { roomType = (int)first.Type, mode = (int)first.Mode, Opener = ConnectionOf(people) };
    }

    /// <summary>
    /// Over which connection to the network they have their match. Whoever has the fewest rooms opens it: he doesn't wait because of others who
    /// play along, and those who come from several places at once get no more than each by himself.
    /// </summary>
    string ConnectionOf(IEnumerable<QueuePlace> people) =>
        Lobby.Service.LeastServed(people.SelectMany(place => place.People).Select(player => player.Place));

    InstanceRequest Order(QueuedMatch match, bool isHeld)
    {
        var rooms = Get<InstanceManager>()!;
        var kept = MatchOf(match.Places);
        var request = new InstanceRequest(rooms, kept)
        {
            Introduce = room => match.Introduce(room, (GameModeType)kept.mode),
            IsHeld = isHeld,
        };
        rooms.AddRequest(request);
        rooms.Run(rooms.CreateInstance(request, null, ""));
        return request;
    }

    /// <summary>Players who haven't accepted are out, and their friends with them. The others play.</summary>
    void DropUnwilling(QueuedMatch match)
    {
        foreach (var place in match.Places.Where(place => !place.People.All(match.Accepts)).ToArray())
        {
            foreach (var player in place.People)
                if (match.Accepts(player))
                    player.Peer?.CancelNotAllFriendsMadeIt();
                else if (Seats.Of(player.Id) is null) // the cup may have fetched him meanwhile
                {
                    Get<LobbyBans>()!.Spoil(player.Id);
                    player.Peer?.CancelInviteToAll(false);
                    if (!match.HasDeclined(player) && player.Peer is not null)
                        Get<LobbyBans>()!.Miss(player.Id);
                }
            Get<LobbyDuo>()!.Part(place.People[0]);
            match.Drop(place);
        }
    }

    /// <summary>
    /// A player with a seat who doesn't arrive may stand in an empty arena without a word: then he is next, but only once.
    /// Until the match begins either of a pair may turn back, and the other one needn't play alone.
    /// </summary>
    IEnumerator<Wait> Expect(List<QueuePlace> coming, GameRoomInstance room)
    {
        for (var end = Clock.Now + toCome; Clock.Now < end && coming.Count > 0;)
        {
            yield return Wait.Next;
            foreach (var place in coming.ToArray())
                if (place.IsDuo && place.People.Count(player => SeatIn(room, player) is null) == 1)
                {
                    coming.Remove(place);
                    CallHome(place.People.First(player => SeatIn(room, player) is not null), room);
                }
                else if (place.People.All(player => SeatIn(room, player) is null or { wasIn: true }) && (!place.IsDuo || room.HasBegun))
                    coming.Remove(place);
                else if (place.People.Any(player => SeatIn(room, player) is { WasRefused: true }))
                {
                    coming.Remove(place);
                    Return(place, room);
                }
        }
        foreach (var place in coming)
            Return(place, room);
    }

    /// <summary>He keeps his seat until he leaves it: if he doesn't hear this, he plays like everybody else.</summary>
    void CallHome(LobbyPlayer player, GameRoomInstance room)
    {
        if (player.Peer is not { } client)
            return;
        var seat = SeatIn(room, player)!;
        seat.MayLeave = true;
        After(toCome, () => seat.MayLeave = false);
        client.FriendTurnedBack(Seats.AddressOf(room, client));
    }

    void Return(QueuePlace place, GameRoomInstance room)
    {
        LobbyPlayer[] outside = [.. place.People.Where(player => SeatIn(room, player) is { wasIn: false })];
        foreach (var player in outside)
            Seats.Release(player.Id);
        outside = [.. outside.Where(player => player is { Peer: not null, IsWaiting: true } && !Has(player))]; // he may be home, or search anew already
        if (place.HasMissed)
            Tell(outside, player => player.CancelInviteToAll(false));
        else if (outside.Length > 0)
            places.Insert(0, new(outside, place.Type, place.Mode, place.TakesBots) { Since = place.Since, LastUntil = LastUntil(outside), HasMissed = true });
    }

    LobbySeat? SeatIn(GameRoomInstance room, LobbyPlayer player) => Seats.Of(player.Id) is { } place && place.Room == room ? place.Seat : null;
}
