using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What a hero or a dress can be had for, in each currency. A press shows what there is to have, before anything is paid.</summary>
public sealed class BuyHeroPrice : Button
{
    public BuyHeroPrice(HeroOffer offer)
    {
        Name = "buy";
        Style = Theme.Positive;
        Height = 60;
        var isTight = HubCanvas.IsNarrow || offer.Prices.Any(price => offer.UsualPrice(price.Currency) is not null); // that takes more room
        Children =
        [
            new Label { Key = "buy_hero", Dock = Dock.TopStrip, Height = 22, Align = Align.Centre, PassesPointer = true, Style = Theme.Positive.Text with { Size = 16 } },
            new Row
            {
                Dock = Dock.Fill, Margin = (8, 20, 8, 0), Gap = isTight ? 4 : 8, Along = Align.Centre, PassesPointer = true,
                Children = [.. offer.Prices.SelectMany((one, place) => place == 0 ? [Price(one, offer, isTight)] : (Element[])[Or(), Price(one, offer, isTight)])],
            },
        ];
    }

    static Row Price((CurrencyType Currency, int Amount) price, HeroOffer offer, bool isSmall) => new()
    {
        Gap = 3, Children =
        [
            .. offer.UsualPrice(price.Currency) is { } usual
                ? (Element[])[new PriceButton.Struck(Localization.Number(usual)) { Style = Theme.Number with { Size = 14, Colour = 0xD8F2D0 } }] : [],
            new Image(Pictures.Find(UICoinHandler.PictureOf(price.Currency))) { Size = new(isSmall ? 22 : 26) },
            new Label(Localization.Number(price.Amount)) { Style = Theme.Number with { Size = isSmall ? 16 : 19 }, Overflow = Overflow.Run },
        ],
    };

    static Label Or() => new() { Key = "price_or", Style = Theme.Small with { Colour = 0xD8F2D0 }, Overflow = Overflow.Run };
}
