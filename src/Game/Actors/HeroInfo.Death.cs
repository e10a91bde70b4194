using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A unit's death: who gets the kill, how the unit leaves play, and how a hero comes back.</summary>
public partial class HeroInfo
{
    Routine? respawnTimerCoroutine;

    public int respawnTime;
    int secondsToRespawn;
    public StatisticPanelRespawnControl? respawnTimerControl;

    public event Action? OnRespawnCountdownEnd;
    public event Action<float>? OnSetRespawnCounterTime;
    public event Action<GameVars.TypeOfActor>? OnKillActor;

    void Die()
    {
        var killer = CreditedKiller();
        hitOwner = killer;
        LastDeathInfo.SetDeathInfo(killer);
        if (this.IsHero())
            TellSpectators(nameof(ReceiveKiller), killer == null ? 0 : killer.View.Id);
        var hero = killer as HeroInfo;
        if (hero is not null && !hero.IsHero())
            hero = null;
        if (killer is not null)
            experienceSystem.CalculateOnKill();
        hero?.ActorKilled(type);
        InvokeOnDeath();

        if (hero is not null)
            CountKillFor(hero);
        if (this.IsHero())
            setNumberOfDeaths();
        else if (this.IsMinion())
        {
            if (!bigBoss)
                myMinionCreation.OrNull()?.minionKilled(myWaveIndex);
            minionKilled(gameTeam);
        }
        if (GameVars.wGold && (!GameVars.TUTORIAL || UITutorialControl.GOLD_ENABLED))
            GoldInstantiateManager.instance.OrNull()?.InstantiateGolds(meshTransform.Position, gameTeam, type, this);
        if (killer is null || this.IsMinion())
            return;
        InvokeWasKilled(killer, [.. listOfPotentialAssistants.Where(helper => helper != killer)]);
        if (this.IsHero())
        {
            hero?.rewardStats.HasKilled(playerID);
            if (hero is not null && GameVars.heroesList.Exists(friend => friend != hero && friend.gameTeam == hero.gameTeam && WasAboutToFell(friend)))
                hero.rewardStats.HasRescued();
        }
        else if (this.IsNpc() && !GameVars.TUTORIAL)
            hero?.rewardStats.HasKilledNPC(this);
    }

    /// <summary>This unit was the last to strike another one, which is weak and near.</summary>
    bool WasAboutToFell(HeroInfo other)
    {
        const float weak = 0.3f, near = 14;
        return other is { dead: false } && other.hitOwner == this && other.health < weak * other.maxHealth
            && Vector3.Distance(other.meshTransform.Position, meshTransform.Position) < near;
    }

    /// <summary>
    /// Leaders get the kills of their followers, planters those of their
    /// plants, and a hero that has just hit what another kind of unit finishes.
    /// </summary>
    ObjectActor? CreditedKiller()
    {
        var killer = hitOwner.OrNull();
        if (killer is null)
            return null;
        if (killer.Get<Npc_MinionGrove>()?.Leader is { } groveLeader)
            killer = groveLeader;
        else if (killer.Get<Npc_MinionMini>()?.Leader is { } leader)
            killer = leader;
        else if (!killer.IsHero() && allowReplaceHitOwner && listOfPotentialAssistants.Count > 0)
            killer = listOfPotentialAssistants[^1];
        return killer is Plant plant && plant.GetHeroOwner() is { } planter ? planter : killer.OrNull();
    }

    /// <summary>Spectators of a fallen hero look at its killer next.</summary>
    [Remote(From.Server)]
    public void ReceiveKiller(int view) => LastDeathInfo.SetDeathInfo(NetworkUtils.FindActorByNetworkID(view));

    void CountKillFor(HeroInfo killer)
    {
        if (this.IsMinion())
            killer.setNumberOfMinionsKill(killer.playerID);
        else if (this.IsHero())
            killer.setnumberOfHerosKill(killer.playerID, level - killer.level);
        if (killer.isMyHero())
            killer.playKillingSpreeSoundRPC();
        else
            killer.TellOwner(nameof(playKillingSpreeSoundRPC));
    }

    static void minionKilled(GameVars.GameTeam team)
    {
        if (team == GameVars.GameTeam.TeamA)
            GameVars.numberOfMinionsA--;
        else if (team == GameVars.GameTeam.TeamB)
            GameVars.numberOfMinionsB--;
    }

    /// <summary>Takes the unit out of play. The first handler of its own death event.</summary>
    public virtual void HandleDeath(ObjectActor actor)
    {
        LeavePlay();
        if (!NetworkUtils.IsServerOrDebug || !this.IsHero())
            return;
        respawnTime = calculateRespawnTime();
        setRespawnTimer(playerID, respawnTime);
        TellOthers(nameof(setRespawnTimer), playerID, respawnTime);
        respawnTimerCoroutine = Run(CountdownToRespawn(respawnTime));
        respawnHero();
    }

    protected void LeavePlay()
    {
        dead = true;
        AttackTarget2 = null;
        objectState = ObjectState.die;
        updateState();
        Owed.ReturnAll();
        deactivateCancelableWepon();
        terminateAllVisualEffects();
        EnableColliders(false);
        RemoveTargets();
        ResetWeaponsAndTarget();
        Speed.resetSpeed();
        unstun();
        activateDeathParticle();
    }

    /// <summary>The death animation is over: minions go, heroes sink.</summary>
    public void killed(bool removing)
    {
        if (this.IsMinion() || removing)
            Run(Remove());
        else if (this.IsHero())
            Run(heroGoesDown());
        InvokeOnDied();

        IEnumerator<Wait> Remove()
        {
            yield return Wait.EndOfStep;
            if (NetworkUtils.IsServer)
                Network.Destroy(View);
            else
                Object.Destroy();
        }
    }

    IEnumerator<Wait> heroGoesDown()
    {
        const float depth = 2;
        var left = MathF.Min(2, respawnTime - 2);
        var pace = depth / left;
        blobShadow.OrNull()?.HandleVisibilityChange(false);
        for (; left > 0; left -= Clock.Delta)
        {
            if (!dead)
                yield break;
            meshTransform.Position -= new Vector3(0, pace * Clock.Delta, 0);
            yield return Wait.Next;
        }
        if (!dead)
            yield break;
        ghost = true;
        showObject(false);
    }

    void activateDeathParticle()
    {
        if (deadParticle == null)
            return;
        deadParticle.Transform.Position = meshTransform.Position;
        deadParticle.SetActive(false);
        deadParticle.SetActive(true);
    }

    public void ActorKilled(GameVars.TypeOfActor victim) => OnKillActor?.Invoke(victim);
    [Remote(From.Server)] public void playKillingSpreeSoundRPC() => myVoice.OrNull()?.playKillingSpreeSound();
    public void MultiKillOccured(int size) => rewardStats.MultiKill(size);
    public void CoinCollected() => rewardStats.CoinCollected();

    // ---- respawn

    public int calculateRespawnTime() => level * 2 + 5;

    [Remote(From.Server)]
    public void setRespawnTimer(int killedID, int respawnTime)
    {
        blobShadow.OrNull()?.HandleVisibilityChange(false);
        respawnTimerControl.OrNull()?.setTimer(respawnTime, killedID, statsData.timerUpdate);
    }

    IEnumerator<Wait> CountdownToRespawn(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            secondsToRespawn = seconds;
            TellOwner(nameof(SetRespawnCounterTime), (float)seconds);
            if (this.IsMe() && !GameVars.spectateMode) // also while a bot minds him
                SetRespawnCounterTime(seconds);
            yield return Wait.Seconds(1);
        }
        RespawnCountdownEndCallback();
    }

    [Remote(From.Server)] public void SetRespawnCounterTime(float time) => OnSetRespawnCounterTime?.Invoke(time);

    /// <summary>A dead hero waits out of play.</summary>
    void respawnHero()
    {
        AttackTarget2 = null;
        showTargetIndicator(false, desiredPosition);
        Vkf.weaponUnlock(0);
        weaponActivate(0);
        objectState = ObjectState.limbo;
    }

    public void RespawnCountdownEndCallback()
    {
        if (this.IsMe())
            RespawnCountdownEnd();
        TellOwner(nameof(RespawnCountdownEnd));
        TellOthers(nameof(resetData));
        resetData();
        if (!GameVars.wGlider && Vkf.Agent != null)
            Vkf.Agent.IsOn = true;
        if (isBot)
            for (; level < ActorUtils.GetAverageEnemyHeroLevel(gameTeam) - 1 && !ActorAttributeUtil.IsLevelMax(level); health = maxHealth)
                ForceUpdateLevel(withEffect: true);
        InvokeOnAlive();
        showHeroWithEffect();
        unstun();
    }

    [Remote(From.Server)] public void RespawnCountdownEnd() => OnRespawnCountdownEnd?.Invoke();

    [Remote(From.Server)]
    public void showHeroWithEffect()
    {
        setInvisibility(gameTeam, isVisible: true);
        ghost = false;
        showObject(true);
        if (NetworkUtils.IsServer)
        {
            TellOthers(nameof(showHeroWithEffect));
            return;
        }
        respawnEffect?.SetActive(false);
        respawnEffect?.SetActive(true);
    }

    /// <summary>Ends the wait at once.</summary>
    public void OnBuyBack()
    {
        respawnTimerCoroutine?.Stop();
        ShakeOffPursuers();
        RespawnCountdownEndCallback();
    }
}
