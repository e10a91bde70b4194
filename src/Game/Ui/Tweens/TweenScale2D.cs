using System.Numerics;

namespace Ruckus.Game;

/// <summary>Lets an element grow or shrink.</summary>
public sealed class TweenScale2D : Tween2D
{
    // ---- set with the element
    public Vector2 from, to;

    protected override void Put(float share) => Element.Scale = Vector2.Lerp(from, to, share);
}
