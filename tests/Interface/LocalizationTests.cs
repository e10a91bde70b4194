/*
 * Shows two labels whose words come from different subsystems, first in the default language and
 * then in German. The labels are made inside the wire's callback; the texts read there are kept
 * and compared after it.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class LocalizationTests : InWorld
{
    /// <summary>The first text may be asked for in the middle of a layout, which must not begin anew then.</summary>
    [Fact]
    public void Texts_of_all_subsystems_are_joined_and_the_first_one_disturbs_no_layout()
    {
        Label menu = null!, tower = null!;
        string[] Shown() => [menu.Text, tower.Text];
        string[]? first = null, then = null;
        new Wire().Add("player", () =>
        {
            Documents.Add();
            Texts.Find = Localization.Localize;
            new Canvas { Children = [new Column { Children = [new Label { Key = "menu" }.As(out menu), new Label { Key = "unit_towerBase" }.As(out tower)] }] };
            World.Run(1);
            first = Shown();
            // No refresh is asked for: setting the language alone has to reach labels already
            // shown.
            Localization.currentLanguage = "German";
            World.Run(1);
            then = Shown();
        });
        Assert.Equal(["Menu", "a base tower"], first!);
        Assert.Equal(["Menü", "ein Basisturm"], then!);
    }
}
