using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A glider leans into its turns, and comes level again when it flies straight on.</summary>
public sealed class GliderAnimations : Component
{
    const float hullRoll = 10, dumping = 0.8f, straight = 0.02f, most = 90;

    float heading, currentHullRoll;

    // ---- set on the template
    public Transform modelRoot = null!, hull = null!;

    protected override void Enabled()
    {
        base.Enabled();
        (heading, currentHullRoll) = (modelRoot.Euler.Y, 0);
    }

    protected override void LateStep()
    {
        var angle = MathF.IEEERemainder(modelRoot.Euler.Y - heading, 360);
        heading = modelRoot.Euler.Y;
        if (MathF.Abs(angle) > most)
            return; // was put there
        currentHullRoll = Math.Clamp(currentHullRoll + angle * hullRoll * Clock.Delta, -hullRoll, hullRoll);
        hull.LocalRotation = Turn.Euler(new(0, 0, -currentHullRoll));
        if (MathF.Abs(angle) < straight)
            currentHullRoll *= dumping;
    }
}
