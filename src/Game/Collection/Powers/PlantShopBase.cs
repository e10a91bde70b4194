namespace Ruckus.Game;

/// <summary>All plants of the account, in the order of the backend. Every answer about plants brings the whole of it.</summary>
public sealed class PlantShopBase
{
    public List<PlantShopItem> plants = [];

    /// <summary>In gems.</summary>
    public int plantsUnlockAllPrice;

    /// <summary>Plants that come along, in their order.</summary>
    public IEnumerable<PlantShopItem> Equipped => plants.Where(plant => plant.equipped).OrderBy(plant => plant.position);
}

public sealed class PlantShopItem
{
    public int plantID, level, position;

    /// <summary>Comes along to the next match; belongs to the player.</summary>
    public bool equipped, unlock;

    /// <summary>Of its balance entry and its figure.</summary>
    public string name = "";

    /// <summary>In the match's gold, in gems, and in gold for the next level.</summary>
    public int price, priceUnlock, upgradePrice;

    public PlantFactory.PlantType Kind => ItemGenerator.getPlantType(plantID);
}
