using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes the same time to any place, and begins the chain there.</summary>
public sealed class HipsterUmbrellaProjectile : AllocatedProjectile
{
    const float lifetime = 0.4f;

    double time;

    public override void OnReused()
    {
        base.OnReused();
        time = Clock.Now;
    }

    public override bool TravelProjecrtileToTarget()
    {
        var way = MathF.Min(1, (float)(Clock.Now - time) / lifetime);
        Transform.Position = Vector3.Lerp(origin, hitPosition, way);
        return way >= 1;
    }
}
