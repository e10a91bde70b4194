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
        new("plinth", 1.5f, figure => figure.Colour(Stone, Light).Box(new(0, 0.2f, 0), new(2.2f, 0.4f, 2.2f), 0.05f)
            .Box(new(0, 0.85f, 0), new(1.6f, 1.0f, 1.6f), 0.05f, 0.92f)
            .Box(new(0, 1.4f, 0), new(1.8f, 0.2f, 1.8f), 0.04f).Colour(Doll.Gold).Box(new(0, 0.85f, 0.77f), new(0.9f, 0.4f, 0.06f), 0.02f)),
        new("planter", 0.9f, Planter),
        new("graveyard", 1.7f, Graveyard), new("old_wall", 1.5f, OldWall),
        new("lava_field", 0.1f, Lava), new("lava_crust", 0.6f, Crust),
        new("pond", 0.1f, Pond), new("pond_shore", 1.6f, Shore),
    ];

    /// <summary>Gliders start from its board, which points along +Z.</summary>
    static void Ramp(Sculpt figure)
    {
        figure.Colour(0x8A5A3C, 0xB88458);
        foreach (var x in Doll.Sides)
        {
            foreach (var z in (float[])[-2.4f, 1.6f])
                figure.Limb(new(x * 2.4f, 0, z + x * 0.2f), new(x * 2.1f, 6.2f, z), 0.22f, 0.2f, 7);
            figure.Limb(new(x * 2.3f, 1.0f, -2.4f), new(x * 2.2f, 5.4f, 1.6f), 0.12f, 0.12f, 5)
                .Limb(new(x * 2.3f, 1.0f, 1.6f), new(x * 2.2f, 5.4f, -2.4f), 0.12f, 0.12f, 5);
        }
        figure.Colour(0xC08A58).Box(new(0, 6.3f, -0.6f), new(5.4f, 0.3f, 5.4f), 0.04f);

        // The board dips toward the arena, striped so that it is seen from afar.
        for (var i = 0; i < 7; i++)
            figure.Colour(i % 2 == 0 ? 0xE8584Au : 0xF6EEDFu).Push(new(0, 6.4f - i * 0.14f, 2.4f + i * 0.94f), pitch: 8.5f)
                .Box(default, new(3.4f, 0.2f, 0.95f), 0.02f).Pop();
        figure.Colour(0xF5C93C);
        foreach (var x in Doll.Sides)
            figure.Limb(new(x * 1.7f, 6.55f, 2.2f), new(x * 1.7f, 5.75f, 8.5f), 0.12f, 0.1f, 6)
                .Colour(0xF6EEDF).Limb(new(x * 2.5f, 6.4f, -3.0f), new(x * 2.5f, 8.9f, -3.0f), 0.08f, 0.06f, 6).Colour(x > 0 ? 0xE8584Au : 0x58B4E8u)
                .Slab(new(x * 2.5f, 8.3f, -3.0f), 0.06f, new(0, 0.5f), new(x * 1.3f, 0.15f), new(0, -0.3f)).Colour(0xF5C93C);
    }

    static void Hill(Sculpt figure)
    {
        figure.Colour(0x4E9A48, 0x8CCB5C).Blob(new(0, -1.5f, 0), new(15, 7.5f, 13), 1, 16);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(2, 5.4f, 2, 1), (-4, 4.9f, 1, 0.8f),
            (6.5f, 4.2f, -1, 0.9f), (-1, 5.6f, -4, 1.1f), (-8, 3.2f, 3, 1)])
            figure.Colour(0x1F7A58, 0x4CB87A).Push(new(x, y, z), scale: size).Lathe(7, (1.6f, 0), (0, 4.4f)).Pop();
    }

    static void Planter(Sculpt figure)
    {
        figure.Colour(Stone, Light).Box(new(0, 0.3f, 0), new(3.0f, 0.6f, 1.0f), 0.05f).Colour(0x3E8E4A, 0x78C058)
            .Blob(new(0, 0.6f, 0), new(1.35f, 0.28f, 0.4f), 0.7f, 10);
        uint[] colours = [0xF06A8A, 0xF8D24C, 0xF6F0E4];
        for (var i = 0; i < 9; i++)
            figure.Colour(colours[i % 3]).Ball(new(-1.2f + i * 0.3f, 0.84f + i % 2 * 0.06f, i % 3 * 0.18f - 0.18f), 0.13f, 6);
    }

    /// <summary>Two rows of three, well kept, behind a little iron fence.</summary>
    static void Graveyard(Sculpt figure)
    {
        for (var i = 0; i < 6; i++)
        {
            figure.Push(new(-1.9f + i % 3 * 1.9f, 0, i / 3 * 2.4f - 1.5f), yaw: i * 37 % 9 - 4, scale: 0.95f);
            Street.Grave(figure, i * 5 % 3);
            figure.Pop();
        }
        figure.Colour(0x4E546C).Box(new(0, 0.42f, -2.1f), new(6, 0.07f, 0.07f), 0).Box(new(0, 0.42f, 2.3f), new(6, 0.07f, 0.07f), 0);
        foreach (var side in Doll.Sides)
            figure.Box(new(side * 3, 0.42f, 0.1f), new(0.07f, 0.07f, 4.4f), 0);
        for (var i = 0; i < 7; i++)
            foreach (var z in (float[])[-2.1f, 2.3f])
                figure.Box(new(-3 + i, 0.3f, z), new(0.09f, 0.6f, 0.09f), 0);
    }

    /// <summary>Has seen better days, and grows moss.</summary>
    static void OldWall(Sculpt figure)
    {
        float[] tops = [1.02f, 1.1f, 0.94f, 0.62f, 0.98f, 1.06f];
        for (var i = 0; i < tops.Length; i++)
        {
            var x = -1.68f + i * 0.67f;
            figure.Colour(0x767486, 0x9E9CAC).Box(new(x, tops[i] / 2, i % 2 * 0.04f), new(0.7f, tops[i], 0.56f), 0.04f);
            if (i != 3)
                figure.Colour(0xB8B6C2).Box(new(x, tops[i] + 0.06f, i % 2 * 0.04f), new(0.74f, 0.14f, 0.72f), 0.03f);
        }
        figure.Colour(0x4E8A50, 0x78A860).Blob(new(-1.1f, 0.08f, 0.3f), new(0.5f, 0.22f, 0.16f), 1, 7).Blob(new(1.3f, 1.1f, 0.1f), new(0.4f, 0.1f, 0.3f), 1, 7)
            .Colour(0x8A8898).Box(new(0.5f, 0.14f, 0.55f), new(0.5f, 0.28f, 0.36f), 0.05f);
    }

    /// <summary>A flat round pool with an uneven edge, lit from within.</summary>
    static void Pool(Sculpt figure, float reach, float height, params uint[] rings)
    {
        for (var ring = 0; ring < rings.Length - 1; ring++)
        {
            var (outer, inner) = (reach * (1 - ring / (rings.Length - 1f)), reach * (1 - (ring + 1) / (rings.Length - 1f)));
            figure.Colour(rings[ring], rings[ring + 1]).Surface(26, 1, (u, v) => (Edge(u, float.Lerp(outer, inner, v), height), Vector3.UnitY));
        }
    }

    static Vector3 Edge(float around, float reach, float height)
    {
        var (sin, cos) = MathF.SinCos(-around * MathF.Tau);
        var wide = reach * (1 + 0.06f * MathF.Sin(around * MathF.Tau * 5) + 0.05f * MathF.Cos(around * MathF.Tau * 3));
        return new(cos * wide, height, sin * wide);
    }

    static void Lava(Sculpt figure) => Pool(figure, 3.5f, 0.04f, 0xC8301A, 0xF0602A, 0xFF9A30, 0xFFD860);

    /// <summary>Cold rock around it and swimming on it: nobody should think that this is a path.</summary>
    static void Crust(Sculpt figure)
    {
        for (var i = 0; i < 17; i++)
            figure.Colour(0x4A3C48, 0x7A6470).Push(Edge(i / 17f, 3.45f, 0), yaw: i * 47).Blob(default, new(0.62f, 0.24f + i % 3 * 0.09f, 0.4f), 0.7f, 6).Pop();
        foreach (var (x, z, size) in ((float, float, float)[])[(1.3f, 0.8f, 0.62f), (-1.2f, 1.4f, 0.5f),
            (-0.9f, -1.2f, 0.7f), (1.6f, -1.3f, 0.42f), (0.1f, 0.2f, 0.34f)])
            figure.Colour(0x5A3438, 0x8A4A40).Push(new(x, 0.05f, z), yaw: x * 90).Blob(default, new(size, 0.07f, size * 0.72f), 0.7f, 7).Pop();
    }

    static void Pond(Sculpt figure) => Pool(figure, 3.4f, 0.03f, 0xC8F0F4, 0x86D8EC, 0x58BCE0, 0x48A8D4);

    static void Shore(Sculpt figure)
    {
        for (var i = 0; i < 13; i++)
            if (i % 5 != 2)
                figure.Colour(0xA8A094, 0xD4CCBE).Push(Edge(i / 13f, 3.5f, 0), yaw: i * 61).Blob(default, new(0.34f, 0.17f, 0.26f), 0.8f, 6).Pop();
        foreach (var (x, z, size) in ((float, float, float)[])[(1.7f, 1.5f, 0.44f), (2.2f, 0.7f, 0.32f), (-1.6f, -1.9f, 0.4f)])
            figure.Colour(0x3E9A54, 0x6CC05A).Push(new(x, 0.05f, z)).Lathe(9, (size, 0), (0, 0.03f)).Pop().Colour(0xF48FB8).Ball(new(x, 0.12f, z), 0.11f, 6);
        foreach (var (x, z) in ((float, float)[])[(-2.7f, 1.3f), (-2.3f, 1.9f), (2.6f, -1.7f)])
            for (var i = 0; i < 4; i++)
            {
                Vector3 foot = new(x + i % 2 * 0.24f, 0, z + i / 2 * 0.24f), top = foot + new Vector3(i % 2 * 0.12f - 0.06f, 1.1f + i % 3 * 0.2f, 0);
                figure.Colour(0x2F8A52, 0x8ED45E).Limb(foot, top, 0.05f, 0.02f, 4).Colour(0x7A4A30).Limb(top, top + new Vector3(0, 0.24f, 0), 0.07f, 0.06f, 5);
            }
    }
}
