using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Choosing and firing a weapon slot: 0 basic, 1 and 2 abilities, 3 lobby power, 4 power-up.</summary>
public partial class HeroInfo
{
    /// <summary>An ability goes straight for the present target instead of waiting for an aim.</summary>
    public bool useSmartCast;
    public bool WeaponActivateRequestInProccess;

    /// <summary>At the start of every request, before any check.</summary>
    public Action? WeaponFire;

    /// <summary>A slot, and whether it was chosen (true) or has fired (false).</summary>
    public event Action<int, bool>? OnWeaponActivated;
    public event Action<int, ObjectActor>? OnWeaponActivatedOnTarget;

    Weapon? Slot(int index) => index >= 0 && index < weapons.Length ? weapons[index].OrNull() : null;

    public void ActivateWeapon(int weaponIndex)
    {
        var me = NetworkUtils.IsDebug ? View.Owner : Network.Me;
        TellPress(weaponIndex, useSmartCast);
        weaponActivateWSmartcast(weaponIndex, useSmartCast, me, meshTransform.Position, meshTransform.Rotation);
    }

    void TellPress(int slot, bool smartcast) =>
        TellOrder(nameof(weaponActivateWSmartcast), slot, smartcast, Network.Me, meshTransform.Position, meshTransform.Rotation);

    [Remote(From.OwnerOrServer)]
    public void weaponActivateWSmartcast(int n, bool smartcast, Player sender, Vector3 position, Quaternion rotation, Caller caller)
    {
        if (caller.Player != Player.Server || !IsRoomBehind)
            weaponActivateWSmartcast(n, smartcast, sender, position, rotation);
    }

    public void weaponActivateWSmartcast(int n, bool smartcast, Player sender, Vector3 position, Quaternion rotation)
    {
        WeaponFire?.Invoke();
        if (Slot(n) is not { } weapon || dead)
            return;
        if (n >= 1 && (inTransition || !weapon.CanActivate() || WeaponActivateRequestInProccess || NetworkUtils.IsServerOrDebug
            && (!MayUse(weapon) || IsDisabled && !IsLeaping && !weapon.IgnoreDisabled)))
        {
            TellOwner(nameof(Refuse), n);
            return;
        }
        if (sender != View.Owner && !GameVars.spectateMode && !NetworkUtils.IsDebug)
            return;
        if (weapon.IgnoreDisabled)
            unstun();
        WeaponActivateRequestInProccess = true;
        if (!weapon.immediately && !NetworkUtils.IsServer)
            OnWeaponActivated?.Invoke(n, true);
        useSmartCast = smartcast;
        // Some fire at once: what is said of that has to come after this.
        TellOwner(nameof(weaponActivateWSmartcast), n, useSmartCast, sender, meshTransform.Position, meshTransform.Rotation);
        TellSpectators(nameof(weaponActivateWSmartcast), n, useSmartCast, sender, meshTransform.Position, meshTransform.Rotation);
        weaponActivate(n);
    }

    /// <summary>
    /// The player's program couldn't know yet what keeps the hero from it. While it has this in hand, and the room hasn't, clicks come to nothing.
    /// </summary>
    [Remote(From.Server)]
    public void Refuse(int slot)
    {
        InGameUtils.GetInGameGUI()?.Controls.Refuse(slot);
        if (currentWeapon?.GUIicon == slot)
            weaponActivate(0);
    }

    /// <summary>For bots, who need no permission.</summary>
    public void weaponActivateSmartcast(int n, bool smartcast)
    {
        useSmartCast = smartcast;
        weaponActivate(n);
    }

    public void weaponActivate(int n)
    {
        WeaponActivateRequestInProccess = false;
        if (Slot(n) is not { } weapon || ActivatorThrowing())
            return;
        turnOffRanges();
        currentWeapon = weapon;
        weapon.owner = OverrideWeaponOwner.OrNull() ?? this;
        if (weapon.immediately)
            UseAtOnce(weapon);
        else
            HoldReady(weapon, n);
    }

    /// <summary>His own ability carries him. What his player orders meanwhile comes afterwards.</summary>
    public bool IsLeaping => IsDisabled && !IsStunned && !inTransition;

    void AfterLeap(Action order)
    {
        Run(Land());

        IEnumerator<Wait> Land()
        {
            while (IsLeaping)
                yield return Wait.Next;
            order();
        }
    }

    /// <summary>What the player buys during a leap, or whom a key names then, comes after it.</summary>
    /// <param name="givesWay">Whether a later order of the player's takes its place.</param>
    /// <returns>Whether it has to wait.</returns>
    internal bool WaitsForLanding(Action order, bool givesWay)
    {
        if (isBot || dead || !IsLeaping)
            return false;
        var (next, way) = (Orders.Next, Orders.Way);
        AfterLeap(() =>
        {
            if (!givesWay || (Orders.Next is not { IsOwnChoice: false } || Orders.Next == next) && (Orders.Way ?? way) == way)
                order();
        });
        return true;
    }

    void UseAfterLeap(Weapon weapon, Transform? on) => AfterLeap(() =>
    {
        if (!dead && !IsDisabled && weapon != null && weapon.CanActivate() && MayUse(weapon))
            UseAtOnce(weapon, on);
        else if (currentWeapon == weapon)
            BackToDefaultAttack(); // or the player's next press would only lay it down
    });

    /// <param name="on">Himself, unless it is for something else.</param>
    internal void UseAtOnce(Weapon weapon, Transform? on = null)
    {
        if (NetworkUtils.IsServerOrDebug && IsLeaping && !weapon.IgnoreDisabled)
        {
            UseAfterLeap(weapon, on);
            return;
        }
        if (NetworkUtils.IsServerOrDebug)
        {
            RememberAbility();
            ActiveWeapon = weapon;
            Vkf.attack(on ?? meshTransform);
        }
        if (weapon.IsWeaponSecondaryActivation())
            currentWeapon = weapons[0];
        else if (weapon.IsRotatable)
            AttackTarget2 = null;
    }

    /// <summary>The player has the hero use something else at once, or the hero can't use anything for a while.</summary>
    internal void RememberAbility()
    {
        if (!isBot && ActiveWeapon is { GUIicon: > 0, immediately: false } ability && AttackTarget2 is not null && ability.CanActivate())
            Orders.Next!.Ability = ability;
    }

    /// <summary>An order to use this weapon hasn't been carried out yet.</summary>
    internal bool IsToldToUse(Weapon weapon) => Orders.Next?.Ability == weapon || ActiveWeapon == weapon && (AttackTarget2 is not null || forcedTarget != null);

    /// <summary>What he had been told to do with an ability is still to come when he has done what came between.</summary>
    /// <returns>Whether it has to wait.</returns>
    internal bool TakeUpAbility()
    {
        if (Orders.Next is not { Ability: { } ability } next || ActiveWeapon is not { GUIicon: 0 })
            return false;
        if (ability != null && IsDisabledAttack)
            return true;
        next.Ability = null;
        if (currentWeapon is not { GUIicon: 0 } || ability == null || !ability.CanActivate() || !MayUse(ability))
            return false;
        if (NetworkUtils.IsDebug)
            TakeInHand(ability.GUIicon);
        currentWeapon = ActiveWeapon = ability;
        TellMind();
        return false;
    }

    void HoldReady(Weapon weapon, int n)
    {
        if (n > 0 && Orders.Next is { IsInPassing: true })
            AttackTarget2 = null; // whom he is just leaving isn't meant
        if (n == 0 || useSmartCast)
        {
            if (weapon.IsRotatable)
                AttackTarget2 = null;
            if (ThingMeant(weapon) is { } thing)
            {
                UseAtOnce(weapon, thing.Transform); // whom he has been sent to comes afterwards
                return;
            }
            // Abilities are never cast on buildings and plants by themselves. One that needs a unit leaves a place to the ability meant for it.
            var target = AttackTarget2?.Parent?.Get<ObjectActor>();
            if (n > 0 && target is { dead: true })
                LetGoOfTarget(); // who has just fallen isn't meant any more
            var isPlace = AttackTarget2 is { } aim && aim == groundTarget;
            if (n == 0 || !weapon.IsTargetable || !isPlace)
                ActiveWeapon = n > 0 && target != null && (target.IsBuilding() || target.IsPlant()) ? weapons[0] : weapon;
        }
        if (n == 0 && (isMyHero() || GameVars.spectateMode && NetworkUtils.IsClient))
            OnWeaponActivated?.Invoke(0, true);
        if (!isMyHero())
            return;
        if (weapon.rangeIndicator is { } indicator)
        {
            indicator.lockedTarget = false;
            setIndicatorPosition();
            if (n > 0)
                weapon.setRangeIndicatorVisibility(true);
        }
    }

    /// <summary>What he has laid out himself for this ability, if it is in reach and enemies stand on it.</summary>
    AreaEffect? ThingMeant(Weapon weapon) => weapon.canCastOnWeapon && NetworkUtils.IsServerOrDebug
        ? World.FindAll<AreaEffect>().Find(thing => thing.GetType() == weapon.canCastOnWeaponEffectType && thing.owner == this
            && ActorUtils.IsInWeaponRange(meshTransform.Position, thing.Transform.Position, weapon.range)
            && thing.GetObjectActorsAround().Exists(actor => actor != null && actor.IsAttackable()))
        : null;

    /// <summary>A slot has fired: its cooldown begins on every peer, and an ability hands back to the basic attack.</summary>
    [Remote(From.Server)]
    public void weaponActivated(int GUIicon)
    {
        if (Slot(GUIicon) is { } weapon)
        {
            weapon.Activate();
            if (GUIicon != 0)
                struckByAbility.Clear();
            // An ability ordered while the arm was going up is still to come.
            if (ActiveWeapon is not { GUIicon: > 0, CurrentState: WeaponStateEnum.Ready })
                ActiveWeapon = weapon;
            OnWeaponActivated?.Invoke(GUIicon, false);
        }
        if (this.IsHero())
        {
            TellOthers(nameof(weaponActivated), GUIicon);
            if (attackTarget != null)
                TellOthers(nameof(WeaponActivatedOnTarget), GUIicon, attackTarget.View.Id);
        }
        if (GUIicon == 0 || ActiveWeapon is not { Has2Steps: false } ability || ability.GUIicon != GUIicon)
            return;
        if (currentWeapon is { GUIicon: > 0 } next && next.GUIicon != GUIicon && next.CanActivate())
            ActiveWeapon = weapons[0]; // the next ability is being aimed already
        else
            weaponActivateWSmartcast(0, false, View.Owner, meshTransform.Position, meshTransform.Rotation);
        if (NetworkUtils.IsServerOrDebug && !isBot && ability is { immediately: false, groundable: false })
            LeaveToHimself(ability);
    }

    /// <summary>
    /// The unit that an ability was aimed at has had it. The player hasn't asked the hero to run after that unit, but whom a click has named
    /// while the arm was up is another matter.
    /// </summary>
    void LeaveToHimself(Weapon ability)
    {
        if (AttackTarget2 is not { } aim || aim != ability.target || aim.Parent?.Get<ObjectActor>() is not { } unit)
            return;
        struckByAbility.Add(unit);
        if (Orders.Next!.GoesOn)
            Aim(new(default, aim) { GoesOn = true });
        else
            StrikeBack(unit);
    }

    [Remote(From.Server)]
    public void WeaponActivatedOnTarget(int index, int networkViewID)
    {
        if (NetworkUtils.FindActorByNetworkID(networkViewID) is { } actor)
            OnWeaponActivatedOnTarget?.Invoke(index, actor);
    }

    internal void TellForm(int slot, int form)
    {
        TellOthers(nameof(ShowForm), slot, form);
        ShowForm(slot, form);
    }

    /// <summary>Of two weapons that share a slot, the other one is there now.</summary>
    [Remote(From.Server)]
    public void ShowForm(int slot, int form)
    {
        if (Slot(slot) is CompositeWeapon pair && pair.activeWeaponIndex != form)
            pair.ChangeWeaponToIndex(form);
    }

    public bool CanWeaponBeActivated(int weaponIndex)
    {
        if (ActivatorThrowing())
            return false;
        if (weaponIndex == PowerUpSlot && IsActivatorPickedUp())
        {
            SelectBomb(); // which has taken the power-up's place
            return false;
        }
        if (Slot(weaponIndex) is not { } weapon || !weapon.CanActivate())
            return false;
        if (IsActivatorPickedUp())
            ForceDeselectBomb();
        if (GameVars.GameBlocked || dead)
            return false;
        return weaponIndex == 0 || (weapon.IgnoreDisabled ? !IsActivatorPickedUp() : (!IsDisabled || IsLeaping) && !IsSilenced);
    }

    public bool CanWeaponActivate(int weaponIndex) => Slot(weaponIndex) is { } weapon && weapon.CanActivate();
    public void ShowRangeForWeapon(int weaponIndex) => Slot(weaponIndex)?.setRangeIndicatorVisibility(true);

    /// <summary>A stun doesn't take an ability out of his hand.</summary>
    internal void ShowRangeInHand()
    {
        if (isMyHero() && !dead && currentWeapon is { GUIicon: > 0, immediately: false } weapon && weapon.CanActivate())
            weapon.setRangeIndicatorVisibility(true);
    }

    public void turnOffRanges()
    {
        if (NetworkUtils.IsServer || !isMyHero())
            return;
        foreach (var weapon in weapons)
            if (weapon != null)
                weapon.setRangeIndicatorVisibility(false);
    }

    /// <summary>A strike has begun in the room; here it is only a picture.</summary>
    [Remote(From.Server)]
    public void strike(int strikeNo, int GUIIcon, int attackIndex)
    {
        myVoice.OrNull()?.playAttackSound(GUIIcon);
        if (animationFireController.HasSettingsFor(GUIIcon))
            Vkf.StrikeManualy(GUIIcon, strikeNo);
        else
            Vkf.strike(strikeNo, GUIIcon, attackIndex);
    }

    [Remote(From.Server)] public void playWeaponSound(int GUIIcon) => Slot(GUIIcon)?.mySounds.OrNull()?.playSound();

    /// <summary>Drops every projectile that flies at the hero.</summary>
    [Remote(From.Server)]
    public void ClearProjectiles()
    {
        TellOthers(nameof(ClearProjectiles));
        projectilesUpcoming.ClearProjectiles();
    }
}
