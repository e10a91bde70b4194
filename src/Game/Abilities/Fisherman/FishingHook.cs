using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Feels for its effect.</summary>
public sealed class FishingHook : Component
{
    public HookUpEffect effect = null!;

    protected override void TouchEntered(Collider other) => effect.CatchTarget(other);
}
