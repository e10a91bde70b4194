using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place on the ground that notices when the player's own hero stands in it. Those who stand there already have arrived.</summary>
public sealed class MovementColliderDetecion : Component
{
    public Action? TriggeredHero;

    protected override void TouchStayed(Collider other)
    {
        if (TriggeredHero is null || TriggerUtility.GetObjectActor(other) is not HeroInfo hero || !hero.isMyHero())
            return;
        TriggeredHero();
    }
}
