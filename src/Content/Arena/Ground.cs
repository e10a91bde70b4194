using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the town stands on: grass to see, a plane to click on, and the ground that can be walked on.</summary>
static class Ground
{
    const float edge = TownFloor.Edge, seen = 120;

    /// <summary>Put together once; every match stands on the same.</summary>
    static readonly Lazy<(Vector3 Place, Shape Shape)[]> floors = new(() => [.. FloorMesh.Build(TownFloor.Floors(), seen)]);

    /// <summary>Begins with it, while other things load.</summary>
    public static void Prepare() => Task.Run(() => floors.Value);

    public static SceneObject Build()
    {
        var ground = new SceneObject("ground") { Tag = Tags.GROUND, Layer = Layers.Of("ground") };
        ground.Add(new WalkableGround { Outline = GroundPiece.Box(2 * edge, 2 * edge) });
        const float half = edge + 12;
        ground.Add(new ShapeCollider
        {
            Points = [new(-half, 0, -half), new(half, 0, -half), new(half, 0, half), new(-half, 0, half)], Corners = [0, 2, 1, 0, 3, 2]
        });
        var above = ground.Child("walkable", new(0, 0.01f, 0));
        (above.Tag, above.Layer) = (Tags.WALKABLE, Layers.Of("walkable"));
        above.Add<NavMeshManager>();
        if (!Animation.IsSeen)
            return ground;
        foreach (var (place, shape) in floors.Value)
            ground.Child("floor", place).Add(new Figure { Shape = shape, IsStill = true, CastsShadow = false });
        return ground;
    }

    /// <summary>Nobody walks so near to the middle of this.</summary>
    public static void Block(SceneObject item, float radius) => item.Add(new Obstacle { Outline = GroundPiece.Circle(radius / item.Transform.Scale.X) });

    /// <summary>Nobody walks through this figure. What hangs over one's head is in nobody's way.</summary>
    public static void Block(SceneObject item)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in item.Get<Figure>()!.Shape.Points)
            if (point.Y < 2.2f)
                (low, high) = (Vector2.Min(low, new(point.X, point.Z)), Vector2.Max(high, new(point.X, point.Z)));
        item.Add(new Obstacle { Outline = GroundPiece.Box(high.X - low.X, high.Y - low.Y, (low + high) / 2) });
    }
}
