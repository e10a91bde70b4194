using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>A piece of gear as the items document describes it.</summary>
public sealed class CardKind(Json item)
{
    readonly GearRarity rarity = GearRarity.Find(item["rarity"].Text) ?? throw new FormatException($"{item["itemID"].Text} has no known rarity.");

    public string Id { get; } = item["itemID"].Text;
    public string Slot { get; } = item["category"].Text;
    public int League { get; } = item["unlocks_at_league"].Int;
    public Json Attributes { get; } = item["attributes"];
    public string Rarity => rarity.Name;
    public int GearPoints => rarity.Points;
    public Currency Dust => rarity.Dust;
}
