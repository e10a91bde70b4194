using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Packs that come by themselves.</summary>
sealed class PackRequests(Balance balance, GameClock clock, Days days, ShopRequests shop) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Post<OpenFreePack, Json>(Free);
        requests.Post<OpenDailyPack, Json>(Daily);
    }

    /// <summary>The free pack, once its time has come, give or take a minute: the client goes by its own clock.</summary>
    Json Free(Account account, OpenFreePack ask)
    {
        var number = ask.freedeck;
        Refusal.Unless(number is 1 or 2, Reason.BadField, "There is no such pack.");
        var opens = number == 1 ? account.FreePack1 : account.FreePack2;
        Refusal.Unless(opens <= clock.Now.AddMinutes(1), Reason.NotNow, "It isn't time for this pack yet.");
        var next = clock.Now.Add(days.PackWait(number));
        if (number == 1)
            account.FreePack1 = next;
        else
            account.FreePack2 = next;
        return shop.Open(account, "freeDeck");
    }

    Json Daily(Account account, OpenDailyPack ask)
    {
        Refusal.Unless(!account.Today.HasClaimed && account.Today.Task >= balance.Economy["task_max"].Int,
            Reason.NotNow, "The daily pack isn't earned, or taken already.");
        (account.Today.HasClaimed, account.Today.Task) = (true, balance.Economy["task_max"].Int);
        return shop.Open(account, "dailyDeck", account.BoosterUntil > clock.Now ? balance.Economy["shop"]["booster"]["daily_deck_boost"].Int : 0);
    }
}
