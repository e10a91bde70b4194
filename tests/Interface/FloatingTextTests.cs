/*
 * Checks what hangs on a health bar: passing words, which should reuse their text objects, and a
 * clock that must count on while the bar is hidden.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class FloatingTextTests : InWorld
{
    [Fact]
    public void Words_above_a_head_are_used_again_and_leave_nothing_behind()
    {
        var canvas = new Canvas();
        var bar = canvas.Put(new HealthBarController());
        bar.show(true);
        var manager = new SceneObject("texts").Add<HUDSystemManager>();
        for (var word = 0; word < 20; word++)
        {
            manager.InitializeDeffaultHUDText($"{word}", Palette.Colour.Magenta, bar);
            Assert.Equal([$"{word}"], bar.Below<HUDText>().Where(text => !text.IsIdle).Select(text => text.Text));
            // Even words are followed at once by the next, odd ones after 1.5 seconds, so both
            // replacing and reusing are tried.
            World.Run(word % 2 * 1.5);
        }
        Assert.InRange(canvas.Below<HUDText>().Count(), 1, 2);
    }

    [Fact]
    public void A_clock_runs_out_also_while_its_unit_hides()
    {
        var bar = new Canvas().Put(new HealthBarController());
        bar.show(true);
        var clock = new TimeProgressMark();
        bar.AddMark(clock);
        clock.SetTime(2);
        bar.show(false);
        World.Run(0.5);
        bar.show(true);
        // Half a second hidden and one shown make 1.5 of 2; the next second ends it.
        World.Run(1);
        Assert.Single(bar.Below<TimeProgressMark>());
        World.Run(1);
        Assert.Empty(bar.Below<TimeProgressMark>());
    }
}
