using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hit's way through reflection, armour, critical strike, peppers, life steal and shield to health.</summary>
public partial class HeroInfo
{
    const float replaceHitOwnerResetCoolout = 1;

    /// <summary>Heroes that hit this unit lately, each kept for two seconds; the last one may get the kill.</summary>
    public List<ObjectActor> listOfPotentialAssistants = [];
    public bool allowReplaceHitOwner;

    /// <summary>The flash on the player's screen when the hero is hit.</summary>
    public string? hitAlertImageEffect;

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType)
    {
        if (dead)
            return;
        var attacker = hitOwner;
        var strike = AttackDamageFactory.Create(damageType, damage, Armor, attacker?.ArmorPenetration, MagicResistance, attacker?.MagicPenetration)!;
        if (attacker is HeroInfo hero && hero.IsHero())
            BookAttacker(hero, damage, damageType);
        if (health > 0)
        {
            Reflect(strike.Value, damageType, attacker);
            if (attacker is not null)
                strike.RecalculateDamage();
            strike.ChangeDamage(GetTemporaryDamageReduction.Recalculate(strike.Value));
            if (attacker is HeroInfo striker && striker.IsHero())
                striker.Strengthen(strike, damageType, this);
            UseShield(strike);
            health = MathF.Max(0, health - strike.Value);
            checkForTeleportCancel();
            SetRenderHealthBar(true);
        }
        if (!dead && health <= 0)
            Die();
        if (hitAlertImageEffect is not null)
            CreateImageEffect(hitAlertImageEffect);
        ShowDamageTo(attacker, strike.Value, damageType, strike.IsCritical);
        updateState();
    }

    void BookAttacker(HeroInfo attacker, float damage, DamageType damageType)
    {
        addObjectActorToList(attacker);
        if (damageType == DamageType.Magic && !attacker.isBot && !attacker.struckByAbility.Contains(this))
            attacker.struckByAbility.Add(this);
        allowReplaceHitOwner = true;
        StopRoutines(nameof(ResetReplaceHitOwnerFlag));
        Run(ResetReplaceHitOwnerFlag());
        setLastHeroHit(attacker);
        if (!this.IsHero() || GameVars.TUTORIAL)
            return;
        rewardStats.DamageRecieved(attacker.playerID, damage);
        attacker.rewardStats.HasDealtDamageToHero(playerID, damage);
    }

    void Reflect(float damage, DamageType damageType, ObjectActor? attacker)
    {
        if (damageType == DamageType.Physical && _reflectDamage.IsActive && attacker != null && !attacker.IsBuilding())
            attacker.hit(damage * _reflectDamage.ReflectPercent * 0.01f, this, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
    }

    /// <summary>What the attacking hero adds to a physical hit, and takes from any.</summary>
    void Strengthen(AttackDamage strike, DamageType damageType, ObjectActor struck)
    {
        strike.ChangeDamage(WeakenedBlows.Recalculate(strike.Value));
        if (damageType == DamageType.Physical)
        {
            (strike.IsCritical, var value) = CriticalStrike.Calculate(strike.Value);
            var marked = GetTemporaryCriticalChangeOnActor.Calculate(struck, value);
            strike.IsCritical |= marked > value;
            strike.ChangeDamage(GetPepperDamageIncreasePercent.IncraseDmagePercnet(marked));
        }
        if (!GameVars.TUTORIAL)
            addHealth(LifeStealAttribute.Calculate(health, maxHealth, damageType, strike.Value));
    }

    void UseShield(AttackDamage strike)
    {
        if (_sheldDamage.ShieldValue > 0)
            TellOthers(nameof(SychSheild), strike.Value);
        strike.ChangeDamage(_sheldDamage.UseShield(strike.Value));
        ShowShield();
    }

    /// <summary>Clients let their copy of the shield take the same hit.</summary>
    [Remote(From.Server)]
    public void SychSheild(float damage)
    {
        _sheldDamage.UseShield(damage);
        ShowShield();
    }

    IEnumerator<Wait> ResetReplaceHitOwnerFlag()
    {
        yield return Wait.Seconds(replaceHitOwnerResetCoolout);
        allowReplaceHitOwner = false;
    }

    /// <summary>A hero is listed once and leaves two seconds after it came, however often it hits meanwhile.</summary>
    public void addObjectActorToList(ObjectActor actor)
    {
        if (listOfPotentialAssistants.Contains(actor))
            return;
        listOfPotentialAssistants.Add(actor);
        After(2, () => listOfPotentialAssistants.Remove(actor));
    }

    /// <summary>A flash on the screen of the hero's player.</summary>
    public void CreateImageEffect(string effect)
    {
        if (this.IsMinion())
            return;
        if (NetworkUtils.IsServer)
            TellOwner(nameof(CreateImageEffectRpc), effect);
        else if (isMyHero())
            CreateImageEffectRpc(effect);
    }

    [Remote(From.Server)]
    public void CreateImageEffectRpc(string effect)
    {
        if (GameVars.wEffects && !GameVars.spectateMode)
            InGameUtils.GetInGameGUI()?.Flash(effect);
    }
}
