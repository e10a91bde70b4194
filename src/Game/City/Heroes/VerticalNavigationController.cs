using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using Options = Ruckus.Game.MainMenu.MenuOptions;

namespace Ruckus.Game;

/// <summary>From one page about the hero to the next, without the way back. The page's own sign has a frame.</summary>
public sealed class VerticalNavigationController : Column
{
    const float large = 62;

    /// <summary>Each with its name in events, where it is told of.</summary>
    static readonly (Options Option, string Hint, string? Event)[] ways =
        [(Options.heroUnlock, "heroes", null), (Options.heroGear, "gear", OPENGEAR),
            (Options.heroPower, "lobbyPowersBuilding", OPENLOBBYPOWER), (Options.heroPlants, "plants", OPENPLANTSHOP),
            (Options.heroGlider, "glider", OPENGLIDER)];

    readonly Options own;
    readonly Action leave;
    readonly Dictionary<Options, Button> buttonList = [];
    (GameVars.TypeOfHero Hero, int Skin, GameVars.LobbyAbility Power, int Glider, bool IsReady) shown;

    internal VerticalNavigationController(HubPage page, Options type) : this(type, page.Close) { }

    /// <param name="leave">Closes what the signs stand beside.</param>
    internal VerticalNavigationController(Options type, Action leave)
    {
        (own, this.leave) = (type, leave);
        Name = "hero pages";
        Back = Theme.Plate;
        Padding = 8;
        Gap = 8;
        foreach (var (option, hint, _) in ways)
            Put(buttonList[option] = new Button
            {
                Name = hint, Size = new(large), Back = option == type ? Tones.Chosen : Tones.Frame, Clicked = () => Go(option)
            }.Explained(hint));
        RefreshPanel();
        EachFrame(() =>
        {
            if (shown != Now)
                RefreshPanel();
        });
    }

    static (GameVars.TypeOfHero, int, GameVars.LobbyAbility, int, bool) Now => (HeroShopPanel.Shown, PrefManager.GetSelectedSkin(HeroShopPanel.Shown),
        PowerChoice.Chosen, PrefManager.GetSelectedGliderID(), UnitInventoryPanel.IsHeroReadyForUpgrade(HeroShopPanel.Shown));

    /// <summary>Hero, power and glider are shown as they are chosen; the hero with a mark when there is something to do for him.</summary>
    void RefreshPanel()
    {
        shown = Now;
        foreach (var (option, button) in buttonList)
            button.Children =
            [
                new Image(PictureOf(option)) { Dock = Dock.Fill, Margin = 5, Corner = 10, PassesPointer = true },
                NewsBadge.Hint(option == Options.heroUnlock && shown.IsReady),
            ];
    }

    Sprite? PictureOf(Options option) => option switch
    {
        Options.heroUnlock => Pictures.Find($"face_{shown.Hero}_skin_{shown.Skin}"),
        Options.heroGear => Pictures.Find("toy_colander_of_command"),
        Options.heroPower => Pictures.Find($"power_{shown.Power}"),
        Options.heroPlants => Pictures.Find("toy_plant_health"),
        _ => Pictures.Find($"toy_glider_skin_{shown.Glider}"),
    };

    void Go(Options option)
    {
        if (option == own)
            return;
        var hub = GuiOrganize.instance!;
        if (Array.Find(ways, way => way.Option == option).Event is { } name)
            SetEvent(BUTTONCLICKED, [name, SELECTFROMMAINMENU]);
        HubPage next = option switch
        {
            Options.heroUnlock => hub.HeroShopPanel,
            Options.heroPower => hub.ChooseLobbyPowersCards,
            Options.heroGear => hub.Panel<ChooseItemsPanel>(),
            Options.heroPlants => hub.Panel<PlantShopPanel>(),
            _ => hub.Panel<GliderRecycleList>(),
        };
        var hero = HeroShopPanel.Shown;
        leave(); // by way of the square, where nobody is looked at
        HeroShopPanel.Shown = hero;
        next.showHide(true);
    }
}
