using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Coins, gems, dust and cards, one by one and in heaps: what is won, sold and saved.</summary>
static class Treasure
{
    public const uint Gold = 0xCC7414, GoldLight = 0xFFB030;

    /// <summary>The colours of a cut stone: its lower side, its flanks, those in the shade, and its flat top.</summary>
    public static readonly uint[]
        Emerald = [0x0E6A5C, 0x3FCFAA, 0x1C9478, 0x84F2D4],
        Common = [0x7C8AA8, 0xC4D0E8, 0x96A4C2, 0xE6EEFA], Rare = [0xC8802A, 0xFFD36A, 0xE8A83C, 0xFFEBAA], Epic = [0xC03A98, 0xFF8AD8, 0xE058B8, 0xFFC0EC];

    static readonly uint[] cards = [0x7A7A7A, 0xDAA54E, 0xF94BBE, 0x7A7A7A, 0xDAA54E];

    /// <summary>What is seen where money or dust is a prize, small enough for a step.</summary>
    public static Model[] Models =>
    [
        new("prize_soft", 0.8f, figure => figure.Coins(new(0, 0.08f, 0), new(0.56f, 0.24f, 0.44f), 0.38f).Coin(new(0.02f, 0.72f, 0), 0.48f, 12, 76)),
        new("prize_hard", 0.9f, figure => figure.Gem(new(0, 0.62f, -0.2f), 0.64f, 11, 26).Gem(new(-0.44f, 0.24f, 0.42f), 0.38f, 40, 40)
            .Gem(new(0.46f, 0.22f, 0.4f), 0.34f, 10, 44)),
        new("prize_commonDust", 1.2f, figure => figure.Cluster(Common)), new("prize_rareDust", 1.2f, figure => figure.Cluster(Rare)),
        new("prize_epicDust", 1.2f, figure => figure.Cluster(Epic)),
        new("prize_xp", 1.2f, figure => figure.Colour(0x1E5AA8, 0x3E8EE0).Slab(new(0, 0.66f, 0), 0.34f, Doll.Star(0.76f))
            .Colour(0x8CD0FF).Slab(new(0, 0.66f, 0.05f), 0.34f, Doll.Star(0.5f))),
    ];

    /// <summary>The outline of a disc, for a slab.</summary>
    public static Vector2[] Disc(float radius) =>
        [.. Enumerable.Range(0, 28).Select(i => new Vector2(MathF.Cos(i * MathF.Tau / 28), MathF.Sin(i * MathF.Tau / 28)) * radius)];

    // ---- one of each

    /// <summary>A cut stone, flat on top.</summary>
    public static Sculpt Gem(this Sculpt figure, Vector3 at, float size, float yaw, float pitch)
    {
        const int sides = 8;
        figure.Push(at, yaw: yaw, pitch: pitch, scale: size);
        for (var side = 0; side < sides; side++)
        {
            figure.Colour(Emerald[side % 2 * 2]).Facet(sides, side, (0.02f, -0.8f), (1, 0.1f))
                .Colour(Emerald[side % 3 == 0 ? 2 : 1]).Facet(sides, side, (1, 0.1f), (0.62f, 0.48f))
                .Colour(Emerald[3]).Facet(sides, side, (0.62f, 0.48f), (0, 0.48f));
        }
        return figure.Pop();
    }

    /// <summary>Dust, seen closely: a splinter with six sides.</summary>
    public static Sculpt Crystal(this Sculpt figure, Vector3 at, float size, float yaw, float pitch, uint[] colours)
    {
        const int sides = 6;
        figure.Push(at, yaw: yaw, pitch: pitch, scale: size);
        for (var side = 0; side < sides; side++)
            figure.Colour(colours[side % 3]).Facet(sides, side, (0.34f, 0), (0.42f, 1.1f))
                .Colour(colours[(side + 2) % 4]).Facet(sides, side, (0.42f, 1.1f), (0, 1.75f));
        return figure.Pop();
    }

    /// <summary>One flat side of a stone, between two heights. Each has a light of its own.</summary>
    static Sculpt Facet(this Sculpt figure, int sides, int side, (float Radius, float Height) low, (float Radius, float Height) high)
    {
        Vector3 a = At(low, side), b = At(low, side + 1), c = At(high, side), d = At(high, side + 1);
        var normal = Vector3.Normalize(Vector3.Cross(d - a, b - c));
        if (Vector3.Dot(normal, a + b + c + d - new Vector3(0, 0.4f, 0)) < 0)
            normal = -normal;
        return figure.Surface(1, 1, (u, v) => (Vector3.Lerp(Vector3.Lerp(b, a, u), Vector3.Lerp(d, c, u), v), normal));

        Vector3 At((float Radius, float Height) ring, int corner)
        {
            var (sin, cos) = MathF.SinCos(corner * MathF.Tau / sides);
            return new(cos * ring.Radius, ring.Height, sin * ring.Radius);
        }
    }

    public static Sculpt Coin(this Sculpt figure, Vector3 at, float size, float yaw, float pitch) =>
        figure.Push(at, yaw: yaw, pitch: pitch, scale: size).Colour(Gold, GoldLight)
            .Lathe(16, (0, -0.14f), (0.94f, -0.14f), (1, -0.08f), (1, 0.08f), (0.94f, 0.15f), (0.8f, 0.15f))
            .Colour(0xB86A12).Lathe(16, (0.81f, 0.15f), (0.74f, 0.125f)).Colour(0xFFA826).Lathe(16, (0.75f, 0.126f), (0, 0.127f))
            .Push(new(0, 0.13f, 0), pitch: -90).Colour(0xFFD878).Slab(default, 0.1f, Doll.Star(0.5f)).Pop().Pop();

    // ---- many of them

    /// <summary>Hands out places on a round heap, each with a heading and a lean; the same ones each time.</summary>
    public static Sculpt Heap(this Sculpt figure, Vector3 centre, Vector3 half, int count, Action<Vector3, float, float> put)
    {
        const float apart = 2.39996f; // turned by so much each time, they never lie in rows
        for (var i = 0; i < count; i++)
        {
            var away = MathF.Sqrt((i + 0.5f) / count);
            var (sin, cos) = MathF.SinCos(i * apart);
            put(centre + new Vector3(cos * away * half.X, (1 - away * away) * half.Y, sin * away * half.Z), i * 77 % 360, 12 + away * 34 + i * 13 % 20);
        }
        return figure;
    }

    public static Sculpt Gems(this Sculpt figure, Vector3 centre, Vector3 half, int count, float size) =>
        figure.Heap(centre, half, count, (at, yaw, lean) => figure.Gem(at, size, yaw, lean));

    /// <summary>Splinters of these kinds, mixed.</summary>
    public static Sculpt Dust(this Sculpt figure, Vector3 centre, Vector3 half, int count, float size, params uint[][] kinds) =>
        figure.Heap(centre, half, count, (at, yaw, lean) => figure.Crystal(at, size, yaw, lean, kinds[(int)yaw % kinds.Length]));

    /// <summary>Splinters that have grown together.</summary>
    static Sculpt Cluster(this Sculpt figure, uint[] colours) => figure.Crystal(default, 0.86f, 20, 4, colours).Crystal(new(-0.3f, 0, 0.12f), 0.6f, -60, 24, colours)
        .Crystal(new(0.3f, 0, 0.14f), 0.56f, 70, 24, colours).Crystal(new(0.05f, 0, 0.4f), 0.36f, 0, 30, colours);

    /// <summary>Layer upon layer, each a ring smaller than the one below, so that no coin runs through another.</summary>
    public static Sculpt Coins(this Sculpt figure, Vector3 centre, Vector3 half, float size)
    {
        var thick = size * 0.3f;
        var layers = Math.Max(1, (int)MathF.Round(half.Y / thick));
        for (var layer = 0; layer < layers; layer++)
        {
            var share = 1 - layer / (float)layers;
            var (wide, deep) = (half.X * share, half.Z * share);
            var middle = centre + new Vector3(0, layer * thick * 1.12f, 0);
            figure.Colour(0xA8620E).Blob(middle, new(wide + size * 0.4f, thick * 0.6f, deep + size * 0.4f), 0.7f, 18);
            var around = Math.Max(layer == layers - 1 ? 1 : 3, (int)(MathF.PI * (wide + deep) / (size * 1.86f)));
            if (around == 1)
                figure.Coin(middle, size, 20, 14);
            else
                for (var i = 0; i < around; i++)
                {
                    var heading = 360f * (i + layer * 0.5f) / around + 20;
                    var (sin, cos) = MathF.SinCos(float.DegreesToRadians(heading));
                    figure.Coin(middle + new Vector3(sin * wide, (i * 7 + layer) % 3 * thick * 0.16f, cos * deep), size, heading, 9 + (i * 5 + layer * 3) % 4 * 4);
                }
        }
        return figure;
    }

    /// <summary>A fan of five cards of all kinds.</summary>
    public static Sculpt Cards(this Sculpt figure, Vector3 at, float wide)
    {
        foreach (var (i, colour) in cards.Index())
            figure.Push(at + new Vector3((i - 2) * wide / 5, 0, i % 2 * 0.09f - 0.05f), roll: (2 - i) * 9)
                .Colour(0xFBF4E2).Box(new(0, 0.42f, 0), new(0.62f, 0.86f, 0.05f), 0.02f).Colour(colour).Box(new(0, 0.42f, 0.02f), new(0.5f, 0.74f, 0.05f), 0.02f)
                .Colour(0xFFE9A8).Slab(new(0, 0.42f, 0.05f), 0.04f, Doll.Star(0.17f)).Pop();
        return figure;
    }
}
