using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first house of the player's own town.</summary>
public sealed class BuildingUpgradeTask : TutorialTaskCity
{
    BuildingUI? buildingTarget;

    public BuildingUpgradeTask() => (mayorTitle, mayorSays) = ("UpgradeBuildingTitle", "tutorial_building");

    /// <summary>Also for those who go on with the lessons later, and have built meanwhile.</summary>
    protected override bool IsDone => CityConstructor.instance.OrNull() is not { } town
        || town.buildings.Any(building => building.currentLevel > 0 || building.status == BuildingUI.CurrentBuildingStatus.upgrading)
        || (buildingTarget ??= town.Next) is null;

    protected override Element? Next => Press(buildingTarget!, "raise");

    /// <summary>The house's sign, and then a button of the house; from the main menu first into the town.</summary>
    internal static Element? Press(BuildingUI house, string deed) => !Hub.CityPanel.IsActive ? FromMenu(() => MenuButton("town"))
        : Named(Hub.CityPanel, deed) is { IsSeen: true } button ? button : Named(Hub.CityPanel, $"{house.buildingType}");
}
