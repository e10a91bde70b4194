using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

[Page("Buttons")]
sealed class ButtonsPage : Column
{
    int clicks;

    public ButtonsPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Padding = 28;
        Gap = 22;
        Back = Theme.Panel;
        var count = new Label("Nothing pressed yet") { Name = "count" };
        Children = [Words(count), count, Signs(), Large()];
    }

    Row Words(Label count) => new()
    {
        Gap = 18,
        Children =
        [
            new Button("Play") { Name = "play", Clicked = () => count.Text = $"{++clicks} clicks" },
            new Button("Friends") { Style = Theme.Cool, Icon = Icons.Friends },
            new Button("Claim") { Style = Theme.Positive },
            new Button("Later") { Style = Theme.Quiet },
            new Button("Leave") { Style = Theme.Danger },
            new Button("Locked")
            {
                Name = "locked", Icon = Icons.Lock, IsUsable = false,
                Pressed = _ => count.Text = "A locked button still tells that it was pressed"
            },
        ],
    };

    static Row Signs() => new()
    {
        Gap = 14,
        Children =
        [
            new Button { Icon = Icons.Close, Style = Theme.Danger.ForIcon },
            new Button { Icon = Icons.Gear, Style = Theme.Quiet.ForIcon },
            new Button { Icon = Icons.Back, Style = Theme.Cool.ForIcon },
            new Button { Icon = Icons.Plus, Style = Theme.Positive.ForIcon },
            new Button { Icon = Icons.Chat, Style = Theme.Quiet.ForIcon, Children = [News(7)] },
            new Button { Icon = Icons.Mail, Style = Theme.Quiet.ForIcon, Children = [News(12)] },
            Both(),
            new Button("1,250") { Icon = Icons.Coin },
            new Button("80") { Icon = Icons.Gem, Style = Theme.Positive },
        ],
    };

    static Row Large()
    {
        var title = Theme.Title with { Size = 28 };
        var burst = new Sparks { Size = new(90) };
        return new()
        {
            Gap = 18, Grow = 1, Align = Align.Stretch,
            Children =
            [
                new Button { Grow = 1, Children = [Battle()] },
                new Button
                {
                    Grow = 1, Style = Theme.Cool, Clicked = () => burst.Burst(40),
                    Children = [new Image(Icons.Chest) { Dock = Dock.Centre, Size = new(110) }, burst,
                        new Label("Chests") { Dock = Dock.BottomCentre, Margin = 16, Style = title }]
                },
                new Button
                {
                    Grow = 1, Style = Theme.Positive, IsUsable = false,
                    Children = [new Image(Icons.Trophy) { Dock = Dock.Centre, Size = new(110) },
                        new Label("Soon") { Dock = Dock.BottomCentre, Margin = 16, Style = title }]
                },
            ],
        };
    }

    static Column Battle() => new()
    {
        Dock = Dock.Centre, Gap = 4, Align = Align.Centre,
        Children =
        [
            new Image(Icons.Sword) { Size = new(92) },
            new Label("Battle") { Style = Theme.Title },
            new Label("Five against five") { Style = Theme.Body with { Colour = 0x6B3F08 } },
        ],
    };

    /// <summary>Tells the news of two pages in one number, and colours its own sign.</summary>
    static Button Both()
    {
        var sign = new Image(Icons.Menu) { Dock = Dock.Centre, Size = new(26) };
        var sum = new InfoNotificationUICompositeImplementation { subNotifs = [News(7), News(12)], tintingIcon = sign };
        sum.ShowNotifs();
        return new() { Name = "both", Size = new(58, 44), Style = Theme.Quiet, Children = [sign, sum] };
    }

    static NotificationUIImplementation News(int count)
    {
        var badge = new NotificationUIImplementation { priorityNotifsCount = count };
        badge.ShowNotifs();
        return badge;
    }
}
