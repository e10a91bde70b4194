using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Heroes: who is owned, what they cost, what they have mastered.</summary>
sealed class HeroRequests(Balance balance, GameClock clock, PlayerRecord record, Progress progress) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Get((Account account, AllHeroes _) => List(account));
        requests.Post<BuyHero>(Buy);
        requests.Post<BuyMastery, HeroMasteryList>(Master);
        requests.Post((Account account, BuyGearPoint ask) => AddGearPoint(account, ask.heroID));
        requests.Post((Account account, BuyCopy ask) => AddCopy(account, ask.heroID));
    }

    /// <summary>The shop's document, with what this player owns. Prices are those to be paid.</summary>
    Json List(Account account) => new()
    {
        ["rotation"] = Json.Array([.. Calendar.FreeHeroes(balance, clock.Now).Select(hero => (Json)hero)]),
        ["heroes"] = Json.Array([.. balance.Heroes.Select(hero =>
        {
            var known = account.Heroes.GetValueOrDefault(hero["hero_ID"].Text) ?? new();
            var row = Offer(hero, known.IsOwned);
            row["maxGridCount"] = known.GridCount;
            row["storyQuest"] = CardRecord.Story(account, hero["hero_ID"].Text).level;
            row["skins"] = Json.Array([.. hero["skins"].Select(skin => Offer(skin, known.Skins.Contains(skin["skinID"].Int)))]);
            return row;
        })]),
    };

    Json Offer(Json item, bool isOwned)
    {
        var offer = new Json();
        foreach (var name in item.Keys)
            offer[name] = name == "skins" ? Json.Array() : item[name];
        offer["sale"] = Sale(item);
        offer["hard_currency"] = Price(item, Currency.Hard);
        offer["owned"] = isOwned;
        return offer;
    }

    /// <summary>0 where it can't be had for this currency.</summary>
    int Price(Json item, Currency currency)
    {
        var price = item[currency.InRequests()].Int;
        return currency == Currency.Hard ? price * (100 - Sale(item)) / 100 : price;
    }

    /// <summary>By how many hundredths it costs fewer gems than usual.</summary>
    int Sale(Json item)
    {
        const int aWeek = 20;
        return Math.Max(item["sale"].Int, item["hero_ID"].Text == Calendar.ReducedHero(balance, clock.Now) ? aWeek : 0);
    }

    /// <summary>Owned already counts as bought, for nothing: a refusal would make the client take it away.</summary>
    void Buy(Account account, BuyHero ask)
    {
        var (offer, hero, skin) = (balance.Hero(ask.heroID), account.Hero(ask.heroID), ask.skinID);
        if (skin == 0 ? hero.IsOwned : hero.Skins.Contains(skin))
            return;
        if (skin != 0)
        {
            Refusal.Unless(hero.IsOwned, Reason.NotYours, "A skin is for an owned hero.");
            offer = offer["skins"].FirstOrDefault(one => one["skinID"].Int == skin) ?? throw new Refusal(Reason.UnknownThing, "There is no such skin.");
        }
        var currency = Currencies.Find(ask.currencyType) ?? throw new Refusal(Reason.BadField, "There is no such currency.");
        var price = Price(offer, currency);
        Refusal.Unless(price > 0, Reason.BadField, "It can't be had for this currency.");
        account.Pay(currency, price);
        if (skin != 0)
            hero.Skins.Add(skin);
        else
            hero.IsOwned = true;
    }

    HeroMasteryList Master(Account account, BuyMastery ask)
    {
        var hero = account.Hero(Known(ask.heroID));
        var rule = balance.Economy["mastery"];
        Refusal.Unless(hero.Mastery < rule["maxLevel"].Int, Reason.AtTheTop, "This hero has mastered all.");
        account.Pay(ask, rule["priceForPurchaseLevel"][hero.Mastery].Int);
        var isNewLevel = progress.Master(account, hero);
        var answer = record.Mastery(account);
        answer.accountInfo = PlayerRecord.Experience(balance, account, isNewLevel);
        return answer;
    }

    UpgradeItemPointResponse AddGearPoint(Account account, string name)
    {
        var (hero, prices) = (account.Hero(Known(name)), balance.Economy["currencyItemPoints"]);
        Refusal.Unless(hero.BonusPoints < prices.Count, Reason.AtTheTop, "This hero has all bonus points.");
        account.Pay(Currencies.Of(prices[hero.BonusPoints][0].Text), prices[hero.BonusPoints][1].Int);
        hero.BonusPoints++;
        return new() { data = new() { id = UnitNumbers.HeroId(name), userID = account.Id, heroID = name, itemPoints = hero.BonusPoints } };
    }

    void AddCopy(Account account, string name)
    {
        var (hero, rule) = (account.Hero(Known(name)), balance.AutoBattler);
        Refusal.Unless(hero.IsOwned, Reason.NotYours, "This hero isn't owned.");
        Refusal.Unless(hero.GridCount < rule["unitsUnlockableTotal"].Int, Reason.AtTheTop, "No more of this hero fit.");
        account.Pay(rule["unitsUnlockableCurrency"].Int == Currency.Hard.Id() ? Currency.Hard : Currency.Soft,
            HeroCopies.PriceOfNext(hero.GridCount));
        hero.GridCount++;
    }

    string Known(string name) => balance.Hero(name)["hero_ID"].Text;
}
