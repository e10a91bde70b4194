using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a range of places brings on the day of victories.</summary>
public sealed class SundaySmashData
{
    /// <summary>A range up to here has no last place.</summary>
    const int endless = 1_000_000;

    public int user_place_from, user_place_to, soft_currency, hard_currency, black_market_skin_tile, black_market_hero_tile, common_dust, rare_dust, epic_dust;

    public string Places => user_place_from == user_place_to ? $"{user_place_from}" : user_place_to < endless ? $"{user_place_from}-{user_place_to}"
        : $"{user_place_from}+";

    /// <summary>What places bring among so many.</summary>
    public static IEnumerable<SundaySmashData> Among(int people, IEnumerable<SundaySmashData> all) => people is 0 or >= VictoryPlaces.Meant ? all
        : all.Select(row =>
        {
            int[] places = [.. Enumerable.Range(1, people).Where(place => VictoryPlaces.Among(people, place) is var one && one >= row.user_place_from && one <= row.user_place_to)];
            var own = (SundaySmashData)row.MemberwiseClone();
            (own.user_place_from, own.user_place_to) = (places.FirstOrDefault(), places.LastOrDefault());
            return own;
        }).Where(row => row.user_place_from > 0);

    public int Amount(Currency currency) => Records.Number(this, currency.InRequests());

    /// <summary>Gold comes on top of what is told.</summary>
    public Row Row() => new()
    {
        Name = Places, Height = 58, Padding = (14, 0), Gap = 16, Back = Theme.DarkCard,
        Children =
        [
            new Label(Places) { Width = 96, Align = Align.Centre, Style = Theme.Number with { Size = 22 } },
            .. Currencies.All.Where(currency => currency != Currency.Soft && Amount(currency) > 0).Select(currency => new Row
            {
                Gap = 4, Children =
                [
                    new Image(Pictures.Find(currency.Picture())) { Size = new(30) },
                    new Label(Localization.Number(Amount(currency))) { Style = Theme.Number with { Size = 18 } }
                ],
            }),
        ],
    };
}
