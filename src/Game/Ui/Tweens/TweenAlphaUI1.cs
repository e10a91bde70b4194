using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A text that goes and comes back twice, and stays.</summary>
public sealed class TweenAlphaUI1 : ElementComponent
{
    protected override void Started() => Run(Blink());

    IEnumerator<Wait> Blink()
    {
        foreach (var (alpha, seconds) in ((float, float)[])[(0, 2), (1, 2), (0, 2), (1, 1)])
        {
            Element.FadeTo(Colour.White.With(alpha), seconds, gameTime: true);
            yield return Wait.Seconds(seconds);
        }
    }
}
