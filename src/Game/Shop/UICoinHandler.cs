namespace Ruckus.Game;

public static class UICoinHandler
{
    /// <summary>What prices and rewards are counted in.</summary>
    public enum CurrencyType
    {
        soft, hard, xp, commonDust, rareDust, epicDust, blackMarketHeroTiles, blackMarketSkinTiles, key,
        glider_0, glider_1, glider_2, glider_3, glider_4, glider_5, glider_6, glider_7, glider_8, glider_9, glider_10,
    }
}
