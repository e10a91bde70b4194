/*
 * Runs a room against a simulated lobby, backend and guests, and checks what it reports when a
 * match ends. The constructor opens the lobby first, so that it listens when Open starts the room;
 * Enter then brings guests with tickets made from the key that the room's pass holds. The lobby's
 * calls are collected in LobbyEar.Diary and the guests' in GuestEnd.Diary, and the tests compare
 * them as text, order included. wire.Run lets simulated time pass, so the waits decide which of
 * the room's deadlines have been reached.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What a room tells its lobby of a match, the backend of its end, and each player of his rewards.</summary>
[Provokes("was never registered")] // its guests have no arena
public class RoomEndingTests : InWorld
{
    const int port = 7310, lobbyPort = 14285;
    static readonly string key = new('7', 64);

    readonly Wire wire = new() { MinLatency = 10, MaxLatency = 10 };
    readonly Peer lobby;

    public RoomEndingTests() => lobby = wire.Add("lobby", () =>
    {
        Documents.Add();
        LobbyEar.Open(lobbyPort, room =>
        {
            room.setTournamentInfo(5);
            room.setTournamentInfo(6);
            // Bots 1 to 3 go to team 1 and the rest to team 2. The second list repeats the IDs -1
            // to -7 of the first.
            foreach (var count in (int[])[9, 7]) // more people come than it had thought
                room.ReceiveBOTPlayers([.. Enumerable.Range(1, count)
                    .Select(number => new LobbyPlayerInfo { playerID = -number, heroName = $"bot {number}",
                    isBot = true, teamID = number < 4 ? 1 : 2 })]);
        });
    });

    Peer Open(string answer) => wire.Add("room", () =>
    {
        TestMatch.Prepare();
        Templates.RegisterForRooms();
        GameVars.configVars = null;
        const string seat = """{"heroes":[{"hero_ID":"cop","skins":[0]},{"hero_ID":"butcher","skins":[0]}]}""";
        // An empty answer becomes null, so the backend gives none; other text is returned as it
        // is, even if it can't be parsed. A seat request brings the heroes cop and butcher, and
        // other requests an empty object.
        PHPCommunicator.StandIn = (request, _) => request == "match" ? answer == "" ? null : answer : request == "players/seat" ? seat : "{}";
        GameRoom.Open(new() { Options = new() { Lobby = $"localhost:{lobbyPort}" }, Pass = new("it", port, key, "") });
    });

    Peer Enter(int player, int team, int number = 0) => wire.Add($"player {player}", () =>
    {
        GuestEnd.Enters = true;
        GuestEnd.Start("localhost", port, "", ticket: SeatTickets.Make(key, player, team, watches: false, number));
    });

    /// <summary>
    /// Reading empties the diary, so a comparison covers only the calls since the last reading.
    /// Where the result is ignored, the call is there to drop what came before.
    /// </summary>
    string Heard() => lobby.Ask(() =>
    {
        var told = string.Join(' ', LobbyEar.Diary);
        LobbyEar.Diary.Clear();
        return told;
    });

    /// <summary>
    /// Unlike Heard this leaves the diary as it is, so the tests look for its end or for a part of
    /// it.
    /// </summary>
    static string Told(Peer guest) => guest.Ask(() => string.Join(' ', GuestEnd.Diary));

    /// <summary>Three people in a match of a bracket. One goes home, and the others win.</summary>
    [Fact]
    public void Lobby_and_players_hear_how_it_ended()
    {
        var room = Open("""{"battle_statistic":{"battle_id":41},"player_rewards":[{"playerID":2,"is_mvp_second":true},{"playerID":-4},{"playerID":1,"is_mvp":true,"soft_sum":30}]}""");
        wire.Run(2);
        var (ann, bob, cleo) = (Enter(1, 1), Enter(2, 1), Enter(3, 2));
        wire.Run(1);
        cleo.Do(() => GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.butcher, 0)); // as the others' are known
        wire.Run(8);
        Assert.DoesNotContain("allPlayersConnected()", Told(ann));
        wire.Run(2.5);
        Assert.Contains("allPlayersEnteredArena()", Told(ann));
        Assert.Equal($"InstanceReady(it, {port}, 0) SeatChanged(1, taken) SeatChanged(2, taken) SeatChanged(3, taken) allPlayersEnteredArenaByID(it) lockSeverInstanceById(it)", Heard());
        // Cleo's request for butcher has changed nothing: the lobby and the room both have her as
        // cop.
        Assert.Equal(("cop", "cop"), (lobby.Ask(() => LobbyEar.Staked[3]), room.Ask(() => $"{GameVars.playersList.Find(one => one.playerID == 3)!.heroType}")));

        wire.Run(6);
        cleo.Do(() => GuestEnd.Tell("PlayerLeavesRoom", GuestEnd.Record));
        wire.Run(1);
        Assert.Equal("SeatChanged(3, left) PlayerLeftTournamentRoom(3)", Heard());
        cleo = Enter(3, 2);
        wire.Run(1);
        Assert.Contains("reconnectResponse(False, 10)", Told(cleo));
        Heard();

        // The flag has to fall before the hit. The loss of TeamB's base then ends the match:
        // players 1 and 2 win, and player 3 loses.
        room.Do(() => ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!.invulnerable = false);
        room.Do(() => ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        wire.Run(1);
        Assert.Equal("CheckForPlayerReconnection(1) CheckForPlayerReconnection(2) CheckForPlayerReconnection(3) TournamentRoomResult(5, 1, True) "
            + "SetPlayerTournomentResult(1, True) SetPlayerTournomentResult(2, True) SetPlayerTournomentResult(3, False) SetPlayerCards(3) SetPlayerCards(3) SetPlayerCards(3)", Heard());
        // Ann gets her own entry of player_rewards, and battle_id 41 as the last argument.
        Assert.EndsWith("receiveGameOverinfo({\"playerID\":1,\"is_mvp\":true,\"soft_sum\":30}, 1, 2, 41)", Told(ann));
        // One second has passed since the end, so the room is still open after 59 seconds and
        // closed after 62, although Ann and Bob haven't left.
        wire.Run(58);
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded));
        wire.Run(3);
        Assert.Equal((true, "gameRoomDisconnected()"), (room.Ask(() => GameRoom.Instance!.HasEnded), Heard()));
        Assert.Contains("ended: Closed", Told(bob));
    }

    [Fact]
    public void A_ticket_ends_with_its_seat()
    {
        Open("{}");
        wire.Run(2);
        // Player 1's seat is given up with number 4: that ticket is refused and the one with
        // number 5 is good. Player 2 isn't touched, though his number 3 is lower.
        lobby.Do(() => LobbyEar.Room.SeatGivenUp(1, 4));
        wire.Run(1);
        var (old, other) = (Enter(1, 1, number: 4), Enter(2, 1, number: 3));
        wire.Run(1);
        Assert.Equal((false, true), (old.Ask(() => Network.IsConnected), other.Ask(() => Network.IsConnected)));
        var anew = Enter(1, 1, number: 5);
        wire.Run(1);
        Assert.True(anew.Ask(() => Network.IsConnected));
    }

    [Fact]
    public void A_match_that_cant_be_stored_ends_at_once()
    {
        var room = Open("nobody understands this");
        wire.Run(2);
        var ann = Enter(1, 1);
        wire.Run(18);
        room.Do(() => Assert.True(GameVars.playersReadyToPlay));
        room.Do(() => GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB));
        // One second is enough here, whereas a stored match keeps its room open for about a minute
        // while players stay.
        wire.Run(1);
        Assert.EndsWith("GameOverWithError() ended: Closed", Told(ann));
    }

    [Fact]
    public void A_report_is_kept_until_the_services_are_back()
    {
        var room = Open("");
        wire.Run(2);
        var ann = Enter(1, 1);
        wire.Run(18);
        room.Do(() => GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB));
        wire.Run(45);
        ann.Do(() => Network.Stop());
        wire.Run(60);
        // The match ended 105 seconds ago and nobody is left, yet the room runs on because its
        // report has had no answer.
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded));
        Heard();
        room.Do(() => PHPCommunicator.StandIn = (_, _) => """{"battle_statistic":{"battle_id":1},"player_rewards":[{"playerID":1}]}""");
        // The test only changes the answer. That the cards arrive within 25 seconds shows that the
        // room asks again by itself.
        wire.Run(25);
        Assert.Equal("SetPlayerCards(1) gameRoomDisconnected()", Heard());
        Assert.True(room.Ask(() => GameRoom.Instance!.HasEnded));
    }

    /// <summary>Its players' cards and the tournament wait there.</summary>
    [Fact]
    public void A_lobby_that_was_away_at_the_end_hears_of_it()
    {
        var room = Open("""{"battle_statistic":{"battle_id":1},"player_rewards":[{"playerID":1}]}""");
        wire.Run(2);
        var ann = Enter(1, 1);
        wire.Run(18);
        // The connection is closed before the match ends, and the diary is emptied after Ann has
        // left. What is heard afterwards therefore comes over a connection made anew.
        lobby.Do(() => LobbyEar.Room.Close());
        wire.Run(1);
        room.Do(() => GameManager.Instance!.showGameOver(GameVars.GameTeam.TeamB));
        wire.Run(1);
        ann.Do(() => Network.Stop());
        wire.Run(1);
        Heard();
        wire.Run(6);
        Assert.Equal("CheckForPlayerReconnection(1) CheckForPlayerReconnection(1) TournamentRoomResult(5, 1, True) SetPlayerTournomentResult(1, True) "
            + "SetPlayerCards(1) gameRoomDisconnected()", Heard());
    }

    /// <summary>Nobody is left to be paid.</summary>
    [Fact]
    public void A_match_ends_with_its_last_player()
    {
        var room = Open("{}");
        wire.Run(2);
        var ann = Enter(1, 1);
        wire.Run(18);
        Heard();
        ann.Do(() => GuestEnd.Tell("PlayerLeavesRoom", GuestEnd.Record));
        wire.Run(1);
        // No base has fallen; the departure alone ends the match. The lobby hears the OnlyBots
        // form of the result, and neither cards nor player results follow.
        Assert.Equal("SeatChanged(1, left) PlayerLeftTournamentRoom(1) TournamentRoomResult_OnlyBots(5) gameRoomDisconnected()", Heard());
        Assert.True(room.Ask(() => GameRoom.Instance!.HasEnded));
        Assert.DoesNotContain(room.Logged, line => line.Contains("a secret"));
    }
}
