using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A springy button: it shrinks while it is held and swells when it is let go.</summary>
public sealed class ButtonPressAnimation : ElementComponent
{
    const float idleScale = 1, maxScale = 1.2f, minScale = 0.9f, minPressedScale = 0.85f;

    /// <summary>Seconds.</summary>
    const float scaleToMaxTime = 0.1f, scaleToIdleTime = 0.05f, scaleToMinTime = 0.125f, scaleToMinPressedTime = 0.125f;

    // ---- set with the button
    /// <summary>What shrinks and swells; the button itself if nothing else is set.</summary>
    public Element? content;

    Routine? scaling;

    Element Content => content ?? Element;

    protected override void Created()
    {
        base.Created();
        Element.Pressed += _ => ButtonDown();
        Element.Released += _ => ButtonRelease();
    }

    protected override void Enabled()
    {
        base.Enabled();
        SetToIdleScale();
    }

    public void SetToIdleScale() => Content.Scale = new(idleScale);

    public void ButtonPressed() => ScaleTo(minScale, scaleToMinTime);
    public void ButtonDown() => ScaleTo(minPressedScale, scaleToMinPressedTime);
    public void ButtonRelease() => ScaleTo(maxScale, scaleToMaxTime, () => ScaleTo(idleScale, scaleToIdleTime));

    /// <summary>As if it had been clicked, twice as fast. Whatever is pressed meanwhile drops the rest.</summary>
    public void AnimateClick(Action? done = null) =>
        ScaleTo(minScale, scaleToMinTime / 2, () => ScaleTo(maxScale, scaleToMaxTime / 2, () => ScaleTo(idleScale, scaleToIdleTime / 2, done)));

    void ScaleTo(float scale, float seconds, Action? done = null)
    {
        Stop(scaling);
        if (Element.IsActiveInScene)
            scaling = Run(Scale(scale, seconds, done));
    }

    IEnumerator<Wait> Scale(float scale, float seconds, Action? done)
    {
        var (from, started) = (Content.Scale, Clock.Now);
        for (var share = IsOn ? 0f : 2; share <= 1;)
        {
            yield return Wait.Next;
            share = (float)(Clock.Now - started) / seconds;
            Content.Scale = Vector2.Lerp(from, new(scale), Math.Min(1, share));
        }
        done?.Invoke();
    }
}
