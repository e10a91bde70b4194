using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A burst that heals its owner, her friends a little less, and silences the enemy heroes.</summary>
public sealed class FionaHealAndAttackEffect : AreaEffect
{
    const float heartsFly = 3;

    protected override bool Concerns(ObjectActor actor) => actor.IsHero();

    /// <summary>A friend whom the burst has met is healed, wherever he has gone meanwhile.</summary>
    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor && actor.gameTeam != gameTeam)
            base.TouchLeft(other);
    }

    public override void OnReused()
    {
        lifetime = heartsFly + OwnerWeapon(1).GetSpecialParameters("silenceDuration"); // its end would give the enemies their voices back
        base.OnReused();
        if (NetworkUtils.IsServerOrDebug)
            Run(HealAndSilence());
    }

    IEnumerator<Wait> HealAndSilence()
    {
        yield return new WaitForColliderInitialization();
        var weapon = OwnerWeapon(1);
        var healValue = (weapon.GetSpecialParameters("healValue", 1) + weapon.GetSpecialParameters("healValue", 2) * weapon.weaponLevel) * owner!.spellPower;
        if (!owner.dead)
            owner.addHealth(healValue);
        owner.TellHeal(healValue);
        foreach (var hero in GetObjectActorsAround())
            if (hero.gameTeam != gameTeam)
                Lend(hero.Owed.Join(hero.Owed.Silence(this), hero.Owed.Show("VFX.Silence")), weapon.GetSpecialParameters("silenceDuration"));
            else if (hero != owner && !hero.dead)
            {
                var share = healValue * weapon.GetSpecialParameters("healAllyFactor");
                hero.addHealth(share);
                hero.TellHeal(share, all: true);
            }
    }
}
