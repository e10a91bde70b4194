using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a building is for.</summary>
public sealed class BuildingInfo : BasePanel
{
    readonly Label titleOfPanel, builidingDescription;
    readonly Image buildingImage;

    public BuildingInfo() : base("building info")
    {
        (Dock, IsActive) = (Dock.Centre, false);
        Children =
        [
            new Column
            {
                Width = 460, Back = Theme.Panel, Padding = (26, 20, 26, 26), Gap = 12, Align = Align.Centre,
                Children =
                [
                    new Label { Style = Theme.Heading }.As(out titleOfPanel), new Image { Size = new(150) }.As(out buildingImage),
                    new Label { Width = 400, Align = Align.Centre }.As(out builidingDescription),
                    new Button { Name = "close info", Key = "OK", Size = new(150, 48), Clicked = hideInfoPanel },
                ],
            },
        ];
    }

    public void initializeBuildingInfo(CityConstructor.BuildingType type)
    {
        titleOfPanel.Key = type.ToString();
        builidingDescription.Key = $"older_about_{type}";
        buildingImage.Sprite = Pictures.Find($"toy_{type}");
        showInfoPanel();
    }

    public void showInfoPanel() => showHide(true);
    public void hideInfoPanel() => showHide(false);
}

/// <summary>A plot for something that doesn't stand yet.</summary>
public sealed class BuildingInfoWait : ElementComponent
{
    protected override void Created()
    {
        base.Created();
        Element.Clicked += showBuildingDescription;
    }

    public void showBuildingDescription() =>
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("older_building"), Localization.Localize("comingSoon"),
            _ => MessageBox.ForceHide());
}
