using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Flat signs that lie on the ground. Each is one unit wide, so that its object's size is its reach.</summary>
static class Marks
{
    const uint reach = 0xFFF4D0, aim = 0xFFC848, walk = 0x9CF070;

    public static IEnumerable<Model> Models =>
    [
        new("mark_circle", 0.1f, figure => Hoop(figure.Colour(reach), 0.485f, 0.5f)),
        new("mark_area", 0.1f, figure =>
        {
            Hoop(figure.Colour(aim), 0.46f, 0.5f);
            Hoop(figure, 0.3f, 0.32f);
        }),
        new("mark_arrow", 0.1f, figure => figure.Colour(reach).Push(new(0, 0.02f, 0.5f), pitch: 90)
            .Slab(default, 0.01f, new(-0.05f, -0.5f), new(0.05f, -0.5f), new(0.05f, 0.3f), new(0.12f, 0.3f),
                new(0, 0.5f), new(-0.12f, 0.3f), new(-0.05f, 0.3f)).Pop()),
        new("mark_walk", 0.4f, figure =>
        {
            Hoop(figure.Colour(walk), 0.34f, 0.44f);
            for (var arrow = 0; arrow < 4; arrow++)
                figure.Push(default, yaw: arrow * 90).Push(new(0, 0.05f, 0.62f), pitch: 90)
                    .Slab(default, 0.03f, new(-0.14f, 0.16f), new(0, -0.14f), new(0.14f, 0.16f)).Pop().Pop();
        }),
        new("mark_quest", 0.9f, figure => figure.Colour(aim)
            .Slab(default, 0.14f, new(-0.16f, 0.1f), new(0, -0.06f), new(0.16f, 0.1f))
            .Slab(default, 0.14f, new(-0.1f, 0.18f), new(0.1f, 0.18f), new(0.16f, 0.74f), new(-0.16f, 0.74f))),
        new("tower_shield", 1.1f, figure =>
        {
            figure.Colour(0xF4ECD8).Slab(default, 0.14f, Shield(1));
            figure.Colour(Paint.Team).Push(new(0, 0, 0.05f)).Slab(default, 0.14f, Shield(0.76f)).Pop();
        }),
        new("mark_stars", 0.4f, figure => Stars(figure, 2.9f, 0.6f)),
        new("mark_stars_small", 0.3f, figure => Stars(figure, 1.55f, 0.36f)),
        new("pepper", 0.5f, Pepper),
        new("swish", 0.1f, figure => figure.Colour(0xFFFFFF).Surface(14, 1, (u, v) =>
        {
            // Broad in the middle, pointed at the ends.
            var (sin, cos) = MathF.SinCos((u - 0.5f) * 2.2f);
            return (new Vector3(sin, 0, cos) * (1.5f - v * 0.55f * MathF.Sin(u * MathF.PI)), Vector3.UnitY);
        })),
    ];

    /// <summary>Three over the head of whoever reels.</summary>
    static void Stars(Sculpt figure, float height, float radius)
    {
        for (var star = 0; star < 3; star++)
            figure.Push(default, yaw: star * 120).Colour(aim).Push(new(0, height, radius)).Slab(default, 0.08f, Star()).Pop().Pop();
    }

    static void Pepper(Sculpt figure)
    {
        figure.Colour(0xC8241C, 0xF2543C)
            .Rope(7, (new(0, 0.34f, 0), 0.1f), (new(0.02f, 0.2f, 0), 0.12f), (new(0.07f, 0.04f, 0), 0.08f), (new(0.17f, -0.08f, 0), 0.01f));
        figure.Colour(0x4FA84E).Lathe(6, (0.1f, 0.33f), (0, 0.42f)).Limb(new(0, 0.36f, 0), new(-0.06f, 0.52f, 0), 0.03f, 0.02f, 5);
    }

    static Vector2[] Shield(float size)
    {
        Vector2[] corners = [new(-0.42f, 0.5f), new(0.42f, 0.5f), new(0.42f, 0), new(0.26f, -0.36f), new(0, -0.58f), new(-0.26f, -0.36f), new(-0.42f, 0)];
        return Array.ConvertAll(corners, corner => corner * size);
    }

    static Vector2[] Star() => [.. Enumerable.Range(0, 10).Select(point =>
    {
        var (sin, cos) = MathF.SinCos(point * MathF.Tau / 10);
        return new Vector2(sin, cos) * (point % 2 == 0 ? 0.22f : 0.1f);
    })];

    static void Hoop(Sculpt figure, float inner, float outer) => figure.Surface(40, 1, (u, v) =>
    {
        var (sin, cos) = MathF.SinCos(u * MathF.Tau);
        return (new Vector3(sin, 0, cos) * (inner + (outer - inner) * v), Vector3.UnitY);
    });
}
