using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The card ids that one hero wears, one for each slot.</summary>
public sealed class HeroEquippedItems
{
    public List<string> equippedCardList { get; set; } = [.. CardsParamsCalculator.Slots.Select(_ => "")];

    public HeroEquippedItems() { }

    public HeroEquippedItems(string json)
    {
        var document = Json.Parse(json);
        equippedCardList = [.. CardsParamsCalculator.Slots.Select(slot => document[slot.ToString()].Text)];
    }

    /// <summary>A slot without a card may hold an empty text, or the "null" of some replies.</summary>
    public static bool IsCard(string? id) => id is not (null or "" or "null");

    public void SetItemEuipped(CardsParamsCalculator.ItemType slot, string id) => equippedCardList[(int)slot] = id;
    public string GetItemIDForSlot(CardsParamsCalculator.ItemType slot) => equippedCardList[(int)slot];
    public bool HasEquippedItems() => equippedCardList.Exists(IsCard);
    public override string ToString() => string.Concat(equippedCardList.Select(id => $"{id} | "));
}
