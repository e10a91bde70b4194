using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Every friend who comes in vanishes from the enemy's eyes for a while.</summary>
public sealed class Invisibility : AreaEffect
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
        gameTeam != GameVars.GameTeam.undefined && actor.gameTeam == gameTeam && actor.IsMinionOrHeroOrNpcOrMini();

    protected override void ActorEntered(ObjectActor actor)
    {
        if (owner == null || !NetworkUtils.IsServerOrDebug || !listOfAffectedPlayers.Add(actor))
            return;
        Lend(actor.Owed.Hide(), Parameters.Stats.Duration);
        actor.addToCancelableWeapons(this);
        AtEnd(() => actor.removeFromCancelableWeapons(this));
    }

    public override void stop() => EndAfter(0, die: true);
}
