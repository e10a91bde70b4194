using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a picture flash green three times.</summary>
public sealed class fadeColor : ElementComponent
{
    static readonly Colour green = 0x00FF00;

    protected override void Started() => Run(Flash());

    IEnumerator<Wait> Flash()
    {
        foreach (var (colour, seconds) in ((Colour, float)[])[(Colour.White, 1), (green, 1), (Colour.White, 1), (green, 1), (Colour.White, 3), (green, 1)])
        {
            Element.FadeTo(colour.With(Element.Fade.A), seconds);
            yield return Wait.Seconds(1);
        }
        Element.FadeTo(Colour.White.With(Element.Fade.A), 1);
    }
}
