using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Gear for legs, feet and chest.</summary>
static class Clothing
{
    public static Model[] Models =>
    [
        new("hot_pants", 1.0f, figure => Pants(figure, 0xE2344A, 0xFF7A6A, 0.32f).Colour(0xFFD84C).Slab(new(0, 0.74f, 0.27f), 0.05f, Doll.Star(0.11f))),
        new("patchwork_trousers", 1.0f, figure =>
        {
            Pants(figure, 0x4C6AA8, 0x7A9AD8, 0.76f);
            Patch(figure, new(0.2f, 0.36f, 0.17f), 0xE8A04C);
            Patch(figure, new(-0.2f, 0.6f, 0.19f), 0x6CBF5A);
            Patch(figure, new(-0.19f, 0.22f, 0.16f), 0xE2574C);
        }),
        new("borrowed_kilt", 1.0f, Kilt),
        new("cast_iron_knickers", 0.9f, figure =>
        {
            Pants(figure, 0x4A5068, 0x8088A4, 0.26f);
            foreach (var x in (float[])[-0.3f, -0.1f, 0.1f, 0.3f])
                figure.Colour(0xC8CEDC).Ball(new(x, 0.84f, 0.26f), 0.04f, 7);
        }),
        new("pyjamas_of_patience", 1.0f, figure =>
        {
            Pants(figure, 0x8CB4E0, 0xC4DCF4, 0.76f);
            foreach (var (x, y) in ((float, float)[])[(0.2f, 0.62f), (-0.2f, 0.42f), (0.18f, 0.26f), (-0.12f, 0.76f)])
                figure.Colour(0xFFE88A).Ball(new(x, y, 0.19f), 0.055f, 8);
        }),
        new("lederhosen_deluxe", 1.2f, figure =>
        {
            Pants(figure, 0x7A4A2C, 0xB07844, 0.42f);
            foreach (var side in Doll.Sides)
                figure.Colour(0x3F8E5A)
                    .Rope(6, (new(side * 0.22f, 0.84f, 0.24f), 0.045f), (new(side * 0.2f, 1.16f, 0.12f), 0.045f), (new(side * 0.16f, 1.16f, -0.12f), 0.045f),
                    (new(side * 0.2f, 0.84f, -0.24f), 0.045f));
            figure.Colour(0x3F8E5A).Box(new(0, 1.02f, 0.2f), new(0.4f, 0.09f, 0.05f), 0.02f);
        }),
        new("pants_on_fire", 1.1f, figure =>
        {
            Pants(figure, 0x3F4466, 0x626A96, 0.76f);
            foreach (var (x, y, z) in ((float, float, float)[])[(-0.4f, 0.3f, 0.02f), (0.4f, 0.5f, 0.02f),
                (0.14f, 0.86f, -0.24f), (-0.2f, 0.8f, -0.26f), (0.36f, 0.16f, 0)])
                figure.Colour(0xFF6A28, 0xFFE04C).Push(new(x, y, z)).Lathe(9, (0.05f, -0.1f), (0.13f, 0), (0.07f, 0.2f), (0, 0.36f)).Pop();
        }),
        new("knights_long_johns", 1.0f, figure =>
        {
            Pants(figure, 0xB83A44, 0xE87068, 0.76f);
            foreach (var side in Doll.Sides)
                figure.Colour(0xA8B2C6, 0xE4EAF4).Blob(new(side * 0.2f, 0.38f, 0.13f), new(0.16f, 0.15f, 0.1f), 0.9f, 10);
            figure.Colour(0xF4EBDC).Box(new(0, 0.8f, -0.27f), new(0.34f, 0.2f, 0.04f), 0.02f);
        }),
        new("trousers_of_thunder", 1.0f, figure =>
        {
            Pants(figure, 0x5A3F96, 0x9A70DC, 0.76f);
            foreach (var side in Doll.Sides)
                figure.Colour(0xFFE04C).Slab(new(side * 0.2f, 0.42f, 0.19f), 0.05f, Bolt(0.28f));
        }),

        new("odd_socks", 1.0f, figure => { Sock(figure, -0.26f, 0xE2574C, 0xF5C93C); Sock(figure, 0.26f, 0x58B4E8, 0x8A4CB4); }),
        new("garden_clogs", 0.6f, figure => Pair(figure, shoe =>
        {
            Shoe(shoe, 0x3F9A54, 0x7CD068, 0.16f);
            shoe.Colour(0xF06A9A).Ball(new(0, 0.3f, 0.2f), 0.07f, 8).Colour(0xF5C93C).Ball(new(0, 0.35f, 0.22f), 0.035f, 6);
        })),
        new("flip_and_flop", 0.5f, figure => Pair(figure, shoe =>
        {
            shoe.Colour(0xF08A3C).Blob(new(0, 0.07f, 0.04f), new(0.19f, 0.055f, 0.4f), 0.8f, 14);
            foreach (var side in Doll.Sides)
                shoe.Colour(0x3F8FD9).Rope(6, (new(side * 0.16f, 0.1f, -0.06f), 0.035f), (new(side * 0.09f, 0.2f, 0.1f), 0.035f), (new(0, 0.1f, 0.28f), 0.03f));
        })),
        new("spring_heels", 0.9f, figure => Pair(figure, shoe =>
        {
            Shoe(shoe.Push(new(0, 0.3f, 0)), 0xE2344A, 0xFF7A6A, 0.2f);
            shoe.Pop().Colour(0xB4BED0)
                .Rope(5, [.. Enumerable.Range(0, 17).Select(i =>
                    (new Vector3(MathF.Cos(i * 0.8f) * 0.13f, 0.02f + i * 0.019f, -0.12f + MathF.Sin(i * 0.8f) * 0.13f), 0.028f))]);
        })),
        new("roller_skate_single", 0.9f, RollerSkate),
        new("slippers_of_stealth", 0.6f, figure => Pair(figure, shoe =>
        {
            Shoe(shoe, 0x5A4A86, 0x8A78C4, 0.14f);
            shoe.Colour(0xF4EBDC).Ring(new(0, 0.27f, -0.1f), 0.14f, 0.05f, 13);
            foreach (var side in Doll.Sides)
                shoe.Colour(0x8A78C4).Blob(new(side * 0.09f, 0.3f, 0.24f), new(0.04f, 0.13f, 0.05f), 1, 7)
                    .Colour(Doll.Ink).Ball(new(side * 0.06f, 0.2f, 0.41f), 0.025f, 5);
        })),
        new("rocket_wellingtons", 1.1f, figure => Pair(figure, shoe =>
        {
            Shoe(shoe.Push(new(0, 0.14f, 0)), 0xE0A81E, 0xFFD84C, 0.6f);
            shoe.Pop().Colour(0xE2483A).Push(new(0, 0.5f, -0.32f)).Lathe(9, (0.06f, -0.2f), (0.09f, -0.14f), (0.09f, 0.14f), (0, 0.32f))
                .Colour(0xFF7A28, 0xFFE04C).Lathe(7, (0, -0.46f), (0.07f, -0.2f)).Pop();
        })),
        new("dancing_shoes", 0.7f, figure => Pair(figure, shoe =>
        {
            Shoe(shoe, 0x3F3A55, 0x7A74A0, 0.18f);
            shoe.Colour(0xFBF6EA).Blob(new(0, 0.17f, 0.24f), new(0.17f, 0.11f, 0.2f), 0.9f, 11)
                .Colour(0xE2344A).Blob(new(0.07f, 0.3f, 0.08f), new(0.07f, 0.05f, 0.04f), 1, 6).Blob(new(-0.07f, 0.3f, 0.08f), new(0.07f, 0.05f, 0.04f), 1, 6);
        })),
        new("boots_of_the_moon", 1.0f, figure => Pair(figure, shoe =>
        {
            Shoe(shoe, 0xC4CCDC, 0xEEF2F8, 0.5f, 1.2f);
            foreach (var y in (float[])[0.34f, 0.5f, 0.66f])
                shoe.Colour(0x8CA4D0).Ring(new(0, y, -0.1f), 0.2f, 0.045f, 14);
            shoe.Colour(0xF5C93C).Slab(new(0, 0.5f, 0.14f), 0.05f, Doll.Star(0.09f));
        })),

        new("bacon_vest", 1.1f, figure =>
        {
            Vest(figure, 0xB83A34, 0xE8706A);
            for (var i = 0; i < 3; i++)
                figure.Colour(0xFFD8B8)
                    .Rope(5, [.. Enumerable.Range(0, 7)
                    .Select(k => (new Vector3(-0.27f + i * 0.27f + MathF.Sin(k * 1.5f) * 0.045f, 0.2f + k * 0.11f, 0.28f - (i == 1 ? 0 : 0.06f)), 0.04f))]);
        }),
        new("hand_knitted_armour", 1.1f, figure =>
        {
            Vest(figure, 0x3F8E9A, 0x7CD0CC);
            for (var i = 0; i < 4; i++)
                figure.Colour(i % 2 == 0 ? 0xF4EBDCu : 0xE2574Cu).Ring(new(0, 0.26f + i * 0.17f, 0), 0.4f - i * 0.01f, 0.035f, 18, 0.045f);
            figure.Colour(0xD8DEEA).Slab(new(0, 0.58f, 0.42f), 0.05f, new(-0.15f, 0.16f), new(0.15f, 0.16f),
                new(0.13f, -0.04f), new(0, -0.18f), new(-0.13f, -0.04f));
        }),
        new("bib_of_bravery", 1.0f, figure =>
        {
            figure.Colour(0xE8E0D0, 0xFBF6EA).Blob(new(0, 0.42f, 0), new(0.42f, 0.42f, 0.09f), 0.8f, 16).Colour(0x58B4E8)
                .Push(new(0, 0.86f, -0.03f), pitch: 90).Ring(default, 0.2f, 0.045f, 16).Pop().Colour(0xE2344A)
                    .Slab(new(0, 0.42f, 0.09f), 0.04f, Doll.Star(0.22f));
        }),
        new("barrel_with_braces", 1.2f, figure =>
        {
            figure.Colour(0x9A6240, 0xC89058).Lathe(16, (0.36f, 0.05f), (0.48f, 0.42f), (0.38f, 0.8f), (0.33f, 0.8f), (0.36f, 0.6f));
            foreach (var y in (float[])[0.16f, 0.68f])
                figure.Colour(0x8C96AC).Ring(new(0, y, 0), 0.41f, 0.03f, 18, 0.045f);
            foreach (var side in Doll.Sides)
                figure.Colour(0xE2574C)
                    .Rope(6, (new(side * 0.2f, 0.7f, 0.38f), 0.045f), (new(side * 0.2f, 1.1f, 0.14f), 0.045f), (new(side * 0.18f, 1.1f, -0.14f), 0.045f),
                    (new(side * 0.2f, 0.7f, -0.36f), 0.045f));
        }),
        new("hawaiian_shield_shirt", 1.1f, figure =>
        {
            Vest(figure, 0xE8583C, 0xFF9A5C, true);
            foreach (var (x, y) in ((float, float)[])[(-0.2f, 0.3f), (0.2f, 0.46f), (-0.18f, 0.66f), (0.16f, 0.2f)])
                for (var i = 0; i < 5; i++)
                    figure.Colour(0xFFF0D8).Push(new(x, y, 0.29f), roll: i * 72).Blob(new(0, 0.06f, 0), new(0.035f, 0.055f, 0.03f), 1, 6).Pop();
        }),
        new("waistcoat_of_wit", 1.1f, figure =>
        {
            Vest(figure, 0x5A3F82, 0x9A74CC);
            foreach (var y in (float[])[0.24f, 0.42f, 0.6f])
                figure.Colour(Doll.Gold).Ball(new(0.05f, y, 0.305f), 0.04f, 7);
            figure.Colour(Doll.Gold).Rope(5, (new(0.06f, 0.42f, 0.31f), 0.02f), (new(0.16f, 0.3f, 0.31f), 0.02f), (new(0.28f, 0.38f, 0.27f), 0.02f));
        }),
        new("tuxedo_of_titans", 1.1f, figure =>
        {
            Vest(figure, 0x34304A, 0x68628C, true);
            figure.Colour(0xFBF6EA).Slab(new(0, 0.6f, 0.27f), 0.06f, new(-0.15f, 0.3f), new(0.15f, 0.3f), new(0, -0.3f)).Colour(0xE2344A);
            foreach (var side in Doll.Sides)
                figure.Push(new(side * 0.09f, 0.86f, 0.3f), roll: side * 16).Blob(default, new(0.1f, 0.065f, 0.04f), 0.8f, 8).Pop();
        }),
        new("bubble_wrap_plate", 1.1f, figure =>
        {
            Vest(figure, 0x9CD0E8, 0xD8F0FA);
            for (var row = 0; row < 5; row++)
                for (var i = -2; i <= 2; i++)
                    figure.Colour(0xF0FAFF).Ball(new(i * 0.14f + row % 2 * 0.07f - 0.035f, 0.18f + row * 0.15f, 0.29f - i * i * 0.022f), 0.065f, 8);
        }),
        new("cape_and_cutlery", 1.2f, Cape),
    ];

    static Sculpt Pants(Sculpt figure, uint low, uint high, float length)
    {
        figure.Colour(low, high).Lathe(16, (0.12f, 0.58f), (0.38f, 0.68f), (0.36f, 0.92f), (0.31f, 0.92f), (0.3f, 0.8f));
        foreach (var side in Doll.Sides)
            figure.Rope(12, (new(side * 0.19f, 0.76f, 0), 0.21f), (new(side * 0.2f, 0.84f - length, 0), 0.17f));
        return figure.Colour(0x3F3550).Lathe(16, (0.33f, 0.87f), (0, 0.85f)).Colour(0x6A4630).Ring(new(0, 0.9f, 0), 0.345f, 0.035f, 18, 0.045f);
    }

    static void Patch(Sculpt figure, Vector3 at, uint colour) => figure.Colour(colour).Push(at, roll: 10).Box(default, new(0.17f, 0.17f, 0.05f), 0.02f).Pop();

    static void Kilt(Sculpt figure)
    {
        for (var i = 0; i < 16; i++)
            figure.Push(default, yaw: i * 22.5f).Colour(i % 2 == 0 ? 0xB8323Cu : 0x2F6A4Cu)
                .Push(new(0, 0.5f, 0.42f), pitch: -14).Box(default, new(0.19f, 0.66f, 0.07f), 0.02f, 0.78f).Pop().Pop();
        figure.Colour(0xF5C93C).Ring(new(0, 0.4f, 0), 0.49f, 0.02f, 20).Colour(0x6A4630).Ring(new(0, 0.84f, 0), 0.36f, 0.05f, 18, 0.07f)
            .Colour(0xF4EBDC).Blob(new(0, 0.58f, 0.5f), new(0.12f, 0.14f, 0.07f), 0.8f, 10);
    }

    static void Pair(Sculpt figure, Action<Sculpt> shoe)
    {
        foreach (var side in Doll.Sides)
        {
            shoe(figure.Push(new(side * 0.25f, 0, side * 0.06f), yaw: 24));
            figure.Pop();
        }
    }

    static void Shoe(Sculpt figure, uint low, uint high, float shaft, float size = 1)
    {
        figure.Colour(low).Blob(new(0, 0.05f, 0.06f), new Vector3(0.19f, 0.055f, 0.37f) * size, 0.75f, 14)
            .Colour(low, high).Blob(new(0, 0.14f, 0.12f), new Vector3(0.165f, 0.13f, 0.28f) * size, 0.9f, 13);
        figure.Rope(12, (new(0, 0.14f, -0.1f), 0.17f * size), (new(0, 0.22f + shaft, -0.1f), 0.16f * size));
        figure.Push(new(0, 0.225f + shaft, -0.1f)).Colour(0x3F3550).Lathe(12, (0.13f * size, 0), (0, 0.005f)).Pop();
    }

    static void Sock(Sculpt figure, float x, uint colour, uint stripe)
    {
        figure.Colour(colour)
            .Rope(12, (new(x, 0.95f, -0.06f), 0.15f), (new(x, 0.4f, -0.06f), 0.14f), (new(x, 0.18f, 0), 0.15f),
                (new(x, 0.13f, 0.24f), 0.13f), (new(x, 0.12f, 0.36f), 0.08f));
        foreach (var y in (float[])[0.5f, 0.66f, 0.82f])
            figure.Colour(stripe).Ring(new(x, y, -0.06f), 0.135f, 0.03f, 14, 0.045f);
    }

    static void RollerSkate(Sculpt figure)
    {
        figure.Push(new(0, 0.26f, 0), yaw: 40);
        Shoe(figure, 0xE86AA8, 0xFFB4D4, 0.34f, 1.25f);
        figure.Colour(0x8C96AC).Box(new(0, -0.02f, 0.06f), new(0.26f, 0.07f, 0.72f), 0.02f);
        foreach (var z in (float[])[-0.2f, 0.32f])
            foreach (var side in Doll.Sides)
                figure.Colour(0xF5C93C).Push(new(side * 0.15f, -0.13f, z), roll: 90).Lathe(13, (0, -0.05f), (0.12f, -0.05f), (0.12f, 0.05f), (0, 0.05f)).Pop();
        figure.Pop();
    }

    static void Vest(Sculpt figure, uint low, uint high, bool sleeves = false)
    {
        figure.Colour(low, high).Blob(new(0, 0.5f, 0), new(0.42f, 0.46f, 0.3f), 0.7f, 18).Colour(0x3F3550).Lathe(14, (0.2f, 0.955f), (0, 0.96f))
            .Colour(high).Ring(new(0, 0.94f, 0), 0.2f, 0.05f, 16);
        foreach (var side in Doll.Sides)
            if (sleeves)
                figure.Colour(low, high).Rope(10, (new(side * 0.3f, 0.78f, 0), 0.15f), (new(side * 0.58f, 0.5f, 0), 0.13f));
            else
                figure.Push(new(side * 0.4f, 0.68f, 0), roll: 90).Ring(default, 0.14f, 0.035f, 14).Pop();
    }

    static void Cape(Sculpt figure)
    {
        figure.Colour(0xA8243C, 0xE84A5C).Surface(16, 5, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(200 + u * 140));
            var wide = 0.24f + (1 - v) * 0.34f + MathF.Sin(u * 30) * 0.04f * (1 - v);
            return (new(cos * wide * 1.3f, 0.06f + v * 0.94f, sin * wide + 0.2f), new(-cos, -0.2f, -sin));
        }).Colour(Doll.Gold).Ring(new(0, 1.0f, 0.1f), 0.25f, 0.05f, 18);
        foreach (var side in Doll.Sides)
            figure.Colour(0xB4BED0, 0xE8EEF6).Push(new(side * 0.13f, 0.5f, 0.16f), roll: side * -24).Limb(new(0, -0.44f, 0), new(0, 0.16f, 0), 0.035f, 0.03f, 7)
                .Blob(new(0, 0.3f, 0), side > 0 ? new(0.1f, 0.17f, 0.035f) : new(0.06f, 0.22f, 0.025f), 0.9f, 10).Pop();
    }

    static Vector2[] Bolt(float size) => Array.ConvertAll<Vector2,
        Vector2>([new(-0.3f, 1), new(0.5f, 1), new(0.16f, 0.16f), new(0.56f, 0.16f), new(-0.3f, -1),
            new(-0.02f, -0.12f), new(-0.5f, -0.12f)], point => point * size * 0.6f);
}
