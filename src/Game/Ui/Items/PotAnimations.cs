using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a picture grow and shrink between two sizes for as long as it is on.</summary>
public sealed class PotAnimations : ElementComponent
{
    enum StateAnimation { GROWING, DESCREASES }

    StateAnimation stateAnimations;

    // ---- set with the picture: units a second, and the two sizes
    public float speed = 12, startHeight, maxHeight;

    public float ObjectHeight
    {
        get => Element.Size.X;
        set => Element.Size = new(value);
    }

    protected override void Frame()
    {
        ObjectHeight += (stateAnimations == StateAnimation.GROWING ? speed : -speed) * Clock.Delta;
        if (ObjectHeight >= maxHeight)
            stateAnimations = StateAnimation.DESCREASES;
        else if (ObjectHeight <= startHeight)
            stateAnimations = StateAnimation.GROWING;
    }

    protected override void Disabled() => ObjectHeight = startHeight;
}
