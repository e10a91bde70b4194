using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The three best: the first in the middle and higher.</summary>
public sealed class Podium : Row
{
    static readonly Colour[] metals = [0xF2B63C, 0xA9B6CE, 0xC98358];

    /// <param name="best">First, second, third: who it is as a figure, the name, and what they have.</param>
    public Podium(params (string Figure, string Name, string Score)[] best)
    {
        (Gap, Align, Along) = (10, Align.End, Align.Centre);
        Children =
        [
            .. ((int[])[1, 0, 2]).Where(place => place < best.Length).Select(place => Place(best[place].Figure, best[place].Name, best[place].Score, place))
        ];
    }

    static Button Place(string figure, string name, string score, int place)
    {
        var (metal, high) = (metals[place], new[] { 88f, 74, 64 }[place]);
        return new()
        {
            Name = name, Grow = 1, MaxSize = new(220, 300), Height = 116 + high, Back = new() { Fill = Colour.Clear, Corner = 0 }, Children =
            [
                new Element
                {
                    Dock = Dock.BottomStrip, Height = high, PassesPointer = true, Back = new()
                    {
                        Fill = metal.Lighter(0.15f), FillBelow = metal.Darker(0.25f), Corner = 14, RoundBottom = false,
                        Edge = metal.Lighter(0.5f), EdgeWidth = 2
                    },
                    Children =
                    [
                        new Column
                        {
                            Dock = Dock.TopStrip, Margin = (34, 6, 8, 0), Gap = 0, Align = Align.Centre, Children =
                            [
                                new Label(name)
                                {
                                    HasTags = false, OwnAlign = Align.Stretch, Height = 23, Align = Align.Centre, Fits = true,
                                    Overflow = Overflow.Run, Style = Theme.Body with { Size = 17, Weight = Weight.Black, Outline = 0.08f }
                                },
                                new Row
                                {
                                    Gap = 5,
                                    Children = [new Image(Icons.Trophy) { Size = new(20) }, new Label(score) { Style = Theme.Number with { Size = 17 } }]
                                },
                            ],
                        },
                    ],
                },
                new Image(Pictures.Find(figure)) { Dock = Dock.BottomCentre, Position = new(0, high - 6), Size = new(124), PassesPointer = true },
                new Label($"{place + 1}")
                {
                    Dock = Dock.BottomLeft, Position = new(10, high - 12), Size = new(34, 32), Align = Align.Centre, PassesPointer = true,
                    Back = new() { Fill = metal, Corner = 17, Edge = Colour.White, EdgeWidth = 2 }, Style = Theme.Number with { Size = 19 }
                },
            ],
        };
    }
}
