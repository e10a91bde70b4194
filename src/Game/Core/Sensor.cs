using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Passes on which objects come into this one and which leave it.</summary>
public sealed class Sensor : Component
{
    public event Action<SceneObject>? triggerEntered, triggerExited;

    protected override void TouchEntered(Collider other) => triggerEntered?.Invoke(other.Object);
    protected override void TouchLeft(Collider other) => triggerExited?.Invoke(other.Object);
}
