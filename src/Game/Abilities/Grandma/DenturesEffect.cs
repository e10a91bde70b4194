using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A puddle with teeth: it bites once a second, and whoever has touched it is slow until it dries up.</summary>
public sealed class DenturesEffect : AreaEffect
{
    const float tick = 1, endDelay = 1;

    readonly Dictionary<ObjectActor, OwedChanges.Entry?> slowedActors = [];
    float slowSpeedPercent;
    double endTime;
    bool finished;

    // ---- set on the template
    public Figure spillEffect = null!;

    public override void OnReused()
    {
        slowedActors.Clear();
        finished = false;
        var weapon = OwnerWeapon(2);
        (lifetime, slowSpeedPercent) = (weapon.GetSpecialParameters("denturesLifetime"), weapon.GetSpecialParameters("slowPercent"));
        endTime = Clock.Now + lifetime;
        base.OnReused();
        spillEffect.Tint = InGameUtils.GetIconColor(gameTeam, own: false).With(spillEffect.Tint.W);
        if (NetworkUtils.IsServerOrDebug)
            Run(Bite());
    }

    IEnumerator<Wait> Bite()
    {
        yield return new WaitForColliderInitialization();
        for (var bitten = 0; bitten < lifetime; bitten++)
        {
            foreach (var actor in GetObjectActorsAround())
            {
                if (actor.dead)
                    continue;
                actor.hit(damage, owner, hitEffectNr, Spares(actor), DamageType.Magic);
                Flash(actor);
            }
            yield return Wait.Seconds(tick);
        }
        RemoveSlowFromActors();
    }

    protected override bool Concerns(ObjectActor actor) => !finished && base.Concerns(actor);

    protected override void ActorEntered(ObjectActor actor)
    {
        if (slowedActors.ContainsKey(actor))
            return;
        slowedActors[actor] = Slow(actor, slowSpeedPercent, (float)(endTime - Clock.Now));
    }

    void RemoveSlowFromActors()
    {
        finished = true;
        foreach (var owed in slowedActors.Values)
            owed?.Return();
        slowedActors.Clear();
    }

    public override IEnumerator<Wait> Die(float seconds, bool die)
    {
        yield return Wait.Seconds(seconds);
        RemoveSlowFromActors();
        yield return Wait.Until(Run(base.Die(endDelay, die: true)));
    }
}
