using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Title and background of a panel come in softly whenever it is shown.</summary>
public sealed class FadeUIElements : ElementComponent
{
    const float title = 0.7f, background = 0.5f;

    // ---- set with the panel
    public Element? _titleText, _background;

    protected override void Enabled()
    {
        base.Enabled();
        FadeIn(_titleText, title);
        FadeIn(_background, background);
    }

    static void FadeIn(Element? element, float seconds)
    {
        if (element == null)
            return;
        element.Fade = element.Fade.With(0);
        element.FadeTo(element.Fade.With(1), seconds);
    }
}
