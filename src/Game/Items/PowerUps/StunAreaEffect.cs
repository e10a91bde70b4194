using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Every enemy who comes in stands still for a while, once.</summary>
public sealed class StunAreaEffect : AreaEffect
{
    readonly HashSet<ObjectActor> listOfAffectedPlayers = [];

    public override void OnReused()
    {
        listOfAffectedPlayers.Clear();
        if (target != null)
            Transform.Position = target.Position;
        base.OnReused();
    }

    protected override bool Concerns(ObjectActor actor) =>
        gameTeam != GameVars.GameTeam.undefined && actor.gameTeam != gameTeam && actor.IsMinionOrHeroOrNpcOrMini();

    protected override void ActorEntered(ObjectActor actor)
    {
        if (owner == null || !NetworkUtils.IsServerOrDebug || !listOfAffectedPlayers.Add(actor))
            return;
        (actor as HeroInfo)?.ResetAttackTarget();
        Stun(actor, Parameters.Stats.Duration);
    }

    public override void stop() => EndAfter(0, die: true);
}
