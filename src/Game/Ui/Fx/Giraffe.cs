using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Looks about over the hedge, and is surprised now and then.</summary>
public sealed class Giraffe : Component
{
    Vector3 second, third;

    // ---- set with the thing: the middle and the upper part of the neck, each hanging on the one below
    public required SceneObject neck2, neck3;
    public Animator? animator;
    public float idleTime = 30, idleTimeTolerance = 10;

    protected override void Started()
    {
        (second, third) = (neck2.Transform.LocalEuler, neck3.Transform.LocalEuler);
        Run(Surprise());
    }

    IEnumerator<Wait> Surprise()
    {
        while (true)
        {
            yield return Wait.Seconds(idleTime + Whim.Range(-idleTimeTolerance, idleTimeTolerance));
            animator?.Trigger("surprise");
        }
    }

    protected override void LateStep()
    {
        var now = (float)Clock.Now;
        neck2.Transform.LocalRotation = Turn.Euler(second + new Vector3(10 * MathF.Sin(now), 0, 2 * MathF.Cos(2 * now) + 4));
        neck3.Transform.LocalRotation = Turn.Euler(third + new Vector3(30 * MathF.Sin(now), 0, 5 * MathF.Cos(2 * now) + 10));
    }
}
