using System.Numerics;
using Clipper2Lib;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>One part of the long way: its colours, what stands in it, and the sign in the floor of its battlefield.</summary>
sealed record Chapter(string Key, uint Grass, uint Path, uint Floor, uint Sign, string Great, float Size, string Gate, string Lamp, string[] Trees, string[] Bits, Func<double, double, double, PathsD> Mark)
{
    public static readonly Chapter[] All =
    [
        new("chapter_1", 0x72B44E, 0xE6C490, 0xF0DDB8, 0xE8A0B0, "fountain", 0.9f, "arch_roses", "lamp", ["tree3", "tree1", "tree2"], ["rosebush", "meadow_garden", "bush1", "flowers"], (x, z, r) => Shapes.Star(x, z, r, r * 0.62, 5, 1)),
        new("chapter_2", 0x9DB84A, 0xE8B890, 0xF2E2C0, 0xE8B45C, "carousel", 1, "arch_fair", "bunting", ["tree2", "tree1", "tree4"], ["meadow_fair", "bush2", "stall1", "flowers"], Wedges),
        new("chapter_3", 0x3F7480, 0x6C7C9C, 0x8C9CB8, 0xD4DCEC, "spirit_chapel", 1, "gate", "lamp_spirit", ["tree4", "tree_crooked", "tree5"], ["meadow_cemetery", "grave1", "grave2", "grave3"], (x, z, r) => Shapes.Disc(x, z, r * 0.9).Cut(Shapes.Disc(x + r * 0.35, z + r * 0.2, r * 0.75))),
        new("chapter_4", 0x74703E, 0x80607E, 0x9C7C98, 0xE8B878, "pumpkin_house", 1, "gate_pumpkins", "lamp_pumpkin", ["tree_crooked", "tree2", "tree_crooked"], ["meadow_pumpkins", "pumpkins", "pumpkins", "rock1"], (x, z, r) => Shapes.Star(x, z, r, r * 0.4, 8)),
        new("chapter_5", 0x8CB850, 0xD0BF9E, 0xE0CFB0, 0xB88C62, "mainBuilding", 0.8f, "gate", "lamp", ["tree4", "tree5", "tree1"], ["hedge", "planter", "flowerbed", "bush1"], (x, z, r) => Shapes.Star(x, z, r, r * 0.5, 8)),
    ];

    static PathsD Wedges(double x, double z, double radius)
    {
        PathsD wedges = [];
        for (var i = 0; i < 12; i += 2)
        {
            var (from, to) = (i * Math.PI / 6, (i + 1) * Math.PI / 6);
            wedges.Add([new(x, z), new(x + Math.Sin(from) * radius, z + Math.Cos(from) * radius), new(x + Math.Sin((from + to) / 2) * radius * 1.03, z + Math.Cos((from + to) / 2) * radius * 1.03), new(x + Math.Sin(to) * radius, z + Math.Cos(to) * radius)]);
        }
        return wedges.Cut(Shapes.Disc(x, z, 0.01));
    }

    public static Func<Vector3, uint> Tone(uint colour, float uneven) => place => Shade(colour, 1 + uneven * MathF.Sin(place.X * 0.31f + MathF.Sin(place.Z * 0.17f) * 2) * MathF.Cos(place.Z * 0.27f));

    static uint Shade(uint colour, float by)
    {
        uint Channel(int shift) => (uint)Math.Clamp((colour >> shift & 255) * by, 0, 255) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }
}