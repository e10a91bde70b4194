using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Strikes everybody in the area once; the heroes among them do less damage for a while.</summary>
public sealed class CopDamageAndDmgReduce : AreaEffect
{
    public override void OnReused()
    {
        base.OnReused();
        if (NetworkUtils.IsServerOrDebug)
            Run(Execute());
    }

    IEnumerator<Wait> Execute()
    {
        var weapon = OwnerWeapon(2);
        yield return new WaitForColliderInitialization();
        foreach (var actor in GetObjectActorsAround())
        {
            if (actor is HeroInfo hero && hero.IsHero())
                Lend(WeakenBlows(hero, weapon.GetSpecialParameters("damageReductionPercent")));
            actor.hit(weapon.GetSpecialParameters("fireDamage"), owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
        }
        EndAfter(weapon.GetSpecialParameters("damageReductionDuration"), die: true);
    }
}
