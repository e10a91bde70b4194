using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Knows where plants stand, so that bots don't set two beside each other.</summary>
public sealed class PlantTerrainRangeSystem : Component
{
    const float keepsFree = 7.5f;

    readonly List<Plant> plants = [];

    public static PlantTerrainRangeSystem? instance => World.Only<PlantTerrainRangeSystem>();
    public bool Activate { get; set; }
    public void HideRangesAroundActiveObjects() => Activate = false;

    public void AddPlant(Plant plant)
    {
        if (plants.Contains(plant))
            return;
        plants.Add(plant);
        AISession.GetInstance()?.PlantsAreaMap.Occupy(new(plant.Transform.Position, keepsFree));
    }

    public void RemovePlant(Plant plant)
    {
        if (plants.Remove(plant))
            AISession.GetInstance()?.PlantsAreaMap.Free(plant.Transform.Position);
    }
}
