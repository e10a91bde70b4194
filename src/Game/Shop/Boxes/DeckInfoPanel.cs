using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>What a pack holds, told before it is bought: all of it is certain, and only which cards they are is left to chance.</summary>
public static class DeckInfoPanel
{
    [Page]
    static Sheet Example()
    {
        itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        LoadDeckInfo(Resources.Text("league_decks") ?? "{}");
        return Make(DeckType.shopDeck2, new(new() { itemID = "shopDeck2", type = "deck", price = 100, value = 1 }));
    }

    /// <summary>Opens a box that is for sale.</summary>
    public static void Open(ShopCardsItemModel offer)
    {
        ZQK.AnalyticsManager.SmartlookEvent($"{offer.itemType}");
        GuiOrganize.instance.OrNull()?.Put(Make(GetDeckType(offer.itemID), offer));
    }

    /// <summary>Opens a box that comes by itself.</summary>
    /// <param name="more">How far the way to it is, or when it comes.</param>
    public static void Open(DeckType deck, Element? more = null, params Element[] deeds) => GuiOrganize.instance.OrNull()?.Put(Make(deck, null, more, deeds));

    /// <summary>All matches of the day are won, and the chest has been opened.</summary>
    static bool IsDone(DeckType type) => type == DeckType.dailyDeck && AccountUserLoginData.IfAny is { taskMax: > 0 } account && account.taskProgress >= account.taskMax;

    static Sheet Make(DeckType type, ShopCardsItemModel? offer, Element? more = null, params Element[] deeds)
    {
        var league = (AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1;
        var deck = GetDeck(league, type) ?? new();
        if (type == DeckType.dailyDeck && AccountUserLoginData.IfAny is { Record.booster: true } account)
            deck = deck.With(SpecialOfferBanner.BoostOf(account, ShopCardsItemModel.ShopItemType.daily_deck_boost));
        var (stand, money) = (new Stand(UICoinHandler.PictureOf(type), 0x5CB860), new CurrencyPanelUI());
        money.ShowHideDust(deck.commonDust + deck.rareDust + deck.epicDust > 0);
        PriceButton? buy = offer is null ? null : new(offer) { Size = new(210, 62) };
        var sheet = new Sheet($"{type}", stand, new Column
        {
            Gap = 14, Children =
            [
                new Label { Key = IsDone(type) ? "daily_deck_taken" : $"{type}Description", Values = [AccountUserLoginData.IfAny?.taskMax], Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Body },
                new Label
                {
                    Key = "pack_inside", Values = [league], Height = 26, Fits = true, Overflow = Overflow.Run,
                    Style = Theme.Body with { Colour = Theme.Soft }
                },
                new Column { Gap = 8, Children = [.. PurchaseInfo.Inside(deck).Select(kind => Line(kind, league))] },
                .. more is null ? (Element[])[] : [more],
            ],
        }, money, buy is null ? deeds : [buy]);
        if (buy is not null)
            buy.Clicked = () => ShopCardsPresenter.OnItemBuy(offer!, buy, stand, () =>
            {
                if (sheet != null)
                    sheet.Destroy();
            });
        return sheet;
    }

    /// <summary>How much of it there is. With cards also among how many kinds they are drawn, each as likely as the other.</summary>
    static Row Line(PurchaseInfo.Kind kind, int league)
    {
        // A league without any of them borrows those that come first.
        var leagues = itemsJson?["items"].Where(item => item["rarity"].Text == $"{kind.Rarity}").Select(item => item["unlocks_at_league"].Int).ToArray() ?? [];
        var kinds = leagues.Length == 0 ? 0 : leagues.Count(first => first <= Math.Max(league, leagues.Min()));
        return new()
        {
            Height = 42, Gap = 12, Back = Theme.Well, Padding = (8, 0, 16, 0), Children =
            [
                new Image(Pictures.Find(kind.Picture)) { Size = new(32) },
                new Label
                {
                    Key = kind.Key, Width = 140, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Colour = kind.Colour }
                },
                new Label
                {
                    Key = kinds > 0 ? "out_of_kinds" : null, Values = [kinds], Grow = 1, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Small
                },
                new Label(Localization.Number(kind.Amount)) { Style = Theme.Number with { Size = 21, Colour = kind.Colour } },
            ],
        };
    }
}
