using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All small movements of the interface side by side.</summary>
[Page("Tweens")]
sealed class TweensPage : Column
{
    static readonly Sprite[] faces = [Icons.Coin, Icons.Gem, Icons.Trophy, Icons.Heart];

    public TweensPage()
    {
        Dock = Dock.Centre;
        Gap = 14;
        Align = Align.Centre;
        Children =
        [
            new Row
            {
                Gap = 26, Align = Align.Centre,
                Children = [Watcher(), Flashing(), Turning(), Stripes(), new Spinner(), Counter(), Beating(), Fitting(), Closing()]
            },
            new Element { Size = new(1100, 84), Clips = true, Back = Theme.Well, Children = [Banners()] },
            new Label { Style = Theme.Body, Width = 420, Height = 26, Overflow = Overflow.Run }.As(out var news),
            new Label("•••") { Style = Theme.Heading }.As(out var blinks),
        ];
        news.Add(new NewsLabelTween { textInLabelInfo = "0123456789 ABCDEFGHIJKLMNOPQRSTUVWXYZ abcdefghijklmnopqrstuvwxyz" });
        blinks.Add<TweenAlphaUI1>();
    }

    /// <summary>Two eyes that follow the pointer.</summary>
    static Row Watcher() => new()
    {
        Gap = 4,
        Children = [.. Enumerable.Range(0, 2).Select(_ =>
        {
            var pupil = new Element { Size = new(18), Back = new() { Fill = Theme.Ground, Corner = 9 } };
            pupil.Add(new Eye { deltaSizeX = 26, deltaSizeY = 26 });
            return new Element { Size = new(46), Back = new() { Fill = Colour.White, Corner = 23 }, Children = [pupil] };
        })],
    };

    static Image With(ElementComponent movement, Sprite sprite)
    {
        var image = new Image(sprite) { Size = new(54) };
        image.Add(movement);
        return image;
    }

    static Image Flashing() => With(new fadeColor(), Icons.Flag);
    static Image Turning() => With(new ChangeImages { Images = faces }, faces[0]);
    static Image Stripes() => With(new AnimateRect { uvAnimationRate = new(0.5f, 0) }, Icons.Cards);
    static Image Beating() => With(new TweenScale2D { playOnStart = true, from = new(0.4f), to = Vector2.One, time = 0.6f }, Icons.Star);

    /// <summary>Larger in wide windows.</summary>
    static Image Fitting() => With(new CustomUIElemntScale { scaleMobileUltiaWide = 1.4f, scaleSqareScreen = 0.8f }, Icons.Shield);

    static CentralTarget Closing()
    {
        var sight = new CentralTarget();
        sight.locking(circles: true, 0.004f);
        return sight;
    }

    static Label Counter()
    {
        var label = new Label { Style = Theme.Title, Width = 120 };
        var count = label.Add<NumberShowAnimation>();
        count.After(0.1f, () => count.ShowNumber(234.5f));
        return label;
    }

    static Element Banners()
    {
        var row = new Element { Dock = Dock.Centre, Position = new(0, -189), Children = [.. faces.Select(face => new Image(face) { Size = new(70) })] };
        row.Add(new TweenComercial { tween = [.. row.Children.Select(banner => banner.Add<TweenPosition2D>())] });
        return row;
    }
}
