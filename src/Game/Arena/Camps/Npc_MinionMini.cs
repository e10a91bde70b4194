using Ruckus.Engine;

namespace Ruckus.Game;

public enum Npc_MiniMinionState { Follow, Defend, Attack }

/// <summary>Follows the hero who won it, defends him, strikes where he strikes, and dies with him.</summary>
public sealed class Npc_MinionMini : AI_Unit<Npc_MiniMinionState>
{
    // ---- set on the template
    public HeroInfo Info = null!;

    public ObjectActor? Leader { get; private set; }

    /// <summary>The guardian that released it.</summary>
    public ObjectActor? LeaderNPC { get; private set; }

    /// <summary>May be called again to hand it to another leader.</summary>
    public void Capture(ObjectActor conqueror, ObjectActor leaderNPC)
    {
        LetGo(Info);
        Leader = conqueror;
        LeaderNPC = leaderNPC;
        Info.OverrideWeaponOwner = conqueror;
        Info.SetTeam(conqueror.gameTeam);
        conqueror.OnDeath += OnOwnerDie;
        conqueror.AddMiniMinion(this);
        Info.OnDeath += LetGo;
        Run();
    }

    public void Reheal() => Info.health = Info.maxHealth;

    void OnOwnerDie(ObjectActor owner) => Info.hit(2 * Info.health, LeaderNPC, EffectTypes.Type.shotStrike, 0, DamageType.Magic);

    void LetGo(ObjectActor me)
    {
        Info.OnDeath -= LetGo;
        IsPaused = true;
        if (Leader.OrNull() is not { } leader)
            return;
        leader.OnDeath -= OnOwnerDie;
        leader.RemoveMiniMinion(this);
    }

    protected override HSM_IStateMachine? GetStateMachine()
    {
        var when = new Npc_MiniMinionContext(this);
        return new StateMachineBuilder<Npc_MiniMinionState>(new HSM_HierarchicalStateMachine())
            .WithInitialState(Npc_MiniMinionState.Follow, new Npc_FollowLeader(this))
            .AndState(Npc_MiniMinionState.Defend, new Npc_DefendLeader(this))
            .AndState(Npc_MiniMinionState.Attack, new Npc_AttackWithLeader(this))
            .WithTransition(when.IsLeaderUnderAttack, Npc_MiniMinionState.Follow, Npc_MiniMinionState.Defend)
            .WithTransition(when.LeaderIsNotUnderAttackAndHasTarget, Npc_MiniMinionState.Follow, Npc_MiniMinionState.Attack)
            .WithTransition(when.IsLeaderSafe, Npc_MiniMinionState.Defend, Npc_MiniMinionState.Follow)
            .WithTransition(when.LeaderIsNotAttacking, Npc_MiniMinionState.Attack, Npc_MiniMinionState.Follow)
            .Build();
    }
}

/// <summary>What a follower asks about its leader.</summary>
sealed class Npc_MiniMinionContext(Npc_MinionMini mini)
{
    public bool IsLeaderUnderAttack() => Npc_DefendLeader.AttackerOf(mini.Leader!) is not null;
    public bool IsLeaderSafe() => !IsLeaderUnderAttack();
    public bool LeaderIsNotUnderAttackAndHasTarget() => mini.Leader!.attackTarget != null && IsLeaderSafe();
    public bool LeaderIsNotAttacking() => mini.Leader!.attackTarget == null;
}

/// <summary>Keeps a few steps behind.</summary>
sealed class Npc_FollowLeader(Npc_MinionMini mini) : HeroState(mini.Info)
{
    const float _stoppingDistance = 4, nearEnough = 0.2f;

    public override void Action()
    {
        var (leader, me) = (mini.Leader!.meshTransform.Position, _info.meshTransform.Position);
        var way = leader - me;
        if (way.Length() > _stoppingDistance + nearEnough)
            _info.WalkTo(leader - System.Numerics.Vector3.Normalize(way) * _stoppingDistance);
    }
}

sealed class Npc_AttackWithLeader(Npc_MinionMini mini) : Npc_AttackBase(mini.Info)
{
    protected override ObjectActor? FindTarget() => mini.Leader!.attackTarget.OrNull();
}

sealed class Npc_DefendLeader(Npc_MinionMini mini) : Npc_AttackBase(mini.Info)
{
    protected override ObjectActor? FindTarget() => AttackerOf(mini.Leader!);

    public static ObjectActor? AttackerOf(ObjectActor leader) =>
        leader.ActorsAround.Find(actor => actor != null && actor.attackTarget == leader && actor.IsAttackable());
}
