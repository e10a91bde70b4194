using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends a tomahawk after every enemy hero around its owner.</summary>
public sealed class TomachawkMainEffect : WeaponEffect
{
    const int spread = 2;
    const float usual = 3, longerPerLevel = 0.5f;

    // ---- set on the template
    public Template _tomachawkWeapon = null!;

    /// <summary>Runs out to the last one that it can reach.</summary>
    public Ripple effectRangeIndicator = null!;

    public override void OnReused()
    {
        base.OnReused();
        var seconds = usual;
        if (NetworkUtils.IsServerOrDebug) // the others know only what is usual
            (effectRangeIndicator.to, seconds) = (Parameters.Stats.Range, Parameters.Stats.Duration);
        effectRangeIndicator.seconds = seconds + longerPerLevel * PowerupLevelManager.LevelOf(owner);
        effectRangeIndicator.Object.SetActive(true);
        EndAfter(effectRangeIndicator.seconds);
        if (owner == null || !NetworkUtils.IsServerOrDebug)
            return;
        var (stats, here) = (Parameters.Stats, owner.meshTransform.Position);
        var damage = DamageOf(stats, owner);
        foreach (var hero in GameVars.heroesList)
            if (hero.gameTeam != owner.gameTeam && hero.IsAttackable() && Vector3.Distance(hero.meshTransform.Position, here) < stats.Range)
                TomachawkWeapon.Launch(_tomachawkWeapon, here, spread, hero, Hero, damage);
    }

    public static float DamageOf(WeaponStats stats, ObjectActor owner) => stats.Damage * (1 + stats.Buff * PowerupLevelManager.LevelOf(owner));
}
