using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shoots at who comes near, heroes first.</summary>
public class PlantRange : Plant
{
    /// <summary>So long its movement takes. Begun anew before its end, it would never come to the shot.</summary>
    const float leastCooldown = 0.5f;

    // ---- set on the template
    public PlantAnimationController plantAnimatorController = null!;

    protected override void Init()
    {
        Initialize(new PlantLifeTimeSeconds(), new PlantEffectEnemyTeam(), new PlantCollisionDetectHeroesAndNPCsAndAllMinions());
        if (NetworkUtils.IsServerOrDebug)
        {
            plantAnimatorController.OnAnimationFinished = FireWeapon;
            Run(fireWhenReady());
        }
        Run(Live());
    }

    protected override void LateStep()
    {
        if (!dead && GetSortedEnemies() is { } enemy)
            LookAt(enemy.meshTransform.Position);
    }

    /// <summary>The first of the kind that matters most. Creatures whom nobody fights can wait.</summary>
    public ObjectActor? GetSortedEnemies()
    {
        ObjectActor? best = null;
        foreach (var actor in actorsInRange)
            if (actor != null && actor.IsAttackable() && (best is null || Rank(actor).CompareTo(Rank(best)) < 0))
                best = actor;
        return best;
    }

    static (int, bool) Rank(ObjectActor actor) => (Priority(actor), actor.IsAtPeace());

    static int Priority(ObjectActor actor) => actor.type switch
    {
        GameVars.TypeOfActor.hero => 1,
        GameVars.TypeOfActor.minion => 2,
        GameVars.TypeOfActor.npc => 3,
        GameVars.TypeOfActor.npc_MinionGrove => 4,
        _ => 5,
    };

    IEnumerator<Wait> fireWhenReady()
    {
        while (!dead)
        {
            if (GetSortedEnemies() is not null)
            {
                AnimationFire();
                yield return Wait.Seconds(MathF.Max(weapons[0]!.cooldown, leastCooldown));
            }
            yield return Wait.Next;
        }
    }

    [Remote(From.Server)]
    public void AnimationFire()
    {
        TellOthers(nameof(AnimationFire));
        animator!.Trigger("attack");
        weapons[0]!.mySounds.OrNull()?.playSound();
    }

    /// <summary>Its time begins anew.</summary>
    [Remote(From.Server)]
    public void RestTimer()
    {
        TellOthers(nameof(RestTimer));
        secondsLived = 0;
    }

    /// <summary>The shot leaves when the movement ends, at whoever is the best target then.</summary>
    void FireWeapon()
    {
        if (!dead && GetSortedEnemies() is { } enemy)
            weapons[0]!.attack(this, enemy.meshTransform, 1);
    }
}

/// <summary>What the shot does. Creatures of the camps take it twice as hard.</summary>
public sealed class PlantRangeDirectWeapon : DirectEffect
{
    public const int OnCreatures = 2;

    protected override IEnumerator<Wait> hitSomeone()
    {
        if (Victim is { } victim && victim != null && victim.IsNpc())
            damage *= OnCreatures;
        return base.hitSomeone();
    }
}
