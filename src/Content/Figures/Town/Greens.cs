using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Trees, bushes and rocks. The large bushes are high enough to hide in.</summary>
static class Greens
{
    const uint Bark = 0x8A5A3C, Deep = 0x2F8A52, Leaf = 0x4FAE54, Bright = 0x8ED45E;

    public static Model[] Models =>
    [
        new("tree1", 5.2f, figure => Round(figure, Deep, Bright)),
        new("tree2", 5.2f, figure => Round(figure, 0xC8662C, 0xF5B04A)),
        new("tree3", 5.2f, figure => Round(figure, 0xD86A94, 0xFFC0D4)),
        new("tree_red", 5.2f, figure => Round(figure, 0xB0403C, 0xF0785C)),
        new("tree_gold", 5.2f, figure => Round(figure, 0xD09A2C, 0xFFE06A)),
        new("tree4", 6.2f, Pine),
        new("tree5", 6.4f, Poplar),
        new("tree_crooked", 4.8f, Crooked),
        new("stump", 0.7f, figure => figure.Colour(Bark).Lathe(10, (0.72f, 0), (0.5f, 0.22f), (0.45f, 0.6f))
            .Colour(0xE0B888).Lathe(10, (0.45f, 0.6f), (0, 0.62f))
            .Colour(Leaf).Ball(new(0.5f, 0.12f, 0.3f), 0.2f, 7)),
        new("bush1", 1.2f, figure => Bush(figure, 0.8f, 3)),
        new("bush2", 1.5f, figure => Bush(figure, 1, 5)),
        new("bush_large", 2.4f, Thicket),
        new("hedge", 1.3f, figure => figure.Colour(Deep, Leaf).Box(new(0, 0.62f, 0), new(4, 1.25f, 0.9f), 0.16f, 0.92f)),
        new("flowers", 0.6f, Flowers),
        new("flowerbed", 0.8f, Flowerbed),
        new("reeds", 1.6f, Reeds),
        new("rock1", 1.2f, figure => Rock(figure, new(1.1f, 0.8f, 0.9f), 1)),
        new("rock2", 2.0f, figure => { Rock(figure, new(1.5f, 1.5f, 1.2f), 2); Rock(figure.Push(new(1.5f, -0.1f, 0.5f)), new(0.8f, 0.7f, 0.7f), 3); figure.Pop(); }),
        new("rock3", 3.4f, figure => { Rock(figure, new(1.9f, 2.7f, 1.7f), 5); Rock(figure.Push(new(-1.7f, -0.1f, 0.7f)), new(1.2f, 1.3f, 1.1f), 7); figure.Pop(); }),
    ];

    static void Round(Sculpt figure, uint low, uint high)
    {
        figure.Colour(0x6E4630, Bark).Lathe(8, (0.5f, 0), (0.28f, 0.4f), (0.22f, 2.2f), (0, 2.4f));
        figure.Colour(low, high).Ball(new(0, 3.7f, 0), 1.5f, 12).Ball(new(1.0f, 2.9f, 0.3f), 0.95f, 10)
            .Ball(new(-0.95f, 3.0f, 0.4f), 0.9f, 10).Ball(new(-0.1f, 2.9f, -0.9f), 0.95f, 10);
    }

    static void Pine(Sculpt figure)
    {
        figure.Colour(0x6E4630, Bark).Lathe(8, (0.5f, 0), (0.26f, 0.4f), (0.22f, 1.4f));
        for (var tier = 0; tier < 3; tier++)
        {
            var size = 1.75f - tier * 0.42f;
            figure.Colour(0x1F7A58, 0x4CB87A).Lathe(11, (size * 0.45f, 1.35f + tier * 1.35f), (size, 1.1f + tier * 1.35f),
                (size * 0.4f, 2.5f + tier * 1.35f), (0, 3.4f + tier * 1.35f));
        }
    }

    static void Poplar(Sculpt figure)
    {
        figure.Colour(0xC8BCA8, 0xE8DECC).Lathe(8, (0.34f, 0), (0.2f, 0.4f), (0.17f, 1.8f));
        figure.Colour(0x5A9A3C, 0xC4DC5C).Blob(new(0, 3.9f, 0), new(0.95f, 2.5f, 0.95f), 0.95f, 12);
    }

    static void Crooked(Sculpt figure)
    {
        figure.Colour(0x5A4A5C, 0x7E6C80)
            .Rope(8, (new(0, 0, 0), 0.5f), (new(0.05f, 0.4f, 0), 0.3f), (new(0.4f, 1.4f, 0.1f), 0.25f),
                (new(0.1f, 2.4f, 0), 0.2f), (new(-0.3f, 3.3f, 0.1f), 0.13f),
            (new(0, 4.2f, 0.2f), 0.05f));
        figure.Rope(6, (new(0.3f, 1.6f, 0.05f), 0.15f), (new(1.1f, 2.3f, 0.3f), 0.11f), (new(1.2f, 3.1f, 0.1f), 0.07f), (new(1.7f, 3.6f, 0.2f), 0.03f));
        figure.Rope(6, (new(0.1f, 2.3f, 0), 0.13f), (new(-0.9f, 2.6f, -0.3f), 0.09f), (new(-1.3f, 3.3f, -0.2f), 0.06f), (new(-1.9f, 3.5f, 0), 0.025f));
        figure.Rope(5, (new(1.12f, 2.4f, 0.28f), 0.07f), (new(1.7f, 2.5f, 0.6f), 0.05f), (new(2.0f, 2.9f, 0.7f), 0.02f));
        figure.Colour(0x3F3550).Blob(new(0.28f, 1.5f, 0.3f), new(0.13f, 0.2f, 0.06f), 1, 7);
        figure.Colour(0xC86A3C).Ball(new(1.2f, 3.1f, 0.1f), 0.2f, 6).Ball(new(-1.3f, 3.32f, -0.2f), 0.22f, 6).Ball(new(0, 4.2f, 0.2f), 0.16f, 6);
    }

    static void Bush(Sculpt figure, float size, int puffs)
    {
        figure.Colour(Deep, Bright).Ball(new(0, 0.55f * size, 0), 0.85f * size, 11);
        for (var i = 1; i < puffs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.3f);
            figure.Ball(new(sin * 0.85f * size, 0.35f * size, cos * 0.7f * size), (0.62f - i * 0.03f) * size, 9);
        }
    }

    static void Thicket(Sculpt figure)
    {
        // An open ring: whoever hides inside still sees out.
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            figure.Colour(0x2A8048, i % 2 == 0 ? 0x6CC454u : 0x9AD85Cu)
                .Blob(new(sin * 1.9f, 0.85f + i % 3 * 0.16f, cos * 1.5f), new(0.86f, 1.15f + i % 2 * 0.2f, 0.78f), 0.95f, 9);
        }
        figure.Blob(new(0, 0.5f, 0), new(1.5f, 0.7f, 1.2f), 1, 9);
        foreach (var (x, y, z) in ((float, float, float)[])[(1.6f, 1.7f, 1.3f), (-1.9f, 1.6f, 0.9f), (0.2f, 1.75f, 1.95f), (2.3f, 1.4f, -0.4f)])
            figure.Colour(0xF2E07A).Ball(new(x, y, z), 0.13f, 6);
    }

    static void Flowers(Sculpt figure)
    {
        uint[] colours = [0xF06A8A, 0xF8D24C, 0xF6F0E4, 0x8A78E0];
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Vector3 at = new(sin * i * 0.15f, 0.34f + i % 3 * 0.07f, cos * i * 0.15f);
            figure.Colour(Leaf).Limb(at with { Y = 0 }, at, 0.03f, 0.025f, 5).Colour(colours[i % 4]).Blob(at, new(0.13f, 0.07f, 0.13f), 1, 6);
        }
    }

    static void Flowerbed(Sculpt figure)
    {
        figure.Colour(0xB8AC98).Lathe(12, (1.5f, 0), (1.5f, 0.3f), (1.3f, 0.34f), (1.25f, 0.25f)).Colour(0x6A4A3A).Lathe(12, (1.3f, 0.24f), (0, 0.32f));
        uint[] colours = [0xF06A8A, 0xF8D24C, 0xF6884C, 0xF6F0E4];
        for (var i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var away = MathF.Sqrt(i / 14f) * 1.15f;
            figure.Colour(Leaf).Ball(new(sin * away, 0.34f, cos * away), 0.17f, 6).Colour(colours[i % 4])
                .Blob(new(sin * away, 0.54f, cos * away), new(0.15f, 0.1f, 0.15f), 1, 6);
        }
    }

    static void Reeds(Sculpt figure)
    {
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Vector3 foot = new(sin * i * 0.09f, 0, cos * i * 0.09f), top = foot * 1.8f + new Vector3(0, 1.1f + i % 3 * 0.2f, 0);
            figure.Colour(Deep, Bright).Limb(foot, top, 0.045f, 0.02f, 5);
            if (i % 2 == 0)
                figure.Colour(0x7A4A30).Limb(top, top + new Vector3(0, 0.26f, 0), 0.065f, 0.06f, 6);
        }
    }

    internal static void Rock(Sculpt figure, Vector3 half, int seed)
    {
        // Each facet keeps its own normal; that is what makes it stone.
        Vector3 Corner(int ring, int i)
        {
            var bump = 0.82f + (seed * 31 + ring * 17 + i % 7 * 7) % 11 * 0.034f;
            var (sin, cos) = MathF.SinCos((i % 7 + ring * 0.5f) * MathF.Tau / 7);
            return ring switch
            {
                0 => new Vector3(sin, -0.1f, cos) * half * bump,
                1 => new Vector3(sin * 0.92f, 0.55f, cos * 0.92f) * half * bump,
                2 => new Vector3(sin * 0.5f, 0.98f, cos * 0.5f) * half * bump,
                _ => new Vector3(0.05f, 1.06f, 0) * half,
            };
        }
        figure.Colour(0x9A948C, 0xCFC8BC);
        for (var ring = 0; ring < 3; ring++)
            for (var i = 0; i < 7; i++)
            {
                Facet(Corner(ring, i), Corner(ring, i + 1), Corner(ring + 1, i));
                if (ring < 2)
                    Facet(Corner(ring, i + 1), Corner(ring + 1, i), Corner(ring + 1, i + 1));
            }

        void Facet(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            if (Vector3.Dot(normal, a + b + c) < 0)
                normal = -normal;
            figure.Surface(1, 1, (u, v) => (v == 0 ? Vector3.Lerp(a, b, u) : c, normal), v => ((v == 0 ? (a.Y + b.Y) / 2 : c.Y) / half.Y));
        }
    }
}
