using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class LateJoinerTests : InWorld
{
    readonly Wire wire = new() { MayTakeUsedPeers = true, MinLatency = 60, MaxLatency = 60 };

    [Fact]
    public void Whoever_comes_late_doesnt_see_who_is_hidden_until_he_shows_himself()
    {
        const int port = 7341;
        var room = wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Practice.Name, port); });
        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.ninja); });
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(3);
        room.Do(() => VisualEffectController.HideActor(Ninja(), visible: false));
        wire.Run(1);

        var bob = wire.Add("bob", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        wire.RunUntil(() => bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(2);
        Assert.Equal((true, false), bob.Ask(Seen));

        room.Do(() => VisualEffectController.HideActor(Ninja(), visible: true));
        wire.Run(1);
        Assert.Equal((false, true), bob.Ask(Seen));
    }

    static HeroInfo Ninja() => GameVars.heroesList.Find(hero => hero.heroType == GameVars.TypeOfHero.ninja)!;
    static (bool, bool) Seen() => (Ninja().invisible, Ninja().mesh.GetInChildren<Figure>()!.IsOn);
}
