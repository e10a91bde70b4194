using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using ShopItemType = Ruckus.Game.ShopCardsItemModel.ShopItemType;

namespace Ruckus.Game;

/// <summary>Buys each kind of offer, and shows it where it belongs: cards and boxes open, money flies into its purse.</summary>
public static class ShopCardsPresenter
{
    /// <summary>Seconds in which money flies into its purse. Until the player has seen that, a press is no further purchase.</summary>
    const float celebration = 1.5f;

    /// <summary>Something was bought, or the offers have changed.</summary>
    public static event Action? OnCardsRefreshed;

    /// <param name="by">What was pressed. It takes no other press until the player has seen what this one has brought.</param>
    /// <param name="from">The picture of the thing, from which it flies to where it belongs.</param>
    /// <param name="done">The player has it.</param>
    public static void OnItemBuy(ShopCardsItemModel offer, Control by, Element from, Action? done = null)
    {
        if (!CanBePaid(offer))
        {
            Deal.Lacking(UICoinHandler.CurrencyType.soft, by);
            return;
        }
        var (sound, name) = offer.itemType switch
        {
            ShopItemType.items => (SoundType.SHOP_BUY_CARD, "BuyCard"),
            ShopItemType.deck => IsDust(offer) ? (SoundType.SHOP_BUY_DUST, "BuyDust") : (SoundType.SHOP_BUY_DECK, "BuyDeck"),
            ShopItemType.soft => (SoundType.SHOP_BUY_GOLD, "BuyGold"),
            ShopItemType.glider => (default(SoundType?), "BuyGlider"), // it is heard as it flies
            ShopItemType.bundle => (SoundType.SHOP_BUY_GEMS, "BuyBundle"),
            _ => (SoundType.SHOP_BUY_BOOSTER, "BuySpecial"),
        };
        var isReal = offer.currencyType == ShopCardsItemModel.CurrencyType.real_currency;
        var mask = isReal ? LoadingPanel.Instance : null;
        mask?.showHide(true);
        if (!GameVars.TEST_ORDER)
            SmartlookEvent($"{offer.itemType}");
        var isAsked = Ask(offer, isReal ? 0 : (int)offer.price, by, answer =>
        {
            mask?.showHide(false);
            if (sound is { } heard)
                SoundManager.PlaySound(heard);
            if (!GameVars.TEST_ORDER)
                SetEvent(name, ToTell(offer));
            Deliver(offer, answer, from);
            done?.Invoke();
            if (offer.itemType is ShopItemType.soft or ShopItemType.bundle or ShopItemType.items or ShopItemType.glider)
                AccountUserLoginData.Instance.After(celebration, Finish);
            else
                Finish();
        }, book: isBought =>
        {
            Hold(isBought);
            if (offer.itemType is ShopItemType.items or ShopItemType.combo or ShopItemType.custom)
                offer.SetPurchased(isBought);
        }, failed: () => mask?.showHide(false), refused: isReal ? "no_real_money" : null);
        if (!isAsked)
            mask?.showHide(false);

        void Finish()
        {
            if (offer.itemType == ShopItemType.items)
                Reload(() => Hold(false)); // what is sold out is known before the player leaves
            else
            {
                Hold(false);
                if (offer.itemType == ShopItemType.glider && !IsPromised(offer))
                    OnCardsRefreshed?.Invoke(); // the next one comes when he has left: it would slide under his finger
                else
                    Reload();
            }
        }

        void Hold(bool isHeld)
        {
            if (by != null)
                by.IsUsable = !isHeld;
            if (offer.itemType == ShopItemType.items && GuiOrganize.instance.OrNull() is { } hub)
                hub.Panel<ShopCardsPanel>().CanLeave = !isHeld;
        }
    }

    /// <param name="done">With what a box held, if there was one.</param>
    static bool Ask(ShopCardsItemModel offer, int price, Control by, Action<Json?> done, Action<bool> book, Action failed, string? refused)
    {
        var id = offer.itemID;
        return offer.itemType switch
        {
            ShopItemType.items => Buy(new BuyCard { itemID = id }),
            ShopItemType.deck => Open(new BuyPack { deckID = id }),
            ShopItemType.soft => Buy(new BuyGold { packageID = id }),
            ShopItemType.glider => Open(new BuyGlider { gliderID = id }),
            ShopItemType.bundle => Buy(new BuyGems { packageID = id }),
            ShopItemType.combo => Open(new BuySpecialOffer { itemID = id }),
            ShopItemType.custom => Buy(new BuyBooster { itemID = id }),
            _ => throw new ArgumentException($"Nobody sells {offer.itemType}."),
        };

        bool Buy(IAsk<Nothing> ask) => Deal.Make(ask, price, offer.Currency, by, _ => done(null), book, failed, refused);
        bool Open(IAsk<Json> ask) => Deal.Make(ask, price, offer.Currency, by, done, book, failed, refused);
    }

    /// <summary>Cards and packs cost coins or gems; gold and gliders gems alone.</summary>
    static bool CanBePaid(ShopCardsItemModel offer) => offer.itemType switch
    {
        ShopItemType.items or ShopItemType.deck => offer.currencyType != ShopCardsItemModel.CurrencyType.real_currency,
        ShopItemType.soft or ShopItemType.glider => offer.currencyType == ShopCardsItemModel.CurrencyType.hard_currency,
        _ => true,
    };

    /// <summary>The week's offer holds this glider, too: there will be another one in its place.</summary>
    static bool IsPromised(ShopCardsItemModel glider) => ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).SelectMany(offer => offer.subitems)
        .Any(part => part.itemType == ShopItemType.glider && part.itemID == glider.itemID);

    static bool IsDust(ShopCardsItemModel offer) => offer.itemID.Contains("Dust");

    /// <summary>What was bought, and by whom.</summary>
    static string[] ToTell(ShopCardsItemModel offer)
    {
        var account = AccountUserLoginData.Instance;
        return offer.itemType == ShopItemType.glider ? [GetAnalyticsDataName($"{offer.itemType}{offer.itemID}"), $"{offer.price:0}", $"{offer.currencyType}"]
            : [offer.itemType == ShopItemType.items ? $"{CardsParamsCalculator.GetItemRarity(offer.itemID)}" : offer.itemID,
                $"{account.account_level}", $"{account.leagueLevel}"];
    }

    /// <param name="then">When the player has seen it, if that takes a while.</param>
    static void Deliver(ShopCardsItemModel offer, Json? answer, Element from, Action? then = null)
    {
        // The player sees in town what an offer or the booster has brought.
        if (offer.itemType is ShopItemType.combo or ShopItemType.custom && from != null)
            from.Above<ShopCardsPanel>()?.Close();
        var (account, money) = (AccountUserLoginData.Instance, from == null ? null : CurrencyPanelUI.Beside(from));
        switch (offer.itemType)
        {
            case ShopItemType.items:
                CardsParamsCalculator.LoadOwnedItems(null);
                break;
            case ShopItemType.deck:
                BoxOpenPanel.Open($"{answer}", CardsParamsCalculator.GetDeckType(offer.itemID), then);
                break;
            case ShopItemType.soft or ShopItemType.bundle:
                money?.Take(from!, offer.value, offer.itemType == ShopItemType.soft ? UICoinHandler.CurrencyType.soft : UICoinHandler.CurrencyType.hard);
                break;
            case ShopItemType.glider:
                if (!$"{answer}".Contains("exist") && int.TryParse(offer.itemID, out var glider))
                {
                    account.AddGlider(glider);
                    if (money != null)
                        UICoinHandler.SpendMoney(MoneyButton.Of(from!), money.generalMoney, Math.Max(1, offer.value), UICoinHandler.GetGliderTypeByID(glider),
                            forceAmount: true);
                }
                break;
            case ShopItemType.combo:
                MessageBox.Show(MessageBox.Type.Info, Localization.Localize("special_offer"), Localization.Localize("special_offer_purchased"));
                DeliverAll(offer.subitems, answer, from!);
                break;
            case ShopItemType.custom:
                account.Record.booster = true;
                MessageBox.Show(MessageBox.Type.Info, Localization.Localize("booster_purchased_title"), Localization.Localize("booster_purchased"));
                break;
        }
    }

    /// <summary>Money flies at once. Then the box is opened, and all else waits until that is done.</summary>
    static void DeliverAll(IReadOnlyList<ShopCardsItemModel> parts, Json? answer, Element from)
    {
        foreach (var part in parts.Where(part => part.itemType == ShopItemType.soft))
            Deliver(part, answer, from);
        if (parts.FirstOrDefault(part => part.itemType == ShopItemType.deck) is { } box)
            Deliver(box, answer, from, Rest);
        else
            Rest();

        void Rest()
        {
            foreach (var part in parts.Where(part => part.itemType is not (ShopItemType.soft or ShopItemType.deck)))
                Deliver(part, answer, from);
        }
    }

    /// <summary>What is sold out, or has a new price, is the services' word.</summary>
    public static void Reload(Action? then = null) => AccountUserLoginData.Instance.ReloadCardsShop(_ =>
    {
        then?.Invoke();
        OnCardsRefreshed?.Invoke();
    });

    /// <summary>The time of an offer is over. If nobody answers, or with nothing new, he is asked again after a while, as long as the town is there.</summary>
    internal static void Renew()
    {
        const float pause = 15;
        var account = AccountUserLoginData.Instance;
        if (account.IsShopRenewed)
            return;
        account.IsShopRenewed = true;
        var isRenewed = false;
        account.ReloadCardsShop(hasAnswer =>
        {
            isRenewed |= hasAnswer;
            if (hasAnswer)
                OnCardsRefreshed?.Invoke();
        });
        account.After(pause, () =>
        {
            account.IsShopRenewed = false;
            // A new log-in may have brought other offers meanwhile, and pages still show the old ones.
            if (GuiOrganize.instance != null && (!isRenewed || ShopCardsItemModel.ReadAll(account.shopJson).Any(offer => offer.SecondsLeft <= 0)))
                Renew();
        });
    }
}
