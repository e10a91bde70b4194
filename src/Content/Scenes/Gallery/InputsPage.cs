/*
 * Sets out the input controls in two columns, live ones beside ones that are switched off.
 * Handlers in both columns report to one label, said, at the foot of the left column, so a change
 * anywhere can be read in the same place. The captioned controls go through Line.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

[Page("Inputs")]
sealed class InputsPage : Row
{
    public InputsPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Gap = 20;
        Align = Align.Stretch;
        // Handlers in the initializer capture this variable before the label exists, hence the
        // null!. As(out said) fills it while the left column is built, and a handler that ran
        // before that would meet null.
        Label said = null!;
        Children =
        [
            new Column
            {
                // The volume handler multiplies by 100, so 0.6 reads "Volume 60 %". The players
                // slider already counts from 1 to 10 and is printed as it is, 4 giving "4
                // players".
                Grow = 1, Padding = 28, Gap = 18, Back = Theme.Panel,
                Children =
                [
                    new Label("Settings") { Style = Theme.Heading },
                    new Toggle { Name = "music", Text = "Music", Changed = on => said.Text = on ? "Music on" : "Music off" },
                    new Toggle { Text = "Vibration", IsOn = true },
                    new Toggle { Text = "Not for you", IsUsable = false },
                    Line("Volume", new Slider { Name = "volume", Value = 0.6f, Grow = 1, Changed = value => said.Text = $"Volume {value * 100:0} %" }),
                    Line("Players", new Slider
                    {
                        Min = 1, Max = 10, IsWhole = true, Value = 4, Grow = 1, Colour = Theme.TeamBlue,
                        Changed = value => said.Text = $"{value:0} players"
                    }),
                    new Label("Change something") { Name = "said", Style = Theme.Small }.As(out said),
                ],
            },
            new Column
            {
                Grow = 1, Padding = 28, Gap = 18, Back = Theme.Panel,
                Children =
                [
                    new Label("Profile") { Style = Theme.Heading },
                    new InputField { Name = "name", Hint = "Your name", Limit = 16, Ended = text => said.Text = $"Name: {text}" },
                    new InputField { Hint = "Password", IsSecret = true, Text = "secret" },
                    new DropDown
                    {
                        Name = "language", Options = ["English", "Español", "Српски", "Русский", "Deutsch", "Français", "Polski", "Português"],
                        Selected = 0, Changed = index => said.Text = $"Language {index}"
                    },
                    new DropDown { Options = ["1280 x 720", "1920 x 1080"], Selected = 1, IsUsable = false },
                    Line("Level 7", new Bar { Value = 0.35f, Trail = 0.5f, Grow = 1, Height = 22 }),
                    Line("Health", new Bar { Value = 0.8f, Grow = 1, Colour = 0x6CCB5F }),
                ],
            },
        ];
    }

    /// <summary>
    /// The fixed caption width of 90 makes the controls of successive lines start at the same
    /// place.
    /// </summary>
    static Row Line(string name, Element control) => new() { Gap = 16, Children = [new Label(name) { Width = 90 }, control] };
}
