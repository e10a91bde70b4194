using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Where the people of the town keep their gold and gems until they sell them.</summary>
static class Savings
{
    public static Model[] Models =>
    [
        new("ware_goldBundle1", 1.6f, PiggyBank), new("ware_goldBundle2", 2.2f, MilkCan), new("ware_goldBundle3", 1.8f, Bathtub),
        new("ware_hardBundle1", 0.8f, Plate), new("ware_hardBundle2", 1.6f, Sock), new("ware_hardBundle3", 1.8f, Boot), new("ware_hardBundle4", 1.6f, Hat),
        new("ware_hardBundle5", 1.8f, figure => Packs.Suitcase(figure).Gems(new(0, 0.64f, 0.04f), new(0.75f, 0.34f, 0.24f), 12, 0.21f)),
        new("ware_hardBundle6", 2.8f, figure => Packs.Wardrobe(figure).Gems(new(0, 0.54f, 0.06f), new(0.6f, 0.34f, 0.24f), 12, 0.21f)
            .Gems(new(0, 1.62f, 0.02f), new(0.6f, 0.34f, 0.24f), 12, 0.21f)),
    ];

    // ---- gold

    static void PiggyBank(Sculpt figure)
    {
        figure.Colour(0xE87A9C, 0xFFB4C8).Blob(new(0, 0.78f, -0.05f), new(0.78f, 0.64f, 0.9f), 0.95f, 22)
            .Colour(0xF090AC, 0xFFC4D4).Ball(new(0, 0.9f, 0.62f), 0.46f, 18).Colour(0xE8688C).Blob(new(0, 0.82f, 1.06f), new(0.22f, 0.16f, 0.1f), 0.85f, 12);
        foreach (var side in Doll.Sides)
        {
            figure.Colour(0x8A3050).Ball(new(side * 0.08f, 0.82f, 1.16f), 0.04f, 6)
                .Colour(0xE8688C).Push(new(side * 0.3f, 1.28f, 0.56f), roll: side * -24).Lathe(9, (0.17f, -0.1f), (0, 0.28f)).Pop();
            foreach (var end in Doll.Sides)
                figure.Colour(0xD8648A).Limb(new(side * 0.4f, 0.4f, end * 0.46f), new(side * 0.42f, 0.14f, end * 0.48f), 0.18f, 0.16f, 10);
        }
        figure.Face(new(0, 1, 0.62f), 0x9A3A58, -16, 0.18f, 0.4f, 0.8f)
            .Colour(0x8A3050).Box(new(0, 1.41f, -0.16f), new(0.52f, 0.06f, 0.12f), 0.01f).Coin(new(0, 1.62f, -0.16f), 0.38f, 0, 90)
            .Coins(new(1.05f, 0.08f, 0.5f), new(0.26f, 0.16f, 0.26f), 0.32f);
    }

    static void MilkCan(Sculpt figure)
    {
        figure.Colour(0x8A9AB8, 0xE0EAFA).Lathe(24, (0, 0), (0.74f, 0), (0.8f, 0.08f), (0.8f, 1.1f), (0.74f, 1.26f), (0.5f, 1.5f), (0.48f, 1.66f),
                (0.6f, 1.8f), (0.5f, 1.8f), (0.42f, 1.7f), (0, 1.66f))
            .Colour(0x5A6A8C).Ring(new(0, 0.14f, 0), 0.8f, 0.05f, 24).Ring(new(0, 1.1f, 0), 0.8f, 0.05f, 24);
        foreach (var side in Doll.Sides)
            figure.Rope(8, (new(side * 0.56f, 1.44f, 0), 0.06f), (new(side * 0.92f, 1.5f, 0), 0.06f), (new(side * 0.98f, 1.2f, 0), 0.06f),
                (new(side * 0.78f, 1.0f, 0), 0.06f));
        figure.Colour(0x3E8ED0).Slab(new(0, 0.62f, 0.79f), 0.1f, Treasure.Disc(0.34f)).Colour(0xFFE07A).Slab(new(0, 0.62f, 0.86f), 0.06f, Doll.Star(0.22f))
            .Coins(new(0, 1.74f, 0), new(0.36f, 0.36f, 0.36f), 0.32f).Coins(new(0.95f, 0.08f, 0.6f), new(0.4f, 0.2f, 0.34f), 0.3f)
            .Coin(new(-0.84f, 0.32f, 0.62f), 0.33f, -24, 74);
    }

    static void Bathtub(Sculpt figure)
    {
        figure.Push(new(0, 0.24f, 0)).Colour(0xD8E4F2, 0xFFFFFF).Surface(34, 6, (u, v) => Hull(u, v, 1))
            .Colour(0xB8C8DC).Surface(34, 6, (u, v) =>
            {
                var (point, normal) = Hull(1 - u, v, 0.92f);
                return (point, -normal);
            })
            .Colour(0xFFFFFF).Rope(10, [.. Enumerable.Range(0, 35).Select(i => (Hull(i / 34f, 1, 0.97f).Point, 0.085f))]).Pop()
            .Colour(Treasure.Gold, Treasure.GoldLight);
        foreach (var side in Doll.Sides)
            foreach (var end in Doll.Sides)
                figure.Ball(new(side * 0.86f, 0.16f, end * 0.36f), 0.17f, 10);
        // The tap.
        figure.Rope(10, (new(-1.5f, 1.0f, 0), 0.09f), (new(-1.5f, 1.6f, 0), 0.09f), (new(-1.34f, 1.76f, 0), 0.09f), (new(-1.12f, 1.74f, 0), 0.09f),
                (new(-1.04f, 1.58f, 0), 0.1f)).Ball(new(-1.5f, 1.34f, 0.16f), 0.12f, 9)
            .Coins(new(0.06f, 1.08f, 0), new(1.16f, 0.46f, 0.5f), 0.34f).Coins(new(0.9f, 0.08f, 1.05f), new(0.44f, 0.18f, 0.26f), 0.3f);

        static (Vector3 Point, Vector3 Normal) Hull(float u, float v, float share)
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            var wide = (0.72f + 0.28f * MathF.Sqrt(v)) * share;
            return (new(cos * 1.5f * wide, v * 0.86f, sin * 0.82f * wide), Vector3.Normalize(new(cos / 1.5f, -0.14f, sin / 0.82f)));
        }
    }

    // ---- gems

    static void Plate(Sculpt figure) => figure.Colour(0xF4EBDC, 0xFFFFFF)
        .Lathe(26, (0, 0), (0.5f, 0), (0.54f, 0.06f), (1.1f, 0.26f), (1.14f, 0.32f), (1.06f, 0.32f), (0.5f, 0.13f), (0, 0.12f))
        .Colour(0x4A9BE8).Ring(new(0, 0.3f, 0), 1.1f, 0.045f, 26).Gems(new(0, 0.42f, 0), new(0.74f, 0.34f, 0.66f), 5, 0.33f);

    static void Sock(Sculpt figure) => figure.Colour(0xE8584A).Rope(16, (new(0.1f, 1.2f, 0), 0.34f), (new(0.06f, 0.8f, 0), 0.35f), (new(0, 0.44f, 0), 0.37f),
            (new(-0.3f, 0.3f, 0), 0.33f), (new(-0.62f, 0.28f, 0), 0.31f), (new(-0.82f, 0.28f, 0), 0.22f))
        .Colour(0xFFF6E8).Ring(new(0.1f, 1.22f, 0), 0.32f, 0.09f, 18, 0.12f).Ring(new(0.07f, 0.92f, 0), 0.34f, 0.03f, 18, 0.06f)
        .Ring(new(0.05f, 0.72f, 0), 0.345f, 0.03f, 18, 0.06f).Ball(new(-0.8f, 0.28f, 0), 0.26f, 12).Ball(new(0.18f, 0.3f, 0), 0.29f, 12)
        .Gems(new(0.1f, 1.32f, 0), new(0.34f, 0.4f, 0.3f), 5, 0.23f).Gem(new(0.64f, 0.22f, 0.4f), 0.28f, 20, 34);

    static void Boot(Sculpt figure) => figure
        .Colour(0xE0A028, 0xF8C84A).Lathe(20, (0, 0.1f), (0.42f, 0.1f), (0.44f, 0.5f), (0.4f, 0.9f), (0.46f, 1.4f), (0.38f, 1.4f), (0, 1.34f))
        .Blob(new(-0.44f, 0.36f, 0), new(0.62f, 0.3f, 0.4f), 0.9f, 18).Colour(0x7A4A30).Blob(new(-0.3f, 0.09f, 0), new(0.8f, 0.1f, 0.44f), 0.6f, 18)
        .Colour(0xE8584A).Ring(new(0, 1.38f, 0), 0.43f, 0.08f, 20)
        .Gems(new(0, 1.42f, 0), new(0.42f, 0.48f, 0.36f), 7, 0.25f).Gem(new(0.66f, 0.24f, 0.46f), 0.3f, 20, 34).Gem(new(0.24f, 0.2f, 0.74f), 0.25f, 90, -24);

    static void Hat(Sculpt figure) => figure
        .Colour(0x3A3560, 0x5A5290).Lathe(26, (0, 0), (0.62f, 0), (0.66f, 0.06f), (0.78f, 1.02f), (0.7f, 1.02f), (0.66f, 0.9f), (0, 0.88f))
        .Ring(new(0, 1.0f, 0), 0.96f, 0.2f, 28, 0.05f).Colour(0xE8584A).Lathe(26, (0.74f, 0.68f), (0.77f, 0.88f))
        .Gems(new(0, 0.98f, 0), new(0.66f, 0.62f, 0.6f), 13, 0.28f).Gem(new(0.98f, 0.24f, 0.5f), 0.32f, 20, 34).Gem(new(-0.94f, 0.22f, 0.56f), 0.28f, 90, -24);
}
