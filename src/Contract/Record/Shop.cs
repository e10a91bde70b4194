namespace Ruckus;

/// <summary>What the shop offers a player today.</summary>
public sealed class ShopItems { public List<Shop_Items> shop_items = []; }

/// <summary>An offer, or a part of one.</summary>
public sealed class Shop_Items
{
    /// <summary>What <see cref="expires"/> says of an offer that stays, and a <see cref="currencyType"/> that no purse holds.</summary>
    public const string None = "null", RealMoney = "real_currency";

    public string itemID = "", type = "";
    public int purchased;
    public string date_select = None;
    public float price;
    public string currencyType = "";
    public int value;

    /// <summary>What its ribbon says: "save" or "bonus", and how much.</summary>
    public string label_type = "", label_content = "";
    public string expires = None;
    public List<Shop_Items> subitems = [];
}
