using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Game.GameVars.TypeOfCategory;

namespace Ruckus.Game;

/// <summary>What a bot does with the power-up that it has picked up. Nothing where it would be wasted.</summary>
public static class PowerupUse
{
    const float inLine = 0.99999f;

    public static BotTarget? InFight(StateMachineContext context, TargetMap map)
    {
        var (input, here) = (context.Input, new BotTarget(context.Input.Position));
        return input.GetWeaponTypeOfCategory(WeaponType.Powerup) switch
        {
            powerup_airstrike => context.GetLargestGroupCenterInWeaponRange(WeaponType.Powerup),
            powerup_healing when context.IsNearDeath() => here,
            powerup_mines when map[TargetType.All].Exists(actor => input.IsActorInWeaponRange(actor, WeaponType.DefaultWeapon)) => here,
            powerup_slow or powerup_speed => On(input.GetClosestActor(map[TargetType.NearDeathHero])),
            powerup_swap when context.IsAtSafePoint() => On(input.GetClosestActor(map[TargetType.Hero])),
            _ => null,
        };
    }

    public static BotTarget? OnTheWay(StateMachineContext context)
    {
        var (input, here) = (context.Input, new BotTarget(context.Input.Position));
        return input.GetWeaponTypeOfCategory(WeaponType.Powerup) switch
        {
            powerup_healing when context.ShouldHeal() => here,
            powerup_speed or powerup_invisibility or powerup_mines when context.HaveTargets() => here,
            powerup_slow => On(input.GetClosestActor(context.GetAllTargets().Where(actor => actor.IsHero()))),
            powerup_swap => On(context.GetAllTargets().Find(actor => (actor.IsHero() || actor.IsMinion()) && IsOnWayHome(actor))),
            _ => null,
        };

        bool IsOnWayHome(ObjectActor actor) => Vector3.Dot(
            Vector3.Normalize(actor.meshTransform.Position - input.Position), Vector3.Normalize(input.GetBase() - input.Position)) > inLine;
    }

    static BotTarget? On(ObjectActor? actor) => actor is null ? null : new(actor);
}
