using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Strikes everybody in the area once; the heroes among them do less damage for a while.</summary>
public sealed class CopDamageAndDmgReduce : AreaEffect
{
    const float shown = 1, untilItStrikes = 1;

    // ---- set on the template
    public SceneObject visualEffect = null!;

    public override void OnReused()
    {
        lifetime = untilItStrikes + OwnerWeapon(2).GetSpecialParameters("damageReductionDuration");
        base.OnReused();
        visualEffect.SetActive(true);
        After(shown, () => visualEffect.SetActive(false));
        Run(Execute());
    }

    IEnumerator<Wait> Execute()
    {
        var weapon = OwnerWeapon(2);
        yield return new WaitForColliderInitialization();
        if (NetworkUtils.IsServerOrDebug)
            GetObjectActorsAround().ForEach(actor => Strike(actor, weapon));
        EndAfter(weapon.GetSpecialParameters("damageReductionDuration"), die: true);
    }

    void Strike(ObjectActor actor, Weapon weapon)
    {
        if (actor is HeroInfo hero && hero.IsHero())
            Lend(WeakenBlows(hero, weapon.GetSpecialParameters("damageReductionPercent")));
        actor.hit(weapon.GetSpecialParameters("fireDamage"), owner, EffectTypes.Type.shotStrike, Spares(actor), DamageType.Magic);
    }
}
