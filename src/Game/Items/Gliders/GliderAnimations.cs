using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The moving parts of a glider. It leans into its turns and comes level again when it flies straight on;
/// what else moves depends on its kind.
/// </summary>
public abstract class GliderParts : Component
{
    const float hullRoll = 10, dumping = 0.8f, straight = 0.02f, most = 90;

    protected const float wingPitch = 15;

    readonly List<Tilt> tilts = [];
    readonly Tilt currentHullRoll;
    float heading;

    protected GliderParts() => currentHullRoll = TiltUpTo(hullRoll);

    // ---- set on the template
    public Transform modelRoot = null!, hull = null!;
    public Animator animator = null!;

    /// <summary>Grows as long as the glider turns.</summary>
    protected sealed class Tilt(float limit)
    {
        public float Value { get; private set; }

        public void Grow(float angle) => Value = Math.Clamp(Value + angle * limit * Clock.Delta, -limit, limit);
        public void Settle(float share) => Value *= share;
    }

    protected Tilt TiltUpTo(float limit)
    {
        var tilt = new Tilt(limit);
        tilts.Add(tilt);
        return tilt;
    }

    protected override void Enabled()
    {
        base.Enabled();
        heading = modelRoot.Euler.Y;
        tilts.ForEach(tilt => tilt.Settle(0));
    }

    protected override void LateStep()
    {
        if (Animation.IsSeen)
            Run();
        var angle = MathF.IEEERemainder(modelRoot.Euler.Y - heading, 360);
        heading = modelRoot.Euler.Y;
        if (MathF.Abs(angle) > most)
            return; // was put there
        tilts.ForEach(tilt => tilt.Grow(angle));
        hull.LocalRotation = Turn.Euler(new(0, 0, -currentHullRoll.Value));
        Lean();
        if (MathF.Abs(angle) < straight)
            tilts.ForEach(tilt => tilt.Settle(dumping));
    }

    /// <summary>What moves all the time.</summary>
    protected virtual void Run() { }

    /// <summary>What moves with a turn.</summary>
    protected virtual void Lean() { }
}

/// <summary>Turns its wings against each other, and has two propellers.</summary>
public class GliderAnimations : GliderParts
{
    readonly Tilt currentWingPitch;
    float propeler;

    public GliderAnimations() => currentWingPitch = TiltUpTo(wingPitch);

    /// <summary>Degrees a second.</summary>
    protected virtual float PropelerSpeed => 1000;

    protected override void Run()
    {
        propeler = (propeler + PropelerSpeed * Clock.Delta) % 360;
        animator.Aim("PropellerL", Turn.Euler(0, 0, propeler));
        animator.Aim("PropellerR", Turn.Euler(0, 0, -propeler));
    }

    protected override void Lean() => Turned(currentWingPitch.Value);

    protected virtual void Turned(float pitch)
    {
        animator.Aim("WingL", Turn.Euler(pitch, 0, 0));
        animator.Aim("WingR", Turn.Euler(-pitch, 0, 0));
    }
}

/// <summary>Lifts one soft wing and lowers the other.</summary>
public sealed class GliderAnimationsDonut : GliderAnimations
{
    protected override void Turned(float pitch)
    {
        animator.Aim("WingL", Turn.Euler(0, 0, pitch));
        animator.Aim("WingR", Turn.Euler(0, 0, pitch));
    }
}

/// <summary>Trails a sail behind two quick propellers.</summary>
public sealed class GliderAnimationsCheese : GliderAnimations
{
    const float sailHdg = 15;

    readonly Tilt currentSailAngle;

    public GliderAnimationsCheese() => currentSailAngle = TiltUpTo(sailHdg);

    protected override float PropelerSpeed => 2000;
    protected override void Turned(float pitch) => animator.Aim("Tail", Turn.Heading(-currentSailAngle.Value));
}

/// <summary>Hangs on a rotor.</summary>
public sealed class GliderAnimationsSpinner : GliderParts
{
    const float rotorSpeed = 500;

    float rotor;

    protected override void Run()
    {
        rotor = (rotor + rotorSpeed * Clock.Delta) % 360;
        animator.Aim("Rotor", Turn.Heading(rotor));
    }
}

/// <summary>Is helped by two balloons that sway from one side to the other.</summary>
public sealed class GliderAnimationsWhale : GliderAnimations
{
    /// <summary>At 90 a balloon stands upright.</summary>
    static readonly Vector2 baloonMin = new(60, -40), baloonMax = new(90, 0);

    /// <summary>The share of its way that a balloon makes in a second.</summary>
    const float baloonSpeedMod = 0.5f;

    double t;

    protected override void Run()
    {
        t = (t + Clock.Delta * baloonSpeedMod) % 2;
        var share = (float)(t < 1 ? t : 2 - t);
        var lean = Vector2.Lerp(baloonMin, baloonMax, share * share * (3 - 2 * share));
        animator.Aim("BalloonL", Turn.Euler(lean.X - 90, 0, lean.Y));
        animator.Aim("BalloonR", Turn.Euler(lean.X - 90, 0, -lean.Y));
    }
}
