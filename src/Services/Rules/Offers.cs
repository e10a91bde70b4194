namespace Ruckus.Services;

/// <summary>What the shop offers a player today. It depends on account and day alone.</summary>
static class Offers
{
    public static ShopItems Of(Balance balance, Account account, DateTime now)
    {
        var shop = balance.Economy["shop"];
        var midnight = GameClock.Text(now.Date.AddDays(1));
        List<Shop_Items> offers = [];

        var special = shop["special_offer"];
        var days = Math.Max(1, special["days"].Int); // one follows upon the other
        var end = now.Date.AddDays(days - (now.Date - Calendar.FirstMonday).Days % days);
        List<Shop_Items> parts = [Entry("soft", "soft", 0, special["soft"].Int), Entry(special["deck"].Text, "deck", 0, 1)];
        // The last one is seldom for sale beside it: who buys gliders there isn't promised one of them again.
        if (special["glider"].Bool && FreeGliders(account).TakeLast(1).ToArray() is [var free])
            parts.Add(Entry($"{free}", "glider", 0, 1));
        var save = parts.Count > 2 ? special["save"].Int : 0; // without a glider it is worth less
        offers.Add(Entry("specialOffer", "combo", special["price_hard"].Int, 1, label: ("save", save),
            until: GameClock.Text(end), parts: parts));

        foreach (var row in shop["cards"])
            if (CardOfTheDay(balance, account, now.Date, row[0].Text, offers) is { } card)
                offers.Add(Entry(card.Id, "items", row[2].Int, row[1].Int, Currency.Soft, until: midnight, isBought: !TakesMore(balance, account, card)));
        foreach (var deck in shop["decks_hard"].Keys)
            offers.Add(Entry(deck, "deck", shop["decks_hard"][deck].Int, 1));
        foreach (var (amount, index) in shop["bundles_real"].Keys.Select((amount, index) => (amount, index)))
        {
            var bundle = Entry($"hardBundle{index + 1}", "bundle", shop["bundles_real"][amount].Int, int.Parse(amount));
            bundle.currencyType = Shop_Items.RealMoney;
            offers.Add(bundle);
        }
        // Each keeps its price, whatever else is bought: the client pays what the last list has shown.
        var prices = shop["gliders_hard"];
        foreach (var glider in FreeGliders(account).Take(prices.Count))
            offers.Add(Entry($"{glider}", "glider", prices[(glider - 1) % prices.Count].Int, 1));
        foreach (var pack in shop["gold_hard"].Keys)
            offers.Add(Entry(pack, "soft", shop["gold_hard"][pack][1].Int, shop["gold_hard"][pack][0].Int));

        var booster = shop["booster"];
        List<Shop_Items> boosts = [.. new[] { "soft_currency_boost", "deck_boost", "daily_deck_boost", "trophy_deck_boost" }
            .Select(boost => Entry(boost, boost, 0, booster[boost].Int))];
        var hasBooster = account.BoosterUntil > now;
        offers.Add(Entry("booster", "custom", booster["price_hard"].Int, booster["days"].Int, parts: boosts, isBought: hasBooster,
            until: hasBooster ? GameClock.Text(account.BoosterUntil) : Shop_Items.None)); // the player sees how long it still runs
        foreach (var offer in offers)
            if (account.Bought.GetValueOrDefault(offer.itemID) is { } until && until == offer.expires)
                offer.purchased = 1;
        return new() { shop_items = offers };
    }

    public static IEnumerable<int> FreeGliders(Account account) => Enumerable.Range(1, 8).Except(account.Gliders);

    /// <summary>One that he can still use copies of, while there is any. Each is offered once.</summary>
    static CardKind? CardOfTheDay(Balance balance, Account account, DateTime day, string rarity, List<Shop_Items> before)
    {
        var known = balance.CardsFor(account.Today.League is > 0 and var league ? league : account.League, rarity);
        var first = (int)((uint)(account.Id * 31 + (day - Calendar.FirstMonday).Days) % known.Count);
        var left = known.Skip(first).Concat(known.Take(first)).Where(card => !before.Exists(offer => offer.itemID == card.Id)).ToList();
        return left.Find(card => account.Bought.ContainsKey(card.Id) || TakesMore(balance, account, card)) ?? left.FirstOrDefault();
    }

    static bool TakesMore(Balance balance, Account account, CardKind card) => balance.MissingCopies(card, account.Cards.GetValueOrDefault(card.Id)) > 0;

    static Shop_Items Entry(string id, string type, int price, int value, Currency currency = Currency.Hard,
        (string Type, int Content) label = default, string until = Shop_Items.None, List<Shop_Items>? parts = null, bool isBought = false) => new()
    {
        itemID = id, type = type, purchased = isBought ? 1 : 0, price = price, currencyType = currency.InRequests(), value = value,
        label_type = label.Type ?? "", label_content = $"{label.Content}", expires = until, subitems = parts ?? [],
    };
}
