using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>So many steps, of which some are done.</summary>
public sealed class ProgressMark : Mark
{
    const float length = 8, height = 7, gap = 2;

    static readonly Surface step = new() { Corner = 3 };

    readonly int steps;
    int progress;

    public ProgressMark(int steps) => (this.steps, Size) = (steps, new(steps * (length + gap), 22));

    /// <summary>There are no more steps than there are.</summary>
    public void SetProgress(int done) => progress = done > steps ? progress : done;

    protected override void Paint(Brush brush)
    {
        var left = -Size.X / 2;
        brush.Surface(new(left - gap, -height / 2 - gap, Size.X + gap, height + 2 * gap), step, Theme.Ground);
        for (var at = 0; at < steps; at++)
            brush.Surface(new(left + at * (length + gap), -height / 2, length, height), step, at < progress ? Theme.Gold : Theme.Paper.With(0.2f));
    }
}
