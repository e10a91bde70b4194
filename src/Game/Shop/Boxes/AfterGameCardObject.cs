using Ruckus.Engine;
using CardType = Ruckus.Game.CardsParamsCalculator.CardType;
using ItemRarity = Ruckus.Game.CardsParamsCalculator.ItemRarity;
using ItemType = Ruckus.Game.CardsParamsCalculator.ItemType;

namespace Ruckus.Game;

/// <summary>A card of the draw after a match.</summary>
public sealed class AfterGameCardObject
{
    /// <summary>The slot of an item; <see cref="ItemType.COUNT"/> for all else.</summary>
    public ItemType category { get; set; }
    public ItemRarity difficult_level { get; set; }

    /// <summary>Copies that the player held before.</summary>
    public int current_card_count;
    public string cardID { get; set; } = "";
    public int quantity { get; set; }
    public CardType cardType { get; set; }
    public int level;

    /// <summary>1 when he hadn't one yet.</summary>
    public int isNew;

    public AfterGameCardObject(string record) : this(Json.Parse(record)) { }

    internal AfterGameCardObject(Json record)
    {
        cardType = EnumUtils.ParseEnum<CardType>(record["itemType"].Text);
        quantity = record["quantity"].Int;
        isNew = record["new"].Int;
        if (cardType == CardType.hero)
            return;
        category = cardType == CardType.items ? EnumUtils.ParseEnum<ItemType>(record["category"].Text) : ItemType.COUNT;
        if (cardType != CardType.adventure)
            cardID = record["itemID"].Text;
        if (cardType != CardType.currency)
            current_card_count = record["current_card_count"].Int;
        if (cardType is CardType.currency or CardType.adventure)
            return;
        difficult_level = EnumUtils.ParseEnum<ItemRarity>(record["rarity"].Text);
        level = record["level"].Int;
    }

    /// <param name="isExtra">Drawn beyond the free ones; only then it has a price.</param>
    public string ToJson(bool isExtra, int price) => Record(isExtra, price).ToString();

    internal Json Record(bool isExtra, int price)
    {
        var record = new Json
        {
            ["itemType"] = cardType.ToString(),
            ["itemID"] = cardID,
            ["quantity"] = $"{quantity}",
            ["rarity"] = difficult_level.ToString(),
            ["current_card_count"] = $"{current_card_count}",
            ["category"] = category.ToString(),
            ["level"] = $"{level}",
            ["new"] = $"{isNew}",
            ["bought"] = isExtra ? "1" : "0",
        };
        if (isExtra)
            record["price"] = $"{price}";
        return record;
    }
}
