using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What a range of places brings on the day of victories.</summary>
public sealed class SundaySmashData
{
    /// <summary>A range up to here has no last place.</summary>
    const int endless = 1_000_000;

    static readonly CurrencyType[] shown =
    [
        CurrencyType.hard, CurrencyType.commonDust, CurrencyType.rareDust, CurrencyType.epicDust, CurrencyType.blackMarketHeroTiles,
            CurrencyType.blackMarketSkinTiles,
    ];

    public int user_place_from, user_place_to, soft_currency, hard_currency, black_market_skin_tile, black_market_hero_tile, common_dust, rare_dust, epic_dust;

    public string Places => user_place_from == user_place_to ? $"{user_place_from}" : user_place_to < endless ? $"{user_place_from}-{user_place_to}"
        : $"{user_place_from}+";

    public int Amount(CurrencyType currency) => currency switch
    {
        CurrencyType.soft => soft_currency, CurrencyType.hard => hard_currency, CurrencyType.commonDust => common_dust, CurrencyType.rareDust => rare_dust,
        CurrencyType.epicDust => epic_dust, CurrencyType.blackMarketHeroTiles => black_market_hero_tile, CurrencyType.blackMarketSkinTiles =>
            black_market_skin_tile, _ => 0,
    };

    public Row Row() => new()
    {
        Name = Places, Height = 58, Padding = (14, 0), Gap = 16, Back = Theme.DarkCard,
        Children =
        [
            new Label(Places) { Width = 96, Align = Align.Centre, Style = Theme.Number with { Size = 22 } },
            .. shown.Prepend(CurrencyType.soft).Where(currency => Amount(currency) > 0).Select(currency => new Row
            {
                Gap = 4, Children =
                [
                    new Image(Pictures.Find(UICoinHandler.PictureOf(currency))) { Size = new(30) },
                    new Label($"{Amount(currency)}") { Style = Theme.Number with { Size = 18 } }
                ],
            }),
        ],
    };
}
