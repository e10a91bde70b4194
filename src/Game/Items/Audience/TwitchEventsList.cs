using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>For a streamer: what his audience may let happen, and a way to end it.</summary>
public sealed class TwitchEventsList : Column
{
    static readonly (string Key, string Picture)[] wishes =
        [("audience_comets", "toy_comet"), ("audience_ice", "toy_fountain"), ("audience_bulls", "toy_bull"), ("audience_rockets", "toy_rocket")];

    public TwitchEventsList(Action end)
    {
        Dock = Dock.Right;
        Position = new(-10, 40);
        Padding = 10;
        Gap = 5;
        Back = Theme.Plate;
        Children =
        [
            new Label { Key = "audience_title", Style = Theme.Small with { Colour = Theme.Gold } },
            .. wishes.Select(wish => new Row
            {
                Gap = 8, PassesPointer = true, Align = Align.Centre,
                Children = [new Image(Pictures.Find(wish.Picture)) { Size = new(28) },
                    new Label { Key = wish.Key, Style = Theme.Small with { Colour = Colour.White } }],
            }),
            new Button { Name = "end audience", Key = "audience_end", Style = Theme.Quiet with { Text = Theme.Small with { Colour = Colour.White } }, Clicked = () =>
            {
                end();
                Destroy();
            } },
        ];
    }

    [Page] static TwitchEventsList Example() => new(() => { });
}
