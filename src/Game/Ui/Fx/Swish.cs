using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a blow draws into the air: it sweeps along, fades, and switches itself off.</summary>
public sealed class Swish : Component
{
    const float seconds = 0.22f, sweep = 70, opacity = 0.75f;

    double begun;

    // ---- set on the template
    public required Figure figure;

    protected override void Enabled()
    {
        begun = Clock.Now;
        Step();
    }

    protected override void Step()
    {
        var passed = MathF.Min(1, (float)(Clock.Now - begun) / seconds);
        figure.Transform.LocalRotation = Turn.Heading(sweep * (0.5f - passed));
        figure.Tint = new(1, 1, 1, opacity * (1 - passed));
        if (passed >= 1)
            Object.SetActive(false);
    }
}
