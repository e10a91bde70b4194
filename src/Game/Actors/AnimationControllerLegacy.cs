using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Plays single clips and counts the moments of a strike itself; for simple units.</summary>
public sealed class AnimationControllerLegacy(Component host, ClipPlayer clips, int waitFramesForFire) : IAnimationController
{
    const int stepsFromFireToUnlock = 4;

    bool inAttack, walking;
    float runningSpeed, controllerSpeed = 1;
    Routine? strike;

    public event Action<int>? fireWeapon, weaponUnlock;
    public event Action? onDead;

    /// <summary>There is no root motion: the walk carries the unit at its speed.</summary>
    public Vector3 deltaPosition => walking ? host.Transform.Forward * (runningSpeed * controllerSpeed * Clock.Delta) : default;
    public float Speed => controllerSpeed;
    public string State => "";

    public void SetInAttack(bool inAttack) => this.inAttack = inAttack;

    public void SetRunningSpeed(float speed)
    {
        runningSpeed = speed;
        clips.SetSpeed("Walk", speed);
    }

    public void SetWalkSpeed(float speed)
    {
        var walk = speed > 0.1f;
        if (inAttack || walk == walking)
            return;
        walking = walk;
        if (walk)
            clips.Play("Walk");
        else
            clips.CrossFade("Idle");
    }

    public void SetStrike(string trigger) => SetStrike(trigger, 0);

    public void SetStrike(string name, int weaponIndex)
    {
        PlayOnce(name);
        strike = host.Run(Events());

        IEnumerator<Wait> Events()
        {
            yield return Wait.Steps(waitFramesForFire);
            fireWeapon?.Invoke(weaponIndex);
            yield return Wait.Steps(stepsFromFireToUnlock);
            weaponUnlock?.Invoke(weaponIndex);
        }
    }

    public void Reset()
    {
        walking = false;
        clips.Play("Idle");
    }

    public void SetTouchDown() => PlayOnce("Touchdown");
    public void SetPass() => PlayOnce("Pass");

    public void SetDie()
    {
        walking = false;
        strike?.Stop();
        clips.Play("Die");
        host.After(clips.Clips["Die"].Length, () => onDead?.Invoke());
    }

    public void Stun(float speed)
    {
        controllerSpeed = speed;
        foreach (var name in clips.Clips.Keys)
            clips.SetSpeed(name, speed);
    }

    public void Unstun(float speed)
    {
        Stun(speed);
        clips.SetSpeed("Walk", runningSpeed);
    }

    public void SetBasicAttackSpeed(float speed) => clips.SetSpeed("Strike", speed);
    public void UpdateLoop() { }
    public AnimationControllerAttackStrategy GetAttackStrategyForWeapon(int index) => new($"Strike{index}");

    void PlayOnce(string name)
    {
        walking = false;
        clips.Play(name);
        clips.Queue("Idle");
    }
}
