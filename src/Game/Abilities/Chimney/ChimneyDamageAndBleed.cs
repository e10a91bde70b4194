using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A blow that goes on bleeding. Heroes and camp creatures heal half as well
/// meanwhile; if one dies of it, the owner's abilities are ready again.
/// </summary>
public sealed class ChimneyDamageAndBleed : WeaponEffect
{
    public const float HealDecrease = 50;
    const float frequency = 0.5f, alone = 10, puffOfSoot = 1;

    Routine? bleeding;

    public override void OnReused()
    {
        base.OnReused();
        if (Victim is HeroInfo { dead: false } victim)
        {
            if (NetworkUtils.IsServerOrDebug)
                victim.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
            if (victim.IsHero() || victim.IsNpc())
            {
                if (!victim.dead)
                {
                    Bleed(victim);
                    return;
                }
                After(0.1f, ResetCooldowns); // they have to begin first
            }
        }
        EndAfter(puffOfSoot);
    }

    void Bleed(ObjectActor victim)
    {
        victim.OnDeath += Fall;
        AtEnd(() => victim.OnDeath -= Fall);
        if (NetworkUtils.IsServerOrDebug)
            bleeding = Run(DisableHealAndBleed(victim));
        else
            EndAfter(OwnerWeapon(1).GetSpecialParameters("bleedDuration"));
    }

    IEnumerator<Wait> DisableHealAndBleed(ObjectActor victim)
    {
        var weapon = OwnerWeapon(1);
        var ticks = weapon.GetSpecialParameters("bleedDuration") / frequency;
        var bleedDamage = weapon.GetSpecialParameters("bleedDamage");
        var decrease = victim.AddHealthDecreasePercent(HealDecrease);
        Lend(victim.Owed.Owe(() => victim.RemoveHealthDecreasePercent(decrease)));
        if (IsTargetIsolated(victim))
            Lend(victim.Owed.Show("VFX.Bleed"));
        for (var tick = 0; tick < ticks; tick++)
        {
            yield return Wait.Seconds(frequency);
            if (victim is { dead: false })
                victim.hit(bleedDamage / ticks, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
        }
        if (victim is { dead: false })
            EndAfter(0);
    }

    /// <summary>He may be back at once, for elixir, and is whole then.</summary>
    void Fall(ObjectActor fallen)
    {
        fallen.OnDeath -= Fall;
        Stop(bleeding);
        ResetCooldowns();
        EndAfter(puffOfSoot);
    }

    /// <summary>No friend of his is near.</summary>
    bool IsTargetIsolated(ObjectActor victim) => victim.IsHero() && !GameVars.heroesList.Exists(hero =>
        hero != victim && hero.gameTeam != owner!.gameTeam && Vector3.Distance(hero.meshTransform.Position, victim.meshTransform.Position) < alone);

    void ResetCooldowns()
    {
        OwnerWeapon(2).FactroyWeaponHelper<WeaponChimneyDashCounterHelper>().FiredCounter = 0; // or the end of the row would take the dash away again
        if (!NetworkUtils.IsServerOrDebug)
            return;
        OwnerWeapon(1).ResetCooldown();
        OwnerWeapon(2).ResetCooldown();
        Lend(owner!.Owed.Show("VFX.Power"));
    }
}
