using Ruckus.Content;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// The practice yard in a room, with Ann, a butcher, and Bob, a cop of the
/// other side. They stand near each other and do nothing by themselves.
/// </summary>
public abstract class InYardRoom : InWorld
{
    const int port = 7300;

    protected readonly Wire wire;
    protected readonly Peer room, ann, bob;

    /// <param name="latency">Milliseconds one way.</param>
    protected InYardRoom(float latency, float more = 0, float loss = 0)
    {
        wire = new() { MinLatency = latency, MaxLatency = latency + more, ChanceOfLoss = loss };
        room = wire.Add("room", () => Prepare(() => Rooms.Host(Practice.Name, port)));
        ann = wire.Add("ann", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.butcher)));
        bob = wire.Add("bob", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.cop)));
        wire.RunUntil(() => HasHero(ann) && HasHero(bob), within: 10);
        room.Do(() => GameVars.heroesList.ForEach(hero => hero.GetAttackOnStay!.IsOn = false));
        wire.Run(6);
    }

    static bool HasHero(Peer peer) => peer.Ask(() => GameManager.Instance?.playerHeroInfo != null);

    static void Prepare(Action start)
    {
        TestMatch.Prepare();
        start();
    }

    protected static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;
    protected static HeroInfo HeroOf(int player) => GameVars.heroesList.Find(hero => hero.playerID == player)!;
}
