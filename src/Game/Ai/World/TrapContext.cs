namespace Ruckus.Game;

/// <summary>What a bot asks about the traps that hold its hero.</summary>
public sealed class TrapContext(BotTrapManager manager)
{
    public BotTrapManager TrapManager { get; set; } = manager;
    public bool IsHeroTrapped => TrapManager.GetAllTraps.Count > 0;
    public IReadOnlyList<Trap> GetAllTraps => TrapManager.GetAllTraps;
    public Trap? GetTopPriorityTrap => TrapManager.GetMostImportantTrap;
}
