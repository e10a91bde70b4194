using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a scene is for, a button for each thing that it can do, what the program says, and the way back.</summary>
public sealed class TrialPanel : Canvas
{
    const float fromTop = 84, below = 90;

    static readonly ButtonStyle quiet = Theme.Quiet with { Text = Theme.Body with { Size = 15, Weight = Weight.Black }, Padding = (10, 4) };

    readonly Column column;
    readonly Scroll view;
    readonly DebugLogger log;

    /// <param name="isLeft">The right side belongs to what is tried here.</param>
    public TrialPanel(string name, bool isLeft = false) : base(name)
    {
        Order = Theme.OverAll;
        Children =
        [
            new Column
            {
                Dock = isLeft ? Dock.TopLeft : Dock.TopRight, Position = new(isLeft ? 16 : -16, -fromTop), Width = 250, Gap = 8, Padding = 10,
                Back = Theme.Panel, CatchesPointer = true,
                Children =
                [
                    Purpose(name),
                    new Scroll { Content = new Column { Gap = 6, Padding = (0, 0, 14, 0) }.As(out column) }.As(out view),
                    new Row
                    {
                        Gap = 8,
                        Children =
                        [
                            new Button("Log") { Name = "show log", Height = 38, Style = quiet, Clicked = ShowLog },
                            new Button("Back to town")
                            {
                                Name = "quit", Grow = 1, Height = 38, Style = Theme.Cool with { Text = quiet.Text },
                                Clicked = WayToMatch.GoHome
                            },
                        ],
                    },
                ],
            },
            new DebugLogger { Name = "log", Dock = Dock.TopLeft, Position = new(isLeft ? 290 : 16, -fromTop) }.As(out log),
            new testVersion { Name = "version", Dock = Dock.BottomRight, Position = new(-16, 22) },
        ];
        Add<Listener>();
    }

    /// <summary>What a scene is for, as the list of all says it.</summary>
    public static Label Purpose(string scene) => new(Trials.PurposeOf(scene)) { Name = "purpose", Style = Theme.Small with { Colour = Theme.Paper } };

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

    /// <summary>Lines such as "Q, W: abilities".</summary>
    public TrialPanel WithKeys(params string[] lines) => With(new Label(string.Join('\n', lines)) { Style = Theme.Body with { Size = 16 } });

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
        TrialPanel Panel => (TrialPanel)Object;

        protected override void Enabled() => Log.Written += Note;
        protected override void Disabled() => Log.Written -= Note;

        /// <summary>Long lists scroll.</summary>
        protected override void Frame() => Panel.view.Height = MathF.Min(Panel.column.Size.Y, Panel.Size.Y - fromTop - below - 80);

        void Note(string message, string stack, LogKind kind) => Panel.log.LogMessage(message, time: true);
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
