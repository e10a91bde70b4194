using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How a press on an ability aims it.</summary>
public static class AttackAdapterFactory
{
    /// <summary>How this slot's weapon is aimed. A slot without a weapon holds the bomb.</summary>
    public static ISuperPowerButtonActivator CreateSuperPowerAdapter(HeroInfo heroOwner, Joystick joystick, int index, CancelAttackButton cancelButton)
    {
        var aim = new Aim(heroOwner, joystick, index, cancelButton);
        return heroOwner.weapons.ElementAtOrDefault(index).OrNull() switch
        {
            { immediately: true } => new SuperPowerAttackIndicatorImmediatly(aim),
            { IsDirectional: true } => new SuperPowerAttackIndicatorDirectional(aim),
            { groundable: true } => new SuperPowerAttackIndicatorGroundable(aim),
            not null => new SuperPowerAttackIndicatorTargetable(aim),
            null => new SuperPowerAttackIndicatorBomb(aim),
        };
    }
}
