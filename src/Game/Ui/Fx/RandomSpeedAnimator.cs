using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Small and busy things move faster than they were made to, each at a pace of its own.</summary>
public sealed class RandomSpeedAnimator : Component
{
    protected override void Started() => Get<Animator>()!.Speed = Whim.Range(1.5f, 2.5f);
}
