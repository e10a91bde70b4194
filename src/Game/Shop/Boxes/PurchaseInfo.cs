using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>What a box holds, and what is left of it when some cards are out.</summary>
public static class PurchaseInfo
{
    /// <summary>Only what is there: a picture for each kind, and how much.</summary>
    public static (string Picture, string Amount)[] Remaining(LeagueDeck deck, IReadOnlyCollection<Prize> drawn)
    {
        int Cards(ItemRarity rarity) => drawn.Where(prize => prize.Kind == CardType.items && prize.Rarity == rarity).Sum(prize => prize.Count);
        int Money(Currency currency) => drawn.Where(prize => prize.Currency?.Currency() == currency).Sum(prize => prize.Count);
        return
        [
            .. from kind in ((string Picture, int Amount)[])
               [
                   .. Currencies.All.Select(currency => (currency.Picture(), deck[currency] - Money(currency))),
                   ("card_common", deck.commonCards - Cards(ItemRarity.common)), ("card_rare", deck.rareCards - Cards(ItemRarity.rare)),
                   ("card_epic", deck.epicCards - Cards(ItemRarity.epic)),
               ]
               where kind.Amount > 0
               select (kind.Picture, Localization.Number(kind.Amount)),
        ];
    }
}
