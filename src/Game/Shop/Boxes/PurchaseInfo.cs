using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>What a box holds, and what is left of it when some cards are out. Only what is there, gold first.</summary>
public static class PurchaseInfo
{
    /// <summary>One kind of it. Cards have a rarity.</summary>
    public sealed record Kind(string Picture, string Key, int Amount, ItemRarity Rarity = ItemRarity.undefined)
    {
        public Colour Colour => Rarity == ItemRarity.undefined ? Colour.White : Tones.Of(Rarity).Lighter(0.35f);
    }

    public static Kind[] Inside(LeagueDeck deck) =>
    [
        .. Currencies.All.Select(currency => Money(currency, deck[currency])).Concat(Cards(deck, _ => 0)).Where(kind => kind.Amount > 0)
    ];

    /// <summary>Of money, gold and gems alone; whatever else was drawn counts as gems.</summary>
    public static Kind[] Left(LeagueDeck deck, IReadOnlyCollection<Prize> drawn)
    {
        return
        [
            .. new[]
            {
                Money(Currency.Soft, deck.soft - Drawn(prize => prize.Currency == UICoinHandler.CurrencyType.soft)),
                Money(Currency.Hard, deck.hard - Drawn(prize => prize.Currency is not (null or UICoinHandler.CurrencyType.soft))),
            }.Concat(Cards(deck, rarity => Drawn(prize => prize.Kind == CardType.items && prize.Rarity == rarity))).Where(kind => kind.Amount > 0)
        ];

        int Drawn(Func<Prize, bool> isOfThem) => drawn.Where(isOfThem).Sum(prize => prize.Count);
    }

    static Kind Money(Currency currency, int amount) => new(currency.Picture(), $"{currency.InTexts()}_name", amount);

    static Kind[] Cards(LeagueDeck deck, Func<ItemRarity, int> drawn) =>
    [
        .. new[] { (ItemRarity.common, deck.commonCards), (ItemRarity.rare, deck.rareCards), (ItemRarity.epic, deck.epicCards) }
            .Select(((ItemRarity Rarity, int Count) cards) => new Kind($"card_{cards.Rarity}", $"rarity_{cards.Rarity}", cards.Count - drawn(cards.Rarity), cards.Rarity))
    ];
}
