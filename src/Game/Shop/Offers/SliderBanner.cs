using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A few things on one small plate: each stands there for a while, then the next one pushes it out. The pointer holds it.</summary>
public sealed class SliderBanner : Element
{
    const float stands = 3, slides = 0.5f;

    readonly SliderBannerElement[] banners;
    readonly ScrollDots dots;
    readonly Element slidersContainer;
    int currentIndex;
    double nextSlide = Clock.Real + stands;
    bool slidingPaused;

    public SliderBanner(params SliderBannerElement[] banners)
    {
        this.banners = banners;
        Back = Theme.Plate;
        Entered = _ => slidingPaused = true;
        Left = _ => slidingPaused = false;
        Children =
        [
            new Element { Dock = Dock.Fill, Margin = 4, Clips = true, Children = banners }.As(out slidersContainer),
            new ScrollDots { Dock = Dock.BottomCentre, Position = new(0, 5), PassesPointer = true }.As(out dots),
        ];
        dots.CreateDots(banners.Length);
        dots.SetActiveDot(0);
        foreach (var banner in banners.Skip(1))
            banner.SetActive(false);
        Clicked = () => banners[currentIndex].onClickCallback();
        EachFrame(Slide);
    }

    void Next()
    {
        var (old, next) = (banners[currentIndex], banners[currentIndex = (currentIndex + 1) % banners.Length]);
        var wide = new Vector2(slidersContainer.Width, 0);
        next.SetActive(true);
        old.Animate(slides, share => old.Position = -wide * share, Ease.InOut, () => old.SetActive(false));
        next.Animate(slides, share => next.Position = wide * (1 - share), Ease.InOut);
        dots.SetActiveDot(currentIndex);
    }

    void Slide()
    {
        if (Clock.Real < nextSlide || slidingPaused || banners.Length < 2 || !IsSeen)
            return;
        nextSlide = Clock.Real + stands + slides;
        Next();
    }
}

/// <summary>A banner of the row: a line, what it is about, and where it leads.</summary>
public sealed class SliderBannerElement : Element
{
    internal readonly Action onClickCallback;

    /// <param name="clock">Stands beside the title, which makes room for it.</param>
    public SliderBannerElement(string key, Element content, Action clicked, Countdown? clock = null)
    {
        (Dock, PassesPointer, onClickCallback, content.Dock) = (Dock.Fill, true, clicked, Dock.BottomCentre);
        content.Position = new(0, 14);
        Children =
        [
            content,
            new Row
            {
                Dock = Dock.TopStrip, Margin = (8, 0, clock is null ? 8 : 0, 0), Height = 24, Gap = 6, Children =
                [
                    new Label
                    {
                        Key = key, Grow = 1, Height = 22, Align = clock is null ? Align.Centre : Align.Start, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Size = 16, Weight = Weight.Black, Outline = 0.1f }
                    },
                    .. clock is null ? (Element[])[] : [clock],
                ],
            },
        ];
    }
}
