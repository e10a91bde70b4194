using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A card for each kind of plant, raised by the copies of those that were planted.</summary>
public sealed class PlantsPanel() : PowerCards("plant_cards", CardsParamsCalculator.CardType.plants, CityConstructor.BuildingType.healthBuilding)
{
    [Page]
    static PlantsPanel Example()
    {
        ItemInfoPanel.ItemsForExamples();
        var panel = new PlantsPanel { IsActive = true };
        panel.SetOwnedItems("""[{"itemID": "Range", "level": 1, "quantity": 2, "new": 1}, {"itemID": "Tank", "level": 3, "quantity": 1}]""");
        return panel;
    }

    private protected override IEnumerable<string> Catalogue =>
        Enumerable.Range((int)PlantFactory.PlantType.Range, 6).Select(kind => $"{(PlantFactory.PlantType)kind}");
    private protected override PowerItem NewItem() => new PlantItem();
}
