namespace Ruckus.Game;

/// <summary>When the weapon may fire again.</summary>
public abstract partial class Weapon
{
    readonly WeaponStateEventArgs stateArgs = new();
    readonly WeaponCooldownDecreaseEventArgs decreaseArgs = new();
    WeaponEnumDelegateStateMachine stateMachine = null!;
    RechargeStrategy? rechargeStrategy;
    IEffectOnCooldown? cooldownEffect;
    float rawCooldown;

    /// <summary>While one runs that was saved elsewhere: what comes after it. An effect may have changed that one alone.</summary>
    float? usualCooldown;

    public event Action<int>? OnRechargeCountChangeEvent;
    public event Action<float>? OnRechargeTimerStartEvent;
    public event EventHandler<WeaponStateEventArgs>? WeaponStateUpdatedEvent;
    public event EventHandler<WeaponCooldownDecreaseEventArgs>? WeaponCooldownDecrease;

    /// <summary>For weapons whose cooldown waits until somebody says so.</summary>
    public bool CooldownEnabled { get; set; }
    public bool IsCustomGoToCooldown => _parameters.CustomGoToCooldown;

    public virtual float cooldown => cooldownEffect?.Calculate(rawCooldown) ?? rawCooldown;
    public float CooldownWithoutEffect => rawCooldown;

    /// <summary>From one shot to the next, whatever a button counts at the moment.</summary>
    public virtual float FullCooldown => cooldown;
    public bool available { get => _stateInfo.IsAvailable; set => _stateInfo.IsAvailable = value; }
    public bool activated { get => _stateInfo.IsActivated; set => _stateInfo.IsActivated = value; }
    public virtual float activationTime { get => _stateInfo.ActivationTime; set => _stateInfo.ActivationTime = value; }
    public virtual float currentCooldownTime { get => _stateInfo.CurrentCooldownTime; set => _stateInfo.CurrentCooldownTime = value; }

    public WeaponStateEnum CurrentState
    {
        get => _stateInfo.CurrentState;
        set
        {
            _stateInfo.CurrentState = value;
            stateArgs.CurrentState = value;
            stateArgs.Cooldown = cooldown;
            stateArgs.CurrentCooldownTime = currentCooldownTime;
            if (rechargeStrategy is { } charges && charges.CanRecharge())
                charges.SetRechargeActive();
            WeaponStateUpdatedEvent?.Invoke(this, stateArgs);
        }
    }

    public int GetRechargeCount => rechargeStrategy?.GetCurrentRecharges() ?? 0;

    /// <summary>A shot counts from the moment it leaves, not only from the step that starts the cooldown.</summary>
    public bool CanActivate() =>
        !PermanentDisable && CurrentState == WeaponStateEnum.Ready && (!activated || IsCustomGoToCooldown) && !inStack
        && (!InUse || Has2Steps) && (!HasRecharge || GetRechargeCount > 0);

    protected bool IsReadyToShoot => stateMachine.CanActivate();

    /// <summary>The weapon has fired; the cooldown starts in its next step.</summary>
    public void Activate()
    {
        stateMachine.EndCooldown();
        activated = true;
    }

    /// <summary>The next press is the second one.</summary>
    public bool IsWeaponSecondaryActivation() => ActivationType == WeaponActivationType.OnButtonTrigger && !stateMachine.CanActivate();

    public virtual void SetCooldown(float value, bool ignoreEffect)
    {
        (rawCooldown, usualCooldown) = (value, null);
        RefreshInfoParams(ignoreEffect);
    }

    /// <summary>A saved cooldown is one that the hero's attributes have already shortened; they mustn't do so again.</summary>
    protected virtual void RestoreCooldown(float effective)
    {
        var usual = usualCooldown ?? rawCooldown;
        SetCooldown(effective, ignoreEffect: false);
        if (cooldown > 0 && cooldownEffect is not AttackSpeed)
            SetCooldown(effective * effective / cooldown, ignoreEffect: false);
        usualCooldown = usual;
    }

    /// <summary>The saved one is over.</summary>
    internal void ForgetRestoredCooldown()
    {
        if (usualCooldown is { } usual)
            SetCooldown(usual, ignoreEffect: false);
    }

    public virtual void SetCooldownEffect(IEffectOnCooldown effect)
    {
        if (cooldownEffect is IActorAttribute old)
            old.Changed -= RefreshCooldown;
        cooldownEffect = effect;
        ((IActorAttribute)effect).Changed += RefreshCooldown;
    }

    void RefreshCooldown(float _) => RefreshInfoParams(ignoreEffect: false);

    public virtual void RefreshInfoParams(bool ignoreEffect) => _parameters.Stats.Cooldown = ignoreEffect ? rawCooldown : cooldown;

    /// <summary>Ready again at once, on every peer.</summary>
    public virtual void ResetCooldown()
    {
        if (NetworkProxy is { } proxy)
            proxy.ResetCooldownRPC(GUIicon);
        else
            ResetHere();
    }

    /// <summary>On this peer alone.</summary>
    internal void ResetHere()
    {
        stateMachine.BeginCooldown();
        RemoveCooldown();
    }

    public virtual void RemoveCooldown() => activationTime = -cooldown;

    /// <summary>Ready sooner, on every peer. Only the room decides that: clients may believe that an effect has met nobody.</summary>
    public void DecreaseCooldown(int seconds)
    {
        if (!NetworkUtils.IsServerOrDebug)
            return;
        if (NetworkProxy is { } proxy)
            proxy.DecreastCooldownRPC(GUIicon, seconds);
        else
            DecreaseHere(seconds);
    }

    /// <summary>On this peer alone.</summary>
    internal void DecreaseHere(int seconds)
    {
        activationTime -= seconds;
        (decreaseArgs.CurrentState, decreaseArgs.Cooldown) = (CurrentState, cooldown);
        (decreaseArgs.CurrentCooldownTime, decreaseArgs.DecreaseCooldownTime) = (currentCooldownTime, seconds);
        WeaponCooldownDecrease?.Invoke(this, decreaseArgs);
    }

    public void SubscribeOnAdditionalTriggerActivation(Action action) => stateMachine.TriggerAditionalWeaponEffectActivate += action;
    public void UnSubscribeOnAdditionalTriggerActivation(Action action) => stateMachine.TriggerAditionalWeaponEffectActivate -= action;

    /// <summary>The time for a second press or a follow-up ran out: a full cooldown from now.</summary>
    public void TriggerActivationForWeaponExpired() => stateMachine.ResetWeaponState();

    /// <summary>The same, and the room says so too: whoever has come since lacks the effect that knows it.</summary>
    public void Expire()
    {
        TriggerActivationForWeaponExpired();
        if (owner != null && NetworkProxy is { } proxy)
            proxy.TellExpired(GUIicon);
    }

    /// <summary>Somebody has come between the first press and the second.</summary>
    internal void AwaitSecondPress() => stateMachine.AwaitSecondPress();
}
