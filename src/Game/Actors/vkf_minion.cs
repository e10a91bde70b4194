/*
 * Overrides how minions pick targets, strike and turn, while the steps themselves stay with
 * vkf_base. HandleAutoAttack chooses AttackTarget2, on which the base class then acts in
 * serverUpdate.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The controller of minions and creatures: it strikes at once and turns less often.</summary>
public class vkf_minion : vkf_base
{
    const int turnsToSkip = 5;

    /// <summary>
    /// Five calls are skipped and the sixth turns: 5 counts down to 0, then -1 lets it through.
    /// </summary>
    int turnsLeft = turnsToSkip;

    public override void HandleAutoAttack()
    {
        // Keeps the present target during a strike, and unless the weapon in slot icon 0 is ready.
        if (AnimationStates.IsStrike(GetAnimationController.State) || heroInfo.ActiveWeapon is not { available: true, GUIicon: 0 })
            return;
        if (heroInfo.GetNextAvailableTarget() is { } target && target.meshTransform != heroInfo.AttackTarget2)
            heroInfo.AttackTarget2 = target.meshTransform;
    }

    public override void attack(Transform target)
    {
        var weapon = heroInfo.ActiveWeapon!;
        // The order matters: when FiredWithoutStrike answers true the attack ends there, before
        // the weapon is asked.
        if (!GameVars.wAttack || heroInfo.IsDisabledAttack || FiredWithoutStrike(target) || !weapon.CanActivate() || !IsWorthStriking(weapon, target))
            return;
        weapon.inStack = true;
        Start(weapon, target);
    }

    public override void rotateHeroTowardPoint(Vector3 point, bool smooth)
    {
        if (--turnsLeft >= 0)
            return;
        turnsLeft = turnsToSkip;
        base.rotateHeroTowardPoint(point, smooth);
    }
}

/// <summary>The same over single clips; it rests until somebody comes near.</summary>
public sealed class vkf_minion_legacy : vkf_minion
{
    /// <summary>
    /// Alert is cleared after the search, so serverUpdate searches again only once it is set anew,
    /// as by an actor coming or leaving.
    /// </summary>
    public override void HandleAutoAttack()
    {
        base.HandleAutoAttack();
        heroInfo.Alert = false;
    }
}
