using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gems finish a house at once. Then nothing stands between it and the player.</summary>
public sealed class TimeSaverBuildingUpgrade : TutorialTaskCity
{
    public TimeSaverBuildingUpgrade() => (mayorTitle, mayorSays) = ("TimeSaveBuildingTitle", "tutorial_time_saver");

    static BuildingUI? House => CityConstructor.instance.OrNull()?.buildings
        .FirstOrDefault(building => building is { currentLevel: < 2, status: BuildingUI.CurrentBuildingStatus.upgrading });

    protected override bool IsDone => House is not { checkHardCurrencyStatus: true };
    protected override Element? Next => BuildingUpgradeTask.Press(House!, "finish now");
}
