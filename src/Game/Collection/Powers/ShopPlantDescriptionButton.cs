using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The picture of a plant that comes along. While the pointer rests there it is described.</summary>
public sealed class ShopPlantDescriptionButton : Button
{
    public ShopPlantDescriptionButton(PlantFactory.PlantType plantType, float size = 60)
    {
        PlantType = plantType;
        Name = $"{plantType}";
        Size = new(size);
        Back = Theme.Well;
        Children = [new Image(Pictures.Find($"plant_{plantType}")) { Dock = Dock.Fill, Margin = 3, Corner = 12, PassesPointer = true }];
        Entered = _ => ShopWeaponInfoPanel.ShowPlantInfo(this);
        Clicked = () => ShopWeaponInfoPanel.ShowPlantInfo(this);
    }

    internal PlantFactory.PlantType PlantType { get; }

    /// <summary>A button for each plant that gold will buy in the next match, in the order of its shop.</summary>
    internal static IEnumerable<ShopPlantDescriptionButton> Equipped(float size) =>
        ItemGenerator.Equipped.Select(plant => new ShopPlantDescriptionButton(ItemGenerator.getPlantType(plant.PlantID), size));
}
