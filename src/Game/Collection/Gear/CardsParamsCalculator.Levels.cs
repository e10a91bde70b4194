using Ruckus.Engine;

namespace Ruckus.Game;

// What a card's next level asks for and what its level is worth. An unknown rarity answers with a number out of reach.
static partial class CardsParamsCalculator
{
    const int unknown = 99999;

    /// <summary>One level of a rarity. What it asks for is the way from the level before.</summary>
    sealed record LevelStats(int xp, int cardCost, int softCost, float value_coefficient, int dust);

    static LevelStats[][] levels = [[], [], []];

    public static int GetMaxLevel(ItemRarity rarity) => Table(rarity)?.Length ?? unknown;

    public static int GetNextLevelRequirements(ItemRarity rarity, int level) => Next(rarity, Math.Max(level, 1))?.cardCost ?? unknown;
    public static int GetNextLevelXPreward(ItemRarity rarity, int level) => Next(rarity, Math.Max(level, 1))?.xp ?? unknown;
    public static int GetNextLevelCost(ItemRarity rarity, int level) => level < 1 ? 10 : Next(rarity, level)?.softCost ?? unknown;

    /// <summary>Dust for one more copy.</summary>
    public static int GetCardCostDust(ItemRarity rarity, int level) => level < 1 ? 0 : Next(rarity, level)?.dust ?? unknown;

    /// <summary>What the card's attributes are multiplied by.</summary>
    public static float GetAtributeFactor(int level, ItemRarity rarity)
    {
        if (Table(rarity) is not { } table)
            return unknown;
        level = Math.Max(level, 1);
        return level > table.Length ? 0 : table[level - 1].value_coefficient / 100;
    }

    /// <summary>The copies held suffice for every level that is left.</summary>
    public static bool ReachedMaxCards(ItemRarity rarity, int level, int quantity)
    {
        var last = GetMaxLevel(rarity);
        if (level >= last)
            return true;
        var needed = 0;
        for (; level < last; level++)
            if (quantity < (needed += GetNextLevelRequirements(rarity, level)))
                return false;
        Log.Info($"ReachedMaxCards {needed}");
        return true;
    }

    /// <summary>For the texts that tell what each rarity takes.</summary>
    public static object?[] PointsOfRarities => [.. GearRarity.All.Select(rarity => (object)rarity.Points)];

    /// <summary>Gear points that the dearest cards take, one for each slot: nobody can use more.</summary>
    public static int MostPoints => Slots.Length * GearRarity.All.Max(rarity => rarity.Points);

    /// <summary>Gear points that a card takes.</summary>
    public static int ItemPointsForRarity(ItemRarity rarity) => GearRarity.Find($"{rarity}")?.Points ?? 0;

    /// <summary>Cards to collect for a step of a hero's adventure, the same for each.</summary>
    public static int GetNextLevelRequirementsAdventure(int _) => 5;

    static LevelStats[]? Table(ItemRarity rarity) => (int)rarity is >= 0 and < 3 ? levels[(int)rarity] : null;

    /// <summary>The level after this one, all zeros after the last; null for an unknown rarity.</summary>
    static LevelStats? Next(ItemRarity rarity, int level) => Table(rarity) is not { } table ? null : level < table.Length ? table[level] : new(0, 0, 0, 0, 0);

    static LevelStats[][] ReadLevels(Json? document) =>
    [
        .. new[] { ItemRarity.common, ItemRarity.rare, ItemRarity.epic }.Select(rarity => document?["levels"][rarity.ToString()]
            .Select(row => new LevelStats(row["experience"].Int, row["card_required"].Int, row["level_up_price"].Int,
                row["value_coefficient"].Float, row["dust"].Int))
            .ToArray() ?? []),
    ];
}
