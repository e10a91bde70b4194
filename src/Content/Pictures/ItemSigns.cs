using Clipper2Lib;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>What heroes wear and buy.</summary>
static class ItemSigns
{
    const uint ink = 0x2B2440, pale = 0xF7F0DE;

    static PathsD Crack => Stroke(4, 30, 4, 36, 20, 27, 33, 37, 46, 30, 62);

    public static readonly Icon
        Cap = Thing(new(0x3F78C8, Disc(30, 26, 22).Within(Box(0, 26, 64, 64))), new(0xE2574C, Box(4, 18, 60, 27, 4)),
            new(0xF6B93B, Oval(18, 54, 22, 8).Add(Oval(42, 54, 22, 8))), new(pale, Box(28, 46, 32, 55, 1))),
        Ring = Thing(new(0xF6B93B, Disc(32, 24, 20).Cut(Disc(32, 24, 12))), new(0x6FE3C4, Poly(2, 32, 38, 20, 52, 26, 60, 38, 60, 44, 52))),
        Trousers = Thing(new(0x4F74B8, Poly(3, 14, 58, 50, 58, 54, 6, 38, 6, 32, 38, 26, 6, 10, 6)), new(0x9C5A33, Box(14, 51, 50, 58, 2))),
        Boot = Thing(new(0x9C5A33, Poly(4, 16, 58, 36, 58, 36, 30, 58, 22, 58, 10, 14, 10)),
            new(ink, Box(12, 5, 60, 12, 3)), new(0xF6B93B, Box(14, 48, 38, 55, 2))),
        Vest = Thing(new(0xC8553D, Poly(4, 12, 56, 24, 58, 32, 48, 40, 58, 52, 56, 56, 8, 8, 8)),
            new(pale, Poly(1, 25, 57, 32, 47, 39, 57)), new(0xF6B93B, Disc(32, 36, 3).Add(Disc(32, 25, 3), Disc(32, 14, 3)))),
        Ghost = Thing(new(0xE4DCFF, Disc(32, 38, 20).Add(Box(12, 12, 52, 38, 2)).Cut(Disc(22, 10, 5).Add(Disc(42, 10, 5)))),
            new(ink, Oval(25, 38, 6, 10).Add(Oval(39, 38, 6, 10)))),
        Egg = Thing(new(0xFFF6DC, Oval(32, 30, 40, 52)), new(0xFFD23F, Disc(24, 38, 5).Add(Disc(40, 30, 6), Disc(28, 18, 4)))),
        Snail = Thing(new(0x9BC06A, Poly(4, 6, 10, 56, 10, 60, 44, 52, 44, 46, 22, 8, 20)), new(0xC8703D, Disc(27, 32, 18)),
            new(0xF0A868, Disc(27, 32, 10)), new(0xC8703D, Disc(27, 32, 4)), new(ink, Disc(56, 42, 3))),
        Comet = Thing(new(0xFF8A3D, Curve(62, 62, 40, 54, 20, 44, 6, 28, 8, 12, 24, 4, 42, 12, 52, 32)),
            new(0xFFD23F, Curve(56, 56, 38, 46, 24, 38, 12, 24, 16, 12, 30, 12, 42, 22, 48, 38)), new(0x7A6A90, Disc(22, 20, 14)),
            new(0x9C8CB4, Disc(19, 24, 8)), new(0x5C4E74, Disc(27, 14, 3.4))),
        Swap = Thing(new(0x6CB0F0, Poly(3, 4, 40, 22, 58, 22, 47, 54, 47, 54, 34, 22, 34, 22, 23)),
            new(0xE2574C, Poly(3, 60, 20, 42, 38, 42, 27, 10, 27, 10, 14, 42, 14, 42, 3))),
        // What gear is good for.
        Charm = Thing(new(0x7A5CC8, Disc(32, 32, 25)), new(0xB79CF0, Disc(32, 33, 19)), new(0xF6E08A, Star(32, 33, 14, 6, 5, 0.6))),
        BrokenCharm = Thing(new(0x7A5CC8, Disc(32, 32, 25).Cut(Crack)), new(0xB79CF0, Disc(32, 33, 19).Cut(Crack)),
            new(0xE2574C, Poly(2, 56, 60, 34, 40, 44, 34))),
        BrokenShield = Thing(new(0xC9D3E6, Poly(5, 32, 3, 8, 20, 8, 56, 32, 61, 56, 56, 56, 20).Cut(Crack)),
            new(0x9FADC9, Poly(4, 32, 10, 14, 24, 14, 51, 32, 55, 50, 51, 50, 24).Cut(Crack)), new(0xE2574C, Poly(2, 56, 60, 34, 40, 44, 34))),
        Fangs = Thing(new(0xE2574C, Oval(32, 38, 54, 38)), new(0x8A2638, Oval(32, 36, 40, 22)),
            new(pale, Poly(1, 17, 44, 29, 44, 23, 18).Add(Poly(1, 35, 44, 47, 44, 41, 18)))),
        Target = Thing(new(0xE2574C, Disc(32, 32, 26)), new(pale, Disc(32, 32, 18)), new(0xE2574C, Disc(32, 32, 10)),
            new(0xF6B93B, Star(44, 46, 15, 7, 5, 0.6))),
        Salve = Thing(new(0x8FD9A0, Box(12, 6, 52, 42, 8)), new(0x4F9D55, Box(9, 40, 55, 54, 5)),
            new(Colour.White, Box(28, 13, 36, 35, 2).Add(Box(21, 20, 43, 28, 2))));

    public static Icon Thing(params Icon.Layer[] layers)
    {
        var whole = Clipper.Union([.. layers.SelectMany(layer => layer.Shape)], FillRule.NonZero);
        return new Icon([new Icon.Layer(ink, whole.Grow(3.2), IsShaded: false), .. layers]);
    }
}
