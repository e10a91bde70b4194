using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Levels and experience.</summary>
public abstract partial class ObjectActor
{
    /// <summary>Ability levels earned and not yet spent; each ability starts at 1.</summary>
    public int UnusedWeaponLevels
    {
        get
        {
            if (!GameVars.hero_levels)
                return 0;
            var spent = 0;
            for (var slot = 1; slot <= 3 && slot < weapons.Length; slot++)
                if (weapons[slot] != null)
                    spent += Math.Max(0, weapons[slot]!.weaponLevel - 1);
            return level - spent;
        }
    }

    /// <summary>Takes a share of a kill; a hero rises as many levels as it suffices for.</summary>
    public void updateExpirience(int experience)
    {
        if (!GameVars.hero_levels || !this.IsHero())
            return;
        var gained = (int)(experience * XPCorrection);
        Experience.addExperience(gained);
        TellExperience(gained);
        if (ActorAttributeUtil.IsLevelMax(level))
            AddElixirEntry(); // there is nothing else to gain any more
        if (!ActorAttributeUtil.IsUpdateLevelAvailable(level, XP))
            TellOthers(nameof(updateXPInfo), XP);
        while (ActorAttributeUtil.IsUpdateLevelAvailable(level, XP))
            updateLevel();
    }

    /// <summary>A level-up when there is enough experience.</summary>
    public void updateLevel()
    {
        AddElixirEntry();
        if (ActorAttributeUtil.IsUpdateLevelAvailable(level, XP))
            RaiseLevel(withEffect: true);
        TellOthers(nameof(updateXPInfo), XP);
    }

    public void ForceUpdateLevel(bool withEffect)
    {
        AddElixirEntry();
        if (ActorAttributeUtil.IsLevelMax(level))
            return;
        RaiseLevel(withEffect);
        TellOthers(nameof(updateXPInfo), XP);
    }

    void RaiseLevel(bool withEffect)
    {
        if (NetworkUtils.IsServerOrDebug)
            UpdateAttributesWithLevel();
        if (withEffect && NetworkUtils.IsClientOrDebug)
            levelUpEffect.OrNull()?.SetActive(true);
    }

    public void UpdateAttributesWithLevel()
    {
        if (ActorAttributeUtil.IsLevelMax(level))
            return;
        var basic = weapons.Length > 0 ? weapons[0].OrNull() : null;
        ActorAttributeUtil.UpdateAttributes(
        [
            Level, Health, Speed, Armor, HealthRegen, CriticalStrike, CooldownReduction, AttackSpeed, ArmorPenetration,
            MagicPenetration, MagicResistance, LifeStealAttribute, SpellPower,
        ]);
        basic?.Damage.updateLevelValues();
        Experience.updateLevelValues();
        if (basic is not null)
            basic.weaponLevel = level;
        statsData.Level = level;
        TellAttributes();
    }

    object?[] Attributes =>
    [
        Level.Value, Speed.Value, armor, maxHealth, healthRegenrationValue, XP, Experience.MaxValue, criticalStrike,
        cooldownReduction, attackSpeed, armorPenetration, magicPenetration, magicResistance, lifeSteal, spellPower,
    ];

    /// <summary>For who comes when it has risen already, or has been away while something made it faster or slower.</summary>
    internal void TellAttributes(Player newcomer)
    {
        View.Call(nameof(updateLevelInfo), newcomer, Attributes);
        if (weapons.Length > 0 && weapons[0] != null)
            View.Call(nameof(HandleDefaultDamageChanged), newcomer, weapons[0]!.damage);
        if (AbilityPowerFromCards is > 0 and var power)
            View.Call(nameof(TakeAbilityPower), newcomer, power);
    }

    /// <summary>Other peers take over the unit's numbers as they are now.</summary>
    protected void TellAttributes()
    {
        TellOthers(nameof(updateLevelInfo), Attributes);
        // The level alone would give a blow without what items add.
        if (weapons.Length > 0 && weapons[0] != null)
            TellOthers(nameof(HandleDefaultDamageChanged), weapons[0]!.damage);
        if (AbilityPowerFromCards is > 0 and var power)
            TellOthers(nameof(TakeAbilityPower), power);
    }

    float AbilityPowerFromCards => weapons.Length > 1 && weapons[1] != null ? weapons[1]!.Damage.FromCards : 0;

    /// <summary>Only his own player's copy has his cards, and others read his figures too.</summary>
    [Remote(From.Server)]
    public void TakeAbilityPower(float fromCards)
    {
        if (fromCards == AbilityPowerFromCards)
            return;
        ItemAttributeEffect more = new("spellpower", fromCards - AbilityPowerFromCards);
        foreach (var ability in weapons.Skip(1).Take(2))
            ability.OrNull()?.AddItemAttributeEffect(more);
    }

    [Remote(From.Server)]
    public void updateLevelInfo(float level, float speed, float armor, float maxHealth, float healthRegeneration, int experience, float experienceMax,
        float criticalStrike, float cooldownReduction, float attackSpeed, float armorPenetration, float magicPenetration, float magicResistance,
        float lifeSteal, float spellPower)
    {
        // These numbers also come when an item has changed them, and to newcomers; nobody shall cheer then.
        var hasRisen = (int)level == this.level + 1;
        if ((int)level != this.level)
            this.level = (int)level;
        statsData.Level = this.level; // before the health, which follows it without what items add
        (Experience.Value, Experience.MaxValue) = (experience, experienceMax);
        Speed.Value = speed;
        this.armor = armor;
        healthRegenrationValue = healthRegeneration;
        this.maxHealth = maxHealth;
        this.criticalStrike = criticalStrike;
        this.cooldownReduction = cooldownReduction;
        this.attackSpeed = attackSpeed;
        this.armorPenetration = armorPenetration;
        this.magicPenetration = magicPenetration;
        this.magicResistance = magicResistance;
        this.lifeSteal = lifeSteal;
        this.spellPower = spellPower;
        if (weapons.Length > 0 && weapons[0] != null)
            weapons[0]!.weaponLevel = this.level;
        if (hasRisen)
            levelUpEffect.OrNull()?.SetActive(true);
    }

    [Remote(From.Server)] public void updateXPInfo(int experience) => XP = experience;

    /// <summary>Elixir comes with the level, each of which pays once: what experience is left over counts for the next one.</summary>
    void AddElixirEntry()
    {
        if (!this.IsHero() || elixirManager is null || GameVars.playersList.Find(player => player.playerID == playerID) is not { } player)
            return;
        var needed = (int)MathF.Ceiling(ActorAttributeUtil.RequiredExperienceForNextLevel(level));
        elixirManager.AddElixir(player.currentAccountLevel, level, ActorAttributeUtil.IsLevelMax(level) ? XP : Math.Min(XP, needed));
    }
}
