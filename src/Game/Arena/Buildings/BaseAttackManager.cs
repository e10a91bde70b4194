using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A base without lanes: when one is breached, its two towers can be struck, and behind them the town hall. Arenas with lanes have theirs.</summary>
public sealed class BaseAttackManager : Component
{
    const int mainBaseIndex = 5;

    int numberOfBaseTowersDestroyed;

    // ---- set by the arena
    public ObjectBuilding[] baseTowers = [];
    public ObjectBuilding mainBase = null!;

    protected override void Started()
    {
        base.Started();
        (mainBase.laneIndex, numberOfBaseTowersDestroyed) = (mainBaseIndex, 0);
        mainBase.SetAttackable(false);
    }

    public void laneBreached()
    {
        foreach (var tower in baseTowers)
            tower.SetAttackable(true);
    }

    public void baseTowerDestroyed()
    {
        if (++numberOfBaseTowersDestroyed == baseTowers.Length)
            mainBase.SetAttackable(true);
    }
}
