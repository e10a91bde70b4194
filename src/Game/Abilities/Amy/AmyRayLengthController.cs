using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A beam that turns with its object.</summary>
public sealed class AmyRayLengthController : Component
{
    // ---- set on the template
    public Beam Beam = null!;
    public Vector3 From, To;

    protected override void LateStep() => (Beam.From, Beam.To) = (Transform.ToWorld(From), Transform.ToWorld(To));
}
