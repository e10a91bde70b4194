using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets its camera's whole view tremble for a moment: something went down that one feels in the ground.</summary>
public sealed class VFXCamShake : Component
{
    const float seconds = 1.5f;
    const int degrees = 5;

    Camera camera = null!;
    float startFov;
    bool isShaking;

    protected override void Created() => (camera, startFov) = (Get<Camera>()!, Get<Camera>()!.FieldOfView);

    protected override void Frame() =>
        camera.FieldOfView = startFov + (isShaking ? MathF.Floor(Whim.Value * 2 * degrees * 0.999f) - degrees : 0);

    public void shakeCam()
    {
        isShaking = true;
        After(seconds, () => isShaking = false);
    }
}
