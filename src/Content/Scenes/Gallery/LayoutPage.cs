/*
 * Puts one small sample of each layout or drawing feature into a grid of titled cards. The
 * constructor builds the samples from Block and Turned, and Show frames each with its name. The
 * Pictures sample uses chess, a 64 x 64 picture computed once, four bytes to a pixel: the parity
 * of at / 8 + at / 512 changes every 8 pixels across and every 8 rows down, which makes squares.
 * Pixel 8, for example, gives 1 + 0, which is odd, and so takes the second colour.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

[Page("Layout")]
sealed class LayoutPage : Grid
{
    public LayoutPage()
    {
        Dock = Dock.Fill;
        Margin = 20;
        // Gives the width of a column and leaves their number open, whereas LayoutTab fixes three.
        ColumnWidth = 280;
        Gap = 18;
        // The counts are chosen to show uneven cases: seven blocks in a grid of four columns leave
        // the second row one short, and the three blocks of "Row: between" differ in height, so
        // that the alignment across the row can be seen as well.
        Children =
        [
            Show("Row: start, grow, end", new Row { Gap = 8, Children = [Block(40, 40), Block(40, 60, grow: 1), Block(40, 40)] }),
            Show("Row: between", new Row { Along = Align.Between, Children = [Block(50, 40), Block(50, 60), Block(50, 50)] }),
            Show("Column", new Column { Gap = 8, Children = [Block(40, 24), Block(40, 24), Block(40, 24)] }),
            Show("Column: centred", new Column { Gap = 8, Align = Align.Centre, Children = [Block(140, 24), Block(90, 24), Block(40, 24)] }),
            Show("Grid of 4", new Grid { Columns = 4, Gap = 8, Children = [.. Enumerable.Range(0, 7).Select(_ => Block(30, 34))] }),
            Show("Grid of cells", new Grid { Cell = new(44, 44), Gap = 8, Children = [.. Enumerable.Range(0, 9).Select(_ => Block(30, 34))] }),
            Show("Anchors", new Element
            {
                Height = 110, Back = Theme.Well,
                Children =
                [
                    Block(34, 24, Dock.TopLeft), Block(34, 24, Dock.TopRight), Block(34, 24, Dock.BottomLeft), Block(34, 24, Dock.BottomRight),
                    Block(34, 24, Dock.Centre), Block(34, 10, Dock.BottomStrip),
                ],
            }),
            Show("Clipped, turned", new Element
            {
                Height = 110,
                Children =
                [
                    new Element
                    {
                        Size = new(120, 70), Angle = 18, Clips = true, Back = Theme.Well,
                        Children =
                        [
                            new Label("This text is longer than its turned window, and cut at all four of its sides. It is longer than that.")
                            {
                                // Wider than the 120 of its window and centred in it, the label
                                // overhangs by 15 on the left and on the right. At 120 or less
                                // there would be nothing to cut at those sides.
                                Width = 150, Dock = Dock.Centre
                            }
                        ],
                    },
                ],
            }),
            Show("Opacity and grey", new Row
            {
                Gap = 12,
                Children = [new Image(Icons.Chest) { Size = new(52) }, new Image(Icons.Chest) { Size = new(52), Alpha = 0.4f },
                    new Image(Icons.Chest) { Size = new(52), IsGrey = true }, new Image(Icons.Chest) { Size = new(52), Tint = 0x7BB8FF }],
            }),
            Show("Turned in depth", new Row { Gap = 10, Along = Align.Centre, Children = [Turned(-55), Turned(0), Turned(55)] }),
            Show("Filling", new Row
            {
                Gap = 12,
                Children =
                [
                    new Image(Icons.Star) { Size = new(56), Fill = 0.5f }, new Image(Icons.Star) { Size = new(56), Fill = 0.4f, FillWay = FillWay.Up },
                    new Image(Icons.Star) { Size = new(56), Fill = 0.7f, FillWay = FillWay.Clockwise },
                    new Image(Icons.Star) { Size = new(56), Region = new(0, 0, 2.5f, 2) },
                ],
            }),
            Show("Pictures", new Row
            {
                Gap = 12,
                Children = [new Image(chess) { Size = new(52) }, new Image(chess) { Size = new(52), Corner = 26 },
                    new Image(chess) { Size = new(52), Blur = 0.5f },
                    new Image(chess) { Size = new(52), Region = new(0, 0, 3, 3), IsGrey = true }],
            }),
        ];
    }

    /// <summary>Something with hard edges and colours.</summary>
    static readonly Picture chess = new(64, 64, [.. Enumerable.Range(0, 64 * 64)
        .SelectMany(at => (at / 8 + at / 512) % 2 == 0 ? (byte[])[233, 180, 76, 255] : [(byte)(at / 32), 90, 200, 255])]);

    static Element Turned(float degrees)
    {
        var card = new Element { Size = new(62, 84), Back = Theme.Card, Children = [new Image(Icons.Crown) { Size = new(40) }] };
        // Only the middle component is set, which turns the card about its upright axis. At 55
        // degrees a width of 62 shrinks to about 36 before any perspective, and 0 gives the flat
        // card to compare with.
        card.Transform.LocalEuler = new(0, degrees, 0);
        return card;
    }

    /// <summary>
    /// The name comes first in the column and so stands above its sample.
    /// </summary>
    static Column Show(string name, Element what) => new()
    {
        Padding = (18, 12), Gap = 8, Back = Theme.DarkCard, Children = [new Label(name) { Style = Theme.Small }, what]
    };

    /// <summary>
    /// Initializers run in the order written, so Width must follow Size to replace the width that
    /// Size has set. A growing block or a bottom strip gets Element.Auto and leaves its width to
    /// the layout: Block(40, 60, grow: 1) keeps its height of 60 but not its width of 40. A block
    /// without a dock is centred and has no margin, while a docked one, even at Dock.Centre, gets a
    /// margin of 6.
    /// </summary>
    static Element Block(float width, float height, Dock? dock = null, float grow = 0) =>
        new()
        {
            Size = new(width, height), Width = grow > 0 || dock == Dock.BottomStrip ? Element.Auto : width, Grow = grow, Dock = dock ?? Dock.Centre,
            Margin = dock is null ? 0 : 6, Back = new() { Fill = 0x7FB7F2, FillBelow = 0x4D86CC, Corner = 7 }
        };
}
