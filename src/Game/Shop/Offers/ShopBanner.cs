using System.Globalization;
using Ruckus.Engine;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>What the shop has today, on the main screen: the day's cards with the time that they are there, and in turn whatever else is new to the player.</summary>
public static class ShopBanner
{
    public const float High = 112;

    static readonly Surface sold = new() { Fill = Colour.Black.With(0.5f), Corner = 9 };

    [Page]
    static Element Example()
    {
        var tonight = TimeUtils.GetCurrentCET().AddHours(20).ToString(GameVars.TIME_FORMAT, CultureInfo.InvariantCulture);
        var offers = (Resources.Text("itemsShopOffline") ?? "").Replace("2100-01-04 00:00:00", tonight); // the offline shop never closes
        return new() { Size = new(236, High), Children = [Make(ShopCardsItemModel.ReadAll(offers))] };
    }

    /// <summary>None while there is no shop.</summary>
    public static Element? Of(AccountUserLoginData account) => ShopCardsItemModel.ReadAll(account.shopJson) is { Length: > 0 } offers ? Make(offers) : null;

    static SliderBanner Make(ShopCardsItemModel[] offers)
    {
        List<SliderBannerElement> banners = [];
        if (offers.Where(offer => offer.itemType == ShopItemType.items).ToArray() is { Length: > 0 } cards)
            banners.Add(new("cards_today", new Row { Gap = 8, Children = [.. cards.Take(3).Select((card, place) => Card(card, place))] }, () =>
            {
                ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, "Shop3Cards");
                ShopCardsPanel.ShowShop(ShopItemType.items);
            }, cards[0].expires is null ? null : new Countdown(cards[0].SecondsLeft, ShopCardsPresenter.Renew)));
        if (offers.FirstOrDefault(offer => offer.itemType == ShopItemType.glider) is { } glider)
            banners.Add(Thing(glider.Name, glider.Picture, () => ShopCardsPanel.ShowShop(ShopItemType.glider)));
        if (SpecialOfferBanner.Find(ShopItemType.custom) is not null)
            banners.Add(Thing("booster", "toy_trophy", () => SpecialOfferBanner.Show(ShopItemType.custom)));
        if (AccountUserLoginData.IfAny?.playerHeroList.heroes.Find(hero => !hero.owned) is { } hero)
            banners.Add(Thing($"hero_{hero.hero_ID}", $"toy_{hero.hero_ID}_skin_0", () =>
            {
                HeroShopPanel.Shown = hero.hero;
                GuiOrganize.Open<HeroShopPanel>();
            }));
        return new([.. banners]) { Name = "shop today", Dock = Dock.Fill };
    }

    static SliderBannerElement Thing(string key, string picture, Action clicked) => new(key, new Image(Pictures.Find(picture)) { Size = new(70) }, clicked);

    /// <summary>How many there are, and how far the player has come with those that he has.</summary>
    static Element Card(ShopCardsItemModel offer, int place)
    {
        var (rarity, owned) = (CardsParamsCalculator.GetItemRarity(offer.itemID), CardsParamsCalculator.GetCardObject(offer.itemID));
        var (copies, needed) = (owned?.GetCardNumber() ?? 0, CardsParamsCalculator.GetNextLevelRequirements(rarity, owned?.GetItem().GetLevel() ?? 1));
        var card = new Element
        {
            Size = new(46, 58), Back = Tones.CardOf(rarity) with { Corner = 9, LipHeight = 3, Shadow = 0 },
            Children =
            [
                new Image(Pictures.Find(offer.Picture)) { Dock = Dock.Fill, Margin = (3, 1, 3, 14) },
                new Label($"×{offer.value}") { Dock = Dock.BottomCentre, Position = new(0, 9), Overflow = Overflow.Run, Style = Theme.Number with { Size = 14 }, IsActive = !offer.purchased },
                new Bar
                {
                    Dock = Dock.BottomStrip, Margin = (4, 0, 4, 4), Height = 7, IsActive = needed > 0, Value = needed > 0 ? (float)copies / needed : 0,
                    Colour = copies < needed ? Tones.Progress : Tones.Ready
                },
                new Element { Dock = Dock.Fill, Back = sold, IsActive = offer.purchased, Children = [new Image(Icons.Check) { Size = new(26) }] },
            ],
        };
        card.PopIn(place * 0.1f); // one after the other
        return card;
    }
}
