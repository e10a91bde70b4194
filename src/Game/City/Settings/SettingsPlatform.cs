using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How loud it is, in which language, and how good the picture; and the way out of the game.</summary>
public sealed class SettingsPlatform : HubPage
{
    public SettingsPlatform() : base("settings", Quarter.Town)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.TopCentre, Gap = 24, Align = Align.Start,
                Children = [Card("sound", new SoundAndLanguage()), Card("quality", new PictureSettings())],
            },
            new Button { Name = "quit", Key = "quit", Dock = Dock.BottomCentre, Size = new(260, 56), Style = Theme.Danger, Clicked = QuitGame },
        ];
    }

    [Page] static SettingsPlatform Example() => Opened(new SettingsPlatform());

    public void Open() => showHide(true);

    static Column Card(string key, Element content) => new()
    {
        Width = 420, Back = Theme.Panel, Padding = (24, 18, 24, 24), Gap = 14,
        Children = [new Label { Key = key, Style = Theme.Heading }, content],
    };

    static void QuitGame() => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("quit"), Localization.Localize("quit_about"), yes =>
    {
        if (yes)
            Application.Quit();
    });
}
