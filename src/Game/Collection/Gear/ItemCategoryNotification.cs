namespace Ruckus.Game;

/// <summary>On a slot: how many of its cards are new, and how many could be raised now.</summary>
sealed class ItemCategoryNotification(CardsParamsCalculator.ItemType itemType) : NotificationUIImplementation
{
    public override void RefreshNotifs(Action<INotificationUI>? refreshed)
    {
        var cards = CardsParamsCalculator.GetAllOwnedItemsForSlot(itemType);
        priorityNotifsCount = cards.Count(card => card.GetItem().IsNewCard());
        lowPriorityNotifsCount = cards.Count(CanPay);
        refreshed?.Invoke(this);
    }

    /// <summary>The number says it all: what is new and what can be raised look alike in a slot.</summary>
    public override void ShowNotifs()
    {
        base.ShowNotifs();
        Back = NewsBadge.Calm;
    }

    /// <summary>Whether there is something to look at in any slot.</summary>
    internal static int Count() => CardsParamsCalculator.GetAllOwnedItems().Count(IsWorthALook);

    /// <summary>The slot where it is.</summary>
    internal static CardsParamsCalculator.ItemType First =>
        Array.Find(CardsParamsCalculator.Slots, slot => CardsParamsCalculator.GetAllOwnedItemsForSlot(slot).Any(IsWorthALook));

    static bool IsWorthALook(Icard card) => card.GetItem().IsNewCard() || CanPay(card);

    static bool CanPay(Icard card) => ItemHolder.CanUpgrade(card)
        && CardsParamsCalculator.GetNextLevelCost(card.GetItem().GetRarity(), card.GetItem().GetLevel()) <= (AccountUserLoginData.IfAny?.Soft ?? 0);
}
