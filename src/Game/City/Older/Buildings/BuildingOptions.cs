using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Slides in with what can be done with a building: raise it, or read about it.</summary>
public sealed class BuildingOptions : SlidingPanel
{
    readonly Label buildingName, buildingPriceLabel;
    readonly Image softImage;
    readonly Button upgradeButtonText;
    readonly BuildingInfo buildingInfo;
    Building? building;
    bool showingInProcess;

    public BuildingOptions(BuildingInfo buildingInfo) : base("building options")
    {
        this.buildingInfo = buildingInfo;
        Dock = Dock.BottomCentre;
        Height = 120;
        IsActive = false;
        Children =
        [
            new Row
            {
                Back = Theme.Panel, Padding = (20, 14), Gap = 14,
                Children =
                [
                    new Label
                    {
                        Width = 180, Height = 34, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading,
                    }.As(out buildingName),
                    new Image(Pictures.Find("soft")) { Size = new(30) }.As(out softImage),
                    new Label { Style = Theme.Number }.As(out buildingPriceLabel),
                    new Button
                    {
                        Name = "option upgrade", Size = new(230, 50), Style = Theme.Positive, Clicked = onBuildingUpgradeEvent,
                    }.As(out upgradeButtonText),
                    new Button
                    {
                        Name = "option info", Icon = Icons.Info, Style = Theme.Cool.ForIcon, Size = new(56, 50),
                        Clicked = onBuildingInfoEvent,
                    },
                    new Button
                    {
                        Name = "option close", Icon = Icons.Close, Style = Theme.Quiet.ForIcon, Size = new(56, 50),
                        Clicked = hideBuildingOptions,
                    },
                ],
            },
        ];
    }

    internal void showBuildingOptions(Building building) =>
        showBuildingOptions(building.buildingType, $"{building.Model.priceForNextLevel_soft}", building, building.Model.status);

    public void showBuildingOptions(CityConstructor.BuildingType type, string price, Building building, BuildingUI.CurrentBuildingStatus status)
    {
        if (showingInProcess)
            return;
        showingInProcess = true;
        this.building = building;
        buildingName.Key = type.ToString();
        buildingPriceLabel.Text = price;
        var isBusy = status is BuildingUI.CurrentBuildingStatus.upgrading or BuildingUI.CurrentBuildingStatus.requestResponse;
        softImage.SetActive(!isBusy);
        buildingPriceLabel.SetActive(!isBusy);
        upgradeButtonText.Key = isBusy ? "older_upgrading" : "older_upgrade";
        showHide(true);
    }

    public void hideBuildingOptions()
    {
        showingInProcess = false;
        showHide(false);
    }

    void onBuildingUpgradeEvent()
    {
        building?.showPanelForBuilding();
        hideBuildingOptions();
    }

    void onBuildingInfoEvent()
    {
        hideBuildingOptions();
        if (building is { } known)
            buildingInfo.initializeBuildingInfo(known.buildingType);
    }
}
