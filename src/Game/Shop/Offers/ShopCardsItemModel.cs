using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One offer of the shop, as the services make it.</summary>
public sealed class ShopCardsItemModel
{
    /// <summary>What is for sale, as the services call it. <see cref="Goods"/> has all else about each of them.</summary>
    public enum ShopItemType
    {
        items, pack, hard, bundle, soft, combo, hero, hero_skin, glider, deck, custom,
        deck_boost, soft_currency_boost, daily_deck_boost, trophy_deck_boost, undefined,
    }

    /// <summary>What it costs. The last is money of another kind.</summary>
    public enum CurrencyType { hard_currency, soft_currency, real_currency }

    /// <param name="entry">A type or currency that nobody knows leaves it <see cref="ShopItemType.undefined"/>.</param>
    public ShopCardsItemModel(Shop_Items entry)
    {
        itemID = entry.itemID;
        itemType = Enum.TryParse<ShopItemType>(entry.type, ignoreCase: true, out var type) && Enum.IsDefined(type) ? type : ShopItemType.undefined;
        if (entry.currencyType is not ("" or Shop_Items.None))
            if (Enum.TryParse<CurrencyType>(entry.currencyType, ignoreCase: true, out var known) && Enum.IsDefined(known))
                currencyType = known;
            else
                itemType = ShopItemType.undefined;
        purchased = entry.purchased > 0;
        if (entry.label_type is "save" or "bonus" && int.TryParse(entry.label_content, out var number))
            save = number;
        percent_discount = entry.label_type == "save" ? save : 0;
        (price, value) = (entry.price, entry.value);
        if (DateTime.TryParseExact(entry.expires, GameVars.TIME_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.None, out var end))
            expires = end;
        subitems = [.. entry.subitems.Select(part => new ShopCardsItemModel(part))];
        if (itemType == ShopItemType.custom)
            foreach (var boost in subitems.Where(part => !part.Kind.IsBoost))
                boost.itemType = ShopItemType.deck_boost;
        if (itemType == ShopItemType.combo && subitems.Count == 4)
            subitems = [subitems[2], subitems[3], subitems[0], subitems[1]]; // what there is one of comes before money
    }

    public string itemID { get; }
    public ShopItemType itemType { get; private set; }
    public CurrencyType currencyType { get; }
    public float price { get; }

    /// <summary>How much of it there is.</summary>
    public int value { get; }
    public bool purchased { get; private set; }

    /// <summary>A booster's days, in words.</summary>
    internal string Lasts => Countdown.Write(value * 24 * 3600);

    /// <summary>The number on its ribbon, and that of a reduced price.</summary>
    public int save { get; }
    public int percent_discount { get; }

    /// <summary>By the services' clock; none for what stays.</summary>
    public DateTime? expires { get; }
    public IReadOnlyList<ShopCardsItemModel> subitems { get; }

    public double SecondsLeft => expires is { } end ? TimeUtils.SecondsUntil(end) : double.PositiveInfinity;
    public bool IsOpen => !purchased && SecondsLeft > 1;
    public UICoinHandler.CurrencyType Currency =>
        currencyType == CurrencyType.soft_currency ? UICoinHandler.CurrencyType.soft : UICoinHandler.CurrencyType.hard;

    /// <summary>Costs money of another kind than the game's.</summary>
    public bool IsReal => currencyType == CurrencyType.real_currency;

    public Goods Kind => Goods.Of(this);
    public string Name => Kind.Name(this);
    public string Picture => Kind.Picture(this);

    /// <summary>Shows it as bought, or as not bought after all.</summary>
    internal void SetPurchased(bool isBought) => purchased = isBought;

    /// <summary>All offers of a document, without those that this program doesn't know.</summary>
    public static ShopCardsItemModel[] ReadAll(string shop) => shop == "" ? []
        : [.. Records.Read<ShopItems>(shop).shop_items.Select(entry => new ShopCardsItemModel(entry)).Where(offer => offer.itemType != ShopItemType.undefined)];
}
