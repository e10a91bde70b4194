namespace Ruckus.Game;

/// <summary>Every enemy who comes in stands still for a while, once.</summary>
public sealed class StunAreaEffect : OnceForEachEffect
{
    protected override bool Concerns(ObjectActor actor) =>
        gameTeam != GameVars.GameTeam.undefined && actor.gameTeam != gameTeam && actor.IsMinionOrHeroOrNpcOrMini();

    protected override void Affect(ObjectActor actor)
    {
        if (actor.IsHero())
            ((HeroInfo)actor).ResetAttackTarget(); // a minion would never look for another one
        Stun(actor, TimeLeft);
    }
}
