using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells others whom its object's body meets. They get the other's collider, which knows everything about it.</summary>
public sealed class Sensor4Collision : Component
{
    public event Action<Collider>? collisionEntered, collisionExited;

    protected override void TouchEntered(Collider other) => collisionEntered?.Invoke(other);
    protected override void TouchLeft(Collider other) => collisionExited?.Invoke(other);
}
