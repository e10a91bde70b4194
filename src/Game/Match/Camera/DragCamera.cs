using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Moves the match camera by a drag over the arena, and lets it run out.</summary>
public sealed class DragCamera
{
    const float DragSpeed = 15, acceleration = 0.025f, fullSpeed = 0.5f, deceleration = 100, slowest = 1;

    float damping;
    Vector2 endDragSpeed;

    public bool IsRunningOut { get; private set; }

    public void Begin() => IsRunningOut = false;

    public void Drag(Vector2 delta)
    {
        if (damping < fullSpeed)
            damping += acceleration;
        endDragSpeed = -delta * Clock.Delta * DragSpeed * damping * SavedPreferences.MouseSensitivityFactor;
        MapFollow.Instance.OrNull()?.moveCamera(endDragSpeed.X, endDragSpeed.Y);
    }

    public void End() => IsRunningOut = MathF.Abs(endDragSpeed.X) >= slowest || MathF.Abs(endDragSpeed.Y) >= slowest;

    public void Frame()
    {
        if (!IsRunningOut)
            return;
        endDragSpeed = new(Slow(endDragSpeed.X), Slow(endDragSpeed.Y));
        IsRunningOut = endDragSpeed != Vector2.Zero;
        MapFollow.Instance.OrNull()?.moveCamera(endDragSpeed.X, endDragSpeed.Y);

        static float Slow(float speed) => MathF.Abs(speed) <= slowest ? 0 : MathF.Sign(speed) * MathF.Max(0, MathF.Abs(speed) - deceleration * Clock.Delta);
    }
}
