using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A short way with a tick for each step done.</summary>
public sealed class CheckpointSlider : Element
{
    const float size = 44;

    static readonly Surface
        done = new()
        {
            Fill = 0x86DE6C, FillBelow = 0x48A050, Corner = size / 2, Edge = 0xDCFFC8, EdgeWidth = 3
        }, open = new() { Fill = 0x4A4370, Corner = size / 2, Edge = 0x7A70AC, EdgeWidth = 3 };

    readonly Bar bar;
    readonly Row marks;
    int reached;

    public CheckpointSlider(int done, int most)
    {
        Height = size;
        PassesPointer = true;
        reached = done;
        Children =
        [
            new Bar { Dock = Dock.MiddleStrip, Margin = (size / 2, 0), Height = 14, Value = ShareAt(done, most), Colour = Tones.Ready }.As(out bar),
            new Row
            {
                Dock = Dock.Fill, Along = most > 1 ? Align.Between : Align.End, Children = [.. Enumerable.Range(1, most).Select(step => Mark(step, step <= done))]
            }.As(out marks),
        ];
    }

    static float ShareAt(int done, int most) => most > 1 ? (done - 0.5f) / (most - 1) : done;

    static Element Mark(int step, bool isDone) => new()
    {
        Size = new(size), Back = isDone ? done : open, Children =
        [
            isDone ? new Image(Icons.Check) { Size = new(24) } : new Label($"{step}") { Style = Theme.Number }
        ],
    };

    /// <summary>Goes on step by step, and ticks each one when it gets there.</summary>
    /// <param name="seconds">For each step.</param>
    public void Advance(int to, float seconds)
    {
        var most = marks.Children.Count;
        if (reached >= Math.Min(to, most))
            return;
        var (from, step) = (bar.Value, ++reached);
        bar.Animate(seconds, share => bar.Value = from + (ShareAt(step, most) - from) * share, done: () =>
        {
            var mark = marks.Children[step - 1];
            (mark.Back, mark.Children) = (done, [new Image(Icons.Check) { Size = new(24) }]);
            mark.PopIn();
            Advance(to, seconds);
        });
    }
}
