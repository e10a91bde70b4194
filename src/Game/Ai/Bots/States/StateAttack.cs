namespace Ruckus.Game;

/// <summary>Chooses a weapon and a target anew in each decision: an ability if one is ready and suits, else the nearest enemy gets a plain blow.</summary>
public class StateAttack(StateMachineContext context) : ContextState(context)
{
    public override void Action()
    {
        if (!Context.GoesToHidden())
            Strike(null);
    }

    /// <param name="goal">Gets the plain blows in place of the nearest enemy.</param>
    public void Strike(ObjectActor? goal)
    {
        var map = Context.MapTargets();
        if (map[TargetType.All].Count == 0)
            return;
        var (weapon, target) = TryFindTarget(map) ?? (WeaponType.DefaultWeapon, new(goal ?? Input.GetClosestActor(map[TargetType.All])!));
        Context.UseWeapon(weapon, target);
    }

    /// <summary>The first ability that is ready and suits.</summary>
    (WeaponType, BotTarget)? TryFindTarget(TargetMap map)
    {
        foreach (var type in (ReadOnlySpan<WeaponType>)[WeaponType.Superattack1, WeaponType.Superattack2, WeaponType.Lobbypower, WeaponType.Powerup])
            if (Input.CanUseWeapon(type) && TargetFor(type, map) is { } target)
                return (type, target);
        return null;
    }

    /// <summary>Nothing where it would be wasted.</summary>
    public BotTarget? TargetFor(WeaponType type, TargetMap map) => type switch
    {
        WeaponType.Superattack1 => FindTargetSuperPower1(map),
        WeaponType.Superattack2 => FindTargetSuperPower2(map),
        WeaponType.Lobbypower when LobbyPowerHelps(map) => Here,
        WeaponType.Powerup => PowerupUse.InFight(Context, map),
        _ => null,
    };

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
