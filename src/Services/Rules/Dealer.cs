using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Deals what the decks of the leagues list, and credits it.</summary>
sealed class Dealer(Balance balance, Progress progress)
{
    /// <summary>So many cards lie on the table after a match.</summary>
    public const int AfterMatch = 6;

    /// <summary>The hub's first lesson needs this one: who has skipped its box finds it in the next deck.</summary>
    const string firstCard = "salsa_dip_briar_thorn";

    static readonly (string Rarity, string Copies)[] rarities = [("epic", "epicCards"), ("rare", "rareCards"), ("common", "commonCards")];

    /// <summary>Exactly what the deck lists, in a random order.</summary>
    /// <param name="places">The soft currency is split over what is left of so many cards; 0 leaves it whole.</param>
    /// <param name="more">Percent of cards that come on top.</param>
    public List<DrawnCard> Deal(Account account, Json deck, int places = 0, int more = 0)
    {
        List<DrawnCard> cards = [];
        var kinds = deck["uniqueItems"].Int;
        foreach (var (rarity, name) in rarities)
        {
            var copies = deck[name].Int * (100 + more) / 100;
            if (copies <= 0)
                continue;
            // The rarer ones come in one kind each; the common ones take what is left.
            var known = balance.CardsFor(account.League, rarity);
            var count = Math.Clamp(rarity == "common" ? kinds - cards.Count : Math.Min(copies, kinds / 3), 1, Math.Min(copies, known.Count));
            var chosen = known.ToArray();
            Random.Shared.Shuffle(chosen);
            if (rarity == "common" && !account.Cards.ContainsKey(firstCard))
                chosen = [balance.Card(firstCard), .. chosen.Where(card => card.Id != firstCard)];
            cards.AddRange(Split(copies, count).Select((part, index) => new DrawnCard { Id = chosen[index].Id, Quantity = part }));
        }
        if (cards.Find(card => card.Id == firstCard) is { Quantity: 1 } first && !account.Cards.ContainsKey(firstCard))
            first.Quantity = 2;
        foreach (var currency in Currencies.All)
            if (currency != Currency.Soft && deck[currency.InPacks()].Int is > 0 and var amount)
                cards.Add(new() { Id = currency.OnCards(), Quantity = amount });
        if (deck["soft"].Int is > 0 and var soft)
            cards.AddRange(Split(soft, Math.Max(1, places - cards.Count)).Select(part => new DrawnCard { Id = Currency.Soft.OnCards(), Quantity = part }));
        var dealt = cards.ToArray();
        Random.Shared.Shuffle(dealt);
        return [.. dealt];
    }

    /// <summary>A pack, chest or box is opened, wherever it comes from.</summary>
    public static void Open(Account account)
    {
        account.Count("packs_opened");
        account.Today.Count("quest_open_pack");
    }

    /// <summary>
    /// The free cards of a match are his, whether he comes to draw them or not. The lobby credits them at once, as it
    /// chooses; if it has died meanwhile, the first ones are taken.
    /// </summary>
    public void Settle(Account account)
    {
        foreach (var card in account.Draw?.FreeOnes().Where(card => !card.IsTaken).ToArray() ?? [])
            Credit(account, card);
    }

    public void Credit(Account account, DrawnCard card)
    {
        card.IsTaken = true;
        if (Currencies.Find(card.Id) is { } currency)
            account.Gain(currency, card.Quantity);
        else
            progress.Find(account, card.Id, card.Quantity);
    }

    /// <summary>The cards' records, as they were before they are credited, which they are now.</summary>
    public Json Hand(Account account, IEnumerable<DrawnCard> cards)
    {
        var records = Json.Array();
        foreach (var card in cards)
        {
            records.Add(CardRecord.Of(balance, account, card.Id, card.Quantity));
            Credit(account, card);
        }
        return records;
    }

    /// <summary>As evenly as whole numbers allow, none of them 0.</summary>
    static IEnumerable<int> Split(int amount, int parts)
    {
        parts = Math.Min(amount, parts);
        return Enumerable.Range(0, parts).Select(index => amount / parts + (index < amount % parts ? 1 : 0));
    }
}
