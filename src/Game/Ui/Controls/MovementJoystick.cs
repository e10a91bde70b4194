/*
 * Refresh is the step to run each frame: it lets arrow keys stand in for the stick, then Steer
 * turns the deflection into a walking, turning or gliding order, or into a halt. Pointer handlers
 * only move the stick and set isHeld; they never order the hero themselves. isSteering spans one
 * push from its first order to Halt, and isHeard tells whether a walking order has gone out during
 * it. Create must supply a hero before Refresh gives any orders.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Walks the hero, one order a frame; under a glider it steers. The arrow keys push it too.</summary>
public sealed class MovementJoystick : Joystick
{
    const float field = 420, near = 200, towardsFar = 100, pale = 0.5f;

    static readonly Vector2 place = new(-95, -95);
    static readonly Vector2[] arrow = [new(14, 0), new(-6, 12), new(-6, -12)];

    HeroInfo? heroInfo;
    bool isSteering, isHeld, isHeard;

    public event Action? OnActiveMove;
    public event Action<Vector2>? OnMoveJoystick;

    public MovementJoystick() : base(150, Theme.Blue)
    {
        Dock = Dock.BottomLeft;
        // Widens only the area that catches the pointer; the disc keeps the 150 given to the base,
        // so Radius stays 75.
        Size = new(field);
        CatchesPointer = true;
        Rest();
    }

    /// <summary>The stick comes under the thumb; one that is pressed far out is pushed at once. A fixed one stays where it is, and waits for a drag.</summary>
    protected override void OnPointerDown(Pointer pointer)
    {
        (handle.Alpha, isHeld) = (1, true);
        if (SavedPreferences.FixedJoystick)
            return;
        var at = FromMiddle(pointer);
        // Within 200 of the middle the disc centres on the thumb and the push starts at zero.
        // Further out it sits 100 along the way: a press at 210 is 110 from it, more than the
        // radius of 75, hence a full push.
        background.Position = at.Length() < near ? at : Vector2.Normalize(at) * towardsFar;
        base.OnPointerDown(pointer);
    }

    protected override void OnPointerUp(Pointer pointer) => Rest();

    void Rest()
    {
        // Must come before Push, which places the knob relative to the disc.
        background.Position = place;
        (handle.Alpha, isHeld) = (pale, false);
        Push(Vector2.Zero);
    }

    /// <summary>In pixels of the window, so far beside its middle at rest.</summary>
    public Vector2 OnScreen(Vector2 beside) => ToScreen(Area.Centre + place + beside);

    /// <summary>An arrow at the rim shows the way.</summary>
    protected override void PaintOver(Brush brush)
    {
        if (!JoystickUtils.CheckJoystickMovementTolerance(this))
            return;
        var way = Vector2.Normalize(inputVector);
        var centre = Area.Centre + background.Position + way * (Radius + 16);
        // The second term is way turned by a quarter, so the corners, written for an arrow
        // pointing right, turn with the push.
        brush.Polygon([.. arrow.Select(corner => centre + corner.X * way + corner.Y * new Vector2(-way.Y, way.X))], Colour.White.With(0.8f));
    }

    public void Create(HeroInfo hero) => heroInfo = hero;

    public void Forget() => heroInfo = null;

    public void Refresh()
    {
        // Stands before the early returns so that the stick also hides and returns while orders
        // are blocked.
        Alpha = heroInfo is { dead: true } ? 0 : 1;
        if (GameVars.GameBlocked || GameVars.spectateMode || heroInfo is not { } hero || hero == null)
            return;
        if (UITutorialControl.BlockRaycast)
        {
            Halt(hero);
            return;
        }
        var keys = ArrowKeys;
        // Two keys give (1, 1), which Push shortens to about (0.71, 0.71). The push is taken back
        // after Steer, so once the keys are up the next frame finds the stick at rest and halts.
        if (keys != Vector2.Zero)
            Push(keys);
        Steer(hero);
        if (keys != Vector2.Zero)
            Push(Vector2.Zero);
    }

    void Steer(HeroInfo hero)
    {
        if (!JoystickUtils.CheckJoystickMovementTolerance(this))
        {
            if (!isHeld) // in its middle it gives no order, and lets the last one stand
                Halt(hero);
            return;
        }
        // isSteering is still false only on a push's first frame, so the reason is shown once and
        // not every frame.
        if (!isSteering && !hero.IsHeroOnGlider && Hindrance.ToWalking(hero) is { } reason)
            TextCursorMessage.Warn(reason);
        isSteering = true;
        if (hero.dead)
            return;
        if (hero.IsHeroOnGlider)
            hero.SetActionForGliderMobile(inputVector);
        else if (!hero.Vkf.inForcedAttack)
        {
            hero.JoysticIsActive(true);
            MoveTo(hero, JoystickUtils.CalculateHeroRotationWithMapAngle(inputVector, hero.meshTransform.Position, hero.gameTeam));
            OnActiveMove?.Invoke();
        }
        OnMoveJoystick?.Invoke(inputVector);
    }

    static Vector2 ArrowKeys => new(
        (ActionKeys.IsDown(Key.Right) ? 1 : 0) - (ActionKeys.IsDown(Key.Left) ? 1 : 0),
        (ActionKeys.IsDown(Key.Up) ? 1 : 0) - (ActionKeys.IsDown(Key.Down) ? 1 : 0));

    void MoveTo(HeroInfo hero, Vector3 point)
    {
        if (hero.IsRooted)
            return;
        // During an attack with a rotatable weapon the stick only turns the hero. isHeard is left
        // alone, so if no walking order has gone out yet, the first one after the attack is still
        // WalkTo.
        if (!hero.IsDisabled && hero.Vkf.InAttack && hero.ActiveWeapon is { IsRotatable: true } weapon)
        {
            if (weapon.CustomRotationFactor > 0)
                hero.rotateHeroTowardPointSmooth(point, weapon.CustomRotationFactor);
            else
                hero.rotateHeroTowardPoint(point);
            return;
        }
        // The first walking order of a push goes through WalkTo, the following ones through Steer,
        // until Halt resets the flag.
        if (isHeard)
            hero.Steer(point);
        else
            hero.WalkTo(point);
        isHeard = true;
    }

    /// <summary>Let go: the hero stands at once.</summary>
    void Halt(HeroInfo hero)
    {
        // Without a push to end there is nothing to stop; otherwise an idle stick would break off,
        // every frame, whatever the hero is doing.
        if (!isSteering)
            return;
        // Cleared before the check below, so a push that ends on a glider or in death is over as
        // well.
        isSteering = isHeard = false;
        hero.JoysticIsActive(false);
        if (hero is not { IsHeroOnGlider: false, dead: false })
            return;
        hero.ForceStop(hero.meshTransform.Position + hero.meshTransform.Forward * 0.1f, hero.meshTransform.Rotation);
        hero.ForgetWay();
    }
}
