using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The older town: five buildings in a row, their side panels, and the header with its purse.</summary>
public sealed class OlderTown : Element
{
    readonly ClasicPanel clasic = new() { Dock = Dock.Right, Position = new(-16, -20), IsActive = false };
    readonly BankPanel bank = new() { Dock = Dock.Right, Position = new(-16, -20), IsActive = false };
    readonly ClanPanel clan = new() { Dock = Dock.Right, Position = new(-16, -20), IsActive = false };
    readonly MainBuildingPanel hall = new() { Dock = Dock.Right, Position = new(-16, -20), IsActive = false };
    readonly BuildingOptions options;
    readonly BuildingInfo info = new();
    readonly FocusSystemUI focus = new();
    readonly AccountUser header;

    public OlderTown()
    {
        Dock = Dock.Fill;
        header = new()
        {
            Dock = Dock.TopLeft, Position = new(16, -12), cityMissions = new CityPanel(),
            notificationsCity = new NotificationsCity(), friendList = new FriendList(), userRequests = new UserRequests(),
        };
        header.panelClicked += page => page.showHide(true);
        Panel[] sides = [clasic, bank, clan, hall];
        foreach (var side in sides)
            side.DidOpen += opened => Array.ForEach(sides, other => other.SetActive(other == opened)); // they stand in the same place
        Children =
        [
            new Grid
            {
                Dock = Dock.Left, Position = new(16, -20), Columns = 4, Gap = 16, Cell = new(200, 190), Scale = new(HubCanvas.IsNarrow ? 0.9f : 1),
                Children =
                [
                    Plot(new BuildingArmor { panel = clasic, buildingType = CityConstructor.BuildingType.armorBuilding }),
                    Plot(new BuildingHealth { panel = clasic, buildingType = CityConstructor.BuildingType.healthBuilding }),
                    Plot(new BuildingSpeed { panel = clasic, buildingType = CityConstructor.BuildingType.speedBuilding }),
                    Plot(new BuildingDamage { panel = clasic, buildingType = CityConstructor.BuildingType.damageBuilding }),
                    Plot(new BuildingBank { panel = bank, buildingType = CityConstructor.BuildingType.bankBuilding }),
                    Plot(new BuildingArmor { panel = hall, buildingType = CityConstructor.BuildingType.mainBuilding }),
                    Plot(new BuildingBank { panel = clan, buildingType = CityConstructor.BuildingType.clanBuilding }), Empty(),
                ],
            },
            clasic, bank, clan, hall, options = new(info), info, header, header.cityMissions!,
            header.notificationsCity!, header.friendList!, header.userRequests!, focus,
        ];
    }

    [Page("Older town")]
    static OlderTown Example()
    {
        CityPanel.SampleCity();
        var town = new OlderTown();
        town.clan.ShowExample();
        town.header.setUser("Pia_22", 50, 1000, "Crumbs", 2, 1, 0);
        return town;
    }

    static Element Empty()
    {
        var plot = new Element
        {
            Name = "petBuilding", Back = Theme.Well,
            Children = [new Image(Icons.Lock) { Dock = Dock.Centre, Size = new(60), PassesPointer = true }],
        };
        plot.Add<BuildingInfoWait>();
        return plot;
    }

    Element Plot(Building building)
    {
        var plot = new Element { Name = $"older {building.buildingType}", Back = Theme.Card, Padding = 10 };
        plot.Add(building);
        // It has children only when it stands, and this button lies over them.
        var more = new Button
        {
            Name = $"options {building.buildingType}", Icon = Icons.Menu, Dock = Dock.TopLeft, Position = new(6, -6),
            Size = new(34), Style = Theme.Quiet with { IconSize = 16 }, Clicked = () => Look(building),
        };
        plot.Dock = Dock.Fill;
        return new() { Children = [plot, more] };
    }

    void Look(Building building)
    {
        header.buildingOptions = options;
        var plot = building.Element;
        focus.Focus(building.buildingType, building.Model.currentLevel, plot.ToScreen(plot.Area.Centre),
            ("ring info", Icons.Info, () => info.initializeBuildingInfo(building.buildingType)),
            ("ring upgrade", Icons.Gear, building.showPanelForBuilding),
            ("ring options", Icons.Menu, () => options.showBuildingOptions(building)));
    }
}
