using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Always faces the way the camera looks, as something flat has to that should never be seen from the side.</summary>
public sealed class FaceToCamera : Component
{
    protected override void LateStep()
    {
        if (Camera.Main is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
    }
}
