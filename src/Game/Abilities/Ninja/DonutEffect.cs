using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A giant donut round somebody's neck. It hurts and weighs down; the ninja gets a shield out of it.</summary>
public sealed class DonutEffect : WeaponEffect, IDebuffableWeapon
{
    OwedChanges.Entry? slow;

    // ---- set on the template
    public SceneObject ring = null!;

    public override void OnReused()
    {
        base.OnReused();
        var weapon = OwnerWeapon(1);
        var slowDuration = weapon.GetSpecialParameters("slowDownDuration");
        ring.SetActive(true);
        After(slowDuration, TakeOffRing);
        EndAfter(MathF.Max(slowDuration, weapon.cooldown));
        if (Victim is not { dead: false } victim)
        {
            TakeOffRing();
            return;
        }
        victim.TakeAlong(ring);
        AtEnd(() => victim.LeaveBehind(ring));
        if (NetworkUtils.IsServerOrDebug)
        {
            victim.hit(weapon.GetSpecialParameters("ofBlow") * OwnerWeapon(0).damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
            Lend(owner!.Owed.Shield(weapon.GetSpecialParameters("shieldTotal")));
            owner.AddToDebuffableWeapons(this);
            AtEnd(() => owner.RemoveDebuffableWeapons(this));
        }
        slow = Slow(victim, weapon.GetSpecialParameters("slowDownPercent"), slowDuration);
    }

    void TakeOffRing() => ring.SetActive(false);

    protected override void Step()
    {
        if (Victim is { dead: false } victim)
            Transform.Position = victim.targetPoint.Position;
        else
            TakeOffRing();
    }

    public void Debuff(ObjectActor actor)
    {
        if (actor != Victim)
            return;
        slow?.Return();
        TakeOffRing();
    }
}
