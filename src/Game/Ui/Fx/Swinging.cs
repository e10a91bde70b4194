using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hangs from something and moves a little in the wind.</summary>
public sealed class Swinging : Component
{
    Vector3 initial;

    // ---- set with the thing: neighbours with different ones don't swing as one
    public float delay;

    protected override void Started() => initial = Transform.LocalEuler;

    protected override void Step()
    {
        var now = (float)Clock.Now;
        var sway = 10 * MathF.Sin(now + delay);
        Transform.LocalRotation = Turn.Euler(initial.X + sway, initial.Y + sway, initial.Z + MathF.Sin(now + 10 * delay));
    }
}
