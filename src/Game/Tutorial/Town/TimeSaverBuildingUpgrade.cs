using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gems finish a house at once.</summary>
public sealed class TimeSaverBuildingUpgrade : TutorialTaskCity
{
    public TimeSaverBuildingUpgrade() => mayorSays = "tutorial_time_saver";

    static BuildingUI? House => CityConstructor.instance.OrNull()?.buildings
        .FirstOrDefault(building => building is { currentLevel: < 2, status: BuildingUI.CurrentBuildingStatus.upgrading });

    protected override bool IsDone => House is not { checkHardCurrencyStatus: true };
    protected override Element? Next => House is { } house ? BuildingUpgradeTask.Press(house, "finish now") : null;
}
