/*
 * Tests the lobby from outside, with clients and rooms that run in a Town. A test lets clients
 * send lobby messages, runs the town for a while so that answers arrive, and compares the text
 * that clients and rooms were told. Where play would take too long, it changes the lobby's or the
 * backend's objects directly through town.Services. Two tests find the messages by reflection and
 * gather faults in a list, so that a new message of the same shape is tested too. Steps within a
 * test build on each other, so their order matters.
 */
using System.Net;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Rooms that players make and choose, and friends who play together.</summary>
public class RoomListTests : InWorld
{
    const GameRoomType.RoomType live = GameRoomType.RoomType.liveArena;

    readonly Town town = new();
    /// <summary>
    /// They are players 1, 2 and 3, and the same numbers are the keys in Town.Backend and the names
    /// Player1 to Player3 in the answers.
    /// </summary>
    readonly Peer ann, bob, cid;

    public RoomListTests()
    {
        town.Services.Do(() => Town.Backend[3].role = "vip"); // others see no rooms but the live ones
        (ann, bob, cid) = (town.Client(1), town.Client(2), town.Client(3));
        town.Run(1);
    }

    /// <summary>
    /// Returns what the client was told during one Run(1) after the question, cut off at the length
    /// the text had before. Late answers to earlier questions land in it too, which is why some
    /// tests compare just its start or end. An empty string means that nothing was said.
    /// </summary>
    string Ask(Peer client, Action question)
    {
        var before = Town.Told(client).Length;
        client.Do(question);
        town.Run(1);
        return Town.Told(client)[before..].Trim();
    }

    [Fact]
    public void A_room_with_a_password_is_joined_by_who_knows_it_and_watched_once_it_plays()
    {
        // "Ann" has three letters, one too few. The refusal of a new room comes as the answer to
        // joining, not to creating.
        Assert.Equal("joinGameRoomResponse(False, A name has 4 to 30 letters, without brackets and signs.)", Ask(ann, () => ClientEnd.Lobby.createGameRoomRequest("Ann", "", live)));
        // The name is taken as soon as Ann asks: Bob is refused before the test has waited for her
        // room to start.
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "secret", live));
        Assert.Equal("createGameRoomDuplicateResponse()", Ask(bob, () => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "", live)));
        town.RunUntil(() => Town.Told(ann).Contains("createGameRoomResponse()\nin the room"));
        Assert.Contains("custom", Town.Heard(town.Rooms[0]));

        // True stands for the password: a room opened without one has False in this place, as in
        // the test of who comes and goes.
        Assert.Equal("getListOfAvailableGameRoomsResponse([Ann's room], [True], [1], [10], [4])",
            Ask(bob, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live)));
        Assert.Equal("getListOfAvailableGameRoomsEmptyResponse()",
            Ask(cid, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(GameRoomType.RoomType.mobile)));
        Assert.Equal("joinGameRoomResponse(False, bad password)",
            Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), "guess")));
        Assert.Contains("joinGameRoomResponse(True, all good)",
            Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), "secret")));
        // Bob has to be in before he can be sent out, because Tell looks the connection up among
        // those the room has approved.
        Assert.EndsWith("in the room", Town.Told(bob));

        // A player who was sent away doesn't come back.
        town.Rooms[0].Do(() => RoomEnd.Tell(2, SeatChange.kicked));
        town.Run(1);
        Assert.StartsWith("joinGameRoomResponse(False, kicked_message)",
            Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), "secret")));

        // Nobody is offered a match that begins.
        ann.Do(() => ClientEnd.Lobby.setMaxNumberOfPlayers(IPEndPoint.Parse(ClientEnd.Room), 10));
        // The number of places stays 10 and Ann is alone in the room, so it is her request that
        // takes it off the list, not a lack of places.
        Assert.Equal("getListOfAvailableGameRoomsEmptyResponse()", Ask(cid, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live)));

        // For now the room is in neither list. Watching starts with Begin, which makes the room
        // lock itself at the lobby.
        Assert.Equal("getListOfSpectatableGameRoomsEmptyResponse()", Ask(cid, () => ClientEnd.Lobby.getListOfSpectatableGameRoomsRequest(live)));
        town.Rooms[0].Do(RoomEnd.Begin);
        town.Run(1);
        Assert.StartsWith("getListOfSpectatableGameRoomsResponse([Ann's room]", Ask(cid, () => ClientEnd.Lobby.getListOfSpectatableGameRoomsRequest(live)));
        Assert.Contains("spectateGameRoomResponse(True, all good)",
            Ask(cid, () => ClientEnd.Lobby.spectateGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), "secret")));
        // The answer doesn't show in what role Cid is let in; his ticket does.
        Assert.Contains(".watch.", cid.Ask(() => ClientEnd.TicketFor(ClientEnd.Room)));
        // Being sent out counts for watching as well, even with the right password.
        Assert.StartsWith("spectateGameRoomResponse(False, kicked_message)",
            Ask(bob, () => ClientEnd.Lobby.spectateGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), "secret")));

        // Watching it keeps nobody from a match of his own.
        Assert.StartsWith("ReceiveSearchTime", Ask(cid, () => ClientEnd.Search()));

        // Bob was sent out of this room, yet now hears that it is gone: a missing room is noticed
        // before anything is asked about him.
        town.Rooms[0].Do(RoomEnd.Close);
        town.Run(1);
        Assert.Equal("joinGameRoomResponse(False, This room is gone.)",
            Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), "secret")));
    }

    /// <summary>
    /// The names are instructions for the test below. The first word decides whether a room is
    /// locked and full, the last one its mode: "running custom" is locked with places left, "full
    /// casual" is locked without any.
    /// </summary>
    static readonly string[] matches = ["waiting custom", "running custom", "full custom", "full casual"];

    /// <summary>What a player can ask without naming anything but a kind of rooms: all lists are among it.</summary>
    static MethodInfo[] Questions => [.. typeof(ToLobby).GetMethods().Where(message => message.IsStatic && message.GetParameters()[1..].All(value => value.ParameterType == typeof(GameRoomType.RoomType)))];

    /// <summary>Players and places of many rooms, of which the first is full.</summary>
    internal static (int Players, int Places)[] Sizes => [.. Enumerable.Repeat<(int, int)[]>([(10, 10), (6, 6), (7, 10), (2, 10)], 12).SelectMany(sizes => sizes)];

    /// <summary>All lists are made in one place: what one of them had better leave out is just what another one is for. A friend of Bob's is in each match.</summary>
    [Fact]
    public void Whatever_can_be_joined_or_watched_is_in_the_lists_for_it()
    {
        // Players 11 to 14, one for each match.
        town.Services.Do(() => Town.Backend[2].friends = [.. Enumerable.Range(11, matches.Length)]);
        Peer[] friends = [.. matches.Select((_, index) => town.Client(11 + index, isElsewhere: index == 0))]; // three rooms are the most for one connection
        town.Run(1);
        foreach (var (friend, name) in friends.Zip(matches))
            friend.Do(() => ClientEnd.Lobby.createGameRoomRequest(name, "", live));
        town.RunUntil(() => friends.All(friend => Town.Told(friend).Contains("in the room")));
        town.Run(1);
        town.Services.Do(() =>
        {
            var rooms = Town.Lobby.Get<InstanceManager>()!;
            // ToArray is needed because the loop adds rooms to the collection it walks through.
            // Reverse starts with the last rooms, so that copies of the full ones are added before
            // the others.
            foreach (var room in rooms.Instances.Reverse().ToArray())
            {
                // Nobody plays these matches: the state is written straight into the lobby's
                // objects. A full room gets its present number of players as its maximum, so one
                // player is enough to fill it.
                room.Match.mode = (int)(room.name.EndsWith("casual") ? GameModeType.casual : GameModeType.custom);
                room.locked = !room.name.StartsWith("waiting");
                room.playerCountMax = room.name.StartsWith("full") ? room.playerCount : room.playerCountMax;
                // On a good evening there are many of each kind. The full ones were opened first.
                foreach (var (number, (players, places)) in Sizes.Index().Where(one => one.Item.Players == one.Item.Places == room.name.StartsWith("full")))
                {
                    // Sizes has 48 entries, of which 24 are full (0, 1, 4, 5 and so on), so each
                    // of the four rooms gets 24 copies and there are 100 in all. The number also
                    // moves the port, by 300 for number 2, so that copies of one room differ in
                    // their end points.
                    GameRoomInstance other = new(rooms.Service.Find(room.instanceId)!, room.zoneId, places, new(IPAddress.Loopback, room.gameRoomEndPoint.Port + 100 * (number + 1)), room.handoverEndPoint)
                    {
                        name = $"{room.name} {number:00}", playerCount = players, locked = room.locked, open = room.open, playerJoinTime = double.MaxValue,
                    };
                    // A copy has no creator who could come in, so this is set by reflection to
                    // match the room it was made from, whose creator is inside.
                    typeof(GameRoomInstance).GetProperty(nameof(room.CreatorIsIn))!.SetValue(other, true);
                    ((InstanceCollection)rooms.Instances).AddInstance(other);
                }
                room.name += " itself"; // no name is part of another one
            }
        });
        var all = town.Services.Ask(() => Town.Lobby.Get<InstanceManager>()!.Instances.Select(room => room.name).ToArray());

        List<string> faults = [];
        List<string[]> lists = [];
        // Questions takes the static messages whose parameters after the first are all room types.
        // A message with no further parameter is among them, since All is true of an empty list.
        foreach (var (index, question) in Questions.Index())
        {
            var told = Ask(bob, () => Questions[index].Invoke(null, [ClientEnd.Lobby, .. Questions[index].GetParameters()[1..].Select(_ => (object)live)]));
            // A room counts as listed if its name occurs anywhere in the answer. Without the "
            // itself" added above, "full custom" would be found in "full custom 04" as well.
            string[] has = [.. all.Where(told.Contains)];
            lists.Add(has);
            // A list with running matches is taken for one of matches to watch, where a full match
            // belongs too.
            if (has.Any(name => name.StartsWith("running")) && !has.Any(name => name.StartsWith("full")))
                faults.Add($"{question.Name} tells of matches under way, but of no full ones, and nearly all are full. They can be watched as well: only who would like to join needs a place");
        }
        // Two rounds, first for joining and then for watching. The lobby's own checks say what is
        // possible, and the lists are measured against that.
        foreach (var watches in (bool[])[false, true])
        {
            var can = town.Services.Ask(() => Town.Lobby.Get<InstanceManager>() is { } rooms ? rooms.Instances.Where(room => watches
                ? rooms.isInstanceAvailableForSpectation(room.gameRoomEndPoint, "", out _, out _) : rooms.isInstanceAvailable(room.gameRoomEndPoint, "", out _, out _)).Select(room => room.name).ToArray() : []);
            // With nothing to join or watch, the comparison below would pass without testing
            // anything.
            Assert.NotEmpty(can);
            // A list counts for this purpose if all it has can be joined, or watched in the second
            // round; one with a single other room is left aside. What no such list has is a fault,
            // grouped by kind. "When there are many" is added if some of the kind were listed:
            // with 20 of 25 waiting rooms missing it appears, with all 25 missing it doesn't.
            foreach (var missing in can.Except(lists.Where(list => !list.Except(can).Any()).SelectMany(list => list)).GroupBy(name => matches.First(name.StartsWith)))
                faults.Add($"A {missing.Key} match can be {(watches ? "watched" : "joined")}, and no list of such matches has it{(can.Count(name => name.StartsWith(missing.Key)) > missing.Count() ? " when there are many" : "")}: nobody finds it. "
                    + "LobbyRooms.List makes all lists; what only one of them leaves out is a matter of its own message");
        }
        Found.Nothing(faults);
    }

    /// <summary>
    /// These serve both as keys for Become and as words in the fault messages.
    /// </summary>
    const string waits = "it waits for players", plays = "its match has begun", isFull = "it is full", isSentOut = "he was sent out of it", isAway = "he is in a match";

    /// <summary>They ask at the same moment in every way that there is, with the password and without.</summary>
    [Fact]
    public void Whoever_needs_no_password_is_let_in_when_others_are_who_know_it()
    {
        // The place in who gives the player's number: 11 is the stranger, 12 the friend, 13 the
        // member of the clan and 14 the partner. The steps below make them so.
        string[] who = ["a stranger", "a friend", "a member of the clan", "the partner"], moments = [waits, plays, isFull, isSentOut, isAway];
        // Takes each message that has just an end point and a string after its first parameter, so
        // another way into a room is tested without being named here.
        var ways = typeof(ToLobby).GetMethods().Where(message => message.GetParameters().Skip(1).Select(value => value.ParameterType).SequenceEqual([typeof(IPEndPoint), typeof(string)])).Select(message => message.Name).ToArray();
        town.Services.Do(() =>
        {
            (Town.Backend[1].friends, Town.Backend[12].friends) = ([12], [1]);
            Town.Backend[1].clanName = Town.Backend[13].clanName = "Evening";
        });
        Peer[] people = [.. who.Select((_, index) => town.Client(11 + index))];
        town.Run(1);
        // Ann and the others must be in Pregame before she calls player 14: a player in another
        // state, such as the tutorial, is not asked at all.
        foreach (var one in people.Append(ann))
            one.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        town.Run(0.5);
        ann.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 14));
        town.Run(0.5);
        // The last of people is player 14. His yes makes him Ann's partner before she opens the
        // room.
        people[^1].Do(() => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, true));
        town.Run(0.5);
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "secret", live));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        town.Run(1);
        // The address comes from Ann's client, since the four others haven't asked for any list.
        var room = ann.Ask(() => ClientEnd.Room);

        HashSet<(string Who, string Way, string Moment, string Password)> letIn = [];
        foreach (var password in (string[])["secret", ""]) // wrong ones come last, for they are counted
            foreach (var moment in moments)
                foreach (var way in ways)
                {
                    // Set anew for every round, because whoever was let in during the last one may
                    // still hold a seat.
                    town.Services.Do(() => Become(moment, Enumerable.Range(11, who.Length)));
                    foreach (var one in people)
                        one.Do(() =>
                        {
                            // The diary is emptied before the request so that a "(True" found
                            // afterwards belongs to this round and not to an earlier one.
                            ClientEnd.Goes = false;
                            ClientEnd.Diary.Clear();
                            typeof(ToLobby).GetMethod(way)!.Invoke(null, [ClientEnd.Lobby, IPEndPoint.Parse(room), password]);
                        });
                    town.Run(0.3);
                    letIn.UnionWith(who.Zip(people).Where(one => Town.Told(one.Second).Contains("(True")).Select(one => (one.First, way, moment, password)));
                }
        // These two make sure that the stranger gets in with the password at all. He is the
        // measure for the others, and if he were refused everywhere, refusing everybody would
        // pass.
        Assert.Contains((who[0], nameof(ToLobby.joinGameRoomRequest), waits, "secret"), letIn);
        Assert.Contains((who[0], nameof(ToLobby.spectateGameRoomRequest), plays, "secret"), letIn);
        // Whoever could join the waiting room without a password is judged by his tries without
        // it, everyone else by those with it. Either must match what the stranger gets with the
        // password, in the same way and at the same moment. If the friend joins with "", for
        // example, he must also be able to watch with "" once the match has begun, as the stranger
        // can with "secret".
        Found.Nothing(from one in who
                      from way in ways
                      from moment in moments
                      let isWelcome = letIn.Any(other => other.Who == one && other.Moment == waits && other.Password == "")
                      let isLetIn = letIn.Contains((one, way, moment, isWelcome ? "" : "secret"))
                      where isLetIn != letIn.Contains((who[0], way, moment, "secret"))
                      select $"{way}: {one} of whoever has opened the room " + (isLetIn
                          ? $"is let in when {moment}, and nobody else is. Who needs no password is still asked for everything else: whether he was sent out, is in a match, or finds a place"
                          : $"is refused when {moment}{(isWelcome ? ", though he joins without its password. Who needs none for joining needs none for watching either" : ", and others are let in who know the password as he does")}"));

        // Puts the lobby's single room and the seats of these players into the given moment,
        // undoing the one before. When full, the room is not open and has as many players as
        // places; when its match has begun, it is locked; at the other moments it is open and
        // unlocked with one player.
        static void Become(string moment, IEnumerable<int> players)
        {
            var (seats, room) = (Town.Lobby.Get<LobbySeats>()!, Town.Lobby.Get<InstanceManager>()!.Instances.Single());
            room.Kicked.Clear();
            foreach (var player in players)
            {
                // Comes first in every case, so that a seat from an earlier round doesn't make a
                // player seem to be in a match.
                seats.Release(player);
                if (moment == isSentOut)
                    room.Kicked.Add(player);
                if (moment != isAway)
                    continue;
                // Being in a match takes both: a seat given to play, not to watch, and the mark
                // that he has come in.
                seats.Give(room, [(Town.Lobby.Find(player)!, 1)], watches: false, (_, _) => { });
                seats.Of(player)!.Seat.isIn = true;
            }
            (room.open, room.locked, room.playerCount) = (moment != isFull, moment == plays, moment == isFull ? room.playerCountMax : 1);
        }
    }

    [Fact]
    public void Nobody_finds_a_password_by_trying_or_in_the_store()
    {
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "secret", live));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        // Looks through all that the backend would save, so the password may not stand there in
        // plain text under any name.
        Assert.DoesNotContain("secret", town.Services.Ask(() => Town.Backend.Save()));
        var room = ann.Ask(() => ClientEnd.Room);
        // The town doesn't run between the guesses, so their answers arrive together with the next
        // one. That is why the end of the text is compared.
        for (var i = 0; i < 5; i++)
            bob.Do(() => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), $"guess {i}"));
        // The password is right this time, but after five wrong ones it is refused all the same,
        // and for watching too.
        Assert.EndsWith("joinGameRoomResponse(False, password_too_often)", Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), "secret")));
        Assert.EndsWith("password_too_often)", Ask(bob, () => ClientEnd.Lobby.spectateGameRoomRequest(IPEndPoint.Parse(room), "secret")));
        // Bob's guesses are not held against Cid, or anybody could shut a room for all others.
        Assert.StartsWith("joinGameRoomResponse(True", Ask(cid, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), "secret")));
        // The refusal wears off: after this wait the same request lets Bob in.
        town.Run(10);
        Assert.StartsWith("joinGameRoomResponse(True", Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), "secret")));
    }

    [Fact]
    public void Who_wants_any_room_gets_one_with_the_others()
    {
        // False is no refusal here. It says that no room was ready, and one is started for her,
        // which she reaches below.
        Assert.StartsWith("getAvailableGameRoomResponse(False)", Ask(ann, () => ClientEnd.Lobby.getAvailableGameRoomRequest(live, "")));
        bob.Do(() => ClientEnd.Lobby.getAvailableGameRoomRequest(live, ""));
        town.RunUntil(() => Town.Told(ann).Contains("in the room") && Town.Told(bob).Contains("in the room"));
        Assert.Contains("getAvailableGameRoomResponse(True)", Ask(cid, () => ClientEnd.Lobby.getAvailableGameRoomRequest(live, "")));
        // Bob asked while the room for Ann was still starting, and was brought to it instead of
        // getting another.
        Assert.Single(town.Rooms);

        // Whom they have sent out isn't brought back to them: he gets another one.
        town.Rooms[0].Do(() => RoomEnd.Tell(3, SeatChange.kicked));
        town.Run(1);
        // False again means that a new room is on its way, though the old one still has places.
        Assert.StartsWith("getAvailableGameRoomResponse(False)", Ask(cid, () => ClientEnd.Lobby.getAvailableGameRoomRequest(live, "")));
    }

    [Fact]
    public void Nobody_can_have_all_rooms_or_all_seats_of_one()
    {
        // Bob stays where he is and keeps asking, so none of the rooms ever gets him as a player.
        bob.Do(() => ClientEnd.Goes = false);
        for (var i = 0; i < 6; i++)
        {
            // Six rounds with two requests each. The remainder walks through the room types 0 to 3
            // and then begins again, so rounds 4 and 5 ask for types 0 and 1.
            Ask(bob, () => ClientEnd.Lobby.createGameRoomRequest($"room {i}", "", live));
            Ask(bob, () => ClientEnd.Lobby.getAvailableGameRoomRequest((GameRoomType.RoomType)(i % 4), ""));
        }
        Assert.InRange(town.Rooms.Count, 1, 3);
        // Of all that Bob asked for, the lobby keeps a single room, and his last request is turned
        // down. Ann can still open hers afterwards.
        Assert.Equal(1, town.Services.Ask(() => Town.Lobby.Get<InstanceManager>()!.Instances.Count()));
        Assert.EndsWith("No room could be started.)", Town.Told(bob));

        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "", live));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        town.Run(1);
        var room = ann.Ask(() => ClientEnd.Room);
        // Ann has one of ten places. If each of Bob's ten requests took another, none would be
        // left for Cid.
        for (var i = 0; i < 10; i++)
            Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), ""));
        Assert.StartsWith("joinGameRoomResponse(True", Ask(cid, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), "")));
    }

    [Fact]
    public void Those_who_never_come_keep_nobody_out()
    {
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "", live));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        var room = ann.Ask(() => ClientEnd.Room);
        // Nine players and Ann would fill all ten places.
        Peer[] eves = [.. Enumerable.Range(11, 9).Select(player => town.Client(player))];
        town.Run(1);
        var full = 0;
        for (var i = 0; i < 10; i++)
        {
            // The nine ask again in every round, but none of them goes to the room. Their places
            // must be free again when the round ends, however often they renew the request.
            foreach (var eve in eves)
                eve.Do(() =>
                {
                    ClientEnd.Goes = false;
                    ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), "");
                });
            town.Run(4);
            // Looks just at the end of a round, so a room that is full for a moment in between
            // doesn't count.
            full += town.Services.Ask(() => Town.Lobby.Get<InstanceManager>()!.Instances.Single().HasPlace) ? 0 : 1;
        }
        Assert.Equal(0, full);
        Assert.StartsWith("joinGameRoomResponse(True", Ask(cid, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(room), "")));
    }

    [Fact]
    public void A_room_that_nobody_has_opened_is_closed_by_nobody_in_it()
    {
        ann.Do(() => ClientEnd.Lobby.getAvailableGameRoomRequest(live, ""));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        // Ann was brought to this room and didn't open it, so her request must have no effect. If
        // it did, one place would be taken by herself and Bob would hear False.
        ann.Do(() => ClientEnd.Lobby.setMaxNumberOfPlayers(IPEndPoint.Parse(ClientEnd.Room), 1));
        Assert.StartsWith("getAvailableGameRoomResponse(True)", Ask(bob, () => ClientEnd.Lobby.getAvailableGameRoomRequest(live, "")));
        // The room itself may end admission, and from then on Cid is given another one.
        town.Rooms[0].Do(() => RoomEnd.Lobby.AdmissionHasEnded());
        town.Run(1);
        Assert.StartsWith("getAvailableGameRoomResponse(False)", Ask(cid, () => ClientEnd.Lobby.getAvailableGameRoomRequest(live, "")));
    }

    [Fact]
    public void Who_waits_for_his_friend_loses_his_room_to_nobody_who_has_rooms_enough()
    {
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "", live));
        // A long wait in which nobody joins Ann: her room must outlast it, and the demand for
        // rooms that follows.
        town.Run(200);
        Peer[] others = [.. Enumerable.Range(11, 4).Select(player => town.Client(player, isElsewhere: true))];
        town.Run(1);
        foreach (var other in others)
        {
            // The random number keeps the names apart, since a name that is in use is refused.
            other.Do(() => ClientEnd.Lobby.createGameRoomRequest($"Another one {Random.Shared.Next()}", "", live));
            town.Run(12);
        }
        // In the order in which they asked: three get their rooms and the fourth gets none. Ann's
        // room isn't given up to make way for him.
        Assert.Equal([true, true, true, false], others.Select(other => Town.Told(other).Contains("in the room")));
        Assert.Contains("Ann's room", town.Services.Ask(() => string.Join(' ', Town.Lobby.Get<InstanceManager>()!.Instances.Select(room => room.name))));
    }

    [Fact]
    public void Who_comes_and_goes_all_the_time_is_written_down_once_and_takes_one_place()
    {
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "", live));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        town.Run(1);
        // The answer isn't looked at. The joins below read ClientEnd.Room on Bob's own client.
        Ask(bob, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live));
        // Twelve visits are more than the room's ten places, so a place lost with each visit would
        // show as a refusal before the end.
        for (var i = 0; i < 12; i++)
        {
            Assert.Contains("in the room", Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), "")));
            bob.Do(() => Network.Stop());
            town.Run(1);
        }
        // Ann and Bob need two entries, and one more is tolerated. An entry for each visit would
        // make thirteen.
        Assert.InRange(town.Services.Ask(() => Town.Lobby.Get<InstanceManager>()!.Instances.First().Match.seats.Length), 2, 3);
        Assert.Equal("getListOfAvailableGameRoomsResponse([Ann's room], [False], [1], [10], [4])", Ask(cid, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live)));
    }

    [Fact]
    public void A_room_hears_who_has_gone_elsewhere()
    {
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's room", "", live));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        town.Run(1);
        Ask(bob, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live));
        Ask(bob, () => ClientEnd.Lobby.joinGameRoomRequest(IPEndPoint.Parse(ClientEnd.Room), ""));
        bob.Do(() => Network.Stop());
        town.Run(1);
        // Losing the connection to the room doesn't cost Bob his seat, for he could come back.
        // Opening a room of his own does, and then the first room is told.
        Assert.DoesNotContain("given up", Town.Heard(town.Rooms[0]));
        bob.Do(() => ClientEnd.Lobby.createGameRoomRequest("Bob's room", "", live));
        town.Run(1);
        // The first number is the seat's, the second is Bob's own as a player.
        Assert.EndsWith("seat 2 of 2 given up", Town.Heard(town.Rooms[0]));
    }

    [Fact]
    public void Who_has_paid_for_a_league_match_meets_others_who_have_and_pays_once()
    {
        // Asks the backend anew at each call, so that it can be compared before and after the
        // match begins.
        bool HasEntry() => town.Services.Ask(() => Town.Backend[1].hasLeagueEntry);
        town.Services.Do(() => Town.Backend[1].hasLeagueEntry = true);
        ann.Do(() => ClientEnd.Lobby.getAvailableGameRoomRequest(live, ""));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        // The room hears of the league before it hears that its match is custom.
        Assert.Contains("league\ncustom", Town.Heard(town.Rooms[0]));
        // Bob has no entry, so the league room is neither listed for him nor offered when he wants
        // any room.
        Assert.Equal("getListOfAvailableGameRoomsEmptyResponse()", Ask(bob, () => ClientEnd.Lobby.getListOfAvailableGameRoomRequest(live)));
        Assert.StartsWith("getAvailableGameRoomResponse(False)", Ask(bob, () => ClientEnd.Lobby.getAvailableGameRoomRequest(live, "")));

        // Coming into the room costs nothing yet. The entry is spent when the room reports that
        // all have entered the arena.
        Assert.True(HasEntry());
        town.Rooms[0].Do(RoomEnd.Enter);
        town.Run(1);
        Assert.False(HasEntry());
    }

    /// <summary>She says that her program is a new one, and stays where she is.</summary>
    [Fact]
    public void Nobody_plays_a_league_match_and_keeps_what_it_costs()
    {
        town.Services.Do(() => Town.Backend[1].hasLeagueEntry = true);
        ann.Do(() => ClientEnd.Lobby.getAvailableGameRoomRequest(live, ""));
        town.RunUntil(() => Town.Told(ann).Contains("in the room"));
        town.Run(1);
        ann.Do(() => ClientEnd.Lobby.receivePlayerInfo(0, "", 0, "", "", "", 0, false, "", 0, 0, true));
        town.Run(1);
        // Ann's entry is not spent yet, since nobody has entered the arena. By sending her
        // player's data anew she loses the seat, and the room has to hear of it although she
        // hasn't left.
        Assert.Contains("seat 1 of 1 given up", Town.Heard(town.Rooms[0]));
    }

    [Fact]
    public void Friends_search_together_and_play_on_one_side()
    {
        // In the tutorial Bob can't be asked. Ann gets her answer at once: a list with nobody but
        // herself, which means no.
        bob.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Tutorial));
        Assert.Equal("OnPlayerAnsweredOnFriendsGameRequest([Player1], Player1)", Ask(ann, () => ClientEnd.Lobby.RequestPlayerToPlay(0, 2)));
        foreach (var client in (Peer[])[ann, bob])
            client.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        town.Run(1);
        ann.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 2));
        town.Run(1);
        Assert.EndsWith("SendPlayerMatchRequest(Player1)", Town.Told(bob));
        // With Bob's yes both hear the same list, and Ann, who asked, is named as the one who
        // leads.
        Assert.Equal("OnPlayerAnsweredOnFriendsGameRequest([Player1 Player2], Player1)",
            Ask(bob, () => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, true)));
        Assert.EndsWith("OnPlayerAnsweredOnFriendsGameRequest([Player1 Player2], Player1)", Town.Told(ann));

        // Only the two of them talk.
        cid.Do(() => ClientEnd.Lobby.sendPrivateChat(1, 2, "It's me, Ann"));
        // Ann gives 3 as the sender and herself as the receiver, and reads 1: the lobby puts in
        // who really sent it. In the same way Cid's words in Ann's name don't reach Bob.
        Assert.Equal("receivePrivateChat(1, hello)", Ask(ann, () => ClientEnd.Lobby.sendPrivateChat(3, 1, "hello")));
        ann.Do(() => ClientEnd.Lobby.sendPrivateChat(1, 2, "ready?"));
        town.Run(1);
        Assert.EndsWith("receivePrivateChat(1, ready?)", Town.Told(bob));
        Assert.DoesNotContain("It's me", Town.Told(bob));

        // Ann names player 3 in her group, but it is Bob who is told of the search: the lobby goes
        // by the pair it knows, not by the list.
        ann.Do(() => ClientEnd.Lobby.RankedGameRequestGrouped([1, 3], 0, live, GameModeType.casual, 1));
        town.Run(1);
        Assert.Contains("FriendSearchesFor(casual)\nOnFriendStartSearchingGame(True)", Town.Told(bob));
        // They read how long it takes when both can see it.
        ann.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.InArena));
        town.Run(1);
        Assert.DoesNotContain("ReceiveSearchTime", Town.Told(ann));
        bob.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.InArena));
        town.Run(1);
        foreach (var client in (Peer[])[ann, bob])
            Assert.EndsWith("ReceiveSearchTime(15)", Town.Told(client));
        town.RunUntil(() => Town.Told(ann).Contains("in the room") && Town.Told(bob).Contains("in the room"), within: 25);
        town.Run(1);
        // Two friends on the first side leave 3 bots for it, and the other side gets 5, which
        // makes five on each.
        Assert.Contains("friends 2 0\nbots 3 5", Town.Heard(town.Rooms[0]));
    }

    [Fact]
    public void A_stranger_who_was_told_no_asks_no_more_and_a_friend_comes_before_him()
    {
        // The answer for a refusal: Ann is alone in her group.
        const string no = "OnPlayerAnsweredOnFriendsGameRequest([Player1], Player1)";
        town.Services.Do(() => Town.Backend[2].friends = [3]);
        foreach (var client in (Peer[])[ann, bob, cid])
            client.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        // While Bob wants no suggestions, Ann is refused without his being asked.
        bob.Do(() => ClientEnd.Lobby.setSuggestionAvailableStatus(0, false));
        town.Run(1);
        Assert.Equal(no, Ask(ann, () => ClientEnd.Lobby.RequestPlayerToPlay(0, 2)));
        bob.Do(() => ClientEnd.Lobby.setSuggestionAvailableStatus(0, true));
        town.Run(1);
        // Silence means that the question has gone on to Bob and waits for him.
        Assert.Equal("", Ask(ann, () => ClientEnd.Lobby.RequestPlayerToPlay(0, 2)));
        Assert.EndsWith("SendPlayerMatchRequest(Player1)", Town.Told(bob));
        cid.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 2));
        town.Run(1);
        // Cid is Bob's friend, so his call takes the place of Ann's, who is told no although Bob
        // hasn't answered her.
        Assert.EndsWith(no, Town.Told(ann));
        Assert.EndsWith("SendPlayerMatchRequest(Player3)", Town.Told(bob));
        bob.Do(() => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, false));
        town.Run(11);
        // Bob's no was meant for Cid, so Ann may still ask. After his next no, which is for her,
        // she is refused at once.
        Assert.Equal("", Ask(ann, () => ClientEnd.Lobby.RequestPlayerToPlay(0, 2)));
        bob.Do(() => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, false));
        town.Run(1);
        Assert.Equal(no, Ask(ann, () => ClientEnd.Lobby.RequestPlayerToPlay(0, 2)));
        bob.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 1));
        town.Run(1);
        bob.Do(() => ClientEnd.Lobby.CancelFriendMatchByOwner(0));
        town.Run(11);
        // Bob has called her since he refused her, and that lifts the refusal even though he took
        // his call back.
        Assert.Equal("", Ask(ann, () => ClientEnd.Lobby.RequestPlayerToPlay(0, 2))); // she calls back
    }

    [Fact]
    public void Two_who_call_each_other_are_a_pair()
    {
        foreach (var client in (Peer[])[ann, bob])
            client.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        town.Run(1);
        // Both call before the town runs, so neither has seen the other's question. The second
        // call counts as a yes to the first, and nobody has to answer.
        ann.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 2));
        bob.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 1));
        town.Run(1);
        foreach (var client in (Peer[])[ann, bob])
            Assert.EndsWith("OnPlayerAnsweredOnFriendsGameRequest([Player1 Player2], Player1)", Town.Told(client));
    }

    [Fact]
    public void Whoever_starts_his_program_anew_or_ends_it_leaves_his_friend_free()
    {
        foreach (var client in (Peer[])[ann, bob])
            client.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame));
        town.Run(1);
        ann.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 2));
        town.Run(1);
        bob.Do(() => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, true));
        town.Run(1);
        // Sending the player's data again is what a newly started program does. The pair ends with
        // it, and Bob is told.
        ann.Do(() => ClientEnd.Lobby.receivePlayerInfo(0, "Ann", 1, "", "", "", 4, false, "", 1, 0, true));
        town.Run(1);
        Assert.EndsWith("CancelFriendMatchByOwnerToAll()", Town.Told(bob));
        // Shows that both are really free: a new call reaches Bob and can be accepted as before.
        ann.Do(() => ClientEnd.Lobby.RequestPlayerToPlay(0, 2));
        town.Run(1);
        Assert.EndsWith("SendPlayerMatchRequest(Player1)", Town.Told(bob));
        bob.Do(() => ClientEnd.Lobby.OnPlayerAnswerOnFriendsGameRequest(0, true));
        town.Run(1);
        // Closing the link to the lobby ends the pair just as a new start does.
        ann.Do(() => ClientEnd.Lobby.Close());
        town.Run(1);
        Assert.EndsWith("CancelFriendMatchByOwnerToAll()", Town.Told(bob));
    }
}
