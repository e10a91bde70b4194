namespace Ruckus.Game;

/// <summary>What one hero wears, as the backend tells it.</summary>
public sealed class HeroWithItems
{
    public int userID;
    public string hero_ID = "";
    public List<ItemSingle> items = [];
    public Itemsonhero itemsOnHero = new();
}

public sealed class ItemSingle
{
    public string itemID = "";
    public int level;
    public List<ItemAttribute> attributes = [];
    public string rarity = "";
}

public sealed class ItemAttribute
{
    public string type = "";

    /// <summary>A float, though the backend sends whole numbers: the items document may hold fractions, which must not get lost in local play.</summary>
    public float valuePerLevel;
    public int unlockOnLevel;
}

/// <summary>The same as one card id for each slot.</summary>
public sealed class Itemsonhero
{
    public int id, userID;
    public string heroID = "", head = "", ring = "", weapons = "", legs = "", boots = "", chest = "";
}
