using Clipper2Lib;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>Drawn signs that only a match needs.</summary>
static class Signs
{
    const uint ink = 0x2B2440;

    public static readonly Icon
        Tower = Thing(new(0xC9D3E6, Box(18, 6, 46, 44, 2)),
            new(0xE8EEF8, Box(12, 40, 52, 50, 2).Add(Box(12, 48, 21, 58, 1), Box(27.5, 48, 36.5, 58, 1), Box(43, 48, 52, 58, 1))),
            new(0x6A6488, Box(27, 6, 37, 24, 5))),
        Minion = Thing(new(0xE8B56A, Disc(32, 26, 20)), new(0x8A6BC0, Disc(32, 36, 21).Within(Box(8, 36, 56, 64))),
            new(0xB89AE8, Box(7, 32, 57, 39, 3)), new(ink, Disc(25, 24, 3.4).Add(Disc(39, 24, 3.4)))),
        TakeOff = Thing(new(0xE2574C, Poly(2, 32, 58, 3, 30, 32, 36)), new(0xF5ECD6, Poly(2, 32, 58, 61, 30, 32, 36)),
            new(0x9C5A33, Stroke(4, 32, 36, 22, 14, 42, 14, 32, 36)), new(0xF6B93B, Disc(32, 17, 6))),
        Land = Thing(new(0xF6B93B, Poly(3, 24, 60, 40, 60, 40, 34, 54, 34, 32, 10, 10, 34, 24, 34)), new(0x4F9D55, Box(6, 3, 58, 10, 3))),
        Bomb = Thing(new(0x3D3A55, Disc(30, 26, 22)), new(0x6A6488, Disc(23, 34, 7)),
            new(0x9C5A33, Stroke(5, 42, 44, 48, 54, 56, 52)), new(0xF6B93B, Disc(57, 51, 6))),
        CameraLocked = Sign(Box(4, 12, 46, 46, 8).Add(Poly(3, 44, 29, 60, 42, 60, 16)).Cut(Disc(25, 29, 9)).Add(Disc(25, 29, 5))),
        CameraFree = Sign(Stroke(6, 32, 8, 32, 56).Add(Stroke(6, 8, 32, 56, 32), Poly(1, 32, 62, 22, 49, 42, 49),
            Poly(1, 32, 2, 42, 15, 22, 15), Poly(1, 2, 32, 15, 42, 15, 22), Poly(1, 62, 32, 49, 22, 49, 42)));

    public static readonly Icon Mirror = Thing(new(0xF6B93B, Oval(32, 38, 44, 50)), new(0x9ADCEC, Oval(32, 38, 33, 39)),
        new(0xD8F4FA, Oval(26, 44, 10, 16).Turn(-20)), new(0x9C5A33, Box(28, 2, 36, 16, 3)));

    /// <summary>A flag on the minimap, in the colour of whoever holds it.</summary>
    public static Icon Flag(uint cloth) => Thing(new(0xE8B56A, Box(8, 0, 17, 64, 3)), new(cloth, Poly(2, 17, 60, 62, 60, 50, 44, 62, 28, 17, 28)));

    public static Icon BothFlags(uint cloth) => Thing(new(0xE8B56A, Box(3, 0, 10, 62, 3).Add(Box(54, 0, 61, 62, 3))),
        new(cloth, Poly(2, 10, 60, 40, 48, 10, 34).Add(Poly(2, 54, 38, 24, 26, 54, 12))), new(0xF6B93B, Star(32, 36, 13, 6, 5)));

    /// <summary>Places: a way below the ground, a bomb, a gate.</summary>
    public static readonly Icon
        Manhole = Thing(new(0xB4BCCC, Disc(32, 32, 28)), new(0x3FC0EC, Disc(32, 32, 19)),
            new(0xE8FBFF, Poly(1, 32, 48, 46, 30, 36, 30, 36, 16, 28, 16, 28, 30, 18, 30))),
        BombOnMap = Thing(new(0xFFFFFF, Disc(32, 32, 29)), new(0x3F3A58, Disc(28, 27, 18).Add(Box(33, 38, 44, 48, 2))), new(0xFFFFFF, Star(49, 51, 11, 5, 6))),
        Gate = Thing(new(0x92A4B8, Disc(32, 32, 28)), new(0x7A6CF0, Disc(32, 32, 19)), new(0xC8F4FF, Arc(32, 32, 10, 6, 0, 240))),
        GateShut = Thing(new(0x92A4B8, Disc(32, 32, 28)), new(0x5A5470, Disc(32, 32, 19)), new(0xC9D3E6, Box(24, 20, 40, 36, 2)));

    /// <summary>The town from above, as large as a minimap shows it.</summary>
    public static Icon Map()
    {
        const double seen = Game.Minimap.groundSize / 2;
        return new Icon([.. TownFloor.OnMap().Select(part => new Icon.Layer(part.Colour, Small(part.Area), IsShaded: false))]);

        static PathsD Small(PathsD area) =>
            [.. area.Within(Box(-seen, -seen, seen, seen))
                .Select(path => new PathD(path.Select(point => new PointD(32 + point.x * 32 / seen, 32 + point.y * 32 / seen))))];
    }

    static Icon Sign(PathsD shape) => new(new Icon.Layer(Colour.White, shape, IsShaded: false));

    static Icon Thing(params Icon.Layer[] layers)
    {
        var whole = Clipper.Union([.. layers.SelectMany(layer => layer.Shape)], FillRule.NonZero);
        return new Icon([new Icon.Layer(ink, whole.Grow(3.2), IsShaded: false), .. layers]);
    }
}
