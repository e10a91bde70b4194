namespace Ruckus.Game;

public enum TrapPriority { Low, Medium, Height }
public enum TrapType { AreaRingTrap }

/// <summary>An area that holds heroes, and whom it has caught.</summary>
public sealed record Trap(TrapPriority Priority, TrapType Type, List<ObjectActor> TrappedActors, WeaponEffect GetWeaponEffectTrap) : IComparable<TrapPriority>
{
    public int CompareTo(TrapPriority other) => Math.Sign(Priority - other);
}

/// <summary>The traps that hold a hero now. Whatever effect catches one adds itself, and a bot then fights inside.</summary>
public sealed class BotTrapManager
{
    readonly List<Trap> activeTraps = [];

    public IReadOnlyList<Trap> GetAllTraps => activeTraps;

    /// <summary>The lowest priority comes first, and among equals whichever caught the hero first.</summary>
    public Trap? GetMostImportantTrap => activeTraps.MinBy(trap => trap.Priority);

    public void Add(Trap trap) => activeTraps.Add(trap);
    public void Remove(Trap trap) => activeTraps.Remove(trap);
}
