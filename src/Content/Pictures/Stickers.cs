/*
 * Builds the sticker faces once, as layered vector icons. The shared features are drawn in one
 * coordinate system with y pointing up, and All combines them with extras such as a hat or horns.
 * Face puts each set on a round head and lays an outline behind the whole silhouette. Static
 * fields are set in the order they are written, so the features have to stand above All, which
 * reads them.
 */
using Clipper2Lib;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>The faces that are posted in a match, in the order of their numbers.</summary>
static class Stickers
{
    const uint ink = 0x2B2440, skin = 0xFFCB45, white = 0xFFFFFF, water = 0x5BB8F0, red = 0xE2574C, tongue = 0xF2807A;

    /// <summary>
    /// Eyes sit around y 37 and mouths around 17. The laugh is a disc cut off at y 28, which leaves
    /// its lower half with a flat top.
    /// </summary>
    static readonly PathsD
        eyes = Disc(22, 37, 4).Add(Disc(42, 37, 4)), smile = Arc(32, 34, 14, 4, 115, 245), frown = Arc(32, 10, 12, 4, -50, 50),
        closed = Arc(21, 34, 6, 3.6, -80, 80).Add(Arc(43, 34, 6, 3.6, -80, 80)),
        sunken = Arc(21, 42, 6, 3.6, 100, 260).Add(Arc(43, 42, 6, 3.6, 100, 260)),
        worried = Stroke(3.4, 14, 44, 25, 49).Add(Stroke(3.4, 50, 44, 39, 49)), cross = Stroke(4, 13, 49, 27, 43).Add(Stroke(4, 51, 49, 37, 43)),
        laugh = Disc(32, 28, 15).Within(Box(0, 0, 64, 28)), tear = Curve(48, 36, 43, 26, 48, 20, 53, 26);

    /// <summary>
    /// The position in this array is the sticker's number, so moving or inserting an entry
    /// renumbers those after it. Features are listed from the bottom up: the tongue follows the
    /// laugh to lie on it.
    /// </summary>
    public static readonly Icon[] All =
    [
        Face(skin, new(ink, closed), new(ink, laugh), new(tongue, Oval(32, 17, 14, 7))),
        Face(skin, new(ink, eyes), new(ink, worried), new(ink, frown), new(water, tear)),
        Face(skin, new(ink, eyes), new(ink, smile), new(white,
            Disc(54, 16, 8).Add(Stroke(5, 54, 16, 46, 28), Stroke(5, 54, 16, 53, 32), Stroke(5, 54, 16, 60, 29)))),
        Face(skin, new(red, Heart(21).Add(Heart(43))), new(ink, smile)),
        Face(skin, new(ink, Disc(22, 37, 4).Add(Stroke(4, 37, 37, 48, 37))), new(ink, laugh), new(tongue, Oval(32, 17, 14, 7))),
        Face(skin, new(ink, eyes), new(ink, worried), new(ink, frown)),
        Face(red, new(ink, eyes), new(ink, cross), new(white, Box(20, 14, 44, 25, 4)),
            new(ink, Box(20, 18.5, 44, 20.5).Add(Box(27, 14, 29, 25), Box(35, 14, 37, 25)))),
        Face(0xA9C7E8, new(white, Disc(22, 38, 7).Add(Disc(42, 38, 7))), new(ink, Disc(22, 37, 3).Add(Disc(42, 37, 3))), new(ink, Oval(32, 18, 12, 15))),
        Face(0xA566D6, new(0xF6B93B, Poly(1, 10, 48, 6, 64, 22, 56).Add(Poly(1, 54, 48, 58, 64, 42, 56))), new(ink, eyes), new(ink, cross), new(white, laugh)),
        Face(skin, new(0x9C5A33, Box(20, 46, 44, 63, 3).Add(Box(10, 46, 54, 51, 2))), new(red, Box(20, 50, 44, 54)), new(ink, eyes), new(ink, smile)),
        Face(skin, new(water, Box(17, 6, 25, 36, 3).Add(Box(39, 6, 47, 36, 3))), new(ink, sunken), new(ink, Oval(32, 17, 13, 14))),
        Face(skin, new(ink, Box(11, 33, 30, 46, 5).Add(Box(34, 33, 53, 46, 5), Box(8, 42, 56, 46))),
            new(white, Stroke(2.5, 16, 42, 20, 37).Add(Stroke(2.5, 39, 42, 43, 37))), new(ink, smile)),
    ];

    /// <summary>
    /// Two discs and a triangle with its tip at y 28. Each heart reaches 8.2 to either side of x,
    /// so those at 21 and 43 do not touch.
    /// </summary>
    static PathsD Heart(double x) => Disc(x - 3.6, 39, 4.6).Add(Disc(x + 3.6, 39, 4.6), Poly(0.5, x - 7.6, 37, x, 28, x + 7.6, 37));

    static Icon Face(uint colour, params Icon.Layer[] features)
    {
        Icon.Layer[] layers = [new(colour, Disc(32, 31, 26)), .. features.Select(layer => layer with { IsShaded = false })];
        // Features join the union too, so the outline also runs round horns, hats and hands that
        // stick out past the head.
        var whole = Clipper.Union([.. layers.SelectMany(layer => layer.Shape)], FillRule.NonZero);
        // The wider white shape lies under the ink one, which leaves a white band 3 wide outside a
        // dark line of 2. The plain head spans 6 to 58, and 1 to 63 with its rim.
        return new Icon([new Icon.Layer(white, whole.Grow(5), IsShaded: false), new Icon.Layer(ink, whole.Grow(2), IsShaded: false), .. layers]);
    }
}
