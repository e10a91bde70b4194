using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Moves the match camera by a drag over the arena, and lets it run out.</summary>
public sealed class DragCamera
{
    /// <summary>For a pull over the window's whole height, so that the ground goes along with the pointer on any screen and at any frame rate.</summary>
    const float DragSpeed = 360;

    const float acceleration = 0.025f, fullSpeed = 0.5f, deceleration = 100, slowest = 1;

    float damping;
    Vector2 endDragSpeed;
    Vector2? last;

    /// <summary>Once a drawn frame. A drag goes on as long as the button is held, wherever the pointer goes.</summary>
    public void Frame(bool isHeld, bool mayBegin)
    {
        if (isHeld && last is { } from)
            Drag(Input.Pointer - from);
        else if (!isHeld)
            RunOut();
        last = isHeld && (mayBegin || last is not null) ? Input.Pointer : null;
    }

    void Drag(Vector2 delta)
    {
        damping = MathF.Min(fullSpeed, damping + acceleration);
        endDragSpeed = -delta / Canvas.Window.Y * DragSpeed * damping * SavedPreferences.MouseSensitivityFactor;
        MapFollow.Instance.OrNull()?.moveCamera(endDragSpeed.X, endDragSpeed.Y);
    }

    void RunOut()
    {
        endDragSpeed = new(Slow(endDragSpeed.X), Slow(endDragSpeed.Y));
        if (endDragSpeed != Vector2.Zero)
            MapFollow.Instance.OrNull()?.moveCamera(endDragSpeed.X, endDragSpeed.Y);

        static float Slow(float speed) => MathF.Abs(speed) <= slowest ? 0 : MathF.Sign(speed) * MathF.Max(0, MathF.Abs(speed) - deceleration * Clock.Delta);
    }
}
