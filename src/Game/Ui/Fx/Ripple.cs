using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A ring that runs over the ground and is gone. It plays whenever its object is switched on, and switches it off.</summary>
public sealed class Ripple : Component
{
    const float opacity = 0.9f;

    double begun;

    // ---- set on the template
    public required GroundMark mark;
    public float from = 0.4f, to = 2.4f, seconds = 0.6f;

    protected override void Enabled()
    {
        begun = World.IsCatchingUp ? double.NegativeInfinity : Clock.Now;
        Step();
    }

    protected override void Step()
    {
        var passed = MathF.Min(1, (float)(Clock.Now - begun) / seconds);
        mark.Reach = from + (to - from) * (1 - (1 - passed) * (1 - passed));
        mark.Opacity = opacity * MathF.Min(1, 2 * (1 - passed));
        if (passed >= 1)
            Object.SetActive(false);
    }
}
