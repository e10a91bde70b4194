using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Disabled until learned, then ready, cooling down, ready ...</summary>
public sealed class WeaponEnumDelegateStateMachine
{
    readonly Weapon weapon;
    readonly bool needsTwoPresses;
    WeaponStateEnum state;
    bool nextIsFirstPress = true;

    public event Action? TriggerAditionalWeaponEffectActivate;

    public WeaponEnumDelegateStateMachine(Weapon weapon)
    {
        this.weapon = weapon;
        needsTwoPresses = weapon.ActivationType == WeaponActivationType.OnButtonTrigger;
        ChangeState(weapon.isPowerUp ? WeaponStateEnum.Ready : WeaponStateEnum.Disabled);
    }

    public bool CanActivate() => nextIsFirstPress;
    public void AwaitSecondPress() => nextIsFirstPress = false;

    public void ChangeState(WeaponStateEnum newState)
    {
        state = newState;
        weapon.CurrentState = newState;
        if (weapon.isPowerUp)
            weapon.available = true;
    }

    /// <summary>A full cooldown from now, and the next press is a first one.</summary>
    public void ResetWeaponState()
    {
        nextIsFirstPress = true;
        (weapon.activated, weapon.available) = (true, false);
        CountFrom(Clock.Time);
        state = weapon.CurrentState = WeaponStateEnum.NotReady; // told also to who counts down to the second press
    }

    public void Step()
    {
        if (weapon.CurrentState != state)
            weapon.CurrentState = state;
        switch (state)
        {
            case WeaponStateEnum.Disabled when weapon.weaponLevel >= 1 || weapon.GUIicon == 0:
                BecomeReady();
                break;
            case WeaponStateEnum.Ready:
                BeginCooldown();
                break;
            case WeaponStateEnum.NotReady:
                EndCooldown();
                break;
        }
    }

    /// <summary>If it has fired. Whatever ends the cooldown in the same moment has to find it.</summary>
    public void BeginCooldown()
    {
        if (state == WeaponStateEnum.Ready && weapon.activated && (!weapon.IsCustomGoToCooldown || weapon.CooldownEnabled))
            CoolDown();
    }

    /// <summary>If it is over. Somebody may have ended it, and the weapon been used again, before this peer's next step.</summary>
    public void EndCooldown()
    {
        if (state != WeaponStateEnum.NotReady)
            return;
        weapon.currentCooldownTime = Clock.Time - weapon.activationTime;
        if (weapon.currentCooldownTime >= Threshold())
            BecomeReady();
    }

    void CoolDown()
    {
        const float secondPressAfter = 1;
        if (needsTwoPresses)
            nextIsFirstPress = !nextIsFirstPress;
        CountFrom(nextIsFirstPress ? Clock.Time : Clock.Time - weapon.cooldown + secondPressAfter);
        if (nextIsFirstPress)
            TriggerAditionalWeaponEffectActivate?.Invoke();
        weapon.available = false;
        GoTo(WeaponStateEnum.NotReady);
    }

    /// <summary>The new state tells how much of the cooldown has already passed.</summary>
    void CountFrom(float time) => (weapon.activationTime, weapon.currentCooldownTime) = (time, Clock.Time - time);

    void BecomeReady()
    {
        (weapon.activated, weapon.available) = (false, true);
        weapon.ForgetRestoredCooldown();
        GoTo(WeaponStateEnum.Ready);
    }

    /// <summary>Strikes that are timed by counted steps end their cooldown with the strike.</summary>
    float Threshold()
    {
        var cooldown = weapon.cooldown;
        if (weapon.owner is HeroInfo hero && hero.animationFireController.HasSettingsFor(weapon.GUIicon))
            cooldown -= Clock.Delta * cooldown * hero.animationFireController.weaponEvents[weapon.GUIicon].UnlockOnFrame;
        return cooldown;
    }

    void GoTo(WeaponStateEnum next)
    {
        state = next;
        if (weapon.CurrentState != next)
            weapon.CurrentState = next;
    }
}
