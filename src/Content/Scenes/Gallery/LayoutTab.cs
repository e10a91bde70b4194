/*
 * Shows nine layout samples in a grid of three columns, each framed and named by Show and mostly
 * filled with Block. The samples bear the same names as the first nine of LayoutPage, but Show and
 * Block are private to each class, so a change made in one does not reach the other.
 */
using Ruckus.Engine;

namespace Ruckus.Content;

sealed class LayoutTab : Grid
{
    public LayoutTab()
    {
        (Dock, Columns, Gap) = (Dock.Fill, 3, 18);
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
                        // The label inside is 150 wide against 120 here, so it sticks out by 15 at
                        // either side for Clips to cut.
                        Size = new(120, 70), Angle = 18, Clips = true, Back = Theme.Well,
                        Children = [new Label("This text is longer than its turned window, and cut at all four of its sides. It is longer than that.") { Width = 150, Dock = Dock.Centre }],
                    },
                ],
            }),
            Show("Opacity and grey", new Row
            {
                Gap = 12,
                Children = [new Image(Icons.Chest) { Size = new(64) }, new Image(Icons.Chest) { Size = new(64), Alpha = 0.4f }, new Image(Icons.Chest) { Size = new(64), IsGrey = true }, new Image(Icons.Chest) { Size = new(64), Tint = 0x7BB8FF }],
            }),
        ];
    }

    /// <summary>
    /// Four padding values give each side its own, with 16 below the sample against 12 above the
    /// name.
    /// </summary>
    static Column Show(string name, Element what) => new() { Padding = (18, 12, 18, 16), Gap = 8, Back = Theme.DarkCard, Children = [new Label(name) { Style = Theme.Small }, what] };

    /// <summary>
    /// Width stands after Size because it has to override it. Block(34, 10, Dock.BottomStrip) ends
    /// with an automatic width, a height of 10 and a margin of 6, while Block(34, 24, Dock.TopLeft)
    /// keeps its 34.
    /// </summary>
    static Element Block(float width, float height, Dock? dock = null, float grow = 0) =>
        new() { Size = new(width, height), Width = grow > 0 || dock == Dock.BottomStrip ? Element.Auto : width, Grow = grow, Dock = dock ?? Dock.Centre, Margin = dock is null ? 0 : 6, Back = new() { Fill = 0x7FB7F2, FillBelow = 0x4D86CC, Corner = 7 } };
}
