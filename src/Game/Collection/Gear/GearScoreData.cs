namespace Ruckus.Game;

/// <summary>What a worn card adds to the gear score: the same in every slot.</summary>
public static class GearScoreData
{
    public static int GetGearPower(CardsParamsCalculator.ItemRarity rarity, int level) => rarity switch
    {
        CardsParamsCalculator.ItemRarity.common => 30 + 9 * level,
        CardsParamsCalculator.ItemRarity.rare => 60 + 18 * level,
        CardsParamsCalculator.ItemRarity.epic => 105 + 30 * level,
        _ => 0,
    };
}
