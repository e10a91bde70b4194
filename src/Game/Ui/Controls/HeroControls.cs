using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Everything that commands the own hero by finger or mouse.</summary>
public sealed class HeroControls : Element
{
    const float slotSize = 66, sizeForFingers = 1.2f, sizeForMouse = 0.8f;

    static readonly Key[] keys = [.. ActionKeys.Abilities, ActionKeys.PowerUp];

    /// <summary>The stick is for players who like it, and have somebody to steer.</summary>
    public static bool NeedsStick => GameVars.PlayerUseJoystick && !GameVars.spectateMode;

    /// <summary>Once is enough, however many matches are played; and whoever comes back to one has read it there.</summary>
    internal static bool WasHelped { private get; set; }

    /// <summary>For a thumb: a quarter circle around the attack button, the power-up's place outside.</summary>
    static readonly Vector2[] aroundThumb = [new(-254, 84), new(-226, 170), new(-144, 230), new(-340, 70)];

    readonly MovementJoystick movementJoystick;
    readonly BacicAttackAdapter bacicAttackAdapter, minionAttackAdapter, towerAttackAdapter;
    readonly BacicAttackAdapter[] attacks;
    readonly SuperPowerAttackAdapter[] superPowerAttackAdapters;
    readonly GliderButton glider;
    readonly WeaponInfoPanel weaponInfoPanel;
    readonly MainHealthUI heroPanel;
    readonly Vector2 restsAt = Input.Pointer;
    HeroInfo? hero;
    bool isByFinger;
    double emptiedAt = double.NegativeInfinity;

    /// <summary>What is read just now may have changed: the ability is ready, or better.</summary>
    Action? describeAgain;

    /// <summary>The stick has come, or gone.</summary>
    public event Action<bool>? StickShown;

    /// <summary>The hero has his abilities, or flies.</summary>
    public event Action<bool>? AbilitiesShown;

    /// <summary>The player raises the ability of this slot.</summary>
    public event Action<int>? OnIncrementLevel;

    public HeroControls(MainHealthUI heroPanel)
    {
        GameVars.PlayerUseJoystick = SavedPreferences.UsesStick;
        // Spectators see everything, and command nothing.
        Dock = Dock.Fill;
        CatchesPointer = false;
        PassesPointer = GameVars.spectateMode;
        this.heroPanel = heroPanel;
        var cancel = new CancelAttackButton { Dock = Dock.BottomRight, Position = new(-40, 340) };
        Children =
        [
            new MovementJoystick().As(out movementJoystick),
            new BacicAttackAdapter(new BasciAttackTagetFinderByDisntace(), Pictures.AttackHero, 104,
                ActionKeys.Attacks[0]) { Dock = Dock.BottomRight, Position = new(-28, 28) }.As(out bacicAttackAdapter),
            new BacicAttackAdapter(new MinionAttackTagetFinderByDisntace(), Pictures.AttackMinion, 58,
                ActionKeys.Attacks[1]) { Dock = Dock.BottomRight, Position = new(-146, 16) }.As(out minionAttackAdapter),
            new BacicAttackAdapter(new TowerAttackTagetFinderByDisntace(), Pictures.AttackTower, 58,
                ActionKeys.Attacks[2]) { Dock = Dock.BottomRight, Position = new(-16, 146) }.As(out towerAttackAdapter),
            heroPanel, cancel,
            new GliderButton().As(out glider),
            new WeaponInfoPanel().As(out weaponInfoPanel),
        ];
        superPowerAttackAdapters = [.. keys.Select((key, slot) => new SuperPowerAttackAdapter(slot + 1, key.ToString(), slotSize, cancel))];
        foreach (var (index, adapter) in superPowerAttackAdapters.Index())
        {
            adapter.Control.OnIncrementLevel += slot => OnIncrementLevel?.Invoke(slot);
            adapter.Control.Upgraded += UpdateWeaponUpgradePlusSign;
            adapter.Refuses = Refuse;
            adapter.Entered = pointer =>
            {
                // One that rests where the last match has left it asks for nothing, nor does one that aims another ability.
                if (pointer.Position != restsAt && !pointer.IsDown)
                    Describe();
            };
            adapter.Described += isWanted =>
            {
                if (isWanted)
                    Describe();
                else
                    weaponInfoPanel.SetActive(false);
            };
            adapter.Left = _ => weaponInfoPanel.SetActive(false);
            adapter.Pressed += _ => weaponInfoPanel.SetActive(false);

            void Describe()
            {
                var told = State();
                describeAgain = () =>
                {
                    if (told != State())
                        Describe();
                };
                if (adapter == superPowerAttackAdapters[^1] && hero.OrNull() is { } carrier && carrier.IsActivatorPickedUp())
                    weaponInfoPanel.ShowBomb(adapter);
                else
                    weaponInfoPanel.Show(adapter, hero, adapter.Control.weapon, WhyNot(index + 1));
            }

            (Weapon?, int, string?) State() => (adapter.Control.weapon, adapter.Control.weapon?.weaponLevel ?? 0, WhyNot(index + 1));
        }
        attacks = [bacicAttackAdapter, minionAttackAdapter, towerAttackAdapter];
        foreach (var adapter in attacks)
        {
            adapter.ConcurentAttackAdapters = [.. attacks.Where(other => other != adapter)];
            movementJoystick.OnActiveMove += adapter.Release;
        }
        Arrange();
        ShowAbilities(true);
    }

    /// <summary>Takes off, and lands.</summary>
    public Element GliderButton => glider;

    /// <summary>The button of this slot, from 1.</summary>
    public Element Ability(int slot) => superPowerAttackAdapters[slot - 1];

    /// <summary>The first plus sign that can be pressed.</summary>
    public Element? PlusSign => superPowerAttackAdapters.Select(adapter => adapter.Control.PlusSign).FirstOrDefault(sign => sign is not null);

    /// <summary>In a lesson: this one can be raised; with 0 none.</summary>
    public void OfferUpgrade(int slot)
    {
        foreach (var (index, adapter) in superPowerAttackAdapters.Index())
            adapter.Control.UpgradeEnabled = index + 1 == slot;
        UpdateWeaponUpgradePlusSign();
    }

    /// <summary>0 for heroes, 1 for minions, 2 for towers.</summary>
    public Element AttackButton(int at) => attacks[at];

    /// <summary>Where the power-up shows.</summary>
    public Element PowerUpSlot => superPowerAttackAdapters[^1];

    /// <summary>The player steers with the stick.</summary>
    public event Action<Vector2>? OnMoveJoystick { add => movementJoystick.OnMoveJoystick += value; remove => movementJoystick.OnMoveJoystick -= value; }

    /// <summary>A place beside the middle of the stick at rest, in pixels of the window.</summary>
    public Vector2 StickOnScreen(Vector2 beside) => movementJoystick.OnScreen(beside);

    /// <summary>As if the player had pressed the button: 0 for heroes, 1 for minions, 2 for towers.</summary>
    public void Attack(int at) => attacks[at].OnBasicAttackClicked();

    /// <summary>With a mouse the abilities stand in the hero's panel; fingers need them near the thumb, and a stick.</summary>
    void Arrange()
    {
        var byFinger = isByFinger = NeedsStick;
        movementJoystick.SetActive(byFinger);
        foreach (var attack in attacks)
            attack.Scale = new(byFinger ? 1 : sizeForMouse);
        heroPanel.MakeRoom(forAbilities: !byFinger && superPowerAttackAdapters[0].IsActive);
        foreach (var (index, adapter) in superPowerAttackAdapters.Index())
        {
            // The first lies on top, so that its plus sign isn't covered by the second.
            if (byFinger)
                Put(adapter, order: 0);
            else
                heroPanel.Abilities.Put(adapter);
            adapter.Dock = byFinger ? new(Anchor.At(1, 0), new(0.5f, 0.5f)) : Dock.Centre;
            adapter.Position = byFinger ? aroundThumb[index] : default;
            adapter.Scale = new(byFinger ? sizeForFingers : 1);
            adapter.Control.Arrange(byFinger);
        }
        StickShown?.Invoke(byFinger);
    }

    /// <summary>
    /// Whatever the player used last: a second finger brings the stick, the right mouse button takes it away. A lone finger
    /// can't be told from the mouse, so the menu has a switch too.
    /// </summary>
    void NoticeFingers()
    {
        if (Input.Fingers.Any(finger => finger.Id > 0))
            GameVars.PlayerUseJoystick = true;
        else if (Input.WentDown(MouseButton.Right))
            GameVars.PlayerUseJoystick = false;
        if (isByFinger == NeedsStick)
            return;
        SavedPreferences.UsesStick = GameVars.PlayerUseJoystick;
        Arrange();
    }

    public void Bind(HeroInfo newHero)
    {
        Unbind();
        hero = newHero;
        heroPanel.SetActive(true);
        movementJoystick.Create(hero);
        bacicAttackAdapter.Create(hero);
        minionAttackAdapter.Create(hero);
        towerAttackAdapter.Create(hero);
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Create(hero);
        ShowBomb();
        hero.OnPowerUpRecieved += ReceivePowerUp;
        hero.OnBombPickedUp += OnBombPickedUp;
        hero.OnBombUsed += OnBombUsed;
        hero.OnPowerUpUsed += EmptyPowerUpSlot;
        hero.OnWeaponActivated += setButtonActiveForSuperPower;
        hero.Level.Changed += UpdateWeaponUpgradePlusSign;
        hero.OnHeroRestored += Restored;
        foreach (var composite in hero.weapons.OfType<CompositeWeapon>())
            composite.OnCompositeWeaponChanged += RecreateControllAdapterForCompositeWeapon;
        UpdateWeaponUI(hero.IsDisabled, hero.IsDisabledAttack, hero.IsSilenced);
    }

    public void Unbind()
    {
        if (hero is null)
            return;
        hero.OnPowerUpRecieved -= ReceivePowerUp;
        hero.OnBombPickedUp -= OnBombPickedUp;
        hero.OnBombUsed -= OnBombUsed;
        hero.OnPowerUpUsed -= EmptyPowerUpSlot;
        hero.OnWeaponActivated -= setButtonActiveForSuperPower;
        hero.Level.Changed -= UpdateWeaponUpgradePlusSign;
        hero.OnHeroRestored -= Restored;
        foreach (var composite in hero.weapons.OfType<CompositeWeapon>())
            composite.OnCompositeWeaponChanged -= RecreateControllAdapterForCompositeWeapon;
        hero = null;
        heroPanel.SetActive(!GameVars.spectateMode);
        movementJoystick.Forget();
        bacicAttackAdapter.Forget();
        minionAttackAdapter.Forget();
        towerAttackAdapter.Forget();
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Forget();
        setButtonActiveForSuperPower(0, active: true);
        RestoreUIAfterGlider();
    }

    /// <param name="isHallStruck">The own one.</param>
    public void Refresh(bool isHallStruck = false)
    {
        NoticeFingers();
        movementJoystick.Refresh();
        if (hero.OrNull() is { dead: true })
            glider.SetActive(false); // back to life, he is offered it anew
        glider.IsWantedAtHall = isHallStruck && hero.OrNull() is { gliderState: HeroInfo.GliderState.wait };
        glider.Refresh();
        foreach (var attack in attacks)
            attack.Refresh();
        superPowerAttackAdapters[^1].Control.Calls = hero.OrNull() is { CanSetBombDown: true };
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Refresh();
        if (weaponInfoPanel.IsActive)
            describeAgain?.Invoke();
    }

    void EmptyPowerUpSlot(Weapon weapon)
    {
        superPowerAttackAdapters[^1].Forget();
        emptiedAt = Clock.Real;
    }

    void SetUpPowerUpControllAdapter(Weapon weapon) => superPowerAttackAdapters[^1].Create(hero!);

    void ReceivePowerUp(Weapon weapon)
    {
        SetUpPowerUpControllAdapter(weapon);
        superPowerAttackAdapters[^1].Control.setPictureAnimated(Pictures.PowerUps);
    }

    /// <summary>The bomb's button lies where a power-up's would, and it is aimed there.</summary>
    void OnBombPickedUp(IActivator bomb)
    {
        superPowerAttackAdapters[^1].Create(hero!);
        ShowBomb();
        UpdateWeaponUI(hero!.IsDisabled, hero.IsDisabledAttack, hero.IsSilenced);
    }

    void ShowBomb() => superPowerAttackAdapters[^1].Control.setPicture(hero!.IsActivatorPickedUp() ? Pictures.Bomb : null);

    void OnBombUsed()
    {
        superPowerAttackAdapters[^1].Control.setPicture(null);
        setButtonActiveForSuperPower(ObjectActor.PowerUpSlot, active: false);
        UpdateWeaponUI(hero!.IsDisabled, hero.IsDisabledAttack, hero.IsSilenced);
    }

    void RecreateControllAdapterForCompositeWeapon(Weapon weapon) => superPowerAttackAdapters[weapon.GUIicon - 1].Create(hero!);

    /// <summary>What is chosen takes the place of all else. What has been fired was perhaps a blow while the player aims something.</summary>
    void setButtonActiveForSuperPower(int index, bool active)
    {
        for (var slot = 1; slot <= superPowerAttackAdapters.Length; slot++)
            if (active || slot == index)
                superPowerAttackAdapters[slot - 1].Control.setOutline(active && slot == index);
    }

    public void setActivated(int slot)
    {
        if (slot < 1 || slot > superPowerAttackAdapters.Length)
            return;
        superPowerAttackAdapters[slot - 1].Control.setActivated();
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
    }

    /// <summary>The own hero, or the one who is watched.</summary>
    public bool IsOf(ObjectActor actor) => hero == actor;

    public void UpdateWeaponUI(bool disabled, bool disabledAttack, bool silenced)
    {
        // With the bomb in his hands a hero can do nothing else, but throw it even when silenced.
        var (isFree, carries) = (!disabled && !disabledAttack && !silenced, hero is not null && hero.IsActivatorPickedUp());
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Control.SetEnabledWeapon(isFree
                || (carries ? silenced && adapter == superPowerAttackAdapters[^1] : adapter.Control.weapon is { IgnoreDisabled: true }));
        foreach (var attack in attacks)
            attack.SetEnabledWeapon(!disabled && !disabledAttack);
    }

    // ---- what can't be done now

    /// <summary>Tells why what the player wants doesn't work now. False if it does.</summary>
    public bool Refuse(int slot)
    {
        const double doubleClick = 0.5;
        if (slot < 1 || WhyNot(slot) is not { } reason)
            return false;
        if (slot == ObjectActor.PowerUpSlot && Clock.Real - emptiedAt < doubleClick)
            return true; // the second press was meant for what the first one has used
        superPowerAttackAdapters[slot - 1].Control.Refuse();
        if (reason == Hindrance.NotReady)
            hero!.myVoice.OrNull()?.playCooldownSounds();
        TextCursorMessage.Warn(reason);
        return true;
    }

    string? WhyNot(int slot) => hero is null || hero == null ? null : Hindrance.ToUsing(hero, slot);

    void UpdateWeaponUpgradePlusSign(float level) => UpdateWeaponUpgradePlusSign();

    void Restored(ObjectActor actor)
    {
        UpdateWeaponUpgradePlusSign();
        UpdateWeaponUI(actor.IsDisabled, actor.IsDisabledAttack, actor.IsSilenced);
    }

    public void UpdateWeaponUpgradePlusSign()
    {
        foreach (var adapter in superPowerAttackAdapters)
            adapter.Control.ShowWeaponUpgradePlusSign();
    }

    // ---- glider

    public void ShowTakeOff(Action takeOff)
    {
        ShowAbilities(false);
        glider.TakeOff(takeOff);
    }

    /// <summary>Who comes home may fly again, and has his abilities until he does. Without an action the offer is over.</summary>
    public void OfferTakeOff(Action? takeOff)
    {
        if (takeOff is not null)
            glider.TakeOff(takeOff);
        else
            glider.SetActive(false);
    }

    public void ShowFlight(Action letGo)
    {
        ShowAbilities(false);
        glider.Land(letGo, hero!);
    }

    /// <summary>Nobody casts anything from under a glider, and who only watches sends nobody to attack.</summary>
    void ShowAbilities(bool show)
    {
        foreach (var ability in superPowerAttackAdapters)
            ability.SetActive(show);
        foreach (var attack in attacks)
            attack.SetActive(show && !GameVars.spectateMode);
        heroPanel.MakeRoom(forAbilities: show && !isByFinger);
        AbilitiesShown?.Invoke(show);
    }

    public void RestoreUIAfterGlider()
    {
        glider.SetActive(false);
        ShowAbilities(true);
        if (hero is null || WasHelped || GameVars.PlayerUseJoystick || UITutorialControl.instance.OrNull() is not null)
            return; // lessons say it one by one
        WasHelped = true;
        InGameUtils.GetInGameGUI()?.ShowHelp();
    }
}
