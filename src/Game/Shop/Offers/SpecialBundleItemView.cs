using Ruckus.Engine;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>Several things together for one price, on the whole width of the shop.</summary>
sealed class SpecialBundleItemView : Element
{
    static readonly Surface
        special = new()
        {
            Fill = 0xF7A04A, FillBelow = 0xC4483E, Corner = 22, Edge = 0xFFD79A, EdgeWidth = 3, Lip = 0x6A2430, LipHeight = 6, Shadow = 12, ShadowDrop = 5
        },
        booster = special with { Fill = 0x5AA0E8, FillBelow = 0x4B3F9E, Edge = 0xC0E0FF, Lip = 0x2A2360 };

    internal SpecialBundleItemView(ShopCardsItemModel offer)
    {
        Name = offer.itemID;
        Height = 200;
        Back = offer.itemType == ShopItemType.combo ? special : booster;
        var isNarrow = HubCanvas.IsNarrow; // the things themselves take all the room there
        var buy = new PriceButton(offer) { Width = isNarrow ? 120 : 150, IsActive = !offer.purchased };
        Children =
        [
            new Element
            {
                Dock = Dock.Fill, Margin = 4, Clips = true, PassesPointer = true,
                Children = [new Rays { Dock = Dock.Left, Position = new(-110, 0), Size = new(440) }]
            },
            new Image(Pictures.Find(offer.Kind.Sign))
            {
                Dock = Dock.BottomLeft, Position = new(10, 10), Size = new(180), PassesPointer = true, IsActive = !isNarrow
            }.As(out var picture),
            new Column
            {
                Dock = Dock.Fill, Margin = (isNarrow ? 16 : 206, 18, isNarrow ? 14 : 20, 18), Along = Align.Between,
                Children =
                [
                    new Row
                    {
                        Gap = 14, Children =
                        [
                            new Label { Key = offer.Name, Grow = 1, Height = 44, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 32 } },
                            .. offer is not { itemType: ShopItemType.custom, purchased: false } ? (Element[])[] : [new Label
                            {
                                Key = "booster_lasts", Values = [offer.Lasts], MaxSize = new(240, 26), Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Outline = 0.08f }
                            }],
                            .. offer.expires is null ? (Element[])[] : [new Countdown(offer.SecondsLeft, ShopCardsPresenter.Renew)],
                        ],
                    },
                    new Row
                    {
                        Gap = 8, Children =
                        [
                            .. Parts(offer).Select(Tile), new Element { Grow = 1 }, buy,
                        ],
                    },
                ],
            },
            .. offer.percent_discount > 0 ? (Element[])[new Ribbon("value_shop_items", Ribbon.Less, offer.percent_discount)] : [],
        ];
        buy.Clicked = () => ShopCardsPresenter.AskToBuy(offer, buy, isNarrow ? buy : picture);
    }

    /// <summary>Of four parts, the two kinds of money at the end share a tile.</summary>
    internal static IEnumerable<ShopCardsItemModel[]> Parts(ShopCardsItemModel offer) =>
        offer is { itemType: ShopItemType.combo, subitems: [var first, var second, { Kind.Money: not null } money, var other] }
            ? [[first], [second], [money, other]] : offer.subitems.Chunk(1);

    static Element Tile(ShopCardsItemModel[] parts) => parts is [var one] ? Part(one) : new Row { Gap = 2, Children = [.. parts.Select(Part)] };

    /// <summary>Money and what a booster does are counted, and a hint tells more. All else has a name, and a pack tells what is in it and can be looked into.</summary>
    static Element Part(ShopCardsItemModel part) => part.Kind is { Money: null, IsBoost: false } ? new Row
    {
        Name = part.itemID, Height = 86, Back = Theme.Pill with { Corner = 16 }, Padding = (6, 0, 12, 0), Gap = 6, Align = Align.Centre,
        Clicked = part.Kind.Opens ? () => DeckInfoPanel.Open(CardsParamsCalculator.GetDeckType(part.itemID)) : null,
        Children =
        [
            new Image(Pictures.Find(part.Picture)) { Size = new(62), PassesPointer = true },
            new Column
            {
                Gap = 3, PassesPointer = true, Children =
                [
                    new Label
                    {
                        Key = part.Name, Fits = true, Style = Theme.Body with { Size = 17, Weight = Weight.Black },
                        MaxSize = part.Kind.Opens ? new(200, 22) : new(HubCanvas.IsNarrow ? 84 : 104, 72),
                        Overflow = part.Kind.Opens ? Overflow.Run : Overflow.Wrap
                    },
                    .. part.Kind.Opens ? (Element[])[SpecialOfferBanner.Inside(part)] : [],
                ],
            },
        ],
    } : new Element
    {
        Name = part.itemID, Size = new(74, 86), Back = Theme.Pill with { Corner = 16 },
        Children =
        [
            new Image(Pictures.Find(part.Picture)) { Dock = Dock.TopCentre, Position = new(0, -5), Size = new(56), PassesPointer = true },
            new Label(part.Kind.Amount(part)) { Dock = Dock.BottomCentre, Position = new(0, 3), Overflow = Overflow.Run, Style = Theme.Number with { Size = 18 } },
        ],
    }.Explained(part.Name, part.value);
}
