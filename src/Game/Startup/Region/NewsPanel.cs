using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells that the game can't be entered now: somebody of the town says why, and there are one or two ways on.</summary>
public sealed class NewsPanel : BasePanel
{
    const float wide = 476;

    /// <param name="alone">Plays without the services.</param>
    /// <param name="elsewhere">Chooses another region; null where none is open.</param>
    public NewsPanel(bool isUpdate, Action alone, Action? elsewhere = null)
    {
        Dock = Dock.Fill;
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Position = new(0, -70), Width = 540, Back = Theme.Panel, Padding = (32, 70, 32, 28), Gap = 10, Align = Align.Centre,
                Children =
                [
                    new Rays { IsFree = true, Dock = Dock.TopCentre, Position = new(0, 330), Size = new(430), Colour = new Colour(1, 1, 0.9f, 0.45f) },
                    new Image(Pictures.Find(isUpdate ? "toy_powerup_box_special" : "toy_mayor"))
                    {
                        IsFree = true, Dock = Dock.TopCentre, Position = new(0, 240), Size = new(230), PassesPointer = true
                    }.As(out var who),
                    new Label
                    {
                        Key = isUpdate ? "update_title" : "maintenance_title", Width = wide, Align = Align.Centre,
                        Style = Theme.Heading with { Size = 29 }
                    },
                    new Label { Key = isUpdate ? "please_restart_message" : "maintenance_text", Width = wide, Align = Align.Centre },
                    new Button
                    {
                        Name = "update", Key = "get_version", Size = new(300, 62), Margin = (0, 10, 0, 0), Style = Theme.Key,
                        IsActive = isUpdate && StoreUtils.Address != "", Clicked = StoreUtils.openInStore
                    },
                    new Button
                    {
                        Name = "elsewhere", Key = "choose_region", Size = new(300, 62), Margin = (0, 10, 0, 0), Style = Theme.Key,
                        IsActive = elsewhere is not null, Clicked = () => Leave(elsewhere!),
                    },
                    new Button
                    {
                        Name = "alone", Key = "play_alone", Size = new(300, 54), Margin = (0, 4, 0, 0), Style = Theme.Cool, Clicked = () => Leave(alone)
                    },
                ],
            }.As(out var panel),
        ];
        panel.PopIn();
        who.PopIn(0.18f);
    }

    void Leave(Action then)
    {
        showHide(false);
        then();
    }

    [Page] static NewsPanel Maintenance() => new(isUpdate: false, () => { }, () => { });
    [Page("News panel of update")] static NewsPanel Update() => new(isUpdate: true, () => { });
}
