using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The thief swings his sack on the way to his victim, and brings it down on him.</summary>
public sealed class ThiefSackEffect : WeaponEffect
{
    const float speed = 45, radius = 3, share = 0.2f, backswing = 0.4f, rest = 1;

    public override void OnReused()
    {
        base.OnReused();
        if (Victim is HeroInfo victim)
            Run(Action(victim));
        else
            EndAfter(0);
    }

    IEnumerator<Wait> Action(HeroInfo victim)
    {
        if (NetworkUtils.IsServerOrDebug)
            victim.KnockOffEffects();
        var free = TakeOver(Hero);
        yield return Dash(Hero, victim.meshTransform.Position, speed, () => Moving(victim));
        free.Return();
        yield return Wait.Seconds(backswing);
        if (victim is { dead: false })
        {
            Hero.rotateHeroTowardPoint(victim.meshTransform.Position);
            victim.hit(damage, owner, hitEffectNr, Spares(victim), DamageType.Magic);
        }
        EndAfter(rest);
    }

    void Moving(HeroInfo target)
    {
        Transform.Position = Hero.meshTransform.Position;
        if (!NetworkUtils.IsServerOrDebug)
            return;
        foreach (var enemy in ActorUtils.GetActorsInRadius(Transform.Position, Hero.ActorsAround.Where(actor => actor != null), radius))
            if (enemy != target && enemy.gameTeam != owner!.gameTeam && enemy.IsMinionOrHero())
                enemy.hit(damage * share, owner, hitEffectNr, Spares(enemy), DamageType.Magic);
    }
}
