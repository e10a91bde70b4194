using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Inside a trap a bot fights whoever is in reach, then whoever shares it, and otherwise walks about within it.</summary>
public sealed class StateTrappedByAreaTrap(StateMachineContext context) : ContextState(context)
{
    double nextWalk;

    public override void EntryAction()
    {
        nextWalk = Clock.Now + Chance.Range(1, 3);
        Output.WalkToPoint(Input.Position);
    }

    public override void Action()
    {
        if (Context.MyBotTrapContext.GetTopPriorityTrap is not { } trap)
            return;
        var inReach = Input.GetInfo().ActorsAround
            .Where(foe => foe != null && foe.gameTeam != Input.GetTeam() && Input.IsActorInWeaponRange(foe, WeaponType.DefaultWeapon));
        if ((Input.GetClosestActor(inReach) ?? trap.TrappedActors.Find(other => other != null && other.gameTeam != Input.GetTeam())) is { } foe)
            Output.UseWeaponOnTarget(WeaponType.DefaultWeapon, foe.meshTransform);
        else if (Clock.Now >= nextWalk)
        {
            nextWalk = Clock.Now + Chance.Range(1, 3);
            Output.WalkToRandomizedPoint(trap.GetWeaponEffectTrap.Transform.Position, 1, (trap.GetWeaponEffectTrap as AreaEffect)?.effectRange ?? 1);
        }
    }
}
