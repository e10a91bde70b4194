using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class Npc_MinionMini : NetworkBehaviour
{
    public ObjectActor? Leader;
    public void Reheal() => throw new NotImplementedException();
}

public sealed class Npc_MinionGrove : NetworkBehaviour
{
    public ObjectActor? Leader;
}
