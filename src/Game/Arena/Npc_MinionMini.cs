using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A small follower. No arena has one yet.</summary>
public sealed class Npc_MinionMini : NetworkBehaviour
{
    public ObjectActor? Leader;
    public void Reheal() { }
}

public sealed class Npc_MinionGrove : NetworkBehaviour
{
    public ObjectActor? Leader;
}
