using System.Numerics;

namespace Ruckus.Game;

/// <summary>Moves an element.</summary>
public sealed class TweenPosition2D : Tween2D
{
    // ---- set with the element
    public Vector2 from, to;

    /// <summary>The places are told from the element's anchor; otherwise they are pixels of the window.</summary>
    public bool wAnchorPosition;

    protected override void Put(float share)
    {
        var place = Vector2.Lerp(from, to, share);
        if (wAnchorPosition)
            Element.Position = place;
        else
            Element.ScreenPosition = place;
    }
}
