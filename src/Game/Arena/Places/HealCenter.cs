/*
 * Gathers the living units in a volume on the deciding side and, five times a second, heals those
 * of its own team and hits the others. The touch callbacks keep the list, and one endless routine
 * goes through a copy of it, so a unit that dies of a hit can drop out during the round.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heals its own team and burns everybody else.</summary>
public sealed class HealCenter : Component
{
    const float interval = 0.2f, damagePerHealing = 10;

    readonly Occupants actorsForHealing = new(_ => true);

    // ---- set by the arena
    public ObjectActor? owner;
    public GameVars.GameTeam gameTeam;
    public float healingFactorPerActor = 100;

    protected override void Started()
    {
        if (NetworkUtils.IsServerOrDebug)
            Run(Work());
    }

    protected override void TouchEntered(Collider other) => actorsForHealing.Enter(other);
    protected override void TouchLeft(Collider other) => actorsForHealing.Leave(other);

    IEnumerator<Wait> Work()
    {
        while (true)
        {
            foreach (var actor in actorsForHealing.Now)
                if (actor != null)
                    Treat(actor);
            yield return Wait.Seconds(interval);
        }
    }

    void Treat(ObjectActor actor)
    {
        // With the default factor, 100 * 0.2 gives 20 health a tick, or 100 a second. Another team
        // is hit with ten times as much, 200 a tick.
        var healing = healingFactorPerActor * interval;
        if (actor.gameTeam == gameTeam)
            actor.addHealth(healing);
        else
            actor.hit(healing * damagePerHealing, owner, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
    }
}
