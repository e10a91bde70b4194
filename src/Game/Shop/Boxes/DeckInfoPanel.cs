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
        return Make(DeckType.shopDeck2, new(Json.Parse("""{"itemID": "shopDeck2", "type": "deck", "price": 100, "value": 1}""")));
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
                new Label { Key = $"{type}Description", Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Body },
                new Label
                {
                    Key = "pack_inside", Values = [league], Height = 26, Fits = true, Overflow = Overflow.Run,
                    Style = Theme.Body with { Colour = Theme.Soft }
                },
                new Contents(PurchaseInfo.Remaining(deck, [])),
                new Column
                {
                    Gap = 8, Children =
                    [
                        .. Line(ItemRarity.common, deck.commonCards, league), .. Line(ItemRarity.rare, deck.rareCards, league),
                        .. Line(ItemRarity.epic, deck.epicCards, league),
                    ],
                },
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

    /// <summary>So many copies, and the cards among which they are drawn, each as likely as the other.</summary>
    static IEnumerable<Element> Line(ItemRarity rarity, int count, int league)
    {
        if (count <= 0)
            yield break;
        // A league without any of them borrows those that come first.
        var leagues = itemsJson?["items"].Where(item => item["rarity"].Text == rarity.ToString()).Select(item => item["unlocks_at_league"].Int).ToArray() ?? [];
        var kinds = leagues.Count(first => first <= Math.Max(league, leagues.Min()));
        yield return new Row
        {
            Height = 42, Gap = 12, Back = Theme.Well, Padding = (8, 0, 16, 0), Children =
            [
                new Image(Pictures.Find($"card_{rarity}")) { Size = new(32) },
                new Label { Key = $"rarity_{rarity}", Width = 110, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Body },
                new Label { Key = "out_of_kinds", Values = [kinds], Grow = 1, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Small },
                new Label($"× {count}") { Style = Theme.Number with { Size = 21 } },
            ],
        };
    }
}
