using System.Net;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>From the search to the cards, as clients live it.</summary>
public class QueueTests : InWorld
{
    readonly Town town = new();

    Peer[] Searching(int count, GameModeType mode = GameModeType.casual)
    {
        Peer[] clients = [.. Enumerable.Range(1, count).Select(player => town.Client(player))];
        town.Run(1);
        var number = (int)mode; // types of ours don't pass from peer to peer
        foreach (var client in clients)
            client.Do(() => ClientEnd.Search((GameModeType)number));
        return clients;
    }

    static bool IsIn(Peer client) => Town.Told(client).Contains("in the room");

    [Fact]
    public void While_the_operator_looks_after_the_services_nobody_waits_and_each_reads_why()
    {
        var waiting = Searching(1)[0];
        town.Run(1);
        town.Services.Do(() => Town.Backend.IsOpen = false);
        town.Run(1);
        Assert.Contains("SearchEnded(maintenance_text)", Town.Told(waiting));
        waiting.Do(() => ClientEnd.Lobby.createGameRoomRequest("Evening", "", GameRoomType.RoomType.liveArena));
        town.Run(1);
        Assert.Contains("maintenance_text)", Town.Told(waiting)[Town.Told(waiting).IndexOf("joinGameRoomResponse", StringComparison.Ordinal)..]);
        Assert.Empty(town.Rooms);
    }

    [Fact]
    public void Ten_who_search_play_and_come_back_with_cards()
    {
        var clients = Searching(10);
        town.RunUntil(() => clients.All(IsIn), within: 20);

        var room = Assert.Single(town.Rooms);
        Assert.EndsWith("friends 0 0\nbots 0 0\ncasual for 10", Town.Heard(room));
        Assert.Equal(5, clients.Count(client => Town.Told(client).Contains("MatchStartedRanked(1)")));

        room.Do(RoomEnd.Begin);
        town.Run(1);
        // One asks before the report is in, the others after it.
        clients[0].Do(() => ClientEnd.Lobby.RequestStatus(0));
        town.Run(3);
        Assert.DoesNotContain("getPlayerStatus", Town.Told(clients[0]));
        room.Do(RoomEnd.Report);
        foreach (var client in clients[1..])
            client.Do(() => ClientEnd.Lobby.RequestStatus(0));
        town.Run(1);
        foreach (var client in clients)
            Assert.Contains("""getPlayerStatus(recievedCards, {"level":"1","cards":"2","requiredCards":"5","hero_ID":"butcher","cards_to_draw":"2","deck_type":"battle1Deck","cards_for_sale":"4",""", Town.Told(client));

        // Two cards are free. The next one costs, and who can't pay hears nothing.
        clients[0].Do(() =>
        {
            ClientEnd.Lobby.DrawCard(0);
            ClientEnd.Lobby.DrawCard(0);
            ClientEnd.Lobby.DrawCard(0);
            ClientEnd.Lobby.DrawExtraCard(0);
        });
        town.Run(1);
        Assert.EndsWith("receiveCard(0)\nreceiveCard(0)\nreceiveCard(1)", Town.Told(clients[0]));
        // The question for the second free one has been lost.
        clients[1].Do(() =>
        {
            ClientEnd.Lobby.DrawCard(0);
            ClientEnd.Lobby.DrawExtraCard(0);
        });
        town.Run(1);
        Assert.EndsWith("receiveCard(0)\nreceiveCard(1)", Town.Told(clients[1]));
        town.Services.Do(() => Town.Backend.IsEverybodyPoor = true);
        clients[0].Do(() => ClientEnd.Lobby.DrawExtraCard(0));
        town.Run(1);
        Assert.EndsWith("receiveCard(0)\nreceiveCard(0)\nreceiveCard(1)", Town.Told(clients[0]));

        room.Do(RoomEnd.Close);
        town.Run(1);
        Assert.Equal(0, town.Services.Ask(() => Town.Backend.Matches.Count));
        clients[0].Do(() => ClientEnd.Search());
        town.Run(1);
        Assert.EndsWith("ReceiveSearchTime(16)", Town.Told(clients[0]));
    }

    /// <summary>One person's accounts search without end, and play no match that is found. Others meet all the same.</summary>
    [Theory, InlineData("nine who say no"), InlineData("nine who turn back"), InlineData("eleven pairs from town")]
    public void Whoever_never_plays_keeps_nobody_apart(string who)
    {
        var number = (int)GameModeType.competitive;
        var arePairs = who.Contains("pairs");
        Peer[] same = [.. Enumerable.Range(1, arePairs ? 22 : 9).Select(player => town.Client(player))];
        foreach (var client in same)
            client.Do(who.Contains("back") ? () => ClientEnd.Goes = false : () => ClientEnd.Declines = true);
        var now = 0;
        Pass(arePairs ? 45 : 1);
        Peer[] two = [town.Client(31, isElsewhere: true), town.Client(32, isElsewhere: true)];
        for (var round = 0; round < 3; round++)
        {
            foreach (var client in two)
            {
                Pass(5);
                client.Do(() => ClientEnd.Search((GameModeType)number));
            }
            for (var seconds = 0; seconds < 60 && !two.All(IsIn); seconds++)
                Pass(1);
            Assert.True(two.All(IsIn));
            var place = two[0].Ask(() => ClientEnd.Room);
            Assert.Equal(place, two[1].Ask(() => ClientEnd.Room));
            foreach (var client in two)
                client.Do(() => ClientEnd.Diary.Clear());
            town.Rooms.Single(room => place.EndsWith($":{room.Ask(() => Network.Port)}")).Do(RoomEnd.Close);
        }

        void Pass(int seconds)
        {
            for (; seconds > 0; seconds--, now++)
            {
                town.Run(1);
                foreach (var (i, client) in same.Index())
                    if (arePairs)
                        PlayPair(i, client);
                    else
                        client.Do(() =>
                        {
                            if (!ClientEnd.Declines && ClientEnd.Diary[^1].StartsWith("MatchStartedRanked"))
                                ClientEnd.Lobby.CancelRankGameRequest(0);
                            ClientEnd.Search((GameModeType)number);
                        });
            }
        }

        // They say that they are in town until they have searched for longer than anybody waits, and come into the arena one pair after the other.
        void PlayPair(int i, Peer client)
        {
            var (turn, isOwner, other) = ((now + i / 2 * 4) % 44, i % 2 == 0, i + 2);
            if (turn is 0 or 36)
                client.Do(turn == 0 ? () => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame) : () => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.InArena));
            else if (turn == 1 && isOwner)
                client.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, other));
            else if (turn == 2 && !isOwner)
                client.Do(() => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, true));
            else if (turn == 3 && isOwner)
                client.Do(() => ClientEnd.Lobby.RankedGameRequestGrouped([0, other], 0, GameRoomType.RoomType.liveArena, (GameModeType)number, 1));
            else if (turn == 43)
                client.Do(() => ClientEnd.Lobby.CancelRankGameRequest(0));
        }
    }

    [Fact]
    public void Bots_take_the_seats_of_those_who_are_missing()
    {
        var clients = Searching(3);
        clients[1].Do(() => ClientEnd.Declines = true);
        clients[2].Do(() => ClientEnd.Goes = false);
        town.RunUntil(() => IsIn(clients[0]), within: 30);
        town.Run(1);

        // One has said no, and the other one may still come. Nobody's search has ended before there was a room for him.
        var room = Assert.Single(town.Rooms);
        Assert.Contains("friends 0 0\nbots 3 4\ncasual for 3", Town.Heard(room));
        Assert.EndsWith("casual for 2", Town.Heard(room));
        Assert.Contains("CancelInviteToAll(False)", Town.Told(clients[1]));
        room.Do(() => RoomEnd.Lobby.AdmissionHasEnded());
        town.Run(1);
        Assert.EndsWith("CancelInviteToAll(False)", Town.Told(clients[2]));
        clients[2].Do(() => ClientEnd.Search());
        town.Run(1);
        Assert.Contains("ReceiveSearchTime", Town.Told(clients[2]).Split("CancelInviteToAll")[1]);
    }

    /// <summary>The store is still writing down his seat.</summary>
    [Theory, InlineData(false, "CancelInviteToAll(False)"), InlineData(true, "joinGameRoomResponse(False, No room could be started.)")]
    public void Whose_room_ends_before_he_is_called_there_hears_of_it(bool isHisOwn, string told)
    {
        var client = town.Client(1);
        town.Run(1);
        client.Do(isHisOwn ? () => ClientEnd.Lobby.createGameRoomRequest("Evening", "", GameRoomType.RoomType.liveArena) : () => ClientEnd.Search());
        town.RunUntil(() => town.Rooms.Count > 0 && Town.Heard(town.Rooms[0]) != "", within: 30);
        town.Services.Do(() => Town.Backend.Writing = new());
        town.Run(2);
        town.Rooms[0].Do(RoomEnd.Close);
        town.Run(1);
        town.Services.Do(() => Town.Backend.Writing.SetResult());
        town.Run(1);
        Assert.EndsWith(told, Town.Told(client));
        client.Do(() => ClientEnd.Search());
        town.RunUntil(() => IsIn(client), within: 30);
    }

    /// <summary>One of three has turned back, and two more have begun to search meanwhile.</summary>
    [Theory, InlineData(1), InlineData(5)]
    public void In_the_place_of_who_turns_back_others_come_who_still_have_time_for_it(int seconds)
    {
        var clients = Searching(3);
        clients[2].Do(() => ClientEnd.Goes = false);
        town.RunUntil(() => IsIn(clients[0]) && IsIn(clients[1]), within: 30);
        Peer[] late = [town.Client(4), town.Client(5)];
        town.Run(seconds);
        foreach (var client in late)
            client.Do(() => ClientEnd.Search());
        town.Run(0.5);
        clients[2].Do(() => ClientEnd.Lobby.CancelRankGameRequest(0));
        town.Run(1);
        Assert.Equal(seconds == 1, late.All(IsIn));
        Assert.EndsWith(seconds == 1 ? "bots 3 3\ncasual for 4" : "bots 3 4\ncasual for 3\nseat 3 of 3 given up\ncasual for 2", Town.Heard(town.Rooms[0]));
    }

    [Fact]
    public void Who_is_there_sees_that_another_one_is_still_awaited()
    {
        var clients = Searching(2);
        clients[1].Do(() => ClientEnd.Accepts = ClientEnd.Goes = false);
        town.RunUntil(() => Town.Told(clients[1]).Contains("MatchStartedRanked"), within: 30);
        Assert.EndsWith("SendRankedInviteAnswerToAll(Player1, True, 10, 9)", Town.Told(clients[0]));
    }

    [Fact]
    public void Nobody_is_called_to_a_room_that_its_last_player_leaves()
    {
        var client = Searching(1)[0];
        town.RunUntil(() => IsIn(client), within: 30);
        var other = town.Client(2);
        town.Run(0.5);
        other.Do(() => ClientEnd.Search());
        town.Run(0.5);
        town.Rooms[0].Do(() => RoomEnd.Tell(1, SeatChange.left));
        town.Run(5);
        Assert.DoesNotContain("MatchStartedRanked", Town.Told(other));
        town.RunUntil(() => IsIn(other), within: 30);
    }

    /// <summary>A fault while a room opens closes the door to nobody.</summary>
    [Theory, Provokes("a fault"), InlineData("StartInstance"), InlineData("CancelInviteToAll")]
    public void After_a_fault_the_next_room_opens(string message)
    {
        town.Services.Do(() =>
        {
            var isNew = true;
            Link.Saying += (_, said, _) =>
            {
                if (said == message && isNew)
                {
                    isNew = false;
                    throw new InvalidOperationException("a fault");
                }
            };
        });
        var silent = Searching(1)[0];
        silent.Do(() => ClientEnd.Goes = false);
        town.RunUntil(() => Town.Told(silent).Contains("MatchStartedRanked"));
        town.Run(10);
        var other = town.Client(2);
        town.Run(1);
        other.Do(() => ClientEnd.Search());
        town.RunUntil(() => IsIn(other), within: 25);
    }

    [Fact]
    public void Who_has_lost_his_match_is_offered_the_way_back_until_it_is_over()
    {
        var client = Searching(1)[0];
        town.RunUntil(() => IsIn(client), within: 30);
        var room = client.Ask(() => ClientEnd.Room);
        town.Rooms[0].Do(RoomEnd.Begin);
        town.Run(1);

        client.Do(() => World.Reset()); // the program dies
        var again = town.Client(1);
        town.Run(1);
        Assert.Contains("ReconnectWithRoom()", Town.Told(again));
        again.Do(() => ClientEnd.Lobby.getPlayerStatus(0));
        again.Do(() => ClientEnd.Enter(ClientEnd.Room));
        town.Run(1);
        Assert.Contains("receiveLobbyPlayerStatus(InGame)", Town.Told(again));
        Assert.Contains("in the room", Town.Told(again));

        // Only the line to the room breaks.
        again.Do(() => ClientEnd.Lobby.receivePlayerTournament(0, false));
        town.Run(1);
        Assert.Equal(3, Town.Told(again).Split("ReconnectWithRoom()").Length);

        // A late repeat of the search changes nothing, for he plays.
        again.Do(() => ClientEnd.Search());
        town.Run(1);
        Assert.DoesNotContain("ReceiveSearchTime", Town.Told(again));

        town.Rooms[0].Do(RoomEnd.Close);
        town.Run(1);
        Assert.Equal("", again.Ask(() => ClientEnd.TicketFor(room)));
    }

    [Fact]
    public void Who_leaves_a_competitive_match_waits_longer_each_time()
    {
        var (client, other) = Searching(2, GameModeType.competitive) is [var first, var second] ? (first, second) : default;
        town.RunUntil(() => IsIn(client) && IsIn(other), within: 45);
        town.Run(1); // both have their seats
        town.Rooms[0].Do(() => RoomEnd.Tell(2, SeatChange.left)); // as players come: that is no more than a "no"
        town.Run(10);
        Assert.DoesNotContain("SetRemainigBanTime", Town.Told(other));
        Assert.Equal([1], town.Services.Ask(() => Town.Backend.Matches.Values.Single().seats.Select(seat => seat.player).ToArray())); // nor does he lose it with the others
        town.Rooms[0].Do(() => RoomEnd.Tell(1, SeatChange.left));
        town.Run(1);
        Assert.EndsWith("SetRemainigBanTime(300)", Town.Told(client));

        // He watches it, and a room whose line was lost tells everything again.
        town.Rooms[0].Do(RoomEnd.Begin);
        town.Rooms[0].Do(RoomEnd.Enter);
        town.Run(1);
        client.Do(() => ClientEnd.Lobby.spectateGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), ""));
        town.Run(1);
        town.Rooms[0].Do(() => RoomEnd.Tell(1, SeatChange.left));
        town.Run(1);
        Assert.Contains("spectateGameRoomResponse(True", Town.Told(client));
        Assert.DoesNotContain("SetRemainigBanTime(600)", Town.Told(client));

        client.Do(() => ClientEnd.Search(GameModeType.competitive));
        town.Run(1);
        Assert.EndsWith("BannedForTime(300)\nCancelInviteToAll(False)", Town.Told(client));

        client.Do(() => ClientEnd.Search());
        town.Run(1);
        Assert.Contains("ReceiveSearchTime", Town.Told(client).Split("BannedForTime")[1]);
    }

    [Fact]
    public void Who_opens_a_room_of_his_own_has_left_the_competitive_match_that_waits_for_him()
    {
        var client = Searching(1, GameModeType.competitive)[0];
        town.RunUntil(() => IsIn(client), within: 45);
        town.Run(1);
        town.Rooms[0].Do(() => RoomEnd.Tell(1, SeatChange.dropped));
        town.Run(1);
        client.Do(() => ClientEnd.Lobby.createGameRoomRequest("Elsewhere", "", GameRoomType.RoomType.liveArena));
        town.Run(1);
        Assert.Contains("SetRemainigBanTime(300)", Town.Told(client));
    }

    /// <summary>She says that her program is new, as if she had lost her match, and is let in to watch it.</summary>
    [Fact]
    public void Who_would_rather_watch_his_competitive_match_has_left_it()
    {
        var clients = Searching(2, GameModeType.competitive);
        town.RunUntil(() => clients.All(IsIn), within: 45);
        town.Rooms[0].Do(RoomEnd.Begin);
        town.Run(1);
        clients[0].Do(() =>
        {
            ClientEnd.Goes = false;
            ClientEnd.Lobby.receivePlayerInfo(0, "", 0, "", "", "", 0, false, "", 0, 0, true);
            ClientEnd.Lobby.spectateGameRoomRequest(System.Net.IPEndPoint.Parse(ClientEnd.Room), "");
        });
        town.Run(1);
        Assert.Contains("SetRemainigBanTime(300)", Town.Told(clients[0]));
    }

    [Fact]
    public void Nobody_searches_before_his_third_match_and_a_broken_starter_keeps_nobody_in_the_dark()
    {
        town.Services.Do(() => Town.Backend[1].arena_games = 2);
        var clients = Searching(2);
        town.Run(1);
        Assert.EndsWith("CancelInviteToAll(False)", Town.Told(clients[0]));

        town.IsBroken = true;
        town.Run(50);
        Assert.EndsWith("AwaitFreeRoom()", Town.Told(clients[1]));
        town.IsBroken = false;
        town.RunUntil(() => IsIn(clients[1]), within: 60);
    }

    [Fact]
    public void When_the_services_die_the_match_goes_on_and_is_paid()
    {
        var clients = Searching(10);
        town.RunUntil(() => clients.All(IsIn), within: 20);
        town.Rooms[0].Do(RoomEnd.Begin);
        town.Run(1);
        town.RestartServices(pause: 2);
        town.RunUntil(() => clients.All(client => Town.Told(client).Contains("ReconnectWithRoom()")), within: 10);
        Assert.Equal(10, town.Rooms[0].Ask(() => Network.Players.Count));

        town.Rooms[0].Do(RoomEnd.Report);
        clients[0].Do(() => ClientEnd.Lobby.RequestStatus(0));
        town.Run(1);
        Assert.Contains("getPlayerStatus(recievedCards", Town.Told(clients[0]));
        // The starter is back as well.
        town.Rooms[0].Do(RoomEnd.Close);
        town.Run(1);
        clients[1].Do(() => ClientEnd.Search());
        town.RunUntil(() => town.Rooms.Count == 2, within: 30);
    }

    [Fact]
    public void Who_goes_home_while_his_room_starts_is_not_called()
    {
        town.IsBroken = true;
        var client = Searching(1)[0];
        town.Run(17);
        client.Do(() => ClientEnd.Lobby.CancelRankGameRequest(0));
        town.IsBroken = false;
        town.Run(40);
        Assert.DoesNotContain("MatchStartedRanked", Town.Told(client));

        // Nor does a room wait for long for one who has said no.
        client.Do(() => ClientEnd.Declines = true);
        client.Do(() => ClientEnd.Search());
        town.Run(30);
        Assert.Single(town.Rooms);
        Assert.Equal(0, town.Services.Ask(() => Town.Lobby.Get<InstanceManager>()!.Instances.Count() + Town.Backend.Matches.Count));
    }

    /// <summary>The place is there before the account is read, else there would be nothing to give up.</summary>
    [Fact]
    public void Who_turns_away_at_once_is_not_called()
    {
        var client = town.Client(1);
        town.Run(1);
        town.Services.Do(() => Town.Backend.Reading = new());
        client.Do(() => ClientEnd.Search());
        client.Do(() => ClientEnd.Lobby.CancelRankGameRequest(0));
        town.Run(1);
        town.Services.Do(() => Town.Backend.Reading.SetResult());
        town.Run(20);
        Assert.DoesNotContain("SendRankedInviteToAll", Town.Told(client));
    }

    [Fact]
    public void When_all_rooms_are_taken_who_searches_keeps_his_place_and_knows_why()
    {
        var full = new Town(mostRooms: 2);
        var (host, another, ann, bob) = (full.Client(1), full.Client(2), full.Client(7, isElsewhere: true), full.Client(8));
        full.Run(1);
        host.Do(() => ClientEnd.Lobby.createGameRoomRequest("His room", "", GameRoomType.RoomType.liveArena));
        full.Run(2);
        another.Do(() => ClientEnd.Lobby.createGameRoomRequest("Her room", "", GameRoomType.RoomType.liveArena));
        full.Run(2);
        // Private matches don't get them all.
        Assert.EndsWith("No room could be started.)", Town.Told(another));
        ann.Do(() => ClientEnd.Search());
        full.RunUntil(() => IsIn(ann), within: 30);
        full.Run(1);

        bob.Do(() => ClientEnd.Search());
        full.Run(60);
        Assert.Single(Town.Told(bob).Split('\n'), line => line == "AwaitFreeRoom()");
        Assert.DoesNotContain("SendRankedInviteToAll", Town.Told(bob));
        Assert.Single(full.Services.Logged, line => line.Contains("--rooms 4")); // and so does the operator
        full.Services.Do(() => Town.Lobby.Get<InstanceManager>()!.Stop(Town.Lobby.Get<InstanceManager>()!.Instances.First().instanceId));
        full.RunUntil(() => IsIn(bob), within: 10);
    }

    [Fact]
    public void However_many_search_over_one_connection_others_find_a_room()
    {
        var full = new Town(mostRooms: 4);
        Peer[] same = [.. Enumerable.Range(1, 4).Select(player => full.Client(player))];
        var other = full.Client(9, isElsewhere: true);
        full.Run(1);
        foreach (var client in same)
        {
            client.Do(() => ClientEnd.Search());
            full.Run(30);
        }
        Assert.Equal([true, true, false, false], same.Select(IsIn));
        Assert.Single(Town.Told(same[3]).Split('\n'), line => line == "AwaitFreeRoom()");
        other.Do(() => ClientEnd.Search());
        full.RunUntil(() => IsIn(other), within: 30);

        full.Services.Do(() => Town.Lobby.Get<InstanceManager>()!.Stop(Town.Lobby.Get<InstanceManager>()!.Instances.First().instanceId));
        full.RunUntil(() => IsIn(same[2]) || IsIn(same[3]), within: 10);
    }

    [Fact]
    public void Who_comes_from_two_places_at_once_leaves_a_room_for_others()
    {
        var full = new Town(mostRooms: 4);
        Peer[] one = [.. Enumerable.Range(1, 4).Select(player => full.Client(player))], other = [.. Enumerable.Range(11, 4).Select(player => full.Client(player, isElsewhere: true))];
        full.Run(1);
        foreach (var (first, second) in one.Zip(other))
        {
            first.Do(() => ClientEnd.Search());
            second.Do(() => ClientEnd.Search());
            full.Run(30);
        }
        Assert.Equal([true, true, true, false], one.Select(IsIn));
        Assert.Equal([true, true, true, false], other.Select(IsIn));
    }

    [Fact]
    public void Who_searches_anew_while_his_room_refuses_him_keeps_nobody_from_a_match()
    {
        var late = Searching(1)[0];
        late.Do(() => ClientEnd.Goes = false);
        town.RunUntil(() => Town.Told(late).Contains("MatchStartedRanked"), within: 30);
        late = town.Client(1); // heard after the room from now on
        late.Do(() => ClientEnd.Goes = false);
        var other = town.Client(2);
        town.Run(1);
        other.Do(() => ClientEnd.Search());
        town.Run(1);

        town.Services.Do(() => Town.Backend.Reading = new());
        town.Rooms[0].Do(() => RoomEnd.Lobby.SeatChanged(1, nameof(SeatChange.refused)));
        late.Do(() => ClientEnd.Search());
        town.RunUntil(() => town.Services.Ask(() => Town.Lobby.Get<LobbySeats>()!.Of(1) is null), within: 1);
        town.Services.Do(() => Town.Backend.Reading.SetResult());
        town.RunUntil(() => IsIn(other), within: 60);
    }

    [Fact]
    public void Nobody_is_sent_to_a_room_that_says_nothing()
    {
        var client = Searching(1)[0];
        town.RunUntil(() => IsIn(client), within: 30);
        town.Rooms[0].Do(RoomEnd.Begin);
        town.Run(1);
        town.Rooms[0].Do(() => World.Reset()); // killed
        client.Do(() => World.Reset());
        town.Run(5);
        var again = town.Client(1);
        town.Run(90);
        Assert.DoesNotContain("ReconnectWithRoom", Town.Told(again));
    }

    /// <summary>The second time within an hour, he has to wait.</summary>
    [Fact]
    public void Who_misses_the_call_to_his_match_again_is_banned()
    {
        var client = town.Client(1);
        town.Run(1);
        client.Do(() => ClientEnd.Goes = false);
        client.Do(() => ClientEnd.Search());
        town.Run(60);
        Assert.DoesNotContain("SetRemainigBanTime", Town.Told(client));
        town.Run(300);
        client.Do(() => ClientEnd.Search());
        town.Run(60);
        Assert.Contains("SetRemainigBanTime(300)", Town.Told(client));
    }

    /// <summary>Twice the store hangs just as he is called. He hasn't heard of it.</summary>
    [Fact]
    public void Whom_the_store_keeps_from_hearing_of_his_match_is_not_banned()
    {
        var client = town.Client(1);
        town.Run(1);
        for (var round = 0; round < 2; round++)
        {
            client.Do(() => ClientEnd.Search());
            var opened = town.Rooms.Count;
            town.RunUntil(() => town.Rooms.Count > opened && Town.Heard(town.Rooms[^1]) != "", within: 60);
            town.Services.Do(() => Town.Backend.Writing = new());
            town.Run(16);
            town.Services.Do(() => Town.Backend.Writing.SetResult());
            town.Run(60);
        }
        Assert.DoesNotContain("SetRemainigBanTime", Town.Told(client));
    }

    /// <summary>Two friends search with a third player and apply for the cup with him. A fourth one asks in town for whatever he can read there.</summary>
    [Fact]
    public void Whether_two_come_as_a_pair_or_each_alone_others_read_the_same_numbers()
    {
        var (alone, together) = (Told(arePair: false), Told(arePair: true));
        Assert.InRange(alone.Count, 6, int.MaxValue);
        Found.Nothing(alone.Keys.Union(together.Keys).Where(what => alone.GetValueOrDefault(what) != together.GetValueOrDefault(what)).Select(what =>
            $"{what} is {alone.GetValueOrDefault(what, "not told")} when two others have come each alone, and {together.GetValueOrDefault(what, "not told")} when the same two are a pair. Count people, not places: each QueuePlace has its People"));

        static Dictionary<string, string> Told(bool arePair)
        {
            var town = new Town();
            town.Services.Do(() =>
            {
                (Town.Backend[1].friends, Town.Backend[2].friends, Town.Backend[4].role) = ([2], [1], "admin");
                numbers.Clear();
                Link.Saying += Note;
            });
            Peer[] people = [.. Enumerable.Range(1, 4).Select(player => town.Client(player))];
            var (two, third, fourth) = (people[..2], people[2], people[3]);
            town.Run(1);
            Meet();
            foreach (var client in two)
                client.Do(arePair ? () => ClientEnd.Lobby.ReadyForMatch(true) : () => ClientEnd.Search(GameModeType.competitive));
            town.Run(0.5);
            foreach (var client in two)
                client.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.InArena));
            town.Run(0.5);
            third.Do(() => ClientEnd.Search(GameModeType.competitive));
            town.Run(1);
            fourth.Do(AskAll);
            town.RunUntil(() => people[..3].All(IsIn), within: 60);
            fourth.Do(AskAll);
            town.Rooms[0].Do(RoomEnd.Begin);
            town.Run(1);
            fourth.Do(AskAll);
            town.Run(1);
            town.Rooms[0].Do(RoomEnd.Close);
            town.Run(1);
            Meet();
            foreach (var client in (Peer[])[fourth, .. two, third]) // an administrator is the first
            {
                client.Do(() => ClientEnd.Lobby.TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena));
                town.Run(0.5);
            }
            town.Run(1);
            return town.Services.Ask(() => numbers.ToDictionary(one => one.Key, one => $"{one.Value}"));

            void Meet()
            {
                foreach (var client in people)
                    client.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
                town.Run(0.5);
                if (!arePair)
                    return;
                two[0].Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 2));
                town.Run(0.2);
                two[1].Do(() => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, true));
                town.Run(0.2);
                Assert.True(two[0].Ask(() => ClientEnd.Standing.isTogether));
            }
        }
    }

    /// <summary>In the lobby: the most that others than the two have been told.</summary>
    static readonly Dictionary<string, int> numbers = [];

    /// <summary>Seats and moments may be others.</summary>
    static void Note(LinkPeer to, string message, object?[] values)
    {
        if (to.Account is not LobbyPlayer { Id: > 2 and var reader })
            return;
        var names = typeof(ToClient).GetMember(message).OfType<MethodInfo>().First().GetParameters()[1..];
        foreach (var (name, value) in names.Zip(values[^names.Length..]))
            if (value is int or int[] or LobbyPlayerInfo[] && !new[] { "second", "team", "port" }.Any(name.Name!.Contains))
            {
                var what = $"{message}'s \"{name.Name}\" for {(reader == 3 ? "who searches with them" : "who is in town")}";
                numbers[what] = Math.Max(numbers.GetValueOrDefault(what), value is int[] list ? list.Sum() : value is Array people ? people.Length : (int)value);
            }
    }

    /// <summary>All questions about which nothing need be known.</summary>
    static void AskAll()
    {
        ClientEnd.Lobby.PingLobby(0);
        foreach (var question in typeof(ToLobby).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly).Where(one => one.Name.StartsWith("get", StringComparison.OrdinalIgnoreCase)))
            if (question.GetParameters()[1..] is var asked && asked.All(value => value.ParameterType == typeof(int) || value.ParameterType == typeof(GameRoomType.RoomType)))
                question.Invoke(null, [ClientEnd.Lobby, .. asked.Select(value => value.ParameterType == typeof(int) ? 0 : (object)GameRoomType.RoomType.liveArena)]);
    }
}
