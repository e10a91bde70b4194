namespace Ruckus.Game;

/// <summary>Every friend who comes in vanishes from the enemy's eyes for a while.</summary>
public sealed class Invisibility : OnceForEachEffect
{
    protected override bool Concerns(ObjectActor actor) =>
        gameTeam != GameVars.GameTeam.undefined && actor.gameTeam == gameTeam && actor.IsMinionOrHeroOrNpcOrMini();

    protected override void Affect(ObjectActor actor)
    {
        Lend(actor.Owed.Hide());
        actor.ShowStatus("invisibility", TimeLeft, harms: false); // whoever comes late has less of it
        actor.addToCancelableWeapons(this);
        AtEnd(() => actor.removeFromCancelableWeapons(this));
    }
}
