using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A flag that a team can conquer.</summary>
public sealed class Flag : NetworkBehaviour;

/// <summary>The creature that brings a bomb.</summary>
public sealed class Npc_Detonator : NetworkBehaviour;

/// <summary>The guardian of a park.</summary>
public sealed class Npc_GroveGuardian : NetworkBehaviour;

/// <summary>Looks after the camps of the arena.</summary>
public sealed class Npc_Manager : Component;
