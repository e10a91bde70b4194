using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Two crowds that meet in a lane and want to the other side.</summary>
sealed class CrossingMeasure : IMeasure
{
    const int units = 200, patience = 60;

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        new SceneObject("lane").Add(new WalkableGround { Outline = GroundPiece.Box(6, 120) });
        List<(Agent Agent, Vector3 Goal)> away = [];
        for (var i = 0; i < units; i++)
        {
            var (side, x, row) = (i < units / 2 ? -1 : 1, (i % 5 - 2) * 1.05f, i / 5 % 20 * 1.1f);
            var unit = new SceneObject("unit");
            unit.Transform.Position = new(x, 0, side * (12 + row));
            var agent = unit.Add(new Agent { Speed = 3, Radius = 0.45f });
            away.Add((agent, new(x, 0, side * (row - 33))));
            agent.WalkTo(away[^1].Goal);
        }
        while (away.Count > 0 && Clock.Now < patience)
        {
            World.Step();
            away.RemoveAll(one => Vector3.Distance(one.Agent.Transform.Position, one.Goal) < 2);
        }
        yield return new($"{units} agents that meet in a lane 6 wide: got across", $"{units}", units - away.Count, "");
        yield return new("  the last of them after", "", Clock.Now, "s");
        World.Reset();
    }
}
