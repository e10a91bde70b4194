using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A short way with a tick for each step done.</summary>
public sealed class Checkpoints : Element
{
    const float size = 44;

    static readonly Surface
        done = new()
        {
            Fill = 0x86DE6C, FillBelow = 0x48A050, Corner = size / 2, Edge = 0xDCFFC8, EdgeWidth = 3
        }, open = new() { Fill = 0x4A4370, Corner = size / 2, Edge = 0x7A70AC, EdgeWidth = 3 };

    public Checkpoints(int done, int most)
    {
        (Height, PassesPointer) = (size, true);
        Children =
        [
            new Bar { Dock = Dock.MiddleStrip, Margin = (size / 2, 0), Height = 14, Value = most > 1 ? (done - 0.5f) / (most - 1) : 1, Colour = Tones.Ready },
            new Row
            {
                Dock = Dock.Fill, Along = Align.Between, Children = [.. Enumerable.Range(1, most).Select(step => new Element
                {
                    Size = new(size), Back = step <= done ? Checkpoints.done : open,
                    Children = [step <= done ? new Image(Icons.Check) { Size = new(24) } : new Label($"{step}") { Style = Theme.Number }],
                })],
            },
        ];
    }
}
