using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells that the game can't be entered now, and what to do about it.</summary>
public sealed class NewsPanel : BasePanel
{
    /// <param name="alone">Plays without the services.</param>
    public NewsPanel(bool isUpdate, Action alone)
    {
        Dock = Dock.Fill;
        Children =
        [
            new Column
            {
                Width = 560, Padding = Theme.GapLarge, Gap = Theme.Gap, Back = Theme.Panel, Align = Align.Centre,
                Children =
                [
                    new Label { Key = isUpdate ? "update_title" : "maintenance_title", Style = Theme.Title, Width = 500, Align = Align.Centre },
                    new Label { Key = isUpdate ? "please_restart_message" : "maintenance_text", Style = Theme.Body, Width = 500, Align = Align.Centre },
                    new Button { Name = "update", Key = "get_version", Size = new(300, 56), IsActive = isUpdate && StoreUtils.Address != "", Clicked = StoreUtils.openInStore },
                    new Button
                    {
                        Name = "alone", Key = "play_alone", Size = new(300, 60), Style = Theme.Key,
                        Clicked = () =>
                        {
                            showHide(false);
                            alone();
                        },
                    },
                ],
            },
        ];
    }

    [Page] static NewsPanel Maintenance() => new(isUpdate: false, () => { });
}
