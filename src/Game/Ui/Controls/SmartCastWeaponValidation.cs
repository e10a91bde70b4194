using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whether an ability may be cast at something without any further aim.</summary>
public static class SmartCastWeaponValidation
{
    /// <param name="target">A unit's model, or a place.</param>
    public static bool ValidateWeapon(Weapon weapon, Transform? target) => !weapon.immediately && target != null
        && target.Parent.OrNull()?.Get<HeroInfo>() is not { dead: true }
        && !(weapon.groundable && target.Parent.OrNull()?.Get<ObjectBuilding>() is not null);
}
