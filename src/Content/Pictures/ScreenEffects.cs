using System.Numerics;
using Clipper2Lib;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>What abilities leave on the screen of whom they strike: at its edges, and soon gone, so that the fight stays in sight.</summary>
static class ScreenEffects
{
    static readonly Icon
        scratch = Flat(0xFFF4E8, Curve(0, 30, 22, 37, 46, 38, 64, 33, 46, 34, 22, 33)),
        soot = Flat(0x2B2440, Curve(0, 30, 14, 40, 34, 37, 52, 42, 64, 33, 50, 29, 32, 30, 14, 25)),
        bang = new(new(0xE8484A, Star(32, 32, 31, 17, 9, 1)), new(0xFFD84C, Star(32, 32, 23, 13, 9, 1, 12))),
        sole = new(new(0x5A3A2E, Oval(32, 44, 26, 34).Add(Box(22, 4, 42, 20, 8))),
            new(0x7A5240, Box(24, 36, 40, 39).Add(Box(24, 44, 40, 47), Box(25, 52, 39, 55), Box(26, 9, 38, 12)))),
        cream = new(new(0xFFF4E4, Curve(8, 40, 16, 58, 34, 60, 52, 56, 58, 40, 50, 30, 48, 8, 43, 8, 41, 28, 30, 26, 28, 14, 23, 14, 21,
            28)), new(0xC8553D, Disc(40, 50, 6)), new(0x8A5A3C,
            Disc(19, 45, 2).Add(Disc(28, 38, 1.6), Disc(49, 36, 2), Disc(33, 54, 1.5)))),
        crack = Flat(0xEAF8FF, Stroke(1.6, 32, 32, 20, 44, 16, 60)
            .Add(Stroke(1.4, 32, 32, 46, 42, 62, 44), Stroke(1.6, 32, 32, 42, 18, 38, 2), Stroke(1.2, 32, 32, 16, 26, 2, 30),
            Stroke(1, 20, 44, 6, 48), Stroke(1, 42, 18, 56, 10), Stroke(1, 24, 40, 46, 42))),
        feather = new(new(0xFFFFFF, Curve(32, 62, 44, 44, 42, 22, 32, 10, 22, 22, 20, 44)), new(0xF6B93B, Stroke(2, 32, 2, 32, 50))),
        teeth = new(new(0xE87890, Box(0, 34, 64, 64, 6)),
            new(0xFFFBF0, Box(2, 6, 15, 42, 5).Add(Box(17, 2, 31, 42, 5), Box(33, 2, 47, 42, 5), Box(49, 6, 62, 42, 5))));

    public static void Open() => ImageEffectsFactory.Database = new Dictionary<string, Func<CombinedImageEffect>>
    {
        ["cut"] = () => Show(0.05f, [.. Sides(3, (side, row) => Drawn(scratch, side, 150 - row * 130, 460, 150, side * (28 + row * 6), FillWay.Right))]),
        ["whip"] = () => Show(0.04f, Drawn(soot, -1, 40, 560, 190, 18, FillWay.Right), Drawn(soot, 1, -40, 560, 190, 18, FillWay.Right)),
        ["bump"] = () => Show(0.08f, [.. Sides(1, (side, _) => Fading(Picture(bang, side, side * 130, 200, 200), 0.15f,
            new TweenScaleUpImageEffect { _speed = 1.6f, _duration = 1 }))]),
        ["kick"] = () => Show(0.02f, Fading(Picture(sole, 1, 60, 230, 300, -24), 0.35f,
            new TweenScaleImageEffect { _speed = 1.5f, _to = new(1.12f), _duration = 0.9f })),
        ["jar"] = () => Show(0.06f, Fading(Picture(crack, -1, 170, 420, 420), 0.4f), Fading(Picture(crack, 1, -120, 520, 520, 130), 0.4f)),
        ["cake"] = () => Show(0.05f, [.. Sides(2, (side, row) => Fading(Picture(cream, side, 250 - row * 230, 190 - row * 40, 230), 0.45f,
            new ScrollImageEffect { _direction = -Vector2.UnitY, _speed = 40, _acceleration = 6, _duration = 1.3f }))]),
        ["bite"] = () => Show(0, Bite(1), Bite(-1)),
        ["duck"] = () => Show(0.03f, [.. Enumerable.Range(0, 7)
            .Select(_ => With(new Image(feather) { Size = new(54, 54) },
            new TweenPositionImageEffect { _speed = 0.8f, _to = new(0, -60), _duration = 1.6f }))]),
        ["lightning"] = () => Show(0.02f,
        [
            Fading(new Image { Dock = Dock.Fill, Back = new() { Fill = 0xE4F4FF, Corner = 0 }, Tint = Colour.White.With(0.45f) }, 0),
            .. Sides(1, (side, _) => Fading(Picture(Icons.Bolt, side, 60, 220, 330, side * 12), 0.2f,
                new TweenScaleUniversalImageEffect { _from = 0.8f, _to = 1.1f, _speed = 5, _duration = 1 })),
        ]),
    };

    /// <summary>Pictures that begin one after the other.</summary>
    static CombinedImageEffect Show(float apart, params Image[] pictures)
    {
        var all = new Element { Dock = Dock.Fill, PassesPointer = true, Children = pictures };
        foreach (var picture in pictures)
            picture.SetActive(false);
        return all.Add(new CombinedImageEffect
        {
            _effects = [.. pictures.SelectMany(picture => picture.GetAll<ImageEffect>(alsoInactive: true))], _splitTime = apart, _destroyAfter = 1.6f
        });
    }

    static IEnumerable<Image> Sides(int rows, Func<int, int, Image> make) =>
        Enumerable.Range(0, rows * 2).Select(index => make(index % 2 == 0 ? -1 : 1, index / 2));

    /// <param name="side">-1 for the left edge, 1 for the right one.</param>
    static Image Picture(Sprite sprite, int side, float height, float width, float tall, float angle = 0) => new(sprite)
    {
        Dock = new(Anchor.At(side < 0 ? 0 : 1, 0.5f), new(0.5f)), Position = new(-side * width * 0.3f, height),
        Size = new(width, tall), KeepsShape = false, Angle = angle, Tint = Colour.White.With(0.85f),
    };

    /// <summary>A stroke that runs over the screen, and after it.</summary>
    static Image Drawn(Sprite sprite, int side, float height, float width, float tall, float angle, FillWay way)
    {
        var image = Picture(sprite, side, height, width, tall, angle);
        (image.Fill, image.FillWay) = (0, way);
        return Fading(image, 0.2f, new FillInImageEffect { _speed = 0.2f, _duration = 1 });
    }

    static Image Fading(Image image, float delay, params ImageEffect[] others) =>
        With(image, [.. others, new FadeOutImageEffect { _delay = delay, _speed = 0.04f, _duration = 0.8f }]);

    /// <summary>From above and from below.</summary>
    static Image Bite(int side) => With(new Image(teeth)
    {
        Dock = new(Anchor.At(0.5f, side < 0 ? 0 : 1), new(0.5f)), Position = new(0, side * 40),
        Size = new(620, 150), KeepsShape = false, Angle = side < 0 ? 180 : 0,
    }, new FadeInImageEffect { _speed = 0.12f, _duration = 0.7f }, new ScrollImageEffect { _direction = -Vector2.UnitY, _speed = 130, _duration = 0.7f });

    static Image With(Image image, params ImageEffect[] effects)
    {
        foreach (var effect in effects)
            image.Add(effect);
        return image;
    }

    static Icon Flat(uint colour, PathsD shape) => new(new Icon.Layer(colour, shape, IsShaded: false));
}
