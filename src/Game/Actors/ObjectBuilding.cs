using Ruckus.Engine;

namespace Ruckus.Game;

public interface IActorDetonation
{
    /// <summary>The lowest of a team's living buildings is the bomb's first goal.</summary>
    int DetonationPriority { get; }
}

/// <summary>Towers, inhibitors and main bases.</summary>
public abstract class ObjectBuilding : ObjectActor, IActorDetonation
{
    public enum Line { Top, Middle, Bottom }

    const float rangeScaleFactor = 0.0625f, narratorSilenceTime = 30;

    IExperienceSystem? experienceSystem;
    bool narratorPlaySounds = true;

    // ---- set on the template or in the scene
    public SceneObject? destroyedEffect;
    public TouchDownIndicator? touchdownIndicator;
    public int laneIndex = -1;
    public LaneAttackManager? laneAttackManager;
    public Line line;
    public Lane Lane;
    public int _detonationPriority;

    public virtual int DetonationPriority => _detonationPriority;

    /// <summary>What has to fall before it can be hurt, as the key of the text that says so.</summary>
    public string WhatProtects => laneIndex > LaneAttackManager.inhibitorIndex ? "book_protects" : "still_protected";

    /// <summary>
    /// In a long match walls crumble, the faster the longer it lasts, so that none goes on for ever. A bomb takes its share at any time, and plants
    /// strike them as on the first day: pumpkins, which fly further than towers shoot, would decide matches.
    /// </summary>
    protected override float FrailtyTo(DamageType damageType) =>
        damageType != DamageType.Bomb && hitOwner is not Plant && MinutesAfter(GameVars.WALLSCRUMBLEAFTER) is > 0 and var minutes
        ? MathF.Max(1, MathF.Min(GameVars.WALLSCRUMBLEMOST, 1 + GameVars.WALLSCRUMBLE * minutes * minutes)) : 1;

    /// <summary>For how long the match has gone on since then.</summary>
    protected static float MinutesAfter(float begin) => GameStateController.Instance.OrNull() is { } match ? MathF.Max(0, match.GetTime() / 60 - begin) : 0;

    protected override void Started()
    {
        destroyedEffect?.SetActive(false);
        base.Started();
        experienceSystem = new ExperienceShareSystem(this);
        ShowTouchdownIndicator(false);
        Notify();
        if (weapons.Length > 0 && weapons[0] != null)
            touchdownIndicator.OrNull()?.SetSize(weapons[0]!.range * rangeScaleFactor);
        OnDeath += _ => actorIcon.OrNull()?.SetActive(false);
    }

    public override void skinChanger(GameVars.GameTeam team)
    {
        base.skinChanger(team);
        Wear(destroyedEffect, team);
    }

    /// <summary>Takes the building's numbers from the balance.</summary>
    public virtual void Notify()
    {
        if (GameVars.actorVars?.GetValueOrDefault(typeCategory.ToString()) is not { } entry)
            return;
        var factor = GameRoom.ArenaFactor(GameVars.ArenaModifier_Towers);
        Health.initializeValuesForLowTrophy(entry, factor);
        Armor.initializeValuesForLowTrophy(entry, factor);
        if (!entry.Has("defaultWeapon") || weapons.Length == 0 || weapons[0] is not { } weapon)
            return;
        weapon.Damage.SetLevel(Level);
        weapon.Damage.initializeValuesForDamageTypeWithCorrection(entry, DamageType.Physical, this, 0, factor);
        weapon.SetCooldown(entry["defaultWeapon"]["cooldown"].Float, ignoreEffect: false);
        weapon.range = entry["defaultWeapon"]["range"].Float;
    }

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType)
    {
        if (dead)
            return;
        CreditPlanter();
        if (health > 0)
        {
            damage = Armor.Blunt(damage);
            TakeDamage(damage, damageType);
        }
        if (health <= 0)
            Fall(damageType);
        ShowDamageTo(hitOwner, damage, damageType, isCrit: false);
        updateState();
    }

    /// <summary>A plant's hit counts as its planter's.</summary>
    protected void CreditPlanter()
    {
        if (hitOwner is Plant plant && plant.GetHeroOwner() is { } planter)
            hitOwner = planter;
        if (hitOwner != null && hitOwner.IsHero())
            setLastHeroHit(hitOwner);
    }

    protected void TakeDamage(float damage, DamageType damageType)
    {
        health = MathF.Max(0, health - damage);
        if (hitOwner != null && hitOwner.IsHero())
            hitOwner.addHealth(hitOwner.LifeStealAttribute.Calculate(hitOwner.health, hitOwner.maxHealth, damageType, damage));
        if (narratorPlaySounds && health > 0) // a bomb may fell it at once, and then that is the news
        {
            PlayUnderAttackSound();
            Run(timerForNarrator());
        }
        SetRenderHealthBar(true);
        InvokeOnUnderAttack();
    }

    protected virtual void Fall(DamageType damageType)
    {
        experienceSystem?.CalculateOnKill();
        (dead, objectState) = (true, ObjectState.dead);
        AnnounceFall();
        laneAttackManager.OrNull()?.buildingDestroyed(laneIndex);
        if (hitOwner != null)
            InvokeWasKilled(hitOwner, []);
        InvokeOnDeath();
        if (LastHeroHit is not HeroInfo lastHero || lastHero == null)
            return;
        var range = (weapons.Length > 0 ? weapons[0].OrNull() : null)?.range ?? lastHero.weapons[0]!.range;
        if (ActorUtils.IsInWeaponRange(lastHero, this, range))
            lastHero.rewardStats.TowerKilled();
        if (damageType == DamageType.Bomb && hitOwner != null && hitOwner.IsHero())
            lastHero.rewardStats.TouchDown();
    }

    protected virtual void PlayUnderAttackSound() => Narrator.Instance.OrNull()?.playTowerIsUnderAttackSound(gameTeam);
    protected virtual void AnnounceFall() => Narrator.Instance.OrNull()?.playTowerIsDownSound(gameTeam);
    public override void updateState() { }
    public void ShowTouchdownIndicator(bool show) => touchdownIndicator.OrNull()?.Object.SetActive(show);

    IEnumerator<Wait> timerForNarrator()
    {
        narratorPlaySounds = false;
        yield return Wait.Seconds(narratorSilenceTime);
        narratorPlaySounds = true;
    }
}
