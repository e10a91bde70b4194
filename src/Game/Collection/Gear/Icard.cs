namespace Ruckus.Game;

/// <summary>A card and how many copies of it the player holds.</summary>
public interface Icard
{
    Iitem GetItem();
    void SetItem(Iitem item);

    /// <summary>Copies held toward the next level.</summary>
    int GetCardNumber();
    void SetCardNumber(int number);
    CardsParamsCalculator.CardType GetCardType();
    void SetCardType(CardsParamsCalculator.CardType cardType);
    int GetCurrentCardCount();
    void SetCurrentCardCount(int currentCount);
}
