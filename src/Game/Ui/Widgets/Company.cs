using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A short list keeps to the left, no wider than one reads, and beside it stands somebody of the town who says what can be done here.
/// In a window that is nearly square he stands below it.
/// </summary>
public sealed class Company : Element
{
    const float widest = 780, tall = 400, small = 190;

    readonly Label about;
    readonly Element list, words, speaker;
    bool isNarrow;

    /// <summary>The key of what he says now.</summary>
    public string Says { set => about.Key = value; }

    /// <param name="figure">With his dress, such as cop_skin_0.</param>
    public Company(string figure, string key, Element list)
    {
        (Dock, Grow, this.list) = (Dock.Fill, 1, list);
        words = new Element
        {
            Back = Theme.Popup, Padding = (20, 12),
            Children = [new Label { Key = key, MaxSize = new(300, 120), Align = Align.Centre, Style = Theme.Heading with { Size = 20 } }.As(out about)]
        };
        speaker = new Image(Pictures.Find($"left_{figure}"));
        Fit();
        WhileSeen(() =>
        {
            FitAnew();
            Canvas.Resized += FitAnew;
        }, () => Canvas.Resized -= FitAnew);
    }

    void FitAnew()
    {
        if (isNarrow == HubCanvas.IsNarrow)
            return;
        var before = Children[0];
        Fit(); // takes all parts out of it
        before.DestroyNow();
    }

    void Fit()
    {
        isNarrow = HubCanvas.IsNarrow;
        speaker.Size = new(isNarrow ? small : tall);
        (list.Grow, list.MaxSize) = isNarrow ? (1, new(float.PositiveInfinity)) : (3, new Vector2(widest, float.PositiveInfinity));
        Put<Element>(isNarrow
            ? new Column
            {
                Dock = Dock.Fill, Gap = 8,
                Children = [list, new Row { Name = "company", Gap = 2, Along = Align.End, PassesPointer = true, Children = [words, speaker] }]
            }
            : new Row
            {
                Dock = Dock.Fill, Gap = 24, Align = Align.Stretch, Children =
                [
                    list,
                    new Element
                    {
                        Name = "company", Grow = 1, PassesPointer = true,
                        Children = [new Column { Dock = Dock.BottomCentre, Gap = 2, Align = Align.Centre, Children = [words, speaker] }],
                    },
                ],
            });
    }
}
