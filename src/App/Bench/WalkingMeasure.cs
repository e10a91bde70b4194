using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Ways over an arena with 120 things in the way, and a crowd that walks about in it.</summary>
sealed class WalkingMeasure : IMeasure
{
    const float edge = 83;
    const int obstacles = 120, units = 70, pairs = 500;

    readonly List<Vector3> path = [];

    /// <summary>Goes from place to place, carried as by a walk clip.</summary>
    sealed class Stroller : Component
    {
        public Agent Agent = null!;

        protected override void Step()
        {
            if (!Agent.HasPath)
                Agent.WalkTo(Somewhere());
            Agent.Velocity = Agent.HasPath ? Vector3.Normalize(Agent.SteeringTarget - Transform.Position + new Vector3(0, 0, 1e-6f)) * 4 : default;
        }
    }

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        var idle = Bench.Time(3000, World.Step).Median;
        new SceneObject("ground").Add(new WalkableGround { Outline = GroundPiece.Box(2 * edge, 2 * edge) });
        for (var i = 0; i < obstacles; i++)
        {
            var item = new SceneObject("obstacle");
            item.Transform.Place(Somewhere(), Turn.Heading(Chance.Range(0f, 360f)));
            item.Add(new Obstacle
            {
                Outline = i % 3 == 0 ? GroundPiece.Circle(Chance.Range(1f, 3f)) : GroundPiece.Box(Chance.Range(2f, 8f), Chance.Range(2f, 8f))
            });
        }
        World.Step();

        var ends = Enumerable.Range(0, pairs + 1).Select(_ => Somewhere()).ToArray();
        var ways = Bench.Time(100, () =>
        {
            for (var i = 0; i < pairs; i++)
                Walking.FindPath(ends[i], ends[i + 1], path);
        });
        yield return new("a way across the arena", "under 50 us", ways.Median / pairs * 1000, "us");
        yield return new("  allocated for it", "none", ways.Bytes / pairs, "bytes");

        var door = new SceneObject("door");
        door.Add(new Obstacle { Outline = GroundPiece.Circle(3) });
        var changes = Bench.Time(100, () =>
        {
            door.SetActive(!door.IsActive);
            for (var i = 0; i < 4; i++)
                World.Step();
        });
        yield return new("ground that changes, without a pause between the steps", "20 ms", changes.Median, "ms");

        for (var i = 0; i < units; i++)
        {
            var unit = new SceneObject("unit");
            unit.Transform.Position = Somewhere() / 3;
            unit.Add(new Stroller { Agent = unit.Add<Agent>() });
        }
        var (median, worst, bytes) = Bench.Time(3000, World.Step);
        yield return new($"a step of {units} agents", "0.15 ms", median - idle, "ms");
        yield return new("  worst", "", worst, "ms");
        yield return new("  allocated", "none", bytes, "bytes");
        World.Reset();
    }

    static Vector3 Somewhere() => new(Chance.Range(-edge, edge), 0, Chance.Range(-edge, edge));
}
