using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class LeagueDeckList
{
    public List<LeagueDeckListElement> leagues = [];
}

/// <summary>The packs of one league.</summary>
public sealed class LeagueDeckListElement
{
    public int league;
    public LeagueDeck? battle1Deck, battle2Deck, battle3Deck, freeDeck, facebookDeck, dailyDeck, tutorial1Deck, shopDeck1, shopDeck2, shopDeck3;
    public LeagueDeck? shopItemDustDeck1, shopItemDustDeck2, shopItemDustDeck3, bonusTournamentDeck1,
        bonusTournamentDeck2, heroDeck1, tournamentDeck1, tournamentDeck2;

    public LeagueDeck? getDeck(CardsParamsCalculator.DeckType type) => type switch
    {
        CardsParamsCalculator.DeckType.battle1Deck => battle1Deck,
        CardsParamsCalculator.DeckType.battle2Deck => battle2Deck,
        CardsParamsCalculator.DeckType.battle3Deck => battle3Deck,
        CardsParamsCalculator.DeckType.freeDeck => freeDeck,
        CardsParamsCalculator.DeckType.facebookDeck => facebookDeck,
        CardsParamsCalculator.DeckType.dailyDeck or CardsParamsCalculator.DeckType.dailyDeckSubscription => dailyDeck,
        CardsParamsCalculator.DeckType.tutorial1Deck or CardsParamsCalculator.DeckType.tutorial2Deck or CardsParamsCalculator.DeckType.tutorial3Deck =>
            tutorial1Deck,
        CardsParamsCalculator.DeckType.shopDeck1 => shopDeck1,
        CardsParamsCalculator.DeckType.shopDeck2 => shopDeck2,
        CardsParamsCalculator.DeckType.shopDeck3 => shopDeck3,
        CardsParamsCalculator.DeckType.shopItemDustDeck1 => shopItemDustDeck1,
        CardsParamsCalculator.DeckType.shopItemDustDeck2 => shopItemDustDeck2,
        CardsParamsCalculator.DeckType.shopItemDustDeck3 => shopItemDustDeck3,
        CardsParamsCalculator.DeckType.bonusTournamentDeck1 => bonusTournamentDeck1,
        CardsParamsCalculator.DeckType.bonusTournamentDeck2 => bonusTournamentDeck2,
        CardsParamsCalculator.DeckType.heroDeck1 => heroDeck1,
        CardsParamsCalculator.DeckType.tournamentDeck1 => tournamentDeck1,
        CardsParamsCalculator.DeckType.tournamentDeck2 => tournamentDeck2,
        _ => null,
    };
}

/// <summary>What a pack holds. The prices of redraws come in their order.</summary>
public sealed class LeagueDeck
{
    public int uniqueItems, commonCards, rareCards, epicCards, soft, hard;
    public List<int> redraw = [];
    public int commonDust, rareDust, epicDust;

    public int this[Currency currency] => Records.Number(this, currency.InPacks());

    /// <param name="percent">Of cards that come on top.</param>
    public LeagueDeck With(int percent)
    {
        var more = (LeagueDeck)MemberwiseClone();
        (more.commonCards, more.rareCards, more.epicCards) = (Raise(commonCards), Raise(rareCards), Raise(epicCards));
        return more;

        int Raise(int cards) => cards * (100 + percent) / 100;
    }
}
