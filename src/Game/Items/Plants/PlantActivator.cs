using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The one plant that a hero carries for placing.</summary>
public sealed class PlantActivator
{
    Template? plant;

    /// <summary>What was carried stands in the arena now.</summary>
    public event Action<Plant?>? PlantCreated;

    public bool InPlantingMode { get; set; }
    public void AddPlantToActivator(Template template) => plant = template;
    public Template? GetPlantFromActivator() => plant;

    public void RemovePlantFromActivator(Plant? created)
    {
        plant = null;
        PlantCreated?.Invoke(created);
    }
}
