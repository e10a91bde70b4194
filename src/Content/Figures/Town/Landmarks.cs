using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What only one quarter has, so that a glance tells where one is: its great building, its gates, its meadows.</summary>
static class Landmarks
{
    const uint Stone = 0xC9BCA4, Light = 0xE8DCC6, Cream = 0xF6EEDF, Red = 0xE8584A, Glow = 0xFFDF7A;
    static readonly Dictionary<string, Vector3> stance = [];

    public static Model[] Models =>
    [
        new("carousel", 5.6f, Carousel, () => [new Score("Idle", 14, stance, loops: true)
            .Turn("Wheel", (0, 0, 0, 0), (1 / 3f, 0, 120, 0), (2 / 3f, 0, 240, 0), (1, 0, 360, 0)).End()], Machines.Acts()),
        new("spirit_chapel", 6.2f, Chapel),
        new("pumpkin_house", 6.4f, PumpkinHouse),
        new("arch_roses", 4.2f, RoseArch), new("arch_fair", 4.6f, FairArch), new("gate_pumpkins", 4.2f, PumpkinGate),
        new("bunting", 3.9f, Bunting),
        new("lamp_spirit", 3.9f, figure => Street.Lamp(figure, 0x9CF8E0)), new("lamp_pumpkin", 3.9f, PumpkinLamp),
        new("meadow_garden", 0.5f, figure => Meadow(figure, 0x9ADB62, 0xFF9CC0, 0xFFFFFF)),
        new("meadow_fair", 0.5f, figure => Meadow(figure, 0xC8DC5C, 0xFFB83C, 0xFF7A4C)),
        new("meadow_cemetery", 0.5f, figure => Meadow(figure, 0x6FB8A0, 0xB8E8FF, 0x8C9CF0)),
        new("meadow_pumpkins", 0.5f, figure => Meadow(figure, 0xA8B45C, 0xC88CF0, 0xFF9C3C)),
        new("pumpkins", 1.0f, Pumpkins), new("rosebush", 1.0f, Rosebush),
        new("yellow_road", 0.1f, YellowRoad),
        new("stone_ring", 0.3f, StoneRing),
    ];

    /// <summary>Stripes from the rim of a roof to its top.</summary>
    static void Tent(Sculpt figure, float radius, float low, float high, int stripes, uint one, uint other, float droop = 0.3f)
    {
        for (var i = 0; i < stripes; i++)
            figure.Colour(i % 2 == 0 ? one : other).Surface(1, 2, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos((i + u) * MathF.Tau / stripes);
                var away = v switch { 0 => radius, < 0.9f => radius * 0.94f, _ => 0.02f };
                return (new(sin * away, v == 0 ? low - droop : v < 0.9f ? low : high, cos * away),
                    v == 0 ? new(sin, 0.1f, cos) : new(sin * (high - low), radius, cos * (high - low)));
            });
    }

    static void Carousel(Sculpt figure)
    {
        figure.Joint("Root", default).Joint("Wheel", default, "Root");
        figure.On("Root").Colour(Stone, Light).Lathe(8, (2.6f, 0), (2.6f, 0.5f), (0, 0.5f));
        figure.On("Wheel").Colour(0x3A86B8, 0x5CB4E0).Lathe(16, (2.35f, 0.5f), (2.35f, 0.62f), (0, 0.64f)).Colour(Doll.Gold)
            .Lathe(10, (0.42f, 0.6f), (0.3f, 1.2f), (0.3f, 3.1f), (0.5f, 3.3f));
        Tent(figure, 2.75f, 3.45f, 5.0f, 12, Red, Cream);
        figure.Colour(Doll.Gold).Ball(new(0, 5.1f, 0), 0.2f, 7).Colour(0x58B4E8).Slab(new(0, 5.2f, 0), 0.05f, new(0, 0), new(0.75f, 0.2f), new(0, 0.42f));
        uint[] coats = [0xFFFFFF, 0xF5A0BC, 0x8CD0F0, 0xFFD25C, 0xC49CF0, 0x9CE0A8];
        for (var i = 0; i < 6; i++)
        {
            figure.Push(default, yaw: i * 60).Push(new(0, i % 2 * 0.3f, 1.75f), yaw: 90);
            figure.Colour(Doll.Gold).Limb(new(0, 0.6f - i % 2 * 0.3f, 0), new(0, 3.2f - i % 2 * 0.3f, 0), 0.04f, 0.04f, 5);
            figure.Colour(coats[i]).Blob(new(0, 1.25f, 0), new(0.2f, 0.24f, 0.44f), 0.9f, 8)
                .Limb(new(0, 1.36f, 0.32f), new(0, 1.78f, 0.5f), 0.13f, 0.1f, 6)
                .Blob(new(0, 1.82f, 0.62f), new(0.11f, 0.12f, 0.22f), 0.9f, 7);
            foreach (var side in Doll.Sides)
                figure.Limb(new(side * 0.1f, 1.1f, 0.26f), new(side * 0.1f, 0.82f, 0.5f), 0.06f, 0.05f, 5)
                    .Limb(new(side * 0.1f, 1.1f, -0.28f), new(side * 0.1f, 0.8f, -0.46f), 0.06f, 0.05f, 5);
            figure.Colour(i % 2 == 0 ? Red : 0x3F8FD9).Blob(new(0, 1.42f, -0.02f), new(0.22f, 0.12f, 0.2f), 0.8f, 7).Pop().Pop();
        }
    }

    static void Chapel(Sculpt figure)
    {
        figure.Colour(0x7C88A0, 0xA8B4C8).Box(new(0, 0.2f, 0), new(4.2f, 0.4f, 4.6f), 0.05f).Colour(0x8E9CB4, 0xC0CCDC)
            .Box(new(0, 1.75f, -0.3f), new(3.0f, 2.8f, 3.5f), 0.06f);
        figure.Colour(0x3E5C84, 0x5C86B4).Slab(new(0, 3.05f, -0.3f), 4.1f, new(-1.95f, 0), new(1.95f, 0), new(1.85f, 0.22f), new(0, 1.7f), new(-1.85f, 0.22f));
        figure.Colour(0x8E9CB4, 0xC0CCDC).Box(new(0, 4.6f, 0.9f), new(0.9f, 1.3f, 0.9f), 0.04f).Colour(0x3E5C84, 0x5C86B4).Lathe(4, (0.86f, 5.2f), (0, 6.2f));
        figure.Colour(Doll.Gold).Push(new(0, 4.7f, 1.37f)).Lathe(9, (0.26f, -0.2f), (0.18f, 0.06f), (0.1f, 0.2f), (0, 0.22f)).Pop();
        figure.Colour(0x4A3450).Box(new(0, 1.25f, 1.47f), new(1.1f, 1.7f, 0.12f), 0.02f).Colour(Glow).Push(new(0, 2.72f, 1.5f), pitch: 90)
            .Lathe(12, (0.46f, -0.04f), (0.42f, 0.05f), (0, 0.06f)).Pop();
        figure.Colour(0x4A5C7C).Box(new(0, 2.72f, 1.58f), new(0.9f, 0.07f, 0.05f), 0).Box(new(0, 2.72f, 1.58f), new(0.07f, 0.9f, 0.05f), 0);
        foreach (var side in Doll.Sides)
            foreach (var z in (float[])[-1.2f, 0.5f])
                figure.Colour(Glow).Push(new(side * 1.52f, 1.8f, z), yaw: side * 90)
                    .Slab(default, 0.06f, new(-0.26f, -0.5f), new(0.26f, -0.5f), new(0.26f, 0.3f), new(0, 0.62f), new(-0.26f, 0.3f)).Pop();
    }

    static void PumpkinHouse(Sculpt figure)
    {
        figure.Colour(0x8A6A50, 0xA8845C).Box(new(0, 0.2f, 0), new(4.2f, 0.4f, 4.6f), 0.05f);
        for (var i = 0; i < 10; i++)
            figure.Colour(0xD85C18, 0xFF9C38).Push(new(0, 1.9f, 0), yaw: i * 36).Blob(new(0, 0, 0.95f), new(0.72f, 1.62f, 1.05f), 1, 10).Pop();
        foreach (var side in Doll.Sides)
            figure.Colour(Glow).Push(new(side * 0.78f, 2.4f, 1.72f), yaw: side * 20, pitch: -14)
                .Slab(default, 0.3f, new(-0.34f, -0.26f), new(0.34f, -0.26f), new(side * -0.16f, 0.4f)).Pop();
        figure.Colour(0x5A3450).Push(new(0, 1.12f, 1.82f)).Slab(default, 0.4f, new(-0.5f, -0.8f), new(0.5f, -0.8f), new(0.5f, 0.3f),
            new(0.3f, 0.62f), new(0, 0.74f), new(-0.3f, 0.62f), new(-0.5f, 0.3f)).Pop()
            .Colour(Glow).Ball(new(0.24f, 1.1f, 2.06f), 0.08f, 6);
        // Somebody tall lives here, or had a hat to spare.
        figure.Colour(0x5C3C8C, 0x7C58B4).Lathe(14, (2.1f, 3.2f), (2.2f, 3.3f), (1.2f, 3.5f))
            .Rope(11, (new(0, 3.4f, 0), 1.16f), (new(0.05f, 4.2f, 0), 0.84f), (new(0.3f, 5.0f, 0), 0.5f),
            (new(0.85f, 5.6f, 0), 0.26f), (new(1.5f, 5.7f, 0), 0.08f));
        figure.Colour(0x9CE05C).Ring(new(0.01f, 3.62f, 0), 1.14f, 0.12f, 14, 0.2f).Colour(Doll.Gold).Box(new(0, 3.62f, 1.2f), new(0.56f, 0.46f, 0.12f), 0.03f);
    }

    static void RoseArch(Sculpt figure)
    {
        (Vector3, float)[] bow = [(new(-2.2f, 0, 0), 0.16f), (new(-2.2f, 2.3f, 0), 0.16f), (new(-1.7f, 3.3f, 0), 0.16f),
            (new(0, 3.85f, 0), 0.16f), (new(1.7f, 3.3f, 0), 0.16f), (new(2.2f, 2.3f, 0), 0.16f), (new(2.2f, 0, 0), 0.16f)];
        foreach (var z in (float[])[-0.32f, 0.32f])
            figure.Colour(Cream).Rope(6, [.. bow.Select(knot => (knot.Item1 + new Vector3(0, 0, z), 0.09f))]);
        for (var i = 0; i < 17; i += figure.IsCoarse ? 2 : 1)
        {
            var along = i / 16f * (bow.Length - 1);
            var at = Vector3.Lerp(bow[(int)along].Item1, bow[Math.Min((int)along + 1, bow.Length - 1)].Item1, along % 1) + new Vector3(0, 0.12f, 0);
            figure.Colour(0x2F8A52, 0x7CCB5A).Blob(at, figure.IsCoarse ? new(0.54f) : new(0.42f, 0.4f, 0.46f), 1, 7);
            figure.Colour(i % 3 == 0 ? 0xFFF0F4u : i % 3 == 1 ? 0xFF6A94u : 0xFF9CBCu)
                .Ball(at + new Vector3(i % 2 * 0.2f - 0.1f, 0.24f, i % 4 < 2 ? 0.36f : -0.36f), 0.2f, 5);
            if (!figure.IsCoarse)
                figure.Ball(at + new Vector3(0.16f, 0.3f, i % 4 < 2 ? -0.22f : 0.22f), 0.15f, 5);
        }
    }

    static void FairArch(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
        {
            for (var i = 0; i < 6; i++)
                figure.Colour(i % 2 == 0 ? Red : Cream).Push(new(side * 2.2f, i * 0.55f, 0)).Lathe(9, (0.26f, 0), (0.26f, 0.55f)).Pop();
            figure.Colour(Doll.Gold).Ball(new(side * 2.2f, 3.5f, 0), 0.34f, 9).Colour(0x58B4E8)
                .Slab(new(side * 2.2f, 3.7f, 0), 0.05f, new(0, 0), new(0, 0.8f), new(side * 0.8f, 0.5f));
        }
        figure.Colour(0x3A86B8, 0x5CB4E0).Slab(new(0, 2.7f, 0), 0.3f, new(-2.1f, 0), new(-1.2f, 0.36f), new(0, 0.5f), new(1.2f, 0.36f),
            new(2.1f, 0), new(2.1f, 0.7f), new(1.2f, 1.16f), new(0, 1.4f), new(-1.2f, 1.16f), new(-2.1f, 0.7f));
        foreach (var side in Doll.Sides)
        {
            figure.Push(default, yaw: side > 0 ? 0 : 180).Colour(0xFFE27A);
            for (var i = -4; i <= 4; i++)
                figure.Ball(new(i * 0.48f, 3.92f - i * i * 0.042f, 0.17f), 0.1f, 5);
            figure.Colour(Cream).Slab(new(0, 3.62f, 0.16f), 0.05f, Doll.Star(0.38f)).Pop();
        }
    }

    static void PumpkinGate(Sculpt figure)
    {
        foreach (var side in Doll.Sides)
        {
            figure.Colour(0x6A4A5C, 0x8C6878).Push(new(side * 2.2f, 0, 0), roll: side * 4)
                .Lathe(7, (0.42f, 0), (0.3f, 0.3f), (0.26f, 2.5f), (0.34f, 2.6f)).Pop();
            Lantern(figure, new(side * 2.1f, 2.98f, 0), 0.5f);
        }
        figure.Colour(0x6A4A5C).Rope(6, (new(-2.1f, 2.3f, 0), 0.1f), (new(-1.1f, 3.5f, 0), 0.12f), (new(0.1f, 3.8f, 0), 0.1f),
            (new(1.2f, 3.4f, 0), 0.12f), (new(2.1f, 2.3f, 0), 0.1f));
        figure.Colour(0x5C3C8C).Slab(new(0.1f, 3.1f, 0), 0.08f, new(0, 0.3f), new(0.3f, 0.2f), new(0.9f, 0.5f), new(0.75f, 0),
            new(0.4f, 0.02f), new(0, -0.24f), new(-0.4f, 0.02f), new(-0.75f, 0), new(-0.9f, 0.5f), new(-0.3f, 0.2f));
    }

    /// <summary>A pumpkin with a face, lit from within.</summary>
    static void Lantern(Sculpt figure, Vector3 at, float size)
    {
        Plants.Pumpkin(figure, at, size);
        foreach (var turn in (int[])[0, 180])
        {
            figure.Push(at, yaw: turn, scale: size).Colour(0xFFE87A);
            foreach (var side in Doll.Sides)
                figure.Slab(new(side * 0.36f, 0.16f, 0.94f), 0.12f, new(-0.17f, -0.1f), new(0.17f, -0.1f), new(0, 0.2f));
            figure.Slab(new(0, -0.24f, 0.96f), 0.12f, new(-0.4f, 0.1f), new(0, -0.14f), new(0.4f, 0.1f)).Pop();
        }
    }

    static void PumpkinLamp(Sculpt figure)
    {
        figure.Colour(0x6A4A5C).Rope(6, (new(0, 0, 0), 0.14f), (new(0.06f, 1.2f, 0), 0.08f), (new(-0.02f, 2.6f, 0), 0.07f),
            (new(0.2f, 3.5f, 0), 0.06f), (new(0.6f, 3.6f, 0), 0.05f));
        Lantern(figure, new(0.62f, 3.1f, 0), 0.34f);
    }

    /// <summary>Pennants between two posts, to hang over a path.</summary>
    static void Bunting(Sculpt figure)
    {
        const float half = 3.6f;
        uint[] colours = [Red, 0xF5C93C, 0x58B4E8, Cream, 0x6CC070];
        foreach (var side in Doll.Sides)
            figure.Colour(Cream).Limb(new(side * half, 0, 0), new(side * half, 3.7f, 0), 0.08f, 0.07f, 6).Colour(Red).Ball(new(side * half, 3.8f, 0), 0.16f, 6);
        static float Sag(float x) => 3.6f - 0.8f * (1 - x * x / (half * half));
        figure.Colour(0x8A6A58).Rope(4, [.. Enumerable.Range(-3, 7).Select(i => (new Vector3(i * half / 3, Sag(i * half / 3), 0), 0.03f))]);
        for (var i = -5; i <= 5; i++)
            figure.Colour(colours[(i + 10) % 5]).Slab(new(i * 0.62f, Sag(i * 0.62f), 0), 0.04f, new(-0.25f, 0), new(0.25f, 0), new(0, -0.56f));
    }

    /// <summary>Tufts and small blossoms, so flat that nothing hides behind them.</summary>
    static void Meadow(Sculpt figure, uint grass, uint one, uint other)
    {
        for (var i = 0; i < 13; i++)
        {
            if (figure.IsCoarse && i % 3 == 1)
                continue;
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var away = MathF.Sqrt(i / 13f) * 2.2f;
            figure.Push(new(sin * away, 0, cos * away), yaw: i * 70);
            if (i % 3 != 0)
                foreach (var (x, lean, tall) in ((float, float, float)[])[(0.02f, -4, 0.3f), .. figure.IsCoarse ? []
                    : ((float, float, float)[])[(-0.07f, 24, 0.2f), (0.1f, -30, 0.19f)]])
                    figure.Colour(grass).Push(new(x, 0, 0), roll: lean).Slab(default, 0.05f, new(-0.05f, 0), new(0.05f, 0), new(0, tall)).Pop();
            else
                figure.Colour(i % 2 == 0 ? one : other).Lathe(5, (0.17f, 0.1f), (0, 0.22f));
            figure.Pop();
        }
    }

    static void Pumpkins(Sculpt figure)
    {
        Plants.Pumpkin(figure, new(-0.3f, 0.4f, 0), 0.5f);
        Plants.Pumpkin(figure, new(0.6f, 0.28f, 0.3f), 0.34f);
        if (!figure.IsCoarse)
            Plants.Pumpkin(figure, new(0.2f, 0.22f, -0.7f), 0.27f);
        figure.Colour(0x4F8A3C).Rope(5, (new(-0.9f, 0.04f, 0.5f), 0.05f), (new(0.1f, 0.06f, 0.6f), 0.05f), (new(1.1f, 0.04f, -0.2f), 0.04f));
    }

    static void Rosebush(Sculpt figure)
    {
        figure.Colour(0x2F8A52, 0x6CC458).Blob(new(0, 0.4f, 0), new(0.66f, 0.52f, 0.62f), 0.95f, 8)
            .Blob(new(0.62f, 0.28f, 0.2f), new(0.42f, 0.36f, 0.4f), 0.95f, 6);
        for (var i = 0; i < 9; i += figure.IsCoarse ? 2 : 1)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            figure.Colour(i % 3 == 0 ? 0xFFE4ECu : 0xF8527Cu)
                .Ball(new(sin * (0.2f + i % 3 * 0.2f) + 0.1f, 0.9f - i % 3 * 0.16f, cos * (0.2f + i % 3 * 0.2f)), 0.15f, 5);
        }
    }

    /// <summary>Golden bricks from a book to its town hall, along +Z. They lose their shine when the book has fallen.</summary>
    static void YellowRoad(Sculpt figure)
    {
        uint[] bricks = [0xFFE07A, 0xF4C040, 0xE8AC34, 0xFAD05C];
        for (var row = 0; row < 14; row++)
            for (var column = 0; column < 3; column++)
            {
                Vector3 at = new((column - 1) * 0.74f + row % 2 * 0.2f - 0.1f, 0.03f, (row - 6.5f) * 0.86f);
                figure.Colour(bricks[(row * 3 + column * 5) % 4])
                    .Surface(1, 1, (u, v) => (at + new Vector3((u - 0.5f) * 0.68f, 0, (v - 0.5f) * 0.8f), Vector3.UnitY));
            }
    }

    /// <summary>Field stones around a camp, with gaps to walk through.</summary>
    static void StoneRing(Sculpt figure)
    {
        for (var i = 0; i < 20; i++)
            if (i % 5 != 0 && !(figure.IsCoarse && i % 5 == 3))
                figure.Colour(0x7E766C, 0xB8AEA0).Push(default, yaw: i * 18).Push(new(0, 0, 3.1f + i % 3 * 0.08f), yaw: i * 37, scale: 0.8f + i % 4 * 0.16f)
                    .Lathe(5, (0.3f, 0), (0.24f, 0.14f), (0, 0.2f)).Pop().Pop();
    }
}
