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
    public bool CanSetBombDown => !ActivatorThrowing() && IsBombAtGoal;

    bool IsBombAtGoal => activatorCatcherControll.Activator is BombActivator bomb && bomb.FindNearestAvailableObject(gameTeam) is not null;

    /// <summary>Towers leave the carrier alone.</summary>
    public bool IsHeroProtectedOfTowersAttackByBomb => activatorCatcherControll.IsTowerProtectorEnabled;

    public void ActivatorPickedUp(IActivator activator)
    {
        RemovePowerUp();
        powerupType = PowerupBox.PowerupType.none;
        activatorCatcherControll.PickUpActivator(activator);
        OnDeath += ThrowBombOnHeroDeath;
        activator.SubscribeOnActivateEvent(InvokeOnBombUsed);
        OnBombPickedUp?.Invoke(activator);
    }

    /// <summary>The next click says where it is to go, also while he still strikes.</summary>
    bool AimsBomb => IsActivatorSelectedForThrow() || activatorCatcherControll.IsReachedFor;

    /// <summary>For a bomb or a plant nobody has to wait until his arm is ready for the next blow.</summary>
    internal bool HasOtherThingInHand => !isBot && (IsActivatorSelectedForThrow() || plantActivator.InPlantingMode);

    [Remote(From.Owner)]
    public void SelectBomb()
    {
        TellOrder(nameof(SelectBomb));
        var control = activatorCatcherControll;
        if (control.Throwing)
            return;
        control.IsReachedFor = control.IsPickedUp && !isBot;
        if (control.IsReachedFor && Vkf.InAttack)
            return; // no press is in vain because the hero was just striking
        if (!control.IsPickedUp || Vkf.InAttack || GetActorsInSynergy<PigMagic>().Contains(this))
        {
            LeaveBomb();
            return;
        }
        control.SetThrowingState(true);
        if (NetworkUtils.IsServerOrDebug)
            control.TryToActivateInstant(this);
    }

    /// <summary>His player's program may already wait for the throw.</summary>
    void LeaveBomb()
    {
        if (NetworkUtils.IsClient)
            return; // the room may see it otherwise
        activatorCatcherControll.IsReachedFor = false;
        TellOwner(nameof(TouchDownReset));
    }

    /// <summary>He has struck meanwhile.</summary>
    internal void TakeUpBomb()
    {
        if (activatorCatcherControll.IsReachedFor && !Vkf.InAttack)
            SelectBomb();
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
        if (IsActivatorSelectedForThrow() && !isBot)
            LeaveFight();
        OnWeaponActivated?.Invoke(PowerUpSlot, activatorCatcherControll.IsSelectedForThrow);
    }

    /// <summary>A player's hero throws it at places only. When he attacks somebody after all, he keeps it.</summary>
    internal void PutBombBack()
    {
        if (IsActivatorSelectedForThrow() && !isBot)
            InstantThrowingResult(instant: false);
    }

    /// <summary>Whom he has fought is no goal for the bomb: that is for the player to choose, who may have done so already.</summary>
    void LeaveFight()
    {
        if (Orders.Next is not { } next || next.Whom == groundTarget)
            return;
        if (next.IsInPassing)
            AttackTarget2 = null;
        else
            Vkf.LetGoOfTarget();
    }

    [Remote(From.Owner)]
    public void SetBombTargetIndicator(Vector3 point)
    {
        if (NetworkUtils.IsServer && !IsActivatorPickedUp())
            return;
        AimAtGround(point);
        Vkf.rotateHeroTowardPoint(point, smooth: false);
        Order(nameof(SetBombTargetIndicator), () => setGroundTargetForBomb(point), point);
    }

    [Remote(From.Server)]
    public void ThrowActivator(Vector3 point)
    {
        if (ActivatorThrowing() || !IsActivatorPickedUp() || IsDisabledAttack || IsDisabled)
            return;
        TellOthers(nameof(ThrowActivator), point);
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
        activator.UnsubscribeOnActivateEvent(InvokeOnBombUsed); // where it goes off later is no concern of his
        activatorCatcherControll.CancelActivator();
        weaponActivate(0);
        OnBombUsed?.Invoke();
    }

    void ThrowBombOnHeroDeath(ObjectActor actor)
    {
        OnDeath -= ThrowBombOnHeroDeath;
        ForceDeselectBomb();
        activatorCatcherControll.Activator?.UnsubscribeOnActivateEvent(InvokeOnBombUsed);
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

    /// <summary>The player has something else in mind, and the room must know: it would throw the bomb with the hero's next attack.</summary>
    [Remote(From.Owner)]
    public void ForceDeselectBomb()
    {
        if (activatorCatcherControll.IsReachedFor && IsBombAtGoal)
            return; // there it is set down, whatever comes afterwards
        var wasInHand = AimsBomb;
        if (isMyHero() && wasInHand)
            TellOrder(nameof(ForceDeselectBomb));
        activatorCatcherControll.ForceDeselectBomb();
        if (wasInHand)
        {
            OnWeaponActivated?.Invoke(0, true);
            TellOthers(nameof(BombIsPutBack)); // who watches has seen him take it
        }
        else
            TellOwner(nameof(BombIsPutBack));
    }

    /// <summary>An answer that was on its way when the player turned to something else has put it back into the hand, on that machine alone.</summary>
    [Remote(From.Server)]
    public void BombIsPutBack()
    {
        if (!IsActivatorSelectedForThrow())
            return;
        activatorCatcherControll.PutBack();
        OnWeaponActivated?.Invoke(PowerUpSlot, false);
    }
}
