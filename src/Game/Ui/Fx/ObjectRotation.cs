using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns on its foot until somebody presses it; whoever drags it turns it himself.</summary>
public sealed class ObjectRotation : Component
{
    const float reach = 170;

    /// <summary>How far a pixel counts.</summary>
    const float aDrag = 0.05f;

    bool isHeld;
    float pointer;

    // ---- set with the thing: radians a second
    public float rotationSpeed = 1;
    public bool autorotation = true;

    protected override void Step()
    {
        if (autorotation)
            Rotate(rotationSpeed * Clock.Delta);
        if (Input.WentDown(MouseButton.Left) && IsPressed)
            (isHeld, autorotation) = (true, !autorotation);
        isHeld &= Input.IsDown(MouseButton.Left);
        var moved = Input.Pointer.X - pointer;
        pointer = Input.Pointer.X;
        if (!isHeld || moved == 0)
            return;
        autorotation = false;
        Rotate(-MathF.Tau * moved * aDrag * Clock.Delta);
    }

    void Rotate(float angle) => Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle);

    bool IsPressed
    {
        get
        {
            if (Camera.Main is not { } camera || OverUI.IsOverUI())
                return false;
            var (from, way) = camera.ScreenRay(Input.Pointer);
            return Touch.Ray(from, way, reach, Layers.All, out var hit) && hit.Collider.Object == Object;
        }
    }
}
