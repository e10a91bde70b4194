namespace Ruckus.Game;

// What the packs of each league hold.
static partial class CardsParamsCalculator
{
    public enum DeckType
    {
        battle1Deck, battle2Deck, battle3Deck, freeDeck, facebookDeck, dailyDeck, tutorial1Deck, tutorial2Deck, tutorial3Deck,
        shopDeck1, shopDeck2, shopDeck3, fkDeck, dailyQuestDeck, dailyDeckSubscription, shopItemDustDeck1, shopItemDustDeck2, shopItemDustDeck3,
        bonusTournamentDeck1, bonusTournamentDeck2, heroDeck1, tournamentDeck1, tournamentDeck2,
    }

    static LeagueDeckList list = new();

    public static void LoadDeckInfo(string json) => list = Engine.Records.Read<LeagueDeckList>(json);

    /// <summary>Nothing for a league or a kind that the document doesn't list.</summary>
    public static LeagueDeck? GetDeck(int league, DeckType type) => list.leagues.Find(element => element.league == league)?.getDeck(type);

    /// <summary>The price of the n-th redraw.</summary>
    public static int GetCardCostPostGame(DeckType type, int league, int drawCount) => GetDeck(league, type)!.redraw[drawCount - 1];

    public static DeckType GetDeckType(string name) =>
        Enum.TryParse<DeckType>(name, ignoreCase: true, out var type) && Enum.IsDefined(type) ? type : DeckType.freeDeck;
}
