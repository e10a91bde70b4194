/*
 * Makes the interface's pictures once, as static icons whose shapes are written in Icon's square
 * of 64 units, with y growing upward. Sign wraps a shape as one white layer, while Thing takes
 * coloured layers from back to front and puts a dark outline beneath them; MedalOf and Glint
 * supply it with a whole medal and with highlights. Only the outlines are worked out here: Icon
 * cuts them into triangles later, on the first call of For at each fineness. The static fields are
 * set from top to bottom, so whatever an icon uses must stand above it.
 */
using Clipper2Lib;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Engine;

/// <summary>Signs of the interface. The white ones take their colour from the tint of the image that shows them.</summary>
public static class Icons
{
    /// <summary>
    /// These have to stay above the icons, which copy them while they are being set up; an icon
    /// built earlier would get colours that aren't set yet. Thing reads ink in that same pass, even
    /// for icons whose own layers don't name it.
    /// </summary>
    static readonly Colour ink = 0x2B2440, gold = 0xF6B93B, deepGold = 0xD98A1F, paleGold = 0xFFE08A, steel = 0xC9D3E6, wood = 0x9C5A33,
        red = 0xE2574C, blue = 0x4A9BE8, green = 0x5CB860, violet = 0xA566D6;

    /// <summary>
    /// Four arrows come from this path. After the leading 11 it runs through (14, 40), (32, 22) and
    /// (50, 40), so its middle is lowest and it points down; 180 turns it up, 90 right and -90
    /// left. Down keeps this very object in its layer, and Icon reads it whenever it builds a mesh,
    /// so its points mustn't be altered later.
    /// </summary>
    static readonly PathsD down = Stroke(11, 14, 40, 32, 22, 50, 40);

    // ---- signs
    public static readonly Icon
        Close = Sign(Stroke(12, 16, 16, 48, 48).Add(Stroke(12, 16, 48, 48, 16))),
        Check = Sign(Stroke(12, 12, 32, 27, 17, 52, 46)),
        Plus = Sign(Stroke(12, 32, 12, 32, 52).Add(Stroke(12, 12, 32, 52, 32))),
        Minus = Sign(Stroke(12, 12, 32, 52, 32)),
        Down = Sign(down), Up = Sign(down.Turn(180)), Right = Sign(down.Turn(90)), Left = Sign(down.Turn(-90)),
        Back = Sign(Stroke(11, 30, 12, 12, 32, 30, 52).Add(Stroke(11, 14, 32, 52, 32))),
        Swap = Sign(Stroke(9, 8, 42, 54, 42).Add(Stroke(9, 42, 54, 54, 42), Stroke(9, 56, 22, 10, 22), Stroke(9, 22, 10, 10, 22))),
        Play = Sign(Poly(4, 16, 8, 56, 32, 16, 56)),
        Pause = Sign(Box(14, 10, 27, 54, 4).Add(Box(37, 10, 50, 54, 4))),
        Menu = Sign(Stroke(9, 10, 14, 54, 14).Add(Stroke(9, 10, 32, 54, 32), Stroke(9, 10, 50, 54, 50))),
        Search = Sign(Disc(27, 37, 20).Cut(Disc(27, 37, 11)).Add(Stroke(11, 42, 22, 54, 10))),
        Gear = Sign(Star(32, 32, 30, 21, 8, 3).Add(Disc(32, 32, 22)).Cut(Disc(32, 32, 9))),
        Lock = Sign(Box(12, 6, 52, 36, 6).Add(Arc(32, 38, 13, 8, -90, 90), Stroke(8, 19, 38, 19, 32), Stroke(8, 45, 38, 45, 32))
            .Cut(Disc(32, 23, 5).Add(Stroke(5, 32, 22, 32, 14)))),
        Person = Sign(Disc(32, 44, 13).Add(Box(10, -12, 54, 28, 18).Within(Box(0, 8, 64, 64)))),
        Friends = Sign(Disc(22, 42, 11).Add(Box(4, -16, 40, 28, 14).Within(Box(0, 10, 64, 64)),
            Disc(44, 44, 9).Add(Box(30, -8, 60, 32, 12).Within(Box(0, 14, 64, 64))).Cut(Disc(22, 42, 14), Box(1, -16, 43, 31, 16)))),
        Chat = Sign(Box(6, 18, 58, 56, 13).Add(Poly(1, 14, 26, 14, 6, 32, 22)).Cut(Disc(20, 37, 4), Disc(32, 37, 4), Disc(44, 37, 4))),
        Info = Sign(Disc(32, 32, 27).Cut(Disc(32, 45, 5), Stroke(8, 32, 32, 32, 18))),
        Home = Sign(Poly(3, 32, 60, 4, 32, 13, 32, 13, 6, 51, 6, 51, 32, 60, 32).Cut(Box(26, 0, 38, 24, 3))),
        Sound = Sign(Poly(2, 6, 22, 18, 22, 34, 8, 34, 56, 18, 42, 6, 42).Add(Arc(34, 32, 12, 6, 45, 135), Arc(34, 32, 23, 6, 50, 130))),
        Bin = Sign(Poly(4, 14, 44, 18, 6, 46, 6, 50, 44).Add(Box(8, 47, 56, 55, 3), Box(24, 50, 40, 61, 3))
            .Cut(Stroke(4, 26, 36, 27, 14), Stroke(4, 38, 36, 37, 14))),
        Pencil = Sign(Poly(2, 8, 8, 12, 22, 42, 52, 54, 40, 24, 10).Cut(Stroke(3, 36, 46, 48, 34))),
        Stripes = Sign(Poly(0, 0, 0, 32, 0, 64, 64, 32, 64)),
        Eye = Sign(Oval(32, 32, 58, 36).Cut(Disc(32, 32, 14)).Add(Disc(32, 32, 8))),
        Camera = Sign(Box(4, 10, 60, 48, 8).Add(Box(20, 40, 44, 56, 5)).Cut(Disc(32, 29, 14)).Add(Disc(32, 29, 9))),
        Globe = Sign(Disc(32, 32, 28).Cut(Disc(32, 32, 22.5))
            .Add(Oval(32, 32, 29, 56).Cut(Oval(32, 32, 18.5, 45)), Box(8, 29.3, 56, 34.7), Box(12, 42, 52, 47), Box(12, 17, 52, 22)));

    // ---- things
    public static readonly Icon
        Coin = Thing(new(deepGold, Disc(32, 31, 26)), new(gold, Disc(32, 33, 25)), new(deepGold, Disc(32, 33, 19)),
            new(0xFFD35E, Disc(32, 32, 18)), new(deepGold, Star(32, 32, 11.5, 5.5, 5, 0.8)), Glint(Arc(32, 33, 21.8, 3, -70, -20))),
        Gem = Thing(new(0x2FA98C, Poly(2, 32, 4, 4, 38, 16, 56, 48, 56, 60, 38)), new(0x6FE3C4, Poly(1, 16, 56, 48, 56, 42, 39, 22, 39)),
            new(0x45C9A6, Poly(1, 22, 39, 42, 39, 32, 7)), Glint(Poly(1, 18, 53, 28, 53, 23, 42, 12, 42))),
        Trophy = Thing(new(deepGold, Disc(14, 44, 11).Cut(Disc(14, 44, 5)).Add(Disc(50, 44, 11).Cut(Disc(50, 44, 5)))),
            new(gold, Box(14, 20, 50, 58, 4).Within(Oval(32, 46, 36, 56)).Add(Box(28, 12, 36, 24))), new(wood, Box(18, 4, 46, 14, 3)),
            Glint(Box(20, 32, 25, 52, 2)), new(deepGold, Star(34, 42, 8, 4, 5, 0.5))),
        Sword = Thing(new(steel, Poly(1, 26, 24, 26, 50, 32, 62, 38, 50, 38, 24)), new(0x9FADC9, Poly(0.5, 32, 24, 32, 61, 38, 50, 38, 24)),
            new(gold, Box(16, 18, 48, 26, 3)), new(wood, Box(28, 4, 36, 18, 2)), new(gold, Disc(32, 5, 5))),
        Shield = Thing(new(steel, Poly(5, 32, 3, 8, 20, 8, 56, 32, 61, 56, 56, 56, 20)),
            new(blue, Poly(4, 32, 10, 14, 24, 14, 51, 32, 55, 50, 51, 50, 24)), new(0x2F78C0, Poly(3, 32, 10, 32, 55, 50, 51, 50, 24)),
            new(paleGold, Star(32, 35, 11, 5, 5, 0.6))),
        Clock = Thing(new(red, Disc(32, 32, 27)), new(0xF7F0DE, Disc(32, 32, 20)), new(ink, Stroke(4.5, 32, 45, 32, 32, 41, 27))),
        Heart = Thing(new(red, Disc(20, 40, 15).Add(Disc(44, 40, 15), Poly(3, 6, 36, 32, 6, 58, 36, 44, 46, 20, 46))), Glint(Oval(18, 44, 10, 7))),
        Star = Thing(new(gold, Shapes.Star(32, 30, 30, 15, 5, 4)), Glint(Shapes.Star(32, 31, 19, 9.5, 5, 2.5))),
        Chest = Thing(new(wood, Box(5, 6, 59, 36, 5)), new(0xB97042, Box(5, 30, 59, 56, 14).Within(Box(0, 34, 64, 64))),
            new(gold, Box(14, 6, 20, 56).Add(Box(44, 6, 50, 56), Box(5, 30, 59, 36))), new(deepGold, Box(24, 22, 40, 40, 4)),
            new(ink, Disc(32, 32, 3).Add(Stroke(3, 32, 31, 32, 27)))),
        Elixir = Thing(new(0xBFE4F2, Disc(32, 24, 20).Add(Box(25, 36, 39, 56, 2))), new(violet, Disc(32, 24, 17).Within(Box(0, 0, 64, 29))),
            new(wood, Box(23, 52, 41, 61, 3)), Glint(Oval(24, 30, 6, 10))),
        Crown = Thing(new(gold, Poly(2, 8, 12, 4, 46, 20, 32, 32, 56, 44, 32, 60, 46, 56, 12)), new(deepGold, Box(8, 8, 56, 18, 3)),
            new(red, Disc(32, 27, 5)), new(blue, Disc(17, 24, 3.5).Add(Disc(47, 24, 3.5)))),
        Gift = Thing(new(violet, Box(8, 6, 56, 38, 4)), new(0xB97BE4, Box(4, 34, 60, 48, 4)),
            new(gold, Box(27, 6, 37, 48).Add(Disc(23, 53, 7).Cut(Disc(23, 53, 3)), Disc(41, 53, 7).Cut(Disc(41, 53, 3))))),
        Bolt = Thing(new Icon.Layer(0xFFD23F, Poly(2, 38, 62, 10, 28, 28, 28, 22, 2, 54, 38, 34, 38))),
        Bomb = Thing(new(0x4A4560, Disc(28, 25, 22)), new(0x6C6686, Box(36, 38, 48, 50, 2).Turn(0)), new(wood, Arc(50, 50, 8, 4, -80, 40)),
            new(0xFF8A3D, Shapes.Star(57, 55, 7, 3.5, 6)), Glint(Oval(20, 33, 9, 7))),
        Flag = Thing(new(wood, Box(10, 2, 17, 62, 3)), new(red, Poly(2, 17, 58, 56, 50, 46, 42, 56, 30, 17, 28))),
        RightButton = Thing(new(0xF7F0DE, Box(12, 4, 52, 60, 19)), new(gold, Box(34, 36, 52, 60, 0).Within(Box(12, 4, 52, 60, 19))),
            new(ink, Box(30.5, 36, 33.5, 60).Add(Box(12, 33, 52, 36)))),
        Skull = Thing(new(0xF1EBDD, Disc(32, 36, 24).Add(Box(20, 6, 44, 26, 5))),
            new(ink, Oval(23, 33, 12, 14).Add(Oval(41, 33, 12, 14), Poly(1, 32, 26, 28, 20, 36, 20),
            Box(27, 5, 29, 13), Box(35, 5, 37, 13)))),
        Leaf = Thing(new(green, Curve(9, 9, 9, 30, 22, 48, 42, 56, 58, 57, 57, 40, 48, 21, 30, 9)),
            new(0x3C8F45, Stroke(3.5, 9, 9, 46, 46).Add(Stroke(3, 25, 25, 25, 40), Stroke(3, 34, 34, 47, 32)))),
        Cards = Thing(new(blue, Box(12, 8, 40, 50, 5).Turn(14)), new(red, Box(24, 10, 52, 52, 5).Turn(-8)), new(0xF7F0DE, Disc(39, 31, 8))),
        Mail = Thing(new(0xF7F0DE, Box(4, 10, 60, 52, 5)), new(0xD9CDB4, Stroke(4, 8, 48, 32, 28, 56, 48)), new(red, Disc(32, 26, 7))),
        Bag = Thing(new(wood, Arc(32, 42, 12, 6, -90, 90)), new(0xE2884C, Poly(5, 8, 4, 12, 46, 52, 46, 56, 4)),
            new(paleGold, Shapes.Star(32, 25, 11, 5.2, 5, 0.6))),
        Medal = MedalOf(gold, deepGold, paleGold), SilverMedal = MedalOf(0xC8D0E0, 0x8E9AB4, 0xF4F7FF), BronzeMedal = MedalOf(0xC9804C, 0x94552C, 0xF0B78C),
        Flame = Thing(new(0xF2672E, Curve(34, 62, 24, 44, 17, 36, 10, 22, 17, 7, 32, 2, 47, 7, 54, 22, 50, 38, 44, 45, 42, 36, 38, 48)),
            new(0xFFC83D, Curve(32, 36, 25, 26, 21, 16, 26, 7, 33, 5, 41, 9, 43, 18, 38, 25)));

    /// <summary>
    /// The medals differ only in these colours; the ribbon stays blue and red. Its strips come
    /// first because later layers cover earlier ones: they end at y = 34, and the metal disc
    /// reaches up to 22 + 19 = 41 and hides the ends. The deep disc of 13 leaves a rim 6 wide.
    /// </summary>
    static Icon MedalOf(Colour metal, Colour deep, Colour pale) =>
        Thing(new(blue, Poly(1, 14, 62, 28, 62, 40, 34, 26, 34)), new(red, Poly(1, 50, 62, 36, 62, 24, 34, 38, 34)),
            new(metal, Disc(32, 22, 19)), new(deep, Disc(32, 22, 13)), new(pale, Shapes.Star(32, 22, 10, 4.8, 5, 0.5)));

    /// <summary>
    /// Shading would spoil the tint: Icon would darken the bottom by 0.5 * 0.3 = 0.15 and lighten
    /// the top by 0.5 * 0.36 = 0.18, so the sign would not show one even colour. All parts share a
    /// single layer because Icon joins what lies within one: the crossing strokes of Close are
    /// covered once where they meet, which matters under a half-clear tint.
    /// </summary>
    static Icon Sign(PathsD shape) => new(new Icon.Layer(Colour.White, shape, IsShaded: false));

    /// <summary>A small coloured object with a dark line around all of it.</summary>
    public static Icon Thing(params Icon.Layer[] layers)
    {
        // The line follows the joint silhouette, so no ink is drawn where two layers meet inside
        // it. Under NonZero, overlapping shapes that run the same way round merge; an even-odd
        // rule would cut the overlap out.
        var whole = Clipper.Union([.. layers.SelectMany(layer => layer.Shape)], FillRule.NonZero);
        // The ink goes first so that the coloured layers cover its middle and leave the margin to
        // be seen. 3.2 units are a twentieth of the square, so an icon 40 pixels wide gets a line
        // of 2 pixels. Shapes need that much room at the border: the coin's lowest point is 31 -
        // 26 = 5, and its ink reaches 1.8.
        return new Icon([new Icon.Layer(ink, whole.Grow(3.2), IsShaded: false), .. layers]);
    }

    /// <summary>
    /// At 0.45 the colour beneath shows through, so a glint has to follow the layers it brightens.
    /// Thing counts it into the outline too: one that stuck out of the object would push the ink
    /// out with it.
    /// </summary>
    static Icon.Layer Glint(PathsD shape) => new(Colour.White.With(0.45f), shape, IsShaded: false);
}
