using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>Now and then the mayor tells a player in the town what he could look at: one thing, and it waits already.</summary>
public static class GuidManager
{
    /// <summary>Matches between two proposals.</summary>
    const int minimumTaskRatio = 3;

    /// <param name="EffectOnGuideRow">With the answer the matches are counted anew.</param>
    sealed record GuidTaskBuilder(string Key, string Picture, Func<bool> IsWanted, Action Open, bool EffectOnGuideRow = true);

    /// <summary>The most important first.</summary>
    static readonly GuidTaskBuilder[] tasks =
    [
        new("PlantNewOrUpgradeTask", "toy_plant_health", () => HasNew(CardType.plants), () => GuiOrganize.Open<PlantsPanel>()),
        new("ItemNewOrUpgradeTask", "toy_colander_of_command", () => HasNew(CardType.items), () => ChooseItemsPanel.ShowHideHeroGear(ItemCategoryNotification.First)),
        new("LobbyPowersNewOrUpgradeTask", "power_shield", () => HasNew(CardType.lobbypowers), () => GuiOrganize.Open<LobbyPowersPanel>()),
        new("Notification", "avatar_1", () => AccountUserLoginData.Instance.requestCount + AccountUserLoginData.Instance.notificationsCount > 0,
            () => GuiOrganize.instance!.NotificationsCity.showHide(true)),
        new("Achievement", "toy_trophy", () => AchievementPanelUI.Count() > 0, () => GuiOrganize.Open<AchievementPanelUI>()),
        new("UpgradeBuilding", "toy_mainBuilding", () => CityConstructor.instance.OrNull()?.Next is not null,
            () => CityPanel.showPanelForBuilding(CityConstructor.instance!.Next), EffectOnGuideRow: false),
        new("TimeSaveBuilding", "hard", () => Raised is not null, () => CityPanel.showPanelForBuilding(Raised)),
    ];

    /// <summary>Its time can be bought.</summary>
    static BuildingUI? Raised => CityConstructor.instance.OrNull()?.buildings.FirstOrDefault(building => building is
    {
        status: BuildingUI.CurrentBuildingStatus.upgrading, checkHardCurrencyStatus: true
    });

    /// <summary>Nobody hears the same twice in a row.</summary>
    static GuidTaskBuilder? last;

    static bool HasNew(CardType kind) => AccountUserLoginData.Instance.GeCardNotifCount(kind) > 0;

    /// <summary>The level to which he has gone from here. Only who closes the program in it hasn't come back.</summary>
    static int begun;

    /// <summary>The training goes on after the first match in the arena. Each level is proposed until he has been there or says "later"; then it waits on its page.</summary>
    public static BasePanel? ProposeTraining()
    {
        const string proposed = "training_proposed";
        if (AccountUserLoginData.IfAny is not { offlineMode: false, tutorialSkipped: false, IsPlayerFinishedWithTutorial: true, arenaGames: > 0 } account
            || GuiOrganize.instance.OrNull() is not { } hub)
            return null;
        var level = Enumerable.Range(1, 3).FirstOrDefault(level => !account.Record.tutorial_played.Contains(level));
        if (level > 1 && level == begun)
            Preferences.SetInt(proposed, level);
        if (level < 2 || Preferences.GetInt(proposed) >= level)
            return null;
        return hub.Put(new GuidPanel(level == 2 ? "tutorial_more_training" : "training_about_3", "training_begin", () => TrainingPorgressPanel.Begin(begun = level),
            () => Preferences.SetInt(proposed, level), "guide_later", ($"training_level_{level}", level == 2 ? "toy_cop_skin_0" : "notice_bomb")));
    }

    /// <summary>None for players who have had one lately.</summary>
    public static BasePanel? CheckAvailabilityAndCreateTask()
    {
        if (AccountUserLoginData.IsOffline || GuideLocalStore.GamesBetweenLastShow < minimumTaskRatio || GuiOrganize.instance.OrNull() is not { } hub
            || Array.Find(tasks, task => task != last && task.IsWanted()) is not { } found)
            return null;
        last = found;
        return hub.Put(new GuidPanel($"{found.Key}Description", "guide_look", () =>
        {
            found.Open();
            Answered();
        }, Answered, "guide_later", ($"{found.Key}Title", found.Picture)));

        void Answered()
        {
            if (found.EffectOnGuideRow)
                GuideLocalStore.ResetAfterShown();
        }
    }
}
