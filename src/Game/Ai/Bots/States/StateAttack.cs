namespace Ruckus.Game;

/// <summary>Chooses a weapon and a target anew in each decision: an ability if one is ready and suits, else the nearest enemy gets a plain blow.</summary>
public class StateAttack(StateMachineContext context) : ContextState(context)
{
    public override void Action()
    {
        var map = Context.MapTargets();
        if (map[TargetType.All].Count == 0)
            return;
        if (!UsesAbility(map))
            Context.UseWeapon(WeaponType.DefaultWeapon, new(Context.OpenHall ?? Input.GetClosestActor(map[TargetType.All])!));
    }

    /// <summary>The first that is ready and suits. Who doesn't want it now strikes instead of standing there.</summary>
    bool UsesAbility(TargetMap map)
    {
        if (Input.CanUseWeapon(WeaponType.Superattack1) && FindTargetSuperPower1(map) is { } first)
            return Context.UseWeapon(WeaponType.Superattack1, first);
        if (Input.CanUseWeapon(WeaponType.Superattack2) && FindTargetSuperPower2(map) is { } second)
            return Context.UseWeapon(WeaponType.Superattack2, second);
        if (Input.CanUseWeapon(WeaponType.Lobbypower) && LobbyPowerHelps(map))
            return Context.UseWeapon(WeaponType.Lobbypower, Here);
        return Input.CanUseWeapon(WeaponType.Powerup) && PowerupUse.InFight(Context, map) is { } target && Context.UseWeapon(WeaponType.Powerup, target);
    }

    protected BotTarget Here => new(Input.Position);

    protected virtual BotTarget? FindTargetSuperPower1(TargetMap map) => Nearest(map, WeaponType.Superattack1);
    protected virtual BotTarget? FindTargetSuperPower2(TargetMap map) => Nearest(map, WeaponType.Superattack2);

    BotTarget? Nearest(TargetMap map, WeaponType type) =>
        Input.GetClosestActor(map[TargetType.SPAttackable]) is { } actor && Input.IsActorInWeaponRange(actor, type) ? new(actor) : null;

    bool LobbyPowerHelps(TargetMap map) => Input.GetWeaponTypeOfCategory(WeaponType.Lobbypower) switch
    {
        GameVars.TypeOfCategory.lobby_healing => Context.ShouldHeal(),
        GameVars.TypeOfCategory.lobby_flash => Input.GetClosestActor(map[TargetType.NearDeathHero]) is { } weak
            && !Input.IsActorInWeaponRange(weak, WeaponType.DefaultWeapon) && !Input.IsActorInWeaponRange(weak, WeaponType.Superattack1)
            && !Input.IsActorInWeaponRange(weak, WeaponType.Superattack2) && Context.AmIFacingTarget(weak.meshTransform.Position),
        GameVars.TypeOfCategory.shield or GameVars.TypeOfCategory.reflectDamage => Context.HaveTargets() || Context.IsNearDeath(),
        _ => false,
    };
}

/// <summary>Keeps the second ability for players.</summary>
public sealed class StateAttackThief(StateMachineContext context) : StateAttack(context)
{
    protected override BotTarget? FindTargetSuperPower2(TargetMap map) => null;
}

/// <summary>The first ability heals.</summary>
public sealed class StateAttackZedu(StateMachineContext context) : StateAttack(context)
{
    const float healTreshold = 0.8f;

    protected override BotTarget? FindTargetSuperPower1(TargetMap map) => Input.GetRelativeHealth() < healTreshold ? Here : null;
}
