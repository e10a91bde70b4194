namespace Ruckus.Game;

/// <summary>The level tables of the items document as the match reads them.</summary>
public sealed class ItemsDefinitionDAO
{
    public sealed class ItemLevelDAO
    {
        public int level;

        /// <summary>Percent.</summary>
        public int value_coefficient;
    }

    public sealed class ItemRarityDAO
    {
        public List<ItemLevelDAO> common = [], rare = [], epic = [];
    }

    public ItemRarityDAO levels = new();

    public ItemLevelDAO? FindItem(string rarity, int level) => GetAllItemsByRarity(rarity).Find(row => row.level == level);

    public List<ItemLevelDAO> GetAllItemsByRarity(string rarity) => rarity switch
    {
        "common" => levels.common,
        "rare" => levels.rare,
        _ => levels.epic,
    };

    public override string ToString() => $" common {levels.common.Count} rare {levels.rare.Count} epic {levels.epic.Count}";
}
