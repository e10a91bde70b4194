using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What press, drag and release of an ability's stick mean.</summary>
public interface ISuperPowerButtonActivator
{
    void OnPress();
    void Frame();
    void OnRelease();
}

/// <summary>The hero, the slot and the stick that a strategy works with.</summary>
public sealed class Aim(HeroInfo hero, Joystick stick, int slot, CancelAttackButton cancel)
{
    static readonly SuperPowerAttackTagetFinderByDisntace finder = new();

    Vector2 pressedAt;
    bool hasBegun;

    public HeroInfo Hero => hero;
    public int Slot => slot;
    public Weapon Weapon => hero.weapons[slot]!;
    public Vector3 Place => hero.meshTransform.Position;
    public bool CanFire => hero.CanWeaponBeActivated(slot);

    /// <summary>The mark on the ground, which the pointer doesn't move as long as it holds the stick.</summary>
    public WeaponRangeIndicator? HoldMark()
    {
        if (Weapon.rangeIndicator.OrNull() is not { } mark)
            return null;
        mark.lockedTarget = true;
        return mark;
    }

    /// <summary>Dragged far enough to mean it.</summary>
    public bool IsDragged => JoystickUtils.CheckJoystickAttackTolerance(pressedAt, stick);

    /// <summary>The finger has moved since it was put down.</summary>
    public bool IsMoved => stick.inputVector != pressedAt;

    /// <summary>Whoever shows where it is to go has chosen no enemy, whatever a key has meant before.</summary>
    public void Begin()
    {
        (pressedAt, hasBegun, hero.useSmartCast) = (stick.inputVector, true, false);
        cancel.Ativate(true);
    }

    /// <summary>True when the player let go over the cancel button, or when something has come between, which he is told.</summary>
    public bool End()
    {
        var cancelled = cancel.IsHovered;
        if (!cancelled && hasBegun && Hindrance.ToUsing(hero, slot) is { } reason)
        {
            TextCursorMessage.Warn(reason);
            cancelled = true;
        }
        Drop();
        if (cancelled)
            hero.BackToDefaultAttack();
        return cancelled;
    }

    public void Drop()
    {
        hasBegun = false;
        cancel.Ativate(false);
    }

    /// <summary>Whatever the hero was told to do while the player aimed, this is what he does now.</summary>
    public void FireAt(Vector3 place)
    {
        if (hero.currentWeapon != Weapon)
            hero.ActivateWeapon(slot);
        hero.AttackActorOnGround(place);
    }

    public Vector3 At(float distance) => JoystickUtils.CalculateWeaponRotationWithMapAngle(stick, Place, distance, hero.gameTeam);
    public Vector3 Ahead(float distance) => Place + hero.meshTransform.Forward * distance;

    /// <summary>Whom he reaches from here, or after a few steps: those who are awake first. Only then somebody far away.</summary>
    public ObjectActor? FindTarget(float steps = 0)
    {
        var reach = MathF.Max(Weapon.range, Weapon.rangeIndicator.OrNull()?.flight ?? 0) + steps;
        ObjectActor[] near = [.. hero.Nearby.Where(actor => ActorUtils.IsInWeaponRange(hero, actor, reach))];
        return finder.FindTarget(near.Where(actor => !actor.IsAtPeace()), hero) ?? finder.FindTarget(near, hero) ?? finder.FindTarget(hero.Nearby, hero);
    }
}

/// <summary>No aim: letting go fires.</summary>
public sealed class SuperPowerAttackIndicatorImmediatly(Aim aim) : ISuperPowerButtonActivator
{
    public void OnPress()
    {
        if (aim.CanFire)
            aim.Begin();
    }

    public void Frame() { }

    public void OnRelease()
    {
        if (!aim.End() && aim.CanFire)
            aim.Hero.ActivateWeapon(aim.Slot);
    }
}

/// <summary>A place on the ground: a tap takes the nearest enemy in reach, a drag any place.</summary>
public sealed class SuperPowerAttackIndicatorGroundable(Aim aim) : ISuperPowerButtonActivator
{
    const float shareAhead = 0.8f;

    Vector3 attackPosition;
    bool isAiming;

    public void OnPress()
    {
        isAiming = aim.CanFire;
        if (!isAiming)
            return;
        aim.Begin();
        aim.Hero.ActivateWeapon(aim.Slot);
        attackPosition = aim.FindTarget() is { } target && ActorUtils.IsInWeaponRange(aim.Hero, target, aim.Weapon.range)
            ? target.meshTransform.Position
            : aim.Ahead(aim.Weapon.range * shareAhead);
        Show();
    }

    public void Frame()
    {
        if (!isAiming)
            return;
        if (aim.IsDragged)
            attackPosition = aim.At(aim.Weapon.range - 1);
        Show();
    }

    public void OnRelease()
    {
        if (!isAiming)
            return;
        isAiming = false;
        if (aim.End())
            return;
        // These two land where they aim.
        var needsGround = aim.Hero.heroType is GameVars.TypeOfHero.butcher or GameVars.TypeOfHero.mimi;
        var isGoodPlace = !needsGround || NavigationUtils.IsPointReachable(attackPosition);
        if (aim.CanFire && isGoodPlace)
        {
            aim.FireAt(attackPosition);
            aim.Hero.turnOffRanges();
            return;
        }
        TextCursorMessage.Warn("NOTAGOODPLACE", isLoud: true);
        aim.Hero.BackToDefaultAttack();
    }

    void Show() => aim.HoldMark()?.SetAreaIndicator(attackPosition);
}

/// <summary>A direction: a tap goes for the nearest enemy.</summary>
public sealed class SuperPowerAttackIndicatorDirectional(Aim aim) : ISuperPowerButtonActivator
{
    const float aimDistance = 5, tapDistance = 10;

    Vector3? attackPoition;
    bool isAiming, weaponActivated;

    public void OnPress()
    {
        isAiming = aim.CanFire;
        weaponActivated = false;
        attackPoition = null;
        if (isAiming)
            aim.Begin();
    }

    public void Frame()
    {
        if (!isAiming || !weaponActivated && !aim.IsDragged)
            return;
        Activate();
        attackPoition = aim.At(aimDistance);
        aim.HoldMark()?.PointAt(attackPoition.Value);
    }

    public void OnRelease()
    {
        if (!isAiming)
            return;
        isAiming = false;
        var cancelled = aim.End();
        if (!cancelled)
        {
            Activate();
            aim.FireAt(attackPoition ?? aim.FindTarget()?.meshTransform.Position ?? aim.Ahead(tapDistance));
        }
        aim.Weapon.setRangeIndicatorVisibility(false);
    }

    void Activate()
    {
        if (weaponActivated)
            return;
        weaponActivated = true;
        aim.Hero.ActivateWeapon(aim.Slot);
        aim.Weapon.setRangeIndicatorVisibility(true);
    }
}

/// <summary>A unit: letting go takes the nearest enemy in reach.</summary>
public sealed class SuperPowerAttackIndicatorTargetable(Aim aim) : ISuperPowerButtonActivator
{
    const float fewSteps = 3;

    public void OnPress()
    {
        if (!aim.CanFire)
            return;
        aim.Begin();
        aim.Hero.ShowRangeForWeapon(aim.Slot);
    }

    public void Frame() { }

    public void OnRelease()
    {
        if (aim.End())
            return;
        if (!aim.CanFire)
        {
            aim.Hero.BackToDefaultAttack();
            return;
        }
        aim.Hero.ActivateWeapon(aim.Slot);
        var isWalking = aim.Hero.objectState == ObjectActor.ObjectState.walk;
        if (aim.FindTarget(isWalking ? 0 : fewSteps) is { } target
            && (!isWalking || ActorUtils.IsInWeaponRange(aim.Hero, target, aim.Weapon.range)))
        {
            aim.Hero.AttackActor(target, aim.Slot);
            return;
        }
        TextCursorMessage.Warn("target_not_found_msg");
        aim.Hero.BackToDefaultAttack();
    }
}

/// <summary>The carried bomb: a tap drops it behind the hero, a drag throws it.</summary>
public sealed class SuperPowerAttackIndicatorBomb(Aim aim) : ISuperPowerButtonActivator
{
    const float behind = -3, shortest = 1, nearHero = -30;

    bool isAiming;
    Vector3 attackPoition;

    public void OnPress()
    {
        isAiming = aim.Hero.IsActivatorPickedUp();
        if (!isAiming)
            return;
        aim.Hero.CancelAttack();
        aim.Hero.ForceDeselectBomb(); // the key may have chosen it before, and a second time puts it back
        aim.Hero.SelectBomb();
        aim.Begin();
        attackPoition = aim.Place;
        Show(true);
    }

    public void Frame()
    {
        if (!isAiming)
            return;
        if (!aim.Hero.IsActivatorPickedUp())
        {
            // Knocked out of his hands.
            isAiming = false;
            Show(false);
            aim.Drop();
            return;
        }
        if (aim.IsMoved)
            attackPoition = aim.At(GameVars.DETONATOR_PASS_RANGE);
        Show(true);
    }

    /// <summary>Before the player has aimed, the mark lies where a tap would drop the bomb.</summary>
    void Show(bool isShown)
    {
        if (aim.Hero.RangeMarks?.Bomb is not { } mark)
            return;
        mark.Object.SetActive(isShown);
        if (isShown)
            mark.SetRangeAtTarget(Goal, aim.Place);
    }

    Vector3 Goal => Vector3.Distance(attackPoition, aim.Place) < shortest ? aim.Ahead(behind) : attackPoition;

    public void OnRelease()
    {
        if (!isAiming)
            return;
        isAiming = false;
        Show(false);
        if (aim.End())
            return;
        var goal = Goal;
        if (NavigationUtils.ValidateTeleport(aim.Place, ref goal) && NavigationUtils.IsPointReachable(goal))
            aim.Hero.SetBombTargetIndicator(goal);
        else
            TextCursorMessage.Warn("NOTAGOODPLACE", nearHero);
    }
}
