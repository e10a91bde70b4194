using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the player steers, how good the picture is, how loud it is, and in which language; and the way out of the game.</summary>
public sealed class SettingsPlatform : HubPage
{
    static readonly string[] tabs = ["controls", "quality", "sound"];

    /// <summary>In another language the page is made anew, and the player stays where he was.</summary>
    static int last;

    /// <summary>How much smaller the hero is without the near view.</summary>
    const float far = 0.78f;

    readonly Element card = new();
    readonly Image hero = new(Pictures.Find($"left_{HeroShopPanel.Chosen}_skin_{PrefManager.GetSelectedSkin(HeroShopPanel.Chosen)}"))
    {
        Dock = Dock.BottomCentre, Position = new(0, 104), Size = new(400)
    };

    public SettingsPlatform() : base("settings", Quarter.Town)
    {
        Body.Children =
        [
            Stage(),
            new Column
            {
                Dock = Dock.TopLeft, Width = HubCanvas.IsNarrow ? 640 : 840, Gap = 12, Align = Align.Stretch,
                Children =
                [
                    new Tabs { Name = "settings tabs", Height = 54, HasKeys = true, Options = tabs, Selected = last, Changed = SetActivePanel }, card, Quiet(),
                ],
            },
        ];
        SetActivePanel(last);
    }

    [Page]
    static SettingsPlatform Example()
    {
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.hard) = (12450, 1380);
        return Opened(new SettingsPlatform());
    }

    /// <summary>Whoever plays stands beside it, and shows what the near view does.</summary>
    Element Stage() => new()
    {
        Dock = Dock.Right, Size = new(HubCanvas.IsNarrow ? 310 : 360, 600), PassesPointer = true, Children =
        [
            new Image(Pictures.Find("glow")) { Size = new(520), Tint = Colour.White.With(0.45f) },
            new Image(Pictures.Find("toy_pedestal_gold")) { Dock = Dock.BottomCentre, Position = new(0, 26), Size = new(350, 166) },
            new Shade(230) { Dock = Dock.BottomCentre, Position = new(0, 112) }, hero,
        ],
    };

    /// <summary>Language, opinion and the way out lie at the foot.</summary>
    static Row Quiet()
    {
        var language = SoundAndLanguage.Language();
        language.Grow = 1;
        var links = Links();
        language.Children[0].SetActive(!HubCanvas.IsNarrow || links.Count(link => link.IsActive) < 2); // the globe says it too
        return new()
        {
            Gap = 12, Margin = (0, 4, 0, 0),
            Children =
            [
                new Row
                {
                    Grow = 1, Height = 62, Back = Theme.Well, Padding = (18, 0, 10, 0), Gap = 12,
                    Children = [new Image(Icons.Globe) { Size = new(32), Tint = 0xD8D0F4 }, language],
                },
                .. links, new Button { Name = "quit", Key = "quit", Size = new(HubCanvas.IsNarrow ? 130 : 170, 62), Style = Theme.Quiet, Clicked = QuitGame },
            ],
        };
    }

    /// <summary>Where the player tells what he thinks, and finds others to talk to.</summary>
    static Button[] Links()
    {
        Button[] links = [new SendFeedback(), new OpenDiscord(), new OpenFBGroup()];
        if (!links[0].IsActive && !AccountUserLoginData.IsOffline)
            links[0] = new() { Name = "feedback", Key = "feedback", Style = Theme.Quiet, Clicked = () => GuiOrganize.Open<Feedback>() };
        foreach (var link in links)
            link.Size = new(link.Icon is not null ? 62 : HubCanvas.IsNarrow ? 130 : 150, 62);
        return links;
    }

    public void Open() => showHide(true);

    protected override void Refit() => GuiOrganize.MakeAnew(this);

    void SetActivePanel(int tab)
    {
        last = tab;
        Element shown = tab switch { 0 => new CommandsSetting(SettingLine.High), 1 => new DisplaySetting(SettingLine.Low), _ => new AudioSetting(SettingLine.Low) };
        shown.Dock = Dock.TopStrip;
        card.Children = [shown];
        shown.RiseIn();
        hero.Scale = new(SavedPreferences.CameraZoom ? 1 : far);
        if (shown.Below<Toggle>().FirstOrDefault(one => one.Name == "near_view") is { } near)
            near.Changed += isOn => hero.ScaleTo(isOn ? 1 : far, 0.3f);
    }

    static void QuitGame() => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("quit_title"), Localization.Localize("quit_about"), yes =>
    {
        if (yes)
            Application.Quit();
    });
}
