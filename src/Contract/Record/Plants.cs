namespace Ruckus;

/// <summary>All plants of the game, and which of them are the player's. Every answer about plants brings the whole of it.</summary>
public sealed class PlantShopBase
{
    /// <summary>In gems.</summary>
    public int plantsUnlockAllPrice;
    public List<PlantShopItem> plants = [];
}

public sealed class PlantShopItem
{
    public int id, userID, plantID;

    /// <summary>Of its balance entry and its figure.</summary>
    public string name = "";
    public int level;

    /// <summary>Comes along to the next match; belongs to the player.</summary>
    public bool equipped, unlock;
    public int position;

    /// <summary>In the match's gold, in gems, and in gold for the next level.</summary>
    public int price, priceUnlock, upgradePrice;
}
