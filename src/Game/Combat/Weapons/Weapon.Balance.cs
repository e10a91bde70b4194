using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The weapon's numbers from the balance, and its level.</summary>
public abstract partial class Weapon
{
    public readonly List<WeaponSpecialParameter> specialParameters = [];

    public event Action? OnIncrementLevelSucceeded, ParametersInitialized;
    public event Action<int>? WeaponUpgradedEvent;

    public int weaponLevel
    {
        get => _stateInfo.Level;
        set
        {
            if (value == _stateInfo.Level)
                return;
            _stateInfo.Level = value;
            if (_info.Index == 3)
            {
                Notify(); // with each level it is ready sooner
                CurrentState = CurrentState; // its button counts on from there
            }
            WeaponUpgradedEvent?.Invoke(value);
            updateLevelCalc();
        }
    }

    public void Notify()
    {
        if (typeCategory == GameVars.TypeOfCategory.undefined || GameVars.actorVars?.GetValueOrDefault(typeCategory.ToString()) is not { } node)
            return;
        ParametersInitialized?.Invoke();
        if (isPowerUp)
            ReadPowerUp(node);
        else
            ReadEntry(node[_info.Index == 0 ? "defaultWeapon" : _info.reserveWeapon ? $"weapon{_info.Index}_{_info.Index}" : $"weapon{_info.Index}"]);
        if (owner != null)
        {
            owner.Level.Changed -= OnHeroLevelChanged;
            owner.Level.Changed += OnHeroLevelChanged;
        }
    }

    void ReadEntry(Json entry)
    {
        range = entry["range"].Float;
        scale = entry["scale"][0].Float;
        if (entry.Has("duration"))
            _parameters.Stats.Duration = entry["duration"].Float;
        LoadSpecialParameterFromJson(entry["specialParameters"]);
        if (_info.Index == 3)
            SetCooldown(entry["cooldown"].Float - GetSpecialParameters("soonerBy"), ignoreEffect: false);
    }

    void ReadPowerUp(Json node)
    {
        var range = node["range"].Float;
        if (typeCategory == GameVars.TypeOfCategory.powerup_swap)
            range *= GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups);
        _parameters.Stats = new()
        {
            Damage = node["damage"].Float, Buff = node["buff"].Float, Nerf = node["nerf"].Float, Duration = node["duration"].Float,
            Cooldown = node["cooldown"].Float, Range = range,
        };
        LoadSpecialParameterFromJson(node["specialParameters"]);
    }

    void LoadSpecialParameterFromJson(Json node)
    {
        specialParameters.Clear();
        foreach (var key in node.Keys)
            specialParameters.Add(new(key, [.. node[key].Select(value => value.Float)]));
    }

    /// <summary>A named value for a weapon level; 0 when there is none.</summary>
    public float GetSpecialParameters(string key, int level) => specialParameters.Find(parameter => parameter.Key == key)?.GetValue(level) ?? 0;

    /// <summary>The same at the weapon's present level.</summary>
    public float GetSpecialParameters(string key) => GetSpecialParameters(key, weaponLevel);

    DamageType TypeBySlot => _info.Index == 0 ? DamageType.Physical : DamageType.Magic;

    public void initAttribute(Json json, ObjectActor owner, List<ActorAttributeBase> attributes)
    {
        InitAtributeWithMultiplier(json, owner, 1);
        if (!attributes.Contains(Damage))
            attributes.Add(Damage);
    }

    public void InitAtributeWithMultiplier(Json json, ObjectActor owner, float multiplier)
    {
        Damage.SetLevel(owner.Level);
        Damage.initializeValuesForDamageTypeWithCorrection(json, TypeBySlot, owner, _info.Index, multiplier);
        _parameters.Stats.damageType = TypeBySlot;
    }

    public virtual void AddItemAttributeEffect(ItemAttributeEffect effect) => Damage.AddItemAttributeEffect(effect);
    public virtual void updateLevelCalc() => Damage.updateLevelValues();
    public float GetWeaponDamage(int level) => Damage.getWeaponDamageForLevel(level);

    public void OnHeroLevelChanged(float level)
    {
        if (IsPlant() || isPowerUp)
            return;
        Damage.SetLevel(owner.Level);
        updateLevelCalc();
    }

    // ---- level-ups by the player

    const int maxLevel = 4, ownerLevelForAbility = 1;
    public const int ownerLevelForLobbyPower = 3;

    public bool IsUpgradeAvailable => !isPowerUp && IsLevelInUpgradeRange && CanLevelBeUpgraded && owner.IsHero() && owner.UnusedWeaponLevels > 0;

    bool IsLevelInUpgradeRange => weaponLevel < maxLevel && owner.level >= (GUIicon == 3 ? ownerLevelForLobbyPower : ownerLevelForAbility);

    /// <summary>No ability runs far ahead of the others.</summary>
    bool CanLevelBeUpgraded =>
        owner.weapons.All(other => other == null || other == this || other.GUIicon is < 1 or > 3 || weaponLevel - other.weaponLevel < 2);

    /// <summary>What keeps the player from raising it, as the key of the text that says so.</summary>
    public string? HindranceToUpgrade =>
        owner.UnusedWeaponLevels <= 0 ? "no_level_to_spend"
        : weaponLevel >= maxLevel ? "max_level"
        : !IsLevelInUpgradeRange ? "power_from_level"
        : !CanLevelBeUpgraded ? "other_abilities_first" : null;

    public void TryToIncrementLevel()
    {
        if (NetworkUtils.IsDebug)
            incrementLevel();
        else
            owner.View.Call(nameof(HeroInfo.UpgradeWeaponLevelRequest), To.Server, weaponLevel, GUIicon);
    }

    public void incrementLevel()
    {
        weaponLevel++;
        OnIncrementLevelSucceeded?.Invoke();
    }
}
