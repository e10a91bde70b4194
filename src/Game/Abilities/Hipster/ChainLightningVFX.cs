using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A flash between two places that may move.</summary>
public sealed class ChainLightningVFX : Component
{
    static readonly Vector3 chest = new(0, 1.2f, 0);

    Transform? lightningStart, lightningEnd;

    // ---- set on the template
    public Beam beam = null!;
    public float lifetime = 0.7f;

    public void Strike(Transform from, Transform to)
    {
        (lightningStart, lightningEnd) = (from, to);
        Object.SetActive(true);
        Step();
        After(lifetime, () => Object.SetActive(false));
    }

    protected override void Step()
    {
        if (lightningStart != null && lightningEnd != null)
            (beam.From, beam.To) = (lightningStart.Position + chest, lightningEnd.Position + chest);
    }
}
