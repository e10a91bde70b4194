using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells of each unit that comes into this place.</summary>
public sealed class TriggerOnObjectActor : Component
{
    Action<ObjectActor>? trigger;

    public void InitializeTriggerEvent(Action<ObjectActor> callback) => trigger = callback;

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor)
            trigger?.Invoke(actor);
    }
}
