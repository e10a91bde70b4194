using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Cards: owned ones, what heroes wear, and the way to the next level.</summary>
sealed class CardRequests(Balance balance, Progress progress, ShopRequests shop) : IRequests
{
    const string plants = CardKinds.Plants, heroPowers = CardKinds.HeroPowers, lobbyPowers = CardKinds.LobbyPowers;

    public void Add(Requests requests)
    {
        requests.Get((Account account, OwnedCards ask) => ask.itemType is null or "" or CardKinds.Gear ? Gear(account) : Others(account, Kind(ask.itemType)));
        requests.Get((Account account, WornCards ask) => Worn(account, ask.heroID));
        requests.Get((Account account, ReadStory ask) => new Story { player = [CardRecord.Story(account, ask.heroName)] });
        requests.Post<WearCards>(Equip);
        requests.Post<TakeOffCard>(Unequip);
        requests.Post((Account account, UpgradeCard ask) =>
            ask.type is plants ? UpgradeOther(account, plants, ask.itemID) : Upgrade(account, ask.itemID));
        requests.Post((Account account, UpgradeLobbyPower ask) => UpgradeOther(account, lobbyPowers, ask.itemID));
        requests.Post((Account account, UpgradeHeroPower ask) => UpgradeOther(account, heroPowers, ask.itemID));
        requests.Post((Account account, SeeCard ask) => See(account, ask.type, ask.itemID));
        requests.Post((Account account, SeeOtherCard ask) => See(account, ask.type, ask.itemID));
        requests.Post((Account account, BuyCard ask) =>
        {
            if (ask.dust_type is null)
                shop.Sell(account, "items", ask.itemID);
            else
                BuyForDust(account, ask.itemID);
        });
    }

    Json Gear(Account account) =>
        Json.Array([.. account.Cards.Select(owned => (Kind: balance.Cards.GetValueOrDefault(owned.Key), Card: owned.Value))
            .Where(owned => owned.Kind != null).Select(owned => new Json
    {
        ["itemID"] = owned.Kind!.Id,
        ["category"] = owned.Kind.Slot,
        ["rarity"] = owned.Kind.Rarity,
        ["level"] = owned.Card.Level,
        ["quantity"] = owned.Card.Copies,
        ["new"] = owned.Card.IsNew ? 1 : 0,
        ["attributes"] = owned.Kind.Attributes,
    })]);

    static Json Others(Account account, string kind) => Json.Array([.. (account.OtherCards.GetValueOrDefault(kind) ?? []).Select(owned => new Json
    {
        ["itemID"] = owned.Key, ["level"] = owned.Value.Level, ["quantity"] = owned.Value.Copies, ["new"] = owned.Value.IsNew ? 1 : 0,
    })]);

    /// <summary>What heroes wear. Asked for one hero, his record comes first, and "{}" means that he wears nothing.</summary>
    public Json Worn(Account account, string? only)
    {
        var dressed = account.Heroes.Where(hero => hero.Value.Worn.Count > 0 && (only is null or "" || hero.Key == only)).Select(hero => new Json
        {
            ["userID"] = account.Id,
            ["hero_ID"] = hero.Key,
            ["items"] = Json.Array([.. hero.Value.Worn.Values.Where(id => account.Cards.ContainsKey(id) && balance.Cards.ContainsKey(id))
                .Select(balance.Card).Select(card => new Json
            {
                ["itemID"] = card.Id, ["level"] = account.Cards[card.Id].Level, ["rarity"] = card.Rarity, ["attributes"] = card.Attributes,
            })]),
        }).ToArray();
        return only is not (null or "") && dressed is [] ? new() : Json.Array(dressed);
    }

    void Equip(Account account, WearCards ask)
    {
        var name = balance.Hero(ask.heroID)["hero_ID"].Text;
        var cards = ask.itemIDs.ConvertAll(balance.Card);
        var hero = account.Hero(name);
        Refusal.Unless(cards.TrueForAll(card => account.Cards.ContainsKey(card.Id)), Reason.NotYours, "Not all of these cards are owned.");
        Refusal.Unless(cards.DistinctBy(card => card.Slot).Count() == cards.Count, Reason.BadField, "Two of these cards go into one slot.");
        var set = ask.delete == 1 ? [] : hero.Worn.Where(worn => balance.Cards.ContainsKey(worn.Value)).ToDictionary();
        foreach (var card in cards)
            set[card.Slot] = card.Id;
        var budget = balance.GearPoints(account) + balance.MasteryPoints(hero.Mastery) + hero.BonusPoints;
        Refusal.Unless(set.Values.Sum(id => balance.Card(id).GearPoints) <= budget, Reason.TooPoor, $"This takes more than {budget} gear points.");
        hero.Worn = set;
    }

    void Unequip(Account account, TakeOffCard ask)
    {
        var card = balance.Card(ask.itemID);
        var worn = account.Hero(balance.Hero(ask.heroID)["hero_ID"].Text).Worn;
        if (worn.GetValueOrDefault(card.Slot) == card.Id)
            worn.Remove(card.Slot);
    }

    XpData Upgrade(Account account, string id)
    {
        var (card, kind) = Owned(account, id);
        var next = NextLevel(kind.Rarity, card);
        Refusal.Unless(card.Copies >= next["card_required"].Int, Reason.TooPoor, "Copies are missing.");
        account.Pay(Currency.Soft, next["level_up_price"].Int);
        return Raise(account, card, next);
    }

    /// <summary>Raises something that costs copies alone. Too few of them change nothing, and are no fault: older panels ask as soon as they open.</summary>
    XpData? UpgradeOther(Account account, string kind, string id)
    {
        var levels = balance.GearLevels["common"];
        if (account.OtherCards.GetValueOrDefault(kind)?.GetValueOrDefault(id) is not { } card || card.Level >= levels.Count
            || card.Copies < levels[card.Level]["card_required"].Int)
            return null;
        return Raise(account, card, levels[card.Level]);
    }

    XpData Raise(Account account, Card card, Json next)
    {
        (card.Level, card.Copies) = (card.Level + 1, card.Copies - next["card_required"].Int);
        account.Count("card_upgrades");
        account.Today.Count("quest_upgrade_card");
        return PlayerRecord.Experience(balance, account, progress.Experience(account, next["experience"].Int));
    }

    static void See(Account account, string kind, string id)
    {
        var cards = kind is plants or heroPowers or lobbyPowers ? account.OtherCards.GetValueOrDefault(kind) : account.Cards;
        if (cards?.GetValueOrDefault(id) is { } card)
            card.IsNew = false;
    }

    void BuyForDust(Account account, string id)
    {
        var (card, kind) = Owned(account, id);
        var next = NextLevel(kind.Rarity, card);
        Refusal.Unless(balance.MissingCopies(kind, card) > 0, Reason.AtTheTop, "There are copies for all levels.");
        account.Pay(kind.Dust, next["dust"].Int);
        card.Copies++;
    }

    (Card Card, CardKind Kind) Owned(Account account, string id)
    {
        var kind = balance.Card(id);
        return (account.Cards.GetValueOrDefault(kind.Id) ?? throw new Refusal(Reason.NotYours, "This card isn't owned."), kind);
    }

    /// <summary>What the way to the next level takes.</summary>
    Json NextLevel(string rarity, Card card)
    {
        var levels = balance.GearLevels[rarity];
        Refusal.Unless(card.Level < levels.Count, Reason.AtTheTop, "This card is at its highest level.");
        return levels[card.Level];
    }

    static string Kind(string name)
    {
        Refusal.Unless(name is plants or heroPowers or lobbyPowers, Reason.BadField, "There is no such kind of card.");
        return name;
    }
}
