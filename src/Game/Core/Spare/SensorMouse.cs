using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells others when the pointer comes over its object's body, and when it leaves.</summary>
public sealed class SensorMouse : Component
{
    bool isOver;

    public event Action? mouseOver, mouseOut;

    protected override void Frame()
    {
        var (wasOver, over) = (isOver, Camera.Main is { } camera && !OverUI.IsOverUI() && IsHit(camera));
        if (over == wasOver)
            return;
        isOver = over;
        (over ? mouseOver : mouseOut)?.Invoke();
    }

    bool IsHit(Camera camera)
    {
        const float reach = 170;
        var (from, way) = camera.ScreenRay(Input.Pointer);
        return Touch.Ray(from, way, reach, Layers.All, out var hit) && hit.Collider.Object == Object;
    }
}
