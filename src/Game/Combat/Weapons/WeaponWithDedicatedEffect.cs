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
        if (effect is { IsActivated: true, IsLocked: true })
            return; // nobody else hears of it: theirs may be a moment ahead, and would take the press
        if (NetworkProxy is { } proxy)
            proxy.OnWeaponActivateRPC(GUIicon);
        else
            OnActivateWeapon();
    }

    /// <summary>Further presses only move what is there already.</summary>
    public override void OnWeaponFired(WeaponFiredEventArgs e) =>
        base.OnWeaponFired(effect is { IsActivated: true } ? new(e.Weapon, e.Attacker, e.Reciever) { IsOfSameAttack = true } : e);

    public override void OnActivateWeapon()
    {
        if (effect is { IsActivated: true })
        {
            effect.OnCustomReuse();
            return;
        }
        if (effect is not null)
            effect.CustomFire();
        else
        {
            owner.OnDeath += _ => ForceWeaponOnCooldown();
            owner.OnDedicatedWeaponEffect += Adopt;
        }
        if (delay is not { IsDone: false })
            Delay(passed: 0);
    }

    void Delay(float passed)
    {
        CooldownEnabled = false;
        delay?.Stop();
        delay = Run(StartCooldownLater(passed));
    }

    /// <summary>Whoever comes while the effect works hasn't heard it begin.</summary>
    public override void RestoreState(WeaponMemento memento)
    {
        base.RestoreState(memento);
        if (!activated || CurrentState != WeaponStateEnum.Ready)
            return;
        owner.OnDeath += _ => ForceWeaponOnCooldown();
        Delay(currentCooldownTime);
    }

    void Adopt(IDedicatedWeaponEffect announced)
    {
        owner.OnDedicatedWeaponEffect -= Adopt;
        effect = announced;
        effect.CustomFire();
    }

    IEnumerator<Wait> StartCooldownLater(float passed)
    {
        for (currentCooldownTime = passed; currentCooldownTime < owner.weapons[2]!.cooldown - 1; currentCooldownTime += Clock.Delta)
            yield return Wait.Next;
        CooldownEnabled = true;
    }

    /// <summary>The effect has done its work early.</summary>
    public void ForceWeaponOnCooldown()
    {
        delay?.Stop();
        CooldownEnabled = true;
    }
}
