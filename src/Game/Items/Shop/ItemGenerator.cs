using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One plant of a player's collection, as the documents list it.</summary>
public sealed record PlantRecord(int PlantID, int Price, int Level);

/// <summary>Turns collected plants into offers.</summary>
public static class ItemGenerator
{
    public const int maxPlantSlots = 3;

    static readonly PlantFactory.PlantType[] types =
    [
        PlantFactory.PlantType.none, PlantFactory.PlantType.Range, PlantFactory.PlantType.Heal,
        PlantFactory.PlantType.Vulcano, PlantFactory.PlantType.Destroyer,
        PlantFactory.PlantType.Tank, PlantFactory.PlantType.Catapult, PlantFactory.PlantType.CatapultRange,
    ];

    public static PlantFactory.PlantType getPlantType(int shopId) => shopId >= 0 && shopId < types.Length ? types[shopId] : PlantFactory.PlantType.none;
    public static int Id(PlantFactory.PlantType type) => Math.Max(0, Array.IndexOf(types, type));

    public static PlantFactory.PlantType getPlantType(GameVars.TypeOfCategory category) => category switch
    {
        GameVars.TypeOfCategory.plant_range => PlantFactory.PlantType.Range,
        GameVars.TypeOfCategory.plant_health => PlantFactory.PlantType.Heal,
        GameVars.TypeOfCategory.plant_vulcano => PlantFactory.PlantType.Vulcano,
        GameVars.TypeOfCategory.plant_destroyer => PlantFactory.PlantType.Destroyer,
        GameVars.TypeOfCategory.plant_tank => PlantFactory.PlantType.Tank,
        GameVars.TypeOfCategory.plant_catapult_trap => PlantFactory.PlantType.Catapult,
        GameVars.TypeOfCategory.plant_catapult_range => PlantFactory.PlantType.CatapultRange,
        _ => PlantFactory.PlantType.none,
    };

    extension(PlantShopItem plant)
    {
        public PlantFactory.PlantType Kind => getPlantType(plant.plantID);
    }

    extension(PlantShopBase shop)
    {
        /// <summary>Plants that come along, in their order.</summary>
        public IEnumerable<PlantShopItem> Equipped => shop.plants.Where(plant => plant.equipped).OrderBy(plant => plant.position);
    }

    public static List<PlantRecord> Read(string plants) => [.. Json.Parse(plants)["plants"].Select(Read)];

    /// <summary>What the player of this machine has chosen at home, in his order.</summary>
    public static List<PlantRecord> Equipped => [.. (AccountUserLoginData.IfAny?.Record.plantShop.Equipped ?? [])
        .Take(maxPlantSlots).Select(plant => new PlantRecord(plant.plantID, plant.price, plant.level))];

    static PlantRecord Read(Json plant) => new(plant["plantID"].Int, plant["price"].Int, plant["level"].Int);

    public static List<ShopItem> GetAvailableItemsServer(IEnumerable<PlantRecord> plants) =>
        [.. plants.Take(maxPlantSlots).Select(plant => new ShopItem(plant.PlantID, plant.Price, plant.Level))];

    public static List<ShopItem> GetRandomAvailableItemsServer(List<PlantRecord> plants)
    {
        var left = plants.DistinctBy(plant => plant.PlantID).ToList();
        var drawn = new List<PlantRecord>();
        while (drawn.Count < maxPlantSlots && left.Count > 0)
        {
            var plant = Chance.Pick(left);
            left.Remove(plant);
            drawn.Add(plant);
        }
        return GetAvailableItemsServer(drawn);
    }
}
