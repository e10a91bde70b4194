using System.Numerics;

namespace Ruckus.Game;

/// <summary>Older panels slide in from above, and out again before they are hidden.</summary>
public abstract class SlidingPanel : BasePanel
{
    static readonly Vector2 away = new(0, 900);

    readonly TweenPosition2D slide;
    bool displayed;

    protected SlidingPanel(string name) : base(name) => slide = Add(new TweenPosition2D { wAnchorPosition = true, time = 0.3f });

    /// <summary>Some of them are simply there.</summary>
    protected virtual bool Slides => true;

    public override bool isDisplayed => displayed;

    public override void showHide(bool show)
    {
        displayed = show;
        if (show || !Slides)
            base.showHide(show);
        if (!Slides)
            return;
        (slide.from, slide.to) = (show ? away : Vector2.Zero, show ? Vector2.Zero : away);
        slide.Reset();
        slide.Play(onFinishShowHide);
    }

    void onFinishShowHide()
    {
        if (!displayed)
            base.showHide(false);
    }
}
