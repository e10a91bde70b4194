using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows a swipe to the side from a small move.</summary>
public sealed class GestureDetection : ElementComponent
{
    /// <summary>Pixels.</summary>
    const float detectionThreshold = 100;

    Vector2 startPos, endPos;

    // ---- set with the element
    public Action? swipeRight, swipeLeft;

    protected override void Created()
    {
        base.Created();
        Element.DragBegan += _ => OnDragBegin();
        Element.DragEnded += _ => OnDragEnd();
    }

    public void OnDragBegin() => startPos = Pointers.Of(0).Position;

    public void OnDragEnd()
    {
        endPos = Pointers.Of(0).Position;
        var way = endPos.X - startPos.X;
        if (MathF.Abs(way) >= detectionThreshold)
            (way > 0 ? swipeRight : swipeLeft)?.Invoke();
    }
}
