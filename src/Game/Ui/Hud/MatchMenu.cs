using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sound, language, the picture, the keys, and the way out. The match goes on behind it.</summary>
public sealed class MatchMenu : BasePanel
{
    static readonly string[] help = ["help_move", "help_abilities", "help_attacks", "help_raise", "help_camera", "help_shops", "help_table"],
        helpToWatch = ["help_watch", "help_camera"];

    const int overLessons = 20;

    readonly Element box;

    public MatchMenu(Action leave) : base("menu")
    {
        Dock = Dock.Fill;
        Order = overLessons;
        Children =
        [
            new Element
            {
                Name = "beside", Dock = Dock.Fill, Back = new() { Fill = Colour.Black.With(0.45f), Corner = 0 }, Clicked = () => showHide(false)
            }.As(out var beside),
            new Column
            {
                Width = 800, Padding = Theme.GapLarge, Gap = Theme.Gap, Back = Theme.Panel, CatchesPointer = true,
                Children =
                [
                    new Label { Key = "menu", Style = Theme.Heading, Align = Align.Centre }.As(out var title),
                    new BatterAndWifiStatus { IsFree = true, Dock = Dock.TopRight, Position = new(0, -2) },
                    new Row
                    {
                        Gap = Theme.GapLarge, Align = Align.Start,
                        Children =
                        [
                            new Column { Grow = 1, Gap = 10, Children = [new SoundAndLanguage(), new CommandsSetting()] },
                            new DisplaySetting { Grow = 1 },
                        ],
                    },
                    new Column
                    {
                        Gap = 5, Padding = (14, 10), Back = Theme.Well,
                        Children = [.. (GameVars.spectateMode ? helpToWatch : help).Select(key => new Label { Key = key, Values = ActionKeys.Names,
                            Style = Theme.Small with { Colour = Theme.Paper } })]
                    },
                    new Row
                    {
                        Gap = Theme.Gap, Height = 52,
                        Children =
                        [
                            new Button { Name = "leave", Key = "LEAVEMATCH", Style = Theme.Danger, Grow = 1, Clicked = leave },
                            new Button { Name = "continue", Key = "continue", Style = Theme.Positive, Grow = 2, Clicked = () => showHide(false) },
                        ],
                    },
                ],
            }.As(out box),
        ];
        Add(new FadeUIElements { _titleText = title, _background = beside });
        SetActive(false);
    }

    [Page]
    static MatchMenu Example()
    {
        var menu = new MatchMenu(() => { });
        menu.showHide(true);
        return menu;
    }

    public override void showHide(bool show)
    {
        base.showHide(show);
        if (show)
            box.PopIn();
    }
}
