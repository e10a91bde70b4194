/*
 * Shows and hides a panel twice, then destroys it, and counts after each step what still reaches
 * it. Heard sets both counters to zero, rings the static event once and runs the world briefly.
 */
using Ruckus.Engine;

namespace Ruckus.Tests;

public class ElementLifeTests : InWorld
{
    static event Action? Rung;

    [Fact]
    public void An_element_hears_and_acts_only_while_it_is_in_play()
    {
        var (rings, pictures) = (0, 0);
        void Hear() => rings++;

        var panel = new Element { IsActive = false };
        panel.WhileSeen(() => Rung += Hear, () => Rung -= Hear);
        panel.EachFrame(() => pictures++);
        new Canvas().Put(panel);
        Assert.Equal((0, 0), Heard());
        for (var shown = 0; shown < 2; shown++)
        {
            panel.SetActive(true);
            var (rang, seen) = Heard();
            // Exactly one ring on the second showing too: a handler left over from the first would
            // make it two.
            Assert.Equal((1, true), (rang, seen > 0));
            panel.SetActive(false);
            Assert.Equal((0, 0), Heard());
        }
        panel.SetActive(true);
        panel.DestroyNow();
        Assert.Equal((0, 0), Heard());

        (int Rings, int Pictures) Heard()
        {
            (rings, pictures) = (0, 0);
            Rung?.Invoke();
            World.Run(0.1f);
            return (rings, pictures);
        }
    }
}
