using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Marks where a plant may stand while one is being placed.</summary>
public sealed class PlantTerrainRangeSystem : Component
{
    public static PlantTerrainRangeSystem? instance { get; private set; }
    public bool Activate { get; set; }
    protected override void Created() => instance = this;
    protected override void Destroyed() => instance = null;
    public void HideRangesAroundActiveObjects() => Activate = false;
}
