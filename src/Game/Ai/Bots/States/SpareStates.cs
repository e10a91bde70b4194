using System.Numerics;

namespace Ruckus.Game;

// What a bot could be busy with, though no machine has it at present.

/// <summary>To where his lives begin.</summary>
public sealed class StateReturnToBase(StateMachineContext context) : StateWalking(context)
{
    protected override Vector3 GetTargetPosition() => Input.GetBase();
}

/// <summary>To the nearest fountain that is worth it.</summary>
public sealed class StateVisitFountain(StateMachineContext context) : StateWalking(context)
{
    protected override Vector3 GetTargetPosition()
    {
        Context.TargetFountain = Context.GetClosestUsableFountain();
        return Context.TargetFountain?.Transform.Position ?? Vector3.Zero;
    }

    public override void ExitAction()
    {
        Context.TargetFountain = null;
        base.ExitAction();
    }
}

/// <summary>From coin to coin.</summary>
public sealed class StateCollectGold(StateMachineContext context) : StateWalking(context)
{
    protected override bool IsDynamicTarget => true;

    protected override Vector3 GetTargetPosition() => Input.GetInfo().CoinsAround
        .MinBy(coin => Vector3.Distance(coin.Transform.Position, Input.Position))?.Transform.Position ?? Input.Position;
}

/// <summary>A few steps out of the fight, then home with the lobby power.</summary>
public sealed class StateTeleportToBase(StateMachineContext context) : ContextState(context)
{
    const float steps = 6;

    public override void EntryAction()
    {
        Context.IsTeleporting = false;
        var way = Context.GetMySafePoint() - Input.Position;
        if (way != Vector3.Zero)
            Output.WalkToPoint(Input.Position + Vector3.Normalize(way) * steps);
    }

    public override void Action()
    {
        if (Context.IsTeleporting || Input.GetInfo().objectState == ObjectActor.ObjectState.walk || !Input.CanUseWeapon(WeaponType.Lobbypower))
            return;
        Output.UseWeaponOnGround(WeaponType.Lobbypower, Input.Position);
        Context.IsTeleporting = true;
    }

    public override void ExitAction() => Context.IsTeleporting = false;
}

/// <summary>At the boss of the other side, and before that at the heroes beside him.</summary>
public sealed class StateAttackEnemyBigBoss(StateMachineContext context) : BigBossState(context)
{
    protected override void Act() => Hit(Input.GetInfo().heroTargets.Find(hero => hero != null && hero.IsAttackable()) ?? Bosses.Boss!);
}

/// <summary>At whoever strikes the friends before a camp.</summary>
public sealed class StateProtectTeamWhileNPCAttack(StateMachineContext context) : ContextState(context)
{
    public override void EntryAction()
    {
        if (Context.TeamContext.GetActorForAttackToDefenceTeam(Input.GetInfo()) is { } foe)
            Hit(foe);
    }
}
