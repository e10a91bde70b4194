using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lightning from hero to hero. Each further one gets a smaller part: the whole, a half, a third ...</summary>
public sealed class HipsterUmbrellaEffectNew : WeaponEffect
{
    const float chainLightingInterval = 0.3f, effectDuration = 1;

    readonly List<ObjectActor> pastTargets = [];

    /// <summary>A light shows from before its strike until the link ends.</summary>
    public const float LightStays = chainLightingInterval + effectDuration;

    // ---- set on the template: one for each hero that may be struck
    public ChainLightningVFX[] lights = [];

    public override void OnReused()
    {
        pastTargets.Clear();
        base.OnReused();
        if (NetworkUtils.IsServerOrDebug)
            Run(UmbrellaAction());
    }

    IEnumerator<Wait> UmbrellaAction()
    {
        var (from, victim) = (owner!, Victim);
        for (var link = 0; link < lights.Length && victim != null; link++)
        {
            if (NetworkUtils.IsServer)
                Call(nameof(CreateLightning), To.Others, link, from.View.Id, victim.View.Id);
            CreateLightning(link, from.View.Id, victim.View.Id);
            yield return Wait.Seconds(chainLightingInterval);
            if (!victim.IsAttackable())
                break;
            victim.hit(damage / (link + 1), owner, hitEffectNr, Spares(victim), DamageType.Magic);
            Flash(victim);
            pastTargets.Add(victim);
            from = victim;
            victim = NextTarget(from.meshTransform.Position);
        }
        EndAfter(effectDuration);
    }

    /// <summary>The room says whom the lightning strikes next.</summary>
    [Remote(From.Server)]
    void CreateLightning(int link, int lastTargetView, int targetView)
    {
        if (NetworkUtils.FindActorByNetworkID(lastTargetView) is { } from && NetworkUtils.FindActorByNetworkID(targetView) is { } victim)
            lights.ElementAtOrDefault(link)?.Strike(from.meshTransform, victim.meshTransform);
    }

    ObjectActor? NextTarget(Vector3 place) => GameVars.heroesList
        .Where(hero => hero != null && hero.gameTeam != owner!.gameTeam && hero.IsAttackable() && !pastTargets.Contains(hero)
            && ActorUtils.IsInWeaponRange(place, hero.meshTransform.Position, Parameters.Stats.Range))
        .MinBy(hero => Vector3.Distance(place, hero.meshTransform.Position));
}
