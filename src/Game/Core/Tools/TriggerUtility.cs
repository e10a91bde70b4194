using Ruckus.Engine;

namespace Ruckus.Game;

public static class TriggerUtility
{
    /// <summary>The unit whose model was touched; none for anything else.</summary>
    public static ObjectActor? GetObjectActor(Collider other) => other.Object.Tag == Tags.ACTOR ? other.Transform.Parent?.Get<ObjectActor>() : null;
}
