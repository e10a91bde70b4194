using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class TournamentTests : InWorld
{
    readonly Town town = new();

    [Fact]
    public void Two_who_accept_meet_in_the_final_though_the_lobby_dies_on_the_way()
    {
        Peer[] clients = [.. Enumerable.Range(1, 3).Select(player => town.Client(player))];
        town.Run(1);
        clients[1].Do(() => ClientEnd.Lobby.TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena));
        town.Run(1);
        Assert.EndsWith("tournamentApplicationSuccess(False)\ntournamentInviteCanceled(True, 0)", Town.Told(clients[1])); // it is half past six
        town.Services.Do(() => Town.Backend[1].role = "admin");
        foreach (var client in clients)
        {
            client.Do(() => ClientEnd.Lobby.TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena));
            town.Run(0.5);
        }
        town.RunUntil(() => clients.All(client => Town.Told(client).Contains("tournamentInvite()")), within: 25);
        foreach (var client in clients[..2])
            client.Do(() => ClientEnd.Lobby.AcceptTournamentInvite(0, true));
        town.RunUntil(() => Town.Told(clients[2]).Contains("tournamentInviteCanceled(True, 2)"), within: 35);

        // Each begins against bots, in a room of his own; the other two pairs are decided by lot.
        Play(rooms: 2, winner: 1);
        Assert.Contains(clients[..2], client => Town.Told(client).Contains("\"status\":\"Win\"")); // who was ready first has waited in town
        // The pause is there to see whom one meets next, and when.
        clients[0].Do(() => ClientEnd.Lobby.PlayerTournamentStatus(0));
        town.Run(1);
        var told = Town.Told(clients[0]);
        Assert.Contains("\"step\":2,\"team\":0,\"status\":\"\"", told[told.LastIndexOf("PlayerTournamentStatus")..]);
        Assert.Matches(@"updateTournamentWaitInfo\(4, 5\d\)$", told);
        town.RestartServices(pause: 1);
        Play(rooms: 4, winner: 1);
        Play(rooms: 5, winner: 2);
        town.Run(1);
        Assert.Equal(["1 came to 3", "2 came to 4"], town.Services.Ask(() => Town.Backend.Diary.Where(line => line.Contains("came")).Order().ToArray()));
        Assert.Equal("", town.Services.Ask(() => Town.Backend.Cup));
    }

    /// <summary>Whoever writes a change of the lobby and forgets to name whom it concerns costs him a moment, no more.</summary>
    [Fact]
    public void He_hears_how_he_stands_though_nobody_has_named_him()
    {
        var client = town.Client(1);
        town.Services.Do(() => Town.Backend[1].role = "admin");
        town.Run(1);
        client.Do(() => ClientEnd.Lobby.TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena));
        town.Run(1);
        Assert.Equal(PlayerStanding.InCup.listed, client.Ask(() => ClientEnd.Standing.cup));
        town.Services.Do(() => ((List<LobbyPlayer>)typeof(LobbyTournaments).GetField("applicants", BindingFlags.Instance | BindingFlags.NonPublic)!
            .GetValue(World.Only<LobbyTournaments>())!).Clear());
        town.Run(1);
        Assert.Equal(PlayerStanding.InCup.none, client.Ask(() => ClientEnd.Standing.cup));
    }

    /// <summary>The rooms stop with their services, and have decided nothing by it.</summary>
    [Fact]
    public void A_match_that_its_services_have_ended_is_played_anew()
    {
        var client = town.Client(1);
        town.Run(1);
        town.Services.Do(() => Town.Backend[1].role = "admin");
        client.Do(() => ClientEnd.Lobby.TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena));
        town.RunUntil(() => Town.Told(client).Contains("tournamentInvite()"), within: 25);
        client.Do(() => ClientEnd.Lobby.AcceptTournamentInvite(0, true));
        town.RunUntil(() => Called() == 1, within: 30);
        town.Services.Do(() => Town.Backend.IsOpen = false);
        town.Rooms[0].Do(RoomEnd.Close);
        town.Run(5);
        town.RestartServices(pause: 1);
        town.RunUntil(() => Called() == 2, within: 70);
        Assert.DoesNotContain("came to", town.Services.Ask(() => string.Join(' ', Town.Backend.Diary)));
    }

    /// <summary>Two are in it, and both lose: one has turned his back on his team.</summary>
    [Fact]
    public void Who_leaves_a_match_of_the_cup_is_not_paid_for_it()
    {
        var clients = TwoOnTheList();
        town.RunUntil(() => clients.All(client => Town.Told(client).Contains("tournamentInvite()")), within: 25);
        foreach (var client in clients)
            client.Do(() => ClientEnd.Lobby.AcceptTournamentInvite(0, true));
        town.RunUntil(() => Called() == 2 && clients.All(client => Town.Told(client).Contains("in the room")), within: 60);
        town.Run(1);
        foreach (var room in town.Rooms)
            room.Do(() =>
            {
                RoomEnd.Lobby.SeatChanged(1, $"{SeatChange.left}");
                RoomEnd.Lobby.PlayerLeftTournamentRoom(1);
            });
        Play(rooms: 2, winner: 2);
        town.Run(1);
        Assert.Equal(["2 came to 1"], town.Services.Ask(() => Town.Backend.Diary.Where(line => line.Contains("came")).ToArray()));
    }

    /// <summary>He waits for a match for trophies, and for somebody who lets the cup's call pass.</summary>
    [Fact]
    public void Who_has_said_yes_is_not_sent_into_a_match_for_trophies_that_the_cup_would_end()
    {
        var clients = TwoOnTheList();
        clients[0].Do(() => ClientEnd.Search(GameModeType.competitive));
        town.RunUntil(() => Town.Told(clients[0]).Contains("tournamentInvite()"), within: 25);
        clients[0].Do(() => ClientEnd.Lobby.AcceptTournamentInvite(0, true));
        town.RunUntil(() => town.Rooms.Count > 0, within: 70);
        Assert.Equal(PlayerStanding.InCup.playing, clients[0].Ask(() => ClientEnd.Standing.cup));
    }

    /// <summary>The cup will call both in a moment.</summary>
    Peer[] TwoOnTheList()
    {
        Peer[] clients = [town.Client(1), town.Client(2)];
        town.Run(1);
        town.Services.Do(() => Town.Backend[1].role = "admin");
        foreach (var client in clients)
        {
            client.Do(() => ClientEnd.Lobby.TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena));
            town.Run(0.5);
        }
        return clients;
    }

    static readonly List<Link> crowd = [];

    [Fact]
    public void Of_more_players_than_there_are_places_those_come_first_who_have_played_most()
    {
        const int places = 40, last = 42;
        town.Services.Do(() => (Town.Backend[1].role, Town.Backend[last].arena_games) = ("admin", 50));
        var people = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        for (var player = 1; player <= last; player++)
        {
            people.Do(() =>
            {
                var link = Link.Join("localhost", Lobby.Port);
                crowd.Add(link);
                link.Connected += _ =>
                {
                    link.Peers[0].SignIn($"token {player}");
                    link.Peers[0].TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena);
                };
            });
            town.Run(0.1);
        }
        town.Run(20);
        people.Do(() => crowd.ForEach(link => link.Peers[0].AcceptTournamentInvite(0, true)));
        town.RunUntil(() => town.Services.Ask(() => Town.Backend.Cup) != "", within: 5);
        var cup = town.Services.Ask(() => Town.Backend.Cup);
        Assert.Equal(places, cup.Split("\"avatar\"").Length - 1);
        Assert.Contains($"\"id\":{last},", cup);
    }

    void Play(int rooms, int winner)
    {
        town.RunUntil(() => town.Rooms.Count == rooms && Called() == rooms, within: 200);
        foreach (var room in town.Rooms.Skip(Called() is 5 ? 4 : rooms - 2))
        {
            room.Do(() =>
            {
                RoomEnd.Lobby.TournamentRoomResult(1, winner, true);
                RoomEnd.Close();
            });
            town.Run(1);
        }
    }

    /// <summary>Rooms that have been told their match.</summary>
    int Called() => town.Rooms.Count(room => Town.Heard(room).Contains("bots "));
}
