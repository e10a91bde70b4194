using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Eggs rain on a place and hurt every enemy there.</summary>
public sealed class AirStrikeEffect : AreaEffect
{
    const float tick = 0.3f, damagePerLevel = 5;

    public override void OnReused()
    {
        if (target != null)
            Transform.Position = target.Position;
        base.OnReused();
        if (owner != null && NetworkUtils.IsServerOrDebug)
            Run(Rain(EggDamage(Parameters.Stats, owner)));
    }

    static float EggDamage(WeaponStats stats, ObjectActor owner) =>
        (PowerupLevelManager.LevelOf(owner) * damagePerLevel + stats.Damage) * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups);

    /// <summary>For who stays in the rain from the first egg to the last.</summary>
    public static float DamageOf(Weapon weapon) => EggDamage(weapon.weaponStats, weapon.owner) * MathF.Floor((weapon.weaponStats.Duration - 0.01f) / tick);

    IEnumerator<Wait> Rain(float eggDamage)
    {
        HashSet<ObjectActor> flashed = [];
        for (var passed = tick; passed < Parameters.Stats.Duration - 0.01f; passed += tick)
        {
            yield return Wait.Seconds(tick);
            foreach (var victim in GetObjectActorsAround())
            {
                if (victim == null || victim.dead)
                    continue;
                victim.hit(eggDamage, owner, hitEffectNr, 0, DamageType.Magic);
                if (flashed.Add(victim))
                    Flash(victim);
            }
        }
    }
}
