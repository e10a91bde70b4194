using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What is typed behind "cmd:", by those who may and those who may not.</summary>
public sealed class ConsoleTests : InWorld
{
    static AccountUserLoginData Account => AccountUserLoginData.Instance;

    /// <summary>The camera's are changed in their place: all others keep theirs.</summary>
    public ConsoleTests() => Settings.Put(nameof(GameVars.CameraSettings), new MapFollow.CameraSettings());

    public override void Dispose()
    {
        World.Reset();
        testArenaVars.Without = [];
        GameVars.DEBUG = false;
        GameVars.customServer = false;
        GameVars.playingLocally = false;
        GameVars.BOT_DEBUG = false;
        Log.IsOn = true;
        GameVars.TEST_ORDER = false;
        GameVars.wVignette = true;
        GameVars.wAmbient = 3;
        GameVars.BASE_URL = "";
        GameVars.gameMode = GameModeType.casual;
        base.Dispose();
    }

    static string Say(string line) => CommandLine.command(line);

    /// <summary>What changes a match, asks somebody else, or tells how others think. Whatever is new is refused too, until CommandLine says that it is for everybody.</summary>
    static readonly string[] refused =
    [
        "remote", "local", "lobbyip", "offline", "server", "live", "room", "staging", "phpdir", "roomkey", "singleplayer", "fight", "matching",
        "demo", "bots", "minions", "bigboss", "bomber", "npc", "gold", "autobot", "sp", "event", "deleteme", "load", "testorder", "botdebug",
        "deftower", "defbase",
    ];

    [Fact]
    public void Without_a_role_nobody_reaches_further_than_his_own_screen()
    {
        Account.role = "admin";
        var words = refused.Intersect(Say("help").TrimEnd().Split('\n')).ToArray();
        Assert.NotEmpty(words);

        Account.role = "member";
        var before = State();
        Assert.StartsWith("Base: ", Say("defbase info"));
        foreach (var word in words)
            foreach (var line in (string[])[word == "room" ? "room live" : word, $"{word.ToUpperInvariant()} off", $"{word} 1 10 50", $"{word} http://thief/"])
                Assert.Equal((line, "Access denied."), (line, Say(line)));
        foreach (var word in (string[])["bandwidth", "packetloss", "packetduplicates", "latency", "pingsinterval", "handshakedelay", "handshakeretries"])
            Assert.Equal(Say(word), Say($"{word} 77"));
        Assert.Equal(before, State());
        Assert.Equal(5, Say("info").TrimEnd().Split('\n').Length);
        Assert.Equal("in-game vignette is False\n", Say("vignette off"));
    }

    /// <summary>All that a match or a connection goes by.</summary>
    static string[] State() =>
    [
        .. new[] { typeof(GameVars), typeof(BotVariables), typeof(ForceGC), typeof(testArenaVars), typeof(NetworkSettings), typeof(Log) }
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType.IsValueType || field.FieldType == typeof(string)).Select(field => $"{field.Name} {field.GetValue(null)}"),
        $"{GameVars.CameraSettings.CameraAngle} {GameVars.CameraSettings.CameraDistance} {string.Join(' ', testArenaVars.Without)}",
    ];

    [Theory]
    [InlineData("", "There is no such a command.")]
    [InlineData("dance", "There is no such a command.")]
    [InlineData("gamevars INCLEVEL", "INCLEVEL: 60\n")]
    [InlineData("gamevars inclevel", "Field does not exist.\n")]
    [InlineData("gamevars PHP_TOKEN", "Access denied.")]
    [InlineData("gamevars configVars", "Access denied.")]
    [InlineData("gamevars playerInfo", "Field is not initialized.\n")]
    [InlineData("roomkey PC", "Switched to rooms with key: pc")]
    [InlineData("roomkey tablet", "No rooms with that key, switching to default.")]
    [InlineData("ui off", "game will be with UI: False\n")]
    [InlineData("ui maybe", "game will be with UI: True\n")]
    [InlineData("vfx off", null)]
    [InlineData("testorder on", "Test order variable set to: True")]
    [InlineData("texture 1", "Texture size set to 2\n")]
    [InlineData("texture", "Texture size set to 3\n")]
    [InlineData("texture 5", "Texture size set to 0\n")]
    [InlineData("aa 2", "AA set to 4\n")]
    [InlineData("vignette no", "in-game vignette is False\n")]
    [InlineData("ambient", "Ambient level is 3\n")]
    [InlineData("ambient low", "Ambient level is 0\n")]
    [InlineData("gamecenter", "")]
    [InlineData("update", "Update the Game in Store")]
    [InlineData("offer", "OK")]
    [InlineData("dps", "dps display is False\n")]
    [InlineData("botdebug yes", "Bot debug set to: True. ")]
    [InlineData("fight butcher nobody", "Incorrect argument(s)")]
    [InlineData("fight butcher minion1", "ab [heroA] [heroB]")]
    [InlineData("fight butcher 3 joffrey 2", "ab [heroA] [heroB]")]
    [InlineData("deftower 1 10", "Not enough params, 3 expected.")]
    [InlineData("deftower 4 10 50", "Defend tower parameters set: \nTower: 4; Distance: 10; Prob: 50%")]
    [InlineData("defbase Info", "Not enough params, 2 expected.")]
    [InlineData("defbase info", "Base: 80, 100%\n")]
    [InlineData("fov 50.5", "camera FOV set to 50.5\n")]
    [InlineData("fov 180", "camera FOV set to 150\n")]
    [InlineData("distance -5", "camera distance set to 5\n")]
    [InlineData("packetloss 10", "Chance of Loss is set to: 0\n\n")]
    [InlineData("packetloss 0,1", "Chance of Loss is set to: 0\n\n")]
    [InlineData("topview on", "Only in game arena!\n")]
    [InlineData("gcinterval abc", "invalid parameter\nGC interval set to 0\n")]
    [InlineData("resolution 0 0", "Incorrect argument(s)")]
    [InlineData("load nowhere", "This game has nothing of the kind.\n")]
    public void Each_word_has_its_reply(string line, string? reply)
    {
        Account.role = "admin";
        Assert.Equal(reply ?? CommandLine.getInfo(), Say(line));
    }

    /// <summary>With or without the last stroke; and two blanks name no address.</summary>
    [Theory]
    [InlineData("phpdir http://play:14280")]
    [InlineData("phpdir http://play:14280/")]
    public void Requests_go_where_it_says(string line)
    {
        Account.role = "admin";
        Say(line);
        Say("phpdir  http://other/");
        Assert.Equal("http://play:14280/", GameVars.BASE_URL);
    }

    [Fact]
    public void What_is_switched_off_stays_off_in_the_next_match()
    {
        Account.role = "vip";
        Say("minions off");
        Say("botdebug on");
        Scenes.Register("arena", () => new SceneObject("arena").Add(new testArenaVars { wBots = false }).SetVars(myPlayerBot: false));
        Scenes.Load("arena");
        World.Run(0.1);
        Assert.Equal((false, true, true), (GameVars.wMinions, GameVars.wGold, GameVars.BOT_DEBUG));
        Say("minions on");
        Scenes.Load("arena");
        World.Run(0.1);
        Assert.True(GameVars.wMinions);
    }

    /// <summary>Both say of themselves that they are operators, and open a room.</summary>
    [Fact]
    public void The_room_asks_the_services_who_may_take_parts_out_of_a_match()
    {
        var town = new Town(hasMatches: true);
        foreach (var player in (int[])[MatchEnd.Operator, 6])
        {
            var client = town.Client(player);
            town.Run(1);
            client.Do(() =>
            {
                TestMatch.Prepare();
                Ruckus.Content.Templates.RegisterForRooms();
                ClientEnd.Hero = GameVars.TypeOfHero.cop;
                ClientEnd.Lobby.createGameRoomRequest($"Evening {Clock.Now}", "", GameRoomType.RoomType.liveArena);
            });
            town.RunUntil(() => town.Rooms.Count > 0 && town.Rooms[^1].Ask(() => GameVars.playersList.Count == 1), within: 20);
            town.Run(1);
            client.Do(() =>
            {
                AccountUserLoginData.Instance.role = "admin";
                CommandLine.command("gold off");
                ClientRoomCommunicator.Instance!.sendCheats();
            });
            town.Run(1);
            Assert.Equal(player != MatchEnd.Operator, town.Rooms[^1].Ask(() => GameVars.wGold));
            client.Do(() => Network.Stop());
            town.Run(1);
        }
    }

    /// <summary>The room's arena stands before he says what his match has. He may also think better of it.</summary>
    [Fact]
    public void In_a_room_an_operator_sends_minions_away_and_has_them_back()
    {
        const int port = 7361, waves = 35;
        var wire = new Wire();
        var room = wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Arena3Lanes.Name, port); });
        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        wire.RunUntil(() => ann.Ask(() => GameVars.playerInfo is { isAdmin: true }), within: 10);
        Assert.Equal(0, Minions("off"));
        Assert.NotEqual(0, Minions("on"));

        int Minions(string word)
        {
            ann.Do(() =>
            {
                AccountUserLoginData.Instance.role = "admin";
                Say($"minions {word}");
            });
            wire.RunUntil(() => room.Ask(() => GameVars.playersReadyToPlay), within: 60);
            wire.Run(waves);
            return room.Ask(() => GameVars.numberOfMinionsA);
        }
    }

    /// <summary>There other numbers are tried out, which would pay as well.</summary>
    [Fact]
    public void Only_with_a_role_the_lobby_opens_rooms_that_arent_live()
    {
        var town = new Town();
        foreach (var player in (int[])[5, 6])
        {
            town.Services.Do(() => Town.Backend[player].role = player == 5 ? "vip" : "");
            var client = town.Client(player);
            town.Run(1);
            client.Do(() => ClientEnd.Lobby.createGameRoomRequest($"Evening {player}", "", GameRoomType.RoomType.testArena));
            town.RunUntil(() => Town.Told(client).Contains("createGameRoomResponse"));
            Assert.StartsWith(player == 5 ? "testArena" : "liveArena", town.Rooms[^1].Ask(() => RoomEnd.Instance));
        }
    }
}
