using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a scene is for, a button for each thing that it can do, and the way back.</summary>
public sealed class TrialPanel : Canvas
{
    static readonly ButtonStyle quiet = Theme.Quiet with { Text = Theme.Body with { Size = 15, Weight = Weight.Black }, Padding = (10, 4) };

    readonly Column column;

    public TrialPanel(string name) : base(name)
    {
        Order = Theme.OverAll;
        Children =
        [
            new Scroll
            {
                Dock = Dock.RightStrip, Margin = (0, 90, 16, 90), Width = 250, Back = Theme.Panel, Padding = 10,
                Content = new Column
                {
                    Gap = 6, Padding = (0, 0, 14, 0),
                    Children =
                    [
                        new Label(Trials.All.First(trial => trial.Name == name).Purpose) { Name = "purpose", Style = Theme.Small with { Colour = Theme.Paper } }
                    ],
                }.As(out column),
            },
            new Button("Back to town") { Name = "quit", Dock = Dock.BottomRight, Position = new(-16, 30), Style = Theme.Cool, Clicked = WayToMatch.GoHome },
        ];
    }

    public TrialPanel With(string name, Action act)
    {
        column.Put(new Button(name) { Name = name, Height = 34, Style = quiet, Clicked = act });
        return this;
    }

    public TrialPanel With(Element element)
    {
        column.Put(element);
        return this;
    }

    /// <summary>A figure that changes by itself.</summary>
    public TrialPanel Telling(Func<string> text)
    {
        var label = column.Put(new Label { Style = Theme.Small with { Colour = Theme.Paper } });
        label.Add(new Teller { Text = text });
        return this;
    }

    sealed class Teller : Component
    {
        public required Func<string> Text { get; init; }
        protected override void Frame() => ((Label)Object).Text = Text();
    }
}
