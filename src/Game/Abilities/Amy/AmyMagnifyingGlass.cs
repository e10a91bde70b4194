using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A ray that burns everybody in front of Amy while she stands still, twice as hot in her tar. Where she is sent meanwhile, the ray turns.
/// Pressed again, it stops early: she runs, her basic attacks reach further, slow, and shorten the cooldown, which is twice as long this time.
/// </summary>
public sealed class AmyMagnifyingGlass : AreaEffect
{
    public const int InTar = 2, RestsLonger = 2;
    const float channel = 4, timeBetweenHit = 0.5f, hurry = 0.5f, slow = 0.5f, shortWhile = 1, turning = 3;

    SecondPress press = null!;
    Routine beam = null!;
    OwedChanges.Entry standing = null!;
    Vector3? aim;

    // ---- set on the template
    public SceneObject ray = null!;

    public override void OnReused()
    {
        OwnerWeapon(2).FactroyWeaponHelper<MagnifyingCooldownHelper>().Shorten();
        lifetime = channel + RestsLonger * OwnerWeapon(2).cooldown + shortWhile;
        base.OnReused();
        press = new(OwnerWeapon(2), StopActivation, whileHeld: true);
        AtEnd(press.End);
        standing = StandStill();
        beam = Run(Burn());
    }

    OwedChanges.Entry StandStill()
    {
        Hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        owner!.FreezAnimator();
        aim = null;
        Hero.meshTransform.LookAt(target!.Position with { Y = Hero.meshTransform.Position.Y }); // a strike turns her only nearly there
        Follow();
        ray.SetActive(true);
        Hero.TurnsInPlace = place => aim = place;
        // Her plain attacks would turn her away from where the ray was aimed.
        var held = NetworkUtils.IsServerOrDebug ? owner.Owed.Join(owner.Owed.Silence(), owner.Owed.BlockAttack()) : owner.Owed.Silence();
        return Lend(owner.Owed.Owe(() =>
        {
            held.Return();
            Hero.TurnsInPlace = null;
            owner.UnFreezAnimator();
            ray.SetActive(false);
        }));
    }

    protected override void Step()
    {
        if (aim is { } place && !standing.IsReturned && NetworkUtils.IsServerOrDebug)
            Hero.rotateHeroTowardPointSmooth(place with { Y = Hero.meshTransform.Position.Y }, turning);
        Follow();
    }

    void Follow() => Transform.Place(owner!.meshTransform.Position, Turn.Heading(Turn.HeadingOf(owner.meshTransform.Forward)));

    IEnumerator<Wait> Burn()
    {
        yield return new WaitForColliderInitialization();
        Hero.Vkf.weaponUnlock(2); // the frozen strike won't say that it is over
        for (var time = 0f; time < channel && !standing.IsReturned; time += timeBetweenHit)
        {
            if (NetworkUtils.IsServerOrDebug)
                Attack();
            yield return Wait.Seconds(timeBetweenHit);
        }
        standing.Return();
        press.End();
        EndAfter(0.1f);
    }

    void Attack()
    {
        var tarred = Hero.GetActorsInSynergy<AmyTar>();
        foreach (var victim in GetObjectActorsAround())
        {
            VisualEffectController.InstantiateVisualEffect(victim, "VFX.Burn", default, parented: true, unique: true);
            victim.hit(tarred.Contains(victim) ? damage : damage / InTar, owner, EffectTypes.Type.shotStrike, Spares(victim), Parameters.Stats.damageType);
        }
    }

    void StopActivation()
    {
        beam.Stop();
        standing.Return();
        var (weapon, basic) = (OwnerWeapon(2), OwnerWeapon(0));
        var cooldown = weapon.CooldownWithoutEffect;
        weapon.SetCooldown(RestsLonger * cooldown, ignoreEffect: false);
        basic.range++;
        var bonus = weapon.FactroyWeaponHelper<MagnifyingCooldownHelper>();
        AtEnd(bonus.Lengthen(() =>
        {
            weapon.SetCooldown(cooldown, ignoreEffect: false);
            basic.range--;
        }));
        if (NetworkUtils.IsServerOrDebug)
        {
            Lend(owner!.Owed.ScaleSpeed(hurry), shortWhile);
            OnBasicAttack(receiver =>
            {
                weapon.DecreaseCooldown(1);
                if (receiver != null)
                    Slow(receiver, slow, shortWhile);
            });
        }
        Run(WaitForCooldown(weapon));
    }

    IEnumerator<Wait> WaitForCooldown(Weapon weapon)
    {
        do
            yield return Wait.Seconds(shortWhile);
        while (weapon.CurrentState != WeaponStateEnum.Ready);
        EndAfter(0);
    }
}
