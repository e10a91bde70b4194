using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hits, healing, death, and who is counted for it.</summary>
public abstract partial class ObjectActor
{
    const float regenerationInterval = 0.5f;

    (float, float) toldHealth;
    int heroesKilled;

    public readonly List<Npc_MinionMini> miniMinions = [];
    public PepperManager? pepperManager;
    public HealDecrease healDecrease = new();

    public ObjectActor? hitOwner { get; set; }
    public ObjectActor? LastHeroHit { get; private set; }
    public IDeathInfo LastDeathInfo { get; } = new DeathInfo();

    public event Action<ObjectActor>? OnAlive;

    /// <summary>The unit takes itself out of play in the first handler; everybody else comes after it.</summary>
    public Action<ObjectActor>? OnDeath, OnUnderAttack;

    /// <summary>The death animation has reached its end.</summary>
    public event Action? OnDied;
    public event EventHandler<DamageRecievedEventArgs>? DamageRecieved;
    public event Action<int>? HeroKillsChanged;

    /// <summary>Killer, victim, and whoever else has struck it lately.</summary>
    public event Action<ObjectActor, ObjectActor, ObjectActor[]>? WasKilled;

    /// <summary>On the attacker, on its player's own machine: whom it has hit.</summary>
    public event Action<ObjectActor>? OnActorAttacked;

    /// <summary>What is left of somebody's blow, where a lesson waits for its player. True damage always counts.</summary>
    public Func<ObjectActor?, float, float>? Softens { get; set; }

    /// <summary>The one way in for damage. Does nothing on a client, nor to a unit that has only just been made: it doesn't have its full health yet.</summary>
    /// <param name="reductionPercentage">A fraction: 0.3 takes 30 % away.</param>
    public void hit(float damage, ObjectActor? owner, EffectTypes.Type hitEffectNr, float reductionPercentage, DamageType damageType)
    {
        if (!NetworkUtils.IsServerOrDebug || !attackable || !HasBegun || invulnerable && damageType != DamageType.True)
            return;
        owner = owner.OrNull();
        hitOwner = owner;
        damage *= (1 - reductionPercentage) * FrailtyTo(damageType);
        if (Softens is { } soften && damageType != DamageType.True)
            damage = soften(owner, damage);
        iamhit(damage, started, hitEffectNr, damageType);
        if (owner == null)
            return;
        DamageRecieved?.Invoke(this, new(this, owner, damage, damageType));
        if (NetworkUtils.IsServer)
            View.CallUnreliably(nameof(ClientDamageReceiveInfoByNetworkIDToAll), To.Others, View.Id, owner.View.Id, damage, damageType);
        else
            OnDamageRecievedUI(new(this, owner, damage, damageType));
    }

    /// <summary>How much harder every blow hits.</summary>
    protected virtual float FrailtyTo(DamageType damageType) => 1;

    /// <summary>What a hit does to this kind of unit.</summary>
    public abstract void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType);

    [Remote(From.Server)]
    public void ClientDamageReceiveInfoByNetworkIDToAll(int receiverView, int attackerView, float damage, DamageType damageType)
    {
        var receiver = NetworkUtils.FindActorByNetworkID(receiverView);
        var attacker = NetworkUtils.FindActorByNetworkID(attackerView);
        if (receiver == null || attacker == null)
            return;
        var notice = new DamageRecievedEventArgs(this, attacker, damage, damageType);
        DamageRecieved?.Invoke(this, notice);
        OnDamageRecievedUI(notice);
    }

    public void OnDamageRecievedUI(DamageRecievedEventArgs e)
    {
        if (e.Attacker != null && e.Attacker.isMyHero())
            e.Attacker.OnActorAttacked?.Invoke(e.Reciever);
    }

    public void addHealth(float amount)
    {
        if (dead || amount <= 0 || health >= maxHealth)
            return;
        var heal = healDecrease.Calculate(amount);
        Recover(heal);
        if (this is HeroInfo { rewardStats: { } statistics })
            statistics.Healed(heal);
        if (!invisible)
            VisualEffectController.InstantiateVisualEffect(this, "VFX.Healling", Vector3.Zero, parented: true, unique: true);
    }

    /// <summary>Gives it health, up to its maximum. Unlike <see cref="addHealth"/> it shows nothing, and whatever lessens healing doesn't count.</summary>
    public void Recover(float amount) => health = MathF.Min(health + amount, maxHealth);

    public float AddHealthDecreasePercent(float percent) => healDecrease.AddDecrease(percent);
    public void RemoveHealthDecreasePercent(float percent) => healDecrease.RemoveDecrese(percent);

    IEnumerator<Wait> autoregeneration()
    {
        while (true)
        {
            if (!dead && health > 0 && health < maxHealth)
                Recover(healthRegenrationValue * regenerationInterval);
            yield return Wait.Seconds(regenerationInterval);
        }
    }

    [Remote(From.Server)]
    public void Health_ChangedAndMax(float value, float maximum)
    {
        if (!NetworkUtils.IsServer)
        {
            if (NetworkUtils.IsClient)
                (health, maxHealth) = (value, maximum);
            return;
        }
        if ((value, maximum) == toldHealth)
            return; // many writes change nothing
        toldHealth = (value, maximum);
        TellOthers(nameof(Health_ChangedAndMax), value, maximum);
    }

    // ---- life and death; the server's event is raised again on every client

    [Remote(From.Server)]
    public void InvokeOnAlive()
    {
        OnAlive?.Invoke(this);
        TellOthers(nameof(InvokeOnAlive));
    }

    [Remote(From.Server)]
    public void InvokeOnDeath()
    {
        if (this.IsBuilding())
            dead = true;
        OnDeath?.Invoke(this);
        TellOthers(nameof(InvokeOnDeath));
        OnUnselection?.Invoke();
    }

    [Remote(From.Server)]
    public void InvokeOnDied()
    {
        OnDied?.Invoke();
        TellOthers(nameof(InvokeOnDied));
    }

    [Remote(From.Server)]
    public void InvokeOnUnderAttack()
    {
        OnUnderAttack?.Invoke(this);
        TellOthers(nameof(InvokeOnUnderAttack));
    }

    public void InvokeWasKilled(ObjectActor killer, ObjectActor[] assistants) => WasKilled?.Invoke(killer, this, assistants);
    public void setLastHeroHit(ObjectActor hero) => LastHeroHit = hero;

    /// <summary>Whoever struck last gets no credit any more when this has run.</summary>
    public IEnumerator<Wait> removeLastHeroHit()
    {
        yield return Wait.Seconds(10);
        LastHeroHit = null;
    }

    // ---- counters

    public void setNumberOfMinionsKill(int killerID)
    {
        receiveNumberOfMinionsKills(killerID, statsData.Minions + 1);
        TellOthers(nameof(receiveNumberOfMinionsKills), killerID, statsData.Minions);
    }

    public void setnumberOfHerosKill(int killerID, int levelDifference)
    {
        heroesKilled++;
        HeroKillsChanged?.Invoke(heroesKilled);
        TellOthers(nameof(receiveNumberOfHeroesKill), killerID, levelDifference, heroesKilled);
        receiveNumberOfHeroesKill(killerID, levelDifference, heroesKilled);
        pepperManager.OrNull()?.KillHappend();
    }

    /// <summary>Only a hero's death gives assists.</summary>
    public void setAssistence(GameVars.TypeOfActor deadType)
    {
        if (deadType != GameVars.TypeOfActor.hero)
            return;
        receiveNumberOfAssistence(playerID, statsData.Assists + 1);
        TellOthers(nameof(receiveNumberOfAssistence), playerID, statsData.Assists);
    }

    public void setNumberOfDeaths()
    {
        receiveNumberOfDeaths(statsData.Deaths + 1);
        TellOthers(nameof(receiveNumberOfDeaths), statsData.Deaths);
    }

    [Remote(From.Server)] public void receiveNumberOfMinionsKills(int killerID, int count) => statsData.Minions = count;
    [Remote(From.Server)] public void receiveNumberOfHeroesKill(int killerID, int levelDifference, int count) => statsData.Kills = count;
    [Remote(From.Server)] public void receiveNumberOfAssistence(int id, int count) => statsData.Assists = count;
    [Remote(From.Server)] public void receiveNumberOfDeaths(int count) => statsData.Deaths = count;

    // ---- conquered mini minions

    public void AddMiniMinion(Npc_MinionMini minion) => miniMinions.Add(minion);
    public void RemoveMiniMinion(Npc_MinionMini minion) => miniMinions.Remove(minion);
    public int NumberOfConqueredMiniMinions() => miniMinions.Count;
    public void RehalAllMiniMinions() => miniMinions.ForEach(minion => minion.Reheal());
}
