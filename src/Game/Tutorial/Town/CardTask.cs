using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A lesson about one card on the gear page, where grandma stands: the player has just fought as her. Closing the page ends it.</summary>
public abstract class CardTask(string upgradeCardID) : TutorialTaskCity
{
    protected const GameVars.TypeOfHero tutorialHero = GameVars.TypeOfHero.grandma;

    bool wasOpen;

    protected static ChooseItemsPanel Gear => Hub.Panel<ChooseItemsPanel>();

    /// <summary>The card out of the box. It may come a little later than the box it was in.</summary>
    protected Icard? Card => CardsParamsCalculator.GetAllOwnedItems().Find(card => card.GetItem().GetCardID() == upgradeCardID);

    protected bool IsWorn => Card?.GetItem() is { } item && CardsParamsCalculator.GetEquippedItem(tutorialHero, item.GetItemType()) == upgradeCardID;
    protected bool IsClosed => wasOpen && !Gear.IsActive;

    /// <summary>The button of the card that the lesson is about.</summary>
    protected abstract string Deed { get; }

    protected override Element? Next
    {
        get
        {
            if (Card is not { } card)
                return null;
            if (!Gear.IsActive)
                return FromMenu(() => MenuButton("gear"));
            if (!wasOpen)
                Gear.SelectHero(tutorialHero);
            wasOpen = true;
            return Gear.WayTo(card.GetItem(), Deed);
        }
    }
}
