using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heals friends around it, and those who leave for a moment longer. Nobody is healed by two at once.</summary>
public sealed class PlantHeal : Plant
{
    const float tick = 0.1f;

    protected override void Init()
    {
        Initialize(new PlantLifeTimeSeconds(), new PlantEffectFriendTeam(), new PlantCollisionDetectHeroesAndNPCsAndAllMinions());
        if (NetworkUtils.IsServerOrDebug)
            Run(healWhenReady());
        Run(Live());
    }

    IEnumerator<Wait> healWhenReady()
    {
        yield return Wait.Steps(sensesAfter);
        while (!dead)
        {
            foreach (var friend in actorsInRange.ToArray())
            {
                if (friend == null || !friend.IsMinionOrHeroOrNpcOrMini())
                    continue;
                // Who has died there and come back elsewhere has never left it.
                if (friend.HealedByPlant == null || friend.HealedByPlant.dead || !friend.HealedByPlant.actorsInRange.Contains(friend))
                    friend.HealedByPlant = this;
                if (friend.HealedByPlant == this)
                    friend.addHealth(EffectOnObject.Value);
            }
            yield return Wait.Seconds(1);
        }
    }

    protected override void RemoveActorFromRangeList(ObjectActor actor)
    {
        base.RemoveActorFromRangeList(actor);
        if (actor.HealedByPlant == this && NetworkUtils.IsServerOrDebug)
            Run(HealHeroOnExit(actor));
        actor.HealedByPlant = null;
    }

    /// <summary>Less and less with each tick.</summary>
    IEnumerator<Wait> HealHeroOnExit(ObjectActor actor)
    {
        var (heal, ticks) = (GetSpecialParameters("healOnExit") * tick, GetSpecialParameters("durationOfHealOnExit") / tick);
        for (var i = 0; i < ticks && actor is { dead: false, IsDestroyed: false }; i++)
        {
            actor.addHealth(heal - heal * i / ticks);
            yield return Wait.Seconds(tick);
        }
    }
}
