using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

public static class MouseInput
{
    public enum MouseInputButton { Left, Right, none }
}

/// <summary>The mouse: right button walks and attacks, left button casts, plants and aims the bomb.</summary>
public partial class HeroInfo
{
    static readonly SuperPowerAttackTagetFinderByDisntace aimFinder = new();

    /// <summary>
    /// The right button is down: since when, whom it means, and where the pointer was when that was decided. If it means nobody, it means the ground;
    /// and if the hero himself, that he stays.
    /// </summary>
    sealed record Press(Vector3 Where, double Since, ObjectActor? Whom);

    Press? press;

    public void SetActionForActor(MouseInput.MouseInputButton mouseInput, GameVars.ClickState clickState, Vector3 mouse)
    {
        if (mouseInput == MouseInput.MouseInputButton.Right && clickState == GameVars.ClickState.down)
            press = null;
        if (GameVars.GameBlocked || dead || IsDisabledNavigationMovement)
            return;
        if (mouseInput == MouseInput.MouseInputButton.Right)
            HoldRightButton(clickState, mouse);
        else if (mouseInput == MouseInput.MouseInputButton.Left && FindTouched(mouse, out var hit))
            SetActionForLeftClick(hit.Collider.Transform, hit.Point);
    }

    /// <summary>The view goes with the hero, and foes run: who comes under a pointer that rests isn't meant, and who has left it still is.</summary>
    void HoldRightButton(GameVars.ClickState clickState, Vector3 mouse)
    {
        const double click = 0.3;
        const float still = 12;
        var rests = press is not null && Vector3.Distance(press.Where, mouse) < still;
        // Who clicks on somebody who runs often aims ahead of him.
        if (press is null || (Clock.Real < press.Since + click ? press.Whom is null : !rests))
        {
            if (!FindTouched(mouse, out var hit, isAim: clickState != GameVars.ClickState.down && currentWeapon is { GUIicon: > 0 }))
                return;
            var unit = TriggerUtility.GetObjectActor(hit.Collider);
            press = new(rests ? press!.Where : mouse, press?.Since ?? Clock.Real, unit is { dead: false } && (!rests || MayRun(unit)) ? unit : null);
        }
        else if (press.Whom is { dead: true })
            press = press with { Whom = this }; // and doesn't walk on through the wave
        else if (press.Whom.OrNull() is not { IsSeen: true })
            press = press with { Whom = null };

        if (press.Whom is null)
        {
            if (Pick(mouse, maskGroundable, out var ground))
                SetActionForRightClick(ground.Collider.Transform, ground.Point, clickState);
        }
        else if (press.Whom != this)
            SetActionForRightClick(press.Whom.meshTransform, press.Whom.meshTransform.Position, clickState);
    }

    /// <summary>What stays in its place comes under a pointer that rests only because the view moves.</summary>
    static bool MayRun(ObjectActor unit) => !unit.IsBuilding() && !unit.IsPlant() && !unit.IsAtPeace();

    public void SetActionForRightClick(Transform hitTransform, Vector3 hitPoint, GameVars.ClickState clickState)
    {
        var tag = hitTransform.Object.Tag;
        if (tag is not (Tags.GROUND or Tags.WALKABLE or Tags.ACTOR))
            return;
        var isNew = clickState == GameVars.ClickState.down;
        if (isNew)
        {
            isCalledHome = false;
            Order(nameof(checkForTeleportCancel), checkForTeleportCancel);
        }
        else if (IsCalledHome)
            return;
        var isAttack = tag == Tags.ACTOR && !IsFriend(hitTransform) && TurnsInPlace is null;
        if (Vkf.InAttack && ActiveWeapon is { IsRotatable: true })
            TurnInAttack(hitPoint);
        else if (!isNew && (!isAttack || currentWeapon is { GUIicon: > 0 }))
            Steer(hitPoint);
        else if (Vkf.InAttack)
        {
            OrderAfterStrike(hitTransform, hitPoint, clickState);
            return;
        }
        else
        {
            if (isNew)
                activateDefaultAttack();
            if (isAttack)
                AttackWithBasic(hitTransform, clickState);
            else
            {
                if (IsRooted)
                    TextCursorMessage.Warn("hero_held");
                WalkTo(hitPoint, clickState);
            }
        }
        updateState();
    }

    /// <summary>Whoever stands in the way of a click: the hero walks there.</summary>
    bool IsFriend(Transform hit) => hit != meshTransform && hit.Parent?.Get<ObjectActor>() is { } unit && unit.gameTeam == gameTeam;

    void OrderAfterStrike(Transform hit, Vector3 point, GameVars.ClickState clickState)
    {
        var isAiming = AimsBomb || currentWeapon != ActiveWeapon || currentWeapon is { GUIicon: > 0 } ability
            && (AttackTarget2 is not { } aim || ability.IsTargetable && aim == groundTarget) // which another ability is for
            && ability.GUIicon != AnimationStates.WeaponOf(Vkf.GetAnimationController.State);
        if (clickState == GameVars.ClickState.down && isAiming)
            BackToDefaultAttack(); // the player has thought better of it
        if (hit.Object.Tag != Tags.ACTOR)
            Send(point, clickState);
        else if (clickState == GameVars.ClickState.down)
        {
            activateDefaultAttack();
            AttackWithBasic(hit, clickState);
        }
    }

    /// <summary>
    /// Among whom the player chooses. In a room, a player's own machine has no sensors that would tell, but sees as far as they do;
    /// and in lessons those count who are further off.
    /// </summary>
    public IEnumerable<ObjectActor> Nearby
    {
        get
        {
            const float sight = 20, sightOfLearners = 50;
            var reach = WaitsForOrders ? sightOfLearners : sight;
            return !NetworkUtils.IsClient && !WaitsForOrders ? ActorsAround.Where(actor => actor != null)
                : all.Where(actor => actor != this && !actor.dead && actor.Object.IsActiveInScene && ActorUtils.IsInWeaponRange(this, actor, reach));
        }
    }

    /// <summary>Whom a click with an ability is for: a small figure that runs needn't be hit exactly.</summary>
    public ObjectActor? UnitMeant(Transform hit, Vector3 point)
    {
        const float beside = 2.2f, besideWhoLeaps = 3.4f; // he is two metres further on when the finger comes down
        if (hit.Parent?.Get<ObjectActor>() is { } unit && MayMean(unit))
            return unit;
        return ThrownUpAt(point) ?? Nearby.Where(actor => MayMean(actor) && FromPoint(actor) < (actor.IsAttackable() ? beside : besideWhoLeaps)).MinBy(FromPoint);

        float FromPoint(ObjectActor actor) => Vector3.Distance(actor.meshTransform.Position with { Y = point.Y }, point);
    }

    /// <summary>Who is seen before this place, which lies far behind him. He falls while the finger comes down, so the click may be above his head.</summary>
    ObjectActor? ThrownUpAt(Vector3 point)
    {
        const float aloft = 0.5f, tall = 4, wide = 1.2f;
        return Camera.Main is not { } camera ? null
            : Nearby.FirstOrDefault(actor => MayMean(actor) && actor.meshTransform.Position is { Y: > aloft } feet && IsBefore(feet));

        bool IsBefore(Vector3 feet)
        {
            var (click, low, high) = (camera.ToScreen(point), camera.ToScreen(feet), camera.ToScreen(feet + tall * Vector3.UnitY));
            return click.Y > low.Y && click.Y < high.Y && MathF.Abs(click.X - low.X) < (high.Y - low.Y) / tall * wide;
        }
    }

    /// <summary>With an ability in hand that needs a unit: whom a click would be for, else whoever is near.</summary>
    public ObjectActor? UnitInSight(Vector2 pointer)
    {
        if (currentWeapon is not { GUIicon: not 0, IsTargetable: true } || !FindTouched(new(pointer, 0), out var hit))
            return null;
        return UnitMeant(hit.Collider.Transform, hit.Point) ?? aimFinder.FindTarget(Nearby, this);
    }

    bool MayMean(ObjectActor unit) => unit != null && unit.gameTeam != gameTeam && unit.IsWorthPursuing() && !unit.IsBuilding() && !unit.IsPlant();

    void AttackWithBasic(Transform hit, GameVars.ClickState clickState)
    {
        if (hit == meshTransform || hit.Parent?.Get<ObjectActor>() is not { } unit || unit == null || unit.gameTeam == gameTeam)
            return;
        if (!unit.IsWorthPursuing())
        {
            if (unit is ObjectBuilding { dead: false } building && clickState == GameVars.ClickState.down)
                TextCursorMessage.Warn(building.WhatProtects);
            return;
        }
        if (clickState != GameVars.ClickState.down && AttackTarget2 == unit.meshTransform)
            return; // held down, it says nothing new
        turnOffRanges();
        StrikeUnit(unit);
    }

    public void SetActionForLeftClick(Transform hitTransform, Vector3 hitPoint)
    {
        var tag = hitTransform.Object.Tag;
        if (TakesNoClicks || IsOutsideLesson(tag))
            return;
        if (PlacesBombOrPlant(tag == Tags.GROUND ? Tags.NOT_FOR_PLANTING : tag, hitPoint))
        {
            updateState();
            return;
        }
        if (tag is not (Tags.GROUND or Tags.WALKABLE or Tags.ACTOR or Tags.WEAPON))
            return;
        if (currentWeapon is not { GUIicon: not 0, immediately: false } weapon)
            return;
        if (!MayUse(weapon))
        {
            TextCursorMessage.Warn("hero_silenced");
            return;
        }
        Order(nameof(checkForTeleportCancel), checkForTeleportCancel);
        if (tag == Tags.WEAPON && CastsOnEffect(hitTransform))
            CastOnEffect(hitTransform);
        else if (weapon.groundable)
        {
            // Who clicks on somebody before a wall points at the wall's foot.
            const float beside = 2;
            if (ThrownUpAt(hitPoint) is { } thrown)
                hitPoint = thrown.meshTransform.Position with { Y = hitPoint.Y }; // where he comes down
            if (tag == Tags.GROUND && !weapon.IsDirectional && !Walking.Nearest(hitPoint, beside, out hitPoint))
                TextCursorMessage.Warn("NOTAGOODPLACE");
            else
                CastOnGround(hitPoint);
        }
        else if (UnitMeant(hitTransform, hitPoint) is not { } unit)
            TextCursorMessage.Warn("target_not_found_msg");
        else
            StrikeUnit(unit);
        updateState();
    }
}
