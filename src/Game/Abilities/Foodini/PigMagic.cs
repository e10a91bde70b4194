using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns an enemy into a pig that can't strike. Cast on Foodini's own candy, it turns everybody who licks it.</summary>
public sealed class PigMagic : WeaponEffect, IDebuffableWeapon, IWeaponEffectSynergy
{
    readonly List<PigHeroEffect> _actorsAffectedByMagic = [];

    // ---- set on the template
    public Template _pigTemplate = null!;

    public List<ObjectActor> GetActorsInWeaponRange() => [.. _actorsAffectedByMagic.Select(pig => pig.Actor)];

    public override void OnReused()
    {
        base.OnReused();
        _actorsAffectedByMagic.Clear();
        AtEnd(() => _actorsAffectedByMagic.ForEach(pig => pig.stop()));
        owner!.AddToDebuffableWeapons(this);
        AtEnd(() => owner.RemoveDebuffableWeapons(this));
        EndAfter(OwnerWeapon(1).GetSpecialParameters("pigDuration"));
        if (Victim is { } victim)
            ActionOnActor(victim);
        else if (NetworkUtils.IsServerOrDebug)
            ActionOnCandy();
    }

    void ActionOnActor(ObjectActor victim)
    {
        if (!victim.dead)
            Enchant(victim);
    }

    /// <summary>The room says who licks; the others see magic on each of them.</summary>
    void ActionOnCandy()
    {
        foreach (var victim in target.OrNull()?.Get<IWeaponEffectSynergy>()?.GetActorsInWeaponRange() ?? [])
            if (victim is { dead: false } && victim.gameTeam != owner!.gameTeam)
            {
                Enchant(victim);
                if (NetworkUtils.IsServer)
                    owner.View.Call(nameof(ObjectActor.castEffect), To.Others, 1, ((RangeWeapon)OwnerWeapon(1)).EffectId,
                        victim.meshTransform.Position, victim.View.Id);
            }
        Hero.ReleaseTarget(this);
    }

    void Enchant(ObjectActor victim)
    {
        var pig = _pigTemplate.Make(victim.meshTransform.Position, victim.meshTransform.Rotation).Get<PigHeroEffect>()!;
        pig.StartEffect(victim);
        _actorsAffectedByMagic.Add(pig);
        if (victim is not HeroInfo hero || !hero.IsHero())
            return;
        hero.AddWeaponEffectToSynergy(this);
        AtEnd(() => hero.RemoveWeaponEffectFromSynergy(this));
    }

    public void Debuff(ObjectActor actor)
    {
        if (_actorsAffectedByMagic.Find(pig => pig.Actor == actor) is not { } pig)
            return;
        pig.stop();
        _actorsAffectedByMagic.Remove(pig);
    }
}
