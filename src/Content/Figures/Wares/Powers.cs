using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The three powers of the lobby as things that one could take along, and what they stand on.</summary>
static class Powers
{
    public static Model[] Models =>
    [
        new("power_heart", 1.8f, Heart), new("power_shield", 2, Shield), new("power_mirror", 2.2f, Mirror),
        new("pedestal_stone", 0.5f, figure => Pedestal(figure, 0x9C8CBC, 0xE8DCF4, 0x7A5AB0, 0xB090E0)),
        new("pedestal_gold", 0.5f, figure => Pedestal(figure, 0xC87820, 0xFFD060, 0xF0E0C0, 0xFFF8E8)),
    ];

    /// <summary>Thick and soft, with a plaster on it.</summary>
    static void Heart(Sculpt figure) => figure.Push(new(0, 0.98f, 0)).Colour(0xC8283C, 0xFF6A6A).Surface(64, 22, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos((v - 0.5f) * MathF.PI);
            var (rim, around) = (Rim(u * MathF.Tau), MathF.Pow(MathF.Max(0, cos), 0.55f));
            return (new(rim * around, sin * 0.42f), Vector3.Normalize(new(rim * cos, sin * 1.2f + 0.0001f)));
        }).Pop().Push(new(0.1f, 1.02f, 0.42f), roll: 32).Colour(0xFFE8C8).Blob(default, new(0.52f, 0.16f, 0.06f), 0.5f, 14)
        .Colour(0xF5C890).Box(new(0, 0, 0.05f), new(0.3f, 0.24f, 0.04f), 0.01f).Pop();

    /// <summary>A heart's outline at an angle.</summary>
    static Vector2 Rim(float angle)
    {
        var sin = MathF.Sin(angle);
        return new(16 * sin * sin * sin / 17, (13 * MathF.Cos(angle) - 5 * MathF.Cos(2 * angle) - 2 * MathF.Cos(3 * angle) - MathF.Cos(4 * angle) + 2.5f) / 17);
    }

    static void Shield(Sculpt figure)
    {
        Vector2[] half = [new(0.42f, -0.72f), new(0.74f, -0.28f), new(0.82f, 0.3f), new(0.8f, 0.72f), new(0.4f, 0.78f)],
            shape = [new(0, -1), .. half, new(0, 0.98f), .. half.Reverse().Select(one => one with { X = -one.X })];
        figure.Colour(0x8C9CBC, 0xF2F8FF).Slab(new(0, 1.04f, 0), 0.26f, shape)
            .Colour(0x2A64BA, 0x5CB0F8).Slab(new(0, 1.04f, 0.1f), 0.18f, [.. shape.Select(one => one * 0.82f)])
            .Colour(Treasure.Gold, Treasure.GoldLight).Slab(new(0, 1.1f, 0.2f), 0.14f, Doll.Star(0.42f)).Ball(new(0, 0.16f, 0.14f), 0.075f, 8);
        foreach (var side in Doll.Sides)
            figure.Ball(new(side * 0.72f, 1.66f, 0.14f), 0.075f, 8).Ball(new(side * 0.66f, 0.82f, 0.14f), 0.075f, 8);
    }

    static void Mirror(Sculpt figure)
    {
        figure.Colour(0x8A4A2A, 0xC07A44).Lathe(14, (0, 0), (0.16f, 0.02f), (0.18f, 0.14f), (0.1f, 0.3f), (0.12f, 0.56f), (0.16f, 0.66f), (0, 0.7f))
            .Push(new(0, 1.34f, 0), pitch: 90).Colour(Treasure.Gold, Treasure.GoldLight).Ring(default, 0.7f, 0.13f, 30)
            .Colour(0x7A4A20).Lathe(30, (0, -0.08f), (0.68f, -0.08f), (0.68f, 0), (0, 0.001f)).Pop()
            // The glass, and the light that runs over it.
            .Colour(0x4AB0E8, 0xD8F8FF).Slab(new(0, 1.34f, 0.02f), 0.06f, Treasure.Disc(0.62f))
            .Colour(0xFFFFFF).Slab(new(-0.1f, 1.4f, 0.06f), 0.03f, new(-0.34f, -0.22f), new(-0.2f, -0.32f), new(0.28f, 0.3f), new(0.14f, 0.4f))
            .Slab(new(0.12f, 1.28f, 0.06f), 0.03f, new(-0.2f, -0.3f), new(-0.14f, -0.34f), new(0.24f, 0.16f), new(0.18f, 0.2f)).Colour(0xE8484A);
        for (var jewel = -2; jewel <= 2; jewel++)
            figure.Ball(new(MathF.Sin(jewel * 0.5f) * 0.78f, 1.34f + MathF.Cos(jewel * 0.5f) * 0.78f, 0.06f), jewel == 0 ? 0.13f : 0.09f, 9);
    }

    static void Pedestal(Sculpt figure, uint low, uint high, uint step, uint top) => figure
        .Colour(low, high).Lathe(40, (0, 0), (1.24f, 0), (1.28f, 0.05f), (1.24f, 0.2f), (1.02f, 0.22f))
        .Colour(step, top).Lathe(40, (1.04f, 0.2f), (1.06f, 0.26f), (1.0f, 0.42f), (0, 0.43f));
}
