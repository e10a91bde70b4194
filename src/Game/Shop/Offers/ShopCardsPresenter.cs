using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>Buys what the shop offers.</summary>
public static class ShopCardsPresenter
{
    /// <summary>Seconds in which money flies into its purse. Until the player has seen that, a press is no further purchase.</summary>
    const float celebration = 1.5f;

    /// <summary>Something was bought, or the offers have changed.</summary>
    public static event Action? OnCardsRefreshed;

    /// <summary>For a button that buys at the first press: whoever pays with gems is asked whether he means it.</summary>
    public static void AskToBuy(ShopCardsItemModel offer, Control by, Element from, Action? done = null)
    {
        if (offer.IsReal)
            OnItemBuy(offer, by, from, done);
        else
            RareMoney.Ask(offer.Name, (int)offer.price, offer.Currency, by, () => OnItemBuy(offer, by, from, done));
    }

    /// <param name="by">What was pressed. It takes no other press until the player has seen what this one has brought.</param>
    /// <param name="from">The picture of the thing, from which it flies to where it belongs.</param>
    /// <param name="done">The player has it.</param>
    public static void OnItemBuy(ShopCardsItemModel offer, Control by, Element from, Action? done = null)
    {
        var kind = offer.Kind;
        if (!kind.Takes.Contains(offer.currencyType))
        {
            LackOfFunds.Tell(UICoinHandler.CurrencyType.soft, by);
            return;
        }
        var isCard = kind is { IsSoldOnce: true, Opens: false }; // what is sold out is known before the player leaves
        var mask = offer.IsReal ? LoadingPanel.Instance : null;
        mask?.showHide(true);
        if (!GameVars.TEST_ORDER)
            SmartlookEvent($"{offer.itemType}");
        if (!kind.Sell!(offer, by, Bought, Book, () => mask?.showHide(false)))
            mask?.showHide(false);

        void Book(bool isBought)
        {
            Hold(isBought);
            if (kind.IsSoldOnce)
                offer.SetPurchased(isBought);
        }

        void Bought(Json? answer)
        {
            mask?.showHide(false);
            if (kind.IsSoldOnce)
                SellOut(offer);
            if (kind.Sound is { } sound)
                SoundManager.PlaySound(sound);
            if (!GameVars.TEST_ORDER)
                SetEvent(kind.Event, kind.Told(offer));
            kind.Bring(new(offer, answer, from));
            done?.Invoke();
            if (kind.Opens)
                Finish();
            else
                AccountUserLoginData.Instance.After(celebration, Finish);
        }

        void Finish()
        {
            if (!isCard)
                Hold(false);
            if (kind.IsOwned(offer) && !IsPromised(offer))
                OnCardsRefreshed?.Invoke(); // the next one comes when he has left: it would slide under his finger
            else
                Reload(isCard ? () => Hold(false) : null);
        }

        void Hold(bool isOn)
        {
            if (by != null)
                by.IsUsable = !isOn;
            if (isCard && GuiOrganize.instance.OrNull() is { } hub)
                hub.Panel<ShopCardsPanel>().CanLeave = !isOn;
        }
    }

    /// <summary>On all pages, also if nobody answers when the offers are asked for again.</summary>
    static void SellOut(ShopCardsItemModel sold)
    {
        var (account, type) = (AccountUserLoginData.Instance, $"{sold.itemType}");
        var shop = Json.Parse(account.shopJson);
        foreach (var offer in shop["shop_items"].Where(offer => offer["type"].Text == type && offer["itemID"].Text == sold.itemID))
            offer["purchased"] = 1;
        account.shopJson = $"{shop}";
    }

    /// <summary>The week's offer holds it, too: there will be another one in its place.</summary>
    static bool IsPromised(ShopCardsItemModel thing) => ShopCardsItemModel.ReadAll(AccountUserLoginData.Instance.shopJson).SelectMany(offer => offer.subitems)
        .Any(part => part.itemType == thing.itemType && part.itemID == thing.itemID);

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

/// <summary>What the player has just bought, on its way to where it belongs.</summary>
/// <param name="Answer">With what a box held, if there was one.</param>
/// <param name="From">The picture of the thing, from which it flies. It may be gone.</param>
/// <param name="Seen">What comes after a box.</param>
public sealed record Purchase(ShopCardsItemModel Offer, Json? Answer, Element From, Action? Seen = null)
{
    CurrencyPanelUI? Money => From == null ? null : CurrencyPanelUI.Beside(From);

    internal void Fly(UICoinHandler.CurrencyType money) => Money?.Take(From, Offer.value, money);

    /// <summary>It doesn't if he owned it already.</summary>
    internal void FlyGlider()
    {
        if (!int.TryParse(Offer.itemID, out var glider))
            return;
        AccountUserLoginData.Instance.AddGlider(glider);
        if (!$"{Answer}".Contains("exist") && Money is { } money)
            UICoinHandler.SpendMoney(MoneyButton.Of(From), money.generalMoney, Math.Max(1, Offer.value), UICoinHandler.GetGliderTypeByID(glider), forceAmount: true);
    }

    /// <summary>The player sees in town what it has brought.</summary>
    internal void TellInTown([TextKey] string title, [TextKey] string text)
    {
        if (From != null)
            From.Above<ShopCardsPanel>()?.Close();
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize(title), Localization.Localize(text));
    }

    /// <summary>Money flies at once. Then the box is opened, and all else waits until that is done.</summary>
    internal void BringParts()
    {
        TellInTown("special_offer", "special_offer_purchased");
        foreach (var part in Offer.subitems.Where(part => part.Kind.Money is not null))
            Bring(part);
        if (Offer.subitems.FirstOrDefault(part => part.Kind.Opens) is { } box)
            Bring(box, Rest);
        else
            Rest();

        void Rest()
        {
            foreach (var part in Offer.subitems.Where(part => part.Kind is { Money: null, Opens: false }))
                Bring(part);
        }

        void Bring(ShopCardsItemModel part, Action? seen = null) => part.Kind.Bring(new(part, Answer, From, seen));
    }
}
