using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heals its own team and burns everybody else.</summary>
public sealed class HealCenter : Component
{
    const float interval = 0.2f, damagePerHealing = 10;

    readonly List<ObjectActor> actorsForHealing = [];

    // ---- set by the arena
    public ObjectActor? owner;
    public GameVars.GameTeam gameTeam;
    public float healingFactorPerActor = 100;

    public bool isActorNeedHealing(ObjectActor actor) => actor.health < actor.maxHealth;

    protected override void Started()
    {
        if (NetworkUtils.IsServerOrDebug)
            Run(Work());
    }

    protected override void TouchEntered(Collider other)
    {
        if (!NetworkUtils.IsServerOrDebug || TriggerUtility.GetObjectActor(other) is not { dead: false } actor || actorsForHealing.Contains(actor))
            return;
        actorsForHealing.Add(actor);
        actor.OnDeath += Leave;
    }

    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor)
            Leave(actor);
    }

    void Leave(ObjectActor actor)
    {
        actor.OnDeath -= Leave;
        actorsForHealing.Remove(actor);
    }

    IEnumerator<Wait> Work()
    {
        while (true)
        {
            foreach (var actor in actorsForHealing.ToArray())
            {
                if (actor == null)
                    actorsForHealing.Remove(actor!);
                else if (actor.gameTeam != gameTeam)
                    actor.hit(healingFactorPerActor * interval * damagePerHealing, owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
                else if (isActorNeedHealing(actor))
                    actor.addHealth(healingFactorPerActor * interval);
            }
            yield return Wait.Seconds(interval);
        }
    }
}
