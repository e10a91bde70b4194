using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes half of its target's speed.</summary>
public sealed class SlowEnemyEffect : WeaponEffect
{
    public const float speedReduceFactor = 0.5f;

    public override void OnReused()
    {
        base.OnReused();
        if (!NetworkUtils.IsServerOrDebug)
            return;
        EndAfter(Parameters.Stats.Duration);
        if (Victim is not { dead: false } victim || victim == null)
            return;
        Slow(victim, speedReduceFactor, Parameters.Stats.Duration);
        Flash(victim);
        victim.addToCancelableWeapons(this);
        AtEnd(() => victim.removeFromCancelableWeapons(this));
    }

    protected override void Step()
    {
        if (Victim is { } victim && victim != null)
            Transform.Position = victim.meshTransform.Position;
    }

    public override void stop() => EndAfter(0);
}
