namespace Ruckus;

/// <summary>What the shop offers a player today.</summary>
public sealed class ShopItems
{
    public List<Shop_Items> shop_items = [];
}

/// <summary>An offer, or a part of one.</summary>
public sealed class Shop_Items
{
    /// <summary>What <see cref="expires"/> says of an offer that stays.</summary>
    public const string None = "null";

    /// <summary>A <see cref="currencyType"/> that no purse holds.</summary>
    public const string RealMoney = "real_currency";

    public string itemID = "", type = "";

    /// <summary>1 for what is bought already.</summary>
    public int purchased;

    /// <summary>Older programs read that.</summary>
    public string date_select = None;
    public int price;
    public string currencyType = "";

    /// <summary>How much of it there is.</summary>
    public int value;

    /// <summary>What its ribbon says: "save" or "bonus", and how much.</summary>
    public string label_type = "", label_content = "";
    public string expires = None;
    public List<Shop_Items> subitems = [];
}
