using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>A crowded arena: everybody has a wide sensor, walks, and asks for the ground below.</summary>
sealed class TouchMeasure : IMeasure
{
    const int Units = 150;

    sealed class Listener : Component
    {
        int heard;
        protected override void TouchEntered(Collider other) => heard++;
        protected override void TouchLeft(Collider other) => heard++;
    }

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        var idle = Bench.Time(3000, World.Step).Median;
        var units = new Transform[Units];
        for (var i = 0; i < Units; i++)
        {
            var unit = new SceneObject("unit") { Layer = 1 };
            unit.Add<CapsuleCollider>();
            units[i] = unit.Transform;
            var sensor = new SceneObject("sensor");
            sensor.Transform.SetParent(unit.Transform);
            sensor.Add(new SphereCollider { IsSensor = true, Radius = 40 });
            sensor.Add<Listener>();
        }
        var step = 0;
        void Walk()
        {
            step++;
            for (var i = 0; i < Units; i++)
                units[i].Position = new(MathF.Sin(i + step * 0.002f) * 80, 0, MathF.Cos(i * 7 + step * 0.003f) * 80);
        }

        var walking = Bench.Time(3000, Walk).Median;
        var (median, _, bytes) = Bench.Time(3000, () =>
        {
            Walk();
            World.Step();
        });
        // Five collision steps go with three world steps.
        yield return new("collision step, 150 walking units with sensors of 40", "0.1", (median - walking - idle) * 3 / 5, "ms");
        yield return new("  allocated", "0", bytes, "B");

        var (points, corners) = Hills(160);
        new SceneObject("ground").Add(new ShapeCollider { Points = points, Corners = corners });
        Touch.Ray(new(0, 50, 0), -Vector3.UnitY, 170, 1, out _);
        yield return new("300 rays to a ground of 51,200 triangles", "0.2", Bench.Time(3000, () =>
        {
            for (var i = 0; i < 300; i++)
                Touch.Ray(new(i % 17 * 9.3f - 79, 50, i / 17 * 8.7f - 79), -Vector3.UnitY, 170, 1, out _);
        }).Median, "ms");
        World.Reset();
    }

    static (Vector3[], int[]) Hills(int size)
    {
        List<Vector3> points = [];
        List<int> corners = [];
        for (var x = 0; x <= size; x++)
            for (var z = 0; z <= size; z++)
            {
                points.Add(new(x - size / 2, MathF.Sin(x * 0.3f) + MathF.Cos(z * 0.2f), z - size / 2));
                var at = points.Count - 1;
                if (x < size && z < size)
                    corners.AddRange([at, at + 1, at + size + 1, at + 1, at + size + 2, at + size + 1]);
            }
        return ([.. points], [.. corners]);
    }
}
