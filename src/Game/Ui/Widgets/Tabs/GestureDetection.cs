using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows a swipe to the side from a small move.</summary>
public sealed class GestureDetection : ElementComponent
{
    Vector2 startPos, endPos;

    // ---- set with the element
    /// <summary>Pixels.</summary>
    public float detectionThreshold = 100;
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
