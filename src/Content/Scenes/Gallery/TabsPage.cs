/*
 * Builds a gallery page of two columns that shows the ways to switch and the parts that listen to
 * the pointer. The constructor makes the parts that depend on one another first, then hands them
 * to Side with those from Panels, Bar and Swiped. Parts talk through callbacks set here: the
 * slider drives the dots, and tabs, swipes and releases write into labels held by closures.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Ways to switch between things, and what else hears the pointer.</summary>
[Page("Tabs and boxes")]
sealed class TabsPage : Row
{
    public TabsPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Gap = 20;
        Align = Align.Stretch;
        var dots = new ScrollDots();
        // The dots are made before the slider is given SetDots, so a change of the slider finds
        // them there.
        dots.CreateDots(4);
        var volume = new Slider { Name = "volume", Value = 0.6f, Grow = 1 };
        volume.Changed = dots.SetDots;
        var modes = new DropDownList { Name = "modes" };
        modes.SetupOptions([new("all", "All"), new("five", "Five against five"), new("three", "Three against three")]);
        Children =
        [
            Side(Panels()),
            Side(Bar(), new CheckBoxCustom { Text = "Shadows" }, modes,
                new Row { Gap = 12, Children = [volume, new ScrollBarValue(volume)] }, dots, Swiped()),
        ];
    }

    static Column Side(params Element[] children) => new() { Grow = 1, Padding = 28, Gap = 22, Back = Theme.Panel, Children = children };

    /// <summary>A button for each panel. The one that is open can't be pressed.</summary>
    static Column Panels()
    {
        // The name of a sheet also becomes the text of its button and, after "show ", the name of
        // that button.
        Element[] panels = [Sheet("Upgrade", Theme.Blue), Sheet("About", Theme.Rust)];
        Button[] buttons = [.. panels.Select(panel => new Button(panel.Name) { Name = $"show {panel.Name}", Width = 190, Style = Theme.Cool })];
        var all = new Column { Gap = 14, Children = [new Row { Gap = 10, Children = buttons }, .. panels] };
        // Zip pairs buttons and panels by position, so both arrays must keep the same order. The
        // first panel is the default.
        all.Add(new TabsManager
        {
            tabs = [.. buttons.Zip(panels, (button, panel) => new TabController(button, panel))], _defaultTab = panels[0],
        });
        return all;

        static Element Sheet(string name, Colour colour) => new(name)
        {
            Height = 300, Back = new() { Fill = colour, Corner = 16 },
            Children = [new Label(name) { Dock = Dock.Centre, Style = Theme.Title }],
        };
    }

    /// <summary>Tabs with a mark below the chosen one.</summary>
    static Row Bar()
    {
        // Starts with the name of the tab that Opened selects, so text and mark agree from the
        // beginning.
        var said = new Label("Friends") { Width = 110, Name = "chosen" };
        ButtonForTab[] tabs = [.. new[] { "Friends", "Clan", "World" }.Select(Tab)];
        var bar = new Row { Gap = 8, Children = [.. tabs, said] };
        var manager = bar.Add(new TabButtonsManager { buttons = tabs });
        // One action per tab, in the order of the buttons: the action at index 1 writes "Clan".
        manager.RegisterActions([.. tabs.Select(tab => (Action)(() => said.Text = tab.Text))]);
        bar.Add(new Opened { Manager = manager });
        return bar;

        static ButtonForTab Tab(string name)
        {
            var tab = new ButtonForTab { Name = name, Text = name, Width = 120, enableAnimation = true };
            tab.activeIndicator = tab.Put(new Element
            {
                Dock = Dock.BottomCentre, Position = new(0, -9), Size = new(60, 5), Back = Theme.TabMark,
            });
            return tab;
        }
    }

    sealed class Opened : ElementComponent
    {
        public required TabButtonsManager Manager;

        /// <summary>
        /// Waits for Started, when Bar has already handed over buttons and actions; selecting tab 0
        /// needs both.
        /// </summary>
        protected override void Started() => Manager.SelectTab(0);
    }

    static Element Swiped()
    {
        var field = new Element("swipe")
        {
            Grow = 1, Back = Theme.Well, Children = [new Label("Swipe here, or let go") { Dock = Dock.Centre }.As(out var said)],
        };
        // Swipes and the release below write into the same label, so whichever is heard last is
        // what stays to be read.
        field.Add(new GestureDetection { swipeLeft = () => said.Text = "To the left", swipeRight = () => said.Text = "To the right" });
        field.Add(new MouseUpDelegate { clickEnabled = true, MouseUpAction = () => said.Text = "Let go" });
        return field;
    }
}
