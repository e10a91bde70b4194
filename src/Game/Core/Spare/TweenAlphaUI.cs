using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A text that fades within a second, and is gone once nobody shows it any more.</summary>
public sealed class TweenAlphaUI : ElementComponent
{
    protected override void Started() => Element.FadeTo(Colour.White.With(0), 1, gameTime: true);

    protected override void Disabled()
    {
        Object.Destroy();
        base.Disabled();
    }
}
