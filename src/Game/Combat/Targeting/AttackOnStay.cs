using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets the hero of a player fight by himself while he stands idle. The room alone knows whether he does. Buildings are left to his player.</summary>
public sealed class AttackOnStay : Component
{
    /// <summary>
    /// How far an arm still reaches beyond the weapon's range. Whoever throws takes a step for it: minions throw further than some heroes, who would
    /// let themselves be beaten.
    /// </summary>
    const float arm = 1;

    readonly BasciAttackTagetFinderByDisntace finder = new();
    HeroInfo hero = null!;

    public bool IsActive { get; set; } = true;

    protected override void Created() => (hero = Get<HeroInfo>()!).GetAttackOnStay = this;

    protected override void Step()
    {
        if (IsActive && IsIdle && hero.CanWeaponActivate(0) && FindTarget() is { } target)
            hero.StrikeBack(target);
    }

    ObjectActor? FindTarget()
    {
        var reach = hero.weapons[0]!.range + arm;
        return finder.FindTarget(hero.Nearby.Where(actor => actor.IsAttackable() && !actor.IsBuilding() && ActorUtils.IsInWeaponRange(hero, actor, reach)), hero);
    }

    /// <summary>A hero who aims an ability, plants, throws or is on his way home isn't idle.</summary>
    bool IsIdle =>
        NetworkUtils.IsServerOrDebug && hero is { isBot: false, dead: false, IsDisabled: false, IsDisabledAttack: false, IsDisabledNavigationMovement: false,
            isTeleporting: false, IsOnHisWay: false, objectState: ObjectActor.ObjectState.none, AttackTarget2: null }
        && hero.currentWeapon is null or { GUIicon: 0 } && !hero.plantActivator.InPlantingMode && !hero.IsActivatorSelectedForThrow() && !hero.ActivatorThrowing()
        && !GameVars.GameBlocked && (NetworkUtils.IsServer || hero.isMyHero());
}
