/*
 * Checks that two players on a simulated network see the same teams, hero choices, chat and locks
 * through the older room pages. Enter joins a peer to the hosted room and builds those pages in
 * its world, where Find and Teams read them. An action goes in through Do, the wire runs to let it
 * travel, and Ask reads the result on the other side.
 */
using Ruckus.Engine;
using Ruckus.Game;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Tests;

/// <summary>The older pages of a room, with people in it.</summary>
public class OlderRoomTests : InWorld
{
    readonly Wire wire = new() { MinLatency = 20, MaxLatency = 20 };

    /// <summary>Joins a room and looks at it through the older pages alone.</summary>
    Peer Enter(string name)
    {
        var peer = wire.Add(name, () =>
        {
            TestMatch.Prepare();
            Rooms.Join("localhost", 7199, Hero.cop, name);
        });
        wire.Run(2);
        peer.Do(() =>
        {
            // ToArray copies the list first, so switching canvases off cannot disturb the loop.
            foreach (var canvas in World.Roots.OfType<Canvas>().ToArray())
                canvas.SetActive(false);
            new Canvas { Children = [new CreateGameRoom(), new ChooseHeroPanel { IsActive = false }] };
        });
        wire.Run(0.2);
        return peer;
    }

    /// <summary>
    /// An empty name takes the first element of the type. Activity is not looked at: the test finds
    /// ChooseHeroPanel while it is still switched off.
    /// </summary>
    static T Find<T>(string name = "") where T : Element =>
        World.Roots.OfType<Canvas>().SelectMany(canvas => canvas.Below<T>()).First(element => name == "" || element.Name == name);

    /// <summary>
    /// Names are grouped by column with a bar between: "ann | bob" is one player in each, "ann bob
    /// | " leaves the second empty.
    /// </summary>
    static string Teams(Peer peer) => peer.Ask(() => string.Join(" | ", Find<CreateGameRoom>().Children[0].Children
        .Select(column => string.Join(' ', column.Below<Row>().Select(row => row.Name).Where(name => name is "ann" or "bob")))));

    [Fact]
    public void Two_players_see_each_other_move_choose_and_talk()
    {
        wire.Add("room", () =>
        {
            TestMatch.Prepare();
            GameVars.gameMode = GameModeType.custom;
            Rooms.Host(Content.Arena3Lanes.Name, 7199, players: 10);
        });
        var (ann, bob) = (Enter("ann"), Enter("bob"));
        Assert.Equal(("ann | bob", "ann | bob"), (Teams(ann), Teams(bob)));

        ann.Do(() => new Script().Click("move bob"));
        wire.Run(1);
        Assert.Equal(("ann bob | ", "ann bob | "), (Teams(ann), Teams(bob)));

        // Switching pages is local to a program, so both must do it.
        foreach (var peer in (Peer[])[ann, bob])
            peer.Do(() =>
            {
                Find<CreateGameRoom>().SetActive(false);
                Find<ChooseHeroPanel>().SetActive(true);
            });
        ann.Do(() => new Script().Click("hipster").Click("older shield").Click("say").Type("Hello").Type(TextKey.Enter));
        wire.Run(2);
        Assert.False(bob.Ask(() => Find<HeroSelectButton>("hipster").IsUsable));
        Assert.Contains("Hello", bob.Ask(() => string.Join(' ', Find<ChooseHeroPanel>().Below<Label>().Select(label => label.Text))));
        ann.Do(() => new Script().Click("older lock"));
        wire.Run(1);
        Assert.Equal(1, bob.Ask(() => Find<ChooseHeroPanel>().Below<Label>().Count(label => label.Text.StartsWith("[ff6600]"))));
    }
}
