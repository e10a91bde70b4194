/*
 * Plays matches from a client's request to the reward, in a Town that holds the lobby's services,
 * the rooms and the clients. Enter prepares a client, a request goes out through ClientEnd, and
 * the town runs until a room is up and Plays holds for the client. What is passed to Do and Ask is
 * carried out on that peer, so one expression such as Sevens can be read in the room and on a
 * client and compared. A request needs some running time before its outcome is read.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>From the search to the reward, with the lobby, a room that its starter has begun, and two players.</summary>
public class WholeMatchTests : InWorld
{
    [Fact]
    public void Two_players_find_a_match_fight_and_are_paid()
    {
        var town = new Town(hasMatches: true);
        var (ann, bob) = (Enter(town, 7, GameVars.TypeOfHero.cop), Enter(town, 8, GameVars.TypeOfHero.amy));
        town.Run(1);
        foreach (var client in (Peer[])[ann, bob])
            client.Do(() => ClientEnd.Search());
        town.RunUntil(() => Plays(ann) && Plays(bob), within: 60);
        var room = town.Rooms[0];
        // Two people searched, and the match is filled up to ten, five of them in team A; the next
        // check shows that only those two aren't bots.
        Assert.Equal((10, 5), room.Ask(() => (GameVars.playersList.Count, GameVars.playersList.Count(player => player.gameTeam == GameVars.GameTeam.TeamA))));
        // He doesn't own the hero that he asks for.
        Assert.Equal("Player7 cop, Player8 grandma", room.Ask(() => string.Join(", ", GameVars.playersList.Where(player => !player.isBot)
            .OrderBy(player => player.playerID).Select(player => $"{player.heroName} {player.heroType}"))));
        town.Run(8);

        // His cards come with him, at the level that he has brought them to, and elixir puts them into force.
        var bare = room.Ask(() => Sevens.armor);
        room.Do(() => Sevens.elixirManager!.AddElixir(1000));
        town.Run(1);
        // The cards must add 190 * 1.1 = 209 to the armor noted before the elixir, give or take 2.
        // The next line checks that the client has heard of the same value.
        Assert.Equal(bare + 190 * 1.1f, room.Ask(() => Sevens.armor), 2f);
        Assert.Equal(room.Ask(() => Sevens.armor), ann.Ask(() => Sevens.armor), 0.1f);
        Assert.Equal(0, room.Ask(() => GameVars.heroesList.Find(hero => hero.playerID == 8)!.elixirManager!.GetItems.Count(item => item.IsCard)));

        room.Do(() =>
        {
            // The hall has to be made vulnerable first, or the blow that ends the match might not
            // count.
            ArenaMap.Singleton!.BaseB.invulnerable = false;
            ArenaMap.Singleton.BaseB.hit(1000000, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        });
        town.Run(1);
        Assert.Equal(10, room.Ask(() => MatchEnd.Report.Count));
        Assert.Equal((9, true), room.Ask(() => (MatchEnd.Fluency["battle_id"].Int, MatchEnd.Fluency.Has("fps"))));
        // Positive ids are the two people. Sorting makes the order of the report irrelevant, and
        // one of each status means that they were on opposite sides.
        Assert.Equal(["lose", "win"], room.Ask(() => MatchEnd.Report.Where(entry => entry["playerID"].Int > 0)
            .Select(entry => entry["status"].Text).Order().ToArray()));
        Assert.Equal(50, ann.Ask(() => Reward));
        // The match is decided, but both players are still connected. The room ends only after
        // they have left, which the following lines bring about.
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded));
        foreach (var client in (Peer[])[ann, bob])
            client.Do(() => Network.Stop());
        town.RunUntil(() => room.Ask(() => GameRoom.Instance!.HasEnded), within: 5);
        Found.NothingIn(room);
    }

    /// <summary>A room with a name, to which others come by its list, and which others watch when it is under way.</summary>
    [Fact]
    public void Friends_meet_in_a_room_of_their_own_and_others_watch()
    {
        var town = new Town(hasMatches: true);
        var (ann, bob, cleo) = (Enter(town, 7, GameVars.TypeOfHero.cop), Enter(town, 8, GameVars.TypeOfHero.grandma), Enter(town, 9, GameVars.TypeOfHero.cop));
        town.Run(1);
        ann.Do(() => ClientEnd.Lobby.createGameRoomRequest("Ann's evening", "", GameRoomType.RoomType.liveArena));
        // The count is checked first, since Rooms[0] would throw while no room exists yet.
        town.RunUntil(() => town.Rooms.Count > 0 && town.Rooms[0].Ask(() => GameVars.playersList.Count == 1), within: 20);
        var room = town.Rooms[0];
        // Ann's client knows the address of the room as text; Bob and Cleo parse the same text to
        // join and to watch.
        var place = ann.Ask(() => ClientEnd.Room);
        bob.Do(() => ClientEnd.Lobby.joinGameRoomRequest(System.Net.IPEndPoint.Parse(place), ""));
        town.RunUntil(() => room.Ask(() => GameVars.playersList.Count == 2), within: 5);
        // Two people and one bot make the three players to which the number is forced, so the
        // match can start without waiting for more.
        ann.Do(() =>
        {
            ClientRoomCommunicator.Instance!.AddBotInTeam(GameVars.TypeOfHero.undefined, GameVars.GameTeam.TeamB, GameVars.LobbyAbility.shield);
            ClientRoomCommunicator.Instance.forceNumberOfPlayers(3);
        });
        town.RunUntil(() => Plays(ann) && Plays(bob), within: 10);
        town.Run(8);

        cleo.Do(() => ClientEnd.Lobby.spectateGameRoomRequest(System.Net.IPEndPoint.Parse(place), ""));
        town.RunUntil(() => cleo.Ask(() => GameVars.heroesList.Count > 0), within: 5);
        town.Run(2);
        // The three heroes are Ann's, Bob's and the bot's: a watcher adds none. Her game must also
        // be unblocked, although she came in when it was under way.
        Assert.Equal((3, true, false), cleo.Ask(() => (GameVars.heroesList.Count, GameVars.spectateMode, GameVars.GameBlocked)));
        Assert.Equal(room.Ask(() => GameVars.zero_time), cleo.Ask(() => GameVars.zero_time), 0.01);
        Assert.Equal(room.Ask(() => Sevens.meshTransform.Position.X), cleo.Ask(() => Sevens.meshTransform.Position.X), 2f);
        cleo.Do(() => Network.Stop());
        town.Run(1);
        // Her leaving clears the list of watchers and leaves the two players counted as connected.
        Assert.Equal((2, 0), room.Ask(() => (GameRoom.number_of_players_connected, SpectatorsManager.Instance!.Spectators.Count)));
        Found.NothingIn(room, cleo);
    }

    /// <summary>Nobody else is in the match, and its only player's program dies. It is his for as long as it lasts, or until he plays another one.</summary>
    [Fact]
    public void A_match_for_trophies_waits_for_who_has_lost_it()
    {
        var town = new Town(hasMatches: true);
        var ann = Enter(town, 7, GameVars.TypeOfHero.cop);
        town.Run(1);
        ann.Do(() => ClientEnd.Search(GameModeType.competitive));
        town.RunUntil(() => Plays(ann), within: 60);
        town.Run(8);
        var room = town.Rooms[0];
        ann.Do(World.Reset);
        // Long enough for the room to notice the loss. It must then stand with nobody connected
        // and still not have ended.
        town.Run(40);
        Assert.Equal((0, false), room.Ask(() => (GameRoom.number_of_players_connected, GameRoom.Instance!.HasEnded)));
        ann = Enter(town, 7, GameVars.TypeOfHero.cop);
        town.Run(1);
        // After her restart the lobby itself tells her of the old room, and ClientEnd.Room then
        // leads her back to it.
        Assert.Contains("ReconnectWithRoom()", Town.Told(ann));
        ann.Do(() => ClientEnd.Enter(ClientEnd.Room));
        town.RunUntil(() => Plays(ann), within: 10);
        town.Run(1);
        Assert.False(room.Ask(() => Sevens.isBot));

        ann.Do(World.Reset);
        town.Run(40);
        ann = Enter(town, 7, GameVars.TypeOfHero.cop);
        town.Run(1);
        // This time she searches for another match instead of going back. That gives up the old
        // one, so its room ends, and she is told of a ban of 300.
        ann.Do(() => ClientEnd.Search(GameModeType.competitive));
        town.RunUntil(() => room.Ask(() => GameRoom.Instance!.HasEnded), within: 5);
        Assert.Contains("SetRemainigBanTime(300)", Town.Told(ann));
    }

    /// <summary>Alone against bots in the first step of a tournament; whoever wins goes on.</summary>
    [Fact]
    public void A_won_match_of_a_tournament_leads_to_the_next_one()
    {
        var town = new Town(hasMatches: true);
        var ann = Enter(town, 7, GameVars.TypeOfHero.cop);
        town.Services.Do(() => Town.Backend[7].role = "admin");
        town.Run(1);
        ann.Do(() => ClientEnd.Lobby.TournamentApplicationRequest(0, GameRoomType.RoomType.liveArena));
        town.RunUntil(() => Town.Told(ann).Contains("tournamentInvite()"), within: 25);
        ann.Do(() => ClientEnd.Lobby.AcceptTournamentInvite(0, true));
        town.RunUntil(() => Plays(ann), within: 60);
        var room = town.Rooms[0];
        Assert.Equal((10, "tournament"), room.Ask(() => (GameVars.playersList.Count, $"{GameRoom.Instance!.GameMode}")));
        town.Run(8);
        room.Do(() =>
        {
            // IsAway stays on while the hall falls and for two seconds after, then four more pass
            // with it off. The reward and the result must arrive in spite of that gap.
            MatchEnd.IsAway = true;
            // Her team isn't fixed, so the hall to fell is chosen as the other side's; felling her
            // own would lose her the match and the next step.
            var hall = Sevens.gameTeam == GameVars.GameTeam.TeamA ? ArenaMap.Singleton!.BaseB : ArenaMap.Singleton!.BaseA;
            hall.invulnerable = false;
            hall.hit(1000000, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        });
        town.Run(2);
        room.Do(() => MatchEnd.IsAway = false);
        town.Run(4);
        Assert.Equal((false, 50), (room.Ask(() => GameRoom.Instance!.HasEnded), ann.Ask(() => Reward))); // the lobby knows who has won, and the room stays
        Assert.Equal("1", room.Ask(() => MatchEnd.Report.First(entry => entry["playerID"].Int == 7)["is_tournament"].Text));
        ann.Do(() => Network.Stop());
        // The first room still counts in the list, so a second entry means that a match for the
        // next step has been started.
        town.RunUntil(() => town.Rooms.Count == 2, within: 80);
        Assert.Contains("""{"step":1,"team":0,"status":"Win",""", Town.Told(ann));
    }

    /// <summary>
    /// Filled by the handler that Enter attaches to CallOnGameOver, so it has to be read through
    /// the client's Ask.
    /// </summary>
    static int Reward;
    /// <summary>
    /// Searches the heroes of whichever peer runs it. Before that peer has the hero, Find gives
    /// null and using the result throws, so wait for the heroes first.
    /// </summary>
    static HeroInfo Sevens => GameVars.heroesList.Find(hero => hero.playerID == 7)!;

    /// <summary>
    /// Can be called again for the same player after World.Reset, as a restarted program; the
    /// preparation and the reward handler are then set up anew.
    /// </summary>
    static Peer Enter(Town town, int player, GameVars.TypeOfHero hero)
    {
        var client = town.Client(player);
        var name = hero.ToString();
        client.Do(() =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            ClientEnd.Hero = Enum.Parse<GameVars.TypeOfHero>(name);
            ClientRoomCommunicator.CallOnGameOver += reward => Reward = reward!.softSum;
        });
        return client;
    }

    /// <summary>
    /// True once the client has a hero of its own. A watcher is therefore awaited by the number of
    /// heroes instead, and GameBlocked isn't looked at here.
    /// </summary>
    static bool Plays(Peer client) => client.Ask(() => GameManager.Instance is { playerHeroInfo: not null });
}
