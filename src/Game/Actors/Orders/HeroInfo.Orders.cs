using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A touch, a click or a bot's wish becomes one action: walk, attack, cast, plant or throw.</summary>
public partial class HeroInfo
{
    const float groundMarkHeight = 0.03f;

    public Orders Orders { get; } = new();

    /// <summary>The chosen target: a unit's model, the ground marker or an effect. Setting it is an order, and moves the highlight.</summary>
    public Transform? AttackTarget2
    {
        get => Orders.Next is { IsInPassing: false } next ? next.Whom.OrNull() : null;
        set => Aim(value is null ? null : new(default, value));
    }

    void Aim(Order? next)
    {
        if (next is { IsOwnChoice: false } && next.Whom != groundTarget && activatorCatcherControll.IsReachedFor)
            LeaveBomb(); // another foe comes first
        var before = AttackTarget2;
        Orders.Next = next;
        if (next is { IsOwnChoice: false } && currentWeapon is { GUIicon: 0 })
            Orders.Way = null; // a fight isn't on the way
        if (ReferenceEquals(before, next?.Whom))
            return;
        Highlight(before, on: false);
        Highlight(next?.Whom, on: true);
    }

    /// <summary>A touch on the arena: a click with the button that is meant for what the hero has in hand.</summary>
    public void SetAction(GameVars.ClickState clickState, Vector3 inputPosition)
    {
        if (GameVars.PlayerUseJoystick || UITutorialControl.BlockRaycast)
            return;
        if (GameVars.observer)
            inputPosition = new((int)Canvas.Window.X * 3 / 4, (int)Canvas.Window.Y / 2 - 50, 0); // the middle of what an observer sees of the arena
        SetActionForActor(IsAiming ? MouseInput.MouseInputButton.Left : MouseInput.MouseInputButton.Right, clickState, inputPosition);
    }

    /// <summary>What a touch means depends on what the hero holds ready.</summary>
    /// <param name="isAim">Whether the click is for that. Any other one means whoever stands there.</param>
    bool FindTouched(Vector3 screenPoint, out Hit hit, bool isAim = true)
    {
        if (ActiveWeapon is { IsRotatable: true } && Vkf.InAttack)
            return Pick(screenPoint, maskGroundOnly, out hit);
        if (!isAim && Pick(screenPoint, maskNonGroundable, out hit))
            return true;
        if (PlantTerrainRangeSystem.instance is { Activate: true })
            return Pick(screenPoint, maskForPlanting, out hit);
        if (AimsBomb && FriendAt(screenPoint) is { } friend)
            return Touch.Ray(friend.meshTransform.Position + Vector3.UnitY, -Vector3.UnitY, RayMaxDistance, maskForPlanting, out hit);
        var onUnits = currentWeapon is not { groundable: true } && !AimsBomb;
        if (onUnits && Pick(screenPoint, currentWeapon is { canCastOnWeapon: true } ? maskForGroundWithWeapon : maskNonGroundable, out hit, isAim))
            return true;
        return Pick(screenPoint, maskForPlanting, out hit);
    }

    /// <summary>Who is to catch the bomb: a click on his head is meant for him, not for the ground behind.</summary>
    HeroInfo? FriendAt(Vector3 screenPoint) =>
        Pick(screenPoint, Layers.Mask(gameTeam.ToString()), out var hit) && hit.Collider.Transform.Parent?.Get<ObjectActor>() is HeroInfo friend
        && friend != this && friend.IsHero() ? friend : null;

    /// <summary>What the player sees there. A click goes through whoever is hidden, and so gives nobody away.</summary>
    /// <param name="isAim">Abilities aren't for buildings: a click at the edge of one is for who stands beside it.</param>
    internal static bool Pick(Vector3 screenPoint, int mask, out Hit hit, bool isAim = false)
    {
        hit = default;
        if (Camera.Main is not { } camera)
            return false;
        var (from, way) = camera.ScreenRay(new(screenPoint.X, screenPoint.Y));
        // Bodies are wider than what is seen of them, and would be in the way of whoever stands beside or behind them.
        var distance = Touch.Ray(from, way, RayMaxDistance, mask, out var behind, body => UnitOf(body) is { } unit && CountsAsSeen(unit))
            ? behind.Distance : RayMaxDistance;
        foreach (var unit in all)
            if (unit.mesh != null && (mask & 1 << unit.mesh.Layer) != 0 && CountsAsSeen(unit) && unit.IsSeenAt(from, way, ref distance))
                hit = new(unit.MeshCollider!, from + way * distance, -way, distance);
        return hit.Collider is not null || Touch.Ray(from, way, RayMaxDistance, mask, out hit, body => UnitOf(body) is { IsUnseen: true });

        bool CountsAsSeen(ObjectActor unit) => !(isAim && unit.IsBuilding());
        static ObjectActor? UnitOf(Collider body) => body.Transform.Parent?.Get<ObjectActor>();
    }

    /// <summary>While the hero strikes. What he has in hand already, an ability or the bomb, comes right after the strike.</summary>
    bool TakesNoClicks => !AimsBomb
        && (ActivatorThrowing() || Vkf.InAttack && ActiveWeapon is not { IsRotatable: true } && currentWeapon is not { GUIicon: > 0 });

    /// <summary>While a lesson is about planting, nothing but the bed answers to a click.</summary>
    bool IsOutsideLesson(string tag) => UITutorialControl.TUTORIAL_PLANT && tag != Tags.PLANT_FOR_TUTORIAL && isMyHero();

    /// <summary>What bots and creatures do: with what they have in hand they strike a unit or a place, else they go there.</summary>
    public void SetActionTarget(Transform hitTransform, Vector3 hitPoint, GameVars.ClickState clickState)
    {
        if (TakesNoClicks || !MayUse(currentWeapon))
            return;
        checkForTeleportCancel();
        var isFloor = hitTransform.Object.Tag is Tags.GROUND or Tags.WALKABLE;
        if (isFloor)
            SetTargetPosition(hitPoint);
        if (Vkf.InAttack && ActiveWeapon is { IsRotatable: true })
            TurnInAttack(hitPoint);
        else if (currentWeapon is { groundable: true })
        {
            if (isFloor)
                (Alert, autoAttack) = (true, true);
            ActiveWeapon = currentWeapon;
            AimAtGround(isFloor ? hitPoint : hitPoint with { Y = groundMarkHeight });
        }
        else if (isFloor)
            SetOff(hitPoint, clickState);
        else if (hitTransform != meshTransform && hitTransform.Parent?.Get<ObjectActor>() is { } unit && unit.IsAttackable())
            TurnTo(unit);
        updateState();
    }

    /// <summary>In a room this makes the unit alert. Where the match is played in one process, it doesn't.</summary>
    void TurnTo(ObjectActor unit)
    {
        if (unit.IsPlant() || unit.IsBuilding())
        {
            activateDefaultAttack();
            Alert = true;
        }
        if (NetworkUtils.IsServer)
            SetHitTarget(unit);
        else
            (AttackTarget2, autoAttack, ActiveWeapon) = (unit.meshTransform, true, currentWeapon);
    }

    /// <summary>Abilities wait while the hero is silenced or its attacks are blocked.</summary>
    bool MayUse(Weapon? weapon) =>
        weapon == null || weapon.IgnoreDisabled || weapon.GUIicon == 0 || !IsSilenced && !IsDisabledAttack;

    /// <summary>While a bomb or a plant waits for its place, a touch only picks that place.</summary>
    bool PlacesBombOrPlant(string tag, Vector3 point)
    {
        var bomb = AimsBomb;
        if (!bomb && !(isMyHero() && PlantTerrainRangeSystem.instance is { Activate: true }))
            return false;
        if (bomb ? tag != Tags.WALKABLE : tag == Tags.NOT_FOR_PLANTING)
        {
            TextCursorMessage.Warn(bomb ? "NOTAGOODPLACE" : "NOTPLANTINGPLACE");
            return true;
        }
        AimAtGround(point);
        if (bomb)
            Order(nameof(setGroundTargetForBomb), () => setGroundTargetForBomb(point), point);
        else
            Order(nameof(setGroundTargetForPlant), () => setGroundTargetForPlant(point), point);
        return true;
    }

    void TurnInAttack(Vector3 point)
    {
        if (IsDisabled)
            return;
        if (ActiveWeapon!.CustomRotationFactor > 0)
            rotateHeroTowardPointSmooth(point, ActiveWeapon.CustomRotationFactor);
        else
            rotateHeroTowardPoint(point);
    }

    bool CastsOnEffect(Transform hit) =>
        currentWeapon is { canCastOnWeapon: true, canCastOnWeaponEffectType: { } wanted } && hit.Get<WeaponEffect>()?.GetType() == wanted;

    /// <summary>The hero is to strike this with what he has in hand, whoever has told him to.</summary>
    void Strike(Transform whom, bool isForced = false)
    {
        var goesOn = currentWeapon is { GUIicon: 0 } || Orders.Next is { GoesOn: true } now && now.Whom == whom;
        (Alert, autoAttack, ActiveWeapon, plantActivator.InPlantingMode) = (true, true, currentWeapon, false);
        Aim(new(default, whom) { IsForced = isForced, GoesOn = goesOn });
    }

    void Strike(Vector3 place, bool isForced = false)
    {
        SetTargetPosition(groundTarget!.Position = place with { Y = groundMarkHeight });
        Strike(groundTarget, isForced);
    }

    void StrikeUnit(ObjectActor unit)
    {
        Strike(unit.meshTransform);
        AskToAttack(nameof(attackHitTarget), unit.View.Id);
    }

    void CastOnEffect(Transform effect)
    {
        Strike(effect);
        LockRange(target!.Transform.Position);
        AskToAttack(nameof(attackWeaponTarget), effect.Get<NetworkView>()?.Id ?? 0);
    }

    void CastOnGround(Vector3 place, bool isForced = false)
    {
        Strike(place, isForced);
        LockRange(place);
        if (currentWeapon is { shouldWaitToBeInRange: false })
            turnOffRanges();
        AskToAttack(isForced ? nameof(AttackActorOnGround) : nameof(attackGroundTarget), place);
        updateState();
    }

    void AimAtGround(Vector3 point)
    {
        groundTarget!.Position = point;
        AttackTarget2 = groundTarget;
    }

    void LockRange(Vector3 point)
    {
        if (currentWeapon?.rangeIndicator is not { } indicator)
            return;
        indicator.lockedTarget = true;
        indicator.SetAreaIndicator(point);
    }

    /// <summary>Sends an order to the server; where there is none, or this is it, carries it out.</summary>
    void Order(string call, Action here, params object?[] values)
    {
        if (NetworkUtils.IsClient)
            TellOrder(call, values);
        else
            here();
    }

    /// <summary>Only the hero's own player sees whom it has chosen.</summary>
    void Highlight(Transform? model, bool on)
    {
        if (model == null || isBot || !this.IsHero() || model.Parent?.Get<ObjectActor>() is not { } unit || unit == null)
            return;
        if (NetworkUtils.IsServer)
            unit.View.Call(on ? nameof(InvokeOnSelection) : nameof(InvokeOnUnselection), View.Owner);
        else if (!NetworkUtils.IsDebug)
            return;
        else if (on)
            unit.InvokeOnSelection();
        else
            unit.InvokeOnUnselection();
    }

    [Remote(From.Owner)]
    public void setGroundTargetForBomb(Vector3 groundTargetPosition)
    {
        if (!TakesOrders || !IsActivatorPickedUp())
            return;
        SetTargetPosition(groundTargetPosition);
        AimAtGround(groundTargetPosition);
    }

    [Remote(From.Owner)]
    public void setGroundTargetForPlant(Vector3 groundTargetPosition)
    {
        if (dead || IsDisabledNavigationMovement)
            return;
        SetTargetPosition(groundTargetPosition);
        AimAtGround(GameVars.TUTORIAL ? groundTargetPosition + groundTarget!.Forward * 3 : groundTargetPosition);
        plantActivator.InPlantingMode = true;
        OnItemActivated?.Invoke();
    }

    /// <summary>The marker lies on the ground, wherever the point was touched.</summary>
    [Remote(From.Server)]
    public void showTargetIndicator(bool show, Vector3 position)
    {
        if (target == null || isBot || !this.IsHero() || TutorialActor)
            return;
        if (NetworkUtils.IsServer)
            TellOwner(nameof(showTargetIndicator), show, position);
        else
            SetTargetPosition(position with { Y = groundMarkHeight });
    }

    /// <summary>Any order, and any hit, ends a recall.</summary>
    [Remote(From.Owner)]
    public void checkForTeleportCancel()
    {
        if (!NetworkUtils.IsServerOrDebug || !isTeleporting)
            return;
        VisualEffectController.TerminateVisualEffect(this, "VFX.LongTeleport");
        isTeleporting = false;
    }
}
