using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An ability's button, which is a stick as well: press, aim by dragging, let go.</summary>
public sealed class SuperPowerAttackAdapter : Joystick
{
    readonly CancelAttackButton cancelButton;
    readonly int index;
    ISuperPowerButtonActivator? superPowerButtonActivator;

    /// <summary>An aim has begun.</summary>
    public event Action? OnClick;

    /// <summary>Says why this slot can't be used now, if it can't.</summary>
    public Func<int, bool> Refuses { get; set; } = _ => false;

    public SuperPowerAttackAdapter(int index, string key, float size, CancelAttackButton cancelButton) : base(size, Theme.Violet)
    {
        (this.index, this.cancelButton, Name) = (index, cancelButton, $"ability {key}");
        background.Alpha = handle.Alpha = 0;
        Put(Control = new AttackControl(key, size, index == ObjectActor.PowerUpSlot ? Icons.Gift : Icons.Lock), order: 0);
    }

    public AttackControl Control { get; }

    /// <summary>Called again whenever the slot holds another weapon.</summary>
    public void Create(HeroInfo hero)
    {
        Control.weapon = hero.weapons.ElementAtOrDefault(index).OrNull();
        superPowerButtonActivator = AttackAdapterFactory.CreateSuperPowerAdapter(hero, this, index, cancelButton);
    }

    public void Forget() => (Control.weapon, superPowerButtonActivator) = (null, null);

    public void Refresh()
    {
        superPowerButtonActivator?.Frame();
        Control.Refresh();
    }

    protected override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        superPowerButtonActivator?.OnPress();
        if (Refuses(index) || Control.weapon is not { } weapon)
            return;
        Control.setActivated();
        if (weapon.immediately)
            return;
        (background.Alpha, handle.Alpha) = (0.6f, 1);
        OnClick?.Invoke();
    }

    protected override void OnPointerUp(Pointer pointer)
    {
        superPowerButtonActivator?.OnRelease();
        base.OnPointerUp(pointer);
        background.Alpha = handle.Alpha = 0;
    }
}
