using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Packs that come by themselves, and hard currency.</summary>
sealed class PackRequests(Balance balance, GameClock clock, Dealer dealer, ServiceSettings settings)
{
    public void Add(Requests requests)
    {
        requests.Get("shop", (account, _) => Offers.Of(balance, account, clock.Now));
        requests.Post("decks/claimfree", FreePack);
        requests.Post("claim/daily", DailyPack);
        requests.Post("shop/purchase/bundle", BuyHard);
    }

    /// <summary>Its time has come, give or take a minute: the client goes by its own clock.</summary>
    Json FreePack(Account account, Fields fields)
    {
        var number = fields.Int("freedeck");
        Refusal.Unless(number is 1 or 2, Reason.BadField, "There is no such pack.");
        var opens = number == 1 ? account.FreePack1 : account.FreePack2;
        Refusal.Unless(opens <= clock.Now.AddMinutes(1), Reason.NotNow, "It isn't time for this pack yet.");
        var next = clock.Now.AddHours(balance.Economy["free_packs_hours"][number - 1].Int);
        if (number == 1)
            account.FreePack1 = next;
        else
            account.FreePack2 = next;
        return Open(account, "freeDeck");
    }

    Json DailyPack(Account account, Fields fields)
    {
        Refusal.Unless(!account.Today.HasClaimed && account.Today.Task >= balance.Economy["task_max"].Int, Reason.NotNow, "The daily pack isn't earned, or taken already.");
        (account.Today.HasClaimed, account.Today.Task) = (true, balance.Economy["task_max"].Int);
        return Open(account, "dailyDeck");
    }

    Json Open(Account account, string type)
    {
        account.Count("packs_opened");
        account.Today.Count("quest_open_pack");
        return Json.Array(new Json { ["items"] = dealer.Hand(account, dealer.Deal(account, balance.League(account.League).Deck(type))) });
    }

    /// <summary>For real money, which nobody takes here: granted only where the operator tries things out.</summary>
    Json? BuyHard(Account account, Fields fields)
    {
        Refusal.Unless(settings.Payments is "test", Reason.NotNow, "Nothing is sold for real money.");
        var offer = Offers.Of(balance, account, clock.Now)["shop_items"].FirstOrDefault(offer => offer["type"].Text == "bundle" && offer["itemID"].Text == fields["packageID"])
            ?? throw new Refusal(Reason.UnknownThing, "There is no such package.");
        account.Gain(Currency.Hard, offer["value"].Int);
        return null;
    }
}
