/*
 * Tries out button behaviours that are added as components: a press animation, a gleam, a slide
 * between two positions and a state machine. The constructor builds the buttons first and wires
 * the slide last, since that needs elements made along with the children. Greeting builds its
 * button apart, with the states that change its text.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Buttons that do more than click.</summary>
[Page("Springy buttons")]
sealed class SpringyButtonsPage : Column
{
    public SpringyButtonsPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Padding = 28;
        Gap = 26;
        Back = Theme.Panel;
        Align = Align.Centre;
        var springy = new Button("Hold me") { Name = "springy", Size = new(220, 80) };
        var gleaming = new Button("Shines") { Size = new(220, 80), Style = Theme.Cool };
        // Slide captures this variable, and the buttons that call Slide are made before the
        // component exists. It is set below, once the children are there.
        ComplexButton slider = null!;
        // Kept so that another button can play the same animation without a press on this one.
        var press = springy.Add<ButtonPressAnimation>();
        ButtonFlareAnimation.GleamOn(gleaming);
        var lines = new Button3Lines { Size = new(250, 110), Style = Theme.Quiet };
        lines.SetLine1("Looking for others");
        lines.SetLine2("0 : 42");
        lines.SetLine3("7 of 10 are there");
        Children =
        [
            new Row
            {
                Gap = 30,
                Children = [springy, gleaming, lines, new ButtonWithText { Title = "Titled", Size = new(170, 80), Style = Theme.Positive }, Greeting()],
            },
            new Row
            {
                Gap = 20,
                Children =
                [
                    new Button("Press it for me") { Name = "click for me", Clicked = () => press.AnimateClick() },
                    new Button("Slide in") { Name = "in", Clicked = () => Slide(true) },
                    new Button("Slide out") { Name = "out", Clicked = () => Slide(false) },
                ],
            },
            new Element
            {
                Size = new(700, 240), Clips = true, Back = Theme.Well,
                Children =
                [
                    new Element { Position = new(0, 0) }.As(out var seen), new Element { Position = new(0, -180) }.As(out var hidden),
                    new Button("Here I am") { Name = "sliding", Size = new(240, 80) }.As(out var sliding),
                ],
            },
        ];
        // The two empty elements only mark positions. Counted from the middle of the window, which
        // is 240 high, the hidden one at -180 puts the 80 high button between -220 and -140,
        // beyond the edge at -120, where Clips hides it.
        slider = sliding.Add(new ComplexButton { buttonPositionUP = seen, buttonPositionDOWN = hidden });
        slider.SetButton(() => sliding.Thank());
        // Has to come after slider is set, as Slide uses it at once.
        Slide(true);

        void Slide(bool show) => slider.AnimateButton(show, ComplexButton.AnimationDirection.vertical);
    }

    /// <summary>It has two states, and the pointer takes it from one to the other.</summary>
    static Button Greeting()
    {
        // The state and its clip share one name, and the clip loops, so the state lasts until a
        // trigger changes it.
        static Machine.State Still(string name) => new(name, new() { Name = name, Length = 1, Loops = true });
        var button = new Button("Come here") { Name = "greeting", Size = new(190, 80), Style = Theme.Quiet };
        // Both transitions stand under Anywhere, so either state can be reached whatever the
        // present one is.
        var states = button.Add(new Animator
        {
            Machine = new()
            {
                States = [Still("Normal"), Still("Pressed")], Anywhere = [new("Normal") { On = "Normal" }, new("Pressed") { On = "Pressed" }],
            },
        });
        // EndsWith also accepts a state name with something in front of "Pressed". Any other state
        // brings back the first text.
        states.StateEntered += state => button.Text = state.EndsWith("Pressed") ? "Press me" : "Come here";
        // The controller gets this same animator, so that what the pointer does to it ends in the
        // handler above.
        button.Add(new CustomButtonAnimatorController { animator = states });
        return button;
    }
}
