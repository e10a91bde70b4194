using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Everything that commands the own hero by finger or mouse.</summary>
public sealed class HeroControls : Element
{
    static readonly string[] keys = ["Q", "W", "E", "R"];

    readonly MovementJoystick movementJoystick;
    readonly BacicAttackAdapter bacicAttackAdapter, minionAttackAdapter, towerAttackAdapter;
    readonly SuperPowerAttackAdapter[] superPowerAttackAdapters;
    HeroInfo? hero;

    /// <summary>The player raises the ability of this slot.</summary>
    public event Action<int>? OnIncrementLevel;

    public HeroControls()
    {
        (Dock, PassesPointer) = (Dock.Fill, false);
        CatchesPointer = false;
        var cancel = new CancelAttackButton { Dock = Dock.BottomRight, Position = new(-40, 330) };
        Children =
        [
            new MovementJoystick().As(out movementJoystick),
            new BacicAttackAdapter(new BasciAttackTagetFinderByDisntace(), Pictures.AttackHero, 104) { Dock = Dock.BottomRight, Position = new(-28, 28) }.As(out bacicAttackAdapter),
            new BacicAttackAdapter(new MinionAttackTagetFinderByDisntace(), Pictures.AttackMinion, 58) { Dock = Dock.BottomRight, Position = new(-146, 16) }.As(out minionAttackAdapter),
            new BacicAttackAdapter(new TowerAttackTagetFinderByDisntace(), Pictures.AttackTower, 58) { Dock = Dock.BottomRight, Position = new(-16, 146) }.As(out towerAttackAdapter),
            cancel,
        ];
        // A quarter circle around the attack button, the power-up's place outside.
        Vector2[] places = [new(-214, 44), new(-186, 130), new(-104, 190), new(-300, 30)];
        superPowerAttackAdapters = [.. places.Select((place, slot) =>
            Put(new SuperPowerAttackAdapter(slot + 1, keys[slot], slot == 3 ? 62 : 78, cancel) { Dock = Dock.BottomRight, Position = place }))];
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Control.OnIncrementLevel += slot => OnIncrementLevel?.Invoke(slot);
        BacicAttackAdapter[] basic = [bacicAttackAdapter, minionAttackAdapter, towerAttackAdapter];
        foreach (var adapter in basic)
        {
            adapter.ConcurentAttackAdapters = [.. basic.Where(other => other != adapter)];
            movementJoystick.OnActiveMove += () => adapter.AttackIsLocked = false;
        }
    }

    public void Bind(HeroInfo newHero)
    {
        Unbind();
        hero = newHero;
        movementJoystick.Create(hero);
        bacicAttackAdapter.Create(hero);
        minionAttackAdapter.Create(hero);
        towerAttackAdapter.Create(hero);
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Create(hero);
        hero.OnPowerUpRecieved += SetUpPowerUpControllAdapter;
        hero.OnPowerUpUsed += SetUpPowerUpControllAdapter;
        hero.OnWeaponActivated += setButtonActiveForSuperPower;
        hero.Level.Changed += UpdateWeaponUpgradePlusSign;
        foreach (var composite in hero.weapons.OfType<CompositeWeapon>())
            composite.OnCompositeWeaponChanged += RecreateControllAdapterForCompositeWeapon;
    }

    public void Unbind()
    {
        if (hero is null)
            return;
        hero.OnPowerUpRecieved -= SetUpPowerUpControllAdapter;
        hero.OnPowerUpUsed -= SetUpPowerUpControllAdapter;
        hero.OnWeaponActivated -= setButtonActiveForSuperPower;
        hero.Level.Changed -= UpdateWeaponUpgradePlusSign;
        foreach (var composite in hero.weapons.OfType<CompositeWeapon>())
            composite.OnCompositeWeaponChanged -= RecreateControllAdapterForCompositeWeapon;
        hero = null;
        movementJoystick.Forget();
        bacicAttackAdapter.Forget();
        minionAttackAdapter.Forget();
        towerAttackAdapter.Forget();
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Forget();
    }

    public void Refresh()
    {
        movementJoystick.Refresh();
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Refresh();
    }

    void SetUpPowerUpControllAdapter(Weapon weapon) => superPowerAttackAdapters[^1].Create(hero!);
    void RecreateControllAdapterForCompositeWeapon(Weapon weapon) => superPowerAttackAdapters[weapon.GUIicon - 1].Create(hero!);

    void setButtonActiveForSuperPower(int index, bool active)
    {
        for (var slot = 1; slot <= superPowerAttackAdapters.Length; slot++)
            superPowerAttackAdapters[slot - 1].Control.setOutline(active && slot == index);
    }

    public void setActivated(int slot)
    {
        if (slot >= 1 && slot <= superPowerAttackAdapters.Length)
            superPowerAttackAdapters[slot - 1].Control.setActivated();
    }

    public void UpdateWeaponUI(bool disabled, bool disabledAttack, bool silenced)
    {
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Control.SetEnabledWeapon(adapter.Control.weapon is { IgnoreDisabled: true } || !disabled && !disabledAttack && !silenced);
    }

    void UpdateWeaponUpgradePlusSign(float level) => UpdateWeaponUpgradePlusSign();

    public void UpdateWeaponUpgradePlusSign()
    {
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Control.ShowWeaponUpgradePlusSign();
    }

    // ---- glider: the attack button takes off and lets go

    public void ShowTakeOff(Action takeOff) => bacicAttackAdapter.Lend(takeOff, Pictures.TakeOff);
    public void ShowFlight(Action letGo) => bacicAttackAdapter.Lend(letGo, Pictures.Land);
    public void RestoreUIAfterGlider() => bacicAttackAdapter.RestoreImage();
}
