using System.Numerics;

namespace Ruckus.Game;

/// <summary>The controller's front to whatever animates the model.</summary>
public interface IAnimationController
{
    /// <summary>How far this step's animation carried the unit, in the world.</summary>
    Vector3 deltaPosition { get; }
    float Speed { get; }
    string State { get; }
    void SetInAttack(bool inAttack);
    void SetRunningSpeed(float speed);

    /// <summary>1 walks, 0 stands.</summary>
    void SetWalkSpeed(float speed);
    void SetStrike(string name, int weaponIndex);
    void SetStrike(string trigger);
    void Reset();
    void SetTouchDown();
    void SetPass();
    void SetDie();
    void Stun(float speed);
    void Unstun(float speed);
    void SetBasicAttackSpeed(float speed);
    void UpdateLoop();
    AnimationControllerAttackStrategy GetAttackStrategyForWeapon(int index);
}
