using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The shop. What it offers today, and at what price, is worked out anew for each purchase.</summary>
sealed class ShopRequests(Balance balance, GameClock clock, Dealer dealer, Progress progress, ServiceSettings settings) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get((Account account, TodaysOffers _) => Offers.Of(balance, account, clock.Now));
        requests.Post((Account account, BuyPack ask) => Open(account, Pay(account, "deck", ask.deckID)["itemID"].Text));
        requests.Post((Account account, BuyGold ask) => account.Gain(Currency.Soft, Pay(account, "soft", ask.packageID)["value"].Int));
        requests.Post<BuyGlider, Json>(Glider);
        requests.Post<BuyGems>(Gems);
        requests.Post<BuySpecialOffer, Json>(Special);
        requests.Post<BuyBooster>(Booster);
    }

    /// <summary>Sells a card of the day, in its whole number; once until the offer is renewed.</summary>
    public void Card(Account account, string id)
    {
        var offer = Pay(account, "items", id);
        progress.Find(account, offer["itemID"].Text, offer["value"].Int);
        Remember(account, offer);
    }

    /// <summary>The client looks for one word in the answer: who owns it already pays nothing.</summary>
    Json Glider(Account account, BuyGlider ask)
    {
        if (account.Gliders.Exists(glider => $"{glider}" == ask.gliderID))
            return new() { ["message"] = "It exists." };
        account.Gliders.Add(Pay(account, "glider", ask.gliderID)["itemID"].Int);
        return new();
    }

    /// <summary>For real money, which nobody takes here: granted only where the operator tries things out.</summary>
    void Gems(Account account, BuyGems ask)
    {
        Refusal.Unless(settings.Payments is "test", Reason.NotNow, "Nothing is sold for real money.");
        account.Gain(Currency.Hard, Find(account, "bundle", ask.packageID)["value"].Int);
    }

    Json Special(Account account, BuySpecialOffer ask)
    {
        var offer = Pay(account, "combo", ask.itemID);
        Remember(account, offer);
        Json opened = new();
        foreach (var part in offer["subitems"])
            switch (part["type"].Text)
            {
                case "soft":
                    account.Gain(Currency.Soft, part["value"].Int);
                    break;
                case "glider":
                    account.Gliders.Add(part["itemID"].Int);
                    break;
                case "deck":
                    opened = Open(account, part["itemID"].Text);
                    break;
            }
        return opened;
    }

    void Booster(Account account, BuyBooster ask) =>
        account.BoosterUntil = clock.Now.AddDays(Pay(account, "custom", ask.itemID)["value"].Int);

    /// <summary>A pack of the player's league, credited.</summary>
    /// <param name="more">Percent of cards that come on top.</param>
    public Json Open(Account account, string deck, int more = 0)
    {
        Dealer.Open(account);
        return Json.Array(new Json { ["items"] = dealer.Hand(account, dealer.Deal(account, balance.League(account.League).Deck(deck), more: more)) });
    }

    Json Pay(Account account, string type, string id)
    {
        var offer = Find(account, type, id);
        Refusal.Unless(offer["purchased"].Int == 0, Reason.NotNow, "This is bought already.");
        account.Pay(Currencies.Of(offer["currencyType"].Text), offer["price"].Int);
        return offer;
    }

    Json Find(Account account, string type, string id) =>
        Offers.Of(balance, account, clock.Now)["shop_items"].FirstOrDefault(offer => offer["type"].Text == type && offer["itemID"].Text == id)
            ?? throw new Refusal(Reason.UnknownThing, "This isn't offered.");

    static void Remember(Account account, Json offer) => account.Bought[offer["itemID"].Text] = offer["expires"].Text;
}
