using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place that tells of each unit that comes in: with the hero, or with nobody for others.</summary>
public sealed class testMeasureTime : Component
{
    public static event Action<HeroInfo?>? finished;

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor)
            finished?.Invoke(actor as HeroInfo);
    }
}
