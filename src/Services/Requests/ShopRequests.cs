using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The shop. What it offers today, and at what price, is worked out anew for each purchase.</summary>
sealed class ShopRequests(Balance balance, GameClock clock, Dealer dealer, Progress progress, ServiceSettings settings) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get((Account account, TodaysOffers _) => Records.Write(Offers.Of(balance, account, clock.Now)));
        requests.Post((Account account, BuyPack ask) => Sell(account, "deck", ask.deckID));
        requests.Post((Account account, BuySpecialOffer ask) => Sell(account, "combo", ask.itemID));
        requests.Post((Account account, BuyGold ask) => { Sell(account, "soft", ask.packageID); });
        requests.Post((Account account, BuyBooster ask) => { Sell(account, "custom", ask.itemID); });
        requests.Post((Account account, BuyGems ask) => { Sell(account, "bundle", ask.packageID); });
        // The client looks for one word in the answer: who owns it already pays nothing.
        requests.Post((Account account, BuyGlider ask) => account.Gliders.Exists(glider => $"{glider}" == ask.gliderID)
            ? new() { ["message"] = "It exists." } : Sell(account, "glider", ask.gliderID));
    }

    /// <returns>What was in the box, if there was one.</returns>
    public Json Sell(Account account, string type, string id)
    {
        var offer = Offers.Of(balance, account, clock.Now).shop_items.Find(offer => offer.type == type && offer.itemID == id)
            ?? throw new Refusal(Reason.UnknownThing, "This isn't offered.");
        Refusal.Unless(offer.purchased == 0, Reason.NotNow, "This is bought already.");
        if (offer.currencyType == Shop_Items.RealMoney)
            Refusal.Unless(settings.Payments is "test", Reason.NotNow, "Nothing is sold for real money."); // nobody takes it here: an operator may try things out
        else
            account.Pay(Currencies.Of(offer.currencyType), (int)offer.price);
        if (offer.expires != Shop_Items.None)
            account.Bought[id] = offer.expires; // once until it is renewed
        return Bring(account, offer);
    }

    /// <summary>What each kind of goods brings, by itself and as a part of an offer.</summary>
    Json Bring(Account account, Shop_Items goods)
    {
        var (id, amount) = (goods.itemID, goods.value);
        switch (goods.type)
        {
            case "items":
                progress.Find(account, id, amount);
                break;
            case "deck":
                return Open(account, id);
            case "bundle":
                account.Gain(Currency.Hard, amount);
                break;
            case "soft":
                account.Gain(Currency.Soft, amount);
                break;
            case "glider":
                account.Gliders.Add(int.Parse(id));
                break;
            case "combo":
                return goods.subitems.Select(part => Bring(account, part)).ToArray().FirstOrDefault(opened => opened.Count > 0) ?? new();
            case "custom":
                account.BoosterUntil = clock.Now.AddDays(amount);
                break;
            default:
                throw new InvalidOperationException($"{nameof(Bring)} doesn't know what {goods.type} brings.");
        }
        return new();
    }

    /// <summary>A pack of the player's league, credited.</summary>
    /// <param name="more">Percent of cards that come on top.</param>
    public Json Open(Account account, string deck, int more = 0)
    {
        Dealer.Open(account);
        return Json.Array(new Json { ["items"] = dealer.Hand(account, dealer.Deal(account, balance.League(account.League).Deck(deck), more: more)) });
    }
}
