using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The first house of the player's own town.</summary>
public sealed class BuildingUpgradeTask : TutorialTaskCity
{
    BuildingUI? buildingTarget;

    public BuildingUpgradeTask() => mayorSays = "tutorial_building";

    protected override bool IsDone => (buildingTarget ??= CityConstructor.instance.OrNull()?.Next) is not { currentLevel: 0 } house
        || house.status == BuildingUI.CurrentBuildingStatus.upgrading;

    protected override Element? Next => Press(buildingTarget!, "raise");

    /// <summary>The house's sign, and then a button of the house; from the main menu first into the town.</summary>
    internal static Element? Press(BuildingUI house, string deed) => !Hub.CityPanel.IsActive ? FromMenu(() => MenuButton("town"))
        : Named(Hub.CityPanel, deed) is { IsSeen: true } button ? button : Named(Hub.CityPanel, $"{house.buildingType}");
}
