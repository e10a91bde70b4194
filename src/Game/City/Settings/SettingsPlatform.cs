using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the player steers, how good the picture is, how loud it is, and in which language; and the way out of the game.</summary>
public sealed class SettingsPlatform : HubPage
{
    static readonly string[] tabs = ["controls", "quality", "sound"];

    /// <summary>In another language the page is made anew, and the player stays where he was.</summary>
    static int last;

    readonly Element card;

    public SettingsPlatform() : base("settings", Quarter.Town)
    {
        Body.Children =
        [
            new Column
            {
                Dock = Dock.TopCentre, Width = 640, Gap = 16, Align = Align.Stretch,
                Children =
                [
                    new Tabs { Name = "settings tabs", Height = 52, HasKeys = true, Options = tabs, Selected = last, Changed = SetActivePanel },
                    new Element { Height = 396, Back = Theme.Panel, Padding = (34, 24) }.As(out card),
                    new Row
                    {
                        Gap = 16,
                        Children =
                        [
                            new Row
                            {
                                Grow = 1, Height = 56, Back = Theme.Plate, Padding = (20, 0, 8, 0),
                                Children = [SoundAndLanguage.Language().As(out var language)]
                            },
                            new Button { Name = "quit", Key = "quit", Size = new(200, 56), Style = Theme.Danger, Clicked = QuitGame },
                        ],
                    },
                    new Row { Gap = 16, Height = 50, Children = Links() },
                ],
            },
        ];
        language.Grow = 1;
        SetActivePanel(last);
    }

    [Page] static SettingsPlatform Example() => Opened(new SettingsPlatform());

    /// <summary>Where the player tells what he thinks, and finds others to talk to.</summary>
    static Element[] Links()
    {
        Button[] links = [new SendFeedback(), new OpenDiscord(), new OpenFBGroup()];
        if (!links[0].IsActive && !AccountUserLoginData.IsOffline)
            links[0] = new() { Name = "feedback", Key = "feedback", Style = Theme.Quiet, Clicked = () => GuiOrganize.Open<Feedback>() };
        foreach (var link in links)
            (link.Grow, link.Height) = (1, 50);
        return links;
    }

    public void Open() => showHide(true);

    void SetActivePanel(int tab)
    {
        last = tab;
        Element shown = tab switch { 0 => new ControlSettings(), 1 => new PictureSettings(), _ => new AudioSetting() };
        shown.Dock = Dock.TopStrip;
        card.Children = [shown];
        shown.RiseIn();
    }

    static void QuitGame() => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("quit"), Localization.Localize("quit_about"), yes =>
    {
        if (yes)
            Application.Quit();
    });
}
