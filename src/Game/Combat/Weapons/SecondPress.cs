namespace Ruckus.Game;

/// <summary>While it lasts, the next press of an ability does something else: at once, with neither aim nor strike.</summary>
public sealed class SecondPress
{
    readonly Weapon weapon;
    readonly Action pressed;
    readonly (bool Groundable, bool Immediate, bool IgnoresDisabled, int Animation) before;
    bool isOver;

    /// <param name="whileHeld">Also when the hero is silenced.</param>
    public SecondPress(Weapon weapon, Action pressed, bool whileHeld = false)
    {
        (this.weapon, this.pressed) = (weapon, pressed);
        before = (weapon.groundable, weapon.immediately, weapon.IgnoreDisabled, weapon.animIndex);
        IgnoreDisabled(before.IgnoresDisabled || whileHeld);
        weapon.RuntimeChangeWeaponACondition(groundable: false, immediate: true, castOnWeapon: null, GameVars.noAnimationIndex);
        weapon.SubscribeOnAdditionalTriggerActivation(Press);
    }

    /// <summary>Its player may have read before that the hero is silenced.</summary>
    void IgnoreDisabled(bool ignores)
    {
        weapon._parameters.IgnoreDisabled = ignores;
        weapon.owner.RefreshWeaponButtons();
    }

    void Press()
    {
        End();
        pressed();
    }

    /// <summary>Without a second press the full cooldown begins now.</summary>
    public void End()
    {
        if (isOver)
            return;
        isOver = true;
        weapon.UnSubscribeOnAdditionalTriggerActivation(Press);
        IgnoreDisabled(before.IgnoresDisabled);
        weapon.RuntimeChangeWeaponACondition(before.Groundable, before.Immediate, castOnWeapon: null, before.Animation);
        if (weapon.IsWeaponSecondaryActivation())
            weapon.Expire();
    }
}
