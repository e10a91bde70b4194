using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the town stands on: grass to see, a plane to click on, and the ground that can be walked on.</summary>
static class Ground
{
    const float edge = TownFloor.Edge, seen = 120;

    public static SceneObject Build()
    {
        Free();
        var ground = new SceneObject("ground") { Tag = Tags.GROUND, Layer = Layers.Of("ground") };
        ground.Add(Plane(edge + 12));
        var above = ground.Child("walkable", new(0, 0.01f, 0));
        (above.Tag, above.Layer) = (Tags.WALKABLE, Layers.Of("walkable"));
        above.Add(Plane(edge));
        foreach (var (place, shape) in FloorMesh.Build(TownFloor.Floors(), seen))
            ground.Child("floor", place).Add(new Figure { Shape = shape, IsStill = true, CastsShadow = false });
        return ground;
    }

    static ShapeCollider Plane(float half) => new()
    {
        Points = [new(-half, 0, -half), new(half, 0, -half), new(half, 0, half), new(-half, 0, half)],
        Corners = [0, 2, 1, 0, 3, 2],
    };

    // ---- temp walk grid
    static void Free()
    {
        Walking.Free = new bool[Walking.Cells * Walking.Cells];
        for (var x = -edge; x <= edge; x += Walking.Cell)
            for (var z = -edge; z <= edge; z += Walking.Cell)
                Set(new(x, 0, z), true);
    }

    static void Set(Vector3 p, bool free) => Walking.Free[(int)((p.X - Walking.Start) / Walking.Cell) + Walking.Cells * (int)((p.Z - Walking.Start) / Walking.Cell)] = free;

    public static void Block(SceneObject item, float radius)
    {
        const float width = 0.4f;
        for (var x = -radius - width; x <= radius + width; x += 0.25f)
            for (var z = -radius - width; z <= radius + width; z += 0.25f)
                if (x * x + z * z <= (radius + width) * (radius + width))
                    Set(item.Transform.Position + new Vector3(x, 0, z), false);
    }

    public static void Block(SceneObject item)
    {
        const float width = 0.4f;
        var (low, high) = (new Vector3(9999), new Vector3(-9999));
        foreach (var point in item.Get<Figure>()!.Shape.Points)
            if (point.Y < 2.2f)
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        var scale = item.Transform.LocalScale.X;
        for (var x = low.X * scale - width; x <= high.X * scale + width; x += 0.25f)
            for (var z = low.Z * scale - width; z <= high.Z * scale + width; z += 0.25f)
                Set(item.Transform.Position + Vector3.Transform(new(x, 0, z), item.Transform.Rotation), false);
    }
}
