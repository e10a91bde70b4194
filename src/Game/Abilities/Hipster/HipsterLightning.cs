using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Lightning falls on the hipster's umbrella and leaps from enemy to enemy. For three seconds he can strike one of them to heal,
/// and press again to rush to one.
/// </summary>
public sealed class HipsterLightning : AreaEffect
{
    const float leap = 10, distanceForSecondTarget = 15, window = 3, skyDelay = 0.2f, linkDelay = 0.3f, dashSpeed = 45, dashTakes = 0.5f;
    const int ownLight = 1, firstLeap = 2;

    readonly List<ObjectActor> affectedTargets = [];
    readonly List<OwedChanges.Entry> marks = [];
    SecondPress press = null!;
    int leaps;
    bool isBonusOpen;

    // ---- set on the template: first the bolt from the sky, then the one from the umbrella into its owner
    public ChainLightningVFX[] lights = [];
    public Transform sky = null!;

    public override void OnReused()
    {
        affectedTargets.Clear();
        marks.Clear();
        (leaps, isBonusOpen) = (0, true);
        lifetime = window + dashTakes + OwnerWeapon(2).GetSpecialParameters("damageReductionDuration"); // also after a dash at the last moment
        base.OnReused();
        Transform.Position = owner!.meshTransform.Position;
        press = new(OwnerWeapon(2), AttackMarkedTarget);
        AtEnd(press.End);
        After(window, BackWeaponToNormal);
        if (NetworkUtils.IsServerOrDebug)
            OnBasicAttack(StrikeMarked);
        Run(ShowLight());
    }

    void BackWeaponToNormal()
    {
        press.End();
        PutOutMarks();
    }

    void PutOutMarks()
    {
        isBonusOpen = false;
        marks.ForEach(mark => mark.Return());
        marks.Clear();
    }

    IEnumerator<Wait> ShowLight()
    {
        yield return new WaitForColliderInitialization();
        var umbrella = OwnerWeapon(2).Transform;
        lights[0].Strike(sky, umbrella);
        yield return Wait.Seconds(skyDelay);
        lights[ownLight].Strike(umbrella, owner!.meshTransform);
        if (!NetworkUtils.IsServerOrDebug)
            yield break;
        yield return Wait.Seconds(linkDelay);
        var enemies = (int)OwnerWeapon(2).GetSpecialParameters("numberOfEnemies") - 1;
        for (var link = 1; link <= enemies; link++)
        {
            if (FindTarget() is { } victim)
                Strike(victim);
            yield return Wait.Seconds(linkDelay);
        }
    }

    /// <summary>Creatures that nobody is fighting come last.</summary>
    ObjectActor? FindTarget() => GetObjectActorsAround()
        .Where(actor => actor.IsAttackable() && !affectedTargets.Contains(actor) && Distance(actor) < leap)
        .MinBy(actor => (actor.IsAtPeace() && actor != owner!.attackTarget, Distance(actor)));

    float Distance(ObjectActor actor) => Vector3.Distance(actor.meshTransform.Position, Transform.Position);

    void Strike(ObjectActor victim)
    {
        var here = Transform.Position;
        (victim as HeroInfo)?.InvokeShakeCamera();
        if (NetworkUtils.IsServer)
            Call(nameof(LeapTo), To.Others, victim.View.Id);
        LeapTo(victim.View.Id);
        victim.hit(damage, owner, EffectTypes.Type.shotStrike, Spares(victim), DamageType.Magic);
        if (victim.dead)
        {
            affectedTargets.Remove(victim);
            Transform.Position = here; // the fallen lead it no further
        }
        else if (isBonusOpen)
            marks.Add(Lend(victim.Owed.Show("VFX.Marked")));
    }

    /// <summary>The room says whom the lightning strikes next.</summary>
    [Remote(From.Server)]
    void LeapTo(int view)
    {
        if (NetworkUtils.FindActorByNetworkID(view) is not { } victim)
            return;
        var from = affectedTargets.FindLast(actor => actor is { dead: false }) ?? owner!;
        lights[firstLeap + leaps++ % (lights.Length - firstLeap)].Strike(from.meshTransform, victim.meshTransform); // the first one is out again by then
        affectedTargets.Add(victim);
        Transform.Position = victim.meshTransform.Position;
    }

    void StrikeMarked(ObjectActor? receiver)
    {
        if (!isBonusOpen || receiver == null || !affectedTargets.Contains(receiver))
            return;
        PutOutMarks();
        var bonus = affectedTargets.Count == 1 ? damage : damage / 2;
        if (!receiver.dead) // the blow itself kills most minions
            receiver.hit(bonus, owner, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        owner!.addHealth(bonus);
        owner.TellHeal(bonus);
    }

    void AttackMarkedTarget()
    {
        var here = owner!.meshTransform.Position;
        ObjectActor?[] wanted = [owner.attackTarget, .. affectedTargets.OrderBy(actor => Vector3.Distance(actor.meshTransform.Position, here))];
        if (Array.Find(wanted, actor => actor is { dead: false } && (!actor.IsDisabled || actor.IsStunned) && !actor.IsBuilding() && !actor.IsPlant()
            && Vector3.Distance(actor.meshTransform.Position, here) < distanceForSecondTarget) is { } victim)
            Run(RushTo(victim));
    }

    IEnumerator<Wait> RushTo(ObjectActor victim)
    {
        Hero.AttackTarget2 = victim.meshTransform;
        var free = TakeOver(Hero);
        if (NetworkUtils.IsServerOrDebug)
        {
            var weapon = OwnerWeapon(2);
            var reduction = ReduceDamage(Hero, weapon.GetSpecialParameters("damageReduction"));
            Lend(Hero.Owed.Join(reduction, Hero.Owed.Show("VFX.Power")), weapon.GetSpecialParameters("damageReductionDuration"));
        }
        yield return Dash(Hero, victim.meshTransform.Position, dashSpeed);
        free.Return();
        if (NetworkUtils.IsClient || Hero.IsOnHisWay)
            yield break; // his player may have called him away meanwhile, which only the room knows for sure
        if (victim is { dead: false })
        {
            Hero.AttackTarget2 = victim.meshTransform;
            Hero.TellAutoTarget(victim);
        }
        else
            Hero.ResetAttackTargetAndContinueAutoAttack();
    }
}
