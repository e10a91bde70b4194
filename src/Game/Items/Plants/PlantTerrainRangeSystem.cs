using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Marks where a plant may stand while one is being placed.</summary>
public sealed class PlantTerrainRangeSystem : Component
{
    public static PlantTerrainRangeSystem? instance => World.Only<PlantTerrainRangeSystem>();
    public bool Activate { get; set; }
    public void HideRangesAroundActiveObjects() => Activate = false;
    public void AddPlant(Plant plant) { }
    public void RemovePlant(Plant plant) { }
}
