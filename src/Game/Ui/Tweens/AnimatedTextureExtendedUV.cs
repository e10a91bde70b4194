using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows the cells of a sheet one after the other, once, and hides its image when it comes to the last one.</summary>
public sealed class AnimatedTextureExtendedUV : ElementComponent
{
    double stopTime;
    bool isActive;

    // ---- set with the image
    public IReadOnlyList<Sprite> sheet = [];
    public float fps = 5;

    protected override void Started() => Element.IsDrawn = isActive;

    public void StartAnimation() => (isActive, stopTime, Element.IsDrawn) = (true, Clock.Now, true);

    protected override void Frame()
    {
        if (!isActive)
            return;
        var cell = (int)((Clock.Now - stopTime) * fps) % sheet.Count;
        ((Image)Object).Sprite = sheet[cell];
        if (cell == sheet.Count - 1)
            isActive = Element.IsDrawn = false;
    }
}
