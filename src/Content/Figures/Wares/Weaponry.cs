using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Gear for the hand. It leans a little, as on a peg.</summary>
static class Weaponry
{
    public static Model[] Models =>
    [
        Ware("salsa_dip_briar_thorn", Salsa), Ware("nurse_bettys_syringe", Syringe), Ware("rubber_mallet", Mallet),
        Ware("frozen_baguette", Baguette), Ware("umbrella_of_justice", Umbrella), Ware("angry_toaster", Toaster),
        Ware("golden_plunger", Plunger), Ware("cactus_on_a_rope", Cactus), Ware("the_last_ladle", Ladle),
    ];

    static Model Ware(string name, Action<Sculpt> recipe) => new(name, 1.3f, figure => { recipe(figure.Push(new(0, 0.65f, 0), roll: -28)); figure.Pop(); });

    static void Salsa(Sculpt figure)
    {
        figure.Colour(0x5A8A3C, 0x8CC050).Rope(7, (new(0, -0.6f, 0), 0.06f), (new(0.04f, -0.2f, 0), 0.055f),
            (new(-0.03f, 0.2f, 0), 0.05f), (new(0, 0.62f, 0), 0.012f));
        for (var i = 0; i < 6; i++)
            figure.Push(new(0, -0.36f + i * 0.15f, 0), yaw: i * 120).Limb(default, new(0, 0.08f, 0.17f), 0.04f, 0.01f, 5).Pop();
        figure.Colour(0xD83A2C, 0xFF7A4C).Blob(new(0, 0.46f, 0), new(0.11f, 0.16f, 0.11f), 1, 9).Ball(new(0.07f, 0.26f, 0.05f), 0.06f, 7)
            .Colour(0xD8A050).Lathe(14, (0.1f, -0.62f), (0.25f, -0.5f), (0.22f, -0.5f), (0, -0.53f));
    }

    static void Syringe(Sculpt figure)
    {
        figure.Colour(0x9ADCEC, 0xD8F4FA).Lathe(14, (0, -0.3f), (0.15f, -0.3f), (0.15f, 0.3f), (0.05f, 0.38f), (0, 0.38f))
            .Colour(0xF06A9A).Lathe(14, (0.155f, -0.05f), (0.158f, -0.04f), (0.158f, 0.28f), (0.155f, 0.29f));
        figure.Colour(0xD0D6E2).Limb(new(0, 0.36f, 0), new(0, 0.74f, 0), 0.02f, 0.006f, 6).Limb(new(0, -0.3f, 0), new(0, -0.58f, 0), 0.04f, 0.04f, 6)
            .Colour(0xF4EBDC).Box(new(0, -0.3f, 0), new(0.46f, 0.06f, 0.16f), 0.02f).Lathe(12, (0, -0.64f), (0.14f, -0.64f), (0.14f, -0.58f), (0, -0.58f));
        figure.Colour(0xE2344A).Box(new(0, 0.06f, 0.16f), new(0.05f, 0.16f, 0.03f), 0).Box(new(0, 0.06f, 0.16f), new(0.16f, 0.05f, 0.03f), 0);
    }

    static void Mallet(Sculpt figure) => figure.Colour(Doll.Wood, 0xD09A68).Limb(new(0, -0.62f, 0), new(0, 0.32f, 0), 0.05f, 0.045f, 8)
        .Push(new(0, 0.42f, 0), roll: 90).Colour(0x4A4E64, 0x70789A)
            .Lathe(16, (0, -0.34f), (0.2f, -0.34f), (0.23f, -0.26f), (0.2f, 0), (0.23f, 0.26f), (0.2f, 0.34f), (0, 0.34f)).Pop();

    static void Baguette(Sculpt figure)
    {
        figure.Colour(0x9CC8E4, 0xE0F2FA).Rope(11, (new(0, -0.7f, 0), 0.06f), (new(0, -0.6f, 0), 0.13f),
            (new(0, 0, 0), 0.16f), (new(0, 0.6f, 0), 0.13f), (new(0, 0.7f, 0), 0.06f));
        for (var i = 0; i < 5; i++)
            figure.Colour(0xE0A860).Push(new(0, -0.44f + i * 0.22f, 0.13f), roll: 34).Blob(default, new(0.15f, 0.045f, 0.05f), 1, 8).Pop();
        figure.Colour(0xF4FCFF);
        foreach (var (x, y) in ((float, float)[])[(0.13f, -0.3f), (-0.13f, 0.1f), (0.13f, 0.34f)])
            figure.Push(new(x, y, 0), roll: 180).Lathe(6, (0.045f, 0), (0, 0.2f)).Pop();
    }

    static void Umbrella(Sculpt figure) => figure.Colour(Doll.Wood)
        .Rope(7, (new(0, 0.1f, 0), 0.035f), (new(0, -0.5f, 0), 0.035f), (new(0.05f, -0.66f, 0), 0.035f),
            (new(0.17f, -0.68f, 0), 0.035f), (new(0.22f, -0.56f, 0), 0.035f))
        .Colour(0x2F4C94, 0x5C86DC).Lathe(10, (0.05f, -0.26f), (0.18f, -0.16f), (0.14f, 0.2f), (0.05f, 0.6f), (0, 0.66f))
        .Colour(Doll.Gold).Slab(new(0, -0.02f, 0.17f), 0.05f, Doll.Star(0.13f)).Limb(new(0, 0.6f, 0), new(0, 0.78f, 0), 0.02f, 0.012f, 5);

    static void Toaster(Sculpt figure)
    {
        figure.Colour(0xB8323C, 0xF0685C).Box(new(0, -0.1f, 0), new(0.92f, 0.68f, 0.56f), 0.12f).Colour(0x3F3A4C)
            .Box(new(0, 0.24f, 0), new(0.66f, 0.04f, 0.2f), 0);
        figure.Colour(0xC88A48, 0xF0C080).Push(new(0, 0.4f, 0), roll: 6).Box(default, new(0.56f, 0.44f, 0.12f), 0.06f).Pop()
            .Face(new(0, -0.06f, 0), 0x3F2430, 26, 0.19f, 0.28f, 1.0f, 0).Colour(0xFFF6EA).Box(new(0, -0.28f, 0.29f), new(0.36f, 0.09f, 0.04f), 0.02f);
    }

    static void Plunger(Sculpt figure) =>
        figure.Colour(0xC88A28, 0xFFE07A).Limb(new(0, -0.24f, 0), new(0, 0.7f, 0), 0.05f, 0.05f, 8).Ball(new(0, 0.72f, 0), 0.08f, 9)
        .Lathe(16, (0.26f, -0.62f), (0.36f, -0.6f), (0.33f, -0.4f), (0.14f, -0.26f), (0, -0.2f));

    static void Cactus(Sculpt figure)
    {
        figure.Colour(0xC8A878).Rope(6, (new(-0.1f, 0.72f, 0), 0.035f), (new(0.12f, 0.6f, 0), 0.035f),
            (new(-0.06f, 0.42f, 0), 0.035f), (new(0, 0.26f, 0), 0.035f));
        figure.Colour(0x3E9A54, 0x7CD068).Blob(new(0, -0.18f, 0), new(0.24f, 0.46f, 0.24f), 0.95f, 13)
            .Rope(8, (new(0.18f, -0.2f, 0), 0.09f), (new(0.4f, -0.16f, 0), 0.1f), (new(0.42f, 0.1f, 0), 0.08f))
            .Rope(8, (new(-0.18f, -0.3f, 0), 0.08f), (new(-0.36f, -0.28f, 0), 0.09f), (new(-0.38f, -0.06f, 0), 0.07f));
        for (var i = 0; i < 12; i++)
            figure.Colour(0xF8F4DC).Push(new(0, -0.44f + i % 4 * 0.18f, 0), yaw: i * 52).Limb(new(0, 0, 0.2f), new(0, 0, 0.32f), 0.015f, 0.005f, 4).Pop();
        figure.Colour(0xF06A9A).Ball(new(0.06f, 0.28f, 0.08f), 0.08f, 8).Face(new(0, -0.1f, 0), 0x2F5F3A, 18, 0.09f, 0.215f, 0.55f, 0);
    }

    static void Ladle(Sculpt figure) =>
        figure.Colour(0x8A4CB4, 0xD8A0F0).Rope(7, (new(-0.06f, 0.74f, 0), 0.045f), (new(0, 0.6f, 0), 0.045f), (new(0, -0.3f, 0), 0.04f))
        .Colour(0xA8B2C6, 0xE4EAF4).Push(new(0, -0.46f, 0.1f), pitch: 30)
            .Lathe(16, (0, -0.2f), (0.2f, -0.15f), (0.29f, 0.02f), (0.25f, 0.04f), (0.17f, -0.09f), (0, -0.12f))
        .Colour(0xE8602C).Lathe(14, (0.22f, -0.02f), (0, 0)).Pop();
}
