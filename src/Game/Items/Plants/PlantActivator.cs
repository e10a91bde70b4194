using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The one plant that a hero carries for placing.</summary>
public sealed class PlantActivator
{
    Template? plant;
    public bool InPlantingMode { get; set; }
    public void AddPlantToActivator(Template template) => plant = template;
    public Template? GetPlantFromActivator() => plant;
    public void RemovePlantFromActivator() => plant = null;
}
