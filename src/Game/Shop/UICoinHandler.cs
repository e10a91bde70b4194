using static Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>Names and pictures of all that can be earned and spent.</summary>
public static class UICoinHandler
{
    /// <summary>What prices and rewards are counted in.</summary>
    public enum CurrencyType
    {
        soft, hard, xp, commonDust, rareDust, epicDust, blackMarketHeroTiles, blackMarketSkinTiles, key,
        glider_0, glider_1, glider_2, glider_3, glider_4, glider_5, glider_6, glider_7, glider_8, glider_9, glider_10,
    }

    /// <summary>As the backend counts them.</summary>
    public static CurrencyType GetCurrencyTypeByIndex(int index) => index switch
    {
        2 => hard, 3 => commonDust, 4 => rareDust, 5 => epicDust, 6 => blackMarketHeroTiles, 7 => blackMarketSkinTiles, _ => soft,
    };

    /// <summary>The key of its name.</summary>
    public static string GetCurrencyTypeLocalization(CurrencyType type) => type switch
    {
        soft => "soft_name", hard => "hard_name", xp => "xp", commonDust => "dust_common_name", rareDust => "dust_rare_name", epicDust => "dust_epic_name",
        blackMarketHeroTiles => "tile_hero_name", blackMarketSkinTiles => "tile_skin_name", _ => "undefined",
    };

    /// <summary>The name of its picture.</summary>
    public static string PictureOf(CurrencyType type) => type switch { blackMarketHeroTiles => "heroTile", blackMarketSkinTiles => "skinTile", _ => $"{type}" };
}
