using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Low, medium or high: three words in a row, and a mark that slides to the chosen one.</summary>
public sealed class ThreeStateOptions : Element
{
    public enum Quality { LOW, MEDIUM, HIGH }

    /// <summary>Words a second that the mark passes, and what it leaves free around itself.</summary>
    const float pace = 9, edge = 3;

    static readonly string[] words = ["quality_low", "quality_medium", "quality_high"];

    readonly Element _indicatorPosition;
    readonly Label[] points;
    float shown = (float)Quality.HIGH;

    public ThreeStateOptions()
    {
        (Back, Height) = (Theme.Well, 32);
        points = [.. words.Select((word, at) => new Label
        {
            Name = word, Key = word, Grow = 1, Height = 24, Fits = true, Align = Align.Centre, Overflow = Overflow.Run, Clicked = () => Set((Quality)at),
            Style = Theme.Body with { Size = 16, Weight = Weight.Black },
        })];
        Children = [new Element { Dock = Dock.Left, Back = Theme.TabMark, PassesPointer = true }.As(out _indicatorPosition),
            new Row { Dock = Dock.Fill, Gap = 6, Padding = (6, 0), Children = [.. points] }];
        EachFrame(MoveIndicator);
    }

    public event Action<Quality>? QualityChanged;

    public Quality quality { get; private set; } = Quality.HIGH;

    public void SetLowQuality() => Set(Quality.LOW);
    public void SetMediumQuality() => Set(Quality.MEDIUM);
    public void SetHightQuality() => Set(Quality.HIGH);

    /// <summary>The same once more counts as a choice too.</summary>
    void Set(Quality chosen)
    {
        quality = chosen;
        QualityChanged?.Invoke(chosen);
    }

    void MoveIndicator()
    {
        var (step, wide) = (Clock.RealDelta * pace, Area.Width / words.Length);
        shown += Math.Clamp((int)quality - shown, -step, step);
        (_indicatorPosition.Position, _indicatorPosition.Size) = (new(shown * wide + edge, 0), new(wide - 2 * edge, Area.Height - 2 * edge));
        for (var at = 0; at < points.Length; at++)
            points[at].Tint = at == (int)quality ? Theme.Ink : Colour.White;
    }
}
