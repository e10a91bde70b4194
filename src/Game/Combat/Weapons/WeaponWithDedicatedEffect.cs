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
        base.OnWeaponFired(IsAtWork ? new(e.Weapon, e.Attacker, e.Reciever) { IsOfSameAttack = true } : e);

    public override void OnActivateWeapon()
    {
        if (IsAtWork)
        {
            effect!.OnCustomReuse();
            return;
        }
        if (delay is not { IsDone: false })
            Delay(passed: 0);
        if (effect is not null)
            effect.CustomFire();
        else
        {
            owner.OnDeath += _ => ForceWeaponOnCooldown();
            owner.OnDedicatedWeaponEffect += Adopt;
        }
    }

    void Delay(float passed)
    {
        (CooldownEnabled, currentCooldownTime) = (false, passed);
        delay?.Stop();
        delay = Run(StartCooldownLater());
    }

    public bool IsAtWork => effect is { IsActivated: true };

    /// <summary>Somebody has come while it works, and sees what is left of it.</summary>
    internal void TakeUp(float passed)
    {
        Delay(passed);
        attack(owner, owner.meshTransform, 1);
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

    IEnumerator<Wait> StartCooldownLater()
    {
        for (; currentCooldownTime < owner.weapons[2]!.cooldown - 1; currentCooldownTime += Clock.Delta)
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
