namespace Ruckus.Game;

/// <summary>What a creature of a camp can be busy with.</summary>
public enum Npc_State { Idle, Attack, Return, Patrol, WaitToHeal, AttackAtFlag }
