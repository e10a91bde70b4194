using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class Manhole : NetworkBehaviour
{
    public enum ActorInTeleportStatus { StartTeleporting, Teleported }
}
