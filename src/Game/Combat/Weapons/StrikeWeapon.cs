using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hurts its target at once.</summary>
public sealed class StrikeWeapon : Weapon
{
    public EffectTypes.Type hitEffectNr;

    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        if (ActorOf(target) is { } victim && victim != null)
        {
            if (!victim.dead)
                victim.hit(damage * factor, owner, hitEffectNr, weaponStats.Spares(victim), weaponStats.damageType);
            OnWeaponFired(new(this, owner, victim));
        }
        InUse = false;
    }
}
