using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A flash between two places that may move. Each one in a chain is thinner than the one before.</summary>
public sealed class ChainLightningVFX : VisualEffect
{
    static readonly Vector3 chest = new(0, 1.2f, 0);

    Transform? lightningStart, lightningEnd;
    float width;

    // ---- set on the template
    public Beam beam = null!;
    public int targetIndex;

    protected override void Created()
    {
        base.Created();
        width = beam.Width;
    }

    public void Strike(Transform from, Transform to)
    {
        (lightningStart, lightningEnd) = (from, to);
        Object.SetActive(false);
        Object.SetActive(true);
        Step();
    }

    protected override void Step()
    {
        if (lightningStart == null || lightningEnd == null)
            return;
        (beam.From, beam.To) = (lightningStart.Position + chest, lightningEnd.Position + chest);
        beam.Width = width * (1 - 0.1f * targetIndex);
    }
}
