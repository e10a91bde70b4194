using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a client may ask before it has signed in, who it is afterwards, and what nobody may do.</summary>
public class LobbyTests : InWorld
{
    [Fact]
    public void Documents_and_time_are_for_everybody_all_else_for_who_has_signed_in()
    {
        var town = new Town();
        var stranger = town.Client(1, token: "");
        var liar = town.Client(2, token: "a guess");
        town.Run(1);
        foreach (var client in (Peer[])[stranger, liar])
        {
            client.Do(() =>
            {
                ClientEnd.Lobby.loadConfigRequest();
                ClientEnd.Lobby.loadAllJsonsRequest();
                ClientEnd.Lobby.loadVarsRequestTest();
                ClientEnd.Lobby.loadPassivesRequest();
                ClientEnd.Lobby.sendVersion();
                ClientEnd.Lobby.PingLobby(2.5f);
                ClientEnd.Lobby.getLobbyTime();
                ClientEnd.Search();
                ClientEnd.Lobby.RequestStatus(0);
                ClientEnd.Lobby.GetOnlinePlayersStatus(0);
            });
            town.Run(1);
            var told = Town.Told(client);
            Assert.Contains("http://127.0.0.1:14280/", told);
            Assert.Contains("""loadAllJsonsResponse({"vars":{"a":1},"vars_test":{"a":2},""", told);
            Assert.EndsWith("""
                loadVarsResponse({"a":2})
                loadPassivesResponse(<PassivesDocument><Passives/></PassivesDocument>)
                getVersion(1.2)
                PingLobbyReply(2.5)
                receiveLobbyTime(2026-05-01 18:30:00)
                """, told);
        }
    }

    [Fact]
    public void Whoever_claims_to_be_another_is_himself()
    {
        var town = new Town();
        town.Services.Do(() => Town.Backend[1].friends = [2]);
        var bob = town.Client(2);
        town.Run(1);
        // Every client of these tests says that it is a famous liar with the id 99.
        var ann = town.Client(1);
        town.Run(1);
        Assert.Contains("PlayerConnected(Player1)", Town.Told(bob));
        Assert.Contains("confirmationForPlayerOnlineStatus(1, True, True)", Town.Told(ann));
        ann.Do(() => ClientEnd.Lobby.GetOnlinePlayersStatus(2));
        town.Run(1);
        Assert.EndsWith("PlayersOnline([Player2])", Town.Told(ann));
    }

    [Fact]
    public void Who_has_asked_to_be_a_friend_hears_the_answer()
    {
        var town = new Town();
        var (ann, bob) = (town.Client(1), town.Client(2));
        town.Run(1);
        bob.Do(() => ClientEnd.Lobby.answerOnRequest(99, "1", accepts: true));
        town.Run(1);
        Assert.Equal(["2 befriends 1"], town.Services.Ask(() => Town.Backend.Diary));
        Assert.EndsWith("answerOnRequestResponse(2)", Town.Told(ann));
        Assert.EndsWith("answerOnRequestResponse(1)", Town.Told(bob));
    }

    [Fact]
    public void A_new_name_is_read_by_those_who_look_at_their_lists_and_in_the_next_line()
    {
        var town = new Town();
        var (ann, bob) = (town.Client(1), town.Client(2));
        town.Run(1);
        bob.Do(() => ClientEnd.Lobby.GetOnlinePlayersStatus(0));
        town.Run(1);
        town.Services.Do(() =>
        {
            Town.Backend[1] = new() { userID = 1, nickName = "Annabel", arena_games = 3 };
            Town.Backend.Hints.Enqueue(new(1, Hint.Person));
        });
        town.Run(5);
        Assert.EndsWith("receiveLobbyPlayersList([Annabel])", Town.Told(bob));
        ann.Do(() => ClientEnd.Lobby.resendChatToAll("Global", "", "Hello", 0, "Player1"));
        town.Run(1);
        Assert.EndsWith("Hello, 1, Annabel)", Town.Told(bob));
    }

    [Fact]
    public void Friends_learn_of_each_other_and_who_is_deleted_is_gone()
    {
        var town = new Town();
        var (ann, bob) = (town.Client(1), town.Client(2));
        town.Run(1);
        void Tell(int player, Hint about) => town.Services.Do(() => Town.Backend.Hints.Enqueue(new(player, about)));
        Tell(2, Hint.Request);
        town.Run(1);
        Assert.EndsWith("newRequestAvailable()", Town.Told(bob));
        town.Services.Do(() =>
        {
            Town.Backend.Accounts[1] = new() { userID = 1, nickName = "Player1", friends = [2] };
            Town.Backend.Accounts[2] = new() { userID = 2, nickName = "Player2", friends = [1] };
        });
        Tell(1, Hint.Friends);
        Tell(2, Hint.Friends);
        town.Run(1);
        Assert.EndsWith("PlayerConnected(Player2)\nanswerFriendRemoveNotification(0)", Town.Told(ann));
        Assert.EndsWith("PlayerConnected(Player1)\nanswerFriendRemoveNotification(0)", Town.Told(bob));

        Tell(1, Hint.Deleted);
        town.Run(1);
        Assert.EndsWith("PlayerDisconnected(Player1)", Town.Told(bob));
        Assert.Equal([2], town.Services.Ask(() => Town.Lobby.Players.Select(player => player.Id).ToArray()));
    }

    [Fact]
    public void The_newer_of_two_connections_stays()
    {
        var town = new Town();
        var first = town.Client(1);
        town.Run(1);
        first.Do(() => ClientEnd.Search());
        town.Run(1);
        var second = town.Client(1, isBack: true);
        town.Run(1);
        Assert.EndsWith("DisconnectPlayerFromLobby()\nlobby lost", Town.Told(first));
        second.Do(() => ClientEnd.Lobby.getPlayerStatus(0));
        town.Run(1);
        // The place in the queue has come along.
        Assert.EndsWith("receiveLobbyPlayerStatus(Search)", Town.Told(second));
    }

    [Fact]
    public void Only_rooms_speak_as_rooms_and_each_for_itself()
    {
        var town = new Town();
        Peer[] clients = [town.Client(1), town.Client(2)];
        town.Run(1);
        foreach (var client in clients)
        {
            client.Do(() => ClientEnd.Lobby.createGameRoomRequest($"The room of {ClientEnd.Lobby}"[..12] + Guid.NewGuid()
                .ToString("N")[..6], "", GameRoomType.RoomType.liveArena));
            town.RunUntil(() => Town.Told(client).Contains("in the room"));
        }
        var other = town.Rooms[1].Ask(() => RoomEnd.Instance);
        bool IsLocked() => town.Services.Ask(() => Town.Lobby.Get<InstanceManager>()!.Instances.Any(room => room.locked));

        clients[0].Do(() => ClientEnd.Lobby.lockSeverInstanceById(other));
        town.Rooms[0].Do(() => RoomEnd.Lobby.lockSeverInstanceById(other));
        town.Run(1);
        Assert.False(IsLocked());
        town.Rooms[1].Do(RoomEnd.Begin);
        town.Run(1);
        Assert.True(IsLocked());

        // A key opens the lobby's door for one room at a time, and a guess never does.
        var (instance, key) = (other, town.Rooms[1].Ask(() => RoomEnd.Key));
        foreach (var (name, given) in ((string, string)[])[("room", key), ("room", "00"), ("starter", "00"), ("starter", "")])
        {
            var thief = town.Stranger(() => Refused.Try(name, instance, given));
            town.Run(1);
            Assert.Equal("This key opens nothing here.", thief.Ask(() => Refused.Reason));
        }

        // Nor does a ticket for one room open another, or serve somebody else.
        var room = clients[0].Ask(() => ClientEnd.Room);
        clients[1].Do(() => ClientEnd.Enter(room));
        town.Run(1);
        Assert.EndsWith("room: no ticket", Town.Told(clients[1]));
    }

    /// <summary>It compares the lobby's version with its own, and both bear the same name.</summary>
    [Fact]
    public void An_older_machine_with_rooms_hears_of_another_version_than_players_do()
    {
        var town = new Town();
        var starter = town.Stranger(Older.Start);
        town.Run(1);
        Assert.StartsWith("1.2, ", starter.Ask(() => Older.Heard));
    }

    sealed class Older
    {
        internal static string Heard = "";

        internal static void Start()
        {
            var link = Link.Join(InstanceService.LobbyKey(Town.operatorKey).Public, "localhost", Lobby.Port, "starter", Town.operatorKey);
            link.Listen(new Older());
            link.Connected += _ => link.Peers[0].sendVersion();
        }

        [Message(Sender.Server)] void getVersion(string version) => Heard = version;
    }

    static class Refused
    {
        internal static string Reason = "";

        internal static void Try(string name, string instance, string key) =>
            (name == "room" ? Link.Join("localhost", Lobby.Port, name, instance, key) : Link.Join("localhost", Lobby.Port, name, key))
                .Failed += reason => Reason = reason;
    }
}
