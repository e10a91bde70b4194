using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A glider leans into its turns and turns its wings against each other, and comes level again when it flies straight on.</summary>
public sealed class GliderAnimations : Component
{
    const float hullRoll = 10, wingPitch = 15, dumping = 0.8f, straight = 0.02f, most = 90;

    float heading, currentHullRoll, currentWingPitch;

    // ---- set on the template
    public Transform modelRoot = null!, hull = null!;
    public Animator animator = null!;

    protected override void Enabled()
    {
        base.Enabled();
        (heading, currentHullRoll, currentWingPitch) = (modelRoot.Euler.Y, 0, 0);
    }

    protected override void LateStep()
    {
        var angle = MathF.IEEERemainder(modelRoot.Euler.Y - heading, 360);
        heading = modelRoot.Euler.Y;
        if (MathF.Abs(angle) > most)
            return; // was put there
        currentWingPitch = Grow(currentWingPitch, angle, wingPitch);
        currentHullRoll = Grow(currentHullRoll, angle, hullRoll);
        hull.LocalRotation = Turn.Euler(new(0, 0, -currentHullRoll));
        animator.Aim("WingL", Turn.Euler(currentWingPitch, 0, 0));
        animator.Aim("WingR", Turn.Euler(-currentWingPitch, 0, 0));
        if (MathF.Abs(angle) < straight)
            (currentHullRoll, currentWingPitch) = (currentHullRoll * dumping, currentWingPitch * dumping);
    }

    static float Grow(float tilt, float angle, float limit) => Math.Clamp(tilt + angle * limit * Clock.Delta, -limit, limit);
}
