using System.Numerics;
using Clipper2Lib;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>
/// The four quarters between the lanes have the same ways and walls, and each a character of its own: colours, a sign in the floor of its
/// largest clearing, a great building, gates and leaves. Whoever looks at any spot of it knows where he is.
/// </summary>
/// <param name="Wears">What stands here in place of another figure. It takes up as much room, so that no team walks further.</param>
sealed record Quarter(uint Grass, uint Mown, uint Path, uint Border, (uint Grass, uint Path) OnMap, string Gate, string Meadow,
    Vector4 Leaves, Dictionary<string, string> Wears, (uint Colour, PathsD Area)[] Sign)
{
    /// <summary>What stands only here. Nobody bumps into it.</summary>
    public Prop[] Own { get; private init; } = [];

    static readonly float x = Site.Heart.X, z = Site.Heart.Y;

    /// <summary>In the order of <see cref="Fair.Quarters(float, float, float)"/>: the rose garden, the old cemetery, the fair, the pumpkin yard.</summary>
    public static readonly Quarter[] All =
    [
        new(0x72B44E, 0x82C257, 0xE6C490, 0x4C8A3A, (0x5FA048, 0x94D070), "arch_roses", "meadow_garden", new(1, 1, 1, 1), new() { ["tree2"] = "tree1" },
            [(0xF6C64C, Disc(x, z, 1)), (0xF27C9C, Petals(5, 1.7, 1.15)), (0xF8B4C4, Petals(8, 3.1, 1.35))])
        {
            Own = [new("rosebush", -41.2f, -2, 20), new("rosebush", -28.6f, 4.6f, 140), new("rosebush", -40.6f, 6.2f, 80),
                new("rosebush", -37.6f, 8.2f, 300), new("rosebush", -29.6f, -1.6f, 250), new("rosebush", -37, -5.6f, 30),
                new("rosebush", -47.4f, -6.6f), new("rosebush", -49, 18, 50), new("flowers", -31.4f, -6.4f, 20)],
        },
        new(0x3F7480, 0x48808A, 0x6C7C9C, 0x2F5468, (0x35687C, 0x6090A8), "gate", "meadow_cemetery", new(0.62f, 0.66f, 1.5f, 1),
            new() { ["crypt"] = "spirit_chapel", ["lamp"] = "lamp_spirit" },
            [(0xD8ECF8, Disc(x, z, 4.3).Cut(Disc(x + 1.7, z + 0.8, 3.6))
                .Add(Star(x + 2.1, z + 1.1, 1.1, 0.45, 5), Star(x + 0.4, z - 1.2, 0.6, 0.25, 5), Star(x + 1.2, z + 3, 0.6, 0.25, 5)))])
        {
            LampLight = 0xB8FFF0,
        },
        new(0x9DB84A, 0xAEC656, 0xE8B084, 0x7A8A34, (0x98A83C, 0xE0B060), "arch_fair", "meadow_fair", new(1.3f, 0.98f, 0.66f, 1),
            new() { ["tree1"] = "tree2", ["tree3"] = "tree_red", ["tree2"] = "tree_gold", ["bandstand"] = "carousel" },
            [(0xF6C64C, Star(x, z, 1.6, 0.75, 5)), (0xF8ECD8, Disc(x, z, 2).Add(Rays(4.9, 0))), (0xE4604C, Rays(4.9, 1))])
        {
            Own = [new("bunting", -42, 1.6f, 90), new("bunting", -33.8f, -6.2f), new("bunting", -34.4f, 8.2f),
                new("bunting", -50.4f, 27, 90), new("bunting", -50.4f, -25, 90), new("bunting", -28.2f, 2, 90)],
        },
        new(0x74703E, 0x807A44, 0x80607E, 0x54483A, (0x6E6440, 0xA87CA4), "gate_pumpkins", "meadow_pumpkins", new(1.1f, 0.72f, 0.86f, 1),
            new() { ["crypt"] = "pumpkin_house", ["lamp"] = "lamp_pumpkin" },
            [(0xF4E4F4, Web())])
        {
            LampLight = 0xFFC870,
            Own = [new("pumpkins", -41.2f, -1.4f, 30), new("pumpkins", -29, 6.8f, 100), new("pumpkins", -40.6f, 7.4f, 200),
                new("pumpkins", -31.2f, -6.6f, 20), new("pumpkins", -47.6f, -6.6f, 300), new("pumpkins", -48.4f, 18, 50),
                new("pumpkins", -38.4f, -15, 80), new("pumpkins", -36, 20.6f, 140), new("pumpkins", -24.4f, -8, 10)],
        },
    ];

    /// <summary>Where evening never ends, lamps throw light on the ground.</summary>
    public uint? LampLight { get; private init; }

    public string Dress(string figure) => Wears.GetValueOrDefault(figure, figure);

    static PathsD Petals(int count, double away, double size) =>
        Clipper.Union([.. Enumerable.Range(0, count).SelectMany(i => Disc(x + away * Math.Sin(i * Math.Tau / count),
            z + away * Math.Cos(i * Math.Tau / count), size))], FillRule.NonZero);

    /// <summary>Every second stripe of a round tent.</summary>
    static PathsD Rays(double reach, int first)
    {
        PathsD rays = [];
        for (var i = first; i < 12; i += 2)
        {
            var (from, to) = (i * Math.Tau / 12, (i + 1) * Math.Tau / 12);
            rays.AddRange(Poly(0, x, z, x + reach * 1.1 * Math.Sin(to), z + reach * 1.1 * Math.Cos(to),
                x + reach * 1.1 * Math.Sin(from), z + reach * 1.1 * Math.Cos(from)));
        }
        return rays.Within(Disc(x, z, reach));
    }

    static PathsD Web()
    {
        PathsD threads = [];
        for (var i = 0; i < 4; i++)
            threads = threads.Add(Stroke(0.22, x - 5 * Math.Sin(i * Math.PI / 4), z - 5 * Math.Cos(i * Math.PI / 4),
                x + 5 * Math.Sin(i * Math.PI / 4), z + 5 * Math.Cos(i * Math.PI / 4)));
        foreach (var reach in (double[])[1.3, 2.6, 4])
            threads = threads.Add(Star(x, z, reach, reach * 0.8, 8).Cut(Star(x, z, reach - 0.24, reach * 0.8 - 0.24, 8)));
        return threads;
    }
}
