using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the player sees of one ability: picture, cooldown, level, charges, and whether it can be raised.</summary>
public sealed class AttackControl : Element
{
    readonly Image weapon1;
    readonly Label timerLabel, keyLabel, levelLabel;
    readonly Button upgradePlusSign;
    Weapon? _weapon;
    double readyAt;
    float cooldown;
    bool isOutlined, isDisabled;

    /// <summary>The player wants this slot's ability to be better.</summary>
    public event Action<int>? OnIncrementLevel;

    public AttackControl(string key, float size)
    {
        (Size, PassesPointer) = (new(size, size), false);
        CatchesPointer = false;
        Children =
        [
            new Image { Dock = Dock.Fill, Corner = size / 2, PassesPointer = true }.As(out weapon1),
            new Label { Dock = Dock.Fill, Style = Theme.Title with { Size = size * 0.36f }, Align = Align.Centre, PassesPointer = true }.As(out timerLabel),
            new Label(key) { Dock = Dock.BottomCentre, Position = new(0, -4), Style = Theme.Number with { Size = 15 }, PassesPointer = true }.As(out keyLabel),
            new Label { Dock = Dock.TopCentre, Position = new(0, 6), Style = Theme.Small with { Colour = Theme.Gold, Outline = 0.1f }, PassesPointer = true }.As(out levelLabel),
            new Button { Text = "+", Dock = Dock.TopRight, Position = new(8, 8), Size = new(28, 28), Clicked = IncrementLevel }.As(out upgradePlusSign),
        ];
        upgradePlusSign.SetActive(false);
    }

    public Weapon? weapon
    {
        get => _weapon;
        set
        {
            if (_weapon is { } old)
            {
                old.WeaponStateUpdatedEvent -= OnWeaponStateUpdated;
                old.WeaponCooldownDecrease -= OnWeaponDecreaseCooldown;
                old.WeaponUpgradedEvent -= ShowLevelIndicators;
                old.OnForceWeaponImageChanged -= ChangeWeaponImage;
            }
            _weapon = value;
            (readyAt, weapon1.Sprite) = (0, null);
            ShowLevelIndicators(value?.weaponLevel ?? 0);
            ShowWeaponUpgradePlusSign();
            if (value is null)
                return;
            value.WeaponStateUpdatedEvent += OnWeaponStateUpdated;
            value.WeaponCooldownDecrease += OnWeaponDecreaseCooldown;
            value.WeaponUpgradedEvent += ShowLevelIndicators;
            value.OnForceWeaponImageChanged += ChangeWeaponImage;
            ChangeWeaponImage();
        }
    }

    public void setOutline(bool active) => isOutlined = active;
    public void setActivated() => weapon1.Animate(0.25f, t => Scale = new(1 + 0.18f * MathF.Sin(t * MathF.PI)), Ease.Linear);
    public void SetEnabledWeapon(bool enable) => isDisabled = !enable;
    public void ShowWeaponUpgradePlusSign() => upgradePlusSign.SetActive(_weapon is { IsUpgradeAvailable: true });
    public void IncrementLevel() => OnIncrementLevel?.Invoke(_weapon!.GUIicon);
    public void ChangeWeaponImage() => weapon1.Sprite = Pictures.Weapon(_weapon!);

    void ShowLevelIndicators(int level) => levelLabel.Text = new string('●', Math.Clamp(level, 0, 4));

    void OnWeaponStateUpdated(object? sender, WeaponStateEventArgs e)
    {
        (cooldown, readyAt) = (e.Cooldown, e.CurrentState == WeaponStateEnum.NotReady ? Clock.Now + e.Cooldown - e.CurrentCooldownTime : 0);
        ChangeWeaponImage();
    }

    void OnWeaponDecreaseCooldown(object? sender, WeaponCooldownDecreaseEventArgs e) =>
        readyAt = Clock.Now + e.Cooldown - e.CurrentCooldownTime - e.DecreaseCooldownTime;

    public void Refresh()
    {
        var left = readyAt - Clock.Now;
        timerLabel.Text = left > 0 ? MathF.Ceiling((float)left).ToString("0") : _weapon is { HasRecharge: true } ? $"x{_weapon.GetRechargeCount}" : "";
        weapon1.IsGrey = isDisabled || left > 0;
    }

    protected override void Paint(Brush brush)
    {
        var radius = Size.X / 2;
        brush.Arc(Vector2.Zero, radius + 2, 5, 0, 360, isOutlined ? Theme.Gold : Theme.Ground);
        var left = (float)(readyAt - Clock.Now);
        if (left > 0 && cooldown > 0)
            brush.Arc(Vector2.Zero, radius + 2, 5, 0, 360 * (1 - left / cooldown), Theme.Paper);
    }
}
