using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The thief rolls in a wheel: half again as fast, unable to strike, and a danger to everybody in his way.</summary>
public sealed class ThiefWheelEffect : AreaEffect
{
    const float extraSpeed = 0.5f, slowSpeedPercent = 0.5f, slowDownDuration = 1.5f;

    PushBack pushBackEffect = null!;
    bool finished;

    // ---- set on the template
    public SceneObject wheel = null!;
    public Animator rolling = null!;
    public WeaponSounds weaponSounds = null!;

    public override void OnReused()
    {
        var duration = OwnerWeapon(2).GetSpecialParameters("duration");
        lifetime = duration + 2 * slowDownDuration;
        base.OnReused();
        (finished, pushBackEffect) = (false, Helpless(new PushBack(new() { PushForce = 6, PushSpeed = 40 })));
        wheel.SetActive(true);
        owner!.OnDeath += StopRolling;
        AtEnd(() => owner.OnDeath -= StopRolling);
        owner.AddLongDurationWeaponEffect(this);
        Lend(owner.Owed.Owe(() => owner.RemoveLongDurationWeaponEffect(this)), duration);
        Lend(owner.Owed.Disguise(), duration);
        owner.TakeAlong(Object);
        AtEnd(() => owner.LeaveBehind(Object));
        if (NetworkUtils.IsServerOrDebug)
        {
            Lend(owner.Owed.ScaleSpeed(extraSpeed), duration);
            Lend(owner.Owed.BlockAttack(), duration);
        }
        After(duration, () => StopRolling(owner));
    }

    void StopRolling(ObjectActor thief)
    {
        finished = true;
        wheel.SetActive(false);
        weaponSounds.StopSound();
    }

    protected override void Step()
    {
        Transform.Place(owner!.meshTransform.Position, owner.meshTransform.Rotation);
        var rolls = !finished && owner.objectState == ObjectActor.ObjectState.walk;
        rolling.Speed = rolls ? 1 : 0;
        if (rolls)
            weaponSounds.playSound();
        else
            weaponSounds.StopSound();
    }

    protected override void ActorEntered(ObjectActor victim)
    {
        if (finished || Hero.GetActorsInSynergy<PigMagic>().Contains(owner!))
            return;
        if (victim.IsHero())
            OwnerWeapon(1).FactroyWeaponHelper<HitedActorWithWheelHelper>().AddHero(victim);
        if (owner!.dead || owner.IsDisabled || victim.IsDisabled || NetworkUtils.IsServerOrDebug && victim is HeroInfo { Vkf.Agent: { IsOn: false } })
            return;
        if (NetworkUtils.IsServerOrDebug)
        {
            victim.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
            pushBackEffect.Execute(owner.meshTransform.Position, victim.meshTransform);
        }
        Slow(victim, slowSpeedPercent, slowDownDuration);
    }
}
