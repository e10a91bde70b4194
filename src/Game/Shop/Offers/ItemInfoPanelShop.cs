using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>A card of the day up close: what it is, how many copies there are, and how far they bring the player.</summary>
public static class ItemInfoPanelShop
{
    [Page]
    static Sheet Example()
    {
        itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        return Make(() => { }, new(new() { itemID = "angry_toaster", type = "items", price = 200, currencyType = "soft_currency", value = 4 }));
    }

    /// <param name="bought">The copies are the player's. The card has been put away by then.</param>
    public static void Open(ShopCardsItemModel offer, Action bought)
    {
        ZQK.AnalyticsManager.SmartlookEvent($"{offer.itemType}");
        GuiOrganize.instance.OrNull()?.Put(Make(bought, offer));
    }

    static Sheet Make(Action bought, ShopCardsItemModel offer)
    {
        var (rarity, owned) = (GetItemRarity(offer.itemID), GetCardObject(offer.itemID));
        var (copies, level) = (owned?.GetCardNumber() ?? 0, Math.Max(1, owned?.GetItem().GetLevel() ?? 1));
        var isAtTop = level >= GetMaxLevel(rarity);
        var bar = new GainBar(copies, GetNextLevelRequirements(rarity, level)) { Width = 236, Height = 26, IsActive = !isAtTop };
        PriceButton? buy = offer.purchased ? null : new(offer) { Size = new(210, 62) };
        var stand = new Stand(offer.Picture, Tones.Of(rarity), bar);
        var item = (owned ?? GetCatalogue(GetItemType(offer.itemID)).Find(card => card.GetItem().GetCardID() == offer.itemID))?.GetItem();
        var sheet = new Sheet(offer.itemID, stand, new Column
        {
            Gap = 14, Children =
            [
                new Row
                {
                    Gap = 10, Children =
                    [
                        ItemInfoPanel.Tag($"rarity_{rarity}", Tones.Of(rarity)), ItemInfoPanel.Tag($"item_type_{GetItemType(offer.itemID)}", Theme.Blue),
                        ItemInfoPanel.Tag(isAtTop ? "max_level" : "card_level", Theme.Ground, level),
                    ],
                },
                new Label { Key = $"{offer.itemID}_desc", Height = 50, Fits = true, Style = Theme.Body with { Colour = Theme.Soft } },
                .. item is null ? [] : ItemFacts.Rows(item, level, level),
                new Row
                {
                    Gap = 14, Back = Theme.Well, Padding = (14, 8), Children =
                    [
                        new Image(Pictures.Find($"card_{rarity}")) { Size = new(44) },
                        new Label
                        {
                            Key = offer.purchased ? "sold_out" : "copies_offered", Values = [offer.value], Grow = 1, Height = 30,
                            Fits = true, Style = Theme.Body
                        }
                    ],
                },
            ],
        }, new CurrencyPanelUI(), buy is null ? [] : [buy]);
        if (buy is not null)
            buy.Clicked = () => ShopCardsPresenter.OnItemBuy(offer, buy, stand, () =>
            {
                if (sheet != null)
                    sheet.Close();
                bought();
            });
        sheet.WhileSeen(() => ShopCardsPresenter.OnCardsRefreshed += Follow, () => ShopCardsPresenter.OnCardsRefreshed -= Follow);
        return sheet;

        // At midnight other cards take its place.
        void Follow()
        {
            if (!ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).Any(one => one.itemID == offer.itemID))
                sheet.Close();
        }
    }
}
