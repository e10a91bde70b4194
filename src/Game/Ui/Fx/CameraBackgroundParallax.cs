using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Keeps what is very far away before the camera, wherever it goes, and lets it drift a little against all that is nearer.</summary>
public sealed class CameraBackgroundParallax : Component
{
    // ---- set with the camera, or the main one follows
    public Transform? background;
    public Camera? camera;
    public float parallaxStep = 2, depth = 150;

    protected override void Frame()
    {
        if (background == null)
        {
            IsOn = false;
            return;
        }
        if ((camera.OrNull() ?? Camera.Main)?.Transform is not { } eye)
            return;
        background.Position = eye.Position * parallaxStep + eye.Forward * depth;
        background.Jump();
    }
}
