using Ruckus.Engine;
using Options = Ruckus.Game.MainMenu.MenuOptions;

namespace Ruckus.Game;

/// <summary>From one page about the hero to the next, without the way back. The page's own sign has a frame.</summary>
public sealed class VerticalNavigationController : Column
{
    const float large = 62;

    static readonly (Options Option, string Hint)[] ways =
        [(Options.heroUnlock, "heroes"), (Options.heroGear, "gear"), (Options.heroPower, "lobbyPowersBuilding"), (Options.heroPlants, "plants"), (Options.heroGlider, "glider")];

    readonly HubPage parentPanel;
    readonly Dictionary<Options, Button> buttonList = [];

    internal VerticalNavigationController(HubPage page, Options type)
    {
        parentPanel = page;
        (Name, Back, Padding, Gap) = ("hero pages", Theme.Plate, 8, 8);
        foreach (var (option, hint) in ways)
            Put(buttonList[option] = new Button { Name = hint, Size = new(large), Back = option == type ? Tones.Chosen : Tones.Frame, Clicked = () => Go(option) }.Explained(hint));
        RefreshPanel();
    }

    /// <summary>Hero, power and glider are shown as they are chosen.</summary>
    public void RefreshPanel()
    {
        foreach (var (option, button) in buttonList)
            button.Children = [new Image(PictureOf(option)) { Dock = Dock.Fill, Margin = 5, Corner = 10, PassesPointer = true }];
    }

    static Sprite? PictureOf(Options option) => option switch
    {
        Options.heroUnlock => Pictures.Hero(HeroShopPanel.Chosen),
        Options.heroGear => Pictures.Find("toy_colander_of_command"),
        Options.heroPower => Pictures.Find($"power_{PowerChoice.Chosen}"),
        Options.heroPlants => Pictures.Find("toy_plant_health"),
        _ => Pictures.Find($"toy_glider_skin_{PrefManager.GetSelectedGliderID()}"),
    };

    void Go(Options option)
    {
        var hub = GuiOrganize.instance!;
        HubPage? next = option switch { Options.heroUnlock => hub.HeroShopPanel, Options.heroPower => hub.ChooseLobbyPowersCards, _ => null };
        if (next is null)
        {
            GuiOrganize.ComingSoon(buttonList[option]);
            return;
        }
        if (next == parentPanel)
            return;
        parentPanel.Close();
        next.showHide(true);
    }
}
