using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Now and then the mayor tells a player in the town what he could look at: one thing, and it waits already.</summary>
public static class GuidManager
{
    /// <summary>Matches between two proposals.</summary>
    const int minimumTaskRatio = 3;

    /// <summary>What can be proposed, the most important first, and when.</summary>
    static readonly (string Key, Func<bool> IsWanted, Action Open)[] tasks =
    [
        ("PlantNewOrUpgradeTask", () => HasNew(CardsParamsCalculator.CardType.plants), () => GuiOrganize.Open<PlantShopPanel>()),
        ("ItemNewOrUpgradeTask", () => HasNew(CardsParamsCalculator.CardType.items), () => GuiOrganize.Open<ChooseItemsPanel>()),
        ("UpgradeBuilding", () => CityConstructor.instance.OrNull()?.Next is not null, () => GuiOrganize.Open<CityPanel>()),
    ];

    static bool HasNew(CardsParamsCalculator.CardType kind) => AccountUserLoginData.IfAny?.GeCardNotifCount(kind) > 0;

    /// <summary>None for players who have had one lately.</summary>
    public static BasePanel? CheckAvailabilityAndCreateTask()
    {
        if (AccountUserLoginData.IsOffline || GuideLocalStore.GamesBetweenLastShow < minimumTaskRatio || GuiOrganize.instance.OrNull() is not { } hub
            || Array.Find(tasks, task => task.IsWanted()) is not { Key: { } key } found)
            return null;
        return hub.Put(new GuidPanel($"{key}Description", "guide_look", () =>
        {
            found.Open();
            GuideLocalStore.ResetAfterShown();
        }, GuideLocalStore.ResetAfterShown, "guide_later"));
    }
}
