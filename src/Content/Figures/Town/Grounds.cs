using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Large things around the arena and on its squares.</summary>
static class Grounds
{
    const uint Stone = 0xC9BCA4, Light = 0xE8DCC6;

    public static Model[] Models =>
    [
        new("start_ramp", 9.4f, Ramp),
        new("hill", 8, Hill),
        new("plinth", 1.5f, figure => figure.Colour(Stone, Light).Box(new(0, 0.2f, 0), new(2.2f, 0.4f, 2.2f), 0.05f).Box(new(0, 0.85f, 0), new(1.6f, 1.0f, 1.6f), 0.05f, 0.92f)
            .Box(new(0, 1.4f, 0), new(1.8f, 0.2f, 1.8f), 0.04f).Colour(Doll.Gold).Box(new(0, 0.85f, 0.77f), new(0.9f, 0.4f, 0.06f), 0.02f)),
        new("planter", 0.9f, Planter),
        new("bunting", 4.6f, Bunting),
    ];

    /// <summary>Gliders start from its board, which points along +Z.</summary>
    static void Ramp(Sculpt figure)
    {
        figure.Colour(0x8A5A3C, 0xB88458);
        foreach (var x in Doll.Sides)
        {
            foreach (var z in (float[])[-2.4f, 1.6f])
                figure.Limb(new(x * 2.4f, 0, z + x * 0.2f), new(x * 2.1f, 6.2f, z), 0.22f, 0.2f, 7);
            figure.Limb(new(x * 2.3f, 1.0f, -2.4f), new(x * 2.2f, 5.4f, 1.6f), 0.12f, 0.12f, 5).Limb(new(x * 2.3f, 1.0f, 1.6f), new(x * 2.2f, 5.4f, -2.4f), 0.12f, 0.12f, 5);
        }
        figure.Colour(0xC08A58).Box(new(0, 6.3f, -0.6f), new(5.4f, 0.3f, 5.4f), 0.04f);

        // The board dips toward the arena, striped so that it is seen from afar.
        for (var i = 0; i < 7; i++)
            figure.Colour(i % 2 == 0 ? 0xE8584Au : 0xF6EEDFu).Push(new(0, 6.4f - i * 0.14f, 2.4f + i * 0.94f), pitch: 8.5f).Box(default, new(3.4f, 0.2f, 0.95f), 0.02f).Pop();
        figure.Colour(0xF5C93C);
        foreach (var x in Doll.Sides)
            figure.Limb(new(x * 1.7f, 6.55f, 2.2f), new(x * 1.7f, 5.75f, 8.5f), 0.12f, 0.1f, 6)
                .Colour(0xF6EEDF).Limb(new(x * 2.5f, 6.4f, -3.0f), new(x * 2.5f, 8.9f, -3.0f), 0.08f, 0.06f, 6).Colour(x > 0 ? 0xE8584Au : 0x58B4E8u)
                .Slab(new(x * 2.5f, 8.3f, -3.0f), 0.06f, new(0, 0.5f), new(x * 1.3f, 0.15f), new(0, -0.3f)).Colour(0xF5C93C);
    }

    static void Hill(Sculpt figure)
    {
        figure.Colour(0x4E9A48, 0x8CCB5C).Blob(new(0, -1.5f, 0), new(15, 7.5f, 13), 1, 16);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(2, 5.4f, 2, 1), (-4, 4.9f, 1, 0.8f), (6.5f, 4.2f, -1, 0.9f), (-1, 5.6f, -4, 1.1f), (-8, 3.2f, 3, 1)])
            figure.Colour(0x1F7A58, 0x4CB87A).Push(new(x, y, z), scale: size).Lathe(7, (1.6f, 0), (0, 4.4f)).Pop();
    }

    static void Planter(Sculpt figure)
    {
        figure.Colour(Stone, Light).Box(new(0, 0.3f, 0), new(3.0f, 0.6f, 1.0f), 0.05f).Colour(0x3E8E4A, 0x78C058).Blob(new(0, 0.6f, 0), new(1.35f, 0.28f, 0.4f), 0.7f, 10);
        uint[] colours = [0xF06A8A, 0xF8D24C, 0xF6F0E4];
        for (var i = 0; i < 9; i++)
            figure.Colour(colours[i % 3]).Ball(new(-1.2f + i * 0.3f, 0.84f + i % 2 * 0.06f, i % 3 * 0.18f - 0.18f), 0.13f, 6);
    }

    /// <summary>Little flags on a line between two poles.</summary>
    static void Bunting(Sculpt figure)
    {
        uint[] colours = [0xE8584A, 0xF5C93C, 0x58B4E8, 0x6CBF5A];
        foreach (var x in Doll.Sides)
            figure.Colour(0xF6EEDF).Limb(new(x * 4, 0, 0), new(x * 4, 4.4f, 0), 0.09f, 0.07f, 6).Colour(Doll.Gold).Ball(new(x * 4, 4.5f, 0), 0.14f, 6);
        for (var i = 0; i < 12; i++)
        {
            var x = -3.6f + i * 0.655f;
            figure.Colour(colours[i % 4]).Slab(new(x, 3.5f + x * x * 0.05f, 0), 0.04f, new(-0.26f, 0), new(0.26f, 0), new(0, -0.6f));
        }
    }
}
