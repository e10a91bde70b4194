using System.Numerics;

namespace Ruckus.Game;

/// <summary>A hero's side of the bomb it carries.</summary>
public sealed class ActivatorCatcherControll
{
    (int playerID, Vector3 point) _throwInformation;

    public IActivator? Activator { get; private set; }
    public bool IsPickedUp => Activator is not null;
    public bool IsSelectedForThrow { get; private set; }

    /// <summary>A throw or a touchdown is under way.</summary>
    public bool Throwing { get; private set; }

    /// <summary>Towers leave the carrier alone until it attacks one.</summary>
    public bool IsTowerProtectorEnabled { get; private set; }

    /// <summary>His player has pressed its key, and it isn't in his hand yet: he strikes, or the room hasn't answered.</summary>
    public bool IsReachedFor { get; set; }

    public void SetThrowingState(bool throwing) => (Throwing, IsReachedFor) = (throwing, throwing && IsReachedFor);

    public void PickUpActivator(IActivator activator)
    {
        Activator = activator;
        activator.SubscribeOnActivateEvent(Clear);
        var carrier = activator.Info!;
        carrier.PutOn(activator.Transform, keepWorld: true);
        activator.Transform.Position = carrier.meshTransform.Position;
        activator.SetTeam(carrier.gameTeam);
        IsTowerProtectorEnabled = true;
        if (NetworkUtils.IsServerOrDebug)
            carrier.weapons[0]!.WeaponFired += OnBasicWeaponFired;
        else
            carrier.OnWeaponActivatedOnTarget += OnOwnerActivatedWeapon;
    }

    public void SelectForThrow()
    {
        if (IsPickedUp)
            Select(!IsSelectedForThrow);
    }

    public void ForceDeselectBomb()
    {
        Throwing &= !IsReachedFor; // nobody waits for the room's answer any more
        Select(false);
    }

    /// <summary>Out of his hand. If his player has reached for it again meanwhile, he still does.</summary>
    public void PutBack()
    {
        var isReachedFor = IsReachedFor;
        Select(false);
        IsReachedFor = isReachedFor;
    }

    public void InitializeThrow(int playerID, Vector3 point)
    {
        _throwInformation = (playerID, point);
        Reset();
    }

    public void ThrowActivatorServerSide()
    {
        if (Activator is not { } bomb)
            return;
        bomb.Throw(_throwInformation.playerID, manual: true, _throwInformation.point);
        CancelActivator();
    }

    public void ThrowActivatorOnDeath(ObjectActor carrier)
    {
        Activator?.Throw(carrier.playerID, manual: false, carrier.meshTransform.Position);
        CancelActivator();
    }

    public void TryToActivateInstant(HeroInfo hero)
    {
        Throwing = true;
        Activator?.TryToActivate(hero.gameTeam, hero);
    }

    public void TouchDown()
    {
        Throwing = false;
        Activator?.DestroyTowerOnTouchDownAnimFinished();
    }

    public void CancelActivator()
    {
        if (Activator is { } bomb)
            Clear(bomb);
        Activator = null;
    }

    void Clear(IActivator bomb)
    {
        Reset();
        bomb.UnsubscribeOnActivateEvent(Clear);
        if (bomb.LastHeroOwnedInfo is not { } carrier || carrier == null)
            return;
        carrier.OnWeaponActivatedOnTarget -= OnOwnerActivatedWeapon;
        carrier.weapons[0]!.WeaponFired -= OnBasicWeaponFired;
    }

    void Reset()
    {
        (Throwing, IsTowerProtectorEnabled) = (false, false);
        Activator?.SetTeam(GameVars.GameTeam.TeamNeutral);
        Select(false);
    }

    void Select(bool selected)
    {
        (IsSelectedForThrow, IsReachedFor) = (selected, false);
        Activator?.ActivateRangeIndicator(selected && Activator.Info is { } carrier && carrier.isMyHero());
    }

    void OnOwnerActivatedWeapon(int index, ObjectActor target) => IsTowerProtectorEnabled &= !target.IsTower();

    void OnBasicWeaponFired(object? sender, WeaponFiredEventArgs e)
    {
        if (e.Reciever is { } struck && struck.IsTower())
            IsTowerProtectorEnabled = false;
    }
}
