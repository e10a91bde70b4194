using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Lightning falls on the hipster's umbrella and leaps from enemy to enemy. For three seconds he can strike one of them to heal,
/// and press again to rush to one.
/// </summary>
public sealed class HipsterLightning : AreaEffect
{
    const float leap = 10, distanceForSecondTarget = 15, window = 3, skyDelay = 0.2f, linkDelay = 0.3f, dashSpeed = 45;

    readonly List<(ObjectActor Actor, OwedChanges.Entry? Mark)> affectedTargets = [];
    SecondPress press = null!;
    bool bonusIsPaid;

    // ---- set on the template: the bolt from the sky comes first
    public ChainLightningVFX[] lights = [];
    public Transform sky = null!;

    public override void OnReused()
    {
        affectedTargets.Clear();
        bonusIsPaid = false;
        base.OnReused();
        Transform.Position = owner!.meshTransform.Position;
        press = new(OwnerWeapon(2), AttackMarkedTarget);
        AtEnd(press.End);
        After(window, BackWeaponToNormal);
        OnBasicAttack(StrikeMarked);
        Run(ShowLight());
    }

    void BackWeaponToNormal()
    {
        press.End();
        bonusIsPaid = true;
        foreach (var (_, mark) in affectedTargets)
            mark?.Return();
    }

    IEnumerator<Wait> ShowLight()
    {
        yield return new WaitForColliderInitialization();
        lights[0].Strike(sky, owner!.meshTransform);
        yield return Wait.Seconds(skyDelay + linkDelay);
        var from = owner.meshTransform;
        var enemies = (int)OwnerWeapon(2).GetSpecialParameters("numberOfEnemies") - 1;
        for (var link = 1; link <= enemies && link < lights.Length; link++)
        {
            if (FindTarget() is { } victim)
            {
                lights[link].Strike(from, victim.meshTransform);
                Transform.Position = (from = victim.meshTransform).Position;
                Strike(victim);
            }
            yield return Wait.Seconds(linkDelay);
        }
    }

    ObjectActor? FindTarget() => GetObjectActorsAround()
        .Where(actor => actor.IsAttackable() && !affectedTargets.Exists(marked => marked.Actor == actor) && Distance(actor) < leap)
        .MinBy(Distance);

    float Distance(ObjectActor actor) => Vector3.Distance(actor.meshTransform.Position, Transform.Position);

    void Strike(ObjectActor victim)
    {
        (victim as HeroInfo)?.InvokeShakeCamera();
        victim.hit(damage, owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
        if (!victim.dead)
            affectedTargets.Add((victim, NetworkUtils.IsServerOrDebug ? Lend(victim.Owed.Show("VFX.Marked")) : null));
    }

    void StrikeMarked(ObjectActor? receiver)
    {
        if (bonusIsPaid || receiver is not { dead: false } || !affectedTargets.Exists(marked => marked.Actor == receiver))
            return;
        bonusIsPaid = true;
        if (!NetworkUtils.IsServerOrDebug)
            return;
        var bonus = affectedTargets.Count == 1 ? damage : damage / 2;
        receiver.hit(bonus, owner, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        owner!.addHealth(bonus);
        owner.TellHeal(bonus);
    }

    void AttackMarkedTarget()
    {
        var here = owner!.meshTransform.Position;
        ObjectActor?[] wanted = [owner.attackTarget, .. affectedTargets.Select(marked => marked.Actor).OrderBy(actor => Vector3.Distance(actor.meshTransform.Position, here))];
        if (Array.Find(wanted, actor => actor is { dead: false, IsDisabled: false } && Vector3.Distance(actor.meshTransform.Position, here) < distanceForSecondTarget) is { } victim)
            Run(RushTo(victim));
    }

    IEnumerator<Wait> RushTo(ObjectActor victim)
    {
        var free = TakeOver(Hero);
        if (NetworkUtils.IsServerOrDebug)
            ReduceDamage();
        yield return Dash(Hero, victim.meshTransform.Position, dashSpeed);
        free.Return();
        if (victim is { dead: false })
            Hero.AttackTarget2 = victim.meshTransform;
    }

    void ReduceDamage()
    {
        var (weapon, store) = (OwnerWeapon(2), Hero.GetTemporaryDamageReduction);
        var added = store.IncreaseDamageReductionPercent(weapon.GetSpecialParameters("damageReduction"));
        Lend(owner!.Owed.Join(owner.Owed.Owe(() => store.DecreaseDamageReduction(added)), owner.Owed.Show("VFX.Power")), weapon.GetSpecialParameters("damageReductionDuration"));
    }
}
