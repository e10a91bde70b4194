using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Guards a camp: waits, watches who comes near, fights whoever hurts it, and doesn't go far. Each time it falls it comes back
/// one level stronger.
/// </summary>
public class Npc_Creature : AI_Unit<Npc_State>
{
    NPCHealKiller? npcHealKiller;

    // ---- set by the arena
    public HeroInfo Info = null!;
    public Npc_Camp Camp = null!;
    public Npc_Lifetime Lifetime = new();
    public Npc_Awareness Awareness = new();
    public NPC_KillWeightValue KillWeightValue = new();

    /// <summary>Whose half of the arena it lives on.</summary>
    public GameVars.GameTeam Side;

    /// <summary>Whether it pays for its death.</summary>
    public bool goldRewardActive = true;

    /// <summary>Out of play: it hasn't come yet, or has fallen.</summary>
    public bool IsAway => Info.ghost || Info.dead;

    public void SetNPCHealKiller(Json entry)
    {
        npcHealKiller ??= new(Info.Level);
        npcHealKiller.initializeValues(entry);
        (Lifetime.SpawnTime, Lifetime.RespawnTime) = (entry["spawnTime"].Float, entry["respawnTime"].Float);
    }

    protected override void Started()
    {
        base.Started();
        Info.OnDeath += LevelUp;
        Info.OnDeath += OnDeath;
        Info.OnAlive += OnAlive;
        Info.OnDied += () => IsPaused = true;
    }

    protected virtual void OnDeath(ObjectActor info)
    {
        if (Info.weapons[0] is { } weapon)
            weapon.InUse = false;
    }

    protected virtual void OnAlive(ObjectActor info)
    {
        Info.dead = false;
        Run();
    }

    /// <summary>The killer gets well, and next time it will be harder.</summary>
    void LevelUp(ObjectActor info)
    {
        if (NetworkUtils.IsServerOrDebug && npcHealKiller is not null && Info.LastDeathInfo.KillerActor.OrNull() is { dead: false } killer)
            killer.addHealth(npcHealKiller.Value);
        ActorAttributeUtil.UpdateAttributes([Info.Level, Info.Health, Info.weapons[0]!.Damage]);
        npcHealKiller?.updateLevelValues();
    }

    /// <summary>What it does once it is back at its place.</summary>
    protected virtual Npc_State AtHome => Npc_State.WaitToHeal;

    /// <summary>Adds what angers it less than a blow, and more than whoever merely walks by.</summary>
    protected virtual StateMachineBuilder<Npc_State> AddTemper(StateMachineBuilder<Npc_State> brain, Npc_Context when) => brain;

    /// <summary>Of several ways out of a state the first one counts.</summary>
    protected override HSM_IStateMachine? GetStateMachine()
    {
        var when = new Npc_Context(this);
        var brain = new StateMachineBuilder<Npc_State>(new HSM_HierarchicalStateMachine())
            .WithInitialState(Npc_State.Idle, new Npc_Idle(this))
            .AndState(Npc_State.Attack, new Npc_Attack(this))
            .AndState(Npc_State.Return, new Npc_ReturnToCamp(this))
            .AndState(Npc_State.Patrol, new Npc_Patrol(this))
            .AndState(Npc_State.WaitToHeal, new Npc_Idle(this))
            .WithTransition(when.IsUnderAttack, Npc_State.Idle, Npc_State.Attack)
            .WithTransition(when.IsUnderAttack, Npc_State.Patrol, Npc_State.Attack)
            .WithTransition(when.IsUnderAttack, Npc_State.WaitToHeal, Npc_State.Attack);
        return AddTemper(brain, when)
            .WithTransition(when.HaveNoMoreTargets, Npc_State.Attack, Npc_State.Return)
            .WithTransition(when.IsTooFarFromCamp, Npc_State.Attack, Npc_State.Return)
            .WithTransition(when.IsReachedCamp, Npc_State.Return, AtHome)
            .WithTransition(when.IsFullHealth, Npc_State.WaitToHeal, Npc_State.Idle)
            .WithTransition(when.IsAwayFromCamp, Npc_State.Idle, Npc_State.Return)
            .WithTransition(when.IsKilled, Npc_State.Attack, Npc_State.Idle)
            .WithTransition(when.IsKilled, Npc_State.Return, Npc_State.Idle)
            .WithTransition(when.AreEnemiesCloseToCamp, Npc_State.Idle, Npc_State.Patrol)
            .WithTransition(when.HaveNoCloseEnemiesToCamp, Npc_State.Patrol, Npc_State.Return)
            .Build();
    }
}

/// <summary>Hot stuff, and otherwise like any other.</summary>
public sealed class Npc_PepperGuardian : Npc_Creature;
