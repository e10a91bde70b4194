using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Kicks an enemy into the air and leaves him dazed.</summary>
public sealed class HipsterKickEffect : WeaponEffect
{
    const float stunTime = 1.2f;

    // ---- set on the template
    public PushBackInfo info = new() { PushForce = 3, PushSpeed = 30 };

    public override void OnReused()
    {
        base.OnReused();
        EndAfter(stunTime);
        if (!NetworkUtils.IsServerOrDebug || Victim is not HeroInfo { dead: false } victim)
            return;
        new PushUp(info).Execute(Transform.Position, victim.meshTransform);
        Stun(victim, stunTime);
        victim.hit(damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
        Flash(victim);
        if (victim.dead)
            return;
        victim.addToCancelableWeapons(this);
        AtEnd(() => victim.removeFromCancelableWeapons(this));
    }

    public override void stop() => EndAfter(0);
}
