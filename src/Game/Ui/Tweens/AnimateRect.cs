using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a picture run through its frame, like the stripes of a barber's pole.</summary>
public sealed class AnimateRect : ElementComponent
{
    Vector2 uvOffset;

    // ---- set with the image: how often it passes in a second
    public Vector2 uvAnimationRate = Vector2.UnitX;

    protected override void Frame()
    {
        uvOffset += uvAnimationRate * Clock.Delta;
        var image = (Image)Object;
        image.Region = image.Region with { X = uvOffset.X, Y = uvOffset.Y };
    }
}
