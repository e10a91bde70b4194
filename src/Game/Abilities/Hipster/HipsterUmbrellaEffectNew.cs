using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lightning from hero to hero. Each further one gets a smaller part: the whole, a half, a third ...</summary>
public sealed class HipsterUmbrellaEffectNew : WeaponEffect
{
    const float chainLightingInterval = 0.3f, effectDuration = 1;

    readonly List<ObjectActor> pastTargets = [];

    // ---- set on the template: one for each hero that may be struck
    public ChainLightningVFX[] lights = [];

    public override void OnReused()
    {
        pastTargets.Clear();
        base.OnReused();
        Run(UmbrellaAction());
    }

    IEnumerator<Wait> UmbrellaAction()
    {
        var (from, victim) = (owner!.meshTransform, Victim);
        for (var link = 0; link < lights.Length && victim != null; link++)
        {
            lights[link].Strike(from, victim.meshTransform);
            yield return Wait.Seconds(chainLightingInterval);
            if (!victim.IsAttackable())
                break;
            victim.hit(damage / (link + 1), owner, hitEffectNr, 0, DamageType.Magic);
            pastTargets.Add(victim);
            from = victim.meshTransform;
            victim = NextTarget(from.Position);
        }
        EndAfter(effectDuration);
    }

    ObjectActor? NextTarget(Vector3 place) => GameVars.heroesList
        .Where(hero => hero != null && hero.gameTeam != owner!.gameTeam && hero.IsAttackable() && !pastTargets.Contains(hero)
            && ActorUtils.IsInWeaponRange(place, hero.meshTransform.Position, Parameters.Stats.Range))
        .MinBy(hero => Vector3.DistanceSquared(place, hero.meshTransform.Position));
}
