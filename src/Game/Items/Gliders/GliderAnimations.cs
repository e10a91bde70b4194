using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A glider leans into its turns, turns its wings against each other and trails its tail, and comes level again when it flies straight on.
/// Rotor and propellers turn all the time, balloons sway. Each figure has those of these parts that suit it.
/// </summary>
public sealed class GliderAnimations : Component
{
    const float hullRoll = 10, wingPitch = 15, sailHdg = 15, rotorSpeed = 160, propelerSpeed = 1000, dumping = 0.8f, straight = 0.02f, most = 90;

    /// <summary>How far balloons lean, and the share of their way from one side to the other that they make in a second.</summary>
    const float baloonLean = 24, baloonSpeedMod = 0.5f;

    float heading, currentHullRoll, currentWingPitch, currentSailAngle, rotor, propeler;
    double t;

    // ---- set on the template
    public Transform modelRoot = null!, hull = null!;
    public Animator animator = null!;

    protected override void Enabled()
    {
        base.Enabled();
        heading = modelRoot.Euler.Y;
        currentHullRoll = 0;
        currentWingPitch = 0;
        currentSailAngle = 0;
    }

    protected override void LateStep()
    {
        if (Animation.IsSeen)
        {
            Propel();
            Sway();
        }
        var angle = MathF.IEEERemainder(modelRoot.Euler.Y - heading, 360);
        heading = modelRoot.Euler.Y;
        if (MathF.Abs(angle) > most)
            return; // was put there
        currentWingPitch = Grow(currentWingPitch, angle, wingPitch);
        currentHullRoll = Grow(currentHullRoll, angle, hullRoll);
        currentSailAngle = Grow(currentSailAngle, angle, sailHdg);
        hull.LocalRotation = Turn.Euler(new(0, 0, -currentHullRoll));
        animator.Aim("WingL", Turn.Euler(currentWingPitch, 0, 0));
        animator.Aim("WingR", Turn.Euler(-currentWingPitch, 0, 0));
        animator.Aim("Tail", Turn.Heading(-currentSailAngle));
        if (MathF.Abs(angle) < straight)
            (currentHullRoll, currentWingPitch, currentSailAngle) = (currentHullRoll * dumping, currentWingPitch * dumping, currentSailAngle * dumping);
    }

    void Propel()
    {
        rotor = (rotor + rotorSpeed * Clock.Delta) % 360;
        animator.Aim("Rotor", Turn.Heading(rotor));
        propeler = (propeler + propelerSpeed * Clock.Delta) % 360;
        animator.Aim("PropellerL", Turn.Euler(0, 0, propeler));
        animator.Aim("PropellerR", Turn.Euler(0, 0, -propeler));
    }

    void Sway()
    {
        t += Clock.Delta * baloonSpeedMod;
        var lean = baloonLean * (float)Math.Cos(Math.PI * t);
        animator.Aim("BalloonL", Turn.Euler(lean / 2, 0, lean));
        animator.Aim("BalloonR", Turn.Euler(lean / 2, 0, -lean));
    }

    static float Grow(float tilt, float angle, float limit) => Math.Clamp(tilt + angle * limit * Clock.Delta, -limit, limit);
}
