using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A whole arena in a room, with two players and eight bots.</summary>
public class MatchRoomTests : InWorld
{
    const int port = 7301;

    static void Prepare(Action start)
    {
        Sound.IsOn = false;
        TestMatch.Prepare();
        start();
    }

    /// <summary>Where each hero is and how it does: place, health and whether it lives.</summary>
    static float[] Heroes() => [.. GameVars.heroesList.OrderBy(hero => hero.playerID)
        .SelectMany(hero => (float[])[hero.meshTransform.Position.X, hero.meshTransform.Position.Z, hero.health / 50, hero.dead ? 100 : 0])];

    static string Buildings() => string.Join(';', ArenaMap.GetTowersAndInhibitors().Select(building => $"{building.dead} {building.invulnerable}"));
    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;

    /// <summary>Longer than his own program would wait for a match.</summary>
    [Fact]
    public void In_a_room_one_waits_for_the_others_as_long_as_the_room_does()
    {
        var wire = new Wire { MinLatency = 50, MaxLatency = 50 };
        wire.Add("room", () => Prepare(() => Rooms.Host(Arena3Lanes.Name, port, players: 2)));
        var ann = wire.Add("ann", () => Prepare(() =>
        {
            ClientNetworkManagerNew.Make();
            foreach (var limit in (string[])[nameof(GameVars.SEARCHRETRIES), nameof(GameVars.TIMETOSTARTRANKEDFIRST), nameof(GameVars.TIMETOSTARTACCEPTRANKED)])
                Settings.Put(limit, 0);
            Rooms.Join("localhost", port, GameVars.TypeOfHero.grandma, "Ann");
        }));
        wire.Run(30);
        ann.Do(() => Assert.True(Network.IsConnected && GameManager.Instance != null));
    }

    /// <summary>The clock runs for them, and the creatures are on their way, from the same moment.</summary>
    [Fact]
    public void Whoever_comes_to_watch_before_the_players_waits_for_them_too()
    {
        var wire = new Wire { MinLatency = 50, MaxLatency = 50 };
        wire.Add("room", () => Prepare(() => Rooms.Host(Arena3Lanes.Name, port, players: 1)));
        var cleo = wire.Add("cleo", () => Prepare(() =>
        {
            GameVars.wUI = true;
            Rooms.Join("localhost", port, default, watches: true);
        }));
        var dan = wire.Add("dan", () => Prepare(() =>
        {
            LoadingScreenController.Screen = new();
            Rooms.Join("localhost", port, default, watches: true);
        }));
        wire.Run(15);
        Assert.Equal((0, true), cleo.Ask(() => (GameStateController.Instance!.GetTime(), WaitForPlayersUI.Shown is { IsActive: true })));

        var bob = wire.Add("bob", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, "Bob")));
        wire.RunUntil(() => bob.Ask(() => GameStateController.Instance is { } match && match.GetTime() > 8), within: 30);
        Assert.Equal(bob.Ask(Counted), cleo.Ask(Counted));
        Assert.Null(cleo.Ask(() => WaitForPlayersUI.Shown?.Name));

        // Whose arena is loaded only now sees at once what goes on in it.
        dan.Do(() => LoadingScreenController.Screen = null);
        wire.Run(1);
        Assert.Equal(bob.Ask(Counted), dan.Ask(Counted));

        static string Counted() => $"{GameStateController.Instance!.GetFormattedTime()} {ArenaMap.GetNpcManager()!._creatures[0].Lifetime.Left:0}";
    }

    [Fact]
    public void Everybody_sees_the_same_war()
    {
        var wire = new Wire { MinLatency = 50, MaxLatency = 50 };
        var room = wire.Add("room", () => Prepare(() =>
        {
            Chance.Seed(4);
            Rooms.Host(Arena3Lanes.Name, port, players: 2);
        }));
        var ann = wire.Add("ann", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.grandma, "Ann")));
        var bob = wire.Add("bob", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, "Bob")));
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null)
            && bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(7);
        Assert.Equal("", Land.Favoured(room));

        foreach (var peer in (Peer[])[ann, bob])
            peer.Do(() => MinimapAlertGate.instance!.onAlertRecieved = (type, place) => Log.Info($"{type} {place.X}"));
        ann.Do(() => MinimapAlertGate.instance!.SendActionAlert(AlertType.DEFEND, GameVars.GameTeam.TeamB, new(12, 0)));
        wire.Run(0.5);
        Assert.Contains("Info: DEFEND 12", ann.Logged);
        Assert.DoesNotContain("Info: DEFEND 12", bob.Logged);

        foreach (var peer in (Peer[])[ann, bob])
            peer.Do(() => ChatGate.stickerMessageReceived += message => Log.Info($"sticker {message.id} of {message.playerID}"));
        room.Do(() => ChatGate.instance!.sendStickerChatMessage(new(6, -1, StickerChatMessage.MessageType.GLOBAL)));
        room.Do(() => ChatGate.instance!.sendStickerChatMessage(new(8, 2, StickerChatMessage.MessageType.GLOBAL)));
        ann.Do(() => ChatGate.instance!.sendStickerChatMessage(new(7, 2, StickerChatMessage.MessageType.GLOBAL)));
        wire.Run(0.5);
        Assert.Contains("Info: sticker 6 of -1", ann.Logged);
        Assert.Contains("Info: sticker 6 of -1", bob.Logged);
        Assert.DoesNotContain("Info: sticker 7 of 2", bob.Logged); // she isn't Bob
        Assert.DoesNotContain("Info: sticker 8 of 2", ann.Logged); // nor is a bot that minds his hero for a while
        ann.Do(() =>
        {
            for (var sticker = 0; sticker < 6; sticker++)
                ChatGate.instance!.sendStickerChatMessage(new(sticker, 1, StickerChatMessage.MessageType.GLOBAL));
        });
        wire.Run(0.5);
        Assert.Equal(4, bob.Logged.Count(line => line.Contains(" of 1")));

        // Names are the room's, a team's words stay in the team, and nobody floods the others.
        foreach (var peer in (Peer[])[ann, bob])
            peer.Do(() => ChatGate.messageReceived += line => Log.Info($"heard {line}"));
        ann.Do(() =>
        {
            var (mine, theirs) = (GameVars.gameTeam, GameVars.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA);
            ChatGate.instance!.sendChatMessage($"{new ChatLine(true, "Ann", "geese left")}", true, mine);
            ChatGate.instance!.sendChatMessage($"{new ChatLine(true, "Bob", "retreat")}", true, theirs);
            ChatGate.instance!.sendChatMessage($"{new ChatLine(false, "Bob", "I give up, fuck")}", false, mine);
            for (var line = 0; line < 20; line++)
                ChatGate.instance!.sendChatMessage(new('a', 1000), false, mine);
        });
        wire.Run(0.5);
        Assert.Contains("Info: heard [Team] <color=yellow>Ann:</color> geese left", ann.Logged);
        var heard = bob.Logged.Where(line => line.StartsWith("Info: heard")).ToArray();
        Assert.Equal("Info: heard [All] <color=yellow>Ann:</color> I give up, ****", heard[0]);
        Assert.Equal((4, true), (heard.Length, heard[^1].Length < 250));

        foreach (var peer in (Peer[])[ann, bob])
            peer.Do(() => Mine.StartFlying());
        wire.Run(3);
        Assert.True(room.Ask(() => GameVars.heroesList.TrueForAll(hero => hero.gliderState != HeroInfo.GliderState.wait)));
        foreach (var peer in (Peer[])[ann, bob])
            peer.Do(() => Mine.ReleaseFromGliderClicked());
        wire.Run(30);
        room.Do(() =>
        {
            var pushed = GameVars.heroesList.Find(hero => hero.playerID == 2)!;
            pushed.Vkf.Agent!.Warp(pushed.meshTransform.Position + new Vector3(0, 0, 8));
            pushed.ForceRepositionFromServer(pushed.meshTransform.Position);
        });
        ann.Do(() => Mine.AttackActor(GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamB)!, 0));
        wire.Run(20);

        Assert.Equal(10, room.Ask(() => GameVars.heroesList.Count));
        foreach (var peer in (Peer[])[ann, bob])
        {
            // Who takes off at that moment is far ahead of what others see of him.
            wire.RunUntil(() => peer.Ask(() => Heroes()).Zip(room.Ask(() => Heroes())).All(pair => Math.Abs(pair.First - pair.Second) < 3), within: 5);
            Assert.Equal(room.Ask(() => Buildings()), peer.Ask(() => Buildings())); // who is down, and who can't be hurt yet
            Found.NothingIn(peer);
        }

        bob.Do(() => Network.Stop());
        wire.Run(2);
        Assert.True(room.Ask(() => GameVars.heroesList.Find(hero => hero.playerID == 2)!.isBot));
        Found.NothingIn(room);

        room.Do(() => GameVars.heroesList.Find(hero => hero.playerID == 1)!.hit(1000000, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        wire.Run(1);
        wire.RunUntil(() => ann.Ask(() => !Mine.dead && Mine.gliderState == HeroInfo.GliderState.wait));
        ann.Do(() => Mine.StartFlying());
        wire.Run(0.5);
        Assert.True(ann.Ask(() => Mine.IsHeroOnGlider));

        ann.Do(() => ClientRoomCommunicator.CallOnGameOver += MatchRewards.Take);
        room.Do(() =>
        {
            ArenaMap.Singleton!.BaseB.invulnerable = false;
            ArenaMap.Singleton.BaseB.hit(1000000, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        });
        wire.Run(1);
        Assert.Equal("TeamA", ann.Ask(() => GameVars.winnerTeam.ToString()));
        Assert.True(ann.Ask(() => MatchRewards.Last is not null && !MatchRewards.IsAwaited)); // nobody pays here, but she sees how it has ended
    }
}
