using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A dot for each page, and a bright one for the page that is seen.</summary>
public sealed class ScrollDots : Row
{
    static readonly Surface dot = new() { Fill = Colour.White, Corner = 6 };

    // ---- set with the dots
    public Colour activeColor = Colour.White, notActiveColor = Colour.White.With(0.5f);

    public ScrollDots() => (Gap, PassesPointer) = (8, true);

    public void CreateDots(int count)
    {
        Children = [.. Enumerable.Range(0, count).Select(_ => new Element { Size = new(12), Back = dot })];
        ResetDots();
    }

    public void ResetDots() => SetActiveDot(0);

    public void SetActiveDot(int index) => Light(at => at == index);

    /// <param name="share">How far the view has gone. At both ends, and beyond, the dots stay as they are.</param>
    public void SetDots(float share)
    {
        if (share is not (> 0 and < 1))
            return;
        var (width, from) = (1f / Children.Count, 0f);
        Light(_ => share > from & share < (from += width));
    }

    void Light(Func<int, bool> isActive)
    {
        for (var i = 0; i < Children.Count; i++)
            Children[i].Tint = isActive(i) ? activeColor : notActiveColor;
    }
}
