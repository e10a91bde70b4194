using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Its hero gives back a share of every physical hit, with a flash of lightning.</summary>
public sealed class ReflectDamageEffect : WeaponEffect
{
    public Template? projectileSimple;

    public override void OnReused()
    {
        base.OnReused();
        if (owner is HeroInfo hero)
            Run(Reflect(hero));
    }

    IEnumerator<Wait> Reflect(HeroInfo hero)
    {
        var weapon = OwnerWeapon(3);
        Transform.SetParent(hero.meshTransform, keepWorld: false);
        Transform.LocalPosition = Vector3.Zero;
        var added = hero.SetReflectPercent(weapon.GetSpecialParameters("totalReflectPercent") * 100);
        var owed = hero.Owed.Owe(() => hero.BackReflectPercent(added));
        hero.DamageRecieved += ShowLightning;
        yield return Wait.Seconds(weapon.GetSpecialParameters("durationTime"));
        hero.DamageRecieved -= ShowLightning;
        owed.Return();
        EndAfter(0, die: true);
    }

    void ShowLightning(object? sender, DamageRecievedEventArgs e)
    {
        if (NetworkUtils.IsServer || e._DamageType != DamageType.Physical || e.Attacker == null || projectileSimple is null)
            return;
        projectileSimple.Make(Transform.Position).Get<ProjectileSimple>()!.Init(Transform, e.Attacker.targetPoint, flash => flash.Object.Destroy());
    }
}
