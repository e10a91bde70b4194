using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a surface drift as a whole, such as lava that creeps.</summary>
public sealed class TextureAnimation : Component
{
    // ---- set with the thing: units a second, and along which axes
    public float xSpeed, ySpeed;
    public bool animateXAxis, animateYAxis;

    protected override void Frame()
    {
        if (!animateXAxis && !animateYAxis || Get<Figure>() is not { } surface)
            return;
        var way = new Vector2(animateXAxis ? xSpeed : 0, animateYAxis ? ySpeed : 0) * Clock.Delta;
        (surface.Bands, surface.Shine) = (surface.Bands + way, surface.Shine + way);
    }
}
