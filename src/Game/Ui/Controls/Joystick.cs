/*
 * Turns a pointer's place into a deflection of at most length 1 and keeps the knob drawn to match.
 * Pointer down and drag both end in Push, the only writer of inputVector, and pointer up pushes
 * zero; derived sticks override these handlers and move or resize the background. JoystickUtils
 * holds the thresholds and turns a deflection into a point in the arena.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A stick under a finger or the mouse: how far and where to it is pushed.</summary>
public abstract class Joystick : Element
{
    protected readonly Element background, handle;

    protected Joystick(float size, Colour colour)
    {
        Size = new(size, size);
        Children = [Disc(size, colour).As(out background), Knob(size, colour).As(out handle)];
        Pressed = OnPointerDown;
        Dragged = OnDrag;
        Released = OnPointerUp;
    }

    static Element Disc(float size, Colour colour) => new()
    {
        Dock = Dock.Centre, Size = new(size, size), PassesPointer = true,
        Back = new() { Fill = colour.With(0.3f), Corner = size / 2, Edge = Colour.White.With(0.5f), EdgeWidth = 2 }
    };

    static Element Knob(float size, Colour colour) => new()
    {
        Dock = Dock.Centre, Size = new(size * 0.42f, size * 0.42f), PassesPointer = true, Back = new() { Fill = colour, Corner = size * 0.21f, Shine = 0.3f }
    };

    /// <summary>One that is pushed upwards, for those who have never seen one.</summary>
    public static Element Picture()
    {
        const float size = 150;
        var knob = Knob(size, Theme.Blue);
        knob.Position = new(0, size * 0.3f);
        return new() { Dock = Dock.Fill, PassesPointer = true, Children = [Disc(size, Theme.Blue), knob] };
    }

    /// <summary>Never longer than 1.</summary>
    public Vector2 inputVector { get; private set; }
    public float Horizontal => inputVector.X;
    public float Vertical => inputVector.Y;

    /// <summary>
    /// Read afresh from the disc, so a derived stick that resizes the background also changes how
    /// far a drag must go for a full push.
    /// </summary>
    protected float Radius => background.Size.X / 2;

    protected virtual void OnPointerDown(Pointer pointer) => OnDrag(pointer);
    /// <summary>
    /// Measured from the disc's middle, wherever it has been put: with a disc of 150, a pointer 30
    /// to its right gives 30 / 75 = 0.4.
    /// </summary>
    protected virtual void OnDrag(Pointer pointer) => Push((FromMiddle(pointer) - background.Position) / Radius);
    protected virtual void OnPointerUp(Pointer pointer) => Push(Vector2.Zero);

    /// <summary>Where a pointer is, as its parts count: from the middle, whichever corner holds the whole.</summary>
    protected Vector2 FromMiddle(Pointer pointer) => FromScreen(pointer.Position) - Area.Centre;

    protected void Push(Vector2 deflection)
    {
        // Only longer pushes are normalised; shorter ones keep their strength, and zero must not
        // reach Normalize, which would return NaN.
        inputVector = deflection.Length() > 1 ? Vector2.Normalize(deflection) : deflection;
        handle.Position = background.Position + inputVector * Radius;
    }
}

/// <summary>What a stick's push means in the arena. Team B sees the arena turned round.</summary>
public static class JoystickUtils
{
    const float deadZone = 0.1f, attackDeadZone = 0.2f, walkAhead = 5;

    /// <summary>
    /// Each axis is tested alone, so (0.09, 0.09) still counts as rest though its length is about
    /// 0.13.
    /// </summary>
    public static bool CheckJoystickMovementTolerance(Joystick joystick) =>
        MathF.Abs(joystick.Horizontal) > deadZone || MathF.Abs(joystick.Vertical) > deadZone;
    public static bool CheckJoystickAttackTolerance(Vector2 initTargetPosition, Joystick joystick) =>
        Vector2.Distance(initTargetPosition, joystick.inputVector) > attackDeadZone;

    /// <summary>
    /// The point lies 5 ahead however weak the push. A zero push would give NaN, so check the
    /// tolerance first.
    /// </summary>
    public static Vector3 CalculateHeroRotationWithMapAngle(Vector2 push, Vector3 heroPosition, GameVars.GameTeam heroTeam) =>
        heroPosition + Vector3.Normalize(ToArena(push, heroTeam)) * walkAhead;

    /// <summary>
    /// Not normalised, so half a push aims at half the range.
    /// </summary>
    public static Vector3 CalculateWeaponRotationWithMapAngle(Joystick joystick, Vector3 heroPosition, float weaponRange, GameVars.GameTeam heroTeam) =>
        heroPosition + ToArena(joystick.inputVector, heroTeam) * weaponRange;

    /// <summary>
    /// Up on the stick is +Z for team A and -Z otherwise.
    /// </summary>
    static Vector3 ToArena(Vector2 push, GameVars.GameTeam team) => new Vector3(push.X, 0, push.Y) * (team == GameVars.GameTeam.TeamA ? 1 : -1);
}
