using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gives back a share of every physical hit on its hero, with a flash of lightning. A ring shows it as long as it lasts.</summary>
public sealed class ReflectDamageEffect : WeaponEffect
{
    // ---- set on the template
    public Template? projectileSimple;

    public override void OnReused()
    {
        base.OnReused();
        if (owner is not HeroInfo hero)
        {
            EndAfter(0);
            return;
        }
        var weapon = OwnerWeapon(3);
        hero.PutOn(Transform);
        var added = hero.SetReflectPercent(weapon.GetSpecialParameters("totalReflectPercent") * 100);
        Lend(hero.Owed.Owe(() => hero.BackReflectPercent(added)));
        hero.DamageRecieved += ShowLightning;
        AtEnd(() => hero.DamageRecieved -= ShowLightning);
        EndAfter(weapon.GetSpecialParameters("durationTime"), die: true);
    }

    void ShowLightning(object? sender, DamageRecievedEventArgs e)
    {
        if (NetworkUtils.IsServer || e._DamageType != DamageType.Physical || e.Attacker == null || projectileSimple is null)
            return;
        var item = projectileSimple.Make(Transform.Position);
        if (item.Get<ReflectDamageLightningVFX>() is { } bolt)
            (bolt.lightningStart, bolt.lightningEnd) = (owner!.targetPoint, e.Attacker.targetPoint);
        item.Get<ProjectileSimple>()!.Init(Transform, e.Attacker.targetPoint, flash => flash.Object.Destroy());
    }
}
