using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Stuns its target, carries the cop to it, and shocks whom he passes. Where he started he leaves a snack that
/// speeds up two friends; where he arrives, a toaster that blows up.
/// </summary>
public sealed class CopElectroShock : WeaponEffect
{
    const float dashSpeed = 45, dashRadius = 3, dashShare = 0.2f, arrivalDelay = 0.4f, tolerance = 0.1f;

    // ---- set on the template
    public CopElectroShockFriendlySupply friendSupply = null!;
    public CopElectroShockEnemySupply enemySupply = null!;

    HeroInfo Cop => (HeroInfo)owner!;

    public override void OnReused()
    {
        base.OnReused();
        var weapon = OwnerWeapon(1);
        friendSupply.moveSpeedPercent = weapon.GetSpecialParameters("supplySpeedUP");
        friendSupply.duration = weapon.GetSpecialParameters("supplyDuration");
        friendSupply.speedUPDuration = weapon.GetSpecialParameters("supplySpeedUPDuration");
        (enemySupply.waitToExplode, enemySupply.explosionDamage) =
            (weapon.GetSpecialParameters("explosionWaitTime"), weapon.GetSpecialParameters("explosionDamage"));
        friendSupply.Taken = NetworkUtils.IsServer ? taken => Call(nameof(TakeSupply), To.Others, taken) : null;
        friendSupply.Initialize(Cop);
        if (Victim is HeroInfo victim)
            Run(Dash(victim));
        else
            FinalizeEffect();
    }

    IEnumerator<Wait> Dash(HeroInfo victim)
    {
        OwedChanges.Entry? stun = null;
        if (NetworkUtils.IsServerOrDebug)
        {
            stun = Lend(victim.Owed.Stun(this));
            victim.KnockOffEffects();
            if (victim.IsHero())
                Cop.rewardStats.Stunned();
        }
        else
            Cop.AgentEnableAlowed = false;

        var way = new MovingParameters { Target = victim.meshTransform.Position with { Y = 0 }, Speed = dashSpeed, IgnoreObstacles = true };
        var end = Clock.Now + Vector3.Distance(Cop.meshTransform.Position, way.Target) / dashSpeed + tolerance;
        yield return Wait.Until(Run(NavigationUtils.MoveTo(Cop.meshTransform, way, moving: () =>
        {
            if (NetworkUtils.IsServerOrDebug)
                ShockPassed(victim);
            else if (Clock.Now > end)
                way.Target = Cop.meshTransform.Position; // the room has caught the victim elsewhere, and holds him back there
        })));
        yield return Wait.Seconds(arrivalDelay);

        enemySupply.Initialize(Cop);
        if (target != null)
            enemySupply.Transform.Position = target.Position with { Y = 0 }; // somebody may have thrown him up
        if (stun is not null)
        {
            if (victim != null)
            {
                Cop.meshTransform.LookAt(victim.meshTransform.Position);
                victim.hit(damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
            }
            stun.Return();
        }
        else
            Cop.AgentEnableAlowed = true;
        FinalizeEffect();
    }

    [Remote(From.Server)]
    void TakeSupply(int taken) => friendSupply.ShowTaken(taken);

    void ShockPassed(HeroInfo victim)
    {
        foreach (var actor in ActorUtils.GetActorsInRadius(Cop.meshTransform.Position, Cop.ActorsAround.Where(actor => actor != null), dashRadius))
            if (actor != victim && actor.gameTeam != Cop.gameTeam && actor.IsMinionOrHero())
                actor.hit(damage * dashShare, owner, hitEffectNr, Spares(actor), DamageType.Magic);
    }

    /// <summary>Stays until both gifts have had their time.</summary>
    void FinalizeEffect() => EndAfter(MathF.Max(friendSupply.duration + friendSupply.speedUPDuration, enemySupply.waitToExplode + 1));
}
