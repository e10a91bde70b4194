using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Notices a hero that stands still, or that doesn't move although its player steers.</summary>
public sealed class HeroMovementDetection : Component
{
    const float movementTreshold = 0.1f;

    bool isMoving, isJoystickMoving;
    Vector3 prevHeroPosition;
    HeroInfo? heroForMovementDetection;
    Routine? idleTimer, movementTimer;

    public event Action<HeroInfo>? HeroStopMoving, HeroCantMove;

    public void Init(HeroInfo hero)
    {
        registerHeroForMovementDetection(hero);
        activateAFK();
    }

    public void registerHeroForMovementDetection(HeroInfo hero)
    {
        (heroForMovementDetection, prevHeroPosition) = (hero, hero.meshTransform.Position);
        RestartMovementTimer();
    }

    public void unregisterHeroForMovementDetection() => heroForMovementDetection = null;

    public void MoveJoystick(Vector2 movement)
    {
        isJoystickMoving = true;
        ResetAFK();
    }

    public void ResetAFK()
    {
        deactivateAFK();
        activateAFK();
    }

    public void activateAFK() => idleTimer = Run(Idle());
    public void deactivateAFK() => idleTimer?.Stop();

    protected override void Step()
    {
        if (heroForMovementDetection.OrNull() is not { } hero)
            return;
        var place = hero.meshTransform.Position;
        if (Vector3.Distance(place, prevHeroPosition) <= movementTreshold)
            return; // who is slow gets there in several steps
        prevHeroPosition = place;
        if (Hindrance.To(hero) is null && hero is { IsHeroOnGlider: false, IsRooted: false })
        {
            isMoving = true;
            RestartMovementTimer();
        }
    }

    void RestartMovementTimer()
    {
        movementTimer?.Stop();
        movementTimer = Run(Standing());
    }

    IEnumerator<Wait> Idle()
    {
        while (true)
        {
            yield return Wait.Seconds(GameVars.AFKTimeout);
            isJoystickMoving = false;
            Report();
        }
    }

    IEnumerator<Wait> Standing()
    {
        while (true)
        {
            yield return Wait.Seconds(GameVars.AFKTimeout);
            isMoving = false;
            Report();
        }
    }

    void Report()
    {
        if (heroForMovementDetection.OrNull() is not { } hero || isMoving)
            return;
        if (isJoystickMoving)
            HeroCantMove?.Invoke(hero);
        else
            HeroStopMoving?.Invoke(hero);
    }
}
