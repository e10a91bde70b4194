using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>What the engine itself costs before any rule runs.</summary>
sealed class WorldMeasure : IMeasure
{
    sealed class Idle : Component
    {
        int steps;
        protected override void Step() => steps++;
    }

    sealed class Waiting : Component
    {
        protected override void Created() => Run(Wait());

        static IEnumerator<Wait> Wait()
        {
            while (true)
                yield return Engine.Wait.Seconds(0.5f);
        }
    }

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        var things = Fill<Idle>();
        var (median, worst, bytes) = Bench.Time(3000, World.Step);
        yield return new("world step, 1000 idle objects with a collider", "0.02", median, "ms");
        yield return new("  the slowest of 3000", "1", worst, "ms");
        yield return new("  allocated", "0", bytes, "B");

        var parent = new SceneObject("all").Transform;
        foreach (var thing in things)
            thing.Transform.SetParent(parent);
        var place = 0f;
        yield return new("the same, all of them moving", "0.2", Bench.Time(3000, () =>
        {
            parent.Position = new(place += 0.1f, 0, 0);
            World.Step();
        }).Median, "ms");

        World.Reset();
        Fill<Waiting>();
        yield return new("world step, 1000 routines that wait for seconds", "0.02", Bench.Time(3000, World.Step).Median, "ms");
        World.Reset();
    }

    static SceneObject[] Fill<T>() where T : Component, new()
    {
        var things = new SceneObject[1000];
        for (var i = 0; i < things.Length; i++)
        {
            things[i] = new SceneObject("thing");
            things[i].Transform.Position = new(i % 40 * 3, 0, i / 40 * 3);
            things[i].Add<T>();
            things[i].Add<SphereCollider>();
        }
        return things;
    }
}
