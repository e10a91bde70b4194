using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Throws its camera about for a few pictures, and has it look at one thing all the while.</summary>
public sealed class CamerShake : Component
{
    const float intensity = 0.3f, decay = 0.1f;

    float shake_intensity;

    public required Camera camera { get; init; }
    public required Transform target { get; init; }

    public void ShakeCam() => shake_intensity = intensity;

    protected override void Frame()
    {
        if (shake_intensity > 0)
        {
            camera.Transform.Position += Anywhere();
            shake_intensity -= decay;
        }
        camera.Transform.LookAt(target.Position);
    }

    /// <summary>A place at most one unit away.</summary>
    static Vector3 Anywhere()
    {
        while (true)
            if (new Vector3(Whim.Range(-1, 1), Whim.Range(-1, 1), Whim.Range(-1, 1)) is var place && place.Length() <= 1)
                return place;
    }
}
