using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>States of every animated unit.</summary>
public static class AnimationStates
{
    public const string Idle = "Base.Idle", Running = "Base.Running", Dying = "Base.Dying", Dead = "Base.Dead";

    public static bool IsStrike(string state) => WeaponOf(state) >= 0;

    /// <summary>The slot that strikes in this state, or -1.</summary>
    public static int WeaponOf(string state) => state switch
    {
        "Base.Strike" or "Base.Strike0b" => 0,
        "Base.Strike1" => 1,
        "Base.Strike2" => 2,
        _ => -1,
    };
}

/// <summary>Drives a state machine by its parameters.</summary>
public sealed class AnimationController(Animator animator, HeroInfo owner) : IAnimationController
{
    readonly AnimationControllerAttackStrategy[] attackStrategy = [new("Strike"), new("Strike1"), new("Strike2")];

    public Vector3 deltaPosition => animator.RootMotion;
    public float Speed => animator.Speed;
    public string State => animator.State;

    public void SetInAttack(bool inAttack) => animator.Set("inAttack", inAttack);
    public void SetRunningSpeed(float speed) => animator.Set("RunningSpeed", speed);
    public void SetWalkSpeed(float speed) => animator.Set("Speed", speed);
    public void SetStrike(string name, int weaponIndex) => SetStrike(weaponIndex < 0 ? name : attackStrategy[weaponIndex].GetAttackHash());

    public void SetStrike(string trigger)
    {
        SetWalkSpeed(0);
        animator.Trigger(trigger);
    }

    public void Reset()
    {
        if (!owner.ActivatorThrowing() && !owner.Vkf.InAttack && !owner.dead)
            animator.Trigger("Reset");
    }

    public void SetTouchDown() => SetStrike("touchdown");
    public void SetPass() => SetStrike("pass");
    public void SetDie() => animator.Trigger("Dying");
    public void Stun(float speed) => animator.Speed = speed;
    public void Unstun(float speed) => animator.Speed = speed;
    public void SetBasicAttackSpeed(float speed) => animator.Set("BasicAttackSpeed", speed);
    public void UpdateLoop() { }
    public AnimationControllerAttackStrategy GetAttackStrategyForWeapon(int index) => attackStrategy[index];
}
