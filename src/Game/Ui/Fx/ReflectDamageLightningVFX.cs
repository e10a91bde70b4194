using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A lightning between two things, wherever they go.</summary>
public sealed class ReflectDamageLightningVFX : Component
{
    // ---- set on the template
    public required Beam lightning { get; init; }

    // ---- set for each flash
    public Transform? lightningStart, lightningEnd;

    protected override void Frame()
    {
        lightning.IsOn = lightningStart != null && lightningEnd != null;
        if (lightning.IsOn)
            (lightning.From, lightning.To) = (lightningStart!.Position, lightningEnd!.Position);
    }
}
