/*
 * Dragging moves the camera over the ground at a strength, damping, that grows with each OnDrag
 * and shrinks with each frame after OnEndDrag. Both paths end in Move, which reuses the last
 * delta, so the glide keeps the direction of the last drag.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A camera that is dragged over the ground, and glides on for a moment.</summary>
public sealed class testDragCamera : Component
{
    public sealed class Smooth
    {
        public float Speed = 0.5f, Acceleration = 0.05f;
    }

    public Camera camera = null!;
    public bool horizontalLayout = true;
    public float angle = -45, tabletCameraMoveFactor = 1.28f, DragSpeed = 5;
    public Smooth smooth = new();

    public bool endDrag { get; private set; }
    public float damping { get; private set; }

    Vector2 delta;

    protected override void Started()
    {
        GameVars.horizontalLayout = horizontalLayout;
        angle = horizontalLayout ? -45 : 0;
        camera.Transform.LocalEuler = new(60, angle, 0);
    }

    public void OnBeginDrag() => endDrag = false;

    public void OnDrag(Vector2 moved)
    {
        delta = moved;
        // With the defaults a step is 0.5 * 0.05 = 0.025, so full strength takes about 20 drag
        // calls, and the glide about as many frames.
        if (damping < smooth.Speed)
            damping += smooth.Speed * smooth.Acceleration;
        Move();
    }

    public void OnEndDrag() => endDrag = true;

    protected override void Frame()
    {
        // OnBeginDrag clears endDrag, which stops a glide at once but keeps the strength it still
        // had.
        if (!endDrag)
            return;
        if (damping > 0)
            damping -= smooth.Speed * smooth.Acceleration;
        else
            endDrag = false;
        Move();
    }

    void Move()
    {
        // Negative, so that the camera goes against the pointer and the ground seems to stick to
        // it.
        var by = -delta * Clock.RealDelta * DragSpeed * damping;
        // The camera is turned by angle in this layout, so the movement on the screen has to be
        // turned as well to match the ground that is seen.
        if (GameVars.horizontalLayout)
            by = MathUtils.RotateVector2(by, -angle);
        moveCamera(by.X, by.Y);
    }

    public void moveCamera(float dx, float dy) =>
        camera.Transform.Position += new Vector3(dx * tabletCameraMoveFactor, 0, dy * tabletCameraMoveFactor);
}
