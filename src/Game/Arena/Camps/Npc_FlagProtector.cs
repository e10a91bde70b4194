using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The flag's protector. The flag is locked for as long as he lives; he comes back when the big boss has fallen.</summary>
public sealed class Npc_FlagProtector : Npc_Creature
{
    // ---- set by the arena
    public Flag _flag = null!;
    public FlagProtectSensor _flagProtectSensor = null!;

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsServerOrDebug && ArenaMap.GetBigBossManager() is { } manager)
            manager.OnBossDie += ComeBack;
    }

    void ComeBack()
    {
        if (GameVars.wNPC)
            Lifetime.CallRespawn();
        else
            FreeFlag();
    }

    /// <summary>Nobody guards it in this match.</summary>
    void FreeFlag()
    {
        _flag.LockFlagByNPC();
        _flag.UnlockFlagByNPC();
    }

    protected override void OnDeath(ObjectActor info)
    {
        base.OnDeath(info);
        Lifetime.IsRespawnOnAction = GameVars.wBigBoss; // where no boss comes, he is back after a while like any other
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

    protected override Npc_State AtHome => Npc_State.Idle;

    protected override StateMachineBuilder<Npc_State> AddTemper(StateMachineBuilder<Npc_State> brain, Npc_Context when)
    {
        return brain.AndState(Npc_State.AttackAtFlag, new Npc_AttackAtFlag(this))
            .WithTransition(AreHeroesCapturingFlag, Npc_State.Idle, Npc_State.AttackAtFlag)
            .WithTransition(AreHeroesCapturingFlag, Npc_State.Patrol, Npc_State.AttackAtFlag)
            .WithTransition(() => !AreHeroesCapturingFlag(), Npc_State.AttackAtFlag, Npc_State.Return)
            .WithTransition(when.IsKilled, Npc_State.AttackAtFlag, Npc_State.Idle);

        bool AreHeroesCapturingFlag() => !_flagProtectSensor.ActorsInSensor.IsEmpty;
    }
}

/// <summary>At whoever came to the flag first.</summary>
public sealed class Npc_AttackAtFlag(Npc_FlagProtector protector) : Npc_AttackBase(protector.Info)
{
    protected override ObjectActor? FindTarget() => protector._flagProtectSensor.ActorsInSensor.Find(hero => hero.IsAttackable());
}
