using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows one banner after the other: it comes in from the right, rests, and leaves to the left as the next one comes.</summary>
public sealed class TweenComercial : ElementComponent
{
    const float rest = 5, isGone = -750;

    static readonly Vector2 waiting = new(286.6982f, 189.0001f), shown = new(-258.9388f, 189.0001f), gone = new(-802.0871f, 189.0001f);

    int current;

    // ---- set with the banners, one for each
    public IReadOnlyList<TweenPosition2D> tween = [];

    protected override void Started()
    {
        foreach (var banner in tween)
            (banner.wAnchorPosition, banner.Element.Position) = (true, waiting);
        if (tween.Count > 0)
            Come(tween[0]);
    }

    /// <summary>A picture that has left waits at the right again.</summary>
    protected override void Frame()
    {
        foreach (var banner in tween)
            if (banner.Element.Position.X < isGone)
                banner.Element.Position = waiting;
    }

    void Come(TweenPosition2D banner)
    {
        (banner.from, banner.to) = (waiting, shown);
        banner.Element.BringToFront();
        banner.Reset();
        banner.Play(() => Run(pauseForNext()));
    }

    IEnumerator<Wait> pauseForNext()
    {
        yield return Wait.Seconds(rest);
        var leaving = tween[current];
        (leaving.from, leaving.to) = (shown, gone);
        leaving.Reset();
        leaving.Play();
        current = (current + 1) % tween.Count;
        if (tween[current] != leaving)
            Come(tween[current]);
        else
            leaving.Play(() => Come(leaving));
    }
}
