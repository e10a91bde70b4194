using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Its flag is locked for as long as it lives. It comes back when the big boss has fallen.</summary>
public sealed class Npc_FlagProtector : Npc_Creature
{
    // ---- set by the arena
    public Flag _flag = null!;
    public FlagProtectSensor _flagProtectSensor = null!;

    protected override void Created()
    {
        base.Created();
        Lifetime.IsRespawnOnAction = true;
    }

    protected override void Started()
    {
        base.Started();
        if (!NetworkUtils.IsServerOrDebug || !GameVars.wNPC)
            return;
        _flag.LockFlagByNPC(); // nobody raises it before there is somebody to beat
        if (ArenaMap.GetBigBossManager() is { } manager)
            manager.OnBossDie += Lifetime.CallRespawn;
    }

    protected override void OnDeath(ObjectActor info)
    {
        base.OnDeath(info);
        if (!NetworkUtils.IsServerOrDebug)
            return;
        _flag.UnlockFlagByNPC();
        _flagProtectSensor.ForceClearList();
    }

    protected override void OnAlive(ObjectActor info)
    {
        base.OnAlive(info);
        if (NetworkUtils.IsServerOrDebug)
            _flag.LockFlagByNPC();
    }

    /// <summary>A blow angers it more than somebody at the flag, and he more than whoever walks by.</summary>
    protected override HSM_IStateMachine? GetStateMachine()
    {
        var when = new Npc_Context(this);
        return new StateMachineBuilder<Npc_State>(new HSM_HierarchicalStateMachine())
            .WithInitialState(Npc_State.Idle, new Npc_Idle(this))
            .AndState(Npc_State.Attack, new Npc_Attack(this))
            .AndState(Npc_State.Return, new Npc_ReturnToCamp(this))
            .AndState(Npc_State.Patrol, new Npc_Patrol(this))
            .AndState(Npc_State.AttackAtFlag, new Npc_AttackAtFlag(this))
            .WithTransition(when.IsUnderAttack, Npc_State.Idle, Npc_State.Attack)
            .WithTransition(when.IsUnderAttack, Npc_State.Patrol, Npc_State.Attack)
            .WithTransition(AreHeroesCapturingFlag, Npc_State.Idle, Npc_State.AttackAtFlag)
            .WithTransition(AreHeroesCapturingFlag, Npc_State.Patrol, Npc_State.AttackAtFlag)
            .WithTransition(when.HaveNoMoreTargets, Npc_State.Attack, Npc_State.Return)
            .WithTransition(when.IsTooFarFromCamp, Npc_State.Attack, Npc_State.Return)
            .WithTransition(() => !AreHeroesCapturingFlag(), Npc_State.AttackAtFlag, Npc_State.Return)
            .WithTransition(when.IsReachedCamp, Npc_State.Return, Npc_State.Idle)
            .WithTransition(when.IsAwayFromCamp, Npc_State.Idle, Npc_State.Return)
            .WithTransition(when.IsKilled, Npc_State.Attack, Npc_State.Idle)
            .WithTransition(when.IsKilled, Npc_State.Return, Npc_State.Idle)
            .WithTransition(when.IsKilled, Npc_State.AttackAtFlag, Npc_State.Idle)
            .WithTransition(when.AreEnemiesCloseToCamp, Npc_State.Idle, Npc_State.Patrol)
            .WithTransition(when.HaveNoCloseEnemiesToCamp, Npc_State.Patrol, Npc_State.Return)
            .Build();

        bool AreHeroesCapturingFlag() => _flagProtectSensor.ActorsInSensor.Count > 0;
    }
}

/// <summary>At whoever came to the flag first.</summary>
public sealed class Npc_AttackAtFlag(Npc_FlagProtector protector) : Npc_AttackBase(protector.Info)
{
    protected override ObjectActor? FindTarget() => protector._flagProtectSensor.ActorsInSensor.Find(hero => hero.IsAttackable());
}
