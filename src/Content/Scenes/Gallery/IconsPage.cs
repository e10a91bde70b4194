/*
 * Shows the public static fields of Icons as a scrolling grid, found by reflection, so an icon
 * added there turns up without an edit here.
 */
using System.Reflection;
using Ruckus.Engine;

namespace Ruckus.Content;

[Page("Icons")]
sealed class IconsPage : Column
{
    public IconsPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        Padding = 24;
        Back = Theme.Panel;
        Children =
        [
            new Scroll
            {
                Grow = 1,
                Content = new Grid
                {
                    Cell = new(92, 92), Gap = 10,
                    Children = [.. typeof(Icons).GetFields(BindingFlags.Public | BindingFlags.Static)
                        .Select(field => Sign((Icon)field.GetValue(null)!, field.Name))],
                },
            },
        ];
    }

    /// <summary>
    /// The cast before this call throws if a public static field of Icons holds anything but an
    /// Icon, and the page then cannot be built.
    /// </summary>
    static Column Sign(Icon icon, string name) => new()
    {
        Gap = 2, Align = Align.Centre, Along = Align.Centre, Back = Theme.Well,
        Children = [new Image(icon) { Size = new(54) }, new Label(name) { Style = Theme.Small with { Size = 13 } }],
    };
}
