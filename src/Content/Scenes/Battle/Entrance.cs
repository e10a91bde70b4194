using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Lets a unit come onto the field: out of the player's hand, or out of a box. Only its figure does; the unit stands there already.
/// It goes by real time, so that it also ends while the battle waits for the player.
/// </summary>
sealed class Entrance : Component
{
    Vector3 rest;
    float passed;

    /// <summary>Where the figure begins, seen from the unit's place.</summary>
    public required Vector3 From { get; init; }
    public required float Seconds { get; init; }

    /// <summary>How high it jumps on the way. Without it, it falls.</summary>
    public float Jump { get; init; }
    public Action? Landed { get; init; }

    protected override void Created()
    {
        rest = Transform.LocalPosition;
        Place();
    }

    protected override void Frame()
    {
        passed += Clock.RealDelta / Seconds;
        Place();
        if (passed < 1)
            return;
        Transform.LocalPosition = rest;
        IsOn = false;
        Landed?.Invoke();
    }

    void Place()
    {
        var share = Math.Clamp(passed, 0, 1);
        var turned = Vector3.Transform(From, Quaternion.Inverse(Transform.Parent!.Rotation));
        var height = Jump > 0 ? MathF.Sin(share * MathF.PI) * Jump : From.Y * (1 - share * share);
        Transform.LocalPosition = rest + (turned * (1 - share)) with { Y = height };
    }
}
