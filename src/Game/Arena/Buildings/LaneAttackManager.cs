using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The buildings of one team's lane, which open one after the other: two towers, the book, then the rest.</summary>
public sealed class LaneAttackManager : NetworkBehaviour
{
    internal const int inhibitorIndex = 2;
    const int baseTowerIndex = 4, mainBaseIndex = 5;

    int numberOfBaseTowersDestroyed;

    // ---- set by the arena
    public ObjectBuilding[] buildings = [], baseTowers = [];
    public MainBase mainBase = null!;
    public Inhibitor? inhibitor1, inhibitor2, inhibitor3;

    protected override void Created()
    {
        base.Created();
        for (var index = 0; index < buildings.Length; index++)
            Enrol(buildings[index], index, isOpen: index == 0);
        foreach (var tower in baseTowers)
            Enrol(tower, baseTowerIndex, isOpen: false);
        (mainBase.laneIndex, mainBase.invulnerable) = (mainBaseIndex, true);

        void Enrol(ObjectBuilding building, int laneIndex, bool isOpen) =>
            (building.laneIndex, building.laneAttackManager, building.invulnerable) = (laneIndex, this, !isOpen);
    }

    public void buildingDestroyed(int buildingIndex)
    {
        buildingDestroyedRPC(buildingIndex);
        if (NetworkUtils.IsServer)
            View.Call(nameof(buildingDestroyedRPC), To.OthersKept, buildingIndex);
    }

    [Remote(From.Server)]
    public void buildingDestroyedRPC(int buildingIndex)
    {
        switch (buildingIndex)
        {
            case 0 or 1:
                Open(buildings[buildingIndex + 1]);
                break;
            case inhibitorIndex when GameVars.inhibitorRollBack:
                Open(mainBase);
                foreach (var building in buildings[(inhibitorIndex + 1)..].Concat(baseTowers))
                    Open(building);
                break;
            case baseTowerIndex when ++numberOfBaseTowersDestroyed == baseTowers.Length:
                Open(mainBase);
                break;
        }
    }

    public void inhibitorRespawned()
    {
        if (!GameVars.inhibitorRollBack)
            return;
        if (NetworkUtils.IsDebug)
            inhibitorRespawnedRPC();
        else
            View.Call(nameof(inhibitorRespawnedRPC), To.Others);
    }

    [Remote(From.Server)]
    public void inhibitorRespawnedRPC()
    {
        if (inhibitor1 is { dead: true } || inhibitor2 is { dead: true })
            return;
        mainBase.invulnerable = true;
        foreach (var tower in baseTowers)
            tower.invulnerable = true;
    }

    static void Open(ObjectBuilding building)
    {
        building.invulnerable = false;
        building.SetRenderHealthBar(true);
    }
}
