using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The cups of the fifteen leagues: wood, bronze, silver, gold and crystal, and three of each, every one grander than the last.</summary>
static class Trophies
{
    static readonly (uint Low, uint High, uint Mark)[] metals =
    [
        (0x7A4A2A, 0xC8925C, 0xFFE9B8), (0xA04A28, 0xF2A06C, 0xFFE6C8), (0x4E648E, 0xC2D4F4, 0xFFD86E), (0xE0A028, 0xFFE07A, 0xE2574C),
            (0x2A9CD8, 0xC4F6FF, 0xFFD86E),
    ];

    public static Model[] Models =>
    [
        .. Enumerable.Range(0, 15).Select(league => new Model($"league_{league + 1}", 2.4f, figure => Cup(figure, metals[league / 3], league % 3)))
    ];

    static void Cup(Sculpt figure, (uint Low, uint High, uint Mark) metal, int grade)
    {
        var foot = 0.24f + grade * 0.16f;
        figure.Colour(0x4A3560, 0x7A5A98).Box(new(0, foot / 2, 0), new(1.1f + grade * 0.12f, foot, 1.1f + grade * 0.12f), 0.05f, 0.88f)
            .Colour(metal.High).Box(new(0, foot / 2, 0.53f + grade * 0.05f), new(0.6f, foot * 0.55f, 0.06f), 0.02f);
        figure.Push(new(0, foot, 0), scale: 1 + grade * 0.09f).Colour(metal.Low, metal.High)
            .Lathe(18, (0.42f, 0), (0.42f, 0.12f), (0.16f, 0.24f), (0.12f, 0.5f), (0.32f, 0.7f), (0.56f, 1.04f), (0.66f, 1.56f), (0.56f, 1.56f),
                (0.42f, 1.16f), (0, 1.06f));
        foreach (var side in Doll.Sides)
        {
            figure.Rope(7, (new(side * 0.6f, 1.46f, 0), 0.07f), (new(side * 0.94f, 1.42f, 0), 0.07f), (new(side * 0.9f, 1.06f, 0), 0.07f),
                (new(side * 0.46f, 0.9f, 0), 0.07f));
            if (grade > 1)
                // Wings, for those who have come to the end of a metal.
                figure.Slab(new(side * 1.02f, 1.2f, -0.12f), 0.08f, new(0, -0.35f), new(side * 0.3f, -0.25f), new(side * 0.38f, 0),
                    new(side * 0.52f, 0.06f), new(side * 0.56f, 0.34f), new(side * 0.72f, 0.44f), new(side * 0.7f, 0.86f), new(0, 0.2f));
        }
        figure.Colour(metal.Mark).Slab(new(0, 1.24f, 0.6f), 0.08f, Doll.Star(0.24f));
        if (grade > 0)
            foreach (var side in Doll.Sides)
                figure.Slab(new(side * 0.3f, 1.4f, 0.56f), 0.06f, Doll.Star(0.12f));
        if (grade > 1)
            for (var point = 0; point < 8; point++)
            {
                var (sin, cos) = MathF.SinCos(point * MathF.PI / 4);
                figure.Ball(new(sin * 0.62f, 1.64f, cos * 0.62f), 0.1f, 8);
            }
        figure.Pop();
    }
}
