using Ruckus.Engine;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>One offer on a stage of its own: what is in it stands side by side, and a seal says what it saves. The week's offer, or the booster.</summary>
public sealed class SpecialOfferBanner : BasePanel
{
    const float apart = 0.07f;

    static readonly Surface
        curtain = new()
        {
            Fill = 0xF08A4C, FillBelow = 0xA8323C, Corner = 28, Edge = 0xFFC890, EdgeWidth = 4, Lip = 0x6A2430, LipHeight = 8, Shadow = 30, ShadowDrop = 10
        },
        blue = curtain with { Fill = 0x5AA0E8, FillBelow = 0x4B3F9E, Edge = 0xC0E0FF, Lip = 0x2A2360 },
        border = new() { Fill = Colour.White.With(0.35f), Corner = 1 },
        stamp = new() { Fill = 0x74CB74, FillBelow = 0x3C8E46, Corner = 56, Edge = Colour.White, EdgeWidth = 4, Shadow = 8, ShadowDrop = 3 };

    SpecialOfferBanner(ShopCardsItemModel offer) : base("offer")
    {
        (Dock, Order) = (Dock.Fill, Theme.OverAll - 4);
        var buy = new PriceButton(offer) { Dock = Dock.BottomCentre, Position = new(0, 24), Size = new(300, 72) };
        Children =
        [
            new Element { Name = "beside", Dock = Dock.Fill, Back = new() { Fill = Colour.Black.With(0.6f), Corner = 0 }, Clicked = Close },
            new Row { Dock = Dock.TopRight, Position = new(-HubPage.Edge, -20), Children = [new CurrencyPanelUI()] },
            new Element
            {
                Size = new(940, 540), Back = offer.itemType == ShopItemType.combo ? curtain : blue, Children =
                [
                    new Element
                    {
                        Dock = Dock.Fill, Margin = 6, Clips = true, PassesPointer = true,
                        Children = [new Rays { Size = new(1300), Position = new(0, 20), Colour = new Colour(1, 0.85f, 0.6f, 0.5f) }]
                    },
                    Title(offer),
                    new Row
                    {
                        Position = new(0, -14), Gap = 18, Align = Align.End, PassesPointer = true, Children = [.. SpecialBundleItemView.Parts(offer).SelectMany(Thing).SkipLast(1)]
                    }.As(out var things),
                    buy,
                    .. offer.percent_discount > 0 ? (Element[])[Seal(offer.percent_discount)] : [],
                    new Button
                    {
                        Name = "close", Dock = Dock.TopRight, Position = new(14, 14), Size = new(54, 52), Icon = Icons.Close,
                        Style = Theme.Quiet.ForIcon with { IconSize = 22 }, Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Close
                    }.As(out var close),
                ],
            }.As(out var stage),
        ];
        close.Add<PressedByEscape>();
        Add<OnlyPurse>();
        buy.Clicked = () => ShopCardsPresenter.AskToBuy(offer, buy, things, Close);
        buy.MeansSomethingNew(); // it may come unasked, with its price where the page before had "Continue"
        stage.PopIn();
        foreach (var (number, thing) in things.Children.Index())
            thing.PopIn(0.2f + number * apart);
        SoundManager.PlaySound(SoundType.BANNER_OPEN);
    }

    Column Title(ShopCardsItemModel offer)
    {
        var small = Theme.Body with { Outline = 0.08f };
        return new()
        {
            Dock = Dock.TopStrip, Margin = (110, 14, 110, 0), Gap = 4, Align = Align.Centre, PassesPointer = true,
            Children =
            [
                new Label { Key = "special_offer", Style = small, IsActive = offer.itemType != ShopItemType.custom }, // the booster is always there
                new Label
                {
                    Key = offer.Name, Width = 700, Height = 54, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 44 }
                },
                .. offer.itemType != ShopItemType.custom ? (Element[])[] : [new Label { Key = "booster_lasts", Values = [offer.Lasts], Style = small }],
                .. offer.expires is null ? (Element[])[]
                    : [new Row { Gap = 8, Children = [new Label { Key = "offer_ends", Style = small }, new Countdown(offer.SecondsLeft, Close)] }],
            ],
        };
    }

    [Page] static SpecialOfferBanner Example() => new(Offers(ShopItemType.combo).First());
    [Page("Booster account banner")] static SpecialOfferBanner Booster() => new(Offers(ShopItemType.custom).First());

    static IEnumerable<ShopCardsItemModel> Offers(ShopItemType type) =>
        ShopCardsItemModel.ReadAll(Resources.Text("itemsShopOffline") ?? "").Where(offer => offer.itemType == type);

    /// <summary>The first of its kind that isn't bought yet, while it lasts. Of several only this one counts.</summary>
    /// <param name="type">The week's offer, or the booster.</param>
    public static ShopCardsItemModel? Find(ShopItemType type)
    {
        if (AccountUserLoginData.IfAny is not { offlineMode: false } account || !(type == ShopItemType.combo ? GameVars.wSpecialOffer : GameVars.wBooster))
            return null;
        var offer = ShopCardsItemModel.ReadAll(account.shopJson).FirstOrDefault(one => one.itemType == type && !one.purchased);
        // The week's offer without an end is none.
        return offer is { IsOpen: true, subitems.Count: > 0 } && (offer.expires is not null || type == ShopItemType.custom) ? offer : null;
    }

    /// <summary>What one part of the booster adds, in percent.</summary>
    internal static int BoostOf(AccountUserLoginData account, ShopItemType part) =>
        ShopCardsItemModel.ReadAll(account.shopJson).SelectMany(offer => offer.subitems).FirstOrDefault(one => one.itemType == part)?.value ?? 0;

    /// <summary>Nothing when there is none, or while one is open.</summary>
    public static SpecialOfferBanner? Show(ShopItemType type = ShopItemType.combo)
    {
        if (Find(type) is not { } offer || GuiOrganize.instance.OrNull() is not { } hub || hub.MainMenu.Canvas!.Below<SpecialOfferBanner>().Any())
        {
            Log.Info($"offer - {WhyNot(type)}");
            return null;
        }
        Log.Info("offer - Offer is ok, read....");
        if (!GameVars.TEST_ORDER)
            ZQK.AnalyticsManager.SetEvent("SpecialOfferOn", [offer.itemID, AccountUserLoginData.Instance.country]);
        return hub.Put(new SpecialOfferBanner(offer));
    }

    static string WhyNot(ShopItemType type) =>
        ShopCardsItemModel.ReadAll(AccountUserLoginData.IfAny?.shopJson ?? "").FirstOrDefault(offer => offer.itemType == type) switch
        {
            null => "Offer does not exists...", { purchased: true } => "Already purchased...", { SecondsLeft: <= 1 } => "Offer is present, but expired...",
            _ => "Undefined offer status..",
        };

    void Close()
    {
        if (this == null || !IsActive)
            return;
        Dismiss();
    }

    static Element Seal(int times)
    {
        var seal = new Element
        {
            Dock = Dock.TopLeft, Position = new(-20, 20), Size = new(112), Angle = 10, PassesPointer = true, Back = stamp,
            Children =
            [
                new Label
                {
                    Key = "value_shop_items", Values = [times], Width = 88, Height = 72, Fits = true, Align = Align.Centre, Along = Align.Centre,
                    Style = Theme.Heading with { Size = 27, Outline = 0.08f, LineHeight = 1 }
                },
            ],
        };
        seal.PopIn(0.9f);
        return seal;
    }

    /// <summary>What stands together, and what parts it from the next one: a plus, or a line between the parts of the booster.</summary>
    static IEnumerable<Element> Thing(ShopCardsItemModel[] parts)
    {
        yield return parts is [var one] ? Thing(one) : new Row { Gap = 10, Align = Align.End, Children = [.. parts.Select(Thing)] };
        yield return parts[0].Kind.IsBoost ? new Element { Size = new(2, 190), Back = border }
            : new Label("+") { Margin = (0, 0, 0, 96), Style = Theme.Title with { Size = 36 } };
    }

    static Column Thing(ShopCardsItemModel part)
    {
        var isBoost = part.Kind.IsBoost;
        var size = isBoost ? 96 : part.Kind.Money is not null ? 130 : 200;
        return new()
        {
            Gap = 6, Align = Align.Centre, Children =
            [
                new Image(Pictures.Find(part.Picture)) { Size = new(size) },
                part.Kind.Opens ? Inside(part) : new Label(part.Kind.Amount(part))
                {
                    Height = 38, Overflow = Overflow.Run, Style = Theme.Number with { Size = 32, Colour = 0xFFE07A }
                },
                new Label
                {
                    Key = part.Name, Values = [part.value], Width = isBoost ? 188 : 210, Height = isBoost ? 66 : 28, Align = Align.Centre,
                        Fits = true,
                    Style = Theme.Body with { Size = 17, Outline = 0.1f, LineHeight = 1.1f }
                },
            ],
        };
    }

    /// <summary>Gold and cards of the pack, as it is in the player's league.</summary>
    internal static Grid Inside(ShopCardsItemModel part)
    {
        var deck = CardsParamsCalculator.GetDeck((AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1, CardsParamsCalculator.GetDeckType(part.itemID));
        return new()
        {
            Columns = 2, Gap = 2, Cell = new(100, 20), Padding = (6, 3), Back = Theme.Pill with { Corner = 10 }, Children = deck is null ? [] : [.. PurchaseInfo.Inside(deck).Select(kind =>
                new Label($"{Localization.Localize(kind.Key)} {Localization.Number(kind.Amount)}")
                {
                    Height = 20, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                    Style = Theme.Number with { Size = 16, Colour = kind.Colour, Outline = 0.12f }
                })]
        };
    }
}
