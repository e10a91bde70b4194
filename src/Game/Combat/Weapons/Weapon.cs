using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

public delegate void WeaponDelegate(Weapon weapon);

/// <summary>
/// One attack of a unit: basic attack, ability, lobby power, power-up, a tower's shot. The balance gives its numbers,
/// its state machine says when it may fire, the kinds below say what a shot is.
/// </summary>
public abstract partial class Weapon : NetworkBehaviour
{
    readonly List<IWeaponRuntimeHelper> runtimeHelpers = [];

    // ---- set on the template
    public WeaponSounds? mySounds;
    public virtual WeaponRangeIndicator? rangeIndicator { get; set; }

    /// <summary>The unit keeps turning toward its aim while the attack runs.</summary>
    public bool IsRotatable;
    public float CustomRotationFactor;
    public WeaponInfo _info = new();
    public WeaponParameters _parameters = new();
    public WeaponStateInfo _stateInfo = new() { Level = 1 };
    public WeaponActivationType ActivationType;

    public ObjectActor owner = null!;

    /// <summary>A strike of this weapon is under way.</summary>
    public bool InUse;

    /// <summary>The shooter, target and ground point of the shot under way.</summary>
    public ObjectActor? heroInfo;
    public Transform? target;
    public Vector3 groundTargetPosition;

    public WeaponDelegate? OnWeaponEnded;

    public event Action? OnForceWeaponImageChanged, WeaponUsedEvent;
    public event EventHandler<WeaponFiredEventArgs>? WeaponFired;

    public WeaponNetworkProxy? NetworkProxy { get; set; }

    /// <summary>The weapon waits in its unit's queue.</summary>
    public virtual bool inStack { get; set; }

    /// <summary>Whether it is still what its unit was told to use.</summary>
    public virtual bool IsAsOrdered => true;
    public bool PermanentDisable { get; set; }

    public virtual WeaponInfo weaponInfo => _info;
    public string name => weaponInfo.Name;
    public string description => weaponInfo.Description;
    public string weaponImage => IsWeaponSecondaryActivation() ? weaponInfo.WeaponImageForTriggeredWeapon : weaponInfo.WeaponImage;
    public int animIndex => weaponInfo.AnimationIndex;
    public Template? weaponEffect => weaponInfo.WeaponEffect;
    public Type? canCastOnWeaponEffectType => weaponInfo.CanCastOnWeaponEffectType;
    protected virtual WeaponParameters Parameters => _parameters;
    public bool groundable => Parameters.IsGroundable;
    public bool shouldWaitToBeInRange => Parameters.ShouldWaitToBeInRange;
    public bool waitToBeInRange => Parameters.ShouldWaitToBeInRange;
    public bool canCastOnWeapon => Parameters.CanCastOnWeapon;
    public bool immediately => Parameters.IsImmediate;
    public bool isPowerUp => Parameters.IsPowerup;
    public bool IgnoreDisabled => Parameters.IgnoreDisabled;
    public bool HasRecharge => _parameters.HasRecharge;
    public bool Has2Steps => _parameters.Has2Steps;

    /// <summary>The slot, which is also the button's number.</summary>
    public int GUIicon => _info.Index;
    public string namePassive => _info.NamePassive;
    public string descriptionPassive => _info.DescriptionPassive;
    public GameVars.TypeOfCategory typeCategory => _info.CategoryType;
    public WeaponStats weaponStats => Parameters.Stats;
    public float range { get => Parameters.Stats.Range; set => _parameters.Stats.Range = value; }
    public float scale { get => Parameters.Stats.Scale; set => _parameters.Stats.Scale = value; }
    public virtual Damage Damage { get; private set; } = null!;
    public float damage { get => Damage.Value; set => Damage.Value = value; }

    public bool IsDirectional => rangeIndicator is { type: WeaponRangeIndicator.Types.Directional or WeaponRangeIndicator.Types.DirectionalInArea };

    /// <summary>Needs a unit to aim at.</summary>
    public bool IsTargetable => !groundable && !immediately && !IsDirectional;

    public bool IsPlant() =>
        typeCategory is GameVars.TypeOfCategory.plant_range or GameVars.TypeOfCategory.plant_health or GameVars.TypeOfCategory.plant_vulcano
        or GameVars.TypeOfCategory.plant_destroyer or GameVars.TypeOfCategory.plant_tank or GameVars.TypeOfCategory.plant_catapult_trap
        or GameVars.TypeOfCategory.plant_catapult_range;

    protected override void Created()
    {
        base.Created();
        var own = new Damage(this);
        own.Changed += value => _parameters.Stats.Damage = value;
        Damage = own;
        stateMachine = new(this);
        if (!HasRecharge)
            return;
        rechargeStrategy = new(this);
        rechargeStrategy.ChargeNumberChanged += count => OnRechargeCountChangeEvent?.Invoke(count);
        rechargeStrategy.StartTimer += seconds => OnRechargeTimerStartEvent?.Invoke(seconds);
    }

    protected override void Started()
    {
        base.Started();
        if (_info.NameLocalizationKey != "")
            _info.Name = Localization.Localize(_info.NameLocalizationKey);
        if (_info.DescriptionLocalizationKey != "")
            _info.Description = Localization.Localize(_info.DescriptionLocalizationKey);
        if (owner.OrNull()?.Get<PassivesManager>()?.Passives.ElementAtOrDefault(_info.Index - 1) is { } passive)
            (_info.NamePassive, _info.DescriptionPassive) = (passive.DisplayName, Localization.Localize(passive.DisplayName));
        OnIncrementLevelSucceeded += () => (owner as HeroInfo)?.NotifyWeaponUpgrade(GUIicon, weaponLevel);
        Notify();
    }

    protected override void Destroyed()
    {
        if (owner is not null)
            owner.Level.Changed -= OnHeroLevelChanged;
        base.Destroyed();
    }

    protected override void Step() => stateMachine.Step();

    /// <summary>One shot at a target with a share of the damage.</summary>
    public abstract void attack(ObjectActor? shooter, Transform? target, float factor);

    /// <summary>Fires at the target set up before.</summary>
    public virtual void fireWeapon()
    {
        if (owner != null && NetworkUtils.IsServerOrDebug)
            attack(heroInfo, target, 1);
    }

    /// <summary>On every peer, after a shot of a weapon that needs more than its cooldown.</summary>
    public virtual void OnActivateWeapon() { }

    public virtual void OnWeaponFired(WeaponFiredEventArgs e)
    {
        WeaponFired?.Invoke(this, e);
        if (!HasRecharge || rechargeStrategy!.GetCurrentRecharges() == 0)
            return;
        rechargeStrategy.UseCharge();
        Run(ReadyAgain());

        IEnumerator<Wait> ReadyAgain()
        {
            yield return Wait.Steps(5);
            ResetCooldown();
        }
    }

    protected void ShotIsDone(Transform? target)
    {
        OnWeaponUsed();
        OnWeaponFired(new(this, owner, ActorOf(target)));
        autoDestroy();
        if (!Has2Steps)
            InUse = false;
    }

    /// <summary>The unit whose model a target is.</summary>
    protected static ObjectActor? ActorOf(Transform? target) => target.OrNull()?.Parent?.Get<ObjectActor>();

    public virtual void setUpTarget(ObjectActor shooter, Transform target) =>
        (heroInfo, this.target, groundTargetPosition) = (shooter, target, target.Position);
    public void OnWeaponUsed() => WeaponUsedEvent?.Invoke();

    public void WeaponEnded(WeaponEffect? effect)
    {
        InUse = false;
        OnWeaponEnded?.Invoke(this);
    }

    /// <summary>Power-ups serve once.</summary>
    protected void autoDestroy()
    {
        if (isPowerUp)
            Object.Destroy();
    }

    public void setRangeIndicatorVisibility(bool visible) => rangeIndicator.OrNull()?.Show(this, visible);

    /// <summary>An ability switches its weapon to another manner, and back.</summary>
    public void RuntimeChangeWeaponACondition(bool? groundable, bool? immediate, bool? castOnWeapon, int? animationIndex)
    {
        _parameters.IsGroundable = groundable ?? _parameters.IsGroundable;
        _parameters.IsImmediate = immediate ?? _parameters.IsImmediate;
        _parameters.CanCastOnWeapon = castOnWeapon ?? _parameters.CanCastOnWeapon;
        OnForceWeaponImageChanged?.Invoke();
        _info.AnimationIndex = animationIndex ?? _info.AnimationIndex;
    }

    /// <summary>The weapon's helper of this type, made when first asked for.</summary>
    public T FactroyWeaponHelper<T>() where T : IWeaponRuntimeHelper, new()
    {
        foreach (var helper in runtimeHelpers)
            if (helper is T found)
                return found;
        var made = new T();
        runtimeHelpers.Add(made);
        return made;
    }

    public WeaponMemento GetState() => new()
    {
        available = available, activated = activated, activationTime = activationTime, currentCooldownTime = currentCooldownTime,
        weaponLevel = weaponLevel, damage = damage, cooldown = cooldown, CurrentState = CurrentState,
    };

    /// <summary>The clock here is another than the one that the state was saved by, so what counts is the time that has passed.</summary>
    public virtual void RestoreState(WeaponMemento memento)
    {
        available = memento.available;
        activated = memento.activated;
        weaponLevel = memento.weaponLevel;
        damage = memento.damage;
        (activationTime, currentCooldownTime) = (Clock.Time - memento.currentCooldownTime, memento.currentCooldownTime);
        RestoreCooldown(memento.cooldown);
        stateMachine.ChangeState(memento.CurrentState);
        if (memento.CurrentState != WeaponStateEnum.NotReady)
            ForgetRestoredCooldown();
    }
}
