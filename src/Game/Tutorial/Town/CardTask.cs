using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A lesson about one card on the gear page, where grandma stands: the player has fought as her. Closing the page ends it.</summary>
public abstract class CardTask(string upgradeCardID) : TutorialTaskCity
{
    protected const GameVars.TypeOfHero tutorialHero = GameVars.TypeOfHero.grandma;

    /// <summary>The player has come to the page since the lesson began.</summary>
    protected bool WasOpen { get; private set; }

    protected static ChooseItemsPanel Gear => Hub.Panel<ChooseItemsPanel>();

    /// <summary>The card out of the box. It may come a little later than the box it was in.</summary>
    protected Icard? Card => CardsParamsCalculator.GetAllOwnedItems().Find(card => card.GetItem().GetCardID() == upgradeCardID);

    /// <summary>She wears it, or something else that the player has chosen for its place.</summary>
    protected bool IsWorn => Card?.GetItem() is { } item && HeroEquippedItems.IsCard(CardsParamsCalculator.GetEquippedItem(tutorialHero, item.GetItemType()));

    /// <summary>The player has left the page, in this lesson or in the one before it. Nobody is led back to where he has just been.</summary>
    protected bool IsClosed => !Gear.IsActive && World.Only<TutorialCityTaskManager>()!._tutorialTasks.OfType<CardTask>().Any(lesson => lesson.WasOpen);

    /// <summary>The button of the card that the lesson is about would only refuse.</summary>
    protected bool IsOutOfReach => !WasOpen && Card is { } card && !CanAfford(card.GetItem());

    protected virtual bool CanAfford(Iitem item) => CardsParamsCalculator.CanEquipItem(tutorialHero, item);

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
            if (!WasOpen)
                Gear.SelectHero(tutorialHero);
            WasOpen = true;
            return Gear.WayTo(card.GetItem(), Deed);
        }
    }
}
