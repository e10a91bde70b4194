using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What has been dropped comes down to the ground.</summary>
public sealed class PowerUpDrop : Component
{
    double _time;

    // ---- set by whoever makes it
    public Curve curve = Curve.Smooth;
    public float duration = 1;

    protected override void Enabled()
    {
        base.Enabled();
        _time = Clock.Now;
    }

    protected override void CollisionStep()
    {
        var share = (float)(Clock.Now - _time) / duration;
        if (share <= 1)
            Transform.Position = Transform.Position with { Y = float.Lerp(Transform.Position.Y, 0, curve.At(share)) };
    }
}
