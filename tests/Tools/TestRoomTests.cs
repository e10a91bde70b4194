using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The room for developers, with two players who come by its address.</summary>
public sealed class TestRoomTests : InWorld
{
    const int port = 7199;

    static void Prepare(Action start)
    {
        Sound.IsOn = false;
        TestMatch.Prepare();
        Templates.RegisterForRooms();
        start();
    }

    static Action Coming(GameVars.TypeOfHero hero) => () => Prepare(() =>
    {
        GameVars.hero4DEBUG = hero;
        new SceneObject("client").Add(new testNetworkClient { port = port }).ConnectToServer();
    });

    [Fact]
    public void Two_who_come_by_its_address_choose_and_play()
    {
        var wire = new Wire { MinLatency = 30, MaxLatency = 30 };
        var room = wire.Add("room", () => Prepare(() =>
            testGameRoom.Open(new() { Options = RoomOptions.Read(["", "-NUMBEROFPLAYERS", "2", "-WAITFORPLAYERSTOSELECTTIMEOUT", "4"]) }, port)));
        var ann = wire.Add("ann", Coming(GameVars.TypeOfHero.cop));
        var bob = wire.Add("bob", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => bob.Ask(() => GameVars.playerInfo != null), within: 5);
        Assert.Equal((true, false), (ann.Ask(() => GameVars.playerIsAdminInRoom), bob.Ask(() => GameVars.playerIsAdminInRoom)));

        ann.Do(() => ClientRoomCommunicator.Instance!.sendSelecHeroRequest(GameVars.TypeOfHero.ninja, 0));
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null)
            && bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 20);
        wire.Run(8);
        Assert.Equal("", Land.Favoured(room));
        Assert.Equal(GameVars.TypeOfHero.ninja, ann.Ask(() => GameManager.Instance!.playerHeroInfo!.heroType));
        Assert.Equal((10, 10, true), (room.Ask(() => GameVars.heroesList.Count), ann.Ask(() => GameVars.heroesList.Count),
            room.Ask(() => GameVars.heroesList.Exists(hero => hero.isBot && hero.Speed.Value > 0))));
        Assert.Equal([-2, -3, -4, -5, -7, -8, -9, -10], room.Ask(() => GameVars.playersList.Where(player => player.isBot)
            .Select(player => player.playerID).OrderDescending().ToArray()));

        // The match ends as any other, and no stranger to the seat can end it earlier.
        bob.Do(() => ClientRoomCommunicator.Instance!.View.Call(nameof(testGameRoom.forceShutdownRoom), To.Server, true));
        wire.Run(0.5);
        Assert.False(room.Ask(() => testGameRoom.Instance!.HasEnded));
        ann.Do(() => ClientRoomCommunicator.Instance!.View.Call(nameof(testGameRoom.forceShutdownRoom), To.Server, true));
        wire.Run(1);
        Assert.True(room.Ask(() => testGameRoom.Instance!.HasEnded));
    }

    /// <summary>Once it is closed nobody comes in any more, also if it still waits for another word of its first player.</summary>
    [Fact]
    public void Its_first_player_says_who_plays_and_when()
    {
        var wire = new Wire { MinLatency = 10, MaxLatency = 10 };
        var room = wire.Add("room", () => Prepare(() =>
            testGameRoom.Open(new() { Options = RoomOptions.Read(["", "-NUMBEROFPLAYERS", "9", "-WAITFORPLAYERSTOSELECTTIMEOUT", "3"]) }, port)));
        var ann = wire.Add("ann", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => ann.Ask(() => GameVars.playerIsAdminInRoom), within: 5);
        var bob = wire.Add("bob", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => bob.Ask(() => GameVars.playersList.Count == 2), within: 5);

        // Both have come as cops. Moved to the other one's side, the second chooses anew, also if he was ready.
        GameVars.TypeOfHero[] Heroes() => room.Ask(() => GameVars.playersList.Select(player => player.heroType).ToArray());
        bob.Do(() => ClientRoomCommunicator.Instance!.lockInHero());
        wire.Run(0.5);
        ann.Do(() => ClientRoomCommunicator.Instance!.callChangeTeam(1));
        wire.Run(0.5);
        Assert.Equal([GameVars.TypeOfHero.cop, GameVars.TypeOfHero.undefined], Heroes());
        bob.Do(() => ClientRoomCommunicator.Instance!.sendSelecHeroRequest(GameVars.TypeOfHero.ninja, 0));
        wire.Run(0.5);
        Assert.Equal([GameVars.TypeOfHero.cop, GameVars.TypeOfHero.ninja], Heroes());

        foreach (var player in (Peer[])[ann, bob])
            player.Do(() => ClientRoomCommunicator.Instance!.AddBotInTeam(GameVars.TypeOfHero.amy, GameVars.GameTeam.TeamB, GameVars.LobbyAbility.shield));
        wire.Run(0.5);
        Assert.Equal([-11], room.Ask(() => GameVars.playersList.Where(player => player.isBot).Select(player => player.playerID).ToArray()));

        ann.Do(() => ClientRoomCommunicator.Instance!.forceNumberOfPlayers(9));
        wire.Run(0.5);
        var late = wire.Add("late", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => late.Logged.Any(line => line.Contains("You have been refused")), within: 5);
        Assert.Equal(GameVars.GameState.CreateGame, room.Ask(() => GameVars.gameState));

        ann.Do(() =>
        {
            ClientRoomCommunicator.Instance!.setGameWithBots(false);
            ClientRoomCommunicator.Instance.forceNumberOfPlayers(3);
        });
        wire.RunUntil(() => bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 15);
        Assert.Equal(3, room.Ask(() => GameVars.playersList.Count));

        // It has had all of its people, so nobody comes back.
        bob.Do(() => Network.Stop(atOnce: true));
        wire.Run(1);
        bob.Do(() => testNetworkClient.instance!.ReconnectToServer());
        wire.RunUntil(() => room.Logged.Any(line => line.Contains("reconnection rejected, game room full")), within: 10);
        wire.Run(0.5);
        Assert.Contains(bob.Logged, line => line.Contains("You have been refused")); // and not that the match is over
    }

    [Fact]
    public void When_its_first_player_leaves_the_next_one_has_his_say()
    {
        var wire = new Wire { MinLatency = 10, MaxLatency = 10 };
        var room = wire.Add("room", () => Prepare(() => testGameRoom.Open(new() { Options = RoomOptions.Read(["", "-NUMBEROFPLAYERS", "9"]) }, port)));
        var ann = wire.Add("ann", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => ann.Ask(() => GameVars.playerIsAdminInRoom), within: 5);
        var bob = wire.Add("bob", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => bob.Ask(() => GameVars.playersList.Count == 2), within: 5);
        ann.Do(ClientRoomCommunicator.LeaveForGood);
        wire.RunUntil(() => bob.Ask(() => GameVars.playerIsAdminInRoom && GameVars.playersList.Count(player => player.isAdmin) == 1), within: 5);
        bob.Do(() => ClientRoomCommunicator.Instance!.forceNumberOfPlayers(1));
        wire.RunUntil(() => room.Ask(() => GameVars.gameState == GameVars.GameState.SelectHero), within: 5);
    }

    /// <summary>Bots come only if he wants them. Once the clock runs there is nothing to ask: he is ready, like anybody else.</summary>
    [Theory, InlineData(1), InlineData(2)]
    public void Its_first_player_begins_or_is_ready(int people)
    {
        var wire = new Wire { MinLatency = 10, MaxLatency = 10 };
        var room = wire.Add("room", () => Prepare(() => testGameRoom.Open(new() { Options = RoomOptions.Read(["", "-NUMBEROFPLAYERS", "2"]) }, port)));
        var ann = wire.Add("ann", () =>
        {
            Coming(GameVars.TypeOfHero.cop)();
            GameVars.wUI = true;
        });
        wire.RunUntil(() => ann.Ask(() => GameVars.playerIsAdminInRoom), within: 5);
        if (people > 1)
        {
            wire.Add("bob", Coming(GameVars.TypeOfHero.cop));
            wire.RunUntil(() => room.Ask(() => GameVars.gameState == GameVars.GameState.SelectHero), within: 5);
            wire.Run(1);
        }
        ann.Do(() =>
        {
            var hand = new Script().Click("start");
            if (GameVars.playersList.Count == 1)
                hand.Await("no").Click("no");
        });
        wire.RunUntil(() => room.Ask(() => GameVars.playersList[0].isLockedIn), within: 5);
        wire.Run(3);
        Assert.Equal(people, room.Ask(() => GameVars.playersList.Count));
    }

    /// <summary>However often a program says that it is back, the other player's place is free.</summary>
    [Fact]
    public void Coming_back_takes_nobodys_place()
    {
        var wire = new Wire { MinLatency = 10, MaxLatency = 10 };
        var room = wire.Add("room", () => Prepare(() => testGameRoom.Open(new() { Options = RoomOptions.Read(["", "-NUMBEROFPLAYERS", "2"]) }, port)));
        var eve = wire.Add("eve", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => eve.Ask(() => GameVars.playerIsAdminInRoom), within: 5);
        eve.Do(() =>
        {
            for (var i = 0; i < 3; i++)
                ClientRoomCommunicator.Instance!.View.Call(nameof(testGameRoom.reconnectPlayer), To.Server, GameVars.playerInfo);
        });
        wire.Run(0.5);
        wire.Add("ann", Coming(GameVars.TypeOfHero.cop));
        wire.RunUntil(() => room.Ask(() => GameVars.playersList.Count == 2 && GameVars.gameState == GameVars.GameState.SelectHero), within: 5);
    }

    /// <summary>One of two whom the lobby has called stays away. The first to come has no more to say than others, but he can say that he is ready.</summary>
    [Fact]
    public void Nobody_holds_up_a_match_of_the_lobby()
    {
        var town = new Town(hasMatches: true) { HasTestRooms = true };
        Peer[] clients = [town.Client(7), town.Client(8)];
        town.Run(1);
        clients[1].Do(() => ClientEnd.Goes = false);
        clients[0].Do(() =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            GameVars.wUI = true;
            ClientEnd.Hero = GameVars.TypeOfHero.cop;
        });
        foreach (var client in clients)
            client.Do(() => ClientEnd.Search());
        town.RunUntil(() => town.Rooms.Count > 0 && town.Rooms[0].Ask(() => GameVars.gameState == GameVars.GameState.SelectHero));
        Assert.False(clients[0].Ask(() => GameVars.playerIsAdminInRoom));
        town.RunUntil(() => clients[0].Ask(() => Land.Sees("start")), within: 3);
    }

    /// <summary>A lobby's starter runs it as any other: the lobby says who comes, and the accounts get the report.</summary>
    [Fact]
    public void It_serves_a_lobby_too()
    {
        var town = new Town(hasMatches: true) { HasTestRooms = true };
        var client = town.Client(7);
        town.Run(1);
        client.Do(() =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            ClientEnd.Hero = GameVars.TypeOfHero.cop;
            ClientEnd.Lobby.createGameRoomRequest("Evening", "", GameRoomType.RoomType.liveArena);
        });
        town.RunUntil(() => town.Rooms.Count > 0 && client.Ask(() => GameVars.playerIsAdminInRoom));
        var room = town.Rooms[0];
        Assert.Equal("Player7", room.Ask(() => GameVars.playersList[0].heroName));
        client.Do(() => ClientRoomCommunicator.Instance!.forceNumberOfPlayers(1));
        town.RunUntil(() => client.Ask(() => GameManager.Instance?.playerHeroInfo != null));
        town.Run(8);
        Assert.Equal(GameVars.TypeOfHero.cop, client.Ask(() => GameManager.Instance!.playerHeroInfo!.heroType)); // the only one he owns
        room.Do(() =>
        {
            MatchEnd.IsAway = true;
            ArenaMap.Singleton!.BaseB.invulnerable = false;
            ArenaMap.Singleton.BaseB.hit(1000000, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        });
        town.Run(1);
        client.Do(() => Network.Stop());
        town.Run(8);
        Assert.False(room.Ask(() => testGameRoom.Instance!.HasEnded)); // nobody else has the report
        room.Do(() => MatchEnd.IsAway = false);
        town.RunUntil(() => room.Ask(() => MatchEnd.Report.Count == 10), within: 20);
        town.Run(1);
        Assert.Contains(room.Logged, line => line.Contains("[~] game over."));
    }

    [Fact]
    public void An_empty_room_hears_an_empty_client()
    {
        var wire = new Wire();
        var room = wire.Add("room", () => new SceneObject("server").Add<testEmptyServer>());
        var ann = wire.Add("ann", () => new SceneObject("client").Add<testEmptyClient>());
        wire.Run(2);
        Assert.Single(room.Logged, line => line.Contains("OnPplaterApproval"));
        Assert.Contains(ann.Logged, line => line.Contains("[~] connected to server @"));
    }
}
