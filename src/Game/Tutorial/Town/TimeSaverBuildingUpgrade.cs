using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gems finish a house at once.</summary>
public sealed class TimeSaverBuildingUpgrade : TutorialTaskCity
{
    public TimeSaverBuildingUpgrade() => (mayorTitle, mayorSays) = ("TimeSaveBuildingTitle", "tutorial_time_saver");

    static BuildingUI? House => CityConstructor.instance.OrNull()?.buildings
        .FirstOrDefault(building => building is { currentLevel: < 2, status: BuildingUI.CurrentBuildingStatus.upgrading });

    bool wasNeeded;

    /// <summary>Once it stands, the player leaves the house by himself.</summary>
    protected override bool IsDone
    {
        get
        {
            var isNeeded = House is { checkHardCurrencyStatus: true };
            wasNeeded |= isNeeded;
            return !isNeeded && !(wasNeeded && Hub.CityPanel is { IsActive: true, IsNear: true });
        }
    }

    protected override Element? Next => House is { } house ? BuildingUpgradeTask.Press(house, "finish now") : WayBack;
}
