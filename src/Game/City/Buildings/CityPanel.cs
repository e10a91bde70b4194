using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's buildings from above, each with its sign; the chosen one comes near and can be raised.</summary>
public sealed class CityPanel : HubPage
{
    readonly Element room, side;
    readonly Row plan;
    readonly Label title, mission, done;
    readonly Dictionary<CityConstructor.BuildingType, BuildingSign> signs = [];
    readonly Dictionary<CityConstructor.BuildingType, Element> houses = [];
    BuildingUI? near;
    BuildingFacts? facts;

    public CityPanel() : base("town", Quarter.Town, TownView.Town)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Align = Align.Start,
                Children =
                [
                    new Element
                    {
                        Grow = 1, OwnAlign = Align.Stretch,
                        Children =
                        [
                            new Row
                            {
                                Name = "mission", Dock = Dock.BottomLeft, Back = Theme.Plate, Padding = (14, 8), Gap = 12, Clicked = GoAbout,
                                Children =
                                [
                                    new Image(Pictures.Find("toy_mayor")) { Size = new(46) },
                                    new Column
                                    {
                                        Gap = 0, Align = Align.Start, Children =
                                        [
                                            new Label { Key = "mission_title", Height = 19, Overflow = Overflow.Run, Style = Theme.Small }.As(out title),
                                            new Label { Width = 290, Height = 42, Fits = true, Style = Theme.Body with { LineHeight = 1.1f } }.As(out mission),
                                        ],
                                    },
                                    new Label { Style = Theme.Number }.As(out done),
                                ],
                            }.As(out plan),
                        ],
                    }.As(out room),
                    new Element { Width = 330 }.As(out side),
                ],
            },
        ];
        WhileSeen(() => CityConstructor.instance.OrNull()?.OnOperationsCompleted += Update,
            () => CityConstructor.instance.OrNull()?.OnOperationsCompleted -= Update);
        EachFrame(Follow);
    }

    /// <summary>The first building chosen, with something missing for its next level.</summary>
    [Page]
    static CityPanel Example()
    {
        var city = SampleCity();
        var panel = Opened(new CityPanel());
        panel.Show(city.buildings[1]);
        return panel;
    }

    /// <summary>A town for the gallery: one building is being raised, others lack something.</summary>
    internal static CityConstructor SampleCity()
    {
        var city = CityConstructor.instance.OrNull() ?? new SceneObject("city").Add(new CityConstructor());
        city.setConstructor(city.buildings.Select((building, level) => CityBuildingInfo.Read(new CityBuilding
        {
            type = building.buildingType.ToString(), current_level = level, price = 1800, upgrade_time = 9000, bonus = 60, brought = 36,
            upgrade_time_left = level == 2 ? 400 : 0, status = level switch { 0 => "undeveloped", 2 => "upgrading", _ => "built" },
            upgrade_requirements = [new() { type = "bankBuilding", level = 9 }],
        })));
        return city;
    }

    /// <summary>The page with this building near already.</summary>
    public static void showPanelForBuilding(BuildingUI? building)
    {
        if (GuiOrganize.Open<CityPanel>() is { } panel && building is not null)
            panel.Show(building);
    }

    static CityConstructor City => CityConstructor.instance!;

    public override void showHide(bool show)
    {
        base.showHide(show);
        if (show)
            Approach();
    }

    /// <summary>Whoever comes out of a building stands before it again.</summary>
    protected override void Refresh()
    {
        var before = near;
        ShowAll();
        if (before is not null)
            Show(before);
    }

    void ShowAll()
    {
        if (signs.Count == 0)
            foreach (var building in City.buildings)
            {
                room.Put(signs[building.buildingType] = new(building, () => Show(building)));
                room.Put(houses[building.buildingType] = new("house") { Size = Vector2.One, Clicked = () => Show(building) }, 0);
            }
        near = null;
        facts = null;
        plan.SetActive(true);
        side.Children = [];
        foreach (var sign in signs.Values)
            sign.SetActive(true);
        Update();
    }

    void Show(BuildingUI building)
    {
        SoundManager.PlaySound(SoundType.GLOBAL_BUTTON_CLICK);
        foreach (var (type, sign) in signs)
            sign.SetActive(type == building.buildingType);
        near = building;
        plan.SetActive(false); // the building's sign may come to stand there
        side.Children = [(facts = new(building) { Dock = Dock.TopStrip })];
        facts.RiseIn();
        Approach();
    }

    /// <summary>To the building that the mayor would like to see.</summary>
    void GoAbout()
    {
        if (City.Mission >= 0 && City.findBuilding(CityConstructor.missions[City.Mission].Building) is { } building)
            Show(building);
    }

    /// <summary>Anew when it may have grown.</summary>
    void Approach()
    {
        if (near is not null)
            GuiOrganize.instance.OrNull()?.Town.Approach(near.buildingType, room);
    }

    /// <summary>From a building back to the whole town first.</summary>
    public override void Close()
    {
        if (near is null)
        {
            base.Close();
            return;
        }
        GuiOrganize.instance.OrNull()?.Town.Look(TownView.Town);
        ShowAll();
    }

    void Update()
    {
        foreach (var sign in signs.Values)
            sign.Refresh();
        facts?.Refresh();
        Approach();
        var (next, all) = (City.Mission, CityConstructor.missions);
        done.Text = $"{(next < 0 ? all.Length : next)}/{all.Length}";
        mission.Key = next < 0 ? "missions_done" : "mission_building";
        mission.Values = next < 0 ? null : [$"[ff7e00]{Localization.Localize(all[next].Building)}[-]", $"[ff7e00]{all[next].Level}[-]"];
        title.Values = [next + 1];
        title.SetActive(next >= 0);
    }

    /// <summary>Clocks run, answers come, and the camera moves.</summary>
    void Follow()
    {
        foreach (var sign in signs.Values)
            sign.Follow();
        foreach (var (building, house) in houses)
            Cover(house, near is null ? GuiOrganize.instance.OrNull()?.Town.HouseOf(building) : null);
        facts?.Tick();
    }

    /// <summary>A press on a house means its sign.</summary>
    static void Cover(Element house, (Vector2 From, Vector2 To)? place)
    {
        house.SetActive(place is not null);
        if (place is not var (from, to))
            return;
        house.ScreenPosition = (from + to) / 2;
        house.Scale = (to - from) / house.Canvas!.ScaleFactor;
    }
}
