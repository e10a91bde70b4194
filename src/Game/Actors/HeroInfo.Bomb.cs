using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Carrying, throwing and touching down the bomb.</summary>
public partial class HeroInfo
{
    public ActivatorCatcherControll activatorCatcherControll { get; } = new();

    public event Action<IActivator>? OnBombPickedUp;
    public event Action? OnBombUsed, OnBombStartTouchdown;

    public bool IsActivatorPickedUp() => activatorCatcherControll.IsPickedUp;
    public bool IsActivatorSelectedForThrow() => activatorCatcherControll.IsSelectedForThrow;
    public bool ActivatorThrowing() => activatorCatcherControll.Throwing;

    /// <summary>The bomb in his hands reaches an enemy building from here.</summary>
    public bool CanSetBombDown => !ActivatorThrowing() && activatorCatcherControll.Activator is BombActivator bomb
        && bomb.FindNearestAvailableObject(gameTeam) is not null;

    /// <summary>Towers leave the carrier alone.</summary>
    public bool IsHeroProtectedOfTowersAttackByBomb => activatorCatcherControll.IsTowerProtectorEnabled;

    public void ActivatorPickedUp(IActivator activator)
    {
        RemovePowerUp();
        powerupType = PowerupBox.PowerupType.none;
        activatorCatcherControll.PickUpActivator(activator, mesh);
        OnDeath += ThrowBombOnHeroDeath;
        activator.SubscribeOnActivateEvent(InvokeOnBombUsed);
        OnBombPickedUp?.Invoke(activator);
    }

    [Remote(From.Owner)]
    public void SelectBomb()
    {
        TellServer(nameof(SelectBomb));
        var control = activatorCatcherControll;
        if (control.Throwing)
            return;
        if (!control.IsPickedUp || Vkf.InAttack || GetActorsInSynergy<PigMagic>().Contains(this))
        {
            TellOwner(nameof(TouchDownReset)); // whose client may already wait for the throw
            return;
        }
        control.SetThrowingState(true);
        if (NetworkUtils.IsServerOrDebug)
            control.TryToActivateInstant(this);
    }

    /// <summary>Near enough to an enemy building the bomb goes off there; else the player aims a throw.</summary>
    [Remote(From.Server)]
    public void InstantThrowingResult(bool instant)
    {
        TellOthers(nameof(InstantThrowingResult), instant);
        if (instant)
        {
            Vkf.SetTouchDown();
            OnBombStartTouchdown?.Invoke();
            return;
        }
        activatorCatcherControll.SelectForThrow();
        activatorCatcherControll.SetThrowingState(false);
        OnWeaponActivated?.Invoke(PowerUpSlot, activatorCatcherControll.IsSelectedForThrow);
    }

    [Remote(From.Owner)]
    public void SetBombTargetIndicator(Vector3 point)
    {
        if (NetworkUtils.IsServer && !IsActivatorPickedUp())
            return;
        groundTarget!.Position = point;
        AttackTarget2 = forcedTarget = groundTarget;
        Vkf.rotateHeroTowardPoint(point, smooth: false);
        if (NetworkUtils.IsClient)
            TellServer(nameof(SetBombTargetIndicator), point);
        else
            setGroundTargetForBomb(point);
    }

    [Remote(From.Server)]
    public void ThrowActivator(Vector3 point)
    {
        TellOthers(nameof(ThrowActivator), point);
        if (ActivatorThrowing() || !IsActivatorPickedUp() || IsDisabledAttack || IsDisabled)
            return;
        activatorCatcherControll.InitializeThrow(playerID, point);
        Vkf.BombPass();
        Vkf.ForceRotateHeroTowardPoint(point, smooth: false);
    }

    /// <summary>The hand lets go.</summary>
    [Remote(From.Server)]
    public void StartThrowOnAnimationTrigger()
    {
        TellOthers(nameof(StartThrowOnAnimationTrigger));
        var activator = activatorCatcherControll.Activator;
        if (NetworkUtils.IsServerOrDebug)
            activatorCatcherControll.ThrowActivatorServerSide();
        if (activator is not null)
            InvokeOnBombUsed(activator);
    }

    void InvokeOnBombUsed(IActivator activator)
    {
        if (activator.LastHeroOwnedInfo != this)
            return;
        OnDeath -= ThrowBombOnHeroDeath;
        activatorCatcherControll.CancelActivator();
        weaponActivate(0);
        OnBombUsed?.Invoke();
    }

    void ThrowBombOnHeroDeath(ObjectActor actor)
    {
        OnDeath -= ThrowBombOnHeroDeath;
        ForceDeselectBomb();
        activatorCatcherControll.ThrowActivatorOnDeath(this);
        weaponActivate(0);
        OnBombUsed?.Invoke();
    }

    /// <summary>The touchdown animation has ended.</summary>
    public void TouchDown()
    {
        TellOthers(nameof(TouchDownReset));
        ResetThrowing();
        activatorCatcherControll.TouchDown();
    }

    [Remote(From.Server)] public void TouchDownReset() => ResetThrowing();
    public void ResetThrowing() => activatorCatcherControll.SetThrowingState(false);

    /// <summary>The player has something else in mind, and the room must know: it would throw the bomb with his next attack.</summary>
    [Remote(From.Owner)]
    public void ForceDeselectBomb()
    {
        if (isMyHero() && IsActivatorSelectedForThrow())
            TellServer(nameof(ForceDeselectBomb));
        activatorCatcherControll.ForceDeselectBomb();
    }
}
