using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The client's one model of gear: which cards exist, which the player owns, and what each hero wears.</summary>
public static partial class CardsParamsCalculator
{
    public enum ItemType { head, ring, weapons, legs, boots, chest, COUNT, undefined }

    public enum ItemRarity { common, rare, epic, undefined }

    public enum CardType { items, adventure, currency, plants, lobbypowers, heropowers, hero }

    /// <summary>The six places for gear.</summary>
    public static readonly ItemType[] Slots = [ItemType.head, ItemType.ring, ItemType.weapons, ItemType.legs, ItemType.boots, ItemType.chest];

    /// <summary>The items document.</summary>
    public static Json? itemsJson
    {
        get;
        set
        {
            field = value;
            levels = ReadLevels(value);
        }
    }

    public static ItemType GetItemType(string id) =>
        Definition(id) is { IsObject: true } entry ? EnumUtils.ParseEnum<ItemType>(entry["category"].Text) : ItemType.undefined;

    public static ItemRarity GetItemRarity(string id) =>
        Definition(id) is { IsObject: true } entry ? EnumUtils.ParseEnum<ItemRarity>(entry["rarity"].Text) : ItemRarity.undefined;

    public static string GetItemIcon(string id) => Definition(id)["icon"].Text;

    /// <summary>The list of what the card gives; nothing for an unknown one.</summary>
    public static Json GetItemAtribute(string id) => Definition(id)["attributes"];

    public static string GetItemName(string id) => Texts.Find(id);
    public static string GetPlantName(string id) => Texts.Find(id);
    public static string GetHeroPowerName(string id) => Texts.Find(id.Replace("sp", "Skin0Weapon"));
    public static string GetLobbyPowerName(string id) => Texts.Find($"{id}Name");

    /// <summary>Orders each three consecutive entries by their column; no entry leaves its group.</summary>
    public static void SortItems()
    {
        if (itemsJson is null)
            return;
        var items = itemsJson["items"];
        for (var i = 0; i + 2 < items.Count; i += 3)
        {
            Json[] sorted = [.. new[] { items[i], items[i + 1], items[i + 2] }.OrderBy(entry => entry["column"].Int)];
            for (var place = 0; place < 3; place++)
                items[i + place] = sorted[place];
        }
    }

    static Json Definition(string id) => itemsJson?["items"].FirstOrDefault(entry => entry["itemID"].Text == id) ?? Json.Parse("");
}
