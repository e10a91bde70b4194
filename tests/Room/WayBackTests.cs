using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Lines fail and programs are killed, but the match goes on, and the hero is still there.</summary>
public class WayBackTests : InWorld
{
    const int port = 7301;

    readonly Wire wire = new() { MinLatency = 40, MaxLatency = 40 };

    Peer Enter(string name)
    {
        var client = wire.Add(name, () =>
        {
            TestMatch.Prepare();
            Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, "Somebody");
        });
        return client;
    }

    static bool Plays(Peer client) => client.Ask(() => GameManager.Instance is { playerHeroInfo: not null } && !GameVars.GameBlocked);

    /// <summary>In the others' table, and beside the clock.</summary>
    static bool IsMarkedAsHere() => Anns.statsData.playerInfo.connected;

    static HeroInfo Anns => GameVars.heroesList.Find(hero => hero.playerID == 1)!;

    [Fact]
    public void A_bot_plays_for_whoever_is_away_and_the_hero_comes_back_as_it_is()
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, port, players: 2);
        });
        var (ann, bob) = (Enter("ann"), Enter("bob"));
        wire.RunUntil(() => Plays(ann), within: 15);
        wire.Run(3);
        Assert.False(room.Ask(() => Anns.isBot));

        // Her line is dead for a while.
        ann.Do(() => NetworkSettings.ChanceOfLoss = 1);
        wire.Run(2);
        Assert.True(room.Ask(() => Anns.isBot));
        ann.Do(() => NetworkSettings.ChanceOfLoss = 0);
        wire.Run(2);
        Assert.False(room.Ask(() => Anns.isBot));
        Assert.True(ann.Ask(() => Anns.isMyHero()));

        // Her program is killed, and started again.
        room.Do(() => Anns.updateExpirience(3000));
        wire.Run(1);
        var level = room.Ask(() => Anns.level);
        Assert.True(level > 1);
        ann.Do(World.Reset);
        wire.Run(10);
        Assert.True(room.Ask(() => Anns.isBot));
        wire.RunUntil(() => !bob.Ask(IsMarkedAsHere), within: 30);
        ann = Enter("ann");
        wire.RunUntil(() => Plays(ann), within: 10);
        wire.Run(2);
        Assert.False(room.Ask(() => Anns.isBot));
        Assert.True(bob.Ask(IsMarkedAsHere));
        Assert.Equal(10, ann.Ask(() => GameVars.heroesList.Count));
        Assert.True(ann.Ask(() => GameManager.Instance!.playerHeroInfo == Anns && Anns.isMyHero()));
        Assert.Equal(room.Ask(() => Anns.level), ann.Ask(() => Anns.level));
        Assert.Equal(room.Ask(() => Anns.health), ann.Ask(() => Anns.health), 150f);
        Assert.Equal(room.Ask(() => Anns.meshTransform.Position.X), ann.Ask(() => Anns.meshTransform.Position.X), 3f);
        Assert.Equal("", string.Join('\n', room.Logged.Concat(ann.Logged).Where(line => !line.StartsWith("Info")).Take(5)));
    }
}
