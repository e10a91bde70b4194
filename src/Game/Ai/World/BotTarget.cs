using System.Numerics;

namespace Ruckus.Game;

/// <summary>What a bot uses a weapon on: a unit, or a place on the ground.</summary>
public sealed class BotTarget
{
    public BotTarget(Vector3 position) => (TargetPosition, IsGround) = (position, true);
    public BotTarget(ObjectActor actor) => TargetActor = actor;

    public Vector3 TargetPosition { get; }
    public ObjectActor? TargetActor { get; }
    public bool IsGround { get; }
}
