using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A match in which one player's program lies. Nobody else may notice.</summary>
[Provokes]
public class LiarTests : InWorld
{
    const int port = 7301;

    static void Prepare(Action start)
    {
        Sound.IsOn = false;
        Documents.Add();
        LoadVars.loadVars();
        Scenes.Register(Arena3Lanes.Name, Arena3Lanes.Build);
        start();
    }

    /// <summary>Heroes that aren't on the map, or nowhere.</summary>
    static string Strays() => string.Join(", ", GameVars.heroesList
        .Where(hero => !(hero.meshTransform.Position.Length() < 250) || !float.IsFinite(hero.health) || !float.IsFinite(hero.speed))
        .Select(hero => $"{hero.heroName} at {hero.meshTransform.Position} with health {hero.health} and speed {hero.speed}"));

    [Fact]
    public void Whatever_a_client_calls_harms_nobody()
    {
        var wire = new Wire();
        var room = wire.Add("room", () => Prepare(() =>
        {
            Rooms.Host(Arena3Lanes.Name, port, players: 2);
        }));
        var ann = wire.Add("ann", () => Prepare(() => Rooms.Join("localhost", port, GameVars.TypeOfHero.grandma, "Ann")));
        var eve = wire.Add("eve", () => Prepare(() =>
        {
            GameVars.wUI = false; // she has no use for buttons
            Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, "Eve");
        }));
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null)
            && eve.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(7);
        foreach (var peer in (Peer[])[ann, eve])
            peer.Do(() => GameManager.Instance!.playerHeroInfo!.StartFlying());
        wire.Run(3);
        foreach (var peer in (Peer[])[ann, eve])
            peer.Do(() => GameManager.Instance!.playerHeroInfo!.ReleaseFromGliderClicked());
        wire.Run(5);

        var calls = eve.Ask(() => Lies.Allowed);
        Dictionary<string, string> harm = [];
        var (memory, notes) = (GC.GetTotalMemory(true), 0);
        var steps = 60 * Clock.Rate / calls.Length;
        foreach (var call in calls)
        {
            room.Logged.Clear();
            ann.Logged.Clear();
            for (var step = 0; step < steps; step++)
            {
                eve.Do(() => Lies.Tell(call, times: 4));
                wire.Run(Clock.StepLength);
            }
            notes += room.Logged.Count(line => line.StartsWith("Info"));
            var said = room.Logged.Concat(ann.Logged).FirstOrDefault(line => !line.StartsWith("Info") && !line.StartsWith("Warning: Dropped")) ?? "";
            var strays = room.Ask(() => Strays()) + ann.Ask(() => Strays());
            if (said + strays != "")
                harm[call] = strays + said;
        }
        Assert.True(harm.Count == 0, string.Join("\n\n", harm.Select(one => $"{one.Key}: {one.Value}")));
        Assert.True(eve.Ask(() => Network.IsConnected));
        Assert.InRange(notes, 100, 500); // her calls have arrived, but can't fill a disk
        Assert.InRange((GC.GetTotalMemory(true) - memory) / 1_000_000, -1000, 20);
    }
}
