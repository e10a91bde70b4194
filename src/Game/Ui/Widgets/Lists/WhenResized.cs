using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells when its element has another height, as lists do in another window.</summary>
sealed class WhenResized : ElementComponent
{
    float height;

    public required Action Resized;

    protected override void Frame()
    {
        base.Frame();
        if (Element.Height == height)
            return;
        height = Element.Height;
        Resized();
    }
}
