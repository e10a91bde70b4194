using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The three best: the first in the middle, higher, larger and with his arms up.</summary>
public sealed class Podium : Element
{
    /// <summary>A name and a number have to stand on the winner's step.</summary>
    const float lowest = 116;
    const float wide = 150, gap = 4, sinks = 0.07f;

    static readonly (float High, float Figure, Colour Metal)[] steps = [(196, 286, 0xF2B63C), (152, 216, 0xA9B6CE), (118, 216, 0xC98358)];

    /// <param name="scale">Of heights and figures; the steps stay as wide as their names need.</param>
    /// <param name="best">First, second, third: who it is as a figure with its dress, the name, and what they have.</param>
    public Podium(float scale, params (string Figure, string Name, string Score)[] best)
    {
        (Size, PassesPointer) = (new(3 * wide + 2 * gap, (steps[0].High + steps[0].Figure) * scale), false);
        var order = ((int[])[1, 2, 0]).Where(place => place < best.Length).ToArray();
        Children =
        [
            new Element
            {
                Dock = Dock.BottomCentre, Position = new(0, (steps[0].High + steps[0].Figure * 0.45f) * scale), Size = new(0), PassesPointer = true,
                Children = [new Rays { Size = new(560 * scale), Colour = new Colour(1, 0.88f, 0.6f, 0.45f) }]
            },
            .. order.Select(place => Place(best[place].Figure, best[place].Name, best[place].Score, place, scale)),
        ];
        Places = [.. Children.OfType<Button>().Zip(order).OrderBy(step => step.Second).Select(step => step.First)];
    }

    /// <summary>Each can be pressed; the first one comes first.</summary>
    public IReadOnlyList<Button> Places { get; }

    static Button Place(string figure, string name, string score, int place, float scale)
    {
        var (high, size, metal) = steps[place];
        (high, size) = (Math.Max(high * scale, lowest - 12 * place), size * scale);
        return new()
        {
            Name = name, Dock = Dock.BottomCentre, Position = new((place switch { 0 => 0, 1 => -1, _ => 1 }) * (wide + gap), 0),
            Size = new(wide, high + size * 0.8f), Back = new() { Fill = Colour.Clear, Corner = 0 }, Children =
            [
                new Element
                {
                    Dock = Dock.BottomStrip, Height = high, PassesPointer = true, Back = new()
                    {
                        Fill = metal.Lighter(0.1f), FillBelow = metal.Darker(0.3f), Corner = 12, RoundBottom = false
                    },
                    Children =
                    [
                        new Element
                        {
                            Dock = Dock.TopStrip, Height = 14, Back = new() { Fill = metal.Lighter(0.55f), FillBelow = metal.Lighter(0.35f), Corner = 12 }
                        },
                        new Column
                        {
                            Dock = Dock.TopStrip, Margin = (8, 20, 8, 0), Gap = 1, Align = Align.Centre, Children =
                            [
                                new Label(name)
                                {
                                    HasTags = false, OwnAlign = Align.Stretch, Height = 40, Align = Align.Centre, Along = Align.Centre, Fits = true,
                                    Style = Theme.Body with { Size = 17, Weight = Weight.Black, Outline = 0.08f, LineHeight = 1.05f }
                                },
                                new Row
                                {
                                    Gap = 5,
                                    Children = [new Image(Icons.Trophy) { Size = new(20) }, new Label(score) { Style = Theme.Number with { Size = 18 } }]
                                },
                            ],
                        },
                        new Label($"{place + 1}")
                        {
                            Dock = Dock.BottomCentre, Position = new(0, 2), IsActive = high > 140,
                            Style = Theme.Title with { Size = 54, Outline = 0, Drop = 0, Colour = metal.Darker(0.55f).With(0.5f) }
                        },
                    ],
                },
                new Image(Pictures.Find($"{(place == 0 ? "glad" : place == 1 ? "big" : "left")}_{figure}"))
                {
                    Dock = Dock.BottomCentre, Position = new(0, high - size * sinks - 6), Size = new(size), PassesPointer = true
                },
            ],
        };
    }
}
