using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Works with one long-lived effect of its owner; the cooldown starts when the weapon or the effect says so.</summary>
public sealed class WeaponWithDedicatedEffect : RangeWeapon
{
    IDedicatedWeaponEffect? effect;
    Routine? delay;

    public WeaponEffect? GetDedicatedWeaponEffect() => (effect as WeaponEffect).OrNull();

    public override void attack(ObjectActor? shooter, Transform? target, float factor)
    {
        base.attack(shooter, target, factor);
        if (NetworkProxy is { } proxy)
            proxy.OnWeaponActivateRPC(GUIicon);
        else
            OnActivateWeapon();
    }

    public override void OnActivateWeapon()
    {
        if (effect is { IsActivated: true })
        {
            effect.OnCustomReuse();
            return;
        }
        CooldownEnabled = false;
        if (effect is not null)
            effect.CustomFire();
        else
        {
            owner.OnDeath += _ => ForceWeaponOnCooldown();
            owner.OnDedicatedWeaponEffect += Adopt;
        }
        delay = Run(StartCooldownLater());
    }

    void Adopt(IDedicatedWeaponEffect announced)
    {
        owner.OnDedicatedWeaponEffect -= Adopt;
        effect = announced;
        effect.CustomFire();
    }

    IEnumerator<Wait> StartCooldownLater()
    {
        yield return Wait.Seconds(MathF.Max(0, owner.weapons[2]!.cooldown - 1));
        CooldownEnabled = true;
    }

    /// <summary>The effect has done its work early.</summary>
    public void ForceWeaponOnCooldown()
    {
        delay?.Stop();
        CooldownEnabled = true;
    }
}
