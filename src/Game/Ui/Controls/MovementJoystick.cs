using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Walks the hero, one order a frame; under a glider it steers. The arrow keys push it too.</summary>
public sealed class MovementJoystick : Joystick
{
    HeroInfo? heroInfo;
    bool isSteering;

    public event Action? OnActiveMove;
    public event Action<Vector2>? OnMoveJoystick;

    public MovementJoystick() : base(150, Theme.Blue) => (Dock, Position) = (Dock.BottomLeft, new(40, 40));

    public void Create(HeroInfo hero) => heroInfo = hero;

    public void Forget() => heroInfo = null;

    public void Refresh()
    {
        if (GameVars.GameBlocked || heroInfo is not { dead: false } hero || hero == null)
            return;
        var keys = ArrowKeys;
        if (keys != Vector2.Zero)
            Push(keys);
        if (!JoystickUtils.CheckJoystickMovementTolerance(this))
        {
            Halt(hero);
            return;
        }
        isSteering = true;
        if (hero.IsHeroOnGlider)
            hero.SetActionForGliderMobile(inputVector);
        else if (!hero.Vkf.inForcedAttack || !hero.Vkf.InAttack)
        {
            hero.JoysticIsActive(true);
            MoveTo(hero, JoystickUtils.CalculateHeroRotationWithMapAngle(inputVector, hero.meshTransform.Position, hero.gameTeam));
            OnActiveMove?.Invoke();
        }
        OnMoveJoystick?.Invoke(inputVector);
        if (keys != Vector2.Zero)
            Push(Vector2.Zero);
    }

    static Vector2 ArrowKeys => new(
        (Input.IsDown(Key.Right) ? 1 : 0) - (Input.IsDown(Key.Left) ? 1 : 0),
        (Input.IsDown(Key.Up) ? 1 : 0) - (Input.IsDown(Key.Down) ? 1 : 0));

    static void MoveTo(HeroInfo hero, Vector3 point)
    {
        if (hero.IsRooted)
            return;
        if (!hero.IsDisabled && hero.Vkf.InAttack && hero.ActiveWeapon is { IsRotatable: true } weapon)
        {
            if (weapon.CustomRotationFactor > 0)
                hero.rotateHeroTowardPointSmooth(point, weapon.CustomRotationFactor);
            else
                hero.rotateHeroTowardPoint(point);
            return;
        }
        hero.moveToPosition(point);
        if (NetworkUtils.IsClient)
            hero.View.CallUnreliably(nameof(hero.moveToPosition), To.Server, point);
    }

    /// <summary>Let go: the hero stands at once.</summary>
    void Halt(HeroInfo hero)
    {
        if (!isSteering)
            return;
        isSteering = false;
        hero.JoysticIsActive(false);
        if (!hero.IsHeroOnGlider)
            hero.ForceStop(hero.meshTransform.Position + hero.meshTransform.Forward * 0.1f, hero.meshTransform.Rotation);
    }
}
