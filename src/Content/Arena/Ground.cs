using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the town stands on: grass to see, a plane to click on, and the ground that can be walked on.</summary>
static class Ground
{
    const float edge = 71, seen = 115;
    const int fields = 64;

    public static SceneObject Build()
    {
        Free();
        var ground = new SceneObject("ground") { Tag = Tags.GROUND, Layer = Layers.Of("ground") };
        ground.Add(Plane(edge + 12));
        var above = ground.Child("walkable", new(0, 0.01f, 0));
        (above.Tag, above.Layer) = (Tags.WALKABLE, Layers.Of("walkable"));
        above.Add(Plane(edge));
        ground.Child("grass").Add(new Figure { Shape = Grass(), IsStill = true, CastsShadow = false });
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

    // ---- colours

    static Shape Grass()
    {
        const int side = fields + 1;
        var (points, colours, corners) = (new Vector3[side * side], new uint[side * side], new List<int>());
        for (var row = 0; row < side; row++)
            for (var column = 0; column < side; column++)
            {
                var at = new Vector3((column * 2f / fields - 1) * seen, -0.06f, (row * 2f / fields - 1) * seen);
                (points[row * side + column], colours[row * side + column]) = (at, ColourAt(at));
                if (row == fields || column == fields)
                    continue;
                var first = row * side + column;
                corners.AddRange([first, first + side, first + 1, first + 1, first + side, first + side + 1]);
            }
        var normals = new Vector3[points.Length];
        Array.Fill(normals, Vector3.UnitY);
        return new() { Name = "grass", Points = points, Normals = normals, Colours = colours, Corners = [.. corners] };
    }

    /// <summary>Fresh in the parks, pale around the graves, uneven everywhere.</summary>
    static uint ColourAt(Vector3 place)
    {
        var inCemetery = place.X + place.Z < 0 == place.X > place.Z && MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Z)) < 55;
        var (r, g, b) = inCemetery ? (0x7C, 0x9C, 0x5C) : (0x72, 0xB4, 0x4E);
        var shade = 1 + 0.07f * MathF.Sin(place.X * 0.31f + MathF.Sin(place.Z * 0.17f) * 2) * MathF.Cos(place.Z * 0.27f);
        return (uint)(r * shade) << 16 | (uint)(g * shade) << 8 | (uint)(b * shade);
    }
}
