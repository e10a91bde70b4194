using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The parts of a page, one below the other, each with its picture. For two to four short words, <see cref="Tabs"/> do.</summary>
public sealed class SideTabs : Column
{
    static readonly ButtonStyle
        plain = new(new() { Fill = Theme.Ground.With(0.4f), Corner = 16 }, Theme.Tab) { Over = new() { Fill = Colour.White.With(0.1f), Corner = 16 } },
        chosen = new(Theme.TabMark with { Corner = 16 }, Theme.Tab);

    readonly List<Button> buttons = [];
    int selected = -1;

    public SideTabs(params (string Picture, string Key)[] tabs)
    {
        (Width, Gap) = (196, 8);
        Children = [.. tabs.Select((tab, number) => Tab(tab.Picture, tab.Key, number))];
        SetQuietly(0);
    }

    /// <summary>The player has chosen another one.</summary>
    public Action<int>? Changed { get; set; }

    public void SetQuietly(int number)
    {
        if (number == selected)
            return;
        selected = number;
        foreach (var (index, button) in buttons.Index())
        {
            button.Style = index == number ? chosen : plain;
            button.Below<Label>().First().Tint = index == number ? Theme.Ink : Colour.White;
        }
    }

    /// <summary>For tabs that follow a list: the pictures of those far from its place are paler.</summary>
    /// <param name="position">On the scale of the tabs' numbers.</param>
    public void FadeBeside(float position)
    {
        const float palest = 0.35f;
        position = Math.Clamp(position, 0, buttons.Count - 1);
        foreach (var (index, button) in buttons.Index())
            button.Below<Image>().First().Alpha = 1 + (palest - 1) * Math.Min(1, Math.Abs(index - position));
    }

    Button Tab(string picture, string key, int number)
    {
        var button = new Button
        {
            Name = $"tab {key}", Height = 58, Note = number, Clicked = () =>
            {
                SetQuietly(number);
                Changed?.Invoke(number);
            },
            Children =
            [
                new Row
                {
                    Dock = Dock.Fill, Margin = (10, 0, 12, 0), Gap = 10, PassesPointer = true,
                    Children =
                    [
                        new Image(Pictures.Find(picture)) { Size = new(42), Corner = 11 },
                        new Label { Key = key, Grow = 1, Height = 40, Fits = true, Style = Theme.Tab }
                    ],
                },
            ],
        };
        buttons.Add(button);
        return button;
    }
}
