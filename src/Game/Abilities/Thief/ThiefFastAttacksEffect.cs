using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The thief flits from enemy to enemy, strikes each once, picks the heroes' pockets, and ends where his first victim stood.</summary>
public sealed class ThiefFastAttacksEffect : AreaEffect
{
    const float MOVE_SPEED = 50, farthest = 30;

    public override void OnReused()
    {
        base.OnReused();
        Run(AttackDedicatedActorsInChain());
    }

    IEnumerator<Wait> AttackDedicatedActorsInChain()
    {
        var (free, startPosition) = (TakeOver(Hero), target!.Position);
        if (Victim is { dead: false } chosen && !IsAway(chosen))
            yield return Dash(Hero, startPosition, MOVE_SPEED, Follow);
        Follow();
        yield return new WaitForNFrames(2);

        var helper = OwnerWeapon(1).FactroyWeaponHelper<HitedActorWithWheelHelper>();
        var doubles = helper.GetWeaponDoubleDamageCount;
        helper.Reset();
        foreach (var victim in GetObjectActorsAround().FindAll(actor => actor.IsAttackable()))
        {
            if (Hero.dead)
                break;
            if (victim == null || IsAway(victim) || !victim.IsAttackable() || victim.IsAtPeace() && victim != Victim)
                continue;
            var blow = doubles-- > 0 ? 2 * damage : damage;
            if (NetworkUtils.IsServerOrDebug && victim.IsHero())
                ((HeroInfo)victim).DropGold(coins: 1);
            yield return Dash(Hero, victim.meshTransform.Position, MOVE_SPEED, Follow);
            if (NetworkUtils.IsServerOrDebug && victim != null)
                Strike(victim, blow);
        }
        yield return Dash(Hero, startPosition, MOVE_SPEED, Follow);
        free.Return();
        EndAfter(1);

        // Through a manhole, or thrown across the town. Who is only held is an easy victim.
        bool IsAway(ObjectActor actor) =>
            actor is HeroInfo { ghost: true } || Vector3.Distance(actor.meshTransform.Position, startPosition) > farthest;
    }

    void Follow() => Transform.Position = Hero.meshTransform.Position;

    void Strike(ObjectActor victim, float damage)
    {
        (victim as HeroInfo)?.InvokeShakeCamera();
        victim.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
    }
}
