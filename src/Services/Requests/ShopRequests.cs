using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The shop. What it offers today, and at what price, is worked out anew for each purchase.</summary>
sealed class ShopRequests(Balance balance, GameClock clock, Dealer dealer, Progress progress, ServiceSettings settings) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get("shop", (account, _) => Offers.Of(balance, account, clock.Now));
        requests.Post("shop/purchase/deck", Deck);
        requests.Post("shop/purchase/gold", Gold);
        requests.Post("shop/purchase/glider", Glider);
        requests.Post("shop/purchase/bundle", Bundle);
        requests.Post("shop/purchase/special", Special);
        requests.Post("shop/purchase/booster", Booster);
    }

    /// <summary>Sells a card of the day, in its whole number; once until the offer is renewed.</summary>
    public Json? Card(Account account, Fields fields)
    {
        var offer = Pay(account, "items", fields["itemID"]);
        progress.Find(account, offer["itemID"].Text, offer["value"].Int);
        Remember(account, offer);
        return null;
    }

    Json Deck(Account account, Fields fields) => Open(account, Pay(account, "deck", fields["deckID"])["itemID"].Text);

    Json? Gold(Account account, Fields fields)
    {
        account.Gain(Currency.Soft, Pay(account, "soft", fields["packageID"])["value"].Int);
        return null;
    }

    /// <summary>The client looks for one word in the answer: who owns it already pays nothing.</summary>
    Json? Glider(Account account, Fields fields)
    {
        if (account.Gliders.Contains(fields.Int("gliderID")))
            return new() { ["message"] = "It exists." };
        account.Gliders.Add(Pay(account, "glider", fields["gliderID"])["itemID"].Int);
        return null;
    }

    /// <summary>For real money, which nobody takes here: granted only where the operator tries things out.</summary>
    Json? Bundle(Account account, Fields fields)
    {
        Refusal.Unless(settings.Payments is "test", Reason.NotNow, "Nothing is sold for real money.");
        account.Gain(Currency.Hard, Find(account, "bundle", fields["packageID"])["value"].Int);
        return null;
    }

    Json? Special(Account account, Fields fields)
    {
        var offer = Pay(account, "combo", fields["itemID"]);
        Remember(account, offer);
        Json? opened = null;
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

    Json? Booster(Account account, Fields fields)
    {
        var offer = Pay(account, "custom", fields["itemID"]);
        account.BoosterUntil = clock.Now.AddDays(offer["value"].Int);
        return null;
    }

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
