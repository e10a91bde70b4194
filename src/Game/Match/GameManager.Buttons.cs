using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Buttons, keys and the mouse become requests on the own hero.</summary>
public sealed partial class GameManager
{
    bool UseSmartCast, reportSent, knowsRightButton;
    double nextClick;

    public event Action<int>? WeaponIsOnCoolDown, WeaponActivated;
    public event Action? WeaponUpgrade;

    /// <summary>A match that has begun without the interface. In one that runs already, switching it off leaves the panels there.</summary>
    bool IsBare => !GameVars.wUI && GetInGameGUI == null;

    protected override void Frame()
    {
        if (IsBare && !MessageBox.IsAsking && Input.Take(Key.Escape))
            AskToLeave();
        OfferTakeOffAtHome();
        if (GetInGameGUI.OrNull() is { } gui && mapFollow != null)
            gui.Refresh(mapFollow.Transform.Position);
        if (mapFollow != null)
            mapFollow.LooksAhead = !GameVars.TUTORIAL && playerHeroInfo is { dead: false, hangGlider: not null, gliderState: HeroInfo.GliderState.wait } or { CanTakeOffAtHome: true };
        if (!GameVars.playersReadyToPlay && !GameVars.spectateMode && WantsSomething)
            TextCursorMessage.Warn("wait_for_team");
        if (GameVars.GameBlocked)
            return;
        NoticePlayer();
        CameraKeys();
        LookAtFallingHall();
        if (GameVars.spectateMode && Input.WentDown(MouseButton.Left) && !OverUI.IsOverUI())
            spectator.OrNull()?.SetAction(Input.Pointer);
        DragView();
        if (GameVars.wUI)
            FollowPointer();
        if (GameVars.spectateMode || playerHeroInfo is not { } hero || hero == null || UITutorialControl.BlockRaycast)
            return;
        if (IsBare && Input.WentDown(Key.Space))
            Fly(hero);
        CommandKeys();
        MouseOrders(hero);
    }

    /// <summary>Without the interface there is no button for it, and nobody walks away from a glider that waits for him.</summary>
    static void Fly(HeroInfo hero)
    {
        if (hero.CanTakeOffAtHome)
            hero.TakeOffAtHome();
        else if (hero.gliderState == HeroInfo.GliderState.wait)
            hero.StartFlying();
        else if (hero.gliderState == HeroInfo.GliderState.flight)
            hero.ReleaseFromGliderClicked();
    }

    /// <summary>Without the interface there is no menu, but a way out all the same.</summary>
    void AskToLeave()
    {
        if (MessageBox.instance.OrNull() is null)
            new Canvas("way out").Children = [new MessageBox()];
        InGameGUI.AskToLeave(HomeButton);
    }

    /// <summary>Too early, but nobody presses in vain without a word.</summary>
    static bool WantsSomething =>
        Input.WentDown(MouseButton.Right) || ((Key[])[.. ActionKeys.Abilities, .. ActionKeys.Attacks, ActionKeys.PowerUp, ActionKeys.Plant])
            .Any(key => Input.WentDown(key));

    void CommandKeys()
    {
        // Between two slow pictures both may have come up again.
        var upgrades = !GameVars.TUTORIAL && ((Key[])[Key.LeftControl, Key.RightControl]).Any(key => Input.IsDown(key) || Input.WentUp(key));
        for (var slot = 1; slot <= ActionKeys.Abilities.Length; slot++)
            if (ActionKeys.WentDown(ActionKeys.Abilities[slot - 1]))
            {
                if (upgrades)
                    weaponUpgrade(slot);
                else
                    weaponActivate(slot);
            }
        for (var kind = 0; kind < ActionKeys.Attacks.Length; kind++)
            if (ActionKeys.WentDown(ActionKeys.Attacks[kind]))
                GetInGameGUI.OrNull()?.Controls.Attack(kind);
        if (ActionKeys.WentDown(ActionKeys.PowerUp))
        {
            if (playerHeroInfo!.IsActivatorPickedUp() && !playerHeroInfo.IsActivatorSelectedForThrow())
                weaponActivate(0);
            weaponActivate(ObjectActor.PowerUpSlot);
        }
        if (ActionKeys.WentDown(ActionKeys.Plant))
            itemActivate();
    }

    /// <summary>The right button walks and attacks as long as it is held, the left one casts where it is pressed. Under a glider, both steer.</summary>
    void MouseOrders(HeroInfo hero)
    {
        if (OverUI.IsOverUI() && !(Input.IsDown(MouseButton.Right) && UITutorialConversationBox.IsAt(Input.Pointer)))
            return;
        // A rooted hero may still strike, and says so himself when a click would have him walk.
        var isFlying = hero is { IsHeroOnGlider: true, gliderState: not HeroInfo.GliderState.wait };
        if (!isFlying && !hero.IsRooted && Input.WentDown(MouseButton.Right) && Hindrance.ToWalking(hero) is { } reason)
            TextCursorMessage.Warn(reason);
        var point = new Vector3(Input.Pointer, 0);
        var state = Input.WentDown(MouseButton.Right) ? GameVars.ClickState.down : GameVars.ClickState.stay;
        if (hero.IsHeroOnGlider)
        {
            if (Input.IsDown(MouseButton.Right) || Input.IsDown(MouseButton.Left))
                hero.SetActionForGlider(state, point);
        }
        else if (Input.WentDown(MouseButton.Left) && state != GameVars.ClickState.down && Clock.Real >= nextClick)
        {
            nextClick = Clock.Real + GameVars.interClick;
            // Many try this one first.
            if (!knowsRightButton && !GameVars.PlayerUseJoystick && !hero.IsAiming)
                TextCursorMessage.Warn(Hindrance.ToWalking(hero) ?? "help_move");
            hero.SetActionForActor(MouseInput.MouseInputButton.Left, GameVars.ClickState.down, point);
        }
        else if (Input.IsDown(MouseButton.Right))
        {
            knowsRightButton = true;
            hero.SetActionForActor(MouseInput.MouseInputButton.Right, state, point);
        }
    }

    public void weaponActivate(int weaponIndex)
    {
        if (playerHeroInfo is not { } hero || hero.ActivatorThrowing() && hero.IsActivatorPickedUp())
            return;
        hero.ResetThrowing();
        if (hero.IsActivatorPickedUp())
        {
            if (weaponIndex == ObjectActor.PowerUpSlot && !hero.IsDisabled && !hero.IsDisabledAttack)
            {
                hero.SelectBomb();
                return;
            }
            hero.ForceDeselectBomb();
        }
        if (GameVars.GameBlocked || weaponIndex >= hero.weapons.Length)
            return;
        if (hero.dead || hero.weapons[weaponIndex].OrNull() is not { } weapon)
        {
            GetInGameGUI.OrNull()?.Controls.Refuse(weaponIndex);
            return;
        }
        if (weaponIndex > 0)
        {
            if (!hero.CanWeaponActivate(weaponIndex))
            {
                WeaponIsOnCoolDown?.Invoke(weaponIndex);
                return;
            }
            if (!weapon.IgnoreDisabled && (hero.IsDisabled && !hero.IsLeaping || hero.IsDisabledAttack || hero.IsSilenced))
            {
                GetInGameGUI.OrNull()?.Controls.Refuse(weaponIndex);
                return;
            }
        }
        if (hero.objectState is ObjectActor.ObjectState.die or ObjectActor.ObjectState.dead or ObjectActor.ObjectState.limbo)
            return;
        hero.useSmartCast = UseSmartCast;

        // The same ability again means: back to the basic attack.
        if (hero.currentWeapon == weapon && !weapon.IsWeaponSecondaryActivation())
        {
            hero.ActivateWeapon(0);
            return;
        }
        hero.ActivateWeapon(weaponIndex);
        if (weapon.IsTargetable && weaponIndex > 0 && hero.AttackTarget2 == null && !weapon.inStack)
            TextCursorMessage.instance.OrNull()?.SetMessage(Localization.Localize("click_enemy"), TextCursorMessage.TypeOfCursorMessage.target);
        WeaponActivated?.Invoke(weaponIndex);
    }

    public void weaponUpgrade(int weaponIndex)
    {
        if (playerHeroInfo?.weapons[weaponIndex] is { IsUpgradeAvailable: true } weapon)
        {
            weapon.TryToIncrementLevel();
            SoundManager.PlaySound(SoundType.GEAR_CLICK_UPGRADE_CARD);
            WeaponUpgrade?.Invoke();
        }
        else
            TextCursorMessage.Warn(playerHeroInfo?.weapons[weaponIndex].OrNull()?.HindranceToUpgrade ?? "no_level_to_spend");
        GetInGameGUI.OrNull()?.Controls.UpdateWeaponUpgradePlusSign();
    }

    /// <summary>Plants what the hero carries.</summary>
    public void itemActivate()
    {
        if (playerHeroInfo is not { } hero)
            return;
        var reason = Hindrance.To(hero) ?? (hero.plantActivator.GetPlantFromActivator() is null ? "no_plant" : null);
        if (reason is not null)
        {
            TextCursorMessage.Warn(reason);
            return;
        }
        hero.turnOffRanges();
        if (NetworkUtils.IsDebug)
            hero.itemActivate();
        else if (NetworkUtils.IsClient)
            hero.View.Call(nameof(hero.itemActivate), To.Server);
    }

    public void moveHeroFromMiniMap(Vector3 point)
    {
        if (playerHeroInfo is not { } hero || GameVars.GameBlocked)
            return;
        var isNew = Input.WentDown(MouseButton.Right);
        if (isNew && Hindrance.ToWalking(hero) is { } reason)
            TextCursorMessage.Warn(reason);
        if (mapFollow != null)
            mapFollow.Follow = StaysWithHero;
        if (isNew)
            hero.WalkTo(point);
        else
            hero.Steer(point);
    }

    /// <summary>Once in a match is enough. Who waits for his glider, or is held, isn't stuck.</summary>
    void heroCantMove(HeroInfo hero)
    {
        if (reportSent || Hindrance.ToWalking(hero) is not null)
            return;
        Log.Warning($"HERO CAN NOT MOVE! {hero.heroType} at {hero.meshTransform.Position}");
        reportSent = true;
    }

    void registerUIEvents(InGameGUI gui)
    {
        gui.Controls.OnIncrementLevel += weaponUpgrade;
        if (ArenaMap.Singleton is { FlagA: { } flagA, FlagB: { } flagB })
            gui.flagController.SubScribeFlags(flagA, flagB);
        foreach (var book in ArenaMap.Singleton?.Inhibitors ?? [])
            book.OnShowMessage += (sprite, message, immediate) => gui.showKillInfo(sprite, Localization.Localize(message), immediate);
        if (ArenaMap.Singleton?._bigBossManager is { } bosses && !GameVars.TUTORIAL)
            bosses.OnShowMessage += gui.showKillInfo;
        if (ArenaMap.Singleton is { detonationManager: { } bombers })
        {
            bombers.OnActivatorStarted += () => gui.Minimap.WarnsOfBombs = true;
            bombers.OnActivatorStopped += () => gui.Minimap.WarnsOfBombs = false;
        }
        if (heroMovementDetection.OrNull() is { } detection)
        {
            gui.Controls.OnMoveJoystick += detection.MoveJoystick;
            detection.HeroCantMove += heroCantMove;
        }
        gui.OnLeaveMatch += HomeButton;
        gui.OnPlant += itemActivate;
        gui.Minimap.OnMoveCameraOnMiniMap += moveCameraOnMiniMap;
        gui.Minimap.OnMoveHeroFromMiniMap += moveHeroFromMiniMap;
        gui.Minimap.OnReleaseOnMiniMap += releaseOnMiniMap;
        gui.OnCameraButton += cameraLockToggle;
        gui.OnHeroPicked += hero =>
        {
            if (GameVars.spectateMode)
                spectator.OrNull()?.SelectHero(hero);
        };
        WeaponActivated += gui.Controls.setActivated;
        WeaponIsOnCoolDown += slot => gui.Controls.Refuse(slot);
    }
}
