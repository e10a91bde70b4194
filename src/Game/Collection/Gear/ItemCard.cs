/*
 * Holds an item together with two separate copy counts and a card type as plain values, checking
 * nothing and telling nobody of changes; GetItem gives null until SetItem was called.
 */
namespace Ruckus.Game;

public sealed class ItemCard : Icard
{
    Iitem? myItem;
    int cardsCollected, currentCards;
    CardsParamsCalculator.CardType cardType;

    public Iitem GetItem() => myItem!;
    public void SetItem(Iitem item) => myItem = item;
    public int GetCardNumber() => cardsCollected;
    public void SetCardNumber(int number) => cardsCollected = number;
    public CardsParamsCalculator.CardType GetCardType() => cardType;
    public void SetCardType(CardsParamsCalculator.CardType cardType) => this.cardType = cardType;
    public int GetCurrentCardCount() => currentCards;
    public void SetCurrentCardCount(int currentCount) => currentCards = currentCount;
}
