using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A creature of a camp. No arena has camps yet.</summary>
public class Npc_Creature : NetworkBehaviour
{
    public void SetNPCHealKiller(Json entry) { }
}
