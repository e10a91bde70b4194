using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An ability's button, which is a stick as well: press, aim by dragging, let go.</summary>
public sealed class SuperPowerAttackAdapter : Joystick
{
    const float restsFor = 1;

    readonly CancelAttackButton cancelButton;
    readonly int index;
    ISuperPowerButtonActivator? superPowerButtonActivator;
    Vector2 pressedAt;
    double restsSince = double.PositiveInfinity;
    bool isDescribed, couldCancel, isAiming;

    /// <summary>An aim has begun.</summary>
    public event Action? OnClick;

    /// <summary>A finger has rested on it so long that it wants to know what this is; and then it has gone on.</summary>
    public event Action<bool>? Described;

    /// <summary>Says why this slot can't be used now, if it can't.</summary>
    public Func<int, bool> Refuses { get; set; } = _ => false;

    public SuperPowerAttackAdapter(int index, string key, float size, CancelAttackButton cancelButton) : base(size, Theme.Violet)
    {
        this.index = index;
        this.cancelButton = cancelButton;
        Name = $"ability {key}";
        background.Alpha = handle.Alpha = 0;
        var isForPowerUps = index == ObjectActor.PowerUpSlot;
        Put(Control = new AttackControl(key, size, isForPowerUps ? Icons.Gift : Icons.Lock) { IsForPowerUps = isForPowerUps }, order: 0);
    }

    public AttackControl Control { get; }

    /// <summary>Called again whenever the slot holds another weapon.</summary>
    public void Create(HeroInfo hero)
    {
        DropAim();
        Control.weapon = hero.weapons.ElementAtOrDefault(index).OrNull();
        superPowerButtonActivator = AttackAdapterFactory.CreateSuperPowerAdapter(hero, this, index, cancelButton);
    }

    public void Forget()
    {
        DropAim();
        (Control.weapon, superPowerButtonActivator) = (null, null);
    }

    /// <summary>The press was meant for what was here before.</summary>
    void DropAim()
    {
        if (!isAiming)
            return;
        isAiming = couldCancel = false;
        cancelButton.Ativate(false);
        HideStick();
    }

    /// <summary>As over the button that cancels: the player has thought better of it, or has turned to something else.</summary>
    void GiveUp()
    {
        cancelButton.Choose();
        isAiming = couldCancel = false;
        superPowerButtonActivator?.OnRelease();
        HideStick();
    }

    void HideStick()
    {
        background.Alpha = handle.Alpha = 0;
        background.Size = Size;
    }

    public void Refresh()
    {
        if (isAiming && (Input.WentDown(MouseButton.Right) || Input.Take(Key.Escape)))
            GiveUp();
        superPowerButtonActivator?.Frame();
        Control.Refresh();
        if (isDescribed && JoystickUtils.CheckJoystickAttackTolerance(pressedAt, this))
            Describe(false);
        else if (Clock.Real - restsSince > restsFor)
            Describe(true);
    }

    /// <summary>The way to cancel the aim makes room for the words.</summary>
    void Describe(bool show)
    {
        restsSince = double.PositiveInfinity;
        if (isDescribed == show)
            return;
        couldCancel = show ? cancelButton.IsActive : couldCancel;
        isDescribed = show;
        cancelButton.Ativate(!show && couldCancel);
        Described?.Invoke(show);
    }

    protected override void OnDrag(Pointer pointer)
    {
        base.OnDrag(pointer);
        if (JoystickUtils.CheckJoystickAttackTolerance(pressedAt, this))
            restsSince = double.PositiveInfinity;
    }

    protected override void OnPointerDown(Pointer pointer)
    {
        // A place is aimed at with a stick twice as large.
        if (Control.weapon is { groundable: true, immediately: false } aimed && aimed.CanActivate())
            background.Size = Size * 2;
        base.OnPointerDown(pointer);
        (pressedAt, restsSince) = (inputVector, Clock.Real);
        isAiming = true;
        superPowerButtonActivator?.OnPress();
        if (Refuses(index) || Control.weapon is not { } weapon)
            return;
        Control.setActivated();
        if (weapon.immediately || superPowerButtonActivator is SuperPowerAttackIndicatorTargetable)
            return;
        (background.Alpha, handle.Alpha) = (weapon.groundable ? 0.5f : 0, 1); // a direction needs no field
        OnClick?.Invoke();
    }

    protected override void OnPointerUp(Pointer pointer)
    {
        var hasRead = isDescribed;
        Describe(false);
        if (isAiming && (hasRead || pointer.IsBrokenOff || InGameUtils.GetInGameGUI() is { IsMenuOpen: true }))
            GiveUp();
        var wasAiming = isAiming;
        isAiming = false;
        if (wasAiming)
            superPowerButtonActivator?.OnRelease();
        base.OnPointerUp(pointer);
        HideStick();
    }
}
