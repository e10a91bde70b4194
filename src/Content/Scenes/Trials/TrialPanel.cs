using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a scene is for, a button for each thing that it can do, and the way back.</summary>
public sealed class TrialPanel : Canvas
{
    static readonly ButtonStyle quiet = Theme.Quiet with { Text = Theme.Body with { Size = 15, Weight = Weight.Black }, Padding = (10, 4) };

    readonly Column column;
    readonly DebugLogger log;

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
            new DebugLogger { Name = "log", Dock = Dock.TopLeft, Position = new(16, -90) }.As(out log),
            new Button("Log") { Name = "show log", Dock = Dock.BottomRight, Position = new(-208, 30), Style = Theme.Quiet, Clicked = ShowLog },
            new Button("Back to town") { Name = "quit", Dock = Dock.BottomRight, Position = new(-16, 30), Style = Theme.Cool, Clicked = WayToMatch.GoHome },
        ];
        Add<Listener>();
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

    /// <summary>What the program says, on the screen.</summary>
    void ShowLog()
    {
        if (log.Alpha > 0)
            log.Hide();
        else
            log.Show();
    }

    sealed class Listener : Component
    {
        protected override void Enabled() => Log.Written += Note;
        protected override void Disabled() => Log.Written -= Note;

        void Note(string message, string stack, LogKind kind) => ((TrialPanel)Object).log.LogMessage(message, time: true);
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
