using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows the heroes near a flag, for its protector.</summary>
public sealed class FlagProtectSensor : Component
{
    public Occupants ActorsInSensor { get; } = new(actor => actor.IsHero());

    public void ForceClearList() => ActorsInSensor.Clear();
    protected override void TouchEntered(Collider other) => ActorsInSensor.Enter(other);
    protected override void TouchLeft(Collider other) => ActorsInSensor.Leave(other);
}
