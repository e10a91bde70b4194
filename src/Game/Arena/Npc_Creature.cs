using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A creature of a camp.</summary>
public class Npc_Creature : NetworkBehaviour
{
    public void SetNPCHealKiller(Json entry) => throw new NotImplementedException();
}
