using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>A piece of gear as the items document describes it.</summary>
public sealed class CardKind(Json item)
{
    public string Id { get; } = item["itemID"].Text;
    public string Slot { get; } = item["category"].Text;
    public string Rarity { get; } = item["rarity"].Text;
    public int League { get; } = item["unlocks_at_league"].Int;
    public Json Attributes { get; } = item["attributes"];

    /// <summary>What wearing it takes of a hero's budget.</summary>
    public int GearPoints => Rarity switch { "common" => 1, "rare" => 2, _ => 3 };

    public Currency Dust => Rarity switch { "common" => Currency.CommonDust, "rare" => Currency.RareDust, _ => Currency.EpicDust };
}
